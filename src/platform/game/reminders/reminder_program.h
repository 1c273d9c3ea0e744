#pragma once

#include "kit/base/date_time.h"
#include "kit/base/files.h"

namespace Ombrel::Tuppet {

/// The small program that goes on reminding a player after the game has ended (program/main.cpp). It shows what
/// "notifications.bin" still holds, and a click starts the game. It ends with the last reminder, with the next start,
/// with the desktop's session, and when the player's folder is gone.
///
/// It holds a lock in that folder, so there is at most one for each player. Call these only while the game holds the
/// folder itself: then none can begin unseen beside the next run.
namespace ReminderProgram {

/// Its lock is that on this file, which holds its process's number.
inline constexpr auto LockName = "reminders.lock";
/// The descriptor of the locked file, as the program inherits it.
inline constexpr int LockDescriptor = 3;

struct Order {
    Path PlayerFolder;
    /// How far the game's clock is ahead of the device's.
    TimeSpan Lead{};
    /// The command that a click starts, with its words.
    std::vector<std::string> Game;
};

/// Does nothing while one runs already. The program lies beside the game's own.
void Leave(const Order& order);

/// Ends the one that an earlier run has left. It takes the notices that it shows with it.
void End(const Path& playerFolder);

}  // namespace ReminderProgram

}  // namespace Ombrel::Tuppet
