#pragma once

#include "kit/base/records/ordered_map.h"
#include "kit/base/wiring/inject.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {
class Atlases;
class Random;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

/// Fills the `PropsDataContainer` on its object from a plan in letters, so that a whole forest fits in one template.
/// Each prop stands a little off the middle of its cell, and the same plan always gives the same forest.
class PropsPlanter : public Component {
public:
    /// In the plan: nothing stands here, and wild animals may walk.
    static constexpr char Glade = '_';

protected:
    void OnCreate() override;

private:
    Ref<SceneObject> Plant(const std::vector<SpriteRef>& kinds, Vec2Int cell, Random& random);
    Vec2Int ZoneOf(Vec2Int cell) const;

    Inject<Atlases> _atlases;

    /// By letter: the pictures of which one is chosen. Each brings its shadow, if the atlas has one.
    OrderedMap<std::string, std::vector<SpriteRef>> _plants;
    /// A text for each row from the origin's y upwards, a letter for each cell.
    Vec2Int _origin;
    std::vector<std::string> _rows;
    int _zoneSize = 1;
    Vec2 _cellSize{2, 1};

    RECORD_FRIEND(PropsPlanter);
};
RECORD(PropsPlanter, _plants, _origin, _rows, _zoneSize, _cellSize)

}  // namespace Ombrel::Engine
