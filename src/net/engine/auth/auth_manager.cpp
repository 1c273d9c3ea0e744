/*
 * Takes the player through the start-up login: a device without a usable account first looks for a
 * moved town and then registers, and either way a login follows.
 */
#include "net/engine/auth/auth_manager.h"

#include "core/engine/boot/boot_needs.h"
#include "core/engine/signals/sync_signals.h"
#include "net/engine/auth/auth_service.h"

namespace Ombrel::Engine {

// `LookForIt` may have to ask the player in a window.
BootDependencies AuthManager::Dependencies() const { return DependsOn<IWindowsReady>(); }

Task<> AuthManager::InitializeAsync() {
    _reAuth = _signals->On<ReAuthSignal>([this] { _tasks.Start(_auth->LoginAsync()); });
    if (IsNewUser()) {
        co_await _movedTown.LookForIt();
        Log::Message("Создаем нового пользователя");
        co_await _auth->SignUpAsync();
    }
    Log::Message("Логиним пользователя");
    co_await _auth->LoginAsync();
}

bool AuthManager::IsNewUser() const { return _auth->IsNewUser(); }

int AuthManager::UserId() const { return _auth->UserId(); }

}  // namespace Ombrel::Engine
