/*
 * Draws the card of one design and starts its purchase. The constructor of Params takes price,
 * level and texts from the balance; the window later sets ownership and selection in the same
 * shared object and asks for a redraw. From these UpdateComponents derives whether the card is
 * locked, owned or for sale. Only a card for sale gets a buying handler, which either opens a
 * question window or runs OnClick directly.
 */
#include "features/town_editing/game/skins/change_design_scroll_element.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "core/engine/debug_options.h"
#include "core/game/currency_name.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/player/level_available.h"
#include "ui/windows/engine/universal_information_window.h"

namespace Ombrel::Tuppet {

COMPONENT(ChangeDesignScrollElement)

ChangeDesignScrollElement::Params::Params(const UnitPublicScheme& design, const ShopUnitService& shop,
                                          SpriteAtlasManager& atlases)
    : Id(design.Id()) {
    const UnitBalanceConfig& row = shop.GetUnitBuildConfig(Id, 1);
    Sprite = atlases.GetSprite(Id + "_preview", "units");
    UnitTitleKey = design.Title;
    UnitDescryptionKey = design.Description;
    ButtonTextKey = "Buy";
    Price = row.Price;
    RequiredLevel = row.RequiredLevel;
}

bool ChangeDesignScrollElement::Params::IsSoldForMoney() const {
    // One entry of soft or hard currency above 0 is enough. A price of 0 soft, or one in other
    // items only, doesn't count.
    return std::ranges::any_of(
        Price, [](const ItemPair& item) { return CurrencyName::IsCurrencySoftOrHard(item.first) && item.second > 0; });
}

void ChangeDesignScrollElement::UpdateComponents() {
    const Params& data = Data();
    ProvideData(data);
    Object().SetName(data.Id);
    if (_debugOptions.TryGet() && _debugOptions->ShowIds)
        _titleText->SetText(Format("{0}\n({1})", _titleText->Text(), data.Id));
    _isNewMark->SetActive(data.IsNew);
    _highlight->SetActive(data.IsHighlite);

    // A prize may come before the level at which the shop sells its like.
    const bool isLocked = !data.Purchased && _player->Level() < data.RequiredLevel;
    // A design without a price is a prize, and must not go for nothing.
    const bool isForSale = !isLocked && !data.Purchased && !data.Price.empty() && data.Price.front().second > 0;
    // At level 3 with level 5 required, a design not owned is locked and has no price. Once owned
    // it is unlocked at the same level, because ownership is tested first.
    _lockedState->SetActive(isLocked);
    _requireLevel->SetTextKey("require_level", {std::to_string(data.RequiredLevel)});
    // An owned card shows either the check mark or the select button; one not owned shows neither.
    _checkMark->SetActive(data.Purchased && data.IsSelected);
    _selectButton->Object().SetActive(data.Purchased && !data.IsSelected);
    _selectButton->SetOnlyListener(data.OnClick);
    _unlockedState->SetActive(isForSale);
    // Cleared on each redraw, so a card that has just been bought or locked does not keep its
    // earlier buying handler.
    _onClick = {};
    if (isForSale) ShowPrice();
}

void ChangeDesignScrollElement::ShowPrice() {
    _price->ShowPrice(Bought::Shown(Data().Sprite->Name), Data().Price.front(), {});
    // An empty question key means that no question is asked here and OnClick runs at once.
    _onClick = [this] { _questionKey.empty() ? Data().OnClick() : AskToBuy(); };
}

void ChangeDesignScrollElement::OnPanelClick() { Data().OnPanelClick(); }

void ChangeDesignScrollElement::AskToBuy() {
    // Reading the first price is valid because this is reached only through the handler that a
    // card for sale receives, and such a card has a price.
    const auto& [currency, count] = Data().Price.front();
    const auto question = std::make_shared<UniversalInformationWindowParams>();
    question->Title = _questionKey;
    question->Description = _questionKey + "_desc";
    question->SpriteName = Data().Sprite->Name;
    question->IconAtlasType = "units";
    question->BgSpriteShow = true;
    question->BttnInfo = "buy";
    question->BttnIcon = currency;
    question->ButtonAtlasType = "items";
    question->BttnPrice = std::to_string(count);
    question->Action = Data().OnClick;
    _signals->Fire(OpenWindowSignal{UniversalInformationWindowParams::WindowName, question});
}

}  // namespace Ombrel::Tuppet
