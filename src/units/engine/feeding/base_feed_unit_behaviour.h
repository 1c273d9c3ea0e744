// The buildings whose animals or machines turn feed into one product. Each fed slot has a countdown of its own.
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

    /// Starts as many of these empty slots as the stored feed has whole portions, and names those.
    std::vector<int> StartSlots(std::vector<int> slots);
    /// Starts what the stored feed allows, and finishes the first three slots for nothing.
    void FeedAndGetCraftForTutorial();
    /// After that, as it also fills slots whose timers never ran.
    Event<> FinishedForTutorial;

    /// Otherwise it is a machine: its reminders are those of the workshops.
    virtual bool HasAnimals() const { return true; }
    virtual ItemPairs GetOut() const = 0;
    virtual int GetCraftDuration(int startTime) const = 0;
    virtual std::pair<std::string, int> BuySlotPrice() const = 0;

protected:
    bool IsIn(int slot, SlotState state) const;

    // The saved side of the player's deeds. Whoever calls these has taken the price, and gives what is collected.
    void AddNewSlot();
    void StoreFeed(int amount);
    void EmptySlot(int slot);
    void SpeedUpCraft(int slot, const std::string& currency, int price);

private:
    void Init() override;
    void Setup() override;
    void ParseSave(const Value& saved) override;
    void Begin() override { Remind(); }
    void Release() override;

    void AppendSlot();
    void CheckTimers();
    void FinishSlot(int slot);
    void UpdateLooks();
    Task<> UpdateCloudAsync();
    Task<> CheckAnimationAsync();
    void ShowCloud(bool isVisible);
    void Remind() const;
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
