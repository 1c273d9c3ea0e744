/*
 * Builds one catalog of everything on sale out of three sections. `Unpack` takes the bank's rows,
 * then adds a product for each action offer and each step of an unlimited offer. `Products` lists
 * the result in that order, as pointers into the model's content, so they must not outlive it.
 */
#include "balance/game/offers/purchases_public_model.h"

#include "balance/engine/offers/action_offer_public_scheme.h"
#include "balance/engine/offers/unlimited_offer_public_scheme.h"

namespace Ombrel::Tuppet {

PurchasePublicItem PurchasePublicItem::ForOffer(const std::string& id, const std::string& token) {
    // The order is left at its default of 0.
    PurchasePublicItem product;
    product._id = id;
    product._type = ActionOfferType;
    product._token = token;
    product._reward = id;
    return product;
}

std::vector<const IPurchaseProduct*> PurchasesPublicModel::Products() const {
    std::vector<const IPurchaseProduct*> products;
    for (const PurchasePublicItem& product : Content()) products.push_back(&product);
    return products;
}

std::shared_ptr<const PurchasesPublicScheme> PurchasesPublicModel::Unpack(const ISuperPublicScheme& document) const {
    // Checked first because the sections below are required ones, not optional.
    if (!document.HasConfigs()) return nullptr;

    std::vector<PurchasePublicItem> products;
    // Bank rows of the action offer type are dropped, since the loops below make such products
    // from the offers themselves. Keeping them could put the same id in the catalog twice.
    for (const PurchasePublicItem& product : *document.Require(PurchasesSection))
        if (product.Type() != PurchasePublicItem::ActionOfferType) products.push_back(product);

    for (const auto& [id, offer] : *document.Require(ActionOffersSection))
        products.push_back(PurchasePublicItem::ForOffer(id, offer.Token));

    // The chain as a whole is no product: its own id goes unused, and each step sells under its
    // own id and token.
    for (const auto& [id, offer] : *document.Require(UnlimitedOffersSection))
        for (const UnlimitedOfferRewardsPublicScheme& step : offer.Steps)
            products.push_back(PurchasePublicItem::ForOffer(step.Id, step.Token));

    return std::make_shared<PurchasesPublicScheme>(std::move(products));
}

}  // namespace Ombrel::Tuppet
