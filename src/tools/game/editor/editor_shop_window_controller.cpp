/*
 * Fills the editor's shop window: a tab for each unit type that finds a button, and a card for
 * each unit of the chosen type. Choosing a tab rebuilds `_cards`, which the list reads by index
 * whenever it binds a view, so cards and count must change together. A tap on a card closes the
 * window and fires the signal to buy that unit.
 */
#include "tools/game/editor/editor_shop_window_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/units/base_unit_public_scheme.h"
#include "core/engine/signals/unit_signals.h"
#include "kit/scene/templates/component_types.h"
#include "units/engine/placement/i_base_shop_unit_service.h"

namespace Ombrel::Constructor {

COMPONENT(EditorShopWindowScrollElement)
COMPONENT(EditorShopWindowController, OnSearchButtonClick)

void EditorShopWindowScrollElement::ProvideData(const Params& data) {
    Object().SetName(data.Id);
    _idText->SetText(data.Id);
    _icon->SetSprite(data.Sprite);
    _title->SetTextKey(data.UnitTitleKey);
    _button->SetOnlyListener(data.OnClick);
}

void EditorShopWindowController::Initialize() {
    Keep(_list->Bound.On([this](SceneObject& view, int index) {
        view.Get<EditorShopWindowScrollElement>()->ProvideData(_cards.at(index));
    }));

    const std::vector<std::string> types = _shop->GetRawUnitTypesList();
    for (std::size_t index = 0; index < _tabButtons.size(); ++index) {
        Button& tab = *_tabButtons[index];
        tab.Object().SetActive(index < types.size());
        // Spare buttons are hidden: with 5 buttons and 3 types, the last two vanish. With more
        // types than buttons, the surplus types get no tab.
        if (index >= types.size()) continue;
        if (auto* label = tab.Object().FindInChildren<Label>()) label->SetTextKey("editor:type:" + types[index]);
        tab.SetOnlyListener([this, type = types[index]] { OnTabSelected(type); });
    }
}

void EditorShopWindowController::OnTabSelected(const std::string& type) {
    _tabTitle->SetTextKey("editor:type:" + type);
    _cards.clear();
    for (const BaseUnitPublicScheme* unit : _shop->GetUnitsByType(type)) {
        SpriteRef picture = _atlases->TryGetSprite(unit->Id() + "_preview", "units");
        // The plain picture is only the fallback. Without either, the card is still listed, with
        // an empty sprite.
        if (!picture) picture = _atlases->TryGetSprite(unit->Id(), "units");
        _cards.push_back(
            {unit->Id(), std::move(picture), unit->Title, [this, id = unit->Id()] { OnShopItemClick(id); }});
    }
    _list->SetCount(static_cast<int>(_cards.size()));
}

void EditorShopWindowController::OnShopItemClick(const std::string& unitId) {
    // The card, whose list holds the id, may be bound anew while the window closes.
    const std::string id = unitId;
    FireClose();
    _signals->Fire(BuyUnitSignal{id, 1, true});
}

void EditorShopWindowController::OnSearchButtonClick() {
    // Only a full, exact id among the cards of the chosen tab matches. Otherwise the list stays
    // where it is.
    const auto found = std::ranges::find(_cards, _searchField->Text(), &EditorShopWindowScrollElement::Params::Id);
    if (found != _cards.end()) _list->ScrollTo(static_cast<int>(found - _cards.begin()));
}

}  // namespace Ombrel::Constructor
