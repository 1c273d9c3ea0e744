#include "platform/game/reminders/reminder_program.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/file.h>
#include <unistd.h>

#include <csignal>
#include <cstring>
#include <thread>

#include "kit/base/log.h"

namespace Ombrel::Tuppet::ReminderProgram {
namespace {

using namespace std::chrono_literals;

constexpr auto ProgramName = "tuppet_reminders";

class LockFile {
public:
    /// `flags` may make the file.
    LockFile(const Path& playerFolder, int flags)
        : Descriptor(open((playerFolder / LockName).c_str(), O_RDWR | O_CLOEXEC | flags, 0600)) {}
    LockFile(const LockFile&) = delete;
    ~LockFile() {
        if (Descriptor >= 0) close(Descriptor);
    }

    bool TryTake() const { return flock(Descriptor, LOCK_EX | LOCK_NB) == 0; }

    /// Of the program that holds it; 0 while that has just begun.
    pid_t Holder() const {
        char digits[16]{};
        const ssize_t length = pread(Descriptor, digits, sizeof digits - 1, 0);
        return length > 0 ? std::max(0, std::atoi(digits)) : 0;
    }

    const int Descriptor;
};

/// How the program starts: in a session of its own, so that no terminal waits for it or takes it along, and with
/// nothing of the game but the lock.
struct Detached {
    Detached(int lock) {
        posix_spawn_file_actions_init(&Files);
        posix_spawn_file_actions_adddup2(&Files, lock, LockDescriptor);
        for (const int standard : {STDIN_FILENO, STDOUT_FILENO, STDERR_FILENO})
            posix_spawn_file_actions_addopen(&Files, standard, "/dev/null", O_RDWR, 0);
        posix_spawn_file_actions_addclosefrom_np(&Files, LockDescriptor + 1);

        sigset_t none, all;
        sigemptyset(&none);
        sigfillset(&all);
        posix_spawnattr_init(&Attributes);
        posix_spawnattr_setsigmask(&Attributes, &none);
        posix_spawnattr_setsigdefault(&Attributes, &all);
        posix_spawnattr_setflags(&Attributes, POSIX_SPAWN_SETSID | POSIX_SPAWN_SETSIGMASK | POSIX_SPAWN_SETSIGDEF);
    }
    Detached(const Detached&) = delete;
    ~Detached() {
        posix_spawn_file_actions_destroy(&Files);
        posix_spawnattr_destroy(&Attributes);
    }

    posix_spawn_file_actions_t Files;
    posix_spawnattr_t Attributes;
};

}  // namespace

void Leave(const Order& order) {
    const LockFile lock(order.PlayerFolder, O_CREAT);
    if (lock.Descriptor < 0 || !lock.TryTake()) return;
    // The number of an earlier one may be anybody's by now.
    if (ftruncate(lock.Descriptor, 0) != 0) return;

    std::vector<std::string> words{
        (std::filesystem::read_symlink("/proc/self/exe").parent_path() / ProgramName).string(),
        order.PlayerFolder.string(), std::to_string(order.Lead.count())};
    words.insert(words.end(), order.Game.begin(), order.Game.end());
    std::vector<char*> command;
    for (std::string& word : words) command.push_back(word.data());
    command.push_back(nullptr);

    const Detached detached(lock.Descriptor);
    pid_t id = 0;
    if (const int error = posix_spawn(&id, command[0], &detached.Files, &detached.Attributes, command.data(), environ))
        Log::Warning("No reminders will come while the game is closed: {0}: {1}", words[0], std::strerror(error));
}

void End(const Path& playerFolder) {
    const LockFile lock(playerFolder, 0);
    if (lock.Descriptor < 0) return;

    // It may be talking to a desktop that does not answer.
    constexpr std::chrono::milliseconds Patience = 1s, Pause = 10ms;
    for (std::chrono::milliseconds waited{}; !lock.TryTake() && waited < 2 * Patience; waited += Pause) {
        if (const pid_t holder = lock.Holder()) kill(holder, waited < Patience ? SIGTERM : SIGKILL);
        std::this_thread::sleep_for(Pause);
    }
}

}  // namespace Ombrel::Tuppet::ReminderProgram
