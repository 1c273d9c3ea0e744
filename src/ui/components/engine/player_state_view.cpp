#include "ui/components/engine/player_state_view.h"

#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/sync_signals.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

void PlayerStateView::OnCreate() {
    Keep(_signals->On<GameStartedSignal>([this] { FollowState(); }));
}

void PlayerStateView::FollowState() {
    // Whatever item the signal names: of a list it names only the first.
    Keep(_signals->On<StockChangedSignal>([this] { Draw(); }));
    Keep(_signals->On<PrivateModelChangedSignal>([this](const PrivateModelChangedSignal& signal) {
        if (signal.ModelName == "player") Draw();
    }));
    Draw();
}

}  // namespace Ombrel::Engine
