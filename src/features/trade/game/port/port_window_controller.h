#pragma once

#include "features/economy/game/rewards/collecting.h"
#include "features/trade/game/port/port_line_controller.h"
#include "ui/windows/engine/i_highlightable_window.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class EventManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The quay. It passes on to its lines what the port and the other lines tell, and they do all else.
class PortWindowController : public TypedWindowController<PortWindowParams>, public IHighlightableWindow {
private:
    void BeforeOpenHook() override;
    void AfterOpenHook() override;
    void AfterCloseHook() override;

    std::function<void(int line)> Teller(void (PortLineController::*tell)());

    /// In the order of their `index`.
    std::vector<Ref<PortLineController>> lineControllers;
    CollectableHelper _warehouse;
    Inject<EventManager> _events;

    RECORD_FRIEND(PortWindowController);
};
RECORD_DERIVED(PortWindowController, BaseWindowController, lineControllers)

}  // namespace Ombrel::Tuppet
