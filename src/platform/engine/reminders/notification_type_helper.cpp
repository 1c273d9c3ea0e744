#include "platform/engine/reminders/notification_type_helper.h"

namespace Ombrel::Engine {

namespace NotificationTypeHelper {
namespace {

constexpr std::array MechanicsByPriority{Delivery, Build, Friends, Crafting, Feed, Port, Field};

}  // namespace

bool IsMechanicNotification(std::string_view type) {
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
    if (localTime.TimeOfDay() < Morning) return localTime.Date() + Morning;
    if (localTime.TimeOfDay() >= Night) return localTime.Date() + std::chrono::days(1) + Morning;
    return localTime;
}

}  // namespace Ombrel::Engine
