/*
 * Drives the warehouse window and its sell window by taps and compares the texts on screen with
 * the stock behind them. The fixture fills the stock before it opens the window, and tests then
 * choose a tab, hold a cell to open the sale, and read list, receipt and coins. Cell positions
 * depend on the tab chosen last, so a tab is tapped before a cell is picked.
 */
#include "economy/game/stock/stock_capacity_service.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/canvas/scrolling/recycling_list.h"
#include "state/engine/stock/stock_model.h"
#include "support/game_test.h"

namespace Ombrel::Tuppet {
namespace {

class StockWindow : public GameTest {
protected:
    void SetUp() override {
        StartGame();
        Get<StockModel>().AddItems(
            {{"coins", 150}, {"wheat", 12}, {"corn", 4}, {"bread", 2}, {"egg", 3}, {"chicken_feed", 3}}, "Test");
        Tap("Hud/OpenWarehouse");
    }

    // On the Crops tab index 0 is wheat and index 1 is corn, which the selling tests rely on.
    std::vector<SceneObject*> Cells() { return Named("StockWindow/Goods").Get<RecyclingList>()->ShownViews(); }

    // The item is told by the name of its icon's sprite, so "12 wheat" checks both the count and
    // the picture.
    std::string Listed() {
        std::vector<std::string> entries;
        for (const SceneObject* cell : Cells())
            entries.push_back(cell->FindInChildren<Label>()->Text() + " " +
                              cell->FindChild("Icon")->Get<Image>()->GetSprite()->Name);
        return Join(entries, ", ");
    }

    std::string Receipt() { return TextOf("SellWindow/Amount") + " for " + TextOf("SellWindow/Price"); }
};

TEST_F(StockWindow, ListsGoodsAndTicketsByTab) {
    Get<StockModel>().TakeItems({{"chicken_feed", 3}, {"planks", 2}, {"bricks", 2}}, "Test");
    Get<StockModel>().AddItems({{"delivery_ticket", 1}, {"qv_ticket", 1}, {"no_such_item", 1}}, "Test");
    Get<StockModel>().AddPendingItem("milk", 1, "Test");
    RunFrames(1);
    // 12 wheat, 4 corn, 2 bread, 3 eggs and the 1 nails of the starting stock make 22. Coins,
    // tickets, the pending milk and the unknown item take no room.
    EXPECT_EQ(TextOf("StockWindow/Capacity"), "22/60");

    const std::pair<std::string, std::string> tabs[] = {
        {"Crops", "12 wheat, 4 corn"},
        {"Products", "3 egg, 2 bread"},
        {"Supplies", "1 nails"},
        {"Special", "1 delivery_ticket, 1 qv_ticket"},
        {"All", "12 wheat, 4 corn, 3 egg, 2 bread, 1 nails"},
    };
    for (const auto& [tab, listed] : tabs) {
        Tap("Tabs/" + tab);
        EXPECT_EQ(Listed(), listed) << tab;
    }
}

TEST_F(StockWindow, GrowsByTheLastIncrementThatTheBalanceNames) {
    // Level 5 gives 60 + 5 * 25 = 185, and the two levels after it add 70 together.
    for (const auto [level, volume] : {std::pair{0, 60}, {1, 85}, {5, 185}, {7, 255}})
        EXPECT_EQ(Get<StockCapacityService>().CalculateStockVolume(level), volume) << level;
}

TEST_F(StockWindow, SellsTheChosenAmountForGood) {
    Tap("Tabs/Crops");
    Hold(*Cells().at(0), 1);
    // The sale opens at half of the 12 held, at 2 coins apiece.
    EXPECT_EQ(Receipt(), "6 for 12");
    Hold(Named("SellWindow/Plus"), 60);
    EXPECT_EQ(Receipt(), "12 for 24");
    EXPECT_FALSE(Named("SellWindow/Plus").IsActive());
    Tap("SellWindow/Minus");
    Tap("SellWindow/Sell");

    EXPECT_FALSE(IsOpen("SellWindow"));
    EXPECT_EQ(Listed(), "1 wheat, 4 corn");
    RunFrames(120);
    // Minus brought 12 down to 11, so 11 * 2 = 22 coins join the 300 held before.
    EXPECT_EQ(TextOf("Hud/Coins"), "322");

    StartGame();
    Tap("Hud/OpenWarehouse");
    // After a restart the sale still stands: 1 wheat, 4 corn, 2 bread, 3 eggs, 3 feed, 2 planks, 2
    // bricks and 1 nails make 18.
    EXPECT_EQ(TextOf("StockWindow/Capacity"), "18/60");
    EXPECT_EQ(TextOf("Hud/Coins"), "322");
}

TEST_F(StockWindow, PaysNothingForGoodsThatHaveGoneMeanwhile) {
    Tap("Tabs/Crops");
    Hold(*Cells().at(1), 1);
    // Leaves 1 corn, fewer than the amount chosen while there were 4. The sale must then fail as a
    // whole and not sell the remainder.
    Get<StockModel>().TakeItem("corn", 3, "Test");
    Tap("SellWindow/Sell");

    EXPECT_EQ(Listed(), "12 wheat, 1 corn");
    EXPECT_EQ(TextOf("Hud/Coins"), "300");
    log.Clear();
}

}  // namespace
}  // namespace Ombrel::Tuppet
