/*
 * Builds tweens that move, scale and turn an object, and leaves it to the caller to play them.
 * Simple ones hand a getter and a setter to `TweenOf`; jumps, routes and punches prepare a step of
 * their own. In both cases the start value is read when the tween begins, not when it is
 * described. The steps refer to the object directly, which works because it is also the tween's
 * target, and a tween applies nothing once a target is gone.
 */
#include "kit/scene/motion/object_tweens.h"

#include <numbers>

#include "kit/scene/motion/route.h"
#include "kit/scene/scene_object.h"

namespace Ombrel::Kit {
namespace {

Tween MoveOneAxis(SceneObject& object, float Vec2::* axis, float end, float seconds) {
    // Reads the whole position anew at each write and changes one axis, so that a tween of X and
    // one of Y can run side by side.
    const auto write = [&object, axis](float value) {
        Vec2 position = object.LocalPosition();
        position.*axis = value;
        object.SetLocalPosition(position);
    };
    return Tween::To<float>(object, [&object, axis] { return object.LocalPosition().*axis; }, write, end, seconds);
}

/// The first swing has the full strength; from its peak on, the swings fade evenly. One that comes during another of
/// that name starts from rest as well, so that quick ones don't add up.
template <class T>
Tween Punch(std::string_view name, SceneObject& object, T (SceneObject::*read)() const, void (SceneObject::*write)(T),
            T strength, float seconds, int vibrato, float elasticity) {
    // A whole number of swings brings the sine back to 0 at the end: 10 a second over 0.25 s are
    // 2.5, cut to 2. The minimum also keeps the division by `swings` below valid for short
    // punches.
    const float swings = std::max(2.f, std::floor(static_cast<float>(vibrato) * seconds));
    const auto prepare = [=, &object](float&) -> Tween::Step {
        // `rest` is read after an earlier punch of this name has been rewound, so it is not a
        // value from the middle of a swing.
        return [=, &object, rest = (object.*read)()](float time) {
            // The first peak is at 0.5 / `swings`, where the fading factor is exactly 1; before
            // that it is capped. With 2 swings, the second peak at 0.75 has 0.25 / 0.75, a third
            // of the strength.
            const float swing =
                std::sin(time * swings * std::numbers::pi_v<float>) * std::min(1.f, (1 - time) / (1 - 0.5f / swings));
            (object.*write)(rest + strength * (swing < 0 ? swing * elasticity : swing));
        };
    };
    // `Prepared` sets the default ease, which would squeeze the swings unevenly in time.
    return Tween::Prepared(object, seconds, prepare).Eased(Ease::Linear).Replacing(name);
}

}  // namespace

Tween MoveTo(SceneObject& object, Vec2 position, float seconds) {
    return TweenOf(object, &SceneObject::LocalPosition, &SceneObject::SetLocalPosition, position, seconds);
}

Tween MoveXTo(SceneObject& object, float x, float seconds) { return MoveOneAxis(object, &Vec2::X, x, seconds); }
Tween MoveYTo(SceneObject& object, float y, float seconds) { return MoveOneAxis(object, &Vec2::Y, y, seconds); }

Tween MoveInWorldTo(SceneObject& object, Vec2 position, float seconds) {
    return TweenOf(object, &SceneObject::WorldPosition, &SceneObject::SetWorldPosition, position, seconds);
}

Tween MoveAlong(SceneObject& object, Route route, float seconds) {
    // Telling the length lets `AtSpeed` work out the duration. The object jumps to the first point
    // of the route when the tween begins, wherever it was before.
    return Tween::Prepared(object, seconds, [&object, route = std::move(route)](float& distance) -> Tween::Step {
        distance = route.Length();
        return [&object, route](float share) { object.SetLocalPosition(route.PointAt(share)); };
    });
}

Tween JumpTo(SceneObject& object, Vec2 position, float height, int jumps, float seconds) {
    const auto prepare = [=, &object](float&) -> Tween::Step {
        return [=, &object, start = object.LocalPosition()](float share) {
            // Two jumps at a share of 0.75 give 1.5, so 0.5 into the second one, where 4 * 0.5 *
            // 0.5 is the full height. At a share of 1 this is 0, so the object lands on
            // `position`.
            const float inJump = std::fmod(share * static_cast<float>(jumps), 1.f);
            object.SetLocalPosition(Lerp(start, position, share) + Vec2{0, 4 * height * inJump * (1 - inJump)});
        };
    };
    // Linear, so that the jumps take equally long.
    return Tween::Prepared(object, seconds, prepare).Eased(Ease::Linear);
}

Tween ScaleTo(SceneObject& object, Vec2 scale, float seconds) {
    return TweenOf(object, &SceneObject::LocalScale, &SceneObject::SetLocalScale, scale, seconds);
}

Tween RotateTo(SceneObject& object, float degrees, float seconds) {
    return TweenOf(object, &SceneObject::LocalRotation, &SceneObject::SetLocalRotation, degrees, seconds);
}

Tween PunchScale(SceneObject& object, Vec2 strength, float seconds, int vibrato, float elasticity) {
    return Punch("punch of scale", object, &SceneObject::LocalScale, &SceneObject::SetLocalScale, strength, seconds,
                 vibrato, elasticity);
}

// Has a name of its own, so it does not rewind a punch of scale on the same object.
Tween PunchRotation(SceneObject& object, float degrees, float seconds, int vibrato, float elasticity) {
    return Punch("punch of rotation", object, &SceneObject::LocalRotation, &SceneObject::SetLocalRotation, degrees,
                 seconds, vibrato, elasticity);
}

}  // namespace Ombrel::Kit
