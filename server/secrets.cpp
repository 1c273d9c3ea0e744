#include "server/secrets.h"

#include <openssl/rand.h>

#include "kit/device/network/digest.h"

namespace Ombrel::Server {

std::string NewSecret() {
    std::array<unsigned char, 16> bytes;
    if (RAND_bytes(bytes.data(), bytes.size()) != 1) throw std::runtime_error("The system gives no random bytes");
    return Hexadecimal(bytes);
}

std::string DigestOf(std::string_view secret) { return Sha256(secret); }

}  // namespace Ombrel::Server
