#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/signals/values/trigger_entity.h"
#include "flow/engine/quests/i_quests_manager.h"
#include "flow/engine/quests/mission_index.h"

namespace Ombrel::Engine {

class GameEventSignal;
class PublicModelProvider;
class QuestsModel;
class QuestsPublicModel;
enum class QuestState;
enum class QuestType;
struct InvokeTriggerSignal;

/// Activates, opens and closes quests as the triggers of the collection "quests" say, and counts their missions from
/// the game events. The game decides how many may be open, and what happens when one is finished.
///
/// A mission that is done goes on counting, so its events come again until the quest is closed.
class BaseQuestsManager : public BaseAsyncBootable, public IQuestsManager {
public:
    static constexpr auto Collection = "quests";

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    std::vector<std::pair<int, const QuestScheme*>> SortedQuests() const override;
    int CompletedQuestCount() const override;
    const QuestPublicScheme& GetFirstQuest() const override;
    void OpenQuest(int questId) override { Run(questId, TriggerState::OPEN); }
    void CloseQuest(int questId) override;

protected:
    virtual bool CanOpenQuest(int questId, const QuestPublicScheme& quest) const = 0;
    virtual void TryDequenueQuest(QuestType type) = 0;
    /// With `isRepeated`, all its missions were done before this event too.
    virtual void FinishQuest(int questId, QuestState state, bool isRepeated) = 0;

    void Run(int questId, TriggerState state);
    /// False also for a quest that the balance lacks.
    bool IsOfType(int questId, QuestType type) const;

    Inject<QuestsModel> _model;
    Inject<QuestsPublicModel> _publicModel;
    Subscriptions _subscriptions;

private:
    void ActualizeQuests();
    void OnInvokeTriggerSignal(const InvokeTriggerSignal& signal);
    void OnEvent(const GameEventSignal& event);
    void FinishWhatIsReached();
    void Count(int questId, const GameEventSignal& event);
    bool IsMet(int questId, const MissionPublicScheme& mission, const GameEventSignal& event);

    MissionIndex _index;
};

/// The name of the sprite of a mission's first target, in the atlas of the target's collection. Empty for none.
std::string TargetIconKey(const MissionPublicScheme& mission, PublicModelProvider& balance);

/// A number, or the text of one, as a whole number.
std::optional<int> AsCount(const EventValue& value);

}  // namespace Ombrel::Engine
