// The store: a row of offers, each of which can be bought once until all are drawn anew.
#pragma once

#include "buildings/game/store/commerce_rules.h"
#include "core/engine/signals/values/base_window_params.h"
#include "core/engine/time/countdown.h"
#include "core/engine/time/saved_moment.h"
#include "platform/game/ads/counting_ads_bridges.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {
class IFormulasProvider;
class ITill;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

struct CommerceSettingsScheme : BaseSettingsScheme, SlotPriceSettings {
    int StartSlotsCount = 0;
    int MaxSlotsCount = 0;
    /// How long offers stay, without boosters.
    int SecondsToUpdate = 0;
    /// The settings of each rule by its key; see `CommerceRules`.
    OrderedMap<std::string, Value> Rules;
};
RECORD_DERIVED(CommerceSettingsScheme, BaseSettingsScheme, StartSlotsCount, MaxSlotsCount, FirstAdditionalSlotPrice,
               NextSlotMultiplier, SecondsToUpdate, Rules)

struct CommerceUnitScheme {
    CommerceRules::Offers CommerceOffers;
    /// When the present offers were drawn.
    SavedMoment LastUpdateTime;
    int SlotsCount = 0;

    void AfterReading() { std::erase(CommerceOffers, nullptr); }
};
RECORD(CommerceUnitScheme, CommerceOffers, LastUpdateTime, SlotsCount)

/// A deal takes its price, changes the store, saves, and gives the goods, in one call; where it cannot be made it says
/// no and changes nothing. The two windows of the store have prices of their own, and book under their own names.
///
/// Offers are drawn when somebody comes to look, so that they suit the orders of that moment. The countdown therefore
/// runs only from the first tap after a load.
class CommerceUnitBehaviour : public TypedUnitBehaviour<CommerceSettingsScheme> {
public:
    /// An offer is an object of its own, so whoever keeps one can tell whether it is still listed.
    const CommerceRules::Offers& Offers() const { return _data.CommerceOffers; }
    /// At its end the offers are new before its onlookers hear of it.
    Countdown& UpdateTimer() { return _timer; }
    CommerceAdsBridge& AdsBridge() {
        if (!_adsBridge) _adsBridge.emplace();
        return *_adsBridge;
    }
    ItemPair CalculateNextSlotPrice() const;

    /// Renews the offers if they are due, and runs the countdown. It has to come before a window is opened.
    void TryPrepareNewOffers();
    /// Draws all offers anew for hard currency, and begins a full period.
    int UpdatePrice() const;
    bool OnUpdateOffers(const std::string& tag);
    bool OnBuySlot(const std::string& tag);

    bool IsOnSale(int index) const;
    /// The goods fly from that point of the screen.
    bool OnBuyOffer(int index, const ItemPair& price, const std::string& tag, Vec2 position);
    /// What is offered now is given once the advert is watched, even if other offers have come by then. `onGiven` hears
    /// its place if it is still listed.
    void ShowAd(int index, std::string tag, Vec2 position, std::function<void(int index)> onGiven);

    bool IsInteractableOnClosedZone() const override { return true; }
    void OnClick() override;

private:
    void Init() override { _rules.PrepareRuleSchemes(Settings().Rules); }
    void ParseSave(const Value& saved) override { _data = ReadSave<CommerceUnitScheme>(saved); }
    void Setup() override;
    void Release() override { _timer.Stop(); }

    /// By the boosters that were on when the period began.
    int GetUpdateTime() const;
    void StartUpdateTimer();
    void BeginPeriod();
    void Give(CommerceOfferScheme& offer, const std::string& tag, Vec2 position);
    void UpdateOffers();
    void AddSlot();

    CommerceUnitScheme _data;
    CommerceRules _rules;
    /// Made at its first use: a component exists before the balance does.
    std::optional<CommerceAdsBridge> _adsBridge;
    Countdown _timer;
    Inject<TimeManager> _time;
    Inject<ITill> _till;
    Inject<IFormulasProvider> _formulas;
};

/// For "ShoppingCenterWindow" and "CommerceWindow".
struct ShoppingCenterWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "ShoppingCenterWindow";

    Ref<CommerceUnitBehaviour> Owner;
};

}  // namespace Ombrel::Tuppet
