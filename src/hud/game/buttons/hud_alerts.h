#pragma once

#include "core/engine/boot/game_start.h"
#include "core/engine/signals/alert_signals.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {
class AlertsManager;
}

namespace Ombrel::Tuppet {

/// Shows a badge while there are alerts with all its tags. It listens while it is shown, from the start of the game on.
class BaseHUDAlertsComponent : public Component {
protected:
    /// Each time that it is shown: where a subclass adds its tags and listens.
    virtual void Initialize() {}
    /// An alert has come or gone, whatever its tags.
    virtual void OnAlertChanged(const AlertSignal& /*alert*/) {}
    /// The alerts have been counted, and the badge shows whether there are any.
    virtual void OnAlertsCounted() {}

    /// Adds a subclass's own tag to those of the template, once.
    void AddTag(const std::string& tag);
    void SetBadge(bool isShown);
    bool IsBadgeShown() const { return _alertTransform && _alertTransform->IsActive(); }

    std::vector<std::string> _tags;
    int _alertsCount = 0;
    Inject<SignalBus> _signals;
    Inject<AlertsManager> _alertsManager;

private:
    void OnEnable() override;
    void Begin();
    void TakeAlert(const AlertSignal& alert);
    void RefreshAlert();

    Ref<SceneObject> _alertTransform;  // optional
    GameStart _gameStart;

    RECORD_FRIEND(BaseHUDAlertsComponent);
};
RECORD(BaseHUDAlertsComponent, _alertTransform, (_tags, "tags"))

}  // namespace Ombrel::Tuppet
