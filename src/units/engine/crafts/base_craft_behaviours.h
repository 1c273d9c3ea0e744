// The buildings that make goods by recipes. Each recipe starts at the end of the one before, also while the game is
// closed.
#pragma once

#include "core/engine/time/countdown.h"
#include "units/engine/behaviours/base_unit_behaviour.h"
#include "units/engine/schemes/production_schemes.h"
#include "units/engine/schemes/production_settings.h"

namespace Ombrel::Engine {

class BaseCloudUnitSpriteComponent;
class CraftingNotificationNotifiers;
class IStockModel;
class ITill;

/// The role by which the tutorial finds any of them.
class IUnitCraftBehaviour {
public:
    virtual bool AtWork() const = 0;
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

    // ---- What the player does. Each takes its price and gives what it earns, or says no and has changed nothing.

    /// For the ingredients. Needs a free slot.
    bool Start(const std::string& craftId);
    /// Finishes the recipe in work.
    bool SpeedUp();

    bool AtWork() const final { return _timer.IsPlaying(); }
    /// Until that recipe is finished, or any for an empty id; 0 where none is in work.
    virtual int SecondsTo(const std::string& craftId) const;
    virtual bool HasFreeSlot() const = 0;
    /// By their recipes.
    virtual std::vector<std::string> FinishedGoods() const = 0;
    void CallCraftWindow(bool tutorialMode) final;
    void OnClick() final { CallCraftWindow(false); }

    /// In seconds, for a start at the saved start time.
    virtual int GetCraftDuration(const std::string& craftId) const = 0;
    virtual ItemPairs GetCraftOut(const std::string& craftId) const = 0;
    virtual ItemPairs GetRecipe(const std::string& craftId) const = 0;
    virtual ItemPair SpeedUpPrice() const = 0;

protected:
    /// The finished goods fly from `place`, on the screen.
    void Give(const std::string& craftId, Vec2 place);
    virtual bool HasRoomFor(const ItemPairs& goods) const = 0;
    int SecondsLeft() const { return _timer.TimeLeft(); }
    /// Call it after each saved change: starts the countdown that is due, and brings the looks up to date.
    void Resume();
    int Now() const;
    /// When the recipe after this one begins.
    int EndOf(const std::string& craftId, bool isBoosted) const;

    void Begin() override { Remind(); }
    void Release() override;
    void ShowCloud(bool isVisible);

    /// Also the tag under which it books.
    virtual std::string WindowName() const = 0;
    Inject<ITill> _till;

private:
    /// The recipe whose time may run, or an empty id.
    virtual std::string CurrentCraft() const = 0;
    virtual int StartTime() const = 0;
    /// Puts the recipe into a free slot, and saves.
    virtual void TakeUp(const std::string& craftId) = 0;
    /// Puts the current recipe among the finished ones, and saves.
    virtual void FinishCraft(bool isBoosted) = 0;
    virtual void OnGiven(const std::string& /*craftId*/) {}
    /// Tells a player who leaves of the recipe in work.
    virtual void Remind() {}

    void Finish(bool isBoosted);
    Task<> UpdateCloudAsync();
    Task<> CheckAnimationAsync();

    Inject<TimeManager> _time;
    Inject<IStockModel> _stock;
    Countdown _timer;
    Ref<BaseCloudUnitSpriteComponent> _cloud;
    std::vector<std::string> _goodsInCloud;
};

/// A workshop with a queue of recipes. `Scheme` is what it saves: finished slots, then waiting ones, then free ones.
template <class Scheme>
class BaseQueueUnitBehaviour : public BaseMakerUnitBehaviour {
public:
    const Scheme& Data() const { return _data; }

    bool BuySlot();
    virtual ItemPair BuySlotPrice() const = 0;

protected:
    void AddNewSlot();
    int SecondsTo(const std::string& craftId) const override;
    bool HasFreeSlot() const override;
    void TakeUp(const std::string& craftId) override;
    void Setup() override;
    void ParseSave(const Value& saved) override;
    int StartTime() const override { return _data.StartTime.Seconds(); }

    Scheme _data;
};

/// A workshop whose finished goods go onto six shelves. While all are taken, the next recipe waits.
class BaseCraftWithStorageUnitBehaviour : public BaseQueueUnitBehaviour<CraftWithStorageUnitScheme> {
public:
    /// From the first shelf that holds it. The warehouse needs room.
    bool Collect(const std::string& craftId, Vec2 place);
    bool CanCollect(const std::string& craftId) const;

private:
    void Init() override;
    void Remind() override;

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
    /// The later slots move up. The warehouse needs room.
    bool Collect(int slotIndex, Vec2 place);
    bool CanCollect(int slotIndex) const;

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

    /// Frees the foundry. The warehouse needs room.
    bool Collect(Vec2 place);
    bool CanCollect() const;

private:
    void Setup() override;
    void ParseSave(const Value& saved) override;

    std::string WindowName() const override;
    std::string CurrentCraft() const override { return _data.Storage.empty() ? _data.CraftSlot.Id : ""; }
    bool HasFreeSlot() const override { return _data.CraftSlot.Id.empty(); }
    void TakeUp(const std::string& craftId) override;
    int StartTime() const override { return _data.StartTime.Seconds(); }
    std::vector<std::string> FinishedGoods() const override;
    void FinishCraft(bool isBoosted) override;

    FoundryUnitScheme _data;
};

}  // namespace Ombrel::Engine
