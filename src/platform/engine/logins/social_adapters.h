#pragma once

#include "assets/engine/pictures/i_social_avatars_loader.h"
#include "core/engine/boot/base_async_bootable.h"
#include "kit/base/result.h"
#include "platform/engine/logins/i_identity_service.h"
#include "platform/engine/logins/i_social_adapter.h"

namespace Ombrel::Engine {

class BasePlayerModel;
class IMainConfig;
class PictureLoaderService;

/// The course that a login takes with every provider. The start-up does not wait for the silent one.
template <std::derived_from<ISocialAdapter> Interface>
class BaseSocialAdapter : public BaseAsyncBootable, public Interface {
public:
    using OnSuccess = ISocialAdapter::OnSuccess;
    using OnFailure = ISocialAdapter::OnFailure;

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    using BaseAsyncBootable::Initialize;
    /// Starts the provider's library, unless it runs.
    virtual void Initialize(bool tryLoginSilent, OnSuccess onSuccess, OnFailure onFailure);
    bool IsInitialized() const { return _service->IsStarted(); }

    bool IsLoggedIn() const final { return _isLoggedIn; }
    void Login(OnSuccess onSuccess, OnFailure onFailure) override;
    void LoginSilent(OnSuccess onSuccess, OnFailure onFailure) final;
    void Logout() final;

protected:
    /// `logName` begins its lines in the log.
    BaseSocialAdapter(const char* idName, const char* logName) : _idName(idName), _logName(logName) {}

    /// These come before and after the caller hears of a success.
    virtual void Record(const SignIn& account) = 0;
    virtual void Announce(const SignIn& /*account*/) {}
    virtual void Forget() = 0;

    const char* _idName;
    Inject<IIdentityService> _service;
    Inject<BasePlayerModel> _player;
    Inject<IMainConfig> _config;

private:
    Task<> SignInAsync(bool isSilent, OnSuccess onSuccess, OnFailure onFailure);

    const char* _logName;
    bool _isLoggedIn = false;
    TaskScope _signingIn;
};

/// Starts the social network's library.
class FacebookInit {
public:
    /// Does nothing, and does not call back, when it has been started.
    void TryToInit(std::function<void()> onDone);

private:
    Inject<IIdentityService> _service;
};

/// Each login is announced with a `SocialConnectedSignal`, upon which another town of that account is offered.
class FacebookAdapter : public BaseSocialAdapter<IFacebookAdapter> {
public:
    FacebookAdapter();

    /// The start-up waits for the library, but goes on when that fails.
    Task<> InitializeAsync() override;
    using BaseSocialAdapter::Initialize;
    void Initialize(bool tryLoginSilent, OnSuccess onSuccess, OnFailure onFailure) override;
    void Login(OnSuccess onSuccess, OnFailure onFailure) override;
    void OpenFriendFinderDialog() override { _service->ShowFriendFinder(); }
    const SocialProfileInfo& ProfileInfo() const override { return *_profile; }

private:
    void Record(const SignIn& account) override;
    void Announce(const SignIn& account) override;
    void Forget() override;
    void NameTown();
    void DeleteInvitation();
    void LogAppLink() const;

    Inject<FacebookInit> _init;
    bool _isFacebookFail = false;
    Subscription _noOtherTown;
    Inject<ISocialAvatarsLoader> _pictures;
    // Made anew for each account, so that a late picture cannot land on the next.
    std::shared_ptr<SocialProfileInfo> _profile = std::make_shared<SocialProfileInfo>();
};

/// A logout leaves the device's own account signed in, so the next start logs in again.
class GoogleLoginAdapter : public BaseSocialAdapter<IPlayServiceAdapter> {
public:
    GoogleLoginAdapter() : BaseSocialAdapter("GoogleId", "PlayGamesPlatform") {}

    void Login(OnSuccess onSuccess, OnFailure onFailure) override;

private:
    void Record(const SignIn& account) override;
    void Forget() override;
};

/// Takes the place of the one above on iOS.
class AppleAuthAdapter : public BaseSocialAdapter<IPlayServiceAdapter> {
public:
    AppleAuthAdapter() : BaseSocialAdapter("AppleId", "AppleAuth") {}

protected:
    void Record(const SignIn& account) override;
    void Forget() override;
};

struct BaseProfileInfo {
    std::string ID;
    std::string Name;
};

struct ProfileInfoWithImageURL : BaseProfileInfo {
    std::string AvatarUrl;
};

struct AppleProfileInfo : BaseProfileInfo {
    std::string Email;
    std::string IdentityToken;
    std::string AuthorizationCode;
};

enum class CredentialState { Revoked, Authorized, NotFound };

/// The same login for an owner outside the start-up: it is not bound, and a login starts it if nobody has.
class AppleSigninAdapter : public AppleAuthAdapter {
public:
    AppleSigninAdapter();

    using AppleAuthAdapter::Initialize;
    void Initialize(bool tryLoginSilent, OnSuccess onSuccess, OnFailure onFailure) override;
    void Login(OnSuccess onSuccess, OnFailure onFailure) override;
    /// The profile is always null: the login keeps nothing but the id and the name, in the player's model.
    void GetProfileInfoAsync(FunctionRef<void(const AppleProfileInfo*)> onProfile) const { onProfile(nullptr); }
    /// Does not call back when the provider cannot be asked.
    void GetCredentialState(std::string userId, std::function<void(CredentialState)> onState);

private:
    void Forget() override;
    Task<> AskStateAsync(std::string userId, std::function<void(CredentialState)> onState);

    TaskScope _asking;
};

/// Tells who is signed in to the device's game service. The game itself shows nothing of that account.
class GoogleProfileProvider {
public:
    Task<Result<ProfileInfoWithImageURL>> GetProfileInfoAsync();

private:
    Inject<IPlayServiceAdapter> _login;
    Inject<IIdentityService> _service;
    Inject<IMainConfig> _config;
};

/// The ids come from other players, so only one that is all digits becomes part of an address.
class FbSocialAvatarLoader : public ISocialAvatarsLoader {
public:
    void LoadPictureFromUserId(std::string userId, std::function<void(SpriteRef)> onLoaded) override;

private:
    Task<> LoadAsync(std::string address, std::function<void(SpriteRef)> onLoaded);

    Inject<IMainConfig> _config;
    Inject<PictureLoaderService> _downloads;
    TaskScope _loading;
};

}  // namespace Ombrel::Engine
