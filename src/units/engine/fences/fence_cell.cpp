/*
 * Shows, hides and animates the fence of one zone. The two animations share _animation, so a bump
 * asked for while the fence grows in is dropped, and the other way round.
 */
#include "units/engine/fences/fence_cell.h"

#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {
namespace {

using enum FenceCell::Side;

constexpr std::array AllSides{NORD, SOUTH, EAST, WEST};

}  // namespace

COMPONENT(FenceCell)

void FenceCell::EnableVisibleBorders(bool isVisible) {
    for (const Side side : AllSides) EnableVisibleBorder(side, isVisible);
    SetActiveFenceObject(isVisible);
}

// Sets each part either way, so one hidden by an earlier call comes back when its point is no
// longer a gap.
void FenceCell::LeaveGaps(FunctionRef<bool(Vec2)> isGap) {
    for (const Side side : AllSides) {
        for (SceneObject* part : Border(side).Children()) part->SetActive(!isGap(part->WorldPosition()));
    }
}

void FenceCell::BumpAnimation() {
    if (_animation.IsPlaying()) return;
    _animation = PunchScale(*_fenceObject, _scaleDelta, _scaleDuration, _vibrato, _elasticity).Eased(_ease).Play();
}

void FenceCell::InAnimation() {
    if (_animation.IsPlaying()) return;
    _fenceObject->SetLocalScale({0, 0});
    _animation = ScaleTo(*_fenceObject, {1, 1}, _scaleDuration).Eased(_ease).Play();
}

// The array must keep the order of Side: EAST has the value 2 and picks _fence_east.
SceneObject& FenceCell::Border(Side side) const {
    const std::array borders{&_fence_north, &_fence_south, &_fence_east, &_fence_west};
    return **borders.at(std::to_underlying(side));
}

}  // namespace Ombrel::Engine
