/*
 * Turns values into JSON and hands the text to one shared EncipheredFile per path, which enciphers
 * it and orders the writes. The asynchronous forms look up the file and take a version on the
 * calling thread, then do the slow work on the pool.
 */
#include "assets/engine/cache/binary_parser.h"

#include "core/engine/main_config.h"
#include "kit/base/log.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/tasks/thread_pool.h"

namespace Ombrel::Engine {
namespace {

// Snapshots may throw on the pool thread; the exception becomes a failure that names the data.
Result<std::string> JsonOf(const BinaryParser::Snapshot& snapshot, std::string_view name) {
    try {
        return ToJson(snapshot());
    } catch (const std::exception& error) {
        return Failure(Format("Serialise Fail {0} \n{1}", name, error.what()));
    }
}

}  // namespace

Result<> BinaryParser::Serialize(const Path& dataPath, std::string_view name, const Value& data) {
    EncipheredFile& file = *FileOf(dataPath, name);
    return file.WriteText(ToJson(data), file.NextVersion());
}

Task<Result<>> BinaryParser::SerializeAsync(const Path& dataPath, std::string_view name, Value data) {
    // The value is moved out, so this snapshot can be called only once.
    return SerializeAsync(dataPath, name, Snapshot([data = std::move(data)]() mutable { return std::move(data); }));
}

Task<Result<>> BinaryParser::SerializeAsync(const Path& dataPath, std::string_view name, Snapshot snapshot,
                                            Outlasts what) {
    const std::shared_ptr<EncipheredFile> file = FileOf(dataPath, name);
    // The version is taken here and not in the pool job, since jobs may finish in any order. If
    // version 2 reaches the disk first, version 1 finds it there and writes nothing.
    return OnPool(
        [file, what, version = file->NextVersion(), name = std::string(name), snapshot = std::move(snapshot)] {
            const Result<std::string> json = JsonOf(snapshot, name);
            return json ? file->WriteText(*json, version, what) : Failure(json.error());
        });
}

// This waits for the whole pool, not just for this class's jobs.
void BinaryParser::Dispose() { FrameLoop::Current().Pool().WaitUntilIdle(); }

CryptographyParser BinaryParser::Cipher() const { return CryptographyParser(_config->FilePassPhrase()); }

std::shared_ptr<EncipheredFile> BinaryParser::FileOf(const Path& dataPath, std::string_view name) {
    // Normalising makes "a/./b" and "a/b" share one entry, and so one lock and one version count.
    // The extension is appended, so the name "x.y" becomes "x.y.bytes" and keeps its own ending.
    const Path path = (dataPath / std::string(name).append(FileExtension)).lexically_normal();
    std::shared_ptr<EncipheredFile>& file = _files[path];
    if (!file) file = std::make_shared<EncipheredFile>(*_disk, Cipher(), path);
    return file;
}

}  // namespace Ombrel::Engine
