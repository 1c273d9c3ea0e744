// A trail pass, for the windows that advertise one.
#include "balance/engine/events/trail_passes_public_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "events/game/i_trail_pass_event_observer.h"
#include "stories/runner/story.h"
#include "stories/verbs/balance.h"

namespace Ombrel::Tuppet {
namespace {

// The id 1 is the one under which RunPass puts the scheme into the balance, so the two must stay
// equal.
struct RunningPass : ITrailPassEventObserver {
    bool IsTrailPassPurchased() const override { return IsBought; }
    std::optional<int> CurrentTrailPassId() const override { return 1; }

    bool IsBought = false;
};

void RunPass(Story& story, Words& words) {
    words.Require("level");
    TrailPassPublicScheme pass;
    pass.Theme = "MainSeason";
    pass.Level = words.Integer();
    AddToBalance<TrailPassesPublicModel>(story.Game(), 1, pass);
    Container& container = story.Get<Container>();
    // Bound only once, so a second "season" changes the balance but keeps this observer and its
    // IsBought.
    if (!container.Has<RunningPass>()) container.Bind<RunningPass>().As<ITrailPassEventObserver>();
}
STORY_VERB("season", RunPass)

void BuyPass(Story& story, Words&) {
    // The flag is set before the signal, so a listener that asks while it is fired already sees
    // the pass as bought. RunPass must have run earlier, as it binds RunningPass.
    story.Get<RunningPass>().IsBought = true;
    story.Get<SignalBus>().Fire(GameEventSignal(BaseGameEvents::PurchaseTrailPass));
}
STORY_VERB("subscribe", BuyPass)

}  // namespace
}  // namespace Ombrel::Tuppet
