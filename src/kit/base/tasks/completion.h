#pragma once

#include <memory>
#include <optional>
#include <variant>

#include "kit/base/tasks/task.h"

namespace Ombrel::Kit {

/// A result that comes later, from a callback or a signal. Copies share one result; any number of tasks may await it.
///
///     Completion<int> answer;
///     Ask([answer](int value) { answer.Set(value); });
///     int value = co_await answer;
template <class T = void>
class Completion {
    using Stored = std::conditional_t<std::is_void_v<T>, std::monostate, T>;

    struct State {
        std::optional<Stored> Outcome;
        std::exception_ptr Error;
        Chain<Waiter> Waiters;

        bool IsDone() const { return Outcome || Error; }
    };

    class Wait : public Waiter {
    public:
        explicit Wait(std::shared_ptr<State> state) : _state(std::move(state)) {}

        bool await_ready() const noexcept { return _state->IsDone(); }
        template <class Promise>
        void await_suspend(std::coroutine_handle<Promise> waiting) {
            _task = &waiting.promise();
            _state->Waiters.PushBack(*this);
        }
        T await_resume() const {
            if (_state->Error) std::rethrow_exception(_state->Error);
            if constexpr (!std::is_void_v<T>) return *_state->Outcome;
        }

    private:
        std::shared_ptr<State> _state;
    };

public:
    bool IsDone() const { return _state->IsDone(); }

    /// The waiting tasks go on inside this call, in the order in which they began to wait. Only the first result
    /// counts.
    void Set(Stored outcome = {}) const {
        if (IsDone()) return;
        _state->Outcome.emplace(std::move(outcome));
        WakeAll(_state);
    }

    /// As `Set`, but the error is thrown in the waiting tasks.
    void Fail(std::exception_ptr error) const {
        if (IsDone()) return;
        _state->Error = std::move(error);
        WakeAll(_state);
    }

    Wait operator co_await() const { return Wait(_state); }

private:
    // The state is held here because a woken task may destroy this very completion.
    static void WakeAll(std::shared_ptr<State> state) {
        while (Waiter* waiter = state->Waiters.PopFront()) waiter->Wake();
    }

    std::shared_ptr<State> _state = std::make_shared<State>();
};

}  // namespace Ombrel::Kit
