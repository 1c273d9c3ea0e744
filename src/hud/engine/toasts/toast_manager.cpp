#include "hud/engine/toasts/toast_manager.h"

#include "balance/engine/public_model_provider.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/wiring/container.h"
#include "map/engine/locations/location_manager.h"
#include "state/engine/runtime_model_provider.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Engine {

BootDependencies ToastManager::Dependencies() const { return DependsOn<RuntimeModelProvider, PublicModelProvider>(); }

Task<> ToastManager::InitializeAsync() {
    _subscriptions += _signals->On<OnLoadingScreenClosedSignal>([this] {
        _gameStarted = true;
        TryShowToast();
    });
    _subscriptions += _signals->On<WindowClosedSignal>([this] { TryShowToast(); });
    _subscriptions += _signals->On<GameStateChangedSignal>([this] { TryShowToast(); });
    _subscriptions += _signals->On<LocationLoadedSignal>([this] { TryShowToast(); });
    for (IToastObserver& observer : _container->All<IToastObserver>()) observer.Initialize(*this);
    return {};
}

void ToastManager::EnqueueToast(Toast toast) {
    const auto isSame = [&](const Toast& other) { return other && other->Equals(*toast); };
    if (_game->IsTutorialState() || isSame(CurrentToast()) || std::ranges::any_of(_queue, isSame)) return;
    _queue.push_back(std::move(toast));
    TryShowToast();
}

void ToastManager::OnToastClick() {
    if (const Toast toast = CurrentToast(); toast && toast->Command)
        _signals->Fire(RegisterCommandSignal{toast->Command});
}

void ToastManager::TryShowToast() {
    if (!_gameStarted || _queue.empty() || !_view || _view->IsOpened()) return;
    if (_game->IsTutorialState() || _windows->HasOpenWindow() || _locations->Mode() != LocationMode::Home) return;
    Toast next = std::move(_queue.front());
    _queue.pop_front();
    _view->Show(std::move(next));
}

}  // namespace Ombrel::Engine
