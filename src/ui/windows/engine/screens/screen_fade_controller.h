#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/image.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

/// Shows or hides a picture over the whole screen as `ScreenFadeSignal` says, without any animation.
class ScreenFadeController : public Component {
protected:
    void OnStart() override;

private:
    Ref<Image> Fader;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(ScreenFadeController);
};
RECORD(ScreenFadeController, Fader)

}  // namespace Ombrel::Engine
