// The scenery beyond the upper edge of the map.
#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/device/pictures/sprite.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {
class Random;
}

namespace Ombrel::Engine {

class CamerasManager;

struct MapParallaxLayer : Component {
    /// How far it gets ahead of the camera's focus on the way across the whole map. With 0 it is infinitely far
    /// away; with minus the map's width it stands as still as the ground.
    float Speed = 0;
};
RECORD(MapParallaxLayer, Speed)

/// Slides its layers sideways as the town's camera pans.
class MapParallaxComponent : public Component {
private:
    void OnLateUpdate() override;

    std::vector<Ref<MapParallaxLayer>> _layerParallax;
    /// On the map's left edge.
    Ref<SceneObject> _minBorderPoint;
    /// While the camera's focus is below it, the layers are out of sight and rest.
    Ref<SceneObject> _mapBorderMountain;

    Inject<CamerasManager> _cameras;

    RECORD_FRIEND(MapParallaxComponent);
};
RECORD(MapParallaxComponent, _layerParallax, _minBorderPoint, _mapBorderMountain)

/// Drifts to its second path point, and then comes again from the first as another cloud.
class MapParallaxClouds : public Component {
private:
    void OnUpdate() override;
    void Respawn();
    Vec2 PathPoint(std::size_t index) const;

    std::vector<SpriteRef> spritesCloud;
    std::vector<Ref<SceneObject>> pathPoints;
    float speed = 0;

    Inject<Random> _random;

    RECORD_FRIEND(MapParallaxClouds);
};
RECORD(MapParallaxClouds, spritesCloud, pathPoints, speed)

}  // namespace Ombrel::Engine
