/*
 * Fits saved lists to what the game holds in memory, and writes shelves back in order.
 */
#include "units/engine/schemes/production_schemes.h"

#include "kit/base/log.h"

namespace Ombrel::Engine {

void CraftStorage::ReadFrom(Reader& from) {
    std::vector<std::string> saved;
    Codec<decltype(saved)>::Read(from, saved);
    if (saved.size() > size()) Log::Warning("A workshop has {0} shelves, but {1} are saved", size(), saved.size());
    // Eight saved entries lose their last two, and four gain two empty ones, so the move below
    // fills each shelf exactly.
    saved.resize(size());
    std::ranges::move(saved, begin());
}

Value CraftStorage::ToValue() const {
    Value::List shelves;
    for (const std::string& id : *this) shelves.push_back(id.empty() ? Value() : Value(id));
    return shelves;
}

void AnimalFeedingUnitScheme::AfterReading() {
    for (int index = 0; Slot & slot : Slots) slot.Index = index++;
}

}  // namespace Ombrel::Engine
