/*
 * Carries one window view through its openings and closings. OpenAsync loads and animates the
 * window and leaves it in Opening; CompleteOpen has to follow before it takes taps. The ways out
 * for the player fire signals, and the closing itself is done by ProcessClose, once it is called.
 * Both ProcessClose and a failed OpenAsync go through EndOpening, which drops what was bound to
 * that opening, so that the same view can open again. HideAsync and ShowAsync take the view off
 * the screen and back without ending the opening.
 */
#include "ui/windows/engine/base_window_controller.h"

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/views/canvas_orders.h"
#include "kit/canvas/canvas_plane.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/hud/hud_controller.h"
#include "ui/components/engine/ui_tutorial_target.h"
#include "ui/windows/engine/decorations/click_catcher.h"
#include "ui/windows/engine/decorations/show_window_under_hud.h"
#include "ui/windows/engine/transitions/curtain.h"

namespace Ombrel::Engine {

namespace {

void StretchOverParent(SceneObject& object) {
    object.GetOrAdd<CanvasRect>().FillParent();
    object.SetLocalScale({1, 1});
}

}  // namespace

COMPONENT(BaseWindowController, Leave)

std::optional<WindowMissClickEffect> BaseWindowController::GetWindowMissClickEffectWithTutorial(bool isTutorial) {
    // Block without CloseWindow keeps the click catcher on, but MissClick then does not leave. An
    // empty result makes OpenAsync fall back on the window's default effect.
    return isTutorial ? std::optional(WindowMissClickEffect::Block) : std::nullopt;
}

void BaseWindowController::OnCreate() {
    // Comes first because SetMissClickEffect, at the start of an opening, uses the button that is
    // made here.
    AddClickCatcher();
    if (_hudState.EnabledGroup != HudGroup::None) LetHudShine();
    AwaitAnswer(_mustBeAnswered);
    for (const Ref<Button>& button : _closeButtons) button->AddListener([this] { Leave(); });

    // A list from the template wins. The search runs once per view, so objects added later are not
    // found by it.
    if (!_animationComponents) _animationComponents = FindWindowAnimations(Object());
    if (!_bigSpriteLoaders) {
        // Loaders on switched-off parts count too, so a part that is switched on later has its
        // picture.
        const auto loaders = Object().FindAllInChildren<BigSpriteLoader>(Search::InactiveToo);
        _bigSpriteLoaders.emplace(loaders.begin(), loaders.end());
    }
}

void BaseWindowController::AddClickCatcher() {
    SceneObject& catcher = Object().AddChild("ClickObject");
    // Behind its siblings the catcher gets the presses that miss the window's content; in front it
    // would take them from the content.
    catcher.MoveToBack();
    StretchOverParent(catcher);
    _clickButton = catcher.Add<ClickCatcher>();
    _clickButton->MakePlain();
    // The second of two quick taps on a building does not close the window that the first one has opened.
    _clickButton->SetDeed(true);
    _clickButton->AddListener([this] { MissClick(); });
    catcher.Add<UITutorialTarget>().Button = _clickButton;
}

void BaseWindowController::ResetTransform() { StretchOverParent(Object()); }

OpacityGroup& BaseWindowController::CanvasGroup() const { return Object().GetOrAdd<OpacityGroup>(); }

Task<> BaseWindowController::OpenAsync(std::shared_ptr<BaseWindowParams> customParams,
                                       std::optional<WindowMissClickEffect> missClickBehaviour) {
    try {
        // These steps have a fixed order. AwaitAnswer reads the new parameters, so HandleParams
        // precedes it, and it throws when switched on during Opening, so SetState follows it. The
        // parameters must not be null, as they are read at once.
        SetMissClickEffect(missClickBehaviour.value_or(_defaultMissClickEffect));
        HandleParams(std::move(customParams));
        AwaitAnswer(_mustBeAnswered || _params->MustBeAnswered());
        SetState(WindowStatesEnum::Opening);
        // Pictures and the asynchronous hook are awaited before the view is switched on, so the
        // player does not watch the window fill up.
        co_await LoadPicturesAsync();
        co_await BeforeOpenHookAsync();
        Object().SetActive(true);
        // The curtain that hides its coming, and all that opens from it, lie over it.
        if (_behindClouds) Object().MoveToBack();
        if (_closesForLessons) {
            // A lesson that is about such a window keeps the player in it.
            const auto showWaysOut = [this] {
                // Here the crosses stay in view and merely stop reacting, while AwaitAnswer and
                // the tutorial mode take them out of sight.
                for (const Ref<Button>& button : _closeButtons)
                    button->SetInteractable(!_gameManager->IsTutorialState());
            };
            showWaysOut();
            KeepWhileOpen(_signals->On<GameStateChangedSignal>(showWaysOut));
        }
        FollowTutorialMode();
        BeforeOpenHook();
        // Kept apart from the other subscriptions because ProcessClose drops it at its very start,
        // whereas those last until EndOpening.
        _mapTouched = _signals->On<TouchStartSignal>([this] { MissClick(); });
        co_await AnimateOpenAsync();
    } catch (...) {
        // A failed opening ends like a closing, but without AfterCloseHook and TellClosed. The
        // exception goes on, so that the caller can undo its own part.
        EndOpening();
        UnloadPictures();
        throw;
    }
}

// A lesson also asks for a window that the player has just opened, and may end before it closes.
void BaseWindowController::FollowTutorialMode() {
    // Windows with other parameters have no tutorial mode and keep their crosses as they are.
    const auto params = std::dynamic_pointer_cast<GuidedWindowParams>(_params);
    if (!params) return;
    const auto setTutorialMode = [this, params](bool isOn) {
        params->TutorialMode = isOn;
        for (const Ref<Button>& button : _closeButtons) button->Object().SetActive(!isOn);
    };
    setTutorialMode(params->TutorialMode);
    // A request for this window by name sets the mode anew. The cast gives null for missing
    // parameters and for those of another type, and such a request changes nothing.
    KeepWhileOpen(_signals->On<OpenWindowSignal>([this, setTutorialMode](const OpenWindowSignal& request) {
        const auto* asked = dynamic_cast<const GuidedWindowParams*>(request.CustomParams.get());
        if (asked && request.WindowName == Object().Name()) setTutorialMode(asked->TutorialMode);
    }));
    KeepWhileOpen(_signals->On<GameEventSignal>([setTutorialMode](const GameEventSignal& event) {
        if (event.Eventname == BaseGameEvents::TutorialCompleted) setTutorialMode(false);
    }));
}

// The new parameters are in place before OnParams runs, so the hook can read them from the member.
// Whether the window must be answered is not worked out again here; OpenAsync does that.
void BaseWindowController::HandleParams(std::shared_ptr<BaseWindowParams> customParams) {
    _params = std::move(customParams);
    OnParams();
}

// Sets the state directly instead of through SetState: the callbacks already find the window
// Opened, but taps stay off until AfterOpenHook has returned.
void BaseWindowController::CompleteOpen() {
    _state = WindowStatesEnum::Opened;
    TellOpened();
    AfterOpenHook();

    // The hook may have closed the window already.
    CanvasGroup().SetInteractable(_state == WindowStatesEnum::Opened);
    _signals->Fire(WindowOpenedSignal{{Object().Name()}});
}

void BaseWindowController::ShowInHud(HudGroup group) {
    // If the group is already in the set, the union equals the old value and the HUD is not asked
    // again. An added group stays for later openings of this view.
    const HudGroup before = std::exchange(_hudState.EnabledGroup, _hudState.EnabledGroup | group);
    if (before == _hudState.EnabledGroup) return;

    LetHudShine();
    // In other states the new set is just stored; the window's behaviour reads it when the window
    // opens.
    const bool isInView = _state == WindowStatesEnum::Opening || _state == WindowStatesEnum::Opened;
    if (isInView) HudController::Ask(*_signals, _hudState);
}

// Where the template has such a component, that decides.
void BaseWindowController::LetHudShine() {
    if (!Object().Get<ShowWindowUnderHUD>()) Object().Add<ShowWindowUnderHUD>().LowerFader();
}

void BaseWindowController::FireClose() { _signals->Fire(CloseWindowSignal{Object().Name(), _releaseWindowAfterClose}); }

// True means that the question has been put and the caller must not leave by itself; `leave` then
// runs if the player says yes.
bool BaseWindowController::AsksBeforeLeaving(std::function<void()> leave) {
    std::optional<Question> question = WhatLeavingLoses();
    if (!question) return false;
    // The window may be gone by the time of the answer, so the callback holds a Ref and tests it
    // before `leave` touches the window.
    question->OnYes = [self = Ref(this), leave = std::move(leave)] {
        if (self) leave();
    };
    Ask(*_signals, std::move(*question));
    return true;
}

void BaseWindowController::Leave() {
    if (!AsksBeforeLeaving([this] { FireClose(); })) FireClose();
}

void BaseWindowController::OnBackKey() {
    if (!AsksBeforeLeaving([this] { FireClose(); })) _signals->Fire(CloseLastOpenedWindowSignal{{Object().Name()}});
}

// Over a lesson's shade and blocker, as lessons wait for it.
void BaseWindowController::AwaitAnswer(bool awaitsAnswer) {
    // Nothing happens without a change. A window that goes from false to false returns here and
    // gets no CanvasPlane.
    if (std::exchange(_awaitsAnswer, awaitsAnswer) == awaitsAnswer) return;
    if (awaitsAnswer && _state == WindowStatesEnum::Opening)
        throw std::logic_error(Object().Name() + " has to be requested as one that must be answered");
    for (const Ref<Button>& button : _closeButtons) button->Object().SetActive(!awaitsAnswer);
    CanvasPlane& plane = Object().GetOrAdd<CanvasPlane>();
    plane.SetOrder(CanvasOrder::Trouble);
    plane.SetEnabled(awaitsAnswer);
}

void BaseWindowController::CloseAnswered() {
    _signals->Fire(CloseWindowSignal{
        .WindowName = Object().Name(), .ReleaseWindowAfterClose = _releaseWindowAfterClose, .IsAnswered = true});
}

void BaseWindowController::OfferAnswer(Button& button, bool isShown, std::function<void()> action) {
    button.Object().SetActive(isShown);
    // Replaces the earlier listener, so offering the same button at a later opening does not add a
    // second action. The request to close is fired before the action runs, so whatever the action
    // requests comes after it.
    button.SetOnlyListener([this, action = std::move(action)] {
        CloseAnswered();
        if (action) action();
    });
}

void BaseWindowController::MissClick() {
    const bool isKeptIn = _closesForLessons && _gameManager->IsTutorialState();
    // The default effect is Block | CloseWindow, 1 | 2 = 3, and contains CloseWindow, so the
    // window leaves. With Block alone, 1, the click ends here.
    if (HasFlag(_missClickEffect, WindowMissClickEffect::CloseWindow) && !isKeptIn) Leave();
}

// A window that stayed half closed would block the screen for good, so errors are only logged.
Task<> BaseWindowController::ProcessClose(bool isPlayCloseAnimation) {
    const std::string failure = "Closing " + Object().Name();
    // Dropped first, so that a touch on the map during the closing does not ask to leave once
    // more.
    _mapTouched.Reset();
    SetState(WindowStatesEnum::Closing);
    // Declared outside the try block, so that the curtain lasts past EndOpening, which switches
    // the view off.
    std::optional<Curtain> clouds;
    try {
        BeforeCloseHook();
        // Behind the bank there is nothing to cover.
        if (_behindClouds && Object().IsActive()) co_await clouds.emplace().DrawAsync();
        co_await BeforeCloseHookAsync();
        if (isPlayCloseAnimation) co_await AnimateCloseAsync();
    } catch (...) {
        Log::Exception(failure, std::current_exception());
    }
    // Runs after a failure too, so the view goes off in either case. The two calls below are
    // guarded separately, so a failing hook does not keep TellClosed from being called.
    EndOpening();
    Guarded(failure, [this] { AfterCloseHook(); });
    Guarded(failure, [this] { TellClosed(); });
    UnloadPictures();
}

Task<> BaseWindowController::HideAsync() {
    SetState(WindowStatesEnum::Hiding);
    BeforeHideHook();
    // After the wait this Ref has to be tested before `_state`, which is a member of a window that
    // may no longer exist.
    const Ref<BaseWindowController> self = this;
    co_await AnimateCloseAsync();

    // It may have been closed meanwhile, and be gone.
    if (!self || _state != WindowStatesEnum::Hiding) co_return;
    SetState(WindowStatesEnum::Hidden);
    GoOutOfSight();
    AfterHideHook();
}

Task<> BaseWindowController::ShowAsync() {
    SetState(WindowStatesEnum::Showing);
    Object().SetActive(true);
    BeforeShowHook();
    const Ref<BaseWindowController> self = this;
    co_await AnimateOpenAsync();

    // A window that replaces all others does not wait for this one.
    if (!self || _state != WindowStatesEnum::Showing) co_return;
    SetState(WindowStatesEnum::Opened);
    AfterShowHook();
}

void BaseWindowController::SetState(WindowStatesEnum state) {
    _state = state;
    CanvasGroup().SetInteractable(state == WindowStatesEnum::Opened);
}

void BaseWindowController::SetMissClickEffect(WindowMissClickEffect effect) {
    _missClickEffect = effect;
    // With CloseWindow but not Block the catcher is off, yet a touch on the map still reaches
    // MissClick through its own subscription and closes the window.
    _clickButton->SetEnabled(HasFlag(effect, WindowMissClickEffect::Block));
}

void BaseWindowController::EndOpening() {
    // Set before AwaitAnswer, which throws if it is switched on while the state is still Opening.
    _state = WindowStatesEnum::Closed;
    _mapTouched.Reset();
    _whileOpen.Clear();
    _openingTasks.Clear();
    // Back to the template's setting: a duty to answer that came from the parameters or from a
    // call during this opening ends with it.
    AwaitAnswer(_mustBeAnswered);
    GoOutOfSight();
}

// What lay below can be pressed from now on.
void BaseWindowController::GoOutOfSight() {
    // A window that is closed while hidden is already off, so nothing below it becomes free at
    // this point.
    if (!Object().IsActive()) return;
    Object().SetActive(false);
    Button::OfferAll(*Object().Parent());
}

Task<> BaseWindowController::LoadPicturesAsync() {
    std::vector<Task<>> loads;
    for (const Ref<BigSpriteLoader>& loader : BigSpriteLoaders()) loads.push_back(loader->LoadAsync());
    return WhenAll(std::move(loads));
}

// Also runs after a failed opening. A loader that has gone in the meantime is skipped.
void BaseWindowController::UnloadPictures() {
    for (const Ref<BigSpriteLoader>& loader : BigSpriteLoaders())
        if (loader) loader->Unload();
}

Task<> BaseWindowController::AnimateOpenAsync() {
    PlaySoundOpenWindow();
    if (!_params->IsForciblyOpen) return OpenAll(AnimationComponents());
    for (const auto& animation : AnimationComponents()) animation->ForcedOpen();
    return {};
}

Task<> BaseWindowController::AnimateCloseAsync() {
    PlaySoundCloseWindow();
    // Both ways end with a reset, which readies the animations for the next opening. In the forced
    // one the resets start after the last ForcedClose.
    if (!_params->IsForciblyClose) return CloseAndResetAll(AnimationComponents());
    for (const auto& animation : AnimationComponents()) animation->ForcedClose();
    for (const auto& animation : AnimationComponents()) animation->Reset();
    return {};
}

std::string_view BaseWindowController::SoundWindowOpen() const { return BaseSFX::BaseUI().BaseWindows.WindowOpen; }

std::string_view BaseWindowController::SoundWindowClose() const { return BaseSFX::BaseUI().BaseWindows.WindowClose; }

void BaseWindowController::PlayOutsideTutorial(std::string_view sound) {
    // A key of nothing but blanks counts as no sound.
    if (!_gameManager->IsTutorialState() && !Trim(sound).empty()) _soundAdapter->PlaySound(sound);
}

void BaseWindowController::PlayWindowSound(std::string_view key) {
    // The handle is kept for FadeSfx. A second call replaces it, so the fade then applies to the
    // later sound.
    _openMechanicWindowAudioSource = _soundAdapter->PlaySound(key);
}

void BaseWindowController::FadeSfx() {
    constexpr float Seconds = 1;
    if (_openMechanicWindowAudioSource) _soundAdapter->FadeSoundVolume(_openMechanicWindowAudioSource, Seconds, true);
}

}  // namespace Ombrel::Engine
