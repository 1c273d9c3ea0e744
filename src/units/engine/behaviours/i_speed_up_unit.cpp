/*
 * Sells the rest of a countdown at a price worked out from the time left.
 */
#include "units/engine/behaviours/i_speed_up_unit.h"

#include "balance/engine/formulas/i_formulas_provider.h"
#include "core/engine/time/countdown.h"
#include "ui/components/engine/buttons/i_till.h"

namespace Ombrel::Engine {

ItemPair ISpeedUpUnit::SpeedUpPrice() { return _formulas->SpeedUpPrice(Timer().TimeLeft()); }

bool ISpeedUpUnit::SpeedUp(const std::string& tag) {
    // Reckoned once, as the time runs on: the till and `EndWait` get the same price.
    const ItemPair price = SpeedUpPrice();
    if (!Timer().IsPlaying() || !_till->Take({price}, tag)) return false;
    EndWait(price);
    return true;
}

}  // namespace Ombrel::Engine
