#pragma once

#include "core/engine/views/canvas_orders.h"
#include "kit/canvas/canvas_plane.h"
#include "kit/scene/templates/view_links.h"
#include "kit/scene/world/drawable.h"

namespace Ombrel::Engine {

/// Beside a window's controller: while the window shows, some of its parts lie under the HUD and the rest above it. So
/// the counters can be used wherever nothing darkens them. A window that shows some of the HUD gets this by itself, for
/// its fader.
class ShowWindowUnderHUD : public Component {
public:
    /// For the parts that are lowered afterwards.
    void SetHUDSortingOrder(int order) { _hudSortingOrder = order; }

    /// Lowers the fader, so that the HUD stays bright.
    void LowerFader() { _showFaderUnderHud = true; }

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
    bool _showFaderUnderHud = false;  // over another window it stays where it is, and dims that

    std::vector<InnerCanvas> _innerCanvases;

    RECORD_FRIEND(ShowWindowUnderHUD);
};
RECORD_KEYS(ShowWindowUnderHUD, _hudSortingOrder, (_partsToShowUnderHud, "partsToShowUnderHud"), _showFaderUnderHud)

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
