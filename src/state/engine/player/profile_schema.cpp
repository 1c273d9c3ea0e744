#include "state/engine/player/profile_schema.h"

#include "core/engine/utility/number_helpers.h"
#include "kit/base/wiring/inject.h"
#include "kit/canvas/text/shaped_text.h"
#include "kit/canvas/text/text_styles.h"

namespace Ombrel::Engine {

namespace {

// A client without a screen has no fonts, and takes every name as it is.
bool CanBeRead(const std::string& name) {
    TextStyles* styles = Inject<TextStyles>().TryGet();
    return !styles || ShapedText::Of(name, {.FontName = {}, .Material = {}, .IsRich = false}, *styles).HasInk();
}

}  // namespace

std::string ProfileSchema::Hash() const { return "#" + DecimalTo34Base(UserId); }

std::string ProfileSchema::ShownName() const {
    return PlayerName.empty() || !CanBeRead(PlayerName) ? Hash() : PlayerName;
}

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
