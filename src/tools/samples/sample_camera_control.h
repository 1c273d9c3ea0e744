#pragma once

#include "kit/base/geometry.h"
#include "kit/base/inject.h"
#include "kit/base/record.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {
class Camera;
class Input;
struct Press;
}  // namespace Ombrel::Kit

namespace Ombrel::Tuppet {

/// Lets the player drag the `Camera` on its object, and zoom it with the wheel or two fingers.
class SampleCameraControl : public Component {
protected:
    void OnEnable() override;

private:
    void OnUpdate() override;
    void Pinch(const Press& first, const Press& second);

    /// Zooms in by a factor, and brings what was under one pixel of the screen under another.
    void Carry(Vec2 fromPixel, Vec2 toPixel, float zoom = 1);

    Inject<Input> _input;

    Rect _limits;  ///< the view stays within them
    float _closest = 3;

    RECORD_FRIEND(SampleCameraControl);
};
RECORD(SampleCameraControl, _limits, _closest)

}  // namespace Ombrel::Tuppet
