#include "assets/engine/cache/cached_public_model.h"

#include "assets/engine/cache/binary_parser.h"
#include "assets/engine/cache/scheme_reading.h"
#include "assets/engine/i_text_asset_source.h"
#include "core/engine/main_config.h"
#include "kit/base/log.h"
#include "kit/base/tasks/on_pool.h"

namespace Ombrel::Engine {
namespace {

/// We wrote the file ourselves, so a key that the scheme lacks gives away another version's. That is no fault, and the
/// file as good as none: null.
Result<AnyContent> ParseOwnFile(std::string_view json, SchemeCodec codec) {
    Result<AnyContent> content = ParseContent(json, codec, {.RefusesUnknownKeys = true});
    return content || !ParseContent(json, codec) ? content : AnyContent();
}

}  // namespace

Task<Result<>> CachedPublicModel::ReadAsync() {
    // Both at the same time, since the start-up waits for them.
    Task<Result<AnyContent>> shippedCopy = ReadShippedCopy();
    AnyContent content = co_await ReadCache();
    const Result<AnyContent> shipped = co_await std::move(shippedCopy);
    _shipped = shipped.value_or(nullptr);
    if (!content && !shipped) co_return Failure(Format("Fail read gamedata {0}. {1}", DataName(), shipped.error()));
    if (!content) content = _shipped;

    // A document that arrived meanwhile is newer than any file.
    if (content && !HasContent()) _contents.push_back(std::move(content));
    co_return Result<>();
}

Result<> CachedPublicModel::Parse(std::string_view json) {
    const Result<AnyContent> content = ParseContent(json, _codec, {DataName()});
    if (!content) return Failure(content.error());
    Replace(*content);
    return {};
}

Value CachedPublicModel::ContentToValue() const { return HasContent() ? _codec.Write(Newest().get()) : Value(); }

void CachedPublicModel::Replace(AnyContent content) {
    if (!content) return;
    _contents.push_back(content);
    _writes.Start(WriteCache(std::move(content)));
}

Path CachedPublicModel::CacheFolder() const { return Path(_config->PublicDataPersistentPath()) / Folder(); }

Task<AnyContent> CachedPublicModel::ReadCache() {
    if (!_binaryParser->FileExists(CacheFolder(), DataName())) co_return nullptr;

    const Result<AnyContent> content = co_await _binaryParser->DeserializeAsync<AnyContent>(
        CacheFolder(), DataName(), [codec = _codec](std::string_view json) { return ParseOwnFile(json, codec); });
    if (content && !*content) Log::Message("Public data - {0}: another version's cache is passed over", DataName());
    if (!content) Log::Warning("Public data - {0}: Read binary fail with exception - {1}", DataName(), content.error());
    co_return content.value_or(nullptr);
}

Task<Result<AnyContent>> CachedPublicModel::ReadShippedCopy() {
    if (!_names.ContainsInBuild) co_return AnyContent();
    Result<std::string> text = co_await _assets->GetTextAsync("GameData/" + Folder() + DataName() + ".json");
    if (!text) co_return Failure(text.error());
    co_return co_await OnPool([json = std::move(*text), codec = _codec] { return ParseContent(json, codec); });
}

Task<> CachedPublicModel::WriteCache(AnyContent content) {
    // The server sends the whole balance at each start, but texts, which are shipped as well, only when they have
    // changed.
    const Outlasts what = _names.ContainsInBuild ? Outlasts::PowerCut : Outlasts::Crash;
    const Result<> written = co_await _binaryParser->SerializeAsync(
        CacheFolder(), DataName(), [content, write = _codec.Write] { return write(content.get()); }, what);
    _hasCacheWriteFailed = !written;
    if (!written) Log::Error("Public data - {0}: the cache was not written. {1}", DataName(), written.error());
}

}  // namespace Ombrel::Engine
