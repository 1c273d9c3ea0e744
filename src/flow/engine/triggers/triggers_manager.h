#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/signals/values/trigger_entity.h"

namespace Ombrel::Engine {

struct DebugOptions;
class GameEventSignal;
class IEventTutorials;
struct TriggerCondition;
struct TriggerPublicScheme;
class TriggersModel;
class TriggersPublicModel;

/// Turns game events into the start of tutorials, quests, dialogs and hints. A trigger of the balance comes to life
/// when the player reaches its level, and then waits for the conditions of its stages ACTIVATE, OPEN and CLOSE, one
/// stage after the other. The end of each of the first two is announced with `InvokeTriggerSignal`.
///
/// An event costs nothing for the triggers that do not name it. The opening of each window becomes one here.
///
/// A trigger for a lesson comes back to life when that has ended before its last step, as when a restart finds its
/// window gone. So each lesson comes again with the next occasion, until it has been played to its end.
class TriggersManager : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

private:
    void ActivateLevel(int level);
    void ReconcileWithBalance();

    void OnGameEvent(const GameEventSignal& event);
    void ReviveUnlessTaught(const std::string& lesson);
    void IndexBalance();
    /// The living triggers that name the event in any stage, in the order in which they came to life.
    std::vector<int> TriggersNaming(const std::string& eventName);
    void Visit(int id, const GameEventSignal& event);

    /// Tells whether the event has completed the stage.
    bool IterateConditions(int id, const std::vector<TriggerCondition>& conditions, const GameEventSignal& event);
    bool IsMet(int id, const TriggerCondition& condition, const GameEventSignal& event);
    void CompleteStage(int id, const TriggerPublicScheme& trigger, TriggerState stage);

    Inject<TriggersModel> _model;
    Inject<TriggersPublicModel> _balance;
    Inject<IEventTutorials> _lessons;
    Inject<DebugOptions> _debugOptions;

    std::unordered_map<std::string, std::vector<int>> _idsByEvent;
    std::size_t _indexedRevision = 0;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
