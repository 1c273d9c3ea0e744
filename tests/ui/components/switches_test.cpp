/*
 * Checks components that change looks according to a state: colours, visible objects, button
 * groups, toggles, grey cards and fading sprites. A state picks an entry from a list of values,
 * and the changer applies that entry to its target. The tests set them up in code or through
 * templates, switch states and read the targets back. They also cover repeated states, copies,
 * faulty templates and objects destroyed in the middle of a change.
 */
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "support/canvas_test.h"
#include "ui/components/engine/switches/graphics_material_switcher.h"
#include "ui/components/engine/switches/grayscale_components.h"
#include "ui/components/engine/switches/sprite_renderer_group.h"
#include "ui/components/engine/switches/toggleable_component.h"

namespace Ombrel::Tuppet {
namespace {

// The order matters: a stage is used as an index into the four keys given in the template below.
enum class Stage3 { Early, Middle, Late, Over };

// Holds three kinds of changers as fields, so that a template can fill them by name.
struct ChangersOwner : Component {
    ChangeStatesImplementatCollection<Stage3> Look;
    ViewObjectChangeActive<bool> Pages;
    GroupsHideStates Tools;
};
RECORD(ChangersOwner, Look, Pages, Tools)
COMPONENT(ChangersOwner)

constexpr Color Red{1, 0, 0, 1};
constexpr Color Blue{0, 0, 1, 1};

using Switches = CanvasTest;

TEST_F(Switches, ApplyTheValueOfAStateAndRepeatItOnlyAsTold) {
    Image& image = root.Add<Image>();
    ImageChangeColors<int> colors;
    colors.CurrentImage = image;
    // The position in the list is the state: 0 stands for red and 1 for blue.
    colors.UpdateKeysStates({Red, Blue});
    const auto applies = [&](bool isForcibly) {
        // Wiping the colour first shows whether the call really applied the state or skipped it as
        // already set.
        image.SetColor({});
        colors.SetState(1, isForcibly);
        return image.GetColor() == Blue;
    };
    EXPECT_TRUE(applies(false) && applies(false));
    // With this flag on, setting the same state again does nothing unless the call is forced;
    // before, each call applied it.
    colors.IsApplyForciblyParam = true;
    EXPECT_TRUE(!applies(false) && applies(true));

    // Two colours allow the states 0 and 1. The calls that throw leave the state at 1, as the last
    // check shows.
    EXPECT_THROW(colors.SetState(2), std::out_of_range);
    EXPECT_THROW(colors.SetState(-1), std::out_of_range);
    // While this is off, even a forced call is ignored, so the state stays 1.
    colors.IsActiveInteractableChange = false;
    colors.SetState(0, true);
    EXPECT_EQ(colors.GetState(), 1);
}

TEST_F(Switches, AreSetUpByTheTemplate) {
    // The keys [0, 0, 1, 1] turn four stages into two looks: Over is number 3, its key is 1, and
    // the second colour is blue. The single-object list is switched off here, so its incomplete
    // entry plays no part.
    Show(R"({"name": "Owner", "ChangersOwner": {
        "Look": {"keysState": [0, 0, 1, 1], "isChangeImageColors": true, "isViewObjectTurnSingle": false,
                 "imageChangesColors": [{"currentImage": "A", "keysState": ["red", "blue"]}],
                 "viewObjectTurnSingle": [{"currentButton": "A"}]},
        "Pages": {"keysState": ["A", "B"]},
        "Tools": {"isActiveInteractableChange": false, "_buttonsToHideModeView": ["Tool"]}},
        "children": [{"name": "A", "Image": {}}, {"name": "B", "active": false}, {"name": "Tool", "Button": {}}]})");
    auto& owner = The<ChangersOwner>("Owner");
    owner.Look.SetState(Stage3::Over);
    EXPECT_EQ(The<Image>("A").GetColor(), Blue);

    // True is entry 1, so B is switched on, and A stays on beside it. A reset hides both and
    // returns the state to false.
    owner.Pages.SetState(true);
    EXPECT_TRUE(Named("A").IsActive() && Named("B").IsActive());
    owner.Pages.ResetAllStates();
    EXPECT_FALSE(Named("A").IsActive() || Named("B").IsActive() || owner.Pages.GetState());

    // This group hides its tools even though the interactable change is turned off for it.
    owner.Tools.SetState(false);
    EXPECT_FALSE(Named("Tool").IsActive());
}

TEST_F(Switches, ALampRunsOneActionForEachChangeAndKeepsItsErrors) {
    std::string heard;
    ToggleableDiodCustom lamp;
    // The action for "on" throws. The error goes to the log and not to the caller, or the loop
    // below would end at its first state.
    lamp.SetupStatesActions([](bool) { throw std::runtime_error("blown"); }, [&](bool) { heard += "off "; }, true);
    SetStatesRepository<bool> all;
    all.Setup({&lamp});
    // The second false is no change and runs nothing; the forced one after it runs the action
    // again, hence two times "off".
    for (const bool state : {true, false, false}) all.SetState(state);
    all.SetState(false, true);
    EXPECT_EQ(heard, "off off ");

    lamp.SetState(true);
    EXPECT_THAT(log.Problems(), testing::HasSubstr("blown"));
    log.Clear();
}

TEST_F(Switches, AToggleTellsTheListenersOfItsTemplateAlsoInACopy) {
    SceneObject& canvas = Show(R"({"name": "Mode", "ToggleableComponent": {
        "_listeners": [{"ButtonToggleState": {"_button": "Ok"}},
                       {"TextBindLocalToggleableState": {"bindLocale": "Ok", "keysState": ["wait", "go"]}}],
        "_followers": ["Inner"],
        "changeStatesBehaviour": {"isViewObjectTurnSingle": true,
                                  "viewObjectTurnSingle": {"currentButton": "Inner", "keysState": [true, false]}}},
        "children": [{"name": "Ok", "use": "Common/GreenButton"}, {"name": "Inner", "ToggleableComponent": {}}]})");
    // The copy's listeners and followers have to point at its own button, label and child. The
    // checks at the end look at both sets, since a link back to the first object would change that
    // one instead.
    SceneObject& copy = CopyOf(Named("Mode"), canvas);
    auto& toggle = *copy.Get<ToggleableComponent>();
    int changes = 0;
    const Subscription changed = toggle.OnStateChange.On([&] { ++changes; });
    {
        // This item is destroyed before the toggle changes, so the toggle must not call it any
        // more.
        ButtonToggleState gone;
        toggle.AddItem(gone);
    }
    // Reverting turns false into true. Setting true again is no change, so one signal is heard in
    // total.
    toggle.RevertState();
    toggle.SetState(true);

    EXPECT_EQ(changes, 1);
    EXPECT_TRUE(copy.FindInChildren<Button>()->IsInteractable());
    EXPECT_EQ(copy.FindInChildren<Label>()->Text(), "go");
    EXPECT_TRUE(copy.FindChild("Inner")->Get<ToggleableComponent>()->GetState());
    // Its list is [true, false], so the state true picks false and hides the child. The child's
    // own toggle follows its parent even so.
    EXPECT_FALSE(copy.FindChild("Inner")->IsActive());
    EXPECT_FALSE(The<Button>("Ok").IsInteractable()) << "the original is as it was";
    EXPECT_EQ(The<Label>("Text").Text(), "wait");
}

TEST_F(Switches, AListenerOfAnUnknownClassOrWithoutTheInterfaceIsAFault) {
    templates.Define("Bad", R"({"ToggleableComponent": {"_listeners": [{"Lamp": {}}], "_followers": ["Child"]},
                                "children": [{"name": "Child"}]})");
    // Two faults in one check: the listener's class does not exist, and the child named as a
    // follower lacks the component needed for that.
    EXPECT_THAT(templates.Check("Bad"),
                testing::ElementsAre(testing::HasSubstr("unknown class \"Lamp\""), testing::HasSubstr("has no")));
}

TEST_F(Switches, GreyACardAndGiveItsOwnLookBack) {
    Show(R"({"name": "Card", "use": "Common/GreenButton", "GrayscaleImagesComponent": {},
             "GrayscaleTextFieldsComponent": {},
             "GraphicsMaterialSwitcher": {"_graphicsList": [".", "Text"],
                                          "_materials": [{"isGrey": true, "textColor": "red"}]}})");
    const auto look = [this] {
        return std::tuple(The<Image>("Card").IsGrey(), The<Label>("Text").Material(), The<Label>("Text").GetColor());
    };
    // Kept from before any change, so that both ways of greying can be compared with the card's
    // real look.
    const auto own = look();
    for (auto* grey : Named("Card").GetAll<BaseGrayscaleComponent>()) grey->ApplyGrayscale();
    // Greying takes the label's material away and sets its colour to half grey; cancelling has to
    // bring back both.
    EXPECT_EQ(look(), std::tuple(true, "", Color{0.5f, 0.5f, 0.5f, 1}));
    for (auto* grey : Named("Card").GetAll<BaseGrayscaleComponent>()) grey->CancelGrayscale();
    EXPECT_EQ(look(), own);

    The<GraphicsMaterialSwitcher>("Card").SetMaterial();
    // The switcher greys the image and recolours the text but leaves the material alone, as its
    // entry names none. Passing true restores the card's own look.
    EXPECT_EQ(look(), std::tuple(true, "GreenEdge", Red));
    The<GraphicsMaterialSwitcher>("Card").SetMaterial(true);
    EXPECT_EQ(look(), own);
}

TEST_F(Switches, FadeSpritesInStepsRightToTheEnd) {
    SceneObject& unit = Make(R"({"SpriteRendererGroup": {}, "children": [{"SpriteView": {"_tint": "red"}}]})");
    auto& group = *unit.Get<SpriteRendererGroup>();
    const SpriteView& sprite = *unit.FindInChildren<SpriteView>();

    std::vector<float> seen;
    // Each sample is taken before a step: the alpha goes from 1 to 0.5, and the task is done once
    // it reaches 0, which is why 0 is not in the list.
    for (const Task<> hiding = group.Hide(0.5f, 10); !hiding.IsDone(); Step()) seen.push_back(sprite.Tint().A);
    EXPECT_THAT(seen, testing::ElementsAre(1, 0.5));
    EXPECT_EQ(sprite.Tint().A, 0);
    Await(group.Show(0.05f, 10));
    // The comparison is exact, so the alpha must end at 1 itself and not at a sum of many 0.05
    // that comes close to it.
    EXPECT_EQ(sprite.Tint(), Red);

    Task<> orphan = group.Hide(0.05f, 10);
    // The sprites go while the fade is running. The task still has to end by itself, without
    // error, or the await below would fail.
    unit.Destroy();
    Await(std::move(orphan));
}

}  // namespace

}  // namespace Ombrel::Tuppet
