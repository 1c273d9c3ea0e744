// The icons and buttons of features, in the whole game, with stand-ins for what they ask of those features.
#include "balance/engine/events/events_public_model.h"
#include "balance/engine/progress/quests_public_model.h"
#include "balance/game/events/big_building_event_public_model.h"
#include "balance/game/events/challenge_public_model.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "economy/engine/orders/order_manager.h"
#include "economy/game/stock/not_enough_money_window_params.h"
#include "events/engine/event_manager.h"
#include "events/engine/i_event_observer.h"
#include "events/game/event_observer_roles.h"
#include "flow/engine/commands/click_command.h"
#include "flow/engine/commands/window_commands.h"
#include "flow/engine/quests/i_quests_manager.h"
#include "hud/game/hud_hints.h"
#include "hud/game/icons/event_group_icon_controller.h"
#include "kit/base/wiring/container.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/view_templates.h"
#include "state/engine/friends/friends_private_model.h"
#include "state/engine/progress/quests_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/events/renovation_events_model.h"
#include "state/game/player_model.h"
#include "support/game_test.h"
#include "units/engine/locations/friend_item_data.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

/// Runs the first event of its kind for an hour, and notes which window was asked for.
template <class Role, int Kind>
class Observer : public IEventObserver, public Role {
public:
    // The type is the string that BindStandIns passes along with the binding, so one template can
    // answer for six features.
    explicit Observer(std::string type) : _type(std::move(type)) {}

    std::string_view ObserverType() const override { return _type; }
    std::string UnitId() const override { return {}; }
    // The end is one hour after this call by the TimeManager's clock. HasRunningEvent compares the
    // two whenever it is asked and keeps no flag, so a test ends the event by moving the clock on
    // and revives it by moving the clock back.
    void Initialize() override { _entry.EndDate = _time->CurrentDateTime() + std::chrono::hours(1); }
    const std::vector<RunningEvent>& GetRunnedEvents() const override { return _none; }
    void Activate(int, const EventPublicScheme&) override {}
    void Deactivate(RunningEvent) override {}
    void OpenWindow(RunningEvent) override { Opened = "event"; }
    void OpenAnnounceWindow(RunningEvent) override {}
    void OpenActivateWindow(RunningEvent) override {}
    bool IsSawAnnounce(RunningEvent) const override { return true; }
    bool IsSawActivate(RunningEvent) const override { return true; }
    int GetEventLevel(int) const override { return Level; }
    bool IsEventAvailable(int) const override { return true; }
    bool HasRunningEvent() const override { return _time->CurrentDateTime() < _entry.EndDate; }
    // Stays {1, 1} after the hour has passed, so it does not tell whether the event still runs;
    // HasRunningEvent does.
    RunningEvent GetRunningEvent() const override { return {1, 1}; }
    const EventPublicScheme* GetPublicEventScheme(int) const override { return &_entry; }

    // Written directly by the tests. A change raises no signal, so an icon reflects it once
    // something makes it ask again.
    int Level = 1;
    std::string Opened;

private:
    std::string _type;
    EventPublicScheme _entry;
    std::vector<RunningEvent> _none;
    Inject<TimeManager> _time;
};

// A stage takes 10 points, so 5 points of the currency fill half of the bar. An order is ready by
// default, which lets the badge show without further setup.
struct BigBuilding : IBigBuildingEventObserver {
    bool IsCompleted(RunningEvent) const override { return IsOver; }
    std::optional<int> GetNextStagePoints(RunningEvent) const override { return 10; }
    bool ExistOrderReadyToComplete() const override { return IsOrderReady; }

    bool IsOver = false;
    bool IsOrderReady = true;
};

struct Challenge : IChallengeEventObserver {
    bool IsCompleted(RunningEvent) const override { return IsOver; }
    std::optional<Stage> GetNextReward(RunningEvent) const override {
        // An empty result means that the last stage is passed. This is separate from IsOver: the
        // event goes on, and its icon stays in the row.
        if (IsPastLastStage) return std::nullopt;
        // The reward comes from the balance, so event 1 must exist there with at least one reward.
        // With a goal of 40, 10 points fill a quarter of the bar.
        return Stage{40, 0, Events->Find(1)->Rewards[0].Reward};
    }
    ItemPairs RewardOf(RunningEvent, const Stage&) override { return {{"coins", 1500}}; }

    bool IsPastLastStage = false;
    bool IsOver = false;
    Inject<ChallengePublicModel> Events;
};

// Kept apart from Opened in Observer, so that a test can tell the list of renovations from the
// window of a single event.
struct Renovation : IRenovationEventObserver {
    void OpenListWindow() override { HasOpenedList = true; }

    bool HasOpenedList = false;
};

// Serves features that are asked for nothing beyond IEventObserver. The number in Observer<Plain,
// 0> and Observer<Plain, 1> is not read by the template; it makes two distinct types, which the
// container can bind and hand out separately.
struct Plain {};

using BigBuildingObserver = Observer<BigBuilding, 0>;
using QuestObserver = Observer<BigBuilding, 1>;
using ChallengeObserver = Observer<Challenge, 0>;
using RenovationObserver = Observer<Renovation, 0>;
using RatingObserver = Observer<Plain, 0>;

class HudIcons : public GameTest {
protected:
    HudIcons() {
        // Has to come before StartPrepared, so that the observers are bound when Opened fires
        // during the start. Detach lets the subscription live on without a handle being kept.
        Opened.On([this] { BindStandIns(game->GetContainer()); }).Detach();
        StartPrepared(20);
        SceneObject& icons = *Get<ViewTemplates>().Instantiate("Samples/HudIcons", Get<Stage>().Root());
        // The row has to exist first, as the icons are then placed inside it by its name.
        Get<ViewTemplates>().Instantiate("Hud/Icons/EventRow", *icons.FindBelow("Events"));
        // This order is neither the one that the first test expects nor its reverse, so that test
        // shows that the row sorts its icons itself.
        for (const char* kind : {"TrailPass", "Renovation", "Rating", "QuestEvent", "Challenge", "BigBuilding"})
            Get<ViewTemplates>().Instantiate(Format("Hud/Icons/{0}", kind), *icons.FindBelow("EventRow"));
        RunSeconds(1);
    }

    // Each observer is bound as IEventObserver and is also reached by its own type through Get, so
    // a test changes the very object that the icons question.
    static void BindStandIns(Container& container) {
        container.Bind<BigBuildingObserver>("bigbuildingevents").As<IEventObserver>();
        container.Bind<QuestObserver>("questevents").As<IEventObserver>();
        container.Bind<ChallengeObserver>("challengeevents").As<IEventObserver>();
        container.Bind<RatingObserver>("ratingevents").As<IEventObserver>();
        container.Bind<RenovationObserver>("renovationevents").As<IEventObserver>();
        container.Bind<Observer<Plain, 1>>("trailpass").As<IEventObserver>();
    }

    // Asks for activity in the scene, so an icon below a switched-off parent counts as hidden even
    // if its own flag is on.
    bool Shows(std::string_view path) { return Named(path).IsActiveInScene(); }

    /// The window that a tap asks for, which is then spared the opening.
    std::string WindowOf(std::string_view button) {
        // Stays empty if the tap asks for no window, and holds the last name if it asks for
        // several.
        std::string name;
        const Subscription asked =
            Get<SignalBus>().On<OpenWindowSignal>([&](auto& signal) { name = signal.WindowName; });
        Tap(button);
        // Closing the windows and playing on for a second leaves the buttons uncovered for the
        // next call.
        Get<SignalBus>().Fire(CloseAllWindowsSignal{true});
        RunSeconds(1);
        // Drops what the asked window has logged, together with whatever was logged before the
        // call, so a test that cares about the log must read it first.
        log.Clear();
        return name;
    }

    // The id has to be in the public model, as its entry is dereferenced.
    void OpenQuest(int id) { Get<QuestsModel>().Open(id, *Get<QuestsPublicModel>()[id]); }
};

TEST_F(HudIcons, OfEventsFollowLevelProgressAndTime) {
    // Activate and Deactivate of the observers do nothing, so the change of status is announced by
    // hand.
    Get<EventManager>().OnEventStatusChanged.Fire();
    std::string row;
    // Takes the children in their order and skips those switched off, so one string checks both
    // sorting and visibility. MoneyBox and Announcement are not among the six icons that the
    // constructor adds.
    for (const SceneObject* icon : Named("Icons/EventRow").Children())
        if (icon->IsActive()) row += icon->Name() + " ";
    EXPECT_EQ(row, "BigBuilding QuestEvent Challenge Rating TrailPass Renovation MoneyBox Announcement ");
    RunFrames(1);
    Tap("Icons/Rating");
    EXPECT_EQ(Get<RatingObserver>().Opened, "event");
    Tap("Icons/Renovation");
    EXPECT_TRUE(Get<RenovationObserver>().HasOpenedList);
    Hold(Named("Icons/EventRow").FindInChildren<AnnouncmentEventIconHudController>()->Object(), 1);
    EXPECT_EQ(TextOf("HorizontalTextHintLeft"), "The event starts in 20 h");

    // IsOver is a plain field, so OnAfterEvent has to follow before the challenge icon asks about
    // it again.
    Get<ChallengeObserver>().IsOver = true;
    Get<ChallengeObserver>().OnAfterEvent.Fire();
    // The levels are read again when a location is loaded. Level 99 is above the player's and
    // hides Rating, while Renovation stays in spite of the same level.
    Get<RatingObserver>().Level = Get<RenovationObserver>().Level = 99;
    Get<SignalBus>().Fire(LocationLoadedSignal{});
    EXPECT_FALSE(Shows("Icons/Challenge"));
    EXPECT_FALSE(Shows("Icons/Rating"));
    EXPECT_TRUE(Shows("Icons/Renovation"));
    EXPECT_TRUE(Shows("Icons/BigBuilding/OrderIsReady"));

    // The events end one hour after Initialize and some seconds have already been played, so this
    // skip takes the clock past their end.
    Skip(std::chrono::hours(1));
    RunSeconds(2);
    EXPECT_FALSE(Shows("Icons/TrailPass"));

    // The clock was wrong, and is put back.
    Get<SignalBus>().Fire(UpdateServerTimeSignal{Get<TimeManager>().CurrentTime() - 1800});
    // The clock now stands about 30 minutes after the start of the event, inside its hour again,
    // and the icon looks anew when a minute passes.
    Get<SignalBus>().Fire<OnMinutePassedSignal>();
    EXPECT_TRUE(Shows("Icons/TrailPass"));
}

TEST_F(HudIcons, OfEventsShowThePointsAndGoWhenTheirEventIsDone) {
    const auto shareOf = [this](std::string_view icon) { return Named(icon).FindInChildren<ProgressBar>()->Share(); };
    IStockModel& stock = Get<IStockModel>();

    // Set before the points are added, since the change of the stock is what makes the icon ask
    // again. Then 5 of 10 points give 0.5, which a float holds exactly.
    Get<BigBuildingObserver>().IsOrderReady = false;
    stock.AddItem(Get<BigBuildingEventPublicModel>().Find(1)->Currency, 5, "Test");
    EXPECT_EQ(shareOf("Icons/BigBuilding"), 0.5f);
    EXPECT_FALSE(Shows("Icons/BigBuilding/OrderIsReady"));

    // The collected amount alone is compared; the goal after the slash is left open.
    stock.AddItem("renovation_points", 7, "Test");
    EXPECT_TRUE(TextOf("Icons/Renovation/Points").starts_with("7/"));

    stock.AddItem(Get<ChallengePublicModel>().Find(1)->Currency, 10, "Test");
    Get<ChallengeObserver>().OnAfterEvent.Fire();
    EXPECT_EQ(shareOf("Icons/Challenge"), 0.25f);
    // Kept for the comparison below, where the text must outlast the loss of a next stage.
    const std::string reward = TextOf("Icons/Challenge/Count");
    EXPECT_EQ(reward, "x1 500");

    // The quest event shares the BigBuilding role, so the same field ends it.
    Get<BigBuildingObserver>().IsOver = Get<QuestObserver>().IsOver = true;
    // IsOver of the challenge stays false, so its icon remains and keeps the reward it showed
    // last, although GetNextReward now returns nothing.
    Get<ChallengeObserver>().IsPastLastStage = true;
    Get<SignalBus>().Fire(LocationLoadedSignal{});
    EXPECT_FALSE(Shows("Icons/BigBuilding"));
    EXPECT_FALSE(Shows("Icons/QuestEvent"));
    EXPECT_TRUE(Shows("Icons/Challenge"));
    EXPECT_EQ(TextOf("Icons/Challenge/Count"), reward);
    // Having no further stage is logged as a problem. It is expected here, so it is checked and
    // then cleared.
    EXPECT_THAT(log.Problems(), testing::StartsWith("reached max stage in event #1\n"));
    log.Clear();
}

TEST_F(HudIcons, TheOnlyRenovationOpensWithoutTheListUntilItIsCompleted) {
    // With one renovation active in the model the tap goes straight to its window; with none
    // activated, as in the first test, it opens the list.
    Get<RenovationEventsModel>().Activate(1, RenovationEventScheme(1, "renovationevents", 20));
    Tap("Icons/Renovation");
    EXPECT_EQ(Get<RenovationObserver>().Opened, "event");
    EXPECT_FALSE(Get<RenovationObserver>().HasOpenedList);

    // The pair names the same event that GetRunningEvent reports. HasOpenedList was still false
    // above, so it is the next tap that sets it.
    Get<RenovationEventsModel>().CompleteEvent({1, 1});
    Tap("Icons/Renovation");
    EXPECT_TRUE(Get<RenovationObserver>().HasOpenedList);
}

TEST_F(HudIcons, AQuestLosesItsBadgeWhenLookedAtAndPaysOnceWhenDone) {
    OpenQuest(1);
    RunFrames(2);
    EXPECT_TRUE(Shows("Icons/Content/Quest/Alert"));
    EXPECT_EQ(WindowOf("Icons/Content/Quest"), "QuestInfoWindow");
    EXPECT_FALSE(Shows("Icons/Content/Quest/Alert"));

    // The missions are taken by reference, as a copy would leave the model unchanged. Setting Done
    // tells nobody, so the game event fired after it is what brings up the gift.
    for (auto& [id, mission] : Get<QuestsModel>().Quests().At(1).Missions) mission.Done = true;
    Get<SignalBus>().Fire(GameEventSignal("quest_mission_completed"));
    EXPECT_TRUE(Shows("Icons/Content/Quest/Gift"));

    // Item and count are read from the balance, so the test still holds when the reward is changed
    // there; the quest needs at least one.
    const auto [item, count] = Get<QuestsPublicModel>()[1]->Reward.at(0);
    const int before = Get<IStockModel>().TotalCount(item);
    // The tap pays out and takes the quest's icon away, so there is nothing left to tap for a
    // second payment.
    Tap("Icons/Content/Quest");
    EXPECT_EQ(Get<IStockModel>().TotalCount(item), before + count);
    EXPECT_FALSE(Shows("Icons/Content"));
}

TEST_F(HudIcons, BadgesTellOfOrdersAndFriendsAndButtonsAskForTheirWindows) {
    Get<IOrderManager>().NewOrderFromPreset("order", 1, 0);
    // Overwrites what the preset asks for in the opened orders, so that the amount needed is known
    // here.
    for (const auto& order : Get<IOrderManager>().GetOpenedOrders("order")) order->Required = {{"wheat", 50}};
    // One wheat changes the stock but leaves it short of 50. Adding 50 more is enough whatever was
    // there before.
    Get<IStockModel>().AddItem("wheat", 1, "Test");
    EXPECT_FALSE(Shows("Icons/Market/OrderIsReady"));
    Get<IStockModel>().AddItem("wheat", 50, "Test");
    EXPECT_TRUE(Shows("Icons/Market/OrderIsReady"));

    EXPECT_FALSE(Shows("Icons/OpenFriends/Alert"));
    // Two calls of AddInRequest and one help request add up to the 3 on the badge.
    Get<FriendsPrivateModel>().AddInRequest(71);
    Get<FriendsPrivateModel>().AddInRequest(72);
    Get<FriendsPrivateModel>().AddHelpRequest({.RequestingUserId = 73});
    EXPECT_TRUE(Shows("Icons/OpenFriends/Alert"));
    EXPECT_EQ(TextOf("Icons/OpenFriends/Alert"), "3") << "as the tabs of the window say";

    // WindowOf closes what the tap has opened, so the four buttons can be checked one after
    // another.
    EXPECT_EQ(WindowOf("Icons/OpenShop"), "ShopWindow");
    EXPECT_EQ(WindowOf("Icons/OpenFriends"), "FriendsWindow");
    EXPECT_EQ(WindowOf("Icons/EditTown"), "TerraformingWindow");
    EXPECT_EQ(WindowOf("Icons/OpenStorage"), "TemporaryStorageStockWindow");
}

TEST_F(HudIcons, ABadgeListensOnlyWhileItIsShownHoweverOftenThatIs) {
    SceneObject& button = Named("Icons/OpenFriends");
    // The alert is hidden while there are no requests, so the search has to include inactive
    // objects.
    const Label& counter = *Named("Icons/OpenFriends/Alert").FindInChildren<Label>(Search::InactiveToo);
    FriendsPrivateModel& friends = Get<FriendsPrivateModel>();
    for (int asked = 1; asked <= 3; ++asked) {
        // In the second round the label still reads 1 after the second request, and reads 2 one
        // frame after the button is shown again. The rounds check that listening stops and resumes
        // repeatedly.
        button.SetActive(false);
        friends.AddHelpRequest({.RequestingUserId = 70 + asked});
        EXPECT_EQ(counter.Text(), std::to_string(asked - 1)) << "as it was when it was hidden";
        button.SetActive(true);
        RunFrames(1);
        EXPECT_EQ(counter.Text(), std::to_string(asked));
    }

    // The references to the button and its label must not be used from here on. The last request
    // has no expectation after it: it is there to reach a listener that outlived the badge, if
    // there were one.
    button.Destroy();
    RunFrames(1);
    friends.AddHelpRequest({.RequestingUserId = 80});
}

TEST_F(HudIcons, TheBankIsAskedForOnThePageOfWhatIsWanted) {
    // Builds the bank's window from the OptionsWindow template, so that asking for it finds
    // something to open.
    Get<ViewTemplates>().Define("Windows/Bank/MainBankWindow", R"({"use": "Windows/OptionsWindow"})");
    std::vector<PageContentType> asked;
    const Subscription watch = Get<SignalBus>().On<OpenWindowSignal>([&](const OpenWindowSignal& signal) {
        // The cast gives null for a window with other parameters or none, so the
        // NotEnoughMoneyWindow fired below adds no entry of its own.
        if (const auto* bank = dynamic_cast<const BankWindowParams*>(signal.CustomParams.get()))
            asked.push_back(bank->Page);
    });

    for (const char* button : {"BuyCoins", "BuyBucks"}) {
        Get<ViewTemplates>().Instantiate(Format("Hud/Buttons/{0}", button), Named("Icons/Tools"));
        RunFrames(2);
        EXPECT_EQ(WindowOf(Format("Icons/{0}", button)), "Bank/MainBankWindow");
    }
    const auto params = std::make_shared<NotEnoughMoneyWindowParams>();
    // The page set here is carried on to the bank when the window's Bank button is tapped, which
    // makes the third entry.
    params->PageContentType = PageContentType::coins;
    Get<SignalBus>().Fire(OpenWindowSignal{"NotEnoughMoneyWindow", params});
    RunSeconds(1);
    Tap("NotEnoughMoneyWindow/Bank");
    EXPECT_FALSE(IsOpen("NotEnoughMoneyWindow"));
    log.Clear();

    using enum PageContentType;
    EXPECT_EQ(asked, (std::vector{coins, bucks, coins}));
}

TEST_F(HudIcons, TheWarehousePanelDoesNotWaitLongForAnIconThatNeverLands) {
    using enum StartOrFinishFlyResourceSignal::StateFly;
    const SceneObject& panel = Named("Hud/StockPanel/Panel");
    // The place where the panel rests. The later checks compare with it exactly, so the panel has
    // to return to the very same point.
    const Vec2 away = panel.LocalPosition();
    // No Finish follows for more than nine seconds, so the panel has to give up by itself: it is
    // still out after 7.5 seconds and back after 9.5.
    Get<SignalBus>().Fire(StartOrFinishFlyResourceSignal{.State = Start, .MaterialId = "wheat"});
    RunSeconds(7.5);
    EXPECT_NE(panel.LocalPosition(), away);
    RunSeconds(2);
    EXPECT_EQ(panel.LocalPosition(), away);

    // A landing reported after the panel has given up must not bring it out again.
    Get<SignalBus>().Fire(StartOrFinishFlyResourceSignal{.State = Finish, .MaterialId = "wheat"});
    RunSeconds(0.5);
    EXPECT_EQ(panel.LocalPosition(), away);
}

TEST_F(HudIcons, ACommandTapsABuildingThroughAnOpenWindow) {
    Get<SignalBus>().Fire(OpenWindowSignal{"StockWindow"});
    RunSeconds(1);
    UnitStateMachine& laboratory = Get<UnitsManager>().GetFirstUnitById("s_laboratory")->StateMachine();
    // The test closes nothing itself; getting rid of StockWindow and reaching the laboratory is
    // left to the command.
    Get<SignalBus>().Fire(RegisterCommandSignal{std::make_shared<ClickIClickableCommand>(laboratory)});
    RunSeconds(3);
    EXPECT_FALSE(IsOpen("StockWindow"));
    EXPECT_TRUE(IsOpen("Boosters/BoostersWindow"));
}

TEST_F(HudIcons, TheAvatarFollowsThePlayersChoice) {
    const SceneObject& avatar = Named("Hud/Town/Avatar");
    // The avatar is hidden by a scale of zero until SetAvatarShow, and a second is enough for it
    // to grow to full size.
    EXPECT_EQ(avatar.LocalScale(), Vec2{});
    Get<PlayerModel>().SetAvatar("avatar_fox");
    Get<PlayerModel>().SetAvatarShow(true);
    RunSeconds(1);
    EXPECT_EQ(avatar.LocalScale(), Vec2(1, 1));
    EXPECT_EQ(Named("Hud/Town/Picture").Get<Image>()->GetSprite()->Name, "avatar_fox");
}

TEST_F(HudIcons, InAFriendsTownTheDepotShowsOnlyWhileItWaitsForHelp) {
    Get<SignalBus>().Fire(LoadFriendLocationSignal{std::make_shared<FriendItemData>(0, "Bot", 20, true)});
    RunSeconds(1);
    // Waited for after a second of play, since a check made at once could come before the switch
    // has begun.
    RunUntil([this] { return !Get<LocationManager>().IsSwitching(); });
    EXPECT_FALSE(Shows("Icons/Delivery"));

    // Read after the switch, as the unit and the location must be those of the friend's town for
    // the request to match.
    const ProfileHelpSchema request{.InstanceId = Get<UnitsManager>().GetFirstUnitById("s_delivery")->Index(),
                                    .LocationId = Get<LocationManager>().CurrentLocation()};
    Get<FriendsPrivateModel>().SetFriendsData({ProfileSchema()}, {}, {request});
    // Announced after the data is in place, so that the icon finds the request when it looks.
    Get<FriendsPrivateModel>().OnHelpListChanged.Fire();
    EXPECT_TRUE(Shows("Icons/Delivery"));
    EXPECT_FALSE(Shows("Icons/Port"));
}

TEST_F(HudIcons, HintsAndTheWindowOfTheCitizensLeadOn) {
    // Two rewards are given, and the first label found in the hint shows the first of them, the
    // 500 coins.
    const RenovationRewardHintParam prize{.SpawnPosition = {400, 300}, .Reward = {{"coins", 500}, {"bucks", 3}}};
    Get<SignalBus>().Fire(HintCloudSignal{DiscoPartyRewardHint::HintCloudId, prize});
    RunSeconds(1);
    EXPECT_EQ(Named("DiscoPartyInfoHint").FindInChildren<Label>()->Text(), "x500");

    // Serves both hints below. It carries just an id, a place and a time text, and with that
    // DescriptionMaterialHintInfo shows its Title and hides its Facts.
    const DescriptionMaterialHintParam bread{.Id = "bread", .SpawnPosition = {640, 300}, .TimeText = "5m"};
    Get<SignalBus>().Fire(HintCloudSignal{SearchMaterialHint::HintCloudId, bread});
    RunSeconds(1);
    EXPECT_EQ(WindowOf("SearchMaterialHint/Search"), "CraftWithStorageWindow");

    Get<SignalBus>().Fire(HintCloudSignal{"DescriptionMaterialHintInfo", bread});
    RunSeconds(1);
    EXPECT_TRUE(Shows("DescriptionMaterialHintInfo/Title"));
    EXPECT_FALSE(Shows("DescriptionMaterialHintInfo/Facts"));
}

}  // namespace
}  // namespace Ombrel::Tuppet
