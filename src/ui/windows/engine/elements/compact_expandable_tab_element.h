#pragma once

#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"
#include "ui/components/engine/tabs/counter_display_component.h"
#include "ui/components/engine/tabs/ui_tab_element.h"
#include "ui/windows/engine/elements/delete_alert_helper.h"

namespace Ombrel::Engine {

/// A tab that is only an icon, and widens to show its title while it is chosen.
class CompactExpandableTabElement : public BaseUiTabElement {
public:
    void Activate() override;
    void Deactivate() override;

    /// Null when the template has none.
    CounterDisplayComponent* GetCounterComponent() const { return _counterComponent.Get(); }

private:
    void Become(bool isChosen, float width, Vec2 scale);

    Ref<Image> _tabIcon;  // either picture may be missing
    SpriteRef _activeIconSprite, _unactiveIconSprite;
    Ref<Image> _tabBackImage;
    SpriteRef _activeTabImage, _unactiveTabImage;
    Ref<Label> _titleText;
    float _maximizedTabExtraWidth = 20;
    float _minimizedTabWidth = 88;
    float _tweenTime = 0.3f;
    Ref<CounterDisplayComponent> _counterComponent;
    DeleteAlertHelper _deleteAlertHelper;

    Tween _tween;

    RECORD_FRIEND(CompactExpandableTabElement);
};
RECORD_DERIVED(CompactExpandableTabElement, BaseUiTabElement, _tabIcon, _activeIconSprite, _unactiveIconSprite,
               _tabBackImage, _activeTabImage, _unactiveTabImage, _titleText, _maximizedTabExtraWidth,
               _minimizedTabWidth, (_tweenTime, "tweenTime"), _counterComponent,
               (_deleteAlertHelper, "deleteAlertHelper"))

}  // namespace Ombrel::Engine
