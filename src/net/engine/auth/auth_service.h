#pragma once

#include <chrono>
#include <string>

#include "kit/base/tasks/task.h"
#include "kit/base/wiring/event.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class SettingsStore;
class SignalBus;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class AuthModel;
class HttpService;
struct AuthCredentials;
struct HttpRequest;

/// The operations throw when the server's reply is of no use.
class IAuthService {
public:
    virtual ~IAuthService() = default;

    /// Gets the token for the stored account. When the server answers with another account, that one is stored,
    /// announced as `AuthUpdateType::Replaced` and logged in.
    virtual Task<> LoginAsync() = 0;
    /// Registers this device, and stores the account that it is given.
    virtual Task<> SignUpAsync() = 0;
    virtual Task<> LogoutAsync() = 0;

    virtual bool IsNewUser() const = 0;
    /// A login has succeeded, and no new one was asked for since.
    virtual bool IsAuthorized() const = 0;
};

/// The device's account at the server; the player never sees a sign-in. It logs in again on
/// `ForceReauthenticationSignal`, and tells of the account through `PlayerAuthUpdateSignal`.
///
/// The first login of a run takes the town over from any other device. A later one is refused when another device has
/// done the same since, and then `HttpService` ends the game.
class AuthService : public IAuthService {
public:
    AuthService();

    Task<> LoginAsync() override;
    Task<> SignUpAsync() override;
    Task<> LogoutAsync() override;
    bool IsNewUser() const override;
    bool IsAuthorized() const override { return _isAuthorized; }

    /// Renews the token at once, holding the main thread: for the last push, after which no frame may come. It says
    /// no when that fails, and when the server answers with another account, which is left to the next login.
    bool LoginImmediate(std::chrono::steady_clock::time_point deadline);

    /// Throws `std::logic_error` before there is an account.
    int UserId() const;

    /// Whether the server has that account, which belongs to some server that this device knows.
    Task<bool> IsKnownAsync(AuthCredentials account);

    /// Stores another account for the next login. Incomplete credentials change nothing.
    void UpdateUserId(int userId, const std::string& password, const std::string& hash);

private:
    const AuthCredentials& Credentials() const;
    HttpRequest LoginRequest(const AuthCredentials& account) const;
    void AdoptToken(const std::string& token, int userId);
    void OnForceReauthentication();
    Task<> LoginUntilItSucceeds();

    Inject<SignalBus> _signals;
    Inject<HttpService> _http;
    Inject<AuthModel> _model;
    Inject<SettingsStore> _settings;

    /// Stands for this run.
    const std::string _gameId;
    bool _hasLoggedIn = false;
    bool _isAuthorized = false;
    Subscriptions _subscriptions;
    TaskScope _renewal;
};

}  // namespace Ombrel::Engine
