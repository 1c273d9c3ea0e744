/*
 * Loads small towns from JSON, lets taps, state changes and frames act on their units, and checks
 * what reaches the records, the log and the grid. Most state tests lean on a behaviour that counts
 * taps: a tap saves the new count to the unit's record and, at the goal set in the state's
 * settings, moves the unit on. The fixture registers that behaviour under several keys, and its
 * loader defines the unit "well" before loading a town with it, since the record refers to that
 * definition. The later tests use the same fixture for highlights, clouds, the camera, pooled
 * parts and extra views.
 */
#include "core/engine/debug_options.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/unit_signals.h"
#include "kit/base/records/json.h"
#include "kit/base/tasks/waits.h"
#include "map/engine/ambient_random.h"
#include "support/units_test.h"
#include "units/engine/behaviours/highlight_unit_behaviour.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/base_cloud_unit_component.h"
#include "units/engine/pieces/field_worker_controller.h"
#include "units/engine/pieces/friend_dig_treasure_indicator_controller.h"
#include "units/engine/unit_pools.h"
#include "units/engine/views/view_unit_behaviour.h"

namespace Ombrel::Tuppet {
namespace {

using testing::HasSubstr;

// With the defaults a tap adds 1 and leaves the unit where it is, because a count that starts at 0
// is already past the Goal of 0 after the first tap.
struct CounterSettings : BaseSettingsScheme {
    int Step = 1;
    /// It moves its unit on at this count.
    int Goal = 0;
    // A wait above 0 holds a change of state open, so that a test can act in the middle of it.
    int FramesToInit = 0;
};
RECORD_DERIVED(CounterSettings, BaseSettingsScheme, Step, Goal, FramesToInit)

struct CounterScheme {
    int Count = 0;
};
RECORD(CounterScheme, Count)

/// Counts taps.
struct Counter : TypedUnitBehaviour<CounterSettings> {
    using BaseUnitBehaviour::GetCloudAsync;
    using BaseUnitBehaviour::ViewportContainsUnit;

    Task<> InitAsync() override {
        if (Settings().FramesToInit > 0) co_await Frames(Settings().FramesToInit);
    }
    void ParseSave(const Value& saved) override { Data = ReadSave<CounterScheme>(saved); }
    // Saves before comparing, so the record has the final count by the time GoOn leaves the state.
    // The goal has to be met exactly: from 2 with a Step of 10 the count becomes 12, and a Goal of
    // 10 would be passed over.
    void OnClick() override {
        Data.Count += Settings().Step;
        Save(Data);
        if (Data.Count == Settings().Goal) GoOn();
    }
    // Notes the index in a static, where a test can read it without the behaviour. The unit must
    // still have its old index when this runs.
    void Release() override { IndexAtRelease = GetUnitIndex(); }

    CounterScheme Data;
    static inline int IndexAtRelease = 0;
};

// The same counting as a second type, registered for both location modes where Counter is for Home
// alone. The two can therefore sit in one state and show which of them a tap reached.
struct GuestCounter : Counter {};

struct EarlySaver : BaseUnitBehaviour {
    // The 7 cannot come from a tap, so finding it in the record proves that a save made as early
    // as Init arrived.
    void Init() override { Save(CounterScheme{7}); }
};

struct TestRegister : IUnitBehaviourRegister {
    int Weight() const override { return 2; }
    // Counter has two keys here. Settings under "OldCounter" still read and write the data saved
    // under "Counter", as the first test shows.
    OrderedMap<std::string, BehaviourRegisterEntry> ExtendedKeyType() const override {
        return {{"Counter", BehaviourRegisterEntry::Of<Counter>(LocationMode::Home)},
                {"OldCounter", BehaviourRegisterEntry::Of<Counter>(LocationMode::Home)},
                {"AdditionalView", BehaviourRegisterEntry::Of<AdditionalViewUnitBehaviour>(LocationMode::Both)},
                {"Guest", BehaviourRegisterEntry::Of<GuestCounter>(LocationMode::Both)},
                {"Fireworks", BehaviourRegisterEntry::Of<EarlySaver>(LocationMode::Home)}};
    }
    std::vector<std::string> ReservedKeys() const override { return {"Future"}; }
};

struct UnitStates : UnitsTest {
    UnitStates() {
        container.Bind<TestRegister>().As<IUnitBehaviourRegister>();
        container.Bind<AmbientRandom>();
    }

    /// One unit of these states, with the index 2.
    void Load(std::string_view states, std::string_view saved = R"("X": 5, "Y": 5)") {
        Define("well", {2, 1}, R"("states": )" + std::string(states));
        // The saved text is pasted into the record as it stands, so a test that passes its own has
        // to repeat the position.
        LoadTown(R"([{"Id": "well", "InstanceId": 2, )" + std::string(saved) + "}]");
    }
    // Reads the record in the model and not the behaviour, so it also shows that a save got
    // through.
    std::string Saved() { return ToJson(Model().Get(2)->BehaviourData); }
    // Needs a Counter in the unit's present state, as the result is dereferenced unchecked.
    Counter& TheCounter() { return *Ref(Unit(2).GetBehaviourByInterface<Counter>()); }
};

TEST_F(UnitStates, ABehaviourGoesOnFromWhatItSavedInThisState) {
    Load(
        R"([{"state": {}}, {"state": {"OldCounter": {"Step": 10}}}])",
        R"("X": 5, "Y": 5, "State": 1, "BehaviourData": {"0": {"Counter": {"Count": 1}}, "1": {"Counter": {"Count": 2}}})");
    // Reading saved counts must not mark the unit as changed; the tap below is the first thing to
    // push.
    EXPECT_TRUE(Model().GetChanges().Keys.empty());

    TapUnit(2);
    // The saved 2 plus the Step of 10 gives 12, while the count of state 0 stays as it was.
    EXPECT_EQ(Saved(), R"({"0":{"Counter":{"Count":1}},"1":{"Counter":{"Count":12}}})");
    EXPECT_THAT(Model().GetChanges().Keys, testing::ElementsAre("2"));
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(UnitStates, LeavingAStateDropsItsDataButWhatIsKeptOrUnknown) {
    Load(R"([{"state": {"Counter": {"Goal": 1}, "Guest": {}}}, {"state": {"Guest": {"NonRemovableData": true}}}])",
         R"("X": 5, "Y": 5, "BehaviourData": {"0": {"Guest": {"Count": 4}, "Gone": {"a": 1}}})");
    TapUnit(2);

    // The tap that changed the state reached neither the old guest nor the new one.
    EXPECT_EQ(Model().Get(2)->State, 1);
    // Counter's own count from state 0 is gone. Guest still has 4 and not 5, and there is no entry
    // for state 1, so neither guest counted the tap. Guest's data stays although NonRemovableData
    // stands in the settings of state 1, and "Gone" stays although no behaviour has that key.
    EXPECT_EQ(Saved(), R"({"0":{"Guest":{"Count":4},"Gone":{"a":1}}})");

    // There are two states, so the one after the last is the first again.
    Unit(2).StateMachine().GoToNextState();
    EXPECT_EQ(Model().Get(2)->State, 0);
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(UnitStates, AChangeWaitsForTheOneUnderWayAndOutlivesWhoAskedForIt) {
    Load(R"([{"state": {"Counter": {"Goal": 1}}}, {"state": {"Counter": {"FramesToInit": 9}}}, {"state": {}}])");
    // One tap meets the goal of 1 and starts the change to state 1, which then waits 9 frames for
    // its Counter.
    TapUnit(2);
    const Completion<> done = Unit(2).StateMachine().GoTo(2);
    // Falls into that wait, so the new Counter must not count it.
    TapUnit(2);
    EXPECT_EQ(Unit(2).State(), 1);
    EXPECT_EQ(TheCounter().Data.Count, 0);

    StepUntil([&] { return done.IsDone(); });
    EXPECT_EQ(Model().Get(2)->State, 2);
}

TEST_F(UnitStates, AUnitThatLeavesInMidChangeComesBackClean) {
    Load(R"([{"state": {}}, {"state": {"Counter": {"FramesToInit": 9}}}])");
    // Held here because the next town replaces the model's units, and the old record is still
    // checked afterwards.
    const auto record = Model().Get(2);
    const UnitController* first = &Unit(2);
    Unit(2).StateMachine().GoTo(1);

    // Takes unit 2 away while its change to state 1 is still waiting for frames.
    LoadTown(R"([{"Id": "well", "InstanceId": 3, "X": 8, "Y": 8}])");
    EXPECT_EQ(Counter::IndexAtRelease, 2);
    Pass(1);
    // The same controller serves the new unit, so anything left over from the broken change would
    // show up in it.
    EXPECT_EQ(&Unit(3), first);
    EXPECT_EQ(Unit(3).StateMachine().Views.size(), 1u);
    // One sum covers both records: the abandoned change may write its state 1 neither to the old
    // one nor to the new one.
    EXPECT_EQ(record->State + Model().Get(3)->State, 0);
    EXPECT_TRUE(Grid().IsFree(Vec2Int{5, 5}));
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(UnitStates, ASaveBeforeTheRecordComesIsNotLost) {
    Load(R"([{"state": {"Fireworks": null}}])");
    EXPECT_EQ(Saved(), R"({"0":{"Fireworks":{"Count":7}}})");
}

TEST_F(UnitStates, AnUnknownKeyIsAnErrorAndAReservedOneAMessage) {
    Load(R"([{"state": {"Future": {}, "counter": {}, "Counter": {}}}])");
    // Sets the same state a second time, so that a message repeated with each setting would show.
    Unit(2).StateMachine().GoTo(0);

    EXPECT_THAT(log.Errors(), HasSubstr("Error set state 0 for unit well:\r\nКлюч поведения юнита не найден counter"));
    // Both searches agree when the word occurs once, but also when it is absent, which the next
    // line rules out.
    EXPECT_EQ(log.All().find("Future"), log.All().rfind("Future"));
    EXPECT_THAT(log.All(), HasSubstr("Future"));
    EXPECT_THAT(log.Problems(), testing::Not(HasSubstr("Future")));
    // Keys are case-sensitive: "counter" fails, and the correct key after it is still added.
    EXPECT_TRUE(Unit(2).StateMachine().ContainsBehaviour("Counter"));
}

TEST_F(UnitStates, BadRecordsAreKeptAndTheTownLoads) {
    Define("well", {2, 1}, R"("states": [{"state": {"Counter": {}, "Guest": {}}}])");
    LoadTown(R"([{"Id": "zeppelin", "InstanceId": 9},
                 {"Id": "well", "InstanceId": 2, "X": 5, "Y": 5, "Flipped": true,
                  "BehaviourData": {"0": {"Counter": {"Count": "many"}}}},
                 {"Id": "well", "InstanceId": 3, "X": 2147483647, "Y": -2147483648, "State": -4},
                 {"Id": "well", "InstanceId": 4, "X": 8, "Y": 8, "State": 5}])");
    EXPECT_THAT(log.Errors(), HasSubstr("The saved unit 9 \"zeppelin\" did not load"));
    EXPECT_THAT(log.Errors(), HasSubstr("The saved unit 2 \"well\" did not load"));
    // Of the four records just the unknown id is left out. The well whose count is a word, the one
    // at the limits of int and the one in a state that does not exist are all on the map.
    EXPECT_EQ(Units().GetAllUnitsOnMap().size(), 3u);
    EXPECT_EQ(Unit(4).State(), 0);
    // The well is 2 by 1, so flipped at (5, 5) it also covers (5, 6).
    EXPECT_FALSE(Grid().IsFree(Vec2Int{5, 6}));
    EXPECT_TRUE(Model().GetChanges().Keys.empty());

    TapUnit(2);
    // The unreadable count stays as saved, and Guest, which comes after the failed Counter in the
    // same state, still takes the tap.
    EXPECT_EQ(Saved(), R"({"0":{"Counter":{"Count":"many"},"Guest":{"Count":1}}})");
}

TEST_F(UnitStates, TapsReachOnlyTheBehavioursThatTakeThemThereAndThen) {
    DebugOptions options;
    container.BindInstance(options);
    Define("well", {1, 1}, R"("states": [{"state": {"Counter": {}, "Guest": {"IsInteractableOnClosedZone": true}}}])");
    using enum InputGameState;
    // Hearers lists the keys that saved a count after one tap. A friend's town has no Counter, as
    // that is registered for Home. At (13, 2) Guest alone hears, thanks to its closed zone
    // setting, and at (1, 14) both hear once Terraforming and GoodMode are set.
    const struct {
        const char* Place;
        LocationMode Mode;
        InputGameState State;
        bool IsGoodMode;
        const char* Hearers;
    } cases[] = {
        {R"("X": 5, "Y": 5)", LocationMode::Home, MapOverview, false, "Counter Guest"},
        {R"("X": 5, "Y": 5)", LocationMode::Friend, MapOverview, false, "Guest"},
        {R"("X": 5, "Y": 5)", LocationMode::Home, MapOverview | UnitManage, false, ""},
        {R"("X": 13, "Y": 2)", LocationMode::Home, MapOverview, false, "Guest"},
        {R"("X": 1, "Y": 14)", LocationMode::Home, MapOverview, false, ""},
        {R"("X": 1, "Y": 14)", LocationMode::Home, Terraforming, true, "Counter Guest"},
    };
    for (const auto& one : cases) {
        LoadTown(R"([{"Id": "well", "InstanceId": 2, )" + std::string(one.Place) + "}]", one.Mode);
        mapInput.GameState = one.State;
        options.GoodMode = one.IsGoodMode;
        TapUnit(2);
        // A counter saves when it is tapped, so the saved keys are the ones that heard it. The
        // pointer difference prints the number of a failing case.
        EXPECT_EQ(Join(Model().Get(2)->BehaviourData[0].Keys(), " "), one.Hearers) << &one - cases;
        EXPECT_EQ(Unit(2).StateMachine().ContainsBehaviour("Up"), one.Mode == LocationMode::Home);
    }
}

TEST_F(UnitStates, AStateCanForbidMoving) {
    Load(R"([{"state": {"BlockMove": {}}}, {"state": {}}])");
    EXPECT_FALSE(Unit(2).IsUnitManagable());
    Unit(2).StateMachine().GoToNextState();
    EXPECT_TRUE(Unit(2).IsUnitManagable());
}

TEST_F(UnitStates, AHighlightLastsUntilThePlayerTurnsToSomethingElse) {
    Load(R"([{"state": {}}])");
    int finished = 0;
    // Added by hand and not by the settings of a state, so the test holds a reference that can
    // show when it is removed.
    const auto added = Await(Unit(2).StateMachine().AddBehaviour("Highlight", BehaviourSet::Independent));
    dynamic_cast<HighlightUnitBehaviour&>(*added).HighlightUnit([&] { ++finished; }, false);

    // Tapping the highlighted unit itself must not end the highlight; the tap on another cell
    // does.
    TapUnit(2);
    Step(3);
    EXPECT_EQ(Units().HighlightedUnit(), &Unit(2));
    TapCell({9, 9});
    Step(3);
    EXPECT_EQ(Units().HighlightedUnit(), nullptr);
    EXPECT_EQ(finished, 1);
    // The reference turns empty, so the behaviour removed itself once it had finished.
    EXPECT_FALSE(added);
}

TEST_F(UnitStates, ACloudCallsEachListenerOnceAndReopensOutOfItsClosing) {
    for (const char* key : {"Units/Ready", "Units/Waiting"}) templates.Define(key, R"({"BaseCloudUnitComponent": {}})");
    Load(R"([{"state": {"Counter": {}}}])");
    int taps = 0;
    const auto fetch = [&](const char* key) { return Await(TheCounter().GetCloudAsync(key, [&] { ++taps; })); };

    const auto cloud = fetch("Ready");
    EXPECT_EQ(fetch("Ready"), cloud);
    EXPECT_EQ(cloud->Object().WorldPosition(), Unit(2).Object().WorldPosition() + (Vec2{0.5f, 2}));
    cloud->OnClick();
    // The two fetches passed two listeners, yet one click adds a single tap.
    EXPECT_EQ(taps, 1);

    cloud->Enable();
    Pass(1);
    // Enable comes while the closing is still under way. The closing must be given up, or it would
    // switch the cloud off after it had opened again.
    cloud->Disable();
    Pass(0.2);
    cloud->Enable();
    Pass(1);
    EXPECT_TRUE(cloud->Object().IsActive());
    EXPECT_EQ(cloud->Object().LocalScale().X, 0.01f);
    signals.Fire<HideUnitsSignal>();
    EXPECT_FALSE(cloud->Object().IsActive());
    signals.Fire<ShowUnitsSignal>();
    EXPECT_TRUE(cloud->Object().IsActive());

    const auto other = fetch("Waiting");
    // Asking for a cloud with another key takes the first one away.
    EXPECT_FALSE(cloud);
    // Setting the state again drops the Counter that asked for the cloud, so a later click may not
    // call its listener.
    Unit(2).StateMachine().GoTo(0);
    other->OnClick();
    EXPECT_EQ(taps, 1);
}

TEST_F(UnitStates, ABehaviourKnowsWhetherItIsSeenAndCanCallTheCamera) {
    Load(R"([{"state": {"View": {}, "Counter": {"VisibleObserverThreshold": 0.5}}}])");
    const Vec2 middle = Unit(2).GetUnitBaseCenterPosition();
    // Moves the camera sideways by a share of half the view's width: at 0 the unit's middle is in
    // the centre, at 1 on the edge. The shares 0.45 and 0.55 lie on either side of the threshold
    // of 0.5.
    const auto lookBeside = [&](float share) {
        camera.Object().SetWorldPosition(middle + Vec2{camera.View().Width() / 2 * share, 0});
    };
    lookBeside(0.45f);
    EXPECT_TRUE(TheCounter().IsInView());
    EXPECT_TRUE(TheCounter().ViewportContainsUnit(-0.2f, 0));
    EXPECT_FALSE(TheCounter().ViewportContainsUnit(0.3f, 0));
    lookBeside(0.55f);
    EXPECT_FALSE(TheCounter().IsInView());

    const auto& requests = Heard<ChangeCameraStateSignal>();
    int arrivals = 0;
    TheCounter().CenterInViewport([&] { ++arrivals; });
    EXPECT_GE(requests.at(0).MoveToWorldPosition.Y, middle.Y);
    // The callback is spent on the first signal, so the second must not count.
    for (int time = 0; time < 2; ++time) signals.Fire<CameraFinishActionSignal>();
    EXPECT_EQ(arrivals, 1);
}

TEST_F(UnitStates, TheDigIndicatorReportsItsEndOnlyToItsPresentUser) {
    templates.Define("Units/Dig", R"({
        "FriendDigTreasureIndicatorController": { "progress": "Bar", "freeToolIcon": "Free", "paidToolIcon": "Paid" },
        "children": [ { "name": "Bar", "use": "Common/Slider" }, { "name": "Free" }, { "name": "Paid" } ] })");
    Load(R"([{"state": {}}])");
    UnitComponentsPool& pool = container.Get<UnitComponentsPool>();
    std::string finished;
    // The impatient user returns the bar before it has finished. His callback must not fire then,
    // nor while the patient one is using a bar from the same pool.
    for (const std::string user : {"impatient", "patient"}) {
        const auto bar = Await(pool.Attach<FriendDigTreasureIndicatorController>("Dig", Unit(2).Object()));
        bar->SetOnFinishCallback([&finished, user] { finished += user; });
        Pass(user == "patient" ? 1 : 0.3);
        pool.Return(bar);
    }
    EXPECT_EQ(finished, "patient");
}

TEST_F(UnitStates, AFieldWorkerTurnsUpAllOverHisCellsAndNowhereElse) {
    templates.Define("Units/Worker", R"({ "FieldWorkerController": { "maxX": 2, "maxY": 1 } })");
    Load(R"([{"state": {}}])");
    auto& worker = *templates.Instantiate("Units/Worker", root)->Get<FieldWorkerController>();
    std::set<std::string> cells;
    // Each Enable chooses a place anew. With two cells, fifty turns make it practically certain
    // that both come up.
    for (int turn = 0; turn < 50; ++turn) {
        worker.Disable();
        EXPECT_FALSE(worker.IsRunning());
        worker.Enable();
        cells.insert(ToJson(Grid().WorldToCell(worker.Object().WorldPosition())));
    }
    EXPECT_TRUE(worker.IsRunning());
    // The maxima are exclusive: a maxX of 2 and a maxY of 1 give the columns 0 and 1 in row 0.
    EXPECT_THAT(cells, testing::ElementsAre("[0,0]", "[1,0]"));
}

TEST_F(UnitStates, AnAdditionalViewOnlyReportsItsDesign) {
    // Listens before the town loads, because the first design is reported during loading.
    const auto& events = Heard<GameEventSignal>();
    Load(R"([{"state": {"AdditionalView": {"ViewKey": "roof_red_new"}}}])");
    auto& view = *Ref(Unit(2).GetBehaviourByInterface<AdditionalViewUnitBehaviour>());
    // The ID is the part of the view key before its first underscore, or the whole key if it has
    // none, as with "thatch" below.
    EXPECT_EQ(events.back().GetParam<std::string>(EventParams::ID), "roof");
    EXPECT_EQ(view.GetDefautViewKey(), "roof_red_new");

    Await(view.EnableView("thatch"));
    EXPECT_EQ(events.back().GetParam<std::string>(EventParams::ID), "thatch");
    EXPECT_EQ(view.CurrentView(), nullptr);
    EXPECT_EQ(Saved(), R"({"0":{"AdditionalView":{"ViewKey":"thatch"}}})");
}

TEST_F(UnitStates, ThePoolDropsTheViewsThatTheTownDoesNotNeed) {
    Define("oak", {1, 1});
    Define("elm", {1, 1});
    LoadTown(R"([{"Id": "oak", "InstanceId": 2}, {"Id": "elm", "InstanceId": 3}])");
    Units().DeleteUnit(3, true);
    Units().DeleteUnits();

    // Both units are off the map now, but the elm was deleted on its own before the rest was
    // cleared, and the pool keeps no spare for it.
    EXPECT_EQ(container.Get<UnitsPool>().FreeCount("oak"), 1);
    EXPECT_EQ(container.Get<UnitsPool>().FreeCount("elm"), 0);
    EXPECT_TRUE(Await(Units().SpawnNewUnit("elm", 1, LocationMode::Home)));
    // No unit has the index 77, so the search goes by the id. The new elm gets 4, which shows that
    // the deleted 3 is not given out again.
    EXPECT_EQ(Units().FindUnitForTutor(77, "elm").Index(), 4);
    EXPECT_THROW(Units().FindUnitForTutor(77, " "), std::runtime_error);
    EXPECT_EQ(log.Problems(), "");
}

}  // namespace
}  // namespace Ombrel::Tuppet
