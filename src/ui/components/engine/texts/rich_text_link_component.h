#pragma once

#include "kit/canvas/pointer/gesture.h"
#include "kit/canvas/widget.h"

namespace Ombrel::Engine {

/// Opens the links of the label on its object, `<link="https://...">words</link>`. Texts may come from outside, so
/// only web pages are opened. Between the links, taps go to what lies behind.
class RichTextLinkComponent : public Widget, public IPressable {
protected:
    /// Hands a web address to the platform.
    virtual void Open(const std::string& address);

private:
    bool StopsPointer(Vec2 worldPoint) const override { return !LinkAt(worldPoint).empty(); }
    void OnTap(const Gesture& gesture) override;
    std::string LinkAt(Vec2 worldPoint) const;
};

}  // namespace Ombrel::Engine
