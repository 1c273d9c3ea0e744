/*
 * Registers the device, logs it in and hands the token to the HTTP service. The stored account
 * goes into each login request, and a reply may replace it before a token is accepted. Success
 * passes through `AdoptToken`, which sets the shared login state and announces it. A forced
 * renewal runs in the background until a login succeeds or the profile is deleted.
 */
#include "net/engine/auth/auth_service.h"

#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/sync_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/device/settings_store.h"
#include "net/engine/auth/auth_model.h"
#include "net/engine/guid.h"
#include "net/engine/http/http_service.h"
#include "net/engine/sync/i_sync_service.h"

namespace Ombrel::Engine {
namespace {

constexpr double SecondsAfterFailedLogin = 5;
/// The server follows a chain of replaced accounts by itself, so more than a few in a row are its fault.
constexpr int MostReplacements = 3;

struct UserHttpResponse {
    int UserId = 0;
    std::string Password;
    std::string Hash;
};
RECORD_KEYS(UserHttpResponse, UserId, (Password, "password"), (Hash, "hash"))

struct AuthHttpResponse {
    UserHttpResponse User;
    std::string AccessToken;

    // A reply without a user leaves the id at 0 and names nobody. For account 7, the ids 0 and 7
    // give false and 9 gives true.
    bool NamesOtherAccountThan(int userId) const { return User.UserId >= 1 && User.UserId != userId; }
};
RECORD_KEYS(AuthHttpResponse, (User, "user"), (AccessToken, "accessToken"))

AuthCredentials CredentialsOf(const UserHttpResponse& user, bool isNew) {
    // The hash may be empty, but without an id or a password no later login could be made.
    if (user.UserId < 1 || user.Password.empty()) throw std::runtime_error("The server sent an incomplete account");
    return {user.UserId, user.Password, user.Hash, isNew};
}

}  // namespace

AuthService::AuthService() : _gameId(NewGuid()) {
    _subscriptions += _signals->On<ForceReauthenticationSignal>([this] { OnForceReauthentication(); });
    _subscriptions += _signals->On<GameStartedSignal>([this] { _model->SetNewUser(false); });
}

Task<> AuthService::SignUpAsync() {
    HttpRequest request = UserHttpRequest("POST", "register", Value::Map{{"deviceId", _model->DeviceId()}});
    request.Answer = "UserId";
    const auto user = co_await _http->SendRequestAsync<UserHttpResponse>(std::move(request));
    // Storing comes before the signal, so a listener that asks for `UserId` gets the new account.
    _model->SetCredentials(CredentialsOf(user, true));
    _signals->FireGuarded(PlayerAuthUpdateSignal{user.UserId, AuthUpdateType::SignUp});
}

Task<> AuthService::LoginAsync() {
    for (int replacements = 0;; ++replacements) {
        // This has to be a copy: the model's account can change during the wait, and the reply
        // must be compared with the id that was sent.
        const AuthCredentials stored = Credentials();
        const auto reply = co_await _http->SendRequestAsync<AuthHttpResponse>(LoginRequest(stored));
        if (!reply.NamesOtherAccountThan(stored.Id)) {
            if (reply.AccessToken.empty()) throw std::runtime_error("The server sent no token");
            co_return AdoptToken(reply.AccessToken, stored.Id);
        }
        // Replies 1 to 3 may each replace the account; a fourth that names another one throws
        // before anything is stored.
        if (replacements == MostReplacements) throw std::runtime_error("The server keeps naming other accounts");

        // The value belongs to the account being replaced, so it is cleared before the new one is
        // stored.
        _settings->SetInt(SyncAtKey, 0);
        _model->SetCredentials(CredentialsOf(reply.User, false));
        _signals->FireGuarded(PlayerAuthUpdateSignal{reply.User.UserId, AuthUpdateType::Replaced});
    }
}

bool AuthService::LoginImmediate(std::chrono::steady_clock::time_point deadline) {
    const HttpReply answer = _http->SendRequestImmediate(LoginRequest(Credentials()), deadline);
    if (!answer.IsSuccess()) return false;
    const Result<AuthHttpResponse> reply = ParseJson<AuthHttpResponse>(answer.Body);
    // Unlike `LoginAsync`, this stores no replacement and gives up after one request.
    if (!reply || reply->AccessToken.empty() || reply->NamesOtherAccountThan(UserId())) return false;
    AdoptToken(reply->AccessToken, UserId());
    return true;
}

Task<> AuthService::LogoutAsync() {
    co_await _http->SendRequestForTextAsync(
        AuthHttpRequest("POST", "logout", Value::Map{{"Token", _http->AuthToken()}}));
    // This is reached only when the request did not throw; otherwise the token and the authorized
    // state stay as they were.
    _http->SetAuthToken("");
    _isAuthorized = false;
}

bool AuthService::IsNewUser() const { return _model->IsNewUser(); }

int AuthService::UserId() const { return Credentials().Id; }

Task<bool> AuthService::IsKnownAsync(AuthCredentials account) {
    HttpRequest login = LoginRequest(account);
    login.IsQuestion = true;
    const auto reply = co_await _http->SendRequestAsync<AuthHttpResponse>(std::move(login));
    // Being sent on to another account also counts as known. The token is not adopted, so the
    // question leaves this run's login state alone.
    co_return !reply.AccessToken.empty() || reply.NamesOtherAccountThan(account.Id);
}

void AuthService::UpdateUserId(int userId, const std::string& password, const std::string& hash) {
    if (userId != 0 && !password.empty() && !hash.empty()) _model->SetCredentials({userId, password, hash, false});
}

const AuthCredentials& AuthService::Credentials() const {
    const AuthCredentials* credentials = _model->Credentials();
    if (!credentials) throw std::logic_error("This device has no account yet");
    return *credentials;
}

HttpRequest AuthService::LoginRequest(const AuthCredentials& account) const {
    // `isStart` is true until the first token is adopted, and a logout does not bring it back.
    HttpRequest request = AuthHttpRequest(
        "POST", "login",
        Value::Map{
            {"UserId", account.Id}, {"password", account.Password}, {"game", _gameId}, {"isStart", !_hasLoggedIn}});
    request.Answer = "accessToken";
    return request;
}

void AuthService::AdoptToken(const std::string& token, int userId) {
    // The state is complete before the signal goes out, so listeners already find the service
    // authorized.
    _hasLoggedIn = true;
    _http->SetAuthToken(token);
    _isAuthorized = true;
    _signals->FireGuarded(PlayerAuthUpdateSignal{userId, AuthUpdateType::LoggedIn});
}

void AuthService::OnForceReauthentication() {
    _isAuthorized = false;
    // Further signals during a renewal start no second loop.
    if (_renewal.IsEmpty()) _renewal.Start(LoginUntilItSucceeds());
}

// All other requests wait for this login, so one bad reply must not be the end of it.
Task<> AuthService::LoginUntilItSucceeds() {
    while (!_http->IsProfileDeleted()) {
        try {
            co_return co_await LoginAsync();
        } catch (const std::exception&) {
            if (!_http->IsProfileDeleted()) Log::Exception("Logging in again failed", std::current_exception());
        }
        // The delay stands after the handler because C++ allows no `co_await` inside a catch
        // block.
        co_await RealDelay(SecondsAfterFailedLogin);
    }
}

}  // namespace Ombrel::Engine
