/*
 * Carries a sign-in from the provider's library into the player's model. The base template holds
 * the common course: start the library unless it runs, ask or resume, then record the account,
 * tell the caller and announce it. The derived adapters decide what recording and forgetting
 * write, and some put steps of their own before the base's `Login` or `Initialize`. Each adapter
 * keeps its running sign-ins in one task scope, which a logout empties. The last two classes turn
 * an account's id into a picture address on the game's backend.
 */
#include "platform/engine/logins/social_adapters.h"

#include "assets/engine/pictures/picture_loader_service.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/main_config.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/sync_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "net/engine/sync/no_other_town_signal.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/player/base_player_model.h"
#include "ui/windows/engine/connection_windows.h"

namespace Ombrel::Engine {
namespace {

// The format puts nothing between the two parts, so the backend's address has to end with its own
// slash. The id 42 adds `identity/42/picture?type=large` to it.
std::string PictureAddress(const IMainConfig& config, const std::string& userId) {
    return Format("{0}identity/{1}/picture?type=large", config.BackendUrl(), userId);
}

}  // namespace

template <std::derived_from<ISocialAdapter> Interface>
BootDependencies BaseSocialAdapter<Interface>::Dependencies() const {
    return DependsOn<SyncManager>();
}

template <std::derived_from<ISocialAdapter> Interface>
Task<> BaseSocialAdapter<Interface>::InitializeAsync() {
    Initialize(true, {}, {});
    return {};
}

template <std::derived_from<ISocialAdapter> Interface>
void BaseSocialAdapter<Interface>::Initialize(bool tryLoginSilent, OnSuccess onSuccess, OnFailure onFailure) {
    // Holds copies of the callbacks, because the library may call it long after this method has
    // returned. It also runs after a failed start; the silent login is then tried all the same,
    // and its status tells the caller.
    const auto goOn = [=, this] {
        if (tryLoginSilent) return LoginSilent(onSuccess, onFailure);
        if (onSuccess) onSuccess();
    };
    IsInitialized() ? goOn() : _service->Start(goOn);
}

template <std::derived_from<ISocialAdapter> Interface>
void BaseSocialAdapter<Interface>::Login(OnSuccess onSuccess, OnFailure onFailure) {
    _signingIn.Start(SignInAsync(false, std::move(onSuccess), std::move(onFailure)));
}

template <std::derived_from<ISocialAdapter> Interface>
void BaseSocialAdapter<Interface>::LoginSilent(OnSuccess onSuccess, OnFailure onFailure) {
    _signingIn.Start(SignInAsync(true, std::move(onSuccess), std::move(onFailure)));
}

// A silent login that is still on its way must not undo this.
template <std::derived_from<ISocialAdapter> Interface>
void BaseSocialAdapter<Interface>::Logout() {
    _signingIn.Clear();
    _isLoggedIn = false;
    Forget();
    _signals->Fire<SocialDisconnectedSignal>();
}

// `Record` runs before `onSuccess`, so a callback that reads the player's model finds the new
// account there. On a failure the model changes only for `Revoked`; the other statuses just reach
// `onFailure`.
template <std::derived_from<ISocialAdapter> Interface>
Task<> BaseSocialAdapter<Interface>::SignInAsync(bool isSilent, OnSuccess onSuccess, OnFailure onFailure) {
    const SignIn account = co_await (isSilent ? _service->ResumeAsync(_idName) : _service->AskAsync(_idName));
    if (account.Status == SignInStatus::Success) {
        Log::Message("{0}: Login Success", _logName);
        _isLoggedIn = true;
        Record(account);
        if (onSuccess) onSuccess();
        Announce(account);
        co_return;
    }

    // Only the provider's word unties the town: not a player who cancels, nor a start without a network.
    if (account.Status == SignInStatus::Revoked) {
        _isLoggedIn = false;
        Forget();
    }
    const std::string error = Format("{0}: Login fail with result - {1}", _logName, EnumText(account.Status));
    if (account.Status != SignInStatus::NeverSignedIn) Log::Message(error);
    if (onFailure) onFailure(error);
    // The window opens only for an `InternalError` in a login that the player asked for. The same
    // status in the silent login at start-up, or a `Canceled`, ends here.
    if (isSilent || account.Status != SignInStatus::InternalError) co_return;

    // The player has asked, and would otherwise hear nothing.
    const auto message = std::make_shared<NoConnectionWindowParams>();
    message->ErrorMsg = error;
    // Only the success callback goes into the retry, since `onFailure` has already been told.
    // `Login` is virtual, so a retry repeats the derived adapter's own first steps too.
    message->OnRetry = [this, onSuccess = std::move(onSuccess)] { Login(onSuccess, {}); };
    _signals->Fire(OpenWindowSignal{NoConnectionWindowParams::WindowName, message});
}

// The bodies of the template are in this source file alone, so an adapter over another interface
// needs its own line here.
template class BaseSocialAdapter<IFacebookAdapter>;
template class BaseSocialAdapter<IPlayServiceAdapter>;

void FacebookInit::TryToInit(std::function<void()> onDone) {
    if (!_service->IsStarted()) _service->Start(std::move(onDone));
}

FacebookAdapter::FacebookAdapter() : BaseSocialAdapter("FacebookId", "Facebook") {
    _noOtherTown = _signals->On<NoOtherTownSignal>([this] { NameTown(); });
}

// Waits until the library runs or the callback reports a failure. That callback also comes when
// only the silent login fails, but by then the library has started, so the flag no longer matters
// to the wait.
Task<> FacebookAdapter::InitializeAsync() {
    Initialize(true, {}, [this](const std::string&) { _isFacebookFail = true; });
    const auto isSettled = [this] { return IsInitialized() || _isFacebookFail; };
    if (!isSettled()) co_await Until(isSettled);
}

void FacebookAdapter::Initialize(bool tryLoginSilent, OnSuccess onSuccess, OnFailure onFailure) {
    const auto goOn = [=, this] {
        // The library calls back after a failed start too, so its state is looked at again.
        // Without the return the base would start it a second time.
        if (!IsInitialized()) {
            Log::Error("Failed to Initialize the Facebook SDK");
            if (onFailure) onFailure({});
            return;
        }
        BaseSocialAdapter::Initialize(tryLoginSilent, onSuccess, onFailure);
        LogAppLink();
    };
    // `TryToInit` never calls back for a library that already runs, so that case has to be handled
    // here or `goOn` would be lost.
    IsInitialized() ? goOn() : _init->TryToInit(goOn);
}

void FacebookAdapter::LogAppLink() const {
    const std::string link = _service->AppLink();
    if (link.empty()) return;
    Log::Warning("FB receive deep link {0}", link);
    // For "app?request_ids=7#top" the address is "app?request_ids=7" and the query
    // "?request_ids=7". Without a '#' the whole link remains; without a '?' the `min` turns `npos`
    // into the length, and the query is empty instead of `substr` throwing.
    const std::string address = link.substr(0, link.find('#'));
    const std::string query = address.substr(std::min(address.find('?'), address.size()));
    if (query.contains("request_ids")) Log::Warning("FB received deep link request_ids {0}", query);
}

void FacebookAdapter::Login(OnSuccess onSuccess, OnFailure onFailure) {
    DeleteInvitation();
    BaseSocialAdapter::Login(std::move(onSuccess), std::move(onFailure));
}

void FacebookAdapter::Record(const SignIn& account) {
    _player->SetFacebookId(account.Id);
    _player->SetFacebookLogged(true);

    _profile = std::make_shared<SocialProfileInfo>(account.Id, account.Name);
    _pictures->LoadPictureFromUserId(account.Id,
                                     [profile = _profile](SpriteRef picture) { profile->Picture = picture; });
}

// Not before it is known to be that player's town: a neighbour who has signed in here by mistake leaves no name behind.
void FacebookAdapter::NameTown() {
    // Only the default name gives way, so a name that the player has chosen stays. After a logout
    // the profile's name is empty and nothing happens.
    if (!_profile->Name.empty() && _player->PlayerName() == _config->DefaultPlayerName())
        _player->SetPlayerName(_profile->Name);
}

void FacebookAdapter::Announce(const SignIn& account) {
    // Whoever receives the signal gets the means to undo this login. The function holds a bare
    // `this`, so it must not be called once the adapter is gone.
    _signals->Fire(SocialConnectedSignal{_idName, account.Id, [this] { Logout(); }});
    DeleteInvitation();
}

void FacebookAdapter::Forget() {
    _service->SignOut(_idName);
    // This replaces the object behind `ProfileInfo()`, as `Record` does, so a caller should fetch
    // the reference anew and not keep it. The id stays in the player's model; only the logged flag
    // falls.
    _profile = std::make_shared<SocialProfileInfo>();
    _player->SetFacebookLogged(false);
}

void FacebookAdapter::DeleteInvitation() {
    _signals->Fire(EndOfAlerts({BaseGameEvents::NewFriendsAlert, BaseGameEvents::IsFacebookLogged}));
}

void GoogleLoginAdapter::Login(OnSuccess onSuccess, OnFailure onFailure) {
    // A second login while signed in succeeds at once, without asking the provider or recording
    // the account again.
    if (!IsLoggedIn()) return BaseSocialAdapter::Login(std::move(onSuccess), std::move(onFailure));
    if (onSuccess) onSuccess();
}

void GoogleLoginAdapter::Record(const SignIn&) { _player->SetGoogleLogged(true); }

void GoogleLoginAdapter::Forget() { _player->SetGoogleLogged(false); }

void AppleAuthAdapter::Record(const SignIn& account) {
    // Compares by prefix, unlike `NameTown`: with the default "Mayor", a town called "Mayor12" is
    // renamed as well. An account that comes without a name changes nothing.
    if (!account.Name.empty() && _player->PlayerName().starts_with(_config->DefaultPlayerName()))
        _player->SetPlayerName(account.Name);
    _player->SetAppleLogged(true);
    _player->SetAppleId(account.Id);
}

void AppleAuthAdapter::Forget() {
    _service->SignOut(_idName);
    _player->SetAppleLogged(false);
    _player->SetAppleId(std::nullopt);
}

AppleSigninAdapter::AppleSigninAdapter() { Log::Message("AppleSigninAdapter contruct"); }

void AppleSigninAdapter::Initialize(bool tryLoginSilent, OnSuccess onSuccess, OnFailure onFailure) {
    Log::Message("AppleAuth InitializeInternal()");
    AppleAuthAdapter::Initialize(tryLoginSilent, std::move(onSuccess), std::move(onFailure));
}

void AppleSigninAdapter::Login(OnSuccess onSuccess, OnFailure onFailure) {
    Log::Message("AppleSingin: Try login manual");
    // With `false` the base only makes sure that the library has been started and then calls the
    // success callback, which does the real login. The qualified call inside keeps it from
    // entering this override again.
    Initialize(false, [=, this] { AppleAuthAdapter::Login(onSuccess, onFailure); }, onFailure);
}

void AppleSigninAdapter::Forget() {
    Log::Message("Apple Logout");
    AppleAuthAdapter::Forget();
}

void AppleSigninAdapter::GetCredentialState(std::string userId, std::function<void(CredentialState)> onState) {
    _asking.Start(AskStateAsync(std::move(userId), std::move(onState)));
}

// `InternalError` and `Canceled` match neither branch, so `onState` stays silent for them. It is
// called unchecked and must not be empty.
Task<> AppleSigninAdapter::AskStateAsync(std::string userId, std::function<void(CredentialState)> onState) {
    const SignIn account = co_await _service->ResumeAsync(_idName);
    if (account.Status == SignInStatus::Revoked)
        onState(CredentialState::Revoked);
    else if (account.Status == SignInStatus::Success || account.Status == SignInStatus::NeverSignedIn)
        onState(!userId.empty() && account.Id == userId ? CredentialState::Authorized : CredentialState::NotFound);
}

Task<Result<ProfileInfoWithImageURL>> GoogleProfileProvider::GetProfileInfoAsync() {
    // Its status begins as `InternalError`, so a player who is not logged in takes the same way
    // out as a resume that failed.
    SignIn account;
    if (_login->IsLoggedIn()) account = co_await _service->ResumeAsync("GoogleId");
    if (account.Status != SignInStatus::Success) co_return Failure("GooglePlay was not logged in");
    co_return ProfileInfoWithImageURL{{account.Id, account.Name}, PictureAddress(*_config, account.Id)};
}

void FbSocialAvatarLoader::LoadPictureFromUserId(std::string userId, std::function<void(SpriteRef)> onLoaded) {
    // The empty id needs its own test, because the search finds no wrong character in it either.
    // "12a4" is refused for the character at index 2. A refused id gets no callback.
    if (userId.empty() || userId.find_first_not_of("0123456789") != userId.npos) return;
    _loading.Start(LoadAsync(PictureAddress(*_config, userId), std::move(onLoaded)));
}

Task<> FbSocialAvatarLoader::LoadAsync(std::string address, std::function<void(SpriteRef)> onLoaded) {
    // A picture that could not be had is dropped without a word, so the caller keeps what it
    // showed before.
    if (SpriteRef picture = co_await _downloads->GetSpriteFromUrlAsync(std::move(address)))
        onLoaded(std::move(picture));
}

}  // namespace Ombrel::Engine
