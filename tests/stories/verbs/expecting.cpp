// Looking, waiting and taking pictures.
#include "kit/canvas/canvas.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/canvas/controls/control.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/canvas/text/shaped_text.h"
#include "kit/device/sound/audio.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/drawable.h"
#include "kit/scene/world/scenery.h"
#include "kit/scene/world/sprite_view.h"
#include "stories/runner/sight.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

// Lets a story check a condition at once, wait for a time or until a condition holds, take a
// picture and allow a warning. The conditions read their words from the front and answer with a
// Finding, whose Seen text becomes the error that Expect or Wait throws. Those about texts,
// colours and sprites search through ShownBelow, and those about two places through PlacesOfTwo.
// The order in which a condition takes its words is the grammar of the stories, so moving a read
// changes what they may say.
constexpr double UsualPatience = 60;

void Expect(Story& story, Words& words) {
    if (const Finding finding = story.Examine(words); !finding.Holds) throw std::runtime_error(finding.Seen);
}
STORY_VERB("expect", Expect)

void Wait(Story& story, Words& words) {
    // Who has waited also looks at what he taps next.
    constexpr double LongestHaste = 0.4;
    if (!words.Take("for")) {
        const double pause = words.Seconds();
        // A pause of up to 0.4 s leaves the haste as the step before has set it: 0.3 keeps it, 0.5
        // ends it before the time runs.
        if (pause > LongestHaste) story.Game().isHasty = false;
        return story.Game().RunSeconds(pause);
    }

    // Examining uses up words, so the condition's beginning is kept, and each new look starts from
    // a copy of it.
    const Words condition = words;
    // This look moves the words past the condition, so that "within" can be read next. It does not
    // end the wait by itself, as RunUntil asks again.
    Finding finding = story.Examine(words);
    const double seconds = words.Take("within") ? words.Seconds() : UsualPatience;
    const auto holds = [&] {
        Words again = condition;
        // The outer finding is overwritten, so that the message after a timeout tells what was
        // seen last and not what was seen first.
        return (finding = story.Examine(again)).Holds;
    };
    if (!story.Game().RunUntil(holds, seconds))
        throw std::runtime_error(Format("after {0} s, {1}", seconds, finding.Seen));
    // Reached only when the condition has held, for a timeout throws above.
    story.Game().isHasty = false;
}
STORY_VERB("wait", Wait)

void Picture(Story& story, Words& words) { story.TakePicture(words.Next("a name")); }
STORY_VERB("picture", Picture)

void Allow(Story& story, Words& words) { story.GetLog().Allow(words.Next("a part of a warning or an error")); }
STORY_VERB("allow", Allow)

Finding IsVisible(Story& story, Words& words) {
    const Result<Target> target = story.FindTarget(words, false);
    return {target.has_value(), target ? "it is visible" : target.error()};
}
STORY_CONDITION("visible", IsVisible)

Finding IsPressable(Story& story, Words& words) {
    const Result<Target> target = story.FindTarget(words, true);
    if (!target) return {false, target.error()};
    // A target may have no object, as a bare point of the screen has none, and an object may have
    // no control. Either counts as pressable, since there is nothing to ask.
    const Control* control = target->Object ? target->Object->FindInParents<Control>() : nullptr;
    if (control && !control->IsUsable()) return {false, "it is not interactable"};
    return {true, "it can be pressed"};
}
STORY_CONDITION("pressable", IsPressable)

Finding IsHeard(Story& story, Words& words) {
    const std::string clip = words.Next("a clip");
    std::string playing;
    bool isHeard = false;
    for (const Ref<Voice>& voice : story.Get<Audio>().Voices()) {
        // Names are gathered after a match too, so the message lists all the voices.
        playing += " " + voice->Name();
        isHeard |= voice->Name() == clip;
    }
    return {isHeard, "these clips play:" + playing};
}
STORY_CONDITION("sound", IsHeard)

/// The running components of this kind at or below the object that the path means.
template <class T>
Result<std::vector<T*>> ShownBelow(Story& story, std::string_view path) {
    // A path that is not found is an error, while an object without such components gives an empty
    // list, and callers tell the two apart.
    const Result<SceneObject*> object = FindShown(story.Game(), path);
    if (!object) return Failure(object.error());
    std::vector<T*> shown = (*object)->FindAllInChildren<T>();
    // What does not run is dropped, or a switched-off label could fulfil a story's wish.
    std::erase_if(shown, [](const T* component) { return !component->IsRunning(); });
    return shown;
}

Finding ShowsText(Story& story, Words& words) {
    const std::string path = words.Next("a path");
    // "contains" is tried only when "key" was not taken, so a key is compared whole.
    const bool isKey = words.Take("key"), isPart = !isKey && words.Take("contains");
    const std::string wanted = words.Next("a text");
    // All the words have been read by now, so an early return for a missing object still leaves
    // Wait at "within".
    const auto labels = ShownBelow<Label>(story, path);
    if (!labels) return {false, labels.error()};

    // Starts as not holding, so an object without labels fails the condition.
    Finding finding{false, path + (labels->empty() ? " shows no text" : " shows")};
    for (const Label* label : *labels) {
        // Without tags, and with the plain space that a story's writer types.
        const std::string plain = ReplaceAll(EncodeUtf8(label->Shaped().Letters), "\u00a0", " ");
        const std::string& text = isKey ? label->TextKey() : plain;
        // One matching label is enough, and the others still go into the message.
        finding.Holds |= isPart ? text.contains(wanted) : text == wanted;
        finding.Seen += Format(" \"{0}\"", text);
    }
    return finding;
}
STORY_CONDITION("text", ShowsText)

Finding IsColoured(Story& story, Words& words) {
    const std::string path = words.Next("a path");
    const std::optional<Color> wanted = Color::Parse(words.Next("a colour"));
    const auto labels = ShownBelow<Label>(story, path);
    if (!labels) return {false, labels.error()};
    // One label of exactly this colour is enough, and an empty list gives false.
    return {std::ranges::any_of(*labels, [&](const Label* label) { return label->GetColor() == wanted; }),
            path + " has no text of that colour"};
}
STORY_CONDITION("coloured", IsColoured)

/// `Picture` is an `Image` of the interface or a `SpriteView` of the map.
template <class Picture>
void LookForSprite(const std::vector<Picture*>& pictures, std::string_view wanted, Finding& finding) {
    for (const Picture* picture : pictures) {
        // A picture may have no sprite, and the lines below read through the pointer.
        if (!picture->GetSprite()) continue;
        // A story may give either the name or the key, but the message lists keys only.
        finding.Holds |= picture->GetSprite()->Name == wanted || picture->GetSprite()->Key == wanted;
        finding.Seen += " " + picture->GetSprite()->Key;
    }
}

Finding ShowsSprite(Story& story, Words& words) {
    const std::string path = words.Next("a path"), wanted = words.Next("a sprite");
    const auto images = ShownBelow<Image>(story, path);
    if (!images) return {false, images.error()};

    Finding finding{false, path + " shows the sprites:"};
    LookForSprite(*images, wanted, finding);
    // Needs no check of its own: the error of ShownBelow can come only from FindShown, which has
    // just found the same path with no frame run in between.
    LookForSprite(*ShownBelow<SpriteView>(story, path), wanted, finding);
    return finding;
}
STORY_CONDITION("sprite", ShowsSprite)

/// Where it lies on the screen, be it a piece of the interface or of the map.
Rect ScreenBoundsOf(GameDriver& game, SceneObject& object) {
    const CanvasRect* rect = object.Get<CanvasRect>();
    // An object with neither a canvas rectangle nor sprites gets an empty Rect.
    const Rect bounds = rect ? rect->WorldBounds() : WorldBoundsOfSprites(object).value_or(Rect());
    // Under a canvas the bounds are taken as screen places already. The others lie on the map and
    // go through the main camera.
    if (object.FindInParents<Canvas>()) return bounds;
    const Camera& camera = *Ref(game.Get<Stage>().GetScenery().MainCamera());
    return {camera.WorldToScreen(bounds.Min), camera.WorldToScreen(bounds.Max)};
}

Result<std::array<Rect, 2>> PlacesOfTwo(Story& story, Words& words) {
    std::array<Rect, 2> places;
    for (Rect& place : places) {
        const Result<SceneObject*> object = FindShown(story.Game(), words.Next("a path"));
        if (!object) return std::unexpected(object.error());
        // Both places are measured in screen coordinates, so a piece of the interface can be
        // compared with one of the map.
        place = ScreenBoundsOf(story.Game(), **object);
    }
    return places;
}

Finding LieApart(Story& story, Words& words) {
    const Result<std::array<Rect, 2>> places = PlacesOfTwo(story, words);
    if (!places) return {false, places.error()};
    const bool isApart = !places->front().Overlaps(places->back());
    return {isApart, isApart ? "they lie apart" : "one lies over the other"};
}
STORY_CONDITION("apart", LieApart)

Finding IsCentred(Story& story, Words& words) {
    constexpr float LargestShift = 2;
    const Result<std::array<Rect, 2>> places = PlacesOfTwo(story, words);
    if (!places) return {false, places.error()};
    // Only the horizontal centres count. With the first at 643 and the second at 640 the shift is
    // 3, which is above 2 and fails, while 638 gives -2 and holds. A negative shift means that the
    // first stands to the left.
    const float shift = places->front().Centre().X - places->back().Centre().X;
    return {std::abs(shift) <= LargestShift, Format("it stands {0} pixels to the right of the middle", shift)};
}
STORY_CONDITION("centred", IsCentred)

Finding CountsObjects(Story& story, Words& words) {
    const std::string path = words.Next("a path");
    // Finding nothing is a count of 0 and not an error, so a story can also ask that there be
    // none.
    const std::size_t count = FindAll(story.Game(), path).size();
    return {words.Compared().Holds(count), Format("there are {0} of {1}", count, path)};
}
STORY_CONDITION("count", CountsObjects)

Finding IsRunning(Story& story, Words&) {
    const bool isRunning = story.Game().IsRunning();
    return {isRunning, isRunning ? "the game is running" : "the game is closed"};
}
STORY_CONDITION("game", IsRunning)

}  // namespace
}  // namespace Ombrel::Tuppet
