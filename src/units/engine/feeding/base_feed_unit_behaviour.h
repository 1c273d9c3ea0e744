// The buildings whose animals or machines turn feed into one product. Each fed slot has a countdown of its own. The
// window takes the feed and the prices, and credits what is collected.
#pragma once

#include <deque>

#include "core/engine/time/countdown.h"
#include "units/engine/behaviours/base_unit_behaviour.h"
#include "units/engine/schemes/production_schemes.h"
#include "units/engine/schemes/production_settings.h"

namespace Ombrel::Engine {

class BaseCloudUnitSpriteComponent;
class BaseCraftNotifiers;
class CraftingNotificationNotifiers;
class FeedNotificationNotifiers;
class GameEventSignal;

/// The role by which the tutorial and the farm's view find one.
class IUnitFeederBehaviour {
public:
    /// The id of the product.
    virtual std::string MaterialId() const = 0;
    virtual bool CanCollect() const = 0;
    virtual void CallCraftWindow(bool tutorialMode) = 0;
    virtual int GetSlotCount() const = 0;
    virtual std::vector<SlotState> SlotStates() const = 0;
    /// Every slot is producing.
    virtual bool AtWork() const = 0;

protected:
    ~IUnitFeederBehaviour() = default;
};

class BaseFeedUnitBehaviour : public TypedUnitBehaviour<AnimalFeedingSettingsScheme>, public IUnitFeederBehaviour {
public:
    static constexpr auto CloudKey = "UnitSpriteCloud";

    const AnimalFeedingUnitScheme& Data() const { return _data; }
    Countdown& Timer(int slot) { return _timers.at(slot); }
    /// The indexes of the slots in that state.
    std::vector<int> SlotsIn(SlotState state) const;

    int GetSlotCount() const final { return static_cast<int>(_data.Slots.size()); }
    std::vector<SlotState> SlotStates() const final;
    bool AtWork() const final { return SlotsIn(SlotState::Crafting).size() == _data.Slots.size(); }
    /// -1 while no slot is producing.
    int GetMaxCraftLeftTime() const;

    /// Gives the index of the new slot.
    int AddNewSlot();
    /// Stores the feed, and starts as many of these empty slots as there are whole portions. Gives their number.
    int Feed(int count, std::string_view feedId, std::vector<int> slots);
    /// None for a slot that is not finished.
    std::optional<ItemPairs> CollectCraft(int slot);
    /// Tells that these products have been collected. Who counts it may want only those of animals.
    GameEventSignal FeedCompleteEvent(const ItemPairs& products) const;
    /// The window has taken the price already.
    void SpeedUpCraft(int slot, const std::string& currency, int price);
    /// Starts what the stored feed allows, and finishes the first three slots for nothing.
    void FeedAndGetCraftForTutorial(std::string_view feedId);
    /// After that, as it also fills slots whose timers never ran.
    Event<> FinishedForTutorial;

    /// Otherwise it is a machine: its reminders and boosters are those of the workshops.
    virtual bool HasAnimals() const { return true; }
    virtual ItemPairs GetOut() const = 0;
    virtual int NeedFeed(std::string_view feedId) const = 0;
    virtual int GetCraftDuration(int startTime) const = 0;
    virtual std::pair<std::string, int> BuySlotPrice() const = 0;

private:
    void Init() override;
    void Setup() override;
    void ParseSave(const Value& saved) override;
    void Release() override;

    bool IsIn(int slot, SlotState state) const;
    void AppendSlot();
    void CheckTimers();
    void FinishSlot(int slot);
    void UpdateLooks();
    Task<> UpdateCloudAsync();
    Task<> CheckAnimationAsync();
    void ShowCloud(bool isVisible);
    BaseCraftNotifiers& Notifier() const;

    AnimalFeedingUnitScheme _data;
    std::deque<Countdown> _timers;  // one for each slot
    Ref<BaseCloudUnitSpriteComponent> _cloud;
    std::size_t _iconsInCloud = 0;
    Inject<TimeManager> _time;
    Inject<FeedNotificationNotifiers> _animalNotifier;
    Inject<CraftingNotificationNotifiers> _machineNotifier;
};

}  // namespace Ombrel::Engine
