#include "features/economy/game/levels/level_cells.h"

#include "core/game/currency_name.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {

COMPONENT(NextLevelCellElement)
COMPONENT(LevelUpOpenedItem)

void NextLevelCellElement::Initialize(const std::string& id) {
    _itemId = id;
    _itemIcon->SetSprite(_descriptions.IconOf(id, _descriptions.FindItem(id) ? "items" : "units"));
    _button->SetOnlyListener([this] { OnButtonClick(); });
}

void NextLevelCellElement::OnButtonClick() {
    if (CurrencyName::IsCurrencySoftOrHard(_itemId)) return;
    const Vec2 point = _hintPosition->WorldPosition();
    const auto explain = [this](const char* hint, HintParam param) {
        _signals->Fire(HintCloudSignal{hint, std::move(param), Object().Id(), Object()});
    };
    if (_descriptions.FindItem(_itemId)) {
        explain(ItemDescriptions::MaterialHint, _descriptions.OfMaterial(_itemId, point));
    } else {
        explain(ItemDescriptions::UnitHint, _descriptions.OfUnit(_itemId, point));
    }
}

}  // namespace Ombrel::Tuppet
