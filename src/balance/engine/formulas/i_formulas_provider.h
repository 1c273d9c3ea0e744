#pragma once

#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Engine {

/// Prices that the engine's components ask the game for.
class IFormulasProvider {
public:
    virtual ~IFormulasProvider() = default;

    /// What it costs, in the hard currency, to skip these seconds.
    virtual int GetSpeedUpCost(int time) const = 0;
    /// The same with its currency.
    virtual ItemPair SpeedUpPrice(int time) const = 0;
};

}  // namespace Ombrel::Engine
