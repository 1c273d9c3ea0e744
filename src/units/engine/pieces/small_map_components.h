#pragma once

#include "kit/base/records/record.h"
#include "map/engine/input/input_handler.h"
#include "units/engine/pooled_unit_component.h"

namespace Ombrel::Engine {

/// The fireworks over a new building. They go off when the pool hands them out.
class FireworksUnitComponent : public PooledUnitComponent {
public:
    /// The seconds until the last spark is gone.
    float Duration = 0;
};
RECORD(FireworksUnitComponent, Duration)

/// A button in the world, which wins every tap on its `TapShape`.
class MapButtonComponent : public Component, public IClickable {
public:
    void OnClick() override;
    float GetY() const override { return std::numeric_limits<float>::lowest(); }

    std::function<void()> Click;
};

}  // namespace Ombrel::Engine
