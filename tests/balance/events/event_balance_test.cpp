/*
 * Checks the balance models of the events in two ways. Small balances written in the tests fix the
 * rules: the states of a run over time, the reading of rewards and prices, the order of route
 * points. The real balance is then checked for consistency between its tables, so a failure there
 * may come from the data and not from the code.
 */
#include "balance/engine/events/events_public_model.h"
#include "balance/engine/events/rating_events_public_model.h"
#include "balance/engine/events/trail_passes_public_model.h"
#include "balance/game/events/big_building_event_public_model.h"
#include "balance/game/events/challenge_public_model.h"
#include "balance/game/events/news_events_public_model.h"
#include "balance/game/events/quest_event_public_model.h"
#include "balance/game/events/renovation_public_model.h"
#include "balance/game/events/renovation_step_group_public_model.h"
#include "balance/game/events/renovation_step_public_model.h"
#include "balance/game/events/trail_points_public_model.h"
#include "support/balance_test.h"

namespace Ombrel::Tuppet {

namespace {

using EventBalance = BalanceTest;

TEST_F(EventBalance, ARunIsAnnouncedThenActiveThenOver) {
    using enum EventActiveStatus;
    // The announcement is in seconds, so it opens one hour before the start. Run 2 is limited to
    // the "dev" server and must be missing from the lists below.
    LoadBalance(R"({"events": {"1": {"startdate": "2027-01-04", "enddate": "2027-01-05", "announcement": 3600},
                               "2": {"startdate": "2027-01-04", "enddate": "2027-01-05", "servers": ["dev"]}}})");
    const EventsPublicModel& calendar = Get<EventsPublicModel>();
    const EventPublicScheme& run = *calendar.Find(1);
    const DateTime start(2027, 1, 4), end(2027, 1, 5);

    // The start belongs to the active time and the end does not. The announcement begins just
    // after its moment: exactly one hour before, the run is still NotStarted and its next state
    // time is that same moment. Once over, the run keeps giving its end.
    const std::tuple<DateTime, EventActiveStatus, DateTime> cases[] = {{start - 2h, NotStarted, start - 1h},
                                                                       {start - 1h, NotStarted, start - 1h},
                                                                       {start - 59min, Announcement, start},
                                                                       {start, Active, end},
                                                                       {end - 1s, Active, end},
                                                                       {end, Ended, end}};
    for (const auto& [moment, status, next] : cases) {
        SCOPED_TRACE(moment.ToText());
        EXPECT_EQ(calendar.GetByState(moment, status), std::vector{1});
        EXPECT_EQ(run.GetNextStateTime(moment), next);
        EXPECT_EQ(run.IsInCurrentInterval(moment), status == Active);
        EXPECT_EQ(run.IsInCurrentOrFutureInterval(moment), status != Ended);
    }
    // This run names no event, so there is none to point to.
    EXPECT_FALSE(run.EventEntity());
}

TEST_F(EventBalance, RewardsAndPricesAreReadFromTheirTexts) {
    // The texts put the count before the item. A price is a single pair, so 25 bucks are kept and
    // the coins are not; "x:log" has no number and is dropped while the egg beside it stays.
    LoadBalance(R"({"renovationstep": {"1": {"config": {"Skins": [{}, {"Price": "25:bucks,10:coins"}]}}},
        "bigBuildingEvents": {"1": {"stages": [{"Reward": "x:log,2:egg"}]}},
        "questEvents": {"1": {"config": {"Rewards": [{"Reward": "3:log"}]}}}})");

    const auto& skins = Get<RenovationStepPublicModel>().Find(1)->Config.Skins;
    // A missing price is absent, not a price of zero.
    EXPECT_EQ(skins.at(0).Price, std::nullopt);
    EXPECT_EQ(skins.at(1).Price, ItemPair("bucks", 25));
    EXPECT_EQ(Get<BigBuildingEventPublicModel>().Find(1)->Stages.at(0).Reward, (ItemPairs{{"egg", 2}}));
    EXPECT_EQ(Get<QuestEventPublicModel>().Find(1)->Config.Rewards.at(0).Reward, (ItemPairs{{"log", 3}}));
}

TEST_F(EventBalance, TheSideMapsPointsComeInTheOrderOfTheRoute) {
    // Mill and ford share Sort 1 and keep the order in which they are written, so the sort must be
    // stable. By name, ford would come first.
    LoadBalance(R"({"trailpoints": {"end": {"Sort": 3}, "mill": {"Sort": 1}, "ford": {"Sort": 1}}})");
    const TrailPointsPublicModel& points = Get<TrailPointsPublicModel>();

    for (const auto& [key, index] : {std::pair("mill", 0), {"ford", 1}, {"end", 2}, {"moon", -1}})
        EXPECT_EQ(points.IndexOf(key), index) << key;
}

TEST_F(EventBalance, EveryRealRunAndNewsCardNamesAnEventOfItsKind) {
    LoadRealBalance();
    std::set<std::pair<std::string, int>> events;
    // Pairs the id with the name of its collection, because the same id may occur in several kinds
    // of event.
    const auto add = [&](const auto& kind) {
        for (const int id : kind.Content().Keys()) events.emplace(kind.DataName(), id);
    };
    add(Get<BigBuildingEventPublicModel>());
    add(Get<ChallengePublicModel>());
    add(Get<QuestEventPublicModel>());
    add(Get<RatingEventsPublicModel>());
    add(Get<RenovationPublicModel>());
    add(Get<TrailPassesPublicModel>());

    std::set<std::pair<std::string, int>> scheduled;
    // Dereferences the entity of each run, so a real run has to name its event.
    for (const auto& [id, run] : Get<EventsPublicModel>().Content())
        scheduled.emplace(run.EventEntity()->Collection, run.EventEntity()->Item);
    // Equality works in both directions: no run points to a missing event, and no event is left
    // without a run. Several runs of one event count once.
    EXPECT_EQ(scheduled, events);
    for (const EventNewsItemParam& card : Get<NewsEventsPublicModel>().GetEventNewsItemsParams())
        EXPECT_TRUE(events.contains({card.EventType, card.EventId})) << card.EventType;
}

TEST_F(EventBalance, TheStepsOfTheRealRenovationReachItsLastStage) {
    LoadRealBalance();
    const RenovationEventPublicScheme& renovation = *Get<RenovationPublicModel>().Find(1);

    std::vector reached{renovation.FirstStep};
    // Goes by index because the list grows inside the loop, and push_back may move its elements
    // and invalidate iterators. A step is added only once, so one with two parents is not counted
    // twice and a circle would still end.
    for (std::size_t next = 0; next < reached.size(); ++next) {
        const RenovationStepPublicScheme& step = Get<RenovationStepPublicModel>().Content().At(reached[next]);
        EXPECT_TRUE(Get<RenovationStepGroupPublicModel>().Find(step.Group));
        for (const int child : step.ChildSteps)
            if (std::ranges::count(reached, child) == 0) reached.push_back(child);
    }
    // The last stage asks for exactly as many steps as can be reached, so none is out of reach and
    // none is left over.
    EXPECT_EQ(std::ssize(reached), renovation.Stages.back().Steps);
}

}  // namespace

}  // namespace Ombrel::Tuppet
