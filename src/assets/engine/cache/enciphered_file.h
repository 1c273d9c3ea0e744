#pragma once

#include <cstdint>
#include <mutex>
#include <string>

#include "assets/engine/cache/cryptography_parser.h"
#include "kit/base/files.h"

namespace Ombrel::Engine {

/// One file of `BinaryParser`, shared by the threads that work on it. Writes run one at a time, and an older one never
/// replaces a newer one, in whatever order they arrive.
class EncipheredFile {
public:
    EncipheredFile(const Files& files, CryptographyParser cipher, Path path)
        : _files(files), _cipher(cipher), _path(std::move(path)) {}

    bool Exists() const { return _files.Exists(_path); }
    Result<std::string> ReadText() const;

    /// Gives a write its place in the order. Take it on the main thread, when the write is asked for.
    std::uint64_t NextVersion() { return ++_lastVersion; }

    /// Leaves the disk alone when the file holds this text already, or a newer version.
    Result<> WriteText(std::string_view text, std::uint64_t version, Outlasts what = Outlasts::PowerCut);

private:
    const Files& _files;
    const CryptographyParser _cipher;
    const Path _path;

    std::uint64_t _lastVersion = 0;
    std::mutex _writing;
    std::uint64_t _versionOnDisk = 0;
};

}  // namespace Ombrel::Engine
