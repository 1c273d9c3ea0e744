#include "assets/engine/pictures/picture_loader_service.h"

#include "kit/base/on_pool.h"
#include "kit/canvas/image.h"
#include "kit/device/network/http_client.h"

namespace Ombrel::Engine {
namespace {

/// A small PNG can unfold into gigabytes, so its header is asked first.
bool AnnouncesHugePng(std::string_view bytes) {
    constexpr std::size_t WidthAt = 16, HeightAt = 20;
    if (!bytes.starts_with("\x89PNG") || bytes.size() < HeightAt + 4) return false;
    return std::ranges::any_of(std::array{WidthAt, HeightAt}, [&](std::size_t place) {
        std::int64_t side = 0;
        for (const unsigned char byte : bytes.substr(place, 4)) side = side * 256 + byte;
        return side > PictureLoaderService::LongestSide;
    });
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
    if (!reply.IsSuccess() || AnnouncesHugePng(reply.Body)) co_return nullptr;

    Result<Bitmap> pixels = co_await OnPool([bytes = std::move(reply.Body)] { return Bitmap::Decode(bytes); });
    if (!pixels || std::max(pixels->Width(), pixels->Height()) > LongestSide) co_return nullptr;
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
