#pragma once

#include <coroutine>
#include <exception>
#include <optional>
#include <utility>
#include <vector>

#include "kit/base/function_ref.h"
#include "kit/base/wiring/chain.h"

namespace Ombrel::Kit {

class TaskScope;

/// What the kit knows of one running task. Only the kit's own waits need it.
class TaskState : public Link {
public:
    std::suspend_never initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void unhandled_exception() noexcept { _error = std::current_exception(); }

    bool IsDone() const { return _handle.done(); }

    /// Runs the task to its next wait. When it ends, whoever awaits it goes on in the same call.
    void Resume();

    /// Runs code that lives in the task's frame and throws nothing. Should it end the task, the frame stays meanwhile.
    void RunInside(FunctionRef<void()> work);

    /// Destroys the task at its wait; one that is running right now is destroyed when it next waits or ends.
    /// An error that nobody has taken from it is logged.
    void End();

    /// `parent` holds this task in its frame, so it must stay while this one runs.
    void BelongTo(TaskState& parent) { _parent = &parent; }

    /// `parent` goes on when this task is done. Throws `std::logic_error` when another awaits it already.
    void ContinueWith(TaskState& parent);

    /// Throws `std::logic_error` when there is no task, or none that is done; else the task's error, if it has one.
    static void ExpectSuccess(TaskState* task);

protected:
    std::coroutine_handle<> _handle;

private:
    friend class TaskScope;

    bool IsWithin(const TaskState* ancestor) const;
    bool IsEnding() const;
    /// Cuts the ties to its parent, and tells who that was.
    TaskState* LeaveParent();

    std::exception_ptr _error;
    TaskState* _parent = nullptr;
    /// The task that this one waits for. It may be kept elsewhere, and outlive this one.
    TaskState* _awaited = nullptr;
    bool _isInScope = false;
    bool _isAwaited = false;
    bool _wasErrorTaken = false;
    bool _isEnding = false;
};

/// Base of everything that a task can wait for. It lives in the task's frame, so it leaves whatever chain it
/// stands in when the task is ended.
class Waiter : public Link {
public:
    bool await_ready() const noexcept { return false; }

    void Wake() {
        Unlink();
        _task->Resume();
    }

protected:
    TaskState* _task = nullptr;
};

namespace Detail {

template <class T>
struct TaskResult : TaskState {
    template <class U = T>
    void return_value(U&& value) {
        Outcome.emplace(std::forward<U>(value));
    }
    T Take() { return std::move(*Outcome); }

    std::optional<T> Outcome;
};

template <>
struct TaskResult<void> : TaskState {
    void return_void() {}
    void Take() {}
};

}  // namespace Detail

/// Something that takes time. It runs at once, inside the call, up to its first real wait; one that never waits is
/// done when the call returns. Await it, or hand it to a `TaskScope`: dropping it ends it at its wait. Only one
/// task can await it at a time; several wait for a `Completion`.
///
/// Take parameters by value unless the caller surely outlives the task, and never write a task as a lambda with
/// captures that is gone before the task is.
template <class T = void>
class [[nodiscard]] Task {
public:
    struct promise_type : Detail::TaskResult<T> {
        Task get_return_object() {
            this->_handle = std::coroutine_handle<promise_type>::from_promise(*this);
            return Task(this);
        }
    };

    /// No task at all. As a `Task<>` it counts as done, so a hook with nothing to wait for can `return {};`.
    Task() = default;
    Task(Task&& other) noexcept : _state(std::exchange(other._state, nullptr)) {}
    Task& operator=(Task other) noexcept {
        std::swap(_state, other._state);
        return *this;
    }
    ~Task() {
        if (_state) _state->End();
    }

    bool IsDone() const { return !_state || _state->IsDone(); }

    /// The result of a task that is done, or its error thrown again.
    T TakeResult() {
        if constexpr (std::is_void_v<T>) {
            if (!_state) return;
        }
        TaskState::ExpectSuccess(_state);
        return _state->Take();
    }

    bool await_ready() const noexcept { return IsDone(); }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> waiting) {
        _state->ContinueWith(waiting.promise());
    }
    T await_resume() { return TakeResult(); }

    TaskState* State() const { return _state; }

private:
    friend class TaskScope;

    explicit Task(promise_type* state) : _state(state) {}

    promise_type* _state = nullptr;
};

/// Owns tasks that nobody awaits. They end with it, at whatever they wait for; their errors are logged.
///
/// For one task that a newer one replaces, keep a scope of its own and `Clear()` it before each start.
class TaskScope : public Link {
public:
    TaskScope();
    ~TaskScope() { Clear(); }

    template <class T>
    void Start(Task<T> task) {
        if (task._state) Adopt(*std::exchange(task._state, nullptr));
    }

    /// Ends all tasks. One of them may call this: it runs on to its next wait and ends there. A task belongs to the
    /// scope only from its first wait on, so before that it is not ended, and must not destroy the scope.
    void Clear();

    bool IsEmpty() const { return _tasks.IsEmpty(); }

    /// Ends the tasks of every scope that was made under this container, before its services go.
    static void ClearAllOf(const class Container& container);

private:
    void Adopt(TaskState& task);

    Chain<TaskState> _tasks;
    const Container* _container;
};

/// Waits until all are done, then throws the first error, if there is one.
Task<> WhenAll(std::vector<Task<>> tasks);

template <std::same_as<Task<>>... Tasks>
Task<> WhenAll(Tasks... tasks) {
    std::vector<Task<>> all;
    (all.push_back(std::move(tasks)), ...);
    return WhenAll(std::move(all));
}

}  // namespace Ombrel::Kit
