// The small windows about the account and the device. Templates are the only users, so there is no header.
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "core/engine/main_config.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/sync_signals.h"
#include "core/engine/user_data_remover.h"
#include "core/game/game_info.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/device/app_events.h"
#include "kit/device/device_info.h"
#include "kit/device/settings_store.h"
#include "kit/scene/templates/component_types.h"
#include "platform/engine/logins/i_social_adapter.h"
#include "ui/components/engine/subwindows/subwindow.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Tuppet {
namespace {

void EraseLocalData() {
    const Result<> erased =
        UserDataRemover::FlushUserData(*Inject<SettingsStore>(), *Inject<Files>(), Inject<DeviceInfo>()->DataFolder);
    if (!erased) Log::Error(erased.error());
}

}  // namespace

/// What the game is, with the way to its two legal pages. A page that the publisher has not named has no button.
class AboutGameWindowController : public BaseWindowController {
    void Initialize() override {
        Link(*_privacyButton, _gameInfo->PrivacyPolicyURL());
        Link(*_termsButton, _gameInfo->TermsOfUseURL());
    }

    static void Link(Button& button, std::string address) {
        button.Object().SetActive(!address.empty());
        button.SetOnlyListener([address = std::move(address)] {
            if (const Result<> opened = OpenAddress(address); !opened) Log::Warning(opened.error());
        });
    }

    Ref<Button> _privacyButton;
    Ref<Button> _termsButton;
    Inject<IGameInfo> _gameInfo;

    RECORD_FRIEND(AboutGameWindowController);
};
RECORD_DERIVED(AboutGameWindowController, BaseWindowController, _privacyButton, _termsButton)
COMPONENT(AboutGameWindowController)

/// Asks whether the account is to be deleted, and then shows one of two panels. From the request on it has to be
/// answered, unless the server refuses: the town behind it is gone.
class DeleteAccountWindowController : public BaseWindowController {
public:
    void OnDeleteAccount() {
        if (MustBeAnswered()) return;
        AwaitAnswer(true);
        _waiting->SetActive(true);
        _answers->SetActive(false);
        _signals->Fire(DeleteProfileSignal{[self = Ref(this)](bool isDeleted) {
            if (isDeleted) EraseLocalData();
            if (self) self->OnDeleteResult(isDeleted);
        }});
    }

    void ShowQuestion() {
        AwaitAnswer(false);
        _successPanel->Object().SetActive(false);
        _failPanel->Object().SetActive(false);
        _waiting->SetActive(false);
        _answers->SetActive(true);
        _baseContainer->SetActive(true);
    }

    void Exit() { _app->RequestQuit(); }

    void OnBackKey() override { _successPanel->Object().IsActive() ? Exit() : BaseWindowController::OnBackKey(); }

private:
    void BeforeOpenHook() override { ShowQuestion(); }

    void OnDeleteResult(bool isDeleted) {
        AwaitAnswer(isDeleted);
        _baseContainer->SetActive(false);
        (isDeleted ? _successPanel : _failPanel)->SetActive(true);
    }

    Ref<SceneObject> _baseContainer;
    Ref<SceneObject> _answers;
    Ref<SceneObject> _waiting;
    Ref<Subwindow> _successPanel;
    Ref<Subwindow> _failPanel;
    Inject<AppEvents> _app;

    RECORD_FRIEND(DeleteAccountWindowController);
};
RECORD_DERIVED(DeleteAccountWindowController, BaseWindowController, _baseContainer, _answers, _waiting, _successPanel,
               _failPanel)
COMPONENT(DeleteAccountWindowController, OnDeleteAccount, ShowQuestion, Exit)

/// Invites the player to log in to the social network, and rewards each login that is made from it.
class ConnectFacebookWindowController : public BaseWindowController {
public:
    static constexpr auto WindowName = "ConnectFacebokWindow";

    void OnConnectButtonClickHandler() {
        _facebookAdapter->Login(
            [self = Ref(this)] {
                if (self) self->OnSuccessConnection();
            },
            [self = Ref(this)](const std::string& error) {
                Log::Error("ConnectFacebookWindow: {0}", error);
                if (self) self->FireClose();
            });
    }

private:
    void OnSuccessConnection() {
        const auto seed = static_cast<int>(FrameLoop::Current().Frame());
        if (const auto reward = _rewardTemplateProvider->GenerateReward(_gameConfig->ConnectFacebookRewardId(), seed))
            _signals->Fire(RewardSignal(*reward, WindowName).AddPosition(_connectRewardTranform->WorldPosition()));
        FireClose();
    }

    Ref<SceneObject> _connectRewardTranform;
    Inject<IFacebookAdapter> _facebookAdapter;
    Inject<IRewardTemplateProvider> _rewardTemplateProvider;
    Inject<IMainConfig> _gameConfig;

    RECORD_FRIEND(ConnectFacebookWindowController);
};
RECORD_DERIVED(ConnectFacebookWindowController, BaseWindowController, _connectRewardTranform)
COMPONENT(ConnectFacebookWindowController, OnConnectButtonClickHandler)

/// Invites the player to log in to the device's game service. It stays open when that fails.
class ConnectPlayServiceWindowController : public BaseWindowController {
public:
    void OnConnectButtonClick() {
        _playServiceLoginAdapter->Login(
            [self = Ref(this)] {
                if (self) self->FireClose();
            },
            {});
    }

private:
    void Initialize() override {
        const bool isIos = _device->Platform == "iOS";
        _iosIcon->SetActive(isIos);
        _googlePlayIcon->SetActive(!isIos);
        _messageField->SetText(isIos ? "Connect IOS Game Center, and save your progress in game"
                                     : "Connect Google Play Games Service, and save your progress in game");
    }

    Ref<SceneObject> _googlePlayIcon;
    Ref<SceneObject> _iosIcon;
    Ref<Label> _messageField;
    Inject<IPlayServiceAdapter> _playServiceLoginAdapter;
    Inject<DeviceInfo> _device;

    RECORD_FRIEND(ConnectPlayServiceWindowController);
};
RECORD_DERIVED(ConnectPlayServiceWindowController, BaseWindowController, _googlePlayIcon, _iosIcon, _messageField)
COMPONENT(ConnectPlayServiceWindowController, OnConnectButtonClick)

/// Tells that the town is being played elsewhere. The only way out of it is to quit.
class DeviceConflictWindowController : public BaseWindowController {
public:
    void Exit() { _app->RequestQuit(); }

private:
    Inject<AppEvents> _app;
};
RECORD_DERIVED(DeviceConflictWindowController, BaseWindowController)
COMPONENT(DeviceConflictWindowController, Exit)

/// For a device whose account was deleted on another. The next start begins a new town.
class FarewellWindowController : public DeviceConflictWindowController {
    void BeforeOpenHook() override { EraseLocalData(); }
    void OnBackKey() override { Exit(); }
};
RECORD_DERIVED(FarewellWindowController, DeviceConflictWindowController)
COMPONENT(FarewellWindowController)

}  // namespace Ombrel::Tuppet
