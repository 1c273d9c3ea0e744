#pragma once

#include "platform/engine/reminders/game_notification.h"

namespace Ombrel::Engine {

/// The types of reminder, as the balance names them.
namespace NotificationTypeHelper {

inline constexpr std::string_view Delivery = "delivery";
inline constexpr std::string_view Build = "build";
inline constexpr std::string_view Friends = "friends";
inline constexpr std::string_view Crafting = "crafting";
inline constexpr std::string_view Feed = "feed";
inline constexpr std::string_view Port = "port";
inline constexpr std::string_view Field = "field";
inline constexpr std::string_view Comeback = "comeback";
inline constexpr std::string_view Retention = "retention";

/// Whether it tells of finished work, rather than only asking the player back.
bool IsMechanicNotification(std::string_view type);

/// Of those that are due at the same time, lower ones are delivered first; a type without a place gets the largest
/// `int`.
int GetMechanicPriorityIndex(std::string_view type);

}  // namespace NotificationTypeHelper

/// Nobody is reminded between 22:00 and 10:00 local time: such a moment becomes the next 10:00.
DateTime GetAppropriateDeliveryTime(DateTime localTime);

/// Has the reminder come then, or once nobody sleeps any more. By that morning the player may have seen to it himself,
/// so it goes on knowing its `DueTimeOf`.
void DeliverAt(GameNotification& notification, DateTime localTime);

/// When that happens of which it tells.
std::optional<DateTime> DueTimeOf(const GameNotification& notification);

}  // namespace Ombrel::Engine
