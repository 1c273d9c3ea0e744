// The connection to the server and the player's data.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "core/engine/signals/values/auth_update_type.h"

namespace Ombrel::Engine {

struct ReAuthSignal {};
struct ForceReauthenticationSignal {};

struct PlayerAuthUpdateSignal {
    /// The player's user id.
    int Id = 0;
    AuthUpdateType AuthUpdate{};
};

/// Asks for the changes to be sent to the server soon.
struct PushDataSignal {
    /// The data names of the models that are meant; none means all.
    std::vector<std::string> Filter;
};

struct PullDataSignal {};
struct PushDataSuccessSignal {};
struct PullDataSuccessSignal {};

struct PrivateModelChangedSignal {
    /// The model's data name.
    std::string ModelName;
    std::string Key;
};

struct DeleteProfileSignal {
    /// Hears whether the profile was deleted.
    std::function<void(bool)> Result;
};

struct SocialConnectedSignal {
    /// Which kind of id it is, such as "FacebookId".
    std::string IdName;
    std::string Id;
    /// Signs this device out again.
    std::function<void()> SignOut;
};

/// The player has signed out.
struct SocialDisconnectedSignal {};

/// The device's token for push messages has come.
struct ReceiveFirebaseAppToken {
    std::string Token;
};

struct ChangeLanguageSignal {
    std::string LanguageKey;
};

struct LanguageChangedSignal {
    std::string LanguageKey;
};

struct AvatarPlayerChanged {
    std::string AvatarKey;
};

struct TechnicalMessageSignal {};

}  // namespace Ombrel::Engine
