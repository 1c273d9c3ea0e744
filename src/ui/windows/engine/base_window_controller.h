#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/templates/view_links.h"
#include "ui/components/engine/big_sprite_loader.h"
#include "ui/windows/engine/animations/base_window_animation_component.h"
#include "ui/windows/engine/i_window_controller.h"
#include "ui/windows/engine/message_window_params.h"

namespace Ombrel::Kit {
class SignalBus;
class Voice;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class IGameManager;
class ISoundAdapter;

/// The life cycle of every window. A window adds its content by overriding the hooks. They are empty here, so no
/// override has to call its base, and run in this order:
///
///     made       Initialize
///     opening    OnParams, pictures load, BeforeOpenHookAsync, view on, BeforeOpenHook, animation, AfterOpenHook
///     closing    BeforeCloseHook, BeforeCloseHookAsync, animation, view off, AfterCloseHook, pictures unload
///
/// The view is made once and serves every opening, so bind the work of one opening to it with `OpeningTasks` and
/// `KeepWhileOpen`. It takes taps only while it is `Opened`. For a window with parameters of its own, or with the
/// callbacks `OnOpened` and `OnClose`, see `TypedWindowController`; for templates, content/views/Windows/README.md.
class BaseWindowController : public IWindowController {
public:
    float WeightDisplace() const override { return 1; }
    WindowStatesEnum State() const final { return _state; }
    bool ReleaseWindowAfterClose() const final { return _releaseWindowAfterClose; }
    const Engine::HudState& HudState() const final { return _hudState; }
    bool DisableDefaultFader() const final { return _disableDefaultFader; }
    WindowMissClickEffect DefaultMissClickEffect() const final { return _defaultMissClickEffect; }
    bool ClosesForLessons() const final { return _closesForLessons; }
    bool MustBeAnswered() const final { return _awaitsAnswer; }

    /// Adds a group to what the HUD shows while this is the top window. A button with a price asks for the counter of
    /// what it takes, so a window needs no line for that.
    void ShowInHud(HudGroup group);

    void Initialize() override {}
    void ResetTransform() final;
    Task<> OpenAsync(std::shared_ptr<BaseWindowParams> customParams,
                     std::optional<WindowMissClickEffect> missClickBehaviour) final;
    void CompleteOpen() final;
    void FireClose() override;
    /// What the player does to get out: the crosses, a click beside the window, the back key, and any "Cancel" of the
    /// window's own. Closes it, once the player has agreed to `WhatLeavingLoses`.
    void Leave();
    bool AsksBeforeLeaving(std::function<void()> leave) final;
    Task<> ProcessClose(bool isPlayCloseAnimation) final;
    Task<> HideAsync() final;
    Task<> ShowAsync() final;
    void OnBackKey() override;

    /// While a tutorial runs, a click beside a window must not close it.
    static std::optional<WindowMissClickEffect> GetWindowMissClickEffectWithTutorial(bool isTutorial);

protected:
    /// The parameters have come: a window may choose the pictures that are to load.
    virtual void OnParams() {}
    virtual Task<> BeforeOpenHookAsync() { return {}; }
    virtual void BeforeOpenHook() {}
    virtual void AfterOpenHook() {}
    virtual void BeforeCloseHook() {}
    virtual Task<> BeforeCloseHookAsync() { return {}; }
    virtual void AfterCloseHook() {}
    virtual void BeforeHideHook() {}
    virtual void AfterHideHook() {}
    virtual void BeforeShowHook() {}
    virtual void AfterShowHook() {}

    /// A question for as long as there is something that the player would lose.
    virtual std::optional<Question> WhatLeavingLoses() { return {}; }

    /// Takes other parameters, also while the window is open.
    void HandleParams(std::shared_ptr<BaseWindowParams> customParams);

    /// A click beside the window, or a touch on the map.
    virtual void MissClick();

    /// Both include the sound.
    virtual Task<> AnimateOpenAsync();
    virtual Task<> AnimateCloseAsync();

    /// Empty for none.
    virtual std::string_view SoundWindowOpen() const;
    virtual std::string_view SoundWindowClose() const;
    virtual void PlaySoundOpenWindow() { PlayOutsideTutorial(SoundWindowOpen()); }
    virtual void PlaySoundCloseWindow() { PlayOutsideTutorial(SoundWindowClose()); }

    /// A long sound of the window's own, which `FadeSfx` fades out.
    virtual void PlayWindowSound(std::string_view key);
    void FadeSfx();

    /// What is started or kept here lasts while the window is hidden, and ends when it has closed or failed to open.
    TaskScope& OpeningTasks() { return _openingTasks; }
    void KeepWhileOpen(Subscription subscription) { _whileOpen += std::move(subscription); }

    /// For a window that must be answered from some moment on, as when it has sent a request. It lasts until the window
    /// closes. One that has to be answered as soon as it opens says so before: in its template, or by `Force` in its
    /// parameters. So nobody can send it away while it waits for its turn.
    void AwaitAnswer(bool awaitsAnswer);
    /// Closes the window also when it must be answered.
    void CloseAnswered();

    /// Shows or hides a button whose press closes the window and then calls `action`, which may be empty.
    void OfferAnswer(Button& button, bool isShown, std::function<void()> action);

    /// The last two are known from `OnCreate` on.
    const std::vector<Ref<Button>>& CloseButtons() const { return _closeButtons; }
    const WindowAnimations& AnimationComponents() const { return _animationComponents.value(); }
    const std::vector<Ref<BigSpriteLoader>>& BigSpriteLoaders() const { return _bigSpriteLoaders.value(); }
    OpacityGroup& CanvasGroup() const;

    Inject<SignalBus> _signals;
    Inject<IGameManager> _gameManager;
    Inject<ISoundAdapter> _soundAdapter;

    /// Both are those of the last opening.
    std::shared_ptr<BaseWindowParams> _params = std::make_shared<BaseWindowParams>();
    WindowMissClickEffect _missClickEffect = WindowMissClickEffect::None;

private:
    virtual void TellOpened() {}
    virtual void TellClosed() {}
    void OnCreate() final;
    void AddClickCatcher();
    void LetHudShine();
    void SetMissClickEffect(WindowMissClickEffect effect);
    void SetState(WindowStatesEnum state);
    Task<> LoadPicturesAsync();
    void UnloadPictures();
    void EndOpening();
    void GoOutOfSight();
    void FollowTutorialMode();
    void PlayOutsideTutorial(std::string_view sound);

    bool _releaseWindowAfterClose = false;
    Engine::HudState _hudState;
    std::vector<Ref<Button>> _closeButtons;
    WindowMissClickEffect _defaultMissClickEffect = WindowMissClickEffect::Block | WindowMissClickEffect::CloseWindow;
    bool _disableDefaultFader = false;
    bool _closesForLessons = false;
    bool _mustBeAnswered = false;
    bool _awaitsAnswer = false;
    bool _behindClouds = false;
    // Where the template has no such list: all animations on objects that start switched on, and all loaders.
    std::optional<WindowAnimations> _animationComponents;
    std::optional<std::vector<Ref<BigSpriteLoader>>> _bigSpriteLoaders;

    WindowStatesEnum _state = WindowStatesEnum::Closed;
    Ref<Button> _clickButton;
    Ref<Voice> _openMechanicWindowAudioSource;
    Subscription _mapTouched;
    Subscriptions _whileOpen;
    TaskScope _openingTasks;

    RECORD_FRIEND(BaseWindowController);
};
RECORD_KEYS(BaseWindowController, (_releaseWindowAfterClose, "releaseWindowAfterClose"), (_hudState, "hudState"),
            (_closeButtons, "closeButtons"), (_closesForLessons, "closesForLessons"),
            (_mustBeAnswered, "mustBeAnswered"), (_behindClouds, "behindClouds"), _defaultMissClickEffect,
            _disableDefaultFader, _animationComponents, _bigSpriteLoaders)

}  // namespace Ombrel::Engine
