/*
 * Runs the renovation room from opening to closing. The opening hook reads the event's record and
 * builds the resident, the steps, the rewards and the action buttons from it, then starts the
 * timer and the listeners that live as long as the window is open. After that `_mode` decides
 * which panels and buttons show, while `_activatedAction` names the step whose tool is in use. The
 * record is looked up anew at each use, so its absence has to be reckoned with after an await or
 * in a late signal. Buttons are matched to steps by id.
 */
#include "features/event_windows/game/renovation/renovation_window_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "balance/game/events/renovation_public_model.h"
#include "balance/game/events/renovation_step_group_public_model.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "events/game/renovation/renovation_event_observer.h"
#include "flow/game/dialogs/dialog_window_params.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/input.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/transitions/clouds_curtain_params.h"
#include "ui/windows/engine/transitions/curtain.h"

namespace Ombrel::Tuppet {
namespace {

/// The tutorial keeps the player in the room until this step is done.
constexpr int LastTaughtStep = 3;

}  // namespace

COMPONENT(RenovationWindowController)
COMPONENT(HideCharactersEventHandler)

void HideCharactersEventHandler::OnCreate() {
    // The first showing of a new skin clears the resident out of the way, and the transition
    // animation calls him back.
    Keep(Skin->OnShow.On([this](bool firstTime) {
        if (firstTime) Window->HideStepCharacter();
    }));
    Keep(Skin->OnSetAnimation.On([this](StepSkin::AnimationType type) {
        if (type == StepSkin::AnimationType::Transition) Window->ShowStepCharacter();
    }));
}

void RenovationWindowController::Initialize() {
    // The templates stay in the scene as patterns for `CopyOf` and must not be seen themselves.
    stepActionItemTemplate->Object().SetActive(false);
    skinActionItemTemplate->Object().SetActive(false);
    completeSubwindow->Object().SetActive(false);
}

const RenovationEventScheme* RenovationWindowController::Record() { return _model->Find(CustomParams().Run()); }

const RenovationEventPublicScheme& RenovationWindowController::Event() {
    return _events->Content().At(CustomParams().EventId);
}

int RenovationWindowController::CompletedSteps() { return _model->CompletedSteps(CustomParams().Run()); }

// ---- Opening and closing

void RenovationWindowController::BeforeOpenHook() {
    // The rest of this hook reads the record without checking, so a window without one stops here.
    if (!Record()) throw std::logic_error("The window has no renovation");
    KeepWhileOpen(_input->KeepToOneFinger());
    // The flags may still hold the state of an earlier opening, and `OnUpdate` and `OnBackKey`
    // read them.
    _isChoiseSubwindowOpened = _completeSubwindowShown = false;
    _canCloseByEsc = true;
    _activatedAction = NoStep;

    _stepCharacter = content->ChooseCharacter(Record()->CompletedSteps);
    _isStepCharacterShown = true;
    if (_stepCharacter) _stepCharacter->Show();
    content->ShowSteps(Record()->CompletedSteps);
    onboardingButton->SetOnboardingKey(Event().Onboarding);
    PlaceRewards();
    // `CreateStepActions` skips a step that already has a button, so the old ones must go first.
    // Otherwise a button from the last opening would stay with its old callbacks and place.
    RemoveActions();
    CreateActions();
    UpdateProgress(false);
    _timer.Start(
        _time->CurrentTime(), CustomParams().Duration,
        [this](int left) { timerText->SetText(_timeConvert->SecondsToStringLocalized(left, true)); }, nullptr,
        [this] { FireClose(); });

    // The buttons are set once for the present state, and the signal below keeps them right when
    // the tutorial starts or ends while the window is open.
    SwitchButtons();
    KeepWhileOpen(_signals->On<GameStateChangedSignal>([this] { SwitchButtons(); }));
    KeepWhileOpen(_signals->On<OpenDialogSignal>([this] {
        if (_stepCharacter && _stepCharacter->HideWhileDialog()) _stepCharacter->Hide();
    }));
    KeepWhileOpen(_signals->On<WindowClosedSignal>([this](const WindowClosedSignal& closed) {
        const bool isAfterDialog = closed.WindowName == DialogWindowParams::WindowName;
        if (isAfterDialog && _stepCharacter && _stepCharacter->HideWhileDialog()) _stepCharacter->Show();
    }));
    // `ShowMenu` hands `_mode` to the menu, so the mode has to be settled before it. Passing
    // through `SetMode` also opens the panels and shows the buttons that were just made.
    _mode = Mode::Undefined;
    SetMode(Mode::Room);
    ShowMenu();
}

void RenovationWindowController::AfterOpenHook() {
    _soundAdapter->PlayMusic("RenovationWindow");
    _signals->Fire<OpenRenovationRoomSignal>();
    _hints.Begin(Object());
    OpeningTasks().Start(WelcomeAsync());
}

Task<> RenovationWindowController::WelcomeAsync() {
    // A greeting behind the clouds would be missed, so it waits for the curtain to go, with
    // `PatienceSeconds` as the limit of the wait. The window may close or the record vanish in the
    // meantime, hence the check after it.
    const auto isInView = [this] { return !_windows->IsWindowOpened(CloudsCurtainParams::WindowName); };
    co_await Until(isInView, Curtain::PatienceSeconds);
    // Whoever has turned back behind the clouds is greeted when he comes in.
    if (State() == WindowStatesEnum::Closing || !Record()) co_return;
    // This leaves with the next change: to have looked in is not worth a push.
    _model->GetScheme(CustomParams().Id).WindowOpened = true;
    // The opening dialog is for the first visit, and it stays away during the tutorial.
    if (CustomParams().FirstTimeOpened && !_gameManager->IsTutorialState())
        _signals->Fire(OpenDialogSignal{Event().OpeningDialog, true});
}

void RenovationWindowController::BeforeCloseHook() {
    _timer.Stop();
    _hints.End();
    _prize.Show();
}

void RenovationWindowController::AfterCloseHook() {
    menuSubwindow->SetActive(false);
    choiseSubwindow->SetActive(false);
    _signals->Fire<CloseRenovationRoomSignal>();
    _soundAdapter->PlayMusic(ISoundAdapter::GamePlaylist);
    HideActions();
}

// They leave when the view is switched off, as for the bank.
void RenovationWindowController::BeforeHideHook() {
    // Those on show are noted before the view goes off, because afterwards `IsShown` would no
    // longer tell who was there. `BeforeShowHook` brings back exactly these, not the residents who
    // were hidden already.
    _waitingCharacters.clear();
    for (StepCharacter* character : content->Object().FindAllInChildren<StepCharacter>())
        if (character->IsShown()) _waitingCharacters.emplace_back(*character);
}

void RenovationWindowController::BeforeShowHook() {
    for (const auto& character : std::exchange(_waitingCharacters, {})) character->Show();
}

// Spreads the rewards along the bar by the steps that their stages need. With stages at 3, 6 and
// 12 steps the shares are 0.25, 0.5 and 1, so between -100 and 100 the buttons stand at -50, 0 and
// 100. The last stage gives the total and must not be 0. Buttons beyond the number of stages are
// switched off, and `UpdateProgress` later chooses between a button and its icon.
void RenovationWindowController::PlaceRewards() {
    const auto& stages = Event().Stages;
    const float total = static_cast<float>(stages.back().Steps);
    for (std::size_t i = 0; i < rewardButtons.size(); ++i) {
        rewardButtons[i]->Object().SetActive(i < stages.size());
        completeStageIcons[i]->SetActive(i < stages.size());
        if (i >= stages.size()) continue;
        const float share = std::clamp(static_cast<float>(stages[i].Steps) / total, 0.f, 1.f);
        // The button and its finished icon share one X, as they take each other's place; each
        // keeps its own Y.
        for (SceneObject* view : {&rewardButtons[i]->Object(), completeStageIcons[i].Get()})
            view->SetLocalPosition({Lerp(minRewardsX, maxRewardsX, share), view->LocalPosition().Y});
        rewardButtons[i]->Init(_observer->RewardOfStage(CustomParams().Run(), static_cast<int>(i)));
    }
}

void RenovationWindowController::SwitchButtons() {
    const RenovationEventScheme* record = Record();
    // Outside the tutorial the buttons are on. Within it they wait for the last taught step, and a
    // missing record keeps them off.
    ForceSwitchButtons(!_gameManager->IsTutorialState() || (record && record->CompletedSteps.Contains(LastTaughtStep)));
}

void RenovationWindowController::ForceSwitchButtons(bool value) {
    for (const Ref<Button>& button : CloseButtons()) {
        button->SetInteractable(value);
        button->Object().SetActive(value);
    }
    onboardingButton->Object().SetActive(value);
}

void RenovationWindowController::OnUpdate() {
    if (State() != WindowStatesEnum::Opened) return;
    // Hints are meant for an idle player in the room, so an open choice, a finished picture, the
    // tutorial or a lack of steps passes null for both actions. The first action is the first in
    // the map's order.
    const bool isFree = !_gameManager->IsTutorialState() && _mode == Mode::Room && _canCloseByEsc &&
                        !_stepActionItems.empty() && !_isChoiseSubwindowOpened && !_completeSubwindowShown;
    StepActionItem* first = isFree ? _stepActionItems.begin()->second.Get() : nullptr;
    _hints.Update(first, isFree ? FindAction(_activatedAction) : nullptr);
}

// One press takes back one layer, the topmost first: the finished picture, the tip of an active
// step, the choice, the Home view, the hint's finger. The window itself closes when none of these
// is left and `_canCloseByEsc` allows it. The order matters, since several of them can hold at
// once.
void RenovationWindowController::OnBackKey() {
    StepActionItem* active = FindAction(_activatedAction);
    if (_completeSubwindowShown) return completeSubwindow->Hide();
    if (_mode == Mode::Room && active) return active->HideTip();
    if (_mode == Mode::Room && _isChoiseSubwindowOpened) return choiseSubwindow->Cancel();
    if (_mode == Mode::Home) return SetMode(Mode::Room);
    if (_hints.IsFingerShown()) return _hints.HideFinger();
    if (_canCloseByEsc) TypedWindowController::OnBackKey();
}

// ---- The character

void RenovationWindowController::HideStepCharacter() {
    // The exchange comes before the null check, so the flag is kept right even when nobody lives
    // here. A repeated call changes nothing.
    if (std::exchange(_isStepCharacterShown, false) && _stepCharacter) _stepCharacter->Hide();
}

void RenovationWindowController::ShowStepCharacter() {
    if (!std::exchange(_isStepCharacterShown, true) && _stepCharacter) _stepCharacter->Show();
}

// ---- Modes, menu and panels

void RenovationWindowController::SetMode(Mode mode) {
    // Step and skin buttons belong to the Room mode, and Character has its own set, so
    // `ShowActions` serves both and the other modes hide everything. The panels move for Room and
    // Home alone and stay as they are in Character.
    _mode = mode;
    menuSubwindow->SetMode(mode);
    if (mode == Mode::Room) OpenPanels();
    if (mode == Mode::Home) ClosePanels();
    mode == Mode::Room || mode == Mode::Character ? ShowActions() : HideActions();
}

void RenovationWindowController::ShowMenu() {
    menuSubwindow->Open(_mode, [this](Mode mode) { SetMode(mode); });
}

void RenovationWindowController::OpenPanels() {
    for (const auto& panel : {uiAnimationComponent, progressAnimationComponent, pointsAnimationComponent})
        OpeningTasks().Start(panel->OpenAsync());
}

void RenovationWindowController::ClosePanels() {
    // The three panels leave side by side: each task is started without waiting for the one
    // before.
    for (const auto& panel : {uiAnimationComponent, progressAnimationComponent, pointsAnimationComponent})
        OpeningTasks().Start(panel->CloseAsync(false));
}

void RenovationWindowController::UpdateProgress(bool animated) {
    const int done = CompletedSteps();
    const auto& stages = Event().Stages;
    for (std::size_t i = 0; i < std::min(stages.size(), rewardButtons.size()); ++i) {
        // A stage is reached when the count equals its steps. With 3 steps done and stages at 3
        // and 6, the first shows its icon, the second its button, and the bar stands at 3 / 6 =
        // 0.5.
        rewardButtons[i]->Object().SetActive(done < stages[i].Steps);
        completeStageIcons[i]->SetActive(done >= stages[i].Steps);
    }
    SetProgressView(static_cast<float>(done) / static_cast<float>(stages.back().Steps), animated);
}

void RenovationWindowController::SetProgressView(float progress, bool animated) {
    // An unfinished tween would pull the bar back towards its old goal, so it is stopped before
    // either way of setting the share.
    _progress.Kill();
    if (animated)
        _progress = TweenOf(*stageProgress, &ProgressBar::Share, &ProgressBar::SetShare, progress, 0.3f).Play();
    else
        stageProgress->SetShare(progress);
    content->ShowProgress(progress, animated);
}

// ---- The buttons in the room

void RenovationWindowController::CreateActions() {
    CreateStepActions();
    CreateSkinActions();
}

void RenovationWindowController::CreateStepActions() {
    if (!Record()) return;
    for (const int step : Record()->CurrentSteps) {
        // A step that has its button keeps it, so this can run again when new steps open and add
        // just those.
        if (FindAction(step)) continue;
        SceneObject& view = CopyOf(stepActionItemTemplate->Object(), *stepActionContainer, true);
        view.SetName(Format("Step{0}", step));
        view.SetWorldPosition(content->Step(step).TargetPosition());
        auto& item = *view.Get<StepActionItem>();
        const RenovationStepPublicScheme& definition = _steps->Content().At(step);
        // The callbacks get the step id and look things up when called. The price in particular is
        // asked for anew, not frozen at the moment the button is made.
        item.Init({.Step = step,
                   .ActionIconKey = definition.Icon,
                   .CurrencyKey = Event().Currency,
                   .TextKey = definition.Title,
                   .Price = [this](int id) { return _observer->GetPointsForStep(id); },
                   .OnAction = [this](int id) { OnAction(id); },
                   .OnActivate = [this](int id) { OnActivateAction(id); },
                   .OnDeactivate = [this](int id) { OnDeactivateAction(id); }});
        _stepActionItems.Set(step, item);
    }
}

template <class Steps>
void RenovationWindowController::CreateSkinActions(std::vector<Ref<SkinActionItem>>& items, const Steps& steps) {
    // Unlike the step buttons, these are made anew on every call, so the list matches the given
    // steps without any comparing.
    for (const auto& item : std::exchange(items, {})) item->Object().Destroy();
    for (const int step : steps) {
        // A step without skins has nothing to change and gets no button.
        if (!content->Step(step).HasSkins()) continue;
        SceneObject& view = CopyOf(skinActionItemTemplate->Object(), *stepActionContainer, true);
        view.SetName(Format("Skin{0}", step));
        view.SetWorldPosition(content->Step(step).TargetPosition());
        auto& item = *view.Get<SkinActionItem>();
        item.Init(step, _steps->Content().At(step).Icon, [this](int id) { OnSkinAction(id); });
        items.emplace_back(item);
    }
}

void RenovationWindowController::CreateSkinActions() {
    if (!Record()) return;
    std::vector<int> completed = Record()->CompletedSteps.Keys();
    CreateSkinActions(_skinActionItems, completed);
    // The list grows between the two calls on purpose. With steps 1 and 2 completed and 3 current,
    // the room's skin buttons cover 1 and 2, those of the Character mode 1, 2 and 3, in both cases
    // less the steps without skins.
    completed.insert(completed.end(), Record()->CurrentSteps.begin(), Record()->CurrentSteps.end());
    CreateSkinActions(_characterActionItems, completed);
}

void RenovationWindowController::RemoveActions() {
    // The map is emptied before the objects go, so `FindAction` cannot return a button that is
    // being destroyed.
    for (const auto& [step, item] : std::exchange(_stepActionItems, {}))
        if (item) item->Object().Destroy();
}

StepActionItem* RenovationWindowController::FindAction(int stepId) const {
    const Ref<StepActionItem>* found = _stepActionItems.Find(stepId);
    return found ? found->Get() : nullptr;
}

void RenovationWindowController::ShowActions(int leaveStepId) {
    // Home and Undefined show no buttons, so a step that is let go there does not bring them back.
    if (_mode != Mode::Room && _mode != Mode::Character) return;
    const bool isRoom = _mode == Mode::Room;
    // `leaveStepId` leaves one step's button as it is, for the step that is being activated or let
    // go. In Character the step and skin buttons hide, and the character ones take their place.
    for (const auto& [step, item] : _stepActionItems)
        if (step != leaveStepId) isRoom ? item->Show() : item->Hide();
    for (const auto& item : _skinActionItems) isRoom ? item->Show() : item->Hide();
    for (const auto& item : _characterActionItems) isRoom ? item->Hide() : item->Show();
}

void RenovationWindowController::HideActions(int leaveStepId) {
    for (const auto& [step, item] : _stepActionItems)
        if (step != leaveStepId) item->Hide();
    for (const auto& item : _skinActionItems) item->Hide();
    for (const auto& item : _characterActionItems) item->Hide();
}

// Clears the room for one tool: the menu, the other buttons and two of the panels leave, while the
// points panel stays in view. `OnDeactivateAction` undoes all of this, so a change here needs its
// counterpart there.
void RenovationWindowController::OnActivateAction(int stepId) {
    _activatedAction = stepId;
    // The id comes from the button's own callback, so the button is expected to be in the map; the
    // result is used without a check.
    StepActionItem& active = *FindAction(stepId);
    // Listeners of the tool before must go first, or its touches would still set the drag flag and
    // play the sound.
    _toolListeners.Clear();
    _toolListeners += active.OnTouchDown.On([this] {
        _hints.IsDragStarted = true;
        _soundAdapter->PlaySound(SFX::UI().Renovation.TakeInstrument);
    });
    // A drag can end by letting go or by finishing, and either one clears the flag for the hints.
    _toolListeners += active.OnTouchUp.On([this] { _hints.IsDragStarted = false; });
    _toolListeners += active.OnDragFinish.On([this] { _hints.IsDragStarted = false; });
    menuSubwindow->SetActive(false);
    HideActions(stepId);
    OpeningTasks().Start(uiAnimationComponent->CloseAsync(false));
    OpeningTasks().Start(progressAnimationComponent->CloseAsync(false));
}

void RenovationWindowController::OnDeactivateAction(int stepId) {
    _toolListeners.Clear();
    // The step is forgotten first, so that the back key and the hints no longer find an active
    // action while the room returns.
    _activatedAction = NoStep;
    ShowMenu();
    ShowActions(stepId);
    OpeningTasks().Start(uiAnimationComponent->OpenAsync());
    OpeningTasks().Start(progressAnimationComponent->OpenAsync());
}

// Answers with the target of the first step button, whatever name is asked for; without any button
// it is the zero point.
Vec2 RenovationWindowController::GetCraftColliderPosition(std::string_view) const {
    return _stepActionItems.empty() ? Vec2() : _stepActionItems.begin()->second->TargetPosition();
}

HoverComponent* RenovationWindowController::GetCraftHoverComponent(std::string_view iconKey) const {
    // Null means that no step button is there, so the caller has to check before use.
    return _stepActionItems.empty() ? nullptr : _stepActionItems.begin()->second->Tool(iconKey);
}

}  // namespace Ombrel::Tuppet
