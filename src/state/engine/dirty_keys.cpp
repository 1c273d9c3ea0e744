/*
 * Unmarks pushed keys, comparing revisions: marked at 7, a key survives a push that collected at
 * 5.
 */
#include "state/engine/dirty_keys.h"

namespace Ombrel::Engine {

void DirtyKeys::Remove(std::span<const std::string> keys, Revision collectedAt) {
    const std::unordered_set<std::string_view> pushed(keys.begin(), keys.end());
    _markedAt.RemoveIf([&](const auto& entry) { return entry.second <= collectedAt && pushed.contains(entry.first); });
}

}  // namespace Ombrel::Engine
