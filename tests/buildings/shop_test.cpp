/*
 * Checks the shop's rules for buying, pricing and announcing units, and the commands that lead the
 * player to a unit or send a cart. The buying tests replace the cottage's balance rows and then
 * question ShopUnitService. The others register commands on the signal bus, let time run, and look
 * at the windows, the camera or the signals that follow. The town starts with one cottage already
 * standing, and the expected counts build on that.
 */
#include "buildings/engine/fields/base_grower_behaviour.h"
#include "buildings/game/finding/create_and_move_wagon_command.h"
#include "buildings/game/i_find_unit_service.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "buildings/game/shop/shop_windows.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/window_signals.h"
#include "flow/engine/alerts/alerts_manager.h"
#include "flow/engine/commands/invoke_action_command.h"
#include "kit/scene/world/camera.h"
#include "map/engine/camera/cameras_manager.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/player_model.h"
#include "support/game_test.h"
#include "ui/components/engine/buttons/i_till.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

/// A new player's town: one cottage with 5 citizens, and room for 25.
class Shopping : public GameTest {
protected:
    Shopping() { StartPrepared(1); }

    /// Gives the cottage these rows in place of its own.
    void SetCottageRows(std::vector<UnitBalanceConfig> rows) {
        // The tests leave the id out of their rows, so it is filled in here for lookups by
        // "h_cottage".
        for (UnitBalanceConfig& row : rows) row.Id = "h_cottage";
        // The catalogue is copied, changed and then handed over whole through Update, so the
        // published one is not altered while others read it.
        const auto catalogue = std::make_shared<UnitsPublicScheme>(Get<UnitsPublicModel>().Content());
        (*catalogue)["h_cottage"].Config = std::move(rows);
        Get<UnitsPublicModel>().Update(catalogue);
    }

    // A command only starts through the bus, and the second that follows gives it time to act
    // before the caller checks.
    void Run(std::shared_ptr<ICommand> command) {
        Get<SignalBus>().Fire(RegisterCommandSignal{std::move(command)});
        RunSeconds(1);
    }
};

TEST_F(Shopping, TheFirstRuleThatRefusesIsTheOneThatSpeaks) {
    std::string told;
    Subscriptions heard;
    heard += Get<SignalBus>().On<ShopUnitRequireTextSignal>([&](auto& text) { told += "level " + text.Params.at(0); });
    heard += Get<SignalBus>().On<OpenWindowSignal>([&](const OpenWindowSignal& request) {
        // The cast to a reference throws for other window parameters, so an unexpected window
        // cannot pass for an answer.
        const auto& help = dynamic_cast<PopulationHelpWindowParams&>(*request.CustomParams);
        told += Format("{0} {1}", help.MaxPopulationMode ? "full" : "missing", help.Count);
    });

    // The order of the rules shows in the rows that break two at once: level, then missing
    // citizens, then the number of copies, then room. Citizens = 20 makes 5 + 20 = 25, which just
    // fits, and 21 is "full 1". A row that asks for 8 where 5 live gives "missing 3", although its
    // one copy already stands. The copy limit refuses without a word.
    const std::tuple<UnitBalanceConfig, bool, std::string> cases[] = {
        {{.Citizens = 20}, true, ""},
        {{.Citizens = 21}, false, "full 1"},
        {{.CountOnLevel = 1, .Citizens = 21}, false, ""},
        {{.CountOnLevel = 2, .CitizensRequire = 5}, true, ""},
        {{.CountOnLevel = 1, .CitizensRequire = 8}, false, "missing 3"},
        {{.RequiredLevel = 2, .CitizensRequire = 8}, false, "level 2"},
    };
    for (const auto& [row, isAllowed, answer] : cases) {
        SetCottageRows({row});
        told.clear();
        // The flag true asks silently and false lets the refusal be told. Both calls must agree on
        // the answer itself.
        EXPECT_EQ(Get<ShopUnitService>().CanBuyUnit("h_cottage", true), isAllowed) << answer;
        EXPECT_EQ(told, "");
        EXPECT_EQ(Get<ShopUnitService>().CanBuyUnit("h_cottage", false), isAllowed) << answer;
        EXPECT_EQ(told, answer);
    }
}

TEST_F(Shopping, TheNextCopyIsPricedByTheFirstRowWithRoom) {
    ShopUnitService& shop = Get<ShopUnitService>();
    // One cottage stands, so the first row, with room for 1, is used up. The next copy is instance
    // 2, read from its row without a BuildingLevel: level 4, not 9. The other row is reached only
    // by asking for building level 1.
    SetCottageRows({{.Instance = 1, .CountOnLevel = 1},
                    {.Instance = 2, .CountOnLevel = 3, .BuildingLevel = 1, .RequiredLevel = 9},
                    {.Instance = 2, .CountOnLevel = 3, .RequiredLevel = 4, .Price = {{"bucks", 9}}},
                    {.Instance = 3, .CountOnLevel = 4}});
    EXPECT_EQ(shop.GetUnitInstance("h_cottage"), 2);
    EXPECT_EQ(shop.GetRequiredLevel("h_cottage"), 4);
    EXPECT_EQ(shop.GetRequiredLevel("h_cottage", 2, 1), 9);
    // The sale returns a third of the price, 3 bucks of 9. A row without a price gives an empty
    // pair.
    EXPECT_EQ(shop.GetUnitSellCost("h_cottage", 2, 0), ItemPair("bucks", 3));
    EXPECT_EQ(shop.GetUnitSellCost("h_cottage", 1, 0), ItemPair());

    // Both rows allow one copy and one stands, so the last row answers.
    SetCottageRows({{.Instance = 1, .CountOnLevel = 1}, {.Instance = 7, .CountOnLevel = 1}});
    EXPECT_EQ(shop.GetUnitInstance("h_cottage"), 7) << "no row has room";
    // The two lookups differ for an unknown id: GetShopData throws, while GetUnitBalanceConfig
    // returns null, which callers have to check.
    EXPECT_THROW(shop.GetShopData("unheard_of"), std::out_of_range);
    EXPECT_EQ(shop.GetUnitBalanceConfig("unheard_of", 1, 0), nullptr);
}

TEST_F(Shopping, AHouseIsNewOnlyAtALevelThatOpensOneOfItsCopies) {
    // Level 2 opens the second copy and level 4 the third. At levels 3 and 5 nothing further
    // opens, and the alert from the level before must be gone.
    SetCottageRows({{.Instance = 1, .CountOnLevel = 2, .RequiredLevel = 2},
                    {.Instance = 2, .CountOnLevel = 3, .RequiredLevel = 4}});
    for (const auto& [level, isNew] : {std::pair{2, true}, {3, false}, {4, true}, {5, false}}) {
        Get<PlayerModel>().SetLevel(level);
        Get<SignalBus>().Fire(LevelUpSignal{level});
        EXPECT_EQ(Get<AlertsManager>().HasAlert({"NewUnit", "h_cottage"}), isNew) << level;
    }
}

TEST_F(Shopping, OfAMixedPriceOnlyWhatIsMissingIsSold) {
    IStockModel& stock = Get<IStockModel>();
    stock.AddItems({{"planks", 2}, {"bucks", 500}}, "Test");
    // The price asks for one plank more than is held, so exactly one has to be bought. The coins
    // are not what is short.
    const ItemPairs price{{"coins", 10}, {"planks", stock.Count("planks") + 1}};
    int retries = 0;
    // The first call refuses and opens the window. The callback runs once the missing goods are
    // bought, and the caller is then expected to try again.
    EXPECT_FALSE(Get<ITill>().CanPay(price, [&] { ++retries; }, {.ListsOnlyMissing = true}));
    RunSeconds(1);
    Tap("BuyNotEnoughItemsWindow/BuyAll");
    EXPECT_EQ(retries, 1);
    EXPECT_EQ(stock.TotalCount("planks"), price[1].second);
    EXPECT_TRUE(Get<ITill>().CanPay(price)) << "at the retry the goods must be in the warehouse";
}

TEST_F(Shopping, ASearchPrefersTheRipeFieldAndNeverHoldsUpTheQueue) {
    const auto growers = Get<UnitsManager>().GetBehaviourInstancesByInterface<BaseGrowerBehaviour>();
    // One wheat for each field, since each sowing below uses the stock.
    Get<IStockModel>().AddItem("wheat", static_cast<int>(growers.size()), "Test");
    for (BaseGrowerBehaviour* grower : growers) {
        grower->CultivateForTutorial({}, 0);
        grower->Plant("wheat", false);
    }
    // No field is ripe yet, so the search ends at the window for speeding one up.
    Run(Get<IFindUnitService>().GetFindUnitForCraft("wheat"));
    EXPECT_TRUE(IsOpen("SpeedUpWindow"));

    bool wentOn = false;
    // This command is queued behind the search while that window is still open. It has 3 seconds
    // in all to be reached.
    Run(std::make_shared<InvokeActionCommand>([&] { wentOn = true; }));
    RunSeconds(2);
    EXPECT_TRUE(wentOn) << "no window came in which to point at the wheat";

    // One field is now fully grown among others still growing, and the search must pick it over
    // them.
    growers[2]->CultivateForTutorial("wheat", 1);
    RunSeconds(1);
    Run(Get<IFindUnitService>().GetFindUnitForCraft("wheat"));
    EXPECT_EQ(Get<UnitsManager>().HighlightedUnit(), &growers[2]->Unit());
}

TEST_F(Shopping, ASearchGoesToTheNearestCopyAndToWhatIsNew) {
    const auto oaks = Get<UnitsManager>().GetAllUnits("d_oak");
    // The second oak's own position is given as the starting point, so the nearest copy can only
    // be that oak and not the first in the list.
    Run(Get<IFindUnitService>().GetFindNearestUnitByIdCommand("d_oak", oaks[1]->GetUnitBaseCenterPosition()));
    const Vec2 middle = Get<CamerasManager>().CurrentCamera()->Object().WorldPosition();
    EXPECT_LT((middle - oaks[1]->CalculateUnitVisualCenter()).Length(), 0.5f);

    std::string focus;
    const Subscription asked = Get<SignalBus>().On<OpenWindowSignal>([&](const OpenWindowSignal& request) {
        // The cast gives null for other windows, which then leave the focus as it was.
        if (const auto shop = std::dynamic_pointer_cast<ShopContentWindowParams>(request.CustomParams))
            focus = shop->IsFocusedOnUnit ? shop->FocusOnUnit : "";
    });
    // The alert marks the bench as new, and the search by "Decor" takes the focus from it, since
    // the command names no unit.
    Get<SignalBus>().Fire(RegisterAlertSignal(NewUnitAlertTags(Get<ShopUnitService>().GetShopData("d_bench"))));
    Run(Get<IFindUnitService>().FindFocusUnitForShop("Decor", 20));
    EXPECT_EQ(focus, "d_bench");
}

TEST_F(Shopping, ACartDrivesBetweenNamedPoints) {
    std::vector<Vec2Int> ends;
    const Subscription sent =
        Get<SignalBus>().On<SpawnCityActorForPathSignal>([&](auto& cart) { ends = {cart.Start, cart.Destination}; });
    const auto cellOf = [this](const char* id) { return Get<UnitsManager>().GetFirstUnitById(id)->Data.Position; };
    // The points are named without their prefix: "out" stands for the unit car_point_out. The
    // offset of -2 moves that end two cells down the x axis.
    CreateAndMoveWagonCommand::Route route{{"start", "trading_post"},
                                           {"destination", "out"},
                                           {"cartPrefab", "bullock_with_cart"},
                                           {"customPointOffsetX", "-2"}};
    std::string told;
    // The first callback runs when the cart sets off and the second when it arrives. The text "off
    // there" proves both the order and that each ran once.
    Run(std::make_shared<CreateAndMoveWagonCommand>(
        route, [&](auto&) { told += "off "; }, [&](auto&) { told += "there"; }));
    EXPECT_EQ(ends, (std::vector{cellOf("car_point_trading_post"), cellOf("car_point_out") - Vec2Int{2, 0}}));
    RunUntil([&] { return told == "off there"; });

    // The faults add up, as the offset stays broken when the start is broken too. Each round must
    // send no cart and log a problem, so the log is cleared in between.
    for (const char* key : {"customPointOffsetX", "start"}) {
        route[key] = "nonsense";
        ends.clear();
        Run(std::make_shared<CreateAndMoveWagonCommand>(route));
        EXPECT_TRUE(ends.empty());
        EXPECT_NE(log.Problems(), "");
        log.Clear();
    }
}

}  // namespace
}  // namespace Ombrel::Tuppet
