// tuppet_reminders FOLDER LEAD GAME [WORD]...
//
// What the game leaves behind at its end. It sleeps until the next reminder of that player's folder is due and shows it
// on the desktop. A click starts GAME. See reminder_program.h.
#include <fcntl.h>
#include <poll.h>
#include <sys/signalfd.h>
#include <sys/stat.h>
#include <unistd.h>

#include <csignal>

#include "kit/base/clock.h"
#include "platform/engine/reminders/notifications_file.h"
#include "platform/game/reminders/notice_of.h"
#include "platform/game/reminders/reminder_program.h"

namespace Ombrel::Tuppet {
namespace {

using namespace std::chrono_literals;
using Engine::DesktopNotices;
using Engine::GameNotification;
namespace NotificationsFile = Engine::NotificationsFile;

/// The player may set the clock, the device may sleep, and a folder may go: none of these wakes a program.
constexpr auto LongestSleep = 60s;

/// So long somebody may still click on the last one. A service that was restarted never tells of its end.
constexpr auto LongestStay = 24h;

class Reminders {
public:
    explicit Reminders(ReminderProgram::Order order) : _order(std::move(order)) {}

    /// Tells whether the player wants to play.
    bool Watch() {
        Load();
        if (_waiting.empty() || !_notices.Connect()) return false;
        bool isClicked = false;
        while (!isClicked && IsNeeded()) {
            ShowDue();
            isClicked = WasClicked();
            if (!isClicked && !Sleep()) break;
        }
        for (const auto& [number, reminder] : _shown) _notices.Close(number);
        return isClicked;
    }

private:
    DateTime Now() const { return _clock.LocalNow() + _order.Lead; }

    void Load() {
        _waiting = NotificationsFile::Load(Files(), _order.PlayerFolder / NotificationsFile::Name);
        std::erase_if(_waiting, [now = Now()](const GameNotification& saved) {
            return saved.DeliveryTime && saved.DeliveryTime <= now;
        });
    }

    bool IsNeeded() const {
        const bool mayBeClicked = !_shown.empty() && Now() < _lastShown + LongestStay;
        return (!_waiting.empty() || mayBeClicked) && IsFolderThere();
    }

    /// Another folder of that name is another town's.
    bool IsFolderThere() const {
        struct stat locked{}, there{};
        return fstat(ReminderProgram::LockDescriptor, &locked) == 0 &&
               stat((_order.PlayerFolder / ReminderProgram::LockName).c_str(), &there) == 0 &&
               locked.st_ino == there.st_ino && locked.st_dev == there.st_dev;
    }

    void ShowDue() {
        std::erase_if(_waiting, [this, now = Now()](const GameNotification& reminder) {
            if (reminder.DeliveryTime > now) return false;
            if (const Result<std::uint32_t> number = _notices.Show(NoticeOf(reminder))) _shown[*number] = reminder;
            _lastShown = now;
            return true;
        });
    }

    /// The game that starts then finds out which one it was.
    bool WasClicked() {
        for (const auto& [number, isClick] : _notices.TakeAnswers()) {
            const auto answered = _shown.extract(number);
            if (!answered || !isClick) continue;
            std::ignore = Files().Write(_order.PlayerFolder / NotificationsFile::ClickedName,
                                        NotificationsFile::Serialize({&answered.mapped(), 1}));
            return true;
        }
        return false;
    }

    /// Until a reminder may be due or the desktop has news. Tells whether to go on.
    bool Sleep() const {
        if (!_notices.IsConnected()) return false;
        std::chrono::milliseconds left = LongestSleep;
        for (const GameNotification& reminder : _waiting)
            left = std::min(left, std::chrono::ceil<std::chrono::milliseconds>(*reminder.DeliveryTime - Now()));
        pollfd events[] = {{_endSignals, POLLIN, 0}, {_notices.Descriptor(), POLLIN, 0}};
        return poll(events, std::size(events), static_cast<int>(std::max(left, 0ms).count())) == 0 ||
               events[0].revents == 0;
    }

    static int ListenForEnd() {
        sigset_t signals;
        sigemptyset(&signals);
        for (const int signal : {SIGTERM, SIGINT, SIGHUP}) sigaddset(&signals, signal);
        sigprocmask(SIG_BLOCK, &signals, nullptr);
        return signalfd(-1, &signals, SFD_CLOEXEC);
    }

    const ReminderProgram::Order _order;
    const int _endSignals = ListenForEnd();
    const SystemClock _clock;
    DesktopNotices _notices{DesktopNotices::SessionBusAddress()};
    std::vector<GameNotification> _waiting;
    std::map<std::uint32_t, GameNotification> _shown;
    DateTime _lastShown;
};

/// The game takes this program's place, and the lock is free again.
void Become(char** command) {
    sigset_t none;
    sigemptyset(&none);
    sigprocmask(SIG_SETMASK, &none, nullptr);
    execv(command[0], command);
}

}  // namespace
}  // namespace Ombrel::Tuppet

int main(int count, char** words) {
    using namespace Ombrel::Tuppet;

    constexpr int FirstOfGame = 3;
    const std::string number = std::to_string(getpid());
    if (count <= FirstOfGame || fcntl(ReminderProgram::LockDescriptor, F_SETFD, FD_CLOEXEC) != 0 ||
        pwrite(ReminderProgram::LockDescriptor, number.data(), number.size(), 0) < 0)
        return 2;
    if (Reminders({words[1], TimeSpan(std::atoll(words[2])), {}}).Watch()) Become(words + FirstOfGame);
    return 0;
}
