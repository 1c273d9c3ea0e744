#pragma once

#include "kit/base/records/record.h"
#include "kit/scene/component.h"

namespace Ombrel::Engine {

/// The small tip that floats at a pressed item and follows it. Its object is on exactly while it is shown.
class TipsComponent : public Component {
public:
    void ShowTip(SceneObject& target);
    void HideTip() { SetVisible(false); }
    void SetVisible(bool isVisible);
    bool IsShown() const { return _isShown; }

    /// The part that an owner may scale; null when the template names none.
    SceneObject* ScaleTransform() const { return scaleTransform.Get(); }

private:
    void OnLateUpdate() override { Follow(); }
    void Follow();

    Ref<SceneObject> scaleTransform;
    Ref<SceneObject> arrow;  // off until an owner shows it

    Ref<SceneObject> _target;
    bool _isShown = false;

    RECORD_FRIEND(TipsComponent);
};
RECORD(TipsComponent, scaleTransform, arrow)

}  // namespace Ombrel::Engine
