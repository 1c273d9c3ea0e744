#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/offers/identified_entries.h"

namespace Ombrel::Tuppet {

/// The bank's tabs: coins and hard currency.
enum class CurrencyTypes { Soft, Hard };
ENUM_NAMES(CurrencyTypes, Soft, Hard)

enum class OfferViewTypes {
    horizontal_beige,
    long_vertical_beige,
    long_vertical_blue,
    long_vertical_purple,
    long_vertical_yellow,
    middle_vertical_beige,
    middle_vertical_beige_only_other_screen,
};
ENUM_NAMES(OfferViewTypes, horizontal_beige, long_vertical_beige, long_vertical_blue, long_vertical_purple,
           long_vertical_yellow, middle_vertical_beige, middle_vertical_beige_only_other_screen)

/// How the bank shows one product.
struct BankPurchasePublicScheme {
    void Setup(const std::string& id) { Id = id; }

    /// The card. Throws `std::logic_error` when the balance names one that this version does not have.
    OfferViewTypes Type() const;
    std::string ToText() const;

    /// The product's id.
    std::string Id;
    std::string RawType;
    int Order = 0;
    std::string Title;
    std::string Picture;
    /// It is offered from this player level on.
    int Level = 0;
    CurrencyTypes CurrencyType = CurrencyTypes::Soft;
    /// How often it can be bought at each player level; 0 for no limit.
    int AvailableToBuy = 0;
    /// Money.
    float Price = 0;
    /// Percent.
    int Discount = 0;
};
RECORD(BankPurchasePublicScheme, (RawType, "type"), (Order, "order"), (Title, "title"), (Picture, "picture"),
       (Level, "level"), (CurrencyType, "currencyType"), (AvailableToBuy, "available_to_buy"), (Price, "price"),
       (Discount, "discount"))

using BankPurchasesPublicScheme = IdentifiedEntries<BankPurchasePublicScheme>;
extern const Section<BankPurchasesPublicScheme> BankPurchasesSection;

class BankPurchasesPublicModel : public BasePublicModel<BankPurchasesPublicScheme> {
public:
    BankPurchasesPublicModel() : BasePublicModel(BankPurchasesSection) {}

    /// Null when there is none.
    const BankPurchasePublicScheme* GetOffer(std::string_view id) const { return Content().Find(id); }
};

}  // namespace Ombrel::Tuppet
