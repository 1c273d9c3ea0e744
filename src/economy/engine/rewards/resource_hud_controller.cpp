/*
 * Counts the icons in flight from their start and finish signals and adjusts the HUD to match.
 * While some are flying, their group is kept shown and their targets are lifted; when the count
 * returns to zero, the last requested state is fired again. Lowering a target runs as a separate
 * delayed task.
 */
#include "economy/engine/rewards/resource_hud_controller.h"

#include "core/engine/signals/hud_signals.h"
#include "economy/engine/rewards/resource_target_component.h"
#include "kit/base/tasks/waits.h"

namespace Ombrel::Engine {
namespace {

constexpr float SecondsUntilHidden = 0.5f;
constexpr float SecondsUntilLowered = 1;

}  // namespace

Task<> ResourceHudController::InitializeAsync() {
    _subscriptions += _signals->On<StartOrFinishFlyResourceSignal>([this](auto& flight) { OnFlight(flight); });
    _subscriptions += _signals->On<SetHudStateSignal>([this](const SetHudStateSignal& request) {
        _lastBlockHudState = request.HudState;
        // A request for the whole HUD leaves nothing to restore, and every target then counts as
        // asked for.
        if (request.HudState.EnabledGroup == HudGroup::All) _lastBlockHudState.reset();
        for (const Ref<ResourceTargetComponent>& target : _lifted)
            if (target) target->SetUsable(IsAskedFor(*target));
    });
    return {};
}

void ResourceHudController::OnFlight(const StartOrFinishFlyResourceSignal& flight) {
    // Skipped for Start and Finish alike, so the count stays even.
    if (flight.Group == HudGroup::None) return;
    const bool isStart = flight.State == StartOrFinishFlyResourceSignal::StateFly::Start;
    _counted.Fire(_flycount += isStart ? 1 : -1);

    const bool isInFlight = _flycount > 0;
    if (isInFlight)
        _signals->Fire(SetManualHudStateSignal{{{.EnabledGroup = flight.Group, .IsBlockHideAnother = true}}});
    _signals->Fire(IgnoreHideHudGroupSignal{isInFlight, flight.Group});
    // This controller hears the signal too and stores the same state again.
    if (!isInFlight && _lastBlockHudState) _signals->Fire(SetHudStateSignal{*_lastBlockHudState, SecondsUntilHidden});

    if (flight.Target) isStart ? Lift(*flight.Target) : _tasks.Start(LowerLater(flight.Target));
}

void ResourceHudController::Lift(ResourceTargetComponent& target) {
    std::erase_if(_lifted, std::logical_not());
    // Duplicates are meant: two icons to one target make two entries. The first LowerLater removes
    // one and leaves the target on top; the second finds none left and lowers it.
    _lifted.emplace_back(target);
    target.SetSortingOnTop(true);
    target.SetUsable(IsAskedFor(target));
}

bool ResourceHudController::IsAskedFor(const ResourceTargetComponent& target) const {
    return !_lastBlockHudState || HasFlag(_lastBlockHudState->EnabledGroup, target.Group().value_or(HudGroup::None));
}

// The first icon of a long stream must not drop the counter behind the window while the others still come.
Task<> ResourceHudController::LowerLater(Ref<ResourceTargetComponent> target) {
    co_await Delay(SecondsUntilLowered);
    if (!target) co_return;
    if (const auto held = std::ranges::find(_lifted, target); held != _lifted.end()) _lifted.erase(held);
    if (std::ranges::count(_lifted, target) == 0) target->SetSortingOnTop(false);
}

}  // namespace Ombrel::Engine
