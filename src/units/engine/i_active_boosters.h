#pragma once

namespace Ombrel::Engine {

/// What the map asks about boosters. The rest is in `IBoosterManager`.
class IActiveBoosters {
public:
    virtual ~IActiveBoosters() = default;

    /// Whether the booster counts as active at that game time; without one, now.
    virtual bool TryGetBoosterById(std::string_view id, std::optional<int> time = {}) const = 0;
};

}  // namespace Ombrel::Engine
