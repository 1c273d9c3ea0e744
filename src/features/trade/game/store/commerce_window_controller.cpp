/*
 * Shows the store's offers as one row of recycled boxes, with one more box at the end for the slot
 * that is for sale. The index OffersCount() therefore means that slot, and the list's count is
 * OffersCount() + 1. Boxes get their content when the list binds them, and their presses lead to
 * the deals of the base class. `_currentScrollIndex` is the first box in view, shared by the
 * arrows, by dragging and by the purchase of a slot.
 */
#include "features/trade/game/store/commerce_window_controller.h"

#include "kit/canvas/controls/button.h"
#include "kit/scene/templates/component_types.h"
#include "ui/windows/engine/universal_information_window.h"

namespace Ombrel::Tuppet {

using Kind = ShoppingCellParams::Kind;

COMPONENT(CommerceWindowController)

void CommerceWindowController::Initialize() {
    Keep(_arrowPrevios->Clicked.On([this] { ScrollBy(-_scrollStep); }));
    Keep(_arrowNext->Clicked.On([this] { ScrollBy(_scrollStep); }));
    // After a drag the index follows the place where the row stopped, so the next arrow press goes
    // on from there.
    Keep(_scroll->CameToRest.On([this] { SetScrollIndex(_boxes->LineFrom(_scroll->Offset().X - 1)); }));
    // A view is used for different indices in turn, so its name and all of its content are set at
    // each binding.
    Keep(_boxes->Bound.On([this](SceneObject& view, int index) {
        auto& box = *view.Get<ShoppingCenterCell>();
        view.SetName(Format("Cell{0}", index));
        if (HasStore()) box.SetView(GetBoxForOffer(index, box));
    }));
}

void CommerceWindowController::ShowStore() {
    // The count comes first, because SetScrollIndex clamps against it.
    _boxes->SetCount(OffersCount() + 1);
    SetScrollIndex(_currentScrollIndex);
    _boxes->ScrollTo(_currentScrollIndex);
}

ShoppingCellParams CommerceWindowController::GetBoxForOffer(int index, ShoppingCenterCell& box) {
    // This must be tested before OfferAt, whose `at` throws for the index of the slot that is for
    // sale.
    if (index >= OffersCount())
        return {.View = Kind::NewSlot, .Price = Store().CalculateNextSlotPrice(), .OnBoxPress = [this] {
                    OnBuyNewSlotHandler();
                }};
    const CommerceOfferScheme& offer = OfferAt(index);
    if (!IsOnSale(index)) return {.View = Kind::Sold, .Offer = offer.Pair()};
    // The icon's position is read at the press and not here, since the box moves with the row.
    return {.View = offer.IsAdvertising ? Kind::Ads : Kind::Sell,
            .Offer = offer.Pair(),
            .Price = _prices.Of(offer),
            .OnBoxPress = [this, index, &box] { OnBuyOfferHandler(index, box.IconPosition()); }};
}

void CommerceWindowController::OnOffersRenewed() {
    _boxes->SetCount(OffersCount() + 1);
    const std::vector<SceneObject*> shown = _boxes->ShownViews();
    // Boxes drop in from the end of the list to its start, each 0.05 seconds after the one before:
    // with eight views the last starts at 0 and the first at 0.35. The slot for sale stays still
    // but uses up its turn.
    for (std::size_t turn = 0; turn < shown.size(); ++turn) {
        SceneObject* view = shown[shown.size() - 1 - turn];
        if (view != _boxes->ViewOf(OffersCount()))
            view->Get<ShoppingCenterCell>()->PlayAnimation(static_cast<float>(turn) * 0.05f);
    }
}

// ---- Buying

void CommerceWindowController::OnBuyOfferHandler(int index, Vec2 icon) {
    if (!IsOnSale(index)) return;
    if (OfferAt(index).IsAdvertising) return ShowAds(index, icon);
    BuyOffer(index, _prices.Of(OfferAt(index)), icon, Object().ToWorld().Point({0, -100}));
}

void CommerceWindowController::OnBuyNewSlotHandler() {
    if (!HasStore()) return;
    const ItemPair price = Store().CalculateNextSlotPrice();
    const auto params = std::make_shared<UniversalInformationWindowParams>();
    // The player may confirm after this window is gone, so the action holds a checked Ref. The
    // price in `params` is only for show; BuySlot calculates it again.
    params->Action = [self = Ref(this)] {
        if (self) self->OnBuySlot();
    };
    params->Title = "buy_slot";
    params->Description = "buy_slot_desc";
    params->SpriteName = "filled_big_box";
    params->BgSpriteShow = true;
    params->IconAtlasType = "ui_icons";
    params->ButtonAtlasType = "items";
    params->BttnInfo = "buy";
    params->BttnIcon = price.first;
    params->BttnPrice = std::to_string(price.second);
    _signals->Fire(OpenWindowSignal{UniversalInformationWindowParams::WindowName, params});
}

void CommerceWindowController::OnBuySlot() {
    if (!BuySlot()) return;
    _boxes->SetCount(OffersCount() + 1);
    _boxes->ScrollTo(OffersCount(), 1);
    // The index is clamped to the last full view: with 10 offers there are 11 boxes, and a step of
    // 8 gives 3.
    SetScrollIndex(OffersCount());
}

// ---- Scrolling

void CommerceWindowController::ScrollBy(int boxes) {
    SetScrollIndex(_currentScrollIndex + boxes);
    _boxes->ScrollTo(_currentScrollIndex, 0, 1 / scrollSpeed);
}

void CommerceWindowController::SetScrollIndex(int index) {
    // The furthest start that still fills the view. With 20 boxes and a step of 8 it is 12, so an
    // arrow press at 8 goes to 12 and not 16. With 8 boxes or fewer it is 0, and both arrows are
    // hidden.
    const int last = std::max(_boxes->Count() - _scrollStep, 0);
    _currentScrollIndex = std::clamp(index, 0, last);
    _arrowPrevios->Object().SetActive(_currentScrollIndex > 0);
    _arrowNext->Object().SetActive(_currentScrollIndex < last);
}

}  // namespace Ombrel::Tuppet
