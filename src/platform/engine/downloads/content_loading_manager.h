#pragma once

#include "assets/engine/i_content_download.h"
#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Engine {

class ContentConfigModel;
class ContentDownloads;
class ILevelAvailable;

/// Downloads the labels of content that a player level needs: in the start-up for the player's own, later on request.
/// While bytes are under way, between `ContentLoadingStartSignal` and `ContentLoadingFinishSignal`, it tells how far
/// they are. Downloads that overlap share these figures.
///
/// A download that fails throws `std::runtime_error`; the finish signal comes all the same.
class ContentLoadingManager : public BaseAsyncBootable, public IContentDownload {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    float GetLoadingProgress() const override { return _loadingProgress; }
    float LoadedMb() const { return _downloadSizeMb * _loadingProgress; }
    float DownloadProgress() const override { return _loadingProgress; }
    float DownloadSizeInMegabytes() const override { return _downloadSizeMb; }

    /// With `includePreload` also those that the level will soon need. A label may be there more than once.
    std::vector<std::string> GetLabelsToLoad(int level, bool includePreload) const;

    Task<> DownloadDependenciesAsync(int level) { return DownloadLabelsAsync(GetLabelsToLoad(level, true)); }
    Task<> DownloadLabelsAsync(std::vector<std::string> labels);
    /// In bytes.
    Task<std::int64_t> GetDownloadSizeAsync(std::vector<std::string> labels);

    /// Whether the level needs something that the device lacks. If so, it opens the window that offers the download;
    /// with `force` that cannot be closed.
    Task<bool> NeedToLoad(int level, bool force);

private:
    Inject<ContentDownloads> _downloads;
    Inject<ContentConfigModel> _contentConfig;
    Inject<ILevelAvailable> _player;

    float _loadingProgress = 0;
    float _downloadSizeMb = 0;
    /// Downloads belong to the manager, so that each ends with its signal even when its caller has gone.
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
