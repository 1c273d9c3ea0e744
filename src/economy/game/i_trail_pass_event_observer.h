#pragma once

#include <optional>

namespace Ombrel::Tuppet {

/// What the rest of the game asks about the trail pass. Look it up with `TryGet`: without it there is no pass.
class ITrailPassEventObserver {
public:
    virtual ~ITrailPassEventObserver() = default;

    /// A pass runs, and its paid track has been bought.
    virtual bool IsTrailPassPurchased() const = 0;

    /// The calendar id of the pass that runs for the player; none while no pass does.
    virtual std::optional<int> CurrentTrailPassId() const = 0;
};

}  // namespace Ombrel::Tuppet
