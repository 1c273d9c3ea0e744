/*
 * Derives a key from the pass phrase once, in the constructor, and runs both directions through
 * Transform, which differs only by a flag. Empty input bypasses the cipher both ways. A change to
 * the salt, the vector or the derivation makes files already written unreadable.
 */
#include "assets/engine/cache/cryptography_parser.h"

#include <openssl/evp.h>
#include <openssl/sha.h>

namespace Ombrel::Engine {
namespace {

constexpr std::string_view Salt = "quintile";
// The cipher reads exactly one block from here, so the text must stay 16 characters long.
constexpr std::string_view InitialVector = "K3wuFepRaxM7yTq!";
constexpr std::size_t BlockSize = 16;
/// The library counts bytes in an `int`.
constexpr std::size_t LongestInput = std::numeric_limits<int>::max() - BlockSize;

const unsigned char* Bytes(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }
unsigned char* WritableBytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

std::string Sha1(std::string_view text) {
    std::string digest(SHA_DIGEST_LENGTH, '\0');
    SHA1(Bytes(text), text.size(), WritableBytes(digest));
    return digest;
}

}  // namespace

// PBKDF1 with SHA-1 and two rounds. One hash is too short for the key, so a numbered second block follows it.
CryptographyParser::CryptographyParser(std::string_view passPhrase) {
    const std::string base = Sha1(std::string(passPhrase).append(Salt));
    // Each hash has 20 bytes, so the two make 40. The key takes 32: the whole first hash and 12
    // bytes of the second.
    const std::string blocks = Sha1(base) + Sha1("1" + base);
    std::copy_n(Bytes(blocks), _key.size(), _key.begin());
}

std::string CryptographyParser::Shifrovka(std::string_view text) const {
    // Without this case, padding would turn an empty text into a full block.
    return text.empty() ? "" : Transform(text, true).value();
}

Result<std::string> CryptographyParser::DeShifrovka(std::string_view bytes) const {
    if (bytes.empty()) return "";
    // Padding always fills the last block, so any other length means a cut or foreign file.
    if (bytes.size() % BlockSize != 0) return Failure("The length is not a whole number of blocks.");
    return Transform(bytes, false);
}

Result<std::string> CryptographyParser::Transform(std::string_view input, bool enciphers) const {
    // Keeps the cast to int below in range, with a block to spare for the padding.
    if (input.size() > LongestInput) return Failure("The data is too long.");

    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    if (!cipher || !EVP_CipherInit(cipher.get(), EVP_aes_256_cbc(), _key.data(), Bytes(InitialVector), enciphers))
        return Failure("The cipher is not available.");

    // Padding adds 1 to 16 bytes: a text of 20 becomes 32, and one of 16 also becomes 32.
    std::string output(input.size() + BlockSize, '\0');
    int body = 0;
    int tail = 0;
    if (!EVP_CipherUpdate(cipher.get(), WritableBytes(output), &body, Bytes(input), static_cast<int>(input.size())) ||
        !EVP_CipherFinal_ex(cipher.get(), WritableBytes(output) + body, &tail))
        return Failure("The padding is not valid.");
    // Cuts off the spare room. Deciphering those 32 bytes into the 20 of the text gives a body of
    // 16 and a tail of 4.
    output.resize(body + tail);
    return output;
}

}  // namespace Ombrel::Engine
