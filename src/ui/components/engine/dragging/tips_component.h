#pragma once

#include "kit/base/records/record.h"
#include "kit/canvas/pointer/gesture.h"
#include "kit/scene/component.h"

namespace Ombrel::Engine {

/// The small tip that floats at a pressed item and follows it. Its object is on exactly while it is shown.
/// Whoever only taps the item can read it, too, and can drag the item meanwhile: only the tip's pictures take pointers.
/// A touch on them closes it, and does nothing to what they cover.
class TipsComponent : public Component, public IPressable {
public:
    void ShowTip(SceneObject& target);
    void HideTip();
    /// The finger has left the item: hides the tip as soon as there was time to read it.
    void HideOnceRead();
    void SetVisible(bool isVisible);
    bool IsShown() const { return _isShown; }

private:
    void OnRelease(const Gesture&) override { HideTip(); }
    void OnLateUpdate() override { Follow(); }
    void Follow();
    Task<> HideLater(double seconds);

    Ref<SceneObject> scaleTransform;  // the card
    Ref<SceneObject> arrow;           // off until an owner shows it

    Ref<SceneObject> _target;
    bool _isShown = false;
    double _shownAt = 0;
    TaskScope _hiding;

    RECORD_FRIEND(TipsComponent);
};
RECORD(TipsComponent, scaleTransform, arrow)

}  // namespace Ombrel::Engine
