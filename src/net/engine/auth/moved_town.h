#pragma once

#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class AppEvents;
class SignalBus;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class AuthModel;
class AuthService;
class ITownsElsewhere;
struct Question;

/// A server moves easily: the router gives it a new address, or a proxy comes before it. To this device it is then a
/// stranger, which must not be sent the password of another server. So whoever has a town elsewhere is asked before a
/// new one is founded.
class MovedTown {
public:
    /// Ends when there is a new town to found. Once an old one has been found the game has to start again, and this
    /// never ends.
    Task<> LookForIt();

private:
    Task<bool> Ask(Question question);

    Inject<ITownsElsewhere> _towns;
    Inject<AuthModel> _account;
    Inject<AuthService> _auth;
    Inject<SignalBus> _signals;
    Inject<AppEvents> _app;
};

}  // namespace Ombrel::Engine
