#pragma once

#include "kit/base/records/record.h"
#include "kit/base/tasks/task.h"

namespace Ombrel::Engine {

enum class SignInStatus { Success, InternalError, Canceled, NeverSignedIn, Revoked };
ENUM_NAMES(SignInStatus, Success, InternalError, Canceled, NeverSignedIn, Revoked)

struct SignIn {
    SignInStatus Status = SignInStatus::InternalError;
    std::string Id = {};
    std::string Name = {};
};

/// What the login adapters ask of a provider's own library. `idName` says which provider is meant, as in "FacebookId".
/// The token of a sign-in goes to `SocialTokens` and to nobody else.
class IIdentityService {
public:
    virtual ~IIdentityService() = default;

    /// `onDone` also comes when the start has failed.
    virtual void Start(std::function<void()> onDone) = 0;
    virtual bool IsStarted() const = 0;
    /// The link through which the game was started, or empty.
    virtual std::string AppLink() const = 0;

    /// Lets the player choose an account.
    virtual Task<SignIn> AskAsync(std::string idName) = 0;
    /// The account with which this device signed in last.
    virtual Task<SignIn> ResumeAsync(std::string idName) = 0;
    virtual void SignOut(const std::string& idName) = 0;
    virtual void ShowFriendFinder() = 0;
};

}  // namespace Ombrel::Engine
