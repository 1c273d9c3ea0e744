#include "ui/components/engine/hints/base_hint_view.h"

#include "kit/base/tasks/waits.h"
#include "kit/canvas/canvas.h"
#include "kit/canvas/layout/layout_rule.h"
#include "kit/device/display.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/stage.h"
#include "ui/components/engine/hints/covered_buttons.h"
#include "ui/components/engine/hints/hint_clouds_pool.h"
#include "ui/components/engine/rect_transform_utils.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Engine {
namespace {

constexpr float ShowSeconds = 0.2f;
constexpr float HideSeconds = 0.1f;

// In canvas units.
constexpr float ScreenMargin = 8;
constexpr float TailOverlap = 6;
constexpr float CornerRadius = 16;

}  // namespace

void BaseHintView::Initialize(HintCloudsPool& pool, const HintParam& param, int targetId) {
    _pool = &pool;
    _targetId = targetId;
    _isTutorialHint = param.IsTutorialHint();
}

void BaseHintView::Show(std::function<void()> onShown) {
    Object().SetActive(true);
    for (Component* component : Object().GetAll<Component>()) component->SetEnabled(true);
    if (_body && _tail) KeepOnScreen();

    _animation.Kill();
    _container->SetLocalScale({0, 0});
    _animation = ScaleTo(*_container, {1, 1}, ShowSeconds)
                     .Eased(Ease::OutBack)
                     .OnComplete([this] { _isShown = true; })
                     .OnComplete(std::move(onShown))
                     .Play();

    SceneObject* target = _isTutorialHint ? nullptr : GetStage().FindObject(_targetId);
    if (target && target->IsActiveInScene()) Routines().Start(HideWithAsync(target));
}

bool BaseHintView::IsInWindow() const {
    const SceneObject* target = GetStage().FindObject(_targetId);
    return target && target->FindInParents<BaseWindowController>();
}

// The back key closes a window without any touch, and would leave the hint hanging over the town.
Task<> BaseHintView::HideWithAsync(Ref<SceneObject> target) {
    co_await Until([&target] { return !target || !target->IsActiveInScene(); });
    Hide();
}

void BaseHintView::Hide() {
    _animation.Kill();
    _container->SetLocalScale({1, 1});
    if (_body) OfferWhatLiesBelow(*_body);
    _animation =
        ScaleTo(*_container, {0, 0}, HideSeconds).Eased(Ease::OutSine).OnComplete([this] { ReturnToPool(); }).Play();
}

void BaseHintView::KeepOnScreen() {
    LayoutRule::ApplyNow(Object());
    const float scale = std::abs(Object().ToWorld().Scale().X);
    if (!(scale > 0)) return;

    const Rect safeArea = GetStage().GetDisplay().SafeArea();
    const Vec2 point = Object().WorldPosition();
    const Vec2 size = _body->Size();
    const float rise = _tail->Size().Y - TailOverlap;
    const float reach = (rise + size.Y + ScreenMargin) * scale;
    const float side = (_hangsBelow || point.Y + reach > safeArea.Max.Y) && point.Y - reach >= safeArea.Min.Y ? -1 : 1;

    // Turned over, it hangs from the foot of what was tapped, so as not to cover that.
    const SceneObject* target = side < 0 ? GetStage().FindObject(_targetId) : nullptr;
    if (const CanvasRect* tapped = target && target->FindInParents<Canvas>() ? target->Get<CanvasRect>() : nullptr) {
        const float foot = std::max(tapped->WorldBounds().Min.Y, safeArea.Min.Y + reach);
        Object().SetWorldPosition({point.X, std::min(point.Y, foot)});
    }

    // The tail stays at the point, so the body may only move as far as it still joins it.
    const float shift =
        RectTransformUtils::ShiftIntoSafeArea(Rect::Around(point, size * scale), safeArea, ScreenMargin * scale);
    const float leeway = std::max((size.X - _tail->Size().X) / 2 - CornerRadius, 0.f);
    const Vec2 middle{std::clamp(shift / scale, -leeway, leeway), side * (rise + size.Y / 2)};
    RectTransformUtils::SetLeftBottomPosition(*_body, middle - size / 2);
    _tail->Object().SetLocalScale({1, side});
}

void BaseHintView::ReturnToPool() {
    _animation.Kill();
    _isShown = false;

    // Only once, though the pool switches the view off in turn. One that goes with its parent is lost to the pool.
    HintCloudsPool* pool = std::exchange(_pool, nullptr);
    if (pool && !Object().IsDestroyed()) pool->ReleaseUnit(Index());
}

}  // namespace Ombrel::Engine
