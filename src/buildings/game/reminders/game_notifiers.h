// The reminders of trucks, ships, fields and friends, by the ids of content/balance/guidance/notifications.json.
#pragma once

#include "kit/base/wiring/signal_bus.h"
#include "platform/engine/reminders/notifiers.h"

namespace Ombrel::Engine {
class AmbientRandom;
class FriendsPrivateModel;
class IFriendsManager;
class TimeManager;
class UnitsManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Tells of each vehicle that comes back.
class BaseActorNotifiers : public BaseNotificationNotifiers {
public:
    /// `maxDuration` is the longest time left among the unit's vehicles, this one included.
    virtual void SendActor(int unitInstanceId, int actorIndex, int duration, int maxDuration);
    void SpeedUpActor(int actorIndex);

private:
    virtual int ArrivalId() const = 0;
};

/// Also tells when all trucks are back.
class DeliveryNotificationNotifiers : public BaseActorNotifiers {
public:
    static constexpr int WaitWithRewardsNotificationId = 12;
    static constexpr int WaitSentNotificationId = 13;
    static constexpr int ArriveNotificationId = 14;

    std::string_view NotificationType() const override { return "delivery"; }
    void OnAppUnpause() override { Manager->CancelNotification(WaitSentNotificationId); }
    void SendActor(int unitInstanceId, int actorIndex, int duration, int maxDuration) override;

private:
    int ArrivalId() const override { return ArriveNotificationId; }
};

class PortNotificationNotifiers : public BaseActorNotifiers {
public:
    static constexpr int ArriveNotificationId = 28;

    std::string_view NotificationType() const override { return "port"; }

private:
    int ArrivalId() const override { return ArriveNotificationId; }
};

/// One reminder stands for all fields: it comes when the last is ripe. The fields are looked through at most once a
/// second, however many a finger sows in it, and when the player leaves.
class FieldNotificationNotifiers : public BaseNotificationNotifiers, public IDisposable {
public:
    static constexpr int FieldAndFeedNotificationId = 17;

    FieldNotificationNotifiers();
    void Dispose() override;

    std::string_view NotificationType() const override { return "field"; }
    void OnAppPause() override { RescheduleIfStale(); }

private:
    Task<> RescheduleSoon();
    void RescheduleIfStale() {
        if (_isStale) Reschedule();
    }
    void Reschedule();

    Inject<SignalBus> _signals;
    Inject<UnitsManager> _units;
    bool _isStale = false;
    Subscriptions _subscriptions;
    TaskScope _tasks;
};

/// Tells of a friend's help, and of gifts that wait when the player leaves.
class FriendsNotificationNotifiers : public BaseNotificationNotifiers, public IInitializable, public IDisposable {
public:
    static constexpr int GiftNotificationId = 18;
    static constexpr int HelpNotificationId = 31;

    void Initialize() override;
    void Dispose() override { _helpListChanged.Reset(); }

    std::string_view NotificationType() const override { return "friends"; }
    void OnAppUnpause() override { Manager->CancelNotification(GiftNotificationId); }
    void OnAppPause() override { FriendSendGift(); }

private:
    void FriendHelpYou();
    void FriendSendGift();

    std::ptrdiff_t _answeredRequests = 0;
    Inject<FriendsPrivateModel> _friends;
    Inject<IFriendsManager> _friendsManager;
    Inject<AmbientRandom> _random;
    Subscription _helpListChanged;
};

/// Its reminders fall on fixed distances from the day on which the player began. They call for the daily present, and
/// so are left out where that will have been taken.
class RetentionNotificationNotifiers : public BaseNotificationNotifiers {
public:
    std::string_view NotificationType() const override { return "retention"; }
    void OnAppUnpause() override { CancelAllNotifications(); }
    void OnAppPause() override;

private:
    Inject<BasePlayerModel> _player;
    Inject<TimeManager> _time;
};

}  // namespace Ombrel::Tuppet
