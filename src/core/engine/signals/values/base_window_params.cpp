#include "core/engine/signals/values/base_window_params.h"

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
}

}  // namespace Ombrel::Engine
