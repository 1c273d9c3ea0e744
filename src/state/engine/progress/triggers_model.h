#pragma once

#include "core/engine/signals/values/trigger_entity.h"
#include "state/engine/base_runtime_model.h"

namespace Ombrel::Engine {

struct TriggerCondition;
struct TriggerPublicScheme;

struct TriggerConditionValueScheme {
    /// Counts for a cumulative condition.
    int Value = 0;
    bool Done = false;
};
RECORD(TriggerConditionValueScheme, Value, Done)

struct TriggerScheme {
    TriggerState State = TriggerState::ACTIVATE;
    /// Those of the present state only.
    OrderedMap<int, TriggerConditionValueScheme> Conditions;

    /// Follows a change of the trigger's balance entry. The conditions that stay keep their progress.
    void ActualizeConditions(const TriggerPublicScheme& triggerInfo);
};
RECORD(TriggerScheme, State, Conditions)

struct TriggersScheme {
    OrderedMap<int, TriggerScheme> Triggers;
    bool Initialized = false;
};
RECORD(TriggersScheme, Triggers, Initialized)

/// The rules that open tutorials, quests and dialogs, from their activation until they are done. A trigger passes
/// through ACTIVATE, OPEN and CLOSE, and skips each state for which its balance entry has no conditions.
class TriggersModel : public BaseRuntimeModel<TriggersScheme> {
public:
    std::string_view DataName() const override { return "triggers"; }

    /// What is changed in place goes out when the triggers are next marked.
    OrderedMap<int, TriggerScheme>& Triggers() { return Data().Triggers; }

    /// Whether the triggers of the first level were activated for this player.
    bool Initialized() const { return Data().Initialized; }
    void SetInitialized(bool isInitialized) { Set(&Scheme::Initialized, isInitialized); }

    /// Adds a trigger that is not held yet, unless it has no conditions at all.
    void Activate(int triggerId, const TriggerPublicScheme& triggerInfo);

    /// Moves the trigger on and tells where to: with DONE it is removed, and UNDEFINED says that it was not held.
    TriggerState NextState(int triggerId, const TriggerPublicScheme& triggerInfo);

    /// Counts progress and gives the new value; 0 when the trigger is not held.
    int Inc(int triggerId, int conditionId, int count);

    /// Sets the condition done, and tells whether all of the present state are.
    bool Invoke(int triggerId, int conditionId);

    void Remove(int triggerId);

    static TriggerState GetNextState(TriggerState state);

    /// Throws when the balance repeats a condition's id.
    static TriggerScheme InitConditions(const std::vector<TriggerCondition>& conditions, TriggerState state);

private:
    /// Puts the trigger into the first state from `state` on that has conditions, and tells which that is.
    TriggerState Enter(TriggerState state, int triggerId, const TriggerPublicScheme& triggerInfo);
};

}  // namespace Ombrel::Engine
