#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {
class BasePlayerModel;
class PurchasePrivateModel;
class TimeManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class BonusPurchasesPublicModel;
struct BonusPurchasePublicItem;

/// The extra share of coins and bucks that comes with a pack from the bank: for those who have never paid, and for
/// those who have not paid for long.
class BonusPurchasesManager {
public:
    /// The campaign that holds for this player now; null when none does.
    const BonusPurchasePublicItem* GetActiveBonus() const;
    /// What is added to this amount: whole tens. Without a campaign it is the amount itself, so ask for one first.
    int CalculateActiveBonus(int amount) const;
    /// The same, but 0 without a campaign, and for an amount of which the share is less than ten.
    int Extra(int amount) const { return GetActiveBonus() ? CalculateActiveBonus(amount) : 0; }

    /// The same items, with the bonus that holds now added to coins and bucks.
    ItemPairs CalculateRewardByBonus(ItemPairs reward) const;
    static ItemPairs AddBonus(ItemPairs reward, int percent);

private:
    Inject<BonusPurchasesPublicModel> _campaigns;
    Inject<PurchasePrivateModel> _purchases;
    Inject<BasePlayerModel> _player;
    Inject<TimeManager> _time;
};

}  // namespace Ombrel::Tuppet
