// What the quest event and the big building do alike.
#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "events/engine/running_events.h"
#include "kit/base/task.h"
#include "ui/windows/engine/window_names.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {
struct BaseEventPublicScheme;
struct EventPreviewParams;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The window shows the decoration that the event is about, and counts down to `EndDate`.
std::shared_ptr<EventPreviewParams> MakeDecorPreview(WindowNames::Preview preview,
                                                     const BaseEventPublicScheme& definition,
                                                     const EventPublicScheme& eventConfig,
                                                     std::function<void()> onButtonClick);

/// In the next frame.
Task<> OpenWindowSoon(SignalBus& signals, std::string windowName, std::shared_ptr<BaseWindowParams> params);

/// Closes all windows, and opens that one over the map.
Task<> OpenAfterAllClosed(SignalBus& signals, std::string windowName);

void FireStageAnalytics(SignalBus& signals, std::string_view kind, RunningEvent run, int stage);

}  // namespace Ombrel::Tuppet
