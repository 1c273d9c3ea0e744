/*
 * Holds the two calculations that extensions share: where the row should rest at a coming width,
 * and how an entry's width follows a tweened factor.
 */
#include "ui/components/engine/scrolling/scroll_extension.h"

#include "kit/scene/scene_object.h"

namespace Ombrel::Engine {

CustomizableScroll& ScrollExtension::Scroll() const { return *Ref(Object().Get<CustomizableScroll>()); }

std::optional<float> ScrollExtension::RestingX(float total, std::optional<float> centre) const {
    const float viewport = Scroll().ViewportWidth();
    if (total < viewport) return Scroll().AlignedX(total);
    // The first return leaves viewport - total at 0 or less here, so the bounds are in order.
    if (centre) return std::clamp(viewport / 2 - *centre, viewport - total, 0.0f);
    // In a viewport of 1000, a row of 1600 that is heading for -900 is drawn back to -600.
    if (Scroll().DestContentX() < viewport - total) return viewport - total;
    return std::nullopt;
}

// The list kills the tween before the entry goes.
void ScrollExtension::TweenWidth(ItemData& entry, float& factor, float end, float seconds, Ease ease,
                                 std::function<float(float)> widthAt) {
    const auto write = [&scroll = Scroll(), &entry, &factor, widthAt](float reached) {
        // The factor is stored as it comes, even if an ease overshoots; only the width gets the
        // clamped value.
        factor = reached;
        scroll.SetWidth(entry, widthAt(std::clamp(reached, 0.0f, 1.0f)));
    };
    entry.WidthTween.Kill();
    entry.WidthTween = Tween::To<float>(Scroll(), [&factor] { return factor; }, write, end, seconds).Eased(ease).Play();
}

}  // namespace Ombrel::Engine
