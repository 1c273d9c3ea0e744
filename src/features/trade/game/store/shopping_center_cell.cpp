/*
 * Draws one slot of the store and animates its changes. SetView draws at once, ShowView draws and
 * then pops the cell up from nothing, and UpdateView shrinks the old view before it hands the new
 * one to ShowView. The two tweens move the same container, so Rest ends both and restores its
 * scale and position before another animation starts. Presses go through `_onPress`, which each
 * new view replaces.
 */
#include "features/trade/game/store/shopping_center_cell.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/text_helper.h"
#include "kit/canvas/controls/button.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

using enum ShoppingCellParams::Kind;

COMPONENT(ShoppingCenterCell)

void ShoppingCenterCell::OnCreate() {
    Keep(_button->Clicked.On([this] {
        // The copy keeps the function alive while it runs, since a purchase can redraw this cell
        // and replace `_onPress`.
        if (const auto press = _onPress) press();
    }));
    Keep(_button->OnLongPress.On([this] { _descriptions.Explain(_goods, _icon->Object()); }));
}

void ShoppingCenterCell::Rest() {
    _hideTween.Kill();
    _showTween.Kill();
    // The reset keeps a cell that is disabled in mid-animation from coming back squashed or out of
    // place.
    if (!_container) return;
    _container->SetLocalScale({1, 1});
    _container->SetLocalPosition({0, 0});
}

void ShoppingCenterCell::SetView(ShoppingCellParams view) {
    // Ending the shrinking also drops its follow-up, which would draw an older view over this one.
    // A pop or drop in progress goes on, so a plain redraw doesn't cut it short.
    if (_hideTween.IsPlaying()) Rest();
    Object().SetActive(true);
    // The number of the kind is the index of its section: Ads is 3 and shows the fourth. A new
    // kind needs a section at the same place.
    for (int kind = 0; kind < std::ssize(_sections); ++kind)
        _sections[kind]->SetActive(kind == std::to_underlying(view.View));
    _vfx->SetActive(view.HasEffect);
    _onPress = view.OnBoxPress.Do;
    _goods = view.Offer.first;
    _sellsGoods = view.View == Sell || view.View == Ticket;
    // A free slot is sold by `_slotPrice` alone, so the button of the whole cell is off for it.
    _button->SetEnabled(view.View != Sold && view.View != NewSlot);
    // A video takes nothing.
    _button->SetDeed(view.View != Ads);

    const bool hasGoods = view.View != NewSlot && view.View != Sold;
    _icon->Object().SetActive(hasGoods || (view.View == Sold && _showsSoldIcon));
    _icon->SetAlpha(hasGoods ? 1 : 0.45f);
    // A hidden icon gets no sprite, as the view of a free or sold slot may come without goods.
    if (_icon->Object().IsActive()) _icon->SetSprite(_atlases->GetSprite(view.Offer.first, "items"));
    _countText->SetText(hasGoods ? "x" + ConvertToCashForm(view.Offer.second) : "");

    if (view.View == Ticket) {
        _button->SetPrice({view.Offer.first, 1});
        const auto& [ticket, held] = view.Price.Shown;
        _ticketText->SetTextKey("use_ticket", {TextHelper::InsertImage(ticket), ConvertToCashForm(held)});
    }
    if (view.View != Sell && view.View != NewSlot) return;
    const Ref<BaseViewContentButton> price = view.View == Sell ? _offerPrice : _slotPrice;
    price->ShowPrice(Bought::Shown(view.Offer.first), std::move(view.Price), std::move(view.OnBoxPress));
    // The whole cell passes its press to the price button, which holds the deed. This replaces the
    // `_onPress` set above, and comes last because the view's price and deed are moved away.
    _onPress = [price] { price->OnCommunication(); };
}

Tween ShoppingCenterCell::Step(Vec2 scale, Ease ease) const {
    // At a speed of 0.8 a step takes 0.08 seconds, so the four steps of a pop take 0.32 and the
    // two of shrinking 0.16.
    return ScaleTo(*_container, scale, animationSpeed * 0.1f).Eased(ease);
}

void ShoppingCenterCell::ShowView(ShoppingCellParams view) {
    Rest();
    SetView(std::move(view));
    _container->SetLocalScale({0, 0});
    _showTween = Tween::Sequence()
                     .Then(Step({1.4f, 0.6f}, Ease::OutQuad))
                     .Then(Step({0.8f, 1.2f}, Ease::InOutQuad))
                     .Then(Step({1.1f, 0.9f}, Ease::InOutQuad))
                     .Then(Step({1, 1}, Ease::InQuad))
                     .Play();
}

void ShoppingCenterCell::UpdateView(ShoppingCellParams view) {
    if (!IsRunning()) return SetView(std::move(view));
    Rest();
    // What still stands there has gone from the shelf.
    _onPress = {};
    _hideTween = Tween::Sequence()
                     .Then(Step({0.8f, 1.2f}, Ease::OutQuad))
                     .Then(Step({0, 0}, Ease::InQuad))
                     .BoundTo(this)
                     .OnComplete([this, view] { ShowView(view); })
                     .Play();
}

void ShoppingCenterCell::PlayAnimation(float delay) {
    Rest();
    // Set before the delay starts, so the cell waits at its upper place until its turn.
    _container->SetLocalPosition({0, _verticalAnimationOffset});
    _showTween = MoveYTo(*_container, 0, 0.5f)
                     .Eased(Ease::OutBounce)
                     .After(delay)
                     .BoundTo(this)
                     .OnStep([this] { _container->SetLocalScale({1, _scaleCurve.Evaluate(_showTween.Progress())}); })
                     .OnComplete([this] { _container->SetLocalScale({1, 1}); })
                     .Play();
}

}  // namespace Ombrel::Tuppet
