/*
 * Compares the player's level with the rows of the content configuration, gathers the labels of
 * the rows it has reached, and downloads them only when some bytes are still lacking. The size
 * query also stores the megabyte figure that the progress getters multiply, so it comes before
 * each download. Start-up takes the preload rows as well, while the check that opens the window
 * leaves them out.
 */
#include "platform/engine/downloads/content_loading_manager.h"

#include "assets/engine/loading/content_downloads.h"
#include "balance/engine/features/content_config_model.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/completion.h"
#include "net/engine/sync/sync_manager.h"
#include "platform/engine/downloads/content_loading_window_controller.h"
#include "state/engine/player/level_available.h"

namespace Ombrel::Engine {
namespace {

Task<> FinishWithSignal(Task<> download, SignalBus& signals, Completion<> outcome) {
    // The exception is kept outside the `try`, so that success and failure both pass the signal.
    // It fires before the outcome is settled, so the finish is announced before the waiting caller
    // is released.
    std::exception_ptr error;
    try {
        co_await download;
    } catch (...) {
        error = std::current_exception();
    }
    signals.FireGuarded<ContentLoadingFinishSignal>();
    error ? outcome.Fail(error) : outcome.Set();
}

}  // namespace

BootDependencies ContentLoadingManager::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> ContentLoadingManager::InitializeAsync() { return DownloadDependenciesAsync(_player->Level()); }

std::vector<std::string> ContentLoadingManager::GetLabelsToLoad(int level, bool includePreload) const {
    std::vector<std::string> labels;
    // A row with `Level` 10 and `PreloadLevel` 8 gives level 9 its labels only with
    // `includePreload`, and level 10 in either case.
    for (const ConfigElement& row : _contentConfig->Content())
        if (level >= row.Level || (includePreload && level >= row.PreloadLevel))
            labels.insert(labels.end(), row.Labels.begin(), row.Labels.end());
    return labels;
}

Task<> ContentLoadingManager::DownloadLabelsAsync(std::vector<std::string> labels) {
    if (labels.empty() || co_await GetDownloadSizeAsync(labels) < 1) co_return;

    // Reset ahead of the start signal, so that its listeners do not read the final share of the
    // download before.
    _loadingProgress = 0;
    _signals->FireGuarded<ContentLoadingStartSignal>();
    Task<> download = _downloads->DownloadAsync(std::move(labels), [this](float share) { _loadingProgress = share; });

    const Completion<> outcome;
    _tasks.Start(FinishWithSignal(std::move(download), *_signals, outcome));
    co_await outcome;
}

Task<std::int64_t> ContentLoadingManager::GetDownloadSizeAsync(std::vector<std::string> labels) {
    const std::int64_t bytes = co_await _downloads->GetDownloadSizeAsync(std::move(labels));
    _downloadSizeMb = ToMegabytes(bytes);
    co_return bytes;
}

Task<bool> ContentLoadingManager::NeedToLoad(int level, bool force) {
    const std::vector<std::string> labels = GetLabelsToLoad(level, false);
    if (labels.empty() || co_await GetDownloadSizeAsync(labels) < 1) co_return false;

    auto params = std::make_shared<ContentLoadingWindowParams>();
    params->Level = level;
    params->Force = force;
    _signals->Fire(OpenWindowSignal{ContentLoadingWindowParams::WindowName, std::move(params)});
    co_return true;
}

}  // namespace Ombrel::Engine
