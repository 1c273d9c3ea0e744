#pragma once

#include "kit/base/date_time.h"
#include "state/engine/offers/purchase_scheme.h"

namespace Ombrel::Engine {

enum class ActiveUnlimitedOfferStates {
    /// Over, or not running.
    None,
    Pending,
    InAction,
};
ENUM_NAMES(ActiveUnlimitedOfferStates, None, Pending, InAction)

/// One run of an unlimited offer, as its manager hands it in.
struct UnlimitedOfferRun {
    ActiveUnlimitedOfferStates State = ActiveUnlimitedOfferStates::None;
    DateTime StartDate = {};
    DateTime EndDate = {};
    /// Seconds.
    int Duration = 0;
    int MaxPurchasesNumber = 0;
    /// Seconds of pause before the next run; with 0 or less there is none.
    int Periodicity = 0;
    /// A clock that went back has put another start in place of this one, which counts again from its day on.
    DateTime ReplacedStart = {};
};

/// An unlimited offer that is observed for this player. Its operations mark nothing.
struct UnlimitedOfferPrivateScheme : IPurchaseScheme, UnlimitedOfferRun {
    using Data = UnlimitedOfferRun;

    void Update(const Data& run) { static_cast<Data&>(*this) = run; }

    /// Also moves on along the chain.
    void IncreaseBuy(int timeBuy, int count) override;
    Value Serialize() const override;
    std::string ToText() const;

    /// The index of the step that comes next. Only purchases change it.
    int CurrentOfferReward = 0;
};
RECORD(UnlimitedOfferPrivateScheme, Id, State, StartDate, EndDate, Duration, LastBuyTime, BuyCount, MaxPurchasesNumber,
       Periodicity, OfferType, CurrentOfferReward, ReplacedStart)

}  // namespace Ombrel::Engine
