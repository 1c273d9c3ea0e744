/*
 * Makes the groups of the HUD fade or shrink, and lets a sidebar adopt the buttons sent to it.
 * Show and Hide first stop the tweens kept from the previous request, so two requests never pull
 * at the same group. The fading group switches pointers at FaintestToTap, the same limit by which
 * TakenPlaces decides whether an unusable button still counts.
 */
#include "ui/components/engine/hud/hud_groups.h"

#include "core/engine/signals/hud_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/branch_walk.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/layout/layout_rule.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {
namespace {

constexpr float FadeInSeconds = 0.5f;

}  // namespace

COMPONENT(FadeHudGroup)
COMPONENT(ScaleHudGroup)
COMPONENT(HudSidebarController)

void BaseHudGroup::StopTweens() {
    for (const Tween& tween : std::exchange(_tweens, {})) tween.Kill();
}

std::vector<Rect> BaseHudGroup::TakenPlaces() const {
    std::vector<Rect> taken;
    for (const Button* button : Object().FindAllInChildren<Button>()) {
        const Branch branch = InheritedBy(button->Object());
        // Show makes a child interactable before its fade begins, so a button that is just coming
        // counts even while its alpha is 0. One that is going counts until it is too faint to tap.
        if (!button->IsUsable() && branch.Alpha <= FaintestToTap) continue;
        Rect place = button->OwnRect().WorldBounds();
        // Rays that shine around it take no taps, and no place either.
        for (const Image* picture : button->Object().FindAllInChildren<Image>())
            if (InheritedBy(picture->Object()).TakesPointers == branch.TakesPointers)
                place = place.Union(picture->OwnRect().WorldBounds());
        taken.push_back(place);
    }
    return taken;
}

// ---- Fading

// A group in a panel that was never switched on has to follow the states as well, so this may come before `OnCreate`.
void FadeHudGroup::Prepare() {
    // Hide, Show and OnCreate all come through here. A second run would find each child's name
    // already in the map and throw.
    if (std::exchange(_isPrepared, true)) return;
    for (SceneObject* child : Object().Children()) {
        if (_childElements.Contains(child->Name()))
            throw std::logic_error(
                Format("The HUD group {0} has two children named {1}", Object().Name(), child->Name()));
        OpacityGroup& opacity = child->GetOrAdd<OpacityGroup>();
        if (_startHidden) opacity.SetAlpha(0);
        _childElements.Set(child->Name(), opacity);
    }
    if (_startHidden && _disableWhenHidden) Object().SetActive(false);
}

void FadeHudGroup::Hide(const std::vector<std::string>& except, bool animate, float delay) {
    Prepare();
    StopTweens();
    // Someone has to switch the object off once: the first fade takes this over below, and if
    // there is none, the end of the method does it.
    bool isToSwitchOff = _disableWhenHidden;
    for (const auto& [name, child] : _childElements) {
        if (!child) continue;
        const float alpha = std::ranges::count(except, name) > 0 ? 1 : 0;
        // This holds for the children in `except` too: they stay in sight, but can't be used.
        child->SetInteractable(false);
        if (!animate) {
            child->SetTakesPointers(false);
            child->SetAlpha(alpha);
            continue;
        }
        const float seconds = std::max(_fadeDownDuration, 0.f);
        // A fade from 1 to 0 at an even pace reaches FaintestToTap after this part of its time;
        // from then on the child lets pointers through.
        Play(Tween::Call(*child, [child] {
                 child->SetTakesPointers(false);
             }).After(delay + seconds * (1 - FaintestToTap)));
        const Tween fade = FadeTo(*child, alpha, seconds).After(delay);
        // The fades share one delay and one length, so the end of the first can stand for them
        // all. Switching off any earlier would cut them short.
        if (std::exchange(isToSwitchOff, false)) fade.BoundTo(this).OnComplete([this] { Object().SetActive(false); });
        Play(fade);
    }
    if (isToSwitchOff) Object().SetActive(false);
}

void FadeHudGroup::Show() {
    Prepare();
    StopTweens();
    // Must follow Prepare, which may itself switch the object off on its first run.
    if (_disableWhenHidden) Object().SetActive(true);
    for (const Ref<OpacityGroup>& child : _childElements | std::views::values) {
        if (!child) continue;
        child->SetInteractable(true);
        Play(FadeTo(*child, 1, FadeInSeconds));
        // The counterpart to Hide: an alpha that rises evenly from 0 reaches FaintestToTap after
        // this share of the half second.
        Play(Tween::Call(*child, [child] { child->SetTakesPointers(true); }).After(FadeInSeconds * FaintestToTap));
    }
}

// ---- Shrinking

void ScaleHudGroup::OnCreate() {
    // Measured before the first collapse, since this is the size that Show grows back to.
    _normalSize = Object().GetOrAdd<CanvasRect>().Size();
    if (_startHidden) Collapse(0.5f, 0);
}

// A group that was never switched on has not measured itself yet, and would take nothing for its size.
void ScaleHudGroup::Hide(const std::vector<std::string>& /*except*/, bool animate, float delay) {
    if (!_normalSize) return;
    StopTweens();
    if (animate) return Collapse(0.3f, delay);

    Object().SetLocalScale({});
    Object().Get<CanvasRect>()->SetSize({});
    // The parent lays out its children at once, so that the neighbours close the gap without
    // waiting for a later layout.
    LayoutRule::ApplyNow(*Object().Parent());
}

void ScaleHudGroup::Show() {
    if (!_normalSize) return;
    StopTweens();
    // The size makes the neighbours give way, while the scale changes how large the content is
    // drawn. OutBack overshoots its target a little before it settles.
    Play(SizeTo(*_normalSize, 0.4f).Eased(Ease::OutBack).After(0.2f));
    Play(ScaleTo(Object(), {1, 1}, 0.5f).Eased(Ease::OutBack).After(0.2f));
}

void ScaleHudGroup::Collapse(float seconds, float delay) {
    Play(SizeTo({}, seconds).Eased(Ease::Linear).After(delay));
    Play(ScaleTo(Object(), {}, seconds).Eased(Ease::Linear).After(delay));
}

Tween ScaleHudGroup::SizeTo(Vec2 size, float seconds) const {
    return TweenOf(*Object().Get<CanvasRect>(), &CanvasRect::Size, &CanvasRect::SetSize, size, seconds);
}

// ---- The sidebar

void HudSidebarController::OnStart() {
    Keep(_signals->On<AddButtonToHudSidebarSignal>([this](const AddButtonToHudSidebarSignal& signal) {
        // Several sidebars may hear the same signal; only one whose group equals the side exactly
        // takes the button.
        if (signal.Side != _group || !signal.Button) return;
        signal.Button->SetParent(Object());
        signal.Button->SetLocalScale({1, 1});
    }));
}

}  // namespace Ombrel::Engine
