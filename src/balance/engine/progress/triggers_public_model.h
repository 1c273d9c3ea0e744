/*
 * Describes the triggers of the balance document and looks them up by id or by level. A trigger
 * carries its entities, three lists of event conditions and a level. `OpeningLevel` folds the
 * `Open` list into that level, while `GetByLevel` compares the plain `Level`, so the two can give
 * different levels for the same trigger.
 */
#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/missions/filter_public_scheme.h"
#include "balance/engine/missions/logic_function.h"
#include "balance/engine/selection.h"
#include "core/engine/signals/values/trigger_entity.h"

namespace Ombrel::Engine {

/// A game event to wait for. The fields mean what they mean in a `MissionPublicScheme`.
struct TriggerCondition {
    int Id = 0;
    std::string EventName;
    std::vector<FilterPublicScheme> Filter;
    std::string Value;
    LogicFunction Func = LogicFunction::EQUAL;
    // Read from the key "type", not from one like its own name.
    std::string Param;
    std::string LocationId;
};
RECORD_KEYS(TriggerCondition, (Id, "id"), (EventName, "event"), (Filter, "filter"), (Value, "value"), (Func, "func"),
            (Param, "type"), (LocationId, "locationId"))

struct TriggerPublicScheme {
    std::vector<TriggerEntity> Entities;
    std::vector<TriggerCondition> Activate;
    // The one list that `OpeningLevel` searches for level-up events; those in `Activate` and
    // `Close` do not move the level.
    std::vector<TriggerCondition> Open;
    std::vector<TriggerCondition> Close;
    int Level = 0;

    /// `Level`, or the later one for which its conditions wait.
    int OpeningLevel() const;
};
RECORD_KEYS(TriggerPublicScheme, (Entities, "entities"), (Activate, "activate"), (Open, "open"), (Close, "close"),
            (Level, "level"))

using TriggersPublicScheme = OrderedMap<int, TriggerPublicScheme>;
extern const Section<TriggersPublicScheme> TriggersSection;

class TriggersPublicModel : public BasePublicModel<TriggersPublicScheme> {
public:
    TriggersPublicModel() : BasePublicModel(TriggersSection) {}

    /// Null for an unknown id.
    const TriggerPublicScheme* operator[](int id) const { return Content().Find(id); }

    // Matches `Level` exactly: a trigger with `Level` 3 whose `Open` list waits for level 5 is
    // found under 3, not under 5.
    Selection<int, TriggerPublicScheme> GetByLevel(int level) const {
        return SelectEntries(Content(), [&](const auto& trigger) { return trigger.Level == level; });
    }
};

}  // namespace Ombrel::Engine
