/*
 * Shows one box of the belt and plays its clips and tweens; what happens to the recipe is decided
 * by the owner through callbacks. SetState is the centre: it switches the parts for the new state
 * and picks the clip, and ShowProduct adds the rise of a finished product. Loading, moving,
 * dropping in and disappearing run beside the state. The owner waits on Animating, which covers
 * the move and the drop but not the loading or the rise.
 */
#include "features/production/game/crafts/craft_window_slot.h"

#include "core/engine/signals/economy_signals.h"
#include "core/game/currency_name.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "units/engine/crafts/craft_window_params.h"

namespace Ombrel::Tuppet {

COMPONENT(CraftWindowSlot)

void CraftWindowSlot::SetState(State state, bool isAnimated) {
    _state = state;
    // A rise still under way is brought to its end first. Otherwise ShowProduct could take a
    // height in mid-flight for the icon's resting place, and the icon would end up too low.
    _rise.Complete();
    closedSlot->SetActive(state == State::Closed);
    normalSlot->SetActive(state != State::Closed);
    craftingIcon->Object().SetActive(state == State::WaitCraft || state == State::Crafting);
    craftingPlate->SetActive(state == State::Crafting);
    readyIcon->Object().SetActive(state == State::Crafted);
    checkMark->SetActive(state == State::Crafted);
    readyGlow->SetActive(false);
    CancelPreviewCraft();

    // An animated change queues its clip behind those already playing, such as the loading ones;
    // otherwise the clip replaces them. An empty box is shown at once in either case.
    const auto show = [&](const std::string& clip) { isAnimated ? box->Queue(clip) : box->Play(clip); };
    if (state == State::Free) box->Play("idle1_empty_box");
    if (state == State::WaitCraft) show("idle4_closed_box_static");
    if (state == State::Crafting) show("idle5_closed_box_production");
    if (state == State::Crafted) ShowProduct(isAnimated);
}

void CraftWindowSlot::ShowProduct(bool isAnimated) {
    box->Play(isAnimated ? "idle6_open_box" : "idle7_open_box_static");
    if (!isAnimated) return readyGlow->SetActive(true);

    SceneObject& icon = readyIcon->Object();
    const Vec2 place = icon.LocalPosition();
    // The icon starts one icon height below its place: with a place at 20 and a height of 80 it
    // rises from -60. It stays hidden for 0.8 seconds, while the lid opens.
    icon.SetLocalPosition(place - Vec2{0, icon.Get<CanvasRect>()->Size().Y});
    icon.SetActive(false);
    const auto appear = [this] {
        readyIcon->Object().SetActive(true);
        readyGlow->SetActive(true);
    };
    const auto keepGlowOnIcon = [this] { readyGlow->SetLocalPosition(readyIcon->Object().LocalPosition()); };
    _rise = MoveTo(icon, place, 0.5f).After(0.8f).Eased(Ease::OutBack).OnStart(appear).OnStep(keepGlowOnIcon).Play();
}

void CraftWindowSlot::SetIcon(const std::string& itemId) {
    // All three pictures are set together, so later state changes only have to show the right one.
    for (const auto& icon : {previewIcon, craftingIcon, readyIcon}) icon->SetSprite(_desk.IconOf(itemId));
}

void CraftWindowSlot::PreviewCraft(const std::string& itemId) {
    SetIcon(itemId);
    previewIcon->Object().SetActive(true);
}

void CraftWindowSlot::SetBuySlotPrice(const ItemPair& price) {
    buySlotButton->ShowPrice(Bought::Shown("slot"), price, _callbacks.BuySlot);
}

void CraftWindowSlot::UpdateTimer(int secondsLeft, const ItemPair& speedUpPrice) {
    timerText->SetText(_desk.TimeLeftText(secondsLeft));
    // The second function is the button's condition: the speed-up holds only while this box is the
    // one being made.
    speedUpButton->ShowPrice("speed_up:finish", speedUpPrice,
                             {_callbacks.SpeedUp, [this] { return _state == State::Crafting; }});
}

Task<> CraftWindowSlot::LoadAsync(ItemPairs ingredients) {
    craftingIcon->SetAlpha(0);
    FadeTo(*craftingIcon, 1, 0.5f).After(1.4f).Play();
    // Units are counted over all ingredients. Two of one and one of another make 3, so the closing
    // clip is queued with 0.6 seconds, the time that three drops of 0.2 seconds take.
    int units = 0;
    for (const auto& [id, count] : ingredients) units += count;
    box->Queue("idle2_empty_box+material_var2", {.After = 0.17f});
    box->Queue("idle3_closed_box", {.After = 0.2f * static_cast<float>(units)});

    for (const auto& [id, count] : ingredients) {
        for (int unit = 0; unit < count; ++unit) {
            _signals->FireGuarded(ShowSpentSignal{{{id, 1}}, {}, resourceTarget});
            co_await Delay(0.2);
        }
    }
}

void CraftWindowSlot::SetPosition(Vec2 position, bool isAnimated) {
    if ((Object().LocalPosition() - position).Length() < 0.00001f) return;
    // This must be read before Kill, which ends the move that Animating looks at. A box that is
    // gone, dropping in or already moving is put in place without a glide.
    const bool jumps = !isAnimated || _destroyed || Animating();
    _move.Kill();
    if (jumps) return Object().SetLocalPosition(position);
    // The speed of 500 sets the duration, so boxes with a longer way take longer.
    _move = MoveTo(Object(), position, 0).AtSpeed(500).Eased(Ease::InOutSine).Play();
}

void CraftWindowSlot::AnimateFall() {
    _destroyed = false;
    box->Play("idle9_box_appearance");
    box->Queue("idle1_empty_box");
    // The tween moves nothing; it only keeps Animating true for one second while the box appears.
    _fall = Tween::Wait(1).InRealTime().Play();
}

void CraftWindowSlot::AnimateDestroy() {
    _destroyed = true;
    box->Play("idle8_disappearance_box");
}

}  // namespace Ombrel::Tuppet
