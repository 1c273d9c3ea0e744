/*
 * Does the counting that all record kinds share, and serializes each kind by its own set of keys.
 */
#include "state/engine/offers/purchase_scheme.h"

namespace Ombrel::Engine {

void IPurchaseScheme::CountPurchase(OfferTypes type, int timeBuy, int count) {
    OfferType = type;
    AddTo(BuyCount, count);
    LastBuyTime = timeBuy;
}

Value PurchaseScheme::Serialize() const { return ToValue(*this); }

Value ActionOfferPrivateScheme::Serialize() const { return ToValue(*this); }

}  // namespace Ombrel::Engine
