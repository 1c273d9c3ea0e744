/*
 * Builds and opens the windows that the staged events share, and reports their rewards and stages
 * over the signal bus. Nothing is stored here: the coroutines take names and parameters by value,
 * so that these outlive the caller, while the bus is a reference and must last until they end.
 */
#include "events/game/stages/staged_event_windows.h"

#include "balance/engine/events/base_event_public_scheme.h"
#include "balance/engine/events/events_public_model.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "events/engine/event_preview_params.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/signal_bus.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Tuppet {

std::shared_ptr<BaseWindowParams> MakeDecorPreview(EventPreview preview, const BaseEventPublicScheme& definition,
                                                   const EventPublicScheme& eventConfig,
                                                   std::function<void()> onButtonClick, std::string characterName) {
    auto params = std::make_shared<EventPreviewParams>();
    params->TitleKeyTxt = definition.Title;
    params->DescriptionKeyTxt = definition.Description;
    params->ThemeKey = ToLower(definition.Prefab);
    // The lowered prefab name goes into the path: `Harbor` gives `decor_harbor_bg.png`.
    params->BigSpriteKey = Format("BigSprites/construction_event/decor_{0}_bg.png", params->ThemeKey);
    // A preview of an event that begins counts down to its end, the others to its start.
    params->EndDate = preview == EventPreview::Activate ? eventConfig.EndDate : eventConfig.StartDate;
    params->OnClose = std::move(onButtonClick);
    params->CharacterName = std::move(characterName);
    return params;
}

Task<> OpenWindowSoon(SignalBus& signals, std::string windowName, std::shared_ptr<BaseWindowParams> params) {
    co_await NextFrame();
    signals.Fire(OpenWindowSignal{std::move(windowName), std::move(params)});
}

Task<> OpenAfterAllClosed(SignalBus& signals, std::string windowName) {
    signals.Fire<CloseAllWindowsSignal>();
    // A frame lies between the two signals, so that the new window is not asked for while the
    // others are told to close.
    co_await NextFrame();
    auto params = std::make_shared<BaseWindowParams>();
    params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
    signals.Fire(OpenWindowSignal{std::move(windowName), std::move(params)});
}

// An empty reward fires nothing; TryFinishEvent tells of the end in another way then.
void GiveAfterTheEnd(SignalBus& signals, std::string_view kind, ItemPairs reward) {
    if (!reward.empty())
        signals.Fire(RewardSignal(std::move(reward), std::string(kind)).SetMaterialTitle({"event:over"}));
}

// `event_name` holds the event's own id, `event_id` the run's id in the calendar, and `stage` is
// an index into the rewards.
void FireStageAnalytics(SignalBus& signals, std::string_view kind, RunningEvent run, int stage) {
    signals.Fire(AnalyticsCustomEventSignal("event_stage")
                     .Add("event_name", Format("{0}{1}", kind, run.EventId))
                     .Add("stage", stage)
                     .Add("event_id", run.CalendarId));
}

}  // namespace Ombrel::Tuppet
