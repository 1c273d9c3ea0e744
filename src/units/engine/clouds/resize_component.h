#pragma once

#include "kit/base/records/record.h"
#include "units/engine/pooled_unit_component.h"

namespace Ombrel::Engine {

/// A piece above a unit that grows as the camera draws back, so that it stays readable.
class ResizeComponent : public PooledUnitComponent {
protected:
    /// Each time that it comes into sight.
    virtual void OnShown() {}

    /// Follows the zoom, unless an animation has the scale.
    void CalculateScale();
    Vec2 TargetScale() const { return {_targetScale, _targetScale}; }

    void OnUpdate() override { CalculateScale(); }

    bool _isScaleAnimated = false;

private:
    void OnEnable() final {
        CalculateScale();
        OnShown();
    }

    /// The scale at the nearest zoom, what each unit of the camera's half height adds, and where that ends.
    float MinSize = 0.01f;
    float SizeStep = 0.0014f;
    float MaxSize = 0.01f;
    float _targetScale = 0.01f;

    RECORD_FRIEND(ResizeComponent);
};
RECORD(ResizeComponent, MinSize, SizeStep, MaxSize)

}  // namespace Ombrel::Engine
