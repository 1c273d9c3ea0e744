/*
 * Holds what the window animations share: the choice of curves, the gate that skips a direction
 * the template does not animate, and the switching off after a close. OpenAsync and CloseAsync
 * pass on to the subclass, which builds a tween and may hand it to PlayClosingAsync. The free
 * functions run a whole group of animations side by side.
 */
#include "ui/windows/engine/animations/base_window_animation_component.h"

#include "kit/canvas/opacity_group.h"

namespace Ombrel::Engine {

namespace {

Curve HeldUntilOne(const Curve& curve) {
    std::vector<CurveKey> keys = curve.Keys();
    if (keys.empty() || curve.EndTime() >= 1) return curve;
    // Flattens the added stretch. ShrinkCurve ends at time 0.5 with value 1 and a rising tangent;
    // with the tangent at 0 and a new key at time 1, it stays at 1 for the second half.
    keys.back().OutTangent = 0;
    keys.push_back({1, keys.back().Value});
    return Curve(std::move(keys));
}

}  // namespace

Curve PopUpCurve() {
    return Curve({{0, 0, 0, 0},
                  {0.332f, 0.94315517f, 0.6970305f, 0.6970305f},
                  {0.6295148f, 0.9889103f, -0.034956377f, -0.034956377f},
                  {1.0041789f, 1, 0.18423282f, 0.18423282f}});
}

Curve ShrinkCurve() { return Curve({{0, 0, -1.1544099f, -1.1544099f}, {0.5f, 1, 0.7319877f, 0.7319877f}}); }

Task<> BaseWindowAnimationComponent::OpenAsync() {
    // Comes before the check, so an object that does not animate its opening still appears.
    Object().SetActive(true);
    return Animates(AnimationType::Open) ? AnimateOpenAsync() : Task<>();
}

Task<> BaseWindowAnimationComponent::CloseAsync(bool disable) {
    // Without the Close flag, `disable` has no effect and the object stays on.
    return Animates(AnimationType::Close) ? AnimateCloseAsync(disable) : Task<>();
}

Curve BaseWindowAnimationComponent::OpenAnimationCurve() const {
    return HeldUntilOne(_isManualAnimationCurve ? _openCurve : DefaultOpenAnimationCurve());
}

Curve BaseWindowAnimationComponent::CloseAnimationCurve() const {
    return HeldUntilOne(_isManualAnimationCurve ? _closeCurve : DefaultCloseAnimationCurve());
}

OpacityGroup& BaseWindowAnimationComponent::CanvasGroup() const { return Object().GetOrAdd<OpacityGroup>(); }

Task<> BaseWindowAnimationComponent::PlayClosingAsync(Tween tween, bool disable) {
    // A tween stopped on its way does not count as finished, so a close that is interrupted by a
    // new opening does not switch the object off.
    const bool gotToEnd = co_await tween.Play();
    if (gotToEnd && disable) Object().SetActive(false);
}

WindowAnimations FindWindowAnimations(SceneObject& object) {
    const auto found = object.FindAllInChildren<BaseWindowAnimationComponent>();
    return {found.begin(), found.end()};
}

Task<> OpenAll(const WindowAnimations& animations) {
    std::vector<Task<>> tasks;
    for (const auto& animation : animations) tasks.push_back(animation->OpenAsync());
    return WhenAll(std::move(tasks));
}

Task<> CloseAll(const WindowAnimations& animations) {
    std::vector<Task<>> tasks;
    for (const auto& animation : animations) tasks.push_back(animation->CloseAsync(false));
    return WhenAll(std::move(tasks));
}

// Takes the list by value because it is needed again after the wait, when the caller's own may be
// gone. An animation may also have vanished by then, hence the check before Reset.
Task<> CloseAndResetAll(WindowAnimations animations) {
    co_await CloseAll(animations);
    for (const auto& animation : animations)
        if (animation) animation->Reset();
}

}  // namespace Ombrel::Engine
