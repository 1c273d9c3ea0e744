/*
 * Declares the settings window, which the template drives through its three public handlers and
 * the window system through Initialize and BeforeOpenHook. Language changes go the long way:
 * OpenLanguages shows the subwindow, and its save callback leads to SetLanguage. The references
 * fall into two groups, the pieces of the window, listed in the record below, and the injected
 * services.
 */
#pragma once

#include "features/account/game/options_language_subwindow.h"
#include "kit/canvas/controls/toggle.h"
#include "kit/canvas/label.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Kit {
struct DeviceInfo;
}

namespace Ombrel::Engine {
class AuthService;
class LockitsManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class PlayerModel;

/// The player's settings, each stored the moment it changes, and the two numbers that support asks for.
class OptionsWindowController : public BaseWindowController {
public:
    void Initialize() override;

    // For the template.
    void OnMusicChanged(bool isOn);
    void OnSoundChanged(bool isOn);
    void OpenLanguages();

protected:
    void BeforeOpenHook() override;

private:
    // Reached through the callback given to the subwindow, not from the template.
    void SetLanguage(const std::string& language);
    void ShowLanguage();

    Ref<Toggle> _musicToggle;
    Ref<Toggle> _soundToggle;
    Ref<Label> _languageText;
    Ref<Label> _versionText;
    Ref<Label> _accountIdText;
    Ref<OptionsLanguageSubwindow> _languageSubwindow;

    Inject<PlayerModel> _player;
    Inject<LockitsManager> _lockits;
    Inject<AuthService> _auth;
    Inject<DeviceInfo> _device;

    RECORD_FRIEND(OptionsWindowController);
};
RECORD_DERIVED(OptionsWindowController, BaseWindowController, _musicToggle, _soundToggle, _languageText, _versionText,
               _accountIdText, _languageSubwindow)

}  // namespace Ombrel::Tuppet
