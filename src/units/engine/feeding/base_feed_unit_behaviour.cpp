/*
 * Spends stored feed on slots, times their crafts and keeps the cloud, the animation and the
 * reminder in step with them. A craft runs from StartSlots through CheckTimers, whose countdown
 * calls FinishSlot; EmptySlot then frees the slot. A slot's Index is its place in both _data.Slots
 * and _timers, so the two lists have to grow together, which AppendSlot sees to. Methods that
 * change a slot's state save _data and then refresh the looks, whose tasks read the states again
 * after their waits.
 */
#include "units/engine/feeding/base_feed_unit_behaviour.h"

#include "balance/engine/units/base_unit_public_scheme.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/time/time_manager.h"
#include "platform/engine/reminders/notifiers.h"
#include "units/engine/clouds/sprite_cloud_components.h"
#include "units/engine/unit_controller.h"
#include "units/engine/views/animation_unit_behaviour.h"

namespace Ombrel::Engine {

std::vector<int> BaseFeedUnitBehaviour::SlotsIn(SlotState state) const {
    std::vector<int> found;
    for (const auto& slot : _data.Slots)
        if (slot.State == state) found.push_back(slot.Index);
    return found;
}

std::vector<SlotState> BaseFeedUnitBehaviour::SlotStates() const {
    std::vector<SlotState> states;
    for (const auto& slot : _data.Slots) states.push_back(slot.State);
    return states;
}

// The -1 survives when no slot is crafting. With 40 and 90 left on two crafting slots the result
// is 90.
int BaseFeedUnitBehaviour::GetMaxCraftLeftTime() const {
    int longest = -1;
    for (const int slot : SlotsIn(SlotState::Crafting)) longest = std::max(longest, _timers[slot].TimeLeft());
    return longest;
}

void BaseFeedUnitBehaviour::AddNewSlot() {
    AppendSlot();
    Save(_data);
    UpdateLooks();
}

void BaseFeedUnitBehaviour::StoreFeed(int amount) {
    _data.Feed += amount;
    Save(_data);
}

// Takes the slots in the order given and drops the rest from the list. With 25 feed, a need of 10
// and three slots, 25 / 10 gives 2, so two slots start and 5 feed stay. A need of zero or less
// starts none, which also avoids a division by zero.
std::vector<int> BaseFeedUnitBehaviour::StartSlots(std::vector<int> slots) {
    const int need = _data.NeedFeed;
    const int started = std::clamp(need > 0 ? _data.Feed / need : 0, 0, static_cast<int>(slots.size()));
    const int now = _time->CurrentTime();
    slots.resize(started);
    _data.Feed -= started * need;
    for (const int slot : slots) _data.Slots.at(slot) = {now, SlotState::Crafting, slot};
    if (started == 0) return slots;

    Save(_data);
    // Comes after the states are set, because CheckTimers looks for slots that are Crafting.
    CheckTimers();
    UpdateLooks();
    GameEventSignal event(BaseGameEvents::FeedAnimal);
    event.Add(EventParams::Amount, started)
        .Add(EventParams::CraftPower, UnitId())
        .Add(EventParams::Type, Unit().Type())
        .Add(EventParams::AchievementAmount, started);
    _signals->Fire(event);
    Remind();
    return slots;
}

void BaseFeedUnitBehaviour::EmptySlot(int slot) {
    _data.Slots[slot].State = SlotState::Empty;
    Save(_data);
    UpdateLooks();
    Remind();
}

void BaseFeedUnitBehaviour::SpeedUpCraft(int slot, const std::string& currency, int price) {
    FinishSlot(slot);
    Remind();
    _signals->Fire(GameEventSignal(BaseGameEvents::FeedAnimalSpeedUp)
                       .Add(EventParams::ID, UnitId())
                       .Add(EventParams::CraftPower, UnitId())
                       .Add(EventParams::Price, price)
                       .Add(EventParams::CurrencyISO, currency));
}

void BaseFeedUnitBehaviour::FeedAndGetCraftForTutorial() {
    StartSlots(SlotsIn(SlotState::Empty));
    // Goes by position, whatever state a slot is in, and ends sooner when there are fewer than
    // three.
    for (int slot = 0; slot < std::min(3, GetSlotCount()); ++slot) SpeedUpCraft(slot, "", 0);
    FinishedForTutorial.Fire();
}

void BaseFeedUnitBehaviour::Init() {
    Keep(Unit().OnChangeVisibleEvent.On([this](bool isVisible) { ShowCloud(isVisible); }));
}

void BaseFeedUnitBehaviour::Setup() {
    _data.NeedFeed = Settings().NeedFeed;
    while (GetSlotCount() < Settings().StartSlotCount) AppendSlot();
    Save(_data);
    UpdateLooks();
}

void BaseFeedUnitBehaviour::ParseSave(const Value& saved) {
    _data = ReadSave<AnimalFeedingUnitScheme>(saved);
    // A farm that stands already asks for no more than a new one, and has no fewer slots.
    _data.NeedFeed = Settings().NeedFeed;
    // The timers are brought to the saved length before slots are added, because AppendSlot adds
    // one of each and would carry any difference along.
    _timers.clear();
    while (_timers.size() < _data.Slots.size()) _timers.emplace_back();
    while (GetSlotCount() < Settings().StartSlotCount) AddNewSlot();
    CheckTimers();
    UpdateLooks();
}

void BaseFeedUnitBehaviour::Release() {
    // The countdowns' callbacks hold this unit's behaviour, so none may be left running after the
    // release.
    for (Countdown& timer : _timers) timer.Stop();
    if (auto* animation = Unit().GetBehaviourByInterface<AnimationUnitBehaviour>()) animation->PlayIdle(true);
}

bool BaseFeedUnitBehaviour::IsIn(int slot, SlotState state) const {
    return slot >= 0 && slot < GetSlotCount() && _data.Slots[slot].State == state;
}

void BaseFeedUnitBehaviour::AppendSlot() {
    // The count is read before the push, so with three slots the new one gets Index 3, its own
    // position.
    _data.Slots.push_back({.Index = GetSlotCount()});
    _timers.emplace_back();
}

// Can be called repeatedly: a countdown that plays is left alone, and a craft from a save gets one
// that counts from its saved start.
void BaseFeedUnitBehaviour::CheckTimers() {
    for (const int slot : SlotsIn(SlotState::Crafting)) {
        if (_timers[slot].IsPlaying()) continue;
        const int start = _data.Slots[slot].StartTime.Seconds();
        _timers[slot].Start(start, GetCraftDuration(start), [this, slot] { FinishSlot(slot); });
    }
}

// Serves both the countdown's end and a speed-up. The stop matters for the latter: a countdown
// still playing would make CheckTimers skip the slot when it is fed again.
void BaseFeedUnitBehaviour::FinishSlot(int slot) {
    _data.Slots[slot].State = SlotState::Finished;
    _timers[slot].Stop();
    Save(_data);
    UpdateLooks();
}

void BaseFeedUnitBehaviour::UpdateLooks() {
    Tasks().Start(UpdateCloudAsync());
    Tasks().Start(CheckAnimationAsync());
}

// The products are counted once the cloud is there, so it does not matter what has happened while it loaded.
Task<> BaseFeedUnitBehaviour::UpdateCloudAsync() {
    // Spares fetching the cloud when its icons already match the finished slots.
    if (SlotsIn(SlotState::Finished).size() == _iconsInCloud) co_return;
    const Ref cloud = co_await GetCloudAsync<BaseCloudUnitSpriteComponent>(CloudKey, [this] { OnClick(); });
    if (!cloud) co_return;
    // A different cloud has none of the icons counted so far, so the count restarts and the loop
    // below fills it anew.
    if (std::exchange(_cloud, cloud) != cloud) _iconsInCloud = 0;

    const std::size_t ready = SlotsIn(SlotState::Finished).size();
    for (; _iconsInCloud < ready; ++_iconsInCloud) cloud->Add(MaterialId());
    for (; _iconsInCloud > ready; --_iconsInCloud) cloud->Remove(MaterialId());
}

Task<> BaseFeedUnitBehaviour::CheckAnimationAsync() {
    const Ref found = co_await StateMachine().GetOrAddBehaviour("Animation", BehaviourSet::State);
    if (auto* animation = dynamic_cast<AnimationUnitBehaviour*>(found.Get()))
        SlotsIn(SlotState::Crafting).empty() ? animation->PlayIdle(true) : animation->PlayWork(true);
}

// One reminder stands for all slots: it comes when the last is ready.
void BaseFeedUnitBehaviour::Remind() const {
    // A longest time of 0 is treated like the -1 of no craft at all: both end in CompleteCrafting.
    const int longest = GetMaxCraftLeftTime();
    if (longest > 0) return Notifier().StartCrafting(GetUnitIndex(), UnitPublicData().Title, longest);
    Notifier().CompleteCrafting(GetUnitIndex());
}

BaseCraftNotifiers& BaseFeedUnitBehaviour::Notifier() const {
    if (HasAnimals()) return *_animalNotifier;
    return *_machineNotifier;
}

void BaseFeedUnitBehaviour::ShowCloud(bool isVisible) {
    if (!_cloud || _iconsInCloud == 0) return;
    _cloud->Object().SetActive(isVisible);
    isVisible ? _cloud->Enable() : _cloud->Disable();
}

}  // namespace Ombrel::Engine
