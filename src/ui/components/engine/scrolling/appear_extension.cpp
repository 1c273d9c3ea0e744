#include "ui/components/engine/scrolling/appear_extension.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/windows/engine/animations/base_window_animation_component.h"

namespace Ombrel::Engine {

COMPONENT(AppearExtension, Appear, Disappear)

Tween PopUpCard(SceneObject& card) {
    card.SetLocalScale({});
    return ScaleTo(card, {1, 1}, 0.4f).Eased(PopUpCurve());
}

Tween ShrinkCard(SceneObject& card) { return ScaleTo(card, {}, 0.25f).Eased(ShrinkCurve()); }

void AppearExtension::OnEnable() {
    if (appearOnEnable) Appear();
}

void AppearExtension::OnStart() {
    if (appearOnStart && !appearOnEnable) Appear();
}

void AppearExtension::Run(Deed deed, float pause) {
    Tasks().Clear();
    Tasks().Start(RunAsync(deed, pause));
}

Task<> AppearExtension::RunAsync(Deed deed, float pause) {
    // The window that has just opened gets the time to fill the row.
    constexpr int FramesBeforeStart = 3;
    for (int frame = 0; frame < FramesBeforeStart; ++frame) co_await EndOfFrame();

    std::vector<Item*> items = Scroll().GetItems();
    std::ranges::stable_sort(items, {},
                             [this](Item* item) { return item->IsPlaced() ? Scroll().XOf(*item->GetItemData()) : 0; });
    const std::vector<Ref<Item>> cards(items.begin(), items.end());

    // Each pause counts from when the last one should have ended, so that slow frames don't stretch the sequence.
    double due = FrameLoop::Current().Time();
    for (const Ref<Item>& card : cards) {
        auto* appearable = dynamic_cast<IAppearableItem*>(card.Get());
        if (!appearable) continue;
        (appearable->*deed)();
        if (card && card->IsPlaced()) due += pause;
        if (const double left = due - FrameLoop::Current().Time(); left > 0) co_await Delay(left);
    }
}

}  // namespace Ombrel::Engine
