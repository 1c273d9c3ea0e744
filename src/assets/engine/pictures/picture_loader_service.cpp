#include "assets/engine/pictures/picture_loader_service.h"

#include "kit/base/on_pool.h"
#include "kit/canvas/image.h"
#include "kit/device/network/http_client.h"

namespace Ombrel::Engine {

Task<SpriteRef> PictureLoaderService::GetSpriteFromUrlAsync(std::string url) {
    if (url.empty()) co_return nullptr;
    co_await _loadingUrl.WaitFor(url);
    if (const auto known = _cache.find(url); known != _cache.end()) co_return known->second;
    co_return co_await LoadSpriteFromUrlAsync(url);
}

Task<SpriteRef> PictureLoaderService::LoadSpriteFromUrlAsync(std::string url) {
    const LoadsInFlight::Mark loading(_loadingUrl, url);
    HttpReply reply = co_await _http->SendAsync({.Address = url});
    if (!reply.IsSuccess()) co_return nullptr;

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
