#pragma once

#include "features/trade/game/depot/depot_line_controller.h"
#include "ui/windows/engine/i_highlightable_window.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class EventManager;
}

namespace Ombrel::Tuppet {

/// The depot's yard. It passes what the depot and the friends tell on to its lines, which do all else.
class DeliveryWindowController : public TypedWindowController<DeliveryWindowParams>, public IHighlightableWindow {
private:
    void BeforeOpenHook() override;
    void BeforeCloseHook() override { FadeSfx(); }

    /// Null for one that the window does not have.
    DepotLineController* LineAt(int line) const;
    DepotBoxController* BoxAt(int line, int box) const { return LineAt(line) ? LineAt(line)->Box(box) : nullptr; }

    /// In the order of their `index`.
    std::vector<Ref<DepotLineController>> lineControllers;
    Inject<FriendsPrivateModel> _friends;
    Inject<EventManager> _events;

    RECORD_FRIEND(DeliveryWindowController);
};
RECORD_DERIVED(DeliveryWindowController, BaseWindowController, lineControllers)

}  // namespace Ombrel::Tuppet
