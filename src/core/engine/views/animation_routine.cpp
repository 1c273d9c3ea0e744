/*
 * Builds the tweened routines on two coroutines: `Run` plays once from start to end, and `Swing`
 * repeats until stopped. A public routine makes a `Show`, which puts a share of the way onto its
 * target, and passes it on. The tween supplies plain time from 0 to 1, a formula bends it into a
 * share, and the `Show` turns that into a value. `WaitFor` and `WaitForRealtime` use no tween and
 * only delay a callback.
 */
#include "core/engine/views/animation_routine.h"

#include <numbers>

#include "kit/base/tasks/waits.h"
#include "kit/canvas/image.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Engine::AnimationRoutine {
namespace {

/// Shows the target as it is after this share of the way.
using Show = std::function<void(float share)>;

struct Timing {
    float Duration;
    Formula Curve = Sinus;
    bool IsRealTime = false;
    Callback OnUpdate = {};
};

void Call(const Callback& callback) {
    if (callback) callback();
}

float Clamped(float share) { return std::clamp(share, 0.f, 1.f); }

/// Plays a tween for as long as the task lives, and tells whether it got to its end.
Task<bool> PlayWithin(Tween tween) {
    // Kills the tween when this coroutine's frame is destroyed, also when the task is dropped
    // while waiting. The easing is linear because the callers' steps apply their own curve, and
    // time must not be bent twice.
    struct Playing : Tween {
        ~Playing() { Kill(); }
    } const playing{tween.Eased(Ease::Linear).Play()};
    co_return co_await tween;
}

/// `show` is only called while the target is there.
Task<> Run(Ref<Referable> target, Timing timing, Show show, Callback onFinish) {
    if (target && timing.Duration > 0) {
        // `show` is captured by reference, since one from `InTurns` remembers how far it has
        // turned. Were it copied into the tween, the final `show(1)` would count from 0 and turn
        // by the whole angle again.
        const auto step = [&show, timing](float time) {
            // The end is left to `show(1)` below, so it is shown once and `OnUpdate` does not
            // follow it.
            if (time == 1) return;
            show(timing.Curve(time, 1));
            Call(timing.OnUpdate);
        };
        step(0);
        const Tween tween = Tween::Over(target, timing.Duration, step);
        if (!co_await PlayWithin(timing.IsRealTime ? tween.InRealTime() : tween)) co_return;
    }
    // Checked again, as the target may have gone during the tween.
    if (!target) co_return;
    show(1);
    Call(onFinish);
}

Task<> Swing(Ref<Referable> target, float period, Show show) {
    if (period <= 0) throw std::logic_error("An endless routine needs a period above 0");
    if (!target) co_return;
    show(0);
    // The curve gets 0.5 as its length, so the far end comes at half the period and the start
    // again at 1, where the next loop joins without a jump.
    const auto step = [show](float time) { show(Sinus(time, 0.5f)); };
    co_await PlayWithin(Tween::Over(target, period, step).Loops(Tween::Endless));
}

/// Hands `set` the values from `start` to `end`, and none beyond them.
template <class T, class Set>
Show Between(T start, T end, Set set) {
    // A share of 1.1 from an overshooting curve gives `end`, and -0.1 gives `start`. `end` is
    // handed over as it stands, without rounding by `Lerp`.
    return [=](float share) { set(share >= 1 ? end : Lerp(start, end, Clamped(share))); };
}

// `target` may be null while this is built; the pointer is followed only when the `Show` runs,
// after the target was checked.
template <class T, class Target, class Owner>
Show Between(T start, T end, Target* target, void (Owner::*set)(T)) {
    return Between(start, end, [=](T value) { (target->*set)(value); });
}

auto PositionSetter(Space space) {
    return space == Space::World ? &SceneObject::SetWorldPosition : &SceneObject::SetLocalPosition;
}

// Adds the local angles up to the root without wrapping: 100 under a parent at 300 gives 400.
float WorldRotation(const SceneObject& object) {
    return object.LocalRotation() + (object.Parent() ? WorldRotation(*object.Parent()) : 0);
}

void TurnBy(SceneObject& object, float angle) { object.SetLocalRotation(object.LocalRotation() + angle); }

/// Hands `turn` the part of `angle` that each step adds.
Show InTurns(float angle, std::function<void(float)> turn) {
    // For an angle of 90, shares of 0.5, 0.75 and 1 give turns of 45, 22.5 and 22.5. Turns that
    // other code makes meanwhile are kept.
    return [=, done = 0.f](float share) mutable { turn(angle * (share - std::exchange(done, share))); };
}

// Turns from the X axis towards the Y axis: (1, 0) by 90 degrees gives (0, 1).
Vec2 Turned(Vec2 arm, float angle) {
    const float radians = angle * std::numbers::pi_v<float> / 180;
    return arm * std::cos(radians) + Vec2{-arm.Y, arm.X} * std::sin(radians);
}

float EndAlpha(FadeDirection direction) { return direction == FadeDirection::In ? 1 : 0; }

template <class Target>
Show Fading(Target& target, FadeDirection direction) {
    return Between(1 - EndAlpha(direction), EndAlpha(direction), &target, &Target::SetAlpha);
}

}  // namespace

Task<> Move(Ref<SceneObject> object, Vec2 start, Vec2 end, float duration, Formula formula, Callback onFinish,
            Space space) {
    // `object` is copied and not moved, because arguments are evaluated in no fixed order and
    // `Get` may come later.
    return Run(object, {duration, formula}, Between(start, end, object.Get(), PositionSetter(space)),
               std::move(onFinish));
}

Task<> BezierMove(Ref<SceneObject> object, Vec2 start, Vec2 p1, Vec2 end, float duration, Formula formula,
                  Callback onFinish, Space space) {
    // The same curve, told with two control points.
    return BezierMove(std::move(object), start, Lerp(start, p1, 2.f / 3), Lerp(end, p1, 2.f / 3), end, duration,
                      formula, std::move(onFinish), space);
}

Task<> BezierMove(Ref<SceneObject> object, Vec2 start, Vec2 p1, Vec2 p2, Vec2 end, float duration, Formula formula,
                  Callback onFinish, Space space) {
    const auto show = [=](float t) {
        std::invoke(PositionSetter(space), *object, t == 1 ? end : Bezier(start, p1, p2, end, t));
    };
    return Run(object, {duration, formula}, show, std::move(onFinish));
}

Task<> SinusMove(Ref<SceneObject> object, Vec2 start, Vec2 middle, Vec2 end, float duration, Callback onFinish,
                 Callback onMiddle) {
    // Each half takes half the time, however long its way. If the object goes during the first,
    // `onMiddle` is not called and the second ends at once.
    co_await Move(object, start, middle, duration / 2, Asseleration, std::move(onMiddle));
    co_await Move(object, middle, end, duration / 2, Braking, std::move(onFinish));
}

Task<> Scale(Ref<SceneObject> object, Vec2 start, Vec2 end, float duration, Formula formula, Callback onFinish) {
    return Run(object, {duration, formula}, Between(start, end, object.Get(), &SceneObject::SetLocalScale),
               std::move(onFinish));
}

Task<> RotateTowards(Ref<SceneObject> object, float targetRotation, float speed, Callback onFinish) {
    // `remainder` brings the turn between -180 and 180: from 350 to 10 the difference of -340
    // becomes 20, which takes half a second at speed 40.
    const float angle = object ? std::remainder(targetRotation - WorldRotation(*object), 360.f) : 0;
    return Rotate(std::move(object), angle, std::abs(angle) / speed, std::move(onFinish));
}

Task<> Rotate(Ref<SceneObject> object, float angle, float duration, Callback onFinish) {
    return Run(object, {duration, Linear}, InTurns(angle, [=](float step) { TurnBy(*object, step); }),
               std::move(onFinish));
}

Task<> RotateAround(Ref<SceneObject> object, Vec2 point, float angle, float duration, Callback onFinish) {
    const auto turn = [=](float step) {
        // Starts from where the object is now, so a shift made by other code between two steps is
        // carried along.
        object->SetWorldPosition(point + Turned(object->WorldPosition() - point, step));
        TurnBy(*object, step);
    };
    return Run(object, {duration}, InTurns(angle, turn), std::move(onFinish));
}

Task<> RotateEuler(Ref<SceneObject> object, float start, float destination, float duration, Callback onFinish) {
    // Corrects the angle as it is now, so turns of the parent are made up for: 90 wanted at a
    // world angle of 30 adds 60.
    const auto turnTo = [=](float angle) { TurnBy(*object, angle - WorldRotation(*object)); };
    return Run(object, {duration}, Between(start, destination, turnTo), std::move(onFinish));
}

Task<> Fade(TintedWidget& image, FadeDirection direction, float duration, Callback onFinish) {
    return Run(image, {duration}, Fading(image, direction), std::move(onFinish));
}

Task<> Fade(SpriteView& sprite, FadeDirection direction, float duration, Callback onFinish) {
    return Run(sprite, {duration}, Fading(sprite, direction), std::move(onFinish));
}

Task<> Fade(std::vector<Ref<SpriteView>> sprites, FadeDirection direction, float duration, Callback onFinish) {
    // An empty list throws `std::out_of_range` here. The first sprite is also the target of `Run`:
    // when it goes, the fade ends for all, while another that is gone is only skipped.
    const auto tintAll = [sprites, tint = sprites.at(0)->Tint()](float alpha) {
        for (const Ref<SpriteView>& sprite : sprites)
            if (sprite) sprite->SetTint(tint.WithAlpha(alpha));
    };
    return Run(sprites.front(), {duration}, Between(1 - EndAlpha(direction), EndAlpha(direction), tintAll),
               std::move(onFinish));
}

Task<> Fade(OpacityGroup& group, FadeDirection direction, float duration, Callback onFinish) {
    return Run(group, {duration}, Fading(group, direction), std::move(onFinish));
}

Task<> FadeRealtime(OpacityGroup& group, FadeDirection direction, float duration, Callback onFinish) {
    return Run(group, {.Duration = duration, .IsRealTime = true}, Fading(group, direction), std::move(onFinish));
}

Task<> ColorInterpolate(TintedWidget& image, Color start, Color destination, float duration, Callback onFinish) {
    return Run(image, {duration}, Between(start, destination, &image, &TintedWidget::SetColor), std::move(onFinish));
}

Task<> ColorInterpolate(SpriteView& sprite, Color start, Color destination, float duration, Callback onFinish) {
    return Run(sprite, {duration}, Between(start, destination, &sprite, &SpriteView::SetTint), std::move(onFinish));
}

Task<> FillAmountInterpolation(Image& image, float start, float end, float duration, Callback onFinish,
                               Formula formula) {
    return Run(image, {duration, formula}, Between(start, end, &image, &Image::SetFill), std::move(onFinish));
}

Task<> CameraOrtoSize(Camera& camera, float start, float end, float duration, Callback onUpdate, Callback onFinish,
                      Formula formula) {
    // Without a duration `onUpdate` is not called at all, so whatever depends on the final size
    // belongs in `onFinish`.
    return Run(camera, {.Duration = duration, .Curve = formula, .OnUpdate = std::move(onUpdate)},
               Between(start, end, &camera, &Camera::SetHalfHeight), std::move(onFinish));
}

Task<> SinusCameraOrtoSize(Camera& camera, float targetZoom, float duration, Callback onUpdate, Callback onFinish) {
    // The start is the size at the moment of the call.
    return CameraOrtoSize(camera, camera.HalfHeight(), targetZoom, duration, std::move(onUpdate), std::move(onFinish),
                          Sinus);
}

Task<> Oscillation(Ref<SceneObject> object, Vec2 start, Vec2 end, float period, Space space) {
    return Swing(object, period, Between(start, end, object.Get(), PositionSetter(space)));
}

Task<> ScaleLoop(Ref<SceneObject> object, Vec2 start, Vec2 end, float period) {
    return Swing(object, period, Between(start, end, object.Get(), &SceneObject::SetLocalScale));
}

Task<> SinusFadeLoop(TintedWidget& image, float min, float max, float period) {
    return Swing(image, period, Between(min, max, &image, &TintedWidget::SetAlpha));
}

Task<> WaitFor(float seconds, Callback onFinish) {
    // Stopping the task during the delay drops `onFinish` too.
    co_await Delay(seconds);
    Call(onFinish);
}

Task<> WaitForRealtime(float seconds, Callback onFinish) {
    co_await RealDelay(seconds);
    Call(onFinish);
}

}  // namespace Ombrel::Engine::AnimationRoutine
