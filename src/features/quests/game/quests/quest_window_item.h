#pragma once

#include "features/quests/game/quests/quest_info_page.h"
#include "flow/game/alerts/alerts_group_indicator.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/canvas/opacity_group.h"
#include "ui/components/engine/scrolling/appear_extension.h"
#include "ui/windows/engine/animations/base_window_animation_component.h"

namespace Ombrel::Engine {
class QuestsModel;
class QuestsPublicModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class CharactersPublicModel;
class CharactersTemplatePool;
class DialogCharacter;

/// A mission in brief: its picture, ticked when it is done.
class QuestWindowMissionItem : public Component {
public:
    void Init(SpriteRef icon, bool isDone);

private:
    Ref<Image> _icon;
    Ref<SceneObject> _checkMark;

    RECORD_FRIEND(QuestWindowMissionItem);
};
RECORD(QuestWindowMissionItem, _icon, _checkMark)

/// The widths of a card's hideable content.
struct QuestCardAnimationParams {
    float CollapsedWidth = 280;
    float ExpandedWidth = 380;
};
RECORD(QuestCardAnimationParams, CollapsedWidth, ExpandedWidth)

/// The card of one quest: who asks, beside what he says. Its user data is a `Params`. Given another quest, it lets the
/// first leave; while it moves, it takes neither data nor taps. It is always laid out expanded, with the page in
/// place of the panel for missions in brief.
class QuestWindowItem : public Item, public IAppearableItem {
public:
    struct Params {
        int QuestId = 0;
    };

    void UpdateComponents() override;
    void ClearItemData() override;
    void Appear() override {}
    void Disappear() override { Routines().Start(CloseAsync()); }

    bool IsAnimationRunning() const { return _isAnimationRunning; }
    Task<> CloseAsync();

private:
    void OnCreate() override;
    void OnEnable() override { _bubble->ForcedClose(); }
    void OnDisable() override { Reset(); }

    void Reset();
    void SetAnimationRunning(bool isRunning);
    Task<> Animate(std::function<Task<>()> animation);
    void LayOutExpanded();
    Task<> ShowAsync(int questId);
    Task<> HideAsync();
    void ReleaseCharacter();

    bool IsDone() const;
    bool SkipMission(int questId, int missionId);
    void FinishQuest();

    Ref<CanvasRect> _hideableContent;
    Ref<OpacityGroup> _missionsPanel;
    Ref<QuestWindowMissionItem> _missionTemplate;
    QuestCardAnimationParams _animationParams;
    Ref<OpacityGroup> _infoPanel;
    Ref<CanvasRect> _infoContainer;
    Ref<QuestInfoPage> _infoPage;
    Ref<OpacityGroup> _infoContent;
    Ref<BaseWindowAnimationComponent> _bubble;
    Ref<SceneObject> _characterAnchor;
    Ref<BindLocale> _characterName;
    Ref<Button> _collectButton;
    Ref<AlertsGroupIndicator> _alertsIndicator;

    std::optional<int> _shownQuest;
    Ref<DialogCharacter> _character;
    bool _isAnimationRunning = false;
    Tween _collectTween;
    TaskScope _animation;

    Inject<SignalBus> _signals;
    Inject<IQuestsManager> _quests;
    Inject<QuestsModel> _model;
    Inject<QuestsPublicModel> _publicModel;
    Inject<CharactersPublicModel> _characters;
    Inject<CharactersTemplatePool> _pool;

    RECORD_FRIEND(QuestWindowItem);
};
RECORD(QuestWindowItem, _hideableContent, _missionsPanel, _missionTemplate, _animationParams, _infoPanel,
       _infoContainer, _infoPage, _infoContent, _bubble, _characterAnchor, _characterName, _collectButton,
       _alertsIndicator)

}  // namespace Ombrel::Tuppet
