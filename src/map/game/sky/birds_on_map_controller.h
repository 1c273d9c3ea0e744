#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {
class AmbientRandom;
}

namespace Ombrel::Tuppet {

class BirdsOnMapController;

/// A bird, or a few that fly together. Its pictures look down to the right.
class BirdOnMap : public Component {
public:
    void Initialize(BirdsOnMapController& controller) { _controller = &controller; }
    void StartFly(Vec2 start, Vec2 target, bool isMirrored);
    Vec2 Target() const { return _target; }

private:
    void OnUpdate() override;

    std::vector<Ref<SceneObject>> _spriteRendererList;
    float _moveSpeed = 1;
    /// Above it in the tree. Null for a bird that is only looked at.
    BirdsOnMapController* _controller = nullptr;
    Vec2 _target;

    RECORD_FRIEND(BirdOnMap);
};
RECORD(BirdOnMap, _spriteRendererList, _moveSpeed)

struct BirdVO {
    /// Switched off; the birds are copies of it.
    Ref<BirdOnMap> GOToInstance;
    int count = 0;
};
RECORD(BirdVO, GOToInstance, count)

/// Sends birds across an area on slanting lines, one after the other, and each again as soon as it has left.
class BirdsOnMapController : public Component {
public:
    void CreateWayForBird(BirdOnMap& bird);
    bool HasLeft(Vec2 point) const;

private:
    void OnStart() override;
    Task<> Launch(std::vector<Ref<BirdOnMap>> birds);
    Vec2 DrawStart(bool fliesLeft, bool comesFromAbove);
    Vec2 GetRectIntersect(Vec2 start, float degrees) const;

    Inject<AmbientRandom> _random;
    /// The lower left and the upper right corner of the area.
    Ref<SceneObject> _borderMin;
    Ref<SceneObject> _borderMax;
    std::vector<BirdVO> listToInstance;
    /// How far inside a side a bird starts.
    float _offsetPosition = 2;
    Rect _area;

    RECORD_FRIEND(BirdsOnMapController);
};
RECORD(BirdsOnMapController, _borderMin, _borderMax, listToInstance, _offsetPosition)

}  // namespace Ombrel::Tuppet
