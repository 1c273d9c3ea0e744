/*
 * Joins the owner's running event with the balance that `FindEvent` supplies for each kind.
 * `EventScheme` throws when the event is unknown, while `GetMissions` and `CanGiveEventReward`
 * come back empty. Formulas are text: `CalculateRewardPoints` gathers the numbers, and `Evaluate`
 * puts them in and works out the result.
 */
#include "events/game/providers/competition_event_public_data_provider.h"

#include "balance/engine/formulas/postfix_notation_calculator.h"
#include "balance/game/items/items_public_model.h"

namespace Ombrel::Tuppet {

const BaseCompetitionEventPublicScheme& CompetitionEventPublicDataProvider::EventScheme() const {
    const int eventId = Owner().GetRunningEvent().EventId;
    const BaseCompetitionEventPublicScheme* event = FindEvent(eventId);
    if (!event) throw std::logic_error(Format("The balance has no event {0} of this kind", eventId));
    return *event;
}

std::span<const EventMissionScheme> CompetitionEventPublicDataProvider::GetMissions(int eventId) const {
    const BaseCompetitionEventPublicScheme* event = FindEvent(eventId);
    if (!event) return {};
    return event->Missions;
}

const EventMissionScheme* CompetitionEventPublicDataProvider::TryFindEventMissionScheme(
    std::string_view eventName) const {
    return EventScheme().TryFindEventMissionScheme(eventName);
}

// An empty formula falls back on the running event's own. None is returned just for an item that
// the balance lacks; a bad formula throws.
std::optional<int> CompetitionEventPublicDataProvider::CalculateRewardPoints(std::string_view formula,
                                                                             std::string_view materialId,
                                                                             int count) const {
    const ItemPublicScheme* item = _items->GetItem(materialId);
    if (!item) return std::nullopt;

    return Evaluate(formula.empty() ? PointsFormula() : formula, {{"ITEM_XP", item->Config.Experience},
                                                                  {"ITEM_SP", item->Config.SellPrice.second},
                                                                  {"LEVEL", GetLevel()},
                                                                  {"COUNT", count}});
}

std::optional<CompetitionEventPublicDataProvider::EventReward> CompetitionEventPublicDataProvider::CanGiveEventReward(
    std::string_view eventName) const {
    if (!Owner().HasRunningEvent()) return std::nullopt;

    const RunningEvent running = Owner().GetRunningEvent();
    const BaseCompetitionEventPublicScheme* event = FindEvent(running.EventId);
    if (!event) return std::nullopt;
    // An empty name skips the mission check, so the running event alone decides.
    if (!eventName.empty() && !event->TryFindEventMissionScheme(eventName)) return std::nullopt;
    return EventReward{event->Config, running};
}

int CompetitionEventPublicDataProvider::Evaluate(std::string_view formula,
                                                 std::initializer_list<std::pair<const char*, double>> numbers) {
    std::string expression(formula);
    // Plain text replacement in list order: a name that is contained in another one would have to
    // come after it.
    for (const auto& [name, number] : numbers) expression = ReplaceAll(expression, name, NumberText(number));

    const Result<float> result = PostfixNotationCalculator::Process(expression);
    if (!result) throw std::runtime_error(result.error());
    // A division by zero can end in infinity, which has no valid conversion to `int`.
    if (!std::isfinite(*result)) throw std::runtime_error(Format("The formula \"{0}\" gives no number", expression));
    // A result of 6.2 gives 7, and exactly 6 stays 6.
    return CeilToInt(*result);
}

}  // namespace Ombrel::Tuppet
