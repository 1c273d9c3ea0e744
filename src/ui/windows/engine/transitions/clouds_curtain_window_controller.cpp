/*
 * Slides two cloud layers in to cover the screen and out on the far side to uncover it, keeping
 * the window state in step. `OpenAsync` leaves the state at `Opening`; `CompleteOpen` then sets
 * `Opened` and announces it. The variant with text wraps the same slides: its text fades in after
 * the clouds have arrived and fades out before they leave.
 */
#include "ui/windows/engine/transitions/clouds_curtain_window_controller.h"

#include "assets/engine/i_content_download.h"
#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/canvas.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Engine {

namespace {

constexpr float SlideSeconds = 1;
constexpr float TextSeconds = 0.5f;

/// The second layer has farther to go in the same time, which gives the clouds depth.
constexpr float SecondLayerReach = 1.2f;

}  // namespace

COMPONENT(CloudsCurtainWindowController)
COMPONENT(CloudsCurtainWithTextWindowController)

void CloudsCurtainWindowController::ResetTransform() {
    Object().GetOrAdd<CanvasRect>().FillParent();
    Object().SetLocalScale({1, 1});
}

Task<> CloudsCurtainWindowController::OpenAsync(std::shared_ptr<BaseWindowParams> customParams,
                                                std::optional<WindowMissClickEffect>) {
    // Missing parameters, or those of another type, give null here and so the default direction.
    // It is set at each opening because the closing slide uses it too.
    const auto* params = dynamic_cast<const CloudsCurtainParams*>(customParams.get());
    _direction = params ? params->Direction : CurtainDirection::RightToLeft;
    _state = WindowStatesEnum::Opening;
    Object().SetActive(true);
    try {
        co_await AnimateOpenAsync();
    } catch (...) {
        // A failed opening must not leave clouds on the screen or the state at `Opening`; the
        // caller still gets the exception.
        _state = WindowStatesEnum::Closed;
        Object().SetActive(false);
        throw;
    }
}

void CloudsCurtainWindowController::CompleteOpen() {
    _state = WindowStatesEnum::Opened;
    _signals->Fire(WindowOpenedSignal{{Object().Name()}});
}

// Only asks for the closing. The state changes in `ProcessClose`.
void CloudsCurtainWindowController::FireClose() { _signals->Fire(CloseWindowSignal{Object().Name()}); }

Task<> CloudsCurtainWindowController::ProcessClose(bool isPlayCloseAnimation) {
    _state = WindowStatesEnum::Closing;
    if (isPlayCloseAnimation) co_await AnimateCloseAsync();
    _state = WindowStatesEnum::Closed;
    Object().SetActive(false);
}

Task<> CloudsCurtainWindowController::HideAsync() {
    _state = WindowStatesEnum::Hiding;
    co_await AnimateCloseAsync();
    _state = WindowStatesEnum::Hidden;
    Object().SetActive(false);
}

Task<> CloudsCurtainWindowController::ShowAsync() {
    _state = WindowStatesEnum::Showing;
    Object().SetActive(true);
    co_await AnimateOpenAsync();
    // A hiding or closing may have begun during the slide, and its state must not be overwritten.
    if (_state == WindowStatesEnum::Showing) _state = WindowStatesEnum::Opened;
}

Task<> CloudsCurtainWindowController::AnimateOpenAsync() {
    _soundAdapter->PlaySound(BaseSFX::BaseUI().BaseTrail.WindowTransitionOpen);
    return SlideAsync(OffScreen(-1), {}, true);
}

Task<> CloudsCurtainWindowController::AnimateCloseAsync() {
    _soundAdapter->PlaySound(BaseSFX::BaseUI().BaseTrail.WindowTransitionClose);
    return SlideAsync({}, OffScreen(1), false);
}

// Worked out at each use, since the screen's size may change.
std::pair<Vec2, Vec2> CloudsCurtainWindowController::OffScreen(float side) const {
    // From left to right, -1 gives the left side and 1 the right; the other direction swaps them.
    const float sign = _direction == CurtainDirection::LeftToRight ? side : -side;
    // Half of both widths puts a layer just past the edge. A cloud 1200 wide on a screen of 800
    // stands at 1000: 400 to the edge and 600 for its own half. A second layer of that width
    // stands at 1200.
    const float screen = _windowManager->GUI().OwnRect().Size().X;
    return {{sign * (_cloud_1->Size().X + screen) / 2, 0},
            {sign * SecondLayerReach * (_cloud_2->Size().X + screen) / 2, 0}};
}

Task<> CloudsCurtainWindowController::SlideAsync(std::pair<Vec2, Vec2> from, std::pair<Vec2, Vec2> to,
                                                 bool isEntering) {
    const Ease ease = isEntering ? Ease::InQuad : Ease::OutQuad;
    // Each slide starts from its given place, wherever an earlier one left the layers. Entering
    // gathers speed and leaving loses it, so the clouds are fastest around the covered moment.
    _railing_1->SetLocalPosition(from.first);
    _railing_2->SetLocalPosition(from.second);
    co_await Tween::Sequence()
        .Then(MoveTo(*_railing_1, to.first, SlideSeconds).Eased(ease))
        .With(MoveTo(*_railing_2, to.second, SlideSeconds).Eased(ease))
        .Play();
}

Task<> CloudsCurtainWithTextWindowController::AnimateOpenAsync() {
    _canvasGroup->SetAlpha(0);
    _text->SetTextKey("loading");
    // Subscribed before the slide, so that a download starting during it is noticed.
    _downloadSignals += _signals->On<ContentLoadingStartSignal>([this] { Routines().Start(ShowDownload()); });
    _downloadSignals += _signals->On<ContentLoadingFinishSignal>([this] { OnDownloadFinish(); });
    _soundAdapter->PlaySound("clouds");
    co_await CloudsCurtainWindowController::AnimateOpenAsync();
    co_await FadeTo(*_canvasGroup, 1, TextSeconds).Play();
}

Task<> CloudsCurtainWithTextWindowController::AnimateCloseAsync() {
    // No new download text may start once the closing has begun.
    _downloadSignals.Clear();
    co_await FadeTo(*_canvasGroup, 0, TextSeconds).Play();
    co_await CloudsCurtainWindowController::AnimateCloseAsync();
}

// Runs until its routine is cleared, and rewrites the text each frame: half of 120 megabytes reads
// "60.00 Mb".
Task<> CloudsCurtainWithTextWindowController::ShowDownload() {
    while (true) {
        const float loaded = _download->DownloadSizeInMegabytes() * _download->DownloadProgress();
        _text->SetTextKey("downloading", {Format("{0:0.00} Mb", loaded)});
        co_await NextFrame();
    }
}

void CloudsCurtainWithTextWindowController::OnDownloadFinish() {
    // The loop has to end first, or its next frame would replace the text set here.
    Routines().Clear();
    _text->SetTextKey("loading");
}

}  // namespace Ombrel::Engine
