/*
 * Sorts reminder types into mechanics and the rest, and keeps delivery times out of the night.
 * `DeliverAt` moves a reminder and, when the night shifts it, stores the moment it was due in
 * `UserInfo`. `DueTimeOf` reads that back, and otherwise takes the delivery time itself.
 */
#include "platform/engine/reminders/notification_type_helper.h"

namespace Ombrel::Engine {
namespace {

/// Among the user data, only where the quiet hours have put a reminder off.
constexpr auto DueTime = "DueTime";

}  // namespace

namespace NotificationTypeHelper {
namespace {

constexpr std::array MechanicsByPriority{Delivery, Build, Friends, Crafting, Feed, Port, Field};

}  // namespace

bool IsMechanicNotification(std::string_view type) {
    // A part of the name is enough here, so "build_big" counts as a mechanic, while
    // `GetMechanicPriorityIndex` takes only the whole name.
    return std::ranges::any_of(MechanicsByPriority, [&](std::string_view mechanic) { return type.contains(mechanic); });
}

int GetMechanicPriorityIndex(std::string_view type) {
    const auto found = std::ranges::find(MechanicsByPriority, type);
    if (found == MechanicsByPriority.end()) return std::numeric_limits<int>::max();
    return static_cast<int>(found - MechanicsByPriority.begin()) + 1;
}

}  // namespace NotificationTypeHelper

DateTime GetAppropriateDeliveryTime(DateTime localTime) {
    constexpr std::chrono::hours Morning{10}, Night{22};
    // 03:00 becomes 10:00 of the same day and 23:30 that of the next; 10:00 itself stays, 22:00
    // moves.
    if (localTime.TimeOfDay() < Morning) return localTime.Date() + Morning;
    if (localTime.TimeOfDay() >= Night) return localTime.Date() + std::chrono::days(1) + Morning;
    return localTime;
}

void DeliverAt(GameNotification& notification, DateTime localTime) {
    // This must be read before `DeliveryTime` is overwritten, as `DueTimeOf` falls back on it. A
    // stored `DueTime` wins, so a second shift keeps the first moment.
    const DateTime due = DueTimeOf(notification).value_or(localTime);
    notification.DeliveryTime = GetAppropriateDeliveryTime(localTime);
    if (notification.DeliveryTime == localTime) return;
    if (!notification.UserInfo.IsMap()) notification.UserInfo = Value::Map();
    notification.UserInfo.AsMap().Set(DueTime, due.ToText());
}

std::optional<DateTime> DueTimeOf(const GameNotification& notification) {
    const Value& due = notification.UserInfo[DueTime];
    return due.IsText() ? DateTime::Parse(due.AsText()) : notification.DeliveryTime;
}

}  // namespace Ombrel::Engine
