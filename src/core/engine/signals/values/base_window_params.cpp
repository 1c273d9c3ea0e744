#include "core/engine/signals/values/base_window_params.h"

#include "core/engine/utility/value_reading.h"

namespace Ombrel::Engine {

void BaseWindowParams::CopyBaseParams(const BaseWindowParams& other) {
    WindowBehaviourType = other.WindowBehaviourType;
    MissClickBehaviour = other.MissClickBehaviour;
    HudState = other.HudState;
    Weight = other.Weight;
    SpecialOptions = other.SpecialOptions;
    Parent = other.Parent;
    OnClose = other.OnClose;
    IgnoreSafeArea = other.IgnoreSafeArea;
    Force |= other.Force;
}

// A script's request is known for what it is before its window has read it.
bool BaseWindowParams::MustBeAnswered() const {
    return Force || TryGetValue<bool>(SpecialOptions, "Force").value_or(false);
}

}  // namespace Ombrel::Engine
