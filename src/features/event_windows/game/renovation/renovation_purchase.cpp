// What the renovation window shows after a deed in the room.
#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "balance/game/events/renovation_public_model.h"
#include "balance/game/events/renovation_step_group_public_model.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "economy/engine/rewards/base_reward_windows.h"
#include "events/game/renovation/renovation_event_observer.h"
#include "features/event_windows/game/renovation/renovation_window_controller.h"
#include "flow/game/dialogs/dialog_window_params.h"
#include "kit/base/tasks/waits.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {
namespace {

constexpr auto MechanicTag = "RenovationWindow";
/// A window that has not come by then, for whatever reason, is not waited for.
constexpr double WindowPatienceSeconds = 4;

}  // namespace

// ---- Choosing

void RenovationWindowController::OnAction(int stepId) {
    // Nothing is completed in this method: it only checks that the player has enough. The step is
    // completed in `RenovateAsync`, once the look is known.
    if (!_stock->HasItem(Event().Currency, _observer->GetPointsForStep(stepId))) {
        // The step stays chosen, with its tip open.
        auto params = std::make_shared<BaseWindowParams>();
        params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
        return _signals->Fire(OpenWindowSignal{"Renovation/NotEnoughPointsWindow", std::move(params)});
    }
    _toolListeners.Clear();
    _activatedAction = NoStep;
    // Lets the hand help again with the next open step, after a full wait.
    _hints.IsDragStarted = false;
    if (content->Step(stepId).HasSkins()) {
        HideActions();
        ClosePanels();
        // Closing with a look renovates with it. Closing without one takes the preview away and
        // gives the room back, with nothing completed.
        Choose(stepId, {.OnClose = [this, stepId](std::optional<int> look) {
                   if (look) return OpeningTasks().Start(RenovateAsync(stepId, *look));
                   content->Step(stepId).HidePreview();
                   ReturnToRoom();
               }});
    } else {
        // Without skins there is nothing to choose, so variant 0 is taken.
        OpeningTasks().Start(RenovateAsync(stepId, 0));
    }
    // Fired when the choice has opened or the renovation has started, not when either is over.
    ActionDone.Fire();
}

// Changes the look of a step through the same choice window. Closing without a look passes the old
// one on, so both ways out go through `ChangeLookAsync`, which restores the room.
void RenovationWindowController::OnSkinAction(int stepId) {
    if (!Record()) return;
    // Copied into the callbacks, so price and change refer to the run in which the choice was
    // opened.
    const RunningEvent run = CustomParams().Run();
    const int old = Record()->CompletedSteps.GetOr(stepId).Variant;
    _canCloseByEsc = false;
    menuSubwindow->SetActive(false);
    HideActions();
    ClosePanels();
    StepCharacter* character = content->Step(stepId).Character();
    if (character && character == _stepCharacter.Get()) character->Hide();
    Choose(stepId, {.Look = old,
                    .PriceOf = [=, this](int look) { return _observer->PriceOfSkin(run, stepId, look); },
                    .Take = [=, this](int look) { return _observer->ChangeSkin(run, stepId, look); },
                    .OnClose =
                        [=, this](std::optional<int> look) {
                            OpeningTasks().Start(ChangeLookAsync(stepId, old, look.value_or(old)));
                        }});
}

// Adds what both kinds of choice share: the previews, the side and the live preview of each look.
// The caller's `OnClose` is wrapped, not replaced.
void RenovationWindowController::Choose(int stepId, RenovationChoiseSubWindow::Choice choice) {
    _isChoiseSubwindowOpened = true;
    choice.Previews = &content->PreviewsOf(stepId);
    choice.IsStepOnTheRight = content->Step(stepId).Object().LocalPosition().X > 0;
    choice.OnChange = [this, stepId](int look) { content->Step(stepId).ShowPreview(look); };
    // The capture moves the caller's handler out before this field is overwritten. The flag is
    // already down when that handler runs.
    choice.OnClose = [this, onClose = std::move(choice.OnClose)](std::optional<int> look) {
        _isChoiseSubwindowOpened = false;
        onClose(look);
    };
    choiseSubwindow->Open(std::move(choice));
}

// Gives back what a deed takes away: the escape key, the menu, the actions and the panels. A path
// that has taken them must end here, or the player stays locked out of the room.
void RenovationWindowController::ReturnToRoom() {
    _canCloseByEsc = true;
    ShowMenu();
    ShowActions();
    OpenPanels();
}

// ---- The renovation

Task<> RenovationWindowController::RenovateAsync(int stepId, int variant) {
    const RunningEvent run = CustomParams().Run();
    StepItem& item = content->Step(stepId);
    _canCloseByEsc = false;
    ClosePanels();
    menuSubwindow->SetActive(false);
    // A refused step only loses its preview. Past this point the step is complete and the rest
    // shows it, with `_prize` kept back until the progress has moved.
    if (!_observer->CompleteStep(run, stepId, variant, _prize)) {
        item.HidePreview();
        co_return ReturnToRoom();
    }

    const float seconds = item.Select(variant, true, true);
    const Vec2 place = item.TargetPosition();
    if (StepActionItem* action = FindAction(stepId)) action->Object().Destroy();
    // Removed together with its object, so the map keeps no entry for something destroyed.
    _stepActionItems.Remove(stepId);
    HideActions();
    StepItemAdditionalAnimation* show = item.AdditionalAnimation();
    if (show) show->Show();
    co_await Delay(seconds);
    // `Select` tells how long its own animation takes. The additional one gives no length, so its
    // flag is watched, and the longer of the two decides.
    if (show) co_await Until([show] { return !show->IsShown(); });
    WelcomeCharacterOf(item);

    // Not awaited: the flight starts 0.2 seconds later, whether or not the opening has finished.
    OpeningTasks().Start(progressAnimationComponent->OpenAsync());
    co_await Delay(0.2);
    co_await FlyRewardToProgressAsync(place);
    co_await Delay(0.5);
    OpeningTasks().Start(progressAnimationComponent->CloseAsync(false));

    const bool hasReward = _prize.Show();
    SwitchButtons();
    // The dialogs come after the reward window has closed, so the two do not overlap.
    if (hasReward) co_await WhileOpenAsync(RewardChestWindowParams::WindowName);
    if (!_gameManager->IsTutorialState()) co_await PlayDialogsAsync(stepId);

    // The last stage's count marks the end of the room: if it is 12, the twelfth step leads to the
    // closing subwindow instead of new actions.
    if (CompletedSteps() >= Event().Stages.back().Steps) co_return co_await ShowCompleteSubwindowAsync();
    CreateActions();
    ReturnToRoom();
}

// A new look is waited for until its animation is over. With the old look, selecting it again
// undoes the previews, and the character that `OnSkinAction` hid comes back.
Task<> RenovationWindowController::ChangeLookAsync(int stepId, int oldVariant, int variant) {
    StepItem& item = content->Step(stepId);
    if (variant != oldVariant) {
        co_await Delay(item.Select(variant, true, false));
        WelcomeCharacterOf(item);
    } else {
        item.Select(oldVariant, false, false);
        if (_isStepCharacterShown && _stepCharacter && item.Character() == _stepCharacter.Get()) _stepCharacter->Show();
    }
    ReturnToRoom();
}

// Makes the item's character the one on show. The former one is hidden only if it is another, and
// nothing happens while characters are switched off or the item has none.
void RenovationWindowController::WelcomeCharacterOf(const StepItem& item) {
    if (!_isStepCharacterShown || !item.Character()) return;
    if (_stepCharacter && _stepCharacter.Get() != item.Character()) _stepCharacter->Hide();
    _stepCharacter = item.Character();
    _stepCharacter->Show();
}

Task<> RenovationWindowController::FlyRewardToProgressAsync(Vec2 startPosition) {
    const auto& sounds = SFX::UI().Renovation;
    _soundAdapter->PlaySound(sounds.XPStartFly);
    // The callback keeps its own copy, so it does not refer to a local of this coroutine. Progress
    // moves only once the flight has reported its end.
    const Completion<> arrival;
    _signals->Fire(RewardSignal("renovation_xp", 1, MechanicTag)
                       .SetOnlyFly()
                       .AddByPiece()
                       .AddPosition(startPosition)
                       .AddRewardAction(_prefabRewardActionComponent)
                       .SetOnClose([arrival] { arrival.Set(); }));
    co_await arrival;
    _soundAdapter->PlaySound(sounds.XPEndFly);
    _soundAdapter->PlaySound(sounds.ProgressBar);
    UpdateProgress(true);
}

// ---- What is said about it

Task<> RenovationWindowController::PlayDialogsAsync(int stepId) {
    // Up to three dialogs follow one another: the step's own, the closing one of a group that is
    // now complete, and the opening one of a next group in which nothing is done yet.
    const RenovationStepPublicScheme& step = _steps->Content().At(stepId);
    co_await PlayDialogAsync(step.Dialog);
    if (const auto* group = _groups->Find(step.Group); group && IsGroup(step.Group, true))
        co_await PlayDialogAsync(group->CloseDialog);
    // Asked again because the record may have gone while a dialog was open.
    if (!Record() || Record()->CurrentSteps.empty()) co_return;
    const int next = _steps->Content().At(Record()->CurrentSteps.front()).Group;
    if (const auto* group = _groups->Find(next); group && IsGroup(next, false))
        co_await PlayDialogAsync(group->OpenDialog);
}

// True if all steps of the group are completed, or with false if none is. With one of two steps
// done, both questions give false. A group without steps gives true for both, and a missing record
// false.
bool RenovationWindowController::IsGroup(int group, bool isCompleted) {
    return Record() && std::ranges::all_of(_steps->Content(), [&](const auto& entry) {
               return entry.second.Group != group || Record()->CompletedSteps.Contains(entry.first) == isCompleted;
           });
}

Task<> RenovationWindowController::PlayDialogAsync(int dialogId) {
    // An id of zero or less means that there is no dialog.
    if (dialogId <= 0) co_return;
    co_await EndOfFrame();
    _signals->Fire(OpenDialogSignal{dialogId, true});
    co_await WhileOpenAsync(DialogWindowParams::WindowName);
}

// First waits for the window to come, within the patience limit, then without limit for it to
// close. The name is taken by value because the checks go on after the caller's argument may be
// gone.
Task<> RenovationWindowController::WhileOpenAsync(std::string windowName) {
    const auto isOpen = [&] { return _windows->IsWindowOpened(windowName); };
    if (co_await Until(isOpen, WindowPatienceSeconds)) co_await Until([&] { return !isOpen(); });
}

// Ends the room's last renovation. The escape key stays off until the subwindow's callback
// rebuilds the actions and returns to the room.
Task<> RenovationWindowController::ShowCompleteSubwindowAsync() {
    _canCloseByEsc = false;
    menuSubwindow->SetActive(false);
    HideActions();
    ClosePanels();
    co_await Delay(0.3);
    _completeSubwindowShown = true;
    completeSubwindow->Show(content->Area(), [this] {
        _completeSubwindowShown = false;
        CreateActions();
        ReturnToRoom();
    });
}

}  // namespace Ombrel::Tuppet
