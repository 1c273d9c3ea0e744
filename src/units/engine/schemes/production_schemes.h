// What the behaviours that build, grow, craft and feed keep in their unit's record. Times are Unix seconds of the
// game's clock; the countdown that is rebuilt from one is a member of the behaviour. An empty id means a free place.
#pragma once

#include <array>

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

struct BuildUnitSheme {
    int StartTime = 0;
};
RECORD(BuildUnitSheme, StartTime)

struct GrowerUnitScheme {
    std::string PlantId;
    int StartTime = 0;
};
RECORD_KEYS(GrowerUnitScheme, (PlantId, "plantId"), (StartTime, "startTime"))

struct CraftUnitScheme {
    struct Slot {
        std::string Id;
        bool Finished = false;
    };
    std::vector<Slot> Slots;
    /// Of the first slot that is not finished.
    int StartTime = 0;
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
    int StartTime = 0;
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
    int StartTime = 0;
};
RECORD(FoundryUnitScheme::Slot, Id)
RECORD(FoundryUnitScheme, CraftSlot, Storage, StartTime)

enum class SlotState { Empty, Crafting, Finished };
ENUM_NAMES(SlotState, Empty, Crafting, Finished)

struct AnimalFeedingUnitScheme {
    struct Slot {
        int StartTime = 0;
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
