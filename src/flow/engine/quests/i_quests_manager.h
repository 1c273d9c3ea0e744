// What the HUD, the toasts and the tutorial ask of the quests.
#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "kit/device/pictures/sprite.h"

namespace Ombrel::Engine {

struct MissionPublicScheme;
struct QuestPublicScheme;
struct QuestScheme;

class IQuestsManager {
public:
    virtual ~IQuestsManager() = default;

    /// The open quests by id: finished ones first, and within both halves those of the type `Mechanics`. The records
    /// hold until the quests next change.
    virtual std::vector<std::pair<int, const QuestScheme*>> SortedQuests() const = 0;
    bool HasQuest() const { return !SortedQuests().empty(); }
    int QuestCount() const { return static_cast<int>(SortedQuests().size()); }
    virtual int CompletedQuestCount() const = 0;

    /// Both throw while no quest is open.
    int GetFirstQuestId() const { return SortedQuests().at(0).first; }
    virtual const QuestPublicScheme& GetFirstQuest() const = 0;

    /// At the limit of its type the quest waits in the queue. Both ignore an id that the balance lacks.
    virtual void OpenQuest(int questId) = 0;
    /// Without its reward.
    virtual void CloseQuest(int questId) = 0;

    /// The only way to a quest's reward: closes a finished quest and pays it. Does nothing, and says so, for one that
    /// is unfinished or closed. Each entry of the reward flies from its own point of the screen, or all from the only
    /// one; without any the reward comes as a chest.
    virtual bool PayQuest(int questId, const std::vector<Vec2>& from = {}) = 0;

    /// Takes the mission's price, unless it has come true by itself meanwhile. Tells whether it is done now.
    virtual bool SkipMission(int questId, int missionId) = 0;

    /// Null for a mission that has neither an icon nor a target.
    virtual SpriteRef GetMissionIcon(const MissionPublicScheme& mission) const = 0;
};

struct QuestInfoWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "QuestInfoWindow";

    int SelectedQuestId = 0;
};
RECORD_DERIVED(QuestInfoWindowParams, BaseWindowParams, SelectedQuestId)

/// The window of one quest, which can turn to another while it is open.
class IQuestInfoWindow {
public:
    virtual int GetQuestId() const = 0;
    virtual void UpdateData(int questId) = 0;

protected:
    ~IQuestInfoWindow() = default;
};

}  // namespace Ombrel::Engine
