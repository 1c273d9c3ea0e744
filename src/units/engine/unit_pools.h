// The pools of the map's views. Both take their templates from content/views/Units.
#pragma once

#include "assets/engine/pools/base_cached_template_pool.h"
#include "units/engine/pooled_unit_component.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

class UnitsModel;

inline constexpr auto UnitsFolder = "Units/";

/// The units on the map, found by index or id without a search. Only the units manager takes and releases them.
class UnitsPool : private BaseCachedTemplatePool<UnitController> {
public:
    using BaseCachedTemplatePool::FreeCount;

    /// Null when the id has no template, which is logged.
    Task<Ref<UnitController>> GetFreeUnit(std::string id, int index);

    /// An index that no unit has changes nothing.
    void ReleaseUnit(int index);
    void ReleaseUnits();

    /// Releases all units, and destroys the views and templates that the model's units have no use for.
    void DeleteUnits(const UnitsModel& model);

    UnitController* GetInstance(int index) const;
    /// Both are in the order of coming, and change as units come and go.
    const UnitList& Instants() const { return _live; }
    const UnitList& Instants(const std::string& id) const;

private:
    std::string TemplateFolder() const override { return UnitsFolder; }

    UnitList _live;
    std::unordered_map<std::string, UnitList> _byId;
    std::unordered_map<int, Ref<UnitController>> _byIndex;
};

/// The small pieces that units wear for a while: clouds, the grid and the dust of a move, the arrow of a long press.
class UnitComponentsPool : public BaseCachedTemplatePool<PooledUnitComponent> {
public:
    /// A piece at the origin of `parent`. Null when it has no template, or the parent is gone meanwhile.
    template <std::derived_from<PooledUnitComponent> T>
    Task<Ref<T>> Attach(std::string key, Ref<SceneObject> parent) {
        const Ref<T> piece = co_await GetFreeUnit<T>(std::move(key));
        if (piece) PutBelow(*piece, parent.Get());
        co_return piece;
    }

    /// Null is harmless, and so is a piece that has gone back already.
    void Return(const Ref<PooledUnitComponent>& piece) {
        if (piece) _views.TakeBack(*piece);
    }

private:
    std::string TemplateFolder() const override { return UnitsFolder; }
    void PutBelow(PooledUnitComponent& piece, SceneObject* parent);
};

}  // namespace Ombrel::Engine
