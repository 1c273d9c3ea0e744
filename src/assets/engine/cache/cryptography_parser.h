#pragma once

#include <array>
#include <string>
#include <string_view>

#include "kit/base/result.h"

namespace Ombrel::Engine {

/// The cipher of the game's local files: AES-256 in CBC mode with PKCS #7 padding, a fixed IV and no header. It keeps
/// the curious out; it does not notice every change. Any thread may use it.
class CryptographyParser {
public:
    explicit CryptographyParser(std::string_view passPhrase);

    /// Enciphers. Equal texts give equal bytes, and the empty text gives none.
    std::string Shifrovka(std::string_view text) const;

    /// Deciphers. Fails when the length or the padding is wrong.
    Result<std::string> DeShifrovka(std::string_view bytes) const;

private:
    Result<std::string> Transform(std::string_view input, bool enciphers) const;

    std::array<unsigned char, 32> _key;
};

}  // namespace Ombrel::Engine
