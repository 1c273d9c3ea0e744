// The season pass.
#include "events/game/trail_pass/trail_pass_event_observer.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

// Sets and checks the points of the running pass, and tells whether a pass is bought or over.
// Points are read and written through the reference that RunningPass returns, so a story writes
// straight into the scheme found by the running event's CalendarId.
TrailPassEventScheme& RunningPass(Story& story) {
    const int id = story.Get<TrailPassEventObserver>().GetRunningEvent().CalendarId;
    return story.Get<TrailPassesEventModel>().GetScheme(id);
}

void SetPoints(Story& story, Words& words) {
    words.Require("points");
    RunningPass(story).Points = words.Integer();
}
STORY_VERB("season", SetPoints)

Finding HowIsTheSeason(Story& story, Words& words) {
    const auto& pass = story.Get<TrailPassEventObserver>();
    if (words.Take("bought")) return {pass.IsTrailPassPurchased(), "the pass is not bought"};
    // Answered without RunningPass, which takes its id from a running event.
    if (words.Take("over")) return {!pass.HasRunningEvent(), "a pass runs"};
    words.Require("points");
    const int points = RunningPass(story).Points;
    return {words.Compared().Holds(points), Format("{0} points", points)};
}
STORY_CONDITION("season", HowIsTheSeason)

}  // namespace
}  // namespace Ombrel::Tuppet
