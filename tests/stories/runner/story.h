#pragma once

#include "stories/runner/game_driver.h"
#include "stories/runner/log_watch.h"
#include "stories/runner/vocabulary.h"
#include "stories/runner/words.h"

namespace Ombrel::Tuppet {

struct StoryOptions {
    /// Names the story in failures, and by its stem its pictures.
    Path File = "story";
    /// Without a folder no pictures are drawn.
    Path Pictures;
    /// Where the picture of a failure goes; none without a folder.
    Path FailurePictures;
    std::string Language = "en";
    int Width = 1280;
    int Height = 720;
    /// Hears each line before it is played.
    std::function<void(int number, std::string_view line)> OnLine;
};

/// One story as it is played, line by line. tests/stories/README.md has the language; vocabulary.h shows how it grows.
class Story {
public:
    /// A finger waits so long for a target that is still on its way.
    static constexpr double SecondsForTarget = 3;

    explicit Story(StoryOptions options);

    /// A whole text, and then `Finish`. Failures read "FILE:LINE: the line", with the reason below.
    Result<> Play(std::string_view text);
    Result<> PlayLine(std::string_view line);
    /// The lines of another file, which is named from this story's folder. Throws at the first that fails.
    void Include(const Path& file);
    /// Quits the game, which must not complain either.
    Result<> Finish();

    struct PlayedLine {
        std::string Text;
        /// The game's clock after it.
        DateTime End;
    };
    const std::vector<PlayedLine>& Played() const { return _played; }

    // ---- For verbs, conditions and targets

    /// The verb that comes next, with its words.
    void Perform(Words& words);

    GameDriver& Game() { return _game; }
    LogWatch& GetLog() { return _log; }
    const StoryOptions& Options() const { return _options; }

    template <class T>
    T& Get() {
        return _game.Get<T>();
    }

    /// Reads a target, and waits for it to be seen or also to be free to press. Both throw when it does not come.
    Target ShownTarget(Words& words) { return AwaitTarget(words, false); }
    Target PressableTarget(Words& words) { return AwaitTarget(words, true); }
    /// As it is in this frame.
    Result<Target> FindTarget(Words& words, bool isForPress);

    /// Reads a condition, which "no" may turn round.
    Finding Examine(Words& words);

    void TakePicture(std::string_view name);

    /// Numbers that verbs keep for later lines, such as the amounts that "+2" counts from.
    std::map<std::string, std::int64_t> Memory;

private:
    Result<> PlayLines(std::string_view text);
    std::string Faults();
    Target AwaitTarget(Words& words, bool isForPress);
    Result<> Fail(std::string_view line, std::string_view reason);
    Path SavePicture(const Path& folder, std::string_view name);

    StoryOptions _options;
    int _lineNumber = 0;
    int _picturesTaken = 0;
    std::vector<PlayedLine> _played;
    LogWatch _log;
    GameDriver _game;
};

}  // namespace Ombrel::Tuppet
