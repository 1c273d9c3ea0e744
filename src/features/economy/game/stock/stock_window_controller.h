#pragma once

#include "core/engine/time/countdown.h"
#include "features/economy/game/stock/stock_view_service.h"
#include "kit/animation/skeleton.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/label.h"
#include "kit/canvas/scrolling/recycling_list.h"
#include "kit/scene/world/sprite_view.h"
#include "ui/components/engine/tabs/ui_tab_controller.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Engine {
class EventManager;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class StockCapacityService;
class StockManager;
class StockUpgradePublicModel;

/// The warehouse's yard in a window: the building in its present shape, its keeper, and how full it is.
class StockYardView : public Component {
public:
    void Refresh();
    /// The keeper is glad for a moment.
    void Cheer();

private:
    std::string Mood() const { return _isFull.value_or(false) ? "Sad" : "Normal"; }

    Ref<SpriteView> _building;
    std::vector<SpriteRef> _buildingStates;
    Ref<Skeleton> _keeper;
    Ref<ProgressBar> _capacityBar;
    Ref<Image> _capacityFill;
    Ref<Label> _capacityText;
    SpriteRef _roomyFill;
    SpriteRef _fullFill;
    Ref<SceneObject> _fullNote;

    std::optional<bool> _isFull;
    Inject<StockCapacityService> _capacity;
    Inject<StockUpgradePublicModel> _upgrades;

    RECORD_FRIEND(StockYardView);
};
RECORD(StockYardView, _building, _buildingStates, _keeper, _capacityBar, _capacityFill, _capacityText, _roomyFill,
       _fullFill, _fullNote)

/// The warehouse: what it holds, tab by tab, and the way to its upgrade. However many changes a frame brings, it
/// redraws once.
class StockWindowController : public BaseWindowController {
public:
    void Initialize() override;
    void OnUpgradeClick();

protected:
    void BeforeOpenHook() override;
    void AfterCloseHook() override { _bonusTimer.Stop(); }

private:
    /// See `StockTab`.
    void SelectTab(int key);
    void PlayAnimationBumpContent();
    Task<> RecountAtNextFrame();
    void Recount();
    void ShowTrailPassBonus();

    Ref<UiTabController> _tabs;
    Ref<RecyclingList> _grid;
    Ref<SceneObject> _emptyNote;
    Ref<StockYardView> _yard;
    Ref<SceneObject> _bonus;
    Ref<Label> _bonusText;
    Ref<Label> _bonusTime;
    float _bumpFactor = 0.1f;  // of the grid's height
    float _bumpTime = 0.5f;

    StockViewService _content;
    bool _isStale = false;
    Tween _bump;
    Countdown _bonusTimer;
    Inject<StockCapacityService> _capacity;
    Inject<StockManager> _manager;
    Inject<EventManager> _events;
    Inject<TimeConvertUtil> _timeConvert;

    RECORD_FRIEND(StockWindowController);
};
RECORD_DERIVED(StockWindowController, BaseWindowController, _tabs, _grid, _emptyNote, _yard, _bonus, _bonusText,
               _bonusTime, _bumpFactor, _bumpTime)

/// Tells that a gain does not fit, and offers the upgrade. Whoever refuses the gain opens it.
class StockFullWindowController : public BaseWindowController {
public:
    /// The player has left by the upgrade button.
    bool UpgradeSelected = false;

    void OnClickUpgrade();

private:
    void BeforeOpenHook() override;

    Ref<StockYardView> _yard;
    Inject<StockManager> _manager;

    RECORD_FRIEND(StockFullWindowController);
};
RECORD_DERIVED(StockFullWindowController, BaseWindowController, _yard)

}  // namespace Ombrel::Tuppet
