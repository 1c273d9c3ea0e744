/*
 * Sets and withdraws the reminders for vehicles, fields, friends and the player's first days.
 * Vehicle and help reminders are scheduled when their event happens, those for gifts and the first
 * days when the app pauses. The field reminder is worked out again a second after sowing, at once
 * after a speed-up, and on a pause if a change is still waiting. The classes share no state with
 * each other.
 */
#include "buildings/game/reminders/game_notifiers.h"

#include "balance/engine/messages/notifications_public_model.h"
#include "buildings/engine/fields/base_grower_behaviour.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/time/time_manager.h"
#include "flow/engine/friends/friend_services.h"
#include "kit/base/tasks/waits.h"
#include "map/engine/ambient_random.h"
#include "platform/engine/reminders/notification_type_helper.h"
#include "state/engine/friends/friends_private_model.h"
#include "state/engine/player/base_player_model.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

using std::chrono::seconds;

NotificationData OfUnit(int instanceId) { return {.UnitId = {}, .UnitInstanceId = instanceId}; }

}  // namespace

// ---- Trucks and ships

void BaseActorNotifiers::SendActor(int unitInstanceId, int actorIndex, int duration, int /*maxDuration*/) {
    CancelAllNotifications();
    // The unique id comes from the arrival id and the vehicle's index. SpeedUpActor builds the
    // same one, and so withdraws this vehicle's reminder alone.
    Manager->ScheduleNotification(
        ArrivalId(), seconds(duration),
        {.Data = OfUnit(unitInstanceId), .UniqueId = CalculateNotificationInstanceId(ArrivalId(), actorIndex)});
}

void BaseActorNotifiers::SpeedUpActor(int actorIndex) {
    Manager->CancelNotification(CalculateNotificationInstanceId(ArrivalId(), actorIndex));
}

void DeliveryNotificationNotifiers::SendActor(int unitInstanceId, int actorIndex, int duration, int maxDuration) {
    BaseActorNotifiers::SendActor(unitInstanceId, actorIndex, duration, maxDuration);
    // Must follow the base call, which begins by cancelling. With 300 seconds left for this truck
    // and 500 for the slowest, it comes after 500.
    Manager->ScheduleNotification(WaitWithRewardsNotificationId, seconds(maxDuration),
                                  {.Data = OfUnit(unitInstanceId)});
}

// ---- Fields

FieldNotificationNotifiers::FieldNotificationNotifiers() {
    const auto rescheduleSoon = [this] {
        // Only the event that turns the flag on starts a task. Ten sowings within the second lead
        // to one search.
        if (!std::exchange(_isStale, true)) _tasks.Start(RescheduleSoon());
    };
    _subscriptions += _signals->On<GameStartedSignal>(rescheduleSoon);
    _subscriptions += _signals->On<GameEventSignal>([this, rescheduleSoon](const auto& event) {
        // Does not wait, as the reminder already set would now come too late. It also clears the
        // flag, so a delayed task that is still pending finds nothing to do.
        if (event.Eventname == BaseGameEvents::FieldSpeedUp) return Reschedule();
        if (event.Eventname == BaseGameEvents::FieldPlant) rescheduleSoon();
    });
}

void FieldNotificationNotifiers::Dispose() {
    // The subscriptions end first, so that no event can start another task after the tasks are
    // cleared.
    _subscriptions.Clear();
    _tasks.Clear();
}

Task<> FieldNotificationNotifiers::RescheduleSoon() {
    constexpr double Seconds = 1;
    co_await Delay(Seconds);
    // The flag is looked at again, since a pause or a speed-up may have done the work during the
    // wait.
    RescheduleIfStale();
}

void FieldNotificationNotifiers::Reschedule() {
    _isStale = false;
    CancelAllNotifications();
    int longest = 0;
    for (BaseFieldUnitBehaviour* field : _units->GetBehaviourInstancesByInterface<BaseFieldUnitBehaviour>())
        if (field->GetState() == IGrower::State::Growing) longest = std::max(longest, field->Timer().TimeLeft());
    // Stays 0 when nothing grows, and then the old reminder is cancelled without a new one. Fields
    // with 40, 90 and 60 seconds left give 90.
    if (longest > 0)
        Manager->ScheduleNotification(FieldAndFeedNotificationId, seconds(longest),
                                      {.Data = NotificationData{"field"}});
}

// ---- Friends

void FriendsNotificationNotifiers::Initialize() {
    _helpListChanged = _friends->OnHelpListChanged.On([this] { FriendHelpYou(); });
}

void FriendsNotificationNotifiers::FriendHelpYou() {
    // The list also changes when somebody asks for help.
    const auto answered = std::ranges::count_if(_friends->Data().Help, &ProfileHelpSchema::SendingUserId);
    // The new count is kept even when it is lower. After a fall from 3 to 1, the next answer makes
    // 2 and is reported.
    if (answered <= std::exchange(_answeredRequests, answered)) return;
    Manager->ScheduleNotification(HelpNotificationId, {}, {.Data = NotificationData{"mail"}});
}

// Names a sender at random, and one whose name is known before any other.
void FriendsNotificationNotifiers::FriendSendGift() {
    const IFriendsManager* manager = _friendsManager.TryGet();
    if (!manager || !manager->Ready() || _friends->Data().Gifts.empty()) return;

    // A copy, so that the shuffle leaves the model's own order alone.
    std::vector<FriendGiftSchema> gifts = _friends->Data().Gifts;
    _random->Shuffle(gifts);
    std::string name;
    for (const FriendGiftSchema& gift : gifts) {
        const ProfileSchema* sender = _friends->Profiles().Find(gift.UserId);
        // If no sender has a known profile, the name ends up as the number of the last one tried.
        name = sender ? sender->ShownName() : std::to_string(gift.UserId);
        if (sender) break;
    }
    Manager->ScheduleNotification(GiftNotificationId, {}, {.Data = NotificationData{"mail"}, .TitleParams = {name}});
}

// ---- The first days

void RetentionNotificationNotifiers::OnAppPause() {
    for (const auto& [id, entry] : _notifications->GetByType(NotificationType())) {
        // An entry with a delay of 172800 seconds, for a player who began 100000 seconds ago, has
        // 72800 left. What is already past is skipped.
        const TimeSpan remaining = _player->CreateTime() + seconds(entry->Delay) - _time->CurrentDateTime();
        if (remaining <= TimeSpan::zero()) continue;
        const DateTime call = GetAppropriateDeliveryTime(_time->LocalDateTime() + remaining);
        if (call.UnixSeconds() >= _player->TimeMomentToNextDailyReward()) Manager->ScheduleNotification(id, remaining);
    }
}

}  // namespace Ombrel::Tuppet
