/*
 * Holds reminders while the player is here and gives them to the device when he leaves. In queue
 * mode a scheduled reminder only joins `_pending`; backgrounding then thins, spaces and hands over
 * the queue and saves what the device took. Foregrounding rebuilds `_pending` from that file and
 * from `_heldBack`, and drops what has fallen due. Expiry goes by `DueTimeOf`, delivery by
 * `DeliveryTime`, and the two differ after a quiet night. Nothing here may touch the device before
 * `Initialize` has found a platform.
 */
#include "platform/engine/reminders/notifications_platform_adapter.h"

#include "core/engine/signals/time_signals.h"
#include "kit/base/clock.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/device/device_info.h"
#include "platform/engine/reminders/notification_type_helper.h"
#include "platform/engine/reminders/notifications_file.h"

namespace Ombrel::Engine {
namespace {

using namespace NotificationTypeHelper;

// When the player leaves at 12:00:00, a reminder due at 12:00:01 is dropped, and one due at
// 12:00:02 stays.
constexpr std::chrono::seconds MinimumLeadTime{2};

int IdFromTime(DateTime now) {
    // The remainder keeps the id from 0 to one below the largest `int`, so it is never negative.
    // Equal time texts give equal ids.
    return static_cast<int>(std::hash<std::string>()(now.ToText()) % std::numeric_limits<int>::max());
}

bool IsWaiting(const PendingNotification& entry) {
    return !entry.Notification.Scheduled && entry.Notification.DeliveryTime;
}

/// Whether the quiet hours have moved it to a morning.
bool WasPutOff(const GameNotification& reminder) { return DueTimeOf(reminder) != reminder.DeliveryTime; }

/// Of those that are due at once, the weightier mechanic comes first.
std::pair<std::optional<DateTime>, int> TurnOf(const GameNotification& reminder) {
    // Pairs compare the time first. At 12:00 a "delivery" with 1 precedes a "build" with 2, and a
    // type without a place comes last.
    return {reminder.DeliveryTime, GetMechanicPriorityIndex(reminder.Group)};
}

/// Those that wait for the device, the earliest first.
std::vector<GameNotification*> WaitingByTime(std::vector<PendingNotification>& pending) {
    // The pointers lead into `pending` and are valid only until it grows, shrinks or is reordered.
    // The stable sort leaves reminders of equal time in the order of the queue.
    std::vector<GameNotification*> waiting;
    for (PendingNotification& entry : pending)
        if (IsWaiting(entry)) waiting.push_back(&entry.Notification);
    std::ranges::stable_sort(waiting, {}, &GameNotification::DeliveryTime);
    return waiting;
}

}  // namespace

void NotificationsPlatformAdapter::Initialize() {
    // Without a bound platform the adapter stays uninitialized: `OnApplicationPause` then does
    // nothing, and `Device` throws.
    if (!_platform.TryGet()) return;

    _isInitialized = true;
    _subscriptions += Device().NotificationReceived.On([this](const GameNotification& opened) { OnOpened(opened); });
    Device().Initialize();
    OnForegrounding();
    _subscriptions += _signals->On<EverySecondSignal>([this] { RemoveExpired(); });
}

void NotificationsPlatformAdapter::Dispose() {
    _subscriptions.Clear();
    _isInForeground = false;
}

IGameNotificationsPlatform& NotificationsPlatformAdapter::Device() const {
    if (!_isInitialized) throw std::logic_error("Must call Initialize() first.");
    return *_platform;
}

PendingNotification& NotificationsPlatformAdapter::ScheduleNotification(GameNotification notification) {
    IGameNotificationsPlatform& device = Device();
    // Outside queue mode the device gets it at once. One without a time goes there too, and what
    // the device throws for it leaves the queue unchanged. The returned reference is valid until
    // `_pending` changes.
    if (!Has(OperatingMode::Queue) || !notification.DeliveryTime)
        notification.SystemId = device.ScheduleNotification(notification);
    else if (!notification.Id)
        notification.Id = IdFromTime(_clock->LocalNow());
    return _pending.emplace_back(std::move(notification));
}

void NotificationsPlatformAdapter::CancelNotification(int id) {
    IGameNotificationsPlatform& device = Device();
    // Only the first entry with this id is cancelled; an unknown id changes nothing.
    const auto found = std::ranges::find_if(_pending, [&](const auto& entry) { return entry.Notification.Id == id; });
    if (found == _pending.end()) return;
    device.CancelNotification(found->Notification.SystemId);
    _pending.erase(found);
}

void NotificationsPlatformAdapter::CancelAllNotifications() {
    Device().CancelAllScheduledNotifications();
    _pending.clear();
}

void NotificationsPlatformAdapter::Reword(FunctionRef<void(GameNotification&)> word) {
    // `word` gets the live entries, so it must not schedule or cancel: that would change
    // `_pending` under the loop.
    for (PendingNotification& entry : _pending) word(entry.Notification);
}

void NotificationsPlatformAdapter::OnApplicationPause(bool isPause) {
    if (!_isInitialized) return;
    _isInForeground = !isPause;
    isPause ? OnBackgrounding() : OnForegrounding();
}

void NotificationsPlatformAdapter::OnForegrounding() {
    Device().DismissAllDisplayedNotifications();
    // What the device was given is forgotten here and comes back from the file below; keeping it
    // would double it. Those held back are in no file, so they return from memory.
    _pending = std::exchange(_heldBack, {});
    Device().OnForeground();

    std::vector<GameNotification> saved = NotificationsFile::Load(*_files, File(), CreateNotification());
    const DateTime now = _clock->LocalNow();
    // Something due at 23:00 but put off to 10:00 is already dropped when the player returns at
    // 08:00, as he can see to it himself. An empty time compares as less than `now`, so reminders
    // without one go too.
    std::erase_if(saved, [now](const GameNotification& loaded) { return DueTimeOf(loaded) <= now; });
    std::erase_if(_pending, [now](const auto& entry) { return DueTimeOf(entry.Notification) <= now; });

    if (!Has(OperatingMode::ClearOnForegrounding)) {
        for (GameNotification& loaded : saved) _pending.emplace_back(std::move(loaded));
        return;
    }
    Device().CancelAllScheduledNotifications();
    if (!Has(OperatingMode::RescheduleAfterClearing)) return;
    for (GameNotification& loaded : saved) {
        // The device has just been cleared, so the old id no longer means anything. In queue mode
        // the reminder now waits without one until the player leaves.
        loaded.SystemId = 0;
        ScheduleNotification(std::move(loaded)).Reschedule = true;
    }
}

void NotificationsPlatformAdapter::OnBackgrounding() {
    Device().OnBackground();
    if (Has(OperatingMode::Queue)) {
        // The order matters. Late reminders go before grouping, or one of them could take its
        // mechanic's only place. Spacing comes before the badges, so that their numbers follow the
        // final times, and saving comes last, as it keeps only what the device has accepted.
        TakeBackReloaded();
        DropWhatIsDueTooSoon();
        GroupMechanicNotifications();
        SpaceMechanicNotifications();
        const bool areBadgesNumbered = TryNumberBadges();
        HandOverQueue();
        // The numbers hold for this departure only. Left in place, they would be saved, and
        // `TryNumberBadges` would later take them for badges set by the game.
        if (areBadgesNumbered)
            for (PendingNotification& entry : _pending) entry.Notification.BadgeNumber.reset();
    }
    Save();
}

// Where nothing is cleared on coming back, the device still holds what the file has brought into the queue again.
void NotificationsPlatformAdapter::TakeBackReloaded() {
    // Otherwise `HandOverQueue` would schedule the same reminder a second time.
    for (GameNotification* waiting : WaitingByTime(_pending))
        if (waiting->SystemId != 0) Device().CancelNotification(std::exchange(waiting->SystemId, 0));
}

void NotificationsPlatformAdapter::DropWhatIsDueTooSoon() {
    std::erase_if(_pending, [earliest = _clock->LocalNow() + MinimumLeadTime](const PendingNotification& entry) {
        return IsWaiting(entry) && DueTimeOf(entry.Notification) < earliest;
    });
}

// The earliest of each mechanic reaches the device. The others wait for the next time that the player leaves.
void NotificationsPlatformAdapter::GroupMechanicNotifications() {
    std::vector<PendingNotification> queue = std::exchange(_pending, {});
    std::ranges::stable_sort(queue, {}, [](const PendingNotification& entry) { return TurnOf(entry.Notification); });

    std::set<std::string> groups;
    for (PendingNotification& entry : queue) {
        const std::string& group = entry.Notification.Group;
        // Of two "build" reminders at 12:00 and 15:00, the second finds its group taken and is
        // held back. Other types never enter `groups`, so all of them pass.
        const bool isHeldBack = IsMechanicNotification(group) && !groups.insert(group).second;
        (isHeldBack ? _heldBack : _pending).push_back(std::move(entry));
    }
}

// Each may be put off, but never brought forward: it would tell of work that is not finished. One that has to wait goes
// back among the others, so it keeps nobody waiting who comes before its new time.
void NotificationsPlatformAdapter::SpaceMechanicNotifications() {
    std::vector<GameNotification*> waiting = WaitingByTime(_pending);
    std::erase_if(waiting, [](const GameNotification* reminder) { return !IsMechanicNotification(reminder->Group); });

    // Both start at the beginning of the calendar, so the first reminder is never moved. With an
    // `Interval()` of 30 minutes, a delivery at 12:00, a build at 12:10 and a port at 12:20 end up
    // at 12:00, 12:30 and 13:00: build and port both move to 12:30, where build has the better
    // place.
    DateTime next, nextOfMorning;
    while (!waiting.empty()) {
        const auto first =
            std::ranges::min_element(waiting, {}, [](const GameNotification* reminder) { return TurnOf(*reminder); });
        GameNotification& reminder = **first;
        const bool isOfNight = WasPutOff(reminder);
        // Reminders put off to a morning also keep `MorningInterval()` among themselves. One that
        // spacing itself pushes past 22:00 becomes such a reminder and is checked again in the
        // next round.
        const DateTime earliest = isOfNight ? std::max(next, nextOfMorning) : next;
        if (reminder.DeliveryTime < earliest) {
            DeliverAt(reminder, earliest);
            continue;
        }
        next = *reminder.DeliveryTime + Interval();
        if (isOfNight) nextOfMorning = *reminder.DeliveryTime + MorningInterval();
        waiting.erase(first);
    }
}

bool NotificationsPlatformAdapter::TryNumberBadges() {
    const auto hasBadge = [](const PendingNotification& entry) { return entry.Notification.BadgeNumber.has_value(); };
    // One badge set by the game is enough to leave them all alone. The caller then resets nothing.
    if (!_settings.AutoBadging || std::ranges::any_of(_pending, hasBadge)) return false;

    for (int number = 0; GameNotification * waiting : WaitingByTime(_pending)) waiting->BadgeNumber = ++number;
    return true;
}

void NotificationsPlatformAdapter::HandOverQueue() {
    DateTime last;
    for (GameNotification* waiting : WaitingByTime(_pending)) {
        if (!IsMechanicNotification(waiting->Group)) {
            // Mechanics are already spaced and neither wait here nor move `last`. Other types are
            // skipped, not put off: with 30 minutes between them, one at 12:10 after one at 12:00
            // is not scheduled, so `Save` leaves it out and the next foregrounding drops it.
            if (waiting->DeliveryTime < last + Interval()) continue;
            last = *waiting->DeliveryTime;
        }
        waiting->SystemId = Device().ScheduleNotification(*waiting);
    }
}

void NotificationsPlatformAdapter::RemoveExpired() {
    if (_pending.empty() || !Has(OperatingMode::Queue)) return;

    const auto expired = std::ranges::stable_partition(_pending, [now = _clock->LocalNow()](const auto& entry) {
        // A reminder without a time never expires, and one due exactly now stays for another
        // second.
        return DueTimeOf(entry.Notification).value_or(now) >= now;
    });
    // Copied out and erased before the event fires, so that a listener may schedule or cancel
    // without disturbing the loop. The events go from the last entry to the first.
    const std::vector<PendingNotification> removed(expired.begin(), expired.end());
    _pending.erase(expired.begin(), expired.end());
    for (auto entry = removed.rbegin(); entry != removed.rend(); ++entry) LocalNotificationExpired.Fire(*entry);
}

void NotificationsPlatformAdapter::OnOpened(const GameNotification& opened) {
    // Reports are ignored while the game is in the background, and after `Dispose`.
    if (!_isInForeground) return;

    PendingNotification delivered{opened};
    const auto found = std::ranges::find(_pending, opened.Id, [](const auto& entry) { return entry.Notification.Id; });
    if (found != _pending.end()) {
        delivered = std::move(*found);
        _pending.erase(found);
    }
    // The entry has left the queue by now, so listeners no longer find it there.
    LocalNotificationDelivered.Fire(delivered);
}

Path NotificationsPlatformAdapter::File() const { return _deviceInfo->DataFolder / NotificationsFile::Name; }

void NotificationsPlatformAdapter::Save() const {
    // Where coming back clears the device, only reminders that would be scheduled again are worth
    // saving. Otherwise everything that the device holds is kept.
    const bool isClearing = Has(OperatingMode::ClearOnForegrounding);
    std::vector<GameNotification> kept;
    for (const auto& [notification, reschedule] : _pending)
        if (notification.Scheduled && (!isClearing || (reschedule && Has(OperatingMode::RescheduleAfterClearing))))
            kept.push_back(notification);

    // Written even when `kept` is empty, or the reminders of an earlier departure would come back
    // from the old file.
    if (const Result<> written = _files->Write(File(), NotificationsFile::Serialize(kept)); !written)
        Log::Error(written.error());
}

}  // namespace Ombrel::Engine
