/*
 * Three windows that fill their view from their parameters just before opening and answer a tap
 * with a signal. One sends the player to the market, one shows a finished place without any play,
 * and one hands out hard currency and then closes itself.
 */
#include "features/event_windows/game/renovation/renovation_small_windows.h"

#include "buildings/game/i_find_unit_service.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "features/event_windows/game/renovation/renovation_window_content.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(NotEnoughPointsWindowController)
COMPONENT(RenovationInfoWindowController)
COMPONENT(RewardAfterBrokenEventWindowController)

void NotEnoughPointsWindowController::BeforeOpenHook() {
    _okButton->SetOnlyListener(
        [this] { _signals->Fire(RegisterCommandSignal{_findUnit->GetUnitFromStorageByIdCommand("s_market")}); });
}

// The 0 stands for the first look, which a step without a record gets here instead of being shown
// as not done.
void RenovationInfoWindowController::BeforeOpenHook() {
    // A building that was never renovated step by step, such as a neighbour's, stands there finished all the same.
    content->ShowSteps(CustomParams().RenovationInfo.CompletedSteps, 0);
    // A share of 1 sets the neglect to an opacity of 1 - 1 = 0 and brings the figurine, at once
    // and without a tween.
    content->ShowProgress(1, false);
    if (StepCharacter* resident = content->ChooseCharacter(CustomParams().RenovationInfo.CompletedSteps))
        resident->Show();
}

void RewardAfterBrokenEventWindowController::Initialize() {
    _rewardButton->SetOnlyListener([this] { OnReward(); });
}

Task<> RewardAfterBrokenEventWindowController::BeforeOpenHookAsync() {
    // Rich text goes off before the name is set, so that signs in it are not read as markup.
    _titleText->SetRich(false);
    _titleText->SetText(CustomParams().EventName);
    _amountText->SetText(ConvertToCashForm(CustomParams().HardAmount));
    return {};
}

void RewardAfterBrokenEventWindowController::OnReward() {
    // A second tap finds the window closing, and the button asleep.
    _signals->Fire(RewardSignal(CurrencyName::Hard, CustomParams().HardAmount, Object().Name())
                       .AddPosition(_rewardButton->Object().WorldPosition()));
    CloseAnswered();
}

}  // namespace Ombrel::Tuppet
