/*
 * Carries to the quest window what it shows: the tasks, the event, its end and the player's
 * record.
 */
#pragma once

#include "balance/game/events/quest_event_public_model.h"
#include "core/engine/signals/values/base_window_params.h"
#include "kit/base/date_time.h"
#include "state/game/events/quest_event_model.h"

namespace Ombrel::Tuppet {

struct QuestEventWindowParams : BaseWindowParams {
    static std::string WindowName(std::string_view theme) { return Format("QuestEvent/{0}QuestEventWindow", theme); }

    /// In the order in which they are shown.
    std::vector<QuestEventTaskPublicScheme> Tasks;
    QuestEventPublicScheme PublicScheme;
    DateTime EndDate;
    // A copy of the record: progress made while the window is open does not change it.
    QuestEventScheme Data;
    bool FirstTimeOpened = false;
};

}  // namespace Ombrel::Tuppet
