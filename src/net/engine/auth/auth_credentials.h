#pragma once

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

struct AuthCredentials {
    /// The player's user id.
    int Id = 0;
    std::string Password;
    /// The friend code.
    std::string Hash;
    /// From registration until the game has started once.
    bool IsNew = false;

    bool IsSameAccountAs(const AuthCredentials& other) const {
        return Id == other.Id && Password == other.Password && Hash == other.Hash;
    }
};
RECORD(AuthCredentials, Id, Password, Hash)

}  // namespace Ombrel::Engine
