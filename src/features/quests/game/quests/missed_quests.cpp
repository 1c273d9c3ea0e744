/*
 * Opens quests straight from the trigger balance, past the triggers that would normally bring
 * them. OpenAll runs when the loading screen closes and again on level-ups and closed quests; it
 * asks IsMissed about the trigger, then CanBeDone about the quests it names. Both read the models
 * afresh, so a quest refused in one run can pass in a later one.
 */
#include "features/quests/game/quests/missed_quests.h"

#include "balance/engine/progress/quests_public_model.h"
#include "balance/engine/progress/triggers_public_model.h"
#include "balance/engine/units/working_state.h"
#include "core/engine/debug_options.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "flow/engine/quests/base_quests_manager.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/progress/quests_model.h"
#include "state/engine/progress/triggers_model.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// At player level 10, triggers that open at 8, 9 or 10 are near enough, while one from level 7 has
// an age of 3 and is too old.
constexpr int LevelsBack = 2;

/// The building or quest that it is about, in either form. Empty where any will do.
std::string IdWantedBy(const auto& condition) {
    // A filter named "ID" in any casing wins over Param and Value, which are read only when no
    // filter matches.
    for (const FilterPublicScheme& filter : condition.Filter)
        if (EqualsIgnoringCase(filter.Name, "ID")) return filter.Value;
    return EqualsIgnoringCase(condition.Param, "ID") ? condition.Value : "";
}

/// The quests for whose end the trigger waits.
std::vector<int> PartsBefore(const TriggerPublicScheme& trigger) {
    std::vector<int> parts;
    // An id that cannot be read goes in as 0 instead of being dropped, so the trigger still counts
    // as one that waits for a quest.
    for (const TriggerCondition& condition : trigger.Open)
        if (condition.EventName == BaseGameEvents::QuestClosed)
            parts.push_back(ParseInt(IdWantedBy(condition)).value_or(0));
    return parts;
}

}  // namespace

BootDependencies MissedQuests::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> MissedQuests::InitializeAsync() {
    _subscriptions += _signals->On<OnLoadingScreenClosedSignal>([this] {
        OpenAll();
        // Subscribed only now, so game events during loading start no run; the call above covers
        // what they changed.
        _subscriptions += _signals->On<GameEventSignal>([this](const GameEventSignal& event) {
            if (event.Eventname == BaseGameEvents::LevelUp || event.Eventname == BaseGameEvents::QuestClosed) OpenAll();
        });
    });
    return {};
}

void MissedQuests::OpenAll() {
    if (_debugOptions->FreezesTriggers) return;
    for (const auto& [triggerId, trigger] : _triggersBalance->Content()) {
        if (!IsMissed(triggerId, trigger)) continue;
        for (const TriggerEntity& entity : trigger.Entities) {
            const int id = entity.Collection == BaseQuestsManager::Collection ? ParseInt(entity.Item).value_or(0) : 0;
            const QuestPublicScheme* quest = (*_balance)[id];
            if (quest && !_model->Quests().Contains(id) && CanBeDone(*quest)) _quests->OpenQuest(id);
        }
    }
}

bool MissedQuests::IsMissed(int triggerId, const TriggerPublicScheme& trigger) const {
    const int age = _player->Level() - trigger.OpeningLevel();
    if (age < 0) return false;
    // A story that has begun goes on at any level. Its trigger may have come to life too late to hear of that part's
    // end.
    const std::vector<int> before = PartsBefore(trigger);
    const auto isClosed = [this](int quest) { return std::ranges::count(_model->ClosedQuests(), quest) > 0; };
    // Without the test for empty, all_of would hold for a trigger that waits for no quest and let
    // it through at any age. With quest 7 closed, a trigger from level 5 that waits for it passes
    // at level 20, despite an age of 15.
    if (!before.empty() && std::ranges::all_of(before, isClosed)) return true;
    const auto isHeld = [this](int quest) { return _model->Quests().Contains(quest); };
    // A trigger the player already holds is left to do its own work. If a quest it waits for is
    // still held, the story has not got that far.
    return age <= LevelsBack && !_triggers->Triggers().Contains(triggerId) && std::ranges::none_of(before, isHeld);
}

bool MissedQuests::CanBeDone(const QuestPublicScheme& quest) const {
    return std::ranges::none_of(quest.Missions, [this](const MissionPublicScheme& mission) {
        if (mission.EventName != BaseGameEvents::UnitBuilt) return false;
        // With no such unit on the map the mission can be done. A unit stands in its way once its
        // state has reached the working state.
        const UnitController* unit = _units->GetFirstUnitById(IdWantedBy(mission));
        return unit && unit->State() >= WorkingStateOf(unit->UnitPublicData());
    });
}

}  // namespace Ombrel::Tuppet
