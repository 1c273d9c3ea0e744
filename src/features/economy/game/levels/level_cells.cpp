/*
 * Turns balance units and a level's reward into `OpenedThing` values, and shows one such thing as
 * a picture that explains itself when tapped. `Initialize` has to come first, as it stores the
 * thing and attaches the listener that later reads it. Whether the id is found among the items
 * decides both the icon and the kind of hint, so the two agree.
 */
#include "features/economy/game/levels/level_cells.h"

#include "balance/game/units/units_public_model.h"
#include "core/game/currency_name.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {
namespace {

/// One more of these units is no building, but one more of what it sends out.
constexpr std::pair<std::string_view, const char*> TitlesOfOneMore[] = {{"s_delivery", "delivery:new_truck"},
                                                                        {"s_port", "port:new_ship"}};

}  // namespace

COMPONENT(NextLevelCellElement)
COMPONENT(LevelUpOpenedItem)

OpenedThing OpenedThing::Of(const UnitPublicScheme& unit, int level) {
    // The unit is one more of its kind if it was available a level earlier: for level 5 the
    // question is put to level 4.
    return {unit.Id(), unit.IsAvailableOnCurrentLevel(level - 1)};
}

std::vector<OpenedThing> OpenedThing::WonWith(const ItemPairs& reward, const UnitsPublicModel& units) {
    std::vector<OpenedThing> won;
    // The count is not carried over: an entry of three of one unit gives a single thing, with
    // `IsOneMore` left false.
    for (const auto& [id, count] : reward)
        if (units.ExistsUnit(id)) won.push_back({id});
    return won;
}

void NextLevelCellElement::Initialize(OpenedThing thing) {
    _thing = std::move(thing);
    _itemIcon->SetSprite(_descriptions.IconOf(_thing.Id, _descriptions.FindItem(_thing.Id) ? "items" : "units"));
    _oneMore->SetActive(_thing.IsOneMore);
    // The listener reads `_thing` at the time of the tap, so a cell that is filled again explains
    // what it shows now.
    _button->SetOnlyListener([this] { OnButtonClick(); });
}

void NextLevelCellElement::OnButtonClick() {
    if (CurrencyName::IsCurrencySoftOrHard(_thing.Id)) return;
    const Vec2 point = _hintPosition->WorldPosition();
    const auto explain = [this](const char* hint, HintParam param) {
        _signals->Fire(HintCloudSignal{hint, std::move(param), Object().Id(), Object()});
    };
    if (_descriptions.FindItem(_thing.Id))
        return explain(ItemDescriptions::MaterialHint, _descriptions.OfMaterial(_thing.Id, point));

    DescriptionUnitHintParam hint = _descriptions.OfUnit(_thing.Id, point);
    for (const auto& [id, title] : TitlesOfOneMore)
        if (_thing.IsOneMore && _thing.Id == id) hint.TitleText = title;
    explain(ItemDescriptions::UnitHint, std::move(hint));
}

}  // namespace Ombrel::Tuppet
