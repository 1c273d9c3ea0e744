#pragma once

#include <string_view>

#include "core/engine/boot/boot_needs.h"
#include "kit/base/lifecycle.h"

namespace Ombrel::Engine {

/// The way to the analytics service. This build has none, so the check for it ends at once with "not available",
/// and events go no further than the log.
class FirebaseConnector : public IInitializable, public IBootAnalytics {
public:
    void Initialize() override { _isChecked = true; }

    bool IsDependenciesChecked() const override { return _isChecked; }
    virtual bool IsAvailable() const { return false; }

    void LogEvent(std::string_view name) override;

private:
    bool _isChecked = false;
};

}  // namespace Ombrel::Engine
