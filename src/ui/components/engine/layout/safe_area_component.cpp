/*
 * Fits the layout to the display's safe area: one component turns its margins into anchors, the
 * other picks a canvas match from its width over its height, once at the start.
 */
#include "ui/components/engine/layout/safe_area_component.h"

#include "kit/device/display.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {
namespace {

constexpr float TallRatio = 1.45f;
constexpr float WideRatio = 2;

}  // namespace

COMPONENT(SafeAreaComponent)
COMPONENT(ScaleWindowCanvasComponent)

void SafeAreaComponent::FitTo(Rect safe, Vec2 screen) {
    float left = _conformX ? safe.Min.X : 0;
    float right = _conformX ? screen.X - safe.Max.X : 0;
    if (_xBorderIsMirror) left = right = std::max(left, right);

    // The right side gives back by the sum of both margins, but never more than it has.
    const auto sideways = static_cast<float>(antiSafeX);
    // With both margins at 50 and 30 to give back, the left becomes 20; then 20 + 50 is more than
    // 30, so the right becomes 20 too.
    if (left > sideways) left -= sideways;
    if (left + right > sideways) right = std::max(right - sideways, 0.0f);

    // Both edges move by the same drop, which keeps the height: a lower margin of 34 with 25 to
    // give back leaves 9, while a margin of 25 or less is not touched.
    const float drop = safe.Min.Y > static_cast<float>(antiSafeY) ? static_cast<float>(antiSafeY) : 0;
    const Vec2 min{left, _conformY ? safe.Min.Y - drop : 0};
    const Vec2 max{screen.X - right, _conformY ? safe.Max.Y - drop : screen.Y};
    // If an edge comes out negative, the anchors stay as they were.
    if (std::min({min.X, min.Y, max.X, max.Y}) >= 0) OwnRect().SetAnchors({min / screen, max / screen});
}

void ScaleWindowCanvasComponent::OnStart() {
    const Rect safe = GetStage().GetDisplay().SafeArea();
    const float ratio = safe.Width() / safe.Height();
    // A 4:3 area, about 1.33, counts as tall; 16:9, about 1.78, falls in the middle.
    Ref(Object().Get<Canvas>())
        ->SetMatch(ratio <= TallRatio   ? tallMatch
                   : ratio >= WideRatio ? wideMatch
                                        : middleMatch);
}

}  // namespace Ombrel::Engine
