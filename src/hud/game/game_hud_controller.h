#pragma once

#include "core/engine/signals/values/location_mode.h"
#include "kit/canvas/canvas_plane.h"
#include "kit/scene/templates/view_links.h"
#include "ui/components/engine/hud/hud_controller.h"

namespace Ombrel::Tuppet {

/// Shows the panels of the player's own town, or those of a visit.
class HudView : public Component {
public:
    void SetHudState(LocationMode mode);
    LocationMode HudLocationMode() const { return _mode; }

private:
    Ref<SceneObject> _homeLocationGroup;
    Ref<SceneObject> _friendsLocationGroup;
    LocationMode _mode = LocationMode::Home;

    RECORD_FRIEND(HudView);
};
RECORD(HudView, _homeLocationGroup, _friendsLocationGroup)

/// The game's HUD: its panels follow the town that is shown, and a `SetCanvasSortOrderSignal` lifts it over the
/// windows.
class GameHudController : public HudController {
public:
    void SwitchPanels(LocationMode mode) { _hudView->SetHudState(mode); }
    LocationMode HudLocationMode() const { return _hudView->HudLocationMode(); }

private:
    void OnCreate() override;

    Ref<HudView> _hudView;
    Ref<CanvasPlane> _canvas;

    RECORD_FRIEND(GameHudController);
};
RECORD_KEYS(GameHudController, _hudView, (_canvas, "canvas"))

}  // namespace Ombrel::Tuppet
