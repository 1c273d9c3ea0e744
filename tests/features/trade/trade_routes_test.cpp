// What the stories of the carts, the ships and the trail cannot say: other balances, running events, late loads.
#include "balance/engine/events/base_competition_event_public_scheme.h"
#include "balance/game/units/units_public_model.h"
#include "buildings/game/port/port_unit_behaviour.h"
#include "buildings/game/port/port_unit_ship.h"
#include "buildings/game/store/commerce_unit_behaviour.h"
#include "buildings/game/trading_post/trading_post_unit_behaviour.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "events/engine/base_event_info_helper.h"
#include "events/engine/i_event_observer.h"
#include "events/engine/running_events.h"
#include "features/trade/game/trail/halvyn_trail_location_controller.h"
#include "flow/engine/commands/command_packs.h"
#include "kit/base/records/json.h"
#include "kit/base/wiring/container.h"
#include "kit/scene/templates/view_templates.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/player_model.h"
#include "stories/runner/sight.h"
#include "stories/verbs/goods/balance.h"
#include "support/game_test.h"
#include "units/engine/locations/friend_item_data.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/unit_controller.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::Ge;
using testing::Le;
using testing::Pair;

/// Runs for ever, and pays three of its currency for a ship's box and for a cart's good.
struct Fair : ICompetitionEventObserver, IRunningEvents, BaseEventInfoHelper {
    // IRunningEvents is listed before the helper and so is built first, which makes its reference
    // usable here.
    Fair() : BaseEventInfoHelper(static_cast<const IRunningEvents&>(*this)) {}

    BaseEventInfoHelper& DataProvider() override { return *this; }
    const CompetitionEventConfigScheme* GetConfigScheme(int) const override { return nullptr; }
    bool HasRunningEvent() const override { return true; }
    RunningEvent GetRunningEvent() const override { return {}; }
    const EventPublicScheme* GetPublicEventScheme(int) const override { return nullptr; }
    // The same weight for both missions. It is the source of the +3 on the goods and boxes, as
    // CalculateRewardPoints gives nothing.
    int GetMissionWeight(const EventMissionScheme&, const GameEventSignal::Params&) override { return 3; }
    const std::string& EventTemplate() const override { return Prize; }
    const std::string& Currency() const override { return Prize; }
    std::span<const EventMissionScheme> GetMissions(int) const override { return Missions; }
    std::optional<int> CalculateRewardPoints(std::string_view, std::string_view, int) const override { return {}; }

    // Kept in the object because EventTemplate and Currency return references to it.
    std::string Prize = "ticket_post";
    std::vector<EventMissionScheme> Missions{{.EventName = "port_box_fill"},
                                             {.EventName = "tradingpost_reward_collect"}};
};

class TradeRoutes : public GameTest {
protected:
    template <class Behaviour>
    Behaviour& The() {
        // Looked up on each call, so it finds the building of the running game after a restart
        // too. Without such a building, at throws.
        return *Get<UnitsManager>().GetBehaviourInstancesByInterface<Behaviour>().at(0);
    }
    TradingPostUnitBehaviour& Post() { return The<TradingPostUnitBehaviour>(); }
    PortUnitBehaviour& Port() { return The<PortUnitBehaviour>(); }

    // The binding belongs to the container of the running game, so it has to be repeated after
    // each StartGame.
    void StartFair() { game->GetContainer().Bind<Fair>().As<ICompetitionEventObserver>(); }

    /// Restarts with these settings of the trading post.
    void SetPostSettings(std::string_view json) {
        // Changes a copy of the unit and only the behaviour in its last state. The copy then goes
        // into the balance, and the restart makes the game read it.
        UnitPublicScheme unit = Get<UnitsPublicModel>().Content().At("trading_post");
        unit.States.back().Behaviours.Set("TradingPost", ParseJson(json).value());
        AddToBalance<UnitsPublicModel>(*this, std::string("trading_post"), unit);
        StartGame();
    }

    void OpenRouteMap() {
        Post().OnClick();
        RunUntil([&] { return IsOpen("TradingPost/TradingPostWindow"); });
        RunSeconds(2);
    }
};

// A boost is chosen by its place in boostItems: 0 is empty, 1 is iron. Each has its own chances
// and amounts, an amount being written as lowest:highest. The iron list gives log a chance of 0,
// so it is never drawn there.
constexpr auto FourCarts = R"({
    "States": [{"stateName": "Alabama", "travelDuration": 600, "animationDuration": 200,
                "orders": {"emptyChance": "1:log,1:rope", "ironChance": "1:stone,0:log"}},
               {"stateName": "Texas", "unlockLevel": 30}],
    "Carts": [{}, {}, {}, {}],
    "RewardAmounts": {"boostItems": ["empty", "iron"], "emptyAmount": "2:3,4:4", "ironAmount": "5:6,1:1"}})";

TEST_F(TradeRoutes, ACartBringsOnlyWhatTheListOfItsBoostHasDrawn) {
    StartPrepared(14);
    SetPostSettings(FourCarts);
    std::set<int> stones;
    // If 5 and 6 are equally likely, thirty trips practically never miss one of them.
    for (int trip = 0; trip < 30; ++trip) {
        Post().InitOrder(0, "Alabama", 1);
        Post().LaunchCart(0);
        // Under way, the order shows the goods of the empty list at their lowest amounts, 2 from
        // 2:3 and 4 from 4:4, although it was sent with boost 1.
        ASSERT_THAT(Post().Data().Orders[0]->Cargo(), ElementsAre(Pair("log", 2), Pair("rope", 4)));
        Post().ReturnCart(0);
        const ItemPairs cargo = Post().Data().Orders[0]->Cargo();
        // Only the return puts in the drawn goods. Log keeps its entry with a count of 0, so a
        // reader of the cargo must expect empty entries.
        ASSERT_THAT(cargo, ElementsAre(Pair("stone", testing::_), Pair("log", 0)));
        stones.insert(cargo[0].second);
        // Closes this order before the next round sets up another for the same cart.
        Post().SetOrderTaken(0);
    }
    EXPECT_THAT(stones, ElementsAre(5, 6));
}

TEST_F(TradeRoutes, ACartBeyondThoseOfTheMapIsBoughtAndGetsToItsDestination) {
    StartPrepared(14);
    SetPostSettings(FourCarts);
    OpenRouteMap();
    // Cart 0 needs no purchase, so the buying starts at 1. Indices count from zero, which makes
    // cart 3 the fourth.
    for (int cart = 1; cart < 4; ++cart) {
        Post().OnBuyNewCartClick(cart);
        Settle();
        Tap("Buy");
    }
    Post().InitOrder(3, "Alabama", 0);
    Post().LaunchCart(3);
    // -1 means that the cart is at no destination; otherwise the result is an index into States,
    // where Alabama is 0.
    EXPECT_EQ(Post().GetCartReachedDest(3), -1);

    // Half of the 600 seconds of travel: the cart now stands at its destination. The second half
    // ends the trip, and the index goes back to -1.
    Skip(300s);
    RunSeconds(1);
    EXPECT_EQ(Post().GetCartReachedDest(3), 0);
    // A cart without a place of its own on the map appears under SpareSpot. It only has to stop
    // near the city, not exactly on it.
    EXPECT_LT((Named("SpareSpot/CartToAlabama").WorldPosition() - Named("Alabama/City").WorldPosition()).Length(), 2);
    Skip(300s);
    RunSeconds(1);
    EXPECT_EQ(Post().GetCartReachedDest(3), -1);
}

TEST_F(TradeRoutes, AVisitStopsATripAlsoWhenAHintStillHoldsItsOrder) {
    StartPrepared(14);
    Post().InitOrder(0, "Alabama", 0);
    Post().LaunchCart(0);
    // This second owner keeps the order alive through the change of location, so the timer has to
    // be stopped explicitly and cannot just vanish with the order.
    const std::shared_ptr<TradingPostOrder> held = Post().Data().Orders[0];
    Get<SignalBus>().Fire(LoadFriendLocationSignal{std::make_shared<FriendItemData>(BotFriendId, "bot", 25, true)});
    RunUntil([&] { return !Get<LocationManager>().IsSwitching(); });
    // Makes sure that the visit has really begun. Without it, a switch that never started would
    // also end the wait above.
    ASSERT_NE(Get<LocationManager>().Mode(), LocationMode::Home);
    EXPECT_FALSE(held->Timer);
}

TEST_F(TradeRoutes, ALevelAnnouncesOnceThatItOpensCartsOrDestinations) {
    StartPrepared(14);
    int alerts = 0;
    // Level 15 opens Texas and the second cart together, while the third cart waits for 16.
    SetPostSettings(R"({"States": [{"stateName": "Alabama"}, {"stateName": "Texas", "unlockLevel": 15}],
                        "Carts": [{}, {"unlockLevel": 15}, {"unlockLevel": 16}]})");
    // Subscribes after the restart, so that it listens on the bus of the game that gets the
    // signal.
    const Subscription listening = Get<SignalBus>().On<RegisterAlertSignal>(
        [&](const RegisterAlertSignal& alert) { alerts += std::ranges::count(alert.Tags, "trade_new_route"); });
    Get<SignalBus>().Fire(LevelUpSignal{15});
    // Two things open at this level, but they share one alert.
    EXPECT_EQ(alerts, 1);
}

TEST_F(TradeRoutes, ARunningEventShowsItsPointsOnGoodsAndPaysOneForEachSoldBox) {
    StartPrepared(16);
    StartFair();
    OpenRouteMap();
    Post().OnStateClicked("Alabama");
    Settle();
    EXPECT_EQ(FindAll(*this, "Chance/Points0/EventCount").at(2)->Get<Label>()->Text(), "+3");

    StartGame();
    // The restart has dropped the first binding, so the event is bound again before the port
    // opens.
    StartFair();
    // Fetched after the restart, since a reference from before would belong to the previous game.
    IStockModel& stock = Get<IStockModel>();
    stock.AddItem("coins", 1000, "Test");
    const int before = stock.Count("ticket_post");
    Port().OnClick();
    RunSeconds(1);
    Tap("Line0/Box0/Crate");
    Tap("Line0/Box2/Crate");
    EXPECT_EQ(TextOf("Line0/Box2/Points0"), "+3");
    Tap("Line0/Send");
    RunSeconds(4);
    // The +3 on a box is not what the sale pays: the two boxes sent add one ticket each.
    EXPECT_EQ(stock.Count("ticket_post"), before + 2);
}

TEST_F(TradeRoutes, ThePortAndTheTradingPostDoWholeDeedsWithoutTheirWindows) {
    StartPrepared(16);
    IStockModel& stock = Get<IStockModel>();
    // Counted before one more is added below, so being back at this number proves that exactly the
    // added one was spent.
    const int iron = stock.Count("iron");
    stock.AddItems({{"coins", 5000}, {"bucks", 100}, {"iron", 1}, {"ticket_post", 1}}, "Test");
    // Runs a deed that must succeed and returns how much of the currency it took. A gain would
    // come out negative.
    const auto spent = [&](const std::string& currency, const std::function<bool()>& deed) {
        const int before = stock.Count(currency);
        EXPECT_TRUE(deed());
        return before - stock.Count(currency);
    };

    // A copy, because the purchase changes the port's own data and the box is still needed for
    // comparison.
    const PortOfferScheme box = Port().PortActorParams()[0].Offers[0];
    const auto [currency, price] = Port().CalculateOfferPrice(box);
    const int goods = stock.TotalCount(box.MaterialId);
    EXPECT_EQ(spent(currency, [&] { return Port().OnBuyOffer(0, 0, {}) == ItemPairs{box.Pair()}; }), price);
    // The same box cannot be bought a second time.
    EXPECT_FALSE(Port().OnBuyOffer(0, 0, {}));
    EXPECT_EQ(stock.TotalCount(box.MaterialId), goods + 1);
    EXPECT_EQ(spent("bucks", [&] { return Port().OnBuyNewSlot(0); }), 8);

    // The trip costs coins, and the boost also takes one iron from the stock.
    EXPECT_EQ(spent("coins", [&] { return Post().SendCart(0, "Alabama", "iron"); }), Post().GetTripPrice("Alabama"));
    EXPECT_EQ(Post().Data().Orders[0]->BoostedType, 1);
    EXPECT_EQ(stock.Count("iron"), iron);
    // The cart is already under way, so a second sending is refused.
    EXPECT_FALSE(Post().SendCart(0, "Alabama", ""));
    EXPECT_EQ(spent("ticket_post", [&] { return Post().SpeedUpCart(0, true); }), 1);
    // The paid speed-up has ended the trip, which leaves nothing more to shorten.
    EXPECT_FALSE(Post().SpeedUpCart(0, false));
    for (const auto& [good, count] : Post().Data().Orders[0]->Cargo()) {
        const int before = stock.TotalCount(good);
        // An entry with a count of 0 cannot be collected, and the others only once. The second
        // call must leave the stock as it is.
        EXPECT_EQ(Post().OnCollectReward(0, good, {}), count > 0);
        EXPECT_FALSE(Post().OnCollectReward(0, good, {}));
        EXPECT_EQ(stock.TotalCount(good), before + count);
    }
}

TEST_F(TradeRoutes, AfterItsListAShipTakesAMultipleOfTheStepAndATurnedPortSendsItTheOtherWay) {
    StartPrepared(16);
    Get<IStockModel>().AddItem("bucks", 1000, "Test");
    const PortSettingsScheme& settings = Port().Settings();
    for (int trip = 0; trip < 20; ++trip) {
        Port().OnSendActor(0);
        EXPECT_FALSE(Port().HaveActorWaitForSend());
        const int seconds = Port().PortActorParams()[0].ActorTravelTime;
        // The first trips take their times from the list in order. Those after its end draw from
        // the late range, in whole multiples of the step.
        if (trip < std::ssize(settings.TravelTimeList)) {
            EXPECT_EQ(seconds, settings.TravelTimeList[trip]);
        } else {
            EXPECT_THAT(seconds, AllOf(Ge(settings.LateSellsTravelTimeMin), Le(settings.LateSellsTravelTimeMax)));
            EXPECT_EQ(seconds % settings.LateSellsTravelTimeDivisibility, 0);
        }
        // Brings the ship back at once, so that the next round has one to send.
        Port().OnSpeedUp(0);
        EXPECT_TRUE(Port().HaveActorWaitForSend());
    }

    const SceneObject& ship = Port().Unit().Object().FindInChildren<PortUnitShip>()->Object();
    for (const bool isTurned : {false, true}) {
        Port().Unit().SetFliped(isTurned);
        // Measured after the turn, so that only the sailing counts and not a shift caused by the
        // turning itself.
        const float berth = ship.WorldPosition().X;
        Port().OnSendActor(0);
        RunSeconds(3);
        // After three seconds the ship is 2 units from its berth: towards lower X normally,
        // towards higher X when turned.
        EXPECT_NEAR(ship.WorldPosition().X - berth, isTurned ? 2 : -2, 0.2f);
        Port().OnSpeedUp(0);
    }
}

TEST_F(TradeRoutes, ACloudThatIsLiftedBeforeItHasLoadedNeverShows) {
    StartPrepared(5);
    Get<SignalBus>().Fire(RegisterCommandSignal{The<MarketUnitBehaviour>().BuildOpenLocationCommandPack()});
    // The location opens over several frames, and GetCurrent is only of use once one is active.
    RunUntil([&] { return Get<ExtraLocationsManager>().HasAnActiveLocation(); });
    RunSeconds(3);
    // The cast to a reference throws if another location has opened, so the test cannot go on with
    // the wrong one.
    auto& trail = dynamic_cast<HalvynTrailLocationController&>(*Get<ExtraLocationsManager>().GetCurrent());
    auto& clouds = *trail.Object().Get<HalvynTrailCloudsController>();

    // The start has never had a cloud, so this one is loaded only after its lifting.
    Get<ViewTemplates>().Define("ExtraLocation/HalvynTrailClouds/Independence",
                                R"({"use": "ExtraLocation/Trail/Cloud"})");
    // The order matters: the lifting comes first and InitClouds starts the loading after it, so
    // the loaded cloud has to find out that it is no longer wanted.
    clouds.HideCloud("Independence", nullptr);
    clouds.InitClouds({Named("HalvynTrailLocation/Independence").Get<HalvynRoutePointController>()});
    RunSeconds(1);
    // Four are the clouds of the other points; one for Independence would make five.
    EXPECT_EQ(trail.Object().FindAllInChildren<HalvynTrailCloud>().size(), 4u);

    // The ride takes what was foretold, less the second to spare.
    const int seconds = trail.GetNextPointDuration(*trail.ActiveOrder());
    trail.StartMoveWagon(*trail.ActiveOrder());
    // For a foretold 20 seconds, the wagon still moves at 18.8 and stands at 19.2.
    RunSeconds(seconds - 1.2);
    EXPECT_TRUE(trail.ActorInMove());
    RunSeconds(0.4);
    EXPECT_FALSE(trail.ActorInMove());
}

}  // namespace
}  // namespace Ombrel::Tuppet
