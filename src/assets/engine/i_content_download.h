#pragma once

namespace Ombrel::Engine {

/// How far the download of further content is. Whoever fires `ContentLoadingStartSignal` is bound as this.
class IContentDownload {
public:
    virtual ~IContentDownload() = default;

    /// From 0 to 1.
    virtual float DownloadProgress() const = 0;
    virtual float DownloadSizeInMegabytes() const = 0;
};

}  // namespace Ombrel::Engine
