#pragma once

#include <functional>
#include <vector>

#include "core/engine/views/routine_curves.h"
#include "kit/base/color.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {
class Camera;
class Image;
class OpacityGroup;
class SceneObject;
class SpriteView;
class TintedWidget;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

/// Tweens as tasks: one takes its first step inside the call, and stops with its task. Await it, or give it to a scope:
///
///     Routines().Start(AnimationRoutine::Move(Object(), from, to, 0.3f, AnimationRoutine::Sinus));
///
/// The end value and `onFinish` come in the frame that reaches the duration; at once, if there is none. A routine that
/// is stopped, or whose target is gone, ends without them. Times are seconds of game time, angles are degrees.
namespace AnimationRoutine {

using Callback = std::function<void()>;

enum class Space { Local, World };
enum class FadeDirection { Out, In };

Task<> Move(Ref<SceneObject> object, Vec2 start, Vec2 end, float duration, Formula formula, Callback onFinish = {},
            Space space = Space::Local);
Task<> BezierMove(Ref<SceneObject> object, Vec2 start, Vec2 p1, Vec2 end, float duration, Formula formula,
                  Callback onFinish = {}, Space space = Space::Local);
Task<> BezierMove(Ref<SceneObject> object, Vec2 start, Vec2 p1, Vec2 p2, Vec2 end, float duration, Formula formula,
                  Callback onFinish = {}, Space space = Space::Local);
/// Speeds up to `middle` and brakes from there.
Task<> SinusMove(Ref<SceneObject> object, Vec2 start, Vec2 middle, Vec2 end, float duration, Callback onFinish = {},
                 Callback onMiddle = {});
Task<> Scale(Ref<SceneObject> object, Vec2 start, Vec2 end, float duration, Formula formula, Callback onFinish = {});

/// Turns the shorter way at `speed` degrees a second, until its angle in the world is the target.
Task<> RotateTowards(Ref<SceneObject> object, float targetRotation, float speed, Callback onFinish = {});
/// Turns by `angle` at an even rate.
Task<> Rotate(Ref<SceneObject> object, float angle, float duration, Callback onFinish = {});
/// Swings by `angle` round a point in the world.
Task<> RotateAround(Ref<SceneObject> object, Vec2 point, float angle, float duration, Callback onFinish = {});
/// From one angle in the world to another, not caring for the shorter way.
Task<> RotateEuler(Ref<SceneObject> object, float start, float destination, float duration, Callback onFinish = {});

/// A fade starts from the far end, whatever the alpha was.
Task<> Fade(TintedWidget& image, FadeDirection direction, float duration, Callback onFinish = {});
Task<> Fade(SpriteView& sprite, FadeDirection direction, float duration, Callback onFinish = {});
/// All take the colour of the first, which must be there.
Task<> Fade(std::vector<Ref<SpriteView>> sprites, FadeDirection direction, float duration, Callback onFinish = {});
Task<> Fade(OpacityGroup& group, FadeDirection direction, float duration, Callback onFinish = {});
Task<> FadeRealtime(OpacityGroup& group, FadeDirection direction, float duration, Callback onFinish = {});
Task<> ColorInterpolate(TintedWidget& image, Color start, Color destination, float duration, Callback onFinish = {});
Task<> ColorInterpolate(SpriteView& sprite, Color start, Color destination, float duration, Callback onFinish = {});

Task<> FillAmountInterpolation(Image& image, float start, float end, float duration, Callback onFinish = {},
                               Formula formula = Linear);

/// Changes the camera's half height. `onUpdate` follows every step but the last.
Task<> CameraOrtoSize(Camera& camera, float start, float end, float duration, Callback onUpdate, Callback onFinish,
                      Formula formula);
Task<> SinusCameraOrtoSize(Camera& camera, float targetZoom, float duration, Callback onUpdate = {},
                           Callback onFinish = {});

/// These go there and back in each period, for as long as they are let.
Task<> Oscillation(Ref<SceneObject> object, Vec2 start, Vec2 end, float period, Space space = Space::Local);
Task<> ScaleLoop(Ref<SceneObject> object, Vec2 start, Vec2 end, float period);
Task<> SinusFadeLoop(TintedWidget& image, float min, float max, float period);

Task<> WaitFor(float seconds, Callback onFinish);
Task<> WaitForRealtime(float seconds, Callback onFinish);

}  // namespace AnimationRoutine

}  // namespace Ombrel::Engine
