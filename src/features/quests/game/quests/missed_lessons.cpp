/*
 * Goes through the trigger balance once the loading screen has closed and activates the triggers
 * that the player's level has already passed by. IsMissed weighs level, opening conditions and the
 * triggers already held, then asks IsNew about the entities, which turns to BringsWords for a
 * watcher. No result is kept here, so a run judges by the models as they stand.
 */
#include "features/quests/game/quests/missed_lessons.h"

#include "balance/engine/progress/triggers_public_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/utility/lists.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/progress/triggers_model.h"
#include "state/engine/progress/tutorials_model.h"
#include "state/game/complex_analysis_private_model.h"

namespace Ombrel::Tuppet {

BootDependencies MissedLessons::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> MissedLessons::InitializeAsync() {
    _subscriptions += _signals->On<OnLoadingScreenClosedSignal>([this] { ReviveTriggers(); });
    return {};
}

void MissedLessons::ReviveTriggers() {
    if (_debugOptions->FreezesTriggers || _debugOptions->SkipsTutorials) return;
    for (const auto& [id, trigger] : _balance->Content())
        if (IsMissed(id, trigger)) _triggers->Activate(id, trigger);
}

bool MissedLessons::IsMissed(int triggerId, const TriggerPublicScheme& trigger) const {
    const bool comesWithLevel =
        std::ranges::count(trigger.Open, BaseGameEvents::LevelUp, &TriggerCondition::EventName) > 0;
    // The test for an empty list is needed because all_of holds for an empty range. One entity
    // that is not new keeps the whole trigger away.
    return trigger.Level <= _player->Level() && !comesWithLevel && !_triggers->Triggers().Contains(triggerId) &&
           !trigger.Entities.empty() &&
           std::ranges::all_of(trigger.Entities, [this](const TriggerEntity& entity) { return IsNew(entity); });
}

bool MissedLessons::IsNew(const TriggerEntity& entity) const {
    // A lesson still in the queue counts as had, like one among the steps.
    if (entity.Collection == "tutorials")
        return !_tutorials->Steps().Contains(entity.Item) && !Contains(_tutorials->TutorialsQueue(), entity.Item);
    // An item that is no number gives no id, and the entity is then not new.
    const auto id = ParseInt(entity.Item);
    return entity.Collection == _analysis->DataName() && id && !_analysis->HasId(*id) && !BringsWords(*id);
}

bool MissedLessons::BringsWords(int watcherId) const {
    const auto hearsOfIt = [watcherId](const TriggerCondition& condition) {
        // A value that is no number parses to an empty optional, which equals no id.
        return condition.EventName == BaseGameEvents::CSA_Triggered && ParseInt(condition.Value) == watcherId;
    };
    return std::ranges::any_of(_balance->Content(),
                               [&](const auto& entry) { return std::ranges::any_of(entry.second.Open, hearsOfIt); });
}

}  // namespace Ombrel::Tuppet
