#pragma once

#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {
class IRewardTemplateProvider;
class ITill;
struct PrizeItemScheme;
class PrizeRoulettePrivateModel;
class PrizeRoulettePublicModel;
struct PrizeRoulettePublicScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class DrawnPrize;

/// The player's board of one prize roulette. Its prizes are won in the order of the balance.
class PrizeRouletteBoard {
public:
    explicit PrizeRouletteBoard(std::string actionId = {}) : _actionId(std::move(actionId)) {}

    /// Throws when a new balance no longer has it.
    const PrizeRoulettePublicScheme& Roulette() const;
    /// None when everything is won or the roulette has ended.
    const PrizeItemScheme* NextPrize() const;
    /// Takes the price of the next prize and gives that, which `prize` shows when the light stands still. None where
    /// there is no prize left, or the player cannot pay.
    const PrizeItemScheme* Spin(DrawnPrize& prize);

private:
    std::string _actionId;
    Inject<PrizeRoulettePublicModel> _roulettes;
    Inject<PrizeRoulettePrivateModel> _boards;
    Inject<IRewardTemplateProvider> _rewards;
    Inject<ITill> _till;
};

}  // namespace Ombrel::Tuppet
