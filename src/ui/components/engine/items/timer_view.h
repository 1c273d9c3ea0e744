#pragma once

#include "ui/components/engine/switches/toggleable_component.h"

namespace Ombrel::Engine {

/// A remaining time that looks different while a booster speeds it up. Its owner writes the time. See
/// `Common/TimerPill`.
class TimerView : public Component {
public:
    Label& GetTimerText() const { return *_timerText; }

    void SetActiveBooster(bool isActive);
    void SetActiveTrailPassBooster() { SetActiveBooster(true); }
    void SetActiveTimerContainer(bool isActive) { _containerTimerObj->SetActive(isActive); }

private:
    void OnCreate() override;

    Ref<Label> _timerText;
    Ref<SceneObject> _containerTimerObj;
    Ref<SceneObject> _boosterArrow;  // may be missing
    ChangeFontMaterialPresset<bool> _changeFontMaterial;
    ChangeFontTextColor<bool> _changeFontColor;
    Ref<ToggleableComponent> _toggleableComponent;  // without it, a booster only shows its arrow

    RECORD_FRIEND(TimerView);
};
RECORD(TimerView, _timerText, _containerTimerObj, _boosterArrow, _changeFontMaterial, _changeFontColor,
       _toggleableComponent)

}  // namespace Ombrel::Engine
