#pragma once

#include "balance/engine/offers/prize_roulette_public_scheme.h"
#include "balance/engine/server_filter.h"

namespace Ombrel::Engine {

class PrizeRoulettePublicModel : public ServerFilteredPublicModel<PrizeRoulettesPublicScheme> {
public:
    PrizeRoulettePublicModel() : ServerFilteredPublicModel(PrizeRoulettesSection) {}

    std::vector<const PrizeRoulettePublicScheme*> GetActiveActions() const;
    /// Null when there is none.
    const PrizeRoulettePublicScheme* GetAction(std::string_view id) const;
    /// Throws `std::logic_error` for a roulette that does not exist.
    std::vector<const PrizeItemScheme*> GetAllPrizesOfAction(std::string_view id) const;
};

}  // namespace Ombrel::Engine
