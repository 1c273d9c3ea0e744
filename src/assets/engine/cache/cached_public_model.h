#pragma once

#include <memory>
#include <vector>

#include "assets/engine/cache/i_public_model.h"
#include "assets/engine/cache/scheme_reading.h"
#include "kit/base/files.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {

class BinaryParser;
class IMainConfig;
class ITextAssetSource;

/// What a balance model's files are called.
struct PublicModelFiles {
    std::string DataName;
    std::string Folder = {};
    /// Whether the build ships a copy, "GameData/" + folder + data name + ".json", for when there is no cache, or when
    /// that comes from a server which does not know this version of the game.
    bool ContainsInBuild = false;
};

/// The half of `TypedPublicModel` that needs no scheme type: it keeps the content and its cache file.
class CachedPublicModel : public IPublicModel {
public:
    const std::string& DataName() const final { return _names.DataName; }
    const std::string& Folder() const final { return _names.Folder; }
    Task<Result<>> ReadAsync() final;
    Result<> Parse(std::string_view json) final;
    Value ContentToValue() const final;

    /// False until a cache or a document has filled the model.
    bool HasContent() const { return !_contents.empty(); }
    /// Whether the shipped copy has been read. A document alone does not bring it.
    bool HasShippedContent() const { return _shipped != nullptr; }
    /// Rises with each new content.
    std::size_t Revision() const { return _contents.size(); }

    bool IsWritingCache() const { return !_writes.IsEmpty(); }
    /// Of the write that ended last.
    bool HasCacheWriteFailed() const { return _hasCacheWriteFailed; }

protected:
    CachedPublicModel(PublicModelFiles names, SchemeCodec codec) : _names(std::move(names)), _codec(codec) {}

    /// Only for a model that has content.
    const AnyContent& Newest() const { return _contents.back(); }
    const AnyContent& Shipped() const { return _shipped; }

    /// Takes the content and starts to write the cache. Null changes nothing.
    void Replace(AnyContent content);

private:
    Path CacheFolder() const;
    Task<AnyContent> ReadCache();
    Task<Result<AnyContent>> ReadShippedCopy();
    Task<> WriteCache(AnyContent content);

    PublicModelFiles _names;
    SchemeCodec _codec;
    /// The newest counts. The older ones stay because features may still point into them.
    std::vector<AnyContent> _contents;
    AnyContent _shipped;
    bool _hasCacheWriteFailed = false;

    Inject<IMainConfig> _config;
    Inject<BinaryParser> _binaryParser;
    Inject<ITextAssetSource> _assets;
    TaskScope _writes;
};

/// A cached table of one scheme. Content never changes once it is read, and pointers into it stay good for as long as
/// the model lives.
template <class Scheme>
class TypedPublicModel : public CachedPublicModel {
public:
    /// An empty scheme until the model has content.
    const Scheme& Content() const { return HasContent() ? In(Newest()) : Empty(); }
    /// The same of the shipped copy.
    const Scheme& ShippedContent() const { return HasShippedContent() ? In(Shipped()) : Empty(); }

    /// Replaces the content and rewrites the cache in the background. Null changes nothing.
    void Update(std::shared_ptr<const Scheme> content) { Replace(std::move(content)); }

protected:
    using CachedPublicModel::CachedPublicModel;

private:
    static const Scheme& In(const AnyContent& content) { return *static_cast<const Scheme*>(content.get()); }
    static const Scheme& Empty() {
        static const Scheme empty{};
        return empty;
    }
};

}  // namespace Ombrel::Engine
