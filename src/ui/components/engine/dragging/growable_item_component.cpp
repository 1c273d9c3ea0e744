/*
 * Fills the parts of a seed's card that need more than a plain getter. The stock's object is
 * switched by whether a count is given, and the event badges are filled from a list of sprites
 * with their points.
 */
#include "ui/components/engine/dragging/growable_item_component.h"

#include "core/engine/utility/number_helpers.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/cells/event_info_points_view.h"
#include "ui/components/engine/cells/view_data_provider_extensions.h"
#include "ui/components/engine/dragging/hover_component.h"

namespace Ombrel::Engine {

COMPONENT(GrowableItemComponent)

HoverComponent& GrowableItemComponent::GetHoverComponent() const { return *_hoverComponent; }

void GrowableItemComponent::ShowStock(std::optional<int> count) {
    // Zero is a count too and stays visible; only an empty optional hides the stock.
    _stock->SetActive(count.has_value());
    if (count) _stockCount->SetText(ConvertToCashForm(*count));
}

void GrowableItemComponent::EnableEventIcon(const std::vector<std::pair<SpriteRef, int>>& points, bool isActiveState) {
    ProvideViewData(_eventInfoViews, points, [isActiveState](EventInfoPointsView& badge, const auto& event) {
        badge.EnableEventIcon(event.first, event.second, isActiveState);
    });
}

}  // namespace Ombrel::Engine
