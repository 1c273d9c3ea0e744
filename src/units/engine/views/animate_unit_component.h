// What the moving parts of a unit's view can be asked to do.
#pragma once

namespace Ombrel::Engine {

/// `withTransition` asks for the way in or out before the loop, where the part has one.
class IAnimateUnitComponent {
public:
    virtual void PlayWork(bool withTransition) = 0;
    virtual void PlayIdle(bool withTransition) = 0;

protected:
    ~IAnimateUnitComponent() = default;
};

/// Has a look for each level or stage of its unit.
class IAnimateByStateUnitComponent : public virtual IAnimateUnitComponent {
public:
    virtual void SetState(int state) = 0;

protected:
    ~IAnimateByStateUnitComponent() = default;
};

/// Has to be told when its unit is mirrored.
class IFlipAnimateUnitComponent {
public:
    virtual void SetFlipRotation() = 0;

protected:
    ~IFlipAnimateUnitComponent() = default;
};

}  // namespace Ombrel::Engine
