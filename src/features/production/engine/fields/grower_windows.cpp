/*
 * Runs the two windows that plant and harvest by a sweep of the finger. Each report of a drag goes
 * from screen to world, is cut into short steps by SweepTrack::MoveTo, and each step looks up the
 * unit below it. SweepTrack::Reach then decides which units may be served, and the window calls
 * Plant or Harvest on them and fires ActionDone. The highlighted unit in UnitsManager is the state
 * they share: it picks the tool, refreshes the seeds, and holds back the work until the sweep has
 * come to it.
 */
#include "features/production/engine/fields/grower_windows.h"

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "buildings/engine/fields/base_grower_behaviour.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/lists.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "kit/scene/world/tap_shape.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "state/engine/player/base_player_model.h"
#include "ui/components/engine/dragging/growable_item_component.h"
#include "ui/components/engine/dragging/i_info_controller.h"
#include "ui/components/engine/highlights/highlight_behaviours.h"
#include "units/engine/units_manager.h"
#include "units/engine/views/base_plant_component.h"

namespace Ombrel::Engine {
namespace {

// Null stands for a missing unit as well as for one that grows nothing, so callers need a single
// test.
IGrower* GrowerOf(const UnitController* unit) { return unit ? unit->GetBehaviourByInterface<IGrower>() : nullptr; }

UnitController* FirstUnitAt(Vec2 worldPoint, const TilemapGridService& grid, const UnitsManager& units) {
    const std::vector<int>* indexes = grid.GetUnits(worldPoint);
    // Where several units share the cell, only the first in the list counts.
    return indexes && !indexes->empty() ? units.Get(indexes->front()) : nullptr;
}

/// A window that the back key has closed would leave its field outlined, and deaf to the next tap.
void EndHighlightOf(IGrower::State served, UnitsManager& units) {
    const IGrower* grower = GrowerOf(units.HighlightedUnit());
    // A highlight on a grower in another state is left alone, as it may belong to the other
    // window: the seeds serve Free, the tool serves Growed.
    if (grower && grower->GetState() == served) units.SetHighlightedUnit(nullptr);
}

Vec2 ToWorld(const Component& window, Vec2 screenPoint) {
    return Ref(window.GetStage().GetScenery().MainCamera())->ScreenToWorld(screenPoint);
}

}  // namespace

COMPONENT(HarvestWindowController)

void SweepTrack::MoveTo(Vec2 worldPoint, FunctionRef<bool(Vec2)> visit) {
    // A quarter of a cell's height.
    constexpr float LongestStep = 0.25f;
    // The first point after Restart has no predecessor and stands in for it, which gives a length
    // of 0 and one step on the point itself. Later, a way of 1.1 gives 4 + 1 = 5 steps of 0.22
    // each. The steps count from 1, so the old point is not visited twice, and the last one lands
    // on the new point. _last has moved on even if the visit breaks off, so the rest of the way is
    // not made up for.
    const Vec2 from = std::exchange(_last, worldPoint).value_or(worldPoint);
    const int steps = static_cast<int>((worldPoint - from).Length() / LongestStep) + 1;
    for (int step = 1; step <= steps; ++step)
        if (!visit(Lerp(from, worldPoint, static_cast<float>(step) / static_cast<float>(steps)))) return;
}

std::vector<Ref<UnitController>> SweepTrack::Reach(UnitController* unit, IGrower::State served) {
    const Inject<UnitsManager> units;
    if (!unit) return {};
    const IGrower* grower = GrowerOf(unit);
    // With C highlighted and a sweep over A, B, C and D, the calls for A and B return nothing and
    // remember them, C returns A, B and C, and D returns itself, as no highlight is left to wait
    // for.
    if (units->HighlightedUnit() && units->HighlightedUnit() != unit) {
        if (grower && grower->GetState() == served && !Contains(_passedOver, Ref(unit))) _passedOver.emplace_back(unit);
        return {};
    }
    units->SetHighlightedUnit(nullptr);
    auto reached = std::exchange(_passedOver, {});
    // A unit may have vanished between being passed over and now.
    std::erase_if(reached, [](const auto& met) { return !met; });
    // The state is tested only for units passed over. This one is handed out in whatever state it
    // is.
    if (grower) reached.emplace_back(unit);
    return reached;
}

void SweepTrack::Finish() {
    const Inject<UnitsManager> units;
    // Reach empties the list once it gets to the highlighted unit, so a hint needs both a grower
    // that was passed over and a highlight that still stands. It appears over the last one met.
    if (_passedOver.empty() || !_passedOver.back() || !units->HighlightedUnit()) return;
    const Ref camera(units->HighlightedUnit()->GetStage().GetScenery().MainCamera());
    const Vec2 last = _passedOver.back()->CalculateUnitVisualCenter();
    Inject<SignalBus>()->Fire(ShotFlyTextSignal{"begin_with_marked", camera->WorldToScreen(last)});
}

// ---- The seeds

void BasePlantWindowController::BeforeOpenHook() {
    // These two are cleared in BeforeCloseHook, so while the closing waits for the seed they
    // neither ask for another close nor light up an item.
    _untilClosing += _signals->On<RaisedUnitSignal>([this] { FireClose(); });
    _untilClosing += _signals->On<HighlightFoundProductItemSignal>(
        [this](const auto& signal) { ShowFoundProduct(signal.ProductId); });
    // The other window would have to wait for the end of the sweep.
    KeepWhileOpen(_signals->On<OpenWindowSignal>([this] {
        if (_carriedSeed) _carriedSeed->ReleaseItem();
    }));
    // FollowHighlightAsync reads the highlighted unit at once without a test, so it must not start
    // without one.
    if (!GrowerOf(unitsManager->HighlightedUnit())) return FireClose();

    CreateItems();
    OpeningTasks().Start(FollowHighlightAsync());
}

void BasePlantWindowController::AfterOpenHook() { draggableScrollView->SetActive(true); }

void BasePlantWindowController::BeforeCloseHook() {
    _untilClosing.Clear();
    EndHighlightOf(IGrower::State::Free, *unitsManager);
}

Task<> BasePlantWindowController::BeforeCloseHookAsync() {
    // The strip owns the seed in the hand and has to stay active until the drop callback empties
    // _carriedSeed.
    if (_carriedSeed) co_await Until([this] { return !_carriedSeed; });
    draggableScrollView->SetActive(false);
}

void BasePlantWindowController::AfterCloseHook() {
    draggableScrollView->RemoveAllItems();
    items.clear();
}

Task<> BasePlantWindowController::FollowHighlightAsync() {
    std::string selectedId = unitsManager->HighlightedUnit()->Id();
    while (true) {
        // Ids are compared, so a highlight that goes out and returns to the same field changes
        // nothing, while one that moves to another grower refills the strip. During the closing
        // this must not happen, as it would remove the seed that is still carried.
        co_await Until([&] {
            const UnitController* unit = unitsManager->HighlightedUnit();
            return GrowerOf(unit) && unit->Id() != selectedId && State() != WindowStatesEnum::Closing;
        });
        selectedId = unitsManager->HighlightedUnit()->Id();
        RefreshView();
    }
}

void BasePlantWindowController::RefreshView() {
    draggableScrollView->RemoveAllItems();
    items.clear();
    CreateItems();
}

void BasePlantWindowController::CreateItems() {
    for (const auto& [plantId, offer] : CustomParams().Plants) {
        const bool isAvailable = _playerModel->Level() >= offer.UnlockLevel;
        // A blocked seed is added as unavailable but does not end the strip, unlike one above the
        // player's level. At level 5, seeds for the levels 1, 4 (blocked), 6 and 9 give one that
        // is available and two that are not, and the last is left out.
        SceneObject& view = draggableScrollView->AddItemToScroll(isAvailable && !offer.IsBlocked, CallbacksOf(plantId));
        view.SetName(plantId);
        SetupItemView(plantId, offer, isAvailable, view);
        if (!isAvailable) break;
    }
}

HoverCallbacks BasePlantWindowController::CallbacksOf(const std::string& plantId) {
    const auto touch = [this, plantId] {
        _soundAdapter->PlaySound(BaseSFX::BaseUI().BaseCraft.CraftTakeFromPanel);
        PlantInfo().SetupView(plantId);
        LowerFoundProduct();
    };
    const auto lift = [this, plantId](bool) {
        // One sweep has one seed: what the other hand carries goes home.
        if (_carriedSeed) _carriedSeed->ReleaseItem();
        _carriedSeed = draggableScrollView->GetItemObject(plantId);
        _sweep.Restart();
        // Otherwise a new sweep that begins on the cell where the last one ended would pass it by.
        _lastHoveredTile.reset();
        if (!_gameManager->IsTutorialState()) _signals->Fire(ChangeCameraStateSignal().SetTrackBorderState(true));
    };
    const auto drop = [this, plantId] {
        // Runs on touch up and again at the end of the drag, and the second call finds the hand
        // empty. The test also keeps a seed that was replaced by the other hand from ending the
        // new sweep.
        if (!_carriedSeed || _carriedSeed.Get() != draggableScrollView->GetItemObject(plantId)) return;
        _carriedSeed = nullptr;
        _signals->Fire(ChangeCameraStateSignal().SetForcedNoneState());
        _sweep.Finish();
    };
    return {.OnTouchDown = touch,
            .OnTouchUp = drop,
            .OnDragStart = lift,
            .OnDrag = [this, plantId](HoverComponent&, Vec2 point) { SweepTo(point, plantId); },
            .OnDragFinish =
                [this, drop](HoverComponent& seed, bool) {
                    drop();
                    // What never came to the marked field may have been a stroke along the list that strayed.
                    if (unitsManager->HighlightedUnit()) seed.InDroptargetRect = false;
                }};
}

void BasePlantWindowController::SweepTo(Vec2 screenPoint, const std::string& plantId) {
    _sweep.MoveTo(ToWorld(*this, screenPoint), [&](Vec2 point) {
        PlantAt(point, plantId);
        // Planting can cost the finger its seed, and then the rest of the way must not be worked
        // on.
        return static_cast<bool>(_carriedSeed);
    });
}

void BasePlantWindowController::PlantAt(Vec2 worldPoint, const std::string& plantId) {
    const Vec2Int cell = tilemapGridService->WorldToCell(worldPoint);
    // The steps are shorter than a cell, so many fall into the same one. Cells A, A, B, A lead to
    // three attempts, as only the last cell is remembered.
    if (std::exchange(_lastHoveredTile, cell) == cell) return;

    UnitController* unit = FirstUnitAt(worldPoint, *tilemapGridService, *unitsManager);
    // One call may plant several fields: first those passed over, in the order they were met, then
    // the highlighted one.
    for (const auto& field : _sweep.Reach(unit, IGrower::State::Free)) {
        IGrower* grower = GrowerOf(field.Get());
        // A seed that the player can't pay for opens a window, which takes it out of the hand.
        if (!grower || !_carriedSeed) continue;
        grower->Plant(plantId, false);
        ActionDone.Fire(*grower);
    }
}

void BasePlantWindowController::ShowFoundProduct(const std::string& productId) {
    const auto found = std::ranges::find_if(
        items, [&](const auto& item) { return ToLower(item->Object().Name()) == ToLower(productId); });
    auto* jumping = found == items.end() ? nullptr : (*found)->Object().FindInChildren<JumpingHighlightBehaviour>();
    // An unknown product leaves an earlier highlight as it is. That includes plants behind the
    // first locked one, which have no item.
    if (!jumping) return;

    LowerFoundProduct();
    draggableScrollView->SetScrollValue((*found)->Object().Name());
    _highlightedItem = *jumping;
    jumping->Highlight(true);
}

void BasePlantWindowController::LowerFoundProduct() {
    if (const auto item = std::exchange(_highlightedItem, {})) item->Highlight(false);
}

// ---- The sickle

void HarvestWindowController::Initialize() {
    SetupHarvestComponent(*_hoverComponent);
    if (_alternativeHoverComponent) SetupHarvestComponent(*_alternativeHoverComponent);
}

std::string_view HarvestWindowController::SoundWindowOpen() const {
    return BaseSFX::BaseUI().BaseWindows.SmallWindowOpen;
}

std::string_view HarvestWindowController::SoundWindowClose() const {
    return BaseSFX::BaseUI().BaseWindows.SmallWindowClose;
}

HoverComponent& HarvestWindowController::CurrentHoverComponent() const {
    // _usesAlternative can turn true only in CheckIcon, behind the test that an alternative
    // exists, so the missing one is not picked here.
    return *(_usesAlternative ? _alternativeHoverComponent : _hoverComponent);
}

void HarvestWindowController::CheckIcon() {
    const UnitController* unit = _unitsManager->HighlightedUnit();
    // Runs with each update. Without a highlight the last choice stays, which matters in
    // mid-sweep: reaching the unit ends the highlight while the tool is still in the hand.
    if (!unit || !_alternativeHoverComponent) return;
    _usesAlternative = !unit->GetBehaviourByInterface<BaseFieldUnitBehaviour>();
    _hoverComponent->Object().SetActive(!_usesAlternative);
    _alternativeHoverComponent->Object().SetActive(_usesAlternative);
}

void HarvestWindowController::BeforeCloseHook() { EndHighlightOf(IGrower::State::Growed, *_unitsManager); }

Task<> HarvestWindowController::BeforeCloseHookAsync() {
    const auto isPutAway = [this] { return !CurrentHoverComponent().IsCarried(); };
    if (!isPutAway()) co_await Until(isPutAway);
    // Switched off only after it is put away, since the sweep goes on for as long as the tool is
    // carried.
    CurrentHoverComponent().SetActive(false);
}

void HarvestWindowController::SetupHarvestComponent(HoverComponent& tool) {
    tool.Init(_scrollBorderRect.Get());
    tool.Listen({.OnTouchDown = [this] { OnToolTaken(); },
                 .OnTouchUp = [this] { OnToolDropped(); },
                 .OnDragStart = [this](bool) { OnToolLifted(); },
                 .OnDrag = [this](HoverComponent&, Vec2 point) { SweepTo(point); }});
}

void HarvestWindowController::OnToolTaken() {
    _sweep.Restart();
    if (!_usesAlternative) _soundAdapter->PlaySound(BaseSFX::BaseUI().BaseWindows.TakeSickleFromPanel);
    // The subscription also marks that the tool is held. OnToolDropped clears it, so if the
    // release reports a touch up as well, the second call does nothing.
    _otherWindowAsked = _signals->On<OpenWindowSignal>([this] {
        CurrentHoverComponent().ReleaseItem();
        OnToolDropped();
    });
}

// It lies near the screen's edge, and the town must not run away while the finger still rests on it.
void HarvestWindowController::OnToolLifted() {
    if (!_gameManager->IsTutorialState()) _signals->Fire(ChangeCameraStateSignal().SetTrackBorderState(true));
}

void HarvestWindowController::OnToolDropped() {
    if (!_otherWindowAsked) return;
    _signals->Fire(ChangeCameraStateSignal().SetForcedNoneState());
    _otherWindowAsked.Reset();
    _sweep.Finish();
}

// One move tries each field once, as a refusal uses up a warning.
void HarvestWindowController::SweepTo(Vec2 screenPoint) {
    UnitController* previous = nullptr;
    _sweep.MoveTo(ToWorld(*this, screenPoint), [&](Vec2 point) {
        UnitController* unit = UnitAt(point);
        // Compares with the step before only, and starts from null with each report of the finger.
        // Steps over open ground give null and reach nothing.
        if (std::exchange(previous, unit) != unit) Harvest(unit);
        return CurrentHoverComponent().IsCarried();
    });
}

void HarvestWindowController::Harvest(UnitController* unit) {
    for (const auto& field : _sweep.Reach(unit, IGrower::State::Growed)) {
        // Looked up for each field in turn, as an earlier harvest in this loop may have removed a
        // later unit, whose reference is then empty.
        IGrower* grower = GrowerOf(field.Get());
        if (!grower) continue;
        grower->Harvest(_rewardActionTemplate);
        ActionDone.Fire(*grower);
    }
}

// Tall crops reach over the field behind them. Where several lie under the finger, the highlighted one must not lose.
UnitController* HarvestWindowController::UnitAt(Vec2 worldPoint) const {
    UnitController* onCell = FirstUnitAt(worldPoint, *_tilemapGridService, *_unitsManager);
    const UnitController* highlighted = _unitsManager->HighlightedUnit();
    // Settled by the cell alone, before any crop that overlaps the point is asked.
    if (onCell && onCell == highlighted) return onCell;

    UnitController* found = nullptr;
    for (const TapShape* shape : GetStage().GetScenery().ShapesAt(worldPoint)) {
        if (!shape->Object().Get<BasePlantComponent>()) continue;
        UnitController* unit = shape->Object().FindInParents<UnitController>();
        // The first crop is kept unless the highlighted one turns up. For shapes of A, H and B
        // with H highlighted, found goes from A to H and stays there, and without a highlight it
        // stays A.
        if (!found || unit == highlighted) found = unit;
    }
    // Where no crop covers the point, as on a bare field, the unit of the cell is taken.
    return found ? found : onCell;
}

}  // namespace Ombrel::Engine
