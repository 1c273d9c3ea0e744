/*
 * Turns a mode into the look of one box. SetMode stores the mode, then draws it at once or leaves
 * the drawing to callbacks of the box animation, while the offer, slot price and event points are
 * filled in separately. SetAtHome merely stores its flag, so it has to come before the SetMode
 * that should obey it.
 */
#include "features/trade/game/port/port_box_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "kit/canvas/controls/button.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

using enum PortBoxController::Mode;

COMPONENT(PortBoxController)

void PortBoxController::OnCreate() {
    Keep(_button->Clicked.On([this] {
        if (OnClick) OnClick();
    }));
    Keep(_button->OnLongPress.On([this] { _descriptions.Explain(_goods, offerImage->Object()); }));
}

void PortBoxController::SetMode(Mode mode, bool isAnimated) {
    // An animated call for the present mode does nothing, but a plain one draws it again.
    if (isAnimated && mode == _mode) return;
    const Mode before = std::exchange(_mode, mode);
    BoxAnimationController& animation = *animationController;
    // Callbacks left from a change that was cut short must not redraw the box or enable its button
    // during this one.
    animation.OnCloseBox = animation.OnLoadingComplete = nullptr;
    _button->SetEnabled(false);
    if (!isAnimated || before == Hidden) {
        UpdateMode();
        UpdateButton();
    }

    if (!isAnimated) return mode == Hidden ? animation.Hide() : animation.Show();
    if (before == Hidden) return animation.ShowAnimated(0);
    // UpdateMode is not called here, so the box keeps its old look while it hides, and its button
    // stays disabled.
    if (mode == Hidden) return animation.HideAnimated(0);
    animation.OnCloseBox = [this] { UpdateMode(); };
    animation.OnLoadingComplete = [this] { UpdateButton(); };
    animation.Close();
}

void PortBoxController::UpdateMode() {
    _forSale->SetActive(_mode == BuyNewSlot);
    _opened->SetActive(_mode == Opened);
    _closed->SetActive(_mode == Closed || _mode == Sold);
    _checkImage->SetActive(_mode == Sold);
    slotGreenButton->Object().SetActive(_isAtHome && _mode == BuyNewSlot);
    offerGreenButton->Object().SetActive(_isAtHome && _mode == Opened);
    if (_mode != Sold) EnableEventIcon({});
}

void PortBoxController::UpdateButton() { _button->SetEnabled(_isAtHome && _mode == Opened); }

// Only its price sells a slot: whoever taps the plus may just want to know what it is.
void PortBoxController::SetNewSlotPrice(const ItemPair& price) {
    const auto isForSale = [this] { return _mode == BuyNewSlot && OnClick; };
    slotGreenButton->ShowPrice(Bought::Shown("slot"), price, {[this] { OnClick(); }, isForSale});
}

void PortBoxController::SetOffer(const std::string& itemId, const ItemPair& price) {
    _goods = itemId;
    offerImage->SetSprite(_atlases->GetSprite(itemId, "items"));
    offerGreenButton->ShowPrice(Bought::Shown(itemId), price, {});
}

void PortBoxController::EnableEventIcon(const ItemPairs& points) {
    // With one point and three views the first view is shown and two are switched off; points
    // beyond the number of views are dropped.
    const std::size_t shown = _mode == Sold ? points.size() : 0;
    for (std::size_t i = 0; i < _eventInfoViews.size(); ++i) {
        EventInfoPointsView& view = *_eventInfoViews[i];
        view.Object().SetActive(i < shown);
        if (i < shown) view.EnableEventIcon(_atlases->GetSprite(points[i].first, "items"), points[i].second, true);
    }
}

}  // namespace Ombrel::Tuppet
