// The accounts elsewhere to which the player can tie the town.
#pragma once

#include "kit/device/pictures/sprite.h"

namespace Ombrel::Engine {

/// Signs the player in and out, and mirrors that in the player's model. Every callback may be empty. It may come many
/// frames later, so a view captures a `Ref` to itself.
class ISocialAdapter {
public:
    using OnSuccess = std::function<void()>;
    using OnFailure = std::function<void(const std::string& error)>;

    virtual ~ISocialAdapter() = default;

    virtual bool IsLoggedIn() const = 0;
    /// Asks the player. A failure leaves the model as it was.
    virtual void Login(OnSuccess onSuccess, OnFailure onFailure) = 0;
    /// Succeeds where this device has signed in before.
    virtual void LoginSilent(OnSuccess onSuccess, OnFailure onFailure) = 0;
    virtual void Logout() = 0;
};

struct SocialProfileInfo {
    std::string Id;
    std::string Name;
    SpriteRef Picture;
};

/// The social network. A login there can bring a town from another device.
class IFacebookAdapter : public ISocialAdapter {
public:
    virtual void OpenFriendFinderDialog() = 0;
    /// Empty while nobody is logged in. The picture arrives a moment after the login.
    virtual const SocialProfileInfo& ProfileInfo() const = 0;
};

/// The device's own game service.
class IPlayServiceAdapter : public ISocialAdapter {};

}  // namespace Ombrel::Engine
