/*
 * Fills the settings window from the stored state before it opens, and writes a change to the
 * player model and on to the sound adapter or the language signal. Initialize ties the language
 * list to SetLanguage, so a saved choice comes back here. The two switches write full volume or
 * silence, 1 or 0.
 */
#include "features/account/game/options_window_controller.h"

#include "assets/engine/localisation/lockits_manager.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "core/engine/signals/sync_signals.h"
#include "kit/device/device_info.h"
#include "kit/scene/templates/component_types.h"
#include "net/engine/auth/auth_service.h"
#include "state/game/player_model.h"

namespace Ombrel::Tuppet {

COMPONENT(OptionsWindowController, OnMusicChanged, OnSoundChanged, OpenLanguages)

void OptionsWindowController::Initialize() {
    _languageSubwindow->Initialize(_lockits->SupportedLockits(), [this](auto& language) { SetLanguage(language); });
}

void OptionsWindowController::BeforeOpenHook() {
    _languageSubwindow->Object().SetActive(false);
    // A level other than 1 shows as off. Tell::Nobody marks this as a refresh and not a tap, so
    // that OnMusicChanged does not write 0 over it.
    _musicToggle->SetOn(_player->MusicLevel() == 1, Tell::Nobody);
    _soundToggle->SetOn(_player->SoundLevel() == 1, Tell::Nobody);
    _versionText->SetTextKey("options:version", {_device->AppVersion});
    _accountIdText->SetTextKey("options:id", {std::to_string(_auth->UserId())});
    ShowLanguage();
}

void OptionsWindowController::OnMusicChanged(bool isOn) {
    _player->SetMusicLevel(isOn ? 1 : 0);
    _soundAdapter->SetMusicLevel(_player->MusicLevel());
}

void OptionsWindowController::OnSoundChanged(bool isOn) {
    _player->SetSoundLevel(isOn ? 1 : 0);
    _soundAdapter->SetSoundLevel(_player->SoundLevel());
}

void OptionsWindowController::OpenLanguages() { _languageSubwindow->Show(_lockits->CurrentLanguage()); }

void OptionsWindowController::SetLanguage(const std::string& language) {
    _player->SetCurrentLanguage(language);
    _signals->Fire(ChangeLanguageSignal{language});
    // After the signal, since the label reads the language from _lockits and not from the
    // argument.
    ShowLanguage();
}

void OptionsWindowController::ShowLanguage() {
    _languageText->SetText(_lockits->SupportedLockits().GetOr(_lockits->CurrentLanguage()));
}

}  // namespace Ombrel::Tuppet
