#pragma once

#include <string>
#include <vector>

#include "net/engine/auth/auth_credentials.h"

namespace Ombrel::Engine {

/// Where the player has a town.
struct TownElsewhere {
    /// As "host:port".
    std::string Address;
    AuthCredentials Account;
    /// The name of the folder that has the player's files for it.
    std::string Folder;
};

/// The player's towns at other addresses than the one that is played.
class ITownsElsewhere {
public:
    virtual ~ITownsElsewhere() = default;

    /// The one that was played last comes first.
    virtual std::vector<TownElsewhere> FindTowns() const = 0;

    /// From the next start on, that town is played at this address, too. Each address then goes its own way. Throws
    /// `std::runtime_error` when the disk refuses.
    virtual void PlayHere(const TownElsewhere& town) const = 0;
};

}  // namespace Ombrel::Engine
