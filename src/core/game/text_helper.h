#pragma once

#include <string>
#include <string_view>

#include "kit/base/color.h"

namespace Ombrel::Tuppet {

/// Rich-text mark-up; see color_tags.h for the named colours.
namespace TextHelper {

enum class Emoji { ExperienceIcon };

/// The colour's alpha is not written.
std::string WrapByColor(std::string_view text, Color color);
std::string WrapByFont(std::string_view text, std::string_view font, std::string_view material);

/// A picture within the line.
std::string InsertImage(std::string_view name);
std::string Insert(Emoji emoji);

}  // namespace TextHelper

}  // namespace Ombrel::Tuppet
