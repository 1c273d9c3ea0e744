/*
 * Stores how a renovated place was furnished as a value in the behaviour data of the event's
 * building. Find reads it back from the town or the storage, Add puts a new building with it into
 * the storage, and Change rewrites it there. A building in the town is left to whoever hears the
 * signal of Change.
 */
#include "events/game/renovation/finished_places.h"

#include "balance/game/events/renovation_public_model.h"
#include "kit/base/wiring/signal_bus.h"
#include "state/engine/stock/stock_units_model.h"
#include "state/engine/town/units_model.h"

namespace Ombrel::Tuppet {
namespace {

constexpr auto FurnishingKey = "RenovationInfo";

}  // namespace

std::optional<RenovationInfoDataScheme> FinishedPlaces::Find(int eventId) const {
    const RenovationEventPublicScheme* event = _events->Find(eventId);
    if (!event) return std::nullopt;
    // The town comes first. A building of the right kind without a fitting furnishing does not end
    // the search, as another one may carry it.
    for (const SharedList<UnitScheme>& buildings : {_units->GetAllUnits(), _storage->GetAll()})
        for (const auto& building : buildings)
            if (building->Id == event->Unit)
                if (auto furnishing = FurnishingOf(*building, eventId)) return furnishing;
    return std::nullopt;
}

/// One that did not come from a renovation remembers no steps.
std::optional<RenovationInfoDataScheme> FinishedPlaces::FurnishingOf(const UnitScheme& building, int eventId) const {
    for (const auto& [state, behaviours] : building.BehaviourData) {
        const Value* saved = behaviours.Find(FurnishingKey);
        if (!saved) continue;
        auto furnishing = FromValue<RenovationInfoDataScheme>(*saved, building.Id);
        if (furnishing.EventId == eventId && !furnishing.CompletedSteps.empty()) return furnishing;
    }
    return std::nullopt;
}

void FinishedPlaces::Add(const RenovationInfoDataScheme& furnishing) {
    const std::shared_ptr<UnitScheme> building = _units->Create(_events->Content().At(furnishing.EventId).Unit, 0);
    building->AddBehaviourData(FurnishingKey, ToValue(furnishing), 0);
    _storage->Add(*building);
}

void FinishedPlaces::Change(const RenovationInfoDataScheme& furnishing) {
    // Only buildings that already carry this event's furnishing are rewritten, so others of the
    // same kind stay as they are.
    _storage->Edit([&](SharedList<UnitScheme>& buildings) {
        for (const auto& building : buildings)
            if (FurnishingOf(*building, furnishing.EventId))
                building->AddBehaviourData(FurnishingKey, ToValue(furnishing), 0);
    });
    _signals->Fire(PlaceRefurnishedSignal{furnishing});
}

}  // namespace Ombrel::Tuppet
