/*
 * Shows one design of the town's sign with the name on it, and asks before a design is bought.
 * `UpdateData` and `ShowName` may come in either order: the name is kept, and is written again
 * whenever another design replaces the sign.
 */
#include "features/town_editing/game/city_name/city_name_views.h"

#include "assets/engine/localisation/lockits_manager.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "kit/canvas/text/rich_text.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "state/engine/player/level_available.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Tuppet {

COMPONENT(CityNameDisplay)
COMPONENT(BuyCityNameSkinSubwindow)

void CityNameDisplay::UpdateData(const ChangeDesignScrollElement::Params& design) {
    // The very view that the map would show, so that the name stands where it will stand.
    if (std::exchange(_selected, design.Id) != design.Id) {
        _signParent->DestroyChildren();
        _templates->Instantiate("UnitParts/" + design.Id, *_signParent);
        // The new view brings a label of its own, which knows nothing of the name yet.
        ShowName(_cityName);
    }
    // What is bought stays open whatever the level: at level 3, a design for level 5 is locked
    // only until it is purchased.
    const bool isLocked = !design.Purchased && _player->Level() < design.RequiredLevel;
    _skinName->SetTextKey(design.UnitTitleKey);
    _checkMark->SetActive(design.IsSelected);
    _lockedGroup->SetActive(isLocked);
    _availableAtLevelText->SetTextKey("available_at_level", {std::to_string(design.RequiredLevel)});

    _contentButton->Object().SetActive(!isLocked && !design.IsSelected);
    if (design.Purchased) {
        _priceWatch->Watch("", 0);
        _contentButton->InitView({{{"info", "city_name:choose", ContentTextType::Secondary}}, {}, design.OnClick});
    } else if (design.IsSoldForMoney())
        _contentButton->ShowPrice(Bought::Shown(design.Sprite->Name), design.Price.front(), design.OnClick);
}

void CityNameDisplay::ShowName(std::string_view cityName) {
    _cityName = cityName;
    // Escaped, so that signs of markup in a name are shown as typed. A view without a label is
    // left as it is.
    if (Label* text = _signParent->FindInChildren<Label>(Search::InactiveToo)) text->SetText(EscapeRichText(_cityName));
}

BuyCityNameSkinParams::BuyCityNameSkinParams() { WindowBehaviourType = TypeOf<PopUpWindowBehaviour>(); }

void BuyCityNameSkinSubwindow::BeforeOpenHook() {
    const Params& offer = CustomParams();
    const std::string name = _lockits->Translate(offer.SkinName);
    _title->SetTextKey("buy_question", {name});
    _description->SetTextKey("want_to_buy", {name});
    _icon->SetSprite(_atlases->GetSprite(offer.SpriteName, offer.IconAtlasType));
    // The action is copied into the callback, so it does not depend on the offer once the window
    // has begun to close.
    _button->ShowPrice({"buy", offer.SpriteName}, {offer.BttnIcon, offer.BttnPrice}, [this, action = offer.Action] {
        FireClose();
        if (action) action();
    });
}

}  // namespace Ombrel::Tuppet
