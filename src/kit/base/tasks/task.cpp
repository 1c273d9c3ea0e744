/*
 * Resumes and destroys coroutines, and puts off freeing a frame that is still on the stack.
 * `Resume` and `RunInside` put a `Run` on a linked list; `End` searches it and, if the task or one
 * below it is running, leaves the destruction to that run. Parent links serve both this search and
 * the way back to the waiting task. `TaskScope` owns tasks that have no such parent.
 */
#include "kit/base/tasks/task.h"

#include "kit/base/log.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Kit {
namespace {

/// One call of `Resume` on the stack. Such calls nest when a task wakes another.
struct Run {
    TaskState* Task;
    Run* Outer;
    /// Were ended while this run was inside them; destroyed when it returns.
    std::vector<TaskState*> Ending;
};

thread_local Run* innermostRun = nullptr;

Chain<TaskScope>& AllScopes() {
    thread_local Chain<TaskScope> scopes;
    return scopes;
}

/// Makes the awaiting task the parent of all these, without waiting.
struct AdoptAll {
    bool await_ready() const noexcept { return false; }
    template <class Promise>
    bool await_suspend(std::coroutine_handle<Promise> parent) {
        // Sets the parent before a task's turn to be awaited, so that `IsWithin` and `IsEnding`
        // can already climb to it.
        for (const Task<>& task : Tasks)
            if (task.State()) task.State()->BelongTo(parent.promise());
        return false;
    }
    void await_resume() const noexcept {}

    const std::vector<Task<>>& Tasks;
};

/// Waits for a task, and leaves its outcome in it.
struct EndOf {
    bool await_ready() const noexcept { return Awaited.IsDone(); }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> waiting) {
        Awaited.await_suspend(waiting);
    }
    void await_resume() const noexcept {}

    Task<>& Awaited;
};

}  // namespace

void TaskState::Resume() {
    if (innermostRun && IsEnding()) return;

    Run run{this, innermostRun, {}};
    innermostRun = &run;
    _handle.resume();
    // A loop instead of a nested `Resume`, so a long chain of awaiting tasks does not deepen the
    // stack: when a child ends, its parent goes on here, then the parent's parent.
    while (run.Task->IsDone() && run.Task->_isAwaited && !run.Task->IsEnding()) {
        run.Task = run.Task->LeaveParent();
        run.Task->_handle.resume();
    }
    innermostRun = run.Outer;

    // Must come before the next loop, which may destroy the frame of `run.Task` along with a
    // parent's.
    if (run.Task->_isInScope && run.Task->IsDone()) run.Task->End();
    // This run is off the list now, so `End` destroys the task, or passes it to an outer run still
    // inside it.
    for (TaskState* task : run.Ending) task->End();
}

void TaskState::RunInside(FunctionRef<void()> work) {
    Run run{this, innermostRun, {}};
    innermostRun = &run;
    // If this threw, `innermostRun` would keep pointing to the dead `run`.
    work();
    innermostRun = run.Outer;
    for (TaskState* task : run.Ending) task->End();
}

void TaskState::End() {
    Unlink();
    _isInScope = false;
    LeaveParent();
    for (Run* run = innermostRun; run; run = run->Outer) {
        if (!run->Task->IsWithin(this)) continue;
        _isEnding = true;
        run->Ending.push_back(this);
        return;
    }
    // The awaited task may live on elsewhere and must not resume this frame once it is gone.
    if (_awaited) _awaited->LeaveParent();
    // `_error` lives in the frame, so it is copied out before the frame is destroyed.
    const std::exception_ptr unheard = _wasErrorTaken ? nullptr : _error;
    _handle.destroy();
    if (unheard) Log::Exception("A task failed", unheard);
}

void TaskState::ContinueWith(TaskState& parent) {
    if (_isAwaited) throw std::logic_error("Another task awaits this one already");
    _isAwaited = true;
    _parent = &parent;
    parent._awaited = this;
}

void TaskState::ExpectSuccess(TaskState* task) {
    if (!task || !task->IsDone()) throw std::logic_error("This task has no result yet");
    task->_wasErrorTaken = true;
    if (task->_error) std::rethrow_exception(task->_error);
}

TaskState* TaskState::LeaveParent() {
    if (std::exchange(_isAwaited, false)) _parent->_awaited = nullptr;
    return std::exchange(_parent, nullptr);
}

bool TaskState::IsWithin(const TaskState* ancestor) const {
    for (const TaskState* task = this; task; task = task->_parent)
        if (task == ancestor) return true;
    return false;
}

bool TaskState::IsEnding() const {
    for (const TaskState* task = this; task; task = task->_parent)
        if (task->_isEnding) return true;
    return false;
}

TaskScope::TaskScope() : _container(Container::Current()) { AllScopes().PushBack(*this); }

void TaskScope::Clear() {
    while (TaskState* task = _tasks.PopFront()) task->End();
}

void TaskScope::ClearAllOf(const Container& container) {
    // Ending a task may destroy further scopes, so each is put back before it is cleared.
    Chain<TaskScope> unvisited;
    unvisited.Append(AllScopes());
    while (TaskScope* scope = unvisited.PopFront()) {
        AllScopes().PushBack(*scope);
        if (scope->_container != &container) continue;
        Chain<TaskState> tasks;
        tasks.Append(scope->_tasks);
        while (TaskState* task = tasks.PopFront()) task->End();
    }
}

void TaskScope::Adopt(TaskState& task) {
    // A task that never had to wait is ended at once, which also logs its error.
    if (task.IsDone()) return task.End();
    task._isInScope = true;
    _tasks.PushBack(task);
}

Task<> WhenAll(std::vector<Task<>> tasks) {
    co_await AdoptAll{tasks};
    // `EndOf` does not rethrow, so a failed task does not cut short the wait for the rest.
    for (Task<>& task : tasks) co_await EndOf{task};

    // The errors that this leaves in their tasks are logged when those go.
    for (Task<>& task : tasks) task.TakeResult();
}

}  // namespace Ombrel::Kit
