/*
 * Carries a purchase from the request to the store's release of the payment. Purchase checks that
 * the product can be given and booked, then opens it at the store, which answers later through
 * OnPaid or OnFailed. A paid order is credited, marked in the player's state, booked and
 * announced. Its id then waits in a list until a successful push finds it saved, and only then is
 * the store told to finish it.
 */
#include "platform/engine/store/base_purchase_manager.h"

#include "balance/engine/offers/i_purchase_catalog.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/time/time_manager.h"
#include "kit/base/wiring/container.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/offers/purchase_private_model.h"

namespace Ombrel::Engine {

using enum PurchaseErrorCode;

// OnPaid asks the player's state whether an order was already credited, so that state has to be
// synchronised before the store gets its handlers.
BootDependencies BasePurchaseManager::Dependencies() const { return DependsOn<SyncManager, IPurchaseAdapter>(); }

Task<> BasePurchaseManager::InitializeAsync() {
    _store->SetHandlers(std::bind_front(&BasePurchaseManager::OnPaid, this),
                        std::bind_front(&BasePurchaseManager::OnFailed, this));
    _pushed = _signals->On<PushDataSuccessSignal>([this] { FinishSavedPayments(); });
    return {};
}

void BasePurchaseManager::Purchase(const std::string& productId) {
    const IPurchaseProduct* product = _catalog->Find(productId);
    if (!product) return OnFailed(UnknownPurchaseKey, productId, "");
    const std::string& token = product->Token();
    const std::optional<ItemPairs> goods = GoodsOf(*product);
    if (!goods || !CanBook(*product)) return OnFailed(ProductUnavailable, productId, token);

    // The reason is read before the store is asked, so it describes what the request met and not
    // what the attempt left behind.
    const PurchaseErrorCode refusal = IsPurchaseInProgress() ? ExistingPurchasePending
                                      : Initialized().Get()  ? ProductUnavailable
                                                             : ServiceNotReady;
    const bool isOpened = _store->Purchase({*product, *goods, _time->CurrentTime()});
    // Sent even when the store refused, so listeners see the start before the failure that
    // follows. The early returns above send a failure alone.
    _signals->FireGuarded(PurchaseProcessInited{productId, token});
    if (!isOpened) OnFailed(refusal, productId, token);
}

bool BasePurchaseManager::CanBook(const IPurchaseProduct& product) const {
    const auto canBook = [&](const IPurchaseBooking& booking) { return booking.CanBook(product); };
    return std::ranges::all_of(_container->All<IPurchaseBooking>(), canBook);
}

void BasePurchaseManager::OnPaid(const Payment& payment) {
    // The store delivers an order again until it is finished. One that is already credited gives
    // no goods and no announcement a second time; it only joins the list, and is finished at once
    // if its id is saved.
    if (_purchases->IsOrderCredited(payment.OrderId)) {
        _unfinished.push_back(payment.OrderId);
        return FinishSavedPayments();
    }

    const std::optional<SoldProduct> product = ProductOf(payment);
    if (product && TryBook(payment, *product)) return Announce(payment, *product);

    Log::Error("The payment for {0} cannot be credited, and is kept for the next start", payment.ProductId);
    // Unknown means that the product was found but could not be credited; the other code means
    // that the product itself could not be determined.
    OnFailed(product ? Unknown : UnknownPurchaseKey, payment.ProductId, product ? product->Token() : "");
}

std::optional<SoldProduct> BasePurchaseManager::ProductOf(const Payment& payment) {
    if (payment.Product) return payment.Product;
    const IPurchaseProduct* onSale = _catalog->Find(payment.ProductId);
    std::optional<ItemPairs> goods = onSale ? GoodsOfOldPayment(*onSale) : std::nullopt;
    // Such a payment kept no time of its beginning, so 0 stands where Purchase passes the current
    // time.
    return goods ? std::optional(SoldProduct(*onSale, std::move(*goods), 0)) : std::nullopt;
}

bool BasePurchaseManager::TryBook(const Payment& payment, const SoldProduct& product) {
    constexpr auto Context = "Booking a purchase failed";
    const auto bookings = _container->All<IPurchaseBooking>();
    try {
        // Asked again because the payment may arrive in a later run than its purchase, and after
        // the credit a refusal would come too late.
        if (!CanBook(product)) return false;
        for (IPurchaseBooking& booking : bookings) Guarded(Context, [&] { booking.BeforeCredit(product); });
        Credit(product, payment.IsRestored);
    } catch (...) {
        Log::Exception(Context, std::current_exception());
        // The order is not marked as credited on this path, so the next delivery tries the whole
        // booking again.
        return false;
    }

    // The goods are given and there is no way back, so a booking that fails does not stop the others.
    _purchases->SetOrderCredited(payment.OrderId);
    _unfinished.push_back(payment.OrderId);
    for (IPurchaseBooking& booking : bookings) Guarded(Context, [&] { booking.Book(product); });
    return true;
}

void BasePurchaseManager::Announce(const Payment& payment, const IPurchaseProduct& product) {
    // The store may have no data for the token; the purchase is then still announced, with the
    // default price and currency.
    const ProductMeta meta = _store->GetProductMeta(product.Token()).value_or(ProductMeta());
    _signals->FireGuarded(GameEventSignal(BaseGameEvents::Purchase)
                              .Add(EventParams::ID, payment.OrderId)
                              .Add(EventParams::Price, static_cast<float>(meta.Price))
                              .Add(EventParams::Token, payment.ProductId)
                              .Add(EventParams::CurrencyISO, meta.IsoCurrencyCode));
    OnComplete.FireGuarded(payment.ProductId);
    _signals->FireGuarded(PurchaseProcessSuccess{payment.ProductId, product.Token()});
}

void BasePurchaseManager::OnFailed(PurchaseErrorCode code, const std::string& productId, const std::string& token) {
    OnFail.FireGuarded(code, productId);
    Log::Message("Purchase fail with code {0}", EnumText(code));
    _signals->FireGuarded(PurchaseProcessFail{productId, token, code});
}

void BasePurchaseManager::FinishSavedPayments() {
    // The predicate also does the finishing: a saved order is closed at the store and leaves the
    // list, while an unsaved one stays for the next push.
    std::erase_if(_unfinished, [this](const std::string& orderId) {
        const bool isSaved = _purchases->IsOrderSaved(orderId);
        if (isSaved) _store->FinishPayment(orderId);
        return isSaved;
    });
}

std::optional<ProductMeta> BasePurchaseManager::GetProductMeta(std::string_view productId) const {
    const IPurchaseProduct* product = _catalog->Find(productId);
    return product ? _store->GetProductMeta(product->Token()) : std::nullopt;
}

std::string BasePurchaseManager::GetLocalizedPrice(std::string_view productId) const {
    const std::optional<ProductMeta> meta = GetProductMeta(productId);
    // A price of 4.9 in EUR reads "EUR 4.90"; without data from the store the text is empty.
    return meta ? Format("{0} {1:0.00}", meta->IsoCurrencyCode, meta->Price) : std::string();
}

}  // namespace Ombrel::Engine
