/*
 * Plays a story's text against one game and reports what goes wrong. The text is split into lines,
 * each line into words, and the first word picks the registered verb that takes the rest. Verbs
 * fail by throwing; `PlayLine` catches that and returns a failure, so the first bad line ends the
 * text. `Include` sends another file the same way, with the same game, log and list of played
 * lines.
 */
#include "stories/runner/story.h"

#include <fstream>

#include "kit/canvas/layout/layout_rule.h"
#include "kit/device/app_events.h"
#include "kit/device/pictures/bitmap.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/template_reader.h"
#include "stories/runner/sight.h"

namespace Ombrel::Tuppet {
namespace {

template <class Function>
Function Named(std::string_view kind, const std::string& name) {
    const auto& table = Registered<Function>();
    if (table.contains(name)) return table.at(name);
    const auto names = std::views::keys(table);
    throw std::invalid_argument(UnknownName(kind, name, std::vector<std::string>(names.begin(), names.end())));
}

Result<Target> Checked(GameDriver& game, Result<Target> target, bool isForPress) {
    // A target that has already failed skips this check and keeps its own error.
    const Result<> uncovered = target && isForPress ? CheckUncovered(game, *target) : Result<>();
    return uncovered ? target : Failure(uncovered.error());
}

}  // namespace

Story::Story(StoryOptions options) : _options(std::move(options)) {
    _game.language = _options.Language;
    _game.isWatched = !_options.Pictures.empty();
    _game.options.Width = _options.Width;
    _game.options.Height = _options.Height;
}

Result<> Story::Play(std::string_view text) {
    const Result<> played = PlayLines(text);
    return played ? Finish() : played;
}

void Story::Include(const Path& file) {
    const Path path = _options.File.parent_path() / file;
    std::ifstream lines(path);
    if (!lines) throw std::invalid_argument("there is no file " + path.string());

    // Meanwhile failures name the other file and count its lines, and what it includes is sought
    // from its own folder. Both values are put back before the throw, so the outer report names
    // the including line and holds the inner one.
    const Path ownFile = std::exchange(_options.File, path);
    const int ownLine = std::exchange(_lineNumber, 0);
    const Result<> played = PlayLines(std::string(std::istreambuf_iterator<char>(lines), {}));
    _options.File = ownFile;
    _lineNumber = ownLine;
    if (!played) throw std::runtime_error(played.error());
}

Result<> Story::PlayLines(std::string_view text) {
    const std::vector<std::string> lines = Split(text, '\n');
    for (std::size_t next = 0; next < lines.size();) {
        // Lines that begin with two spaces are joined on before words are read, so a comment
        // swallows them too.
        std::string line = lines[next++];
        while (next < lines.size() && lines[next].starts_with("  ")) line += lines[next++];
        if (const Result<> played = PlayLine(line); !played) return played;
        _lineNumber = static_cast<int>(next);
    }
    return {};
}

Result<> Story::PlayLine(std::string_view line) {
    ++_lineNumber;
    const std::size_t playedBefore = _played.size();
    try {
        Words words(line);
        if (words.AtEnd()) return {};
        if (_options.OnLine) _options.OnLine(_lineNumber, line);
        Perform(words);
        // It stands for all that it has included.
        _played.resize(playedBefore);
        // Kept before the checks below, so a line that only they object to is among the played
        // ones, while one that threw is not.
        _played.push_back({std::string(line), _game.Now()});
    } catch (const std::exception& error) {
        return Fail(line, Trim(Format("{0}\n{1}", error.what(), _log.TakeFaults())));
    }
    const std::string faults = Faults();
    return faults.empty() ? Result<>() : Fail(line, faults);
}

void Story::Perform(Words& words) {
    Named<Verb>("verb", words.Next("a verb"))(*this, words);
    words.RequireEnd();
    if (_game.IsRunning() && Get<AppEvents>().IsQuitRequested()) _game.Quit();

    // A window opens after its frame's layout, and nobody sees it before that of the next.
    if (_game.IsRunning()) Get<LayoutQueue>().ApplyAll();
}

std::string Story::Faults() {
    std::vector<std::string> faults;
    if (_game.IsRunning())
        for (const auto& [name, check] : Registered<StandingCheck>()) faults.push_back(check(_game));
    faults.push_back(_log.TakeFaults());
    // Quiet checks give empty texts. Three of them would join to two line breaks, which `PlayLine`
    // would take for a fault.
    std::erase(faults, "");
    return Join(faults, "\n");
}

Result<> Story::Finish() {
    _game.Quit();
    std::string faults = _log.TakeFaults();
    for (const std::string& text : _log.Unused()) faults += Format("\n\"{0}\" was allowed, but never logged", text);
    return faults.empty() ? Result<>() : Fail("the end of the story", Trim(faults));
}

Result<> Story::Fail(std::string_view line, std::string_view reason) {
    std::string report(reason);
    if (_game.IsRunning() && !_options.FailurePictures.empty())
        report += "\npicture: " + SavePicture(_options.FailurePictures, "failure").string();
    return Failure(Format("{0}:{1}: {2}\n    {3}", _options.File.string(), _lineNumber, Trim(line),
                          ReplaceAll(report, "\n", "\n    ")));
}

Result<Target> Story::FindTarget(Words& words, bool isForPress) {
    const std::string name = words.Next("a target");
    Result<Target> target = Failure("is not on the stage, or is switched off");
    if (Registered<TargetKind>().contains(name)) {
        target = Checked(_game, Registered<TargetKind>().at(name)(*this, words), isForPress);
    } else {
        // Objects may share a name: the first that passes wins. If none does, the last one's
        // reason is reported.
        for (SceneObject* object : FindAll(_game, name))
            if ((target = Checked(_game, PlaceOf(_game, *object), isForPress))) break;
    }
    return target ? target : Failure(name + " " + target.error());
}

Target Story::AwaitTarget(Words& words, bool isForPress) {
    // Each attempt reads the target afresh from this copy, and leaves `words` behind it, where the
    // caller reads on.
    const Words start = words;
    Result<Target> target;
    const auto isFound = [&] { return (target = FindTarget(words = start, isForPress)).has_value(); };
    if (!_game.RunUntil(isFound, SecondsForTarget)) throw std::runtime_error(target.error());

    // Whoever looks before he taps also sees where a button comes to rest.
    const auto isSeen = [&] { return isFound() && !_game.IsButtonResting(target->Point); };
    // Running out of time here is no failure: a button that never rests is returned all the same.
    // But each look searches anew and may lose the target, hence the check that follows.
    if (isForPress && !_game.isHasty) _game.RunUntil(isSeen, SecondsForTarget);
    if (!target) throw std::runtime_error(target.error());
    return *target;
}

Finding Story::Examine(Words& words) {
    const bool isDenied = words.Take("no");
    Finding finding = Named<Condition>("condition", words.Next("a condition"))(*this, words);
    finding.Holds ^= isDenied;
    return finding;
}

void Story::TakePicture(std::string_view name) {
    if (!IsSafeRelativePath(name) || name.contains('/')) throw std::invalid_argument("a picture's name is one word");
    if (!_game.IsRunning()) throw std::runtime_error("the game is not running");
    // In farm.txt, the first picture "gate" in English becomes farm-01-gate-en.png. The count runs
    // on through included files, though their pictures begin with their own file's name.
    if (!_options.Pictures.empty()) SavePicture(_options.Pictures, Format("{0:00}-{1}", ++_picturesTaken, name));
}

Path Story::SavePicture(const Path& folder, std::string_view name) {
    // A label whose size has changed since the last picture is sharp only when it is drawn a second time.
    Get<Stage>().TakePicture();
    const Path file = folder / Format("{0}-{1}-{2}.png", _options.File.stem().string(), name, _options.Language);
    // Logged, not thrown, so that `Fail` can still finish its report.
    if (const Result<> saved = Get<Stage>().TakePicture().SavePng(file); !saved) Log::Error(saved.error());
    return file;
}

}  // namespace Ombrel::Tuppet
