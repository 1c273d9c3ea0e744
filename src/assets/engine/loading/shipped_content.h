#pragma once

#include "assets/engine/loading/i_content_delivery.h"
#include "kit/base/files.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class Atlases;
class ViewTemplates;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class ContentDownloads;

/// The content that comes with the game. Templates and the sprites of atlases are there at once. Texts and large
/// pictures are read and decoded on a pool thread, from the downloads where they were not shipped.
class ShippedContent : public IContentDelivery {
public:
    explicit ShippedContent(Path folder = ContentFolder()) : _folder(std::move(folder)) {}

    Task<AssetHandle> LoadAsync(std::string key, TypeId kind) override;

private:
    AssetHandle FindTemplate(std::string key);
    Path Locate(const std::string& file) const;
    Task<AssetHandle> ReadPictureAsync(std::string key);
    Task<AssetHandle> ReadTextAsync(std::string key);

    Path _folder;
    Inject<ContentDownloads> _downloads;
    Inject<Atlases> _atlases;
    Inject<ViewTemplates> _templates;
};

}  // namespace Ombrel::Engine
