#include "kit/base/container.h"
#include "state/engine/events/i_event_model.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

/// "runs of challengeevents 1": the runs of that kind of which the player has a record.
Finding IsRunCount(Story& story, Words& words) {
    words.Require("of");
    const std::string kind = words.Next("a kind of event");
    std::size_t records = 0;
    for (const IEventModel& model : story.Get<Container>().All<IEventModel>())
        if (model.DataName() == kind) records += model.Events().size();
    return {words.Compared().Holds(static_cast<int>(records)), Format("there are {0}", records)};
}
STORY_CONDITION("runs", IsRunCount)

}  // namespace
}  // namespace Ombrel::Tuppet
