#pragma once

#include "kit/base/color.h"
#include "kit/base/records/record.h"
#include "kit/device/pictures/affine.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {

class Painter;

/// From back to front.
enum class SortingLayer { Ground, Shadow, Unit, OverUnit, Sky };
ENUM_NAMES(SortingLayer, Ground, Shadow, Unit, OverUnit, Sky)

/// Something with a place in the drawing order of the world: by sorting layer, then by order, then by where it stands.
/// What lies wholly in front of another's footprint is drawn after it; between the others the lower ground line wins.
class Sorted : public Component {
public:
    explicit Sorted(SortingLayer layer = SortingLayer::Unit) : _sortingLayer(layer) {}

    SortingLayer GetSortingLayer() const { return _sortingLayer; }
    void SetSortingLayer(SortingLayer layer) { Change(_sortingLayer, layer); }
    int Order() const { return _order; }
    void SetOrder(int order) { Change(_order, order); }

    /// The cells that it covers from its object on, x to the upper right and y to the upper left; a cell is 2 by 1
    /// world units. Zero, as for a walker, is a point. It does not follow the object's scale.
    Vec2 Footprint() const { return _footprint; }
    void SetFootprint(Vec2 cells) { Change(_footprint, cells); }

    /// The world y of the footprint's middle, plus the depth: a depth below 0 brings a thing forward without moving it.
    float GroundLine() const;
    void SetDepth(float depth) { Change(_depth, depth); }

    /// The footprint in cells from the world's origin, moved by the depth.
    Rect CellsCovered() const;

private:
    SortingLayer _sortingLayer;
    int _order = 0;
    float _depth = 0;
    Vec2 _footprint;

    RECORD_FRIEND(Sorted);
};
RECORD(Sorted, _sortingLayer, _order, _depth, _footprint)

/// Draws all that is on and below its object as one thing: nothing else comes between the parts. Among themselves
/// they go by sorting layer, then by order, then by their order in the tree. Shadows are no members: they stay in their
/// own layer, wherever the group goes.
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
/// Sprites and skeletons show the whole look that is set here; particles show the tint.
class Drawable : public Sorted {
public:
    using Sorted::Sorted;

    Color Tint() const { return _tint; }
    void SetTint(Color tint) { ChangeLook(_tint, tint); }
    float Alpha() const { return _tint.A; }
    void SetAlpha(float alpha) { ChangeLook(_tint.A, alpha); }
    bool IsGrey() const { return _isGrey; }
    void SetGrey(bool isGrey) { ChangeLook(_isGrey, isGrey); }

    /// The width is in world units; 0 is no outline.
    void SetOutline(Color color, float width);

    /// Whether it is part of a thing's body, which has an outline and a size. Shadows, smoke and bubbles are not.
    bool IsBody() const { return HasPictures() && GetSortingLayer() != SortingLayer::Shadow; }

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

    /// Call it when `LocalBounds` has a new answer, or the looks have changed: a frame is drawn if a camera sees it.
    void MarkBoundsChanged();

    template <class T>
    void ChangeLook(T& field, const std::type_identity_t<T>& value) {
        if (std::exchange(field, value) != value) MarkBoundsChanged();
    }

    /// Faded as the drawable is; the width is in the painter's pixels, and 0 for none.
    Color OutlineColor() const { return _outlineColor * Color{.A = _tint.A}; }
    float OutlinePixels(const Affine& toTarget) const;

private:
    virtual bool HasPictures() const { return false; }

    friend class DrawGroup;
    friend class Scenery;

    Color _tint{1, 1, 1, 1};
    bool _isGrey = false;
    Color _outlineColor{1, 1, 1, 1};
    float _outlineWidth = 0;

    // What the scenery remembers of this drawable.
    std::optional<Rect> _filedBounds;
    DrawGroup* _outermostGroup = nullptr;
    bool _awaitsFiling = false;

    RECORD_FRIEND(Drawable);
};
RECORD_DERIVED(Drawable, Sorted, _tint, _isGrey, _outlineColor, _outlineWidth)

/// The box around the running sprites and skeletons on and below an object, without shadows; none when there are none.
std::optional<Rect> WorldBoundsOfSprites(SceneObject& object);

// These set the drawables that are on and below an object now, also those that are switched off.
void SetTintOfSprites(SceneObject& object, Color tint);
/// Each keeps its own colour.
void SetAlphaOfSprites(SceneObject& object, float alpha);
void SetGreyOfSprites(SceneObject& object, bool isGrey);
/// Below a `DrawGroup` they get one outline together. Shadows get none.
void SetOutlineOfSprites(SceneObject& object, Color color, float width);

}  // namespace Ombrel::Kit
