/*
 * Collects the view's components that can animate or be mirrored, and passes requests for work or
 * rest on to them. The last request is remembered, so that FollowView can repeat it on the parts
 * of a new view.
 */
#include "units/engine/views/animation_unit_behaviour.h"

#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/unit_controller.h"
#include "units/engine/views/animate_unit_component.h"

namespace Ombrel::Engine {

UNIT_BEHAVIOUR(AnimationUnitBehaviour, "Animation", Both)

template <class Part>
void AnimationUnitBehaviour::ForEach(FunctionRef<void(Part&)> use) const {
    // A part that has gone gives a null pointer, which the cast passes through as null.
    for (const Ref<Component>& component : _parts) {
        if (auto* part = dynamic_cast<Part*>(component.Get())) use(*part);
    }
}

void AnimationUnitBehaviour::PlayWork(bool withTransition) {
    _isAtWork = true;
    ForEach<IAnimateUnitComponent>([&](auto& part) { part.PlayWork(withTransition); });
}

void AnimationUnitBehaviour::PlayIdle(bool withTransition) {
    _isAtWork = false;
    ForEach<IAnimateUnitComponent>([&](auto& part) { part.PlayIdle(withTransition); });
    MatchMirroring();
}

void AnimationUnitBehaviour::FollowView() {
    FindParts();
    // The first test asks whether there was a request, the second which one: a stored false still
    // plays idle. No transition, as the unit was already in that state.
    if (_isAtWork) *_isAtWork ? PlayWork(false) : PlayIdle(false);
}

void AnimationUnitBehaviour::Init() {
    FindParts();
    Keep(Unit().OnFlipped.On([this] { MatchMirroring(); }));
}

void AnimationUnitBehaviour::FindParts() {
    _parts.clear();
    for (Component* component : Object().FindAllInChildren<Component>(Search::InactiveToo)) {
        // A component with both roles is kept once.
        if (dynamic_cast<IAnimateUnitComponent*>(component) || dynamic_cast<IFlipAnimateUnitComponent*>(component))
            _parts.emplace_back(component);
    }
}

void AnimationUnitBehaviour::MatchMirroring() {
    ForEach<IFlipAnimateUnitComponent>([](auto& part) { part.SetFlipRotation(); });
}

}  // namespace Ombrel::Engine
