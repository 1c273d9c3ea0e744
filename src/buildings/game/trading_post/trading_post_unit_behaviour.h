#pragma once

#include "buildings/game/trading_post/trading_post_schemes.h"
#include "core/engine/signals/game_event_signal.h"
#include "kit/base/wiring/event.h"
#include "map/engine/extra_locations/i_extra_location_view.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Kit {
class Random;
}

namespace Ombrel::Engine {
class CommandPack;
class EventsPointAggregator;
class ExtraLocationsManager;
class IFormulasProvider;
class IGameManager;
class ILevelAvailable;
class ISoundAdapter;
class ITill;
class TimeManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Owns the carts, the destinations and the trips between them. A tap leads to the route map, which draws this state
/// together with the windows of `features/trade/game/trading_post`. A cart's order goes round:
///
///     New --SendCart--> Ongoing --its countdown, SpeedUpCart--> AwaitingUnload --OnCollectReward--> New
///
/// Each of these takes its price, changes the order, saves and gives the goods. It says no and changes nothing where it
/// cannot be done.
class TradingPostUnitBehaviour : public TypedUnitBehaviour<TradingPostPublicScheme>, public IExtraLocationBehaviour {
public:
    using OrderState = TradingPostOrder::OrderState;
    using TradingPostState = TradingPostPublicScheme::TradingPostState;

    static constexpr auto Key = "TradingPost";
    static constexpr auto ExtraLocationId = "TradingPostLocation";
    static constexpr auto ExtraCameraId = "TradingPostCamera";
    /// The trading post's own point on the route map.
    static constexpr auto MapUnitId = "TradingPost";
    /// Brings a cart home at once.
    static constexpr auto TicketId = "ticket_post";
    static constexpr auto AlertKeyUnload = "can_unload_cart";
    static constexpr auto AlertKeyNewStateRoute = "trade_new_route";

    // Each tells the index of its cart or destination first.
    Event<int, OrderState> OnOrderStateChanged;
    /// With the share of the trip that has gone, just before the trip ends.
    Event<int, float> OnCartSpeedUp;
    Event<int> OnCartClicked;
    Event<int> OnNewStateBought;

    const TradingPostUnitScheme& Data() const { return _data; }

    /// What timed events count when these goods are taken from a cart. It is only valued, never fired.
    static GameEventSignal CollectingOf(const ItemPair& goods);

    // ---- Destinations, by their names. One that the balance lacks is null, has the index -1, and takes no time.
    const TradingPostState* GetTradingPostState(std::string_view stateId) const;
    int GetStateIndex(std::string_view stateId) const;
    int GetTravelTime(std::string_view stateId) const;
    int GetAnimationTime(std::string_view stateId) const;
    /// Nothing during the tutorial.
    int GetTripPrice(std::string_view stateId) const;
    /// Whether a cart is on its way there or back.
    bool IsExistsOrderToDestination(std::string_view destination) const;
    /// The index of the destination that the cart has got to and not yet come back from, or -1.
    int GetCartReachedDest(int cartIndex) const;
    bool CanBuyCart(int index) const;

    // ---- Boosts
    /// 0 for what is no boost item.
    int GetBoosterItemType(std::string_view itemId) const;
    const GoodsChances& GetBoostAmount(int stateIndex, int boosterType) const;
    const ItemCounts& GetBoostedItems(int stateIndex) const { return _data.States.at(stateIndex).BoostedItems.value(); }

    // ---- Taps. Each opens a window, or says why not.
    void OnClick() override;
    bool IsInteractableOnClosedZone() const override { return true; }
    void OnStateClicked(const std::string& stateName);
    void OnBuyNewCartClick(int index);
    void OpenSpecificUnloadWindow(int index);
    void OnAlreadySentCartState() { ShowMessage("already_sent_cart"); }
    void CallOnCartClick(int index);

    // ---- A trip
    /// `boostItem` may be empty. One that was spent for this destination before then goes along.
    bool SendCart(int index, const std::string& state, const std::string& boostItem);
    /// In hard currency.
    int SpeedUpPrice(int index) const;
    /// For a ticket, or else for hard currency.
    bool SpeedUpCart(int index, bool usesTicket);
    /// Takes one good off the cart, which flies from that point of the screen. The last one frees the cart.
    bool OnCollectReward(int index, const std::string& itemId, Vec2 position);
    /// Frees a cart that has found nothing.
    void SetOrderTaken(int index);

    // What the deeds above are made of, without their prices.
    void InitOrder(int cartIndex, const std::string& state, int boostedType);
    void LaunchCart(int index);
    /// Does nothing for a cart that is not on the road.
    void ReturnCart(int index);

    /// Gives each cart of the player's level its order, and each trip its countdown.
    void RefreshOrders();

    std::shared_ptr<CommandPack> BuildOpenLocationCommandPack();
    /// Back in the town, the carts on the road are seen to leave and the loaded ones to come in.
    std::shared_ptr<CommandPack> BuildCloseLocationCommandPack();

private:
    Task<> InitAsync() override;
    void ParseSave(const Value& saved) override;
    void Setup() override;
    void Release() override;

    Task<> OpenAsync();
    Task<> PlayWorkAsync(bool withTransition);
    void MatchBalance();
    ItemCounts NoBoosts() const;
    void OnBoostCart(int stateIndex, const std::string& boostItem);
    void SetUnBoosted(std::string_view stateName);
    void UpdateViews();
    void CheckTimers();
    ItemCounts GenerateReward(const TradingPostOrder& order) const;
    void RaiseUnloadAlert(int index);
    void CheckAvailableItems(int level);

    void OnOwnPointClicked();
    void OpenOrderView(const TradingPostState& state);
    void OpenBuyStateWindow(const TradingPostState& state);
    void OnStateBought(std::string_view stateName);
    void OnNewCartBought(int price);
    void ShowMessage(std::string key) { CallFlyTextEffect(std::move(key), "FlyResources/HorizontalFullScreenFlyText"); }
    void ShowLevel(int level) { CallFlyTextEffect(std::to_string(level), "FlyResources/AvailableAtLevelFlyText"); }
    void CallFlyTextEffect(std::string key, std::string resourcePath);
    void StartCart(CommandPack& pack, bool forward, int index);

    TradingPostUnitScheme _data;
    /// The carts that are driving through the town.
    std::set<int> _cartsLaunched;
    std::weak_ptr<CommandPack> _wayIn;
    Inject<ExtraLocationsManager> _extraLocations;
    Inject<ILevelAvailable> _player;
    Inject<TimeManager> _time;
    Inject<IGameManager> _game;
    Inject<ITill> _till;
    Inject<IFormulasProvider> _formulas;
    Inject<EventsPointAggregator> _eventPoints;
    Inject<ISoundAdapter> _sound;
    Inject<Random> _random;
};

}  // namespace Ombrel::Tuppet
