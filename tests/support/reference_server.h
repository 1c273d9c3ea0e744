#pragma once

#include "kit/base/child_process.h"
#include "kit/base/files.h"

namespace Ombrel::Kit {

/// Runs reference_server.js for as long as it lives.
class ReferenceServer {
public:
    /// With a certificate and its key it speaks TLS.
    explicit ReferenceServer(const Path& certificate = {}, const Path& key = {})
        : _node({"node", ContentFolder() / "../../tests/support/reference_server.js", certificate, key}),
          _port(_node.ReadLine().value()) {}

    std::string Address(const std::string& scheme, const std::string& host = "127.0.0.1") const {
        return scheme + "://" + host + ":" + _port;
    }

    void Stop() { _node.Kill(); }

private:
    ChildProcess _node;
    std::string _port;
};

}  // namespace Ombrel::Kit
