#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/controls/button.h"
#include "kit/scene/templates/view_links.h"
#include "ui/windows/engine/animations/base_window_animation_component.h"

namespace Ombrel::Engine {

class ISoundAdapter;

/// A panel that a window shows and hides within its own view. The window manager knows nothing of it.
class Subwindow : public Component {
public:
    /// The first does not wait for the animation. The last request wins over any that has not finished.
    virtual void SetActive(bool value);
    virtual Task<> SetActiveAsync(bool value);

protected:
    /// Once, when the view has been made.
    virtual void SetUp() {}

    virtual void PlayOpenSound();
    virtual void PlayCloseSound();

    /// Both include the sound.
    Task<> AnimateOpenAsync();
    Task<> AnimateCloseAsync();

private:
    void OnCreate() final;

    WindowAnimations _animationComponents;
    Ref<Button> _hideButton;  // may be missing

    Inject<ISoundAdapter> _soundAdapter;
    int _requests = 0;
    TaskScope _switching;

    RECORD_FRIEND(Subwindow);
};
RECORD(Subwindow, _animationComponents, _hideButton)

}  // namespace Ombrel::Engine
