// A still picture of the world behind a window. It is freed when the component is switched off.
#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/image.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"
#include "kit/scene/world/camera.h"

namespace Ombrel::Engine {

struct DebugOptions;

/// Blurs its picture more and more for half a second. Without a picture its image is switched off.
class BackgroundBlurRenderer : public Component {
public:
    void SetRawImage(Image& image) { _rawImage = image; }
    void SetCameraSource(Camera& camera) { _sourceCamera = camera; }

    /// Takes a new picture and begins again.
    void SmoothBlurTargetRenderTexture();

    Color GetColor() const { return _rawImage->GetColor(); }
    void SetAlpha(float alpha) { _rawImage->SetAlpha(alpha); }

    /// It takes a fifth longer than `duration`.
    void SetSmoothAlpha(float target, float duration);

    int BlurIterations() const { return static_cast<int>(0.5f / _renderFrequency); }
    /// What each pass adds to the spread.
    float CurrentBlurSize() const { return _targetBlurSize / static_cast<float>(BlurIterations()); }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Task<> BlurStepByStep();

    Ref<Camera> _sourceCamera;  // the main one unless named
    Ref<Image> _rawImage;
    float _targetBlurSize = 2;
    float _renderFrequency = 1 / 24.f;  // seconds between two passes
    bool _blursWhenEnabled = false;

    Tween _smoothAlpha;
    Inject<DebugOptions> _options;

    RECORD_FRIEND(BackgroundBlurRenderer);
};
RECORD_KEYS(BackgroundBlurRenderer, (_sourceCamera, "sourceCamera"), (_rawImage, "rawImage"),
            (_targetBlurSize, "targetBlurSize"), (_renderFrequency, "renderFrequency"), _blursWhenEnabled)

/// Leaves its picture of the main camera sharp.
class BackgroundCameraRenderer : public Component {
public:
    void GenerateTexture();

    /// For when another camera has become the main one.
    void ResetCamera();

protected:
    void OnDisable() override;

private:
    Ref<Image> RawImage;  // its own unless named
    Ref<Camera> _sourceCamera;
    Inject<DebugOptions> _options;

    RECORD_FRIEND(BackgroundCameraRenderer);
};
RECORD(BackgroundCameraRenderer, RawImage)

}  // namespace Ombrel::Engine
