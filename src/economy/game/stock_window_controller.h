#pragma once

#include "economy/game/stock_view_service.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/label.h"
#include "kit/canvas/scrolling/recycling_list.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Tuppet {

class StockCapacityService;

/// The warehouse: what it holds, tab by tab, and how full it is.
class StockWindowController : public BaseWindowController {
public:
    void Initialize() override;

    /// For the tabs of the template; see `StockTab`.
    void SelectTab(int key);

protected:
    void BeforeOpenHook() override;

private:
    void Recount();
    void UpdateCapacityBar();

    Ref<RecyclingList> _grid;
    Ref<SceneObject> _emptyNote;
    Ref<ProgressBar> _capacityBar;
    Ref<Label> _capacityText;

    StockViewService _content;
    Inject<StockCapacityService> _capacity;

    RECORD_FRIEND(StockWindowController);
};
RECORD_DERIVED(StockWindowController, BaseWindowController, _grid, _emptyNote, _capacityBar, _capacityText)

}  // namespace Ombrel::Tuppet
