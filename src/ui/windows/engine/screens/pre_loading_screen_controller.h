#pragma once

#include "kit/canvas/label.h"
#include "kit/scene/templates/view_links.h"
#include "ui/components/engine/items/resizable_progress_bar.h"
#include "ui/windows/engine/animations/base_window_animation_component.h"

namespace Ombrel::Engine {

/// The picture and the bar that are there from the first frame. The loading screen writes into them.
class PreLoadingScreenController : public Component {
public:
    ResizableProgressBar& ProgressBar() const { return *_progressBar; }
    Label& LoadingStatusText() const { return *_loadingStatus; }

    /// Plays the closing animation, then destroys its object's parent with all below it.
    Task<> Release();

private:
    Ref<ResizableProgressBar> _progressBar;
    Ref<Label> _loadingStatus;
    WindowAnimations _animationComponents;

    RECORD_FRIEND(PreLoadingScreenController);
};
RECORD(PreLoadingScreenController, _progressBar, _loadingStatus, _animationComponents)

}  // namespace Ombrel::Engine
