// A game event among many living missions against one among few.
#include "assets/engine/cache/binary_parser.h"
#include "balance/engine/progress/quests_public_model.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/game/game_config.h"
#include "features/quests/game/quests/quest_manager.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/container.h"
#include "kit/device/device_info.h"
#include "measure.h"
#include "state/engine/progress/quests_model.h"

namespace Ombrel::Tuppet {
namespace {

/// One quest waits for eggs, and each of the others for an event of its own. Wheat comes.
template <int MissionCount>
void FireEvent(benchmark::State& state) {
    // The loop and the bus are bound as instances, so they are declared before the container and
    // outlive it.
    FrameLoop loop;
    SignalBus signals;
    Container services;
    services.BindInstance(loop);
    services.BindInstance(signals);
    services.Bind<DeviceInfo>(DeviceInfo{.DataFolder = std::filesystem::temp_directory_path() / "tuppet-measures"});
    services.Bind<Files>();
    services.Bind<GameConfig>().As<IMainConfig>();
    services.Bind<BinaryParser>();
    services.Bind<QuestsPublicModel>();
    services.Bind<QuestsModel>();
    services.Bind<QuestManager>();
    services.Get<QuestsModel>().Setup();

    const auto balance = std::make_shared<QuestsPublicScheme>();
    for (int id = 0; id < MissionCount; ++id) {
        // Only quest 0 listens for the event that is fired, and its filter asks for an egg. The
        // others wait for event_1, event_2 and so on. So wheat fulfils no mission, and the number
        // of living missions stays the same for every iteration.
        const std::string event = id == 0 ? "item_get" : Format("event_{0}", id);
        const QuestPublicScheme quest{.Missions = {{.Id = id, .EventName = event, .Filter = {{"ID", "egg"}}}}};
        services.Get<QuestsModel>().Open(id, balance->Set(id, quest));
    }
    services.Get<QuestsPublicModel>().Update(balance);
    services.Get<QuestManager>().InitializeAsync().TakeResult();
    // Quests that were not taken up would make the event look cheaper than it is, so the measure
    // stops with an error.
    if (services.Get<QuestManager>().QuestCount() != MissionCount) return state.SkipWithError("Quests are missing");

    // Built outside the loop, so only the firing is timed.
    GameEventSignal wheat = GameEventSignal("item_get").Add(EventParams::ID, std::string("wheat"));
    for (auto _ : state) signals.Fire(wheat);
}

// A hundred times as many missions may at most double the time of an event.
const Measure missions("missions/event-among-1000", FireEvent<1000>, FireEvent<10>, Times{2});

}  // namespace
}  // namespace Ombrel::Tuppet
