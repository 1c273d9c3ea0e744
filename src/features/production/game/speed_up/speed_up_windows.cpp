/*
 * Shows a unit's running countdown with the price of ending it, and speeds the unit up at a press.
 * ShowUnit fills in what holds for the whole visit, OnTick renews time and price, and SpeedUp asks
 * the unit, calls the subclass's OnSpeedUp and then fires the close. The window's parameters carry
 * the outcome: OnSpeedUp sets them before BeforeCloseHook reads them.
 */
#include "features/production/game/speed_up/speed_up_windows.h"

#include "core/engine/time/countdown.h"
#include "core/engine/time/time_convert_util.h"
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
    // A unit that is no building site, or a site that requires nothing, has an empty list here and
    // gets the "finish" text in OnTick.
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
    _contentView->ShowPrice(_isWanting ? "speed_up:skip_wait" : "speed_up:finish", CustomParams().Unit->SpeedUpPrice(),
                            [this] { SpeedUp(); });
}

void BasePaidSpeedUpWindowController::SpeedUp() {
    const auto& unit = CustomParams().Unit;
    // If the unit refuses, no close is fired and the countdown goes on.
    if (!unit || !unit->SpeedUp(Object().Name())) return;
    OnSpeedUp();
    FireClose();
}

void SpeedUpWindowController::UpdateStateBooster() {
    BasePaidSpeedUpWindowController::UpdateStateBooster();
    if (CustomParams().isTrailPassBoostedState) _timerView->SetActiveTrailPassBooster();
}

void SpeedUpWindowController::OnSpeedUp() {
    auto* grower = dynamic_cast<IGrower*>(CustomParams().Unit.Get());
    // Otherwise BeforeCloseHook would overwrite the IsForciblyClose that the next line sets.
    if (grower) CustomParams().OverrideableForceClose = nullptr;
    CustomParams().IsForciblyClose = grower && grower->TrySpeedUpNext();
}

}  // namespace Ombrel::Tuppet
