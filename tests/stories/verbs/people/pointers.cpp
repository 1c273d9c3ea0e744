// Doing whatever the tutorial shows, without knowing its script.
#include "stories/verbs/people/pointers.h"

#include <random>

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/views/canvas_orders.h"
#include "flow/engine/tutorial/layer/tutorial_overlays.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/canvas_plane.h"
#include "kit/canvas/canvas_planes.h"
#include "kit/device/input.h"
#include "kit/scene/stage.h"
#include "state/engine/progress/tutorials_model.h"
#include "stories/runner/sight.h"
#include "stories/runner/story.h"
#include "tutorial_steps/engine/tools/pointer_tool_controllers.h"
#include "tutorial_steps/game/highlights/tutorial_dialog_window_controller.h"
#include "ui/components/game/highlights/tool_tutorial_presentation_component.h"

namespace Ombrel::Tuppet {
namespace {

/// A tap at `Start`, or a drag from there along `Way`.
struct ShownDeed {
    // The object is set when the deed comes from a button; a deed taken from the shown hand has
    // only a point.
    Target Start;
    // Empty means a tap, and the code below tells the two kinds apart by nothing else.
    std::vector<Vec2> Way;
};

// Looks below an active TutorialCanvas only, and gives null when the canvas is absent or inactive.
// Callers have to test the result.
template <class T>
T* Find(GameDriver& game) {
    const SceneObject* layer = game.Get<Stage>().Root().FindBelow("TutorialCanvas");
    return layer && layer->IsActiveInScene() ? layer->FindInChildren<T>() : nullptr;
}

// The order matters: WhatIsShown takes the first button that can be pressed, so the dialog comes
// before the focus, the copies, the choice and the named buttons.
std::vector<SceneObject*> OfferedButtons(GameDriver& game) {
    std::vector<SceneObject*> buttons;
    if (const auto* dialog = Find<TutorialDialogWindowController>(game)) buttons.push_back(dialog->UsableTrigger());
    if (const auto* focus = Find<TutorialFocus>(game)) buttons.push_back(focus->UsableHole());
    if (const auto* copies = Find<TutorialUIReplicator>(game)) buttons.push_back(copies->UsableButton());
    if (const auto* choice = Find<ChoiseTutorToolController>(game))
        for (const Ref<SceneObject>& button : choice->OfferedButtons()) buttons.push_back(button.Get());
    // Each entry is a path of object names. The quick look uses the part after the last slash,
    // "GoOn" for "TrailPrompt/GoOn", and the whole path is searched only if that name exists.
    for (const std::string_view way :
         {"TrailPrompt/GoOn", "HalvynTrailLocation/GoHome", "Help/TutorialHelpWindow/GotIt"}) {
        // Asked in each frame, and seldom there: a look for the last name alone is quick.
        if (!game.Get<Stage>().Root().FindBelow(way.substr(way.rfind('/') + 1))) continue;
        std::ranges::copy(FindAll(game, way), std::back_inserter(buttons));
    }
    // The sources may answer null when they have nothing to press, and WhatIsShown dereferences
    // each entry without a test.
    std::erase(buttons, nullptr);
    return buttons;
}

/// A window that says why the game can't go on lies over the tutorial, and has to be answered first.
bool IsInTrouble(GameDriver& game) {
    // Judged by whatever lies at the middle of the screen, so a plane of that order which leaves
    // the middle free does not count.
    const SceneObject* hit = game.Get<CanvasPlanes>().HitAt(game.Get<Stage>().ScreenSize() / 2).Object;
    const auto* plane = hit ? hit->FindInParents<CanvasPlane>() : nullptr;
    return plane && plane->Order() == CanvasOrder::Trouble;
}

// Buttons go before the hand. When nothing can be done, the failure names the last button that was
// tried, or says that nothing is pointed at.
Result<ShownDeed> WhatIsShown(GameDriver& game) {
    std::string obstacle = "the tutorial points at nothing";
    for (SceneObject* button : OfferedButtons(game)) {
        const Target target{button->WorldPosition(), button};
        const bool isOnScreen = Rect{{}, game.Get<Stage>().ScreenSize()}.Contains(target.Point);
        // The test for the screen comes first, so CheckUncovered is asked only about points within
        // it.
        if (isOnScreen && CheckUncovered(game, target)) return ShownDeed{target};
        obstacle = "the tutorial points at " + PathOf(*button) + ", which is covered or off the screen";
    }
    const auto* hand = Find<ToolTutorialPresentationComponent>(game);
    // The hand has no object to test for cover, which is why a window of trouble is ruled out
    // separately here. An empty path makes this a tap.
    if (hand && hand->IsShown() && !IsInTrouble(game)) return ShownDeed{{hand->StartPosition()}, hand->Path()};
    return Failure(obstacle);
}

Result<Target> PointerTarget(Story& story, Words&) {
    const Result<ShownDeed> deed = WhatIsShown(story.Game());
    if (!deed) return Failure(deed.error());
    return deed->Start;
}
STORY_TARGET("pointer", PointerTarget)

Finding PointerCondition(Story& story, Words& words) {
    // Both words are optional. With neither, any shown deed satisfies the condition; with "drag",
    // a shown tap fails it.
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
    // The focus has to be shown with some darkness, while the mere presence of a replicator is
    // enough.
    const bool isDark =
        (focus && focus->IsShown() && focus->Darkness() > 0) || Find<TutorialUIReplicator>(story.Game());
    return {isDark, isDark ? "the tutorial darkens the screen" : "the screen is not darkened"};
}
STORY_CONDITION("shade", Shade)

/// The next thing that is shown, once it has come to rest. Nothing when `isOver` comes first.
std::optional<ShownDeed> AwaitDeed(GameDriver& game, FunctionRef<bool()> isOver) {
    // In seconds, and counted anew for each call.
    constexpr double Patience = 30;
    std::optional<ShownDeed> deed;
    // At rest means that two looks in a row find the same point and the same path. With a hand
    // seen at A, then B, then B, the third look is the first to succeed. The very first look never
    // does, as there is nothing to compare it with.
    const auto isAtRest = [&] {
        const Result<ShownDeed> now = WhatIsShown(game);
        const bool isSame = now && deed && deed->Start.Point == now->Start.Point && deed->Way == now->Way;
        // Stored after the comparison, for the next look. A look that finds nothing clears it, so
        // a pointer that vanishes and returns has to come to rest again.
        deed = now ? std::optional(*now) : std::nullopt;
        return isSame;
    };
    // When time runs out, a remembered deed means that the pointer kept moving; without one, a new
    // look supplies the reason.
    if (!game.RunUntil([&] { return isOver() || isAtRest(); }, Patience))
        throw std::runtime_error(deed ? "the pointer never comes to rest" : WhatIsShown(game).error());
    // Asked again because the wait may have ended through isOver with an older deed still
    // remembered, which must not be carried out.
    return isOver() ? std::nullopt : deed;
}

// Waits for a deed at rest and makes it, or returns without touching the screen when isOver holds.
// A hasty tap is made twice in a row; a drag is made once either way.
void DoNext(GameDriver& game, FunctionRef<bool()> isOver, bool isHasty = false) {
    const std::optional<ShownDeed> deed = AwaitDeed(game, isOver);
    if (!deed) return;
    if (deed->Way.empty()) {
        game.Press(deed->Start.Point);
        return isHasty ? game.Press(deed->Start.Point) : void();
    }
    // The finger stays down through the whole path and is lifted only after its last point.
    game.FingerDown(deed->Start.Point);
    for (const Vec2 point : deed->Way) game.MoveFingerTo(point);
    game.FingerUp();
}

/// Follows the tutorial until a condition holds, in the story's manners.
class Follower {
public:
    // Has reads the story's memory through _story, so _story has to be declared before
    // _killsOnEntry, as members are initialised in the order of their declaration.
    Follower(Story& story, const Words& condition, bool kills)
        : _story(story), _game(story.Game()), _condition(condition), _killsOnEntry(kills || Has("killing")) {}

    void Run() {
        // A limit on rounds without a restart. A restart sets the count back, so a long tutorial
        // that is killed at many steps does not run into it.
        constexpr int MostDeeds = 200;
        Listen();
        for (int deeds = 0; !Holds(); ++deeds) {
            if (deeds == MostDeeds) throw std::runtime_error("the tutorial goes round in circles");
            // Passed to everything that waits or touches, so that each of them stops as soon as
            // the condition holds or a kill falls due.
            const auto isOver = [this] { return Holds() || IsKillDue(); };
            // Straying and escaping start without waiting for a deed. Dawdling and reading first
            // wait until one is at rest, and are left out when isOver comes before it.
            if (Has("straying")) Stray(isOver);
            if (Has("escaping")) Escape(isOver);
            if (Has("dawdling") && AwaitDeed(_game, isOver)) Dawdle(isOver);
            if (Has("reading") && AwaitDeed(_game, isOver)) Read(isOver);
            // Does nothing if the manners above have already brought about the end or a kill.
            DoNext(_game, isOver, Has("escaping"));
            if (!IsKillDue()) continue;
            Restart();
            deeds = 0;
        }
    }

private:
    // Manner writes these keys, so a manner set earlier in the story holds for the later follows
    // too.
    bool Has(const std::string& manner) const { return _story.Memory.contains("manner " + manner); }

    bool Holds() const {
        // Examining reads words off the condition, so each look works on a copy and _condition
        // stays whole for the next.
        Words condition = _condition;
        return _story.Examine(condition).Holds;
    }

    /// Empty outside a tutorial, and before its first step.
    std::string EnteredStep() const {
        // The active tutorial is dereferenced only when the saved step exists. Step 2 of "Story"
        // gives "Story-2", which serves both as a key in the memory and as the name of a picture.
        const TutorialsModel& saved = _game.Get<TutorialsModel>();
        return saved.HasStep(saved.Step()) ? Format("{0}-{1}", *saved.Active(), saved.Step()) : "";
    }

    // Inside a step, killing on entry asks only whether this step has been survived before. In all
    // other cases the reported end of a step decides, and that is heard only with the manner
    // "interrupting".
    bool IsKillDue() const {
        if (!_killsOnEntry || EnteredStep().empty()) return _hasStepEnded;
        return !_story.Memory.contains("survived " + EnteredStep());
    }

    // A step is reported only the first time that it ends, and the next is entered some frames later.
    void Listen() {
        if (!Has("interrupting")) return;
        // The flag gathers with |=, so a later event of another kind does not wipe out a step's
        // end that was already heard.
        _stepEnds = _game.Get<SignalBus>().On<GameEventSignal>(
            [this](auto& event) { _hasStepEnded |= event.Eventname == BaseGameEvents::TutorialStep; });
    }

    void Restart() {
        // Noted before the kill, while the model still tells the step. The note is in the story's
        // memory, so a later follow in the same story does not kill at this step again.
        _story.Memory["survived " + EnteredStep()] = 1;
        // The old subscription goes before the game is killed. Listen then takes a new one from
        // the bus of the started game, and the flag is cleared so that one step's end causes one
        // kill.
        _stepEnds.Reset();
        _hasStepEnded = false;
        _game.Kill();
        _game.StartGame();
        Listen();
    }

    void Read(FunctionRef<bool()> isOver) {
        constexpr double Seconds = 1.5;
        // The picture is taken only if the step stays up for the whole time; an end or a kill in
        // between leaves it out.
        if (!_game.RunUntil(isOver, Seconds)) _story.TakePicture(EnteredStep());
    }

    void Dawdle(FunctionRef<bool()> isOver) {
        // Skips three minutes, then lets the game run for up to two seconds so that the effects
        // can show.
        _game.Skip(std::chrono::minutes(3));
        _game.RunUntil(isOver, 2);
    }

    // Begins at once, so that the gap between two steps gets its share, and goes on while the next is shown.
    void Stray(FunctionRef<bool()> isOver) {
        constexpr int Touches = 12, MostFramesBetween = 8;
        // The seed comes from a count in the story's memory, 7919 for the first call and 15838 for
        // the second. Each call strays differently, yet a repeated story strays the same way.
        std::minstd_rand dice(static_cast<unsigned>(++_story.Memory["strays"]) * 7919);
        const auto anywhere = [&] {
            // Each axis gets a share from 0 to 0.999 of the screen, so draws of 250 and 500 give a
            // quarter of the width and half of the height.
            return _game.Get<Stage>().ScreenSize() * Vec2{float(dice() % 1000), float(dice() % 1000)} / 1000;
        };
        // Also stops when no step is entered, so nothing is touched at random outside a tutorial.
        for (int touch = 0; touch < Touches && !isOver() && !EnteredStep().empty(); ++touch) {
            // Of the touches 0 to 11, numbers 1, 5 and 9 press Back, 4 and 10 flick, and the other
            // seven tap.
            if (touch % 4 == 1)
                _game.PressKey(Key::Back);
            else if (touch % 6 == 4)
                _game.Flick(std::array{anywhere(), anywhere()});
            else
                _game.Press(anywhere());
            // Waits from 0 to 7 thirtieths of a second, less if isOver comes first.
            _game.RunUntil(isOver, dice() % MostFramesBetween / 30.0);
        }
    }

    // Every way out of a window, and fingers that open one or lift a building while the next step begins.
    void Escape(FunctionRef<bool()> isOver) {
        constexpr int Attempts = 12;
        std::minstd_rand dice(static_cast<unsigned>(++_story.Memory["escapes"]) * 7919);
        // Picks one of the spots whose names contain the text, and does nothing if there is none.
        // The spots are gathered anew for each press, as windows open and close in between. The
        // finger is lifted even when isOver cuts the hold short.
        const auto press = [&](std::string_view what, double seconds) {
            std::vector<MonkeySpot> spots = AllMonkeySpots(_game);
            std::erase_if(spots, [&](const MonkeySpot& spot) { return !spot.Name.contains(what); });
            if (spots.empty()) return;
            _game.FingerDown(spots[dice() % spots.size()].Point);
            _game.RunUntil(isOver, seconds);
            _game.FingerUp();
        };
        for (int attempt = 0; attempt < Attempts && !isOver() && !EnteredStep().empty(); ++attempt) {
            // One of five ways by chance: Back, a close button, a tap on a unit, a hold of two
            // seconds on a unit, or a tap near the left edge at half height.
            switch (dice() % 5) {
                case 0: _game.PressKey(Key::Back); break;
                case 1: press("Close", 0); break;
                case 2: press("unit ", 0); break;
                case 3: press("unit ", 2); break;
                default: _game.Press(_game.Get<Stage>().ScreenSize() * Vec2{0.01f, 0.5f});
            }
            _game.RunUntil(isOver, dice() % 8 / 30.0);
        }
    }

    Story& _story;
    GameDriver& _game;
    // A copy, so the words of the verb are still unread when Run returns.
    const Words _condition;
    const bool _killsOnEntry;
    bool _hasStepEnded = false;
    Subscription _stepEnds;
};

// Takes one manner and adds it to those already set, so several need several calls. Nothing here
// takes a manner away again.
void Manner(Story& story, Words& words) {
    for (const char* manner : {"killing", "interrupting", "straying", "escaping", "dawdling", "reading"})
        if (words.Take(manner)) return void(story.Memory[Format("manner {0}", manner)] = 1);
    throw std::invalid_argument("expected killing, interrupting, straying, escaping, dawdling or reading");
}
STORY_VERB("manner", Manner)

void Follow(Story& story, Words& words) {
    // Killing makes sense only with a condition to reach, so "until" is required after it.
    const bool kills = words.Take("killing");
    if (kills) words.Require("until");
    if (kills || words.Take("until")) {
        Follower(story, words, kills).Run();
        // The follower read only copies. This reads the condition from the verb's own words, so
        // that they are used up.
        story.Examine(words);
        return;
    }
    // Without a number, one deed is made. The end never comes early here, so a pointer that does
    // not appear in time makes the verb throw.
    for (int left = words.NextIsNumber() ? words.Integer() : 1; left > 0; --left)
        DoNext(story.Game(), [] { return false; });
    if (!words.Take("briefly")) story.Game().Settle();
}
STORY_VERB("follow", Follow)

}  // namespace

bool IsDeedShown(GameDriver& game) { return WhatIsShown(game).has_value(); }

std::string ShownPhrase(GameDriver& game) {
    const auto* dialog = Find<TutorialDialogWindowController>(game);
    if (!dialog) return "";
    // The first bubble that is both shown and has a phrase wins; without a dialog or such a bubble
    // the result is empty.
    for (const TutorialDialogBubble* bubble : dialog->Object().FindAllInChildren<TutorialDialogBubble>())
        if (bubble->IsShown() && bubble->PfraseScheme()) return bubble->PfraseScheme()->Text;
    return "";
}

void DoShownDeed(GameDriver& game) {
    // The wait ends as soon as nothing is shown, so calling this without a deed on the screen
    // returns instead of waiting for one.
    DoNext(game, [&] { return !IsDeedShown(game); });
}

}  // namespace Ombrel::Tuppet
