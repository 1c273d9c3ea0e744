#pragma once

namespace Ombrel::Kit {

/// Lets an object stand in one `Chain` at a time. It leaves the chain when it is destroyed.
class Link {
public:
    Link() = default;
    Link(const Link&) = delete;
    Link& operator=(const Link&) = delete;
    ~Link() { Unlink(); }

    bool IsLinked() const { return _next != this; }

    void Unlink() {
        _previous->_next = _next;
        _next->_previous = _previous;
        _previous = _next = this;
    }

private:
    template <class T>
    friend class Chain;

    Link* _previous = this;
    Link* _next = this;
};

/// A queue of objects that it does not own and that may vanish at any time. Nothing is allocated.
template <class T>
class Chain {
public:
    ~Chain() {
        while (PopFront()) {
        }
    }

    bool IsEmpty() const { return !_ends.IsLinked(); }

    void PushBack(T& item) {
        Link& link = item;
        link.Unlink();
        link._previous = _ends._previous;
        link._next = &_ends;
        _ends._previous->_next = &link;
        _ends._previous = &link;
    }

    /// Null when the chain is empty.
    T* Front() const { return IsEmpty() ? nullptr : static_cast<T*>(_ends._next); }

    T* PopFront() {
        T* front = Front();
        if (front) static_cast<Link*>(front)->Unlink();
        return front;
    }

    /// Moves all of `other` to the end of this chain.
    void Append(Chain& other) {
        if (other.IsEmpty()) return;
        Link* first = other._ends._next;
        Link* last = other._ends._previous;
        other._ends._previous = other._ends._next = &other._ends;
        first->_previous = _ends._previous;
        _ends._previous->_next = first;
        last->_next = &_ends;
        _ends._previous = last;
    }

private:
    Link _ends;
};

}  // namespace Ombrel::Kit
