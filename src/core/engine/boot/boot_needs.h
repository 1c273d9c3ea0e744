// What the start-up needs of the floors above it.
#pragma once

#include <string_view>

namespace Ombrel::Engine {

/// A bootable that depends on this is prepared once windows can be opened.
class IWindowsReady {
public:
    virtual ~IWindowsReady() = 0;
};
inline IWindowsReady::~IWindowsReady() = default;

/// The analytics service: nothing is prepared before it has checked itself, so that it hears the whole start.
class IBootAnalytics {
public:
    virtual ~IBootAnalytics() = default;

    /// True for good once the check has ended, however it went.
    virtual bool IsDependenciesChecked() const = 0;
    virtual void LogEvent(std::string_view name) = 0;
};

}  // namespace Ombrel::Engine
