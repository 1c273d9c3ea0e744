#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

/// When bought currency comes with an extra share. Times are seconds.
struct BonusPurchasePublicItem {
    /// The rule applies no sooner than this after the account was made.
    int RegistrationDelay = 0;
    /// For payers: more than this must have passed since their last purchase.
    int LastBuyDelay = 0;
    /// Percent.
    int Bonus = 0;
    /// For payers: the rule ends this long after their last purchase; 0 for never.
    int Duration = 0;
    /// Whether the rule is for players who have bought something, or for those who never did.
    bool IsDonat = false;
};
RECORD(BonusPurchasePublicItem, (RegistrationDelay, "registrationDelay"), (LastBuyDelay, "lastBuyDelay"),
       (Bonus, "bonus"), (Duration, "duration"), (IsDonat, "isDonat"))

/// The first rule that fits counts.
using BonusPurchasesPublicScheme = std::vector<BonusPurchasePublicItem>;
extern const Section<BonusPurchasesPublicScheme> BonusPurchasesSection;

class BonusPurchasesPublicModel : public BasePublicModel<BonusPurchasesPublicScheme> {
public:
    BonusPurchasesPublicModel() : BasePublicModel(BonusPurchasesSection) {}
};

}  // namespace Ombrel::Tuppet
