// The two small windows out of which the player drags a seed or a tool across the fields. Each serves the highlighted
// unit, which pulses until a sweep has reached it. Those that the sweep met on the way are served with it, and a sweep
// that never gets there is told where to begin. Reaching it ends the highlight and so closes the window, which
// therefore waits with its leaving until the finger has let go.
#pragma once

#include "economy/engine/rewards/default_reward_action_component.h"
#include "kit/base/function_ref.h"
#include "kit/scene/templates/interface_fields.h"
#include "ui/components/engine/dragging/draggable_scroll_view.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "units/engine/fields/i_grower.h"

namespace Ombrel::Engine {

class BasePlayerModel;
class GrowableItemComponent;
class IInfoController;
class TilemapGridService;
class UnitController;
class UnitsManager;

/// The way of a finger over the map. A quick one crosses several fields between two of its reports.
class SweepTrack {
public:
    void Restart() { *this = {}; }
    /// Visits close world points from the last one up to this, for as long as `visit` answers true.
    void MoveTo(Vec2 worldPoint, FunctionRef<bool(Vec2)> visit);

    /// The growers on which the sweep may work now: none until it has reached the highlighted unit, which then loses
    /// its outline, and with that one all that it met before. `served` is the state in which it finds something to do.
    std::vector<Ref<UnitController>> Reach(UnitController* unit, IGrower::State served);
    /// The finger has let go. Tells where to begin, if that was the trouble.
    void Finish();

private:
    std::optional<Vec2> _last;
    /// Met before the highlighted one.
    std::vector<Ref<UnitController>> _passedOver;
};

/// The strip of seeds. It ends with the first one that the player's level does not allow.
class BasePlantWindowController : public TypedWindowController<PlantWindowParams>, public IGrowableUnitWindow {
public:
    SceneObject& ViewObject() const final { return Object(); }
    void RefreshView();

protected:
    /// Adds the view's item to `items`.
    virtual void SetupItemView(const std::string& plantId, PlantOffer offer, bool isAvailableByLevel,
                               SceneObject& view) = 0;
    virtual IInfoController& PlantInfo() const = 0;

    std::vector<Ref<GrowableItemComponent>> items;

private:
    void BeforeOpenHook() override;
    void AfterOpenHook() override;
    void BeforeCloseHook() override;
    Task<> BeforeCloseHookAsync() override;
    void AfterCloseHook() override;

    void CreateItems();
    HoverCallbacks CallbacksOf(const std::string& plantId);
    Task<> FollowHighlightAsync();
    void SweepTo(Vec2 screenPoint, const std::string& plantId);
    void PlantAt(Vec2 worldPoint, const std::string& plantId);
    void ShowFoundProduct(const std::string& productId);
    void LowerFoundProduct();

    Ref<DraggableScrollView> draggableScrollView;

    SweepTrack _sweep;
    std::optional<Vec2Int> _lastHoveredTile;
    Ref<HoverComponent> _carriedSeed;
    InterfaceRef<IHighlightBehaviour> _highlightedItem;
    Subscriptions _untilClosing;
    Inject<UnitsManager> unitsManager;
    Inject<TilemapGridService> tilemapGridService;
    Inject<BasePlayerModel> _playerModel;

    RECORD_FRIEND(BasePlantWindowController);
};
RECORD_DERIVED(BasePlantWindowController, BaseWindowController, draggableScrollView)

/// The sickle, or another tool for a grower that is no field.
class HarvestWindowController : public BaseWindowController, public IGrowableUnitWindow {
public:
    SceneObject& ViewObject() const final { return Object(); }
    HoverComponent& CurrentHoverComponent() const;

private:
    void Initialize() override;
    void OnUpdate() override { CheckIcon(); }
    void BeforeOpenHook() override { CheckIcon(); }
    void AfterOpenHook() override { CurrentHoverComponent().SetActive(true); }
    void BeforeCloseHook() override;
    Task<> BeforeCloseHookAsync() override;
    std::string_view SoundWindowOpen() const override;
    std::string_view SoundWindowClose() const override;

    void CheckIcon();
    void SetupHarvestComponent(HoverComponent& tool);
    void OnToolTaken();
    void OnToolLifted();
    void OnToolDropped();
    void SweepTo(Vec2 screenPoint);
    void Harvest(UnitController* unit);
    UnitController* UnitAt(Vec2 worldPoint) const;

    Ref<CanvasRect> _scrollBorderRect;
    Ref<HoverComponent> _hoverComponent;
    Ref<HoverComponent> _alternativeHoverComponent;  // may be missing
    Ref<DefaultRewardActionComponent> _rewardActionTemplate;

    SweepTrack _sweep;
    bool _usesAlternative = false;
    Subscription _otherWindowAsked;
    Inject<UnitsManager> _unitsManager;
    Inject<TilemapGridService> _tilemapGridService;

    RECORD_FRIEND(HarvestWindowController);
};
RECORD_DERIVED(HarvestWindowController, BaseWindowController, _scrollBorderRect, _hoverComponent,
               _alternativeHoverComponent, _rewardActionTemplate)

}  // namespace Ombrel::Engine
