// The renovation, for the stories that begin in the middle of one.
#include "balance/game/events/renovation_public_model.h"
#include "events/game/renovation/renovation_event_observer.h"
#include "stories/runner/story.h"
#include "stories/runner/words.h"
#include "stories/verbs/goods/balance.h"
#include "tools/game/debug_panel/renovation_shortcut.h"

namespace Ombrel::Tuppet {
namespace {

// Puts a story into the middle of a renovation, either by giving the running event another label
// in the balance or by completing its steps up to a number. The condition below adds up the
// finished steps and compares the sum with what the story asks for.
void Renovate(Story& story, Words& words) {
    if (words.Take("needing")) {
        const int eventId = story.Get<RenovationEventObserver>().GetRunningEvent().EventId;
        // A copy, so that the label changes only in the entry that AddToBalance puts in now and
        // again after later pulls.
        RenovationEventPublicScheme event = story.Get<RenovationPublicModel>().Content().At(eventId);
        event.AddressableLabel = words.Next("a label");
        return AddToBalance<RenovationPublicModel>(story.Game(), eventId, event);
    }
    words.Require("till");
    CompleteRenovationTill(words.Integer());
}
STORY_VERB("renovate", Renovate)

Finding HasRenovated(Story& story, Words& words) {
    const Comparison wanted = words.Compared();
    int done = 0;
    // The records of more than one event are added together.
    for (const auto& [id, record] : story.Get<RenovationEventsModel>().Events())
        done += story.Get<RenovationEventsModel>().CompletedSteps({id, record->EventId});
    return {wanted.Holds(done), Format("{0} steps are done", done)};
}
STORY_CONDITION("renovated", HasRenovated)

}  // namespace
}  // namespace Ombrel::Tuppet
