// The searches that lead the player to a unit.
#include "buildings/game/i_find_unit_service.h"
#include "core/engine/signals/flow_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

// Asks the unit finder for a search command of the wanted kind and fires it on the signal bus,
// then lets the game run on until the search has settled.
IFindUnitService::Command Search(IFindUnitService& finder, const std::string& kind, const std::string& id) {
    if (kind == "item") return finder.GetFindUnitForCraft(id);
    if (kind == "first") return finder.GetFindFirstUnitByIdCommand(id);
    if (kind == "another") return finder.GetUnitFromStorageByIdCommand(id);
    throw std::invalid_argument("expected item, first or another");
}

void Find(Story& story, Words& words) {
    // Read before the call below, since C++ leaves open in which order the arguments of a call are
    // evaluated.
    const std::string kind = words.Next("item, first or another");
    story.Get<SignalBus>().Fire(
        RegisterCommandSignal{Search(story.Get<IFindUnitService>(), kind, words.Next("an id"))});
    story.Game().RunSeconds(0.6);
    story.Game().Settle();
}
STORY_VERB("find", Find)

}  // namespace
}  // namespace Ombrel::Tuppet
