#pragma once

#include <algorithm>
#include <unordered_set>
#include <vector>

#include "kit/base/function_ref.h"

namespace Ombrel::Engine {

/// A collection behind an interface, so that its owner can see what comes and goes.
template <class T>
class IRepositoryController {
public:
    virtual ~IRepositoryController() = default;

    virtual void AddItem(T item) = 0;
    virtual void AddRange(std::vector<T> range) = 0;
    /// Passes each element through `AddItem`.
    virtual void AddRangeForeachSingle(std::vector<T> range) = 0;
    /// Removes the first equal element, if there is one.
    virtual void RemoveItem(const T& item) = 0;
    virtual const std::vector<T>& GetCollection() const = 0;
    /// Throws `std::out_of_range` when there is no such element.
    virtual const T& TryGetFromIndex(int index) const = 0;
    /// `execute` must neither add nor remove.
    virtual void ExecuteForAll(FunctionRef<void(const T&)> execute) = 0;
    virtual void SetupNewCollection(std::vector<T> newList) = 0;
};

template <class T>
class BaseRepositoryControllerList : public IRepositoryController<T> {
public:
    void AddItem(T item) override { _currentCollection.push_back(std::move(item)); }

    void AddRange(std::vector<T> range) override {
        for (T& item : range) _currentCollection.push_back(std::move(item));
    }

    void AddRangeForeachSingle(std::vector<T> range) override {
        for (T& item : range) AddItem(std::move(item));
    }

    void RemoveItem(const T& item) override {
        const auto found = std::ranges::find(_currentCollection, item);
        if (found != _currentCollection.end()) _currentCollection.erase(found);
    }

    const std::vector<T>& GetCollection() const override { return _currentCollection; }
    const T& TryGetFromIndex(int index) const override { return _currentCollection.at(index); }

    void ExecuteForAll(FunctionRef<void(const T&)> execute) override {
        for (const T& item : _currentCollection) execute(item);
    }

    void SetupNewCollection(std::vector<T> newList) override {
        _currentCollection.clear();
        AddRange(std::move(newList));
    }

private:
    std::vector<T> _currentCollection;
};

/// Holds each element once, in the order of their coming.
template <class T, class Hash = std::hash<T>, class Equal = std::equal_to<T>>
class BaseRepositoryControllerHashSet : public BaseRepositoryControllerList<T> {
    using List = BaseRepositoryControllerList<T>;

public:
    void AddItem(T item) override {
        if (_held.insert(item).second) List::AddItem(std::move(item));
    }

    void AddRange(std::vector<T> range) override { this->AddRangeForeachSingle(std::move(range)); }

    void RemoveItem(const T& item) override {
        if (const auto held = _held.extract(item)) List::RemoveItem(held.value());
    }

    void SetupNewCollection(std::vector<T> newList) override {
        _held.clear();
        List::SetupNewCollection(std::move(newList));
    }

private:
    std::unordered_set<T, Hash, Equal> _held;
};

}  // namespace Ombrel::Engine
