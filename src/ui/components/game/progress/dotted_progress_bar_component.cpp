/*
 * Shows a share of progress on a bar and an optional line, and runs the callback from Setup when
 * the end dot is clicked. ShowReward takes the same path without a click, through the component
 * remembered in LastCreated.
 */
#include "ui/components/game/progress/dotted_progress_bar_component.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {
namespace {

Ref<DottedProgressBarComponent> LastCreated;

}  // namespace

COMPONENT(DottedProgressBarComponent, OnEndDotClick)

void DottedProgressBarComponent::ShowReward() {
    if (LastCreated) LastCreated->OnEndDotClick();
}

void DottedProgressBarComponent::Setup(std::function<void()> onClick, float progress) {
    _onClick = std::move(onClick);
    _bar->SetShare(progress);
    if (_sliderLine) _sliderLine->SetLocalScale({progress, _sliderLine->LocalScale().Y});
}

void DottedProgressBarComponent::OnEndDotClick() {
    // Runs a copy, so a callback that calls Setup again does not replace the function being
    // executed.
    if (_onClick) std::invoke(auto(_onClick));
}

void DottedProgressBarComponent::OnCreate() {
    LastCreated = this;
    if (_endDotButton) Keep(_endDotButton->Clicked.On([this] { OnEndDotClick(); }));
}

}  // namespace Ombrel::Tuppet
