/*
 * Sets up a small town with the test's own kinds of units and plays the map's input for it. Define
 * collects the kinds in a catalogue and makes their templates. The first LoadTown boots, builds
 * the ground and passes on a copy of the catalogue, so kinds have to be defined before it. Taps
 * and holds call a unit's receiver directly, change the shared mapInput and fire the touch
 * signals, without any pointer events.
 */
#include "support/units_test.h"

#include "buildings/game/game_unit_bahaviour_register.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/time/time_manager.h"
#include "kit/base/records/json.h"
#include "state/engine/stock/stock_units_model.h"
#include "state/game/player_model.h"
#include "units/engine/on_click_unit_component.h"
#include "units/engine/units_installer.h"
#include "units/game/unit_service.h"

namespace Ombrel::Tuppet {
namespace {

constexpr int Side = 16, ZoneSize = 4;

std::vector<std::string> Rows() {
    std::vector<std::string> rows(Side, "#" + std::string(Side - 2, '.') + "#");
    rows.front() = rows.back() = std::string(Side, '#');
    // Starts at 1 and covers 14 letters, so the street stays whole at both ends of the water.
    rows[12].replace(1, Side - 2, Side - 2, '~');
    rows[14][1] = 'x';
    return rows;
}

std::vector<Vec2Int> OpenedZones() {
    std::vector<Vec2Int> zones;
    for (int x = 0; x < Side / ZoneSize; ++x)
        for (int y = 0; y < Side / ZoneSize; ++y) zones.push_back({x, y});
    // This is a zone's index and not a cell: times 4, (3, 0) starts at the cell (12, 0). The other
    // 15 zones stay open.
    std::erase(zones, Vec2Int{3, 0});
    return zones;
}

// Takes the receiver from the first view; at() throws when the unit has none.
OnClickUnitComponent& ReceiverOf(UnitController& unit) {
    return *unit.StateMachine().Views.at(0)->Get<OnClickUnitComponent>();
}

}  // namespace

UnitsTest::UnitsTest() : camera(root.AddChild("Camera").Add<Camera>()) {
    container.BindInstance(mapInput);
    container.Bind<TimeManager>();
    container.Bind<UnitsModel>();
    container.Bind<StockUnitsModel>();
    container.Bind<PlayerModel>().As<BasePlayerModel>();
    container.Bind<UnitsPublicModel>();
    container.Bind<GameUnitBahaviourRegister>().As<IUnitBehaviourRegister>();
    container.Bind<UnitService>().As<BaseUnitService>();
    InstallUnits(container);

    InputGameState& state = mapInput.GameState;
    // Enabling adds the signal's flags and disabling clears only those, so the other flags in
    // mapInput stay as they were.
    signals.On<EnableGameInputStateSignal>([&state](auto& signal) { state = state | signal.State; }).Detach();
    signals.On<DisableGameInputStateSignal>([&state](auto& signal) { state = state & ~signal.State; }).Detach();
}

UnitsTest::~UnitsTest() {
    // Without a ground nothing was started and there are no units. Otherwise they have to go now,
    // because ground is destroyed right after this body, before the base classes and the
    // container.
    if (ground) Units().ReleaseUnits();
}

void UnitsTest::Define(const std::string& id, Vec2Int footprint, std::string_view balance) {
    Value::Map entry{{"title", "ut:ttl:d_oak"}, {"type", "Decor"}, {"isunitmovable", true}, {"canplaceonground", true}};
    const Value own = ParseJson("{" + std::string(balance) + "}").value();
    // The test's own keys go in last and so win: "canplaceonground": false in balance replaces the
    // true above.
    for (const auto& [key, value] : own.AsMap()) entry.Set(key, value);
    UnitPublicScheme& scheme = _catalogue[id] = FromValue<UnitPublicScheme>(entry);
    // An entry that brings no configuration still gets one, the default for its id.
    if (scheme.Config.empty()) scheme.Config.push_back(UnitBalanceConfig::Default(id));

    templates.Define("Units/" + id, R"({ "UnitController": { "_footprint": )" + ToJson(footprint) + R"( },
        "children": [ { "name": "Body", "UnitStateMachine": {}, "DrawGroup": {},
                        "children": [ { "name": "Look", "sprite": "units/d_oak" } ] } ] })");
}

void UnitsTest::StartUp() {
    Boot();
    // The ground must be there before the next line, since Grid() reads the service out of it.
    ground.emplace(container, Rows(), Vec2Int(), ZoneSize, OpenedZones());
    camera.Object().SetWorldPosition(Grid().CellToWorld({8, 8}) + Vec2{0, 0.5f});
    container.Get<UnitsPublicModel>().Update(std::make_shared<UnitsPublicScheme>(_catalogue));
    container.Get<StockUnitsModel>().Setup();
    container.Get<PlayerModel>().Setup();
    Model().LocationId = HomeLocationId;
}

void UnitsTest::LoadTown(std::string_view units, LocationMode mode) {
    // Only the first call starts up. Later ones release the old units and keep the boot, the
    // ground and the catalogue as they are.
    ground ? Units().ReleaseUnits() : StartUp();
    Model().Replace(FromValue<UnitsScheme>(Value::Map{{"Units", ParseJson(units).value()}}));
    Await(Units().SpawnUnits(Model(), mode));
}

void UnitsTest::PointAt(Vec2Int cell) {
    // The offset of half a unit leads from the point that CellToWorld gives to the middle of the
    // cell.
    mapInput.TouchPosition = camera.WorldToScreen(Grid().CellToWorld(cell) + Vec2{0, 0.5f});
}

void UnitsTest::TapUnit(int index) {
    const Ref receiver(&ReceiverOf(Unit(index)));
    receiver->OnTouchDown();
    receiver->OnClick();
    // The receiver has already had its touch and click, so this only adds the signals and two
    // frames. The finger is put on the default cell, not on the unit's own.
    TapCell({});
}

void UnitsTest::TapCell(Vec2Int cell) {
    PointAt(cell);
    signals.Fire<ClickSignal>();
    signals.Fire<TouchFinishSignal>();
    Step(2);
}

void UnitsTest::HoldUnit(int index, double seconds) {
    PointAt(Unit(index).Data.Position);
    // Stays set from the touch until both finish signals are out, so that whatever reads mapInput
    // while the time passes finds a resting finger.
    mapInput.InputState = InputState::TouchHold;
    ReceiverOf(Unit(index)).OnTouchDown();
    Pass(seconds);
    signals.Fire<HoldFinishSignal>();
    signals.Fire<TouchFinishSignal>();
    mapInput.InputState = InputState::Wait;
    Settle();
}

}  // namespace Ombrel::Tuppet
