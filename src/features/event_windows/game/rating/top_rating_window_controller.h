#pragma once

#include "events/engine/leaderboards/top_rating_window_params.h"
#include "features/event_windows/game/rating/event_heading.h"
#include "features/event_windows/game/rating/own_row_dock.h"
#include "features/event_windows/game/rating/place_table.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class RewardLedger;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// A leaderboard. It follows the data while it is open. The player's own row never leaves the window: see `OwnRowDock`.
class TopRatingWindowController : public TypedWindowController<TopRatingWindowParams> {
private:
    Task<> BeforeOpenHookAsync() override;
    void BeforeOpenHook() override;
    void BeforeCloseHook() override;
    void AfterCloseHook() override;
    void Show(Top top);
    std::vector<PlaceTable::Prize> Prizes();
    void OnDataUpdated(const std::string& topId);

    EventHeading _heading;
    Ref<PlaceTable> _table;
    Ref<OwnRowDock> _dock;
    Ref<SceneObject> _emptyNote;

    Top _updatedData;
    /// What the changes of place are measured against.
    std::optional<Top> _initialData;
    TaskScope _move;
    Inject<TopsModel> _tops;
    Inject<SpriteAtlasManager> _atlases;
    Inject<RewardLedger> _ledger;

    RECORD_FRIEND(TopRatingWindowController);
};
RECORD_DERIVED(TopRatingWindowController, BaseWindowController, _heading, _table, _dock, _emptyNote)

}  // namespace Ombrel::Tuppet
