#pragma once

#include "assets/engine/loading/loads_in_flight.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/ref.h"
#include "kit/device/pictures/sprite.h"

namespace Ombrel::Kit {
class IHttpClient;
class Image;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

/// Downloads pictures and keeps them. One that can't be had is null, without a word in the log, and may be tried again.
class PictureLoaderService {
public:
    /// They come from outside: only over http or https, only PNG or JPEG, and only up to this size.
    static constexpr std::size_t MostBytes = 1 << 20;
    static constexpr std::size_t LongestSide = 2048;

    /// Downloads it only once, however many ask meanwhile.
    Task<SpriteRef> GetSpriteFromUrlAsync(std::string url);

    /// Downloads it anew.
    Task<SpriteRef> LoadSpriteFromUrlAsync(std::string url);

    /// These two go on by themselves.
    void SetImageFromUrlAsync(Ref<Image> image, std::string url);
    void PleloadPictureAsync(std::string url) { _tasks.Start(GetSpriteFromUrlAsync(std::move(url))); }

private:
    Task<> FillImage(Ref<Image> image, std::string url);

    Inject<IHttpClient> _http;
    std::unordered_map<std::string, SpriteRef> _cache;
    LoadsInFlight _loadingUrl;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
