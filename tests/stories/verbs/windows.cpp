// Windows, and views that a story puts on the screen by themselves.
#include "core/engine/signals/window_signals.h"
#include "kit/base/records/json.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/canvas.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/template_reader.h"
#include "kit/scene/templates/view_templates.h"
#include "stories/runner/story.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {
namespace {

constexpr double SecondsToOpen = 10;
constexpr auto ShownViewsName = "ShownViews";

/// "Name=value": the value as JSON where it is that, else as a text.
void ReadOption(const std::string& word, Value::Map& options) {
    // The first sign splits the word, so "A=b=c" sets A to the text "b=c". "Count=3" gives the
    // number 3, while "Title=Hello" is no JSON and stays a text.
    const std::size_t sign = word.find('=');
    if (sign == word.npos) throw std::invalid_argument(Format("write \"{0}\" as Name=value", word));
    const std::string text = word.substr(sign + 1);
    options.Set(word.substr(0, sign), ParseJson(text).value_or(Value(text)));
}

// An empty name asks whether any window is open. The second part lists the open windows whether or
// not the first holds, and Open and Close use it as the text of their errors.
Finding FindWindow(Story& story, std::string_view name) {
    std::vector<std::string> open;
    for (const OpenedWindow& window : story.Get<IWindowManager>().Model().OpenedWindows) open.push_back(window.Name);
    return {name.empty() ? !open.empty() : std::ranges::count(open, name) > 0,
            open.empty() ? "no window is open" : "open is " + Join(open, ", ")};
}

void Open(Story& story, Words& words) {
    const std::string name = words.Next("a window");
    const auto params = std::make_shared<BaseWindowParams>();
    // The two words are looked for in this order, ahead of the options. When both are given,
    // "hiding" decides, since it is assigned last.
    if (words.Take("popup")) params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
    if (words.Take("hiding")) params->WindowBehaviourType = TypeOf<HideOtherWindowBehaviour>();
    while (!words.AtEnd()) ReadOption(words.Next("an option"), params->SpecialOptions);

    story.Get<SignalBus>().Fire(OpenWindowSignal{name, params});
    // The signal only asks for the window, so the game runs on until the model lists it, for at
    // most SecondsToOpen. A window of that name that was open before satisfies the wait as well.
    if (!story.Game().RunUntil([&] { return FindWindow(story, name).Holds; }, SecondsToOpen))
        throw std::runtime_error("it does not open: " + FindWindow(story, name).Seen);
    story.Game().Settle();
}
STORY_VERB("open", Open)

void Close(Story& story, Words& words) {
    const std::string name = words.Next("a window");
    // Checked before the signal is fired, so that closing a window that is not open fails the
    // story and tells which ones are.
    if (const Finding found = FindWindow(story, name); !found.Holds) throw std::runtime_error(found.Seen);
    story.Get<SignalBus>().Fire(CloseWindowSignal{name});
    story.Game().Settle();
}
STORY_VERB("close", Close)

Finding IsWindowOpen(Story& story, Words& words) {
    // The word "within" is only peeked at and stays for whoever reads on. Both "window" alone and
    // "window within ..." therefore ask for any window.
    return FindWindow(story, words.AtEnd() || words.Peek() == "within" ? "" : words.Next("a window"));
}
STORY_CONDITION("window", IsWindowOpen)

void Hide(Story& story, Words&) {
    if (SceneObject* shown = story.Get<Stage>().Root().FindChild(ShownViewsName)) shown->Destroy();
}
STORY_VERB("hide", Hide)

std::string ReadViewKey(ViewTemplates& templates, Words& words) {
    std::string key = words.Next("a view");
    // A word that begins with a brace is a template itself. It is defined under "View", over the
    // one given before, and std::exchange hands over the text while the key becomes that name.
    if (key.starts_with('{')) templates.Define("View", std::exchange(key, "View"));
    if (!templates.Has(key)) throw std::invalid_argument(UnknownName("view", key, templates.Keys()));
    return key;
}

void Show(Story& story, Words& words) {
    ViewTemplates& templates = story.Get<ViewTemplates>();
    const std::string key = ReadViewKey(templates, words);
    // The key is read first, so an unknown name throws while the earlier view is still on the
    // screen.
    Hide(story, words);

    SceneObject& shown = story.Get<Stage>().Root().AddChild(ShownViewsName);
    SceneObject* view = templates.Instantiate(key, shown, false);
    if (!view) throw std::runtime_error("it cannot be made");
    // A view with a CanvasRect needs a canvas above it, unless it brings a Canvas or an
    // IDrawsBranch of its own. Other views stay directly below the shown object.
    if (view->Get<CanvasRect>() && !view->Get<Canvas>() && !view->Get<IDrawsBranch>()) {
        // Over the HUD, and beneath the windows and hints that the view may open.
        SceneObject& canvas = shown.AddChild("Canvas");
        canvas.Add<Canvas>().SetOrder(story.Get<IWindowManager>().GUI().Order() - 1);
        view->SetParent(canvas);
    }
    // Switched on only after the move, so that the view is already below its final parent when it
    // becomes active.
    view->SetActive(true);
    story.Game().Settle();
}
STORY_VERB("show", Show)

}  // namespace
}  // namespace Ombrel::Tuppet
