// What the stories of the depot and the citizens cannot say: damaged saves, draws, and friends who answer late.
#include "app/game_home.h"
#include "balance/game/features/ads_configs_model.h"
#include "balance/game/messages/characters_public_model.h"
#include "balance/game/progress/levels_balance_public_model.h"
#include "buildings/game/construction/build_unit_behaviour.h"
#include "buildings/game/depot/delivery_unit_behaviour.h"
#include "buildings/game/houses/citizen_order_manager.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "economy/game/orders/orders_help_service.h"
#include "features/trade/game/depot/depot_box_controller.h"
#include "flow/engine/friends/friends_socket_request.h"
#include "kit/base/random.h"
#include "kit/base/records/json.h"
#include "kit/base/wiring/container.h"
#include "net/engine/socket/socket_service.h"
#include "server/friends/stand_in_neighbours.h"
#include "server/local_server.h"
#include "state/engine/friends/friends_private_model.h"
#include "state/game/ads_manager_private_model.h"
#include "state/game/citizen_order_manager_private_model.h"
#include "state/game/player_model.h"
#include "support/game_test.h"
#include "units/engine/locations/friend_item_data.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

using enum OrderState;
using testing::ElementsAre;
using testing::SizeIs;

TEST(DepotSave, ShortListsAreFilledUpAndALineWithoutAnOrderIsUndefined) {
    // The three states decide that the order has three boxes, and the other lists are filled up
    // with empty entries to that length. Required names one item here and becomes three entries.
    const auto saved = FromValue<DeliveryUnitScheme>(ParseJson(R"({ "TravelTimesUsed": 4, "ActorsData": [
        { "State": 1, "TravelCityKey": null, "OrderData": { "State": [1, 5, 1], "Required": [{ "Key": "egg", "Value": 2 }] } },
        { "State": 2, "OrderData": null } ] })")
                                                         .value());
    const DeliveryOrderData& order = *saved.ActorsData.at(0).OrderData;
    EXPECT_EQ(order.Required, (ItemPairs{{"egg", 2}, {}, {}}));
    for (const auto size :
         {order.Loaded.size(), order.PrepareReward.size(), order.ShipReward.size(), order.HelpedFriendId.size()})
        EXPECT_EQ(size, 3u);
    // Its saved state was 2, but a line cannot be under way without an order, so the state is not
    // kept.
    EXPECT_EQ(saved.ActorsData.at(1).State, DeliveryActorState::Undefined);
    // The save has no such field: the 4 comes from its TravelTimesUsed.
    EXPECT_EQ(saved.ActorsPreparedToPackaging, 4);
}

TEST(DepotTrips, FollowTheListAndThenTakeWholeStepsBetweenBothBounds) {
    DeliverySettingsScheme settings;
    // Trips with an index inside this list take their time from it, so index 1 gives 90. Index 2
    // is past its end and is drawn.
    settings.TravelTimeList = {60, 90};
    settings.LateSellsTravelTimeMin = 250;
    settings.LateSellsTravelTimeMax = 350;
    settings.LateSellsTravelTimeDivisibility = 100;
    Random random(1);
    EXPECT_EQ(settings.DrawTravelTime(1, random), 90);
    std::set<int> times;
    // The bounds 250 and 350 are no whole steps of 100, and the draw reaches the steps around
    // them: 200, 300 and 400. A hundred draws from a fixed seed let all three turn up, the same
    // way in each run.
    for (int draw = 0; draw < 100; ++draw) times.insert(settings.DrawTravelTime(2, random));
    EXPECT_THAT(times, ElementsAre(200, 300, 400));
}

TEST(DepotTrucks, LoadAtTheCellsBeforeTheBays) {
    // The points are offsets from the given place: -1 and +2 in the first case, 0 and -1 in the
    // second.
    EXPECT_EQ(DeliveryTrucks::LoadingPoint({10, 20}, false, 0), (Vec2Int{9, 22}));
    EXPECT_EQ(DeliveryTrucks::LoadingPoint({10, 20}, true, 2), (Vec2Int{10, 19}));
}

class Depot : public GameTest {
protected:
    Depot() { StartPrepared(10); }

    DeliveryUnitBehaviour& Behaviour() {
        // Looked up at each call and not kept, because a visit to a friend's town changes which
        // units there are. at(0) throws if there is none.
        return *Get<UnitsManager>().GetBehaviourInstancesByInterface<DeliveryUnitBehaviour>().at(0);
    }
    // The order as the game holds it, for the first line only. Shown reads the state from the box
    // on screen, so tests can compare the two, but it needs the window to be open.
    DeliveryOrderData& Order() { return *Behaviour().DeliveryActorParams().at(0).OrderData; }
    OrderState Shown(int box) { return Named(Format("Line0/Box{0}Order", box)).Get<DepotBoxController>()->State(); }
    // Reports the socket as connected and lets the game settle before reading, so that the list
    // reflects the server and not merely what the game had noted earlier.
    std::vector<ProfileHelpSchema> HelpOnServer() {
        Get<SocketService>().OnStatusChanged.Fire(true);
        Settle();
        return Get<FriendsPrivateModel>().Data().Help;
    }
    void OpenWindow() {
        Behaviour().OnClick();
        RunSeconds(1);
    }
    // The tap on the crate opens the hint that carries the buttons, so it has to come first.
    void Choose(int box, std::string_view button) {
        Tap(Format("Line0/Box{0}Order/Crate", box));
        Tap(Format("DeliveryOrderHint/{0}", button));
    }
};

// Calls the behaviour with no window open and repeats each deed, since the refusals must come from
// the behaviour and not from a disabled button.
TEST_F(Depot, DoesWholeDeedsWithoutItsWindowAndEachOnce) {
    IStockModel& stock = Get<IStockModel>();
    stock.AddItems({{"bucks", 500}, {"coins", 5000}}, "Test");
    const int boxes = Order().Count();
    for (int box = 0; box < boxes; ++box) {
        const auto [item, count] = Order().Required[box];
        // The call is made only if fewer than 999 are held, so the line fails both on too large a
        // stock and on goods accepted while they are lacking.
        EXPECT_FALSE(stock.HasItem(item, 999) || Behaviour().OnPutMaterial(0, box, true, {}));
        stock.AddItem(item, count, "Test");
        const int held = stock.Count(item);
        EXPECT_EQ(Behaviour().OnPutMaterial(0, box, false, {}), Order().PrepareReward[box]);
        EXPECT_FALSE(Behaviour().OnPutMaterial(0, box, false, {}));
        // One count less in all, so the repeated call took nothing.
        EXPECT_EQ(stock.Count(item), held - count);
    }

    // The price is read ahead of the speed-up, as it belongs to the trip that is then still
    // running. Taking a reward during that trip is refused.
    const int bucks = stock.Count("bucks"), price = Behaviour().SpeedUpPrice(0);
    EXPECT_FALSE(Behaviour().OnTakenReward(0, 0, {}));
    EXPECT_TRUE(Behaviour().OnSpeedUp(0));
    EXPECT_FALSE(Behaviour().OnSpeedUp(0));
    EXPECT_EQ(stock.Count("bucks"), bucks - price);

    // A copy, because emptying the boxes changes the order that it is compared with.
    const ItemPairs cargo = Order().ShipReward;
    for (int box = 0; box < boxes; ++box) {
        const int before = stock.TotalCount(cargo[box].first);
        EXPECT_EQ(Behaviour().OnTakenReward(0, box, {}), ItemPairs{cargo[box]});
        EXPECT_FALSE(Behaviour().OnTakenReward(0, box, {}));
        EXPECT_EQ(stock.TotalCount(cargo[box].first), before + cargo[box].second);
    }
    // Emptying the last box sets the line waiting for its next load.
    EXPECT_EQ(Behaviour().DeliveryActorParams()[0].State, DeliveryActorState::WaitForSend);

    const auto [currency, cost] = Behaviour().CalculateNextActorPrice();
    const int money = stock.Count(currency);
    EXPECT_FALSE(Behaviour().OnBuyNewActor(2, {}));
    EXPECT_TRUE(Behaviour().OnBuyNewActor(1, {}));
    EXPECT_EQ(stock.Count(currency), money - cost);
}

TEST_F(Depot, ARefusedRequestPutsTheBoxBackAndFillingItWithdrawsAnAcceptedOne) {
    // The server holds another request for this place, of which the game knows nothing.
    const ProfileHelpSchema place{.InstanceId = Behaviour().GetUnitIndex(), .LocationId = "Main"};
    // Goes straight to the service, so no box is marked as waiting for help although the server
    // has a request for the same building.
    Get<IFriendsHelpRequests>().RequestHelp(place, [](bool) {});
    OpenWindow();
    Choose(0, "AskForHelp");
    EXPECT_THAT(log.Problems(), testing::HasSubstr("asked for there already"));
    log.Clear();
    // The refusal must undo the state in the order as well as on screen, or the box would wait for
    // help that nobody was asked for.
    EXPECT_EQ(Order().State[0], WaitLoad);
    EXPECT_EQ(Shown(0), WaitLoad);
    EXPECT_THAT(Get<FriendsPrivateModel>().Data().Help, SizeIs(0));

    // The second attempt is accepted, so after the refusal the older request no longer occupies
    // the place.
    Choose(0, "AskForHelp");
    EXPECT_EQ(Order().State[0], NeedHelp);
    // Loading a box that did not ask leaves the request alone. Only filling box 0 itself withdraws
    // it.
    Choose(1, "Load");
    EXPECT_THAT(HelpOnServer(), SizeIs(1));
    Choose(0, "Load");
    EXPECT_THAT(HelpOnServer(), SizeIs(0));
}

TEST_F(Depot, AFriendsGoodsAreTakenInOnceAndSendTheTruckEvenAfterTheWindowHasClosed) {
    // A neighbour played by the game's own server, who becomes a friend so that the request can be
    // answered.
    const int neighbour = Server::AllStandIns().front().UserId;
    Get<FriendsSocketRequest>().SendRequest(neighbour);
    OpenWindow();
    Choose(0, "Load");
    Choose(1, "Load");
    Choose(2, "AskForHelp");
    Skip(std::chrono::minutes(11));
    Get<GameHome>().OwnServer()->DoDueWork();
    // The friendship ends after the server has done its work but before the game has settled. The
    // help that was given must still arrive.
    Get<FriendsSocketRequest>().CancelRequest(neighbour);
    Settle();
    EXPECT_EQ(Shown(2), Helped);

    DepotBoxController& box = *Named("Line0/Box2Order").Get<DepotBoxController>();
    // Two taps in a row and then the window closes at once, before the goods are taken in. The
    // work has to go on without its view, and only once.
    box.OnTapped();
    box.OnTapped();
    Get<SignalBus>().Fire(CloseWindowSignal{.WindowName = "DeliveryWindow", .IsPlayCloseAnimation = false});
    Settle();
    EXPECT_EQ(Order().HelpedFriendId[2], neighbour);
    EXPECT_EQ(Behaviour().DeliveryActorParams()[0].State, DeliveryActorState::InTravel);
}

TEST_F(Depot, AVisitorFillsOnlyTheBoxThatWasAskedForAndFormsNoOrders) {
    const auto ownOrders = Get<IOrderManager>().GetOpenedOrders("delivery");
    Get<SignalBus>().Fire(LoadFriendLocationSignal{std::make_shared<FriendItemData>(0, "Bot", 20, true)});
    RunSeconds(1);
    // The second before this lets the switch begin, otherwise the wait could end before it has
    // started.
    RunUntil([this] { return !Get<LocationManager>().IsSwitching(); });
    EXPECT_EQ(Get<IOrderManager>().GetOpenedOrders("delivery"), ownOrders);

    // Sets up a line by hand in which both boxes want eggs, but only box 0 has asked for help. Any
    // difference in what the visitor may do then comes from the state alone.
    DeliveryUnitBehaviour::Line line;
    line.ReinitScheme(0, 2);
    line.OrderData->State = {NeedHelp, WaitLoad};
    line.OrderData->Required = {{"egg", 2}, {"egg", 1}};
    Behaviour().SetActorData(0, line);
    const int eggs = Get<IStockModel>().Count("egg"), luck = Get<IStockModel>().TotalCount("lucky_coin");
    OpenWindow();
    Tap("Line0/Box1Order/Crate");
    // Tap throws because box 1 offers the visitor no Load that could be tapped.
    EXPECT_THROW(Tap("DeliveryOrderHint/Load"), std::exception);
    Choose(0, "Load");
    EXPECT_THAT(Order().State, ElementsAre(Helped, WaitLoad));
    EXPECT_EQ(Get<IStockModel>().Count("egg"), eggs - 2);
    // The visitor pays with 2 eggs of their own and receives one lucky coin for the help.
    EXPECT_EQ(Get<IStockModel>().TotalCount("lucky_coin"), luck + 1);
}

TEST_F(Depot, TrucksBringMaterialsAtEveryLevelAndFirstWhatASiteLacks) {
    DeliveryRewardProvider provider;
    provider.Initialize("s_delivery");
    for (int level = 5; level <= std::ssize(Get<LevelsBalancePublicModel>().Content()); ++level) {
        Get<PlayerModel>().SetLevel(level);
        std::map<std::string, int> drawn;
        for (const auto& [id, count] : provider.GetOrderReward(2000)) drawn[id] += count;
        // Has to stand before the lookups below, since reading drawn["planks"] would itself add a
        // missing entry and change the size.
        EXPECT_EQ(drawn.size(), provider.PossibleReward().size()) << level;
        // Neither building sites nor the warehouse wait for long.
        EXPECT_GT(3 * std::min(drawn["planks"], drawn["nails"]), std::max(drawn["planks"], drawn["nails"])) << level;
    }

    UnitController& mine = *Get<UnitsManager>().GetFirstUnitById("mine");
    // Brings the mine to the state in which it asks for building materials.
    mine.StateMachine().GoTo(1);
    RunSeconds(1);
    const auto [lacking, need] = mine.GetBehaviourByInterface<BuildUnitBehaviour>()->GetBuildRequirement().at(0);
    // Fills up everything that a truck could bring and then empties one material, so that the site
    // lacks just this one. Twenty trips in a row must bring it, which a plain draw would hardly
    // do.
    for (const std::string& id : provider.PossibleReward()) Get<IStockModel>().AddItem(id, 50, "Test");
    Get<IStockModel>().TakeItem(lacking, Get<IStockModel>().Count(lacking), "Test");
    for (int trip = 0; trip < 20; ++trip) EXPECT_EQ(provider.GetOrderReward(1), (ItemPairs{{lacking, 1}}));
}

TEST_F(Depot, AnOrderIsPartlyReadyWithOneEntryInFull) {
    const auto order = Get<IOrderManager>().NewOrderFromPreset("bigbuildingevents", 1, 0);
    // Wheat is asked for in exactly the amount held, which is the edge at which an entry is ready.
    // The eggs keep the order from being complete.
    order->Required = {{"wheat", Get<IStockModel>().Count("wheat")}, {"egg", 999}};
    EXPECT_TRUE(Get<OrdersHelpService>().ExistOrderReadyToPartlyComplete(order->Type));
    EXPECT_FALSE(Get<OrdersHelpService>().ExistOrderReadyToComplete(order->Type));
    // One wheat more than held, and no entry is covered in full any longer. Having nearly enough
    // does not count as partly ready.
    ++order->Required[0].second;
    EXPECT_FALSE(Get<OrdersHelpService>().ExistOrderReadyToPartlyComplete(order->Type));
}

using CitizenOrders = GameTest;

TEST_F(CitizenOrders, NeverShareAHouseOrAPersonAndGoWithTheirHouse) {
    StartPrepared(15);
    RunSeconds(11);
    // A reference to the live list, so each round sees the orders of that moment.
    const auto& orders = Get<CitizenOrderManagerPrivateModel>().OpenedOrders();
    std::size_t most = 0;
    for (int round = 0; round < 30; ++round) {
        // Five hours let the orders change between the rounds, and the second after that gives the
        // game time to form new ones.
        Skip(std::chrono::hours(5));
        RunSeconds(1.1);
        std::set<std::string> people;
        std::set<int> houses;
        for (const auto& order : orders) {
            EXPECT_TRUE(people.insert(order->Character).second && houses.insert(order->UnitInstance).second);
            EXPECT_LE(Get<CharactersPublicModel>().Content().At(order->Character).Level, 15);
        }
        const auto adverts = std::ranges::count_if(orders, [](const auto& order) { return order->IsAdsOrder; });
        EXPECT_LE(adverts, 1);
        // Orders with an advert stay out of the general order manager, so it must know exactly the
        // remaining ones.
        EXPECT_THAT(Get<IOrderManager>().GetOpenedOrders("citizenorder"), SizeIs(orders.size() - adverts));
        most = std::max(most, orders.size());
    }
    // Three orders at once were reached in some round and exceeded in none.
    EXPECT_EQ(most, 3u);

    // Copied first, because the order it is read from must disappear along with the house.
    const int house = orders.at(0)->UnitInstance;
    Get<UnitsManager>().DeleteUnit(house, true);
    Get<SignalBus>().Fire(BuildingCompliteUnitSignal{});
    EXPECT_EQ(Get<CitizenOrderManagerPrivateModel>().GetOrderForUnit(house), nullptr);
}

TEST_F(CitizenOrders, OfferNoAdvertOnADayThatHasNoMore) {
    StartPrepared(15);
    RunSeconds(11);
    // Also a live reference: rejecting orders below has to shorten this list, or the loop that
    // empties it would not end.
    const auto& orders = Get<CitizenOrderManagerPrivateModel>().OpenedOrders();
    const int cycles = Get<AdsConfigsModel>().Content().At("citizenOrder").Cycles;
    // Repeated forty times, so that a single order without an advert does not pass for the rule.
    for (int round = 0; round < 40; ++round) {
        // The last pause is over each time, after which the limits say yes once.
        Get<AdsManagerPrivateModel>().GetItem("citizenOrder") = {.Cycle = cycles, .CycleCooldown = 1};
        while (!orders.empty()) Get<CitizenOrderManager>().OnRejectOrder(orders[0]);
        Skip(std::chrono::minutes(5));
        RunSeconds(1.1);
        // Stops the test here if the list is not exactly one long, since the next line reads its
        // first entry.
        ASSERT_THAT(orders, SizeIs(1));
        EXPECT_FALSE(orders[0]->IsAdsOrder) << round;
    }
}

}  // namespace
}  // namespace Ombrel::Tuppet
