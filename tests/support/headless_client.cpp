#include "support/headless_client.h"

#include "balance/engine/balance_installer.h"
#include "balance/game/game_balance_installer.h"
#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/boot/boot_invoker.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/sync_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/game/game_config.h"
#include "kit/base/clock.h"
#include "kit/base/random.h"
#include "kit/canvas/text/translations.h"
#include "kit/device/device_info.h"
#include "kit/device/settings_store.h"
#include "net/engine/net_installer.h"
#include "net/game/sync_service.h"
#include "platform/engine/firebase_connector.h"
#include "state/engine/state_installer.h"
#include "state/game/private_models_installer.h"
#include "support/no_windows.h"

namespace Ombrel::Tuppet {
namespace {

// Takes the place of the translations' receiver: it keeps only the keys of the pulled tables, in
// the client.
struct LanguageList : ILockitsReceiver {
    explicit LanguageList(HeadlessClient& client) : Client(client) {}
    void MergeDataFromPull(LockitTables tables) override { Client.PulledLanguages = tables.Keys(); }
    // Reads the client's completion when the wait begins, so a test must put its own there before
    // that.
    Task<bool> WaitUntilCachedAsync() override { co_return co_await Client.LanguagesCached; }

    HeadlessClient& Client;
};

}  // namespace

HeadlessClient::HeadlessClient(const Path& dataFolder, const std::string& serverUrl,
                               FunctionRef<void(Container&)> bindStandIns) {
    bindStandIns(_container);
    BindDevice(dataFolder);
    BindGame(serverUrl);
    LanguagesCached.Set(true);

    // The handlers capture this, so the client must stay where it was made. The bus is a member
    // and goes with it.
    Signals.On<OpenWindowSignal>([this](auto& signal) { Windows.push_back(signal); }).Detach();
    Signals.On<PushDataSuccessSignal>([this] { ++Syncs; }).Detach();
    Signals.On<GameStartedSignal>([this] { _hasStarted = true; }).Detach();
}

void HeadlessClient::BindDevice(const Path& dataFolder) {
    // Signals is declared before _container, so it is still alive while the container is
    // destroyed.
    _container.BindInstance(Signals);
    _container.Bind<Files>();
    _container.Bind<SystemClock>().As<Clock>();
    if (!_container.Has<Random>()) _container.Bind<Random>();
    _container.Bind<DeviceInfo>(DeviceInfo{.DataFolder = dataFolder, .AppVersion = "1.2.3"});
    // Files must be bound above, since Get runs while this argument is built.
    _container.Bind<SettingsStore>(dataFolder / "settings.json", std::cref(Get<Files>()));
    _container.Bind<Translations>();
}

void HeadlessClient::BindGame(const std::string& serverUrl) {
    _container.Bind<DebugOptions>();
    // The tests see to it that even the detailed log holds no secret.
    _container.Get<DebugOptions>().ExtendedLogHTTP = true;
    _container.Bind<BootInvoker>().Order(-100);
    _container.Bind<FirebaseConnector>().As<IBootAnalytics>().Order(-10);
    if (!_container.Has<GameConfig>())
        _container.Bind<GameConfig>(GameSettings{.BackendUrl = serverUrl}).As<IMainConfig, IAnalyticsConfig>();
    _container.Bind<TimeManager>().Eager();
    _container.Bind<NoWindows>();
    _container.Bind<LanguageList>(std::ref(*this)).As<ILockitsReceiver>();

    InstallSigningIn(_container);
    InstallPublicModels(_container);
    InstallGamePublicModels(_container);
    InstallDataModel(_container);
    InstallPrivateModels(_container);
    InstallSyncManager(_container);
    InstallNetServices(_container);
    _container.Bind<SyncService>().As<ISyncService, IStoredModelSource>();
}

std::vector<std::string> HeadlessClient::WindowNames() const {
    std::vector<std::string> names;
    // In the order in which they were asked for. A name appears once for each request, and closing
    // a window does not remove it.
    for (const OpenWindowSignal& window : Windows) names.push_back(window.WindowName);
    return names;
}

}  // namespace Ombrel::Tuppet
