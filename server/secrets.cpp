/*
 * Makes random secrets and hashes secrets or passwords to hexadecimal, throwing where OpenSSL
 * reports failure, so that no half-filled buffer is returned.
 */
#include "server/secrets.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include "kit/device/network/digest.h"

namespace Ombrel::Server {

std::string NewSecret() {
    // Each byte becomes two digits, so 16 bytes give the 32 digits of `LengthOfSecret`.
    std::array<unsigned char, LengthOfSecret / 2> bytes;
    if (RAND_bytes(bytes.data(), bytes.size()) != 1) throw std::runtime_error("The system gives no random bytes");
    return Hexadecimal(bytes);
}

std::string DigestOf(std::string_view secret) { return Sha256(secret); }

std::string SlowDigestOf(std::string_view word, std::string_view salt) {
    // All calls share one thread, which this holds for some milliseconds.
    constexpr int Rounds = 20000;
    std::array<unsigned char, 32> digest;
    // A digest matches only one made with the same salt and as many rounds, so changing `Rounds`
    // orphans earlier digests.
    if (PKCS5_PBKDF2_HMAC(word.data(), static_cast<int>(word.size()),
                          reinterpret_cast<const unsigned char*>(salt.data()), static_cast<int>(salt.size()), Rounds,
                          EVP_sha256(), digest.size(), digest.data()) != 1)
        throw std::runtime_error("A word could not be hashed");
    return Hexadecimal(digest);
}

}  // namespace Ombrel::Server
