#pragma once

#include "kit/canvas/controls/slider.h"

namespace Ombrel::Engine {

/// A switch with a knob: a slider of two places, which every press flips.
class SlideToggle : public Slider {
public:
    bool IsOn() const { return GetValue() == Maximum(); }
    void SetOn(bool isOn) { SetValue(isOn ? Maximum() : Minimum()); }

    /// `onChanged` hears every later change. Each call adds one more listener.
    void Initialize(bool startValue, std::function<void(bool)> onChanged);

private:
    void OnCreate() override;
    void OnPress(const Gesture& gesture) override;
    bool DragsAtOnce() const override { return false; }
};
RECORD_DERIVED(SlideToggle, Slider)

}  // namespace Ombrel::Engine
