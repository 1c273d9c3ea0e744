/*
 * Shows short messages that move or fade and then destroy themselves. SetText comes before Fly,
 * because Fly measures the laid-out text to keep it on screen. The base class places the view and
 * clears away the messages beneath it, then plays the tween that the derived class builds in
 * Flight.
 */
#include "ui/components/game/fly_texts/fly_text_components.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "kit/canvas/layout/layout_rule.h"
#include "kit/canvas/opacity_group.h"
#include "kit/device/display.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/rect_transform_utils.h"

namespace Ombrel::Tuppet {
namespace {

// Both distances are in the view's own units, and Fly multiplies them by its world scale.
constexpr float ScreenMargin = 20;
// For the counters and the town's name, and for the way that a text rises.
constexpr float RoomOnTop = 180;

}  // namespace

COMPONENT(DefaultFlyTextComponent)
COMPONENT(HorizontalFullScreenFlyTextComponent)
COMPONENT(AvailableAtLevelComponent)

void BaseFlyTextComponent::SetText(const std::string& key, const std::vector<std::string>& parameters) {
    _text->Localize(key, parameters);
    if (std::ranges::count(_refusals, key)) _sounds->PlaySound(SFX::UI().Error);
}

void BaseFlyTextComponent::Fly(Vec2 startPosition) {
    SceneObject& view = Object();
    view.SetLocalScale({1, 1});
    // The size read below must already be that of the new text.
    LayoutRule::ApplyNow(view);

    const float scale = view.ToWorld().Scale().X;
    const Rect span = Rect::Around(startPosition, view.GetOrAdd<CanvasRect>().Size() * scale);
    const Rect safeArea = GetStage().GetDisplay().SafeArea();
    startPosition.X += RectTransformUtils::ShiftIntoSafeArea(span, safeArea, ScreenMargin * scale);
    const float lowest = safeArea.Min.Y + ScreenMargin * scale + span.Height() / 2;
    const float highest = safeArea.Max.Y - RoomOnTop * scale - span.Height() / 2;
    // With a scale of 1, a safe area from 0 to 1000 and a height of 40, the centre may lie between
    // 40 and 800, so a start at 950 drops to 800. If the text is too tall for both limits, the
    // upper one wins.
    startPosition.Y = std::min(std::max(startPosition.Y, lowest), highest);
    view.SetWorldPosition(startPosition);
    view.SetActive(true);
    // Comes before Flight(), which shrinks the default view to half its size.
    RemoveCovered();
    Flight().OnComplete([&view] { view.Destroy(); }).Play();
}

// An impatient finger asks for the same message again and again, and two on one another can't be read.
void BaseFlyTextComponent::RemoveCovered() {
    const Rect bounds = Object().Get<CanvasRect>()->WorldBounds();
    // Collected first, as destroying a child could change the list being walked.
    std::vector<SceneObject*> covered;
    for (SceneObject* other : Object().Parent()->Children())
        if (other != &Object() && other->Get<BaseFlyTextComponent>() &&
            other->Get<CanvasRect>()->WorldBounds().Overlaps(bounds))
            covered.push_back(other);
    for (SceneObject* other : covered) other->Destroy();
}

Tween DefaultFlyTextComponent::Flight() {
    const Vec2 start = Object().LocalPosition();
    Object().SetLocalScale({0.5f, 0.5f});
    // Both heights count from `start`: with the defaults it rises 15 in 0.5 s, then 15 more in 0.7
    // s.
    return Tween::Sequence()
        .Then(MoveTo(Object(), start + Vec2{0, _flyShowUpY}, _moveShowTime).Eased(_beginEaseType))
        .With(ScaleTo(Object(), {1, 1}, _scaleShowTime).Eased(_beginEaseType))
        .Then(MoveTo(Object(), start + Vec2{0, _flyHideUpY}, _moveHideTime).Eased(_endEaseType));
}

Tween HorizontalFullScreenFlyTextComponent::Flight() {
    OpacityGroup& group = Object().GetOrAdd<OpacityGroup>();
    group.SetAlpha(0);
    return Tween::Sequence()
        .Then(FadeTo(group, 1, _displayingDuration))
        .Then(Tween::Wait(_displayingDuration))
        .Then(FadeTo(group, 0, _displayingDuration));
}

}  // namespace Ombrel::Tuppet
