/*
 * Lends out images that darken the scene behind a view, and copies the template only when the pool
 * has none that is switched off.
 */
#include "ui/windows/engine/fader_pool.h"

#include "kit/canvas/canvas_plane.h"
#include "kit/canvas/image.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Engine {

Image& FaderPool::PlaceBehind(const SceneObject& view) {
    Image& fader = GetFaderFromPool();
    fader.SetColor(_faderTemplate->GetColor());
    fader.Object().SetParent(*view.Parent());
    // With the fader at 1 and the view at 3 under one parent, this step drops the view to 2; the
    // index read next then puts the fader at 2 and the view back at 3.
    fader.Object().MoveToFront();
    fader.Object().SetSiblingIndex(view.SiblingIndex());
    fader.Object().SetActive(true);
    return fader;
}

void FaderPool::Free(Image& fader) {
    if (auto* plane = fader.Object().Get<CanvasPlane>()) plane->Destroy();
    fader.Object().SetActive(false);
}

Image& FaderPool::GetFaderFromPool() {
    for (const Ref<Image>& fader : _faders)
        if (fader && !fader->Object().IsActive()) return *fader;

    const SceneObject& original = _faderTemplate->Object();
    SceneObject& copy = CopyOf(original, *original.Parent(), false);
    copy.SetName("Fader" + std::to_string(copy.Id()));
    return *_faders.emplace_back(copy.Get<Image>());
}

}  // namespace Ombrel::Engine
