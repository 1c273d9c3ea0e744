/*
 * Runs triggers through their activate, open and close stages by firing game events, and compares
 * what they announce with short strings such as "1:OPEN". Define adds a trigger to the balance,
 * Boot loads a new or a saved player and initializes the manager, and Fire returns the
 * announcements that one event has caused. Triggers join at the start or on a level-up, and each
 * leaves the model when it has closed. A test may also define triggers after booting, as long as a
 * level-up brings them in.
 */
#include "flow/engine/triggers/triggers_manager.h"

#include "assets/engine/cache/binary_parser.h"
#include "balance/engine/progress/triggers_public_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "state/engine/progress/triggers_model.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {
namespace {

using enum EventParams;
using testing::ElementsAre;

class Triggers : public StateTest {
protected:
    Triggers() {
        container.Bind<BinaryParser>();
        container.Bind<TriggersPublicModel>();
        container.Bind<TriggersManager>();
        container.Bind<DebugOptions>();
        // The first entity's item is the trigger's id, as Define sets it, so each announcement
        // names its trigger.
        _announcements = signals.On<InvokeTriggerSignal>([this](const InvokeTriggerSignal& signal) {
            announced += Format("{0}:{1} ", signal.Entities.at(0).Item, EnumText(signal.State));
        });
    }

    /// A trigger whose one entity is called by its id.
    void Define(int id, std::string_view stages, int level = 1) {
        // The doubled braces wrap the stages in one JSON object, so an empty text gives {}, a
        // trigger without stages.
        auto trigger = ParseJson<TriggerPublicScheme>(Format("{{{0}}}", stages)).value();
        trigger.Entities = {{"quests", std::to_string(id)}};
        trigger.Level = level;
        const auto balance = std::make_shared<TriggersPublicScheme>(Get<TriggersPublicModel>().Content());
        balance->Set(id, trigger);
        Get<TriggersPublicModel>().Update(balance);
    }

    void Boot(std::string_view saved = {}) {
        saved.empty() ? StartNewPlayer() : StartWith(saved);
        Await(Get<TriggersManager>().InitializeAsync());
    }

    /// What the event has made the triggers announce.
    std::string Fire(GameEventSignal event) {
        signals.Fire(event);
        // Taking the text empties it, so each call returns its own announcements only; the trim
        // removes the space after the last one.
        return std::string(Trim(std::exchange(announced, "")));
    }
    std::string Fire(const char* name) { return Fire(GameEventSignal(name)); }

    std::vector<int> Living() { return Get<TriggersModel>().Triggers().Keys(); }

    std::string announced;

private:
    Subscription _announcements;
};

TEST_F(Triggers, PassTheirStagesInOrderAndAnnounceAllButTheLast) {
    Define(1, R"("activate": [{"id": 1, "event": "a"}, {"id": 2, "event": "b"}],
                 "open": [{"id": 1, "event": "b"}], "close": [{"id": 1, "event": "c"}])");
    Define(2, R"("close": [{"id": 1, "event": "a"}])");
    Define(3, "");
    Boot();
    // Trigger 3 has no stages and never comes to life.
    EXPECT_THAT(Living(), ElementsAre(1, 2));

    // "c" is ignored because the close stage has not been reached. "a" meets one of the two
    // activating conditions and closes trigger 2 silently, and "B" fails on its case. "b"
    // completes the activation, and the same event then meets the open stage, hence two
    // announcements.
    EXPECT_EQ(Fire("c"), "");
    EXPECT_EQ(Fire("a"), "");
    EXPECT_EQ(Fire("B"), "");
    EXPECT_EQ(Fire("b"), "1:ACTIVATE 1:OPEN");
    EXPECT_THAT(Living(), ElementsAre(1));
    EXPECT_EQ(Fire("c"), "");
    EXPECT_THAT(Living(), ElementsAre());
}

TEST_F(Triggers, TestAParameterAsTheirFunctionSays) {
    const auto with = [](EventParams param, EventValue value) { return GameEventSignal("e").Add(param, value); };
    const GameEventSignal bare("e");
    using namespace std::string_literals;
    struct Case {
        const char* Test;
        /// Only the last one meets it.
        std::vector<GameEventSignal> Events;
    };
    // Without a func the values must be equal, and with 2 a level of 3 passes where 2 does not,
    // while a text need only contain the value; case is ignored in both. With func 1 amounts add
    // up, and an event without one counts as 1: 1 + 3 + 1 reaches 5. An unknown type lets any
    // event through.
    const Case cases[] = {
        {R"("type": "level", "value": "3")", {with(Level, 4), bare, with(Level, 3)}},
        {R"("type": "ID", "value": "Wheat")", {with(ID, "wheat_2"s), with(ID, "wHEAT"s)}},
        {R"("type": "Level", "func": 2, "value": "3")", {with(Level, 2), with(Level, 3)}},
        {R"("type": "ID", "func": 2, "value": "MILL")", {with(ID, "bakery"s), with(ID, "c_mill_2"s)}},
        {R"("type": "Amount", "func": 1, "value": "5")", {bare, with(Amount, 3), bare}},
        {R"("type": "no such", "value": "9")", {bare}},
        {R"("filter": [{"name": "id", "value": "EGG"}])", {bare, with(ID, "milk"s), with(ID, "egg"s)}},
    };
    Boot();
    int id = 1;
    for (const auto& [test, events] : cases) {
        ++id;
        // The id serves as the level too, so the level-up on the next line brings in just this
        // trigger. Earlier ones have already opened and stay silent.
        Define(id, Format(R"("open": [{{"id": 1, "event": "e", {0}}}])", test), id);
        signals.Fire(LevelUpSignal{id});
        for (const GameEventSignal& event : events)
            EXPECT_EQ(Fire(event), &event == &events.back() ? Format("{0}:OPEN", id) : "") << test;
    }
}

TEST_F(Triggers, AreVisitedInTheOrderOfTheirComingAndMissTheEventThatBroughtThem) {
    constexpr auto OnE = R"("open": [{"id": 1, "event": "e"}])";
    Define(1, OnE, 2);
    Define(2, OnE);
    Define(3, OnE, 3);
    Boot();
    signals.Fire(LevelUpSignal{2});
    // Reaches level 3 in the middle of an event. Trigger 3 joins then, but answers only the next
    // "e". Trigger 1 needed level 2 and so came after trigger 2, which is why it is visited
    // second.
    Subscription levelUp = signals.On<InvokeTriggerSignal>([this] { signals.Fire(LevelUpSignal{3}); });

    EXPECT_EQ(Fire("e"), "2:OPEN 1:OPEN");
    levelUp.Reset();
    EXPECT_EQ(Fire("e"), "3:OPEN");
}

TEST_F(Triggers, FireOnceWhenAListenerRepeatsTheEvent) {
    for (const int id : {1, 2}) Define(id, R"("open": [{"id": 1, "event": "e"}])");
    Boot();
    // The event is fired again from inside each announcement, so a trigger must have left its open
    // stage before it announces it, or it would open twice.
    const Subscription echo = signals.On<InvokeTriggerSignal>([this] { signals.Fire(GameEventSignal("e")); });
    EXPECT_EQ(Fire("e"), "1:OPEN 2:OPEN");
}

TEST_F(Triggers, FollowAChangedBalanceInTheirPresentStageOnly) {
    Define(1, R"("open": [{"id": 1, "event": "a"}, {"id": 3, "event": "new"}], "close": [{"id": 4, "event": "c"}])");
    Define(2, R"("open": [{"id": 1, "event": "new"}])");
    // Condition 1 is done, and condition 2 is no longer in the balance, so the new condition 3 is
    // all that trigger 1 still needs. Trigger 7 has left the balance and is dropped, while trigger
    // 2 is not added to a save that is already initialized.
    Boot(R"({"triggers": {"Initialized": true, "Triggers": {
        "1": {"State": 1, "Conditions": {"1": {"Done": true}, "2": {}}}, "7": {"State": 1}}}})");

    EXPECT_THAT(Living(), ElementsAre(1));
    EXPECT_EQ(Fire("new"), "1:OPEN");
}

TEST_F(Triggers, LogEventsWhenAskedButNoSecrets) {
    Boot();
    Get<DebugOptions>().ExtendedLogEvents = true;
    // The amount is logged as it is, but the token's value is replaced by dots.
    Fire(GameEventSignal("e").Add(Amount, 3).Add(Token, std::string("secret")));
    EXPECT_THAT(log.All(), testing::HasSubstr("<color=#ffffff>Event: e</color>\r\n <color=#a0a0a0> Params: "
                                              "\r\n Amount: 3\r\n Token: ...</color>"));
}

}  // namespace
}  // namespace Ombrel::Tuppet
