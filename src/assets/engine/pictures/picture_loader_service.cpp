#include "assets/engine/pictures/picture_loader_service.h"

#include "kit/base/tasks/on_pool.h"
#include "kit/canvas/image.h"
#include "kit/device/network/http_client.h"

namespace Ombrel::Engine {
namespace {

/// High byte first. What lies beyond the end is left out.
std::size_t NumberAt(std::string_view bytes, std::size_t place, std::size_t length) {
    std::size_t number = 0;
    for (const unsigned char byte : bytes.substr(std::min(place, bytes.size()), length)) number = number * 256 + byte;
    return number;
}

/// Walks the segments, each a marker and its length, up to the one that starts the frame.
std::optional<std::size_t> LongerSideOfJpeg(std::string_view bytes) {
    for (std::size_t place = 2;; place += 2 + NumberAt(bytes, place + 2, 2)) {
        const std::size_t marker = NumberAt(bytes, place, 2);
        if (marker >= 0xFFC0 && marker <= 0xFFC2)
            return std::max(NumberAt(bytes, place + 5, 2), NumberAt(bytes, place + 7, 2));
        const bool isTable = marker == 0xFFC4 || marker == 0xFFDB || marker == 0xFFDD;
        const bool isRemark = (marker >= 0xFFE0 && marker <= 0xFFEF) || marker == 0xFFFE;
        if (!isTable && !isRemark) return std::nullopt;
    }
}

/// A small file can unfold into gigabytes, so its header is asked first. None unless it is a PNG or a JPEG.
std::optional<std::size_t> AnnouncedLongerSide(std::string_view bytes) {
    if (bytes.starts_with("\xFF\xD8")) return LongerSideOfJpeg(bytes);
    if (!bytes.starts_with("\x89PNG") || bytes.find("IHDR") != 12) return std::nullopt;
    return std::max(NumberAt(bytes, 16, 4), NumberAt(bytes, 20, 4));
}

}  // namespace

Task<SpriteRef> PictureLoaderService::GetSpriteFromUrlAsync(std::string url) {
    if (url.empty()) co_return nullptr;
    co_await _loadingUrl.WaitFor(url);
    if (const auto known = _cache.find(url); known != _cache.end()) co_return known->second;
    co_return co_await LoadSpriteFromUrlAsync(url);
}

Task<SpriteRef> PictureLoaderService::LoadSpriteFromUrlAsync(std::string url) {
    if (!url.starts_with("http://") && !url.starts_with("https://")) co_return nullptr;
    const LoadsInFlight::Mark loading(_loadingUrl, url);
    HttpReply reply = co_await _http->SendAsync({.Address = url, .MostBytes = MostBytes});
    if (!reply.IsSuccess() || AnnouncedLongerSide(reply.Body).value_or(SIZE_MAX) > LongestSide) co_return nullptr;

    Result<Bitmap> pixels = co_await OnPool([bytes = std::move(reply.Body)] { return Bitmap::Decode(bytes); });
    if (!pixels) co_return nullptr;
    co_return _cache[url] = Sprite::Of(std::make_shared<Texture>(std::move(*pixels)));
}

void PictureLoaderService::SetImageFromUrlAsync(Ref<Image> image, std::string url) {
    if (image) _tasks.Start(FillImage(std::move(image), std::move(url)));
}

Task<> PictureLoaderService::FillImage(Ref<Image> image, std::string url) {
    SpriteRef sprite = co_await GetSpriteFromUrlAsync(std::move(url));
    if (image) image->SetSprite(std::move(sprite));
}

}  // namespace Ombrel::Engine
