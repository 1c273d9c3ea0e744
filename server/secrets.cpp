#include "server/secrets.h"

#include <openssl/rand.h>
#include <openssl/sha.h>

namespace Ombrel::Server {
namespace {

std::string Hexadecimal(std::span<const unsigned char> bytes) {
    constexpr std::string_view Digits = "0123456789abcdef";
    std::string text;
    for (const unsigned char byte : bytes) text += {Digits[byte >> 4], Digits[byte & 15]};
    return text;
}

}  // namespace

std::string NewSecret() {
    std::array<unsigned char, 16> bytes;
    if (RAND_bytes(bytes.data(), bytes.size()) != 1) throw std::runtime_error("The system gives no random bytes");
    return Hexadecimal(bytes);
}

std::string DigestOf(std::string_view secret) {
    std::array<unsigned char, SHA256_DIGEST_LENGTH> digest;
    SHA256(reinterpret_cast<const unsigned char*>(secret.data()), secret.size(), digest.data());
    return Hexadecimal(digest);
}

}  // namespace Ombrel::Server
