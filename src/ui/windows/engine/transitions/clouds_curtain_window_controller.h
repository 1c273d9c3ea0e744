#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/label.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/templates/view_links.h"
#include "ui/windows/engine/i_window_controller.h"
#include "ui/windows/engine/transitions/clouds_curtain_params.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

class IContentDownload;
class ISoundAdapter;
class IWindowManager;

/// Two layers of clouds that slide over the screen, and on to the other side when the window closes. Neither a tap nor
/// the back key closes it.
class CloudsCurtainWindowController : public IWindowController {
public:
    float WeightDisplace() const final { return 1; }
    WindowStatesEnum State() const final { return _state; }
    bool ReleaseWindowAfterClose() const final { return false; }
    const Engine::HudState& HudState() const final { return _hudState; }
    bool DisableDefaultFader() const final { return true; }
    WindowMissClickEffect DefaultMissClickEffect() const final { return WindowMissClickEffect::Block; }

    void Initialize() final {}
    void ResetTransform() final;
    Task<> OpenAsync(std::shared_ptr<BaseWindowParams> customParams, std::optional<WindowMissClickEffect>) final;
    void CompleteOpen() final;
    void FireClose() final;
    Task<> ProcessClose(bool isPlayCloseAnimation) final;
    Task<> HideAsync() final;
    Task<> ShowAsync() final;
    void OnBackKey() final {}

protected:
    /// Both include the sound.
    virtual Task<> AnimateOpenAsync();
    virtual Task<> AnimateCloseAsync();

    Inject<SignalBus> _signals;
    Inject<ISoundAdapter> _soundAdapter;

private:
    /// Where the two layers are out of sight: on the side to which they go, or with -1 on that from which they come.
    std::pair<Vec2, Vec2> OffScreen(float side) const;
    Task<> SlideAsync(std::pair<Vec2, Vec2> from, std::pair<Vec2, Vec2> to, bool isEntering);

    Ref<CanvasRect> _cloud_1;  // only their widths count
    Ref<CanvasRect> _cloud_2;
    Ref<SceneObject> _railing_1;  // each carries one layer
    Ref<SceneObject> _railing_2;

    CurtainDirection _direction = CurtainDirection::RightToLeft;
    WindowStatesEnum _state = WindowStatesEnum::Closed;
    Engine::HudState _hudState;
    Inject<IWindowManager> _windowManager;

    RECORD_FRIEND(CloudsCurtainWindowController);
};
RECORD(CloudsCurtainWindowController, _cloud_1, _cloud_2, _railing_1, _railing_2)

/// Also says that the game is loading, or how much it has downloaded.
class CloudsCurtainWithTextWindowController : public CloudsCurtainWindowController {
protected:
    Task<> AnimateOpenAsync() override;
    Task<> AnimateCloseAsync() override;
    void OnDisable() override { _downloadSignals.Clear(); }

private:
    void OnDownloadFinish();
    Task<> ShowDownload();

    Ref<Label> _text;
    Ref<OpacityGroup> _canvasGroup;

    Inject<IContentDownload> _download;
    Subscriptions _downloadSignals;

    RECORD_FRIEND(CloudsCurtainWithTextWindowController);
};
RECORD_DERIVED(CloudsCurtainWithTextWindowController, CloudsCurtainWindowController, (_text, "text"),
               (_canvasGroup, "canvasGroup"))

}  // namespace Ombrel::Engine
