#pragma once

#include <string>
#include <string_view>

namespace Ombrel::Kit {

/// As 64 lower-case hexadecimal digits. Any thread may call it.
std::string Sha256(std::string_view bytes);

}  // namespace Ombrel::Kit
