/*
 * Tweens an object to the place listed for a state: `SetState` looks the place up and hands it on
 * as the target of a new move.
 */
#include "units/engine/views/state_position_mover.h"

#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(StatePositionMover)
COMPONENT(StatePositionsMoversSetterByOffset)
COMPONENT(MoversScript)

void MoverComponentTween::SetFinalPoint(Vec2 position, bool movesNow) {
    _instruction.Pos2 = position;
    if (movesNow) CallMove();
}

void MoverComponentTween::CallMove() {
    // The old move stops first, or two would write the position at once.
    _move.Kill();
    _move = MoveTo(*_instruction.Transform, _instruction.Pos2, _instruction.Time).Play();
}

void StatePositionMover::SetState(int state, bool /*isForcibly*/) {
    _mover.SetFinalPoint(_positions.at(state), true);
    _state = state;
}

void StatePositionsMoversSetterByOffset::SetPositions(StatePositionMover& mover) const {
    const Vec2 rest = _objTransform->LocalPosition();
    // From a rest of {2, 3} the default offset gives {2, 3} and {2, 4}.
    mover.SetStatesPositions({rest, rest + _offset});
}

}  // namespace Ombrel::Engine
