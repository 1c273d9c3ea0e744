#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "features/account/game/options/options_subwindows.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Kit {
struct DeviceInfo;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
class AuthService;
class IFacebookAdapter;
class IPlayServiceAdapter;
class ISocialAdapter;
class LockitsManager;
class NotificationsManager;
class SlideToggle;
class TwoButtonSwitch;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class PlayerModel;
class SignInReward;

/// The player's settings, each stored the moment it changes; the logins; and the two numbers that support asks for.
class OptionsWindowController : public BaseWindowController {
public:
    void Initialize() override;

    // For the template.
    void OpenLanguages();
    void OpenNotifications() { _notificationsSubwindow->SetActive(true); }
    void OpenAbout();
    void OpenDeleteAccount();

protected:
    void BeforeOpenHook() override;

private:
    void OnMusicChanged(bool isOn);
    void OnSoundChanged(bool isOn);
    void SetLanguage(const std::string& language);
    void ShowLanguage();
    void SetDisabledNotifications(const std::vector<std::string>& types);

    void OnConnect(ISocialAdapter& adapter, bool isAsked, std::string contentKey);
    void ShowLogins();
    void RefuseLoginsForAWhile();

    Ref<SlideToggle> _musicToggle;
    Ref<SlideToggle> _soundToggle;
    Ref<TwoButtonSwitch> _facebookSwitch;
    Ref<TwoButtonSwitch> _googleSwitch;
    Ref<TwoButtonSwitch> _appleSwitch;
    Ref<SceneObject> _signInReward;  // shown until it is paid
    Ref<Label> _languageText;
    Ref<Label> _versionText;
    Ref<Label> _accountIdText;
    Ref<OptionsLanguageSubwindow> _languageSubwindow;
    Ref<OptionsNotificationsSubwindow> _notificationsSubwindow;
    Ref<ConfirmSubwindow> _confirmSubwindow;

    Inject<PlayerModel> _player;
    Inject<SignInReward> _reward;
    Inject<LockitsManager> _lockits;
    Inject<AuthService> _auth;
    Inject<DeviceInfo> _device;
    Inject<NotificationTypesPublicModel> _notificationTypes;
    Inject<NotificationsManager> _notifications;
    Inject<IFacebookAdapter> _facebook;
    Inject<IPlayServiceAdapter> _playService;

    std::vector<Ref<TwoButtonSwitch>> _guardedSwitches;
    Tween _spamGuard;

    RECORD_FRIEND(OptionsWindowController);
};

/// The volumes are kept twice. Those in the settings serve until the town is there; then the player's decide, so that
/// the options window shows what is heard.
class PlayerVolumes : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

private:
    Inject<PlayerModel> _player;
    Inject<ISoundAdapter> _sound;
};

}  // namespace Ombrel::Tuppet
