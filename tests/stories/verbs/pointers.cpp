// Doing whatever the tutorial shows, without knowing its script.
#include "stories/verbs/pointers.h"

#include "flow/engine/tutorial/layer/tutorial_overlays.h"
#include "kit/scene/stage.h"
#include "state/engine/progress/tutorials_model.h"
#include "stories/runner/sight.h"
#include "stories/runner/story.h"
#include "tutorial_steps/engine/tools/pointer_tool_controllers.h"
#include "tutorial_steps/game/highlights/tutorial_dialog_window_controller.h"
#include "tutorial_steps/game/presentations/tool_tutorial_presentation_component.h"

namespace Ombrel::Tuppet {
namespace {

/// A tap at `Start`, or a drag from there along `Way`.
struct ShownDeed {
    // Holds the object too when a button is shown, but only the point when the hand is.
    Target Start;
    // Empty for a tap; this alone decides between pressing and dragging.
    std::vector<Vec2> Way;
};

// Searches the first TutorialCanvas that is found, and gives null without one, so callers test the
// result.
template <class T>
T* Find(GameDriver& game) {
    const std::vector<SceneObject*> layers = FindAll(game, "TutorialCanvas");
    return layers.empty() ? nullptr : layers.front()->FindInChildren<T>();
}

// Gathers the candidates in order of preference, since WhatIsShown settles for the first that can
// be pressed.
std::vector<SceneObject*> OfferedButtons(GameDriver& game) {
    std::vector<SceneObject*> buttons;
    if (const auto* dialog = Find<TutorialDialogWindowController>(game)) buttons.push_back(dialog->UsableTrigger());
    if (const auto* focus = Find<TutorialFocus>(game)) buttons.push_back(focus->UsableHole());
    if (const auto* copies = Find<TutorialUIReplicator>(game)) buttons.push_back(copies->UsableButton());
    if (const auto* choice = Find<ChoiseTutorToolController>(game))
        for (const Ref<SceneObject>& button : choice->OfferedButtons()) buttons.push_back(button.Get());
    for (SceneObject* prompt : FindAll(game, "TrailPrompt/GoOn")) buttons.push_back(prompt);
    // A source may have nothing usable and answer null, while the loop in WhatIsShown dereferences
    // every entry.
    std::erase(buttons, nullptr);
    return buttons;
}

// Tries the buttons, then the hand, and otherwise fails with the last obstacle met.
Result<ShownDeed> WhatIsShown(GameDriver& game) {
    std::string obstacle = "the tutorial points at nothing";
    for (SceneObject* button : OfferedButtons(game)) {
        const Target target{button->WorldPosition(), button};
        const bool isOnScreen = Rect{{}, game.Get<Stage>().ScreenSize()}.Contains(target.Point);
        // Points off the screen are ruled out before the look for anything that covers them.
        if (isOnScreen && CheckUncovered(game, target)) return ShownDeed{target};
        obstacle = "the tutorial points at " + PathOf(*button) + ", which is covered or off the screen";
    }
    // The hand is taken as it is, without a test for cover; its path is empty when it shows a tap.
    if (const auto* hand = Find<ToolTutorialPresentationComponent>(game); hand && hand->IsShown())
        return ShownDeed{{hand->StartPosition()}, hand->Path()};
    return Failure(obstacle);
}

Result<Target> PointerTarget(Story& story, Words&) {
    const Result<ShownDeed> deed = WhatIsShown(story.Game());
    if (!deed) return Failure(deed.error());
    return deed->Start;
}
STORY_TARGET("pointer", PointerTarget)

Finding PointerCondition(Story& story, Words& words) {
    // Naming neither kind accepts both. Naming one fails only when the other is shown.
    const bool wantsTap = words.Take("tap");
    const bool wantsDrag = words.Take("drag");
    const Result<ShownDeed> deed = WhatIsShown(story.Game());
    if (!deed) return {false, deed.error()};
    const bool isTap = deed->Way.empty();
    return {isTap ? !wantsDrag : !wantsTap, isTap ? "the tutorial asks for a tap" : "the tutorial asks for a drag"};
}
STORY_CONDITION("pointer", PointerCondition)

Finding Shade(Story& story, Words&) {
    const auto* focus = Find<TutorialFocus>(story.Game());
    // A focus counts only while it is shown with a darkness above 0; a replicator counts by being
    // there.
    const bool isDark =
        (focus && focus->IsShown() && focus->Darkness() > 0) || Find<TutorialUIReplicator>(story.Game());
    return {isDark, isDark ? "the tutorial darkens the screen" : "the screen is not darkened"};
}
STORY_CONDITION("shade", Shade)

/// Does the next thing that is shown, once it has come to rest. Nothing when `isOver` comes first.
void DoNext(GameDriver& game, FunctionRef<bool()> isOver) {
    constexpr double Patience = 30;
    std::optional<ShownDeed> deed;
    // Compares this look with the one before, so a deed has to be seen twice in a row, unmoved.
    // Seen at A, B and B, it is at rest on the third look.
    const auto isAtRest = [&] {
        const Result<ShownDeed> now = WhatIsShown(game);
        const bool isSame = now && deed && deed->Start.Point == now->Start.Point && deed->Way == now->Way;
        // An empty look forgets the deed, and the comparison starts afresh.
        deed = now ? std::optional(*now) : std::nullopt;
        return isSame;
    };
    // A deed still remembered at the timeout was moving; with none, the error tells why nothing
    // could be done.
    if (!game.RunUntil([&] { return isOver() || isAtRest(); }, Patience))
        throw std::runtime_error(deed ? "the pointer never comes to rest" : WhatIsShown(game).error());
    // The end goes before the deed, even if both came in the same frame.
    if (isOver()) return;
    if (deed->Way.empty()) return game.Press(deed->Start.Point);

    game.FingerDown(deed->Start.Point);
    for (const Vec2 point : deed->Way) game.MoveFingerTo(point);
    game.FingerUp();
}

/// Empty outside a tutorial, and before its first step.
std::string EnteredStep(GameDriver& game) {
    const TutorialsModel& saved = game.Get<TutorialsModel>();
    // HasStep is asked first, so the active tutorial is dereferenced only when there is a step to
    // name. Step 2 of "Story" gives "Story 2".
    return saved.HasStep(saved.Step()) ? Format("{0} {1}", *saved.Active(), saved.Step()) : "";
}

void Follow(Story& story, Words& words) {
    constexpr int MostDeeds = 200;
    const bool kills = words.Take("killing");
    if (kills) words.Require("until");
    // Without a condition, makes the given number of deeds, or one, and settles unless told
    // "briefly".
    if (!kills && !words.Take("until")) {
        for (int left = words.NextIsNumber() ? words.Integer() : 1; left > 0; --left)
            DoNext(story.Game(), [] { return false; });
        if (!words.Take("briefly")) story.Game().Settle();
        return;
    }

    const auto holds = [&] {
        // Examining uses words up, so each look gets its own copy.
        Words condition = words;
        return story.Examine(condition).Holds;
    };
    // Begins with the empty name, so that being outside any step never calls for a kill. The set
    // lasts for this one call.
    std::set<std::string> survived{""};
    const auto isKillDue = [&] { return kills && !survived.contains(EnteredStep(story.Game())); };
    for (int deeds = 0; !holds(); ++deeds) {
        if (deeds == MostDeeds) throw std::runtime_error("the tutorial goes round in circles");
        // Stops waiting when a new step is entered, so the kill falls before that step's deed is
        // made.
        DoNext(story.Game(), [&] { return holds() || isKillDue(); });
        if (!isKillDue()) continue;
        // Noted before the kill, while the step can still be read. After the restart the same step
        // no longer asks for a kill, and the following can go on.
        survived.insert(EnteredStep(story.Game()));
        story.Game().Kill();
        story.Game().StartGame();
        // Progress was made, so the limit on rounds starts over.
        deeds = 0;
    }
    // The loop read only copies; this reads the condition from the verb's own words.
    story.Examine(words);
}
STORY_VERB("follow", Follow)

}  // namespace

bool IsDeedShown(GameDriver& game) { return WhatIsShown(game).has_value(); }

void DoShownDeed(GameDriver& game) {
    // Gives up as soon as nothing is shown, instead of waiting for a deed to appear.
    DoNext(game, [&] { return !IsDeedShown(game); });
}

}  // namespace Ombrel::Tuppet
