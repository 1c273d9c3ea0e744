#pragma once

#include "core/engine/views/canvas_orders.h"
#include "kit/canvas/canvas_plane.h"
#include "kit/scene/templates/view_links.h"
#include "kit/scene/world/drawable.h"

namespace Ombrel::Engine {

/// Beside a window's controller: while the window shows, some of its parts lie under the HUD and the rest above it. So
/// the counters can be used wherever nothing darkens them. A window without a fader gets this by itself.
class ShowWindowUnderHUD : public Component {
public:
    /// For the parts that are lowered afterwards.
    void SetHUDSortingOrder(int order) { _hudSortingOrder = order; }

    /// Lowers the fader, so that the HUD stays bright. A window that shows a price gets this by itself.
    void LowerFader() { _showFaderUnderHud = _dimsWindowsBelow = true; }

    /// Lowers further parts, until the window is switched off.
    void AddWindowParts(const std::vector<Ref<SceneObject>>& parts);

protected:
    void OnEnable() override { Routines().Start(LowerAsync()); }
    void OnDisable() override;

private:
    struct InnerCanvas {
        Ref<CanvasPlane> Plane;
        std::optional<int> FormerOrder;  // none for a plane that was added here
    };

    Task<> LowerAsync();
    void SetupInnerCanvasOnObject(SceneObject& part);
    SceneObject* FindFader() const;
    bool HasWindowBelow() const;

    int _hudSortingOrder = CanvasOrder::Hud;
    std::optional<std::vector<Ref<SceneObject>>> _partsToShowUnderHud;  // if named, the click catcher goes too
    bool _showFaderUnderHud = false;
    bool _dimsWindowsBelow = false;  // over another window the fader then stays where it is

    std::vector<InnerCanvas> _innerCanvases;

    RECORD_FRIEND(ShowWindowUnderHUD);
};
RECORD_KEYS(ShowWindowUnderHUD, _hudSortingOrder, (_partsToShowUnderHud, "partsToShowUnderHud"), _showFaderUnderHud,
            _dimsWindowsBelow)

/// Moves the `WorldCanvas` of its object to a sorting layer when it starts.
class CanvasLayerSwitcher : public Component {
protected:
    void OnStart() override;

private:
    SortingLayer _sortingLayerName{};

    RECORD_FRIEND(CanvasLayerSwitcher);
};
RECORD_KEYS(CanvasLayerSwitcher, (_sortingLayerName, "sortingLayerName"))

}  // namespace Ombrel::Engine
