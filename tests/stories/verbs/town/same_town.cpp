// Whether an interruption has left a trace: the story is played a second time without it, and both towns are compared.
#include <future>

#include "state/engine/town/unit_scheme.h"
#include "stories/runner/saved_state.h"
#include "stories/runner/story.h"
#include "units/engine/clouds/base_cloud_unit_component.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

constexpr auto Interruption = "meanwhile";

void Interrupt(Story& story, Words& words) { story.Perform(words); }
STORY_VERB(Interruption, Interrupt)

/// What stands there, where, and with which bubbles.
Value MapOf(GameDriver& game) {
    Value::Map map;
    for (const auto& unit : game.Get<UnitsManager>().GetAllUnitsOnMap()) {
        std::string bubbles;
        for (const auto* bubble : unit->Object().FindAllInChildren<BaseCloudUnitComponent>())
            bubbles += " " + bubble->Id();
        map.Set(Format("{0} {1}", unit->Id(), unit->Index()),
                Format("at {0} {1}, {2}state {3}, level {4}{5}{6}", unit->Data.Position.X, unit->Data.Position.Y,
                       unit->Data.Flipped ? "turned, " : "", unit->State(), unit->Data.Level,
                       unit->UnitHiden() ? ", hidden" : "", bubbles));
    }
    return map;
}

Value TownOf(GameDriver& game) {
    Value saved = StateOf(game);
    // Each device makes up its own.
    saved.AsMap()["player"].AsMap().Remove("MessagingToken");
    return Value::Map{{"map", MapOf(game)}, {"saved", std::move(saved)}};
}

/// These change nothing but the time.
bool IsLeftOut(std::string_view line) {
    static const std::set<std::string> looks{Interruption, "expect", "wait", "picture"};
    return looks.contains(Words(line).Peek());
}

Value PlayUninterrupted(StoryOptions options, const std::vector<Story::PlayedLine>& lines) {
    Story twin(std::move(options));
    for (const auto& [line, end] : lines) {
        if (!IsLeftOut(line))
            if (const Result<> played = twin.PlayLine(line); !played)
                throw std::runtime_error("without the interruption, " + played.error());
        while (twin.Game().IsRunning() && twin.Game().Now() < end) twin.Game().RunFrames(1);
    }
    return TownOf(twin.Game());
}

Finding IsSameTown(Story& story, Words& words) {
    words.Require("town");
    const StoryOptions options{.File = "twin", .Language = story.Game().language};
    // A game has its thread to itself.
    const Value expected = std::async(std::launch::async, PlayUninterrupted, options, story.Played()).get();
    const std::vector<std::string> traces = Differences(expected, TownOf(story.Game()));
    return {traces.empty(), traces.empty() ? "the interruption has left no trace"
                                           : "the interruption has left traces:\n" + Join(traces, "\n")};
}
STORY_CONDITION("same", IsSameTown)

}  // namespace
}  // namespace Ombrel::Tuppet
