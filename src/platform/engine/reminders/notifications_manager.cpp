/*
 * Makes worded reminders out of entries of the balance and passes them to the adapter, which holds
 * the queue. The notifiers decide what is wanted, and signals drive them: a pause, a return, a
 * started game, a deleted profile or another language. What a later run needs to find or reword a
 * reminder travels in its `Id`, `Group` and `UserInfo`. The public methods do nothing to the queue
 * until the adapter is initialized, which it never is without a platform.
 */
#include "platform/engine/reminders/notifications_manager.h"

#include "assets/engine/localisation/lockits_manager.h"
#include "balance/engine/messages/notifications_public_model.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/sync_signals.h"
#include "kit/base/clock.h"
#include "kit/base/wiring/container.h"
#include "net/engine/profile_deleted_signal.h"
#include "net/engine/sync/sync_manager.h"
#include "platform/engine/reminders/notification_type_helper.h"
#include "platform/engine/reminders/notifications_platform_adapter.h"
#include "state/engine/player/base_player_model.h"

namespace Ombrel::Engine {
namespace {

constexpr auto UnitInstanceId = "UnitInstanceId";
constexpr auto UnitTitle = "UnitTitle";

// `UnitTitle` holds the key and not the translated name, so that `OnLanguageChanged` can translate
// it again. `CancelNotificationsOfUnit` finds a unit's reminders by `UnitInstanceId`.
Value UserInfoOf(const NotificationData& data) {
    Value::Map info{{"UnitId", data.UnitId ? Value(*data.UnitId) : Value()}, {UnitInstanceId, data.UnitInstanceId}};
    if (data.UnitTitle) info.Set(UnitTitle, *data.UnitTitle);
    return info;
}

}  // namespace

std::string LocalTimeText(DateTime localTime) {
    // Going through whole seconds drops any fraction. The "T" and "Z" are then taken out, as the
    // time is local and not UTC.
    const std::string text = DateTime::FromUnixSeconds(localTime.UnixSeconds()).ToText();
    return ReplaceAll(ReplaceAll(text, "T", " "), "Z", "");
}

BootDependencies NotificationsManager::Dependencies() const { return DependsOn<LockitsManager, SyncManager>(); }

Task<> NotificationsManager::InitializeAsync() {
    // Subscribed before the queue starts, so that a delivery reported during `Initialize` is not
    // missed.
    _subscriptions += _queue->LocalNotificationDelivered.On([this] { OnDelivered(); });
    _queue->Initialize();

    // The notifiers come after the queue's `Initialize`, which loads the saved reminders, as they
    // may want to cancel some of these.
    _notifiers = _container->All<INotificationNotifiers>();
    for (INotificationNotifiers& notifier : _notifiers) notifier.OnAppUnpause();
    _subscriptions +=
        _signals->On<OnApplicationPauseSignal>([this](auto& signal) { OnApplicationPause(signal.IsPause); });
    // What was saved may be of another town. This one tells of its work anew as it begins.
    _subscriptions += _signals->On<GameStartedSignal>([this] {
        CancelPending([](const auto& saved) { return NotificationTypeHelper::IsMechanicNotification(saved.Group); });
    });
    _subscriptions += _signals->On<ProfileDeletedSignal>([this] { OnProfileDeleted(); });
    _subscriptions += _signals->On<LanguageChangedSignal>([this] { OnLanguageChanged(); });
    return {};
}

// The queue is not saved again either, or the next town would be reminded of this one's work.
void NotificationsManager::OnProfileDeleted() {
    if (_queue->IsInitialized()) _queue->CancelAllNotifications();
    Dispose();
}

// The notifiers always work on a queue that is filled: before it is saved, and after it was read again.
void NotificationsManager::OnApplicationPause(bool isPause) {
    if (!isPause) _queue->OnApplicationPause(false);
    for (INotificationNotifiers& notifier : _notifiers)
        Guarded("A notifier failed", [&] { isPause ? notifier.OnAppPause() : notifier.OnAppUnpause(); });
    if (isPause) _queue->OnApplicationPause(true);
}

void NotificationsManager::ScheduleNotification(int id, TimeSpan delay, const NotificationDetails& details) {
    const NotificationPublicScheme* scheme = _notifications->Content().Find(id);
    if (!scheme) return Log::Error("Notification not found. Id {0}", id);
    // A type that the player has switched off is skipped without a log entry, unlike an unknown
    // id.
    if (std::ranges::count(_player->DisabledNotifications(), scheme->Type) > 0 || !_queue->IsInitialized()) return;

    // With a `Delay` of 600 in the balance, a delay of one hour becomes 70 minutes; for a
    // retention type it stays one hour.
    if (!scheme->Type.contains(NotificationTypeHelper::Retention)) delay += std::chrono::seconds(scheme->Delay);

    GameNotification notification = _queue->CreateNotification();
    notification.Id = details.UniqueId.value_or(id);
    const bool isOfUnit = details.Data && details.Data->UnitTitle;
    // For a unit with a title, its translated name is the only parameter, and `TitleParams` is
    // ignored.
    notification.Title = _lockits->Translate(
        scheme->Title, isOfUnit ? std::vector{_lockits->Translate(*details.Data->UnitTitle)} : details.TitleParams);
    notification.Body = _lockits->Translate(scheme->Description, details.DescParams);
    notification.Group = scheme->Type;
    notification.SmallIcon = scheme->SmallIcon;
    notification.LargeIcon = scheme->LargeIcon;
    if (details.Data) notification.UserInfo = UserInfoOf(*details.Data);
    // This comes after `UserInfo` is set, because `DeliverAt` may add the due time to it and a
    // later assignment would wipe that out.
    DeliverAt(notification, _clock->LocalNow() + delay);
    // Without `Reschedule`, the adapter would not save the reminder in a mode that clears the
    // device on return. The reference points into the queue, so it is used at once and not kept.
    _queue->ScheduleNotification(std::move(notification)).Reschedule = true;
}

void NotificationsManager::CancelNotification(int notificationId) {
    if (_queue->IsInitialized()) _queue->CancelNotification(notificationId);
}

void NotificationsManager::CancelNotifications(std::string_view notificationsType) {
    // This goes by the ids of the balance, so reminders under a unique id stay; `CancelPending`
    // looks at the queue itself and reaches those too.
    for (const auto& [id, scheme] : _notifications->Content())
        if (scheme.Type == notificationsType) CancelNotification(id);
}

void NotificationsManager::CancelPending(FunctionRef<bool(const GameNotification&)> isMeant) {
    if (!_queue->IsInitialized()) return;
    // The loop runs over a copy, since each `CancelNotification` erases an entry from the queue.
    // Entries without an id can't be cancelled this way and are passed over.
    for (const PendingNotification& entry : std::vector(_queue->PendingNotifications()))
        if (entry.Notification.Id && isMeant(entry.Notification)) CancelNotification(*entry.Notification.Id);
}

void NotificationsManager::CancelDisabledNotifications() {
    CancelPending([this](const GameNotification& notification) {
        return std::ranges::count(_player->DisabledNotifications(), notification.Group) > 0;
    });
}

void NotificationsManager::CancelNotificationsOfUnit(int index) {
    CancelPending(
        [&](const GameNotification& notification) { return notification.UserInfo[UnitInstanceId] == Value(index); });
}

// Some are due only in days, and were queued by an earlier run. One whose parameters are no longer known stays as it
// is.
void NotificationsManager::OnLanguageChanged() {
    if (!_queue->IsInitialized()) return;
    _queue->Reword([this](GameNotification& waiting) {
        const NotificationPublicScheme* scheme = SchemeOf(waiting);
        if (!scheme) return;
        const Value& unit = waiting.UserInfo[UnitTitle];
        std::string title =
            _lockits->Translate(scheme->Title, unit.IsText() ? std::vector{_lockits->Translate(unit.AsText())}
                                                             : std::vector<std::string>());
        // A "{0}" left in the text means that the title needed a parameter. Only a unit's key is
        // kept in `UserInfo`, not the `TitleParams`, so the old wording stays.
        if (title.contains("{0}")) return;
        waiting.Title = std::move(title);
        waiting.Body = _lockits->Translate(scheme->Description);
    });
}

const NotificationPublicScheme* NotificationsManager::SchemeOf(const GameNotification& notification) const {
    const int id = notification.Id.value_or(0);
    // The id is tried as it is and then as a unique one: 120003 / 10000 gives the entry 12. The
    // type must match as well, since a unique id might happen to equal another entry's id.
    for (const int known : {id, id / InstancesOfOneId}) {
        const NotificationPublicScheme* scheme = _notifications->Content().Find(known);
        if (scheme && scheme->Type == notification.Group) return scheme;
    }
    return nullptr;
}

void NotificationsManager::OnDelivered() {
    _signals->Fire(
        AnalyticsCustomEventSignal("Transitio_by_notification").Add("Time", LocalTimeText(_clock->LocalNow())));
}

}  // namespace Ombrel::Engine
