/*
 * Tests how views are built from JSON templates and what is reported when a template is faulty.
 * The macros register TestStall and TestBazaar under their class names, through which the JSON
 * finds their fields and operations. The fixture defines Test/Stall once; the tests then
 * instantiate it, override it from an outer template, spoil it or copy the result. Tests that need
 * files build their own ViewTemplates over a folder and reload it.
 */
#include "kit/device/pictures/atlases.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "kit/scene/templates/operation_call.h"
#include "kit/scene/world/sprite_view.h"
#include "support/stage_test.h"

namespace Ombrel::Kit {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

struct Crate {
    Ref<SpriteView> Picture;
    int Count = 0;
};
RECORD(Crate, Picture, Count)

struct TestStall : Component {
    // Records the state at the moment of the hook: the flag becomes true if Sign was already
    // assigned and that object was already active in the scene.
    void OnCreate() override { WasReadyInTime = Sign && Sign->IsActiveInScene(); }
    void Sell(int count) { Sold += count; }
    void Close() { Object().SetActive(false); }

    int Price = 7;
    Ref<SceneObject> Sign;
    std::vector<Crate> Crates;
    OperationCall OnTap;

    bool WasReadyInTime = false;
    int Sold = 0;
};
RECORD(TestStall, Price, Sign, Crates, OnTap)
COMPONENT(TestStall, Sell, Close)

struct TestBazaar : TestStall {
    int Tents = 0;
};
RECORD_DERIVED(TestBazaar, TestStall, Tents)
COMPONENT(TestBazaar)

class Templates : public StageTest {
protected:
    Templates() {
        // Sign and Crates name children that stand later in the text, so the names can be resolved
        // only once the children exist. The view gets no name here and takes "Stall" from the last
        // part of its key. Price is left out too, so a 7 in a test is the default.
        templates.Define("Test/Stall", R"({
            "TestStall": {"Sign": "Sign", "Crates": [{"Picture": "Apples", "Count": 3}]},
            "children": [{"name": "Sign"}, {"name": "Apples", "sprite": "crops/field", "at": [1, 2]}]})");
    }
};

TEST_F(Templates, SetsAllFieldsBeforeTheFirstHook) {
    SceneObject& view = *templates.Instantiate("Test/Stall", root);
    const TestStall& stall = *view.Get<TestStall>();
    EXPECT_TRUE(stall.WasReadyInTime);
    EXPECT_EQ(stall.Price, 7);
    EXPECT_EQ(stall.Crates.at(0).Picture->GetSprite(), container.Get<Atlases>().Get("crops/field"));
    EXPECT_EQ(view.Name(), "Stall");
    EXPECT_EQ(view.TemplateKey(), "Test/Stall");

    EXPECT_FALSE(templates.Instantiate("Test/Stall", root, false)->Get<TestStall>()->WasReadyInTime);
    EXPECT_EQ(templates.Instantiate("Test/Absent", root), nullptr);
    EXPECT_EQ(templates.Instantiate("../views/Samples/Lawn", root), nullptr);
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(Templates, EachUseHasItsOwnChildrenAndOverrides) {
    // An override replaces a list as a whole, so an empty one leaves no crates. A child named in
    // an override is looked up in the outer template: "Flag" is a sibling of the stall. "change"
    // reaches into a child of the used template and sets just the scale, so Apples keeps its
    // position of 1, 2.
    SceneObject& market = Make(R"({"children": [
        {"use": "Test/Stall", "name": "Left", "TestStall": {"Price": 9, "Crates": []}},
        {"use": "Test/Stall", "active": false, "TestStall": {"Sign": "Flag"}, "change": {"Apples": {"scale": 2}}},
        {"name": "Flag"}]})");
    SceneObject &left = *market.FindChild("Left"), &right = *market.FindChild("Stall");

    EXPECT_EQ(left.Get<TestStall>()->Price, 9);
    EXPECT_THAT(left.Get<TestStall>()->Crates, IsEmpty());
    EXPECT_EQ(left.Get<TestStall>()->Sign, left.FindChild("Sign"));

    EXPECT_FALSE(right.IsActive());
    EXPECT_EQ(right.Get<TestStall>()->Sign, market.FindChild("Flag"));
    const SceneObject& apples = right.Get<TestStall>()->Crates.at(0).Picture->Object();
    EXPECT_EQ(apples.Parent(), &right);
    EXPECT_EQ(apples.LocalScale(), (Vec2{2, 2}));
    EXPECT_EQ(apples.LocalPosition(), (Vec2{1, 2}));
}

TEST_F(Templates, ASubclassTakesThePlaceOfWhatTheUsedTemplateHas) {
    templates.Define("Test/Fair", R"({"use": "Test/Stall", "name": "Fair"})");
    // The TestStall arrives through two levels of use. TestBazaar takes over its values, such as
    // Sign, and then applies its own, so Price ends at 9 and a single component is left.
    SceneObject& market = Make(R"({"use": "Test/Fair", "TestBazaar": {"Tents": 4, "Price": 9}})");
    ASSERT_EQ(market.Components().size(), 1u);
    const TestBazaar& bazaar = *market.Get<TestBazaar>();
    EXPECT_EQ(bazaar.Tents, 4);
    EXPECT_EQ(bazaar.Price, 9);
    EXPECT_EQ(bazaar.Sign, market.FindChild("Sign"));
}

TEST_F(Templates, AFaultNamesFileLineAndTheNearestName) {
    const std::pair<std::string, std::string> cases[] = {
        {R"("TestStal": {})", R"(unknown component or key "TestStal"; did you mean "TestStall"?)"},
        {R"("rotaton": 3)", R"(did you mean "rotation"?)"},
        {R"("TestStall": {"Prize": 1})", R"(did you mean "Price"?)"},
        {R"("TestStall": {"Sign": "Sing"})", R"(unknown child "Sing"; did you mean "Sign"?)"},
        {R"("TestStall": {"Crates": [{"Cont": 1}]})", R"(did you mean "Count"?)"},
        {R"("TestStall": {"Crates": [{"Picture": "Sign"}]})", "has no Ombrel::Kit::SpriteView"},
        {R"("TestStall": {"Price": "dear"})", "expected a"},
        {R"("TestStall": {"OnTap": "Sel"})", R"(did you mean "Sell"?)"},
        {R"("change": {"Aples": {}})", R"(did you mean "Apples"?)"},
        {R"("sprite": "crops/feld")", R"(did you mean "crops/field"?)"},
        {R"("children": [{"use": "Samples/Lawm"}])", R"(did you mean "Samples/Lawn"?)"},
        {R"("children": {})", "expected a list"},
    };
    // The member under test stands alone on the third line of the text, so each message has to
    // begin with Bad.json:3:. ElementsAre with one matcher also demands that one mistake yields
    // one message.
    for (const auto& [member, fault] : cases) {
        templates.Define("Bad", "{\"children\": [{},\n{\"use\": \"Test/Stall\",\n" + member + "}\n]}");
        EXPECT_THAT(templates.Check("Bad"), ElementsAre(AllOf(testing::StartsWith("Bad.json:3:"), HasSubstr(fault))));
    }
    templates.Define("Bad", "{\n\"at\": [1, 2,]}");
    EXPECT_THAT(templates.Check("Bad"), ElementsAre(HasSubstr("Bad.json: line 2")));
}

TEST_F(Templates, AFaultyViewIsLoggedAndStillMade) {
    // The view uses itself twice, so unchecked building would double at each level without end. It
    // stops with an error in the log, and the outer object still has its position.
    templates.Define("Loop", R"({"at": [1, 0], "children": [{"use": "Loop"}, {"use": "Loop"}]})");
    EXPECT_EQ(templates.Instantiate("Loop", root, false)->LocalPosition().X, 1);
    EXPECT_THAT(log.Errors(), HasSubstr("Loop.json:1: the view has no end"));
}

TEST_F(Templates, ALaterShorthandMayLeaveAnObjectToTheEarlierOne) {
    // Returning true claims the key, returning false passes it to the earlier "at". The stall is
    // claimed and stays at the origin; Apples has no TestStall and goes to 1, 2. "at" stands
    // before "use" in the text, so the used component must exist before this runs.
    templates.DefineShorthand(
        "at", [](SceneObject& object, const Value&, TemplateReader&) { return object.Get<TestStall>() != nullptr; });
    SceneObject& view = Make(R"({"at": [5, 5], "use": "Test/Stall"})");
    EXPECT_EQ(view.LocalPosition(), Vec2{});
    EXPECT_EQ(view.FindChild("Apples")->LocalPosition(), (Vec2{1, 2}));
}

TEST_F(Templates, CallsOperationsOnTheTargetOrTheNearestAncestor) {
    SceneObject& market = Make(R"({"children": [
        {"use": "Test/Stall", "name": "Left", "TestStall": {"OnTap": {"call": "Sell", "target": "Right", "with": 4}}},
        {"use": "Test/Stall", "name": "Right", "TestStall": {"OnTap": "Close"}}]})");
    SceneObject &left = *market.FindChild("Left"), &right = *market.FindChild("Right");

    left.Get<TestStall>()->OnTap.Invoke(left);
    right.Get<TestStall>()->OnTap.Invoke(*right.FindChild("Sign"));
    EXPECT_EQ(right.Get<TestStall>()->Sold, 4);
    EXPECT_FALSE(right.IsActive());

    // Left has a Sell of its own. With the target gone the call must do nothing rather than fall
    // back to Left, so Sold stays 0.
    right.Destroy();
    left.Get<TestStall>()->OnTap.Invoke(left);
    EXPECT_EQ(left.Get<TestStall>()->Sold, 0);

    // A class has those of its base too.
    SceneObject& bazaar = Make(R"({"TestBazaar": {"OnTap": "Close"}})");
    bazaar.Get<TestBazaar>()->OnTap.Invoke(bazaar);
    EXPECT_FALSE(bazaar.IsActive());
}

TEST_F(Templates, ACopyHasThePresentStateAndItsOwnReferences) {
    SceneObject& market = Make(
        R"({"children": [{"use": "Test/Stall", "TestStall": {"Sign": "Flag", "OnTap": "Close"}}, {"name": "Flag"}]})");
    SceneObject& original = *market.FindChild("Stall");
    const SpriteRef downloaded = Square({1, 2, 3, 255});
    original.Get<TestStall>()->Price = 11;
    original.FindInChildren<SpriteView>()->SetSprite(downloaded);
    // This is the child called Sign, not Flag, to which the stall refers. Flag stays active, which
    // is why the hook of the copy still finds its sign ready.
    original.FindChild("Sign")->SetActive(false);

    // References into the copied tree move to the copy's own children, while one to the outside,
    // such as Flag, stays as it is. The two children counted below show that the copy does not
    // contain another copy.
    SceneObject& copy = CopyOf(original, original);

    const TestStall& stall = *copy.Get<TestStall>();
    EXPECT_EQ(stall.Price, 11);
    EXPECT_TRUE(stall.WasReadyInTime);
    EXPECT_EQ(stall.Sign, market.FindChild("Flag"));
    EXPECT_EQ(stall.OnTap.Operation, "Close");
    EXPECT_EQ(stall.Crates.at(0).Picture->Object().Parent(), &copy);
    EXPECT_EQ(stall.Crates.at(0).Picture->GetSprite(), downloaded);
    EXPECT_FALSE(copy.FindChild("Sign")->IsActive());
    EXPECT_EQ(copy.Children().size(), 2u);
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(Templates, FollowsAChangedFile) {
    ViewTemplates watched(folder.Root());
    int changes = 0;
    const Subscription listening = watched.Changed.On([&] { ++changes; });
    ASSERT_TRUE(files.Write(folder / "Sign.json", R"({"name": "Old"})"));
    // The time is set back an hour so that the second write differs in time even where the file
    // system stores times coarsely.
    std::filesystem::last_write_time(folder / "Sign.json", std::filesystem::file_time_type::clock::now() - 1h);
    EXPECT_EQ(watched.Instantiate("Sign", root)->Name(), "Old");
    watched.ReloadChanged();
    EXPECT_EQ(changes, 0);

    ASSERT_TRUE(files.Write(folder / "Sign.json", R"({"name": "New"})"));
    watched.ReloadChanged();
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(watched.Instantiate("Sign", root)->Name(), "New");
}

TEST_F(Templates, AFolderInSmallLettersOnlySorts) {
    // The folder "trade" drops out of the key, but messages keep the real path. "speed" is there
    // to provoke such a message.
    ASSERT_TRUE(files.Write(folder / "Windows/trade/Port/Crate.json", R"({"name": "Sorted", "speed": 1})"));
    ViewTemplates sorted(folder.Root());
    EXPECT_THAT(sorted.Keys(), testing::ElementsAre("Windows/Port/Crate"));
    EXPECT_THAT(sorted.Check("Windows/Port/Crate"),
                testing::ElementsAre(testing::StartsWith("Windows/trade/Port/Crate.json:1: ")));

    ASSERT_TRUE(files.Write(folder / "Windows/Port/Crate.json", "{}"));
    sorted.ReloadChanged();
    EXPECT_THAT(log.Problems(), testing::HasSubstr("are the same template"));
}

TEST(Components, CanBeMadeBeforeAnythingThatTheyWorkWith) {
    for (const std::string& name : ComponentTypes::Names())
        EXPECT_NO_THROW(EXPECT_TRUE(ComponentTypes::Find(name)->Make())) << name;
}

TEST_F(Templates, EveryViewOfTheGameIsSound) {
    // With an empty list of keys the loop below would pass without checking anything.
    ASSERT_THAT(templates.Keys(), testing::Contains("Scenes/Main"));
    for (const std::string& key : templates.Keys()) EXPECT_THAT(templates.Check(key), IsEmpty());
}

}  // namespace
}  // namespace Ombrel::Kit
