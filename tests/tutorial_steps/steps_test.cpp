// What the stories in tests/stories/tutorial can't see of the steps: exits, complaints, and the signals that they fire.
#include "balance/engine/progress/tutorials_public_model.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/window_signals.h"
#include "flow/engine/commands/command_service.h"
#include "flow/engine/tutorial/tutorial_ui_services.h"
#include "kit/base/records/json.h"
#include "kit/canvas/canvas.h"
#include "state/engine/stock/stock_interfaces.h"
#include "support/game_test.h"
#include "tutorial_steps/engine/action_steps.h"
#include "tutorial_steps/engine/camera_steps.h"
#include "ui/windows/engine/i_window_manager.h"
#include "units/engine/locations/friend_item_data.h"
#include "units/engine/locations/location_provider.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class Steps : public GameTest {
protected:
    Steps() {
        StartGame();
        Get<ITutorialUIService>().Initialize(Get<IWindowManager>().GUITransform(),
                                             Get<IWindowManager>().GUI().Object());
    }

    /// Its success exit is 3 and its fail exit 7.
    std::shared_ptr<ITutorialCommand> Make(std::string_view key, std::string_view config) {
        // Both numbers differ from 1, the exit used where the flow names none, so a result tells
        // which way the step went.
        const Value flow = Value::Map{{"success", 3}, {"fail", 7}};
        return Get<CommandService>().CreateTutorialCommandByKey(
            key, {{"config", ParseJson(config).value()}, {"flow", flow}});
    }

    /// "exit 3", the step's complaint, or "waits". `meanwhile` comes right after the launch.
    std::string Run(std::string_view key, std::string_view config = "{}", std::function<void()> meanwhile = {}) {
        try {
            Task<int> step = Make(key, config)->LaunchStepAsync();
            // The step has been launched but no frame has run yet, so a signal fired here meets a
            // step that is already under way.
            if (meanwhile) meanwhile();
            const DateTime began = Now();
            // The limit is longer than the timeouts that the tests expect, such as the 5 seconds
            // of a stuck queue. A step that is still running at the end is reported as "waits" and
            // dropped with its task on return.
            const bool hasEnded = GameDriver::RunUntil([&] { return step.IsDone(); }, 11);
            // Set before the result is taken, because taking it may throw, and tests read the time
            // of failed steps too. If the step can't even be made, the value of the previous run
            // stays.
            seconds = TotalSeconds(Now() - began);
            return hasEnded ? Format("exit {0}", step.TakeResult()) : "waits";
        } catch (const std::exception& error) {
            return error.what();
        }
    }

    // Collects copies of the signals fired from this call on, so call it before the action to be
    // watched. The detached listener shares ownership of the vector, which keeps the returned
    // reference good after this function ends.
    template <class Signal>
    std::vector<Signal>& Heard() {
        const auto heard = std::make_shared<std::vector<Signal>>();
        Get<SignalBus>().On<Signal>([heard](Signal& signal) { heard->push_back(signal); }).Detach();
        return *heard;
    }

    template <class Signal>
    std::function<void()> Firing(Signal signal) {
        // Listeners get the signal by a reference that they may write through, so each call fires
        // a fresh copy. The function may be called repeatedly, but not after the fixture is gone.
        return [this, signal] { Get<SignalBus>().Fire(Signal(signal)); };
    }

    /// That the last step took.
    double seconds = 0;
};

// A missing flow and an exit of null both mean the default, 1, and a number may be written as
// text: "0" gives 0. A list in place of the map, a word, or 9999999999, which does not fit a
// 32-bit int, is refused with an exception.
TEST(StepFlow, ReadsExitsAndRefusesWhatIsNone) {
    const auto flowOf = [](const char* json) { return BaseTutorialCommand::CreateFlow(ParseJson(json).value()); };
    EXPECT_EQ(flowOf("null").SuccessExit, 1);
    EXPECT_EQ(flowOf(R"({"success": null})").ToText(), "[FailExit: 1, ConditionExits: null]");
    EXPECT_EQ(flowOf(R"({"fail": "0", "conditions": [3, 5]})").ToText(), "[FailExit: 0, ConditionExits: 3,5]");
    for (const char* json : {"[]", R"({"success": "on"})", R"({"fail": 9999999999})"}) EXPECT_ANY_THROW(flowOf(json));
}

// Scripts name their commands as plain text, so a misspelt one would compile. Looking each up in
// the register finds it without playing the tutorials.
TEST_F(Steps, ThatTheBalanceNamesAllExist) {
    for (const auto& [id, tutorial] : Get<TutorialsPublicModel>().Content())
        for (const TutorialCommandScheme& step : tutorial.Script)
            EXPECT_TRUE(TypeRegister<ICommand>::Find(step.Command)) << id << ": " << step.Command;
}

TEST_F(Steps, SayWhyTheyCannotGoOn) {
    // Each case holds a command, its config and a part of what Run should return. That is mostly a
    // complaint, but "exit 7" stands where the step takes its fail exit instead of throwing.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"AwaitEventTutorialCommand", R"({"name": "e", "toogleClickBlocker": true, "timeout": 1})",
         "Timeout while waiting for event: e"},
        {"AwaitEventTutorialCommand", R"({"name": "e"})", "toogleClickBlocker"},
        {"AwaitEventTutorialCommand", R"({"name": 4, "toogleClickBlocker": true})", "has to be a text"},
        {"GameEventCompleteCommand", R"({"eventName": "e", "filter": []})", "list"},
        {"AwaitLocationLoadedTutorialCommand", "{}", "loading is not in progress"},
        {"TutorialDelayCommand", R"({"delay": "long"})", "delay"},
        {"AwaitWindowOpenTutorialCommand", R"({"Window": "Stock"})", "Window was not opened or queued before timeout"},
        {"AwaitWindowCloseTutorialCommand", R"({"Window": "Stock"})", "Awaiting for window close while it is not"},
        {"CheckWindowOpenedCommand", "[]", "no config"},
        {"CheckWindowOpenedCommand", R"({"window": "Stock"})", "exit 7"},
        {"CameraMoveToPositionCommand", R"({"position": [1, 2, 3]})", "Error! Can't parse params"},
        {"CameraFocusOnUnit", R"({"unitId": "castle"})", "castle"},
        {"OpenWindowCommand", R"({"Window": "Nowhere", "Behaviour": "Shy"})", "Shy"},
        {"CheckAndOpenWindow", R"({"Window": "Nowhere", "WaitOpen": true})", "Awaiting for window to open while"},
        {"ShowHelpWindow", "{}", "windowKey"},
        {"TryOpenSpeedUpWindow", R"({"unitId": "s_warehouse"})", "can't be sped up"},
        {"TryOpenSpeedUpWindow", R"({"unitId": "field"})", "exit 7"},
        {"SimulateClickTutorialCommand", "{}", "position"},
        {"AddMaterialsCommand", R"({"materials": {}})", "required materials were not specified! "},
        {"OpenCraftWindowTutorialCommand", R"({"instanceId": 99999})", "Cant find unit"},
        {"OpenCraftWindowTutorialCommand", R"({"unitId": "castle"})", "Unit with id castle not found on map"},
        {"OpenFeedingWindowTutorialCommand", R"({"unitId": "field"})", "IUnitFeederBehaviour"},
        {"OpenFieldPlantWindowCommand", R"({"unitId": "field"})", "RequiredProducts not set"},
        {"OpenFieldPlantWindowCommand", R"({"unitId": "field", "requiredProducts": ["corn", "corn"]})", "twice"},
        {"OpenLuckyShotWindowTutorialCommand", "{}", "lucky_shot"},
        {"OpenTheatreWindowTutorialCommand", "{}", "theatre"},
        {"OpenRenovationWindow", "{}", "renovation"},
        {"FindUnitInShopCommand", "{}", "FindUnitInShopCommand fail! UnitId not specified"},
        {"CloseWindowTutorialCommand", "{}", "window"},
        {"CloseWindowTutorialCommand", R"({"window": "StockWindow", "await": true})",
         "Attempt to close StockWindow timed out"},
        {"CloseTutorialDialogWindowCommand", "{}", "There is no tutorial dialog windows to close"},
        {"OpenTutorialDialogWindowCommand", "{}", "dialogId"},
        {"OpenCollectableItemDialogTutorialCommand", "{}", "dialogId"},
        {"SendStartEventTutorialCommand", R"({"isMain": "perhaps"})", "isMain"},
    };
    for (const auto& [key, config, complaint] : cases) EXPECT_THAT(Run(key, config), HasSubstr(complaint)) << key;
    // These two messages are looked for in the log, apart from the text that Run returned.
    EXPECT_THAT(log.Errors(), HasSubstr("Type mismatch! Key: config"));
    EXPECT_THAT(log.Errors(), HasSubstr("Required parameter 'window' not specified"));
    // With no parameters at all the command is refused when it is made, before any launch.
    EXPECT_ANY_THROW(Get<CommandService>().CreateTutorialCommandByKey("TutorialDelayCommand", {}));
    log.Clear();

    // The close that timed out has left nothing behind.
    EXPECT_EQ(Run("CheckAndOpenWindow", R"({"Window": "StockWindow", "WaitOpen": true})"), "exit 3");
}

// The filter's "EGG" accepts "egg", so the case of the id does not matter, but that of the event's
// name does: "Got" is ignored. An event without the filtered parameters does not match either.
TEST_F(Steps, WaitForTheirEventAndNoOther) {
    constexpr auto ForEggs = R"({"eventName": "got", "filter": {"ID": "EGG", "Amount": 2}})";
    const auto got = [](const char* name, std::string id) {
        return GameEventSignal(name).Add(EventParams::ID, id).Add(EventParams::Amount, 2);
    };
    Task<int> waiting = Make("GameEventCompleteCommand", ForEggs)->LaunchStepAsync();
    for (const auto& other : {got("got", "milk"), got("Got", "egg"), GameEventSignal("got")}) Firing(other)();
    RunFrames(2);
    EXPECT_FALSE(waiting.IsDone());
    // Both events come within one frame. The milk that follows must not undo the match already
    // made by the egg.
    for (const auto& event : {got("got", "egg"), got("got", "milk")}) Firing(event)();
    RunFrames(1);
    EXPECT_EQ(waiting.TakeResult(), 3);

    // The step listens from the moment it is made, so an event fired between making and launching
    // still counts.
    const auto early = Make("AwaitEventTutorialCommand", R"({"name": "got", "toogleClickBlocker": false})");
    Firing(GameEventSignal("got"))();
    waiting = early->LaunchStepAsync();
    RunFrames(1);
    EXPECT_EQ(waiting.TakeResult(), 3);

    // The delay is in milliseconds: 1500 takes 1.5 seconds.
    EXPECT_EQ(Run("TutorialDelayCommand", R"({"delay": 1500})"), "exit 3");
    EXPECT_NEAR(seconds, 1.5, 0.05);
    const auto bot = std::make_shared<FriendItemData>(BotFriendId, "bot", 25, true);
    // The signal starts the loading that this step needs. Without it the step complains that none
    // is in progress, as a case in the test above shows.
    EXPECT_EQ(Run("AwaitLocationLoadedTutorialCommand", "{}", Firing(LoadFriendLocationSignal{bot})), "exit 3");
    EXPECT_GE(seconds, 4.99);
}

TEST_F(Steps, KnowWindowsThatAreOnTheirWayOrOpenAlready) {
    // This step ends with 1, although the flow offers 3 and 7.
    EXPECT_EQ(Run("OpenWindowCommand", R"({"Window": "StockWindow"})"), "exit 1");
    // Just after the request, part of the name is enough. Once the window is open, "Stock" no
    // longer matches "StockWindow", and the next call fails until it asks for a substring.
    EXPECT_EQ(Run("CheckWindowOpenedCommand", R"({"Window": "Stock"})"), "exit 3");
    EXPECT_EQ(Run("CheckWindowOpenedCommand", R"({"Window": "Stock"})"), "exit 7");
    EXPECT_EQ(Run("CheckWindowOpenedCommand", R"({"Window": "Stock", "Substring": true})"), "exit 3");
    EXPECT_EQ(Run("AwaitWindowOpenTutorialCommand", R"({"Window": "Stock"})"), "exit 3");
    EXPECT_EQ(Run("CheckAndOpenWindow", R"({"Window": "StockWindow", "WaitOpen": true, "WaitClose": true})"), "exit 3");
    // The window is still open, as nothing has closed it, so this step can't end.
    EXPECT_EQ(Run("WaitCloseAllWindow"), "waits");

    // Heard starts here, after the window was opened, so the list stays empty unless the step asks
    // for the window a second time.
    const auto& requests = Heard<OpenWindowSignal>();
    const auto close = Firing(CloseWindowSignal{"StockWindow"});
    EXPECT_EQ(Run("CheckAndOpenWindow", R"({"Window": "StockWindow", "WaitClose": true})", close), "exit 3");
    EXPECT_TRUE(requests.empty());

    // The signal is fired by hand, and the step ends on it with 1, not with the 3 of the flow.
    EXPECT_EQ(Run("OpenMallWindow", "{}", Firing(WindowOpenedSignal{{"ShoppingCenterWindow"}})), "exit 1");
    // A town of this level has been told when the mall opens.
    Firing(CloseWindowSignal{"NotAvailableUnitWindow"})();
    RunFrames(60);

    // A request that is taken back ends the wait for it.
    Firing(OpenWindowSignal{"StockWindow"})();
    EXPECT_EQ(Run("CheckWindowOpenedCommand", R"({"Window": "Stock"})", close), "exit 7");
}

TEST_F(Steps, WaitForNoWindowThatIsHeldBackButNoticeAQueueThatIsStuck) {
    // The test shares the item with the queue, so it can change the flag after the item has been
    // queued.
    const auto item = std::make_shared<QueueItem>(QueueItem{.WindowName = "NeverLoaded"});
    Get<IWindowManager>().Model().WindowQueue.push_back(item);
    // An item without the flag does not hold this step up. With the flag set, the same item makes
    // it wait 5 seconds and then complain.
    EXPECT_EQ(Run("WaitCloseAllWindow"), "exit 3");
    item->QueuedWhileTutorial = true;
    EXPECT_THAT(Run("WaitCloseAllWindow"), HasSubstr("Window managers queue stuck"));
    EXPECT_NEAR(seconds, 5, 0.1);
    // A window in the queue is awaited past the limit of Run, whereas one that was never requested
    // ends in a timeout.
    EXPECT_EQ(Run("AwaitWindowOpenTutorialCommand", R"({"Window": "NeverLoaded"})"), "waits");
}

TEST_F(Steps, MoveTheCameraAndTapTheMap) {
    const auto& moves = Heard<ChangeCameraStateSignal>();
    EXPECT_EQ(Run("CameraFocusOnUnit", R"({"unitId": "s_market", "duration": 2})"), "exit 3");
    EXPECT_NEAR(seconds, 2, 0.2);
    // A copy, because the vector grows with later moves and a reference into it could dangle. The
    // market's position is needed twice more below.
    const ChangeCameraStateSignal toMarket = moves.front();
    EXPECT_TRUE(toMarket.IsForced);
    // Either setting ends the step at once, in spite of the duration of 2.
    for (const auto* hurry : {R"("instantly": true)", R"("await": false)"}) {
        EXPECT_EQ(Run("CameraFocusOnUnit", Format(R"({{"unitId": "field", "duration": 2, {0}}})", hurry)), "exit 3");
        EXPECT_LT(seconds, 0.1);
    }

    CameraFocusOnUnitCommand queued("s_market", 0, false);
    const Task<> glide = queued.LaunchAsync();
    RunFrames(1);
    EXPECT_TRUE(glide.IsDone());
    EXPECT_EQ(moves.back().MoveToWorldPosition, toMarket.MoveToWorldPosition);
    // Gives the camera time to reach the market, so that the market lies in the middle of the
    // screen for the tap below.
    RunSeconds(3);

    const auto& taps = Heard<ClickSignal>();
    // Screen positions are shares of the size: 0.25 of 1280 is 320 and 0.5 of 720 is 360. The
    // second tap is given in world coordinates and must land near the centre, (640, 360).
    EXPECT_EQ(Run("SimulateClickTutorialCommand", R"({"position": [0.25, 0.5], "isScreen": true})"), "exit 3");
    SimulateClickCommand(toMarket.MoveToWorldPosition).LaunchAsync().TakeResult();
    ASSERT_EQ(taps.size(), 2);
    EXPECT_EQ(taps[0].Position, Vec2(320, 360));
    EXPECT_LT((taps[1].Position - Vec2(640, 360)).Length(), 2);
}

TEST_F(Steps, GiveGoodsRaiseAlertsAndReport) {
    IStockModel& stock = Get<IStockModel>();
    // The step gives 5 corn. With both options 3 is topped up to 5. With the check alone, 3 is too
    // little and gets all 5, making 8, while 5 is enough and gets none. Without the check the 5
    // are added whole, so 10 becomes 15.
    const std::tuple<int, const char*, int> gifts[] = {
        {3, R"("checkStorage": true, "fillMissing": true)", 5},
        {3, R"("checkStorage": true)", 8},
        {5, R"("checkStorage": true)", 5},
        {10, R"("fillMissing": true)", 15},
    };
    for (const auto& [before, options, after] : gifts) {
        // Brings the stock to exactly the starting count. The check is needed because there may be
        // no corn to take.
        if (stock.HasItem("corn")) stock.TakeItem("corn", stock.Count("corn"), "Test");
        stock.AddItem("corn", before, "Test");
        // The command is only made and never launched, so the goods are given at its creation.
        Make("AddMaterialsCommand", Format(R"({{"materials": {{"corn": 5}}, {0}}})", options));
        EXPECT_EQ(stock.Count("corn"), after) << options;
    }

    const auto& alerts = Heard<RegisterAlertSignal>();
    EXPECT_EQ(Run("RegisterAlert", R"({"tags": ["a", "b"], "deleteAfterRead": true})"), "exit 3");
    // Tags written as text are read like a list, and an alert is not deleted after reading unless
    // the config says so.
    EXPECT_EQ(Run("RegisterAlert", R"({"tags": "[\"a\", \"b\"]"})"), "exit 3");
    ASSERT_EQ(alerts.size(), 2);
    EXPECT_THAT(alerts[1].Tags, ElementsAre("a", "b"));
    EXPECT_EQ(alerts[0].Tags, alerts[1].Tags);
    EXPECT_TRUE(alerts[0].DeleteAfterRead && !alerts[1].DeleteAfterRead);

    const auto& events = Heard<GameEventSignal>();
    for (const char* key : {"SendStartEventTutorialCommand", "SendCompleteEventTutorialCommand"})
        for (const char* config : {"{}", R"({"isMain": false})"}) Run(key, config);
    std::vector<std::string> names;
    for (const GameEventSignal& event : events) names.push_back(event.Eventname);
    // The order follows the loops: for each command first the empty config, which counts as main,
    // then the secondary one. An extra event of any other name would fail the match too.
    EXPECT_THAT(names, ElementsAre("anal_main_tutorial_opened", "anal_sec_tutorial_opened",
                                   "anal_main_tutorial_completed", "anal_sec_tutorial_completed"));
}

}  // namespace
}  // namespace Ombrel::Tuppet
