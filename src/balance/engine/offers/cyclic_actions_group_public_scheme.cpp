#include "balance/engine/offers/cyclic_actions_group_public_scheme.h"

namespace Ombrel::Engine {

std::string ActionsBundleScheme::ToText() const {
    std::vector<std::string> actions;
    for (const Action& action : Actions) actions.push_back(Format("[id: {0}]", action.Id));
    return Format("[id: {0}, interval: {1}, sort:{2}, actions: {3}]", Id, Interval, Sort, Join(actions, ","));
}

void CyclicActionsGroupPublicScheme::AfterReading() {
    if (ActionsBundle.empty()) throw std::invalid_argument("a cyclic group needs at least one bundle");
    std::ranges::stable_sort(ActionsBundle, {}, &ActionsBundleScheme::Sort);
}

}  // namespace Ombrel::Engine
