/*
 * Adds the starting goods to the stock while the game boots, once the sync manager is ready.
 */
#include "economy/game/stock/starting_stock.h"

#include "balance/engine/progress/constants_public_model.h"
#include "core/engine/utility/raw_data_converter.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/stock/stock_model.h"

namespace Ombrel::Tuppet {

// Whether the game is new is asked of the sync manager, so it has to be up first.
BootDependencies StartingStock::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> StartingStock::InitializeAsync() {
    const ConstantScheme* items = _constants->Content().Find("StartItems");
    // A stock that already holds something is left alone even in a new game, so a repeated start
    // does not add the goods twice.
    if (items && _sync->IsNewGame() && _stock->Items().empty())
        _stock->AddItems(RawDataConverter::ToStringIntPairs(items->GetString()), "StartingStock", false);
    return {};
}

}  // namespace Ombrel::Tuppet
