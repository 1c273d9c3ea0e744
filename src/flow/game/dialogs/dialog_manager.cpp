#include "flow/game/dialogs/dialog_manager.h"

#include "balance/engine/messages/dialogs_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/window_signals.h"
#include "flow/game/dialogs/dialog_window_params.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/canvas.h"
#include "kit/canvas/canvas_rect.h"
#include "state/engine/runtime_model_provider.h"
#include "state/game/dialog_manager_private_model.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Tuppet {

BootDependencies DialogManager::Dependencies() const { return DependsOn<RuntimeModelProvider>(); }

Task<> DialogManager::InitializeAsync() {
    _loadingComplete = _signals->On<GameEventSignal>([this](auto& event) { OnLoadingComplete(event); });
    _subscriptions += _signals->On<InvokeTriggerSignal>([this](auto& signal) { OnInvokeTrigger(signal); });
    _subscriptions +=
        _signals->On<OpenDialogSignal>([this](auto& signal) { RunDialog(signal.DialogId, signal.GoesWithWindow); });
    _subscriptions += _signals->On<WindowClosedSignal>([this](auto& signal) { OnWindowClosed(signal.WindowName); });
    return {};
}

void DialogManager::RunDialog(int dialogId, bool goesWithWindow) {
    if (!_dialogs->Content().Contains(dialogId))
        return Log::Error("DialogManager: Dialog with id {0} not exists", dialogId);
    if (_dialogInProgress != 0)
        return Log::Error("DialogManager: Can't run dialog with id {0}. Another dialog in progress", dialogId);

    _dialogInProgress = dialogId;
    // At the next start it would be spoken without its window.
    if (!goesWithWindow) _model->SetDialogInProgress(dialogId);
    const auto params = std::make_shared<DialogWindowParams>(dialogId);
    if (goesWithWindow) params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
    // A tutorial may have left the window in its own layer.
    params->Parent = _windows->GUITransform();
    params->GuiContainer = _windows->GUI().Object().Get<CanvasRect>();
    // A building's window may replace it, and then no signal tells.
    params->OnClose = [this] { OnWindowClosed(DialogWindowParams::WindowName); };
    _signals->Fire(OpenWindowSignal{DialogWindowParams::WindowName, params});
}

void DialogManager::CompleteDialog() {
    _givingUp.Clear();
    const int dialogId = std::exchange(_dialogInProgress, 0);
    _model->SetDialogInProgress(0);
    _signals->Fire(GameEventSignal(BaseGameEvents::DialogClosed).Add(EventParams::ID, dialogId));
}

void DialogManager::OnInvokeTrigger(const InvokeTriggerSignal& signal) {
    if (signal.State != TriggerState::OPEN) return;
    const auto entity = std::ranges::find(signal.Entities, Collection, &TriggerEntity::Collection);
    if (entity == signal.Entities.end()) return;
    const std::optional<int> id = ParseInt(entity->Item);
    if (!id) return Log::Error("DialogManager: \"{0}\" is no id of a dialog", entity->Item);
    _model->AddWaitingDialog(*id);
    if (_waiting.IsEmpty()) _waiting.Start(RunInTurnAsync());
}

Task<> DialogManager::RunInTurnAsync() {
    while (_model->HasWaitingDialog()) {
        co_await Until([this] { return _dialogInProgress == 0; });
        const ScreenPass pass = co_await _screen->TurnOf(ScreenGuest::Dialog);
        // Another may have been started directly while this one waited for its turn.
        if (_dialogInProgress == 0) RunDialog(_model->TakeWaitingDialog());
    }
}

void DialogManager::OnLoadingComplete(const GameEventSignal& event) {
    if (event.Eventname != BaseGameEvents::LoadingScreenClosed) return;
    _loadingComplete.Reset();
    _model->RemoveIf([this](int dialogId) { return !_dialogs->Content().Contains(dialogId); });

    // A lesson that goes on would hide it.
    const int unfinished = _model->GetUncompletedDialog();
    if (unfinished != 0 && _screen->IsFreeFor(ScreenGuest::Dialog))
        RunDialog(unfinished);
    else
        _model->QueueUncompletedDialog();
    if (_waiting.IsEmpty()) _waiting.Start(RunInTurnAsync());
}

// The window failed to open, or was closed from outside. The saved id stays, so the dialog is played at the next start.
void DialogManager::OnWindowClosed(std::string_view name) {
    if (name != DialogWindowParams::WindowName || _dialogInProgress == 0) return;

    // While a request waits, this is the report of the dialog before it.
    const QueueItem* request = _windows->Model().GetWindowFromQueue(name);
    if (request && !request->CancelOpening) return;
    _givingUp.Clear();
    _givingUp.Start(GiveUpDialog());
}

Task<> DialogManager::GiveUpDialog() {
    // A dialog that has got to its end says so right after its window has closed.
    co_await NextFrame();
    Log::Message("DialogManager: Dialog with id {0} did not get to its end", std::exchange(_dialogInProgress, 0));
}

}  // namespace Ombrel::Tuppet
