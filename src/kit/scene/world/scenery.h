#pragma once

#include "kit/scene/world/drawable.h"
#include "kit/scene/world/spatial_grid.h"

namespace Ombrel::Kit {

class Camera;
class TapShape;

/// The world side of the stage: its running cameras, drawables and tap shapes, which sign on and off by themselves.
class Scenery {
public:
    /// Of the running cameras that draw to the screen the one with the lowest order, or null.
    Camera* MainCamera() const;

    /// The running shapes that hold a world point, in the order in which they were switched on.
    std::vector<TapShape*> ShapesAt(Vec2 point) const;

    /// Paints what a camera sees over the painter's whole target.
    void Draw(Painter& painter, const Camera& camera);

    /// Lets every running camera draw, to its texture or over the screen, from the lowest order to the highest.
    void DrawAll(Painter& painter);

private:
    friend class Camera;
    friend class Drawable;
    friend class Stage;
    friend class TapShape;

    /// A drawable without a group, or a whole group.
    struct Entry {
        SortingLayer Layer;
        int Order;
        float GroundLine;
        int ObjectId;
        Sorted* Item;
        bool IsGroup;
        bool IsPlaced = false;
    };

    void FileAgain(Drawable& drawable);
    void Remove(Drawable& drawable);
    void FileWaiting();
    void ForgetStopped();

    /// Whether anything has changed before a camera since the last call.
    bool TakeSeenChange();
    bool IsSeen(const Drawable& drawable, Rect bounds) const;

    void ListInOrder(const Camera& camera, Rect view);
    void OrderByFootprints();
    void PlaceAfterThoseBehind(Entry& entry, std::span<Entry> unplaced, float largestSkew);
    void FetchAhead(std::size_t index) const;

    std::vector<Camera*> _cameras;
    std::vector<TapShape*> _shapes;
    SpatialGrid _grid;
    std::vector<Drawable*> _waiting;
    bool _hasSeenChange = false;

    // Kept from frame to frame for their memory only.
    std::vector<Drawable*> _inView;
    std::vector<Entry> _entries;
    std::vector<Entry> _placed;
};

}  // namespace Ombrel::Kit
