#pragma once

#include "kit/base/geometry.h"

namespace Ombrel::Kit {

class Drawable;

/// Finds the drawables in a part of the world without looking at the others. Each is filed once, in the square that
/// holds its centre; one too large for that is looked at in every search.
class SpatialGrid {
public:
    void Insert(Drawable& drawable, Rect bounds);

    /// `bounds` are those that it was inserted with.
    void Remove(Drawable& drawable, Rect bounds);

    /// Appends those whose bounds touch `area`, in no particular order.
    void Find(Rect area, std::vector<Drawable*>& found) const;

private:
    struct Entry {
        Rect Bounds;
        Drawable* Item;
    };

    std::vector<Entry>& ListFor(Rect bounds);

    std::unordered_map<std::int64_t, std::vector<Entry>> _squares;
    std::vector<Entry> _large;
};

}  // namespace Ombrel::Kit
