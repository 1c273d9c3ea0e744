// The buildings that make goods by recipes. Each recipe starts at the end of the one before, also while the game is
// closed. The window takes the ingredients and prices, and credits what is collected.
#pragma once

#include "core/engine/time/countdown.h"
#include "units/engine/behaviours/base_unit_behaviour.h"
#include "units/engine/schemes/production_schemes.h"
#include "units/engine/schemes/production_settings.h"

namespace Ombrel::Engine {

class BaseCloudUnitSpriteComponent;
class CraftingNotificationNotifiers;

/// The role by which the tutorial finds any of them.
class IUnitCraftBehaviour {
public:
    virtual bool AtWork() const = 0;
    virtual void AddNewSlot() = 0;
    /// Finishes the recipe in work, if there is one. The window has taken the price already.
    virtual void SpeedUpCraft(const std::string& currency, int price) = 0;
    virtual void CallCraftWindow(bool tutorialMode) = 0;

protected:
    ~IUnitCraftBehaviour() = default;
};

/// What the three kinds share: one countdown, the cloud of finished goods, and the building's motion.
class BaseMakerUnitBehaviour : public TypedUnitBehaviour<CraftSettingsScheme>, public IUnitCraftBehaviour {
public:
    static constexpr auto CloudKey = "UnitSpriteCloud";
    static constexpr auto MechanicsKey = "CraftMechanic";
    static constexpr int MaxSlotCount = 6;

    /// Of the recipe in work. Its onlookers hear of an end when the next recipe has begun already.
    Countdown& Timer() { return _timer; }

    bool AtWork() const final { return _timer.IsPlaying(); }
    void SpeedUpCraft(const std::string& currency, int price) final;
    void CallCraftWindow(bool tutorialMode) final;
    void OnClick() final { CallCraftWindow(false); }

    /// In seconds, for a start at the saved start time.
    virtual int GetCraftDuration(const std::string& craftId) const = 0;
    virtual ItemPairs GetCraftOut(const std::string& craftId) const = 0;

protected:
    /// Call it after each saved change: starts the countdown that is due, and brings the looks up to date.
    void Resume();
    void FireCraftStarted(const std::string& craftId);
    int Now() const;
    /// When the recipe after this one begins.
    int EndOf(const std::string& craftId, bool isBoosted) const;

    void Release() override;
    void ShowCloud(bool isVisible);

private:
    virtual std::string WindowName() const = 0;
    /// The recipe whose time may run, or an empty id.
    virtual std::string CurrentCraft() const = 0;
    virtual int StartTime() const = 0;
    virtual std::vector<std::string> FinishedGoods() const = 0;
    /// Puts the current recipe among the finished ones, and saves.
    virtual void FinishCraft(bool isBoosted) = 0;

    void Finish(bool isBoosted);
    Task<> UpdateCloudAsync();
    Task<> CheckAnimationAsync();

    Inject<TimeManager> _time;
    Countdown _timer;
    Ref<BaseCloudUnitSpriteComponent> _cloud;
    std::vector<std::string> _goodsInCloud;
};

/// A workshop with a queue of recipes. `Scheme` is what it saves: finished slots, then waiting ones, then free ones.
template <class Scheme>
class BaseQueueUnitBehaviour : public BaseMakerUnitBehaviour {
public:
    const Scheme& Data() const { return _data; }

    void AddNewSlot() final;
    virtual int BuySlotPrice() const = 0;

    /// Needs a free slot.
    void StartNewCraft(const std::string& craftId);

protected:
    void Setup() override;
    void ParseSave(const Value& saved) override;
    int StartTime() const override { return _data.StartTime.Seconds(); }

    Scheme _data;

private:
    virtual void OnCraftStarted(const std::string& /*craftId*/) {}
};

/// A workshop whose finished goods go onto six shelves. While all are taken, the next recipe waits.
class BaseCraftWithStorageUnitBehaviour : public BaseQueueUnitBehaviour<CraftWithStorageUnitScheme> {
public:
    /// None when no shelf holds it.
    std::optional<ItemPairs> CollectCraft(const std::string& craftId);
    bool IsStored(const std::string& craftId) const;

    virtual bool CanCollect(const std::string& craftId) const = 0;

private:
    virtual void FireCraftCompleteEvent(const std::string& craftId) = 0;

    void Init() override;
    void OnCraftStarted(const std::string& craftId) override;

    std::string WindowName() const override;
    std::string CurrentCraft() const override;
    std::vector<std::string> FinishedGoods() const override;
    void FinishCraft(bool isBoosted) override;
    bool AreShelvesFull() const;

    Inject<CraftingNotificationNotifiers> _notifier;
};

/// A workshop whose finished goods stay in their slots, on the belt.
class BaseCraftUnitBehaviour : public BaseQueueUnitBehaviour<CraftUnitScheme> {
public:
    /// The later slots move up. None for a slot that is not finished.
    std::optional<ItemPairs> CollectCraft(int slotIndex);

    virtual bool CanCollect(int slotIndex) const = 0;

private:
    std::string WindowName() const override;
    std::string CurrentCraft() const override;
    std::vector<std::string> FinishedGoods() const override;
    void FinishCraft(bool isBoosted) override;
};

/// One recipe at a time; the next has to wait until the product is collected.
class BaseFoundryUnitBehaviour : public BaseMakerUnitBehaviour {
public:
    const FoundryUnitScheme& Data() const { return _data; }

    void AddNewSlot() final {}
    /// Does nothing while the slot is taken.
    void StartCraft(const std::string& craftId);

protected:
    void EmptySlot();

private:
    void Setup() override;
    void ParseSave(const Value& saved) override;

    std::string WindowName() const override;
    std::string CurrentCraft() const override { return _data.Storage.empty() ? _data.CraftSlot.Id : ""; }
    int StartTime() const override { return _data.StartTime.Seconds(); }
    std::vector<std::string> FinishedGoods() const override;
    void FinishCraft(bool isBoosted) override;

    FoundryUnitScheme _data;
};

}  // namespace Ombrel::Engine
