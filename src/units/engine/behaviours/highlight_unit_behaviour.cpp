#include "units/engine/behaviours/highlight_unit_behaviour.h"

#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "map/engine/input/input_model.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Engine {

UNIT_BEHAVIOUR(HighlightUnitBehaviour, "Highlight", Both)

void HighlightUnitBehaviour::HighlightUnit(std::function<void()> onFinish, bool cancelWhenDrag) {
    Tasks().Clear();
    _unitsManager->SetHighlightedUnit(&Unit());
    _clickOnMe = false;
    Tasks().Start(WatchAsync(std::move(onFinish), cancelWhenDrag));
}

void HighlightUnitBehaviour::Release() {
    if (_unitsManager->HighlightedUnit() == &Unit()) _unitsManager->SetHighlightedUnit(nullptr);
}

Task<> HighlightUnitBehaviour::WatchAsync(std::function<void()> onFinish, bool cancelWhenDrag) {
    co_await WaitForCancelAsync(cancelWhenDrag);
    // It leaves first, so that the callback may highlight the unit anew.
    Remove();
    if (onFinish) onFinish();
}

Task<> HighlightUnitBehaviour::WaitForCancelAsync(bool cancelWhenDrag) {
    bool isCancelled = false;
    Subscriptions causes;
    causes += _signals->On<ClickSignal>([&] { isCancelled = true; });
    // A tap that slips a little begins as a drag, and may be meant for this very unit.
    causes += _signals->On<HoldFinishSignal>(
        [&] { isCancelled |= cancelWhenDrag && _input->InputState == InputState::Drag; });
    causes += _signals->On<OpenWindowSignal>(
        [&](const auto& signal) { isCancelled |= signal.WindowName != "Tutorial/TutorialDialogWindow"; });

    do {
        co_await Until([&] { return isCancelled || !_unitsManager->HighlightedUnit(); });
        if (!isCancelled) co_return;
        // By the next frame it is known whether the tap was on this very unit.
        co_await NextFrame();
        isCancelled = false;
    } while (std::exchange(_clickOnMe, false));
}

}  // namespace Ombrel::Engine
