/*
 * Turns a route of named points into one spawn signal for a cart. The points are drawn on the
 * current map, the destination is shifted, and the signal carries the callbacks along, so the
 * command itself keeps no hold on the cart. A name or number that can't be resolved throws before
 * the signal is fired.
 */
#include "buildings/game/finding/create_and_move_wagon_command.h"

#include "balance/engine/units/base_unit_public_scheme.h"
#include "core/engine/signals/map_signals.h"
#include "kit/base/records/type_register.h"
#include "units/engine/launchers/actors_launcher_behaviours.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// A cart belongs to the town hall, which is never sold or stored, and so never takes the cart off the road.
int IndexOfTownHall(const UnitsManager& units) {
    // The first unit with this behaviour in any of its states is taken, whatever state it is in
    // now.
    for (const auto& unit : units.GetAllUnitsOnMap())
        for (const UnitState& state : unit->UnitPublicData().States)
            if (state.Behaviours.Contains("UserProfile")) return unit->Index();
    throw std::out_of_range("The town has no profile building");
}

}  // namespace

REGISTER_TYPE(ICommand, CreateAndMoveWagonCommand, CreateAndMoveWagonCommand::Key)

void CreateAndMoveWagonCommand::SetParameters(const Value::Map& parameters) {
    // Empty parameters leave the route from the constructor in place.
    if (!parameters.empty()) _route = FromValue<Route>(parameters, Key);
}

Task<> CreateAndMoveWagonCommand::LaunchAsync() {
    if (!_route) co_return;
    const Vec2Int start = DrawPoint(_route->At("start"));
    // With a drawn point of (10, 4), an X offset of "2" and no Y offset, the cart heads for (12,
    // 4).
    const Vec2Int destination =
        DrawPoint(_route->At("destination")) + Vec2Int{Offset("customPointOffsetX"), Offset("customPointOffsetY")};
    _signals->Fire(SpawnCityActorForPathSignal(IndexOfTownHall(*_units), _route->At("cartPrefab"), true, start,
                                               destination, _onStart, _onFinish));
}

Vec2Int CreateAndMoveWagonCommand::DrawPoint(const std::string& name) const {
    if (const std::optional cell = DrawRoutePoint(*_units, name, *_random)) return *cell;
    throw std::out_of_range(Format("The town has no route point \"{0}\"", name));
}

// A missing key means no shift, but a present one must parse: "abc" throws rather than counting as
// 0.
int CreateAndMoveWagonCommand::Offset(std::string_view key) const {
    const std::string* text = _route->Find(key);
    if (!text) return 0;
    if (const auto offset = ParseInt(*text)) return *offset;
    throw std::invalid_argument(Format("{0} is no whole number: \"{1}\"", key, *text));
}

}  // namespace Ombrel::Tuppet
