#pragma once

#include "kit/base/geometry.h"

namespace Ombrel::Engine {

class AnimalsController;
class PropsController;

/// What the location and its fences need of whoever sells the closed zones. While none is bound, no zone opens.
class IGameZonesWorker {
public:
    virtual ~IGameZonesWorker() = default;

    /// A location stands, with its units. Both controllers live until `Unload`, which may also come without this.
    virtual void Initialize(PropsController& props, AnimalsController& animals, bool isInteractable) = 0;
    virtual void HideOpenedZonesProps() = 0;
    virtual void Unload() = 0;

    /// Offers the zone if it is for sale, as a tap on that point of it does.
    virtual void OnZoneClick(Vec2Int zone, Vec2 worldPoint) = 0;

    /// The zones whose opening has begun.
    virtual const std::vector<Vec2Int>& ZoneInProgress() const = 0;
};

}  // namespace Ombrel::Engine
