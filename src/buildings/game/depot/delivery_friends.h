#pragma once

#include "core/engine/boot/game_start.h"
#include "core/engine/utility/item_pairs.h"
#include "kit/base/tasks/task.h"
#include "state/engine/friends/profile_help_schema.h"

namespace Ombrel::Kit {
class Random;
}

namespace Ombrel::Engine {
class AlertsManager;
class FriendPrivateSaveModel;
class FriendsPrivateModel;
class IFriendsHelpRequests;
class IFriendsManager;
class IOrderManager;
class IStockModel;
class LocationManager;
class LocationProvider;
class SocketService;
class TimeManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class BotPrivateModel;
class DeliveryUnitBehaviour;

/// What a depot has to do with friends while its window is closed: the daily crate of the built-in friend, the lines of
/// a friend who goes on during a visit, and finishing the deeds of help whose answers never came.
class DeliveryFriends {
public:
    /// The keys of a request's `UnitData`.
    static constexpr auto BoxKey = "BoxId";
    static constexpr auto OrderKey = "OrderId";

    /// Once the depot's lines are in order.
    void Actualize(DeliveryUnitBehaviour& depot);
    void Release();

    bool IsAtBots() const;
    /// Whether the friend whose town this is waits for somebody to fill a box here.
    bool IsHelpWanted() const { return IsOwnerCalling(true); }
    /// Brings the depot's badge in step with what friends have sent and the player has not taken in yet. Each help is
    /// announced once.
    void TellOfHelp();

private:
    bool IsBotOrderCurrent() const;
    ItemPairs DrawBotGoods();
    bool MakeBotOrder();
    void AskForBot();
    void ShowBotLine();
    Task<> CheckBotLater();

    /// For a box that the depot shows, or for one that it does not show yet.
    bool IsOwnerCalling(bool isShown) const;
    Task<> FollowOwner();

    void Settle();
    void SettleGivenHelp();
    void SettleLine(int line);
    /// 0 when nobody has.
    int HelperOf(int line) const;
    bool IsForLine(const ProfileHelpSchema& request, int line) const;
    /// None when it is of an earlier order, or filled.
    std::optional<int> OpenBoxOf(const ProfileHelpSchema& request) const;

    DeliveryUnitBehaviour* _depot = nullptr;
    GameStart _gameStart;
    Subscriptions _subscriptions;
    TaskScope _botCheck, _following;

    Inject<SignalBus> _signals;
    Inject<AlertsManager> _alerts;
    Inject<FriendsPrivateModel> _friends;
    Inject<FriendPrivateSaveModel> _saved;
    Inject<IFriendsManager> _manager;
    Inject<IFriendsHelpRequests> _server;
    Inject<SocketService> _socket;
    Inject<BotPrivateModel> _bot;
    Inject<LocationManager> _locations;
    Inject<LocationProvider> _towns;
    Inject<IOrderManager> _orders;
    Inject<IStockModel> _stock;
    Inject<TimeManager> _time;
    Inject<Random> _random;
};

}  // namespace Ombrel::Tuppet
