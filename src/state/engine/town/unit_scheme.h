#pragma once

#include <string>

#include "kit/base/geometry.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// The id of the player's own town.
inline constexpr std::string_view HomeLocationId = "Main";

/// The saved form of one object on the map or in storage. A copy shares nothing with its original.
struct UnitScheme {
    /// The kind of unit, from the balance. Data without it cannot be read.
    std::string Id;
    /// The instance id, unique within its model.
    int Index = 0;
    /// Which of the unit's balance configurations it uses.
    int Instance = 0;
    /// The cell of its origin corner.
    Vec2Int Position;
    bool Flipped = false;
    /// An index into the unit's balance states.
    int State = 0;
    int Level = 0;
    std::string LocationId;
    /// Only keeps a place for a unit of this kind, and is never shown.
    bool Ghost = false;
    /// What its behaviours have saved, by state and behaviour key.
    OrderedMap<int, Value::Map> BehaviourData;
    /// The record stays until the server knows of the removal.
    bool Deleted = false;
    /// Some of the saved form did not fit. The record then only keeps its instance id taken. Not saved.
    bool IsUnreadable = false;

    void AddBehaviourData(std::string_view behaviourKey, Value saved, int state) {
        BehaviourData[state].Set(behaviourKey, std::move(saved));
    }

    void AfterReading() const {
        if (Id.empty()) throw std::runtime_error("a unit needs an \"Id\"");
    }
};
RECORD(UnitScheme, Id, (Index, "InstanceId"), (Position.X, "X"), (Position.Y, "Y"), Flipped, State, Instance, Level,
       BehaviourData, LocationId, (Deleted, "Deleted", OmittedWhenFalse), (Ghost, "Ghost", OmittedWhenFalse))

}  // namespace Ombrel::Engine
