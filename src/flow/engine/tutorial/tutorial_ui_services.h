// The layer that the tutorial draws over the windows and the HUD. It holds a shade with a hole (the focus), a shade
// with copies of buttons on it (the replicator), a blocker of all touches, and the windows of the tutorial's tools.
// Whichever of them was used last lies on top.
//
// Between `Release` and the next `Initialize` there is nothing to hide, so whatever hides or switches does nothing
// then; `Focus`, `Replicate` and `Container` throw without a layer.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {
class CanvasRect;
class SceneObject;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class ITutorialFocusParams;

class IBaseTutorialUIService {
public:
    virtual ~IBaseTutorialUIService() = default;

    /// A step begins: the blocker goes on top of all that earlier steps have left.
    virtual void NextCommand() = 0;

    /// Removes focus, replicator and blocker, and closes the tools that steps have left open. The canvas stays.
    virtual void Release() = 0;
};

class ITutorialUIService : public virtual IBaseTutorialUIService {
public:
    /// The parent for the windows of the tutorial's tools.
    virtual SceneObject& Container() const = 0;
    virtual CanvasRect& GuiRect() const = 0;

    /// With `IWindowManager::GUITransform` and the object of its `GUI`. Builds what is missing and hides the focus.
    /// A new blocker starts switched on.
    virtual void Initialize(SceneObject& parent, SceneObject& canvas) = 0;
};

class ICentralClickBlokerService : public virtual IBaseTutorialUIService {
public:
    virtual void ToggleBlocker(bool value) = 0;
    virtual bool IsBlocking() const = 0;
};

/// While the shade shows, it takes every touch, also those in its hole: see layer/tutorial_focus_params.h.
class ITutorialFocusService : public virtual IBaseTutorialUIService {
public:
    /// With `update`, the hole follows its target.
    virtual void Focus(std::shared_ptr<ITutorialFocusParams> params, bool update) = 0;

    /// Hides the shade and forgets the parameters with their callbacks.
    virtual void Disable() = 0;

    /// Whether the hole takes touches, or lets them through to what lies beneath.
    virtual void ToggleFocusButtonInteraction(bool value) = 0;

    /// A new intensity shows only with the next `PlayAnim`.
    virtual void PlayAnim() = 0;
    virtual void SetIntensity(int value) = 0;
};

struct TutorialReplicatorParams {
    std::vector<Ref<CanvasRect>> Rects;
    /// For a tap on the first copy, after which the copies go. Without it they swallow all touches.
    std::function<void()> OnClick;
    /// While this says yes, a tap does nothing. May be empty.
    std::function<bool()> IsLocked;
};

class ITutorialUIReplicatorService : public virtual IBaseTutorialUIService {
public:
    virtual void Replicate(TutorialReplicatorParams params) = 0;
    virtual void DisableReplicator() = 0;
};

}  // namespace Ombrel::Engine
