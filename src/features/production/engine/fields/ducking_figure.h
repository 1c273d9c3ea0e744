#pragma once

#include "kit/base/records/record.h"
#include "kit/base/wiring/inject.h"
#include "kit/scene/component.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Kit {
class Input;
}

namespace Ombrel::Engine {

/// Somebody who looks over the edge of a window, and goes down behind it while a finger drags: what he would hide may
/// be what the finger is after.
class DuckingFigure : public Component {
private:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDisable() override;

    float _depth = 100;  // how far down, in the parent's space

    float _standingY = 0;
    bool _isDown = false;
    Tween _moving;
    Inject<Input> _input;

    RECORD_FRIEND(DuckingFigure);
};
RECORD(DuckingFigure, _depth)

}  // namespace Ombrel::Engine
