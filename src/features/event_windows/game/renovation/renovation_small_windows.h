// The small windows around a renovation.
#pragma once

#include "events/game/renovation/renovation_window_params.h"
#include "kit/canvas/label.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Tuppet {

class IFindUnitService;
class RenovationWindowContent;

/// Tells where the points come from, and leads to the market.
class NotEnoughPointsWindowController : public BaseWindowController {
private:
    void BeforeOpenHook() override;
    void AfterCloseHook() override { _okButton->RemoveAllListeners(); }

    Ref<Button> _okButton;
    Inject<IFindUnitService> _findUnit;

    RECORD_FRIEND(NotEnoughPointsWindowController);
};
RECORD_DERIVED(NotEnoughPointsWindowController, BaseWindowController, _okButton)

/// The album of a finished place, which its building on the map opens.
class RenovationInfoWindowController : public TypedWindowController<RenovationInfoWindowParams> {
private:
    void BeforeOpenHook() override;

    Ref<RenovationWindowContent> content;

    RECORD_FRIEND(RenovationInfoWindowController);
};
RECORD_DERIVED(RenovationInfoWindowController, BaseWindowController, content)

struct RewardAfterBrokenEventWindowParams : BaseWindowParams {
    /// Shown as it is.
    std::string EventName;
    int HardAmount = 0;
};
RECORD_DERIVED(RewardAfterBrokenEventWindowParams, BaseWindowParams, EventName, HardAmount)

/// Makes up for an event that had to be called off. Nothing in play asks for it.
class RewardAfterBrokenEventWindowController : public TypedWindowController<RewardAfterBrokenEventWindowParams> {
private:
    void Initialize() override;
    Task<> BeforeOpenHookAsync() override;
    void OnReward();

    Ref<Label> _titleText, _amountText;
    Ref<Button> _rewardButton;

    RECORD_FRIEND(RewardAfterBrokenEventWindowController);
};
RECORD_DERIVED(RewardAfterBrokenEventWindowController, BaseWindowController, _titleText, _amountText, _rewardButton)

}  // namespace Ombrel::Tuppet
