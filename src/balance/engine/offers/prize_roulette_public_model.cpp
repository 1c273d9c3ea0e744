/*
 * Looks up prize roulettes by an id given as text, though their section is keyed by number.
 */
#include "balance/engine/offers/prize_roulette_public_model.h"

namespace Ombrel::Engine {

std::vector<const PrizeRoulettePublicScheme*> PrizeRoulettePublicModel::GetActiveActions() const {
    return Content().Where(&PrizeRoulettePublicScheme::IsActive);
}

const PrizeRoulettePublicScheme* PrizeRoulettePublicModel::GetAction(std::string_view id) const {
    // Text that is no number is a plain miss, not an error.
    const std::optional<int> key = ParseInt(id);
    return key ? Content().Find(*key) : nullptr;
}

std::vector<const PrizeItemScheme*> PrizeRoulettePublicModel::GetAllPrizesOfAction(std::string_view id) const {
    const PrizeRoulettePublicScheme* roulette = GetAction(id);
    // `std::out_of_range` is a `std::logic_error`, so callers can catch either.
    if (!roulette) throw std::out_of_range(Format("There is no prize roulette {0}", id));
    return roulette->GetAllPrizes();
}

}  // namespace Ombrel::Engine
