#pragma once

#include "balance/engine/events/base_competition_event_public_scheme.h"
#include "events/engine/base_event_info_helper.h"
#include "events/engine/running_events.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Tuppet {

class ItemsPublicModel;

/// Turns the balance of a running competition into numbers. The observer of each kind makes one for itself.
///
/// What asks about "the running event" throws `std::logic_error` when there is none, or the balance does not know it.
class CompetitionEventPublicDataProvider : public BaseEventInfoHelper {
public:
    struct EventReward {
        const CompetitionEventConfigScheme& Config;
        RunningEvent Event;
    };

    using BaseEventInfoHelper::BaseEventInfoHelper;

    const BaseCompetitionEventPublicScheme& EventScheme() const;
    const std::string& EventTemplate() const override { return EventScheme().Prefab; }
    const std::string& Currency() const override { return EventScheme().Currency; }
    /// The player level that the running event needs.
    int Level() const { return EventScheme().Level; }
    const CompetitionEventConfigScheme& GetConfigScheme() const { return EventScheme().Config; }
    const std::string& PointsFormula() const { return GetConfigScheme().PointsFormula; }

    std::span<const EventMissionScheme> GetMissions(int eventId) const override;
    /// The running event's first mission for a game event; null when it has none.
    const EventMissionScheme* TryFindEventMissionScheme(std::string_view eventName) const;

    /// The formula may use ITEM_XP, ITEM_SP, LEVEL and COUNT.
    std::optional<int> CalculateRewardPoints(std::string_view formula, std::string_view materialId,
                                             int count) const override;

    /// None unless an event runs that counts this game event (any, for an empty name).
    std::optional<EventReward> CanGiveEventReward(std::string_view eventName) const;

    /// The level at which the player joined the running event. Formulas go by it, so a level-up changes no price.
    virtual int GetLevel() const = 0;

    /// Puts the numbers in place of their names, and rounds the result up. Throws for a formula that gives no number.
    static int Evaluate(std::string_view formula, std::initializer_list<std::pair<const char*, double>> numbers);

protected:
    /// Null when the balance does not know the event.
    virtual const BaseCompetitionEventPublicScheme* FindEvent(int eventId) const = 0;

private:
    Inject<ItemsPublicModel> _items;
};

}  // namespace Ombrel::Tuppet
