#pragma once

namespace Ombrel::Engine {

/// A unit's behaviour. On the first cell of a fenced zone, its unit takes the place of the fence object.
class IPointOfInteresting {
public:
    virtual void SetInteractable(bool isInteractable) = 0;

protected:
    ~IPointOfInteresting() = default;
};

}  // namespace Ombrel::Engine
