#pragma once

#include <optional>

namespace Ombrel::Tuppet {

/// What the rest of the game asks about the trail pass. Look it up with `TryGet`: without it there is no pass.
class ITrailPassEventObserver {
public:
    virtual ~ITrailPassEventObserver() = default;

    /// A pass runs, and its paid track has been bought.
    virtual bool IsTrailPassPurchased() const = 0;

    /// The number of the running pass in the balance; none while no pass runs.
    virtual std::optional<int> CurrentTrailPassId() const = 0;
};

}  // namespace Ombrel::Tuppet
