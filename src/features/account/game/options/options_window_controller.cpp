/*
 * Ties the controls of the options window to the player model. A changed setting is stored in the
 * player first and then passed on to the sound, the language or the reminders. Initialize wires
 * the listeners, and BeforeOpenHook refills the controls from the stored state at each opening.
 * Logins go through the social adapters, after which the switches are redrawn from the player's
 * flags. The boot step at the end sends the player's volumes to the sound adapter.
 */
#include "features/account/game/options/options_window_controller.h"

#include "assets/engine/localisation/lockits_manager.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "core/engine/signals/sync_signals.h"
#include "core/engine/signals/window_signals.h"
#include "features/account/game/sign_in_reward.h"
#include "kit/device/device_info.h"
#include "kit/scene/templates/component_types.h"
#include "net/engine/auth/auth_service.h"
#include "net/engine/sync/sync_manager.h"
#include "platform/engine/logins/i_social_adapter.h"
#include "platform/engine/reminders/notifications_manager.h"
#include "state/game/player_model.h"
#include "ui/components/engine/buttons/slide_toggle.h"
#include "ui/components/engine/buttons/two_button_switch.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float SecondsBetweenLogins = 3;

// The template argument decides how the window opens and the name decides which one, so callers
// need not fill in the parameters themselves.
template <class Behaviour>
OpenWindowSignal Opening(std::string name) {
    OpenWindowSignal request{std::move(name)};
    request.CustomParams->WindowBehaviourType = TypeOf<Behaviour>();
    return request;
}

}  // namespace

RECORD_DERIVED(OptionsWindowController, BaseWindowController, _musicToggle, _soundToggle, _facebookSwitch,
               _googleSwitch, _appleSwitch, _signInReward, _languageText, _versionText, _accountIdText,
               _languageSubwindow, _notificationsSubwindow, _confirmSubwindow)
COMPONENT(OptionsWindowController, OpenLanguages, OpenNotifications, OpenAbout, OpenDeleteAccount)

void OptionsWindowController::Initialize() {
    _languageSubwindow->Initialize(_lockits->SupportedLockits(), [this](auto& language) { SetLanguage(language); });
    Keep(_musicToggle->Changed.On([this] { OnMusicChanged(_musicToggle->IsOn()); }));
    Keep(_soundToggle->Changed.On([this] { OnSoundChanged(_soundToggle->IsOn()); }));

    // The switches start as off. Their real state comes from ShowLogins at each opening.
    _facebookSwitch->Initialize(false, [this](bool isAsked) { OnConnect(*_facebook, isAsked, "Facebook"); });
    _googleSwitch->Initialize(false, [this](bool isAsked) { OnConnect(*_playService, isAsked, "Google"); });
    // Google and Apple share one adapter and differ in the content key, which picks the piece that
    // the logout question shows. Only one of the two is visible, and any platform other than "iOS"
    // gets Google.
    _appleSwitch->Initialize(false, [this](bool isAsked) { OnConnect(*_playService, isAsked, "Apple"); });
    _googleSwitch->Object().SetActive(_device->Platform != "iOS");
    _appleSwitch->Object().SetActive(_device->Platform == "iOS");
    for (const Ref<TwoButtonSwitch>& login : {_facebookSwitch, _googleSwitch, _appleSwitch}) {
        // A switch that calls no social services neither starts the pause nor is disabled by it.
        if (!login->CallsSocialServices()) continue;
        _guardedSwitches.push_back(login);
        Keep(login->OnSocialButtonPressed.On([this] { RefuseLoginsForAWhile(); }));
    }
}

void OptionsWindowController::BeforeOpenHook() {
    _notificationsSubwindow->Initialize(*_notificationTypes, _player->DisabledNotifications(),
                                        [this](auto& types) { SetDisabledNotifications(types); });
    // A panel that was open when the window closed must not be there at the next opening.
    _languageSubwindow->Object().SetActive(false);
    _notificationsSubwindow->Object().SetActive(false);
    _confirmSubwindow->Object().SetActive(false);

    // Only a level of exactly 1 counts as on, so 0.5 would be shown as off. Nobody is told, or
    // opening the window would store that 0 through OnMusicChanged.
    _musicToggle->SetValue(_player->MusicLevel() == 1 ? 1 : 0, Tell::Nobody);
    _soundToggle->SetValue(_player->SoundLevel() == 1 ? 1 : 0, Tell::Nobody);
    _versionText->SetTextKey("options:version", {_device->AppVersion});
    _accountIdText->SetTextKey("options:id", {std::to_string(_auth->UserId())});
    ShowLanguage();
    ShowLogins();
    // Needed only while the window is open, because the next opening calls ShowLogins anyway.
    KeepWhileOpen(_signals->On<SocialDisconnectedSignal>([this] { ShowLogins(); }));
}

void OptionsWindowController::OnMusicChanged(bool isOn) {
    _player->SetMusicLevel(isOn ? 1 : 0);
    // Sends what the player model now holds, not the argument, so that the sound follows the
    // stored level.
    _soundAdapter->SetMusicLevel(_player->MusicLevel());
}

void OptionsWindowController::OnSoundChanged(bool isOn) {
    _player->SetSoundLevel(isOn ? 1 : 0);
    _soundAdapter->SetSoundLevel(_player->SoundLevel());
}

void OptionsWindowController::OpenLanguages() { _languageSubwindow->Show(_lockits->CurrentLanguage()); }

void OptionsWindowController::OpenAbout() { _signals->Fire(Opening<PopUpWindowBehaviour>("AboutWindow")); }

void OptionsWindowController::OpenDeleteAccount() {
    _signals->Fire(Opening<HideOtherWindowBehaviour>("DeleteAccountWindow"));
}

void OptionsWindowController::SetLanguage(const std::string& language) {
    _player->SetCurrentLanguage(language);
    _signals->Fire(ChangeLanguageSignal{language});
    // Comes after the signal, because the name shown is looked up by the current language of the
    // lockits and not by the argument.
    ShowLanguage();
}

void OptionsWindowController::ShowLanguage() {
    _languageText->SetText(_lockits->SupportedLockits().GetOr(_lockits->CurrentLanguage()));
}

void OptionsWindowController::SetDisabledNotifications(const std::vector<std::string>& types) {
    _player->SetDisabledNotifications(types);
    // Comes after storing, as this call is given no list of its own.
    _notifications->CancelDisabledNotifications();
}

// ---- Logins

void OptionsWindowController::OnConnect(ISocialAdapter& adapter, bool isAsked, std::string contentKey) {
    // Logging out needs a "yes" on the red button; "no" has no action and just closes the
    // question. The adapter is captured by reference, so it has to outlive the question. The
    // switches are not redrawn here but on SocialDisconnectedSignal.
    if (!isAsked) {
        const auto logOut = [&adapter] { adapter.Logout(); };
        return _confirmSubwindow->Show(
            {std::move(contentKey), "logout:header", "logout:description", "yes", "no", logOut});
    }
    // A failure changes nothing, so the switch is still right.
    adapter.Login(
        [self = Ref(this)] {
            // The answer may arrive after the window is gone, hence the check.
            if (self) self->ShowLogins();
        },
        {});
}

void OptionsWindowController::ShowLogins() {
    _facebookSwitch->SetValue(_player->FacebookLogged());
    _googleSwitch->SetValue(_player->GoogleLogged());
    _appleSwitch->SetValue(_player->AppleLogged());
    // Shown only while both hold: the reward is unpaid and Facebook is not logged in.
    _signInReward->SetActive(!_reward->IsPaid() && !_player->FacebookLogged());
    // The object may just have been hidden, so the search includes inactive ones. An amount of 50
    // reads "+50".
    _signInReward->FindInChildren<Label>(Search::InactiveToo)->SetText(Format("+{0}", _reward->Amount()));
}

// One press disables the connected buttons of all guarded switches, not just those of the switch
// that was pressed.
void OptionsWindowController::RefuseLoginsForAWhile() {
    const auto enable = [this](bool isEnabled) {
        for (const Ref<TwoButtonSwitch>& login : _guardedSwitches) login->EnableConnectedButtons(isEnabled);
    };
    enable(false);
    // Without this an earlier timer would end a later pause too soon. After calls at seconds 0 and
    // 2 the buttons return at 5, not at 3.
    _spamGuard.Kill();
    // `enable` is copied into the call, since the local one is gone by the time it runs.
    _spamGuard = Tween::Call(this, [=] { enable(true); }).After(SecondsBetweenLogins).Play();
}

// The levels are read from the player model, so this step has to wait for the sync.
BootDependencies PlayerVolumes::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> PlayerVolumes::InitializeAsync() {
    _sound->SetMusicLevel(_player->MusicLevel());
    _sound->SetSoundLevel(_player->SoundLevel());
    return {};
}

}  // namespace Ombrel::Tuppet
