/*
 * Tells the time as a base plus a lead. The base is the device's clock or, with `Pace::Frames`, a
 * start time plus the frames counted so far. Skips, a newly set date and frames at another speed
 * than 1 change the lead, which goes to a file so that the next run carries on from it.
 */
#include "kit/device/shared_clock.h"

#include "kit/base/log.h"
#include "kit/base/records/json.h"

namespace Ombrel::Kit {
namespace {

/// So much of a fast run's lead can be lost in a crash.
constexpr double SecondsBetweenSaves = 5;

/// A century: a longer lead is damage, and would overflow the date.
constexpr double LongestLead = 100 * 365.25 * 86400;

struct StoredLead {
    double LeadSeconds = 0;
};
RECORD(StoredLead, LeadSeconds)

TimeSpan SpanOf(double seconds) { return std::chrono::round<TimeSpan>(std::chrono::duration<double>(seconds)); }

// Loads and stores in two steps, so additions must not run at the same time on two threads;
// reading meanwhile is fine.
void Add(std::atomic<TimeSpan>& sum, TimeSpan span) { sum = sum.load() + span; }

TimeSpan ReadLead(const Path& file) {
    if (file.empty() || !Files().Exists(file)) return {};
    const Result<std::string> json = Files().Read(file);
    const Result<StoredLead> stored = json ? ParseJson<StoredLead>(*json, file.string()) : Failure(json.error());
    // A negative lead is valid, as `Set` can go back. NaN fails the comparison and counts as
    // damage.
    if (stored && std::abs(stored->LeadSeconds) < LongestLead) return SpanOf(stored->LeadSeconds);
    Log::Warning("The clock goes by the device again, because {0} is damaged", file.string());
    return {};
}

}  // namespace

SharedClock::SharedClock(Pace pace, Path leadFile) : _pace(pace), _leadFile(std::move(leadFile)) {
    // Both get the same value, so that a lead just read is not written again unchanged.
    _lead = _savedLead = ReadLead(_leadFile);
}

DateTime SharedClock::UtcNow() const {
    return (_pace == Pace::Frames ? _deviceAtStart + _frames.load() : _device.UtcNow()) + _lead.load();
}

std::chrono::seconds SharedClock::BaseUtcOffset() const {
    return _pace == Pace::Frames ? std::chrono::seconds() : _device.BaseUtcOffset();
}

std::chrono::seconds SharedClock::DaylightSaving() const {
    return _pace == Pace::Device ? _device.DaylightSaving() : std::chrono::seconds();
}

TimeSpan SharedClock::Uptime() const {
    return (_pace == Pace::Frames ? _frames.load() : _device.Uptime()) + _skipped.load();
}

void SharedClock::Skip(TimeSpan span) {
    if (span < TimeSpan()) throw std::logic_error("Time cannot be skipped backwards");
    // A skip moves the uptime as well as the date, whereas `Set` moves the date alone.
    Add(_skipped, span);
    Add(_lead, span);
    SaveLead();
}

void SharedClock::Set(DateTime now) {
    Add(_lead, now - UtcNow());
    SaveLead();
}

void SharedClock::PassFrame(double realSeconds, float speed) {
    if (_pace == Pace::Frames) Add(_frames, SpanOf(realSeconds));
    if (speed == 1) return;
    // The base covers the real time, so only the difference is added: 0.02 seconds at speed 3 add
    // 0.04. Speed 0 takes the frame off again and the date stands still.
    Add(_lead, SpanOf(realSeconds * (speed - 1)));
    if ((_secondsUnsaved += realSeconds) >= SecondsBetweenSaves) SaveLead();
}

// Frames that ran ahead of the device are part of the lead: the next run must not begin before this one ended.
void SharedClock::SaveLead() {
    _secondsUnsaved = 0;
    const TimeSpan lead = _pace == Pace::Frames ? std::max(_lead.load(), UtcNow() - _device.UtcNow()) : _lead.load();
    // The new lead counts as saved even if the write below fails, so the same value is not tried
    // again.
    if (_leadFile.empty() || std::exchange(_savedLead, lead) == lead) return;
    if (const Result<> written = Files().Write(_leadFile, ToJson(StoredLead{TotalSeconds(lead)})); !written)
        Log::Warning("The clock's lead is not saved: {0}", written.error());
}

}  // namespace Ombrel::Kit
