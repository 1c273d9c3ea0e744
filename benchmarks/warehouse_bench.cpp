// The test for room, which each harvest makes, in a warehouse of many kinds against one of few.
#include "balance/game/items/items_public_model.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "kit/base/wiring/container.h"
#include "measure.h"
#include "measured_game.h"
#include "state/engine/stock/stock_model.h"

namespace Ombrel::Tuppet {
namespace {

// Fills the warehouse with KindCount kinds, one piece of each, every kind being a copy of wheat
// under another name. Only the HasSpace calls in the last loop are timed.
template <int KindCount>
void TestForRoom(benchmark::State& state) {
    const auto game = StartMeasuredGame();
    Container& services = game->GetContainer();

    const auto catalogue = std::make_shared<ItemsPublicScheme>(services.Get<ItemsPublicModel>().Content());
    // A copy, so it stays valid whatever the Set calls below do to the entries of the catalogue.
    const ItemPublicScheme wheat = catalogue->At("wheat");
    StockScheme held;
    for (int kind = 0; kind < KindCount; ++kind) {
        catalogue->Set(Format("good_{0}", kind), wheat);
        held.Items.Set(Format("good_{0}", kind), 1);
    }
    services.Get<ItemsPublicModel>().Update(catalogue);
    services.Get<StockModel>().Replace(std::move(held));

    const IStockCapacityService& capacity = services.Get<IStockCapacityService>();
    // One piece of each of 5 kinds must fill 5. Otherwise the loop would time a warehouse that
    // does not count these goods.
    if (capacity.GetStockFill() != KindCount) return state.SkipWithError("The goods take no room");
    for (auto _ : state) benchmark::DoNotOptimize(capacity.HasSpace("wheat", 1));
}

const Measure room("warehouse/room-among-500-kinds", TestForRoom<500>, TestForRoom<5>, Times{1.5});

}  // namespace

}  // namespace Ombrel::Tuppet
