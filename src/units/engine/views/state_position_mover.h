// Slides a part of a view between preset places, as the bees that fly up while they have nothing to do.
#pragma once

#include "kit/scene/motion/tween.h"
#include "ui/components/engine/switches/base_states_change.h"

namespace Ombrel::Engine {

struct MoversInstruction {
    Vec2 Pos1;
    /// Where it is going, in its parent's space.
    Vec2 Pos2;
    float Time = 0;
    Ref<SceneObject> Transform;
};
RECORD(MoversInstruction, Pos1, Pos2, Time, Transform)

class MoverComponentTween {
public:
    const MoversInstruction& GetMoversInstruction() const { return _instruction; }
    void SetMoverInstruction(MoversInstruction instruction) { _instruction = std::move(instruction); }

    void SetFinalPoint(Vec2 position, bool movesNow);
    /// From where the object is, also in the middle of a move.
    void CallMove();

private:
    MoversInstruction _instruction;
    Tween _move;

    RECORD_FRIEND(MoverComponentTween);
};
RECORD(MoverComponentTween, _instruction)

/// Its state is the number of a place.
class StatePositionMover : public Component, public ISetState<int>, public IGetState<int> {
public:
    /// As other things with a state have it. The mover itself never fires it.
    Event<int> OnStateChange;

    void SetStatesPositions(std::vector<Vec2> positions) { _positions = std::move(positions); }

    /// Always moves. Throws `std::out_of_range`, and changes nothing, for a state without a place.
    void SetState(int state, bool isForcibly = false) override;
    int GetState() const override { return _state; }

private:
    int _state = 0;
    std::vector<Vec2> _positions;
    MoverComponentTween _mover;

    RECORD_FRIEND(StatePositionMover);
};
RECORD(StatePositionMover, _state, _positions, _mover)

class StatePositionsMoversSetterByOffset : public Component {
public:
    /// State 0 is where the object is now, and state 1 lies the offset further.
    void SetPositions(StatePositionMover& mover) const;

private:
    Ref<SceneObject> _objTransform;
    Vec2 _offset{0, 1};

    RECORD_FRIEND(StatePositionsMoversSetterByOffset);
};
RECORD(StatePositionsMoversSetterByOffset, _objTransform, _offset)

/// Only marks an object.
class MoversScript : public Component {};

}  // namespace Ombrel::Engine
