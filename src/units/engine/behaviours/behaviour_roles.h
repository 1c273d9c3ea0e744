// The roles by which a unit's behaviours are found: `unit.GetBehaviourByInterface<IRelocateUnitBehaviour>()`.
#pragma once

#include "kit/base/geometry.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {
class SpriteView;
}

namespace Ombrel::Engine {

/// Gets the taps on the unit's views, and decides whether its behaviours hear of them.
class IClickHandlerBehaviour {
public:
    virtual void OnClickHandler() = 0;
    virtual void OnTouchDownHandler() = 0;

protected:
    ~IClickHandlerBehaviour() = default;
};

/// Shows one of the unit's views.
class IUnitViewBehaviour {
public:
    /// Makes the views match `UnitController::GetIsFlipedState`.
    virtual void FlipView() = 0;

    /// The pictures of the view that is shown.
    virtual const std::vector<Ref<SpriteView>>& Renderers() const = 0;

protected:
    ~IUnitViewBehaviour() = default;
};

/// Moves a lifted unit.
class IRelocateUnitBehaviour {
public:
    /// Both put the unit down, which removes the behaviour.
    virtual void AcceptRelocate() = 0;
    virtual void DiscardRelocate() = 0;

    virtual void RotateUnit() = 0;
    virtual bool CanBePlacedHere() const = 0;

    /// In the world.
    virtual Vec2 GetUnitCenterPosition() const = 0;
    virtual Vec2 GetUnitUpPosition() const = 0;

protected:
    ~IRelocateUnitBehaviour() = default;
};

/// A behaviour or a part of a view that looks different while its unit is moved.
class IRelocationObserver {
public:
    virtual void OnRelocationStarted() {}
    virtual void OnRelocationEnded() {}

protected:
    ~IRelocationObserver() = default;
};

/// Lets the player try skins while the unit is lifted.
class ISkinableUnitBehaviour {
public:
    virtual void SetSkin(int index) = 0;
    /// In the edit mode an accepted skin is only worn, until one of the two below decides.
    virtual void AcceptSkin() = 0;
    virtual void DiscardSkin() = 0;
    virtual void SaveSkin() = 0;
    virtual void ReturnToSavedSkin() = 0;
    virtual std::vector<std::string> GetSkinsPreview() const = 0;

protected:
    ~ISkinableUnitBehaviour() = default;
};

/// Its unit cannot be turned.
class IClumsy {
protected:
    ~IClumsy() = default;
};

}  // namespace Ombrel::Engine
