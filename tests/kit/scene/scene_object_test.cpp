/*
 * Checks the life of scene objects: the order of their hooks, what hooks may do to the object they
 * run on, and how children, places and background work follow it. Diarist writes each hook into
 * the fixture's diary and may then run a planned action; a test changes the tree, steps the frame
 * loop and compares the text from Read. Since reading empties the diary, a comparison covers just
 * what happened since the last one.
 */
#include "kit/base/tasks/waits.h"
#include "kit/scene/delayed_destruction.h"
#include "support/stage_test.h"

namespace Ombrel::Kit {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

/// Writes its hooks into a diary, and runs what a test has planned for them.
class Diarist : public Component {
public:
    using Plans = std::map<std::string, std::function<void(Diarist&)>>;

    // The diary is held by reference and must outlive the component, whose last hook still writes
    // to it.
    explicit Diarist(std::string& diary, Plans plans = {}) : _diary(diary), _plans(std::move(plans)) {}

private:
    void OnCreate() override { Note("create"); }
    void OnEnable() override { Note("enable"); }
    void OnStart() override { Note("start"); }
    void OnUpdate() override { Note("update"); }
    void OnLateUpdate() override { Note("late"); }
    void OnDisable() override { Note("disable"); }
    void OnDestroy() override { Note("destroy"); }

    // Writes before it runs the plan, so hooks that the plan sets off appear after the one that
    // caused them.
    void Note(const std::string& hook) {
        _diary += Object().Name() + "." + hook + " ";
        // Asks first, because indexing a missing hook would insert an empty function, and calling
        // that throws.
        if (_plans.contains(hook)) _plans[hook](*this);
    }

    std::string& _diary;
    Plans _plans;
};

// Counts after a wait is over, so a task that is ended during its first wait leaves 0. The counter
// must outlive the task.
Task<> CountFrames(int& frames) {
    for (;; ++frames) co_await NextFrame();
}

class SceneObjects : public StageTest {
protected:
    // Destroys the children while diary still exists; the base class would come too late, as its
    // destructor runs after this class's members are gone.
    ~SceneObjects() override { root.DestroyChildren(); }

    SceneObject& Add(SceneObject& parent, std::string name, bool isActive = true, Diarist::Plans plans = {}) {
        SceneObject& object = parent.AddChild(std::move(name), isActive);
        object.Add<Diarist>(diary, std::move(plans));
        return object;
    }

    std::string Read() { return std::exchange(diary, {}); }

    std::string diary;
};

TEST_F(SceneObjects, HooksComeInOrderAndFollowTheParent) {
    SceneObject& a = Add(root, "a", false);
    // Under an inactive parent not even the create hook runs; it waits until the parent is
    // switched on.
    SceneObject& b = Add(a, "b");
    Add(a, "never", false);
    EXPECT_EQ(Read(), "");

    a.SetActive(true);
    // Both objects are created before either is enabled, so an enable hook can rely on its
    // neighbours.
    EXPECT_EQ(Read(), "a.create b.create a.enable b.enable ");
    Step(2);
    // Start comes once, and a phase passes through both objects before the next begins.
    EXPECT_EQ(Read(), "a.start b.start a.update b.update a.late b.late a.update b.update a.late b.late ");

    a.SetActive(false);
    Step();
    EXPECT_TRUE(b.IsActive() && !b.IsActiveInScene());
    EXPECT_EQ(Read(), "a.disable b.disable ");

    // Switched off by itself, a's component stays silent when the object returns, while b is
    // enabled again without a second start.
    a.Get<Diarist>()->SetEnabled(false);
    a.SetActive(true);
    Step();
    EXPECT_EQ(Read(), "b.enable b.update b.late ");

    a.Destroy();
    Step();
    // Only b was enabled, so only b is disabled; both are destroyed, the parent first.
    EXPECT_EQ(Read(), "b.disable a.destroy b.destroy ");
}

TEST_F(SceneObjects, HooksMayHideOrDestroyWhatTheyRunOn) {
    const auto hide = [](Diarist& self) { self.Object().SetActive(false); };
    const auto destroy = [](Diarist& self) { self.Object().Destroy(); };
    // Hiding in create prevents enable, and so disable as well. The plans that repeat their action
    // inside the hook it sets off must not run that hook twice.
    const struct {
        Diarist::Plans Plans;
        std::string Expected;
    } cases[] = {
        {{{"create", hide}}, "a.create "},
        {{{"create", [](Diarist& self) { self.Destroy(); }}}, "a.create a.destroy "},
        {{{"enable", hide}, {"disable", hide}}, "a.create a.enable a.disable "},
        {{{"start", hide}, {"disable", destroy}}, "a.create a.enable a.start a.disable a.destroy "},
        {{{"update", destroy}, {"destroy", destroy}}, "a.create a.enable a.start a.update a.disable a.destroy "},
    };
    for (const auto& [plans, expected] : cases) {
        // Objects that earlier plans have hidden stay under the root, but add nothing to the
        // diary.
        Add(root, "a", true, plans);
        Step(2);
        EXPECT_EQ(Read(), expected);
    }
    EXPECT_EQ(log.Errors(), "");
}

TEST_F(SceneObjects, AFailingHookStopsNoOther) {
    // Added before b, so its update fails first and b's must still follow.
    Add(root, "a", true, {{"update", [](Diarist&) { throw std::runtime_error("jammed"); }}});
    Add(root, "b");
    Step();
    EXPECT_THAT(Read(), HasSubstr("b.update"));
    EXPECT_THAT(log.Errors(), HasSubstr("jammed"));
}

TEST_F(SceneObjects, WhatIsDestroyedStopsCountingAtOnce) {
    Ref<Diarist> inner;
    bool couldReachChild = false;
    // Runs within first.Destroy(), when the child must still be reachable.
    SceneObject& first = Add(root, "first", true, {{"destroy", [&](Diarist&) { couldReachChild = bool(inner); }}});
    inner = Add(first, "inner").Get<Diarist>();
    SceneObject& second = Add(root, "second");
    const Ref<SceneObject> firstRef = first;

    first.Destroy();

    EXPECT_TRUE(couldReachChild);
    // A new Ref made from the destroyed object is empty too, although the C++ reference first may
    // still be used until the frame ends.
    EXPECT_FALSE(firstRef || inner || Ref<SceneObject>(first) || stage.FindObject(first.Id()));
    EXPECT_EQ(second.SiblingIndex(), 0);
    EXPECT_THAT(root.FindAllInChildren<Diarist>(Search::InactiveToo), ElementsAre(second.Get<Diarist>()));

    // Until the end of the frame, calls on it are harmless and bring nothing back to life.
    Read();
    // Neither call may take effect: second gains no child, and the late object gets no hooks.
    first.SetParent(second);
    Add(first, "late");
    Step();
    EXPECT_TRUE(second.Children().empty());
    EXPECT_EQ(Read(), "second.start second.update second.late ");
}

TEST_F(SceneObjects, RoutinesEndWithHidingAndTasksWithDestruction) {
    SceneObject& object = Add(root, "a");
    Component& component = *object.Get<Diarist>();
    Event<> bell;
    int routineFrames = 0, taskFrames = 0, heardRunning = 0, heardAlive = 0;
    // Routines and KeepWhileRunning end when the object is hidden, Tasks and Keep when it is
    // destroyed.
    component.Routines().Start(CountFrames(routineFrames));
    component.Tasks().Start(CountFrames(taskFrames));
    component.KeepWhileRunning(bell.On([&] { ++heardRunning; }));
    component.Keep(bell.On([&] { ++heardAlive; }));

    const auto ringAndStep = [&] {
        bell.Fire();
        Step();
    };
    ringAndStep();
    object.SetActive(false);
    ringAndStep();
    object.Destroy();
    ringAndStep();

    // Of the three rounds, active, hidden and destroyed, the first pair lives through one and the
    // second through two.
    EXPECT_THAT((std::array{routineFrames, heardRunning, taskFrames, heardAlive}), ElementsAre(1, 1, 2, 2));
}

TEST_F(SceneObjects, OrdersAndFindsChildren) {
    SceneObject &a = Add(root, "a", false), &b = Add(root, "Bank/Window"), &c = Add(root, "c"), &deep = Add(a, "c");
    c.SetSiblingIndex(1);
    EXPECT_THAT(root.Children(), ElementsAre(&a, &c, &b));
    // The front is the end of the list and the back its beginning.
    a.MoveToFront();
    b.MoveToBack();
    EXPECT_THAT(root.Children(), ElementsAre(&b, &c, &a));

    EXPECT_EQ(root.FindChild("Bank/Window"), &b);
    EXPECT_EQ(root.FindBelow("c"), &c);
    // Finds b and c. The deeper c is switched on itself, but its parent a is not.
    EXPECT_EQ(root.FindAllInChildren<Diarist>().size(), 2u);
    EXPECT_EQ(root.FindAllInChildren<Diarist>(Search::InactiveToo).back(), deep.Get<Diarist>());
    // An object cannot move below its own descendant, which would close a loop.
    EXPECT_THROW(a.SetParent(deep), std::logic_error);
}

TEST_F(SceneObjects, KeepsItsWorldPlaceUnderAMirroredParent) {
    SceneObject& parent = root.AddChild("parent");
    parent.SetLocalPosition({10, 0});
    parent.SetLocalScale({-2, 2});
    parent.SetLocalRotation(90);
    SceneObject& object = root.AddChild("object");
    object.SetLocalPosition({4, 2});
    object.SetLocalRotation(30);
    // A point off the origin also shows whether rotation and mirroring survive the move.
    const Vec2 tip = object.ToWorld().Point({1, 1});

    object.SetParent(parent, Keeping::WorldPlace);
    EXPECT_LT((object.ToWorld().Point({1, 1}) - tip).Length(), 1e-4);
    // From (10, 0) the object lies at (-6, 2); turned back by 90 degrees that is (2, 6), and
    // divided by the scale (-2, 2) it gives (-1, 3).
    EXPECT_LT((object.LocalPosition() - Vec2{-1, 3}).Length(), 1e-4);

    parent.SetLocalPosition({11, 0});
    EXPECT_LT((object.WorldPosition() - Vec2{5, 2}).Length(), 1e-4);
}

TEST_F(SceneObjects, AChildThatAHookTakesAwayIsNotDestroyedWithTheOthers) {
    SceneObject& list = root.AddChild("list");
    // Hiding the row moves its later sibling out while the list is still destroying its children,
    // so the children change in the middle of the walk.
    Add(list, "row", true, {{"disable", [&](Diarist&) { list.FindChild("hint")->SetParent(root); }}});
    const Ref<SceneObject> hint = list.AddChild("hint");
    list.DestroyChildren();
    EXPECT_TRUE(hint);
}

TEST_F(SceneObjects, GoAfterTheirDelayAlsoWhileSwitchedOff) {
    const Ref<SceneObject> spark = root.AddChild("spark");
    SceneObject& early = root.AddChild("early");
    DestroyAfter(*spark, 1);
    DestroyAfter(early, 1);
    spark->SetActive(false);
    // Gone before its delay is over; the pending destruction must then do nothing.
    early.Destroy();
    Pass(0.8);
    EXPECT_TRUE(spark);
    Pass(0.4);
    EXPECT_FALSE(spark);
}

}  // namespace
}  // namespace Ombrel::Kit
