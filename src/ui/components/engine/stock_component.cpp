/*
 * Writes the stock's count of the item to a label, in cash form, on each Draw.
 */
#include "ui/components/engine/stock_component.h"

#include "core/engine/utility/number_helpers.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Engine {

COMPONENT(StockComponent)

void StockComponent::Draw() { _countText->SetText(ConvertToCashForm(_stock->Count(_itemId))); }

}  // namespace Ombrel::Engine
