/*
 * Turns a tap on closed land into the purchase of a zone and follows it until the zone opens. A
 * click is mapped to a zone, passes a chain of refusals and opens a window, whose callback takes
 * the price, adds a record and starts the task that spawns the workers. A later signal marks the
 * zone opened and deletes the unit. Zones between payment and opening sit in _zoneInProgress,
 * which blocks a second sale and raises the next copy number. Initialize has to come before any
 * tap, and Unload drops what it set up.
 */
#include "units/game/zones/game_zones_worker.h"

#include "core/engine/debug_options.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/lists.h"
#include "kit/scene/world/camera.h"
#include "map/engine/animals/animals_controller.h"
#include "map/engine/camera/cameras_manager.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/props/props_controller.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/progress/tutorials_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/engine/town/grid_model.h"
#include "state/engine/town/units_model.h"
#include "ui/components/engine/buttons/i_till.h"
#include "units/engine/behaviours/behaviour_roles.h"
#include "units/engine/fences/fence_zones_worker.h"
#include "units/engine/units_manager.h"
#include "units/engine/zones/expansion_zone_window_params.h"
#include "units/game/unit_service.h"

namespace Ombrel::Tuppet {
namespace {

// Goes with both the payment and the refund, so the two carry the same name.
constexpr auto MechanickTag = "GameZonesWorker";
constexpr auto ExpandingTutorial = "Expanding";
constexpr int FirstLevel = 5;

}  // namespace

// ---- A location comes and goes

void GameZonesWorker::Initialize(PropsController& props, AnimalsController& animals, bool isInteractable) {
    // Both objects are borrowed: the caller has to keep them alive until Unload sets the pointers
    // to null.
    _props = &props;
    _animals = &animals;
    _isInteractable = isInteractable;
    _subscriptions += _signals->On<ClickSignal>([this](const auto& click) { OnClick(click); });
    _subscriptions +=
        _signals->On<CompleteGameZoneOpeningSignal>([this](const auto& signal) { OnOpeningComplete(signal); });
}

void GameZonesWorker::HideOpenedZonesProps() {
    // Rebuilt from the units on the map, so a repeated call leaves no duplicates. Without this, a
    // zone paid for in an earlier run would look closed and be for sale again.
    _zoneInProgress.clear();
    for (const auto& unit : _units->GetAllUnits(ZONE_OPEN_UNIT_ID)) {
        _zoneInProgress.push_back(_grid->GetGameZoneIndex(unit->Data.Position));
        SetWildernessActive(_zoneInProgress.back(), false);
    }
}

void GameZonesWorker::Unload() {
    // Subscriptions and tasks are cleared first, since their code uses the pointers that become
    // null below.
    _subscriptions.Clear();
    _tasks.Clear();
    _zoneInProgress.clear();
    // With this false, neither IsWildForGood nor IsClosed holds, so a late OnZoneClick does
    // nothing.
    _isInteractable = false;
    _props = nullptr;
    _animals = nullptr;
}

void GameZonesWorker::SetWildernessActive(Vec2Int zone, bool isActive) {
    _props->SetActiveZoneProps(zone, isActive);
    _animals->SetActiveZoneAnimals(zone, isActive);
}

// ---- The tap

void GameZonesWorker::OnClick(const ClickSignal& click) {
    // A click that hit a clickable is left alone. MapOverview is masked out, so the tap passes
    // when the state is None or MapOverview alone, and any further flag stops it.
    if (click.ClickableClicked || (click.GameState & ~InputGameState::MapOverview) != InputGameState::None) return;
    const Vec2 point = _cameras->CurrentCamera()->ScreenToWorld(click.Position);
    OnZoneClick(_grid->WorldToZone(point), point);
}

// The order of the checks decides which answer the player gets: at level 3, a zone without an
// opened neighbour is answered with the level and not with its distance.
void GameZonesWorker::OnZoneClick(Vec2Int zone, Vec2 worldPoint) {
    if (IsWildForGood(zone)) {
        // A tap on water in a locked zone gets no message but still ends here.
        if (!_grid->IsWater(_grid->WorldToCell(worldPoint))) Tell(worldPoint, "smpl_msg:zone_stays_wild");
        return;
    }
    // Opened zones and those being opened end here in silence.
    if (!IsClosed(zone)) return;
    if (!IsLevelReached()) return Tell(worldPoint, "smpl_msg:zone_opens_at_level", {std::to_string(FirstLevel)});
    if (!_grid->Grid().HaveOpenedNeighbourZone(zone)) return Tell(worldPoint, "smpl_msg:zone_out_of_reach");
    if (!IsFreeToChoose()) return Tell(worldPoint, "smpl_msg:zone_after_lesson");

    // On opened land a point of interest could never be mended, so it comes first.
    if (const UnitController* point = PointOfInterestingIn(zone))
        return point->GetBehaviourByInterface<IClickHandlerBehaviour>()->OnClickHandler();

    OpenBuyWindow(zone);
    _fences->OnZoneClick(zone);
    // Going through the cell snaps the tapped point to the grid before the camera moves there.
    _signals->Fire(
        ChangeCameraStateSignal().SetMoveToPositionState(_grid->CellToWorld(_grid->WorldToCell(worldPoint))));
}

bool GameZonesWorker::IsWildForGood(Vec2Int zone) const {
    return _isInteractable && _grid->Grid().IsGameZoneLocked(zone);
}

bool GameZonesWorker::IsClosed(Vec2Int zone) const {
    // The last test matters because a zone is marked opened only when the work ends; without it
    // the zone could be paid for twice in the meantime.
    return _isInteractable && !_grid->Grid().IsOpened(zone) && !Contains(_zoneInProgress, zone);
}

bool GameZonesWorker::IsLevelReached() const { return _player->Level() >= FirstLevel || IsGoodMode(_debugOptions); }

bool GameZonesWorker::IsFreeToChoose() const {
    return _game->GameState() == GameState::Default ||
           (_game->IsTutorialState() && _tutorials->Active() == ExpandingTutorial);
}

void GameZonesWorker::Tell(Vec2 worldPoint, std::string key, std::vector<std::string> params) {
    ShotFlyTextSignal answer{std::move(key), _cameras->CurrentCamera()->WorldToScreen(worldPoint)};
    answer.Params = std::move(params);
    _signals->Fire(answer);
}

UnitController* GameZonesWorker::PointOfInterestingIn(Vec2Int zone) const {
    // The grid can name an index for which there is no unit, hence the null test before the
    // behaviour is asked for.
    for (const int index : _grid->GetUnits(_grid->Grid().GetGameZoneGridPosition(zone)))
        if (UnitController* unit = _units->Get(index); unit && unit->GetBehaviourByInterface<IPointOfInteresting>())
            return unit;
    return nullptr;
}

// ---- Buying

int GameZonesWorker::NextInstance() const {
    // The number of the copy to sell next, which selects its price: zones bought so far, plus
    // those being opened, plus one. With 6 opened, 4 of them by default, and 1 in progress it is 2
    // + 1 + 1 = 4.
    const auto bought = std::ssize(_grid->OpenedGameZones()) - _grid->Grid().DefaultZonesCount();
    const auto instance = static_cast<int>(bought + std::ssize(_zoneInProgress) + 1);
    // Below 1 there are fewer opened zones than the default ones. That is logged, and the price of
    // copy 1 is used.
    if (instance < 1) Log::Error("GameZonesWorker :: OpenBuyWindow() wrong instance open zone. Fix me!");
    return std::max(instance, 1);
}

void GameZonesWorker::OpenBuyWindow(Vec2Int zone) {
    const int instance = NextInstance();
    const UnitBalanceConfig& row = _catalogue->GetBasePublicData(ZONE_OPEN_UNIT_ID).GetUnitBalanceConfig(instance, 0);

    const auto params = std::make_shared<ExpansionZoneWindowParams>();
    params->CostData = row.BuildRequire;
    params->RequireCitizens = row.CitizensRequire;
    // Called later by the window, so zone and instance are held by value. The instance is the one
    // for which the shown price was read. In good mode an empty price is passed on.
    params->Expand = [this, zone, instance](const ItemPairs& price) {
        BeginOpening(zone, instance, IsGoodMode(_debugOptions) ? ItemPairs() : price);
    };
    _signals->Fire(OpenWindowSignal{ExpansionZoneWindowParams::WindowName, params});
}

// The record is added in the frame of the payment, so that a game which ends before the workers show still has them.
void GameZonesWorker::BeginOpening(Vec2Int zone, int instance, const ItemPairs& price) {
    // The zone may have begun to open while the window was up, so it is tested again before
    // anything is taken. If the till refuses, nothing has been changed yet.
    if (!IsClosed(zone) || !_till->Take(price, MechanickTag)) return;

    const auto record = _units->UnitsModel().Create(ZONE_OPEN_UNIT_ID, instance);
    record->Position = _grid->Grid().GetGameZoneGridPosition(zone);
    _units->UnitsModel().Add(record);
    // Entered before the task starts, so a tap during the spawn finds the zone taken and
    // NextInstance counts it.
    _zoneInProgress.push_back(zone);
    _tasks.Start(SpawnWorkersAsync(record, zone, price));
}

// The parameters are values because the coroutine goes on after BeginOpening has returned, when a
// reference to its price could dangle.
Task<> GameZonesWorker::SpawnWorkersAsync(std::shared_ptr<UnitScheme> record, Vec2Int zone, ItemPairs paid) {
    Ref<UnitController> unit;
    try {
        unit = co_await _units->SpawnUnitOnMapAsync(record, true, LocationMode::Home);
    } catch (...) {
        // The exception ends here and leaves unit null, so a throw and a spawn that yields nothing
        // take the same way back.
        Log::Exception("The opening of a zone cannot begin", std::current_exception());
    }
    if (!unit) {
        // Undoes BeginOpening: the record goes, the zone is for sale again and what was paid
        // returns to the stock.
        _units->DeleteUnit(record->Index, true);
        std::erase(_zoneInProgress, zone);
        co_return _stock->AddItems(paid, MechanickTag, false);
    }
    // The props and animals are hidden only now, so a failed spawn leaves the zone looking as it
    // did.
    SetWildernessActive(zone, false);
    _signals->Fire(OpenGameZoneBeginsSignal{{zone, record->Index}});
}

void GameZonesWorker::OnOpeningComplete(const CompleteGameZoneOpeningSignal& signal) {
    const Vec2Int zone = _grid->GetGameZoneIndex(signal.Position);
    // Opened before it leaves the list, so IsClosed is false for this zone at each step.
    _grid->Grid().SetZoneOpened(zone);
    std::erase(_zoneInProgress, zone);
    _units->DeleteUnit(signal.UnitInstanceId, true);
    // The listeners are told last, when grid, list and units already show the new state.
    _signals->FireGuarded(GameZoneOpenedSignal{{signal.Position, signal.UnitInstanceId}});
    _signals->Fire(GameEventSignal(BaseGameEvents::GameZoneOpened));
}

}  // namespace Ombrel::Tuppet
