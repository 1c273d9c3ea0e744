#pragma once

#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Engine {

/// The fence of one closed zone, on the zone's lowest corner: a border along each side, and the fence object, which
/// is the sign that offers the land.
class FenceCell : public Component {
public:
    enum class Side { NORD, SOUTH, EAST, WEST };

    bool FenceObjectState() const { return _fenceObject->IsActive(); }
    SpriteView& SaleBannerRenderer() const { return *_saleBannerRenderer; }

    bool IsBorderVisible(Side side) const { return Border(side).IsActive(); }
    void EnableVisibleBorder(Side side, bool isVisible) { Border(side).SetActive(isVisible); }
    /// The fence object too.
    void EnableVisibleBorders(bool isVisible);
    void SetActiveFenceObject(bool isVisible) { _fenceObject->SetActive(isVisible); }

    /// Takes out those parts of the borders that stand on such a point of the world.
    void LeaveGaps(FunctionRef<bool(Vec2)> isGap);

    /// Both do nothing while one of them plays.
    void BumpAnimation();
    void InAnimation();

private:
    SceneObject& Border(Side side) const;

    Ref<SceneObject> _fence_north;
    Ref<SceneObject> _fence_south;
    Ref<SceneObject> _fence_east;
    Ref<SceneObject> _fence_west;
    Ref<SpriteView> _saleBannerRenderer;
    Ref<SceneObject> _fenceObject;
    float _scaleDuration = 0.6f;
    Ease _ease = Ease::OutSine;
    Vec2 _scaleDelta{0, -0.1f};
    int _vibrato = 6;
    float _elasticity = 6;

    Tween _animation;

    RECORD_FRIEND(FenceCell);
};
RECORD(FenceCell, _fence_north, _fence_south, _fence_east, _fence_west, _saleBannerRenderer, _fenceObject,
       _scaleDuration, _ease, _scaleDelta, _vibrato, _elasticity)

}  // namespace Ombrel::Engine
