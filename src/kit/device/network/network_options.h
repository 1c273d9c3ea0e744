#pragma once

#include <chrono>
#include <filesystem>

namespace Ombrel::Kit {

struct NetworkOptions {
    /// A peer that takes longer to accept a connection, or stays silent for longer within an exchange, is given up.
    std::chrono::milliseconds Patience = std::chrono::seconds(15);

    /// A PEM file with the certificates to trust; when empty, those of the system. Peers are always checked.
    std::filesystem::path TrustedCertificates;
};

}  // namespace Ombrel::Kit
