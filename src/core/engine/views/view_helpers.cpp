/*
 * Measures scroll content against its view, picks vectors axis by axis and averages positions,
 * without keeping any state.
 */
#include "core/engine/views/view_helpers.h"

#include "kit/canvas/label.h"
#include "kit/canvas/scrolling/scroll_view.h"

namespace Ombrel::Engine {
namespace {

/// By how much the content is larger than the view.
Vec2 Overhang(const ScrollView* view) {
    // A view without content counts as having no overhang, so both scrollbar checks answer false.
    if (!view || !view->Content()) return {};
    return view->Content()->WorldBounds().Size() - view->OwnRect().WorldBounds().Size();
}

// `std::invoke` lets `placeOf` be a member function such as `WorldPosition` as well as
// `std::identity` for plain points.
template <class Item, class Place>
Vec2 Mean(std::span<Item> items, Place placeOf) {
    // Tested first, as the division below would be by 0.
    if (items.empty()) throw std::logic_error("Nothing has no middle");
    Vec2 sum;
    for (const Item& item : items) sum += std::invoke(placeOf, item);
    return sum / static_cast<float>(items.size());
}

}  // namespace

void SetTextMaterial(Label& text, const TextFontSet& fontSet) {
    text.SetFont(fontSet.FontAsset);
    text.SetMaterial(fontSet.Material);
}

bool NeedHorizontalScrollbar(const ScrollView* view) { return Overhang(view).X > 0; }

bool NeedVerticalScrollbar(const ScrollView* view) { return Overhang(view).Y > 0; }

// Current (1, 2), target (5, 6) and filter (0, 1) give (1, 6); any filter value but 0 lets the
// target through.
Vec2 GetTargetVectorWithFilters(Vec2 current, Vec2 target, Vec2 filterAxises) {
    return {filterAxises.X == 0 ? current.X : target.X, filterAxises.Y == 0 ? current.Y : target.Y};
}

Vec2 MiddlePoint(std::span<const Vec2> points) { return Mean(points, std::identity()); }

Vec2 MiddlePosition(std::span<SceneObject* const> objects) { return Mean(objects, &SceneObject::WorldPosition); }

Vec2 MiddleLocalPosition(std::span<SceneObject* const> objects) { return Mean(objects, &SceneObject::LocalPosition); }

}  // namespace Ombrel::Engine
