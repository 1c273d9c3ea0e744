#pragma once

#include "kit/scene/motion/tween.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {

class ISoundAdapter;
class UnitsManager;

/// Adding it lifts a unit off its cells; the unit comes down when it is removed. That happens on `GotDownUnitSignal`,
/// and when another unit is lifted.
class HoveringUnitBehaviour : public BaseUnitBehaviour {
protected:
    void Init() override;
    void Release() override;

private:
    void Rise();
    void Land();

    Inject<UnitsManager> _unitsManager;
    Inject<ISoundAdapter> _sound;

    Tween _rise;
    /// The other units are hidden, so this one hides too once it is down.
    bool _hide = false;
};

}  // namespace Ombrel::Engine
