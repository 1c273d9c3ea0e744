#pragma once

#include "flow/game/alerts/base_alerts_indicator.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Tuppet {

/// A badge that shows while there are alerts with all its tags. It belongs on an object that stays switched on, above
/// the badge itself: see `Common/AlertBadge`.
class AlertsGroupIndicator : public BaseAlertsIndicator {
public:
    /// Does not count again. With no tags, or an empty one, the badge stays as it is.
    void Setup(Tags tags) { _tags = std::move(tags); }

    virtual bool GetIsActiveState() const { return _alertTransform->IsActive(); }

protected:
    void OnStart() override { Listen(); }
    void Recount() override;
    virtual void SetActive(bool isActive) { _alertTransform->SetActive(isActive); }

    Ref<SceneObject> _alertTransform;

private:
    bool Counts(const Tags& alertTags) const override;

    Tags _tags;
    Ref<Label> _counter;  // may be missing

    RECORD_FRIEND(AlertsGroupIndicator);
};
RECORD_DERIVED(AlertsGroupIndicator, BaseAlertsIndicator, _tags, _alertTransform, _counter)

/// Its badge stays switched on: it pops up at each count above 0, and has no size at 0.
class AnimateAlertsGroupIndicator : public AlertsGroupIndicator {
private:
    void SetActive(bool isActive) override;

    float _animDelay = 0;
    Tween _pop;

    RECORD_FRIEND(AnimateAlertsGroupIndicator);
};
RECORD_DERIVED(AnimateAlertsGroupIndicator, AlertsGroupIndicator, _animDelay)

}  // namespace Ombrel::Tuppet
