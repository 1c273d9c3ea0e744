/*
 * Switches the HUD's panels when a location has loaded and passes sort orders on to the canvas.
 */
#include "hud/game/game_hud_controller.h"

#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/map_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(HudView)
COMPONENT(GameHudController)

void HudView::SetHudState(LocationMode mode) {
    if (mode == LocationMode::Both) Log::Warning("loading location in LocationMode.Both");
    // Exactly one group is active afterwards. Every mode but Home shows the friends' group, and so
    // does Both, after the warning.
    _homeLocationGroup->SetActive(mode == LocationMode::Home);
    _friendsLocationGroup->SetActive(mode != LocationMode::Home);
    _mode = mode;
}

void GameHudController::OnCreate() {
    Keep(_signals->On<LocationLoadedSignal>([this](auto& signal) { SwitchPanels(signal.LocationMode); }));
    Keep(_signals->On<SetCanvasSortOrderSignal>([this](auto& signal) { _canvas->SetOrder(signal.SortOrder); }));
}

}  // namespace Ombrel::Tuppet
