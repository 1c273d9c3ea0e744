/*
 * Runs the renovation event in a prepared game and checks it from the rules up to the windows. The
 * fixture brings the event to its third step and keeps the running event, which the tests then
 * pass to the observer to complete steps, change looks or open windows. Points are set through the
 * stock, and the results are read back from the models, the alerts, the log and the scene.
 */
#include "balance/engine/missions/mission_public_scheme.h"
#include "balance/game/events/renovation_public_model.h"
#include "core/game/halvyn_game_events.h"
#include "economy/engine/rewards/drawn_prize.h"
#include "events/game/renovation/renovation_event_observer.h"
#include "events/game/renovation/renovation_window_params.h"
#include "features/event_windows/game/renovation/renovation_window_controller.h"
#include "features/event_windows/game/renovation/renovations_list_item.h"
#include "features/quests/game/quests/mission_help.h"
#include "flow/engine/alerts/alerts_manager.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/engine/stock/stock_units_model.h"
#include "support/game_test.h"
#include "tools/game/debug_panel/renovation_shortcut.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {
namespace {

constexpr auto Points = "renovation_points";
constexpr int EventId = 1;

/// The tea house, of which the door and the windows are done: chairs for 60 and the lamp for 70 come next.
class Renovation : public GameTest {
protected:
    Renovation() {
        options.Date = *DateTime::Parse("2027-03-08T09:00:00Z");
        awake.Events = true;
        KeepOnlyEvents({"renovationevents"});
        StartPrepared(12);
        // The order matters: the steps can be completed only once an event runs, and the tests
        // need the run as it stands after them, with step 3 as the next one.
        RunUntil([this] { return Observer().HasRunningEvent(); });
        CompleteRenovationTill(3);
        run = Observer().GetRunningEvent();
    }

    RenovationEventObserver& Observer() { return Get<RenovationEventObserver>(); }
    bool Complete(int step, int variant = 0) { return Observer().CompleteStep(run, step, variant, prize); }
    void SetPoints(int count) {
        IStockModel& stock = Get<IStockModel>();
        // Emptying the stock first makes the new count exact. It also takes the player through
        // zero on each call, which the count of announcements in the badge test relies on.
        stock.TakeItem(Points, stock.Count(Points), "Test");
        stock.AddItem(Points, count, "Test");
    }
    int Badges() { return Get<AlertsManager>().CountAlerts({HalvynGameEvents::RenovationItemAvailableBuy}); }

    RunningEvent run;
    DrawnPrize prize;
};

TEST_F(Renovation, StepsOpenWhenAllBeforeThemAreDoneAndPaid) {
    // Asks the observer anew on each call, so the same lambda shows the open steps before and
    // after a completion.
    const auto open = [this] { return Observer().GetCurrentSteps(run); };
    SetPoints(59);
    EXPECT_FALSE(Complete(3, 2));
    EXPECT_THAT(log.Errors(), testing::HasSubstr("No enough points"));
    log.Clear();
    // Step 5 has to wait for 3 and 4, whatever the points. Neither refusal may take any, so all 59
    // are still there.
    EXPECT_FALSE(Complete(5));
    EXPECT_EQ(Get<IStockModel>().Count(Points), 59);

    // Pays for both steps and leaves a rest: 131 - 60 - 70 = 1.
    SetPoints(131);
    EXPECT_TRUE(Complete(3, 2));
    // A repeated completion must fail without being paid again. Were another 60 taken from the 71
    // left, the lamp for 70 could not follow.
    EXPECT_FALSE(Complete(3, 2));
    EXPECT_EQ(open(), std::vector{4});
    EXPECT_TRUE(Complete(4));
    EXPECT_EQ(open(), std::vector{5});
    EXPECT_EQ(Get<IStockModel>().Count(Points), 1);

    // The step was completed with look 2, and now look 0 is put on. Both count as purchased, while
    // look 1, which was never chosen, does not.
    Observer().ChangeSkin(run, 3, 0);
    const RenovationStepScheme& chairs = Get<RenovationEventsModel>().Get(run.CalendarId).CompletedSteps.At(3);
    EXPECT_EQ(chairs.Variant, 0);
    EXPECT_EQ(chairs.PurchasedSkins, (std::vector{true, false, true}));
}

TEST_F(Renovation, ATownThatWasLeftBeforeItsLastChestGetsItAndTheBuildingOnce) {
    // Earlier versions gave a stage only after its show.
    for (const int step : {3, 4, 5, 6}) Get<RenovationEventsModel>().CompleteStep(run, step, 0, {true});
    // The first opening has to hand over the building, and the second must find it given and leave
    // the count at 1.
    for (int again = 0; again < 2; ++again) {
        Observer().OpenWindow(run);
        EXPECT_EQ(Get<StockUnitsModel>().GetCount("e_tea_house"), 1);
    }
    RunUntil([this] { return IsOpen("RewardChestWindow"); });
}

TEST_F(Renovation, BadgesAndTheGameEventTellWhatThePointsCanBuy) {
    // Other game events add 0 here, since the comparison is false for them.
    int told = 0;
    const Subscription listening = Get<SignalBus>().On<GameEventSignal>(
        [&](const GameEventSignal& event) { told += event.Eventname == HalvynGameEvents::RenovationItemAvailableBuy; });
    // Badges count the steps that can be paid one after another. The second needs 60 + 70 = 130,
    // so 129 still gives one badge.
    for (const auto& [points, badges] : {std::pair(59, 0), {60, 1}, {129, 1}, {130, 2}}) {
        SetPoints(points);
        EXPECT_EQ(Badges(), badges) << points;
    }
    // Each time the player had nothing in between.
    EXPECT_EQ(told, 3);
}

TEST_F(Renovation, AnEventMayHaveToWaitForAnother) {
    // The changes are made on a copy of the content, which then goes to the model as a whole
    // through Update.
    auto events = std::make_shared<RenovationEventsPublicScheme>(Get<RenovationPublicModel>().Content());
    RenovationEventPublicScheme next = events->At(EventId);
    // Event 1 is still running with steps left to do, so event 2 stays closed.
    next.RequiredEvent = EventId;
    events->Set(2, next);
    // A requirement of 77 does not hold event 3 back, unlike the unfinished event 1.
    next.RequiredEvent = 77;
    events->Set(3, next);
    // The same scheme is used again, so event 4 keeps the requirement that did not stop event 3.
    // It is the coming soon flag that closes it.
    next.IsComingSoon = true;
    events->Set(4, next);
    Get<RenovationPublicModel>().Update(events);
    EXPECT_FALSE(Observer().IsEventAvailable(2));
    EXPECT_TRUE(Observer().IsEventAvailable(3));
    EXPECT_FALSE(Observer().IsEventAvailable(4));
    EXPECT_FALSE(Observer().IsEventAvailable(5));
    EXPECT_THAT(log.Errors(), testing::HasSubstr("No such event scheme"));
    log.Clear();

    // The list says for what each waits: the second card for the first, the third for its time. The last is a promise.
    Observer().OpenListWindow();
    RunUntil([this] {
        // The announcements of other events come first.
        if (!IsOpen("Renovation/RenovationsListWindow")) Get<SignalBus>().Fire(CloseAllWindowsSignal{});
        return IsOpen("Renovation/RenovationsListWindow");
    });
    RunSeconds(1);
    SceneObject& list = Get<IWindowManager>().GetOpenedWindow("Renovation/RenovationsListWindow")->Object();
    std::string conditions;
    for (const auto* card : list.FindAllInChildren<RenovationsListItem>()) {
        const auto* condition = card->Object().FindBelow("Condition")->Get<Label>();
        // A label that is not running adds nothing, so the first card and the last leave no text
        // in the expected string.
        if (condition->IsRunning()) conditions += condition->Text() + ". ";
    }
    EXPECT_EQ(conditions, "Finish renovation 1 first. Waits for its next season. ");
    log.Clear();
}

TEST_F(Renovation, TheRoomTellsHowLongAStepTakesAndMakesWayForAShow) {
    // A task that asks for its points leads there.
    MissionPublicScheme mission;
    mission.Target = {{"items", Points}};
    MissionHelp().LeadTo(mission);
    RunUntil([this] { return IsOpen("Renovation/RoomRenovationWindow"); });
    auto& window = *Get<IWindowManager>().GetOpenWindow<RenovationWindowController>();
    auto& content = *window.Object().FindInChildren<RenovationWindowContent>();

    // 0.95 s for what was there and 1.15 s for the new look, each 0.2 s early, and a pause.
    EXPECT_FLOAT_EQ(content.Step(5).Select(1, true, true), 1.9f);
    // The old look takes 0.95 - 0.2 = 0.75 s, the new one 1.15 - 0.2 = 0.95 s and the pause 0.2 s,
    // together 1.9 s. Without the old look 0.95 + 0.2 = 1.15 s are left, and with no new look
    // either just the pause.
    EXPECT_FLOAT_EQ(content.Step(5).Select(1, true, false), 1.15f);
    EXPECT_FLOAT_EQ(content.Step(5).Select(StepItem::NotDone, false, false), 0.2f);

    // In this mode each step that has looks can change them, also one that is not done.
    window.SetMode(RenovationMode::Character);
    RunSeconds(1);
    // Step 3 is not done in this test, so it shows that its own button gives way to the one for
    // looks.
    EXPECT_FALSE(Named("Step3/Button").IsActiveInScene());
    EXPECT_TRUE(Named("Skin3/Button").IsActiveInScene());
    window.SetMode(RenovationMode::Room);

    StepCharacter& guest = *content.Step(3).Character();
    const auto isThere = [&] { return guest.Object().FindBelow("Figure")->IsActiveInScene(); };
    // The child is added inactive so that the handler has its skin and window before SetActive
    // lets it hide the guest.
    SceneObject& stage = window.Object().AddChild("Show", false);
    auto& handler = stage.Add<HideCharactersEventHandler>();
    handler.Skin = content.Step(5).Object().FindInChildren<StepSkin>();
    handler.Window = window;
    stage.SetActive(true);
    EXPECT_FALSE(isThere());
    handler.Skin->Show(true);
    handler.Skin->SetAnimation(StepSkin::AnimationType::Transition);
    log.Clear();
}

}  // namespace
}  // namespace Ombrel::Tuppet
