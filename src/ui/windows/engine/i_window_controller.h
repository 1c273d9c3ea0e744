#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "kit/scene/component.h"

namespace Ombrel::Engine {

enum class WindowStatesEnum { Closed, Closing, Opened, Opening, Hiding, Hidden, Showing };

/// The component at the root of a window's view, as the manager and the behaviours see it. The name of its object is
/// the window's name. Derive from `BaseWindowController`.
class IWindowController : public Component {
public:
    /// Below 1 for a window that a more important one may hide.
    virtual float WeightDisplace() const = 0;
    virtual WindowStatesEnum State() const = 0;
    virtual bool ReleaseWindowAfterClose() const = 0;
    virtual const Engine::HudState& HudState() const = 0;
    virtual bool DisableDefaultFader() const = 0;
    virtual WindowMissClickEffect DefaultMissClickEffect() const = 0;
    /// Nothing but its answer closes it: the manager asks at every way out. It comes through all but others of its
    /// kind, nothing else opens over it, and lessons wait.
    virtual bool MustBeAnswered() const { return false; }
    /// For one that would let nobody out during a lesson that is not about it.
    virtual bool ClosesForLessons() const { return false; }

    /// Called once, when the view has been made.
    virtual void Initialize() = 0;
    /// Stretches the view over its parent.
    virtual void ResetTransform() = 0;

    /// Leaves the window `Opening` until `CompleteOpen`. When it throws, the window is closed again.
    virtual Task<> OpenAsync(std::shared_ptr<BaseWindowParams> customParams,
                             std::optional<WindowMissClickEffect> missClickBehaviour) = 0;
    virtual void CompleteOpen() = 0;

    /// Asks the manager to close the window, which leads to `ProcessClose`.
    virtual void FireClose() = 0;
    virtual Task<> ProcessClose(bool isPlayCloseAnimation) = 0;

    /// Out of the way of another window, and back.
    virtual Task<> HideAsync() = 0;
    virtual Task<> ShowAsync() = 0;

    /// Where leaving would lose something, the player is asked first, and `leave` follows once he agrees. Tells whether
    /// he is.
    virtual bool AsksBeforeLeaving(std::function<void()> /*leave*/) { return false; }
    /// The back key was pressed while this is the top window.
    virtual void OnBackKey() = 0;
};

}  // namespace Ombrel::Engine
