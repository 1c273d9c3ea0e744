#pragma once

#include "kit/base/record.h"
#include "kit/device/pictures/affine.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {

class Painter;

/// From back to front.
enum class SortingLayer { Ground, Shadow, Unit, OverUnit, Sky };
ENUM_NAMES(SortingLayer, Ground, Shadow, Unit, OverUnit, Sky)

/// Something with a place in the drawing order of the world: by sorting layer, then by order, then by ground line
/// (what stands lower is in front).
class Sorted : public Component {
public:
    explicit Sorted(SortingLayer layer = SortingLayer::Unit) : _sortingLayer(layer) {}

    SortingLayer GetSortingLayer() const { return _sortingLayer; }
    void SetSortingLayer(SortingLayer layer) { Change(_sortingLayer, layer); }
    int Order() const { return _order; }
    void SetOrder(int order) { Change(_order, order); }

    /// The world y of the object, plus the depth: a depth below 0 brings a thing forward without moving it.
    float GroundLine() const;
    void SetDepth(float depth) { Change(_depth, depth); }

private:
    SortingLayer _sortingLayer;
    int _order = 0;
    float _depth = 0;

    RECORD_FRIEND(Sorted);
};
RECORD(Sorted, _sortingLayer, _order, _depth)

/// Draws all that is on and below its object as one thing: nothing else comes between the parts. Among themselves
/// they go by sorting layer, then by order, then by their order in the tree.
class DrawGroup : public Sorted {
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void RegroupMembers();
};
RECORD_DERIVED(DrawGroup, Sorted)

/// Marks a component that itself draws the drawables below its object, as a canvas does. Cameras leave them alone.
class IDrawsBranch {
protected:
    ~IDrawsBranch() = default;
};

/// The base of all that cameras draw. A subclass that overrides one of the hooks here calls this version too.
class Drawable : public Sorted {
public:
    using Sorted::Sorted;

    /// In the object's space. Nothing is drawn while they lie outside the camera's view.
    virtual Rect LocalBounds() const = 0;
    Rect WorldBounds() const;

    /// `toTarget` carries the object's space to the painter's pixels. May not change the scene.
    virtual void Draw(Painter& painter, const Affine& toTarget) = 0;

    /// Called for all members of a group before any of them is drawn, so that they get one outline together.
    virtual void DrawBehind(Painter& /*painter*/, const Affine& /*toTarget*/) {}

protected:
    void OnEnable() override { MarkBoundsChanged(); }
    void OnDisable() override;
    void OnMoved() override { MarkBoundsChanged(); }

    /// Call it when `LocalBounds` has a new answer.
    void MarkBoundsChanged();

private:
    friend class DrawGroup;
    friend class Scenery;

    // What the scenery remembers of this drawable.
    std::optional<Rect> _filedBounds;
    DrawGroup* _outermostGroup = nullptr;
    bool _awaitsFiling = false;
};
RECORD_DERIVED(Drawable, Sorted)

}  // namespace Ombrel::Kit
