#pragma once

#include "kit/base/records/record.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

/// A field of a view that removes alerts once the player has seen what they stand for.
class DeleteAlertHelper {
public:
    void Setup(std::vector<std::string> tags) { _alertKeys = std::move(tags); }
    /// While off, it deletes nothing.
    void SetImplemetnState(bool state) { _isImplementDeleteAlert = state; }

    /// By its own tags and these.
    void CallDeleteAlert(const std::vector<std::string>& extraTags = {}) const;
    /// By these alone.
    void CalDeleteAlertFull(std::vector<std::string> tags) const;

private:
    bool _isImplementDeleteAlert = false;
    std::vector<std::string> _alertKeys;
    bool _deleteAll = true;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(DeleteAlertHelper);
};
RECORD(DeleteAlertHelper, _isImplementDeleteAlert, _alertKeys, _deleteAll)

}  // namespace Ombrel::Engine
