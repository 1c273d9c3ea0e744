#include "ui/components/engine/hud/hud_controller.h"

#include "core/engine/game_manager.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/hud/hud_groups.h"

namespace Ombrel::Engine {

COMPONENT(HudController)

HudController& HudController::Instance(const Stage& stage) {
    if (auto* hud = stage.Root().FindInChildren<HudController>(Search::InactiveToo)) return *hud;
    throw std::logic_error("The stage has no HUD");
}

void HudController::Ask(SignalBus& signals, const HudState& state) {
    if (!Inject<IGameManager>()->IsTutorialState()) signals.FireGuarded(SetHudStateSignal{state});
}

void HudController::OnStart() {
    Keep(_signals->On<IgnoreHideHudGroupSignal>([this](const IgnoreHideHudGroupSignal& signal) {
        if (!signal.IsIgnore) return _ignoreHideList.clear();
        _ignoreHideList.insert(signal.Group);
    }));
    Keep(_signals->On<OnLoadingScreenClosedSignal>([this] { BeginToFollowStates(); }));

    for (BaseHudGroup* group : Object().FindAllInChildren<BaseHudGroup>(Search::InactiveToo)) {
        _hudElements.emplace_back(group);
        group->Hide({}, false, 0);
    }
    _signals->Fire(HudInitializedSignal{this});
}

void HudController::BeginToFollowStates() {
    if (std::exchange(_followsStates, true)) return;
    Keep(_signals->On<SetHudStateSignal>([this](const SetHudStateSignal& request) { Apply(request); }));
    Keep(_signals->On<SetManualHudStateSignal>([this](const SetManualHudStateSignal& request) { Apply(request); }));
}

void HudController::Apply(const SetHudStateSignal& request) {
    const HudState& state = request.HudState;
    const bool isWhole = CurrentState && CurrentState->EnabledGroup == HudGroup::All;
    if (state.EnabledGroup == HudGroup::All && !isWhole) Inject<CanvasPointers>()->RememberReturn(Object());
    for (const Ref<BaseHudGroup>& group : _hudElements) {
        if (!group) continue;
        if ((group->Group() & state.EnabledGroup) == group->Group())
            group->Show();
        else if (!state.IsBlockHideAnother && !_ignoreHideList.contains(group->Group()))
            group->Hide(state.EnabledElements, true, request.Delay);
    }
    CurrentState = state;
}

}  // namespace Ombrel::Engine
