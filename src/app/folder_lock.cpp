/*
 * Holds a folder by an flock on the directory itself: `Take` hands the open descriptor to its
 * caller, and the lock lasts until the destructor closes it.
 */
#include "app/folder_lock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cstring>

#include "kit/base/text.h"

namespace Ombrel::Tuppet {

Result<FolderLock> FolderLock::Take(const Path& folder) {
    std::error_code error;
    std::filesystem::create_directories(folder, error);
    if (error) return Failure(Format("{0}: {1}", folder.string(), error.message()));

    FolderLock lock(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC));
    if (lock._descriptor >= 0 && flock(lock._descriptor, LOCK_EX | LOCK_NB) == 0) return lock;

    // Copied at once, since later calls may overwrite errno; it comes from open or flock,
    // whichever failed.
    const int reason = errno;
    if (reason != EWOULDBLOCK) return Failure(Format("{0}: {1}", folder.string(), std::strerror(reason)));
    return Failure(Format("The game is already running on {0}.\nClose it, or choose another folder with --data DIR.",
                          folder.string()));
}

FolderLock::~FolderLock() {
    if (_descriptor >= 0) close(_descriptor);
}

}  // namespace Ombrel::Tuppet
