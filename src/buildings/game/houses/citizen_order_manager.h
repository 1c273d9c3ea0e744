#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/signals/values/location_mode.h"
#include "core/engine/time/countdown.h"
#include "kit/base/geometry.h"
#include "platform/game/ads/counting_ads_bridges.h"
#include "state/game/citizen_order_manager_private_model.h"

namespace Ombrel::Kit {
class Random;
}

namespace Ombrel::Engine {
class IGameManager;
class IOrderManager;
class IRewardTemplateProvider;
class IStockModel;
class LocationManager;
class TownEditing;
class UnitsManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class CharactersPublicModel;
struct CitizenOrderConfigByLevel;
class CitizenOrdersPublicModel;
class CitizenOrderUnitBehaviour;
class PlayerModel;

/// The small requests over the town's houses: it makes one now and then, and ends those that are met, refused or too
/// old. Each has a house and a person of its own; at most one offers an advert in place of asking for goods.
///
/// It begins ten seconds after the game, and makes and checks orders only while the player's own town stands.
class CitizenOrderManager : public BaseAsyncBootable {
public:
    using Order = CitizenOrderManagerPrivateModel::Slot;

    /// Stands for the goods of an order.
    static constexpr auto TicketId = "ticket_citizens";

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    bool IsOpen(const Order& order) const;
    /// Has a citizen of that house want goods from now on, for as long as a new wish lasts. One who wants some already
    /// goes on; an advert's makes room. Null when nobody is free.
    Order LetAsk(CitizenOrderUnitBehaviour& house);
    /// Takes the goods or a ticket, pays for them, and closes the order. Each reward flies from its own place on the
    /// screen. Says no and changes nothing where the price is lacking or the order is no longer open.
    bool CompleteOrder(Order order, bool usesTicket, const std::vector<Vec2>& rewardPlaces, Vec2 eventPosition);
    /// Closes the order at once, and gives its prize when the advert has been watched. `onGiven` may never come.
    void ShowAd(Order order, std::function<void()> onGiven, Vec2 refusalPosition);
    void OnRejectOrder(Order order) { CloseOrder(std::move(order)); }
    /// An advert pays one of these.
    ItemPairs GetPossibleAdsReward(const CitizenOrderPrivateItem& order) const;

private:
    Task<> RefreshOrdersAfterDelay();
    /// These two wait while the town is rearranged, when any house may be aside.
    void RefreshOrders() { _tasks.Start(RefreshOrdersAsync()); }
    void TryCreateNewOrder() { _tasks.Start(TryCreateNewOrderAsync()); }
    Task<> RefreshOrdersAsync();
    Task<> TryCreateNewOrderAsync();
    void RefreshOrder(const Order& order);
    void StartCreationCountdown();
    bool CreateNewCitizenOrder(CitizenOrderUnitBehaviour& house, int lifetime);
    bool DrawsAdvert();
    bool AddOrder(CitizenOrderUnitBehaviour& house, int lifetime, bool isAds);
    std::shared_ptr<BaseOrder> GetNewBaseOrder(int houseId);
    void StartLifetime(const Order& order);
    void OnOrderLifetimeOut(Order order);
    void CloseOrder(Order order);
    /// The wait for the next one counts from that end, if none has begun.
    void CloseOrder(Order order, int end);

    bool IsHomeShown() const;
    /// The house is not on the map, and not gone either: it will ask for its order when it is back.
    bool IsAside(int house) const;
    /// Null below the first level that has orders.
    const CitizenOrderConfigByLevel* LevelEntry() const;
    std::vector<std::string> FreeCharacters() const;
    /// Both are null when there is none.
    CitizenOrderUnitBehaviour* GetUnitForOrder() const;
    CitizenOrderUnitBehaviour* GetUnitWithOrder(const CitizenOrderPrivateItem& order) const;

    bool _canRefreshOrders = false;
    LocationMode _shownTown = LocationMode::Home;
    Countdown _creation;
    std::optional<CitizenOrderAdsBridge> _ads;
    Inject<CitizenOrdersPublicModel> _settings;
    Inject<CitizenOrderManagerPrivateModel> _data;
    Inject<CharactersPublicModel> _characters;
    Inject<IGameManager> _game;
    Inject<PlayerModel> _player;
    Inject<IStockModel> _stock;
    Inject<IOrderManager> _orders;
    Inject<IRewardTemplateProvider> _rewardTemplates;
    Inject<UnitsManager> _units;
    Inject<LocationManager> _locations;
    Inject<TownEditing> _editing;
    Inject<TimeManager> _time;
    Inject<Random> _random;
    Subscriptions _subscriptions;
    TaskScope _tasks;
};

}  // namespace Ombrel::Tuppet
