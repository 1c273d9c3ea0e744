// Nothing that the player does may be lost between two starts.
#include "balance/engine/progress/quests_public_model.h"
#include "balance/engine/progress/triggers_public_model.h"
#include "server/accounts.h"
#include "server/budget.h"
#include "server/database.h"
#include "server/player_states.h"
#include "server/profiles.h"
#include "state/engine/events/challenge_events_model.h"
#include "state/engine/friends/friend_private_save_model.h"
#include "state/engine/friends/friends_treasure_private_model.h"
#include "state/engine/offers/action_offers_private_model.h"
#include "state/engine/offers/actions_private_model.h"
#include "state/engine/offers/cyclic_actions_groups_private_model.h"
#include "state/engine/offers/payments_private_model.h"
#include "state/engine/offers/prize_roulette_private_model.h"
#include "state/engine/offers/purchase_private_model.h"
#include "state/engine/offers/unlimited_offers_private_model.h"
#include "state/engine/orders/order_manager_model.h"
#include "state/engine/progress/achievements_model.h"
#include "state/engine/progress/alerts_model.h"
#include "state/engine/progress/boosters_model.h"
#include "state/engine/progress/quests_model.h"
#include "state/engine/progress/stats_private_model.h"
#include "state/engine/progress/triggers_model.h"
#include "state/engine/progress/tutorials_model.h"
#include "state/engine/stock/stock_model.h"
#include "state/engine/stock/stock_units_model.h"
#include "state/engine/town/grid_model.h"
#include "state/engine/town/units_model.h"
#include "state/game/ads_manager_private_model.h"
#include "state/game/bot_private_model.h"
#include "state/game/citizen_order_manager_private_model.h"
#include "state/game/complex_analysis_private_model.h"
#include "state/game/daily_tasks_model.h"
#include "state/game/dialog_manager_private_model.h"
#include "state/game/events/big_building_event_model.h"
#include "state/game/events/quest_event_model.h"
#include "state/game/events/rating_events_model.h"
#include "state/game/events/renovation_events_model.h"
#include "state/game/events/trail_passes_event_model.h"
#include "state/game/museum_collections_private_model.h"
#include "state/game/mystery_chest_private_model.h"
#include "state/game/player_model.h"
#include "stories/runner/story.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {
namespace {

// One column of two cells, at {0, 0} and {0, 1}: the outer list runs along X and the inner one
// along Y. The last deed writes UrbanId through GetCell({0, 1}), so the second cell has to exist.
GridScheme Meadow() { return {.GridCells = {{{GridCell{1}}, {GridCell{1}}}}, .GridVersion = 1}; }

/// One run of the game, from its start.
class Game : public StateTest, public IBaseGridSource {
public:
    using StateTest::Get;
    using StateTest::Provider;

    // The order of the steps matters. The grid source is bound before Pull, because a saved grid
    // is laid over the base grid that the source delivers, and it waits unfinished without one.
    // The provider is initialized before Pull, since a model that is not set up refuses a merge.
    // LocationId is set anew in every run, so it is no part of what a restart has to bring back.
    explicit Game(const std::string& pulled) {
        container.BindInstance<IBaseGridSource>(*this);
        // "{}" is the state of a player about whom nothing is stored. After the first deed the
        // server holds something, so later runs do not count as new.
        identity.IsNew = pulled == "{}";
        Await(Provider().InitializeAsync());
        Pull(pulled);
        Get<UnitsModel>().LocationId = Get<GridModel>().LocationId = "Main";
    }

    // Takes a snapshot of the runtime models, keyed by DataName. It holds values and no references
    // to the models, so the state of one run can be compared with the next after the first run is
    // destroyed.
    Value::Map State() {
        Value::Map state;
        // DirtyKeys tells what still has to be pushed, not what the player has, and it can differ
        // between a run that has just made a change and one that has just started. It is taken out
        // of the copy in the map; the model keeps its own.
        for (const IRuntimeModel* model : Provider().GetAll<IRuntimeModel>())
            state.Set(model->DataName(), model->Serialize()).AsMap().Remove("DirtyKeys");
        return state;
    }

private:
    // GoogleTest leaves TestBody pure virtual. A Game is created by hand inside other tests and
    // not run as a test itself, so the empty body is there to make the class concrete.
    void TestBody() override {}
    // Gives the same base grid for any location and in every run. A difference between two runs
    // can therefore come only from what was saved on top of it.
    Task<GridScheme> LoadGridModelContent(std::string) override { co_return Meadow(); }
};

// Do returns the model that it acted on, which tells the test whose saved state has to differ
// afterwards. Line is where the deed stands in the list.
struct Deed {
    std::function<IRuntimeModel&(Game&)> Do;
    int Line;
};

// The default argument __builtin_LINE() is evaluated where Does is called, so each deed carries
// its own line without naming it. The deed is a plain function pointer, which a lambda converts to
// only while it captures nothing.
template <class Model>
Deed Does(void (*deed)(Model&), int line = __builtin_LINE()) {
    // The model is looked up in the game that is passed in at each call. A stored reference would
    // dangle, because the restart test destroys the game after every deed.
    const auto onModel = [deed](Game& game) -> IRuntimeModel& {
        deed(game.Get<Model>());
        return game.Get<Model>();
    };
    return {onModel, line};
}

/// Each deed builds on those before it. What is saved only while it is set is set here, too.
std::vector<Deed> Deeds() {
    // Static, because the lambdas below cannot capture: a local with static storage can be used in
    // them without a capture. Both schemes also live on after Deeds has returned, when the lambdas
    // are finally run.
    static const QuestPublicScheme quest{.Missions = {{.Id = 1}}};
    static const TriggerPublicScheme trigger{.Activate = {{.Id = 1}}, .Close = {{.Id = 2}}};
    // Moving or removing an entry can break later ones. RemoveAlert takes the first alert in the
    // list, which must have been registered before; GetScheme(1) needs the Activate(1, ...) of the
    // same model. Some deeds only assign a field, such as StartedFields = 4, with no call to save
    // after it, so the assignment alone has to bring the change into the next push. A new deed
    // must really alter the saved state: setting a value that is already there fails the test.
    return {
        Does<PlayerModel>([](auto& model) { model.SetLevel(4); }),
        Does<PlayerModel>([](auto& model) { model.SetPlayerName("Ann \"Ä\""); }),
        Does<PlayerModel>([](auto& model) { model.SetSoundLevel(0.3f); }),
        Does<PlayerModel>([](auto& model) { model.SetFacebookId("77"); }),
        Does<PlayerModel>([](auto& model) { model.SetFacebookLogged(false); }),
        Does<PlayerModel>([](auto& model) { model.IncreaseUnitCount("mill"); }),
        Does<PlayerModel>([](auto& model) { model.NoteOwnedUnits("mill", 1); }),
        Does<PlayerModel>([](auto& model) { model.DecreaseUnitCount("mill"); }),
        Does<PlayerModel>([](auto& model) { model.SetUnitsCountFromDefault({}); }),
        Does<PlayerModel>([](auto& model) { model.RecordShownInfoItem("egg"); }),
        Does<PlayerModel>([](auto& model) { model.IncreaseCollectedCollectionRewardCount("birds"); }),
        Does<PlayerModel>([](auto& model) { model.SetLastJoinToGroupLevel(3); }),
        Does<StockModel>([](auto& model) { model.AddItems({{"egg", 3}, {"coins", 90}}, "test"); }),
        Does<StockModel>([](auto& model) { model.TakeItems({{"egg", 3}}, "test"); }),
        Does<StockModel>([](auto& model) { model.SetLevel(2); }),
        Does<StockUnitsModel>([](auto& model) { model.Add(UnitScheme{.Id = "bench", .Index = 9}); }),
        Does<StockUnitsModel>([](auto& model) { model.Take("bench"); }),
        Does<UnitsModel>([](auto& model) { model.Add(model.Create("mill", 1)); }),
        Does<UnitsModel>([](auto& model) { model.Add(model.Create("well", 0)); }),
        Does<UnitsModel>([](auto& model) { model.Delete(2); }),
        Does<GridModel>([](auto& model) { model.Replace({{{"Main", Meadow()}}}); }),
        Does<GridModel>([](auto& model) { model.SetZoneOpened({1, -1}); }),
        Does<OrderManagerModel>([](auto& model) {
            // The id comes from the model. RemoveOrder(1) in the next deed relies on this being
            // the first id that a new game hands out.
            model.AddOrder(
                std::make_shared<BaseOrder>(BaseOrder{model.GetNewId(), 2, "order", 3, "Main", {{"egg", 1}}}));
        }),
        Does<OrderManagerModel>([](auto& model) { model.RemoveOrder(1); }),
        Does<CitizenOrderManagerPrivateModel>(
            [](auto& model) { model.AddOrder(std::make_shared<CitizenOrderPrivateItem>(nullptr, 1, 2, "miller", 3)); }),
        Does<CitizenOrderManagerPrivateModel>(
            [](auto& model) { model.SaveReplasedOrder(0, std::make_shared<CitizenOrderPrivateItem>()); }),
        Does<CitizenOrderManagerPrivateModel>([](auto& model) { model.RemoveOrder(*model.OpenedOrders()[0]); }),
        Does<CitizenOrderManagerPrivateModel>([](auto& model) { model.SetOrdersTakenCount(2); }),
        Does<QuestsModel>([](auto& model) { model.AddToQueue(5, quest); }),
        Does<QuestsModel>([](auto& model) { model.Inc(5, 1, 2); }),
        Does<QuestsModel>([](auto& model) { model.Invoke(5, 1); }),
        Does<QuestsModel>([](auto& model) { model.Close(5, quest); }),
        Does<TriggersModel>([](auto& model) { model.Activate(5, trigger); }),
        Does<TriggersModel>([](auto& model) { model.Inc(5, 1, 2); }),
        Does<TriggersModel>([](auto& model) { model.Invoke(5, 1); }),
        Does<TriggersModel>([](auto& model) { model.NextState(5, trigger); }),
        Does<TriggersModel>([](auto& model) { model.Remove(5); }),
        Does<TriggersModel>([](auto& model) { model.SetInitialized(true); }),
        Does<TutorialsModel>([](auto& model) { model.Open("sow"); }),
        Does<TutorialsModel>([](auto& model) { model.Open("bake"); }),
        Does<TutorialsModel>([](auto& model) { model.SetStep(2); }),
        Does<TutorialsModel>([](auto& model) { model.Close(); }),
        Does<TutorialsModel>([](auto& model) { model.TryOpenNextTutotial(); }),
        Does<AchievementsModel>([](auto& model) { model.AddPoints(3, 5); }),
        Does<AchievementsModel>([](auto& model) { model.RewardReceived(3); }),
        Does<StatsPrivateModel>([](auto& model) { model.Inc(3); }),
        Does<StatsPrivateModel>([](auto& model) { model.SetStatsAccessible(false); }),
        Does<ComplexAnalysisPrivateModel>([](auto& model) { model.Activate(3); }),
        Does<ComplexAnalysisPrivateModel>([](auto& model) { model.Deactivate(3, true); }),
        Does<MuseumCollectionsPrivateModel>([](auto& model) { model.SetCurrentCollections({{"birds", {"owl"}}}); }),
        Does<MysteryChestPrivateModel>([](auto& model) { model.SetChestSpawnCollection({"gold"}); }),
        Does<MysteryChestPrivateModel>([](auto& model) {
            // Takes out "gold", the one entry that the deed before put in; pop_back on an empty
            // list would be undefined. The restart then has to bring back an empty list and not
            // the former content.
            model.ChestSpawnCollection().pop_back();
            // The list was edited in place through the accessor, so the model has to be told to
            // save it.
            model.UpdateSave();
        }),
        Does<MuseumCollectionsPrivateModel>([](auto& model) {
            // Three containers are changed in place and one Save covers them all. The entry for
            // "birds" stays in CurrentCollections with an empty list, which is not the same as
            // having no entry, and the comparison as JSON tells the two apart.
            model.CollectedCollections()["birds"] = 1;
            model.CurrentCollections()["birds"].clear();
            model.RandomCollectionItemCards().push_back(2);
            model.Save();
        }),
        Does<DialogManagerPrivateModel>([](auto& model) { model.SetDialogInProgress(8); }),
        Does<AdsManagerPrivateModel>([](auto& model) { model.GetItem("bell").Shoot = 1; }),
        Does<AdsManagerPrivateModel>([](auto& model) { model.CheckMidnight(86400); }),
        Does<DailyTasksModel>([](auto& model) { model.UpdateCalculatedData({{4, DailyTaskScheme::For(4)}}, 9); }),
        Does<DailyTasksModel>([](auto& model) { model.Inc(4, 1); }),
        Does<DailyTasksModel>([](auto& model) { model.Invoke(4); }),
        Does<AlertsModel>([](auto& model) { model.RegisterAlert({"shop"}, 5, true); }),
        Does<AlertsModel>([](auto& model) { model.RemoveAlert(*model.GetAlerts({"shop"})[0]); }),
        Does<BoostersModel>([](auto& model) { model.Activate("can", "rain", {5}); }),
        Does<BoostersModel>([](auto& model) { model.Deactivate("rain", 9); }),
        Does<FriendPrivateSaveModel>([](auto& model) { model.Add({.UnitData = {{"BoxId", 1}}}); }),
        Does<FriendPrivateSaveModel>([](auto& model) { model.Decline(0); }),
        Does<FriendPrivateSaveModel>([](auto& model) { model.SetSender({}, 7); }),
        Does<FriendPrivateSaveModel>([](auto& model) { model.Remove({}); }),
        Does<FriendPrivateSaveModel>([](auto& model) { model.SetGiftsPaid(2); }),
        Does<FriendPrivateSaveModel>([](auto& model) { model.SetUnsettled({1, {{"egg", 2}}, {{"xp", 10}}}); }),
        Does<FriendsTreasurePrivateModel>([](auto& model) { model.Dig(20, {3, -1}); }),
        Does<FriendsTreasurePrivateModel>([](auto& model) { model.AddChest(20, {3, -1}, 2); }),
        Does<FriendsTreasurePrivateModel>([](auto& model) { model.Dig(20, {3, -1}); }),
        Does<FriendsTreasurePrivateModel>([](auto& model) { model.SetTreasureDeck({true, false}); }),
        Does<FriendsTreasurePrivateModel>([](auto& model) { model.Reset(500); }),
        Does<BotPrivateModel>([](auto& model) {
            // One thing is required and it is not loaded yet, which leaves something to do for the
            // LoadBox deed further down. That deed has to change the saved state, so Loaded must
            // start as false here.
            model.SetOrderData(std::make_shared<DeliveryOrderData>(DeliveryOrderData{.Required = {{"wheat", 2}},
                                                                                     .Loaded = {false},
                                                                                     .PrepareReward = {{}},
                                                                                     .ShipReward = {{"nails", 1}},
                                                                                     .State = {OrderState::NeedHelp},
                                                                                     .HelpedFriendId = {0}}));
        }),
        Does<BotPrivateModel>([](auto& model) { model.SetState(DeliveryActorState::WaitForSend); }),
        Does<BotPrivateModel>([](auto& model) { model.LoadBox(7); }),
        Does<PurchasePrivateModel>([](auto& model) { model.SetTrailPassPurchased(2); }),
        Does<PurchasePrivateModel>([](auto& model) { model.IncreaseBuyOffer("bucks_1"); }),
        Does<PaymentsPrivateModel>([](auto& model) { model.UpdateCurrentMaxPayment(4.99f); }),
        Does<PaymentsPrivateModel>([](auto& model) { model.SetMoneyBoxPoint(40); }),
        Does<PaymentsPrivateModel>([](auto& model) { model.SetMoneyBoxStartTime(500); }),
        Does<PaymentsPrivateModel>([](auto& model) { model.SetMoneyBoxOpened(true); }),
        Does<ActionsPrivateModel>([](auto& model) { model.SetTriggerAction("sale", {}); }),
        Does<ActionOffersPrivateModel>([](auto& model) { model.SetOrUpdateOffers("pack"); }),
        Does<CyclicActionsGroupsPrivateModel>([](auto& model) { model.SetOrUpdateObservableGroup("week", "pack"); }),
        Does<UnlimitedOffersPrivateModel>([](auto& model) { model.SetTriggerOffer("chain", {}); }),
        Does<PrizeRoulettePrivateModel>([](auto& model) { model.TryCreateAndAddAction("wheel"); }),
        Does<BigBuildingEventModel>([](auto& model) { model.Activate(1, {2, "event", 3}); }),
        Does<QuestEventModel>([](auto& model) { model.Activate(1, {2, "event", 3}); }),
        Does<QuestEventModel>([](auto& model) { model.GetScheme(1).CollectedStages.Set(4, 1); }),
        Does<RenovationEventsModel>([](auto& model) { model.Activate(1, {2, "event", 3}); }),
        Does<RenovationEventsModel>([](auto& model) { model.CompleteStep({1, 2}, 3, 1, {true, true}); }),
        Does<RenovationEventsModel>([](auto& model) { model.KeepBoughtSkins({1, 2}); }),
        Does<ChallengeEventsModel>([](auto& model) { model.Activate(1, {2, "event", 3}); }),
        Does<ChallengeEventsModel>([](auto& model) { model.GetScheme(1).StartedFields = 4; }),
        Does<RatingEventsModel>([](auto& model) { model.Activate(1, {2, "event", 3}); }),
        Does<TrailPassesEventModel>([](auto& model) { model.Activate(1, {2, "trailpass"}); }),
        Does<RatingEventsModel>([](auto& model) { model.TakePrize(1, {{"coins", 20}}); }),
        Does<RatingEventsModel>([](auto& model) { model.GetScheme(1).HoldsPoints = true; }),
        Does<RatingEventsModel>([](auto& model) { model.GetScheme(1).PointsLeft = 5; }),
        Does<RatingEventsModel>([](auto& model) { model.Close(1); }),
        Does<RenovationEventsModel>([](auto& model) { model.GetScheme(1).IsConsoled = true; }),
        Does<UnitsModel>([](auto& model) {
            // Unit 3 was added by the early UnitsModel deeds and is still there, as they delete
            // unit 2. The list mixes an integer, a text and a fraction to show that nested values
            // of each kind come through JSON unchanged.
            model.Get(3)->AddBehaviourData("water", Value::Map{{"Left", Value::List{1, "a", 0.5}}}, 0);
            model.SetVersion(2);
            // Brings the unit into the push, and the version with it: a new version alone is not
            // pushed until a unit has changed.
            model.UnitChanged(3);
        }),
        Does<GridModel>([](auto& model) {
            // Writes straight into the cell, so the two calls below have to report it:
            // AddGridChanges names the position and SetGridDirty marks the grid for the push.
            model.GetCell({0, 1})->UrbanId = 4;
            model.AddGridChanges(std::array{Vec2Int{0, 1}});
            model.SetGridDirty();
        })};
}

// Every deed goes through a full cycle: act, push to the server, confirm the push, destroy the
// game and start a new one from the server's copy. The server objects live through the whole test
// and are the only link between two runs.
TEST(Restart, FindsEveryModelAsItWasLeft) {
    // Kept in memory and alive until the test ends, so it outlasts each game and leaves no file
    // behind.
    Server::Database database(":memory:");
    const Server::Budget budget;
    Server::Profiles profiles(database);
    const int userId = Server::Accounts(database, budget).Register("device")->UserId;
    Server::PlayerStates server(database, budget, profiles);
    auto game = std::make_unique<Game>("{}");
    // No deed acts on the model "tops", yet State() contains it, so it is entered by hand for the
    // comparison of names at the end.
    std::set<std::string> played{"tops"};

    for (const Deed& deed : Deeds()) {
        // Adds the deed's line to each failure reported in this round. Without it, all failures
        // would point at the same few lines of the loop.
        const testing::ScopedTrace trace(__FILE__, deed.Line, "after this deed");
        const Value::Map before = game->State();
        // Copied into a string, since DataName returns a view and the model behind it is destroyed
        // before the round ends.
        const std::string dataName(deed.Do(*game).DataName());
        played.insert(dataName);

        const StateChanges changes = game->Provider().GetChangedDataToPush();
        // Sent one model at a time, so the server has to join separate parts into one state
        // without dropping what it already holds for the others.
        for (const auto& [name, pushed] : changes.Data) server.Merge(userId, {{name, pushed}});
        game->Provider().ChangesPushed(changes);
        // Taken after ChangesPushed, so the next run is also held against anything that the
        // confirmation itself does to the models.
        const Value::Map left = game->State();
        // Guards the list of deeds. A deed that changes nothing in the saved state would pass the
        // restart below without proving anything.
        EXPECT_NE(ToJson(left.At(dataName)), ToJson(before.At(dataName)));

        // Destroys the old run first. With the assignment alone, make_unique would build the new
        // game while the old one was still alive.
        game.reset();
        game = std::make_unique<Game>(server.AllAsJson(userId));
        // Compares all models and not only the one acted on, so a deed or a merge that damages a
        // neighbour shows up as well.
        for (const auto& [name, found] : game->State()) EXPECT_EQ(ToJson(found), ToJson(left.At(name))) << name;
    }
    // Fails when a runtime model is added without a deed, since its name is then in State() but
    // not in played. Whoever adds a model has to add a deed for it above.
    EXPECT_THAT(game->State().Keys(), testing::UnorderedElementsAreArray(played));
    // The deeds act on 36 models, and "tops" makes 37. A model that disappears together with its
    // deeds would pass the comparison above but not this one.
    EXPECT_EQ(played.size(), 37u);
}

/// Adds "model.Key.Key" for every key; "[]" stands for the entries of a list.
void CollectKeys(const Value& value, const std::string& path, std::set<std::string>& paths) {
    // Entries of a list share one path, so its length does not matter: keys found in the third
    // entry are written like those in the first.
    if (value.IsList())
        for (const Value& entry : value.AsList()) CollectKeys(entry, path + "[]", paths);
    // Numbers, texts and nulls end the path. Their key was already added by the map that holds
    // them.
    if (!value.IsMap()) return;
    // With {"Items":{"egg":3}} under "stock" this adds "stock.Items" and "stock.Items.egg". insert
    // returns the element whether it is new or not, and passing it on by reference is sound,
    // because a std::set does not move its elements when others are added.
    for (const auto& [key, member] : value.AsMap()) CollectKeys(member, *paths.insert(path + "." + key).first, paths);
}

/// Most of what a large town has saves as the game starts. What comes and goes is brought about here.
constexpr const char* TownWithAllThatSaves[] = {
    "start level 32",
    "offers wheat 1",
    "chest free",
    "cargo_board 3 1 1 1 0 3 4 5 6 0 0 0 0 0 7 8 0",
    "design s_nameplate s_nameplate_painted",
    "place d_camp state 0",
    "place zone",
    "skip 1d",
    "look at unit zone",
    "tap unit zone briefly",
    "place d_wildflowers",
    "look at unit d_wildflowers",
    "hold unit d_wildflowers for 3s",
    "tap UnitManageWindow/Skin#3",
    "tap UnitManageWindow/Accept",
};

// Plays the town line by line and collects after each one, because a key may be saved only while
// something is going on and be gone by the end. All units and states share the path "buildings",
// so the result does not tell which building saved a key.
void CollectKeysOfBuildings(std::set<std::string>& paths) {
    Story story({});
    for (const char* line : TownWithAllThatSaves) {
        const Result<> outcome = story.PlayLine(line);
        // ASSERT_TRUE returns from this function only. The calling test goes on with fewer keys,
        // so a broken line here is followed by failures about keys that are no longer saved; the
        // first message is the one to look at.
        ASSERT_TRUE(outcome) << outcome.error();
        for (const auto& unit : story.Get<UnitsModel>().GetAllUnits())
            for (const auto& [state, saved] : unit->BehaviourData) CollectKeys(saved, "buildings", paths);
    }
}

// Towns on the server hold these keys. A new one is added to the file; one that is renamed or gone loses players' data.
TEST(Restart, SavesUnderTheKeysThatStoredTownsHave) {
    // One game does all the deeds without a restart. Keys are gathered after every deed, since a
    // later one may remove what an earlier one added, such as an order.
    Game game("{}");
    std::set<std::string> saved;
    for (const Deed& deed : Deeds()) {
        deed.Do(game);
        for (const auto& [name, model] : game.State()) CollectKeys(model, name, saved);
    }
    CollectKeysOfBuildings(saved);

    // The path starts at the content folder and leads back into the tests, so it does not depend
    // on the directory in which the test is started.
    std::istringstream lines(Files().Read(ContentFolder() / "../../tests/state/saved_keys.txt").value());
    // Read word by word, so keys may be separated by any white space and their order is free. A
    // key that itself contained a space would be split in two.
    const std::set<std::string> stored(std::istream_iterator<std::string>(lines), {});
    for (const std::string& key : stored)
        EXPECT_TRUE(saved.contains(key)) << "towns hold this, and it is no longer saved: " << key;
    for (const std::string& key : saved) EXPECT_TRUE(stored.contains(key)) << "not in saved_keys.txt: " << key;
}

}  // namespace
}  // namespace Ombrel::Tuppet
