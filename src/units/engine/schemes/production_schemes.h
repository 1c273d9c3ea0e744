// What the behaviours that build, grow, craft and feed keep in their unit's record. Times are Unix seconds of the
// game's clock; the countdown that is rebuilt from one is a member of the behaviour. An empty id means a free place.
#pragma once

#include <array>

#include "core/engine/time/saved_moment.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

struct BuildUnitSheme {
    SavedMoment StartTime;
};
RECORD(BuildUnitSheme, StartTime)

struct GrowerUnitScheme {
    std::string PlantId;
    SavedMoment StartTime;
};
RECORD_KEYS(GrowerUnitScheme, (PlantId, "plantId"), (StartTime, "startTime"))

struct CraftUnitScheme {
    struct Slot {
        std::string Id;
        bool Finished = false;
    };
    std::vector<Slot> Slots;
    /// Of the first slot that is not finished.
    SavedMoment StartTime;
};
RECORD(CraftUnitScheme::Slot, Id, Finished)
RECORD(CraftUnitScheme, Slots, StartTime)

/// The shelves on which finished goods wait. Saved entries beyond the last shelf are passed over.
struct CraftStorage : std::array<std::string, 6> {
    void ReadFrom(Reader& from);
    Value ToValue() const;
};

struct CraftWithStorageUnitScheme {
    struct Slot {
        std::string Id;
    };
    std::vector<Slot> Slots;
    CraftStorage Storage;
    SavedMoment StartTime;
};
RECORD(CraftWithStorageUnitScheme::Slot, Id)
RECORD(CraftWithStorageUnitScheme, Slots, Storage, StartTime)

struct FoundryUnitScheme {
    struct Slot {
        std::string Id;
    };
    Slot CraftSlot;
    /// The finished recipe that waits to be collected.
    std::string Storage;
    SavedMoment StartTime;
};
RECORD(FoundryUnitScheme::Slot, Id)
RECORD(FoundryUnitScheme, CraftSlot, Storage, StartTime)

enum class SlotState { Empty, Crafting, Finished };
ENUM_NAMES(SlotState, Empty, Crafting, Finished)

struct AnimalFeedingUnitScheme {
    struct Slot {
        SavedMoment StartTime;
        SlotState State = SlotState::Empty;
        /// Its place in the list; not saved.
        int Index = 0;
    };
    std::vector<Slot> Slots;
    /// In the building, and for each slot.
    int Feed = 0;
    int NeedFeed = 0;

    void AfterReading();
};
RECORD(AnimalFeedingUnitScheme::Slot, StartTime, State)
RECORD(AnimalFeedingUnitScheme, Slots, Feed, NeedFeed)

}  // namespace Ombrel::Engine
