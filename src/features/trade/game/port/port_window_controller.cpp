/*
 * Sets up the lines when the port's window opens and passes news between them and the port. Each
 * line gets its callbacks and data first, and then the port's and events' signals are subscribed
 * to for as long as the window is open.
 */
#include "features/trade/game/port/port_window_controller.h"

#include "assets/game/sfx.h"
#include "events/engine/event_manager.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(PortWindowController)

std::function<void(int)> PortWindowController::Teller(void (PortLineController::*tell)()) {
    // The number is a position in lineControllers, so it must agree with the line's own index. A
    // number past the end is ignored.
    return [this, tell](int line) {
        if (line < std::ssize(lineControllers)) std::invoke(tell, *lineControllers[line]);
    };
}

void PortWindowController::BeforeOpenHook() {
    PortUnitBehaviour* port = CustomParams().Owner.Get();
    if (!port) throw std::logic_error("The window has no port");
    for (int index = 0; const auto& line : lineControllers) {
        line->OnBuy = std::bind(Teller(&PortLineController::SetReadyToBuy), ++index);
        line->OnBuySlot = [this] {
            for (const auto& other : lineControllers) other->UpdateNewSlotPrice();
        };
        line->HasRoom = [this](const ItemPair& goods, Vec2 position) { return _warehouse.TryCollect(goods, position); };
        line->SetData(CustomParams());
    }
    KeepWhileOpen(port->OnActorShip.On(Teller(&PortLineController::OnStartTravel)));
    // Lines that are not waiting at the quay skip this by themselves.
    KeepWhileOpen(port->OnActorShip.On([this](int) {
        for (const auto& other : lineControllers) other->UpdateTrip();
    }));
    KeepWhileOpen(port->OnActorFinish.On(Teller(&PortLineController::OnFinishTravel)));
    KeepWhileOpen(_events->OnEventStatusChanged.On([this] {
        for (const auto& line : lineControllers) line->ShowEventPoints();
    }));
    PlayWindowSound(SFX::PortSounds::WindowOpened);
}

void PortWindowController::AfterOpenHook() {
    // Runs after the subscriptions were made, so ships it reports as gone or back reach their
    // lines.
    if (const auto& port = CustomParams().Owner) port->ActualizeShips(false);
}

void PortWindowController::AfterCloseHook() { FadeSfx(); }

}  // namespace Ombrel::Tuppet
