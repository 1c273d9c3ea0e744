#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/utility/item_pairs.h"
#include "units/engine/i_active_boosters.h"

namespace Ombrel::Engine {

struct BoosterPublicScheme;
struct BoosterScheme;
class BoostersModel;
class BoostersPublicModel;
class IBaseItemProvider;
class IStockModel;
class TimeManager;

/// A timed bonus that changes one kind of value. Bind each as this interface.
class IBooster {
public:
    virtual ~IBooster() = default;

    virtual std::string_view Id() const = 0;
    /// Gives the value back unchanged when the filter is not the booster's own.
    virtual float Boost(float value, std::string_view filter) const = 0;
};

/// What the window and the HUD show of a booster.
struct BoosterCard {
    std::string Id;
    bool IsActivated = false;
    std::string TitleKey;
    std::string DescriptionKey;
    const BoosterPublicScheme* PublicData = nullptr;

    /// The item that gives the booster its texts and its picture.
    std::string ItemId() const { return Id + "_item"; }
    ItemPairs Price() const;
    std::string ToText() const;
};

/// The time of a booster that is on.
struct BoosterRun {
    int End() const { return Start + Seconds; }

    int Start = 0;
    int Seconds = 0;
};

/// Switches boosters on and off, and knows which were on when. Nothing expires by itself: each answer is worked out
/// from the saved times. An empty `kind` means all kinds, and no `time` means now.
class IBoosterManager : public IActiveBoosters {
public:
    /// The kind that the window and the HUD show.
    static constexpr auto CommonKind = "common";

    /// In the order of binding.
    virtual std::vector<BoosterCard> GetBoosterCards(std::string_view kind = {}) const = 0;
    /// Null for a booster that was never on.
    virtual const BoosterScheme* GetBoosterPrivateScheme(std::string_view boosterId) const = 0;
    /// None for a booster that is off. One still works in the second in which its time is up, but is over here.
    virtual std::optional<BoosterRun> GetRun(std::string_view boosterId) const = 0;
    virtual int GetIngotsCountOnStock(std::string_view itemId) const = 0;

    /// Also ends one that came while the same one ran.
    virtual void DeactivateByUser(std::string_view boosterId) = 0;
    /// Takes one of the item, and says whether there was one.
    virtual bool ActivateFromStock(const std::string& itemId) = 0;
    /// Switches on, for free, each booster that the item links to.
    virtual void Activate(const std::string& itemId) = 0;
    /// False when the price cannot be paid.
    virtual bool BuyAndActivate(const std::string& boosterId, bool isFree = false) = 0;

    /// A booster comes once for each activation that covers the time. With `denyIfDeactivated`, one that the player has
    /// switched off never counts; without it, it counts for the time in which it was on.
    virtual std::vector<const IBooster*> GetActivatedBoosters(bool denyIfDeactivated, std::optional<int> time = {},
                                                              std::string_view kind = {}) const = 0;
};

class BoostersManager : public BaseAsyncBootable, public IBoosterManager {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    std::vector<BoosterCard> GetBoosterCards(std::string_view kind = {}) const override;
    const BoosterScheme* GetBoosterPrivateScheme(std::string_view boosterId) const override;
    std::optional<BoosterRun> GetRun(std::string_view boosterId) const override;
    int GetIngotsCountOnStock(std::string_view itemId) const override;
    void DeactivateByUser(std::string_view boosterId) override;
    bool ActivateFromStock(const std::string& itemId) override;
    void Activate(const std::string& itemId) override;
    bool BuyAndActivate(const std::string& boosterId, bool isFree = false) override;
    std::vector<const IBooster*> GetActivatedBoosters(bool denyIfDeactivated, std::optional<int> time = {},
                                                      std::string_view kind = {}) const override;
    bool TryGetBoosterById(std::string_view boosterId, std::optional<int> time = {}) const override;

private:
    std::vector<std::string> BoostersOf(std::string_view itemId) const;
    /// Null, with one error in the log, for a booster that the balance lacks.
    const BoosterPublicScheme* BalanceOf(std::string_view boosterId) const;

    Inject<Container> _container;
    Inject<BoostersModel> _records;
    Inject<BoostersPublicModel> _balance;
    Inject<IBaseItemProvider> _items;
    Inject<IStockModel> _stock;
    Inject<TimeManager> _time;
    OrderedMap<std::string, const IBooster*> _boosters;
    mutable std::set<std::string> _reportedMissing;
};

/// Applies the boosters to a value. A booster acts when its entry in the balance has the tag and it takes the filter.
class IBoosterService {
public:
    virtual ~IBoosterService() = default;

    /// By the boosters that were on at `time`, so work that began under a booster keeps its boost.
    virtual float Boost(std::string_view tag, int time, float value, std::string_view filter) const = 0;
};

class BoosterService : public IBoosterService {
public:
    float Boost(std::string_view tag, int time, float value, std::string_view filter) const override;

private:
    Inject<IBoosterManager> _manager;
    Inject<BoostersPublicModel> _balance;
};

}  // namespace Ombrel::Engine
