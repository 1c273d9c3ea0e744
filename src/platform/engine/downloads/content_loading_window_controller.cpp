/*
 * Drives the window from the click on its button to a finished download: it repeats the attempt
 * until one succeeds, and meanwhile copies the manager's progress to the bar and the text once a
 * frame.
 */
#include "platform/engine/downloads/content_loading_window_controller.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "platform/engine/downloads/content_loading_manager.h"

namespace Ombrel::Engine {
namespace {

/// Without a network an attempt fails at once.
constexpr double SecondsBetweenAttempts = 1;

}  // namespace

COMPONENT(ContentLoadingWindowController, OnDownloadClick)

void ContentLoadingWindowController::BeforeOpenHook() {
    _downloadButton->SetEnabled(false);
    ClearProgress();
}

void ContentLoadingWindowController::OnDownloadClick() {
    _downloadButton->SetEnabled(true);
    OpeningTasks().Start(Download());
}

Task<> ContentLoadingWindowController::Download() {
    while (!co_await TryDownload()) {
        ClearProgress();
        co_await RealDelay(SecondsBetweenAttempts);
    }
    CloseAnswered();
}

// A `std::runtime_error` becomes false, which makes `Download` wait and try again; an exception of
// another type leaves the loop. True also comes when nothing was left to download.
Task<bool> ContentLoadingWindowController::TryDownload() try {
    const Task<> display = DisplayLoading();
    co_await _contentLoadingManager->DownloadDependenciesAsync(CustomParams().Level);
    co_return true;
} catch (const std::runtime_error& error) {
    Log::Error("{0}", error.what());
    co_return false;
}

// The loop has no exit of its own, so it depends on the task that `TryDownload` holds for the
// length of one attempt. With 12.5 megabytes at a share of 0.5 the text reads "6.25 Mb".
Task<> ContentLoadingWindowController::DisplayLoading() {
    _progressText->Object().SetActive(true);
    while (true) {
        co_await NextFrame();
        _progressBar->SetShare(_contentLoadingManager->GetLoadingProgress());
        _progressText->SetText(Format("{0:0.##} Mb", _contentLoadingManager->LoadedMb()));
    }
}

void ContentLoadingWindowController::ClearProgress() {
    _progressBar->SetShare(0);
    _progressText->SetText("");
    _progressText->Object().SetActive(false);
}

}  // namespace Ombrel::Engine
