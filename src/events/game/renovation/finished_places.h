#pragma once

#include "kit/base/wiring/inject.h"
#include "state/game/events/renovation_events_model.h"

namespace Ombrel::Engine {
class StockUnitsModel;
class UnitsModel;
struct UnitScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class RenovationPublicModel;

/// The places that the player has renovated. Their buildings stand in the town or wait in the storage, and remember how
/// they were furnished.
class FinishedPlaces {
public:
    /// Null while the place waits to be renovated.
    std::optional<RenovationInfoDataScheme> Find(int eventId) const;
    bool Contains(int eventId) const { return Find(eventId).has_value(); }

    /// Hands the building over, into the storage.
    void Add(const RenovationInfoDataScheme& furnishing);
    /// The player has chosen other looks since.
    void Change(const RenovationInfoDataScheme& furnishing);

private:
    std::optional<RenovationInfoDataScheme> FurnishingOf(const UnitScheme& building, int eventId) const;

    Inject<RenovationPublicModel> _events;
    Inject<UnitsModel> _units;
    Inject<StockUnitsModel> _storage;
    Inject<SignalBus> _signals;
};

/// For the building on the map.
struct PlaceRefurnishedSignal {
    RenovationInfoDataScheme Furnishing;
};

}  // namespace Ombrel::Tuppet
