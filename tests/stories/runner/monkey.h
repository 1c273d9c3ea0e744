#pragma once

#include "kit/base/random.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {

struct MonkeyPlan {
    int Seed = 1;
    int Steps = 1000;
    /// Without one, as a new player.
    std::optional<int> Level;
    /// The server goes away, fails, loses answers and is late at any time, and is well again before each `leave`.
    bool IsServerFaulty = false;
};

/// Plays at random. It does nothing but make up lines and have the story play them, so those lines replay it.
class Monkey {
public:
    /// `write` hears each line before it is played: a crash loses none. Comments tell of each window and each game
    /// event that comes for the first time.
    Monkey(Story& story, MonkeyPlan plan, std::function<void(const std::string&)> write);

    Result<> Play();

private:
    void WatchFirstTimes();
    void NoteFirstTime(const std::string& what);
    Result<> Do(const std::string& line);
    std::string NextLine(int step);
    std::string NextMove();
    std::string Gift();
    std::string FingerMove();
    MonkeySpot AnySpot(const std::vector<MonkeySpot>& offered);

    Story& _story;
    MonkeyPlan _plan;
    Random _random;
    std::function<void(const std::string&)> _write;
    /// How often it has chosen each spot, by name.
    std::map<std::string, int> _choices;
    std::set<std::string> _known;
    std::vector<std::string> _news;
    Subscription _starts;
};

}  // namespace Ombrel::Tuppet
