// A game event that no timed event counts, while one event of each kind runs and while none does.
#include "app/engine_installer.h"
#include "app/game_installer.h"
#include "balance/engine/events/events_public_model.h"
#include "balance/engine/public_model_provider.h"
#include "balance/game/super_public_scheme.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/time/time_manager.h"
#include "core/game/game_settings.h"
#include "events/engine/i_event_observer.h"
#include "features/quests/game/quests/quest_manager.h"
#include "flow/engine/achievements/achievements_manager.h"
#include "flow/engine/triggers/triggers_manager.h"
#include "kit/base/clock.h"
#include "kit/base/files.h"
#include "kit/base/random.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/container.h"
#include "kit/canvas/canvas_installer.h"
#include "kit/device/device_info.h"
#include "kit/device/display.h"
#include "kit/scene/stage_installer.h"
#include "measure.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/runtime_model_provider.h"

namespace Ombrel::Tuppet {
namespace {

/// The whole game is bound, but only what hears game events is awake.
template <bool AreRunning>
void FireEvent(benchmark::State& state) {
    // Declared before the container that it is bound to, so it is destroyed after it.
    FrameLoop loop;
    Container services;
    services.BindInstance(loop);
    services.Bind<SignalBus>();
    services.Bind<Random>();
    services.Bind<ManualClock>().As<Clock>();
    services.Bind<DeviceInfo>(DeviceInfo{.DataFolder = std::filesystem::temp_directory_path() / "tuppet-measures"});
    services.Bind<Files>();
    services.BindFactory<Display>([] { return Display::Open({.IsHeadless = true}).value(); });
    InstallStage(services);
    InstallCanvas(services);
    EngineInstaller::InstallBindings(services);
    GameInstaller::InstallBindings(services, GameSettings());

    const auto balance = SuperPublicScheme::Parse(Files().Read(ContentFolder() / "gamedata/game.json").value()).value();
    services.Get<PublicModelProvider>().MergeDataFromPull(balance);
    services.Get<RuntimeModelProvider>().InitializeAsync().TakeResult();
    services.Get<BasePlayerModel>().SetLevel(30);

    const DateTime now = services.Get<TimeManager>().CurrentDateTime();
    auto calendar = std::make_shared<EventsPublicScheme>();
    int id = 0;
    // One calendar entry for each kind of event, with ids from 1. Each names the type of its
    // observer and runs from an hour ago until an hour from now, so the present lies well inside
    // it.
    for (IEventObserver& observer : services.All<IEventObserver>()) {
        EventPublicScheme entry;
        entry.Events = {{std::string(observer.ObserverType()), 1}};
        entry.StartDate = now - std::chrono::hours(1);
        entry.EndDate = now + std::chrono::hours(1);
        calendar->Set(++id, entry);
    }
    services.Get<EventsPublicModel>().Update(calendar);
    // Counts again from zero, but only where observers are activated: without running events it
    // stays at zero.
    id = 0;
    for (IEventObserver& observer : services.All<IEventObserver>()) {
        // Both variants initialise the observers; only the activation sets them apart, so the
        // difference in time comes from running events.
        observer.Initialize();
        if (AreRunning) observer.Activate(++id, calendar->At(id));
    }
    // The six is also in the measure's name, so a new kind of event has to change both. An error
    // here leaves the side without a time, and the measure then fails instead of passing with
    // fewer events.
    if (AreRunning && id != 6) return state.SkipWithError("Some kind of event is missing");

    // These hear all game events too, whatever the calendar says.
    services.Get<QuestManager>().InitializeAsync().TakeResult();
    // Started in both variants, so what these managers spend on an event counts on both sides and
    // is not mistaken for the cost of the timed events.
    services.Get<AchievementsManager>().InitializeAsync().TakeResult();
    services.Get<TriggersManager>().InitializeAsync().TakeResult();

    SignalBus& signals = services.Get<SignalBus>();
    // Built once and fired again and again, so the loop times the delivery and not the making of
    // the signal.
    GameEventSignal event("uncounted");
    for (auto _ : state) signals.Fire(event);
}

// With all six kinds running, an event may take up to three times as long as with none.
const Measure uncounted("events/uncounted-event-in-six", FireEvent<true>, FireEvent<false>, Times{3});

}  // namespace
}  // namespace Ombrel::Tuppet
