#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/indexed_list.h"
#include "balance/engine/offers/i_purchase_catalog.h"

namespace Ombrel::Tuppet {

class PurchasePublicItem : public IPurchaseProduct {
public:
    static constexpr std::string_view ActionOfferType = "actionOffer";

    /// The product of an action's offer or of a chain's step, whose reward template has the same id.
    static PurchasePublicItem ForOffer(const std::string& id, const std::string& token);

    const std::string& ProductID() const override { return _id; }
    const std::string& Type() const override { return _type; }
    const std::string& Token() const override { return _token; }
    int Order() const override { return _order; }
    const std::string& Reward() const override { return _reward; }

private:
    RECORD_FRIEND(PurchasePublicItem);

    std::string _id;
    std::string _type;
    std::string _token;
    int _order = 0;
    std::string _reward;
};
RECORD(PurchasePublicItem, (_id, "id"), (_type, "type"), (_token, "token"), (_order, "order"), (_reward, "reward"))

using PurchasesPublicScheme = IndexedList<PurchasePublicItem, &PurchasePublicItem::ProductID>;
extern const Section<PurchasesPublicScheme> PurchasesSection;

/// All that can be bought: the bank's products, then every offer of an action, then every step of an unlimited offer.
class PurchasesPublicModel : public BasePublicModel<PurchasesPublicScheme>, public IPurchaseCatalog {
public:
    PurchasesPublicModel() : BasePublicModel(PurchasesSection) {}

    std::vector<const IPurchaseProduct*> Products() const override;
    const IPurchaseProduct* Find(std::string_view productId) const override { return Content().Find(productId); }

private:
    std::shared_ptr<const PurchasesPublicScheme> Unpack(const ISuperPublicScheme& document) const override;
};

}  // namespace Ombrel::Tuppet
