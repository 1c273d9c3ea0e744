#pragma once

#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

class UnitsModel;
class UnitsPool;

/// Answers questions about units. The game's subclass knows the balance.
class BaseUnitService {
public:
    virtual ~BaseUnitService() = default;

    /// For an id that the balance lacks: an error in the log, and an entry that allows nothing.
    virtual const BaseUnitPublicScheme& GetBasePublicData(std::string_view unitId) const = 0;

    /// Null for an unknown id, or an entry that is no `T`.
    template <class T>
    const T* GetUnitPublicSchemeFromUnitId(std::string_view unitId) const {
        return dynamic_cast<const T*>(FindPublicData(unitId));
    }

    /// A record with a new index in the player's town, not added to it yet.
    std::shared_ptr<UnitScheme> Create(std::string unitId, int instance) const;

    /// Of the town that is shown, in the order of coming.
    UnitController* GetInstance(int index) const;
    UnitList GetInstants(const std::string& unitId) const;
    UnitList GetInstants(const std::vector<std::string>& unitIds) const;
    const UnitList& GetAllInstants() const;

    /// Whether any part of the bounds is in view, for all that the name says.
    static bool CheckIfUnitFitEntirelyWithinViewport(Rect bounds, const Camera& camera);

    /// Whether all of them are. If not, `position` is where the camera would just show the side that sticks out.
    static bool CheckIfUnitFitEntirelyWithinViewport(Rect bounds, Vec2& position, const Camera& camera);

protected:
    virtual const BaseUnitPublicScheme* FindPublicData(std::string_view /*unitId*/) const { return nullptr; }

    Inject<UnitsPool> _unitsPool;
    /// The player's own town, also during a visit.
    Inject<UnitsModel> _unitsModel;
};

}  // namespace Ombrel::Engine
