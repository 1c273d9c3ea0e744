/*
 * Shows and hides a window with sound and animation. SetActive clears the switch under way and
 * starts a new one, and the hide button takes the same path. The object is switched on before the
 * opening animation and off only after the closing one.
 */
#include "ui/components/engine/subwindow.h"

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(Subwindow, SetActive)

void Subwindow::OnCreate() {
    if (_hideButton) _hideButton->SetOnlyListener([this] { SetActive(false); });
}

void Subwindow::SetActive(bool value) {
    _switching.Clear();
    _switching.Start(SetActiveAsync(value));
}

Task<> Subwindow::SetActiveAsync(bool value) {
    if (value) {
        Object().SetActive(true);
        co_await AnimateOpenAsync();
    } else {
        co_await AnimateCloseAsync();
        Object().SetActive(false);
    }
}

Task<> Subwindow::AnimateOpenAsync() {
    // This is no coroutine, so the sound plays at the call itself and the caller awaits the
    // animations' task.
    PlayOpenSound();
    return OpenAll(_animationComponents);
}

Task<> Subwindow::AnimateCloseAsync() {
    PlayCloseSound();
    return CloseAndResetAll(_animationComponents);
}

void Subwindow::PlayOpenSound() { _soundAdapter->PlaySound(BaseSFX::BaseUI().BaseWindows.SmallWindowOpen); }

void Subwindow::PlayCloseSound() { _soundAdapter->PlaySound(BaseSFX::BaseUI().BaseWindows.SmallWindowClose); }

}  // namespace Ombrel::Engine
