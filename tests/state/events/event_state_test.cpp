/*
 * Checks the saved records of six kinds of events: their exact keys, which calls change them, and
 * what is left of them after a restart. The fixture activates one event of each kind under the
 * same calendar id and then pushes, so a later push holds only what the test itself has changed.
 * Most calls name a run by its calendar id and event id together, and a record answers only if
 * both fit. Tests that restart feed the pushed text back into the same models.
 */
#include "core/engine/signals/sync_signals.h"
#include "state/engine/events/challenge_events_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/events/big_building_event_model.h"
#include "state/game/events/quest_event_model.h"
#include "state/game/events/rating_events_model.h"
#include "state/game/events/renovation_events_model.h"
#include "state/game/events/trail_passes_event_model.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {

namespace {

constexpr int RunId = 40;
constexpr int EventId = 3;
constexpr RunningEvent TheRun{RunId, EventId};

class EventState : public StateTest {
protected:
    EventState() {
        StartNewPlayer();
        challenges.Activate(RunId, {EventId, "challengeevents", 12});
        renovations.Activate(RunId, {EventId, "renovationevents", 12});
        ratings.Activate(RunId, {EventId, "ratingevents", 12});
        buildings.Activate(RunId, {EventId, "bigbuildingevents", 12});
        quests.Activate(RunId, {EventId, "questevents", 12});
        passes.Activate(RunId, {EventId, "trailpass"});
        // This push also empties the list of changes. Without it, every later Push would contain
        // the six new records, and the comparison with "{}" could not hold.
        firstPush = Push();
    }

    /// What the next start of the game would get back; a change that was not marked is lost.
    void Restart() {
        // The changes must be taken before the first state is pulled, since that pull overwrites
        // the models. They are pulled last so that they win over the first state.
        const std::string changes = Push();
        Pull(firstPush);
        Pull(changes);
    }

    ChallengeEventsModel& challenges = Get<ChallengeEventsModel>();
    RenovationEventsModel& renovations = Get<RenovationEventsModel>();
    RatingEventsModel& ratings = Get<RatingEventsModel>();
    BigBuildingEventModel& buildings = Get<BigBuildingEventModel>();
    QuestEventModel& quests = Get<QuestEventModel>();
    TrailPassesEventModel& passes = Get<TrailPassesEventModel>();
    std::string firstPush;
};

TEST_F(EventState, NewRecordsAreStoredUnderTheirCalendarIdWithTheseKeys) {
    // Keys are compared as text, so their order counts too. The pass is activated without a level
    // and therefore has no StartedLevel.
    const std::pair<const char*, const char*> kinds[] = {
        {"challengeevents",
         R"("StartedLevel":12,"StagesCompleted":0,"IsCompleted":false,"RewardData":[],"LastPointsCount":0,"RewardsForStages":[])"},
        {"renovationevents",
         R"("StartedLevel":12,"StagesCompleted":0,"IsCompleted":false,"RewardData":[],"CurrentSteps":[],"CompletedSteps":{})"},
        {"ratingevents",
         R"("StartedLevel":12,"PushedPoints":0,"RoomId":"","PrevPlayers":[],"GotQualify":false,"ViewedPoints":0)"},
        {"bigbuildingevents",
         R"("StartedLevel":12,"StartOrdersTakenCount":0,"OpenedOrders":[],"EarnedRewardIndex":-1)"},
        {"questevents",
         R"("StartedLevel":12,"TasksStates":{},"LastViewedTasksStates":{},"EarnedRewardIndex":-1,"RewardData":[])"},
        {"trailpass",
         R"("TakenFreeRewardIndex":-1,"TakenGoldRewardIndex":0,"RewardsStates":{},"TasksIsDone":[],)"
         R"("TasksInProgress":{},"TasksBacklog":[],"ResetTime":{"day1":0,"day3":0,"week":0,"month":0},"Points":0,"IsPaymentOpen":false)"},
    };
    const Value stored = ParseJson(firstPush).value();
    for (const auto& [kind, ownKeys] : kinds) {
        // Only the common part goes through Format, because the braces in the other keys would be
        // read as placeholders. The outer braces are added afterwards for the same reason.
        const std::string common =
            Format(R"("EventId":3,"Type":"{0}","AnounceViewed":false,"ActivateViewed":false,"WindowOpened":false,)"
                   R"("Activated":false,)",
                   kind);
        EXPECT_EQ(ToJson(stored[kind]["Events"]["40"]), "{" + common + ownKeys + "}");
    }
}

TEST_F(EventState, ACalendarIdThatIsUsedAgainLeavesTheOldRecordAlone) {
    constexpr int other = EventId + 1;
    // Calendar id 40 is already taken by event 3, so activating event 4 under it is refused and
    // the old record stays.
    EXPECT_FALSE(challenges.Activate(RunId, {other, "challengeevents", 20}));
    challenges.CompleteStage({RunId, other});
    challenges.CompleteEvent({RunId, other});
    challenges.Deactivate(RunId + 1);
    renovations.ChangeSkin({RunId, other}, 1, 0, {true});
    ratings.SetRoomId({RunId, other}, "room");
    passes.TakeFreeReward(RunId + 1, 0);

    // Nothing was even marked as changed, so calls for an unknown run are ignored without a trace.
    // IncrementTask, which has to return a count, throws instead.
    EXPECT_EQ(Push(), "{}");
    EXPECT_EQ(challenges.GetCurrentStage(TheRun), 0);
    EXPECT_FALSE(challenges.HasEvent({RunId, other}));
    EXPECT_THROW(quests.IncrementTask(RunId + 1, 1, 1), std::logic_error);
}

TEST_F(EventState, ProgressIsMarkedWithoutASignalAndSurvivesARestart) {
    const auto& requests = Heard<PushDataSignal>();
    challenges.CompleteStage(TheRun);
    challenges.CompleteEvent(TheRun);
    quests.IncrementTask(RunId, 5, 2);
    // The return value is the new sum, 2 + 4, not the amount that was added.
    EXPECT_EQ(quests.IncrementTask(RunId, 5, 4), 6);
    quests.GetScheme(RunId).RewardData.push_back({1, {{"egg", 2}}});
    // Nothing else touches this record, so GetScheme itself has to mark it as changed; otherwise
    // the order would be gone after the restart. Get is used below, where the test only reads.
    buildings.GetScheme(RunId).OpenedOrders.push_back(
        std::make_shared<CitizenOrderPrivateItem>(nullptr, 9, 0, "bram", 4));
    // The first state, pulled again on restart, still has this record. The removal must therefore
    // be part of the pushed changes, or the event would come back.
    ratings.Deactivate(RunId);
    EXPECT_TRUE(requests.empty());

    Restart();
    EXPECT_EQ(challenges.GetCurrentStage(TheRun), 1);
    EXPECT_TRUE(challenges.IsCompleted(TheRun));
    EXPECT_EQ(quests.Get(RunId).TasksStates.At(5), 6);
    EXPECT_EQ(quests.Get(RunId).RewardData.at(0).Rewards, (ItemPairs{{"egg", 2}}));
    EXPECT_EQ(buildings.Get(RunId).OpenedOrders.at(0)->Character, "bram");
    EXPECT_FALSE(ratings.GetEventByCalendarId(RunId));
}

TEST_F(EventState, AStepIsCompletedOnceAndKeepsTheSkinsThatWereBought) {
    // Step 1 is opened twice on purpose: after its completion the list still holds it once, behind
    // step 2.
    for (const int step : {1, 2, 1}) renovations.OpenStep(TheRun, step);
    renovations.CompleteStep(TheRun, 1, 0, {true, false});
    // A second completion must not replace the variant and the skins that were stored by the
    // first.
    EXPECT_THROW(renovations.CompleteStep(TheRun, 1, 1, {}), std::logic_error);
    EXPECT_EQ(renovations.Get(RunId).CurrentSteps, (std::vector{2, 1}));

    // The step has gained two skins since.
    const std::vector defaults{true, false, false, false};
    // The stored list has two entries, {true, false}, and must grow to four before skin 3 can be
    // set. Skin 1 follows, which gives {true, true, false, true}, and the last one chosen, 1,
    // becomes the variant.
    renovations.ChangeSkin(TheRun, 1, 3, defaults);
    renovations.ChangeSkin(TheRun, 1, 1, defaults);
    // Step 2 was opened but never completed, and 4 lies past the last of the four skins.
    EXPECT_THROW(renovations.ChangeSkin(TheRun, 2, 4, defaults), std::logic_error);

    Restart();
    const RenovationInfoDataScheme info = renovations.Get(RunId).Info();
    ASSERT_EQ(info.CompletedSteps.Keys(), std::vector{1});
    EXPECT_EQ(info.CompletedSteps.At(1).Variant, 1);
    EXPECT_EQ(info.CompletedSteps.At(1).PurchasedSkins, (std::vector{true, true, false, true}));
}

TEST_F(EventState, BoughtSkinsOutliveTheRecordOfTheirRun) {
    // An older town does not tell which of them came with the step.
    constexpr RunningEvent next{RunId + 1, EventId};
    Pull(R"({"renovationevents": {"Events": {"40": {"EventId": 3,
        "CompletedSteps": {"1": {"Variant": 2, "PurchasedSkins": [false, true, true]}}}}}})");
    renovations.Activate(next.CalendarId, {EventId, "renovationevents", 12});
    renovations.CompleteStep(next, 1, 2, {false, false, true});
    // Skin 1 comes with step 2 by default, so it does not count as bought. Only skin 0, chosen on
    // the next line, does.
    renovations.CompleteStep(next, 2, 1, {false, true});
    renovations.ChangeSkin(next, 2, 0, {false, false});
    renovations.KeepBoughtSkins(next);
    // With the old record gone, the answers below can come only from what was kept apart from it.
    // Its step 1 had flags for skins 1 and 2 and no defaults, so both count as bought.
    renovations.Deactivate(RunId);
    EXPECT_EQ(renovations.BoughtSkins().At(1), (std::vector{1, 2}));
    EXPECT_EQ(renovations.BoughtSkins().At(2), std::vector{0});
}

TEST_F(EventState, ARoomThatWasStoredUnderAKeyOfItsOwnIsWrittenBackFlat) {
    // Calendar id 1 has null instead of a record and must be dropped on reading, not turned into
    // an empty event.
    Pull(R"({"ratingevents": {"Events": {"1": null,
        "40": {"EventId": 3, "ViewedPoints": 30, "Data": {"RoomId": "r1", "PrevPlayers": [4, 9]}}}}})");
    EXPECT_EQ(ratings.Events().Keys(), std::vector{RunId});

    // Any change will do here: it marks the record, so that Push writes it out again in the flat
    // form.
    ratings.SetQualified(TheRun);
    EXPECT_THAT(Push(),
                testing::EndsWith(R"("RoomId":"r1","PrevPlayers":[4,9],"GotQualify":true,"ViewedPoints":30}}}})"));
}

TEST_F(EventState, TheTracksOfAPassAreTakenApartAndInAnyOrder) {
    passes.TakeFreeReward(RunId, 3);
    // Taking reward 1 after reward 3 must not lower the index, which stays at the highest one
    // taken. The states keep the order in which the rewards were first touched, 3 before 1.
    passes.TakeFreeReward(RunId, 1);
    passes.TakeGoldReward(RunId, 1);

    EXPECT_THAT(Push(), testing::HasSubstr(R"("TakenFreeRewardIndex":3,"TakenGoldRewardIndex":1,"RewardsStates":{)"
                                           R"("3":{"IsFreeRewardTaken":true,"IsGoldRewardTaken":false},)"
                                           R"("1":{"IsFreeRewardTaken":true,"IsGoldRewardTaken":true}})"));
}

TEST_F(EventState, ExtraPointsCountOnceEvenWhileSomeAreStillOnTheirWay) {
    IStockModel& stock = Get<IStockModel>();
    stock.AddItem("ExtraPoints", 5, "test");
    stock.AddPendingItem("ExtraPoints", 2, "test");

    // No pass runs under this id, so the call must leave the stock alone; otherwise the next one
    // would find nothing to count.
    passes.CheckExtraPoints(RunId + 1);
    passes.CheckExtraPoints(RunId);
    // The first check has turned the five items into points and used them up, so a repeated one
    // adds nothing. The two pending items are not touched until they are submitted; then 5 + 2
    // makes 7.
    passes.CheckExtraPoints(RunId);
    EXPECT_EQ(passes.GetPoints(TheRun), 5);

    stock.SubmitPendingItem("ExtraPoints", 2, "test");
    passes.CheckExtraPoints(RunId);
    EXPECT_EQ(passes.GetPoints(TheRun), 7);
    EXPECT_EQ(passes.GetPoints({RunId, EventId + 1}), 0);
    EXPECT_EQ(stock.TotalCount("ExtraPoints"), 0);
}

}  // namespace

}  // namespace Ombrel::Tuppet
