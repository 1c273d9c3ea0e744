#pragma once

#include "kit/base/geometry.h"
#include "kit/base/records/record.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {

/// A part of the world that a tap can hit; see `Scenery::ShapesAt`. It moves, scales and mirrors with its object.
class TapShape : public Component {
public:
    bool Holds(Vec2 worldPoint) const;

    /// Shifts the shape within its object's space.
    Vec2 Offset() const { return _offset; }
    void SetOffset(Vec2 offset) { _offset = offset; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    virtual bool HoldsLocal(Vec2 point) const = 0;

    Vec2 _offset;

    RECORD_FRIEND(TapShape);
};
RECORD(TapShape, _offset)

/// A box around the offset.
class TapBox : public TapShape {
public:
    Vec2 Size() const { return _size; }
    void SetSize(Vec2 size) { _size = size; }

private:
    bool HoldsLocal(Vec2 point) const override;

    Vec2 _size{1, 1};

    RECORD_FRIEND(TapBox);
};
RECORD_DERIVED(TapBox, TapShape, _size)

/// Closed paths, which may be concave; a path inside another is a hole. Without paths nothing is hit.
class TapPolygon : public TapShape {
public:
    using Outline = std::vector<Vec2>;

    const std::vector<Outline>& Paths() const { return _paths; }
    void SetPaths(std::vector<Outline> paths) { _paths = std::move(paths); }

private:
    bool HoldsLocal(Vec2 point) const override;

    std::vector<Outline> _paths;

    RECORD_FRIEND(TapPolygon);
};
RECORD_DERIVED(TapPolygon, TapShape, _paths)

/// The shape of whatever picture the `SpriteView` on its object shows: taps pass through the clear parts.
class TapSprite : public TapShape {
private:
    bool HoldsLocal(Vec2 point) const override;
};
RECORD_DERIVED(TapSprite, TapShape)

}  // namespace Ombrel::Kit
