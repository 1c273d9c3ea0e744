/*
 * Shows the money box on the HUD and keeps its points, badge and visibility in step with the
 * manager. The HUD controller listens to the manager and switches the icon's object on before it
 * is shown and off after it has shrunk; the icon itself runs the scaling, the alert and the tap.
 * Both rely on `_isIconShown`, which tells the wanted state and not whether an animation has
 * ended.
 */
#include "hud/game/icons/money_box_icon_hud_controller.h"

#include "balance/game/offers/money_box_model.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "economy/engine/rewards/resource_manager.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "offers/game/bank/money_box_manager.h"
#include "state/engine/offers/payments_private_model.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float ScaleSeconds = 0.3f;
/// A box that holds more keeps its badge.
constexpr int MostPointsOfPlainBox = 129;

// Raising and ending the alert must use the same tags, so both take them from here.
const std::vector<std::string> AlertTags{"moneybox", "show"};

}  // namespace

COMPONENT(MoneyBoxIconController)
COMPONENT(MoneyBoxIconHudController)

void MoneyBoxIconController::OnCreate() {
    ResourceTargetComponent::OnCreate();
    _button->SetOnlyListener([this] { OnClick(); });
    // Hide ends at zero scale too, so the first Show grows the icon just as later ones do.
    Object().SetLocalScale({});
}

void MoneyBoxIconController::Show() {
    _isIconShown = true;
    _resourceManager->MoneyboxRewardWorker().Target = this;
    if (!_payments->MoneyBoxOpened()) RegisterAlert();
    _button->SetInteractable(true);
    // A hide still under way would pull the scale the other way and end by switching the object
    // off.
    _scaling.Kill();
    _scaling = ScaleTo(Object(), {1, 1}, ScaleSeconds).Eased(Ease::OutBack).Play();
}

void MoneyBoxIconController::Hide(std::function<void()> then) {
    // Set before the animation ends, so a state change during the shrinking counts the icon as
    // hidden and shows it again.
    _isIconShown = false;
    _button->SetInteractable(false);
    _scaling.Kill();
    _scaling = ScaleTo(Object(), {}, ScaleSeconds).Eased(Ease::InBack).OnComplete(std::move(then)).Play();
}

void MoneyBoxIconController::UpdateState(int points, bool isFull) {
    _tooltip->SetActive(points > 0);
    // An empty box has no tooltip, so its label keeps the old text unseen.
    if (points < 1) return;
    if (isFull) {
        RegisterAlert();
        // Over a window the word would stand there without its icon.
        if (OpacityGroup::AllowsUseOf(Object()))
            _signals->Fire(ShotFlyTextSignal{.Key = "max", .Position = Object().WorldPosition()});
    }
    _counterField->SetText(ConvertToCashForm(points));
}

void MoneyBoxIconController::RegisterAlert() { _signals->Fire(LastingAlert(AlertTags)); }

void MoneyBoxIconController::OnClick() {
    // At 129 points the tap ends the alert; at 130 it stays.
    if (_payments->MoneyBoxPoint() <= MostPointsOfPlainBox) _signals->Fire(EndOfAlerts(AlertTags));
    // From now on Show raises no alert of its own.
    _payments->SetMoneyBoxOpened(true);
    _signals->Fire(OpenWindowSignal{"MoneyBox/MoneyBoxWindow"});
}

// ---- Following the money box

void MoneyBoxIconHudController::OnStart() {
    Keep(_moneyBoxManager->StateChanged.On([this](int points, bool isFull) { OnStateChanged(points, isFull); }));
    Keep(_moneyBoxManager->MoneyboxFinished.On([this] {
        // The object stays on until the shrinking is done, or the animation would not be seen.
        if (_icon->IsIconShown()) _icon->Hide([this] { _icon->Object().SetActive(false); });
    }));
    // It may have told its state before this view was there.
    Keep(_gameStart.Then([this] {
        // An icon already shown has had its state from the event. Full is passed as false, so
        // catching up never fires the flying word.
        if (_moneyBoxManager->IsStarted() && !_icon->IsIconShown()) OnStateChanged(_moneyBoxManager->Points(), false);
    }));
}

void MoneyBoxIconHudController::OnStateChanged(int points, bool isFull) {
    if (!_icon->IsIconShown()) {
        _icon->Object().SetActive(true);
        _icon->Show();
    }
    _icon->UpdateState(points, isFull);
}

}  // namespace Ombrel::Tuppet
