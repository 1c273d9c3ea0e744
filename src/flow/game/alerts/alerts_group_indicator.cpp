/*
 * Shows or hides a badge by how many alerts carry its tags; the animated kind scales its badge
 * instead of switching it.
 */
#include "flow/game/alerts/alerts_group_indicator.h"

#include "core/engine/utility/lists.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(AlertsGroupIndicator, Refresh)
COMPONENT(AnimateAlertsGroupIndicator)

void AlertsGroupIndicator::Recount() {
    if (_tags.empty() || std::ranges::any_of(_tags, &std::string::empty)) return;
    SetActive(CountInto(_counter, _tags) > 0);
}

bool AlertsGroupIndicator::Counts(const Tags& alertTags) const { return ContainsSublist(alertTags, _tags); }

void AnimateAlertsGroupIndicator::SetActive(bool isActive) {
    _pop.Kill();
    // Starting from no size lets the badge pop again when the count goes from 1 to 2.
    _alertTransform->SetLocalScale({0, 0});
    if (isActive) _pop = ScaleTo(*_alertTransform, {1, 1}, 0.6f).Eased(Ease::OutBack).After(_animDelay).Play();
}

}  // namespace Ombrel::Tuppet
