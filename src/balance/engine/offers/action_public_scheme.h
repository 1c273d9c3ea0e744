#pragma once

#include "balance/engine/offers/action_offer_public_scheme.h"
#include "balance/engine/offers/timed_offer_public_scheme.h"
#include "balance/engine/section.h"

namespace Ombrel::Engine {

/// A `Trigger` action starts only from its trigger, never with the game.
enum class ActionTypes { FirstPay, SortingHat, LevelUp, Event, PayForHard, Offer, Trigger, Cycle };
ENUM_NAMES(ActionTypes, FirstPay, SortingHat, LevelUp, Event, PayForHard, Offer, Trigger, Cycle)

/// A special offer: a window that sells a few offers for a limited time.
struct ActionPublicScheme : TimedOfferPublicScheme {
    /// The players it is for, by their largest single payment.
    struct SegmentScheme {
        std::string ToText() const;

        std::string Id;
        float MinValue = 0;
        float MaxValue = 0;
    };

    void Setup(const std::string& id);
    bool HasNonZeroPaymentSegment() const { return PaymentSegment.MaxValue > 0; }
    std::string ToText() const;

    ActionTypes Type = ActionTypes::FirstPay;
    std::string Title;
    SegmentScheme PaymentSegment;
    /// Actions of one group do not run together.
    std::string ActionGroup;
    /// Purchases after which the action is bought out; with 0 or less, as many as its offers allow.
    int OverallBuyCount = 0;
    std::string Look;
    std::string Character;
    std::vector<ActionOfferPublicScheme> ActionOffers;
    /// An extra reward that the action's window shows.
    std::optional<ActionOfferPublicScheme> RedeemReward;
    /// The action starts no sooner than these seconds after the player's last payment.
    int TimeSinceLastPayment = 0;
};
RECORD(ActionPublicScheme::SegmentScheme, (Id, "id"), (MinValue, "minValue"), (MaxValue, "maxValue"))
RECORD_DERIVED(ActionPublicScheme, TimedOfferPublicScheme, (Type, "type"), (Title, "title"),
               (PaymentSegment, "paymentSegment"), (ActionGroup, "actionGroup"), (OverallBuyCount, "overallBuyCount"),
               (IconPath, "iconView"), (Look, "look"), (Character, "character"), (ActionOffers, "actionOffers"),
               (RedeemReward, "redeemReward"), (TimeSinceLastPayment, "timeSinceLastPayment"))

using ActionsPublicScheme = IdentifiedEntries<ActionPublicScheme>;
extern const Section<ActionsPublicScheme> ActionsSection;

}  // namespace Ombrel::Engine
