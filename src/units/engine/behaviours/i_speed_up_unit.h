#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "kit/scene/templates/interface_fields.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Engine {

struct BaseUnitPublicScheme;
class Countdown;

/// A behaviour whose countdown the player can buy down.
class ISpeedUpUnit {
public:
    virtual std::string UnitId() const = 0;
    virtual const BaseUnitPublicScheme& UnitPublicData() const = 0;

    /// Ends the wait, for the one window that sells the waits of all such units.
    virtual void SpeedUp(const std::string& currency, int price) = 0;
    virtual Countdown& Timer() = 0;

    /// In the world: where the window points.
    virtual Vec2 GetUnitUpPosition() const = 0;

protected:
    ~ISpeedUpUnit() = default;
};

/// A switch that a window shares with its opener, so that either can still change it while the window is open.
struct OverrideableFlag {
    bool overrideState = false;
};

/// For "SpeedUpWindow" and "BuildingSpeedUpWindow".
struct SpeedUpWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "SpeedUpWindow";
    static constexpr auto BuildingSpeedUpWindow = "BuildingSpeedUpWindow";

    SpeedUpWindowParams() { WindowBehaviourType = TypeOf<CowardlyWindowBehaviour>(); }

    InterfaceRef<ISpeedUpUnit> Unit;
    std::string titleKey;
    std::string unitId;
    /// The countdown runs under a booster, or under that of the season pass.
    bool isBoostedState = false;
    bool isTrailPassBoostedState = false;
    /// Where there is one, it says whether the window closes without its animation.
    std::shared_ptr<OverrideableFlag> OverrideableForceClose;
};

}  // namespace Ombrel::Engine
