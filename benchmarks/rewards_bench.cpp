// A reward of many pieces against one of a single piece, in the real game.
#include "core/engine/signals/window_signals.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "kit/base/wiring/container.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/stage.h"
#include "measure.h"
#include "measured_game.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {
namespace {

/// The worst case for those who listen: all pieces land in one frame, under the HUD and the open warehouse. That frame
/// is part of the measure, without its drawing.
template <int PieceCount>
void LandPieces(benchmark::State& state) {
    const auto game = StartMeasuredGame();

    Container& services = game->GetContainer();
    services.Get<Stage>().SetDrawing(false);
    services.Get<SignalBus>().Fire(OpenWindowSignal{"StockWindow"});
    for (int frame = 0; frame < 60; ++frame) game->RunFrame();
    if (!services.Get<IWindowManager>().IsWindowOpened("StockWindow"))
        return state.SkipWithError("The warehouse is not open");

    RewardLedger& ledger = services.Get<RewardLedger>();
    const RewardSignal reward(ItemPairs(PieceCount, {"wheat", 1}), "Measure");
    TaskScope landings;
    for (auto _ : state) {
        ledger.Record(reward.Reward, reward);
        for (const ItemPair& piece : reward.Reward) landings.Start(ledger.CreditLanded(piece, reward.MechanickTag));
        game->RunFrame();
    }
    if (!services.Get<IStockModelForService>().PendingItems().empty()) state.SkipWithError("Pieces are not credited");
}

const Measure landing("rewards/land-50-pieces", LandPieces<50>, LandPieces<1>, Times{3});

}  // namespace

}  // namespace Ombrel::Tuppet
