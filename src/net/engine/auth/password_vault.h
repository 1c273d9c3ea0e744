#pragma once

#include <optional>
#include <string>

#include "kit/base/files.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
struct DeviceInfo;
}

namespace Ombrel::Engine {

/// Makes a password fit for the settings file. The key is made for each installation and lies in a file of its own,
/// which only the user can read: the settings alone, sent to support for instance, give nothing away.
///
/// Both operations throw `std::runtime_error` when the disk refuses.
class PasswordVault {
public:
    /// The key's file lies in the data folder.
    explicit PasswordVault(std::string keyFileName) : _keyFileName(std::move(keyFileName)) {}

    std::string Seal(std::string_view password) const;

    /// None when the key is gone or the text is damaged.
    std::optional<std::string> Unseal(std::string_view sealed) const;

    Path KeyFile() const;

private:
    std::string ReadKey() const;

    std::string _keyFileName;
    Inject<Files> _files;
    Inject<DeviceInfo> _device;
};

}  // namespace Ombrel::Engine
