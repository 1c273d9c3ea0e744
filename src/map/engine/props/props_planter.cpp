/*
 * Turns rows of letters into scene objects and animal waypoints when the component is created.
 * `OnCreate` walks the plan cell by cell: a glade adds waypoints, and a letter with pictures goes
 * to `Plant`, which makes a child object with its sprite and, if there is one, its shadow. The
 * props are gathered by zone on the way and handed to the `PropsDataContainer` at the end.
 */
#include "map/engine/props/props_planter.h"

#include "kit/base/random.h"
#include "kit/device/pictures/atlases.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/sprite_view.h"
#include "kit/scene/world/tile.h"
#include "map/engine/props/props_data_container.h"

namespace Ombrel::Engine {
namespace {

constexpr float Scatter = 0.22f;
constexpr float SmallestScale = 0.88f, LargestScale = 1.12f;

}  // namespace

COMPONENT(PropsPlanter)

void PropsPlanter::OnCreate() {
    RefuseIfFar(_origin);
    PropsDataContainer& data = Object().GetOrAdd<PropsDataContainer>();
    std::map<Vec2Int, std::vector<Ref<SceneObject>>> propsByZone;
    // The seed is fixed and the draws follow the order of the walk, so one more draw anywhere
    // changes the props after it.
    Random random(1);
    for (int y = 0; y < std::ssize(_rows); ++y) {
        for (int x = 0; x < std::ssize(_rows[y]); ++x) {
            const Vec2Int cell = _origin + Vec2Int{x, y};
            if (_rows[y][x] == Glade) {
                // Waypoints lie on a grid twice as fine: the cell (3, 5) gives (6, 10), (7, 10),
                // (6, 11) and (7, 11).
                for (const Vec2Int quarter : {Vec2Int{0, 0}, {1, 0}, {0, 1}, {1, 1}})
                    data.AnimalWaypointsData.push_back({cell + cell + quarter, false, ZoneOf(cell)});
            } else if (const auto* kinds = _plants.Find(_rows[y].substr(x, 1)); kinds && !kinds->empty()) {
                if (const Ref<SceneObject> prop = Plant(*kinds, cell, random))
                    propsByZone[ZoneOf(cell)].push_back(prop);
            }
        }
    }
    for (auto& [zone, props] : propsByZone) data.PropsData.push_back({zone, std::move(props)});
}

Ref<SceneObject> PropsPlanter::Plant(const std::vector<SpriteRef>& kinds, Vec2Int cell, Random& random) {
    const SpriteRef& picture = kinds[random.Range(0, static_cast<int>(kinds.size()))];
    // An empty entry among the kinds leaves the cell bare; `OnCreate` then lists no prop for it.
    if (!picture) return nullptr;

    // What is larger than a cell is a building or a pond, and stands exactly on its cells.
    SceneObject& prop = Object().AddChild(picture->Name);
    const bool isSmall = picture->Footprint.X <= 1 && picture->Footprint.Y <= 1;
    Vec2 middle = ToVec2(cell) + (isSmall ? Vec2{0.5f, 0.5f} : picture->Footprint / 2);
    if (isSmall) {
        middle += Vec2{random.Range(-Scatter, Scatter), random.Range(-Scatter, Scatter)};
        prop.SetLocalScale(Vec2{1, 1} * random.Range(SmallestScale, LargestScale));
    }
    // From grid to world, where both axes run diagonally. With cells of 2 by 1, the middle (3.5,
    // 1.5) comes to (2, 2.5).
    prop.SetLocalPosition(Vec2{middle.X - middle.Y, middle.X + middle.Y} * _cellSize / 2);

    prop.Add<SpriteView>().SetSprite(picture);
    if (SpriteRef shade = _atlases->Find(picture->Key + "_shadow")) {
        SpriteView& shadow = prop.Add<SpriteView>();
        shadow.SetSprite(std::move(shade));
        shadow.SetSortingLayer(SortingLayer::Shadow);
    }
    return prop;
}

Vec2Int PropsPlanter::ZoneOf(Vec2Int cell) const {
    // A size below 1 counts as 1, which avoids a division by zero. Rounding down keeps zones
    // equally wide below zero: with size 4, the cell -1 is in zone -1, not 0.
    const Vec2 zone = ToVec2(cell) / static_cast<float>(std::max(_zoneSize, 1));
    return {static_cast<int>(std::floor(zone.X)), static_cast<int>(std::floor(zone.Y))};
}

}  // namespace Ombrel::Engine
