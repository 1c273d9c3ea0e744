/*
 * Puts the route's points in order of `Sort` and finds a key's place in it, sorting a fresh copy
 * of the table on each call.
 */
#include "balance/game/events/trail_points_public_model.h"

namespace Ombrel::Tuppet {

std::vector<TrailPointsPublicModel::KeyedPoint> TrailPointsPublicModel::GetList() const {
    std::vector<KeyedPoint> route(Content().begin(), Content().end());
    // Stable, so points with an equal `Sort` keep the table's order and `IndexOf` agrees with
    // `GetList`.
    std::ranges::stable_sort(route, {}, [](const KeyedPoint& point) { return point.second.Sort; });
    return route;
}

int TrailPointsPublicModel::IndexOf(std::string_view key) const {
    const std::vector<KeyedPoint> route = GetList();
    const auto found = std::ranges::find(route, key, &KeyedPoint::first);
    return found != route.end() ? static_cast<int>(found - route.begin()) : -1;
}

}  // namespace Ombrel::Tuppet
