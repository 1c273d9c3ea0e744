/*
 * Binds a pooled view to one unit's record and keeps its cells, picture, outline and hidden look
 * in step. InitAsync copies the record into Data, lets the state machine enter the saved state and
 * then turns the picture; Release undoes this before the view serves another unit. Data is the
 * working copy: a move or flip changes it alone, until SaveBaseData writes it down or
 * DiscardAndApplyPreviousUnitScheme takes it back. Size follows Data.Flipped, and so do the
 * claimed cells and the offsets. Code that waits tests its references again, as the unit may have
 * left meanwhile.
 */
#include "units/engine/unit_controller.h"

#include "assets/engine/sound/base_sfx.h"
#include "balance/engine/units/base_unit_public_scheme.h"
#include "core/engine/debug_options.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/unit_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/input.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/drawable.h"
#include "map/engine/camera/animate_outliner.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "state/engine/town/unit_scheme.h"
#include "ui/windows/engine/screen/screen_owner.h"
#include "units/engine/behaviours/behaviour_roles.h"
#include "units/engine/fields/i_grower.h"
#include "units/engine/on_click_unit_component.h"
#include "units/engine/relocation/base_unit_basement_controller.h"
#include "units/engine/unit_pools.h"
#include "units/engine/units_manager.h"
#include "units/engine/visible_observer_unit_component.h"

namespace Ombrel::Engine {
namespace {

/// A saved cell may be any two numbers. These are still far outside every map, but safe to reckon with.
Vec2Int WithinReach(Vec2Int cell) {
    // A saved X of 2'000'000'000 comes out as 1'000'000, so adding a footprint to it cannot
    // overflow an int.
    constexpr int Farthest = 1'000'000;
    return {std::clamp(cell.X, -Farthest, Farthest), std::clamp(cell.Y, -Farthest, Farthest)};
}

/// The sickle and the seeds have to reach this field before any other.
bool AwaitsSweep(const UnitController& unit) {
    const auto* grower = unit.GetBehaviourByInterface<IGrower>();
    // A unit without a grower gives false, and so does one in which something is growing.
    return grower && grower->GetState() != IGrower::State::Growing;
}

Task<> ClickAfterASecond(Ref<UnitStateMachine> stateMachine) {
    const Inject<Input> input;
    const Inject<IGameManager> game;
    // By then the tap that has opened the box is over.
    co_await NextFrame();
    // Whoever puts a finger down has gone on to something else. In a lesson that means nothing.
    if (co_await Until([&] { return !input->Presses().empty() && !game->IsTutorialState(); }, 1)) co_return;
    // A window that had to wait for the player's own would come out of nowhere.
    const Inject<ScreenOwner> screen;
    // The unit may have left during the wait, so its reference is tested here, and once more after
    // the next frame.
    if (!stateMachine || !screen->IsFreeFor(ScreenGuest::NewBuilding)) co_return;

    // Whatever shows its name until the next tap gives way here, too.
    const Inject<UnitsManager> units;
    units->SetHighlightedUnit(nullptr);
    co_await NextFrame();
    if (stateMachine) stateMachine->BroadcastOnClick();
}

}  // namespace

COMPONENT(UnitController)

// ---- Coming and going

Task<> UnitController::InitAsync(const BaseUnitPublicScheme& publicData, std::shared_ptr<Engine::UnitScheme> record,
                                 bool isSaveApplied, LocationMode mode) {
    _publicData = &publicData;
    _record = record;
    // Only this copy is brought within reach; the record keeps its own numbers until SaveBaseData.
    Data = {record->Id, record->Instance, record->Index, record->Flipped, WithinReach(record->Position), record->Level};
    // Claims no cells yet; that takes PlaceOnGrid.
    PositionOnCell(Data.Position);
    _whileBound += _signals->On<HideUnitsSignal>([this] { HideUnit(); });
    _whileBound += _signals->On<ShowUnitsSignal>([this] { ShowUnit(); });

    const Ref self(this);
    // An error is kept until the end, so that a unit whose behaviours failed still gets its views
    // sorted and its flip shown.
    std::exception_ptr error;
    try {
        co_await StateMachine().InitAsync(*this, mode);
        // Not saved back: the state has just come from the record, and the state machine holds
        // none to write to before ApplySaveAsync.
        if (self) co_await StateMachine().SetStateAsync(record->State, false);
        if (self && isSaveApplied) co_await ApplySaveAsync(record);
    } catch (...) {
        error = std::current_exception();
    }
    if (self) {
        DropMissingViews();
        // Comes after the state, because FlipView belongs to a behaviour which that state brings.
        // An unflipped unit passes without work, since Release left the picture unflipped.
        SetFliped(Data.Flipped);
    }
    if (error) std::rethrow_exception(error);
}

void UnitController::DropMissingViews() {
    if (std::erase(StateMachine().Views, Ref<SceneObject>()) > 0)
        Log::Error("({0}) - UnitStateMachine.Views: some elements are equal to null !!!", Object().Name());
}

// The behaviours leave while the unit still knows who and where it is: they withdraw their cars by its index, and a
// lifted unit puts itself down.
void UnitController::Release() {
    // What was started for this life must not reach into the next, and may have pieces to give back.
    Tasks().Clear();
    // From here on no HideUnitsSignal can hide the unit again while it is being taken apart.
    _whileBound.Clear();
    // Needs the view object, which the state machine's Release destroys.
    Highlight(false);
    StateMachine().RemoveBehaviour("Hovering", BehaviourSet::Independent);
    // Ahead of SetFliped, which would otherwise start building a new basement for a hidden unit
    // that it turns.
    ShowUnit();
    SetFliped(false);
    EndBumps();
    StateMachine().Release();
    StateMachine().Object().SetLocalPosition({StateMachine().Object().LocalPosition().X, 0});
    StateMachine().Object().SetLocalScale({1, 1});

    // Reckons with the index, the position and the flip, so it has to run before Data is emptied.
    FreeCells();
    Data = {};
    _record.reset();
    IsUnitMovableOverride.reset();
    if (_visibleObserver) _visibleObserver->Destroy();
}

UnitStateMachine& UnitController::StateMachine() const {
    // Found once and then remembered. The search takes in inactive objects because a hidden unit
    // has its body switched off.
    if (!_stateMachine) _stateMachine = Object().FindInChildren<UnitStateMachine>(Search::InactiveToo);
    if (!_stateMachine) throw std::logic_error(Format("The template of {0} has no UnitStateMachine", Id()));
    return *_stateMachine;
}

// ---- What it is, and what the player may do with it

const std::string& UnitController::Type() const { return _publicData->RawType; }

bool UnitController::CanPlaceOnWater() const { return _publicData->CanPlaceOnWater; }

bool UnitController::CanPlaceOnGround() const { return _publicData->CanPlaceOnGround; }

bool UnitController::IsGropableUnit() const { return _publicData->IsGropableUnit; }

std::string_view UnitController::PressButtonSfx() const {
    // A template with an empty sound name falls back on the common button press.
    return _clickSound.empty() ? BaseSFX::BaseUI().BaseHUD.ButtonPress : _clickSound;
}

bool UnitController::IsUnitMovable() const {
    // An override beats the balance in both directions, and the debug mode beats an override of
    // false.
    return IsUnitMovableOverride.value_or(_publicData->IsUnitMovable) || IsGoodMode(_debugOptions);
}

// A state that forbids moving through the override thereby also keeps the unit out of the stock,
// and IsItSell follows the same rule.
bool UnitController::CanPutOnStock() const { return IsUnitMovable() && _publicData->CanPutOnStock; }

bool UnitController::IsItSell() const { return IsUnitMovable() && _publicData->IsItSell; }

bool UnitController::IsUnitManagable() const {
    return (IsUnitMovable() && !_grid->IsLocked(Data.Position)) || IsGoodMode(_debugOptions);
}

bool UnitController::IsInteractable() const {
    // Unlike IsUnitManagable this does not ask for a movable unit, and the template may admit taps
    // on locked land.
    return !_grid->IsLocked(Data.Position) || IsGoodMode(_debugOptions) || _isInteractableOnClosedZone;
}

bool UnitController::IsOnOpenedZone() const { return _grid->IsGameZoneOpened(Data.Position); }

// ---- Its place

void UnitController::PlaceOnGrid() {
    // Does not free the cells held before. FreeCells goes by the present Data, so call it before
    // the position or the flip changes.
    if (!_publicData->IsInvisible()) _grid->AllocateCells(Data.Index, Data.Position, Size());
    PositionOnCell(Data.Position);
}

void UnitController::PlaceOnGrid(Vec2Int cell) {
    Data.Position = cell;
    PlaceOnGrid();
}

// A flipped unit with a footprint of 2 by 3 gives back 3 by 2 cells, just as it claimed them.
void UnitController::FreeCells() { _grid->ReleaseCells(Data.Index, Data.Position, Size()); }

void UnitController::PositionOnCell(Vec2Int cell) {
    Object().SetWorldPosition(_grid->CellToWorld(cell));
    OnPositionOnCell.Fire();
}

void UnitController::SetFliped(bool isFlipped) {
    // Compares with the flip last shown and not with Data.Flipped, which the caller has changed
    // already.
    if (std::exchange(_isShownFlipped, isFlipped) == isFlipped) return;
    // The basement was built for the old size. If the unit is hidden, the last step here builds
    // another.
    DestroyBasement();
    EndBumps();
    if (auto* view = GetBehaviourByInterface<IUnitViewBehaviour>()) view->FlipView();
    // The centre is reckoned from Size, and so is right only if Data.Flipped was set first.
    if (_visibleObserver) _visibleObserver->SetOffset(GetUnitRelativeCenterPosition());
    OnFlipped.Fire();
    if (_isHidden) _hiding.Start(HideBehindBasementAsync());
}

// A bump ends on the scale with which it began, and so would undo a flip.
void UnitController::EndBumps() {
    for (const Ref<SceneObject>& view : StateMachine().Views)
        if (auto* receiver = view ? view->Get<OnClickUnitComponent>() : nullptr) receiver->EndBump();
}

void UnitController::SaveBaseData() {
    _record->Flipped = Data.Flipped;
    _record->Position = Data.Position;
    _record->Level = Data.Level;
    // Fired last, so that listeners find the flip, the position and the level written.
    _signals->Fire(UnitChangedSignal{Data.Index});
}

void UnitController::IncreaseLevel() {
    // Not its place, which in the edit mode may still be taken back.
    _record->Level = ++Data.Level;
    _signals->Fire(UnitChangedSignal{Data.Index});
}

void UnitController::DiscardAndApplyPreviousUnitScheme() {
    // Must see the unsaved position and flip, as those are the cells now held. Only then may the
    // two be set back.
    FreeCells();
    Data.Flipped = _record->Flipped;
    SetFliped(Data.Flipped);
    PlaceOnGrid(WithinReach(_record->Position));
}

void UnitController::CreateManageBehaviours() {
    // AddBehaviour does not look for one that is already there, so pair each call with
    // RemoveManageBehaviours.
    if (IsUnitMovable()) Tasks().Start(StateMachine().AddBehaviour("Relocate", BehaviourSet::Independent));
}

// ---- Its shape

std::optional<Rect> UnitController::CalculateUnitVisualBounds() const {
    SceneObject& body = StateMachine().Object();
    // The box stands on the unit's origin and follows a shifted body. With a height of 3, a unit
    // at (10, 5) and an unshifted body, its centre is (10, 6.5).
    if (const auto [width, height] = _visualBounds; width > 0 && height > 0)
        return Rect::Around(Object().WorldPosition() + Vec2{0, height / 2} + body.LocalPosition(), {width, height});

    // Without a view object the whole body is searched.
    SceneObject* view = StateMachine().ViewObject();
    std::optional<Rect> bounds;
    for (const Drawable* drawable : (view ? *view : body).FindAllInChildren<Drawable>())
        if (drawable->IsBody()) bounds = bounds ? bounds->Union(drawable->WorldBounds()) : drawable->WorldBounds();
    // Empty when no body drawable was found; the centre and the top then fall back on the body's
    // own position.
    return bounds;
}

Vec2 UnitController::CalculateUnitVisualCenter() const {
    const std::optional<Rect> bounds = CalculateUnitVisualBounds();
    return bounds ? bounds->Centre() : StateMachine().Object().WorldPosition();
}

Vec2 UnitController::CalculateUnitVisualTop() const {
    const std::optional<Rect> bounds = CalculateUnitVisualBounds();
    // The middle of the upper edge.
    return bounds ? bounds->PointAt({0.5f, 1}) : StateMachine().Object().WorldPosition();
}

// A size read as a cell gives the way to the far corner, which holds as long as cell (0, 0) lies
// at the world's origin. Half of it leads to the middle.
Vec2 UnitController::GetUnitRelativeCenterPosition() const { return _grid->CellToWorld(Size()) / 2; }

Vec2 UnitController::GetUnitBaseUpPosition(std::optional<Vec2> origin) const {
    return origin.value_or(Object().WorldPosition()) + _grid->CellToWorld(Size());
}

std::array<Vec2, 4> UnitController::GetUnitBaseCornerPoints() const {
    const Vec2 bottom = Object().WorldPosition();
    const Vec2 half = _grid->TilemapCellSize() * ToVec2(_footprint) / 2;
    // With cells of 2 by 1 and a footprint of 2 by 2, half is (2, 1). The corners then lie at (-2,
    // 1), (0, 2), (2, 1) and (0, 0) from the origin.
    return {bottom + Vec2{-half.X, half.Y}, bottom + Vec2{0, half.Y * 2}, bottom + half, bottom};
}

VisibleObserverUnitComponent& UnitController::VisibleObserver() {
    // Made on first demand. SetFliped moves its offset along later, and Release destroys it.
    if (!_visibleObserver) {
        _visibleObserver = Object().Add<VisibleObserverUnitComponent>();
        _visibleObserver->SetOffset(GetUnitRelativeCenterPosition());
    }
    return *_visibleObserver;
}

// ---- Its looks

void UnitController::HideUnit() {
    // A unit that hovers stays in sight, since the player is just placing it.
    if (_isHidden || _publicData->IsInvisible() || StateMachine().ContainsBehaviour("Hovering")) return;
    // Set before the basement has loaded, so that ShowUnit can still call the hiding off and a
    // flip can start it anew.
    _isHidden = true;
    StateMachine().HideCloudIfExist();
    _hiding.Start(HideBehindBasementAsync());
}

Task<> UnitController::HideBehindBasementAsync() {
    // Kept from one hiding to the next. If none can be had, the body stays in sight and no event
    // is fired.
    if (!_basement) _basement = co_await _componentsPool->Attach<BaseUnitBasementController>(_basementKey, Object());
    if (!_basement) co_return;

    _basement->Initialize(*_publicData);
    // Taps on the basement reach the same handlers as taps on the body.
    StateMachine().WireClicks(_basement->Object());
    _basement->Build(Size(), _grid->TilemapCellSize());
    _basement->Object().SetActive(true);
    // The body goes only once the basement stands, so nothing blinks out while it loads.
    StateMachine().Object().SetActive(false);
    OnChangeVisibleEvent.Fire(false);
}

void UnitController::ShowUnit() {
    if (!std::exchange(_isHidden, false)) return;
    // A basement still loading would otherwise switch the body off after this.
    _hiding.Clear();
    if (_basement) _basement->Object().SetActive(false);
    StateMachine().Object().SetActive(true);
    OnChangeVisibleEvent.Fire(true);
}

void UnitController::DestroyBasement() {
    // Stops a hiding under way before its piece goes back; there may be no piece at all.
    _hiding.Clear();
    _componentsPool->Return(_basement);
}

void UnitController::Highlight(bool isOn, Color color) {
    constexpr float OutlineWidth = 0.05f;
    SceneObject* view = StateMachine().ViewObject();
    if (std::exchange(_isHighlighted, isOn) == isOn || !view) return;

    // The default argument means that no colour was given, and turns white.
    if (color == Color{0, 0, 0, 0}) color = {1, 1, 1, 1};
    // Taking it off also reaches a view that has been put away meanwhile.
    if (auto* pulse = StateMachine().Object().FindInChildren<AnimateOutliner>(Search::InactiveToo)) pulse->Destroy();
    // Switching on touches only the present view, switching off the whole body with a width of 0.
    SetOutlineOfSprites(isOn ? *view : StateMachine().Object(), color, isOn ? OutlineWidth : 0);
    if (isOn && AwaitsSweep(*this)) view->Add<AnimateOutliner>();
}

void UnitController::SetActiveStatesRenderer(bool isActive) {
    if (SceneObject* view = StateMachine().ViewObject()) view->SetActive(isActive);
}

// Runs among the unit's own tasks, so Release calls the tap off.
void UnitController::AutoClickOnUnitAfterOpenBoxAsync() { Tasks().Start(ClickAfterASecond(StateMachine())); }

}  // namespace Ombrel::Engine
