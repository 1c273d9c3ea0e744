/*
 * Opens and closes the cloud window by signal and waits for it to follow, so that a caller can
 * swap the location between Cover and Uncover. Either wait ends after PatienceSeconds at the
 * latest, and the caller is not told whether the window came or went in time.
 */
#include "units/engine/locations/location_curtain.h"

#include "core/engine/signals/window_signals.h"
#include "kit/device/pictures/atlases.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/message_window_params.h"
#include "ui/windows/engine/transitions/clouds_curtain_params.h"

namespace Ombrel::Engine {
namespace {

constexpr auto CurtainWindow = CloudsCurtainParams::WindowName;

constexpr double PatienceSeconds = 10;

}  // namespace

Task<> LocationCurtain::Cover() {
    bool isCovered = false;
    // Subscribed before the open signal is fired, or a window that opens at once would be missed
    // and the full patience spent.
    const Subscription opened = _signals->On<WindowOpenedSignal>(
        [&](const auto& signal) { isCovered |= signal.WindowName.contains(CurtainWindow); });
    // Asked before firing: for a curtain that is already there no opening is requested, so there
    // is nothing to wait for.
    const bool wasThere = _windows->IsWindowOpened(CurtainWindow, true);
    if (!wasThere) _signals->Fire(OpenWindowSignal{CurtainWindow, std::make_shared<CloudsCurtainParams>()});
    co_await Until([&] { return isCovered || wasThere; }, PatienceSeconds);
}

Task<> LocationCurtain::Uncover() {
    _signals->Fire(CloseWindowSignal{CurtainWindow});
    co_await Until([this] { return !_windows->IsWindowOpened(CurtainWindow, true); }, PatienceSeconds);
}

void LocationCurtain::TellOfFailure() {
    auto message = std::make_shared<MessageWindowParams>();
    message->TitleKey = "location:failed:title";
    message->MessageKey = "location:failed:message";
    message->GreenButtonTextKey = "location:failed:button";
    message->OnGreenButtonClick = [] {};
    message->Picture = _atlases->Get("ui_icons/map");
    message->IsCloseButtonVisible = true;
    _signals->Fire(OpenWindowSignal{MessageWindowParams::WindowName, std::move(message)});
}

}  // namespace Ombrel::Engine
