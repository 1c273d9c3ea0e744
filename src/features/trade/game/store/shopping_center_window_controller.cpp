/*
 * Lays the store's offers out on pages of eight cells, followed by a slot for sale while the store
 * may still grow. UpdateContent is the common way to redraw: it adds missing pages, notes whether
 * tickets are held and asks ViewOf for each cell. A press goes through OnBuyOfferHandler to the
 * base class, and a finished sale comes back in OnOfferSold. `_isForOneCoin` and `_showsTickets`
 * tell how the cells were last drawn, and so decide whether one sale changes the others.
 */
#include "features/trade/game/store/shopping_center_window_controller.h"

#include "assets/game/sfx.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/application_signals.h"
#include "core/game/currency_name.h"
#include "economy/game/i_trail_pass_event_observer.h"
#include "kit/base/numbers.h"
#include "kit/canvas/controls/button.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {
namespace {

using Kind = ShoppingCellParams::Kind;

constexpr auto Ticket = CurrencyName::TicketsID::MALL_TICKET;
constexpr int PerPage = ShoppingCenterPage::CellCount;

}  // namespace

COMPONENT(ShoppingCenterPage)
COMPONENT(ShoppingCenterWindowController)

void ShoppingCenterWindowController::ShowStore() {
    _warehouse.StartOverAfterWindow();
    StartSelling();
    _horisontalScrollWithDots->SelectElement(0, true);
    KeepWhileOpen(_signals->On<ChangeGameStateSignal>([this] { StartSelling(); }));
    PlayWindowSound(SFX::UI().ShoppingCente.ShoppingCenterMechanicWindow);
}

void ShoppingCenterWindowController::StartSelling() {
    // Set before the redraw, because ViewOf and GetOfferPrice read it.
    _isForOneCoin = _gameManager->IsTutorialState();
    UpdateContent(false);
}

// ---- The shelves

int ShoppingCenterWindowController::CellCount() {
    // With a limit of 20, 19 offers make 20 cells, and 20 offers make 20 as well, since nothing is
    // left to sell.
    return OffersCount() + (OffersCount() < Store().Settings().MaxSlotsCount ? 1 : 0);
}

void ShoppingCenterWindowController::CreatePage() {
    // Rounds up: 8 cells need (8 + 7) / 8 = 1 page, and 9 need 16 / 8 = 2.
    const int pageCount = (CellCount() + PerPage - 1) / PerPage;
    // Pages are never taken away. When there are fewer cells than places, UpdateContent hides the
    // rest.
    if (std::ssize(_snapPageList) >= pageCount) return;
    HorizontalScrollWithDots& scroll = *_horisontalScrollWithDots;
    while (std::ssize(_snapPageList) < pageCount) {
        SceneObject& page = CopyOf(*_snapPageToInstantiate, scroll.PagesParent(), false);
        page.SetName(Format("Page{0}", _snapPageList.size()));
        _snapPageList.emplace_back(page.Get<ShoppingCenterPage>());
    }

    HorizontalScrollWithDots::Params pages;
    for (const auto& page : _snapPageList) pages.List.push_back(page.Get());
    scroll.SetupContent(pages, scroll.GetCurrentIndex());
    scroll.SelectElement(scroll.GetCurrentIndex(), true);
}

ShoppingCenterCell& ShoppingCenterWindowController::CellAt(int index) const {
    // Index 11 is place 3 of page 1. An index beyond the existing pages throws, so CreatePage has
    // to come first.
    return _snapPageList.at(index / PerPage)->Cell(index % PerPage);
}

void ShoppingCenterWindowController::UpdateContent(bool isAnimated, int leftOut) {
    if (!HasStore()) return;
    CreatePage();
    _showsTickets = _stock->HasItem(Ticket);
    // Runs over every place on the pages, not just CellCount(), so that places no longer used are
    // hidden. Only offers on sale are animated; sold places and the slot for sale are drawn at
    // once.
    for (int index = 0; index < std::ssize(_snapPageList) * PerPage; ++index) {
        if (index == leftOut) continue;
        if (index >= CellCount())
            CellAt(index).Object().SetActive(false);
        else if (isAnimated && IsOnSale(index))
            CellAt(index).UpdateView(ViewOf(index));
        else
            CellAt(index).SetView(ViewOf(index));
    }
}

ShoppingCellParams ShoppingCenterWindowController::ViewOf(int index) {
    // Has to come before OfferAt, which throws for the slot that is for sale.
    if (index >= OffersCount())
        return {.View = Kind::NewSlot, .Price = Store().CalculateNextSlotPrice(), .OnBoxPress = [this] {
                    OnBuyNewSlotHandler();
                }};
    if (!IsOnSale(index)) return {.View = Kind::Sold};

    const CommerceOfferScheme& offer = OfferAt(index);
    if (offer.IsAdvertising)
        return {.View = Kind::Ads, .Offer = offer.Pair(), .OnBoxPress = [this, index] {
                    ShowAds(index, CellAt(index).IconPosition());
                }};
    // The count is the one at the time of drawing and settles how the cell is paid for. In a
    // tutorial it is taken as 0, so that the price of one coin applies.
    const int tickets = _isForOneCoin ? 0 : _stock->TotalCount(Ticket);
    const Deed buy{[this, index, tickets] { OnBuyOfferHandler(index, tickets > 0); },
                   [this, index] { return IsOnSale(index); }};
    if (tickets > 0) return {Kind::Ticket, offer.Pair(), {Ticket, tickets}, false, buy};
    // A discount of the season ends with it.
    const auto price = [this, index] { return GetOfferPrice(OfferAt(index)); };
    return {Kind::Sell, offer.Pair(), price, _isForOneCoin, buy};
}

ItemPair ShoppingCenterWindowController::GetOfferPrice(const CommerceOfferScheme& offer) const {
    if (_isForOneCoin) return {CurrencyName::Soft, 1};
    const auto [currency, price] = _prices.Of(offer);
    if (!_trailPass->IsTrailPassPurchased()) return {currency, price};
    // The stronger boost wins and the two don't add up: a price of 33 becomes 26.4 and so 26 with
    // the second, or 29.7 and so 30 with the first alone. Neither counts without a purchased pass.
    const float factor = _stock->HasItem("qv_boost_mall_2") ? 0.8f : _stock->HasItem("qv_boost_mall_1") ? 0.9f : 1;
    return {currency, RoundEven(static_cast<float>(price) * factor)};
}

// ---- Buying

void ShoppingCenterWindowController::OnBuyOfferHandler(int index, bool isUseTicket) {
    if (!IsOnSale(index)) return;
    // The tickets may have gone since the cell was drawn. Then the cells turn to their prices and
    // nothing is bought, so the player isn't charged a currency the cell didn't show.
    if (isUseTicket && !_stock->HasItem(Ticket)) return UpdateContent(true);
    const ItemPair price = isUseTicket ? ItemPair{Ticket, 1} : GetOfferPrice(OfferAt(index));
    BuyOffer(index, price, CellAt(index).IconPosition(), CellAt(index).HintPosition());
}

void ShoppingCenterWindowController::OnOfferSold(int index) {
    CellAt(index).ShowView(ViewOf(index));
    // The other cells count the tickets, and turn to their own prices after the last one, or after the gift of a
    // lesson.
    const bool wasForOneCoin = std::exchange(_isForOneCoin, false);
    // The sold cell is left out, as a redraw would disturb its pop. The others are animated only
    // if no ticket is left and their kind of price changes; otherwise just the count differs.
    // UpdateContent also refreshes `_showsTickets`, so later sales without tickets skip this.
    if (_showsTickets || wasForOneCoin) UpdateContent(!_stock->HasItem(Ticket), index);
}

void ShoppingCenterWindowController::OnBuyNewSlotHandler() {
    if (!BuySlot()) return;
    // The redraw comes first, since the new slot can need another page: 7 offers and a slot for
    // sale fill one page, 8 and a slot need two. Only then can CellAt reach every cell.
    UpdateContent(false);
    if (OffersCount() > 0) CellAt(OffersCount() - 1).ShowView(ViewOf(OffersCount() - 1));
}

}  // namespace Ombrel::Tuppet
