#pragma once

#include <string_view>

#include "kit/base/lifecycle.h"

namespace Ombrel::Engine {

/// The way to the analytics service. This build has none, so the check for it ends at once with "not available",
/// and events go no further than the log.
class FirebaseConnector : public IInitializable {
public:
    void Initialize() override { _isChecked = true; }

    /// True for good once the check has ended, however it went. The start-up waits for it.
    virtual bool IsDependenciesChecked() const { return _isChecked; }
    virtual bool IsAvailable() const { return false; }

    virtual void LogEvent(std::string_view name);

private:
    bool _isChecked = false;
};

}  // namespace Ombrel::Engine
