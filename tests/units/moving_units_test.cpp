#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/sprite_view.h"
#include "map/engine/grid/nearest_cell.h"
#include "state/engine/stock/stock_units_model.h"
#include "state/game/player_model.h"
#include "support/slow_content.h"
#include "support/units_test.h"
#include "ui/components/engine/buttons/i_till.h"
#include "units/engine/behaviours/behaviour_roles.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/placement/base_unit_manage_window_controller.h"
#include "units/engine/placement/i_base_shop_unit_service.h"
#include "units/engine/placement/unit_placement.h"
#include "units/engine/relocation/i_modes_temporary_buffer_stock_storage.h"
#include "units/engine/unit_pools.h"

namespace Ombrel::Tuppet {
namespace {

/// A manage window with every button.
struct TestManageWindow : BaseUnitManageWindowController {
    using BaseUnitManageWindowController::OnClickSkinButton;

    // The three update hooks do nothing, so the buttons they would manage stay as the template
    // defines them.
    void UpdateSellButton() override {}
    void UpdatePutOnStockButton() override {}
    void UpdateSkinButton() override {}
    bool SellUnit() override {
        _unitsManager->SellUnit(*ManagedUnit());
        return true;
    }
};
RECORD_DERIVED(TestManageWindow, BaseUnitManageWindowController)
COMPONENT(TestManageWindow)

/// Gives its unit skins, and keeps it from being turned.
struct TestSkins : BaseUnitBehaviour, ISkinableUnitBehaviour, IClumsy {
    // Calls are written into one string, each with a space after it, so a single comparison checks
    // both which calls came and their order.
    void SetSkin(int index) override { Heard += Format("{0} ", index); }
    void AcceptSkin() override { Heard += "accepted "; }
    void DiscardSkin() override { Heard += "discarded "; }
    void SaveSkin() override {}
    void ReturnToSavedSkin() override {}
    std::vector<std::string> GetSkinsPreview() const override { return {}; }

    std::string Heard;
};
UNIT_BEHAVIOUR(TestSkins, "TestSkins", Home)

/// Pays for so many units.
struct Purse : ITill {
    // Coins counts purchases, not money: a price that is not empty costs one coin whatever its
    // amount. OnPaid runs after the coin is gone and before the caller learns of it, which lets a
    // test step into the middle of a purchase.
    bool Take(const ItemPairs& price, const std::string&, const Deed&, const GoodsOffer&) override {
        if (price.empty()) return true;
        if (Coins == 0) return false;
        --Coins;
        if (OnPaid) OnPaid();
        return true;
    }
    std::optional<ItemPair> DoAtPrice(const ItemPair&, const std::function<void()>&) override { return {}; }
    bool CanPay(const ItemPairs&, const Deed&, const GoodsOffer&) override { return Coins > 0; }
    HudGroup CounterOf(std::string_view) const override { return HudGroup::None; }

    int Coins = 0;
    std::function<void()> OnPaid;
};

struct Shop : IBaseShopUnitService {
    bool CanBuyUnit(std::string_view, int, bool) override { return true; }
    std::vector<std::string> GetRawUnitTypesList() const override { return {}; }
    std::vector<const BaseUnitPublicScheme*> GetUnitsByType(std::string_view) const override { return {}; }
    int GetRequiredLevel(std::string_view, int, int) const override { return 0; }
    int GetUnitMaxCount(std::string_view, int) const override { return 0; }
    const ItemPairs& GetPrice(std::string_view, int, int) const override { return Price; }
    void OnBought(const UnitController& unit) override { Bought += unit.Id() + " "; }

    // The price must not be empty, or Purse would hand out units without counting a coin.
    ItemPairs Price{{"coins", 1}};
    std::string Bought;
};

struct EditModes : IModesTemporaryBufferStockStorage {
    bool IsTemporaryRelocationMode() const override { return IsOn; }
    bool IsEraseMode() const override { return false; }

    bool IsOn = false;
};

struct MovingUnits : UnitsTest {
    // These are the InstanceId values of the town loaded in the constructor; the two must be
    // changed together.
    static constexpr int Barn = 2, Oak = 3, Rock = 4;

    MovingUnits() {
        templates.Define("Windows/UnitManageWindow", R"({ "margins": 0,
            "TestManageWindow": { "_defaultMissClickEffect": "None", "_cancelButton": "Cancel", "_sellButton": "Sell",
              "_stockButton": "Store", "_turnButton": "Turn", "_choiceButton": "Accept", "_hideUnitsButton": "Hide" },
            "children": [ { "name": "Cancel", "Button": {} }, { "name": "Sell", "Button": {} },
              { "name": "Store", "Button": {} }, { "name": "Turn", "Button": {} },
              { "name": "Accept", "Button": {} }, { "name": "Hide", "Button": {} } ] })");
        container.Bind<SlowContent>().As<IContentDelivery>();
        container.Bind<Shop>().As<IBaseShopUnitService>();
        container.Bind<Purse>().As<ITill>();
        container.Bind<EditModes>().As<IModesTemporaryBufferStockStorage>();
        // Sizes are in cells, width first. The barn's three cells in a row make a turn visible in
        // the grid, and the lake and the park are big enough to fill a town between them.
        Define("barn", {3, 1});
        Define("oak", {1, 1});
        Define("hut", {2, 1});
        Define("lake", {14, 11});
        Define("park", {13, 2});
        Define("rock", {1, 1}, R"("isunitmovable": false, "states": [{"state": {}}])");
        Define("plot", {1, 1}, R"("isgropableunit": true, "states": [{"state": {}}])");
        LoadTown(R"([{"Id": "barn", "InstanceId": 2, "X": 2, "Y": 2}, {"Id": "oak", "InstanceId": 3, "X": 6, "Y": 6},
                     {"Id": "rock", "InstanceId": 4, "X": 10, "Y": 4}])");
    }
    // Beyond its own checks, each test of this fixture fails if a problem was logged on the way.
    void TearDown() override { EXPECT_EQ(log.Problems(), ""); }

    void Press(std::string_view button) {
        // The click is fired on the button itself, so this does not show that a pointer could
        // reach it. Settling lets the work it starts finish before the test looks.
        Named(button).Get<Button>()->Clicked.Fire();
        Settle();
    }
    // Two seconds is long enough for a long press; a hold of one second does not lift a unit yet.
    void Lift(int index) { HoldUnit(index, 2); }
    void Ask(auto signal) {
        signals.Fire(signal);
        Settle();
    }

    /// The cells that name the unit, as in "2,2 3,2".
    std::string CellsOf(int index) {
        // Cells are gathered by X and then by Y, and expected strings must follow that order.
        // Cells from 16 upwards are not looked at.
        std::vector<std::string> cells;
        for (int x = 0; x < 16; ++x)
            for (int y = 0; y < 16; ++y)
                for (const int holder : Grid().GetUnits(Vec2Int{x, y}))
                    if (holder == index) cells.push_back(Format("{0},{1}", x, y));
        return Join(cells, " ");
    }
    // Needs a unit in hand, as HoveredUnit is not checked for null.
    Vec2Int Offered() { return Units().HoveredUnit->Data.Position; }
    bool IsNothingToPush() { return Model().GetChanges().Keys.empty(); }
    StockUnitsModel& Storage() { return container.Get<StockUnitsModel>(); }
    int& Coins() { return container.Get<Purse>().Coins; }

    // Member initialisers run before the constructor's body, so this list is already listening
    // while the town loads.
    std::vector<ShotFlyTextSignal>& flyTexts = Heard<ShotFlyTextSignal>();
};

TEST_F(MovingUnits, OnlyALongPressOnAMovableUnitLiftsIt) {
    for (const double seconds : {0.2, 1.0}) HoldUnit(Barn, seconds);
    Lift(Rock);
    EXPECT_FALSE(Units().HoveredUnit);
    EXPECT_EQ(flyTexts.at(0).Key, "smpl_msg:cant_move_unit");
    EXPECT_TRUE(container.Get<UnitComponentsPool>().Instants().empty());

    Lift(Barn);
    EXPECT_EQ(Stack(), "UnitManageWindow");
    // A lifted unit gives up its cells. Accepting it where it stood must claim them again without
    // leaving a change to push.
    EXPECT_EQ(CellsOf(Barn), "");
    Press("Accept");
    EXPECT_EQ(CellsOf(Barn), "2,2 3,2 4,2");
    EXPECT_TRUE(IsNothingToPush());
    // Ten seconds give the unit time to come down. After that no pooled component may still be in
    // use, and its offset and sorting layer must be back to those of a standing unit.
    Pass(10);
    EXPECT_TRUE(container.Get<UnitComponentsPool>().Instants().empty());
    EXPECT_EQ(Unit(Barn).StateMachine().Object().LocalPosition(), Vec2());
    EXPECT_EQ(Unit(Barn).StateMachine().Object().Get<DrawGroup>()->GetSortingLayer(), SortingLayer::Unit);
}

TEST_F(MovingUnits, ABadPlaceIsRefusedWithItsReasonAndAGoodOneSaved) {
    Lift(Barn);
    // At 4,6 the barn would cover 4,6 5,6 6,6 and run into the oak. A cell far off the map, such
    // as 40,40, is reported like one in a closed zone.
    const std::pair<Vec2Int, const char*> refusals[] = {{{4, 12}, "smpl_msg:cant_place_on_water"},
                                                        {{12, 2}, "smpl_msg:zone_closed_for_construction"},
                                                        {{4, 6}, "smpl_msg:cant_place_here"},
                                                        {{1, 14}, "smpl_msg:cant_place_here"},
                                                        {{40, 40}, "smpl_msg:zone_closed_for_construction"}};
    for (const auto& [cell, reason] : refusals) {
        // Earlier messages are dropped so that the first one left belongs to this cell.
        flyTexts.clear();
        TapCell(cell);
        Press("Accept");
        EXPECT_EQ(flyTexts.at(0).Key, reason);
    }

    TapCell({4, 6});
    // The same cell was refused a moment ago. Turned, the barn covers 4,6 4,7 4,8 and passes the
    // oak at 6,6. The turn alone saves nothing; Accept does.
    Press("Turn");
    EXPECT_TRUE(IsNothingToPush());
    Press("Accept");
    EXPECT_EQ(Stack(), "");
    EXPECT_EQ(CellsOf(Barn), "4,6 4,7 4,8");
    EXPECT_EQ(Model().Get(Barn)->Position, (Vec2Int{4, 6}));
    EXPECT_TRUE(Model().Get(Barn)->Flipped);
    EXPECT_FALSE(IsNothingToPush());
    EXPECT_EQ(mapInput.GameState, InputGameState::MapOverview);
}

TEST_F(MovingUnits, CancellingTakesMoveAndTurnBack) {
    const auto& discards = Heard<RelocateUnitDiscardSignal>();
    Lift(Barn);
    TapCell({8, 8});
    Press("Turn");
    Press("Cancel");

    EXPECT_EQ(discards.size(), 1u);
    EXPECT_EQ(CellsOf(Barn), "2,2 3,2 4,2");
    EXPECT_FALSE(Unit(Barn).GetIsFlipedState());
    // The object on the scene has to go back as well as the grid cells, since the two are kept
    // separately.
    EXPECT_EQ(Unit(Barn).Object().WorldPosition(), Grid().CellToWorld({2, 2}));
    EXPECT_TRUE(IsNothingToPush());
}

TEST_F(MovingUnits, GoingOverToAnotherUnitKeepsAGoodPlaceAndUndoesABadOne) {
    Lift(Barn);
    TapCell({8, 8});
    // Tapping another unit while one is in hand ends the first move. The place at 8,8 is good, so
    // the barn stays there as if accepted, and the oak is taken up without being shifted.
    TapUnit(Oak);
    EXPECT_EQ(CellsOf(Barn), "8,8 9,8 10,8");
    EXPECT_EQ(Unit(Oak).Object().WorldPosition(), Grid().CellToWorld({6, 6}));

    // The oak cannot stand at 6,12, so going over to the barn sends it back to 6,6.
    TapCell({6, 12});
    TapUnit(Barn);
    EXPECT_EQ(CellsOf(Oak), "6,6");
    Press("Turn");
    Press("Accept");
    EXPECT_EQ(CellsOf(Barn), "8,8 8,9 8,10");
    EXPECT_EQ(Stack(), "");
}

TEST_F(MovingUnits, ALiftedUnitIsPutDownWholeWhenTheTownIsLeft) {
    // The level is raised before the lift to show that saving the new position on release does not
    // put an older level back.
    Unit(Barn).IncreaseLevel();
    Lift(Barn);
    TapCell({8, 8});
    Units().ReleaseUnits();

    EXPECT_EQ(Model().Get(Barn)->Position, (Vec2Int{8, 8}));
    EXPECT_EQ(Model().Get(Barn)->Level, 1);
    // Index 0 is checked too, so that no cell goes on naming a unit that has been released.
    EXPECT_EQ(CellsOf(Barn) + CellsOf(0), "");
    // The unit is already gone here, and the window must still close without trouble.
    Press("Cancel");
    EXPECT_EQ(Stack(), "");
}

TEST_F(MovingUnits, HiddenUnitsAreLiftedByATapAndShownWhenTheWindowCloses) {
    Lift(Barn);
    Press("Hide");
    EXPECT_FALSE(Unit(Barn).UnitHiden());
    EXPECT_FALSE(Unit(Oak).StateMachine().Object().IsActive());

    // While the others are hidden a short tap is enough to change units. The barn, no longer in
    // hand, is hidden in its turn.
    TapUnit(Oak);
    EXPECT_TRUE(Unit(Barn).UnitHiden());
    EXPECT_FALSE(Unit(Oak).UnitHiden());
    Press("Accept");
    for (const auto& unit : Units().GetAllUnitsOnMap()) EXPECT_TRUE(unit->StateMachine().Object().IsActive());
}

TEST_F(MovingUnits, AUnitThatIsShownWhileItsBasementLoadsStaysShown) {
    // Delaying the basement leaves HideUnit half done, so that ShowUnit can overtake it. The late
    // basement must then not hide the oak after all.
    container.Get<SlowContent>().SlowKeys = {"Units/UnitBasement"};
    Unit(Oak).HideUnit();
    // If the oak were hidden already, the overtaking would not happen and the rest would prove
    // nothing, so the test stops here.
    ASSERT_TRUE(Unit(Oak).StateMachine().Object().IsActive()) << "the basement came at once";
    Unit(Oak).ShowUnit();
    Settle();
    EXPECT_TRUE(Unit(Oak).StateMachine().Object().IsActive());

    Unit(Oak).HideUnit();
    Settle();
    EXPECT_FALSE(Unit(Oak).StateMachine().Object().IsActive());
}

TEST_F(MovingUnits, ASkinThatIsTriedOnSharesTheFateOfTheMove) {
    Await(Unit(Barn).StateMachine().AddBehaviour("TestSkins", BehaviourSet::Independent));
    for (const char* button : {"Accept", "Cancel"}) {
        Lift(Barn);
        // TestSkins is also IClumsy, and that takes the turn button away.
        EXPECT_FALSE(Named("Turn").IsActive());
        // The template has no skin button, so the handler is called directly.
        root.FindInChildren<TestManageWindow>()->OnClickSkinButton(4);
        Press(button);
    }
    EXPECT_EQ(Unit(Barn).GetBehaviourByInterface<TestSkins>()->Heard, "4 accepted 4 discarded ");
}

TEST_F(MovingUnits, ASoldOrStoredUnitLeavesNothingBehind) {
    const auto& rewards = Heard<RewardSignal>();
    // The player's counts are taken from the town first, so the sale has a barn to subtract and
    // brings the count from 1 to 0.
    container.Get<PlayerModel>().SetUnitsCountFromDefault(Model().GetAllUnits());
    Lift(Barn);
    TapCell({8, 8});
    Press("Sell");
    // The record of a sold unit stays in the model with a mark on it, while a stored unit travels
    // in the reward without that mark.
    EXPECT_TRUE(Model().Get(Barn)->Deleted);
    EXPECT_EQ(container.Get<PlayerModel>().GetUnitsCount("barn"), 0);

    Lift(Oak);
    Press("Store");
    EXPECT_FALSE(rewards.at(0).RewardUnits.at(0)->Deleted);
    EXPECT_EQ(CellsOf(Barn) + CellsOf(Oak) + Stack(), "");
    EXPECT_EQ(Units().GetAllUnitsOnMap().size(), 1u);
}

TEST_F(MovingUnits, TheEditModeLiftsOnATapAndSavesNothing) {
    container.Get<EditModes>().IsOn = true;
    TapUnit(Oak);
    Settle();
    TapCell({8, 8});
    Press("Accept");
    EXPECT_EQ(CellsOf(Oak), "8,8");
    EXPECT_TRUE(IsNothingToPush());

    // The oak still has the scheme from before the move, which is what lets the edit mode take a
    // whole session back.
    Unit(Oak).DiscardAndApplyPreviousUnitScheme();
    EXPECT_EQ(CellsOf(Oak), "6,6");
}

TEST_F(MovingUnits, ABoughtUnitExistsOnlyOnceItIsPaidAndPlaced) {
    Ask(BuyUnitSignal{"hut", 1});
    EXPECT_EQ(Offered(), (Vec2Int{7, 7}));
    // A purchase is not left by tapping another unit, and with no coins Accept fails too, so the
    // hut is still in hand afterwards. Cancelling then removes it without a trace in the model.
    TapUnit(Oak);
    TapCell({7, 9});
    Press("Accept");
    EXPECT_EQ(Units().HoveredUnit->Id(), "hut");
    Press("Cancel");
    EXPECT_EQ(Units().GetFirstUnitById("hut"), nullptr);
    EXPECT_TRUE(IsNothingToPush());

    Coins() = 2;
    Ask(BuyUnitSignal{"hut", 1});
    Press("Accept");
    EXPECT_EQ(Stack(), "");
    EXPECT_EQ(CellsOf(Model().GetUnit("hut")->Index), "7,7 8,7");
    EXPECT_EQ(container.Get<PlayerModel>().GetUnitsCount("hut"), 1);

    Ask(BuyUnitSignal{"hut", 2});
    // The first hut holds 7,7 and 8,7. The origins 7,6 and 7,8 are equally near, and the lower Y
    // comes first among cells of the same X.
    EXPECT_EQ(Offered(), (Vec2Int{7, 6}));
}

TEST_F(MovingUnits, APaidUnitStandsWhateverClosesItsWindowMeanwhile) {
    Coins() = 1;
    // The window is closed between the payment and the placing. As the coin is spent, the hut must
    // still be placed and reported to the shop.
    container.Get<Purse>().OnPaid = [this] { signals.Fire(CloseWindowSignal{"UnitManageWindow"}); };
    Ask(BuyUnitSignal{"hut", 1});
    Press("Accept");
    EXPECT_EQ(Stack(), "");
    ASSERT_TRUE(Model().GetUnit("hut"));
    EXPECT_EQ(CellsOf(Model().GetUnit("hut")->Index), "7,7 8,7");
    EXPECT_EQ(container.Get<Shop>().Bought, "hut ");
}

TEST_F(MovingUnits, PlotsGoOnInTheirDirectionAndCancellingTapsTheLast) {
    const auto& taps = Heard<UnitControllerClickSignal>();
    Coins() = 9;
    Ask(BuyUnitSignal{"plot", 1});
    // Each accepted plot brings up the next one cell further in the same direction, with the flip
    // changing each time: flipped at Y 8, not at 7, flipped at 6. The fourth is cancelled and
    // costs nothing, so 9 coins become 6.
    for (const Vec2Int cell : {Vec2Int{8, 8}, {8, 7}, {8, 6}}) {
        EXPECT_EQ(Offered(), cell);
        EXPECT_EQ(Units().HoveredUnit->Data.Flipped, cell.Y != 7);
        Press("Accept");
    }
    Press("Cancel");

    EXPECT_EQ(Units().GetAllUnits("plot").size(), 3u);
    EXPECT_EQ(Coins(), 6);
    EXPECT_EQ(container.Get<Shop>().Bought, "plot plot plot ");
    EXPECT_EQ(taps.at(0).UnitControllerRef->Data.Position, (Vec2Int{8, 6}));
}

TEST_F(MovingUnits, APlotThatReturnsToAFullTownIsOfferedItsLastGap) {
    // The lake covers X 1 to 14 and Y 1 to 11, the park X 1 to 13 and Y 13 to 14. The plot's old
    // place at 8,8 is under the lake, so it is offered 14,13 beside the park.
    LoadTown(R"([{"Id": "lake", "InstanceId": 2, "X": 1, "Y": 1}, {"Id": "park", "InstanceId": 3, "X": 1, "Y": 13}])");
    Storage().Add(UnitScheme{.Id = "plot", .Index = 40, .Position = {8, 8}});
    Ask(SpawnUnitFromStockSignal{"plot"});
    EXPECT_EQ(Offered(), (Vec2Int{14, 13}));
}

TEST_F(MovingUnits, AStoredUnitKeepsItsDataAndNeverSharesItsIndex) {
    // The stored hut claims both the index and the cell of the oak on the map. It is offered 6,5,
    // as near as 7,6 but first by X, and cancelling leaves the stored record untouched.
    UnitScheme stored{.Id = "hut", .Index = Oak, .Position = {6, 6}, .Level = 2};
    Storage().Add(stored);
    Storage().Add(UnitScheme{.Id = "plot", .Index = 40});

    Ask(SpawnUnitFromStockSignal{"hut"});
    EXPECT_EQ(Offered(), (Vec2Int{6, 5}));
    Press("Cancel");
    EXPECT_EQ(Storage().GetFirst("hut")->Position, stored.Position);
    EXPECT_EQ(CellsOf(Oak), "6,6");

    Ask(SpawnUnitFromStockSignal{"hut"});
    Press("Accept");
    EXPECT_FALSE(Storage().ExistsId("hut"));
    EXPECT_EQ(Model().GetUnit("hut")->Level, 2);
    // The new index must exceed 40, which the stored plot holds, so units in storage count when an
    // index is chosen.
    EXPECT_GT(Model().GetUnit("hut")->Index, 40);
}

TEST_F(MovingUnits, AUnitOfTheEditModeIsNotFollowedByAnother) {
    // This plot is here to be left alone: accepting the other one must close the window and not go
    // on to it.
    Storage().Add(UnitScheme{.Id = "plot", .Index = 40});
    Await(container.Get<UnitPlacement>().SpawnFromUnitScheme(Model().Create("plot", 1)));
    Settle();
    Press("Accept");
    EXPECT_EQ(Stack(), "");
    EXPECT_TRUE(Units().GetFirstUnitById("plot"));
    EXPECT_FALSE(Model().GetUnit("plot")) << "the edit mode saves it with all else";
    EXPECT_TRUE(Storage().ExistsId("plot"));
}

TEST(NearestCell, IsTheFirstOfAllCellsSortedByDistance) {
    // Min belongs to the area and End does not, so X runs from -7 to 8 and Y from -3 to 7. Targets
    // often lie outside, which the search must bear.
    constexpr Vec2Int Min{-7, -3}, End{9, 8};
    Random random(1);
    for (int round = 0; round < 500; ++round) {
        const Vec2Int target{random.Range(-20, 20), random.Range(-20, 20)};
        const int rarity = random.Range(1, 150);
        std::vector<Vec2Int> free;
        // Filling by X and then Y keeps the list sorted, as the binary search below requires. It
        // also settles ties, because min_element returns the first of equal distances.
        for (int x = Min.X; x < End.X; ++x)
            for (int y = Min.Y; y < End.Y; ++y)
                if (random.Range(0, rarity) == 0) free.push_back({x, y});

        const auto first =
            std::ranges::min_element(free, {}, [&](Vec2Int cell) { return SquaredDistance(cell, target); });
        const auto isFree = [&](Vec2Int cell) { return std::ranges::binary_search(free, cell); };
        ASSERT_EQ(FindNearestCell(target, Min, End, isFree), free.empty() ? std::nullopt : std::optional(*first));
    }
}

}  // namespace
}  // namespace Ombrel::Tuppet
