/*
 * Walks each trigger through its states and tracks the conditions of the state it is in. Enter is
 * the one place that stores a state: Activate calls it for the first state and NextState for the
 * following one. Invoke only reports that all conditions are done; the trigger moves on when
 * NextState is called. Changes are marked under the single Triggers key.
 */
#include "state/engine/progress/triggers_model.h"

#include "balance/engine/progress/triggers_public_model.h"
#include "state/engine/progress/progress_records.h"

namespace Ombrel::Engine {
namespace {

/// Null for the states in which a trigger waits for nothing.
const std::vector<TriggerCondition>* ConditionsOf(const TriggerPublicScheme& triggerInfo, TriggerState state) {
    switch (state) {
        case TriggerState::ACTIVATE: return &triggerInfo.Activate;
        case TriggerState::OPEN: return &triggerInfo.Open;
        case TriggerState::CLOSE: return &triggerInfo.Close;
        default: return nullptr;
    }
}

}  // namespace

void TriggerScheme::ActualizeConditions(const TriggerPublicScheme& triggerInfo) {
    // Only the list of the present state is compared, as the records belong to that state alone.
    // Without such a list the records stay untouched.
    if (const auto* conditions = ConditionsOf(triggerInfo, State)) ActualizeRecords(Conditions, *conditions);
}

TriggerState TriggersModel::GetNextState(TriggerState state) {
    switch (state) {
        case TriggerState::ACTIVATE: return TriggerState::OPEN;
        case TriggerState::OPEN: return TriggerState::CLOSE;
        case TriggerState::CLOSE: return TriggerState::DONE;
        // DONE ends up here too, so nothing follows it.
        default: return TriggerState::UNDEFINED;
    }
}

TriggerScheme TriggersModel::InitConditions(const std::vector<TriggerCondition>& conditions, TriggerState state) {
    return {state, FreshRecords<TriggerConditionValueScheme>(conditions)};
}

void TriggersModel::Activate(int triggerId, const TriggerPublicScheme& triggerInfo) {
    if (Triggers().Contains(triggerId)) return;
    // When all three lists are empty, Enter runs through to DONE without storing anything, and the
    // trigger is not added.
    Enter(TriggerState::ACTIVATE, triggerId, triggerInfo);
    SetKeyDirty(&Scheme::Triggers);
}

TriggerState TriggersModel::NextState(int triggerId, const TriggerPublicScheme& triggerInfo) {
    const TriggerScheme* trigger = Triggers().Find(triggerId);
    const TriggerState reached =
        trigger ? Enter(GetNextState(trigger->State), triggerId, triggerInfo) : TriggerState::UNDEFINED;
    // Enter stores nothing on reaching DONE, so the record of the former state is still in the map
    // and has to be taken out here.
    if (reached == TriggerState::DONE) Triggers().Remove(triggerId);
    SetKeyDirty(&Scheme::Triggers);
    return reached;
}

TriggerState TriggersModel::Enter(TriggerState state, int triggerId, const TriggerPublicScheme& triggerInfo) {
    // Ends at the latest with DONE, for which ConditionsOf gives null. With Activate and Open
    // empty and one condition in Close, a start from ACTIVATE passes two states and stores CLOSE.
    while (const auto* conditions = ConditionsOf(triggerInfo, state)) {
        // Set replaces the whole record, so the progress of the former state's conditions goes
        // with it.
        if (!conditions->empty()) return Triggers().Set(triggerId, InitConditions(*conditions, state)).State;
        state = GetNextState(state);
    }
    return state;
}

int TriggersModel::Inc(int triggerId, int conditionId, int count) {
    TriggerScheme* trigger = Triggers().Find(triggerId);
    if (!trigger) return 0;
    const int value = AddTo(trigger->Conditions[conditionId].Value, count);
    SetKeyDirty(&Scheme::Triggers);
    return value;
}

bool TriggersModel::Invoke(int triggerId, int conditionId) {
    TriggerScheme* trigger = Triggers().Find(triggerId);
    if (!trigger) return false;
    trigger->Conditions[conditionId].Done = true;
    // With condition 1 done and 2 still open this is false; the call that finishes 2 gives true.
    const bool areAllDone = AreAllDone(trigger->Conditions);
    SetKeyDirty(&Scheme::Triggers);
    return areAllDone;
}

void TriggersModel::Remove(int triggerId) {
    if (Triggers().Remove(triggerId)) SetKeyDirty(&Scheme::Triggers);
}

}  // namespace Ombrel::Engine
