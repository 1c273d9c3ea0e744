/*
 * Runs coroutine tasks and ends them without destroying one that is still on the stack. Resume and
 * RunInside record each entry as a Run in a per-thread list; End searches that list and, when a
 * run is inside the task, leaves the destruction to that run. A finished task goes on to the
 * parent that awaits it or, if a scope owns it, is ended with its error logged.
 */
#include "kit/base/task.h"

#include "kit/base/container.h"
#include "kit/base/log.h"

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
    // Must be false, or await_suspend, which receives the parent's promise, would not be called.
    bool await_ready() const noexcept { return false; }
    template <class Promise>
    bool await_suspend(std::coroutine_handle<Promise> parent) {
        for (const Task<>& task : Tasks)
            if (task.State()) task.State()->BelongTo(parent.promise());
        return false;
    }
    void await_resume() const noexcept {}

    const std::vector<Task<>>& Tasks;
};

}  // namespace

void TaskState::Resume() {
    // A task ended during a run may still be woken before that run destroys it; it must not go on.
    if (innermostRun && IsEnding()) return;

    Run run{this, innermostRun, {}};
    innermostRun = &run;
    _handle.resume();
    // Climbs from a finished task to its waiting parent in a loop. run.Task moves along first, so
    // that End sees which task is running now.
    while (run.Task->IsDone() && run.Task->_isAwaited && !run.Task->IsEnding()) {
        run.Task = run.Task->_parent;
        run.Task->_handle.resume();
    }
    // Comes before the endings below: End would otherwise find this run still active and put the
    // task back on its list.
    innermostRun = run.Outer;

    if (run.Task->_scope && run.Task->IsDone()) TaskScope::Finish(*run.Task);
    for (TaskState* task : run.Ending) task->End();
}

// Marks the task as running without resuming it, so that an ending caused by work waits until work
// returns.
void TaskState::RunInside(FunctionRef<void()> work) {
    Run run{this, innermostRun, {}};
    innermostRun = &run;
    work();
    innermostRun = run.Outer;
    for (TaskState* task : run.Ending) task->End();
}

void TaskState::End() {
    Unlink();
    _scope = nullptr;
    _parent = nullptr;
    // Finds the innermost run inside this task or its descendants. When that run returns it calls
    // End again, which hands the task to the next outer run inside it, until none is left and the
    // frame can be destroyed.
    for (Run* run = innermostRun; run; run = run->Outer) {
        if (!run->Task->IsWithin(this)) continue;
        _isEnding = true;
        run->Ending.push_back(this);
        return;
    }
    // An ended task has lost its scope, so Resume does not pass it to Finish; an error from its
    // last run is raised here.
    if (_isEnding) Guarded("A task failed", [this] { ThrowIfFailed(); });
    _handle.destroy();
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
        // The tasks move to a local chain because ending one may destroy the scope, which is not
        // touched after this.
        Chain<TaskState> tasks;
        tasks.Append(scope->_tasks);
        while (TaskState* task = tasks.PopFront()) task->End();
    }
}

void TaskScope::Adopt(TaskState& task) {
    if (task.IsDone()) return Finish(task);
    task._scope = this;
    _tasks.PushBack(task);
}

void TaskScope::Finish(TaskState& task) {
    // Copied first, since End may destroy the task that holds it.
    const std::exception_ptr error = task._error;
    task.End();
    if (error) Log::Exception("A task failed", error);
}

Task<> WhenAll(std::vector<Task<>> tasks) {
    // Done before the first wait, so that a later task which runs meanwhile already counts as
    // inside this one when End looks for runs.
    co_await AdoptAll{tasks};
    std::exception_ptr firstError;
    // A failure does not stop the loop: if the second and third of three tasks fail, the third's
    // error is logged and the second's is thrown once all are done.
    for (Task<>& task : tasks) {
        try {
            co_await task;
        } catch (...) {
            if (firstError) Log::Exception("A task failed", std::current_exception());
            if (!firstError) firstError = std::current_exception();
        }
    }
    if (firstError) std::rethrow_exception(firstError);
}

}  // namespace Ombrel::Kit
