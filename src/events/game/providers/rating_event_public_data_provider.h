/*
 * Fits the shared competition arithmetic to rating events. Formulas and mission lookups stay in
 * the base class, which calls back here for the starting level and the event's balance.
 */
#pragma once

#include "events/game/providers/competition_event_public_data_provider.h"

namespace Ombrel::Engine {
class RatingEventsPublicModel;
}

namespace Ombrel::Tuppet {

class RatingEventsModel;

class RatingEventPublicDataProvider : public CompetitionEventPublicDataProvider {
public:
    using CompetitionEventPublicDataProvider::CompetitionEventPublicDataProvider;

    int GetLevel() const override;

private:
    const BaseCompetitionEventPublicScheme* FindEvent(int eventId) const override;

    Inject<RatingEventsModel> _records;
    Inject<RatingEventsPublicModel> _events;
};

}  // namespace Ombrel::Tuppet
