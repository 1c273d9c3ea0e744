// The truck depot: boxes of goods go out, and building materials come back.
#pragma once

#include <deque>

#include "buildings/game/delivery/delivery_friends.h"
#include "buildings/game/delivery/delivery_reward_provider.h"
#include "buildings/game/delivery/delivery_schemes.h"
#include "buildings/game/delivery/delivery_trucks.h"
#include "core/engine/signals/values/base_window_params.h"
#include "core/engine/time/countdown.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {
class EventsPointAggregator;
class GameEventSignal;
class IGameManager;
class IOrderManager;
class IPlayerIdentity;
class ISoundAdapter;
class FriendsPrivateModel;
class LocationManager;
struct BaseOrder;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class BotPrivateModel;
class DeliveryNotificationNotifiers;
struct UnitBalanceConfig;
class UnitsPublicModel;

/// Each line goes round: its boxes are filled, the truck travels, its rewards are taken, and the next order comes.
/// The window checks and takes what a deed costs, and then tells the depot, which saves.
///
/// In a friend's town it only shows what is saved there: it forms no order, ends no trip and saves nothing. A line may
/// then be without an order.
class DeliveryUnitBehaviour : public TypedUnitBehaviour<DeliverySettingsScheme> {
public:
    using Line = DeliveryActorPrivateScheme;

    /// Tell the line whose truck has left or is back. The window sets them while it is open.
    std::function<void(int line)> OnActorShip, OnActorFinish;

    bool IsHome() const;
    bool IsAvailableAtPlayerLevel() const;
    const std::vector<Line>& DeliveryActorParams() const { return _unitData.ActorsData; }
    Countdown& ComebackTimer(int line) { return _timers.at(line); }
    int OnTravelDurationUpdated(int line) const { return DeliveryActorParams().at(line).ActorTravelTime; }
    /// For a scripted order.
    void SetActorData(int line, Line data);

    // ---- Buying lines

    int AvailableActorsCount() const { return _unitData.AvailableActorsCount; }
    int RequiredPlayerLevel(int line) const;
    bool IsActorAvailableByLevel(int line) const;
    /// These three need a line that is not bought yet.
    ItemPair CalculateNextActorPrice() const;
    ItemPairs CalculateNextActorReward() const;
    void OnBuyNewActor();

    // ---- The round of a line

    /// The points that filling the box would earn in the running events.
    ItemPairs CalculateEventReward(int line, int box) const;
    /// Pays the box's reward from that point of the screen. With the last box the truck leaves.
    void OnPutMaterial(int line, int box, Vec2 position);
    void OnSpeedUp(int line, const std::string& currency, int price);
    /// The caller pays `ShipReward`, and has to read it first: the last box brings the next order.
    void OnTakenReward(int line, int box);

    // ---- Help

    void OnRequestHelp(int line, int box);
    /// The server has not taken the request.
    void OnRequestHelpFailed(int line, int box);
    void OnHelpReceived(int line, int box, int friendId);
    /// The player is about to fill the box of the built-in friend.
    void OnLoadBotBox();

    bool IsInteractableOnClosedZone() const override { return true; }
    void OnClick() override;

private:
    void Init() override;
    void ParseSave(const Value& saved) override;
    void Setup() override;
    void Release() override;
    Task<> PlayWorkAsync();
    Task<> OpenAsync();

    int LineCount() const { return static_cast<int>(_timers.size()); }
    Line& LineAt(int line) { return _unitData.ActorsData.at(line); }
    DeliveryOrderData& OrderOf(int line) const;
    const UnitBalanceConfig& BalanceRow(int line) const;
    void SaveAtHome();

    void Actualize();
    void RemoveStrayOrders();
    void ActualizeLine(int line);
    void ResumeTrips();
    void ActualizeBoxes(int line);
    /// Null when the order manager has none for these boxes, and they go on with the goods that they have.
    std::shared_ptr<BaseOrder> OpenOrderOf(int line);
    void FormOrder(int line);

    GameEventSignal BoxFillEvent(int line, int box) const;
    void ShipIfFull(int line);
    void StartTimer(int line);
    void Arrive(int line, bool isSpeedUp);
    ItemPairs DrawRewards(int boxes);

    void CheckStock();
    void OnLevelUp(int level);
    void RaiseAlert(std::vector<std::string> tags);
    void DeleteAlerts(std::vector<std::string> tags);

    void ActualizeTruck(int line);
    void ActualizeTrucks();
    bool HasRewardsWaiting() const;
    Task<> UpdateCloudAsync();

    DeliveryUnitScheme _unitData;
    /// One for each line that the settings name.
    std::deque<Countdown> _timers;
    /// What the alert last said.
    std::optional<bool> _canLoadBox;
    DeliveryUnitBoosterLayer _boosterLayer;
    DeliveryRewardProvider _rewardProvider;
    DeliveryTrucks _trucks;
    DeliveryFriends _help;
    Ref<BaseCloudUnitComponent> _cloud;

    Inject<IOrderManager> _orders;
    Inject<IStockModel> _stock;
    Inject<PlayerModel> _player;
    Inject<UnitsPublicModel> _unitsBalance;
    Inject<EventsPointAggregator> _eventPoints;
    Inject<DeliveryNotificationNotifiers> _reminders;
    Inject<FriendsPrivateModel> _friends;
    Inject<BotPrivateModel> _bot;
    Inject<IPlayerIdentity> _identity;
    Inject<IGameManager> _game;
    Inject<LocationManager> _locations;
    Inject<TimeManager> _time;
    Inject<ISoundAdapter> _sound;
    Inject<Random> _random;
};

struct DeliveryWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "DeliveryWindow";

    Ref<DeliveryUnitBehaviour> Owner;
    /// By line: its truck was still on the road, so the window shows it coming in.
    std::vector<bool> AnimateTrucksArrival;
};

}  // namespace Ombrel::Tuppet
