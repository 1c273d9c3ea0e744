#pragma once

#include "kit/base/geometry.h"

namespace Ombrel::Kit {

/// The part of a parent's rectangle that a child is tied to, as fractions from its lower left corner.
/// In a template: a place ("TopLeft", "Centre"), an edge ("TopEdge", "LeftEdge"), "Fill", [x, y] or [x, y, x, y].
/// Where `Min` and `Max` differ, the child stretches with the parent.
struct Anchors {
    Vec2 Min{0.5f, 0.5f};
    Vec2 Max{0.5f, 0.5f};

    static Anchors At(Vec2 point) { return {point, point}; }
    static Anchors Fill() { return {{0, 0}, {1, 1}}; }

    bool operator==(const Anchors&) const = default;

    void ReadFrom(Reader& from);
    Value ToValue() const;
};

}  // namespace Ombrel::Kit
