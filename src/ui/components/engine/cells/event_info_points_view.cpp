/*
 * Fills an event badge and decides whether it shows.
 */
#include "ui/components/engine/cells/event_info_points_view.h"

#include "core/engine/utility/number_helpers.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(EventInfoPointsView)

void EventInfoPointsView::EnableEventIcon(SpriteRef sprite, int count, bool isActiveState) {
    if (!_challengeEventIcon) return;
    // The sprite is tested before the next line moves it away, as it may be empty afterwards.
    _container->SetActive(isActiveState && sprite);
    _challengeEventIcon->SetSprite(std::move(sprite));
    _challengeEventCounter->SetText(Format(_textFormat, ConvertToCashForm(count)));
}

}  // namespace Ombrel::Engine
