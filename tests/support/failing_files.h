#pragma once

#include <atomic>
#include <cerrno>

#include "kit/base/files.h"

namespace Ombrel::Kit {

/// The real disk, until it is told to refuse one step of writing.
class FailingFiles : public Files {
public:
    /// Counted from 1 and from now on; each file takes three steps, or two where it need not be synced. Refused bytes
    /// are half written.
    void RefuseStep(int step) { _stepsLeft = step; }
    bool HasRefused() const { return _stepsLeft <= 0; }

protected:
    bool Append(int descriptor, std::string_view bytes) const override {
        const std::size_t half = bytes.size() / 2;
        return Files::Append(descriptor, bytes.substr(0, half)) && Allows() &&
               Files::Append(descriptor, bytes.substr(half));
    }
    bool Sync(int descriptor) const override { return Allows() && Files::Sync(descriptor); }
    bool Rename(const Path& from, const Path& to) const override { return Allows() && Files::Rename(from, to); }

private:
    bool Allows() const {
        errno = ENOSPC;
        return --_stepsLeft != 0;
    }

    mutable std::atomic<int> _stepsLeft = std::numeric_limits<int>::max();
};

}  // namespace Ombrel::Kit
