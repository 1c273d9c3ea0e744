/*
 * Puts overlays under the stage's root and gives the Back key to the first one that takes it.
 */
#include "platform/engine/system_overlay.h"

#include "kit/device/input.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Engine {

SceneObject* SystemOverlay::Instantiate(std::string_view templateKey) {
    return Inject<ViewTemplates>()->Instantiate(templateKey, Inject<Stage>()->Root());
}

void SystemOverlay::OnCreate() {
    Keep(_input->Interface.Keyboard.On([this](KeyEvent& event) {
        if (event.Code != Key::Back || event.Taken) return;
        // Releases and repeats are taken too, so that later listeners leave them alone, while
        // `OnBackKey` runs once for a press.
        event.Taken = true;
        if (event.IsDown && !event.IsRepeat) OnBackKey();
    }));
}

COMPONENT(SystemNotice, Dismiss)

void SystemNotice::Dismiss() {
    Object().Destroy();
    Dismissed.Set();
}

}  // namespace Ombrel::Engine
