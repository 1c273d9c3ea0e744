#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "net/engine/auth/moved_town.h"
#include "state/engine/player_identity.h"

namespace Ombrel::Engine {

class AuthService;

/// The step of the start-up that registers the device when it is new, and logs in.
class AuthManager : public BaseAsyncBootable, public IPlayerIdentity {
public:
    BootDependencies Dependencies() const override;
    float LoadingWeight() const override { return 60; }
    Task<> InitializeAsync() override;

    bool IsNewUser() const override;
    int UserId() const override;

private:
    Inject<AuthService> _auth;
    MovedTown _movedTown;
    Subscription _reAuth;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
