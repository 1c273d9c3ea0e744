#include "kit/scene/world/scenery.h"

#include "kit/device/pictures/painter.h"
#include "kit/scene/scene_object.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/sprite_view.h"
#include "kit/scene/world/tap_shape.h"

namespace Ombrel::Kit {
namespace {

DrawGroup* RunningGroupOn(const SceneObject& object) {
    DrawGroup* group = object.Get<DrawGroup>();
    return group && group->IsRunning() ? group : nullptr;
}

DrawGroup* OutermostGroupOver(const SceneObject& object) {
    DrawGroup* above = object.Parent() ? OutermostGroupOver(*object.Parent()) : nullptr;
    return above ? above : RunningGroupOn(object);
}

bool IsShadow(const Drawable& drawable) { return drawable.GetSortingLayer() == SortingLayer::Shadow; }

/// By how much the middle of an oblong footprint can mislead about what is in front, in world y.
float SkewOf(const Sorted& item) { return std::abs(item.Footprint().X - item.Footprint().Y) / 4; }

/// Footprints that only meet corner to corner, side by side on the screen, are not in front of each other.
bool LiesWhollyInFront(Rect front, Rect back) {
    constexpr float Slack = 0.01f;
    const auto before = [](float end, float start) { return end <= start + Slack; };
    return (before(front.Max.X, back.Min.X) && !before(back.Max.Y, front.Min.Y)) ||
           (before(front.Max.Y, back.Min.Y) && !before(back.Max.X, front.Min.X));
}

bool IsDrawnByAncestor(const SceneObject& object) {
    return object.Parent() && object.Parent()->FindInParents<IDrawsBranch>();
}

/// The drawables and inner groups that a group sorts among themselves.
void CollectParts(const SceneObject& object, std::vector<Sorted*>& parts) {
    for (Drawable* drawable : object.GetAll<Drawable>()) {
        if (drawable->IsRunning() && !IsShadow(*drawable)) parts.push_back(drawable);
    }
    if (object.Get<IDrawsBranch>()) return;
    for (const SceneObject* child : object.Children()) {
        if (DrawGroup* inner = RunningGroupOn(*child)) {
            parts.push_back(inner);
        } else if (child->IsActive()) {
            CollectParts(*child, parts);
        }
    }
}

void CollectMembers(const DrawGroup& group, const Camera& camera, std::vector<Drawable*>& members) {
    std::vector<Sorted*> parts;
    CollectParts(group.Object(), parts);
    std::ranges::stable_sort(parts, {}, [](Sorted* part) { return std::pair(part->GetSortingLayer(), part->Order()); });
    for (Sorted* part : parts) {
        if (const auto* inner = dynamic_cast<DrawGroup*>(part)) {
            CollectMembers(*inner, camera, members);
        } else if (camera.Sees(part->Object())) {
            members.push_back(static_cast<Drawable*>(part));
        }
    }
}

void DrawTogether(Painter& painter, std::span<Drawable* const> members, const Affine& worldToTarget) {
    for (Drawable* member : members) member->DrawBehind(painter, worldToTarget * member->Object().ToWorld());
    for (Drawable* member : members) member->Draw(painter, worldToTarget * member->Object().ToWorld());
}

/// Has the processor load this memory into its cache while it goes on.
void Fetch(const void* start, std::size_t size) {
    constexpr std::size_t CacheLine = 64;
    const auto first = reinterpret_cast<std::uintptr_t>(start);
    for (std::uintptr_t line = first - first % CacheLine; line < first + size; line += CacheLine) {
        __builtin_prefetch(reinterpret_cast<const void*>(line));
    }
}

}  // namespace

Camera* Scenery::MainCamera() const {
    Camera* main = nullptr;
    for (Camera* camera : _cameras) {
        if (!camera->Target() && (!main || camera->Order() < main->Order())) main = camera;
    }
    return main;
}

std::vector<TapShape*> Scenery::ShapesAt(Vec2 point) const {
    std::vector<TapShape*> found;
    std::ranges::copy_if(_shapes, std::back_inserter(found), [point](TapShape* shape) { return shape->Holds(point); });
    return found;
}

void Scenery::Draw(Painter& painter, const Camera& camera) {
    FileWaiting();
    ListInOrder(camera, camera.View(painter.TargetSize()));

    // The view moves by whole pixels, as remembered ground has to: otherwise the town would swim on it.
    Affine worldToTarget = camera.WorldToTarget(painter.TargetSize());
    worldToTarget.Origin = {std::round(worldToTarget.Origin.X), std::round(worldToTarget.Origin.Y)};

    std::vector<Drawable*> members;
    for (std::size_t index = 0; index < _entries.size(); ++index) {
        const Entry& entry = _entries[index];
        FetchAhead(index);
        members.clear();
        if (entry.IsGroup) {
            CollectMembers(static_cast<DrawGroup&>(*entry.Item), camera, members);
        } else {
            members.push_back(static_cast<Drawable*>(entry.Item));
        }
        DrawTogether(painter, members, worldToTarget);
    }
}

// The drawing order has nothing to do with the order in memory, and waiting for memory was most of the cost of a
// sprite. The object comes later than its component, which says where it is.
void Scenery::FetchAhead(std::size_t index) const {
    constexpr std::size_t Lead = 8;
    if (index + Lead >= _entries.size()) return;
    Fetch(_entries[index + Lead].Item, sizeof(SpriteView));
    Fetch(&_entries[index + Lead / 2].Item->Object(), sizeof(SceneObject));
}

void Scenery::DrawAll(Painter& painter) {
    std::ranges::stable_sort(_cameras, {}, &Camera::Order);
    for (const Camera* camera : _cameras) {
        if (camera->Target())
            painter.DrawInto(*camera->Target(), camera->Background(), [&] { Draw(painter, *camera); });
    }
    for (const Camera* camera : _cameras) {
        if (!camera->Target()) Draw(painter, *camera);
    }
}

void Scenery::FileAgain(Drawable& drawable) {
    if (!std::exchange(drawable._awaitsFiling, true)) _waiting.push_back(&drawable);
}

void Scenery::Remove(Drawable& drawable) {
    if (const auto bounds = std::exchange(drawable._filedBounds, std::nullopt)) _grid.Remove(drawable, *bounds);
}

void Scenery::FileWaiting() {
    ForgetStopped();
    for (Drawable* drawable : std::exchange(_waiting, {})) {
        drawable->_awaitsFiling = false;
        const std::optional<Rect> before = drawable->_filedBounds;
        Remove(*drawable);

        // Read in any case: only one whose place was read hears of its next move, which may take it off its canvas.
        const Rect bounds = drawable->WorldBounds();
        const bool isOnCanvas = IsDrawnByAncestor(drawable->Object());
        _hasSeenChange =
            _hasSeenChange || isOnCanvas || IsSeen(*drawable, bounds) || (before && IsSeen(*drawable, *before));
        if (isOnCanvas) continue;
        drawable->_filedBounds = bounds;
        drawable->_outermostGroup = OutermostGroupOver(drawable->Object());
        _grid.Insert(*drawable, bounds);
    }
}

bool Scenery::TakeSeenChange() {
    FileWaiting();
    return std::exchange(_hasSeenChange, false);
}

bool Scenery::IsSeen(const Drawable& drawable, Rect bounds) const {
    return std::ranges::any_of(_cameras, [&](const Camera* camera) {
        return camera->Sees(drawable.Object()) && camera->View().Overlaps(bounds);
    });
}

void Scenery::ForgetStopped() {
    std::erase_if(_waiting, [](Drawable* drawable) {
        drawable->_awaitsFiling = drawable->IsRunning();
        return !drawable->_awaitsFiling;
    });
}

void Scenery::ListInOrder(const Camera& camera, Rect view) {
    _inView.clear();
    _grid.Find(view, _inView);

    _entries.clear();
    for (Drawable* drawable : _inView) {
        if (!camera.Sees(drawable->Object())) continue;
        DrawGroup* group = IsShadow(*drawable) ? nullptr : drawable->_outermostGroup;
        Sorted* item = group ? static_cast<Sorted*>(group) : drawable;
        const float groundLine = item->GroundLine();
        if (std::isnan(groundLine)) continue;
        _entries.push_back(
            {item->GetSortingLayer(), item->Order(), groundLine, item->Object().Id(), item, group != nullptr});
    }

    // Ids settle ties, so that two things on one line never take turns. A group was listed for each of its members.
    std::ranges::sort(_entries, [](const Entry& a, const Entry& b) {
        return std::tie(a.Layer, a.Order, b.GroundLine, a.ObjectId, a.Item) <
               std::tie(b.Layer, b.Order, a.GroundLine, b.ObjectId, b.Item);
    });
    _entries.erase(std::ranges::unique(_entries, {}, &Entry::Item).begin(), _entries.end());
    OrderByFootprints();
}

// Between points and squares the order of the middles is right already. Only an oblong footprint can have something
// behind it whose middle is lower, and no lower than by the skews of the two: so each looks a few entries ahead.
void Scenery::OrderByFootprints() {
    float largestSkew = 0;
    for (const Entry& entry : _entries) largestSkew = std::max(largestSkew, SkewOf(*entry.Item));
    if (largestSkew == 0) return;

    _placed.clear();
    for (std::span<Entry> rest = _entries; !rest.empty(); rest = rest.subspan(1)) {
        if (!rest.front().IsPlaced) PlaceAfterThoseBehind(rest.front(), rest, largestSkew);
    }
    _entries.swap(_placed);
}

void Scenery::PlaceAfterThoseBehind(Entry& entry, std::span<Entry> unplaced, float largestSkew) {
    entry.IsPlaced = true;
    if (entry.Layer != SortingLayer::Shadow) {
        const Rect cells = entry.Item->CellsCovered();
        const float lowest = entry.GroundLine - SkewOf(*entry.Item) - largestSkew;
        for (Entry& other : unplaced) {
            if (other.Layer != entry.Layer || other.Order != entry.Order || other.GroundLine < lowest) break;
            if (!other.IsPlaced && LiesWhollyInFront(cells, other.Item->CellsCovered()))
                PlaceAfterThoseBehind(other, unplaced, largestSkew);
        }
    }
    _placed.push_back(entry);
}

}  // namespace Ombrel::Kit
