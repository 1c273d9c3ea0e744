#pragma once

#include "assets/engine/pictures/i_social_avatars_loader.h"
#include "core/engine/boot/base_async_bootable.h"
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

/// Each login is announced with a `SocialConnectedSignal`, upon which another town of that account is offered.
class FacebookAdapter : public BaseSocialAdapter<IFacebookAdapter> {
public:
    FacebookAdapter() : BaseSocialAdapter("FacebookId", "Facebook") {}

    void Login(OnSuccess onSuccess, OnFailure onFailure) override;
    void OpenFriendFinderDialog() override { _service->ShowFriendFinder(); }
    const SocialProfileInfo& ProfileInfo() const override { return *_profile; }

private:
    void Record(const SignIn& account) override;
    void Announce(const SignIn& account) override;
    void Forget() override;
    void DeleteInvitation();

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

private:
    void Record(const SignIn& account) override;
    void Forget() override;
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
