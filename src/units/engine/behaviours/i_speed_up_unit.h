#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "core/engine/utility/item_pairs.h"
#include "kit/base/wiring/inject.h"
#include "kit/scene/templates/interface_fields.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Engine {

struct BaseUnitPublicScheme;
class Countdown;
class IFormulasProvider;
class ITill;

/// A behaviour whose countdown the player can buy down.
class ISpeedUpUnit {
public:
    virtual std::string UnitId() const = 0;
    virtual const BaseUnitPublicScheme& UnitPublicData() const = 0;
    virtual Countdown& Timer() = 0;

    /// In the world: where the window points.
    virtual Vec2 GetUnitUpPosition() const = 0;

    /// Of the time that is left.
    ItemPair SpeedUpPrice();
    /// Takes that price and ends the wait, or changes nothing. The tag tells the till who sells it.
    [[nodiscard]] bool SpeedUp(const std::string& tag);

protected:
    ~ISpeedUpUnit() = default;

private:
    /// Saves and reports that the wait is over, for this price.
    virtual void EndWait(const ItemPair& price) = 0;

    Inject<ITill> _till;
    Inject<IFormulasProvider> _formulas;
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
