/*
 * Declares the warehouse window, which owns its view service by value, so the chosen filter and
 * the entries live as long as the window does.
 */
#pragma once

#include "economy/game/stock/stock_view_service.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/label.h"
#include "kit/canvas/scrolling/recycling_list.h"
#include "ui/components/engine/tabs/ui_tab_controller.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Tuppet {

class StockCapacityService;

/// The warehouse: what it holds, tab by tab, and how full it is.
class StockWindowController : public BaseWindowController {
public:
    void Initialize() override;

protected:
    void BeforeOpenHook() override;

private:
    /// See `StockTab`.
    void SelectTab(int key);
    // For a change in the goods: collects the entries again and then redraws the bar.
    void Recount();
    // Enough by itself when only the capacity has changed.
    void UpdateCapacityBar();

    Ref<UiTabController> _tabs;
    Ref<RecyclingList> _grid;
    // Active just while the chosen tab has no entries.
    Ref<SceneObject> _emptyNote;
    Ref<ProgressBar> _capacityBar;
    Ref<Label> _capacityText;

    StockViewService _content;
    Inject<StockCapacityService> _capacity;

    RECORD_FRIEND(StockWindowController);
};
// Names the `Ref` fields; `_content` and `_capacity` stay out of the record.
RECORD_DERIVED(StockWindowController, BaseWindowController, _tabs, _grid, _emptyNote, _capacityBar, _capacityText)

}  // namespace Ombrel::Tuppet
