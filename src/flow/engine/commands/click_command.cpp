/*
 * Asks for all windows to close and for the full HUD, then sends the unit its click in the same
 * call, without waiting in between.
 */
#include "flow/engine/commands/click_command.h"

#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/window_signals.h"
#include "units/engine/unit_state_machine.h"

namespace Ombrel::Engine {

Task<> ClickIClickableCommand::LaunchAsync() {
    _signals->Fire<CloseAllWindowsSignal>();
    _signals->Fire(SetHudStateSignal{{HudGroup::All}});
    if (_unit) _unit->BroadcastOnClick();
    return {};
}

}  // namespace Ombrel::Engine
