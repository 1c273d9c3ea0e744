/*
 * Fills the bubble of a house, and makes the fleeting bubbles disable themselves at the next click
 * or drag.
 */
#include "units/engine/clouds/text_cloud_components.h"

#include "core/engine/signals/input_signals.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(HouseCloudUnitComponent)
COMPONENT(DecorCloudUnitComponent)
COMPONENT(GiftFromFriendUnitCloudComponent)
COMPONENT(TextCloudUnitComponent)
COMPONENT(TitleCloudUnitComponent)
COMPONENT(BasePointOfInterestingCloudComponent)

void HouseCloudUnitComponent::SetData(std::string_view title, int citizens, bool isFull, SpriteRef icon) {
    // Four citizens read "+4"; none empties the text and hides the icon with its group and spacer.
    const bool hasCitizens = citizens != 0;
    _name->SetText(title);
    _count->SetText(hasCitizens ? Format("+{0}", citizens) : "");
    _fullMarker->SetActive(isFull);
    _icon->SetSprite(std::move(icon));
    for (SceneObject* part : {&_icon->Object(), _rightGroup.Get(), _spacer.Get()})
        if (part) part->SetActive(hasCitizens);
}

void BaseFleetingCloudComponent::OnShown() {
    // Both subscriptions are taken anew at each showing, and whichever signal comes first closes
    // the bubble.
    KeepWhileRunning(_signals->On<ClickSignal>([this] { Disable(); }));
    KeepWhileRunning(_signals->On<DragStartSignal>([this] { Disable(); }));
}

}  // namespace Ombrel::Engine
