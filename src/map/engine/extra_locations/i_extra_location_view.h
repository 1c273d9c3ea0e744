// An extra location is a small map of its own, with its own camera, that is shown in place of the town.
#pragma once

#include "assets/engine/pools/i_poolable_view.h"
#include "kit/base/geometry.h"

namespace Ombrel::Kit {
class Camera;
}

namespace Ombrel::Engine {

/// Marks the unit behaviour to which an extra location belongs.
class IExtraLocationBehaviour {
public:
    virtual ~IExtraLocationBehaviour() = default;
};

/// A component beside an extra location's camera that keeps it within an area.
class IExtraLocationCamera {
public:
    virtual void SetExtraLocationMapBounds(Rect area) = 0;

protected:
    ~IExtraLocationCamera() = default;
};

/// A place on an extra location.
class IExtraLocationUnit {
public:
    virtual const std::string& Id() const = 0;
    virtual Rect BoundsRect() const = 0;
    virtual std::string LocalizedTitle() const = 0;
    virtual std::optional<int> LevelAvailable() const = 0;
    virtual bool IsOpened() const = 0;

protected:
    ~IExtraLocationUnit() = default;
};

class IExtraLocationView : public IPoolableView {
public:
    virtual void Initialize(IExtraLocationBehaviour& owner, Camera& renderCamera) = 0;
    virtual std::vector<IExtraLocationUnit*> GetUnits() const = 0;
    virtual void UnInitialize() = 0;
};

}  // namespace Ombrel::Engine
