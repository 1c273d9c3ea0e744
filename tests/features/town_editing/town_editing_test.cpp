/*
 * Checks buying and placing in the town where it can go wrong: a zone whose opening fails halfway,
 * a price whose colour must follow the player's coins, and stored units that share numbers. The
 * tests act through signals, taps and the offer that a window would receive, then compare stock,
 * unit records and standing units with what was there before. What is measured as "before" has to
 * be read after the stock is prepared and ahead of the action.
 */
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/canvas/label.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/engine/stock/stock_units_model.h"
#include "state/engine/town/units_model.h"
#include "support/game_test.h"
#include "units/engine/units_manager.h"
#include "units/engine/zones/expansion_zone_window_params.h"
#include "units/engine/zones/i_game_zones_worker.h"

namespace Ombrel::Tuppet {
namespace {

using TownEditing = GameTest;

TEST_F(TownEditing, AZoneWhoseWorkersCannotComeIsRefundedAndStaysForSale) {
    constexpr Vec2Int Zone{-4, 0};
    StartPrepared(5);
    IStockModel& stock = Get<IStockModel>();
    IGameZonesWorker& zones = Get<IGameZonesWorker>();
    std::shared_ptr<ExpansionZoneWindowParams> offer;
    // The offer exists only as the parameter of the request to open the window, so it is picked up
    // there. A request with parameters of another kind would leave it null, which the ASSERT below
    // would catch.
    Subscription listening = Get<SignalBus>().On<OpenWindowSignal>([&](const OpenWindowSignal& request) {
        offer = std::dynamic_pointer_cast<ExpansionZoneWindowParams>(request.CustomParams);
    });
    zones.OnZoneClick(Zone, {});
    ASSERT_TRUE(offer);
    Settle();

    // Enough for one payment by goods and one by ticket, since both ways are tried against the
    // failure.
    stock.AddItems(offer->CostData, "Test");
    stock.AddItems({{offer->TicketId, 1}}, "Test");
    // Counts just what either way of paying could take, which makes a missing or doubled refund
    // visible.
    const auto wealth = [&] {
        ItemPairs all{{offer->TicketId, stock.Count(offer->TicketId)}};
        for (const auto& [id, count] : offer->CostData) all.emplace_back(id, stock.Count(id));
        return all;
    };
    const ItemPairs before = wealth();
    const std::size_t records = Get<UnitsModel>().GetAllUnits().size();

    // The new unit saves its start time as it is set up.
    listening = Get<SignalBus>().On<UnitChangedSignal>([] { throw std::runtime_error("The crew is ill"); });
    // With the subscription replaced, a listener now throws while the new unit is being set up,
    // after the opening has begun. The goods are tried first, then the ticket.
    offer->Expand(offer->CostData);
    RunFrames(2);
    Tap("Ticket");
    // Ends the disturbance, or the successful attempt further down would fail as well.
    listening.Reset();
    EXPECT_TRUE(log.Problems().contains("The opening of a zone cannot begin"));
    log.Clear();
    EXPECT_EQ(wealth(), before);
    // Besides the refund, no half-made zone may remain, neither among the saved records nor among
    // the units.
    EXPECT_EQ(Get<UnitsModel>().GetAllUnits().size(), records);
    EXPECT_TRUE(Get<UnitsManager>().GetAllUnits("zone").empty());

    // It can still be had, and only once.
    stock.AddItems(offer->CostData, "Test");
    // The stock now holds the cost twice, so the second call could be paid for. That only one cost
    // is gone shows that it was refused for the zone and not for lack of goods.
    offer->Expand(offer->CostData);
    offer->Expand(offer->CostData);
    RunSeconds(1);
    EXPECT_EQ(wealth(), before);
    EXPECT_EQ(zones.ZoneInProgress(), std::vector{Zone});
}

TEST_F(TownEditing, ThePriceOverPlaceFollowsThePlayersMoney) {
    StartPrepared(5);
    IStockModel& stock = Get<IStockModel>();
    // Starts from no coins at all, so the first colour read is the one for a price that is too
    // high.
    stock.TakeItem("coins", stock.Count("coins"), "Test");
    Get<SignalBus>().Fire(BuyUnitSignal{"d_bench", 1});
    RunSeconds(2);
    const Label& price = *Named("UnitManageWindow/Price").FindInChildren<Label>();
    const Color tooDear = price.GetColor();

    // Adds exactly the price, the smallest sum that suffices. No frame runs in between, so the
    // label has to react to the change of stock itself.
    stock.AddItem("coins", std::stoi(TextOf("UnitManageWindow/Price")), "Test");
    EXPECT_NE(price.GetColor(), tooDear);
}

TEST_F(TownEditing, StoredThingsWhoseNumbersClashAllOutliveTheEditMode) {
    StartPrepared(1);
    const int cottage = Get<UnitsManager>().GetFirstUnitById("h_cottage")->Index();
    Get<StockUnitsModel>().Edit([&](SharedList<UnitScheme>& stored) {
        // Two pines and an oak share 900, while the bench, the lamp and the nameplate carry the
        // number of the cottage that stands on the map.
        const std::pair<const char*, int> clashing[] = {{"d_pine", 900},      {"d_pine", 900},
                                                        {"d_oak", 900},       {"d_bench", cottage},
                                                        {"d_lamp", cottage},  {"s_nameplate_stone", cottage},
                                                        {"of_a_later_day", 7}};
        for (const auto& [id, index] : clashing) {
            stored.push_back(Get<UnitsModel>().Create(id, 1));
            stored.back()->Index = index;
        }
    });
    const std::size_t standing = Get<UnitsManager>().GetAllUnitsOnMap().size();

    // Takes the bench out of storage, puts it on the map and applies the edit, so a unit with the
    // cottage's number enters the town.
    for (const char* button :
         {"Hud/OpenStorage", "TemporaryStorageStockWindow/Decor", "TemporaryStorageStockWindow/d_bench/Face",
          "UnitManageWindow/Accept", "TemporaryStorageStockWindow/Apply"})
        Tap(button);
    StartGame();

    // After the restart one more unit stands, and the cottage still answers to its number, so the
    // bench must have received another.
    EXPECT_EQ(Get<UnitsManager>().GetAllUnitsOnMap().size(), standing + 1);
    EXPECT_EQ(Get<UnitsManager>().Get(cottage)->Id(), "h_cottage");
    EXPECT_EQ(Get<StockUnitsModel>().GetCount("d_bench"), 0);
    // The pine and the oak both survive their common number. The two pines, alike in id and
    // number, are expected as one.
    for (const char* id : {"d_pine", "d_oak", "d_lamp", "s_nameplate_stone", "of_a_later_day"})
        EXPECT_EQ(Get<StockUnitsModel>().GetCount(id), 1) << id;
}

}  // namespace
}  // namespace Ombrel::Tuppet
