#pragma once

#include "kit/base/inject.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Kit {
class Atlases;
class Audio;
class FrameLoop;
}  // namespace Ombrel::Kit

namespace Ombrel::Tuppet {

/// Drives the `SampleUnit` on its object round and round a route of cells, on the right of the road.
class SampleCar : public Component {
private:
    void OnUpdate() override;
    void ShowOnLeg(Vec2 from, Vec2 heading, float distance);

    Inject<Atlases> _atlases;
    Inject<FrameLoop> _loop;

    std::string _model;        ///< the key of its pictures without the heading: "units/truck"
    std::vector<Vec2> _route;  ///< the corners; the last leads back to the first
    float _speed = 1.2f;       ///< cells a second
    float _distance = 0;       ///< from the first corner

    RECORD_FRIEND(SampleCar);
};
RECORD(SampleCar, _model, _route, _speed, _distance)

/// Floats over a building until it is tapped, and comes back a little later.
class SampleBubble : public Component {
public:
    void Pop();

private:
    void OnUpdate() override;
    Task<> ComeBack();

    Inject<Audio> _audio;
    Inject<FrameLoop> _loop;

    Ref<SceneObject> _balloon;

    RECORD_FRIEND(SampleBubble);
};
RECORD(SampleBubble, _balloon)

}  // namespace Ombrel::Tuppet
