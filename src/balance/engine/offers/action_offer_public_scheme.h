#pragma once

#include "balance/engine/offers/identified_entries.h"
#include "balance/engine/offers/offer_reward_scheme.h"
#include "balance/engine/section.h"

namespace Ombrel::Engine {

enum class ActionOfferPurchasingMethod { RealPayment, BuyForBucks };
ENUM_NAMES(ActionOfferPurchasingMethod, RealPayment, BuyForBucks)

struct ActionRewardItemScheme {
    std::string ToText() const;

    std::string Id;
    int Amount = 0;
};
RECORD(ActionRewardItemScheme, Id, Amount)

/// One of the things that an action sells.
struct ActionOfferPublicScheme : OfferRewardScheme {
    void Setup(const std::string& id) { Id = id; }
    std::string ToText() const;

    /// Also the id of its store product and of its reward template.
    std::string Id;
    /// The product's name in the store. What follows its last "." is the price for the payment statistics.
    std::string Token;
    ActionOfferPurchasingMethod PurchsingMethod = ActionOfferPurchasingMethod::RealPayment;
    /// In money or in hard currency, as the purchasing method says.
    float Price = 0;
    /// Percent.
    float Discount = 0;
    float Bonus = 0;
    /// How often it can be bought.
    int PurchasesNumber = 0;
    std::string Look;
    std::string CoinsIconPath;
    std::string BucksIconPath;
    /// Only stands in for a template that gives nothing: ask `OfferRewards` what this player gets.
    std::vector<ActionRewardItemScheme> RewardItemsData;
};
RECORD_DERIVED(ActionOfferPublicScheme, OfferRewardScheme, Id, Token, PurchsingMethod, Price, Discount, Bonus,
               PurchasesNumber, (Look, "lookScheme"), (CoinsIconPath, "coinsIcon"), (BucksIconPath, "bucksIcon"),
               RewardItemsData)

using ActionOffersPublicScheme = IdentifiedEntries<ActionOfferPublicScheme>;
extern const Section<ActionOffersPublicScheme> ActionOffersSection;

}  // namespace Ombrel::Engine
