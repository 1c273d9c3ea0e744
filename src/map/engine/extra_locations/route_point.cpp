/*
 * Shows a route's dot by growing it from nothing, past its usual size and back, and writes its
 * place as text.
 */
#include "map/engine/extra_locations/route_point.h"

#include "kit/base/text.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(RoutePoint, Show, Hide)

void RoutePoint::Show() {
    _bump.Kill();
    // Shrunk before the sprite is enabled, so that the dot does not appear at its old size.
    Object().SetLocalScale({0, 0});
    _spriteRenderer->SetEnabled(true);

    const Vec2 usual{_defaultScale, _defaultScale};
    // By default, a usual scale of 0.5 goes to 0.6 and back to 0.5 within a second.
    _bump = Tween::Sequence()
                .Then(ScaleTo(Object(), usual * _bumpUpScaleMultiplier, _bumpUpTime).Eased(_bumpUpEase))
                .Then(ScaleTo(Object(), usual, _bumpDownTime).Eased(_bumpDownEase))
                .Play();
}

std::string RoutePoint::ToString() const {
    const Vec2 place = Object().WorldPosition();
    return Format("[{0}, {1}]", place.X, place.Y);
}

}  // namespace Ombrel::Engine
