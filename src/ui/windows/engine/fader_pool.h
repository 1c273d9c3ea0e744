#pragma once

#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {
class Image;
class SceneObject;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

/// The images that darken what lies behind a window. One that is switched off is free.
class FaderPool {
public:
    /// Faders are copies of this image.
    void SetTemplate(Ref<Image> faderTemplate) { _faderTemplate = std::move(faderTemplate); }

    /// A free or a new fader, switched on, right beneath the view.
    Image& PlaceBehind(const SceneObject& view);

    /// Switches it off, and gives it back its place in the tree.
    static void Free(Image& fader);

private:
    Image& GetFaderFromPool();

    Ref<Image> _faderTemplate;
    std::vector<Ref<Image>> _faders;
};

}  // namespace Ombrel::Engine
