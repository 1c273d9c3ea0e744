#pragma once

#include <string>
#include <string_view>

#include "core/engine/utility/item_pairs.h"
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
/// Each item as its picture with its amount.
std::string InsertItems(const ItemPairs& items);
std::string Insert(Emoji emoji);

}  // namespace TextHelper

}  // namespace Ombrel::Tuppet
