/*
 * Lends out unit views and the pieces they wear. The live units are kept in a list, by id and by
 * index, and coming and going must change all three together.
 */
#include "units/engine/unit_pools.h"

#include "state/engine/town/units_model.h"

namespace Ombrel::Engine {

Task<Ref<UnitController>> UnitsPool::GetFreeUnit(std::string id, int index) {
    const Ref unit = co_await BaseCachedTemplatePool::GetFreeUnit(id);
    if (!unit) co_return nullptr;
    _live.push_back(unit);
    _byId[id].push_back(unit);
    // Indices have to be unique, as a second unit with the same one would not replace the first
    // here.
    _byIndex.try_emplace(index, unit);
    co_return unit;
}

void UnitsPool::ReleaseUnit(int index) {
    const Ref unit = GetInstance(index);
    if (!unit) return;
    // Off the lists first, so that nothing which its leaving sets off can release it again.
    _byIndex.erase(index);
    std::erase(_live, unit);
    std::erase(_byId[unit->Id()], unit);
    _views.TakeBack(*unit);
}

void UnitsPool::ReleaseUnits() {
    _live.clear();
    _byId.clear();
    _byIndex.clear();
    _views.TakeBackAll();
}

void UnitsPool::DeleteUnits(const UnitsModel& model) {
    std::set<std::pair<std::string, int>> needed;
    for (const auto& record : model.GetAllUnits()) needed.emplace(record->Id, record->State);
    ReleaseUnits();
    // A free view still reports its last state, since Release leaves that alone. With only state 1
    // of an id needed, a free view in state 0 goes.
    DropFreeViews([&](const UnitController& unit) { return !needed.contains({unit.Id(), unit.State()}); });
}

UnitController* UnitsPool::GetInstance(int index) const {
    const auto found = _byIndex.find(index);
    return found == _byIndex.end() ? nullptr : found->second.Get();
}

const UnitList& UnitsPool::Instants(const std::string& id) const {
    static const UnitList none;
    const auto found = _byId.find(id);
    return found == _byId.end() ? none : found->second;
}

void UnitComponentsPool::PutBelow(PooledUnitComponent& piece, SceneObject* parent) {
    // The parent left while the piece was loading, so it goes straight back.
    if (!parent) return Return(piece);
    piece.Object().SetParent(*parent);
    piece.Object().SetLocalPosition({});
}

}  // namespace Ombrel::Engine
