/*
 * Turns a password into encrypted hexadecimal text and back. Seal makes the key file when there is
 * none, Unseal does not, and both read the key from disk on each call.
 */
#include "net/engine/auth/password_vault.h"

#include <boost/algorithm/hex.hpp>

#include "assets/engine/cache/cryptography_parser.h"
#include "kit/device/device_info.h"
#include "net/engine/guid.h"

namespace Ombrel::Engine {

std::string PasswordVault::Seal(std::string_view password) const {
    // A key that exists must stay: with a new one, text sealed before could no longer be opened.
    if (!_files->Exists(KeyFile()))
        if (const Result<> written = _files->Write(KeyFile(), NewGuid()); !written)
            throw std::runtime_error(written.error());
    return boost::algorithm::hex(CryptographyParser(ReadKey()).Shifrovka(password));
}

// Only bad hexadecimal becomes none here; what ReadKey throws goes on to the caller.
std::optional<std::string> PasswordVault::Unseal(std::string_view sealed) const try {
    if (!_files->Exists(KeyFile())) return std::nullopt;
    Result<std::string> password =
        CryptographyParser(ReadKey()).DeShifrovka(boost::algorithm::unhex(std::string(sealed)));
    return password ? std::optional(std::move(*password)) : std::nullopt;
} catch (const boost::algorithm::hex_decode_error&) {
    return std::nullopt;
}

Path PasswordVault::KeyFile() const { return _device->DataFolder / _keyFileName; }

std::string PasswordVault::ReadKey() const {
    Result<std::string> key = _files->Read(KeyFile());
    if (!key) throw std::runtime_error(key.error());
    return std::move(*key);
}

}  // namespace Ombrel::Engine
