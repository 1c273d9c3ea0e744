#pragma once

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

struct UnitState {
    /// The settings of each behaviour, by its key. Only the behaviour knows their shape.
    Value::Map Behaviours;
};
RECORD_KEYS(UnitState, (Behaviours, "state"))

/// What the map needs to know of a kind of unit.
struct BaseUnitPublicScheme {
    std::string Title;
    std::string RawType;
    bool IsUnitMovable = false;
    bool CanPlaceOnWater = false;
    bool CanPlaceOnGround = false;
    bool CanPutOnStock = false;
    bool IsItSell = false;
    /// New units of this kind are placed beside those that stand already.
    bool IsGropableUnit = false;
    std::vector<UnitState> States;

    virtual const std::string& Id() const = 0;
    virtual bool IsInvisible() const = 0;

protected:
    ~BaseUnitPublicScheme() = default;
};
RECORD_KEYS(BaseUnitPublicScheme, (Title, "title"), (RawType, "type"), (IsUnitMovable, "isunitmovable"),
            (CanPlaceOnWater, "canplaceonwater"), (CanPlaceOnGround, "canplaceonground"),
            (CanPutOnStock, "canputonstock"), (IsItSell, "isitsell"), (IsGropableUnit, "isgropableunit"),
            (States, "states"))

}  // namespace Ombrel::Engine
