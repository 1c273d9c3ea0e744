/*
 * Keeps one offer open at a time and carries it from the buy, storage or edit mode request to the
 * player's answer. `_waiting` holds the record from the moment an offer begins, and `_offered` the
 * unit once it has been spawned and lifted. `Accept` takes the payment, settles the record and may
 * start the next offer by itself, while `Cancel` deletes the unit and ends the run. `_previous`,
 * `_direction` and `_cameHome` outlive a single offer, so that the search for the next cell can
 * build on the last one.
 */
#include "units/engine/placement/unit_placement.h"

#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "map/engine/input/input_model.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/stock/stock_units_model.h"
#include "state/engine/town/units_model.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "units/engine/behaviours/behaviour_roles.h"
#include "units/engine/placement/i_base_shop_unit_service.h"
#include "units/engine/placement/place_finder.h"
#include "units/engine/unit_windows.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Engine {

void UnitPlacement::Initialize() {
    _subscriptions += _signals->On<BuyUnitSignal>([this](const auto& signal) {
        Buy(signal.UnitId, signal.Instance, signal.EditorMode ? Source::EditorShop : Source::Shop);
    });
    _subscriptions +=
        _signals->On<SpawnUnitFromStockSignal>([this](const auto& signal) { TakeFromStock(signal.UnitId); });
    _subscriptions += _signals->On<RelocateUnitDiscardSignal>([this] { Cancel(); });
}

// Unlike `Cancel`, this neither deletes the waiting unit nor clicks the last one.
void UnitPlacement::Abandon() {
    _tasks.Clear();
    _waiting.reset();
    EndRun();
}

// ---- Offering

void UnitPlacement::Buy(const std::string& unitId, int instance, Source source) {
    _tasks.Start(OfferAsync(_units->UnitsModel().Create(unitId, instance), source));
}

void UnitPlacement::TakeFromStock(const std::string& unitId) {
    const Record stored = _stockUnits->GetFirst(unitId);
    // The storage itself shrinks only in `Settle`, so until then the unit still counts as stored.
    if (!stored) return Log::Error("The storage holds no \"{0}\"", unitId);
    // A copy, so that cancelling leaves the storage as it was.
    _tasks.Start(OfferAsync(std::make_shared<UnitScheme>(*stored), Source::Stock));
}

Task<Ref<UnitController>> UnitPlacement::SpawnFromUnitScheme(Record record) {
    return OfferAsync(std::move(record), Source::Buffer);
}

Task<Ref<UnitController>> UnitPlacement::OfferAsync(Record record, Source source) {
    // The window of a plain move is open while a unit is lifted, and would hand the new one over for nothing.
    if (_waiting || (source == Source::Shop && _units->HoveredUnit)) co_return nullptr;
    // The index has to be settled before the spawn, as `IsWaitingFor` and `DeleteUnit` go by it
    // later.
    _units->UnitsModel().MakeIndexUnique(*record);
    _source = source;
    // Set before the first `co_await`: an offer that comes in while this one is still spawning
    // meets the check above and gets null.
    _waiting = record;

    Ref<UnitController> unit;
    try {
        unit = co_await SpawnFromUnitSchemeForcibly(record, false, true);
        // The next one of a row that is laid out on the plan becomes a plot as well, once it is down.
        if (unit && _previous && _previous->UnitHiden()) unit->HideUnit();
        if (unit) co_await unit->StateMachine().AddBehaviour("Hovering", BehaviourSet::Independent);
    } catch (...) {
        Log::Exception(Format("The unit \"{0}\" cannot be placed", record->Id), std::current_exception());
        _units->DeleteUnit(record->Index, false);
    }
    // Without the reset, `_waiting` would make every later offer fail the check at the top.
    if (!unit) {
        _waiting.reset();
        EndRun();
        co_return nullptr;
    }
    // `Cancel` does nothing before this point, so a unit that is still spawning cannot be deleted
    // halfway.
    _offered = unit;
    OpenUnitManageWindow(*unit);
    co_return unit;
}

Task<Ref<UnitController>> UnitPlacement::SpawnFromUnitSchemeForcibly(Record record, bool isSaveApplied,
                                                                     bool isNewPosition) {
    const Ref<UnitController> unit = co_await _units->SpawnUnitOnMapAsync(record, isSaveApplied, LocationMode::Home);
    if (unit && isNewPosition) SetNewUnitPosition(*unit);
    co_return unit;
}

void UnitPlacement::SetNewUnitPosition(UnitController& unit) {
    constexpr float CameraDurationMultiplier = 0.7f;

    // From here until `PlaceOnGrid` the unit holds no cells, while the finder picks one.
    unit.FreeCells();
    if (unit.Data.Position == PlaceFinder::NoPosition && _previous) unit.Data.Flipped = false;
    const PlaceFinder finder(unit);
    // What was put aside together goes home together, until the player looks elsewhere.
    const bool isPutAside = _units->UnitsModel().Get(unit.Index()) == unit.UnitScheme();
    // Going home takes three things: the town's model already holds this very record, it was not
    // put aside after the last unit was settled, and that last unit went back to its old cell,
    // which is still in view.
    const bool isOneOfThem = isPutAside && !_putAsideSince.contains(unit.UnitScheme());
    const bool goesHome = isOneOfThem && _cameHome && finder.IsInView(*_cameHome);
    // One that is bought has an old place only if a ghost has kept it.
    const bool hasGhost = IsBought() && unit.Data.Position != PlaceFinder::NoPosition;
    const Vec2Int cell = hasGhost ? finder.AtOldPlace() : finder.Find(_previous.Get(), _direction, goesHome);

    // Like the squares of a chessboard, so that a new row does not look stamped.
    if (unit.IsGropableUnit() && cell != unit.Data.Position) unit.Data.Flipped = (cell.X + cell.Y) % 2 == 0;
    // By the rule above, a unit on (3, 5) is flipped, as 8 is even, and its neighbour on (4, 5) is
    // not, as 9 is odd. One that stays on its old cell keeps the flip it had.
    unit.SetFliped(unit.Data.Flipped);
    // The record of a unit in the edit mode keeps the old place until all is applied.
    if (_source != Source::Buffer || _waiting != unit.UnitScheme()) {
        // Also reached when `SpawnFromUnitSchemeForcibly` is called directly: such a unit is not
        // the waiting one, whatever `_source` still says from an earlier offer.
        unit.UnitScheme()->Flipped = unit.Data.Flipped;
        unit.UnitScheme()->Position = cell;
    }
    unit.PlaceOnGrid(cell);
    _signals->Fire(ChangeCameraStateSignal().SetMoveToPositionState(unit.CalculateUnitVisualCenter(), false, false, {},
                                                                    CameraDurationMultiplier));
}

void UnitPlacement::OpenUnitManageWindow(UnitController& unit) {
    const bool isBuffer = _source == Source::Buffer;
    const auto window = std::make_shared<UnitManageWindowParams>();
    window->StateMachine = unit.StateMachine();
    window->WindowBehaviourType = isBuffer ? TypeOf<PopUpWindowBehaviour>() : TypeOf<HideOtherWindowBehaviour>();
    window->IsNewUnit = true;
    window->IsHideHideableObjects = window->IsModeBufferRelocation = isBuffer;
    window->IgnoreSafeArea = true;
    _signals->Fire(OpenWindowSignal{UnitManageWindowParams::WindowName, window});
}

// ---- The player's word

bool UnitPlacement::IsWaitingFor(const UnitController& unit) const {
    return _waiting && _waiting->Index == unit.Index();
}

ItemPairs UnitPlacement::PriceOf(const UnitController& unit) const {
    const bool isForSale = _source == Source::Shop && IsWaitingFor(unit);
    return isForSale ? _shop->GetPrice(unit.Id(), unit.Data.Instance, unit.Data.Level) : ItemPairs();
}

bool UnitPlacement::Accept(UnitController& unit, const Deed& acceptLater) {
    // Read before `_waiting` is emptied below. `PriceOf` gives an empty price for a unit that does
    // not wait, so asked any later it would let a shop unit go for nothing.
    const ItemPairs price = PriceOf(unit);
    // Whoever hears of the payment can no longer cancel what it is for.
    const Record record = IsWaitingFor(unit) ? std::exchange(_waiting, nullptr) : nullptr;
    if (!_till->Take(price, UnitManageWindowParams::WindowName, acceptLater)) {
        _waiting = record;
        return false;
    }

    if (auto* relocation = unit.GetBehaviourByInterface<IRelocateUnitBehaviour>()) relocation->AcceptRelocate();
    if (auto* skins = unit.GetBehaviourByInterface<ISkinableUnitBehaviour>()) skins->AcceptSkin();
    if (record) Settle(record, unit);
    _signals->Fire<RelocateUnitAcceptSignal>();
    // Comes last, because the next offer overwrites `_source` and `_waiting`, and `Settle` still
    // needs the source of this one.
    if (record) ContinueRun(unit);
    return true;
}

void UnitPlacement::Settle(Record record, UnitController& unit) {
    _offered = nullptr;
    // The step from the last unit to this one, taken before `_previous` is replaced: from (4, 7)
    // to (5, 7) it is (1, 0). The first unit of a run has no step, and the direction stays zero.
    if (_previous) _direction = unit.Data.Position - _previous->Data.Position;
    _previous = unit;
    // Works because `SetNewUnitPosition` leaves the record of a waiting edit mode unit alone, so
    // that `record->Position` is still the old cell here.
    const bool isHome = _source == Source::Buffer && unit.Data.Position == record->Position;
    _cameHome = isHome ? &unit : nullptr;
    _putAsideSince.clear();

    const bool isBought = IsBought();
    if (isBought) _player->IncreaseUnitCount(record->Id);
    // Taken by id, since the waiting record is only a copy of the stored one.
    if (_source == Source::Stock) _stockUnits->Take(record->Id);
    // A record from the edit mode is not added.
    if (_source != Source::Buffer) _units->UnitsModel().Add(record);
    unit.Tasks().Start(unit.ApplySaveAsync(record));
    if (_source == Source::Shop) _shop->OnBought(unit);
    _signals->Fire(NewUnitRelocateCompleteSignal{record->Id, record->Index, !isBought});
}

void UnitPlacement::ContinueRun(UnitController& placed) {
    const std::string id = placed.Id();
    const int instance = placed.Data.Instance;
    // The next unit then gets no neighbour to line up with. `_cameHome` stays, unlike in `EndRun`,
    // so units put aside together can still follow each other home.
    if (!placed.IsGropableUnit()) return ForgetPrevious();
    // The edit mode makes the next offer itself, so `_previous` and `_direction` are kept for it.
    if (_source == Source::Buffer) return;

    if (IsBought() && _shop.TryGet() && _shop->CanBuyUnit(id, instance, false)) return Buy(id, instance, Source::Shop);
    // `Settle` has already taken the placed one out, so this asks whether another is left.
    if (_source == Source::Stock && _stockUnits->ExistsId(id)) return TakeFromStock(id);
    EndRun();
}

void UnitPlacement::Cancel() {
    if (!_waiting || !_offered) return;
    // Has to come before `EndRun`, which forgets `_previous`; the task keeps its own reference.
    if (IsBought() && _previous) _tasks.Start(ClickOnceTheWindowIsGone(_previous));
    // `_waiting` is already empty when `DeleteUnit` runs, so nothing it sets off can find the
    // offer still open.
    _units->DeleteUnit(std::exchange(_waiting, nullptr)->Index, false);
    EndRun();
}

// The player who has laid out fields wants to sow them next. While the manage window closes, they take no taps yet.
Task<> UnitPlacement::ClickOnceTheWindowIsGone(Ref<UnitController> unit) {
    constexpr double Patience = 2;
    co_await Until([this] { return !HasFlag(_input->GameState, InputGameState::UnitManage); }, Patience);
    // Looked at only after the wait, in which the unit may have gone or been hidden, or another
    // may have been lifted.
    if (unit && !unit->UnitHiden() && !_units->HoveredUnit)
        unit->GetBehaviourByInterface<IClickHandlerBehaviour>()->OnClickHandler();
}

// Leaves `_waiting` alone: whoever drops an offer empties it separately.
void UnitPlacement::EndRun() {
    _offered = nullptr;
    _cameHome = nullptr;
    ForgetPrevious();
}

void UnitPlacement::ForgetPrevious() {
    _previous = nullptr;
    _direction = {};
}

}  // namespace Ombrel::Engine
