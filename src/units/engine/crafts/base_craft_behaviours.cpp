/*
 * Runs production as a loop around one countdown: Start takes the ingredients and stores the
 * recipe, Resume starts the countdown that is due, and Finish stores the product and calls Resume
 * again. The subclasses decide through CurrentCraft, TakeUp and FinishCraft where recipes wait and
 * where products lie. They share the saved StartTime, which each finish moves on to the moment
 * when the next recipe may begin. State is changed and saved before Resume, since that reads it to
 * choose the next recipe and to refresh the cloud and the animation.
 */
#include "units/engine/crafts/base_craft_behaviours.h"

#include "balance/engine/units/base_unit_public_scheme.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "platform/engine/reminders/notifiers.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/windows/engine/base_window_controller.h"
#include "units/engine/clouds/sprite_cloud_components.h"
#include "units/engine/crafts/craft_window_params.h"
#include "units/engine/unit_controller.h"
#include "units/engine/views/animation_unit_behaviour.h"

namespace Ombrel::Engine {
namespace {

constexpr auto IsFree = [](const auto& slot) { return slot.Id.empty(); };
// Slots without a Finished field leave the queue when done, so there every filled slot counts as
// unfinished.
constexpr auto IsUnfinished = [](const auto& slot) {
    if constexpr (requires { slot.Finished; })
        if (slot.Finished) return false;
    return !IsFree(slot);
};

GameEventSignal CraftEvent(std::string_view name, const std::string& craftId, const std::string& unitId) {
    GameEventSignal event(name);
    event.Add(EventParams::ID, craftId).Add(EventParams::Amount, 1).Add(EventParams::CraftPower, unitId);
    return event;
}

}  // namespace

// ---- What all kinds share

bool BaseMakerUnitBehaviour::Start(const std::string& craftId) {
    const ItemPairs ingredients = GetRecipe(craftId);
    // Both conditions are checked before anything is taken, and TakeUp relies on the free slot
    // found here.
    if (!HasFreeSlot() || !_stock->HasItems(ingredients)) return false;
    _stock->TakeItems(ingredients, WindowName());
    TakeUp(craftId);
    // If another recipe is in work, its countdown goes on untouched and the new one waits its
    // turn.
    Resume();
    return true;
}

bool BaseMakerUnitBehaviour::SpeedUp() {
    const auto [currency, price] = SpeedUpPrice();
    // AtWork is tested first, so the till is not asked when there is nothing to speed up.
    if (!AtWork() || !_till->Take({{currency, price}}, WindowName())) return false;
    // Built before Finish, because afterwards CurrentCraft names the next recipe or none.
    GameEventSignal event = CraftEvent(BaseGameEvents::CraftSpeedUp, CurrentCraft(), UnitId());
    event.Add(EventParams::CurrencyISO, currency).Add(EventParams::Price, price);
    Finish(true);
    _signals->Fire(event);
    return true;
}

void BaseMakerUnitBehaviour::Give(const std::string& craftId, Vec2 place) {
    _signals->Fire(RewardSignal(GetCraftOut(craftId), WindowName()).AddPosition(place));
    OnGiven(craftId);
}

void BaseMakerUnitBehaviour::CallCraftWindow(bool tutorialMode) {
    const auto params = std::make_shared<CraftWindowParams>();
    params->CraftBehaviour = this;
    params->TutorialMode = tutorialMode;
    params->MissClickBehaviour = BaseWindowController::GetWindowMissClickEffectWithTutorial(tutorialMode);
    _signals->Fire(OpenWindowSignal{WindowName(), params});
}

// A countdown whose end has passed finishes inside its start and comes back here, so one call catches up with all
// that became ready while the game was closed.
void BaseMakerUnitBehaviour::Resume() {
    if (const std::string craftId = CurrentCraft(); !craftId.empty() && !AtWork()) {
        // Each finish sets the start for the next round. With a start at 100 and recipes of 60 and
        // 30 seconds, a load at 200 finishes them at 160 and 190 within this one call.
        _timer.Start(StartTime(), GetCraftDuration(craftId), [this] { Finish(false); });
        // During loading the reminder is left to Begin, which calls Remind itself.
        if (HasBegun()) Remind();
    }
    Tasks().Start(UpdateCloudAsync());
    Tasks().Start(CheckAnimationAsync());
}

void BaseMakerUnitBehaviour::Finish(bool isBoosted) {
    // AtWork has to be false before Resume, or no countdown would start for the next recipe.
    _timer.Stop();
    FinishCraft(isBoosted);
    Resume();
}

int BaseMakerUnitBehaviour::SecondsTo(const std::string& craftId) const {
    return AtWork() && (craftId.empty() || craftId == CurrentCraft()) ? SecondsLeft() : 0;
}

int BaseMakerUnitBehaviour::Now() const { return _time->CurrentTime(); }

// An unaided finish counts from its due time and not from when it is noticed: a recipe of 60
// seconds begun at 100 ends at 160, even if the game is opened at 500. Sped up at 120, it ends at
// 120.
int BaseMakerUnitBehaviour::EndOf(const std::string& craftId, bool isBoosted) const {
    return isBoosted ? Now() : StartTime() + GetCraftDuration(craftId);
}

void BaseMakerUnitBehaviour::Release() {
    _timer.Stop();
    if (auto* animation = StateMachine().GetBehaviourByInterface<AnimationUnitBehaviour>()) animation->PlayIdle(true);
}

void BaseMakerUnitBehaviour::ShowCloud(bool isVisible) {
    // An empty cloud stays hidden when the unit becomes visible.
    if (!_cloud || _goodsInCloud.empty()) return;
    _cloud->Object().SetActive(isVisible);
    isVisible ? _cloud->Enable() : _cloud->Disable();
}

// The goods are compared once the cloud is there, so it does not matter what has happened while it loaded.
Task<> BaseMakerUnitBehaviour::UpdateCloudAsync() {
    if (FinishedGoods() == _goodsInCloud) co_return;
    const Ref cloud = co_await GetCloudAsync<BaseCloudUnitSpriteComponent>(CloudKey, [this] { OnClick(); });
    if (!cloud) co_return;
    // Another cloud object shows none of the goods yet, so all have to be added again.
    if (cloud.Get() != _cloud.Get()) _goodsInCloud.clear();
    _cloud = cloud;

    // Compares with duplicates in mind: each good still present strikes one equal entry from
    // `gone`, and what is left there is removed. From bread, bread, milk to bread, cake, this adds
    // cake and removes one bread and the milk.
    std::vector<std::string> gone = std::exchange(_goodsInCloud, FinishedGoods());
    for (const std::string& id : _goodsInCloud) {
        if (const auto shown = std::ranges::find(gone, id); shown != gone.end())
            gone.erase(shown);
        else
            cloud->Add(id);
    }
    for (const std::string& id : gone) cloud->Remove(id);
}

Task<> BaseMakerUnitBehaviour::CheckAnimationAsync() {
    const Ref behaviour = co_await StateMachine().GetOrAddBehaviour("Animation", BehaviourSet::State);
    // AtWork is read after the wait, so the motion fits the state of this moment.
    if (auto* animation = dynamic_cast<AnimationUnitBehaviour*>(behaviour.Get()))
        AtWork() ? animation->PlayWork(true) : animation->PlayIdle(true);
}

// ---- With a queue

template <class Scheme>
void BaseQueueUnitBehaviour<Scheme>::Setup() {
    // There is at least one slot whatever the settings say, and a save with more slots than this
    // keeps them.
    const std::size_t first = std::max(Settings().StartSlotCount, 1);
    if (_data.Slots.size() < first) {
        _data.Slots.resize(first);
        Save(_data);
    }
    Resume();
}

template <class Scheme>
void BaseQueueUnitBehaviour<Scheme>::ParseSave(const Value& saved) {
    _data = ReadSave<Scheme>(saved);
    // It may stand since a day when there were fewer slots to begin with.
    Setup();
}

// Saves the whole scheme, so callers that change other fields first need no save of their own.
template <class Scheme>
void BaseQueueUnitBehaviour<Scheme>::AddNewSlot() {
    _data.Slots.emplace_back();
    Save(_data);
}

template <class Scheme>
bool BaseQueueUnitBehaviour<Scheme>::BuySlot() {
    if (!_till->Take({BuySlotPrice()}, WindowName())) return false;
    AddNewSlot();
    return true;
}

template <class Scheme>
int BaseQueueUnitBehaviour<Scheme>::SecondsTo(const std::string& craftId) const {
    int seconds = 0;
    for (const auto& slot : _data.Slots | std::views::filter(IsUnfinished)) {
        // The recipe in work counts with its remaining time and those behind it in full. With 20
        // seconds left and then recipes of 60 and 30, the third is ready in 110. For a recipe
        // queued twice the earlier one answers.
        seconds += seconds == 0 && AtWork() ? SecondsLeft() : GetCraftDuration(slot.Id);
        if (craftId.empty() || craftId == slot.Id) return seconds;
    }
    return 0;
}

template <class Scheme>
bool BaseQueueUnitBehaviour<Scheme>::HasFreeSlot() const {
    return std::ranges::any_of(_data.Slots, IsFree);
}

template <class Scheme>
void BaseQueueUnitBehaviour<Scheme>::TakeUp(const std::string& craftId) {
    // Has to come before the slot is filled. With a recipe already unfinished the start stays, or
    // its elapsed time would be lost.
    if (std::ranges::none_of(_data.Slots, IsUnfinished)) _data.StartTime = Now();
    std::ranges::find_if(_data.Slots, IsFree)->Id = craftId;
    Save(_data);
    _signals->Fire(CraftEvent(BaseGameEvents::CraftStarted, craftId, UnitId()));
}

// The template bodies are in this source file, so the two schemes in use are instantiated here for
// other files to link to.
template class BaseQueueUnitBehaviour<CraftWithStorageUnitScheme>;
template class BaseQueueUnitBehaviour<CraftUnitScheme>;

// ---- With shelves

void BaseCraftWithStorageUnitBehaviour::Init() {
    Keep(Unit().OnChangeVisibleEvent.On([this](bool isVisible) { ShowCloud(isVisible); }));
}

void BaseCraftWithStorageUnitBehaviour::Remind() {
    if (AtWork()) _notifier->StartCrafting(GetUnitIndex(), UnitPublicData().Title, SecondsLeft());
}

bool BaseCraftWithStorageUnitBehaviour::Collect(const std::string& craftId, Vec2 place) {
    if (!CanCollect(craftId)) return false;
    // The time of a recipe that waited for a shelf runs from now.
    if (AreShelvesFull()) _data.StartTime = Now();
    // Clears the text but keeps the shelf, so the number of shelves and the places of the other
    // goods don't change.
    std::ranges::find(_data.Storage, craftId)->clear();
    Save(_data);
    Give(craftId, place);
    Resume();
    return true;
}

bool BaseCraftWithStorageUnitBehaviour::CanCollect(const std::string& craftId) const {
    // A free shelf holds an empty string, so without the first test an empty id would match it.
    return !craftId.empty() && std::ranges::count(_data.Storage, craftId) > 0 && HasRoomFor(GetCraftOut(craftId));
}

bool BaseCraftWithStorageUnitBehaviour::AreShelvesFull() const {
    return std::ranges::none_of(_data.Storage, &std::string::empty);
}

std::string BaseCraftWithStorageUnitBehaviour::WindowName() const { return CraftWindowParams::CraftWithStorageWindow; }

std::string BaseCraftWithStorageUnitBehaviour::CurrentCraft() const {
    const auto slot = std::ranges::find_if_not(_data.Slots, IsFree);
    // Full shelves give an empty id, which keeps Resume from starting a countdown. FinishCraft can
    // therefore count on a free shelf.
    return slot == _data.Slots.end() || AreShelvesFull() ? "" : slot->Id;
}

std::vector<std::string> BaseCraftWithStorageUnitBehaviour::FinishedGoods() const {
    std::vector<std::string> goods(_data.Storage.begin(), _data.Storage.end());
    std::erase(goods, "");
    return goods;
}

void BaseCraftWithStorageUnitBehaviour::FinishCraft(bool isBoosted) {
    const auto slot = std::ranges::find_if_not(_data.Slots, IsFree);
    // Done while the slot still exists, since its id is needed for the duration and for the shelf.
    _data.StartTime = EndOf(slot->Id, isBoosted);
    *std::ranges::find_if(_data.Storage, &std::string::empty) = slot->Id;
    _data.Slots.erase(slot);
    // Replaces the erased slot at the end and saves: A, B, free becomes B, free, free.
    AddNewSlot();
    _notifier->CompleteCrafting(GetUnitIndex());
}

// ---- On the belt

bool BaseCraftUnitBehaviour::Collect(int slotIndex, Vec2 place) {
    if (!CanCollect(slotIndex)) return false;
    // Copied first, because the erase moves the later slots into this place.
    const std::string craftId = _data.Slots[slotIndex].Id;
    _data.Slots.erase(_data.Slots.begin() + slotIndex);
    AddNewSlot();
    Give(craftId, place);
    Resume();
    return true;
}

bool BaseCraftUnitBehaviour::CanCollect(int slotIndex) const {
    // The range is tested before the slot is read, so an index outside the belt gives false.
    return slotIndex >= 0 && slotIndex < std::ssize(_data.Slots) && _data.Slots[slotIndex].Finished &&
           HasRoomFor(GetCraftOut(_data.Slots[slotIndex].Id));
}

std::string BaseCraftUnitBehaviour::WindowName() const { return CraftWindowParams::CraftWindow; }

std::string BaseCraftUnitBehaviour::CurrentCraft() const {
    const auto slot = std::ranges::find_if(_data.Slots, IsUnfinished);
    return slot == _data.Slots.end() ? "" : slot->Id;
}

std::vector<std::string> BaseCraftUnitBehaviour::FinishedGoods() const {
    std::vector<std::string> goods;
    for (const auto& slot : _data.Slots)
        if (slot.Finished) goods.push_back(slot.Id);
    return goods;
}

void BaseCraftUnitBehaviour::FinishCraft(bool isBoosted) {
    const auto slot = std::ranges::find_if(_data.Slots, IsUnfinished);
    // The product keeps its slot, which stays taken until Collect. CurrentCraft then passes over
    // it to the next recipe.
    slot->Finished = true;
    _data.StartTime = EndOf(slot->Id, isBoosted);
    Save(_data);
}

// ---- The foundry

void BaseFoundryUnitBehaviour::Setup() { Save(_data); }

void BaseFoundryUnitBehaviour::ParseSave(const Value& saved) {
    _data = ReadSave<FoundryUnitScheme>(saved);
    Resume();
}

void BaseFoundryUnitBehaviour::TakeUp(const std::string& craftId) {
    _data.CraftSlot.Id = craftId;
    // There is no queue here, so each recipe begins at the moment it is taken up.
    _data.StartTime = Now();
    Save(_data);
}

bool BaseFoundryUnitBehaviour::Collect(Vec2 place) {
    if (!CanCollect()) return false;
    // The slot kept its id after the finish to block a new start; both fields have to be emptied
    // before HasFreeSlot is true again.
    _data.CraftSlot.Id.clear();
    const std::string craftId = std::exchange(_data.Storage, {});
    Save(_data);
    Give(craftId, place);
    Resume();
    return true;
}

bool BaseFoundryUnitBehaviour::CanCollect() const {
    return !_data.Storage.empty() && HasRoomFor(GetCraftOut(_data.Storage));
}

std::string BaseFoundryUnitBehaviour::WindowName() const { return CraftWindowParams::FoundryWindow; }

std::vector<std::string> BaseFoundryUnitBehaviour::FinishedGoods() const {
    if (_data.Storage.empty()) return {};
    return {_data.Storage};
}

void BaseFoundryUnitBehaviour::FinishCraft(bool isBoosted) {
    // A filled Storage makes CurrentCraft empty, so the Resume that follows in Finish starts
    // nothing.
    _data.Storage = _data.CraftSlot.Id;
    _data.StartTime = EndOf(_data.Storage, isBoosted);
    Save(_data);
}

}  // namespace Ombrel::Engine
