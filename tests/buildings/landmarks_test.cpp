/*
 * Loads small made-up towns and checks two kinds of landmark: a friend's treasure that is dug by
 * holding it, and a site that takes its look from a running event. Fakes bound in the container
 * answer for the friends, the rewards and the events. Each test binds its fakes, defines a unit,
 * loads the town and then touches the unit. Signals gathered through Heard show what the touch led
 * to.
 */
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "buildings/engine/landmarks/friend_treasure_unit_behaviour.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "events/engine/event_manager.h"
#include "events/engine/i_event_observer.h"
#include "flow/engine/friends/friend_services.h"
#include "support/units_test.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/views/view_unit_behaviour.h"

namespace Ombrel::Tuppet {
namespace {

// One object answers for four interfaces, so that a dig made through one call changes what a later
// CanDig says. IsDug is the only state they share.
struct Treasures : IFriendsManager, IFriendsTreasureManager, IRewardTemplateProvider, IUnitBehaviourRegister {
    bool Ready() const override { return true; }
    bool IsFriendInFriends(int) const override { return false; }

    int ToolPerFriend() const override { return 1; }
    int AvailableFreeTool(int) const override { return 1; }
    int OwnTools() const override { return 0; }
    bool HasTool(int) const override { return true; }
    bool CanDig(int, Vec2Int) const override { return !IsDug; }
    OrderedMap<Vec2Int, int> GetChests(int) const override { return {}; }
    // The returned id goes on to GenerateReward, which pairs it with 5. That is how "coins" ends
    // as the reward {"coins", 5}.
    std::string Dig(int, Vec2Int) override {
        IsDug = true;
        return "coins";
    }

    bool HasDynamicItems(std::string_view) const override { return false; }
    std::optional<ItemPairs> GenerateReward(std::string_view id, int) override { return {{{std::string(id), 5}}}; }

    int Weight() const override { return 2; }
    // The key is the name that a unit's state uses in its JSON. The "FriendTreasure" entry of the
    // chest below is resolved through it.
    OrderedMap<std::string, BehaviourRegisterEntry> ExtendedKeyType() const override {
        return {{"FriendTreasure", BehaviourRegisterEntry::Of<FriendTreasureUnitBehaviour>(LocationMode::Both)}};
    }

    bool IsDug = false;
};

TEST_F(UnitsTest, ATreasureIsDugOnceAndOnlyByALongPress) {
    // The fakes and the location manager are bound before LoadTown, because the chest's behaviour
    // is built during the load.
    container.Bind<Treasures>()
        .As<IFriendsManager, IFriendsTreasureManager, IRewardTemplateProvider, IUnitBehaviourRegister>();
    LocationManager botsTown;
    container.BindInstance(botsTown);
    Define("chest", {1, 1}, R"("states": [{"state": {"FriendTreasure": {}}}])");
    LoadTown(R"([{"Id": "chest", "InstanceId": 2, "X": 6, "Y": 6}])", LocationMode::Friend);
    // These are references to lists that go on growing, so the same names serve for the checks
    // before and after the dig.
    const auto& rewards = Heard<RewardSignal>();
    const auto& texts = Heard<ShotFlyTextSignal>();

    // Both holds are too short to dig. Passing 2 seconds after each shows that no reward comes
    // late either.
    for (const double seconds : {0.2, 0.6}) {
        HoldUnit(2, seconds);
        Pass(2);
    }
    EXPECT_TRUE(rewards.empty());

    // The first long hold digs and sets IsDug, after which CanDig refuses the second. One reward
    // and one text must come of the two holds together.
    HoldUnit(2, 1.5);
    HoldUnit(2, 1.5);
    ASSERT_EQ(rewards.size(), 1);
    EXPECT_EQ(rewards[0].Reward, (ItemPairs{{"coins", 5}}));
    ASSERT_EQ(texts.size(), 1);
    EXPECT_EQ(texts[0].Key, "inspected");
}

// Running decides whether the event is on, and a test changes it directly. Opened keeps the last
// run whose window was asked for.
struct Fair : IEventObserver {
    std::string_view ObserverType() const override { return "fair"; }
    std::string UnitId() const override { return "s_nameplate_gold"; }
    bool HasRunningEvent() const override { return !Running.empty(); }
    const std::vector<RunningEvent>& GetRunnedEvents() const override { return Running; }
    RunningEvent GetRunningEvent() const override { return {.CalendarId = 3, .EventId = 7}; }
    const EventPublicScheme* GetPublicEventScheme(int) const override { return nullptr; }
    void OpenWindow(RunningEvent run) override { Opened = run; }

    void Initialize() override {}
    void Activate(int, const EventPublicScheme&) override {}
    void Deactivate(RunningEvent) override {}
    void OpenAnnounceWindow(RunningEvent) override {}
    void OpenActivateWindow(RunningEvent) override {}
    bool IsSawAnnounce(RunningEvent) const override { return true; }
    bool IsSawActivate(RunningEvent) const override { return true; }
    int GetEventLevel(int) const override { return 1; }
    bool IsEventAvailable(int) const override { return true; }

    std::vector<RunningEvent> Running;
    RunningEvent Opened;
};

TEST_F(UnitsTest, AnEventsSiteLooksLikeTheEventThatRunsAndOpensIt) {
    container.Bind<Fair>().As<IEventObserver>();
    EventManager events;
    container.BindInstance(events);
    Define("site", {1, 1}, R"("states": [{"state": {"View": {"ViewKey": "s_nameplate_default"}, "Event": {}}}])");
    LoadTown(R"([{"Id": "site", "InstanceId": 2, "X": 6, "Y": 6}])");
    Await(events.InitializeAsync());
    Fair& fair = container.Get<Fair>();
    const auto& texts = Heard<ShotFlyTextSignal>();
    // The status signal has to come first and be given time to work, since it makes the site look
    // at Running again. The tap follows, and the view key is read last.
    const auto lookAfterTap = [&] {
        events.OnEventStatusChanged.Fire();
        Pass(1);
        Unit(2).StateMachine().BroadcastOnClick();
        return Unit(2).GetBehaviourByInterface<ViewUnitBehaviour>()->GetCurrentViewKey();
    };

    // The pair is calendar 3 and event 7, the same run that GetRunningEvent names.
    fair.Running.push_back({3, 7});
    EXPECT_EQ(lookAfterTap(), "s_nameplate_gold");
    EXPECT_EQ(fair.Opened, (RunningEvent{3, 7}));
    EXPECT_TRUE(texts.empty());

    // With no run left the site goes back to the key from its own JSON, and the tap gives a text
    // in place of the window. Opened is not cleared in between, so it proves nothing here.
    fair.Running.clear();
    EXPECT_EQ(lookAfterTap(), "s_nameplate_default");
    EXPECT_EQ(texts.size(), 1);
}

}  // namespace
}  // namespace Ombrel::Tuppet
