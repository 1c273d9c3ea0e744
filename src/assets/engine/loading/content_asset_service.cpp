/*
 * Hands out assets by name, loading through the delivery what the model does not hold yet. A
 * request first waits for a running load of the same name, then either joins the users of the
 * loaded asset or loads it and books it. A release takes one booking back.
 */
#include "assets/engine/loading/content_asset_service.h"

#include "assets/engine/loading/content_downloads.h"
#include "assets/engine/loading/text_asset.h"
#include "kit/base/log.h"

namespace Ombrel::Engine {

void ContentAssetService::ReleaseAsset(std::string_view name, TypeId user, bool tryReleaseHandle) {
    const std::string key(name);
    // Keeps an unknown name away from `RemoveAssetUser`, which would throw.
    if (!_assetModel.ContainsAssetUser(key, user))
        return Log::Error("Fail to release asset {0}, user {1}", name, user->Name);

    const bool isUnused = _assetModel.RemoveAssetUser(key, user);
    if (isUnused && tryReleaseHandle) _assetModel.RemoveAssetData(key);
}

Task<float> ContentAssetService::GetDownloadSizeMbAsync(std::string label) {
    co_return ToMegabytes(co_await _downloads->GetDownloadSizeAsync({label}));
}

Task<> ContentAssetService::DownloadBundleAsync(std::string label) { return _downloads->DownloadAsync({label}); }

Task<Result<std::string>> ContentAssetService::GetTextAsync(std::string address) {
    const auto file = co_await GetAssetAsync<TextAsset>(address, TypeOf<ITextAssetSource>());
    if (!file) co_return Failure(Format("The content has no text \"{0}\"", address));
    // `file` still shares ownership, so the text outlives the release until it is copied out
    // below.
    ReleaseAsset(address, TypeOf<ITextAssetSource>(), true);
    co_return file->Text;
}

Task<AssetHandle> ContentAssetService::GetOfKindAsync(std::string name, TypeId kind, TypeId user) {
    co_await _lockGetAsset.WaitFor(name);
    // Tested only after the wait, since the load waited for may have added the asset or failed.
    if (_assetModel.ContainsAsset(name)) {
        _assetModel.AddAssetUser(name, user);
        co_return _assetModel.GetAssetHandle(name, kind);
    }

    AssetHandle handle = co_await LoadOrLogAsync(name, kind);
    if (handle) _assetModel.AddAsset(name, handle, kind, user);
    co_return handle;
}

Task<AssetHandle> ContentAssetService::LoadOrLogAsync(std::string name, TypeId kind) {
    // The mark goes on every way out, also on an exception, so a failed load does not leave the
    // name locked.
    const LoadsInFlight::Mark loading(_lockGetAsset, name);
    const std::string failure = Format("Fail to load asset {0}, {1}", name, kind->Name);
    try {
        if (AssetHandle handle = co_await _delivery->LoadAsync(name, kind)) co_return handle;
        Log::Error(failure);
    } catch (...) {
        Log::Exception(failure, std::current_exception());
    }
    co_return nullptr;
}

}  // namespace Ombrel::Engine
