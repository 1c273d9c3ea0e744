/*
 * Decides whether a timed offer is open to a player and whether a situation sets it off.
 * `ParseRawLevelData` has to run before these checks, since no level passes until `LevelData` is
 * filled.
 */
#include "balance/engine/offers/timed_offer_public_scheme.h"

#include "kit/base/log.h"

namespace Ombrel::Engine {

bool TimedOfferPublicScheme::CheckLevelAvailability(int playerLevel) const {
    return LevelData && LevelData->Includes(playerLevel);
}

std::string_view TimedOfferPublicScheme::TriggerKey() const {
    if (!TriggerEvent) return {};
    return TriggerEvent->AnalysBlockKey;
}

bool TimedOfferPublicScheme::IsTriggeredBy(std::string_view triggerKey, int playerLevel) const {
    // The trigger is tested by itself because an offer without one has an empty key, which would
    // otherwise equal an empty `triggerKey`.
    return IsActive && TriggerEvent && TriggerKey() == triggerKey && CheckLevelAvailability(playerLevel);
}

// `Id` has to be set by now, as the messages name the offer by it. Either error returns before
// `LevelData` is assigned.
void TimedOfferPublicScheme::ParseRawLevelData(std::string_view sectionName) {
    if (Level.empty()) return Log::Error("item level in {0} is not defined, {1}", sectionName, Id);

    const Result<LevelDataScheme> parsed = LevelDataScheme::Parse(Level, Id);
    if (!parsed) return Log::Error(parsed.error());
    LevelData = *parsed;
}

}  // namespace Ombrel::Engine
