#pragma once

#include "kit/canvas/layout/layout_rule.h"

namespace Ombrel::Kit {

/// A component that knows how much room its content needs: a label, or a layout group.
class IMeasurable {
public:
    /// With no more than `width` to wrap in.
    virtual Vec2 Measure(float width) const = 0;

protected:
    ~IMeasurable() = default;
};

enum class FittedSides { Width, Height, Both };
ENUM_NAMES(FittedSides, Width, Height, Both)

/// Sizes its rectangle to the label or layout group on the same object. In a template: `"fit": "Width"`.
class ContentFit : public LayoutRule {
private:
    void Apply() override;

    FittedSides _sides = FittedSides::Both;
    Vec2 _smallest;
    Vec2 _largest{100'000, 100'000};  // a text that reaches this width wraps or shrinks there

    RECORD_FRIEND(ContentFit);
};
RECORD(ContentFit, _sides, _smallest, _largest)

}  // namespace Ombrel::Kit
