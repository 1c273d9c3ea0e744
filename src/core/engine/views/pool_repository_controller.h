#pragma once

#include <functional>
#include <vector>

#include "core/engine/views/spawn_strategy.h"

namespace Ombrel::Engine {

/// The rows of a list whose length varies. It makes more when more are asked for, and never destroys one. A row that
/// somebody else destroys leaves an empty slot.
///
///     _rows.DeactivateAll();
///     for (const Ref<FriendRow>& row : _rows.GetPoolCollectionWithCount(count)) row->Object().SetActive(true);
template <class T>
class PoolRepositoryController {
public:
    /// It must not add rows to the pool or remove any.
    using Action = std::function<void(T&)>;

    /// The strategy must outlive the pool.
    void SetSpawnStrategy(ISpawnStrategy<T>& strategy) { _strategy = &strategy; }
    void SetupActionWithDeactivateAll(Action deactivate) { _deactivate = std::move(deactivate); }

    /// Grows a smaller pool to `count`, and fills its empty slots.
    void InitPoolLengh(int count) {
        if (GetCountCollection() >= count) return;
        _items.resize(count);
        FillEmptySlots(count);
    }

    /// The first `count` rows, none of them empty.
    std::vector<Ref<T>> GetPoolCollectionWithCount(int count) {
        if (count < 0) throw std::logic_error("A pool cannot give less than no rows");
        if (GetCountCollection() < count) _items.resize(count);
        FillEmptySlots(count);
        return {_items.begin(), _items.begin() + count};
    }

    void DeactivateAll() {
        if (!_deactivate && !_items.empty()) throw std::logic_error("The pool was not told how to deactivate a row");
        ExecuteForAll(_deactivate);
    }

    void ExecuteForAll(const Action& execute) {
        for (const Ref<T>& item : _items)
            if (item) execute(*item);
    }

    const std::vector<Ref<T>>& GetCollection() const { return _items; }
    int GetCountCollection() const { return static_cast<int>(_items.size()); }

    /// An index outside the pool throws `std::out_of_range`.
    Ref<T> TryGetFromIndex(int index) const { return _items.at(index); }

    void AddItem(Ref<T> item) { _items.push_back(std::move(item)); }
    void RemoveItem(const Ref<T>& item) {
        if (const auto found = std::ranges::find(_items, item); found != _items.end()) _items.erase(found);
    }

private:
    void FillEmptySlots(int count) {
        for (int index = 0; index < count; ++index)
            if (!_items[index]) _items[index] = Spawn();
    }

    Ref<T> Spawn() {
        if (!_strategy) throw std::logic_error("The pool has no spawn strategy");
        return _strategy->GetSpawned();
    }

    std::vector<Ref<T>> _items;
    ISpawnStrategy<T>* _strategy = nullptr;
    Action _deactivate;
};

}  // namespace Ombrel::Engine
