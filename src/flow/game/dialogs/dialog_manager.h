#pragma once

#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Engine {
class DialogsModel;
class GameEventSignal;
class IWindowManager;
class ScreenOwner;
struct InvokeTriggerSignal;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class DialogManagerPrivateModel;

/// Starts the characters' dialogs, one at a time: for an `OpenDialogSignal`, for a trigger that opens one of the
/// collection "dialogs", and after the loading screen for the one that the player left unfinished, unless a lesson goes
/// on there. That one then waits for its turn on the screen, as a trigger's does, also over a restart.
class DialogManager : public BaseAsyncBootable {
public:
    static constexpr auto Collection = "dialogs";

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    /// An unknown id, and a request while another dialog runs, are logged and dropped.
    void RunDialog(int dialogId, bool goesWithWindow = false);

    /// Every dialog window calls it at its end, whoever opened it. Fires "dialog_closed" with the id of the manager's
    /// own dialog, or with 0.
    void CompleteDialog();

private:
    void OnInvokeTrigger(const InvokeTriggerSignal& signal);
    Task<> RunInTurnAsync();
    void OnLoadingComplete(const GameEventSignal& event);
    void OnWindowClosed(std::string_view name);
    Task<> GiveUpDialog();

    Inject<DialogManagerPrivateModel> _model;
    Inject<DialogsModel> _dialogs;
    Inject<IWindowManager> _windows;
    Inject<ScreenOwner> _screen;
    int _dialogInProgress = 0;
    TaskScope _givingUp;
    TaskScope _waiting;
    Subscription _loadingComplete;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Tuppet
