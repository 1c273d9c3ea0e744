#include "state/engine/player/profile_schema.h"

#include "core/engine/utility/number_helpers.h"

namespace Ombrel::Engine {

std::string ProfileSchema::Hash() const { return "#" + DecimalTo34Base(UserId); }

std::string ProfileSchema::FullName() const {
    // Another player chose the name, so it must not be able to open a tag.
    return ReplaceAll(PlayerName, "<", "") + "<alpha=#CC>" + Hash() + "<alpha=#FF>";
}

void ProfileSchema::Update(const ProfileSchema& newer) {
    if (!newer.PlayerName.empty()) PlayerName = newer.PlayerName;
    if (!newer.Avatar.empty()) Avatar = newer.Avatar;
    if (newer.Level != 0) Level = newer.Level;
    if (newer.LastVisit != DateTime()) LastVisit = newer.LastVisit;
}

std::string ProfileSchema::ToText() const {
    return Format("[UserId: {0}, PlayerName: {1}, Avatar: {2}, Level: {3}, LastVisit: {4}]", UserId, PlayerName, Avatar,
                  Level, LastVisit.ToText());
}

}  // namespace Ombrel::Engine
