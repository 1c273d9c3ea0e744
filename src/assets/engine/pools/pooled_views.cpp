/*
 * Moves views between a list of those in use and a free list for each id. Going back voids the old
 * references to a view, so its entry in the first list loses its `Life` without being searched
 * for, and stays there until a later pass clears it. Code that reads an entry must therefore test
 * `Life` before it touches `View`.
 */
#include "assets/engine/pools/pooled_views.h"

#include "kit/scene/stage.h"

namespace Ombrel::Engine {

void PooledViews::HandOut(IPoolableView& view) {
    // Dropping only when the list is full keeps a thousand views going back from costing a thousand passes.
    if (_inUse.size() == _inUse.capacity()) DropStaleEntries();
    _inUse.emplace_back(view);
    // The first view of an id sets the layer for later ones; `TakeBack` returns to it, whatever
    // layer the view was given in use.
    _layerById.try_emplace(view.Id(), view.ViewObject().Layer());
    view.ViewObject().SetActive(true);
}

IPoolableView* PooledViews::HandOutFree(const std::string& id) {
    std::deque<Entry>& free = _freeById[id];
    while (!free.empty() && !free.front().Life) free.pop_front();
    if (free.empty()) return nullptr;

    IPoolableView* view = free.front().View;
    free.pop_front();
    HandOut(*view);
    return view;
}

void PooledViews::TakeBack(IPoolableView& view) {
    // Taken before `Release`, which may itself lead to the view going back or being destroyed; the
    // entry then reads as null and the rest is left out.
    const Entry use(view);
    view.Release();
    if (!use.Life) return;

    SceneObject& object = view.ViewObject();
    object.SetParent(object.GetStage().Root());
    object.SetActive(false);
    if (const int layer = _layerById[view.Id()]; object.Layer() != layer) object.SetLayer(layer);
    if (!use.Life) return;

    // Must precede the new entry: in the other order that one would go stale too, and the view
    // would not be handed out again.
    use.Life->ReleaseReferences();
    _freeById[view.Id()].emplace_back(view);
}

void PooledViews::TakeBackAll() {
    // A view may give others back while it resets itself.
    for (const Entry& entry : std::vector(_inUse)) {
        if (entry.Life) TakeBack(*entry.View);
    }
}

std::set<std::string> PooledViews::DestroyFree(FunctionRef<bool(const IPoolableView&)> shouldGo) {
    std::set<std::string> ids;
    for (auto& [id, free] : _freeById) {
        for (const Entry& entry : free) {
            if (!entry.Life || !shouldGo(*entry.View)) continue;
            entry.View->ViewObject().Destroy();
            ids.insert(id);
        }
    }
    return ids;
}

IPoolableView* PooledViews::Find(int index) {
    const auto hasIndex = [index](const Entry& entry) { return entry.Life && entry.View->Index() == index; };
    // A view can go back or change its index, so a remembered entry is checked again before use.
    if (const auto known = _byIndex.find(index); known != _byIndex.end() && hasIndex(known->second))
        return known->second.View;

    const auto found = std::ranges::find_if(_inUse, hasIndex);
    if (found == _inUse.end()) return nullptr;
    _byIndex.insert_or_assign(index, *found);
    return found->View;
}

std::vector<IPoolableView*> PooledViews::InUse() const {
    std::vector<IPoolableView*> views;
    for (const Entry& entry : _inUse) {
        if (entry.Life) views.push_back(entry.View);
    }
    return views;
}

int PooledViews::FreeCount(const std::string& id) const {
    const auto free = _freeById.find(id);
    if (free == _freeById.end()) return 0;
    return static_cast<int>(std::ranges::count_if(free->second, [](const Entry& entry) { return bool(entry.Life); }));
}

void PooledViews::DropStaleEntries() {
    std::erase_if(_inUse, [](const Entry& entry) { return !entry.Life; });
    std::erase_if(_byIndex, [](const auto& known) { return !known.second.Life; });
    // Room for twice the live entries spaces out the passes: with 64 live, at least 64 more are
    // handed out before the next.
    _inUse.reserve(_inUse.size() * 2);
}

}  // namespace Ombrel::Engine
