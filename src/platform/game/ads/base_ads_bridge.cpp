/*
 * Takes one mechanic's rewarded advert from the request to the reward. `ShowAd` keeps the owner's
 * callbacks, and the adapter's answers lead to `OnAdSuccess`, which counts and rewards, and to
 * `OnAdComplete`. With the debug bypass, a short wait stands in for the advert and the same two
 * steps follow.
 */
#include "platform/game/ads/base_ads_bridge.h"

#include "core/engine/debug_options.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/time/time_manager.h"
#include "kit/base/tasks/waits.h"
#include "platform/engine/ads/i_ads_adapter.h"

namespace Ombrel::Tuppet {

BaseAdsBridge::BaseAdsBridge(std::string mechanicKey) {
    SetMechanicKey(std::move(mechanicKey));
    _availability =
        _adapter->RewardedVideoAvailabilityChangedEvent.On([this] { OnRewardedVideoAvailabilityChanged(); });
}

void BaseAdsBridge::SetMechanicKey(std::string mechanicKey) {
    // Checked before the key is stored, so a refused key leaves the earlier one in place.
    if (!_configs->Content().Contains(mechanicKey))
        throw std::logic_error(Format("The balance has no advert rule \"{0}\"", mechanicKey));
    _mechanicKey = std::move(mechanicKey);
}

int BaseAdsBridge::Now() const { return _time->CurrentTime(); }

bool BaseAdsBridge::CanShowAd() { return _adapter->IsRewardedAvailable(); }

void BaseAdsBridge::ShowAd(std::function<void(const std::string&)> onSuccess, std::function<void()> onComplete,
                           std::function<void()> onFailed) {
    Log::Message("--------------- Show rewarded: {0}", _mechanicKey);
    const DebugOptions* options = _debugOptions.TryGet();
    const bool isBypassed = options && options->BypassRewardedAD;

    // A second tap while the advert runs leaves the first request as it is.
    if (!isBypassed && !_adapter->IsRewardedAvailable()) return onFailed ? onFailed() : void();

    _onSuccess = std::move(onSuccess);
    _onComplete = std::move(onComplete);
    if (isBypassed) return _tasks.Start(PretendToShow());

    // The wrapper holds its own weak pointer, so it can find out that the bridge has gone without
    // touching it. It also lets a caller leave out a callback.
    const auto whileAlive = [alive = std::weak_ptr(_alive)](std::function<void()> callback) {
        return [=] {
            if (callback && !alive.expired()) callback();
        };
    };
    _adapter->ShowRewarded(_mechanicKey, whileAlive([this] { OnAdSuccess(); }), whileAlive([this] { OnAdComplete(); }),
                           whileAlive(std::move(onFailed)));
}

std::function<void()> BaseAdsBridge::RefusalAt(Vec2 screenPoint) const {
    // Takes the bus and the point but not the bridge, so it can still be called when the bridge
    // has gone.
    return [&signals = *_signals, screenPoint] { signals.Fire(ShotFlyTextSignal{"fly_text:no_video", screenPoint}); };
}

Task<> BaseAdsBridge::PretendToShow() {
    co_await RealDelay(0.2);
    // A local copy, since the owner may destroy the bridge during `OnAdSuccess`, and `_alive`
    // could not be read then.
    const std::weak_ptr alive = _alive;
    OnAdSuccess();
    if (!alive.expired()) OnAdComplete();
}

// The owner may let go of the bridge in its callback, so nothing of it is used afterwards.
void BaseAdsBridge::OnAdSuccess() {
    // Comes first, so that the owner's callback already sees the new counters.
    DebitAd();

    SignalBus& signals = *_signals;
    GameEventSignal watched(BaseGameEvents::AdsComplete);
    watched.Add(EventParams::Mechanick, _mechanicKey).Add(EventParams::ItemsGet, Config().Reward);
    // The member is emptied before the call, so a callback that asks for another advert does not
    // have its new request wiped.
    if (const auto onSuccess = std::exchange(_onSuccess, nullptr)) onSuccess(Config().Reward);
    signals.Fire(watched);
}

void BaseAdsBridge::OnAdComplete() {
    if (const auto onComplete = std::exchange(_onComplete, nullptr)) onComplete();
}

}  // namespace Ombrel::Tuppet
