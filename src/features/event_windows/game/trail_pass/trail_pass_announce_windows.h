// The windows that tell of the season pass, sell its gold track, and celebrate the purchase.
#pragma once

#include "core/engine/signals/values/purchase_error_code.h"
#include "core/engine/time/countdown.h"
#include "events/game/trail_pass/trail_pass_window_params.h"
#include "features/economy/game/rewards/celebration_parts.h"
#include "kit/canvas/controls/slider.h"
#include "kit/canvas/label.h"
#include "platform/engine/store/purchase_button_component.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class TimeConvertUtil;
class TimeManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class TrailPassEventObserver;
class TrailPassPurchaseService;

/// Greets the player when a pass begins.
class TrailPassMainAnnounceWindowController : public TypedWindowController<TrailPassMainAnnounceParams> {
private:
    void Initialize() override;
    void BeforeOpenHook() override;
    void BeforeCloseHook() override;
    // Reads the window's parameters anew at each opening, since `BeforeOpenHook` calls it.
    void SetView();
    void OnMoreClick();

    Ref<Label> _name;
    Ref<Label> _subtitle;
    Ref<Label> _timerText;
    Ref<Slider> _slider;
    Ref<Button> _moreButton;

    // Runs from `SetView` to `BeforeCloseHook`. Its callbacks write to the label and the slider,
    // so it must not outlast the open window.
    Countdown _timer;
    Inject<TimeConvertUtil> _timeConvert;

    RECORD_FRIEND(TrailPassMainAnnounceWindowController);
};
// Lists the scene references only; the countdown and the injected service are left out.
RECORD_DERIVED(TrailPassMainAnnounceWindowController, BaseWindowController, _name, _subtitle, _timerText, _slider,
               _moreButton)

/// Sells the gold track, and tells how long it will last.
class TrailPassOfferWindowController : public BaseWindowController {
private:
    void Initialize() override;
    Task<> BeforeOpenHookAsync() override;
    void BeforeOpenHook() override;
    void AfterCloseHook() override;

    void OnBuyTrailPassClick();
    void OnPurchaseSuccess();

    Ref<Button> _battlepassButton;
    Ref<PurchaseButtonComponent> _purchaseButtonComponent;
    Ref<Label> _timeLeft;

    // Started in `BeforeOpenHook` and stopped in `AfterCloseHook`, so it still ticks while the
    // window closes.
    Countdown _season;
    Inject<TrailPassEventObserver> _observer;
    Inject<TimeManager> _time;
    Inject<TimeConvertUtil> _timeConvert;
    // Its callbacks hold this window, which is why `AfterCloseHook` tells it to forget them.
    Inject<TrailPassPurchaseService> _purchases;

    RECORD_FRIEND(TrailPassOfferWindowController);
};
RECORD_DERIVED(TrailPassOfferWindowController, BaseWindowController, _battlepassButton, _purchaseButtonComponent,
               _timeLeft)

/// Celebrates the purchase.
class TrailPassPurchaseWindowController : public BaseWindowController {
private:
    void BeforeOpenHook() override;
    void AfterOpenHook() override;
    Task<> BeforeCloseHookAsync() override;
    // The late part of the opening. It runs among the opening tasks, beside the upper content and
    // the rewards.
    Task<> ShowButtonAsync();

    Ref<BaseWindowAnimationComponent> _contentUpAnimationComponent;
    // Opens after one and a half times `_showAnimDuration`, whereas the upper content opens at
    // once.
    Ref<BaseWindowAnimationComponent> _contentDownAnimationComponent;
    // Each entry is used without a check, so the list must hold no empty reference. An empty list
    // is fine.
    std::vector<Ref<SceneObject>> _rewards;
    // In seconds, and it sets the pace of the whole opening: the rewards wait a third of it and
    // grow for all of it. Changing it shifts the lower content as well.
    float _showAnimDuration = 1;

    RECORD_FRIEND(TrailPassPurchaseWindowController);
};
// Each field is given a key of its own, so a member can be renamed while its key stays as it is.
RECORD_DERIVED(TrailPassPurchaseWindowController, BaseWindowController,
               (_contentUpAnimationComponent, "contentUpAnimationComponent"),
               (_contentDownAnimationComponent, "contentDownAnimationComponent"), (_rewards, "rewards"),
               (_showAnimDuration, "showAnimDuration"))

}  // namespace Ombrel::Tuppet
