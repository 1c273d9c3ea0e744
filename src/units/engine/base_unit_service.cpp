/*
 * Passes the creation of records to the town's model and lookups to the pool of shown units, and
 * compares a unit's bounds with what a camera sees. The two geometry checks are static and use no
 * state of the service.
 */
#include "units/engine/base_unit_service.h"

#include "core/engine/utility/lists.h"
#include "kit/scene/world/camera.h"
#include "state/engine/town/units_model.h"
#include "units/engine/unit_pools.h"

namespace Ombrel::Engine {

std::shared_ptr<UnitScheme> BaseUnitService::Create(std::string unitId, int instance) const {
    return _unitsModel->Create(std::move(unitId), instance);
}

UnitController* BaseUnitService::GetInstance(int index) const { return _unitsPool->GetInstance(index); }

UnitList BaseUnitService::GetInstants(const std::string& unitId) const { return _unitsPool->Instants(unitId); }

// The result follows the pool's order, not that of `unitIds`. An id given twice adds no unit
// twice.
UnitList BaseUnitService::GetInstants(const std::vector<std::string>& unitIds) const {
    UnitList found;
    for (const auto& unit : GetAllInstants())
        if (Contains(unitIds, unit->Id())) found.push_back(unit);
    return found;
}

const UnitList& BaseUnitService::GetAllInstants() const { return _unitsPool->Instants(); }

// Strict comparisons, so bounds that merely touch an edge of the view count as outside.
bool BaseUnitService::CheckIfUnitFitEntirelyWithinViewport(Rect bounds, const Camera& camera) {
    const Rect view = camera.View();
    return bounds.Max.X > view.Min.X && bounds.Max.Y > view.Min.Y && bounds.Min.X < view.Max.X &&
           bounds.Min.Y < view.Max.Y;
}

// With a view from 0 to 10 and bounds from 8 to 12 on X, the shift is 2 and `position` lies at 7,
// so the view would end at 12. When all fits, `position` is zero and no place to go to.
bool BaseUnitService::CheckIfUnitFitEntirelyWithinViewport(Rect bounds, Vec2& position, const Camera& camera) {
    const Rect view = camera.View();
    const Vec2 below = bounds.Min - view.Min;
    const Vec2 beyond = bounds.Max - view.Max;
    // Of two sides that stick out, the left and the top one count.
    const Vec2 shift{below.X < 0 ? below.X : std::max(beyond.X, 0.f), beyond.Y > 0 ? beyond.Y : std::min(below.Y, 0.f)};
    const bool fits = shift == Vec2();
    position = fits ? Vec2() : view.Centre() + shift;
    return fits;
}

}  // namespace Ombrel::Engine
