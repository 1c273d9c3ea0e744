/*
 * Runs three windows for the season pass: an announcement, an offer with a buy button, and a
 * celebration. The announcement and the offer each start a countdown as they open and close
 * themselves when it ends. A successful purchase from the offer fires a game event, closes the
 * offer and asks by signal for the purchase window. The celebration hides its content before it
 * opens, then brings it in by stages.
 */
#include "features/event_windows/game/trail_pass/trail_pass_announce_windows.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "events/game/trail_pass/trail_pass_event_observer.h"
#include "events/game/trail_pass/trail_pass_purchase_service.h"
#include "kit/base/numbers.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "platform/engine/store/purchase_failure.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Tuppet {

COMPONENT(TrailPassMainAnnounceWindowController)
COMPONENT(TrailPassOfferWindowController)
COMPONENT(TrailPassPurchaseWindowController)

// ---- A pass begins

void TrailPassMainAnnounceWindowController::Initialize() {
    Keep(_moreButton->Clicked.On([this] { OnMoreClick(); }));
}

void TrailPassMainAnnounceWindowController::BeforeOpenHook() {
    SetView();
    _soundAdapter->PlaySound(SFX::UI().Windows.AnnouncementWindow);
}

void TrailPassMainAnnounceWindowController::SetView() {
    const Params& params = CustomParams();
    _name->SetTextKey(params.EventScheme.Title);
    _subtitle->SetTextKey(params.EventScheme.Subtitle);
    const std::int64_t start = params.EventParams.StartDate.UnixSeconds();
    // The countdown takes a start and a length. The length is worked out in 64 bits and only then
    // narrowed: a start of 1000 and an end of 4600 give 3600 seconds.
    _timer.Start(
        ClampToInt(start), ClampToInt(params.EventParams.EndDate.UnixSeconds() - start),
        [this](int left) { _timerText->SetText(_timeConvert->SecondsToStringLocalized(left, true)); },
        [this](float progress) { _slider->SetValue(progress); }, [this] { FireClose(); });
}

void TrailPassMainAnnounceWindowController::OnMoreClick() {
    // The callback is optional, and without one the button just closes the window. With one, the
    // close is fired first and the callback runs after it.
    FireClose();
    if (const auto& more = CustomParams().OnClickMore) more();
}

void TrailPassMainAnnounceWindowController::BeforeCloseHook() { _timer.Stop(); }

// ---- The gold track is for sale

void TrailPassOfferWindowController::Initialize() {
    Keep(_battlepassButton->Clicked.On([this] { OnBuyTrailPassClick(); }));
}

Task<> TrailPassOfferWindowController::BeforeOpenHookAsync() {
    _purchaseButtonComponent->Init(_purchases->GetProductId());
    _soundAdapter->PlaySound(SFX::UI().Windows.AnnouncementWindow);
    // Nothing is awaited here, so this is a plain function that hands back an empty task.
    return {};
}

void TrailPassOfferWindowController::BeforeOpenHook() {
    const int now = _time->CurrentTime();
    // Counted from the present moment, so the observer's duration runs down in full from each
    // opening. There is no slider here, hence the null progress callback.
    _season.Start(
        now, _observer->GetEventDuration(_observer->GetRunningEvent().CalendarId),
        [this](int left) { _timeLeft->SetText(_timeConvert->SecondsToStringLocalized(left, true)); }, nullptr,
        [this] { FireClose(); });
    // An earlier payment may arrive while the window is open.
    KeepWhileOpen(_signals->On<PurchaseProcessSuccess>([this](const PurchaseProcessSuccess& purchase) {
        // The signal tells of other products too, and those must leave the offer open.
        if (purchase.ProductId == TrailPassEventObserver::TrailPassProductId) FireClose();
    }));
}

void TrailPassOfferWindowController::OnBuyTrailPassClick() {
    // A failure only shows its message. The offer stays open, so the player can try again.
    _purchases->Buy([this] { OnPurchaseSuccess(); },
                    [this](PurchaseErrorCode code) { ShowPurchaseFailure(*_signals, code); });
}

void TrailPassOfferWindowController::AfterCloseHook() {
    _season.Stop();
    _purchases->Forget();
}

void TrailPassOfferWindowController::OnPurchaseSuccess() {
    _soundAdapter->PlayFanfare(SFX::UI().Windows.BuyTrailPass, 0.5f, 0.5f);
    _signals->Fire(GameEventSignal(BaseGameEvents::PurchaseTrailPass));
    // There is nothing left to sell. The window from which the player came is shown again after the celebration.
    FireClose();
    const auto params = std::make_shared<BaseWindowParams>();
    params->WindowBehaviourType = TypeOf<HideOtherWindowBehaviour>();
    _signals->Fire(OpenWindowSignal{"BattlePass/BattlePassPurchaseWindow", params});
}

// ---- It is bought

void TrailPassPurchaseWindowController::BeforeOpenHook() {
    // Everything starts closed or at zero scale, so that nothing flashes up before `AfterOpenHook`
    // animates it.
    _contentUpAnimationComponent->ForcedClose();
    _contentDownAnimationComponent->ForcedClose();
    for (const auto& reward : _rewards) reward->SetLocalScale({0, 0});
}

void TrailPassPurchaseWindowController::AfterOpenHook() {
    _soundAdapter->PlaySound(SFX::UI().Chest.RewardSound);
    OpeningTasks().Start(_contentUpAnimationComponent->OpenAsync());
    OpeningTasks().Start(ShowButtonAsync());
    for (const auto& reward : _rewards)
        ScaleTo(*reward, {1, 1}, _showAnimDuration).Eased(Ease::OutBack).After(_showAnimDuration / 3).Play();
}

Task<> TrailPassPurchaseWindowController::ShowButtonAsync() {
    // Lets the rewards finish first. With a duration of 1 they grow from about 0.33 to 1.33
    // seconds, and the lower content follows at 1.5.
    co_await Delay(_showAnimDuration * 1.5f);
    co_await _contentDownAnimationComponent->OpenAsync();
}

Task<> TrailPassPurchaseWindowController::BeforeCloseHookAsync() {
    co_await CloseAll({_contentUpAnimationComponent, _contentDownAnimationComponent});
}

}  // namespace Ombrel::Tuppet
