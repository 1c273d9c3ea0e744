#pragma once

#include "kit/base/clock.h"
#include "kit/base/files.h"

namespace Ombrel::Kit {

/// The one clock of a game and of the server that runs inside it. It is the device's clock plus a lead, which grows
/// by skipping and is kept over a restart. Any thread may read it; the main thread moves it.
class SharedClock : public Clock {
public:
    enum class Pace {
        Device,
        /// It stands still but for `PassFrame`, and its zone is UTC: nothing depends on the machine.
        Frames,
    };

    /// The lead is kept in `leadFile`; with an empty path it ends with the run.
    SharedClock(Pace pace, Path leadFile);
    ~SharedClock() override { SaveLead(); }

    DateTime UtcNow() const override;
    std::chrono::seconds BaseUtcOffset() const override;
    std::chrono::seconds DaylightSaving() const override;
    TimeSpan Uptime() const override;

    /// This much time passes at once, as it does while a device sleeps.
    void Skip(TimeSpan span);

    /// Shows another date from now on; no time has passed.
    void Set(DateTime now);

    /// Call before each frame. What `speed` adds goes to the date only: the uptime stays that of the device, and
    /// whoever counts by it adds the time scale by himself.
    void PassFrame(double realSeconds, float speed);

private:
    void SaveLead();

    const Pace _pace;
    const Path _leadFile;
    const SystemClock _device;
    const DateTime _deviceAtStart = _device.UtcNow();
    std::atomic<TimeSpan> _lead{};
    std::atomic<TimeSpan> _skipped{};
    std::atomic<TimeSpan> _frames{};
    TimeSpan _savedLead{};
    double _secondsUnsaved = 0;
};

}  // namespace Ombrel::Kit
