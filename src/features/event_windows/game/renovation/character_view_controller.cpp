/*
 * Turns the drag distance into a wanted angle, eases the shown angle towards it and picks the
 * nearest picture.
 */
#include "features/event_windows/game/renovation/character_view_controller.h"

#include "kit/base/tasks/frame_loop.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float DegreesPerUnit = 0.5f;
constexpr float ShareOfTheWayPerSecond = 5;

}  // namespace

COMPONENT(CharacterViewController)

void CharacterViewController::OnDragMove(const Gesture& gesture) {
    destCameraAngle += gesture.DeltaIn(Object()).X * DegreesPerUnit;
}

void CharacterViewController::OnUpdate() {
    // From 0.2 seconds a frame the share would pass 1 and overshoot, so it is held there.
    const float share = std::clamp(FrameLoop::Current().DeltaTime() * ShareOfTheWayPerSecond, 0.f, 1.f);
    cameraAngle += (destCameraAngle - cameraAngle) * share;
    const int count = static_cast<int>(_views.size());
    const int turn = static_cast<int>(std::lround(cameraAngle / 360 * static_cast<float>(count))) % count;
    // The remainder can be negative: with 8 pictures, -90 degrees gives -2, and adding 8 picks
    // index 6.
    _figure->SetSprite(_views[(turn + count) % count]);
}

}  // namespace Ombrel::Tuppet
