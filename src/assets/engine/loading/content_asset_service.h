#pragma once

#include "assets/engine/i_text_asset_source.h"
#include "assets/engine/loading/asset_model.h"
#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/loading/loads_in_flight.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {

class ContentDownloads;

/// The asset service on top of the bound `IContentDelivery`.
class ContentAssetService : public IAssetService, public ITextAssetSource {
public:
    void ReleaseAsset(std::string_view name, TypeId user, bool tryReleaseHandle) override;
    void UnloadUnusedAssets() override { _assetModel.RemoveDataWithoutUser(); }

    Task<float> GetDownloadSizeMbAsync(std::string label) override;
    Task<> DownloadBundleAsync(std::string label) override;

    /// For a text that is read once: the asset is released at once.
    Task<Result<std::string>> GetTextAsync(std::string address) override;

private:
    Task<AssetHandle> GetOfKindAsync(std::string name, TypeId kind, TypeId user) override;
    Task<AssetHandle> LoadOrLogAsync(std::string name, TypeId kind);

    Inject<IContentDelivery> _delivery;
    Inject<ContentDownloads> _downloads;
    AssetModel _assetModel;
    LoadsInFlight _lockGetAsset;
};

}  // namespace Ombrel::Engine
