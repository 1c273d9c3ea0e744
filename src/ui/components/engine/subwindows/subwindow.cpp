/*
 * Shows and hides a window with sound and animation, and numbers the requests so that an older one
 * can tell it has been overtaken. A close checks its number after its animation, before it resets
 * the animations and again before it switches the object off.
 */
#include "ui/components/engine/subwindows/subwindow.h"

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/buttons/way_back.h"

namespace Ombrel::Engine {

COMPONENT(Subwindow, SetActive)

void Subwindow::OnCreate() {
    if (_hideButton) {
        _hideButton->SetOnlyListener([this] { SetActive(false); });
        _hideButton->Object().Add<WayBack>();
    }
    SetUp();
}

void Subwindow::SetActive(bool value) {
    _switching.Clear();
    _switching.Start(SetActiveAsync(value));
}

Task<> Subwindow::SetActiveAsync(bool value) {
    const int request = ++_requests;
    if (value) {
        Object().SetActive(true);
        co_await AnimateOpenAsync();
    } else {
        co_await AnimateCloseAsync();
        // If a close is request 4 and an open comes as 5 during its animation, the close finds 4
        // != 5 and leaves the object on.
        if (request == _requests) Object().SetActive(false);
    }
}

Task<> Subwindow::AnimateOpenAsync() {
    PlayOpenSound();
    return OpenAll(_animationComponents);
}

Task<> Subwindow::AnimateCloseAsync() {
    PlayCloseSound();
    // Has to be read before the wait; afterwards it would be the later number, and the test below
    // could never tell them apart.
    const int request = _requests;
    co_await CloseAll(_animationComponents);

    // A reset would undo what a later request has shown.
    if (request != _requests) co_return;
    for (const auto& animation : _animationComponents) animation->Reset();
}

void Subwindow::PlayOpenSound() { _soundAdapter->PlaySound(BaseSFX::BaseUI().BaseWindows.SmallWindowOpen); }

void Subwindow::PlayCloseSound() { _soundAdapter->PlaySound(BaseSFX::BaseUI().BaseWindows.SmallWindowClose); }

}  // namespace Ombrel::Engine
