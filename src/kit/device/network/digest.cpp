#include "kit/device/network/digest.h"

#include <openssl/sha.h>

namespace Ombrel::Kit {

std::string Sha256(std::string_view bytes) {
    constexpr std::string_view Digits = "0123456789abcdef";
    std::array<unsigned char, SHA256_DIGEST_LENGTH> digest{};
    SHA256(reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size(), digest.data());

    std::string text;
    for (const unsigned char byte : digest) text += {Digits[byte >> 4], Digits[byte & 15]};
    return text;
}

}  // namespace Ombrel::Kit
