/*
 * Turns bytes into hexadecimal text and hashes bytes with OpenSSL's SHA-256, whose result it
 * returns in that form.
 */
#include "kit/device/network/digest.h"

#include <openssl/sha.h>

namespace Ombrel::Kit {

std::string Hexadecimal(std::span<const unsigned char> bytes) {
    constexpr std::string_view Digits = "0123456789abcdef";
    std::string text;
    // The high half goes first: 0xAF gives a, then f.
    for (const unsigned char byte : bytes) text += {Digits[byte >> 4], Digits[byte & 15]};
    return text;
}

std::string Sha256(std::string_view bytes) {
    std::array<unsigned char, SHA256_DIGEST_LENGTH> digest{};
    SHA256(reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size(), digest.data());
    return Hexadecimal(digest);
}

}  // namespace Ombrel::Kit
