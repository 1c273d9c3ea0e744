/*
 * Keeps a bool and passes each change to the listeners, then the event, then the subclass hook.
 * The collection of listeners is built on creation or at the first addition, whichever comes
 * first.
 */
#include "ui/components/engine/switches/toggleable_component.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(ToggleableComponent, RevertState)

void ToggleableComponent::SetState(bool setState, bool isForcibly) {
    if (!isForcibly && setState == _isTurnState) return;
    // Stored before anyone is told, so a listener that sets the same state again stops at the
    // check above.
    _isTurnState = setState;
    if (_currentRepository) {
        // A copy, as a listener may add another.
        for (const Listener& listener : std::vector(_currentRepository->GetCollection())) {
            if (listener) listener->SetState(setState);
        }
    }
    OnStateChange.Fire(setState);
    FuncAfterChangeState(setState);
}

void ToggleableComponent::AddItem(Listener listener) { AddRange({std::move(listener)}); }

void ToggleableComponent::AddRange(std::vector<Listener> listeners) {
    // The first listeners are collected and told the state before the new ones join.
    CheckReinit();
    _currentRepository->AddRange(std::move(listeners));
}

void ToggleableComponent::InitSelf() {
    const auto repository = std::make_shared<BaseRepositoryControllerList<Listener>>();
    for (const Chosen<ISetState<bool>>& listener : _listeners) {
        if (listener.Get()) repository->AddItem({*listener.Get(), *this});
    }
    repository->AddRange(_followers);
    Init(repository);
}

void ToggleableComponent::Init(std::shared_ptr<Repository> repository) {
    // Listeners added here still hear the forced state below.
    if (repository) FuncBeforeInitRepository(*repository);
    _currentRepository = std::move(repository);
    // Forced, because the state equals the stored one and would otherwise be ignored.
    SetState(_isTurnState, true);
}

void ToggleableComponent::CheckReinit() {
    if (!_currentRepository) InitSelf();
}

}  // namespace Ombrel::Engine
