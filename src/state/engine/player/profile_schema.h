#pragma once

#include <string>

#include "kit/base/date_time.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// What everyone may know of a player.
struct ProfileSchema {
    int UserId = 0;
    std::string PlayerName;
    std::string Avatar;
    int Level = 0;
    DateTime LastVisit;

    /// The friend code, such as "#1Z".
    std::string Hash() const;

    /// The friend code stands for who has no name, or one in letters that no font has.
    std::string ShownName() const;

    /// Rich text: the name, then the friend code a little paler. The name itself can open no tag.
    std::string FullName() const;

    /// Takes over the values that `newer` has, and keeps the others.
    void Update(const ProfileSchema& newer);

    std::string ToText() const;
};
RECORD(ProfileSchema, UserId, PlayerName, Avatar, Level, LastVisit)

}  // namespace Ombrel::Engine
