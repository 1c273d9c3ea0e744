/*
 * Keeps track of layout rules whose results are out of date and applies them until they settle.
 * Marking a rule puts it in the queue, which ApplyAll empties in rounds, while ApplyNow does the
 * same directly for one tree. Both stop with a warning when the rules keep upsetting each other.
 */
#include "kit/canvas/layout/layout_rule.h"

#include "kit/base/log.h"

namespace Ombrel::Kit {
namespace {

// Rules that contradict each other would go on for ever.
constexpr int MostRounds = 32;

int DepthOf(const SceneObject& object) { return object.Parent() ? DepthOf(*object.Parent()) + 1 : 0; }

void ReportUnsettled(const SceneObject& object) {
    Log::Warning("The layout of \"{0}\" does not settle", object.Name());
}

}  // namespace

void LayoutRule::MarkStale(const SceneObject& object) {
    for (const auto& component : object.Components()) {
        if (auto* rule = dynamic_cast<LayoutRule*>(component.get())) rule->MarkStale();
    }
}

void LayoutRule::ApplyNow(SceneObject& root) {
    std::vector<LayoutRule*> rules = root.FindAllInChildren<LayoutRule>();
    std::ranges::reverse(rules);
    for (LayoutRule* rule : rules) rule->_isStale = true;

    for (int round = 0; round < MostRounds; ++round) {
        bool hasApplied = false;
        // The operator does not cut short, so each rule gets its turn in the round.
        for (LayoutRule* rule : rules) hasApplied |= rule->ApplyIfStale();
        if (!hasApplied) return;
    }
    ReportUnsettled(root);
}

void LayoutRule::MarkStale() {
    _isStale = true;
    // The flag keeps a waiting rule from being queued twice. A rule that is not running is only
    // marked.
    if (IsRunning() && !std::exchange(_isQueued, true)) _queue->_waiting.emplace_back(this);
}

bool LayoutRule::ApplyIfStale() {
    // The mark is taken off last, so a disabled rule stays stale, and before Apply, so that Apply
    // may set it again.
    if (!IsEnabled() || Object().IsDestroyed() || !std::exchange(_isStale, false)) return false;
    Apply();
    return true;
}

void LayoutQueue::ApplyAll() {
    for (int round = 1; !_waiting.empty(); ++round) {
        std::vector<Ref<LayoutRule>> rules = std::exchange(_waiting, {});
        std::erase_if(rules, [](const Ref<LayoutRule>& rule) { return !rule; });
        // Cleared before any rule is applied, so that a rule upset during this round can queue for
        // the next.
        for (const Ref<LayoutRule>& rule : rules) rule->_isQueued = false;
        if (round > MostRounds && !rules.empty()) return ReportUnsettled(rules.front()->Object());

        std::ranges::stable_sort(rules, std::greater(), [](const auto& rule) { return DepthOf(rule->Object()); });
        for (const Ref<LayoutRule>& rule : rules) {
            // Asked again here, as a rule applied earlier in the round may have removed or stopped
            // this one.
            if (rule && rule->IsRunning()) rule->ApplyIfStale();
        }
    }
}

}  // namespace Ombrel::Kit
