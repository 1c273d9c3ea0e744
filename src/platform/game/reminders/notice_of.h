#pragma once

#include "platform/engine/reminders/desktop_notices.h"
#include "platform/engine/reminders/game_notification.h"

namespace Ombrel::Tuppet {

/// A reminder as the desktop shows it, whether the game or its `ReminderProgram` does.
inline Engine::DesktopNotices::Notice NoticeOf(const Engine::GameNotification& reminder) {
    const std::string body = reminder.Subtitle.empty() ? reminder.Body : reminder.Subtitle + '\n' + reminder.Body;
    return {"Tuppet", reminder.Title, body, "x-tuppet." + reminder.Group};
}

}  // namespace Ombrel::Tuppet
