// The truck depot: boxes of goods go out, and building materials come back.
#pragma once

#include "buildings/game/depot/delivery_friends.h"
#include "buildings/game/depot/delivery_reward_provider.h"
#include "buildings/game/depot/delivery_schemes.h"
#include "buildings/game/depot/delivery_trucks.h"
#include "core/engine/signals/values/base_window_params.h"

namespace Ombrel::Engine {
class EventsPointAggregator;
class GameEventSignal;
class IGameManager;
class IOrderManager;
class IPlayerIdentity;
class IRewardTemplateProvider;
class ISoundAdapter;
class FriendsPrivateModel;
struct BaseOrder;
struct ProfileHelpSchema;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class BotPrivateModel;
class DeliveryNotificationNotifiers;
class IStockCapacityService;

/// Each line goes round: its boxes are filled, the truck travels, its rewards are taken, and the next order comes.
///
/// A deed takes its price, changes the line, saves, and gives its reward, which flies from that point of the screen. It
/// returns what it has given, or nothing where it cannot be done. A lack of money or of room is told to the player.
///
/// In a friend's town it only shows what is saved there: it forms no order, ends no trip and saves nothing. A line may
/// then be without an order.
class DeliveryUnitBehaviour : public TypedVehicleLines<DeliverySettingsScheme, DeliveryUnitScheme> {
public:
    using Line = DeliveryActorPrivateScheme;

    const std::vector<Line>& DeliveryActorParams() const { return _unitData.ActorsData; }
    int OnTravelDurationUpdated(int line) const { return DeliveryActorParams().at(line).ActorTravelTime; }
    /// Some box waits for goods that the warehouse holds.
    bool CanLoadBox() const { return _canLoadBox.value_or(false); }
    /// For a scripted order.
    void SetActorData(int line, Line data);

    // ---- The round of a line

    /// The points that filling the box would earn in the running events.
    ItemPairs CalculateEventReward(int line, int box) const;
    ItemPairs PriceOf(int line, int box, bool usesTicket) const;
    /// What filling the box gives, and in a friend's town also the thanks for the help.
    ItemPairs PayFor(int line, int box) const;
    /// Tells those who count filled boxes, and returns the points that this one earns in the running events.
    ItemPairs CountBox(const ItemPairs& spent, const ItemPairs& given, bool isHelp, Vec2 position);
    /// With the last box the truck leaves.
    std::optional<ItemPairs> OnPutMaterial(int line, int box, bool usesTicket, Vec2 position);
    bool OnSpeedUp(int line) override;
    /// The last box brings the next order.
    std::optional<ItemPairs> OnTakenReward(int line, int box, Vec2 position);

    // ---- Help

    void OnRequestHelp(int line, int box);
    /// The server has not taken the request.
    void OnRequestHelpFailed(int line, int box);
    void OnHelpReceived(int line, int box, int friendId);

    // ---- In a friend's town

    /// Tells the line that shows another order from now on.
    Event<int> OnLineRenewed;
    /// Whether the order is here for which the owner has made that request.
    bool Shows(const ProfileHelpSchema& request) const;
    /// Takes over the lines on which the owner has gone on since they were read.
    void FollowOwner(const UnitScheme& depot);

private:
    void Init() override;
    void ParseSave(const Value& saved) override;
    void Setup() override;
    void Release() override;

    std::string WindowName() const override;
    std::string NewLineAlert() const override { return "port_new"; }
    BaseActorNotifiers& Reminders() override;
    void OpenWindow() override;
    void OpenLine(int line) override;
    void Unload(int line, bool isSpeedUp) override;
    void PlaceVehicle(int line) override;
    void DriveIn(int line) override;

    Task<> PlayWorkAsync();
    Task<> OpenAsync();

    DeliveryOrderData& OrderOf(int line) const;

    void Actualize();
    void RemoveStrayOrders();
    void ActualizeLine(int line);
    void ActualizeBoxes(int line);
    /// Null when the order manager has none for these boxes, and they go on with the goods that they have.
    std::shared_ptr<BaseOrder> OpenOrderOf(int line);
    void FormOrder(int line);

    GameEventSignal BoxFillEvent(const ItemPairs& spent, const ItemPairs& given) const;
    bool HasRoomFor(const ItemPairs& goods);
    ItemPairs HelpersReward() const;
    ItemPairs ThankHelper(Vec2 position);
    void ShipIfFull(int line);
    ItemPairs DrawRewards(int boxes);

    void CheckStock();
    void RaiseAlert(std::vector<std::string> tags);
    void DeleteAlerts(std::vector<std::string> tags);

    void ActualizeTrucks();
    bool HasRewardsWaiting() const;
    Task<> UpdateCloudAsync();
    void OnLoadBotBox();

    /// What the alert last said.
    std::optional<bool> _canLoadBox;
    DeliveryUnitBoosterLayer _boosterLayer;
    DeliveryRewardProvider _rewardProvider;
    DeliveryTrucks _trucks;
    DeliveryFriends _help;
    Ref<BaseCloudUnitComponent> _cloud;

    Inject<IOrderManager> _orders;
    Inject<IStockModel> _stock;
    Inject<IStockCapacityService> _capacity;
    Inject<IRewardTemplateProvider> _rewardTemplates;
    Inject<EventsPointAggregator> _eventPoints;
    Inject<DeliveryNotificationNotifiers> _reminders;
    Inject<FriendsPrivateModel> _friends;
    Inject<BotPrivateModel> _bot;
    Inject<IPlayerIdentity> _identity;
    Inject<IGameManager> _game;
    Inject<ISoundAdapter> _sound;
};

struct DeliveryWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "DeliveryWindow";

    Ref<DeliveryUnitBehaviour> Owner;
    /// By line: its truck was still on the road, so the window shows it coming in.
    std::vector<bool> AnimateTrucksArrival;
};

}  // namespace Ombrel::Tuppet
