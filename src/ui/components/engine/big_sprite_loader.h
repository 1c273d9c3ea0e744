#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/image.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

class IAssetService;

/// Fills an image with a large picture only while that is needed. A window loads those in its view at each opening.
class BigSpriteLoader : public Component {
public:
    bool Loaded() const { return !_loadedKey.empty(); }
    Image& GetImage() const { return *_image; }

    /// Lets go of the former picture. The same key again changes nothing.
    void SetSpriteKey(std::string key, bool autoLoad);

    /// Throws when the picture is loaded already. One that can't be had is logged and leaves the image as it is.
    Task<> LoadAsync();

    /// A picture that is still on its way is let go when it comes.
    void Unload();

protected:
    void OnDestroy() override { Unload(); }

private:
    Ref<Image> _image;
    std::string _spriteKey;

    std::string _loadedKey;
    int _stamp = 0;  // only the load that set it last may show its picture
    Inject<IAssetService> _assetService;

    RECORD_FRIEND(BigSpriteLoader);
};
RECORD_KEYS(BigSpriteLoader, (_image, "image"), (_spriteKey, "spriteKey"))

}  // namespace Ombrel::Engine
