#include "platform/game/store/bonus_purchases_manager.h"

#include "balance/game/offers/bonus_purchases_public_model.h"
#include "core/engine/time/time_manager.h"
#include "core/game/currency_name.h"
#include "state/engine/offers/purchase_private_model.h"
#include "state/engine/player/base_player_model.h"

namespace Ombrel::Tuppet {
namespace {

int ShareOf(int amount, int percent) {
    const int exact = static_cast<int>(static_cast<float>(amount) / 100 * static_cast<float>(percent));
    return exact / 10 * 10;
}

}  // namespace

const BonusPurchasePublicItem* BonusPurchasesManager::GetActiveBonus() const {
    const bool isPayer = _purchases->IsPlayerDonate();
    const int now = _time->CurrentTime();
    const SavedMoment lastBuy = _purchases->GetLastBuyTime();
    const SavedMoment registered(_player->CreateTime());

    for (const BonusPurchasePublicItem& campaign : _campaigns->Content()) {
        if (campaign.IsDonat != isPayer || !registered.IsOver(now, campaign.RegistrationDelay)) continue;
        // The last second still counts to each.
        const bool hasEnded = campaign.Duration != 0 && lastBuy.IsOver(now, campaign.Duration + 1);
        if (isPayer && (!lastBuy.IsOver(now, campaign.LastBuyDelay + 1) || hasEnded)) continue;
        return &campaign;
    }
    return nullptr;
}

int BonusPurchasesManager::CalculateActiveBonus(int amount) const {
    const BonusPurchasePublicItem* campaign = GetActiveBonus();
    return campaign ? ShareOf(amount, campaign->Bonus) : amount;
}

ItemPairs BonusPurchasesManager::CalculateRewardByBonus(ItemPairs reward) const {
    const BonusPurchasePublicItem* campaign = GetActiveBonus();
    return campaign ? AddBonus(std::move(reward), campaign->Bonus) : reward;
}

ItemPairs BonusPurchasesManager::AddBonus(ItemPairs reward, int percent) {
    for (auto& [id, count] : reward)
        if (CurrencyName::IsCurrencySoftOrHard(id)) count += ShareOf(count, percent);
    return reward;
}

}  // namespace Ombrel::Tuppet
