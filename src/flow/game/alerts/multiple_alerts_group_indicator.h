#pragma once

#include "flow/game/alerts/base_alerts_indicator.h"

namespace Ombrel::Engine {
class IGameManager;
}

namespace Ombrel::Tuppet {

/// Several badges for one place, of which only the first that has alerts shows. During the tutorial none does. Alerts
/// that look the same may share a badge.
class MultipleAlertsGroupIndicator : public BaseAlertsIndicator {
public:
    struct Alert {
        std::vector<std::string> Tags;
        Ref<SceneObject> AlertTransform;
        Ref<Label> Counter;  ///< may be missing
    };

    /// For an owner that needs it to listen before it is first switched on.
    void Init() { Listen(); }

    /// The first badge now stands for this one tag.
    void SetupAlertWithNewTag(std::string tag);

protected:
    void OnCreate() override { Init(); }
    virtual void SetAlert(int index, bool isActive) { _alerts[index].AlertTransform->SetActive(isActive); }

private:
    void OnListening() override;
    void Recount() override;
    bool Counts(const Tags& alertTags) const override;
    void ShowOnly(std::optional<int> shown);

    std::vector<Alert> _alerts;

    Inject<IGameManager> _gameManager;

    RECORD_FRIEND(MultipleAlertsGroupIndicator);
};
RECORD(MultipleAlertsGroupIndicator::Alert, (Tags, "tags"), (AlertTransform, "alertTransform"), (Counter, "counter"))
RECORD_DERIVED(MultipleAlertsGroupIndicator, BaseAlertsIndicator, (_alerts, "alerts"))

}  // namespace Ombrel::Tuppet
