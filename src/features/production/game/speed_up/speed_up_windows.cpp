#include "features/production/game/speed_up/speed_up_windows.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/formulas/i_formulas_provider.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/time/countdown.h"
#include "core/engine/time/time_convert_util.h"
#include "economy/engine/stock/stock_services.h"
#include "kit/canvas/label.h"
#include "kit/scene/templates/component_types.h"
#include "units/engine/growing/i_grower.h"

namespace Ombrel::Tuppet {

COMPONENT(SpeedUpWindowController)
COMPONENT(BuildingSpeedUpWindowController)

void BasePaidSpeedUpWindowController::ShowUnit() {
    UpdateStateBooster();
    _progress = CustomParams().Unit->Timer().SubscribeToProgress([bar = progressSlider](float share) {
        if (bar) bar->SetShare(share);
    });
}

void BasePaidSpeedUpWindowController::BeforeCloseHook() {
    if (CustomParams().OverrideableForceClose) CustomParams().IsForciblyClose = IsOverrideableClose();
    _progress.Reset();
}

void BasePaidSpeedUpWindowController::OnTick(int secondsLeft) {
    _timerView->GetTimerText().SetText(_timeConvert->SecondsToStringLocalized(secondsLeft, true));
    _speedUpCost = _formulas->GetSpeedUpCost(secondsLeft).value_or(0);
    _contentView->ShowPrice(
        _speedUpCost, _atlases->GetSprite(_stockService->GetHardId(), "items"), [this] { OnSpeedUpButtonClick(); },
        "speed_up:finish");
}

void BasePaidSpeedUpWindowController::OnSpeedUpButtonClick() {
    // The wait may have ended in the very frame of the tap.
    const auto& unit = CustomParams().Unit;
    if (!unit || !unit->Timer().IsPlaying()) return;
    const int price = _speedUpCost;
    if (!_stockService->HasHard(price, true)) return;

    const std::string currency = _stockService->GetHardId();
    _signals->Fire(SpentSignal({{currency, price}}, SpentTag()));
    OnSpeedUp(currency, price);
}

void SpeedUpWindowController::UpdateStateBooster() {
    BasePaidSpeedUpWindowController::UpdateStateBooster();
    if (CustomParams().isTrailPassBoostedState) _timerView->SetActiveTrailPassBooster();
}

void SpeedUpWindowController::OnSpeedUp(const std::string& currency, int price) {
    auto* grower = dynamic_cast<IGrower*>(CustomParams().Unit.Get());
    if (grower) CustomParams().OverrideableForceClose = nullptr;
    CustomParams().IsForciblyClose = grower && grower->TrySpeedUpNext();
    BaseSpeedUpWindowController::OnSpeedUp(currency, price);
}

}  // namespace Ombrel::Tuppet
