#pragma once

#include "kit/base/wiring/inject.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {
class ILevelAvailable;
class IStockModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class IItemProvider;

/// Why the player is led to a building.
struct Errand {
    /// Any good will do while this is empty.
    std::string ItemId;
    /// To begin something there, rather than to take what is ready.
    bool IsToBegin = false;
};

/// What the player finds at a building, the best first.
enum class Prospect {
    GoodsToTake,
    /// Work can begin at once.
    Room,
    /// The same, once other goods are taken.
    RoomAfterTaking,
    RoomInQueue,
    /// What he came for is being made.
    InWork,
    /// The warehouse lacks what it takes.
    NothingToPutIn,
    AllAtWork,
    /// All that grows there is something else.
    OtherCrop,
    FinishedSite,
    BuildingSite
};

/// Tells at which of several buildings the player can do at once what he came for, or else soonest.
class Prospects {
public:
    Prospect Of(const UnitController& unit, const Errand& errand) const;
    /// There has to be one. A field behind other buildings, where no finger reaches it, comes last.
    UnitController& BestOf(const UnitList& units, const Errand& errand = {}) const;

    /// Whether the warehouse holds all for that good, or for any that this workshop makes at the player's level.
    bool HasIngredientsFor(const std::string& workshopId, const std::string& itemId = {}) const;

private:
    Prospect OfWorkshop(const UnitController& unit, const Errand& errand) const;
    Prospect OfFarm(const UnitController& unit, const Errand& errand) const;

    Inject<IStockModel> _stock;
    Inject<IItemProvider> _items;
    Inject<ILevelAvailable> _player;
};

}  // namespace Ombrel::Tuppet
