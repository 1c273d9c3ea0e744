/*
 * Works out which files of the requested labels the device lacks, and fetches them one after the
 * other. Both the size query and the download start from a fresh catalogue, merge the labels, and
 * skip what is shipped or already kept with the right digest. Reading, hashing and writing run on
 * the pool, while the tasks here await them. Failures inside travel as `Result` or as a bad reply
 * and leave as exceptions.
 */
#include "assets/engine/loading/content_downloads.h"

#include "core/engine/main_config.h"
#include "kit/base/records/json.h"
#include "kit/base/tasks/on_pool.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/device_info.h"
#include "kit/device/network/digest.h"
#include "kit/device/network/http_client.h"

namespace Ombrel::Engine {
namespace {

using Catalog = OrderedMap<std::string, std::vector<ContentFile>>;

/// No reply may be larger than this anyway.
constexpr std::int64_t LargestFile = 256 << 20;

template <class T>
T OrThrow(Result<T> result) {
    if (!result) throw std::runtime_error(result.error());
    return *std::move(result);
}

std::int64_t SizeOf(const std::vector<ContentFile>& files) {
    std::int64_t sum = 0;
    for (const ContentFile& file : files) sum += file.Size;
    return sum;
}

/// The catalogue comes from outside, and its names become paths and addresses.
bool IsSound(const ContentFile& file) {
    const auto isPlain = [](unsigned char letter) {
        return std::isalnum(letter) || std::string_view("_-./").contains(letter);
    };
    // The name is tested before any path or address is built from it. The size must lie between 0
    // and `LargestFile`, both included, which also keeps negative numbers out of the sums.
    return IsSafeRelativePath(file.Name) && std::ranges::all_of(file.Name, isPlain) && file.Size >= 0 &&
           file.Size <= LargestFile;
}

// These two run on the pool and may outlast the container, so they take a `Files` of their own.

bool IsKept(const Path& place, const ContentFile& file) {
    // A file that cannot be read counts as missing, just like one whose digest differs, so a
    // damaged or outdated download is fetched again.
    const Result<std::string> bytes = Files().Read(place);
    return bytes && Sha256(*bytes) == file.Digest;
}

Result<> Keep(const Path& place, const ContentFile& file, std::string_view bytes) {
    // The digest is compared before the write, so wrong bytes never replace a file that is already
    // there.
    if (Sha256(bytes) != file.Digest) return Failure(Format("The download of {0} has a wrong digest", file.Name));
    return Files().Write(place, bytes);
}

}  // namespace

Task<std::int64_t> ContentDownloads::GetDownloadSizeAsync(std::vector<std::string> labels) {
    co_return SizeOf(co_await FindMissingAsync(std::move(labels)));
}

Task<> ContentDownloads::DownloadAsync(std::vector<std::string> labels, std::function<void(float)> onProgress) {
    const std::vector<ContentFile> missing = co_await FindMissingAsync(std::move(labels));
    // At least 1, so that the division below holds when the missing files have no bytes at all.
    const auto total = static_cast<float>(std::max<std::int64_t>(SizeOf(missing), 1));

    std::int64_t done = 0;
    for (const ContentFile& file : missing) {
        std::string bytes = co_await FetchAsync("content/files/" + file.Name, [&](std::int64_t arrived) {
            // With files of 30 and 10 bytes, 5 bytes into the second gives (30 + 5) / 40 = 0.875.
            // The cap at `file.Size` keeps the share from passing 1 when more arrives than the
            // catalogue states.
            if (onProgress) onProgress(static_cast<float>(done + std::min(arrived, file.Size)) / total);
        });
        OrThrow(co_await OnPool(
            [place = DownloadOf(file.Name), file, bytes = std::move(bytes)] { return Keep(place, file, bytes); }));
        done += file.Size;
    }
}

Task<std::vector<ContentFile>> ContentDownloads::FindMissingAsync(std::vector<std::string> labels) {
    const auto catalog = OrThrow(ParseJson<Catalog>(co_await FetchAsync("content/catalog.json", nullptr), "catalog"));

    // Keyed by name, so a file that stands under two labels is counted and fetched once; the entry
    // read last replaces the earlier one.
    OrderedMap<std::string, ContentFile> wanted;
    for (const std::string& label : labels)
        for (const ContentFile& file : catalog.GetOr(label)) wanted.Set(file.Name, file);

    std::vector<ContentFile> missing;
    for (const ContentFile& file : wanted.Values()) {
        // One unsound file that is wanted fails the whole request, before its name is used as a
        // path.
        if (!IsSound(file)) throw std::runtime_error("The catalogue lists a file that cannot be: " + file.Name);
        if (IsShipped(file.Name)) continue;
        if (!co_await OnPool([place = DownloadOf(file.Name), file] { return IsKept(place, file); }))
            missing.push_back(file);
    }
    co_return missing;
}

Task<std::string> ContentDownloads::FetchAsync(std::string path, std::function<void(std::int64_t)> onProgress) {
    HttpCall call;
    call.Address = _config->FilesUrl() + path;
    call.Received = std::make_shared<std::atomic<std::int64_t>>();

    Task<HttpReply> exchange = _http->SendAsync(call);
    // Without a listener there is no polling, and the reply is simply awaited. An exchange that is
    // done before the first test reports no progress.
    while (onProgress && !exchange.IsDone()) {
        co_await NextFrame();
        onProgress(*call.Received);
    }

    HttpReply reply = co_await exchange;
    if (!reply.IsSuccess())
        throw std::runtime_error(Format("{0} was not downloaded. Status: {1} {2}", path, reply.Status, reply.Error));
    co_return std::move(reply.Body);
}

Path ContentDownloads::Locate(const std::string& name) const {
    return IsShipped(name) ? _shippedFolder / name : DownloadOf(name);
}

bool ContentDownloads::IsShipped(const std::string& name) const {
    // A held back name counts as not shipped even though its file exists, which sends `Locate` and
    // the search for missing files to the download instead.
    return !_heldBack.contains(name) && Files().Exists(_shippedFolder / name);
}

Path ContentDownloads::DownloadOf(const std::string& name) const { return _device->DataFolder / "Downloads" / name; }

}  // namespace Ombrel::Engine
