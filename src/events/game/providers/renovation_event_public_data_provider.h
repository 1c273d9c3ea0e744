#pragma once

#include "events/game/providers/competition_event_public_data_provider.h"
#include "kit/base/wiring/event.h"

namespace Ombrel::Engine {
class TimeManager;
}

namespace Ombrel::Tuppet {

class LevelsBalancePublicModel;
class RenovationEventsModel;
class RenovationPublicModel;

/// Besides a renovation's points, tells what its steps cost, and the bonus of its last hours.
class RenovationEventPublicDataProvider : public CompetitionEventPublicDataProvider {
public:
    static constexpr float DefaultScaleFactor = 1;

    using CompetitionEventPublicDataProvider::CompetitionEventPublicDataProvider;

    int GetLevel() const override;

    /// With the bonus.
    int GetMissionWeight(const EventMissionScheme& mission, const GameEventSignal::Params& eventParams) override;

    /// By how much points are multiplied now: in the running event, or in the given run.
    float GetScaleFactor() const;
    float GetScaleFactor(RunningEvent run) const;

    /// What a step with these `Points` costs in the event's currency. The formula may use AV_ORDER and BASE_N.
    int CalculateStepPoints(int baseFactor) const;
    /// What an order is worth at `GetLevel`.
    int GetAvOrderCoeff() const;

    /// Fired when `GetMissionWeight` comes to another weight than the time before.
    Event<> OnScaleFactorChange;

private:
    const BaseCompetitionEventPublicScheme* FindEvent(int eventId) const override;

    Inject<RenovationEventsModel> _records;
    Inject<RenovationPublicModel> _events;
    Inject<LevelsBalancePublicModel> _levels;
    Inject<TimeManager> _time;
    float _lastWeight = 0;
};

}  // namespace Ombrel::Tuppet
