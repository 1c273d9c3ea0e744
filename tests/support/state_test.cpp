/*
 * Binds the fixture's own identity, device, settings and translations, installs the player's
 * models beside them, and drives their provider in a fixed order: initialise, merge a JSON
 * document, then collect and confirm changes.
 */
#include "support/state_test.h"

#include "core/engine/time/time_manager.h"
#include "core/game/game_config.h"
#include "state/engine/state_installer.h"
#include "state/game/private_models_installer.h"

namespace Ombrel::Tuppet {

StateTest::StateTest() {
    device.DataFolder = folder.Root();
    container.BindInstance(identity).As<IPlayerIdentity>();
    container.BindInstance(device);
    container.BindInstance(settings);
    container.BindInstance(translations);
    container.Bind<GameConfig>().As<IMainConfig, IAnalyticsConfig, IDevToDevConfig, IADSConfig>();
    container.Bind<TimeManager>();
    InstallDataModel(container);
    InstallPrivateModels(container);
}

void StateTest::StartNewPlayer() {
    identity.IsNew = true;
    Await(Provider().InitializeAsync());
    Pull("{}");
    // The returned text is dropped; the call is there to confirm what the new state itself has
    // changed.
    Push();
}

void StateTest::StartWith(std::string_view json) {
    identity.IsNew = false;
    Await(Provider().InitializeAsync());
    Pull(json);
}

void StateTest::Pull(std::string_view json) {
    Reading reading;
    Task<> merging;
    // The callback only hands the merge's task out. It is awaited after the parse result has been
    // checked, so malformed text throws before that.
    const Result<> parsed =
        WalkJson(json, reading, [&](Reader& data) { merging = Provider().MergeDataFromPull(data); });
    if (!parsed) throw std::invalid_argument(parsed.error());
    Await(std::move(merging));
}

std::string StateTest::Push() {
    const StateChanges changes = Provider().GetChangedDataToPush();
    // Hands back the very set that was collected, as if sending it had succeeded.
    Provider().ChangesPushed(changes);
    return ToJson(Value(changes.Data));
}

}  // namespace Ombrel::Tuppet
