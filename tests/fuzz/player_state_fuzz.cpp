#include "core/engine/time/time_manager.h"
#include "core/game/game_config.h"
#include "kit/base/clock.h"
#include "kit/base/records/json.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/text/translations.h"
#include "kit/device/device_info.h"
#include "kit/device/settings_store.h"
#include "state/engine/state_installer.h"
#include "state/game/private_models_installer.h"

using namespace Ombrel::Tuppet;

namespace {

bool TryMerge(IRuntimeModel& model, const Value& document) {
    try {
        Reading reading;
        Walk(document, reading, [&](Reader& from) { model.Merge(from); });
        return true;
    } catch (const std::runtime_error&) {
        return false;
    }
}

/// The model's present document, with `json` under one of its keys and that key dirty.
Value DocumentWith(const IRuntimeModel& model, unsigned char whichKey, std::string_view json) {
    Value::Map document = model.Serialize().AsMap();
    const std::string key = document.Keys()[whichKey % document.size()];
    document.Set(key, ParseJson(json).value_or(json));
    document.Set("DirtyKeys", Value::List{key, "0", "1"});
    return document;
}

}  // namespace

/// The first byte picks a model and the second one of its keys; the rest is the value that the server sends for it.
extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    if (size < 2) return 0;
    FrameLoop loop;
    Container container;
    container.Bind<ManualClock>().As<Clock>();
    container.Bind<DeviceInfo>();
    container.Bind<SettingsStore>();
    container.Bind<TimeManager>();
    container.Bind<SignalBus>();
    container.Bind<Translations>();
    container.Bind<GameConfig>().As<IMainConfig>();
    InstallDataModel(container);
    InstallPrivateModels(container);

    const auto models = container.All<IRuntimeModel>();
    IRuntimeModel& model = models[static_cast<unsigned char>(data[0]) % models.size()];
    // A grid is pulled in another form than it is written in.
    if (model.DataName() == "grid") return 0;
    model.Setup();
    if (!TryMerge(model, DocumentWith(model, data[1], {data + 2, size - 2}))) return 0;

    // What a model has accepted, it can push, and takes back unchanged.
    model.ChangesPushed(model.GetChanges());
    const std::string saved = ToJson(model.Serialize());
    if (!TryMerge(model, ParseJson(saved).value()) || ToJson(model.Serialize()) != saved) std::abort();
    return 0;
}
