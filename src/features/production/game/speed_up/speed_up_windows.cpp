#include "features/production/game/speed_up/speed_up_windows.h"

#include "balance/engine/formulas/i_formulas_provider.h"
#include "core/engine/time/countdown.h"
#include "core/engine/time/time_convert_util.h"
#include "core/game/currency_name.h"
#include "core/game/text_helper.h"
#include "kit/canvas/label.h"
#include "kit/scene/templates/component_types.h"
#include "units/engine/construction/base_build_unit_behaviour.h"
#include "units/engine/fields/i_grower.h"

namespace Ombrel::Tuppet {

COMPONENT(SpeedUpWindowController)
COMPONENT(BuildingSpeedUpWindowController)

void BasePaidSpeedUpWindowController::ShowUnit() {
    UpdateStateBooster();
    const auto* site = dynamic_cast<const IBuildUnitBehaviour*>(CustomParams().Unit.Get());
    const ItemPairs wanted = site ? site->GetBuildRequirement() : ItemPairs();
    _isWanting = !wanted.empty();
    _wanted->SetActive(_isWanting);
    _wantedText->SetTextKey("speed_up:then_bring", {TextHelper::InsertItems(wanted)});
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
    const int price = _formulas->GetSpeedUpCost(secondsLeft);
    // The wait may end in the very frame of the tap.
    const auto isWaiting = [this] { return CustomParams().Unit && CustomParams().Unit->Timer().IsPlaying(); };
    const auto speedUp = [this, price] {
        if (_till->Take({{CurrencyName::Hard, price}}, SpentTag())) OnSpeedUp(CurrencyName::Hard, price);
    };
    _contentView->ShowPrice(_isWanting ? "speed_up:skip_wait" : "speed_up:finish", {CurrencyName::Hard, price},
                            {speedUp, isWaiting});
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
