/*
 * Checks when prize roulettes open and close, what is left of them after a restart, and how a
 * board deals and lights its prizes. The fixture supplies three roulettes and a new player, and
 * the tests drive the manager with the clock and signals. What is open is read from the private
 * model, what can still be played from the manager. The board tests call static functions and need
 * no fixture.
 */
#include "assets/engine/cache/binary_parser.h"
#include "balance/engine/offers/prize_roulette_public_model.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/offer_signals.h"
#include "features/offers/game/luck/disco_paty_window_controller.h"
#include "offers/engine/luck/prize_roulette_actions_manager.h"
#include "state/engine/offers/prize_roulette_private_model.h"
#include "state/engine/player/base_player_model.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::IsEmpty;

/// It is noon. Roulette 1 runs from 11:00 to 13:00, and 2 from 10:00 to 14:00 for level 15; 3 begins at 12:30.
class PrizeRoulettes : public StateTest {
protected:
    PrizeRoulettes() {
        container.Bind<BinaryParser>();
        container.Bind<PrizeRoulettePublicModel>();
        Get<PrizeRoulettePublicModel>().Update(
            std::make_shared<PrizeRoulettesPublicScheme>(*ParseJson<PrizeRoulettesPublicScheme>(R"({
            "1": {"startDate": "2027-01-04T11:00:00Z", "Duration": 7200, "IsActive": true, "Level": 5,
                  "Segments": [{"Items": [{}]}]},
            "2": {"startDate": "2027-01-04T10:00:00Z", "Duration": 14400, "IsActive": true, "Level": 15,
                  "Segments": [{"Items": [{}, {}]}]},
            "3": {"startDate": "2027-01-04T12:30:00Z", "Duration": 3600, "IsActive": true, "Level": 5,
                  "Segments": [{"Items": [{}]}]}})")));
        StartNewPlayer();
        // One level short of what roulette 2 asks for, so a single level-up opens it.
        Get<BasePlayerModel>().SetLevel(14);
    }

    void Start() {
        Await(manager.InitializeAsync());
        signals.Fire<GameStartedSignal>();
    }

    void Skip(TimeSpan span) {
        clock.Skip(span);
        Step(2);
    }

    std::vector<std::string> Boards() {
        std::vector<std::string> ids;
        for (const auto& board : Get<PrizeRoulettePrivateModel>().GetActions()) ids.push_back(board->Id);
        return ids;
    }

    // Unlike Boards, this leaves out completed boards and keeps the manager's own order, so the
    // two lists may differ in both.
    std::vector<std::string> Playable() {
        std::vector<std::string> ids;
        for (const auto& board : manager.GetUncompletedSortedActionPrivateSchemes()) ids.push_back(board->Id);
        return ids;
    }

    // Built before the constructor's body binds the roulettes, so it is of use only after Start
    // has initialized it.
    PrizeRouletteActionsManager manager;
};

TEST_F(PrizeRoulettes, OpenAtTheirTimeAndLevelAndGoAtTheirEnd) {
    const auto& refreshes = Heard<RefreshPrizeRouletteActionsSignal>();
    Start();
    EXPECT_THAT(Boards(), ElementsAre("1"));

    Get<BasePlayerModel>().SetLevel(15);
    signals.Fire(LevelUpSignal{15});
    EXPECT_THAT(Playable(), ElementsAre("2", "1"));

    // Counted right before the jump, so that the one refresh expected for the opening of roulette
    // 3 is not mixed up with earlier ones.
    const std::size_t before = refreshes.size();
    Skip(30min);
    EXPECT_THAT(Boards(), ElementsAre("1", "2", "3"));
    EXPECT_EQ(refreshes.size(), before + 1);
    Skip(30min);
    EXPECT_THAT(Boards(), ElementsAre("2", "3"));
    EXPECT_FALSE(manager.ActionsObserver().GetActionTimer("1"));
    // It is 14:00 now. Roulette 3 ended at 13:30 and 2 ends at this moment, so both must go in the
    // same jump.
    Skip(1h);
    EXPECT_THAT(Boards(), IsEmpty());
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(PrizeRoulettes, StandTheSameAfterARestart) {
    // Roulette 1 has a single prize, and with prize 0 won it is complete. Board 9 has no roulette
    // behind it and must disappear at the start.
    Pull(R"({"prizeRoulettes": {"Actions": [{"Key": "1", "Value": {"Id": "1", "CompletedPrizeIds": [0]}},
                                            {"Key": "9", "Value": {"Id": "9"}}]}})");
    Start();
    EXPECT_THAT(Boards(), ElementsAre("1"));
    EXPECT_THAT(Playable(), IsEmpty());
    ASSERT_EQ(manager.GetOfferIcons().size(), 1u) << "the icon stays when everything is won";
    EXPECT_EQ(manager.GetOfferIcons()[0].EndDate, DateTime(2027, 1, 4, 13));
}

TEST(PrizeBoard, DealsEachSegmentToAllBuckets) {
    auto roulette = *ParseJson<PrizeRoulettePublicScheme>(
        R"({"Segments": [{"Items": [{}, {}, {}, {}]}, {"Items": [{}, {}, {}, {}]}, {"Items": [{}, {}, {}, {}]}]})");
    roulette.Setup(1);
    for (int seed = 1; seed < 20; ++seed) {
        Random random(seed);
        std::vector<int> order = DiscoPatyWindowController::GetShuffledItems(roulette, random);
        // The first bucket has two prizes of each segment, and the others one.
        for (int segment = 0; segment < 3; ++segment)
            EXPECT_EQ(std::count_if(order.begin(), order.begin() + 6, [&](int id) { return id / 4 == segment; }), 2);
        // Sorting shows that each number is dealt exactly once.
        std::ranges::sort(order);
        EXPECT_THAT(order, ElementsAre(0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11));
    }
}

TEST(PrizeBoard, TheLightGoesRoundTwoOrThreeTimes) {
    // Two full rounds of 10 come on top of the way forward: 2 steps from 5 to 7, 7 steps from 5
    // over the end to 2. For the same place the way counts as a whole round, which gives 30.
    EXPECT_EQ(RouletteProcessor::StepsBetween(5, 7, 10), 22);
    EXPECT_EQ(RouletteProcessor::StepsBetween(5, 2, 10), 27);
    EXPECT_EQ(RouletteProcessor::StepsBetween(5, 5, 10), 30);
}

}  // namespace
}  // namespace Ombrel::Tuppet
