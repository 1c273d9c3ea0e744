// What the HUD and the toasts ask of the quests. Where no manager is bound, there are none.
#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "kit/device/pictures/sprite.h"

namespace Ombrel::Engine {

struct MissionPublicScheme;
struct QuestScheme;

class IQuestsManager {
public:
    virtual ~IQuestsManager() = default;

    /// The open quests by id, in the order of showing. The records hold until the quests next change.
    virtual std::vector<std::pair<int, const QuestScheme*>> SortedQuests() const = 0;
    bool HasQuest() const { return !SortedQuests().empty(); }

    virtual void CloseQuest(int questId) = 0;
    virtual SpriteRef GetMissionIcon(const MissionPublicScheme& mission) const = 0;
};

struct QuestInfoWindowParams : BaseWindowParams {
    int SelectedQuestId = 0;
};
RECORD_DERIVED(QuestInfoWindowParams, BaseWindowParams, SelectedQuestId)

/// The window of one quest, which can turn to another while it is open.
class IQuestInfoWindow {
public:
    virtual int SelectedQuestId() const = 0;
    virtual void UpdateData(int questId) = 0;

protected:
    ~IQuestInfoWindow() = default;
};

}  // namespace Ombrel::Engine
