#pragma once

#include "kit/base/files.h"

namespace Ombrel::Tuppet {

/// Keeps every other run of the game out of a folder. The system holds the lock, so a run that is killed leaves none
/// behind, and the folder may be emptied meanwhile.
class FolderLock {
public:
    /// Makes the folder if it is missing. Fails at once when another run holds it.
    static Result<FolderLock> Take(const Path& folder);

    FolderLock(FolderLock&& other) noexcept : _descriptor(std::exchange(other._descriptor, -1)) {}
    ~FolderLock();

private:
    explicit FolderLock(int descriptor) : _descriptor(descriptor) {}

    int _descriptor;
};

}  // namespace Ombrel::Tuppet
