// The speech of a quest card: what is asked, what it pays, and a row for each mission.
#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/image.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/components/game/cells/material_item_behaviour.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {
class IQuestsManager;
class SpriteAtlasManager;
struct DebugOptions;
struct MissionPublicScheme;
struct MissionScheme;
struct QuestPublicScheme;
struct QuestScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// A mission with its count. The player can ask where it is done, or pay to skip it.
class QuestInfoPageMissionItem : public Component {
public:
    /// `skip` pays, and tells whether the mission is done.
    void Setup(const MissionPublicScheme& mission, const MissionScheme& saved, std::function<bool()> skip);

private:
    void OnCreate() override;
    void ShowDone(bool isDone);

    Ref<Image> _icon;
    Ref<BindLocale> _description;
    Ref<SceneObject> _counterContainer;
    Ref<Label> _counter;
    Ref<Button> _helpButton;
    Ref<BaseViewContentButton> _buyButton;
    Ref<SceneObject> _checkMark;

    const MissionPublicScheme* _mission = nullptr;
    Inject<IQuestsManager> _quests;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(QuestInfoPageMissionItem);
};
RECORD(QuestInfoPageMissionItem, _icon, _description, _counterContainer, _counter, _helpButton, _buyButton, _checkMark)

class QuestInfoPage : public Component {
public:
    /// Also takes the quest's "new" badge away. `skip` is given the ids of quest and mission.
    void SetView(int questId, const QuestPublicScheme& quest, const QuestScheme& saved,
                 std::function<bool(int, int)> skip);

    int QuestId() const { return _questId; }

    /// Pays a finished quest with each entry flying from its own picture. The card's button pays with a chest instead.
    void GetReward();

private:
    void ShowTitle(int questId, const QuestPublicScheme& quest);

    Ref<Label> _title;
    Ref<BindLocale> _description;
    // Both templates are switched off, and lie outside their containers.
    Ref<MaterialItemBehaviour> _rewardTemplate;
    Ref<SceneObject> _rewardContainer;
    Ref<QuestInfoPageMissionItem> _missionTemplate;
    Ref<SceneObject> _missionContainer;

    int _questId = 0;
    std::vector<Ref<MaterialItemBehaviour>> _rewardViews;
    Inject<SignalBus> _signals;
    Inject<IQuestsManager> _quests;
    Inject<DebugOptions> _debugOptions;

    RECORD_FRIEND(QuestInfoPage);
};
RECORD(QuestInfoPage, _title, _description, _rewardTemplate, _rewardContainer, _missionTemplate, _missionContainer)

}  // namespace Ombrel::Tuppet
