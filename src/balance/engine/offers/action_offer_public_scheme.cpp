/*
 * Writes an offer or a reward item as one line of text; the offer's line leaves out some fields,
 * such as `Token` and `RewardItemsData`.
 */
#include "balance/engine/offers/action_offer_public_scheme.h"

namespace Ombrel::Engine {

std::string ActionRewardItemScheme::ToText() const { return Format("[Id: {0}, Amount: {1}]", Id, Amount); }

std::string ActionOfferPublicScheme::ToText() const {
    return Format("[Id: {0}, Price: {1}, Discount: {2}, Bonus: {3}, PurchasesNumber: {4}, Look: {5}]", Id, Price,
                  Discount, Bonus, PurchasesNumber, Look);
}

}  // namespace Ombrel::Engine
