/*
 * Fills a list cell from a row that holds an id and a ready count text, and fires a hint signal
 * when the cell is tapped. Items are explained here, while units go to a hook that does nothing
 * unless a subclass overrides it.
 */
#include "ui/components/game/cells/material_cell_element.h"

#include "balance/game/items/item_public_scheme.h"
#include "core/game/currency_name.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {

COMPONENT(MaterialCellElement)
COMPONENT(UniversalCellElement)

void MaterialCellElement::ProvideData(const std::any& row) {
    // The row must hold exactly a `Row`; another type throws `std::bad_any_cast`.
    const auto& [id, countText] = std::any_cast<const Row&>(row);
    const ItemPublicScheme* item = _descriptions.FindItem(id);
    // `OfUnit` throws for an unknown id, so it is asked only if there is a label for the title.
    const std::string title = !_titleTxt ? "" : item ? item->Title : _descriptions.OfUnit(id, {}).TitleText;
    Show(id, _descriptions.IconOf(id, item ? "items" : "units"), title, countText);
}

void MaterialCellElement::OnCreate() {
    if (clickCollider) clickCollider->SetOnlyListener([this] { OnClick(); });
}

void MaterialCellElement::ShowHint(std::string hint, HintParam param) {
    _signals->Fire(HintCloudSignal{std::move(hint), std::move(param), Object().Id(), &Object()});
}

void MaterialCellElement::OnClick() {
    if (materialID.empty() || CurrencyName::IsCurrencySoftOrHard(materialID)) return;
    if (!_descriptions.FindItem(materialID)) return ExplainUnit();
    ShowHint(ItemDescriptions::MaterialHint, _descriptions.OfMaterial(materialID, HintPoint()));
}

}  // namespace Ombrel::Tuppet
