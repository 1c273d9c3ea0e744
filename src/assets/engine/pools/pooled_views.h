#pragma once

#include "assets/engine/pools/i_poolable_view.h"

namespace Ombrel::Engine {

/// The views of one pool, each either in use or free. One that is destroyed, as with its parent, is forgotten.
class PooledViews {
public:
    /// Counts the view as in use and switches it on.
    void HandOut(IPoolableView& view);

    /// Hands out the view of that id that has been free the longest; null when there is none.
    IPoolableView* HandOutFree(const std::string& id);

    /// Resets a view in use, and keeps it switched off below the stage's root, on its template's layer.
    void TakeBack(IPoolableView& view);
    void TakeBackAll();

    /// Destroys the free views for which `shouldGo` holds, and tells their ids.
    std::set<std::string> DestroyFree(FunctionRef<bool(const IPoolableView&)> shouldGo);

    /// Among the views in use. Only the first look-up of an index searches: views learn their index too late to be
    /// filed under it when they are handed out.
    IPoolableView* Find(int index);

    /// In the order of handing out.
    std::vector<IPoolableView*> InUse() const;
    int FreeCount(const std::string& id) const;

private:
    struct Entry {
        explicit Entry(IPoolableView& view) : View(&view), Life(dynamic_cast<Component&>(view)) {}

        IPoolableView* View;
        Ref<Component> Life;  ///< null once the view is destroyed or has gone back
    };

    void DropStaleEntries();

    std::vector<Entry> _inUse;  // with stale entries, until the next drop
    std::unordered_map<int, Entry> _byIndex;
    std::unordered_map<std::string, std::deque<Entry>> _freeById;
    std::unordered_map<std::string, int> _layerById;
};

}  // namespace Ombrel::Engine
