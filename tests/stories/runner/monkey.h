#pragma once

#include "kit/base/random.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {

/// Plays at random. It does nothing but make up lines and have the story play them, so those lines replay it.
class Monkey {
public:
    /// `write` hears each line before it is played: a crash loses none.
    Monkey(Story& story, int seed, std::function<void(const std::string&)> write);

    /// Without a level, as a new player.
    Result<> Play(int steps, std::optional<int> level);

private:
    Result<> Do(const std::string& line);
    std::string NextMove();
    std::string FingerMove();
    MonkeySpot AnySpot(const std::vector<MonkeySpot>& offered);

    Story& _story;
    int _seed;
    Random _random;
    std::function<void(const std::string&)> _write;
};

}  // namespace Ombrel::Tuppet
