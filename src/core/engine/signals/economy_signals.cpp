/*
 * Builds the signals of the stock, checking or reducing their input so that handlers get complete
 * fields.
 */
#include "core/engine/signals/economy_signals.h"

namespace Ombrel::Engine {

SpentSignal::SpentSignal(ItemPairs materials, std::string mechanickTag)
    : Materials(std::move(materials)), MechanickTag(std::move(mechanickTag)) {
    // Reads the member, because the parameter has been moved from by now.
    if (MechanickTag.empty()) throw std::logic_error("mechanickTag can't be null");
}

StockChangedSignal::StockChangedSignal(std::string id, int count, bool isPlayTakeSound)
    : Id(std::move(id)), Count(count), IsPlayTakeSound(isPlayTakeSound) {}

StockChangedSignal::StockChangedSignal(const ItemPairs& items, bool isPlayTakeSound) {
    if (items.empty()) return;
    // Splits the pair into both fields: from ("wood", 5), ("stone", 2) come "wood" and 5.
    std::tie(Id, Count) = items.front();
    IsPlayTakeSound = isPlayTakeSound;
}

}  // namespace Ombrel::Engine
