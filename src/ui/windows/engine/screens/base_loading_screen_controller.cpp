/*
 * Runs the loading screen from one signal that shows or hides it. Showing prepares the screen
 * through `BeforeOpen`, then starts a loop that polls the progress and writes it to the
 * pre-loading screen. Hiding fills the bar, stops the loop, plays the closing animations and ends
 * with `AfterClose`.
 */
#include "ui/windows/engine/screens/base_loading_screen_controller.h"

#include "assets/engine/i_content_download.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "kit/base/tasks/waits.h"

namespace Ombrel::Engine {

void BaseLoadingScreenController::OnCreate() {
    Keep(_signals->On<LoadingScreenSetActiveSignal>([this](const LoadingScreenSetActiveSignal& signal) {
        // The newest signal wins: a showing or hiding still under way is dropped before the next
        // starts.
        Tasks().Clear();
        Tasks().Start(signal.Enabled ? ShowAsync(signal.Instantly) : HideAsync(signal.Instantly));
    }));
    Keep(_signals->On<ContentLoadingStartSignal>([this] { _isDownloading = true; }));
    Keep(_signals->On<ContentLoadingFinishSignal>([this] { _isDownloading = false; }));

    _animationComponents = FindWindowAnimations(Object());
    Object().SetActive(false);
}

Task<> BaseLoadingScreenController::ShowAsync(bool instantly) {
    Object().SetActive(true);
    co_await BeforeOpen();
    _updateRoutine.Clear();
    _updateRoutine.Start(KeepAskingForProgress());
    if (!instantly) co_await OpenAll(_animationComponents);
}

Task<> BaseLoadingScreenController::HideAsync(bool instantly) {
    // This goes out as the hiding begins; the `LoadingScreenClosed` event follows only when the
    // object is off.
    _signals->FireGuarded<OnLoadingScreenClosedSignal>();
    if (_preLoadingScreen) co_await FillBarAsync();
    // The polling must end before `Release` destroys the bar that it writes to. An instant hiding
    // skips `Release`, so the pre-loading screen is kept.
    _updateRoutine.Clear();
    if (!instantly)
        co_await WhenAll(CloseAndResetAll(_animationComponents),
                         _preLoadingScreen ? _preLoadingScreen->Release() : Task<>());
    Object().SetActive(false);
    Log::Message("AfterClose");
    _signals->FireGuarded(GameEventSignal(BaseGameEvents::LoadingScreenClosed));
    AfterClose();
}

// Turns the bar's callback into something to await. The text follows once the bar has reported
// that it is full.
Task<> BaseLoadingScreenController::FillBarAsync() {
    constexpr float Seconds = 0.5f;
    const Completion<> isFull;
    _preLoadingScreen->ProgressBar().SetFullBar([isFull] { isFull.Set(); }, Seconds);
    co_await isFull;
    UpdateBarText();
}

Task<> BaseLoadingScreenController::KeepAskingForProgress() {
    while (true) {
        // A rate of 4 asks every 0.25 seconds; zero or less counts as 1. The wait comes first, so
        // the first answer is one interval away.
        co_await Delay(1.0 / std::max(_barUpdateRate, 1));
        if (!_preLoadingScreen) co_return;
        _signals->Fire(GetLoadingStatusCallBackSignal{
            [this](float progress) { _isDownloading ? UpdateDownloadingBar() : UpdateBar(progress); }});
    }
}

void BaseLoadingScreenController::UpdateBar(float progress) {
    _preLoadingScreen->ProgressBar().SetFillAmount(progress);
    UpdateBarText();
}

void BaseLoadingScreenController::UpdateDownloadingBar() {
    const float progress = _download->DownloadProgress();
    _preLoadingScreen->ProgressBar().SetFillAmount(progress);
    // The progress is a fraction of the size: 50 megabytes at 0.25 give "12.5 Mb".
    _preLoadingScreen->LoadingStatusText().SetText(
        Format("{0:0.##} Mb", _download->DownloadSizeInMegabytes() * progress));
}

void BaseLoadingScreenController::UpdateBarText() {
    const int percentage = _preLoadingScreen->ProgressBar().FillAmountViewPercentage();
    _preLoadingScreen->LoadingStatusText().SetText(Format("{0}%", percentage));
}

}  // namespace Ombrel::Engine
