#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "kit/base/records/ordered_map.h"

namespace Ombrel::Engine {

/// The keys of a model that the server does not have yet, in the order of their first marking.
///
/// A push takes time, and the player plays on. So every marking is numbered, and the answer to a push clears only
/// the keys whose last marking that push had seen.
class DirtyKeys {
public:
    /// The number of a marking; later ones are larger.
    using Revision = std::uint64_t;

    void Add(std::string_view key) { _markedAt.Set(key, ++_revision); }

    /// Removes those of the keys that were not marked again after `collectedAt`.
    void Remove(std::span<const std::string> keys, Revision collectedAt);

    void Clear() { _markedAt.Clear(); }

    bool Contains(std::string_view key) const { return _markedAt.Contains(key); }
    bool IsEmpty() const { return _markedAt.empty(); }
    std::vector<std::string> Keys() const { return _markedAt.Keys(); }
    Revision LastMarking() const { return _revision; }

private:
    OrderedMap<std::string, Revision> _markedAt;
    Revision _revision = 0;
};

}  // namespace Ombrel::Engine
