/*
 * Holds the shared steps of the windows about the application: loading a picture before opening,
 * leading to the store, and passing clicks and the closing on to subclasses or to the request.
 */
#include "ui/windows/engine/controllers/prompt_windows.h"

#include "core/engine/main_config.h"
#include "kit/device/device_info.h"

namespace Ombrel::Engine {

// Unless the template has left it out of the window's loaders, the picture is there already.
Task<> BaseTechnicalMessageWindowController::BeforeOpenHookAsync() {
    // A picture already loaded gives a finished task, so the opening does not wait.
    return _technicalImage->Loaded() ? Task<>() : _technicalImage->LoadAsync();
}

void BaseUpdateGameWindowController::Initialize() {
    _updateBttn->Object().SetActive(!_mainConfig->MarketUrl().empty());
    // Calls the virtual method, so a subclass can replace what the click does.
    Keep(_updateBttn->Clicked.On([this] { OnClickUpdateBttn(); }));
}

void BaseUpdateGameWindowController::OnClickUpdateBttn() {
    // A failure to open the page is only logged; the player is told nothing here.
    if (const Result<> opened = OpenAddress(_mainConfig->MarketUrl()); !opened) Log::Warning(opened.error());
}

void BaseEvaluateGameWindowController::Initialize() {
    _likeBttn->AddListener([this] { OnClickLikeBttn(); });
    _dislikeBttn->AddListener([this] { OnClickDislikeBttn(); });
}

void BasePaymentNotificationWindowController::AfterCloseHook() {
    // Runs from the hook and not from a button, so it does not depend on which button closed the
    // window.
    if (CustomParams().OnClose) CustomParams().OnClose();
}

}  // namespace Ombrel::Engine
