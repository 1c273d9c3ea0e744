/*
 * Animates a tab between its narrow and its wide state. Both directions go through Become, which
 * replaces a running tween with one for width and scale together, and swaps the pictures at once.
 * Activation also asks the helper to delete the tab's alerts.
 */
#include "ui/windows/engine/elements/compact_expandable_tab_element.h"

#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/buttons/ombrel_bump_button.h"

namespace Ombrel::Engine {

COMPONENT(CompactExpandableTabElement)

void CompactExpandableTabElement::Activate() {
    _deleteAlertHelper.CallDeleteAlert();
    if (auto* scalable = dynamic_cast<IScalableButton*>(button.Get())) scalable->KillScaleAndResetState();
    // Measured without a limit, so the narrow tab does not constrain the title. With the default
    // widths, a title of 100 gives 100 + 88 + 20 = 208.
    const float titleWidth = _titleText->Measure(std::numeric_limits<float>::infinity()).X;
    Become(true, titleWidth + _minimizedTabWidth + _maximizedTabExtraWidth, {1, 1});
}

void CompactExpandableTabElement::Deactivate() {
    const auto* scalable = dynamic_cast<IScalableButton*>(button.Get());
    Become(false, _minimizedTabWidth, scalable ? scalable->NormalStateScale() : Vec2{1, 1});
}

void CompactExpandableTabElement::Become(bool isChosen, float width, Vec2 scale) {
    CanvasRect& rect = Object().GetOrAdd<CanvasRect>();
    _tween.Kill();
    _tween = Tween::Sequence()
                 .Then(TweenOf(rect, &CanvasRect::Size, &CanvasRect::SetSize, Vec2{width, rect.Size().Y}, _tweenTime))
                 .With(ScaleTo(Object(), scale, _tweenTime))
                 .Play();
    if (_tabIcon) _tabIcon->SetSprite(isChosen ? _activeIconSprite : _unactiveIconSprite);
    if (_tabBackImage) _tabBackImage->SetSprite(isChosen ? _activeTabImage : _unactiveTabImage);
}

}  // namespace Ombrel::Engine
