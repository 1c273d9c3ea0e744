#pragma once

#include <deque>

#include "kit/base/tasks/completion.h"
#include "kit/canvas/image.h"
#include "kit/scene/templates/view_links.h"
#include "ui/windows/engine/screens/base_fade_controller.h"

namespace Ombrel::Tuppet {

/// Covers the screen with a colour on `CloseFadeSignal` and uncovers it on `OpenFadeSignal`. Each of these signals gets
/// one `FadingPartFinished`; a fade that is asked for during another waits for that to end.
class FadeController : public BaseFadeController {
protected:
    void OnCreate() override;

private:
    struct Fade {
        CloseFadeSignal Request;
        Completion<> IsAskedToOpen;
    };

    void OnCloseFade(const CloseFadeSignal& signal);
    void OnOpenFade(const OpenFadeSignal& signal);
    Task<> RunFades();
    Task<> Cover();
    Task<> Uncover();
    Task<> ChangeColorTo(Color color);

    Ref<Image> _fadeTemplate;  // its colour is that of the uncovered screen

    Ref<Image> _spawnedTemplate;
    std::deque<Fade> _fades;  // the first is running

    RECORD_FRIEND(FadeController);
};
RECORD(FadeController, _fadeTemplate)

}  // namespace Ombrel::Tuppet
