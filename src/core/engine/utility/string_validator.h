#pragma once

#include <string>
#include <string_view>

namespace Ombrel::Engine {

namespace StringValidator {

/// Cleans a name while the player types it: letters and digits of any script stay, and so do "_,=-." and single
/// spaces. Blanks at the start go; one at the end stays, as another word may follow.
std::string FormatName(std::string_view input);

}  // namespace StringValidator

}  // namespace Ombrel::Engine
