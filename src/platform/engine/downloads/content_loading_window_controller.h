#pragma once

#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/label.h"
#include "ui/components/engine/buttons/disabled_button_component.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {

class ContentLoadingManager;

struct ContentLoadingWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "AddressableLoadingWindow";

    /// The player level whose content is wanted.
    int Level = 0;
};
RECORD_DERIVED(ContentLoadingWindowParams, BaseWindowParams, Level)

/// Offers the download of a level's content, tries until it has worked, and then closes. The back key does nothing.
class ContentLoadingWindowController : public TypedWindowController<ContentLoadingWindowParams> {
public:
    void OnBackKey() override {}
    void OnDownloadClick();

protected:
    void BeforeOpenHook() override;

private:
    Task<> Download();
    Task<bool> TryDownload();
    Task<> DisplayLoading();
    void ClearProgress();

    Ref<ProgressBar> _progressBar;
    Ref<DisabledButtonComponent> _downloadButton;
    Ref<Label> _progressText;
    Inject<ContentLoadingManager> _contentLoadingManager;

    RECORD_FRIEND(ContentLoadingWindowController);
};
RECORD_DERIVED(ContentLoadingWindowController, BaseWindowController, _progressBar, _downloadButton, _progressText)

}  // namespace Ombrel::Engine
