#include "assets/engine/cache/enciphered_file.h"

#include "kit/base/log.h"

namespace Ombrel::Engine {

Result<std::string> EncipheredFile::ReadText() const {
    const Result<std::string> bytes = _files.Read(_path);
    return bytes ? _cipher.DeShifrovka(*bytes) : bytes;
}

Result<> EncipheredFile::WriteText(std::string_view text, std::uint64_t version, Outlasts what) {
    const std::string bytes = _cipher.Shifrovka(text);
    const std::scoped_lock lock(_writing);
    if (version < _versionOnDisk) return {};

    // Most starts bring the same balance again, and reading a file costs far less than writing one.
    const Result<> written = _files.Read(_path) == bytes ? Result<>() : _files.Write(_path, bytes, what);
    if (written)
        _versionOnDisk = version;
    else if (!_files.Exists(_path.parent_path()))
        Log::Warning("Fail to create Directory. {0}", written.error());
    return written;
}

}  // namespace Ombrel::Engine
