#pragma once

#include <string>
#include <string_view>

namespace Ombrel::Server {

inline constexpr std::size_t LengthOfSecret = 32;

/// 128 bits that nobody can guess, as so many hexadecimal digits.
std::string NewSecret();

/// SHA-256 in hexadecimal. Enough for what `NewSecret` made; a password that a person chose would need a slow hash.
std::string DigestOf(std::string_view secret);

/// That slow hash: PBKDF2 with SHA-256, in hexadecimal.
std::string SlowDigestOf(std::string_view word, std::string_view salt);

}  // namespace Ombrel::Server
