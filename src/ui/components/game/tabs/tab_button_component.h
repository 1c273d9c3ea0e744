#pragma once

#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/tween.h"
#include "ui/components/engine/tabs/ui_tab_element.h"
#include "ui/components/engine/ui_tutorial_target.h"

namespace Ombrel::Tuppet {

/// A tab that sinks under the finger and is chosen as it springs back. One that is not chosen rests a little smaller,
/// and the chosen one ignores the finger.
class TabButtonComponent : public BaseUiTabElement, public IUITutorialTarget {
public:
    void Activate() override { EnableActive(true); }
    void Deactivate() override { EnableActive(false); }
    bool IsActive() const { return _isActive; }

private:
    enum class StateAnimation { StopUp, PlayingDown, StopDown, PlayingUp };

    void OnCreate() override;
    Action OnClick() override;

    void EnableActive(bool isActive);
    void OnButtonState(ControlState state);
    void OnButtonClick();
    void PlayDown();
    void PlayUp(bool isChosen);
    void Choose();

    Ref<SceneObject> container;
    Vec2 deactivateScale{0.06f, 0.06f};
    Vec2 beginScale{0.95f, 0.95f};
    Vec2 endScale{1, 1};
    float beginTime = 0.08f;
    float endTime = 0.2f;
    Ref<OpacityGroup> _activeBackground;
    float _timeEnableAlpha = 0.15f;
    std::vector<Ref<SceneObject>> _activeObjects;
    std::vector<Ref<SceneObject>> _inactiveObjects;

    bool _isActive = false;
    bool _isClicked = false;
    StateAnimation _stateAnimation = StateAnimation::StopUp;
    Tween _bump;
    Tween _fade;

    RECORD_FRIEND(TabButtonComponent);
};

}  // namespace Ombrel::Tuppet
