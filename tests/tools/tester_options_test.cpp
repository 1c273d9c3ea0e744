// The stories in tests/stories/toolkit press the panel's buttons; here are the rules behind them.
#include "tools/game/debug_panel/tester_options.h"

#include "core/engine/debug_options.h"
#include "core/engine/signals/game_event_signal.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "support/game_test.h"
#include "tools/engine/report/report_files.h"

namespace Ombrel::Tuppet {
namespace {

class TesterOptionsTest : public GameTest {
protected:
    // The flag is set before the game starts, so the start already runs with a tester.
    TesterOptionsTest() {
        options.IsTester = true;
        StartPrepared(12);
    }

    TesterOptions& Panel() { return Get<TesterOptions>(); }
};

TEST_F(TesterOptionsTest, EveryActionReachesItsService) {
    TesterOptions& panel = Panel();
    // Run is given only the action, so what the actions work on has to stand in the panel's fields
    // beforehand. The booster's id is deliberately unknown.
    panel.Level = 13;
    panel.BoosterId = "no such booster";
    panel.ItemId = panel.ItemIncrement = "milk";
    panel.MechanicsTag = "test";
    panel.ItemCount = 2;
    panel.QuestId = 3;
    for (const DebugMember& member : panel.Members()) {
        const auto* action = std::get_if<DebugMember::Action>(&member.Member);
        // Members that hold something other than an action give a null pointer here and are passed
        // over.
        if (!action) continue;
        panel.Run(*action);
        RunSeconds(0.5);
        // The log is not cleared between actions, so one failure makes the later checks fail too:
        // the first name reported is the culprit.
        EXPECT_THAT(log.All(), Not(testing::HasSubstr("The action of the debug panel failed"))) << member.Name;
    }
    log.Clear();
}

TEST_F(TesterOptionsTest, AnEmptyStockKeepsWhatTheWarehouseDoesNotShow) {
    auto& stock = Get<IStockModel>();
    stock.AddItem("milk", 3, "test");
    const int coins = stock.Count("coins");
    Panel().ClearStock();
    EXPECT_EQ(stock.Count("milk"), 0);
    EXPECT_EQ(stock.Count("coins"), coins);

    const int level = Get<BasePlayerModel>().Level();
    // The panel's level has not been set in this test, so the call has to be refused with an error
    // and leave the player's level alone.
    Panel().SetLevel();
    EXPECT_EQ(Get<BasePlayerModel>().Level(), level);
    EXPECT_TRUE(log.Errors().contains("1 or more"));
    log.Clear();
}

TEST_F(TesterOptionsTest, AGameEventHasAnAmountOnlyWithACraftPower) {
    TesterOptions& panel = Panel();
    std::vector<int> amounts;
    // The subscription is kept in a variable so that it lasts through both calls. Other game
    // events may pass here, hence the check of the name.
    const Subscription listener = Get<SignalBus>().On<GameEventSignal>([&](const GameEventSignal& event) {
        if (event.Eventname == "port_box_fill") amounts.push_back(event.GetParam<int>(EventParams::Amount));
    });
    panel.CallGameEvent();
    panel.GECraftPower = "fast";
    panel.CallGameEvent();
    // Without a craft power the amount reads as 0, with one as 1.
    EXPECT_THAT(amounts, testing::ElementsAre(0, 1));
}

TEST(ReportFiles, TheDayComesBeforeTheMonth) {
    const DateTime time(2026, 12, 18, 9, 51, 12);
    // Day 18 stands before month 12 here, so file names sorted as text do not follow the calendar
    // within a year.
    EXPECT_EQ(ReportFileTime(time), "2026-18-12_09-51-12");
    EXPECT_EQ(ReportTimeText(time), "Friday, 18 December 2026 09:51");
}

}  // namespace
}  // namespace Ombrel::Tuppet
