// The form of "notifications.bin", in which scheduled reminders outlive a run of the game:
//
//     file      version (byte, 3), count (int32), the records
//     record    has id (byte), [id (int32)], the device's id (int32, from version 3), title, body, subtitle, group,
//               user data (a text with JSON, from version 2), has badge (byte), [badge (int32)], time (int64)
//     text      its length in groups of 7 bits, the lowest first, then its UTF-8
//
// Numbers are little-endian. The time is local, in steps of 100 ns since the year 1 began; 0 stands for none.
#pragma once

#include "kit/base/files.h"
#include "platform/engine/reminders/game_notification.h"

namespace Ombrel::Engine::NotificationsFile {

/// What is still to come. One without a time stood on the desktop when the game ended.
inline constexpr auto Name = "notifications.bin";
/// The one on which the player has clicked while the game was closed.
inline constexpr auto ClickedName = "clicked_notification.bin";

std::string Serialize(std::span<const GameNotification> notifications);

/// Each record is read into a copy of `blank`. A damaged file is refused as a whole.
Result<std::vector<GameNotification>> Deserialize(std::string_view bytes, const GameNotification& blank = {});

/// None where the file is missing or damaged.
std::vector<GameNotification> Load(const Files& files, const Path& file, const GameNotification& blank = {});

}  // namespace Ombrel::Engine::NotificationsFile
