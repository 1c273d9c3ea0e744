/*
 * Finds the next prize not yet won and sells it for the roulette's currency. Spin goes through
 * NextPrize and Roulette, and what has been won is kept in the private model, so the board itself
 * holds no progress.
 */
#include "offers/game/luck/prize_roulette_board.h"

#include "balance/engine/offers/prize_roulette_public_model.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "economy/game/rewards/drawn_prize.h"
#include "state/engine/offers/prize_roulette_private_model.h"
#include "ui/components/engine/buttons/i_till.h"

namespace Ombrel::Tuppet {

const PrizeRoulettePublicScheme& PrizeRouletteBoard::Roulette() const {
    if (const PrizeRoulettePublicScheme* roulette = _roulettes->GetAction(_actionId)) return *roulette;
    throw std::out_of_range(Format("There is no prize roulette {0}", _actionId));
}

const PrizeItemScheme* PrizeRouletteBoard::NextPrize() const {
    // This check comes first, so that an ended roulette gives null before Roulette(), which may
    // throw, is reached.
    if (!_boards->HasAction(_actionId)) return nullptr;
    for (const PrizeItemScheme* prize : Roulette().GetAllPrizes())
        if (!_boards->IsPrizeCompleted(_actionId, prize->Id)) return prize;
    return nullptr;
}

const PrizeItemScheme* PrizeRouletteBoard::Spin(DrawnPrize& prize) {
    const PrizeItemScheme* next = NextPrize();
    if (!next) return nullptr;
    const PrizeRoulettePublicScheme& roulette = Roulette();
    const std::optional<ItemPairs> reward = _rewards->GenerateReward(next->RewardKey);
    // The reward is made before paying, so a prize that yields none costs nothing. The prize is
    // marked as won only after payment.
    if (!reward || !_till->Take({{roulette.CurrencyId, next->Price}}, roulette.Title)) return nullptr;
    _boards->AddCompletedPrize(_actionId, next->Id);
    prize.Draw(RewardSignal(*reward, roulette.Title).SetChest({}));
    return next;
}

}  // namespace Ombrel::Tuppet
