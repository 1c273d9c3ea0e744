#pragma once

#include "buildings/game/market/market_schemes.h"
#include "core/engine/signals/values/base_window_params.h"
#include "events/engine/events_point_aggregator.h"
#include "kit/base/random.h"
#include "platform/game/ads/counting_ads_bridges.h"
#include "units/engine/behaviours/base_market_unit_behaviour.h"

namespace Ombrel::Engine {
class ConstantsPublicModel;
class GameEventSignal;
class IFormulasProvider;
class IRewardTemplateProvider;
class ISoundAdapter;
class ITill;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class ITrailPassEventObserver;
class MarketCartLoop;
class PlayerModel;
class RenovationEventObserver;
class TrailPointsPublicModel;

/// Keeps a row of customers, each with an order. One who is served is followed by the next at once; one who is sent
/// away, after a wait. Now and then one more comes and offers an advert. The market also owns the trail's side map.
///
/// A slot stays the same object through all of its customers.
class MarketUnitBehaviour : public BaseMarketUnitBehaviour<MarketPublickScheme> {
public:
    using Slot = std::shared_ptr<OpenedMarketOrder>;

    static constexpr auto MechanickKey = "Market";
    static constexpr auto ExtraLocationId = "HalvynTrailLocation";
    static constexpr auto ExtraCameraId = "HalvynTrailCamera";

    MarketUnitBehaviour();
    ~MarketUnitBehaviour() override;

    /// Whoever changes it calls `Save`.
    MarketUnitScheme Data;
    MarketAdsBridge& AdsBridge() {
        if (!_adsBridge) _adsBridge.emplace();
        return *_adsBridge;
    }

    void Save();
    bool IsInteractableOnClosedZone() const override { return true; }
    void OnClick() override;

    // ---- The customers

    void RefreshOrders() override;
    void RefreshOrderReadyState();
    const SharedList<OpenedMarketOrder>& GetOpenedOrders() const { return Data.OpenedOrders; }

    /// What the sale would earn, with the points of running events. Of the renovation points, only those are paid for
    /// which there is still room.
    ItemPairs GetRewards(const OpenedMarketOrder& slot) const;
    /// Takes the goods or a ticket, pays for them, and brings the slot's next customer. Each reward flies from its own
    /// place on the screen. Returns what was paid, or nothing while the price is lacking.
    std::optional<ItemPairs> CompleteOrderAndGetNew(const Slot& slot, bool usesTicket,
                                                    const std::vector<Vec2>& rewardPlaces, Vec2 position);

    /// For so many seconds one who is sent away is missed.
    int SecondsWithoutCustomer() const { return GetCurentLevelSettings().Hold; }
    /// Null when no slot has that order.
    Slot SkipOrder(int orderId);
    Slot SkipOrder(int orderId, int hold);
    Slot ReplaceSkippedOrder(Slot slot);
    /// Ends the wait for the next customer, for hard currency.
    int SpeedUpPrice(const OpenedMarketOrder& slot) const;
    bool OnSpeedUp(const Slot& slot);
    /// The customer with the advert leaves at once; his reward comes when it has been watched.
    void ShowAd(std::function<void()> onFailed);

    // ---- The trail

    /// The one that the side map shows.
    const Slot& ActiveOrder() const { return _activeOrder; }
    void SetActiveOrder(Slot slot) { _activeOrder = std::move(slot); }
    /// Puts a new slot in this one's place.
    Slot CompletePathAndCreateNew(Slot slot, bool isActivated);
    void PlayCarAnimation();

    /// The market takes no taps until the pack has ended or is dropped.
    std::shared_ptr<CommandPack> BuildOpenLocationCommandPack() override;
    std::shared_ptr<CommandPack> BuildCloseLocationCommandPack() override;

private:
    void Init() override;
    void ParseSave(const Value& saved) override;
    Task<> ParseSaveAsync(const Value& saved) override;
    void Setup() override;
    void Begin() override;
    void Release() override;

    MarketPublickScheme::ConfigByLevel GetCurentLevelSettings() const;
    bool CanBeServed(const OpenedMarketOrder& slot) const;
    void UpdateReadyState(OpenedMarketOrder& slot) const;
    Slot FindFirstOrderToSelect() const;
    GameEventSignal SaleEvent(const OpenedMarketOrder& slot, Vec2 position) const;
    int RoomForRenovationPoints() const;

    /// Brings the next customer, if he is due.
    void EndWaitIfOver(const Slot& slot);
    Slot CreateNewMarketCart();
    void LinkNewOrder(OpenedMarketOrder& slot);
    void ReplaceOrder(OpenedMarketOrder& slot);
    /// One that no slot has, as long as there is such a one.
    std::string DrawUnused(const std::vector<std::string>& all, std::string OpenedMarketOrder::* field) const;
    void TryCreateAdsOrder();
    void RemoveAdsOrder();
    void AnnounceNewOrder();

    void OnGameEventSignal(const GameEventSignal& signal);
    void ApplyBooster(OpenedMarketOrder& slot);

    /// Once for all that happens in a frame.
    void UpdateCloud() {
        if (!std::exchange(_isCloudStale, true)) Tasks().Start(UpdateCloudAsync());
    }
    std::vector<std::string> ReadyCharacters() const;
    Task<> UpdateCloudAsync();
    Task<> OnUnitVisibleHandler(bool isVisible);
    Task<> OnHasOrderCompleteMoving(bool isShown);

    std::shared_ptr<CommandPack> Transit(std::shared_ptr<CommandPack> pack);

    /// Made at its first use: a component exists before the balance does.
    std::optional<MarketAdsBridge> _adsBridge;
    Slot _activeOrder;
    bool _isCloudStale = false;
    std::unique_ptr<MarketCartLoop> _cart;
    /// Held by the last command of a pack.
    std::weak_ptr<void> _transit;
    Inject<PlayerModel> _player;
    Inject<TrailPointsPublicModel> _trailPoints;
    Inject<ITrailPassEventObserver> _trailPass;
    Inject<RenovationEventObserver> _renovation;
    Inject<ConstantsPublicModel> _constants;
    Inject<IFormulasProvider> _formulas;
    Inject<IRewardTemplateProvider> _rewardTemplates;
    Inject<ITill> _till;
    Inject<ISoundAdapter> _sound;
    Inject<Random> _random;
    EventsPointAggregator _eventPoints;
};

struct MarketWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "MarketWindow";

    Ref<Tuppet::MarketUnitBehaviour> MarketUnitBehaviour;
    std::string LocationRefId;
    std::string CameraRefId;
};

}  // namespace Ombrel::Tuppet
