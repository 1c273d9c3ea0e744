/*
 * Turns the wheel, a drag, a pinch and a resized display into calls of `Carry`, which alone
 * changes zoom and position and keeps both within the limits. The wheel and the display report
 * through events, while presses are read once a frame.
 */
#include "tools/samples/sample_camera_control.h"

#include "kit/device/display.h"
#include "kit/device/input.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float ZoomPerNotch = 1.15f;

/// Unlike `std::clamp`, bears limits that cross by a rounding error.
float Limited(float value, float least, float most) { return std::min(std::max(value, least), most); }

}  // namespace

COMPONENT(SampleCameraControl)

void SampleCameraControl::OnEnable() {
    KeepWhileRunning(_input->Map.Wheel.On([this](const WheelEvent& wheel) {
        // Both pixels are the same, so the point under the pointer stays put. Two notches zoom by
        // 1.15 * 1.15 = 1.3225.
        Carry(wheel.Position, wheel.Position, std::pow(ZoomPerNotch, wheel.Notches.Y));
    }));
    // Moves nothing by itself, but applies the limits to the new shape of the screen.
    KeepWhileRunning(GetStage().GetDisplay().Resized.On([this] { Carry({}, {}); }));
    Carry({}, {});
}

// Two fingers move in the same frame, so they are looked at together rather than event by event.
void SampleCameraControl::OnUpdate() {
    std::vector<Press> presses;
    std::ranges::remove_copy_if(_input->Presses(), std::back_inserter(presses), &Press::IsOnInterface);
    // Also true for an empty list, so `presses[0]` exists below.
    if (std::ranges::all_of(presses, [](const Press& press) { return press.Delta == Vec2{}; })) return;
    if (presses.size() > 1) return Pinch(presses[0], presses[1]);
    Carry(presses[0].Position - presses[0].Delta, presses[0].Position);
}

void SampleCameraControl::Pinch(const Press& first, const Press& second) {
    const Vec2 firstBefore = first.Position - first.Delta, secondBefore = second.Position - second.Delta;
    // At least one pixel, so that fingers that meet don't cause a division by zero. A gap that
    // grows from 100 to 200 zooms by 2.
    const float gapBefore = std::max((firstBefore - secondBefore).Length(), 1.f);
    const float gap = std::max((first.Position - second.Position).Length(), 1.f);
    Carry((firstBefore + secondBefore) / 2, (first.Position + second.Position) / 2, gap / gapBefore);
}

void SampleCameraControl::Carry(Vec2 fromPixel, Vec2 toPixel, float zoom) {
    Camera& camera = Object().GetOrAdd<Camera>();
    // Read before the zoom changes, since afterwards the same pixel shows another point.
    const Vec2 held = camera.ScreenToWorld(fromPixel), screen = camera.PixelSize();
    // The largest half height that fits both ways. Limits of 30 by 20 on a screen of 1000 by 500
    // give min(20, 15) / 2 = 7.5, a view of 30 by 15.
    const float farthest = std::min(_limits.Height(), _limits.Width() * screen.Y / screen.X) / 2;
    camera.SetHalfHeight(Limited(camera.HalfHeight() / zoom, _closest, farthest));

    // Shifts the centre by the gap between the held point and what the new zoom shows under
    // `toPixel`.
    const Vec2 centre = Object().WorldPosition() + held - camera.ScreenToWorld(toPixel),
               half = camera.View().Size() / 2;
    const Vec2 least = _limits.Min + half, most = _limits.Max - half;
    Object().SetWorldPosition({Limited(centre.X, least.X, most.X), Limited(centre.Y, least.Y, most.Y)});
}

}  // namespace Ombrel::Tuppet
