#pragma once

#include "kit/base/tasks/task.h"
#include "kit/base/wiring/type_id.h"

namespace Ombrel::Engine {

/// Loads content by key, once for all who ask, and keeps it while it has users. A user is a class, not an object, and
/// releases an asset once for each time that it got it.
///
///     const auto window = co_await _assets->GetAssetAsync<ViewTemplate>("Windows/ShopWindow", TypeOf<Shop>());
///     if (window) window->Instantiate(parent);
///     _assets->ReleaseAsset("Windows/ShopWindow", TypeOf<Shop>());
///
/// The kinds of asset and their keys:
///     ViewTemplate    "Windows/ShopWindow"              the key of a view template, which has no file extension
///     Sprite          "items/coins"                     atlas and name
///                     "BigSprites/repairs.png"          a large picture, which is in memory only while it has users
///     TextAsset       "GameData/LocalesData/en.json"    a file of the content
class IAssetService {
public:
    virtual ~IAssetService() = default;

    /// Null when the load failed, which is logged and tried again by the next request. Also null for a key that is
    /// loaded as another kind; then the user is counted all the same.
    template <class T>
    Task<std::shared_ptr<const T>> GetAssetAsync(std::string name, TypeId user) {
        co_return std::static_pointer_cast<const T>(co_await GetOfKindAsync(std::move(name), TypeOf<T>(), user));
    }

    /// The last user's release lets the asset go. Without `tryReleaseHandle` it stays until `UnloadUnusedAssets`.
    virtual void ReleaseAsset(std::string_view name, TypeId user, bool tryReleaseHandle = true) = 0;

    virtual void UnloadUnusedAssets() = 0;

    /// What the device lacks of a label of content. Both throw when they fail: see `ContentDownloads`.
    virtual Task<float> GetDownloadSizeMbAsync(std::string label) = 0;
    virtual Task<> DownloadBundleAsync(std::string label) = 0;

protected:
    virtual Task<std::shared_ptr<const void>> GetOfKindAsync(std::string name, TypeId kind, TypeId user) = 0;
};

}  // namespace Ombrel::Engine
