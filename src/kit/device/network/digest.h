#pragma once

#include <string>
#include <string_view>

namespace Ombrel::Kit {

/// Two lower-case digits for each byte.
std::string Hexadecimal(std::span<const unsigned char> bytes);

/// In hexadecimal. Any thread may call it.
std::string Sha256(std::string_view bytes);

}  // namespace Ombrel::Kit
