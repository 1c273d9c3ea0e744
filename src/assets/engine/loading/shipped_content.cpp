#include "assets/engine/loading/shipped_content.h"

#include "assets/engine/loading/content_downloads.h"
#include "assets/engine/loading/text_asset.h"
#include "assets/engine/loading/view_template.h"
#include "kit/base/tasks/on_pool.h"
#include "kit/device/pictures/atlases.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Engine {
namespace {

constexpr std::string_view LargePictures = "BigSprites/";

/// Game data is built once, laid out as the server hands it out. The longest prefix comes first.
constexpr std::pair<std::string_view, std::string_view> BuiltFolders[] = {
    {"GameData/LocalesData/", "gamedata/locale/"},
    {"GameData/", "gamedata/"},
};

std::string FileOf(std::string key) {
    for (const auto& [prefix, folder] : BuiltFolders) {
        if (key.starts_with(prefix)) return key.replace(0, prefix.size(), folder);
    }
    return key;
}

}  // namespace

Task<AssetHandle> ShippedContent::LoadAsync(std::string key, TypeId kind) {
    if (kind == TypeOf<ViewTemplate>()) co_return FindTemplate(std::move(key));
    if (kind == TypeOf<Sprite>() && key.starts_with(LargePictures)) co_return co_await ReadPictureAsync(std::move(key));
    if (kind == TypeOf<Sprite>()) co_return _atlases->Find(key);
    if (kind == TypeOf<TextAsset>()) co_return co_await ReadTextAsync(std::move(key));
    throw std::logic_error(Format("{0} is no kind of asset", kind->Name));
}

AssetHandle ShippedContent::FindTemplate(std::string key) {
    return _templates->Has(key) ? std::make_shared<ViewTemplate>(*_templates, std::move(key)) : nullptr;
}

Path ShippedContent::Locate(const std::string& file) const {
    return _downloads.TryGet() ? _downloads->Locate(file) : _folder / file;
}

Task<AssetHandle> ShippedContent::ReadPictureAsync(std::string key) {
    if (!IsSafeRelativePath(key)) co_return nullptr;
    // Its half size is made here as well, as a window would otherwise have to wait for it when it opens.
    Result<std::shared_ptr<Texture>> picture =
        co_await OnPool([path = Locate(key)]() -> Result<std::shared_ptr<Texture>> {
            Result<Bitmap> pixels = Bitmap::Load(path);
            if (!pixels) return Failure(pixels.error());
            auto texture = std::make_shared<Texture>(std::move(*pixels));
            texture->Halved();
            return texture;
        });
    if (!picture) throw std::runtime_error(picture.error());
    co_return Sprite::Of(std::move(*picture), std::move(key));
}

Task<AssetHandle> ShippedContent::ReadTextAsync(std::string key) {
    const std::string file = FileOf(std::move(key));
    if (!IsSafeRelativePath(file)) co_return nullptr;

    // The read may outlast the container, so it takes a `Files` of its own.
    Result<std::string> text = co_await OnPool([path = Locate(file)] { return Files().Read(path); });
    co_return text ? std::make_shared<TextAsset>(std::move(*text)) : nullptr;
}

}  // namespace Ombrel::Engine
