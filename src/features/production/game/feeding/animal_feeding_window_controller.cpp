/*
 * Draws the slots of a farm's feeding window and turns presses, purchases and dropped feed into
 * calls on the farm. CreateSlot gives each view callbacks bound to its index, so a press goes from
 * the view to the window and on to the farm, and comes back through ShowSlot, which reads the
 * farm's data again. A view's countdown moves it from Crafting to Crafted by itself, then asks the
 * window to update the animal. Init has to come before a slot is priced, pressed or timed, since
 * those steps use its callbacks.
 */
#include "features/production/game/feeding/animal_feeding_window_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "balance/engine/units/base_unit_public_scheme.h"
#include "balance/game/items/i_item_provider.h"
#include "core/engine/time/time_convert_util.h"
#include "core/game/currency_name.h"
#include "economy/game/boosters/boosters.h"
#include "features/production/game/feeding/entity_being_fed_animations_controller.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/player_model.h"

namespace Ombrel::Tuppet {

COMPONENT(AnimalFeedingWindowSlot)
COMPONENT(AnimalFeedingInfoController)
COMPONENT(AnimalFeedingWindowController)

// ---- A slot

void AnimalFeedingWindowSlot::Init(int index, Callbacks callbacks, const ItemPairs& eventIcons) {
    _callbacks = std::move(callbacks);
    _slotButton->SetName(Format("SlotButton_{0}", index));
    // Views beyond the number of icons are switched off: with three views and two icons, the third
    // is hidden. Icons beyond the number of views are not shown.
    for (std::size_t icon = 0; const Ref<EventInfoPointsView>& view : _eventInfoViews) {
        view->Object().SetActive(icon < eventIcons.size());
        if (icon < eventIcons.size())
            view->EnableEventIcon(_desk.IconOf(eventIcons[icon].first), eventIcons[icon].second, true);
        ++icon;
    }
}

void AnimalFeedingWindowSlot::SetState(FeedingSlotStates state) {
    using enum FeedingSlotStates;
    _state = state;
    // WaitCraft counts as open and looks the same as Free. BuyNew keeps the main container and
    // adds the buying part, while Closed hides the container and turns on the lock.
    const bool isOpen = state != Closed && state != BuyNew;
    _mainContainer->SetActive(state != Closed);
    _lockedSlot->SetActive(!isOpen);
    _lockIcon->SetActive(state == Closed);
    _buySlot->SetActive(state == BuyNew);
    _unlockedSlot->SetActive(isOpen);
    _animal->Object().SetActive(isOpen);
    _productInProcess->SetActive(state == Crafting);
    _speedUpButton->Object().SetActive(state == Crafting);
    _timerView->SetActiveTimerContainer(state == Crafting);
    _productReady->SetActive(state == Crafted);
}

void AnimalFeedingWindowSlot::SetSlotScheme(Countdown& timer, int startTime) {
    _timerView->SetActiveBooster(_boosters->TryGetBoosterById(_boosterKey, startTime));
    // Drops the earlier subscriptions first, because ShowSlot comes here again whenever it
    // refreshes an open slot. Otherwise one tick would be handled several times.
    _timerNews = {};
    _timerNews += timer.SubscribeToTick([this](int secondsLeft) { OnTimerTick(secondsLeft); });
    _timerNews += timer.SubscribeToFinish([this] {
        // A finish that arrives in another state is ignored, so a slot shown as Free does not turn
        // into a finished one.
        if (_state != FeedingSlotStates::Crafting) return;
        // The state has to change before Finish, which leads to CheckAnimalState, and that picks
        // the animation from the view's state.
        SetState(FeedingSlotStates::Crafted);
        _callbacks.Finish();
    });
}

void AnimalFeedingWindowSlot::SetBuySlotPrice(const std::string& itemId, int count) {
    _buyButton->ShowPrice(Bought::Shown("slot"), {itemId, count}, _callbacks.BuySlot);
}

EntityBeingFedAnimationsController& AnimalFeedingWindowSlot::Animal() const { return *_animal; }

void AnimalFeedingWindowSlot::OnPress(const Gesture&) {
    if (_state == FeedingSlotStates::Crafted) _callbacks.Collect(_buySlot->WorldPosition());
}

void AnimalFeedingWindowSlot::OnEnter(const Gesture& gesture) {
    // One stroke can collect from several finished slots; an entry that is no sweep does nothing.
    if (_pointers->IsSweep(gesture)) OnPress(gesture);
}

void AnimalFeedingWindowSlot::OnTimerTick(int secondsLeft) {
    const auto isCrafting = [this] { return _state == FeedingSlotStates::Crafting; };
    // The price depends on the seconds left, so it is set again at each tick. The condition next
    // to the action holds just while the slot is crafting, as the countdown may end after the
    // button was priced.
    _speedUpButton->ShowPrice("speed_up:finish", {CurrencyName::Hard, _desk.SpeedUpPrice(secondsLeft)},
                              {_callbacks.SpeedUp, isCrafting});
    _timerView->GetTimerText().SetText(_desk.TimeLeftText(secondsLeft));
}

// ---- The panel of the product

void AnimalFeedingInfoController::SetupView(const std::string& itemId) {
    if (!ShowProduct(itemId)) return;

    const auto seconds = static_cast<float>(_items->GetItemSheme(itemId).Config.Time);
    // Shows the time that the booster layer returns, not the plain one from the item's
    // configuration.
    _timerText->SetText(_times->SecondsToStringLocalized(_boosterLayer.GetProcessTimeForNow(seconds)));
    auto& product = *_templates->Instantiate(_rowTemplate, *_productsContainer)->Get<CraftProductView>();
    product.SetProductImage(_atlases->GetSprite(itemId, "items"));
    product.SetProductCount({});
}

// ---- The window

Vec2 AnimalFeedingWindowController::GetCraftColliderPosition(std::string_view childName) const {
    // Finds slots by the names that SpawnSlots gives them. While the window is hidden its slots
    // are removed, so the answer is zero then too.
    const SceneObject* slot = _slotsContainer->FindChild(childName);
    return slot ? slot->WorldPosition() : Vec2{};
}

void AnimalFeedingWindowController::ShowFarm() {
    _craftInfo->SetBooster(_boosterLayer);
    _title->Localize(Farm().UnitPublicData().Title);
}

void AnimalFeedingWindowController::AfterOpenHook() {
    if (!_openingSound.empty()) _soundAdapter->PlaySound(_openingSound);
}

// The feed is the first ingredient in the recipe of the farm's material; further ingredients are
// not looked at.
std::string AnimalFeedingWindowController::FeedId() { return Desk().RecipeOf(Farm().MaterialId()).Recipe.at(0).first; }

bool AnimalFeedingWindowController::IsFeedAvailable() {
    // Asks about the level alone. Whether there is feed in stock is settled later, in
    // HasItemOnStock, when it reaches a slot.
    return Desk().PlayerLevel() >= Desk().RecipeOf(Farm().MaterialId()).Level;
}

IFeedingWindowSlot& AnimalFeedingWindowController::CreateSlot(int slot) {
    auto& view = *_templates->Instantiate(_slotTemplate, *_slotsContainer)->Get<AnimalFeedingWindowSlot>();
    // The purchase carries a condition because the slot for sale moves on: with three slots owned,
    // just index 3 passes, and once the count is four it no longer does.
    view.Init(slot,
              {.BuySlot = {[this, slot] { OnBuySlot(slot); }, [this, slot] { return slot == Farm().GetSlotCount(); }},
               .SpeedUp = [this, slot] { OnSpeedUp(slot); },
               .Collect = [this, slot](Vec2 point) { OnCollect(slot, point); },
               .Finish = [this, slot] { CheckAnimalState(slot, false); }},
              Farm().EventPoints());
    return view;
}

void AnimalFeedingWindowController::OnFeedItemBeginDrag() {
    _soundAdapter->PlaySound(SFX::UI().FeedingFarms.TakeFeedKey);
}

bool AnimalFeedingWindowController::HasItemOnStock(int slot) {
    const std::string feedId = FeedId();
    // Lets a late purchase act only on the opening that asked for it. The window must still exist
    // and not be closed, its parameters must be the same object, and the building must be there.
    // The weak pointer notices a reopening without keeping the old parameters alive.
    const auto isOpen = [self = Ref(this), opening = std::weak_ptr(_params)] {
        return self && self->State() != WindowStatesEnum::Closed && opening.lock() == self->_params &&
               self->CustomParams().AnimalFeedingUnitBehaviour;
    };
    return _till->CanPay({{feedId, 1}}, {[this, slot] { AddFeed(slot); }, isOpen}, {.TitleKey = "item:ttl:" + feedId});
}

void AnimalFeedingWindowController::AddFeed(int slot) {
    // A purchase can lead here some time after the drop, so the slot may have been filled
    // meanwhile. Then, or when the farm refuses the feed, nothing is shown or played.
    if (Farm().SlotStates().at(slot) != SlotState::Empty || !Farm().Feed(FeedId(), {slot})) return;
    ShowSlot(slot, true);
    _soundAdapter->PlaySound(SFX::UI().FeedingFarms.PutFeedKey);
    // Counts the slots in use: four slots with one empty make three, which is enough for the
    // checkpoint. OnCollect counts the empty ones instead.
    PassCheckpoint(Farm().GetSlotCount() - Farm().SlotsIn(SlotState::Empty).size());
}

void AnimalFeedingWindowController::OnCollect(int slot, Vec2 screenPoint) {
    Collect(slot, screenPoint);
    _soundAdapter->PlaySound(SFX::UI().FeedingFarms.CoolectCraftKey);
    PassCheckpoint(Farm().SlotsIn(SlotState::Empty).size());
}

void AnimalFeedingWindowController::PassCheckpoint(std::size_t slotsDone) {
    if (CustomParams().TutorialMode && slotsDone >= 3) ActionDone.Fire();
}

void AnimalFeedingWindowController::OnBuySlot(int slot) {
    // On success two views change: the bought slot opens and the next one is offered. After the
    // last slot, ShowSlot ignores the index past the end.
    if (!Farm().BuySlot()) return;
    ShowSlot(slot, false);
    ShowSlot(slot + 1, false);
}

void AnimalFeedingWindowController::OnSpeedUp(int slot) {
    Farm().SpeedUp(slot);
    ShowSlot(slot, false);
}

}  // namespace Ombrel::Tuppet
