#pragma once

#include <string>
#include <string_view>

namespace Ombrel::Tuppet {

/// What is left of a typed text as a town's name: letters and digits of any script, the signs _ , = - . and single
/// spaces, but none at the start.
std::string CleanCityName(std::string_view typed);

}  // namespace Ombrel::Tuppet
