/*
 * Draws one shop card from its Params and handles presses on it. UpdateComponents is the full
 * redraw: it resets the card to its front, picks one of four states, then fills the line about
 * citizens and the price. ShowPrice can also run alone when only the money has changed. Presses go
 * through Act, which runs the entry's own action and shows a refusal as flying text, or through
 * the info button, which asks the entry's owner to flip the card.
 */
#include "features/town_editing/game/shop/shop_window_scroll_element.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/game/currency_name.h"
#include "core/game/text_helper.h"
#include "economy/game/citizens/citizens_manager.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/player/level_available.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

COMPONENT(ShopWindowScrollElement)

// ---- Drawing

void ShopWindowScrollElement::UpdateComponents() {
    const Params& data = Data();
    ProvideData(data);
    Object().SetName(data.Id);
    _onClick = [this] { Act(); };
    _backIcon->SetSprite(data.Sprite);
    // A turn still running is completed before the flag is reset, so new data starts on a card of
    // full width with its front shown.
    _turn.Complete();
    _isFlipped = false;
    ShowFace();

    const bool isLevelReached = data.RequiredLevel <= _player->Level();
    ShowState(isLevelReached);
    // Drawing the card counts as having seen the unit. The mark of a new unit is still shown,
    // because it follows IsNew in the data and not the alert.
    _signals->Fire(DeleteAlertSignal({"NewUnit", data.Id}));

    const UnitType type = data.Scheme->Type;
    _infoButton->Object().SetActive(!data.IsStock() && type != UnitType::Decor && type != UnitType::City);
    _infoButton->SetOnlyListener([this] { OnInfoClick(); });
    if (!isLevelReached) _requireLevel->SetTextKey("require_level", {std::to_string(data.RequiredLevel)});
    ShowCitizens();
    ShowPrice();
}

void ShopWindowScrollElement::ShowState(bool isLevelReached) {
    constexpr Color SoldColor{1, 1, 1, 0.6f};
    const Params& data = Data();
    // A full count is final only if no later limit exists. With 3 of 3 and no next scheme the card
    // is sold out; with 3 of 3 and a next scheme it stays unlocked and names the population
    // needed.
    const bool isAtLimit = data.MaxCount > 0 && data.CurrentCount >= data.MaxCount && !data.NextAvailableUnitScheme;
    const bool isSold = !data.IsStock() && isLevelReached && isAtLimit;
    const bool isLocked = !data.IsStock() && !isLevelReached;

    // Exactly one of the four states is on. Stock wins over everything, then the missing level,
    // then the limit; what is left is unlocked.
    _unlockedState->SetActive(!data.IsStock() && !isSold && !isLocked);
    _stockState->SetActive(data.IsStock());
    _soldState->SetActive(isSold);
    _lockedState->SetActive(isLocked);
    _stocCountLable->SetText(data.IsStock() ? std::to_string(data.CountOnStock) : "");
    _isNewMark->SetActive(data.IsNew);
    _isPlaseOnWaterMark->SetActive(data.Scheme->CanPlaceOnWater);
    _icon->SetColor(isSold ? SoldColor : isLocked ? _notAvailableByLevelColor : _availableByLevelColor);
}

int ShopWindowScrollElement::CitizensWithoutRoom() const {
    if (Data().Citizens < 1) return 0;
    // With 40 citizens, 5 potential ones, 10 from this unit and room for 50, the sum is 55 and 5
    // have no room. A unit that brings nobody returned 0 above, even if the town is overfull.
    const int after = _citizens->Citizens() + _citizens->PotentialCitizens() + Data().Citizens;
    return std::max(after - _citizens->MaxCitizens(), 0);
}

bool ShopWindowScrollElement::AreCitizensOk() const {
    return CitizensWithoutRoom() == 0 && _citizens->Citizens() >= Data().RequireCitizens;
}

void ShopWindowScrollElement::ShowCitizens() {
    const Params& data = Data();
    const bool areCitizensOk = AreCitizensOk();
    const auto& next = data.NextAvailableUnitScheme;
    const bool givesCitizens = data.Citizens >= 1, givesRoom = data.MaxCitizens >= 1;
    _requireLine->SetActive(next || givesCitizens || givesRoom || !areCitizensOk);

    const int excess = CitizensWithoutRoom();
    int number = data.RequireCitizens;
    // Later lines override earlier ones: the citizens required, then those given or the excess
    // without room, then the room given, and last the population for the next limit. In the
    // example of 5 without room the card shows 5, not 10.
    if (givesCitizens) number = excess > 0 ? excess : data.Citizens;
    if (givesRoom) number = data.MaxCitizens;
    if (next) number = next->Citizens;

    const std::string icon = Format("{0}{1}", CurrencyName::Citizens, excess > 0 || givesRoom ? "_max_amount" : "");
    _requireText->SetTextKey(givesRoom || (givesCitizens && areCitizensOk) ? "gives" : "require_citizens");
    _requireField->Initialize(_atlases->GetSprite(icon, "items"), number, !areCitizensOk || next,
                              givesCitizens || givesRoom ? "+" : "");
}

void ShopWindowScrollElement::ShowPrice() {
    const Params& data = Data();
    // An empty price becomes 0 of the soft currency, which avoids reading the front of an empty
    // list.
    const auto [currency, count] = data.Price.empty() ? ItemPair{CurrencyName::Soft, 0} : data.Price.front();
    const bool isAffordable = _stock->TotalCount(currency) >= count;
    const bool isOnOffer = AreCitizensOk() && !data.NextAvailableUnitScheme;

    _buyButton->Object().SetActive(isAffordable && isOnOffer);
    // At most one of the two buttons shows. Too little money gives the black one; enough money on
    // a card not on offer gives it only if the price is above 0, so a free unit that is held back
    // shows neither.
    _blackButton->SetActive(!isAffordable || (!isOnOffer && count > 0));
    _countPlate->SetActive(isOnOffer && data.MaxCount > 0);
    _countTextLable->SetText(Format("{0}/{1}", data.CurrentCount, data.MaxCount));

    const SpriteRef icon = _atlases->GetSprite(currency, "items");
    _priceField->Initialize(icon, count, !isAffordable, {}, {}, currency == CurrencyName::Hard);
    _materialsLine->SetActive(!data.Materials.empty());
    _materials->SetText(TextHelper::InsertItems(data.Materials));
    // The handler is the one set in UpdateComponents, so a lone call of ShowPrice needs a full
    // redraw before it.
    _buyButton->ShowPrice(Bought::Shown(data.Id), {currency, count}, _onClick);
}

// ---- Pressing and turning

IUITutorialTarget::Action ShopWindowScrollElement::OnClick() {
    // The action may be kept longer than the card, so it checks that the card still exists and is
    // placed before it acts.
    return [self = Ref(this)] {
        if (self && self->IsPlaced()) self->Act();
    };
}

void ShopWindowScrollElement::OnPanelClick() {
    // On the back, a press anywhere on the panel asks for the flip again and never buys.
    if (_isFlipped) return OnInfoClick();
    BaseShopUnitScrollElements::OnPanelClick();
}

// The shop's rules know nothing of cards, so the card that has asked shows their refusal.
void ShopWindowScrollElement::Act() {
    // The subscription is a local, so this card listens only while its own action runs.
    const Subscription refusal = _signals->On<ShopUnitRequireTextSignal>([this](const auto& signal) {
        _signals->Fire(ShotFlyTextSignal{signal.Key, _mainContainer->WorldPosition(), {}, signal.Params});
    });
    // The action is copied because running it may replace the card's data, and a function must not
    // be destroyed during its own call.
    const auto action = Data().OnClick;
    action();
}

void ShopWindowScrollElement::DoFlip() {
    constexpr float HalfTurnSeconds = 0.15f;
    // The old turn has to end before the flag changes, since its middle step reads the flag.
    // Otherwise a quick second press would show the wrong face.
    _turn.Complete();
    _isFlipped = !_isFlipped;
    _turn = Tween::Sequence()
                .Then(ScaleTo(*_mainContainer, {0, 1}, HalfTurnSeconds).Eased(Ease::InSine).OnComplete([this] {
                    // The faces swap while the card has no width, so the change can't be seen. A
                    // whole turn takes 0.3 seconds.
                    ShowFace();
                }))
                .Then(ScaleTo(*_mainContainer, {1, 1}, HalfTurnSeconds).Eased(Ease::OutSine))
                .Play();
}

void ShopWindowScrollElement::ShowFace() {
    _front->SetActive(!_isFlipped);
    _back->SetActive(_isFlipped);
}

}  // namespace Ombrel::Tuppet
