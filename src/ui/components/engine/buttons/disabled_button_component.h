#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/canvas/grey_group.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Engine {

/// While this component is enabled, its object is grey and the button on it does not click. Without a button it
/// still greys. With `_showBlocked`, a tap on the grey button shakes it and lets its owner say why.
///
///     "DisabledButtonComponent": { "enabled": false, "_showBlocked": true }
class DisabledButtonComponent : public GreyGroup, public IPressable {
public:
    /// Null when the object has none.
    Kit::Button* Button() const { return Object().Get<Kit::Button>(); }

    void SetActionOnClick(std::function<void()> onClick) { _onClick = std::move(onClick); }

private:
    void OnEnable() override;
    void OnDisable() override;
    void OnPress(const Gesture&) override { _hasSeenPress = true; }
    void OnTap(const Gesture& gesture) override;

    bool _showBlocked = false;

    std::function<void()> _onClick;
    bool _hasSeenPress = false;
    Tween _shake;

    RECORD_FRIEND(DisabledButtonComponent);
};
RECORD(DisabledButtonComponent, _showBlocked)

}  // namespace Ombrel::Engine
