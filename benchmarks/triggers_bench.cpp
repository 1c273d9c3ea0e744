// A game event among many living triggers against one among few.
#include "assets/engine/cache/binary_parser.h"
#include "balance/engine/progress/triggers_public_model.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/game/game_config.h"
#include "flow/engine/triggers/triggers_manager.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/container.h"
#include "kit/device/device_info.h"
#include "measure.h"
#include "state/engine/progress/triggers_model.h"

namespace Ombrel::Tuppet {
namespace {

/// One trigger waits for eggs, and each of the others for an event of its own. Wheat comes.
template <int TriggerCount>
void FireEvent(benchmark::State& state) {
    // The loop and the bus are bound by reference, so they stand before the container and outlive
    // it.
    FrameLoop loop;
    SignalBus signals;
    Container services;
    services.BindInstance(loop);
    services.BindInstance(signals);
    services.Bind<DeviceInfo>(DeviceInfo{.DataFolder = std::filesystem::temp_directory_path() / "tuppet-measures"});
    services.Bind<Files>();
    services.Bind<GameConfig>().As<IMainConfig>();
    services.Bind<BinaryParser>();
    services.Bind<TriggersPublicModel>();
    services.Bind<TriggersModel>();
    services.Bind<TriggersManager>();

    const auto balance = std::make_shared<TriggersPublicScheme>();
    for (int id = 0; id < TriggerCount; ++id) {
        // Trigger 0 alone listens to the event that is fired; the others get names such as event_1
        // and event_2.
        const std::string event = id == 0 ? "item_get" : Format("event_{0}", id);
        balance->Set(id, {.Open = {{.Id = 1, .EventName = event, .Filter = {{"ID", "egg"}}}}, .Level = 1});
    }
    // The order matters: the definitions have to be in place before the model is set up, and the
    // manager starts on what the model then holds.
    services.Get<TriggersPublicModel>().Update(balance);
    services.Get<TriggersModel>().Setup();
    services.Get<TriggersManager>().InitializeAsync().TakeResult();
    // With triggers missing, the large case would look faster than it is.
    if (std::ssize(services.Get<TriggersModel>().Triggers()) != TriggerCount)
        return state.SkipWithError("Triggers are missing");

    // The name matches trigger 0 but its filter asks for egg, so the event is looked at and turned
    // away, and the next pass meets the same triggers.
    GameEventSignal wheat = GameEventSignal("item_get").Add(EventParams::ID, std::string("wheat"));
    for (auto _ : state) signals.Fire(wheat);
}

// A hundred times the triggers may cost little more, which a walk through all of them for each
// event would not achieve.
const Measure triggers("triggers/event-among-1000", FireEvent<1000>, FireEvent<10>, Times{2});

}  // namespace
}  // namespace Ombrel::Tuppet
