/*
 * Interprets a bank product's raw card name on demand and describes the product for display as
 * text.
 */
#include "balance/game/offers/bank_purchases_public_model.h"

namespace Ombrel::Tuppet {

// Parses anew on each call, so an unknown card fails when it is asked for and not while the table
// is read. The exception thrown is a kind of std::logic_error, and its message names the product
// and the card.
OfferViewTypes BankPurchasePublicScheme::Type() const {
    const std::optional<OfferViewTypes> type = ParseEnum<OfferViewTypes>(RawType);
    if (!type) throw std::invalid_argument(Format("The bank's product {0} has the unknown card \"{1}\"", Id, RawType));
    return *type;
}

// Prints the raw card name instead of calling Type, so it also works for a product whose card is
// unknown.
std::string BankPurchasePublicScheme::ToText() const {
    return Format("[Type: {0}, Level: {1}, CurrencyType: {2}, Price: {3}, Discount: {4}]", RawType, Level,
                  EnumText(CurrencyType), Price, Discount);
}

}  // namespace Ombrel::Tuppet
