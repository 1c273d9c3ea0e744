// What a designer does in the map editor, on a copy of the content's sources.
#include "kit/base/child_process.h"
#include "kit/device/input.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

/// A path may hold whatever people call their folders.
Path FolderOf(Story& story) { return story.Game().folder / "Ann's (1)"; }

Path SourcesOf(Story& story) { return FolderOf(story) / "content"; }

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
    const Path file = FolderOf(story) / words.Next("a file");
    if (const Result<> written = Files().Write(file, words.Next("a text")); !written)
        throw std::runtime_error(written.error());
}
STORY_VERB("source", WriteFile)

/// The step of the build that turns towns into what the game loads.
void Rebuild(Story& story, Words&) {
    ChildProcess python({"/usr/bin/python3", "-B", SourcesOf(story) / "locations/build.py", FolderOf(story) / "built"},
                        ChildProcess::Errors::Read);
    const std::string said = python.ReadAll();
    if (python.Wait() != 0) throw std::runtime_error("the build refuses the town:\n" + said);
}
STORY_VERB("rebuild", Rebuild)

Finding FileHolds(Story& story, Words& words) {
    const Result<std::string> text = Files().Read(FolderOf(story) / words.Next("a file"));
    const std::string part = words.Next("a text");
    return {text && text->contains(part), text ? "the file holds:\n" + *text : text.error()};
}
STORY_CONDITION("file", FileHolds)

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
