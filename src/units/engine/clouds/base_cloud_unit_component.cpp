/*
 * Runs a pooled bubble through its phases: closed, open and closing. Init ties it to a target,
 * Enable and Disable move it between phases, and Release makes it ready for the next user. All the
 * scaling shares one tween, so a new motion replaces the one under way together with what was to
 * happen at its end. Being switched on is separate from the phase: an open bubble may be out of
 * sight.
 */
#include "units/engine/clouds/base_cloud_unit_component.h"

#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "kit/canvas/layout/layout_rule.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/curve.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "map/engine/input/town_editing.h"
#include "units/engine/behaviours/behaviour_roles.h"
#include "units/engine/clouds/slides_into_view.h"
#include "units/engine/unit_controller.h"
#include "units/engine/unit_state_machine.h"

namespace Ombrel::Engine {
namespace {

constexpr float OpeningSeconds = 0.5f, ClosingSeconds = 0.4f;

const Curve Opening({{0, 0.26831055f, 2, 2},
                     {0.06643474f, 0.70592517f, 4.022116f, 4.022116f},
                     {0.4f, 0.99f, -0.30221182f, -0.30221182f},
                     {0.49855852f, 0.99448216f, 0, 0}});

/// It swells a little before it shrinks.
const Curve Closing({{0, 0, 2.0506082f, 2.0506082f},
                     {0.1495874f, -0.08636892f, -0.32360846f, -0.32360846f},
                     {0.5263739f, 0.056804225f, 1.4195493f, 1.4195493f},
                     {0.70502263f, 0.83123094f, 2.1402671f, 2.1402671f},
                     {1, 1, 0, 0}});

}  // namespace

COMPONENT(BaseCloudUnitComponent)

void BaseCloudUnitComponent::Init(Engine::UnitStateMachine& stateMachine, Vec2 worldPosition, SceneObject& parent) {
    // This overload clears `_stateMachine`, so the assignment has to come after it.
    Init(stateMachine.Object(), worldPosition, parent, true);
    _stateMachine = stateMachine;
}

void BaseCloudUnitComponent::Init(SceneObject& target, Vec2 worldPosition, SceneObject& parent, bool takesLayer) {
    _stateMachine = nullptr;
    _target = target;
    Object().SetParent(parent);
    Object().SetWorldPosition(worldPosition);
    if (takesLayer) Object().SetLayer(target.Layer());
}

void BaseCloudUnitComponent::Enable() {
    // A closing cloud passes this check, and the new tween replaces the one that would have
    // switched it off. An open one does not pop up again.
    if (std::exchange(_phase, Phase::Open) == Phase::Open) return;
    // Over a hidden unit the phase is open all the same, so a later `Show` brings the cloud back.
    Object().SetActive(!IsUnitHidden());
    PlayOpening();
}

bool BaseCloudUnitComponent::IsUnitHidden() const { return _stateMachine && _stateMachine->Unit().UnitHiden(); }

void BaseCloudUnitComponent::PlayOpening() {
    CalculateScale();
    Object().SetLocalScale({0, 0});
    AnimateScale(TargetScale(), OpeningSeconds, Opening, nullptr);
}

// `change` must not be null. It is dropped if the cloud is closed or released before the shrinking
// ends.
void BaseCloudUnitComponent::Reopen(std::function<void()> change) {
    if (_phase != Phase::Open) return;
    AnimateScale({0, 0}, ClosingSeconds, Closing, [this, change = std::move(change)] {
        change();
        PlayOpening();
    });
}

void BaseCloudUnitComponent::Disable(std::function<void()> onClosed) {
    _phase = Phase::Closing;
    AnimateScale({0, 0}, ClosingSeconds, Closing, [this, onClosed = std::move(onClosed)] {
        _phase = Phase::Closed;
        Object().SetActive(false);
        if (onClosed) onClosed();
    });
}

void BaseCloudUnitComponent::Disable() {
    // This moves the phase on to closing, so the next line leaves the shrinking cloud on. A cloud
    // already closing is left alone, and its `onClosed` still comes.
    if (_phase == Phase::Open) Disable(nullptr);
    if (_phase == Phase::Closed) Object().SetActive(false);
}

void BaseCloudUnitComponent::AnimateScale(Vec2 scale, float seconds, const Curve& curve, std::function<void()> onEnd) {
    _scaling.Kill();
    _isScaleAnimated = true;
    const auto finish = [this, onEnd = std::move(onEnd)] {
        // Lowered before `onEnd`, which may start the next motion and raise it again, as `Reopen`
        // does.
        _isScaleAnimated = false;
        if (onEnd) onEnd();
    };
    _scaling = ScaleTo(Object(), scale, seconds).Eased(curve).OnComplete(finish).Play();
}

void BaseCloudUnitComponent::Hide() {
    // The phase stays, which is how `Show` knows that there is something to bring back.
    if (_phase != Phase::Closed) Object().SetActive(false);
}

void BaseCloudUnitComponent::Show(bool isForced) {
    // `Enable` leaves the cloud off over a hidden unit, but the next line switches it on
    // regardless.
    if (isForced) Enable();
    if (_phase != Phase::Closed) Object().SetActive(true);
}

void BaseCloudUnitComponent::BringIntoView() {
    auto* body = Object().FindInChildren<SlidesIntoView>();
    const Camera* camera = GetStage().GetScenery().MainCamera();
    if (!body || !camera) return;

    // It may only be popping up.
    const Vec2 scale = Object().LocalScale();
    // Measured at full size, and put back below before the motion goes on.
    Object().SetLocalScale(TargetScale());
    LayoutRule::ApplyNow(Object());
    const float aside = body->Slide();
    const Rect bounds = Ref(body->Object().Get<CanvasRect>())->WorldBounds();
    Object().SetLocalScale(scale);

    const Rect place{camera->WorldToScreen(bounds.Min), camera->WorldToScreen(bounds.Max)};
    // Turns the slide from world units into screen ones: 0.5 for a bubble 2 wide that takes 300 on
    // the screen is 0.5 * 300 / 2 = 75.
    LeaveFreeSignal hud{place, aside * place.Width() / bounds.Width()};
    _signals->Fire(hud);
    // The listeners write `Way` into the signal itself; zero means that the bubble is already
    // free.
    if (hud.Way == Vec2{}) return;
    // The camera goes against the way the town should shift. For a way of -80 on a screen 600
    // high, the point at 380 comes to the middle at 300, a shift of -80.
    const Vec2 middle = GetStage().ScreenSize() / 2 - hud.Way;
    _signals->Fire(ChangeCameraStateSignal().SetMoveToPositionState(camera->ScreenToWorld(middle)));
}

bool BaseCloudUnitComponent::IsTownRearranged() const {
    const auto* editing = _editing.TryGet();
    return editing && editing->IsUnderWay();
}

void BaseCloudUnitComponent::OnUpdate() {
    constexpr float VeiledAlpha = 0.4f;
    ResizeComponent::OnUpdate();
    const bool isVeiled = IsTownRearranged();
    // Alpha is touched only on a change. Release keeps `_isVeiled`, which therefore still matches
    // the alpha when the cloud is used again.
    if (std::exchange(_isVeiled, isVeiled) == isVeiled) return;
    // Some bubbles are drawn on a canvas, others of sprites.
    Object().GetOrAdd<OpacityGroup>().SetAlpha(isVeiled ? VeiledAlpha : 1);
    SetAlphaOfSprites(Object(), isVeiled ? VeiledAlpha : 1);
}

void BaseCloudUnitComponent::OnClick() {
    if (!IsTownRearranged()) return OnTapped();
    // The cloud of a plain object has no unit to pass the tap to, so nothing happens.
    if (auto* unit = _stateMachine ? _stateMachine->GetBehaviourByInterface<IClickHandlerBehaviour>() : nullptr)
        unit->OnClickHandler();
}

void BaseCloudUnitComponent::OnTapped() {
    // A copy, as the tap may send the cloud back to its pool.
    if (const auto onClick = OnClickEvent) onClick();
}

float BaseCloudUnitComponent::GetY() const {
    return (_target ? *_target : Object()).WorldPosition().Y + static_cast<float>(offsetGetY);
}

void BaseCloudUnitComponent::Release() {
    // Called first, while the phase and `OnClickEvent` are still as they were in use.
    OnReleased();
    // Stops the motion, so that its ending cannot reach a cloud that is back in the pool.
    _scaling.Kill();
    _isScaleAnimated = false;
    _phase = Phase::Closed;
    OnClickEvent = nullptr;
    Object().SetActive(false);
}

}  // namespace Ombrel::Engine
