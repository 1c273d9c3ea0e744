// What a player does with fingers and keys.
#include "kit/canvas/controls/input_field.h"
#include "kit/device/app_events.h"
#include "kit/device/input.h"
#include "kit/scene/stage.h"
#include "stories/runner/sight.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

// Turns the steps of a story into the input of fingers, a mouse and keys. A step finds its target,
// sends its input through the game driver or straight to Input, and in most cases ends in
// SettleUnlessBrief. Tap, Hold and Drag lift the finger themselves, while "press", "move" and
// "release" spread one gesture over several steps. Distances are written for StoryScreen and
// scaled to the real screen.
constexpr double UsualHold = 1;
constexpr Vec2 StoryScreen{1280, 720};

/// With "briefly" at its end, a step leaves the game one frame after the finger has gone, and the next one is hasty.
void SettleUnlessBrief(Story& story, Words& words) {
    // Set either way, so that the haste which TapAgain and TapOn switch on ends with the step
    // unless "briefly" asks for it.
    story.Game().isHasty = words.Take("briefly");
    if (!story.Game().isHasty) story.Game().Settle();
}

// The braces matter: they fix the order of reading from left to right, so X is taken before Y.
Vec2 ReadPoint(Words& words) { return {words.Number(), words.Number()}; }

/// Windows grow and shrink with the screen, and what a story says of distances does so too.
float ScaleOf(Story& story) {
    const Vec2 screen = story.Get<Stage>().ScreenSize();
    // The smaller ratio counts: a screen of 1920 by 720 gives min(1.5, 1) = 1, and one of 2560 by
    // 1440 gives 2.
    return std::min(screen.X / StoryScreen.X, screen.Y / StoryScreen.Y);
}

Vec2 ReadStretch(Story& story, Words& words) { return ReadPoint(words) * ScaleOf(story); }

/// Follows "to TARGET" and "by DX DY", as many as there are. Each target is looked for when its turn has come.
void FollowWay(Story& story, Words& words) {
    // A step that names no way at all fails here instead of passing without a move.
    if (words.Peek() != "by" && words.Peek() != "to") words.Require("to");
    // A "by" starts from where the pointer is at that moment, so several of them add up.
    while (true) {
        if (words.Take("to"))
            story.Game().MoveFingerTo(story.ShownTarget(words).Point);
        else if (words.Take("by"))
            story.Game().MoveFingerTo(story.Get<Input>().PointerPosition() + ReadStretch(story, words));
        else
            return;
    }
}

/// A hasty second tap meets whatever has come under the finger meanwhile, and may become a drag.
void TapAgain(Story& story, Words& words, Vec2 place) {
    constexpr double HastySeconds = 0.3;
    story.Game().isHasty = true;
    story.Game().RunSeconds(words.Take("after") ? words.Seconds() : HastySeconds);
    // The stretch is measured from the place of the first tap.
    story.Game().FingerDown(words.Take("by") ? place + ReadStretch(story, words) : place);
    if (words.Take("for")) story.Game().RunSeconds(words.Seconds());
    // Only peeked at, because FollowWay reads the "to" itself. A "by" at this point has already
    // been taken as the shift of the second tap.
    if (words.Peek() == "to") FollowWay(story, words);
    story.Game().FingerUp();
}

/// As steadily as one who wants many of the same.
void TapOn(Story& story, Words& words, Vec2 place) {
    constexpr int FramesDown = 3;
    // The time reckoned for one press: the frames with the finger down and one more.
    constexpr double Down = (FramesDown + 1.0) / Application::HeadlessFramesPerSecond;
    story.Game().isHasty = true;
    // Tap has already made the first one, so "5 times" leaves 4, and "1 times" leaves none.
    int left = words.Integer() - 1;
    words.Require("times");
    words.Require("every");
    // The press is part of the interval. Taking it off the pause keeps the time from one tap to
    // the next at what "every" says.
    for (const double pause = words.Seconds() - Down; left > 0; --left) {
        story.Game().RunSeconds(pause);
        story.Game().Press(place, FramesDown);
    }
}

void Tap(Story& story, Words& words) {
    // Found once. The later taps of this step go to the same point, even if the target has moved
    // away.
    const Vec2 place = story.PressableTarget(words).Point;
    if (words.Take("slipping"))
        story.Game().Flick(std::array{place, place + ReadStretch(story, words)});
    else
        story.Game().Press(place);
    if (words.Take("twice")) TapAgain(story, words, place);
    // A number after the target is the sign for a row of taps, as in "5 times every 0.5", and
    // TapOn reads it.
    if (words.NextIsNumber()) TapOn(story, words, place);
    SettleUnlessBrief(story, words);
}
STORY_VERB("tap", Tap)

void Hold(Story& story, Words& words) {
    story.Game().FingerDown(story.PressableTarget(words).Point);
    story.Game().RunSeconds(words.Take("for") ? words.Seconds() : UsualHold);
    story.Game().FingerUp();
    SettleUnlessBrief(story, words);
}
STORY_VERB("hold", Hold)

void Drag(Story& story, Words& words) {
    story.Game().FingerDown(story.PressableTarget(words).Point);
    // The finger rests on the target before it starts to move.
    if (words.Take("after")) story.Game().RunSeconds(words.Seconds());
    FollowWay(story, words);
    story.Game().FingerUp();
    SettleUnlessBrief(story, words);
}
STORY_VERB("drag", Drag)

void Flick(Story& story, Words& words) {
    std::vector<Vec2> way{story.PressableTarget(words).Point};
    words.Require("by");
    do {
        // Each "by" continues from the last point, so the stretches form a path. At least one is
        // needed.
        way.push_back(way.back() + ReadStretch(story, words));
    } while (words.Take("by"));
    story.Game().Flick(way);
    SettleUnlessBrief(story, words);
}
STORY_VERB("flick", Flick)

void Press(Story& story, Words& words) { story.Game().FingerDown(story.PressableTarget(words).Point); }
STORY_VERB("press", Press)

STORY_VERB("move", FollowWay)

void Release(Story& story, Words& words) {
    story.Game().FingerUp();
    SettleUnlessBrief(story, words);
}
STORY_VERB("release", Release)

/// A mouse on its way, with no button down.
void Hover(Story& story, Words& words) {
    constexpr int Frames = 12;
    const Vec2 from = story.ShownTarget(words).Point;
    words.Require("to");
    const Vec2 to = story.ShownTarget(words).Point;
    // Both ends are included, which makes 13 moves with one frame each, from the first target at 0
    // to the second at 12.
    for (int frame = 0; frame <= Frames; ++frame) {
        const Vec2 place = Lerp(from, to, static_cast<float>(frame) / Frames);
        story.Get<Input>().Post(PointerEvent{PointerPhase::Move, place, PointerEvent::Mouse});
        story.Game().RunFrames(1);
    }
    SettleUnlessBrief(story, words);
}
STORY_VERB("hover", Hover)

void Pinch(Story& story, Words& words) {
    const float factor = words.Number();
    // Written as a negation so that a factor which is not a number is refused too.
    if (!(factor > 0)) throw std::invalid_argument("a pinch has a factor above 0");
    const Vec2 centre = words.Take("on") ? story.PressableTarget(words).Point : story.Get<Stage>().ScreenSize() / 2;
    story.Game().Pinch(centre, factor, words.Take("after") ? words.Seconds() : 0);
    SettleUnlessBrief(story, words);
}
STORY_VERB("pinch", Pinch)

/// Goes only where it is told to, whatever the other finger does.
void Thumb(Story& story, Words& words) {
    constexpr int Id = 7;
    auto& input = story.Get<Input>();
    // Whether the thumb is down is read from the input itself, so nothing has to be remembered
    // between steps.
    const auto thumb = std::ranges::find(input.Presses(), Id, &Press::Id);
    if (words.Take("up")) {
        if (thumb == input.Presses().end()) throw std::runtime_error("no thumb is down");
        // Lifted where it last was, so that letting go does not move it.
        input.Post(PointerEvent{PointerPhase::Up, thumb->Position, Id});
    } else if (words.Take("to")) {
        input.Post(PointerEvent{PointerPhase::Move, story.ShownTarget(words).Point, Id});
    } else {
        input.Post(PointerEvent{PointerPhase::Down, story.ShownTarget(words).Point, Id});
    }
    // One frame lets the game take in the event. There is no settling here, as the other finger
    // may be in the middle of a gesture.
    story.Game().RunFrames(1);
}
STORY_VERB("thumb", Thumb)

void Back(Story& story, Words& words) {
    story.Game().PressKey(Key::Back);
    SettleUnlessBrief(story, words);
}
STORY_VERB("back", Back)

void CloseProgram(Story& story, Words& words) {
    story.Get<AppEvents>().CloseWindow();
    SettleUnlessBrief(story, words);
}
STORY_VERB("cross", CloseProgram)

void Type(Story& story, Words& words) {
    const Ref<InputField> field = EditedField(story.Game());
    if (!field) throw std::runtime_error("no field is being edited: tap one first");

    // Backspace removes what stands before the cursor, so the cursor goes to the end first.
    story.Game().PressKey(Key::End);
    // Counts letters and not bytes: "é" is two bytes in UTF-8 but takes one Backspace.
    for (std::size_t letters = DecodeUtf8(field->Text()).size(); letters > 0; --letters)
        story.Game().PressKey(Key::Backspace);
    story.Game().Type(words.Next("a text"));
    if (words.Take("enter")) story.Game().PressKey(Key::Enter);
    SettleUnlessBrief(story, words);
}
STORY_VERB("type", Type)

Result<Target> PixelAt(Vec2 point, Vec2 screen) {
    if (!Rect::FromSize({}, screen).Contains(point)) return Failure("is off the screen");
    return Target{point};
}

// Takes pixels of the real screen, without the scaling of "at".
Result<Target> Pixel(Story& story, Words& words) { return PixelAt(ReadPoint(words), story.Get<Stage>().ScreenSize()); }
STORY_TARGET("pixel", Pixel)

Result<Target> ScreenPoint(Story& story, Words& words) {
    const Vec2 screen = story.Get<Stage>().ScreenSize();
    // Keeps the distance from the middle. On a screen of 2560 by 1440, "at 740 360" lies 100 to
    // the right of the middle, doubled to 200, which gives 1480 and 720.
    return PixelAt(screen / 2 + (ReadPoint(words) - StoryScreen / 2) * ScaleOf(story), screen);
}
STORY_TARGET("at", ScreenPoint)

Result<Target> WorldPoint(Story& story, Words& words) { return PlaceOnMap(story.Game(), ReadPoint(words)); }
STORY_TARGET("world", WorldPoint)

}  // namespace
}  // namespace Ombrel::Tuppet
