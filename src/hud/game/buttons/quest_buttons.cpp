// The column of the open quests. Templates are its only users, so it needs no header.
#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "balance/engine/progress/quests_public_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "flow/engine/alerts/alerts_manager.h"
#include "flow/engine/quests/i_quests_manager.h"
#include "hud/engine/base_general_button_controller.h"
#include "hud/game/buttons/hud_alerts.h"
#include "kit/animation/state_animator.h"
#include "kit/canvas/image.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "state/engine/progress/quests_model.h"
#include "ui/components/engine/ui_tutorial_target.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {

/// One quest: who asks, and which missions are done. A tap opens it, or pays it when all are.
class QuestsButtonController : public BaseGeneralButtonController, public IUITutorialTarget {
public:
    void UpdateState(int questId, SpriteRef character) {
        // The id has to be stored before UpdateView, which finds the quest by it.
        _questId = questId;
        _character->SetSprite(std::move(character));
        const auto params = std::make_shared<QuestInfoWindowParams>();
        params->SelectedQuestId = questId;
        Initialize(QuestInfoWindowParams::WindowName, params);
        UpdateView();
    }

    // Redraws from the quest's present state. If the quest is not open, the button keeps its last
    // look.
    void UpdateView() {
        const QuestScheme* quest = FindQuest();
        if (!quest) return;
        const bool isDone = quest->AllDone();
        for (const auto& shownWhenDone : {_gift, _glow, _doneBack}) shownWhenDone->SetActive(isDone);
        _defaultBack->SetActive(!isDone);

        // A finished quest starts at the end, so each slot counts as unused and the gift stands
        // alone. Otherwise slots fill in the order of the missions: with three slots and two
        // missions, the first of them done, backs 0 and 1 and check mark 0 are shown, and slot 2
        // is hidden. Missions beyond the last slot are not drawn.
        auto mission = isDone ? quest->Missions.end() : quest->Missions.begin();
        for (std::size_t slot = 0; slot < _missionBacks.size(); ++slot) {
            const bool isUsed = mission != quest->Missions.end();
            _missionBacks[slot]->SetActive(isUsed);
            // The iterator moves on only when the slot is used, because && skips its right side
            // otherwise. So it never passes the end. There must be at least as many check marks as
            // backs, or at() throws.
            _checkMarks.at(slot)->SetActive(isUsed && (mission++)->second.Done);
        }
    }

    std::string Key() const override { return Format("Quest {0}", _questId); }
    bool UpdatePosition() const override { return true; }
    Action OnClick() override { return ClickOn(Object().Get<Button>()); }

    void SetAlert(bool isShown) { _redAlert->SetActive(isShown); }

    void OpenWindow() override {
        // Relies on the quest having a public entry. AddButton makes no button for a quest without
        // one.
        const QuestPublicScheme& info = *(*_questsPublicModel)[_questId];
        // The alerts end before the quest is looked up, so a tap clears them even if the quest is
        // no longer open.
        _signals->Fire(DeleteAlertSignal({"quest_arrow"}));
        _signals->Fire(EndOfAlerts({BaseGameEvents::QuestOpened, info.Character, std::to_string(_questId)}));

        const QuestScheme* quest = FindQuest();
        if (!quest) return;
        // A finished quest is paid on the spot, and no window opens.
        if (quest->AllDone()) return void(_questsManager->PayQuest(_questId));
        // A quest window that already shows this quest is left alone. One that shows another quest
        // is first given this id, and then the usual opening goes on.
        if (auto* window = _windows->GetOpenWindowByInterface<IQuestInfoWindow>()) {
            if (window->GetQuestId() == _questId) return;
            window->UpdateData(_questId);
        }
        BaseGeneralButtonController::OpenWindow();
    }

private:
    // Searches anew on each call instead of keeping a pointer, so callers see the present state.
    // Null means that the quest is not listed or not in the OPENED state, and both callers check
    // for it.
    const QuestScheme* FindQuest() const {
        for (const auto& [id, quest] : _questsManager->SortedQuests())
            if (id == _questId && quest->State == QuestState::OPENED) return quest;
        return nullptr;
    }

    Ref<Image> _character;
    Ref<SceneObject> _redAlert;
    Ref<SceneObject> _gift;
    Ref<SceneObject> _glow;
    Ref<SceneObject> _defaultBack;
    Ref<SceneObject> _doneBack;
    std::vector<Ref<SceneObject>> _missionBacks;
    std::vector<Ref<SceneObject>> _checkMarks;  // one for each of those

    int _questId = 0;
    Inject<IQuestsManager> _questsManager;
    Inject<QuestsPublicModel> _questsPublicModel;
    Inject<IWindowManager> _windows;

    RECORD_FRIEND(QuestsButtonController);
};
RECORD_DERIVED(QuestsButtonController, BaseGeneralButtonController, _character, _redAlert, _gift, _glow, _defaultBack,
               _doneBack, _missionBacks, _checkMarks)
COMPONENT(QuestsButtonController)

/// Makes a button for each open quest, and marks those that the player has not looked at.
class QuestButtonAlertsComponent : public BaseHUDAlertsComponent {
public:
    void DeleteCompletedAlerts() { _signals->Fire(EndOfAlerts({BaseGameEvents::QuestCompleted})); }

private:
    static constexpr float Width = 94;
    static constexpr std::size_t MostWithoutScrolling = 3;

    void Initialize() override {
        // The tag comes before the first refresh, because RefreshButtonsView asks for alerts by
        // the tags. That first build is silent, as the player has caused nothing yet.
        AddTag(BaseGameEvents::QuestOpened);
        RefreshButtonsContainer(false);
        KeepWhileRunning(_signals->On<GameEventSignal>([this](auto& event) { OnGameEvent(event.Eventname); }));
    }

    void OnGameEvent(std::string_view name) {
        // An opened or closed quest changes the set of buttons, so they are all rebuilt. A
        // completed mission changes only their looks, and a redraw is enough.
        if (name == BaseGameEvents::QuestOpened || name == BaseGameEvents::QuestClosed) RefreshButtonsContainer(true);
        if (name == BaseGameEvents::QuestMissionCompleted) RefreshButtonsView();
    }

    void OnAlertChanged(const AlertSignal& alert) override {
        if (std::ranges::count(alert.Tags, BaseGameEvents::QuestCompleted) > 0) RefreshButtonsView();
    }

    void OnAlertsCounted() override {
        RefreshButtonsView();
        // The state is chosen on each count of the alerts, so the animation starts and pauses
        // together with the badge.
        if (_animator) _animator->PlayState(IsBadgeShown() ? _startAnimation : _pauseAnimation);
    }

    void RefreshButtonsContainer(bool isAnnounced) {
        // The map is emptied before the old buttons are destroyed, so it never holds a button that
        // is gone, even when the method returns early below.
        for (const auto& [id, button] : std::exchange(_questButtons, {})) button->Object().Destroy();
        const bool hasQuest = _questsManager.TryGet() && _questsManager->HasQuest();
        // With no quest, or no quests manager yet, the column shrinks to zero width and its
        // container is switched off.
        Object().GetOrAdd<CanvasRect>().SetWidth(hasQuest ? Width : 0);
        _buttonsContainer->SetActive(hasQuest);
        if (!hasQuest) return;

        for (const auto& [id, quest] : _questsManager->SortedQuests()) AddButton(id);
        // Counted after the buttons are made, so quests that AddButton skipped do not matter.
        // Three buttons stand still; a fourth turns on vertical scrolling.
        _scroll->SetDirections(false, _questButtons.size() > MostWithoutScrolling);
        if (isAnnounced) _sound->PlaySound(SFX::UI().HUD.NewQuest);
        RefreshButtonsView();
    }

    void AddButton(int questId) {
        const QuestPublicScheme* info = (*_questsPublicModel)[questId];
        if (!info) return;
        auto* button = CopyOf(_buttonTemplate->Object(), *_buttonsContainer, true).Get<QuestsButtonController>();
        button->UpdateState(questId, _atlases->GetSprite(info->Character, "ui_icons"));
        _questButtons.emplace(questId, button);
    }

    void RefreshButtonsView() {
        if (_questButtons.empty()) return;
        const auto alerts = _alertsManager->GetAlerts(_tags);
        for (const auto& [id, button] : _questButtons) {
            // An alert belongs to a button if one of its tags is the quest's id as text, the same
            // form that OpenWindow sends to end it. Whole tags are compared, so quest 1 does not
            // answer to "12".
            const auto namesIt = [&](auto& alert) { return std::ranges::count(alert->Tags, std::to_string(id)) > 0; };
            button->UpdateView();
            button->SetAlert(std::ranges::any_of(alerts, namesIt));
        }
    }

    Ref<SceneObject> _buttonsContainer;
    Ref<QuestsButtonController> _buttonTemplate;  // switched off
    Ref<ScrollView> _scroll;
    Ref<StateAnimator> _animator;  // optional
    std::string _startAnimation;
    std::string _pauseAnimation;

    std::map<int, Ref<QuestsButtonController>> _questButtons;
    Inject<IQuestsManager> _questsManager;
    Inject<QuestsPublicModel> _questsPublicModel;
    Inject<SpriteAtlasManager> _atlases;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(QuestButtonAlertsComponent);
};
RECORD_DERIVED(QuestButtonAlertsComponent, BaseHUDAlertsComponent, _buttonsContainer, _buttonTemplate, _scroll,
               (_animator, "animator"), (_startAnimation, "startAnimation"), (_pauseAnimation, "pauseAnimation"))
COMPONENT(QuestButtonAlertsComponent, DeleteCompletedAlerts)

}  // namespace Ombrel::Tuppet
