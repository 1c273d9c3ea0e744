/*
 * Sends changed state either after a countdown or at once when the game may be stopped. `Schedule`
 * starts the countdown, `Tick` ends it and starts the delayed push, and that push reports its
 * changes as pushed once the server has them. The push on leaving withdraws a delayed one under
 * way and remembers what it sent, to skip repetitions.
 */
#include "net/engine/sync/state_pusher.h"

#include "core/engine/signals/sync_signals.h"
#include "kit/base/tasks/completion.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/signal_bus.h"
#include "net/engine/sync/i_sync_service.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/runtime_model_provider.h"
#include "ui/windows/engine/connection_windows.h"

namespace Ombrel::Engine {

void StatePusher::Schedule(std::span<const std::string> filter) {
    _verbose.Write("Register next push.");
    if (filter.empty()) _filter.clear();
    for (const std::string& name : filter)
        if (std::ranges::find(_filter, name) == _filter.end()) _filter.push_back(name);

    // A call during the countdown does not restart it, so steady changes cannot put the push off
    // for ever.
    if (std::exchange(_isCountingDown, true)) return;
    Log::Message("Start delay push counter.");
    _frames = 0;
    _scheduledAt = FrameLoop::Current().RealTime();
}

void StatePusher::Tick() {
    if (!_isCountingDown) return;
    ++_frames;
    // If the last push is still under way, the countdown stays on and the next frame tries again.
    if (!IsDelayOver() || !_delayedPush.IsEmpty()) return;
    _verbose.Write("Call delay push");
    _isCountingDown = false;
    _delayedPush.Start(PushDelayed());
}

bool StatePusher::IsDelayOver() const {
    // At 60 frames a second the 200 frames pass first, after about 3.3 seconds; at 10 the time
    // does, after about 6.7 seconds and 67 frames.
    return _frames >= PushDelayFrameCount || FrameLoop::Current().RealTime() >= _scheduledAt + PushDelaySeconds;
}

Task<> StatePusher::PushDelayed() {
    try {
        const StateChanges changes = _models->GetChangedDataToPush(_filter);
        if (changes.IsEmpty()) co_return;
        Log::Message("Pushing data...");
        // This push replaces what leaving sent, so the same values must be free to go out again
        // later.
        Rearm();
        co_await _sync->PushAsync(changes.Data);
        // Reached only if the push did not throw; after a failure the changes are not reported as
        // pushed.
        _models->ChangesPushed(changes);
        _signals->FireGuarded<PushDataSuccessSignal>();
        co_return;
    } catch (const std::exception&) {
        StopByError();
    }
    // The game is over, so no delayed push follows this one; leaving still sends its keys.
    co_await Completion<>();
}

void StatePusher::PushOnLeaving() try {
    const auto* player = _models->Get<BasePlayerModel>();
    if (!player || !player->IsReady()) return;
    StateChanges changes = _models->GetChangedDataToPush();
    if (changes.IsEmpty() || changes.Data == _pushedOnLeaving) return;
    Log::Message("Pushing data...");
    // Remembered before the outcome is known, so the next leaving signal does not repeat even a
    // failed push.
    _pushedOnLeaving = std::move(changes.Data);
    _hasLeavingPushFailed = !_sync->PushImmediate(_pushedOnLeaving);

    if (_delayedPush.IsEmpty()) return;
    // The older push could arrive last and overwrite the newer values. A new countdown takes its
    // place.
    _delayedPush.Clear();
    Schedule({});
} catch (const std::exception&) {
    StopByError();
}

void StatePusher::PushOnQuitting() {
    if (_hasLeavingPushFailed) Rearm();
    PushOnLeaving();
}

void StatePusher::Cancel() {
    _isCountingDown = false;
    _delayedPush.Clear();
}

// Call it only inside a `catch`, since it takes the message from the current exception.
void StatePusher::StopByError() {
    Log::Error("Fail push data \n{0}", MessageOf(std::current_exception()));
    OpenForceExitGameWindow(*_signals);
}

}  // namespace Ombrel::Engine
