#pragma once

#include "kit/base/files.h"
#include "kit/base/records/record.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class IHttpClient;
struct DeviceInfo;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class IMainConfig;

/// One file of a label, as the server's catalogue lists it.
struct ContentFile {
    /// Below the content folder.
    std::string Name;
    std::int64_t Size = 0;
    /// SHA-256, in hexadecimal.
    std::string Digest;
};
RECORD(ContentFile, (Name, "name"), (Size, "size"), (Digest, "digest"))

/// Fetches the content that did not come with the game. A label names a group of files. The host of the game's files
/// lists them in "content/catalog.json" and hands them out below "content/files/"; here they are kept in the folder
/// "Downloads" of the player. A file is only kept when it has the digest that the catalogue promises.
///
/// The tasks throw `std::runtime_error` when the network, the server or the disk fails them.
class ContentDownloads {
public:
    explicit ContentDownloads(Path shippedFolder = ContentFolder()) : _shippedFolder(std::move(shippedFolder)) {}

    /// The bytes that the device lacks. A label that the catalogue does not know has none.
    Task<std::int64_t> GetDownloadSizeAsync(std::vector<std::string> labels);

    /// `onProgress` hears the share that is done, once a frame. The files that have arrived stay when a later one
    /// fails.
    Task<> DownloadAsync(std::vector<std::string> labels, std::function<void(float)> onProgress = nullptr);

    /// Where a file of the content lies: the shipped one, or else its download.
    Path Locate(const std::string& name) const;

    /// Lets these files count as not shipped, as in a build that leaves them out.
    void HoldBack(const std::vector<std::string>& names) { _heldBack.insert(names.begin(), names.end()); }

private:
    bool IsShipped(const std::string& name) const;
    Path DownloadOf(const std::string& name) const;

    Task<std::vector<ContentFile>> FindMissingAsync(std::vector<std::string> labels);
    /// `onProgress` hears the bytes that have arrived.
    Task<std::string> FetchAsync(std::string path, std::function<void(std::int64_t)> onProgress);

    Inject<IHttpClient> _http;
    Inject<IMainConfig> _config;
    Inject<DeviceInfo> _device;
    Path _shippedFolder;
    std::set<std::string> _heldBack;
};

inline float ToMegabytes(std::int64_t bytes) { return static_cast<float>(bytes) / 1024 / 1024; }

}  // namespace Ombrel::Engine
