/*
 * Switches a dot between its empty and full pictures. Setup stores the parameters that the other
 * methods depend on, and SetFull keeps the flag, the two pictures and the check mark in step.
 * DoFull adds two bumps on top of that, both built by Bump.
 */
#include "ui/components/game/progress/progress_bar_dot_component.h"

#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float CheckMarkDelay = 0.5f;
constexpr float CheckMarkPeak = 1.2f;

}  // namespace

COMPONENT(ProgressBarDotComponent, DoFull, DoEmpty, PlayBumpAnimation)

void ProgressBarDotComponent::OnCreate() {
    if (!_button) return;
    Keep(_button->Clicked.On([this] {
        if (_params && _params->OnClick) std::invoke(auto(_params->OnClick));
    }));
}

void ProgressBarDotComponent::Setup(Params params) {
    _emptyView->SetSprite(params.EmptyView);
    _fullView->SetSprite(params.FullView);
    // Moved after the sprites have been read from it, and before SetFull, which returns early
    // without stored parameters.
    _params = std::move(params);
    SetFull(IsFull());
}

void ProgressBarDotComponent::SetFull(bool isFull) {
    if (!_params) return;
    _params->IsFull = isFull;
    _emptyView->Object().SetActive(!isFull);
    _fullView->Object().SetActive(isFull);
    _checkMark->SetActive(isFull);
}

void ProgressBarDotComponent::DoFull() {
    if (!_params) return;
    SetFull(true);
    PlayBumpAnimation();
    // Hidden at scale 0 until the delay is over. With the default times it peaks at 1.2 after 1
    // second and rests at 1 after 1.5.
    _checkMark->SetLocalScale({0, 0});
    Bump(*_checkMark, CheckMarkPeak, 1).After(CheckMarkDelay).Play();
}

void ProgressBarDotComponent::PlayBumpAnimation() {
    SceneObject& view = (IsFull() ? _fullView : _emptyView)->Object();
    // Stops the earlier bump so that two tweens do not drive the same scale. By default the view
    // then goes from 0.8 to 1 and back to 0.8.
    _bumpAnimation.Kill();
    view.SetLocalScale({_bumpDownScale, _bumpDownScale});
    _bumpAnimation = Bump(view, _bumpUpScale, _bumpDownScale).Play();
}

Tween ProgressBarDotComponent::DoValue(int direction) {
    // Zero counts as empty. Only the opacities change here, not IsFull or which picture is active.
    const float full = direction > 0 ? 1 : 0;
    return Tween::Sequence()
        .Then(FadeTo(*_emptyView, 1 - full, _animDuration))
        .With(FadeTo(*_fullView, full, _animDuration))
        .Play();
}

// Returned unstarted, so that the caller can still add a delay.
Tween ProgressBarDotComponent::Bump(SceneObject& object, float peak, float rest) const {
    return Tween::Sequence()
        .Then(ScaleTo(object, {peak, peak}, _bumpUpTime).Eased(_scaleUpEaseType))
        .Then(ScaleTo(object, {rest, rest}, _bumpDownTime).Eased(_scaleDownEaseType));
}

}  // namespace Ombrel::Tuppet
