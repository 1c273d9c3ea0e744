#pragma once

#include "balance/engine/offers/identified_entries.h"
#include "balance/engine/offers/offer_reward_scheme.h"
#include "balance/engine/offers/timed_offer_public_scheme.h"
#include "balance/engine/section.h"

namespace Ombrel::Engine {

enum class UnlimitedOfferTypes { FirstPay, SortingHat, LevelUp, Event, PayForHard, Offer, Trigger, Unlim };
ENUM_NAMES(UnlimitedOfferTypes, FirstPay, SortingHat, LevelUp, Event, PayForHard, Offer, Trigger, Unlim)

enum class UnlimitedOfferShowTypes { InOrder, All };
ENUM_NAMES(UnlimitedOfferShowTypes, InOrder, All)

enum class UnlimitedOfferPurchasingMethod { RealPayment, WatchingAds, BuyForBucks, GetItFree };
ENUM_NAMES(UnlimitedOfferPurchasingMethod, RealPayment, WatchingAds, BuyForBucks, GetItFree)

/// One step of an unlimited offer.
struct UnlimitedOfferRewardsPublicScheme : OfferRewardScheme {
    /// Also the id of its store product and of its reward template.
    std::string Id;
    std::string Status;
    UnlimitedOfferPurchasingMethod PurchasingMethod = UnlimitedOfferPurchasingMethod::RealPayment;
    /// In money or in hard currency, as the purchasing method says.
    float Price = 0;
    float Discount = 0;
    float Bonus = 0;
    std::string Token;
    std::string Look;
    std::string CoinsIconPath;
    std::string BucksIconPath;
    /// Only stands in for a template that gives nothing: ask `OfferRewards` what this player gets.
    std::vector<std::pair<std::string, int>> RewardItemsData;
};
RECORD_DERIVED(UnlimitedOfferRewardsPublicScheme, OfferRewardScheme, (Id, "id"), (Status, "status"),
               (PurchasingMethod, "purchasing_Method"), (Price, "price"), (Discount, "discount"), (Bonus, "bonus"),
               (Token, "token"), (Look, "lookScheme"), (CoinsIconPath, "coinsIconPath"),
               (BucksIconPath, "bucksIconPath"), RewardItemsData)

/// A chain of rewards that are sold one after the other.
struct UnlimitedOfferPublicScheme : TimedOfferPublicScheme {
    /// The players it is for, by their largest single payment.
    struct SegmentScheme {
        std::string ToText() const;

        float MinValue = 0;
        float MaxValue = 0;
        std::string SegmentType;
    };

    void Setup(const std::string& id);
    bool HasNonZeroPaymentSegment() const { return PaymentSegment.MaxValue > 0; }
    std::string ToText() const;

    std::string Status;
    UnlimitedOfferTypes Type = UnlimitedOfferTypes::FirstPay;
    std::string Title;
    SegmentScheme PaymentSegment;
    UnlimitedOfferShowTypes ShowType = UnlimitedOfferShowTypes::InOrder;
    /// In the order of buying.
    std::vector<UnlimitedOfferRewardsPublicScheme> Steps;
};
RECORD(UnlimitedOfferPublicScheme::SegmentScheme, (MinValue, "minValue"), (MaxValue, "maxValue"),
       (SegmentType, "segmentType"))
RECORD_DERIVED(UnlimitedOfferPublicScheme, TimedOfferPublicScheme, (Status, "status"), (Type, "type"), Title,
               (PaymentSegment, "paymentSegment"), (ShowType, "showType"), (Steps, "offer_rewards"), (IconPath, "icon"))

using UnlimitedOffersPublicScheme = IdentifiedEntries<UnlimitedOfferPublicScheme>;
extern const Section<UnlimitedOffersPublicScheme> UnlimitedOffersSection;

}  // namespace Ombrel::Engine
