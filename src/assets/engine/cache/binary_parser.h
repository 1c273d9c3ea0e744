#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "assets/engine/cache/enciphered_file.h"
#include "kit/base/files.h"
#include "kit/base/records/json.h"
#include "kit/base/tasks/on_pool.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"

namespace Ombrel::Engine {

class IMainConfig;

/// Keeps objects as enciphered JSON in the files `dataPath`/`name`.bytes, under the configuration's pass phrase.
/// Call it on the main thread; the asynchronous forms work on a pool thread.
///
/// Of several writes to one file the one asked for last wins, and a write goes on even when its task is ended.
class BinaryParser : public IDisposable {
public:
    static constexpr std::string_view FileExtension = ".bytes";

    /// Both run on a pool thread, so they must own all that they touch, and nobody may change it.
    using Snapshot = std::function<Value()>;
    template <class T>
    using TextParser = std::function<Result<T>(std::string_view json)>;

    bool FileExists(const Path& dataPath, std::string_view name) { return FileOf(dataPath, name)->Exists(); }

    Result<> Serialize(const Path& dataPath, std::string_view name, const Value& data);
    Task<Result<>> SerializeAsync(const Path& dataPath, std::string_view name, Value data);
    Task<Result<>> SerializeAsync(const Path& dataPath, std::string_view name, Snapshot snapshot,
                                  Outlasts what = Outlasts::PowerCut);

    template <class T = Value>
    Result<T> Deserialize(const Path& dataPath, std::string_view name) {
        return Read<T>(*FileOf(dataPath, name), name, ParseWhole<T>);
    }

    template <class T = Value>
    Task<Result<T>> DeserializeAsync(const Path& dataPath, std::string name) {
        return DeserializeAsync<T>(dataPath, std::move(name), ParseWhole<T>);
    }

    template <class T>
    Task<Result<T>> DeserializeAsync(const Path& dataPath, std::string name, TextParser<T> parse) {
        return OnPool([file = FileOf(dataPath, name), name, parse] { return Read<T>(*file, name, parse); });
    }

    /// For the bytes of such a file that came another way.
    template <class T = Value>
    Result<T> Deserialize(std::string_view bytes) const {
        return ParseText<T>(Cipher().DeShifrovka(bytes), "bytes", ParseWhole<T>);
    }

    /// Waits for the writes that are under way.
    void Dispose() override;

private:
    template <class T>
    static Result<T> ParseWhole(std::string_view json) {
        return ParseJson<T>(json);
    }

    template <class T>
    static Result<T> Read(const EncipheredFile& file, std::string_view name, const TextParser<T>& parse) {
        if (!file.Exists()) return Failure(Format("Failed to deserialize {0}. File missing", name));
        return ParseText<T>(file.ReadText(), name, parse);
    }

    template <class T>
    static Result<T> ParseText(const Result<std::string>& json, std::string_view name, const TextParser<T>& parse) {
        Result<T> parsed = json ? parse(*json) : Result<T>(Failure(json.error()));
        if (!parsed) return Failure(Format("Failed to deserialize {0}. Reason: {1}", name, parsed.error()));
        return parsed;
    }

    CryptographyParser Cipher() const;
    std::shared_ptr<EncipheredFile> FileOf(const Path& dataPath, std::string_view name);

    Inject<Files> _disk;
    Inject<IMainConfig> _config;
    std::map<Path, std::shared_ptr<EncipheredFile>> _files;
};

}  // namespace Ombrel::Engine
