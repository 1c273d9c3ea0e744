// Quests, dialogs, the daily bonus and the daily tasks.
#include "balance/engine/progress/quests_public_model.h"
#include "balance/engine/progress/triggers_public_model.h"
#include "balance/game/progress/daily_tasks_public_model.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "flow/engine/quests/i_quests_manager.h"
#include "flow/game/daily_tasks/daily_tasks_manager.h"
#include "flow/game/dialogs/dialog_window_params.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/progress/quests_model.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

// Lets a story open, prepare and check quests, missions, dialogs, rewards and daily tasks. The
// verbs read their words from left to right, then change a model, call a manager or fire a signal;
// those that open something let the game settle before they return. The conditions only read the
// models, and give back a verdict together with a text of what was found. Quests for a given level
// are prepared from the same triggers that the verb for recent quests goes through.
void OpenQuests(Story& story, Words& words) {
    // The loop reads before it tests, so at least one id is needed. Several ids open several
    // quests, and the game settles once after the last.
    do story.Get<IQuestsManager>().OpenQuest(words.Integer());
    while (!words.AtEnd());
    story.Game().Settle();
}
STORY_VERB("quest", OpenQuests)

void OpenRecentQuests(Story& story, Words&) {
    const int level = story.Get<BasePlayerModel>().Level();
    for (const auto& [id, trigger] : story.Get<TriggersPublicModel>().Content()) {
        // Keeps the player's level and the two before it: at level 10, triggers that open at 8, 9
        // or 10.
        if (trigger.OpeningLevel() > level || trigger.OpeningLevel() < level - 2) continue;
        // Quests that the model already holds are passed over, so they are not opened a second
        // time.
        for (const TriggerEntity& entity : trigger.Entities)
            if (entity.Collection == "quests" && !story.Get<QuestsModel>().Quests().Contains(std::stoi(entity.Item)))
                story.Get<IQuestsManager>().OpenQuest(std::stoi(entity.Item));
    }
    story.Game().Settle();
}
STORY_VERB("quests", OpenRecentQuests)

/// With triggers that fire, the quests of the levels before have been played to their end. Those of this one are new.
void PrepareQuests(GameDriver& game, int level) {
    if (!game.awake.Triggers) return;
    for (const auto& [id, trigger] : game.Get<TriggersPublicModel>().Content()) {
        // The level itself is left out: for level 5, only triggers that open at 4 or below count.
        if (trigger.OpeningLevel() >= level) continue;
        for (const TriggerEntity& entity : trigger.Entities) {
            // Tested before the conversion, since std::stoi throws on an item that does not begin
            // with a number, and other collections may have such names.
            if (entity.Collection != "quests") continue;
            const int questId = std::stoi(entity.Item);
            game.Get<QuestsModel>().Activate(questId, *game.Get<QuestsPublicModel>()[questId]);
            game.Get<QuestsModel>().Remove(questId);
        }
    }
}
PREPARED_PART("45 quests", PrepareQuests)

std::string StateOfQuest(QuestsModel& quests, int id) {
    // The quests held now are asked first; the closed ones matter only if the id is not among
    // them.
    const QuestScheme* quest = quests.Quests().Find(id);
    if (!quest) return std::ranges::count(quests.ClosedQuests(), id) > 0 ? "closed" : "not given";
    // Having all missions done outranks the state, so such a quest is "finished" even while its
    // state is still OPENED.
    return quest->AllDone() ? "finished" : quest->State == QuestState::OPENED ? "open" : "queued";
}

Finding IsQuestIn(Story& story, Words& words) {
    // Takes the id off the words first, so the expected state has to follow it.
    const std::string state = StateOfQuest(story.Get<QuestsModel>(), words.Integer());
    return {words.Next("open, queued, finished or closed") == state, "it is " + state};
}
STORY_CONDITION("quest", IsQuestIn)

Finding HasMissionCounted(Story& story, Words& words) {
    const int id = words.Integer();
    // Stays null when neither the quests nor the daily tasks have the mission, which keeps "not
    // given" apart from a count of 0.
    const MissionScheme* found = nullptr;
    for (const auto& [questId, quest] : story.Get<QuestsModel>().Quests())
        if (const MissionScheme* mission = quest.Missions.Find(id)) found = mission;
    // For a daily task the wanted id is compared with the mission in the balance, while the
    // progress is found under the task's own id.
    for (const auto& [taskId, task] : story.Get<DailyTasksModel>().Tasks())
        if (story.Get<DailyTasksPublicModel>().Content().At(taskId).Mission.Id == id)
            found = task.Missions.Find(taskId);
    // The comparison is read even without a mission, so that its words are used up. A missing
    // mission is compared as 0, and the test of found below keeps that from passing.
    const bool holds = words.Compared().Holds(found ? found->Value : 0);
    return {found && holds, found ? Format("it has counted {0}", found->Value) : "it is not given"};
}
STORY_CONDITION("mission", HasMissionCounted)

void CountEvent(Story& story, Words& words) {
    GameEventSignal event(words.Next("a game event"));
    // An id is optional and is recognised by not being a number; a number in this place is taken
    // as the amount.
    if (!ParseInt(words.Peek())) event.Add(EventParams::ID, words.Next("an id"));
    story.Get<SignalBus>().Fire(event.Add(EventParams::Amount, words.Integer()));
}
STORY_VERB("count", CountEvent)

void RunDialog(Story& story, Words& words) {
    story.Get<SignalBus>().Fire(OpenDialogSignal{words.Integer()});
    story.Game().Settle();
}
STORY_VERB("dialog", RunDialog)

void Demonstrate(Story& story, Words& words) {
    const int dialogId = words.Integer();
    // Has to stand before the items, or it would be read as the name of one.
    const bool pays = words.Take("paying");
    // Filled with pairs of a name and an amount. Braces evaluate from left to right, so the name
    // is read before its amount.
    ItemPairs items;
    while (!words.AtEnd()) items.push_back({words.Next("an item"), words.Integer()});
    const auto params = std::make_shared<ItemDemonstrateDialogWindowParams>(dialogId, items);
    if (pays)
        params->Pay = [&story, items](Vec2 from) {
            story.Get<SignalBus>().Fire(RewardSignal(items, "Story").AddPosition(from));
        };
    story.Get<SignalBus>().Fire(OpenWindowSignal{ItemDemonstrateDialogWindowParams::WindowName, params});
    story.Game().Settle();
}
STORY_VERB("demonstrate", Demonstrate)

void SetCalendar(Story& story, Words& words) {
    story.Get<BasePlayerModel>().SetDailyRewardType(words.Next("a calendar"));
    story.Get<BasePlayerModel>().SetDailyRewardTaken(words.Integer());
}
STORY_VERB("calendar", SetCalendar)

Finding HasCalendar(Story& story, Words& words) {
    const BasePlayerModel& player = story.Get<BasePlayerModel>();
    // The braces fix the order of reading: first the calendar, then the number of days. Both have
    // to match.
    const std::pair wanted{words.Next("a calendar"), words.Integer()};
    return {wanted == std::pair(player.DailyRewardType(), player.DailyRewardTaken()),
            Format("{0} days of \"{1}\" are taken", player.DailyRewardTaken(), player.DailyRewardType())};
}
STORY_CONDITION("calendar", HasCalendar)

void SetTasks(Story& story, Words& words) {
    // A new day that is due begins first.
    story.Get<DailyTasksManager>().IsExistRewardable();
    DailyTasksModel& model = story.Get<DailyTasksModel>();
    // Earlier tasks go first, so the words give the full list, and no words leave it empty.
    model.Tasks().Clear();
    while (!words.AtEnd()) {
        const int id = words.Integer();
        model.Tasks().Set(id, DailyTaskScheme::For(id));
    }
    // The tasks were changed directly in the collection, so the save is brought up to date once at
    // the end.
    model.UpdateSave();
}
STORY_VERB("tasks", SetTasks)

Finding HasStreak(Story& story, Words& words) {
    const int days = story.Get<DailyTasksModel>().WeekTask().Value;
    return {words.Compared().Holds(days), Format("{0} days are completed", days)};
}
STORY_CONDITION("streak", HasStreak)

}  // namespace
}  // namespace Ombrel::Tuppet
