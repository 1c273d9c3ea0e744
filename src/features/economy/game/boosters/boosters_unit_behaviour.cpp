#include "core/engine/signals/window_signals.h"
#include "units/engine/behaviours/unit_behaviour_register.h"

namespace Ombrel::Tuppet {

/// A tap on its building opens the boosters' window.
class BoostersUnitBehaviour : public BaseUnitBehaviour {
    void OnClick() override { _signals->Fire(OpenWindowSignal{"Boosters/BoostersWindow"}); }
};
UNIT_BEHAVIOUR(BoostersUnitBehaviour, "BoostersUnit", Home)

}  // namespace Ombrel::Tuppet
