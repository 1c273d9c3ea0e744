/*
 * Shows one growing place in one of six states and passes the player's presses on through
 * callbacks. Init has to come first, since the looks use its icons and the presses its callbacks.
 * SetState then chooses what is visible, while Follow ties the slot to a countdown: its ticks
 * refresh the texts and the speed-up price, its progress fills the bars, and its end turns
 * Crafting into Crafted. A plate with the time can open over a crafting slot.
 */
#include "features/production/game/feeding/paddock_window_slot.h"

#include "core/engine/time/countdown.h"
#include "core/game/currency_name.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/device/input.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(PaddockWindowSlot)

void PaddockWindowSlot::Init(Callbacks callbacks, Icons icons) {
    _callbacks = std::move(callbacks);
    _icons = std::move(icons);
    forSaleSlotIcon->SetSprite(_icons.Closed);
}

// Each call drops an open plate at once, without the closing animation, so an open plate implies
// Crafting. CloseCraftingPlate relies on that when it brings the timer back.
void PaddockWindowSlot::SetState(State state) {
    _state = state;
    _isPlateOpen = false;
    _plateScale.Kill();
    craftingPlate->Object().SetActive(false);
    closedSlot->SetActive(state == State::Closed);
    forSaleSlot->SetActive(state == State::ForSale);
    timerGroup->SetActive(state == State::Crafting);
    checkMark->SetActive(state == State::Crafted);
    glow->SetActive(state == State::Crafted);
    ShowProduct(state, _icons);
}

// Relies on the order of State: Closed and ForSale come before Free and have no normal look. Free
// and WaitCraft get the empty icon at alpha 0, so it is not seen.
void PaddockWindowSlot::ShowProduct(State state, const Icons& icons) {
    normalSlot->SetActive(state >= State::Free);
    progress->Object().SetActive(state == State::Crafting);
    progress->SetSprite(icons.Ready);
    normalSlotIcon->SetSprite(state == State::Crafted    ? icons.Ready
                              : state == State::Crafting ? icons.Progress
                                                         : icons.Empty);
    normalSlotIcon->SetAlpha(state == State::Crafted ? 1 : state == State::Crafting ? 0.55f : 0);
}

void PaddockWindowSlot::Follow(Countdown& timer) {
    SetState(State::Crafting);
    // Lets go of an earlier countdown, which would otherwise go on moving this slot.
    _timerNews.clear();
    _timerNews.push_back(timer.SubscribeToFinish([this] {
        // The state may have been changed from outside meanwhile, and a late finish is then
        // ignored. Crafted is set before the callback, so whatever it runs reads the new state.
        if (_state != State::Crafting) return;
        SetState(State::Crafted);
        _callbacks.Finish();
    }));
    _timerNews.push_back(timer.SubscribeToTick([this](int secondsLeft) { OnTimerTick(secondsLeft); }));
    _timerNews.push_back(timer.SubscribeToProgress([this](float share) { OnProgres(share); }));
}

void PaddockWindowSlot::SetBuySlotPrice(const std::string& itemId, int count) {
    _buySlotButtonView->ShowPrice(Bought::Shown("slot"), {itemId, count}, _callbacks.BuySlot);
}

bool PaddockWindowSlot::TryOpenCraftingPlate() {
    if (_state != State::Crafting || _isPlateOpen) return false;
    _isPlateOpen = true;
    // The press that opens the plate can also reach the pointer handler from OnEnable. The
    // remembered frame keeps that same press from closing it again.
    _showPlateFrame = FrameLoop::Current().Frame();
    SceneObject& plate = craftingPlate->Object();
    plate.SetLocalScale({0, 0});
    plate.SetActive(true);
    _plateScale.Kill();
    _plateScale = ScaleTo(plate, {1, 1}, 0.2f).Eased(Ease::OutBack).Play();
    timerGroup->SetActive(false);
    return true;
}

void PaddockWindowSlot::CloseCraftingPlate() {
    _isPlateOpen = false;
    SceneObject& plate = craftingPlate->Object();
    _plateScale.Kill();
    _plateScale =
        ScaleTo(plate, {0, 0}, 0.2f).Eased(Ease::OutCubic).OnComplete([&plate] { plate.SetActive(false); }).Play();
    timerGroup->SetActive(true);
}

void PaddockWindowSlot::OnEnable() {
    KeepWhileRunning(_input->Interface.Pointer.On([this](const PointerEvent& pointer) {
        if (pointer.Phase != PointerPhase::Down || !_isPlateOpen) return;
        if (FrameLoop::Current().Frame() > _showPlateFrame && !craftingPlate->Contains(pointer.Position))
            CloseCraftingPlate();
    }));
}

void PaddockWindowSlot::OnPress(const Gesture&) {
    if (_state == State::Crafted) _callbacks.Collect();
    TryOpenCraftingPlate();
}

IUITutorialTarget::Action PaddockWindowSlot::OnClick() {
    // The action may run after the slot is gone, so it holds a Ref and checks it.
    return [self = Ref(this)] {
        if (self) self->OnPress({});
    };
}

void PaddockWindowSlot::OnEnter(const Gesture& gesture) {
    // A sweep over ready slots collects them one after another, without a press for each.
    if (_state == State::Crafted && _pointers->IsSweep(gesture)) _callbacks.Collect();
}

void PaddockWindowSlot::OnTimerTick(int secondsLeft) {
    // The price depends on the seconds left, so it is set anew at each tick.
    _speedUpButtonView->ShowPrice("speed_up:finish", {CurrencyName::Hard, _desk.SpeedUpPrice(secondsLeft)},
                                  {_callbacks.SpeedUp, [this] { return _state == State::Crafting; }});
    for (const Ref<Label>& text : {timerText, plateTimerText}) text->SetText(_desk.TimeLeftText(secondsLeft));
}

void PaddockWindowSlot::OnProgres(float share) {
    progress->SetFill(share);
    progress2->SetShare(share);
}

}  // namespace Ombrel::Tuppet
