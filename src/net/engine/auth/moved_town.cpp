/*
 * Asks a player without an account whether this address is a town he already has elsewhere. Each
 * town he confirms is checked with the server; a known one is taken over and the game has to
 * restart. If none is known, he chooses between a new town and quitting. Returning lets
 * registration go ahead, so the paths that end the game never return.
 */
#include "net/engine/auth/moved_town.h"

#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/completion.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/device/app_events.h"
#include "net/engine/auth/auth_model.h"
#include "net/engine/auth/auth_service.h"
#include "net/engine/auth/i_towns_elsewhere.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/connection_windows.h"
#include "ui/windows/engine/message_window_params.h"

namespace Ombrel::Engine {

Task<> MovedTown::LookForIt() {
    if (!_towns.TryGet() || _account->HasCredentials()) co_return;
    // Holds the last address that the player confirmed but the server did not know. It stays empty
    // if he said no to every town, and then no second question follows.
    std::string unknown;
    for (const TownElsewhere& town : _towns->FindTowns()) {
        const bool isSameServer = co_await Ask({.TitleKey = "moved_town:title",
                                                .MessageKey = "moved_town:text",
                                                .MessageParams = {town.Address},
                                                .YesKey = "moved_town:same",
                                                .NoKey = "moved_town:other"});
        if (!isSameServer) continue;
        if (co_await _auth->IsKnownAsync(town.Account)) {
            _towns->PlayHere(town);
            OpenForceExitGameWindow(*_signals, ExitReason::TownChosen);
            // Nothing ever sets this completion, so the start-up halts here. Returning would
            // register a new account over the town just chosen.
            co_await Completion<>();
        }
        // It may be another of his towns that has moved here.
        unknown = town.Address;
    }
    if (unknown.empty()) co_return;

    // A slip in the address leads here, too.
    const bool beginsAnew = co_await Ask({.TitleKey = "moved_town:unknown_title",
                                          .MessageKey = "moved_town:unknown",
                                          .MessageParams = {unknown},
                                          .YesKey = "moved_town:new",
                                          .NoKey = "windows:exit"});
    if (beginsAnew) co_return;
    _app->RequestQuit();
    // Quitting is only requested, so this wait keeps registration from starting in the meantime.
    co_await Completion<>();
}

Task<bool> MovedTown::Ask(Question question) {
    // Both button handlers hold copies of this completion, and whichever is clicked ends the wait
    // below with its answer.
    const Completion<bool> answer;
    const auto message = std::make_shared<MessageWindowParams>();
    message->TitleKey = question.TitleKey;
    message->MessageKey = question.MessageKey;
    message->MessageParams = question.MessageParams;
    message->GreenButtonTextKey = question.YesKey;
    message->OnGreenButtonClick = [answer] { answer.Set(true); };
    message->RedButtonTextKey = question.NoKey;
    message->OnRedButtonClick = [answer] { answer.Set(false); };
    message->WindowBehaviourType = TypeOf<GuestWindowBehaviour>();
    message->Force = true;
    _signals->Fire(OpenWindowSignal{MessageWindowParams::WindowName, message});
    co_return co_await answer;
}

}  // namespace Ombrel::Engine
