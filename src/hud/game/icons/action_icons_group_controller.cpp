/*
 * Shows an icon for each offer other than the one in the window, and rebuilds them all when the
 * list of offers changes. `Init` stores the window and its offer, and `OnEnable` subscribes and
 * draws.
 */
#include "hud/game/icons/action_icons_group_controller.h"

#include "core/engine/signals/window_signals.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(ActionIconsGroupController)

void ActionIconsGroupController::Init(std::string windowName, std::string shownOffer) {
    if (IsRunning() && windowName == _windowName && shownOffer == _shownOffer) return;
    _windowName = std::move(windowName);
    _shownOffer = std::move(shownOffer);
    // Before the component runs the names are just kept, and `OnEnable` draws with them later.
    if (IsRunning()) ShowIcons();
}

void ActionIconsGroupController::OnEnable() {
    _changes = _offers.OnChange([this] { ShowIcons(); });
    ShowIcons();
}

void ActionIconsGroupController::ShowIcons() {
    _iconsParent->DestroyChildren();
    // An empty name, as `HideIcons` passes it, leaves the strip bare.
    if (_windowName.empty()) return;
    for (const OfferIcon& icon : _offers.OtherOffers(_shownOffer))
        if (auto* view = ActionIconController::Make(icon.IconPath, *_iconsParent))
            view->Init(icon.EndDate, [this, icon] { Open(icon); });
}

void ActionIconsGroupController::Open(const OfferIcon& icon) {
    CloseLastOpenedWindowSignal close;
    close.WindowName = _windowName;
    _signals->Fire(close);
    // The strip may be gone with its window, but the icon is a copy.
    icon.Open();
}

}  // namespace Ombrel::Tuppet
