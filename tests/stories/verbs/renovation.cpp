// The renovation, for the stories that begin in the middle of one.
#include "events/game/renovation/renovation_event_observer.h"
#include "stories/runner/story.h"
#include "stories/runner/words.h"

namespace Ombrel::Tuppet {
namespace {

// Brings the renovation forward to a step through its observer, and compares the number of
// completed steps with what the story expects.
void RenovateTill(Story& story, Words& words) {
    words.Require("till");
    story.Get<RenovationEventObserver>().CompleteTillStep(words.Integer());
}
STORY_VERB("renovate", RenovateTill)

Finding HasRenovated(Story& story, Words& words) {
    const Comparison wanted = words.Compared();
    int done = 0;
    // The steps of all events are added up: 3 in one and 2 in another make 5, and no events make
    // 0.
    for (const auto& [id, record] : story.Get<RenovationEventsModel>().Events())
        done += story.Get<RenovationEventsModel>().CompletedSteps(id, record->EventId);
    return {wanted.Holds(done), Format("{0} steps are done", done)};
}
STORY_CONDITION("renovated", HasRenovated)

}  // namespace
}  // namespace Ombrel::Tuppet
