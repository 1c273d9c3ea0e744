/*
 * Counts a list of alerts in order and switches on the badge of the first with a count above 0. A
 * change of game state also leads to a recount, because the tutorial state hides them all.
 */
#include "flow/game/alerts/multiple_alerts_group_indicator.h"

#include "core/engine/game_manager.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/utility/lists.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(MultipleAlertsGroupIndicator, Refresh)

void MultipleAlertsGroupIndicator::SetupAlertWithNewTag(std::string tag) {
    if (_alerts.empty()) return;
    _alerts.front().Tags = {std::move(tag)};
    Refresh();
}

void MultipleAlertsGroupIndicator::OnListening() {
    Keep(_signals->On<GameStateChangedSignal>([this] { Refresh(); }));
}

void MultipleAlertsGroupIndicator::Recount() {
    if (_gameManager->IsTutorialState()) return ShowOnly(std::nullopt);

    std::optional<int> first;
    for (int index = 0; index < std::ssize(_alerts); ++index) {
        // The loop goes on after the first hit so that later counters get their numbers too:
        // counts of 0, 2 and 5 make `first` 1, and the third counter still reads 5.
        if (CountInto(_alerts[index].Counter, _alerts[index].Tags) > 0 && !first) first = index;
    }
    ShowOnly(first);
}

bool MultipleAlertsGroupIndicator::Counts(const Tags& alertTags) const {
    return std::ranges::any_of(_alerts, [&](const Alert& alert) { return ContainsSublist(alertTags, alert.Tags); });
}

// Without a value no index equals `shown`, so every badge goes off.
void MultipleAlertsGroupIndicator::ShowOnly(std::optional<int> shown) {
    // Several alerts may share a badge, so the one that shows comes last.
    for (int index = 0; index < std::ssize(_alerts); ++index)
        if (index != shown) SetAlert(index, false);
    if (shown) SetAlert(*shown, true);
}

}  // namespace Ombrel::Tuppet
