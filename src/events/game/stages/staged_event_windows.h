// What the quest event and the big building do alike.
#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "core/engine/utility/item_pairs.h"
#include "events/engine/event_preview_params.h"
#include "events/engine/running_events.h"
#include "kit/base/tasks/task.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {
struct BaseEventPublicScheme;
struct EventPublicScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The window shows the decoration that the event is about, and counts down to `EndDate`.
std::shared_ptr<BaseWindowParams> MakeDecorPreview(EventPreview preview, const BaseEventPublicScheme& definition,
                                                   const EventPublicScheme& eventConfig,
                                                   std::function<void()> onButtonClick, std::string characterName);

/// In the next frame.
Task<> OpenWindowSoon(SignalBus& signals, std::string windowName, std::shared_ptr<BaseWindowParams> params);

/// Closes all windows, and opens that one over the map.
Task<> OpenAfterAllClosed(SignalBus& signals, std::string windowName);

/// Gives the stages that the player had reached when the event ended, but not taken yet: recorded at once, then shown.
void GiveAfterTheEnd(SignalBus& signals, std::string_view kind, ItemPairs reward);

void FireStageAnalytics(SignalBus& signals, std::string_view kind, RunningEvent run, int stage);

}  // namespace Ombrel::Tuppet
