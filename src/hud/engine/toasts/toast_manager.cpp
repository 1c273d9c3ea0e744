/*
 * Holds toasts in a queue and hands them to the view one by one. EnqueueToast starts the loop in
 * ShowInTurnAsync if none runs, and the loop ends when the queue is empty. Observers get the
 * manager during the start-up and feed it from then on.
 */
#include "hud/engine/toasts/toast_manager.h"

#include "balance/engine/public_model_provider.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/flow_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/container.h"
#include "state/engine/runtime_model_provider.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Engine {

BootDependencies ToastManager::Dependencies() const { return DependsOn<RuntimeModelProvider, PublicModelProvider>(); }

Task<> ToastManager::InitializeAsync() {
    for (IToastObserver& observer : _container->All<IToastObserver>()) observer.Initialize(*this);
    return {};
}

void ToastManager::EnqueueToast(Toast toast) {
    const auto isSame = [&](const Toast& other) { return other && other->Equals(*toast); };
    // The toast must not be null, as it is compared by its content.
    if (_game->IsTutorialState() || isSame(CurrentToast()) || std::ranges::any_of(_queue, isSame)) return;
    _queue.push_back(std::move(toast));
    // A running loop picks up the new toast itself; a second one would compete for the queue.
    if (_showing.IsEmpty()) _showing.Start(ShowInTurnAsync());
}

void ToastManager::OnToastClick() {
    if (const Toast toast = CurrentToast(); toast && toast->Command)
        _signals->Fire(RegisterCommandSignal{toast->Command});
}

Task<> ToastManager::ShowInTurnAsync() {
    while (!_queue.empty()) {
        co_await Until([this] { return _view && !_view->IsOpened(); });
        const ScreenPass pass = co_await _screen->TurnOf(ScreenGuest::Toast);
        // The view may have gone during the wait; the toast is still queued and waits for the next
        // view.
        if (!_view) continue;
        Toast next = std::move(_queue.front());
        _queue.pop_front();
        _view->Show(std::move(next));
    }
}

}  // namespace Ombrel::Engine
