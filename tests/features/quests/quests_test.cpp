// What the stories in tests/stories/quests cannot say: rules with many cases, and balance data that the game lacks.
#include "balance/engine/messages/dialogs_model.h"
#include "balance/engine/progress/quests_public_model.h"
#include "balance/game/progress/daily_tasks_public_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "features/quests/game/daily_tasks/base_task_item_view.h"
#include "features/quests/game/quests/quest_character.h"
#include "features/quests/game/quests/quest_window_item.h"
#include "flow/engine/quests/i_quests_manager.h"
#include "flow/game/analysis/complex_analysis_manager.h"
#include "flow/game/daily_tasks/daily_tasks_manager.h"
#include "flow/game/dialogs/dialog_window_params.h"
#include "kit/base/records/json.h"
#include "kit/scene/templates/view_templates.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/progress/quests_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/dialog_manager_private_model.h"
#include "support/game_test.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {
namespace {

class Quests : public GameTest {
protected:
    Quests() {
        StartPrepared(7);
        // Listening begins after StartPrepared, so what was fired during that start is not
        // counted. Detach lets the counting go on without anyone keeping the subscription.
        Get<SignalBus>().On<GameEventSignal>([this](auto& event) { ++heard[event.Eventname]; }).Detach();
    }

    template <class Model>
    void SetBalance(std::string_view json) {
        using Scheme = std::remove_cvref_t<decltype(Get<Model>().Content())>;
        // The type to parse into is taken from the model's own Content, so a test names only the
        // model. value() keeps a test from going on with JSON that did not parse.
        Get<Model>().Update(std::make_shared<Scheme>(ParseJson<Scheme>(json).value()));
    }

    // Without further arguments the event carries Level 0 and no Amount. A cumulative mission
    // counts such an event as one.
    void Happen(std::string_view name, EventParams key = EventParams::Level, EventValue value = 0) {
        Get<SignalBus>().Fire(GameEventSignal(name).Add(key, std::move(value)));
    }

    void Trigger(TriggerState state, std::vector<TriggerEntity> entities) {
        Get<SignalBus>().Fire(InvokeTriggerSignal{std::move(entities), state});
    }

    bool IsDone(int quest, int mission) { return Get<QuestsModel>().Quests().At(quest).Missions.At(mission).Done; }

    // Times each game event was heard, by name. Looking up a name that never came gives 0, so
    // tests can compare with 0 directly.
    std::map<std::string, int> heard;
};

// Missions 2, 3 and 4 share event "b", so the failure of mission 2 happens while the other two
// still have to be judged.
TEST_F(Quests, MissionsCompareAndCountAndABrokenOneStopsNoOther) {
    SetBalance<QuestsPublicModel>(R"({"1": {"character": "merchant", "missions": [
        {"id": 1, "event": "a", "func": "CUMULATIVE", "type": "amount", "value": "12"},
        {"id": 2, "event": "b", "func": "EQUAL", "type": "Price", "value": "1"},
        {"id": 3, "event": "b", "func": "EQUAL", "type": "ID", "value": "RED_BARN"},
        {"id": 4, "event": "b", "func": "MOREOREQUAL", "type": "ID", "value": "Barn"},
        {"id": 5, "event": "c", "func": "MOREOREQUAL", "type": "Level", "value": "3"},
        {"id": 6, "event": "d", "func": "CUMULATIVE", "type": "Amount", "value": "1", "processWhenInvisible": true}]}})");
    // ACTIVATE makes the quest known but not yet visible. Mission 1 must ignore the 12 that would
    // complete it, while mission 6 counts because of processWhenInvisible.
    Trigger(TriggerState::ACTIVATE, {{"quests", "1"}});
    Happen("a", EventParams::Amount, 12);
    Happen("d");
    EXPECT_FALSE(IsDone(1, 1));
    EXPECT_TRUE(IsDone(1, 6));

    Trigger(TriggerState::OPEN, {{"quests", "1"}});
    // The sums are 5, 10 and 15 against the 12 required, so only the third event completes the
    // mission. Had the earlier 12 been kept, the first would have done so.
    for (const bool isDone : {false, false, true}) {
        Happen("a", EventParams::Amount, 5);
        EXPECT_EQ(IsDone(1, 1), isDone);
    }
    for (const int level : {2, 3}) {
        Happen("c", EventParams::Level, level);
        EXPECT_EQ(IsDone(1, 5), level == 3);
    }
    // The event carries an ID and no Price, so mission 2 cannot be compared and is logged as an
    // error. Mission 3 is met although its value is written in capitals.
    Happen("b", EventParams::ID, std::string("red_barn"));
    EXPECT_TRUE(IsDone(1, 3) && IsDone(1, 4) && !IsDone(1, 2));
    EXPECT_TRUE(log.Errors().contains("Quest: 1 Mission 2"));
    log.Clear();
}

// The quest counts "item_get" and its reward is itself an item, so paying it could feed the
// mission again. The test looks for a second payment through that loop, through a repeated
// PayQuest and through opening the quest once more.
TEST_F(Quests, ARewardThatItsOwnQuestCountsIsPaidOnce) {
    SetBalance<QuestsPublicModel>(R"({"1": {"character": "merchant", "reward": "7:egg", "missions": [
        {"id": 11, "event": "item_get", "func": "CUMULATIVE", "type": "Amount", "value": "1"}]}})");
    IQuestsManager& quests = Get<IQuestsManager>();
    quests.OpenQuest(1);
    // Refused, as the mission is not done yet.
    EXPECT_FALSE(quests.PayQuest(1));
    Happen("item_get");

    const int before = Get<IStockModel>().TotalCount("egg");
    EXPECT_TRUE(quests.PayQuest(1, {Vec2{}}));
    EXPECT_FALSE(quests.PayQuest(1, {Vec2{}}));
    quests.OpenQuest(1);
    // Gives anything paid late time to arrive before the eggs are counted, so that 14 instead of 7
    // would be noticed.
    RunSeconds(3);
    EXPECT_EQ(Get<IStockModel>().TotalCount("egg"), before + 7);
    EXPECT_EQ(heard["quest_completed"], 1);
    EXPECT_FALSE(quests.HasQuest());
}

TEST_F(Quests, FinishedOnesComeFirstAndEachMissionHasItsPicture) {
    IQuestsManager& quests = Get<IQuestsManager>();
    for (const int id : {1, 2, 3, 6}) quests.OpenQuest(id);
    // Finishes both missions of quest 2 in different ways, one in the model and one by skipping,
    // which moves the quest to the front.
    Get<QuestsModel>().Invoke(2, 21);
    EXPECT_TRUE(quests.SkipMission(2, 22));
    std::vector<int> order;
    for (const auto& [id, quest] : quests.SortedQuests()) order.push_back(id);
    // The open quests behind it stand as 6, 1, 3, which is neither the order of their numbers nor
    // the order in which they were opened.
    EXPECT_EQ(order, (std::vector{2, 6, 1, 3}));

    // Goes through the game's real balance, so a new mission without a picture fails here under
    // its own number. Missions whose first target is "zone_open" are left out.
    for (const auto& [id, quest] : Get<QuestsPublicModel>().Content())
        for (const MissionPublicScheme& mission : quest.Missions)
            if (mission.Target.at(0).Item != "zone_open") EXPECT_TRUE(quests.GetMissionIcon(mission)) << mission.Id;
}

TEST_F(Quests, ACardWithoutItsCharacterShowsAndClosesAndSkipsNothingUnpaid) {
    // The price of mission 11 is far beyond the player's bucks, and mission 12 has none. Neither
    // may be skipped: the first leads to the window for missing money, the second is refused.
    SetBalance<QuestsPublicModel>(R"({"1": {"character": "nobody", "missions": [
        {"id": 11, "event": "a", "value": "1", "skip_item": "bucks", "skip_count": 99999},
        {"id": 12, "event": "a", "value": "1"}]}})");
    Get<IQuestsManager>().OpenQuest(1);
    Settle();
    Tap("Hud/Content/Quest");
    Tap("QuestInfoWindow/Buy");
    EXPECT_FALSE(IsDone(1, 11));
    EXPECT_FALSE(Get<IQuestsManager>().SkipMission(1, 12)) << "it has no price";
    EXPECT_FALSE(IsDone(1, 12));
    Tap("NotEnoughMoneyWindow/Close");
    Tap("QuestInfoWindow/Close");
    EXPECT_FALSE(IsOpen("QuestInfoWindow"));
    // The unknown character is reported in the log, yet the card could be opened, used and closed.
    EXPECT_TRUE(log.Errors().contains("nobody"));
    log.Clear();
}

TEST_F(Quests, ThePagePaysOnlyAFinishedQuestAndOnlyOnce) {
    SetBalance<QuestsPublicModel>(R"({"1": {"character": "merchant", "reward": "7:egg,2:bucks", "missions": [
        {"id": 11, "event": "a", "func": "CUMULATIVE", "type": "Amount", "value": "1"}]}})");
    Get<IQuestsManager>().OpenQuest(1);
    Settle();
    Tap("Hud/Content/Quest");
    QuestInfoPage& page = *Named("QuestInfoWindow/Info/Page").Get<QuestInfoPage>();
    const auto stock = [this] {
        return std::pair(Get<IStockModel>().TotalCount("egg"), Get<IStockModel>().TotalCount("bucks"));
    };
    const auto [eggs, bucks] = stock();
    // Calls the page directly instead of tapping, so the page itself has to refuse an unfinished
    // quest, whatever the state of its button.
    page.GetReward();
    EXPECT_EQ(stock(), std::pair(eggs, bucks));

    Happen("a");
    // Two calls with no frame between them. Only the first may pay, and PayQuest must refuse
    // afterwards too.
    page.GetReward();
    page.GetReward();
    EXPECT_EQ(stock(), std::pair(eggs + 7, bucks + 2));
    EXPECT_FALSE(Get<IQuestsManager>().PayQuest(1));
}

TEST_F(Quests, AMissionInBriefIsTickedWhenDone) {
    SceneObject& brief = *Get<ViewTemplates>().Instantiate("Quests/MissionBrief", Get<IWindowManager>().GUITransform());
    const SpriteRef icon = Get<IQuestsManager>().GetMissionIcon(Get<QuestsPublicModel>().Content().At(1).Missions[0]);
    for (const bool isDone : {false, true}) {
        // The same view is filled twice, so the tick has to be hidden as well as shown by Init.
        brief.Get<QuestWindowMissionItem>()->Init(icon, isDone);
        EXPECT_EQ(brief.FindBelow("Check")->IsActive(), isDone);
    }
}

TEST_F(Quests, EachGiverOfAQuestComesFromItsPoolAndGoesBack) {
    auto& pool = Get<QuestCharactersTemplatePool>();
    TaskScope tasks;
    for (const auto& [id, quest] : Get<QuestsPublicModel>().Content()) {
        tasks.Start(pool.PreinstantiateUnit(quest.Character));
        // Waits for exactly one free copy, also for a character who has given a quest before. Such
        // a character must come back as the same copy and not as a second one.
        RunUntil([&] { return pool.FreeCount(quest.Character) == 1; });
    }
    EXPECT_TRUE(pool.Instants().empty());
}

TEST_F(Quests, ADialogThatCannotOpenIsKeptForTheNextStartAndBlocksNoOther) {
    // Dialog 1 has a good first phrase and an unknown character in its second, so the fault lies
    // beyond its beginning.
    SetBalance<DialogsModel>(R"({
        "1": {"Phrases": [{"Characters": "merchant", "Text": "ok"}, {"Sort": 1, "Characters": "nobody", "Text": "ok"}]},
        "2": {"Phrases": [{"Characters": "merchant", "Text": "ok"}]}})");
    Trigger(TriggerState::OPEN, {{"dialogs", "1"}, {"dialogs", "2"}});
    Settle();
    EXPECT_FALSE(IsOpen("DialogWindow"));
    // The failed dialog keeps its number as the uncompleted one, and since it never opened, no
    // closing is announced.
    EXPECT_EQ(Get<DialogManagerPrivateModel>().GetUncompletedDialog(), 1);
    EXPECT_EQ(heard["dialog_closed"], 0);
    log.Clear();

    // Dialog 2 would be refused if the failed one still counted as being in progress.
    Get<SignalBus>().Fire(OpenDialogSignal{2});
    Settle();
    EXPECT_TRUE(IsOpen("DialogWindow"));
}

TEST_F(Quests, SkippingTwiceEndsOneDialogAndNotItsFollower) {
    int completions = 0;
    // The completion of this dialog starts dialog 2 at once, so a second click on Skip could fall
    // on the follower.
    const auto params = std::make_shared<DialogWindowParams>(106, [&] {
        ++completions;
        Get<SignalBus>().Fire(OpenDialogSignal{2});
    });
    Get<SignalBus>().Fire(OpenWindowSignal{"DialogWindow", params});
    RunUntil([&] { return IsOpen("DialogWindow"); });
    for (int tap = 0; tap < 2; ++tap) {
        // Clicks the button itself one frame apart, as a quick double tap would.
        Named("DialogWindow/Skip").Get<Button>()->Click();
        RunFrames(1);
    }
    RunSeconds(2);
    EXPECT_EQ(completions, 1);
    EXPECT_EQ(heard["dialog_closed"], 1);
    // Number 2 is still uncompleted, so the follower was neither skipped nor closed. That is also
    // why dialog 3 is turned away below.
    EXPECT_EQ(Get<DialogManagerPrivateModel>().GetUncompletedDialog(), 2);

    Get<SignalBus>().Fire(OpenDialogSignal{3});
    EXPECT_TRUE(log.Errors().contains("Another dialog in progress"));
    log.Clear();
}

TEST_F(Quests, AHintThatIsOnByDefaultComesBackAtEachStartUnlessItHasEndedForGood) {
    SetBalance<ComplexAnalysisPublicModel>(R"({
        "1": {"AnalysBlockKey": "CollectablesGetAnalysisBlock", "ActivatedByDefault": true},
        "2": {"AnalysBlockKey": "CollectablesGetAnalysisBlock", "ActivatedByDefault": true, "PermanentDeactivation": true},
        "99": {"AnalysBlockKey": "NoSuchBlock"}})");
    const auto& hints = Get<ComplexAnalysisManager>();
    // Each round is one start of the game. Building the museum ends both hints: the next start
    // brings back hint 1, but not hint 2, which has PermanentDeactivation.
    for (const bool isFirstStart : {true, false}) {
        Get<SignalBus>().Fire<GameStartedSignal>();
        EXPECT_TRUE(hints.IsRunning(1));
        EXPECT_EQ(hints.IsRunning(2), isFirstStart);
        Happen("unit_built", EventParams::ID, std::string("museum"));
        EXPECT_FALSE(hints.IsRunning(1) || hints.IsRunning(2));
    }
    // Ending a hint this way must not count as its having been triggered.
    EXPECT_EQ(heard["complex_situation_analyser_triggered"], 0);

    Trigger(TriggerState::OPEN, {{"csanalysis", "99"}});
    EXPECT_TRUE(log.Errors().contains("Component by key 'NoSuchBlock' not found"));
    log.Clear();
}

TEST_F(Quests, ADueBonusIsAnnouncedAndOfferedOnce) {
    Get<DebugOptions>().SkipsDailyBonus = false;
    // Moment 0 is long past, so the bonus is due at each of the three time updates. Only one of
    // them may lead to a window, and none may leave another waiting in the queue.
    Get<BasePlayerModel>().SetTimeMomentToNextDailyReward(0);
    for (int check = 0; check < 3; ++check) {
        Get<SignalBus>().Fire<OnServerTimeUpdatedSignal>();
        RunFrames(4);
    }
    Settle();
    EXPECT_EQ(heard["game_started"], 1);
    EXPECT_EQ(Get<IWindowManager>().GetOpenedWindows().size(), 1);
    EXPECT_FALSE(Get<IWindowManager>().HasWindowInQueue());
}

TEST_F(Quests, TasksThatCompareCanBeCollectedAndFiveDaysMakeAWeek) {
    // Tasks 4 and 5 wait for event "c", which never happens. If either were offered, the check for
    // full progress in the loop would fail.
    SetBalance<DailyTasksPublicModel>(R"({
        "1": {"reward": "1:egg", "mission": {"id": 1, "event": "a", "func": "EQUAL", "type": "ID", "value": "barn"}},
        "2": {"reward": "1:egg", "mission": {"id": 2, "event": "b", "func": "MOREOREQUAL", "type": "Level", "value": "4"}},
        "3": {"reward": "1:egg", "mission": {"id": 3, "event": "b", "func": "CUMULATIVE", "value": "1"}},
        "4": {"LevelAvailable": 99, "mission": {"id": 4, "event": "c"}},
        "5": {"UnitToUnlock": "", "mission": {"id": 5, "event": "c"}}})");
    DailyTasksManager& tasks = Get<DailyTasksManager>();
    // The sum of completed prizes is 3 on day 1, 6 + 1 = 7 on day 2 and 15 + 4 = 19 on day 5. Day
    // 6 brings 18 + 5 + 1 = 24, where the last 1 is the prize of the week.
    for (int day = 1; day <= 6; ++day) {
        // Moment 1 is long past, which makes each round a new day.
        Get<BasePlayerModel>().SetTimeMomentToNextDailyUpdate(1);
        EXPECT_FALSE(tasks.IsExistRewardable());
        Happen("a", EventParams::ID, std::string("Barn"));
        Happen("b", EventParams::Level, 5);
        for (const TaskItemParams& task : tasks.GetDailyTaskItemParams().DailyTasks) {
            EXPECT_EQ(task.ProgressCurrent, task.ProgressMax) << task.Title;
            task.OnCollectReward({});
            // Collecting again must add nothing, or the sum below would exceed 3 a day.
            task.OnCollectReward({});
        }
        // The prizes of the days before, which nobody has collected, came by themselves.
        EXPECT_EQ(heard["daily_task_completed"], 3 * day + (day - 1) + (day == 6 ? 1 : 0));
        EXPECT_EQ(tasks.GetDailyTaskItemParams().WeekTask.IsPossibleToCollectReward(), day == 5);
    }
}

TEST_F(Quests, AHeldTaskIsLockedUntilItsTimeIsOverAndCountsUpToItsReward) {
    SceneObject& object = *Get<ViewTemplates>().Instantiate("Quests/HeldTask", Get<IWindowManager>().GUITransform());
    auto& view = *object.Get<BaseTaskItemView>();
    int speedUps = 0, collects = 0;
    TaskItemParams task{.Title = "ok", .ProgressMax = 4, .OnCollectReward = [&](Vec2) { ++collects; }};
    // The hold of 600 seconds starts now, so the skip of ten minutes below ends it exactly, and
    // one more second lets the view notice.
    view.ProvideDataAndTimerLockable(
        task, {.CreateAt = Get<TimeManager>().CurrentTime(), .Hold = 600, .OnSpeedUpClick = [&] { ++speedUps; }});

    EXPECT_GT(std::stoi(TextOf("Task/Price")), 0);
    Tap("Task/SpeedUp");
    EXPECT_EQ(speedUps, 1);
    Skip(std::chrono::minutes(10));
    RunSeconds(1);
    EXPECT_FALSE(object.FindBelow("Lock")->IsActive());

    // The bar runs up to the new value instead of jumping. At 0.4 seconds it reads 2 of 4, and the
    // reward is collected once, without a tap, after it has filled.
    task.ProgressCurrent = 4;
    view.ProvideData(task);
    view.InterpolateProgressValue();
    RunSeconds(0.4);
    EXPECT_EQ(TextOf("Task/Bar"), "2/4");
    RunSeconds(1);
    EXPECT_EQ(collects, 1);
}

}  // namespace
}  // namespace Ombrel::Tuppet
