/*
 * Decides how many quests are open at once, and how a finished one is announced and paid. A quest
 * finishes through FinishQuest, which may queue a reward dialog; a single task then offers these
 * dialogs one after another as the screen becomes free. PayQuest is where the reward is handed
 * out, for the dialog as for other callers, and it closes the quest before it pays. The waiting
 * list and the dialog on offer are shared state: together they keep a quest from being offered
 * twice.
 */
#include "features/quests/game/quests/quest_manager.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/progress/quests_public_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "flow/game/dialogs/dialog_manager.h"
#include "flow/game/dialogs/dialog_window_params.h"
#include "state/engine/progress/quests_model.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Tuppet {
namespace {

constexpr auto RewardDialog = ItemDemonstrateDialogWindowParams::WindowName;

// The limit holds for each type on its own, so one quest of type Mechanics can be open beside
// three of another type.
int MostOpen(QuestType type) { return type == QuestType::Mechanics ? 1 : 3; }

bool HasRewardDialog(const QuestPublicScheme& quest) { return quest.Dialog != 0 && quest.RewardInDialog; }

}  // namespace

Task<> QuestManager::InitializeAsync() {
    // The base class is ready before the first signal can reach the handlers below.
    co_await BaseQuestsManager::InitializeAsync();
    _subscriptions += _signals->On<OnLoadingScreenClosedSignal>([this] { OnLoadingScreenClosed(); });
    _subscriptions += _signals->On<WindowClosedSignal>([this](auto& signal) {
        if (signal.WindowName == RewardDialog) _offeredRewardDialog.reset();
    });
}

void QuestManager::OnLoadingScreenClosed() {
    // Finds quests that were completed but not paid in an earlier session, whose dialog would
    // otherwise not return.
    TryCloseCompletedQuest();
    TryDequenueQuest(QuestType::Mechanics);
    TryDequenueQuest(QuestType::Default);
}

// ---- The queue

bool QuestManager::CanOpenQuest(int /*questId*/, const QuestPublicScheme& quest) const {
    const auto isOpenAndAlike = [&](const auto& held) {
        return held.second.State == QuestState::OPENED && IsOfType(held.first, quest.Type);
    };
    // Queued quests do not count. With two alike open a third fits, as 2 < 3; with three open the
    // next one has to wait.
    return std::ranges::count_if(_model->Quests(), isOpenAndAlike) < MostOpen(quest.Type);
}

void QuestManager::TryDequenueQuest(QuestType type) {
    const auto next = std::ranges::find_if(_model->Quests(), [&](const auto& held) {
        return held.second.State == QuestState::ENQEUED && IsOfType(held.first, type);
    });
    // At most one quest leaves the queue in a call, the first of its type in the model's order.
    if (next == _model->Quests().end()) return;

    const int id = next->first;
    const QuestPublicScheme& info = *(*_publicModel)[id];
    if (CanOpenQuest(id, info)) _model->Open(id, info);
}

// ---- Finishing and paying

bool QuestManager::SkipMission(int questId, int missionId) {
    const QuestScheme* quest = _model->Quests().Find(questId);
    const MissionScheme* saved = quest ? quest->Missions.Find(missionId) : nullptr;
    const QuestPublicScheme* info = (*_publicModel)[questId];
    // A mission already done counts as a success and costs nothing; an unknown quest or mission is
    // a failure.
    if (!saved || !info || saved->Done) return saved && saved->Done;

    const auto mission = std::ranges::find(info->Missions, missionId, &MissionPublicScheme::Id);
    if (mission == info->Missions.end() || !mission->CanBeSkipped()) return false;

    // Copied before Invoke changes the quest, so that FinishQuest reports the state it had before
    // the skip.
    const QuestState state = quest->State;
    // Payment comes before progress: if the till refuses, the mission stays untouched.
    if (!_till->Take({{mission->SkipItem, mission->SkipCount}}, QuestInfoWindowParams::WindowName)) return false;
    // Invoke tells whether this was the last mission. The result below is true either way, since
    // the mission itself is done.
    if (_model->Invoke(questId, missionId)) FinishQuest(questId, state, false);
    return true;
}

void QuestManager::FinishQuest(int questId, QuestState state, bool isRepeated) {
    const QuestPublicScheme& info = *(*_publicModel)[questId];
    _signals->Fire(GameEventSignal(BaseGameEvents::QuestCompleted)
                       .Add(EventParams::ID, questId)
                       .Add(EventParams::State, std::string(EnumText(state))));
    _signals->Fire(RegisterAlertSignal({BaseGameEvents::QuestCompleted, info.Character, std::to_string(questId)}));

    // Stands before the test for a repeat, so a quest finished again can still get its reward
    // dialog; QueueRewardDialog drops duplicates. A dialog without a reward is opened through a
    // trigger, and only the first time.
    if (HasRewardDialog(info)) return QueueRewardDialog(questId);
    if (info.Dialog == 0 || isRepeated) return;
    _signals->Fire(InvokeTriggerSignal{{{DialogManager::Collection, std::to_string(info.Dialog)}}, TriggerState::OPEN});
}

bool QuestManager::PayQuest(int questId, const std::vector<Vec2>& from) {
    const QuestScheme* quest = _model->Quests().Find(questId);
    const QuestPublicScheme* info = (*_publicModel)[questId];
    // Nothing is paid until all missions are done. Since closing removes the quest from the model,
    // a second call for it ends here too. The saved quest must not be read after CloseQuest.
    if (!quest || !info || !quest->AllDone()) return false;

    // Closed first, so that the game events of the reward cannot finish the quest once more.
    CloseQuest(questId);

    // A dialog that still waits for its turn would offer a reward that is gone.
    if (_offeredRewardDialog == questId && _windows->Model().IsWindowOpening(RewardDialog))
        _signals->Fire(CloseWindowSignal{RewardDialog});

    RewardSignal whole(info->Reward, MechanicKey);
    // Without a position the whole reward comes from a chest, with one it all flies from there,
    // and an empty reward sends no signal. From two positions on, each entry gets a signal of its
    // own, so there must be at least as many positions as entries, or at() throws. Three entries
    // with three positions make three signals.
    if (from.size() < 2) {
        if (!info->Reward.empty()) _signals->Fire(from.empty() ? whole.SetChest({}) : whole.AddPosition(from[0]));
        return true;
    }
    for (std::size_t index = 0; index < info->Reward.size(); ++index)
        _signals->Fire(RewardSignal(info->Reward[index], MechanicKey).AddPosition(from.at(index)));
    return true;
}

// ---- The dialogs that hand out a reward

void QuestManager::TryCloseCompletedQuest() {
    for (const int id : _model->Quests().Keys()) {
        const QuestPublicScheme* info = (*_publicModel)[id];
        if (info && HasRewardDialog(*info) && _model->Quests().At(id).AllDone()) QueueRewardDialog(id);
    }
}

void QuestManager::QueueRewardDialog(int questId) {
    // A quest is either on offer or waiting, and both places are checked.
    if (_offeredRewardDialog == questId || std::ranges::count(_waitingRewardDialogs, questId) > 0) return;
    _waitingRewardDialogs.push_back(questId);
    // The id is added before the start, because the task ends as soon as it finds the list empty.
    // A task already running picks the new id up by itself.
    if (_offering.IsEmpty()) _offering.Start(OfferRewardDialogsInTurn());
}

Task<> QuestManager::OfferRewardDialogsInTurn() {
    while (!_waitingRewardDialogs.empty()) {
        // The turn is awaited anew for each dialog, so other guests of the screen can come in
        // between.
        co_await _screen->TurnOf(ScreenGuest::QuestReward);
        OfferRewardDialog();
    }
}

void QuestManager::OfferRewardDialog() {
    // The player may have taken the reward elsewhere meanwhile.
    std::erase_if(_waitingRewardDialogs, [this](int id) { return !_model->Quests().Contains(id); });
    if (_waitingRewardDialogs.empty()) return;

    const int id = _waitingRewardDialogs.front();
    _waitingRewardDialogs.erase(_waitingRewardDialogs.begin());
    // Set before the window opens, so the quest is not queued again once it has left the list, and
    // PayQuest can tell whose dialog is up.
    _offeredRewardDialog = id;

    const QuestPublicScheme& info = *(*_publicModel)[id];
    const auto params = std::make_shared<ItemDemonstrateDialogWindowParams>(info.Dialog, info.Reward);
    params->Parent = _windows->GUITransform();
    // The id is captured by value. The single position makes PayQuest send the whole reward from
    // that one place.
    params->Pay = [this, id](Vec2 from) { PayQuest(id, {from}); };
    // A building's window may replace it, and then no signal tells.
    params->OnClose = [this] { _offeredRewardDialog.reset(); };
    _signals->Fire(OpenWindowSignal{RewardDialog, params});
}

SpriteRef QuestManager::GetMissionIcon(const MissionPublicScheme& mission) const {
    // The mission's own icon goes first. Otherwise the key comes from its target, and the atlas is
    // named after the target's collection. With no key the result is null, and the mission row
    // hides its picture.
    if (!mission.Icon.empty()) return _atlases->GetSprite(mission.Icon, "ui_icons");
    const std::string key = TargetIconKey(mission, *_balance);
    return key.empty() ? nullptr : _atlases->GetSprite(key, mission.Target.front().Collection);
}

}  // namespace Ombrel::Tuppet
