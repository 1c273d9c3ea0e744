#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/label.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {
class AlertsManager;
}

namespace Ombrel::Tuppet {

/// What badges share: they count once the alerts are there, and again when an alert with their tags comes or goes.
/// Without an alerts manager, as in a preview, they show what their templates say.
class BaseAlertsIndicator : public Component {
public:
    using Tags = std::vector<std::string>;

    /// Counts again. Counting reads an alert that has just the badge's tags, see `AlertsManager`.
    void Refresh();

protected:
    /// Harmless when it is listening already.
    void Listen();

    virtual void OnListening() {}
    virtual void Recount() = 0;
    /// Whether an alert with these tags bears on it.
    virtual bool Counts(const Tags& alertTags) const = 0;

    /// Also shows the number on the counter, if there is one.
    int CountInto(const Ref<Label>& counter, const Tags& tags);

    Inject<SignalBus> _signals;

private:
    void BeginListening();

    bool _refreshOnDelete = true;

    bool _isInited = false;
    bool _isCounting = false;
    Inject<AlertsManager> _alertsManager;

    RECORD_FRIEND(BaseAlertsIndicator);
};
RECORD(BaseAlertsIndicator, _refreshOnDelete)

}  // namespace Ombrel::Tuppet
