/*
 * Connects the depot's events to the lines and boxes on the screen. Opening the window hands the
 * same params to each line, then subscribes to the depot, the events, the friends and the crate
 * signals until the window closes. Handlers find their target by index through LineAt and BoxAt,
 * and skip an index that has no line or box.
 */
#include "features/trade/game/depot/delivery_window_controller.h"

#include "assets/game/sfx.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "events/engine/event_manager.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/friends/friends_private_model.h"

namespace Ombrel::Tuppet {

COMPONENT(DeliveryWindowController)

DepotLineController* DeliveryWindowController::LineAt(int line) const {
    // The size is compared as a signed number, so a negative index is refused as well as one past
    // the end.
    return line >= 0 && line < std::ssize(lineControllers) ? lineControllers[line].Get() : nullptr;
}

void DeliveryWindowController::BeforeOpenHook() {
    DeliveryUnitBehaviour* depot = CustomParams().Owner.Get();
    if (!depot) throw std::logic_error("The window has no depot");
    PlayWindowSound(SFX::UI().Port.WindowOpened);
    for (int line = 0; LineAt(line); ++line) {
        LineAt(line)->OnBuy = [this, line] {
            // Buying a line offers the next one for sale. After the last line LineAt gives null
            // and nothing more is offered.
            if (LineAt(line + 1)) LineAt(line + 1)->SetReadyToBuy();
        };
        LineAt(line)->SetData(CustomParams());
    }

    KeepWhileOpen(depot->OnActorShip.On([this](int line) {
        if (LineAt(line)) LineAt(line)->OnStartTravel();
    }));
    KeepWhileOpen(depot->OnActorFinish.On([this](int line) {
        if (LineAt(line)) LineAt(line)->OnFinishTravel();
    }));
    KeepWhileOpen(depot->OnLineRenewed.On([this](int line) {
        // A renewed line is filled again from the params the window was opened with.
        if (LineAt(line)) LineAt(line)->SetData(CustomParams());
    }));
    KeepWhileOpen(_events->OnEventStatusChanged.On([this] {
        for (const auto& line : lineControllers) line->ShowEventPoints();
    }));
    KeepWhileOpen(_friends->OnHelpListChanged.On([this] {
        for (const auto& line : lineControllers) line->CheckHelpBox();
    }));
    KeepWhileOpen(_signals->On<ShipCrateAvailabilitySignal>([this](const ShipCrateAvailabilitySignal& crate) {
        // The emptied boxes of the last trip may still stand where those of the next order will.
        DepotBoxController* box = BoxAt(crate.ShipIndex, crate.CrateIndex);
        if (box && box->State() == OrderState::WaitLoad) box->SetView(crate.CanLoad, crate.IsBoosted);
    }));
    KeepWhileOpen(_signals->On<ShipCrateActionSignal>([this](const ShipCrateActionSignal& crate) {
        if (DepotBoxController* box = BoxAt(crate.ShipIndex, crate.CrateIndex)) ActionDone.Fire(*box);
    }));
}

}  // namespace Ombrel::Tuppet
