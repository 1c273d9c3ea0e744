/*
 * Drives the market building in a full game, from the orders in its slots to the cloud above it
 * and the cart on its trail. The market shows orders that IOrderManager holds, and the tests
 * compare the two sides after a sale, a skip, a loss or a restart. Boosters, stock and order
 * fields are set directly, and time is then run so that the building can react. Kill followed by
 * StartGame checks what outlives the session.
 */
#include "balance/engine/progress/constants_public_model.h"
#include "buildings/game/market/market_unit_behaviour.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/time/time_manager.h"
#include "economy/engine/orders/order_manager.h"
#include "features/economy/game/items/materials_lists.h"
#include "flow/engine/commands/command_packs.h"
#include "kit/canvas/label.h"
#include "state/engine/stock/stock_interfaces.h"
#include "support/bought_pass.h"
#include "support/game_test.h"
#include "units/engine/clouds/cloud_unit_helper.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

class MarketBuilding : public GameTest {
protected:
    MarketUnitBehaviour& Market() {
        return *Get<UnitsManager>().GetBehaviourInstancesByInterface<MarketUnitBehaviour>().at(0);
    }
    // The slot is looked up afresh at each call, because replacing an order puts another object at
    // the same index.
    MarketUnitBehaviour::Slot Slot(int index) { return Market().GetOpenedOrders().at(index); }
    // Reads the first reward pair, so it counts coins only while they come first in the order's
    // reward.
    int Coins(int index) { return Slot(index)->Reward().at(0).second; }
    void Give(const char* id) { Get<IStockModel>().AddItem(id, 1, "Test"); }
};

TEST_F(MarketBuilding, EachBoosterThatComesRaisesTheOrdersAgain) {
    StartGame();
    ASSERT_EQ(Coins(1), 15);
    EXPECT_EQ(Slot(1)->BaseOrder->UnitInstanceId, Market().Unit().Index());
    // The same open order is raised in place: 15 coins become 16, then 18 with a second copy of
    // the booster. After the restart it must still be 18, not raised once more, and the other
    // booster takes it to 22.
    Give("qv_boost_market_1");
    EXPECT_EQ(Coins(1), 16);
    Give("qv_boost_market_1");
    EXPECT_EQ(Coins(1), 18);
    Kill();
    StartGame();
    EXPECT_EQ(Coins(1), 18);
    Give("qv_boost_market_2");
    EXPECT_EQ(Coins(1), 22);

    // The third preset pays 30.
    StartBoughtPass(game->GetContainer());
    // The new order in slot 0 pays 36, while the same preset made straight through IOrderManager
    // pays 30. The increase therefore belongs to the market's orders and not to the preset.
    Market().ReplaceSkippedOrder(Slot(0));
    EXPECT_EQ(Coins(0), 36);
    EXPECT_EQ(Get<IOrderManager>().NewOrderFromPreset("order", 3, 0)->Reward.at(0).second, 30);
}

TEST_F(MarketBuilding, ItsRewardRowCanMarkTheCoinsAsBoosted) {
    StartGame();
    Market().OnClick();
    Settle();
    auto& row = *Named("MarketWindow").FindInChildren<RewardsListSetupBehaviour>();
    const auto colorOf = [&](int cell) { return row.Cell(cell).Object().FindInChildren<Label>()->GetColor(); };
    const Color plain = colorOf(0);
    // Only the coins in cell 0 change colour. Cell 1 is checked against the same plain colour to
    // show that the mark does not spread along the row.
    row.TrailPassBoosterTextSetup();
    EXPECT_NE(colorOf(0), plain);
    EXPECT_EQ(colorOf(1), plain);
}

TEST_F(MarketBuilding, SellsOnceWithoutItsWindowAndPaysAllButWhatHasNoRoom) {
    options.Date = *DateTime::Parse("2027-03-09T09:00:00Z");  // a renovation is on
    StartPrepared(20);
    IStockModel& stock = Get<IStockModel>();
    const auto slot = Slot(0);
    // The reward is rewritten on the base order, and the slot is then linked to it again so that
    // both agree on 10 coins and 30 points.
    Get<IOrderManager>().GetOrder(slot->Id)->Reward = {{"coins", 10}, {"renovation_points", 30}};
    slot->LinkBaseOrder(Get<IOrderManager>().GetOrder(slot->Id));
    const int most = Get<ConstantsPublicModel>().Content().At("MaxRenovationPoints").GetInt();
    // Leaves room for exactly 5 points. With a limit of 100 and 20 held, 75 would be added to make
    // 95, and 5 of the 30 points could still come in.
    stock.AddItem("renovation_points", most - 5 - stock.Count("renovation_points"), "Test");
    stock.AddItems(slot->Required(), "Test");

    const auto [good, count] = slot->Required().at(0);
    const int goods = stock.Count(good), coins = stock.TotalCount("coins");
    const ItemPairs paid{{"coins", 10}, {"renovation_points", 5}};
    EXPECT_EQ(Market().CompleteOrderAndGetNew(slot, false, {}, {}), paid);
    EXPECT_EQ(stock.Count(good), goods - count);
    EXPECT_EQ(stock.TotalCount("coins"), coins + 10);
    EXPECT_EQ(stock.TotalCount("renovation_points"), most);

    // The required goods are taken away entirely, so a second sale of the same slot has nothing to
    // take and gives no result.
    for (const auto& [id, need] : slot->Required()) stock.TakeItem(id, stock.Count(id), "Test");
    EXPECT_FALSE(Market().CompleteOrderAndGetNew(slot, false, {}, {}));
}

TEST_F(MarketBuilding, ALostOrderIsReplacedAndNoneIsLeftBehind) {
    StartPrepared(3);
    const int lost = Slot(1)->Id;
    // Removes the order without telling the market, so that slot 1 still points to one that the
    // manager no longer has.
    Get<IOrderManager>().RemoveOrder(Slot(1)->BaseOrder);
    Market().ReplaceSkippedOrder(Market().SkipOrder(Slot(0)->Id));
    // No order has the id 0, and a skip of it returns nothing.
    EXPECT_FALSE(Market().SkipOrder(0));
    Kill();
    StartGame();
    // Slot 1 must hold a later order than the lost one. The count of 3 shows that neither the
    // skipped order nor the lost one was left open beside its replacement.
    EXPECT_GT(Slot(1)->Id, lost);
    EXPECT_EQ(Get<IOrderManager>().GetOpenedOrders("order").size(), 3);
    EXPECT_EQ(std::set({Slot(0)->Character, Slot(1)->Character, Slot(2)->Character}).size(), 3);
}

TEST_F(MarketBuilding, ItsCloudHidesWithItAndTheSlotsStatesFollowTheStockOnRequest) {
    using enum OpenedMarketOrder::OrderState;
    StartGame();
    // Slot 0 is set to Normal by hand, while slot 1 is still New. The refresh turns only the first
    // to Ready, though goods have come in for the orders.
    Slot(0)->State = Normal;
    Get<IStockModel>().AddItem("wheat", 3, "Test");
    Get<IStockModel>().AddItem("bread", 1, "Test");
    Market().RefreshOrderReadyState();
    EXPECT_EQ(std::pair(Slot(0)->State, Slot(1)->State), std::pair(Ready, New));

    const auto isCloudShown = [&] {
        RunSeconds(1);
        return Market().StateMachine().CloudUnitHelper().CurrentCloud()->Object().IsActiveInScene();
    };
    EXPECT_TRUE(isCloudShown());
    Market().Unit().HideUnit();
    EXPECT_FALSE(isCloudShown());
    // The stock changes while the building is hidden, and this must not bring the cloud back
    // before ShowUnit does.
    Get<IStockModel>().TakeItem("bread", 1, "Test");
    EXPECT_FALSE(isCloudShown());
    Market().Unit().ShowUnit();
    EXPECT_TRUE(isCloudShown());
}

TEST_F(MarketBuilding, ACartAtTheEndOfTheTrailMakesRoomForANewOne) {
    StartGame();
    const auto arrived = Slot(0);
    ASSERT_EQ(arrived->Path.at(0), "PineRidge");
    // Puts the cart at its last stage by hand: a path of 4 stops gives stage 3. With the hold of 1
    // second starting now, the 2 seconds below are enough for it to end.
    arrived->State = OpenedMarketOrder::OrderState::Moving;
    arrived->CurrentStage = static_cast<int>(arrived->Path.size()) - 1;
    arrived->CreateAt = Get<TimeManager>().CurrentTime();
    arrived->Hold = 1;
    RunSeconds(2);
    EXPECT_EQ(Market().StateMachine().CloudUnitHelper().CurrentCloud()->Id(), "UnitSpriteCloud");

    const auto next = Market().CompletePathAndCreateNew(arrived, true);
    Settle();
    EXPECT_EQ(Slot(0), next);
    EXPECT_EQ(Market().ActiveOrder(), next);
    EXPECT_FALSE(Get<IOrderManager>().GetOrder(arrived->Id));
    EXPECT_FALSE(Market().StateMachine().CloudUnitHelper().CurrentCloud()->Object().IsActive());
}

TEST_F(MarketBuilding, TakesNoTapsOnTheWayToTheTrailButAgainWhenThatComesToNothing) {
    StartGame();
    // Building the pack is enough to stop the taps, as it is never registered. The variable keeps
    // it alive during the tap.
    auto pack = Market().BuildOpenLocationCommandPack();
    Market().OnClick();
    Settle();
    EXPECT_FALSE(IsOpen("MarketWindow"));

    pack = Market().BuildCloseLocationCommandPack();
    Get<SignalBus>().Fire(RegisterCommandSignal{pack});
    Settle();
    Market().OnClick();
    Settle();
    EXPECT_TRUE(IsOpen("MarketWindow"));
    Tap("MarketWindow/Close");

    // The returned pack is dropped at once without having run, and the market must take taps
    // again.
    Market().BuildOpenLocationCommandPack();
    Market().OnClick();
    Settle();
    EXPECT_TRUE(IsOpen("MarketWindow"));
}

}  // namespace
}  // namespace Ombrel::Tuppet
