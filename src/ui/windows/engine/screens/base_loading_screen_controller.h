#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "ui/windows/engine/screens/pre_loading_screen_controller.h"

namespace Ombrel::Engine {

class IContentDownload;

/// Answers `LoadingScreenSetActiveSignal`, so it must be on the stage before the start-up begins. While it shows, it
/// keeps asking for the progress and shows that, or else a running download, on the pre-loading screen.
class BaseLoadingScreenController : public Component {
protected:
    void OnCreate() override;

    /// The bar does not move until this is done.
    virtual Task<> BeforeOpen() = 0;

    virtual void AfterClose() {}

    Inject<SignalBus> _signals;

private:
    Task<> ShowAsync(bool instantly);
    Task<> HideAsync(bool instantly);
    Task<> FillBarAsync();

    Task<> KeepAskingForProgress();
    void UpdateBar(float progress);
    void UpdateDownloadingBar();
    void UpdateBarText();

    int _barUpdateRate = 1;                             // questions a second
    Ref<PreLoadingScreenController> _preLoadingScreen;  // gone after the first animated hiding

    Inject<IContentDownload> _download;
    WindowAnimations _animationComponents;
    bool _isDownloading = false;
    TaskScope _updateRoutine;

    RECORD_FRIEND(BaseLoadingScreenController);
};
RECORD(BaseLoadingScreenController, _barUpdateRate, _preLoadingScreen)

}  // namespace Ombrel::Engine
