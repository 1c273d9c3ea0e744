/*
 * Lifts a unit off its cells for as long as the behaviour is attached, and puts it back when it is
 * removed. `Init` makes it the one hovering unit, shows it, raises it and frees its ground;
 * `Release` undoes this and takes the cells again. A `GotDownUnitSignal` for its own state machine
 * makes the behaviour remove itself.
 */
#include "units/engine/relocation/hovering_unit_behaviour.h"

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "core/engine/signals/unit_signals.h"
#include "kit/scene/motion/object_tweens.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Engine {
namespace {

constexpr float Height = 0.4f;
constexpr float RiseSeconds = 0.3f, RiseSquashSeconds = 0.4f;
constexpr float DropSeconds = 0.2f, DropSquashSeconds = 0.48f;
constexpr Vec2 RiseSquash{1.015f, 0.96f}, DropSquash{1.02f, 0.96f};

}  // namespace

UNIT_BEHAVIOUR(HoveringUnitBehaviour, "Hovering", Home)

void HoveringUnitBehaviour::Init() {
    // What hangs over this unit would come down on its ground as soon as that is free.
    if (const Ref lifted = _unitsManager->HoveredUnit)
        lifted->StateMachine().RemoveBehaviour("Hovering", BehaviourSet::Independent);
    _unitsManager->HoveredUnit = Unit();
    // Read before `ShowUnit` changes it, so that `Release` can hide the unit again.
    _hide = Unit().UnitHiden();
    Unit().ShowUnit();
    Rise();
    Unit().FreeCells();
    Unit().CreateManageBehaviours();
    _signals->Fire(RaisedUnitSignal{StateMachine()});

    On<GotDownUnitSignal>([this](const auto& signal) {
        if (signal.UnitStateMachine != &StateMachine()) return;
        _sound->PlaySound(BaseSFX::BaseWorld().BaseUnits.DownFromMove);
        Remove();
    });
    // Hiding or showing all units meanwhile only changes what happens on landing; the lifted one
    // stays visible.
    On<HideUnitsSignal>([this] { _hide = true; });
    On<ShowUnitsSignal>([this] { _hide = false; });
    if (!_unitsManager->RelocateNewUnit()) _sound->PlaySound(BaseSFX::BaseWorld().BaseUnits.UpToMove);
}

void HoveringUnitBehaviour::Release() {
    Land();
    if (_unitsManager->HoveredUnit == &Unit()) _unitsManager->HoveredUnit = nullptr;
    Unit().RemoveManageBehaviours();
    Unit().PlaceOnGrid();
    if (_hide) Unit().HideUnit();
}

void HoveringUnitBehaviour::Rise() {
    StateMachine().HideCloudIfExist();
    _rise = Tween::Sequence()
                .Then(MoveYTo(Object(), Height, RiseSeconds).Eased(Ease::Linear))
                .With(ScaleTo(Object(), RiseSquash, RiseSquashSeconds / 2).Eased(Ease::Linear))
                .Then(ScaleTo(Object(), {1, 1}, RiseSquashSeconds / 2).Eased(Ease::OutSine))
                .Play();
}

void HoveringUnitBehaviour::Land() {
    StateMachine().ShowCloudIfExist();
    // A unit dropped early may still be rising, and both sequences would then move and scale the
    // same object.
    _rise.Kill();
    // Takes 0.2 + 0.24 + 0.24 = 0.68 seconds. It is bound to the unit, since the behaviour is
    // already being released.
    Tween::Sequence()
        .Then(MoveYTo(Object(), 0, DropSeconds).Eased(Ease::Linear))
        .Then(ScaleTo(Object(), DropSquash, DropSquashSeconds / 2).Eased(Ease::Linear))
        .Then(ScaleTo(Object(), {1, 1}, DropSquashSeconds / 2).Eased(Ease::OutSine))
        .BoundTo(Unit())
        .Play();
}

}  // namespace Ombrel::Engine
