// What a designer does in the map editor, on a copy of the content's sources.
#include "kit/device/app_events.h"
#include "kit/device/input.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

Path SourcesOf(Story& story) { return story.Game().folder / "content"; }

/// Before `start`, which then opens the editor with the home town.
void Edit(Story& story, Words&) {
    const Path real = std::filesystem::canonical(ContentFolder() / "../../content"), copy = SourcesOf(story);
    std::filesystem::create_directories(copy / "views");
    for (const auto& entry : std::filesystem::directory_iterator(real)) {
        const Path name = entry.path().filename();
        if (name == "locations")
            std::filesystem::copy(entry, copy / name, std::filesystem::copy_options::recursive);
        else if (name != "views")
            std::filesystem::create_symlink(entry, copy / name);
    }
    std::filesystem::copy(real / "views/Tilemap", copy / "views/Tilemap");
    story.Game().options.Edit = copy / "locations/home";
}
STORY_VERB("edit", Edit)

/// After `edit`: a file as a designer has left it.
void WriteFile(Story& story, Words& words) {
    const Path file = story.Game().folder / words.Next("a file");
    if (const Result<> written = Files().Write(file, words.Next("a text")); !written)
        throw std::runtime_error(written.error());
}
STORY_VERB("source", WriteFile)

/// The step of the build that turns towns into what the game loads.
void Rebuild(Story& story, Words&) {
    const std::string command = Format("/usr/bin/python3 -B '{0}/locations/build.py' '{1}' 2>&1",
                                       SourcesOf(story).string(), (story.Game().folder / "built").string());
    std::FILE* output = popen(command.c_str(), "r");
    std::string said;
    for (std::array<char, 4096> line{}; output && std::fgets(line.data(), line.size(), output);) said += line.data();
    if (!output || pclose(output) != 0) throw std::runtime_error("the build refuses the town:\n" + said);
}
STORY_VERB("rebuild", Rebuild)

Finding FileHolds(Story& story, Words& words) {
    const Result<std::string> text = Files().Read(story.Game().folder / words.Next("a file"));
    const std::string part = words.Next("a text");
    return {text && text->contains(part), text ? "the file holds:\n" + *text : text.error()};
}
STORY_CONDITION("file", FileHolds)

void CloseProgram(Story& story, Words&) {
    story.Get<AppEvents>().CloseWindow();
    story.Game().Settle();
}
STORY_VERB("cross", CloseProgram)

void HoldKey(Story& story, Words& words) {
    const std::string name = words.Next("a key");
    const std::map<std::string, Key> keys{
        {"shift", Key::Shift}, {"alt", Key::Alt}, {"F", Key{'F'}}, {"enter", Key::Enter}};
    const bool isDown = !words.Take("up");
    story.Get<Input>().Post(KeyEvent{.Code = keys.at(name), .IsDown = isDown});
    story.Game().RunFrames(2);
}
STORY_VERB("key", HoldKey)

}  // namespace
}  // namespace Ombrel::Tuppet
