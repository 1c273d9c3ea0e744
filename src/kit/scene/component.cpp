/*
 * Drives a component through its life. `CreateIfDue` comes first; `RunOrStop` then compares what
 * the flags ask for with `_isRunning` and calls `OnEnable` or `OnDisable` only on a change. `End`
 * goes down through the same method. Task scopes and subscriptions are made on first use and
 * cleared along that way.
 */
#include "kit/scene/component.h"

#include "kit/scene/stage.h"

namespace Ombrel::Kit {

struct Component::Work {
    TaskScope Routines;
    TaskScope Tasks;
    Subscriptions WhileRunning;
    Subscriptions WhileAlive;
};

Component::Component() = default;

Component::~Component() = default;

Stage& Component::GetStage() const { return _object->GetStage(); }

void Component::SetEnabled(bool isEnabled) {
    _isEnabled = isEnabled;
    if (_isCreated) RunOrStop();
}

bool Component::IsRunningOrAboutTo() const { return _isEnabled && !_isDestroyed && _object->IsActiveInScene(); }

void Component::Destroy() {
    if (_isDestroyed) return;
    // The hooks run while the object still holds the component. One that calls `Destroy` again
    // returns at once.
    End();
    Retire();
    _object->Remove(*this);
}

TaskScope& Component::Routines() { return OwnWork().Routines; }

TaskScope& Component::Tasks() { return OwnWork().Tasks; }

void Component::Keep(Subscription subscription) {
    if (!_isDestroyed) OwnWork().WhileAlive += std::move(subscription);
}

void Component::KeepWhileRunning(Subscription subscription) {
    if (_isRunning) OwnWork().WhileRunning += std::move(subscription);
}

void Component::MarkChanged() const {
    if (_isRunning) GetStage().MarkChanged();
}

void Component::CallHook(void (Component::*hook)()) {
    try {
        (this->*hook)();
    } catch (...) {
        Log::Exception("A component of \"" + _object->Name() + "\" failed", std::current_exception());
    }
}

void Component::CreateIfDue() {
    if (_isCreated || _isDestroyed || !_object->IsActiveInScene()) return;
    _isCreated = true;
    CallHook(&Component::OnCreate);
}

void Component::RunOrStop() {
    const bool shouldRun = _isCreated && IsRunningOrAboutTo();
    // Ahead of the early return, since routines may have been started while the component wasn't
    // running.
    if (!shouldRun && _work) _work->Routines.Clear();
    if (std::exchange(_isRunning, shouldRun) == shouldRun) return;

    GetStage().MarkChanged();
    if (shouldRun) {
        if (_hasUpdate || _hasLateUpdate) GetStage().ListForUpdates(*this);
        CallHook(&Component::OnEnable);
    } else {
        if (_work) _work->WhileRunning.Clear();
        CallHook(&Component::OnDisable);
    }
}

void Component::End() {
    // Set first: it makes `RunOrStop` see a component that should not run, and so disable it.
    if (std::exchange(_isDestroyed, true)) return;
    RunOrStop();
    if (_isCreated) CallHook(&Component::OnDestroy);
    // Looked at only now, as the hooks above may have made it.
    if (!_work) return;
    _work->WhileAlive.Clear();
    _work->Routines.Clear();
    _work->Tasks.Clear();
}

Component::Work& Component::OwnWork() {
    if (!_work) _work = std::make_unique<Work>();
    return *_work;
}

}  // namespace Ombrel::Kit
