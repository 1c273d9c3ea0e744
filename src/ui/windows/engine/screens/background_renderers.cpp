/*
 * Puts a still picture of a camera's view into an image and takes it away again when the component
 * is disabled. Both renderers go through `TakePicture` and `Show`; the first then blurs the
 * picture over several passes, the second shows it as it was drawn.
 */
#include "ui/windows/engine/screens/background_renderers.h"

#include "core/engine/debug_options.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/pictures/blur.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/scenery.h"

namespace Ombrel::Engine {

namespace {

std::shared_ptr<Texture> TakePicture(const Camera& camera, const Inject<DebugOptions>& options) {
    // With this option a single pixel is enough: the camera is not drawn, yet callers still get a
    // texture and need no special case.
    if (options.TryGet() && options->SkipsBackgrounds) return std::make_shared<Texture>(1, 1);
    const Vec2 size = camera.PixelSize();
    auto picture = std::make_shared<Texture>(static_cast<int>(size.X), static_cast<int>(size.Y));
    camera.DrawInto(*picture);
    return picture;
}

// An image without a sprite would be a plain white sheet.
void Show(const Ref<Image>& image, std::shared_ptr<Texture> picture) {
    if (!image) return;
    image->SetEnabled(picture != nullptr);
    image->SetSprite(picture ? Sprite::Of(std::move(picture)) : nullptr);
}

}  // namespace

COMPONENT(BackgroundBlurRenderer, SmoothBlurTargetRenderTexture, SetAlpha)
COMPONENT(BackgroundCameraRenderer, GenerateTexture, ResetCamera)

void BackgroundBlurRenderer::OnEnable() {
    if (_blursWhenEnabled) SmoothBlurTargetRenderTexture();
}

void BackgroundBlurRenderer::OnDisable() {
    _smoothAlpha.Kill();
    Show(_rawImage, nullptr);
}

void BackgroundBlurRenderer::SmoothBlurTargetRenderTexture() {
    // Ends a blur that is still running, or two of them would write to the same image in turn.
    Routines().Clear();
    Routines().Start(BlurStepByStep());
}

Task<> BackgroundBlurRenderer::BlurStepByStep() {
    const Camera* camera = _sourceCamera ? _sourceCamera.Get() : GetStage().GetScenery().MainCamera();
    if (!camera) co_return Log::Error("Blur source camera is null");

    const std::shared_ptr<Texture> picture = TakePicture(*camera, _options);
    Texture spare(picture->Width(), picture->Height());
    // With the default values there are 12 passes, each adding 2 / 12 to the spread, so the last
    // uses the full 2. Each pass works on the picture that the former one blurred. A
    // `_renderFrequency` above 0.5 gives no passes, and the image stays as it was.
    for (int pass = 1; pass <= BlurIterations(); ++pass) {
        Blur(GetStage().GetPainter(), *picture, spare, CurrentBlurSize() * static_cast<float>(pass));
        Show(_rawImage, picture);
        co_await Delay(_renderFrequency);
    }
}

void BackgroundBlurRenderer::SetSmoothAlpha(float target, float duration) {
    // Two fades at once would pull the alpha in different directions.
    _smoothAlpha.Kill();
    _smoothAlpha = FadeTo<TintedWidget>(*_rawImage, target, duration * 1.2f).Eased(Ease::Linear).Play();
}

void BackgroundCameraRenderer::GenerateTexture() {
    if (!RawImage) RawImage = Object().Get<Image>();
    // The camera is looked up once and then kept, so a change of the main camera needs
    // `ResetCamera`.
    if (!_sourceCamera) ResetCamera();
    Show(RawImage, TakePicture(*_sourceCamera, _options));
}

void BackgroundCameraRenderer::ResetCamera() { _sourceCamera = GetStage().GetScenery().MainCamera(); }

void BackgroundCameraRenderer::OnDisable() { Show(RawImage, nullptr); }

}  // namespace Ombrel::Engine
