/*
 * Keeps one icon in a slot for the first running action. Each action signal, and each enabling,
 * leads to a check that compares the action's id and end with those last drawn. The icon is made
 * anew just when one of them differs, and its tap opens the actions window.
 */
#include "hud/game/icons/actions_icons_hud_controller.h"

#include "balance/engine/offers/actions_public_model.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/scene/templates/component_types.h"
#include "offers/engine/specials/actions_window_params.h"

namespace Ombrel::Tuppet {

COMPONENT(ActionsIconsHudController)

void ActionsIconsHudController::OnEnable() {
    KeepWhileRunning(_signals->On<ActionSignal>([this] { CheckActionsState(); }));
    CheckActionsState();
}

void ActionsIconsHudController::CheckActionsState() {
    const auto running = _actionsManager->GetRunningActions(nullptr);
    const std::string id = running.empty() ? std::string() : running.front()->Id;
    const DateTime end = running.empty() ? DateTime() : running.front()->EndDate();
    _actionsForRealSlot->SetActive(!running.empty());
    // The end counts too, since the same action with a new end needs a new countdown. With nothing
    // running both values are at their defaults, which also match the first check.
    if (id == _shownId && end == _shownEnd) return;

    _shownId = id;
    _shownEnd = end;
    _actionsForRealSlot->DestroyChildren();
    if (running.empty()) return;
    if (auto* icon = ActionIconController::Make(_balance->GetAction(id)->IconPath, *_actionsForRealSlot))
        icon->Init(end, [this] { OnIconClick(); });
}

void ActionsIconsHudController::OnIconClick() {
    const auto params = std::make_shared<Engine::ActionsWindowParams>();
    params->IgnoreSafeArea = true;
    _signals->Fire(OpenWindowSignal{Engine::ActionsWindowParams::WindowName, params});
}

}  // namespace Ombrel::Tuppet
