/*
 * Reads and writes a cyclic group through a private record of its stored form. Bundles are sorted
 * on reading, because the model picks the first and the next by position.
 */
#include "balance/engine/offers/cyclic_actions_group_public_scheme.h"

namespace Ombrel::Engine {
namespace {

struct StoredGroup {
    // Optional, to tell an absent list from an empty one.
    std::optional<std::vector<ActionsBundleScheme>> Bundles;
};
RECORD(StoredGroup, (Bundles, "actionsBundle"))

}  // namespace

std::string ActionsBundleScheme::ToText() const {
    std::vector<std::string> actions;
    for (const Action& action : Actions) actions.push_back(Format("[id: {0}]", action.Id));
    return Format("[id: {0}, interval: {1}, sort:{2}, actions: {3}]", Id, Interval, Sort, Join(actions, ","));
}

void CyclicActionsGroupPublicScheme::ReadFrom(Reader& from) {
    StoredGroup stored;
    Codec<StoredGroup>::Read(from, stored);
    if (!stored.Bundles) return from.Complain("a cyclic group needs its \"actionsBundle\"");

    ActionsBundle = std::move(*stored.Bundles);
    // Bundles of equal `Sort` keep their stored order: with A at 2, B at 1 and C at 1, the ring
    // runs B, C, A.
    std::ranges::stable_sort(ActionsBundle, {}, &ActionsBundleScheme::Sort);
}

Value CyclicActionsGroupPublicScheme::ToValue() const { return Kit::ToValue(StoredGroup{ActionsBundle}); }

}  // namespace Ombrel::Engine
