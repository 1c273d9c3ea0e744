/*
 * Fills a card from its params: the base class takes the shared data, then name, tap handler and
 * count are set.
 */
#include "features/town_editing/game/storage/stored_unit_card.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(StoredUnitCard)

void StoredUnitCard::UpdateComponents() {
    const auto& params = UserData<Params>();
    ProvideData(params);
    Object().SetName(params.Id);
    _onClick = params.OnClick;
    _countText->SetText(std::to_string(params.Count));
}

}  // namespace Ombrel::Tuppet
