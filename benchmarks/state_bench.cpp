#include <simdjson.h>

#include "core/engine/time/time_manager.h"
#include "core/game/game_config.h"
#include "kit/base/clock.h"
#include "kit/base/records/json.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/canvas/text/translations.h"
#include "kit/device/device_info.h"
#include "kit/device/settings_store.h"
#include "measure.h"
#include "state/engine/player_identity.h"
#include "state/engine/runtime_model_provider.h"
#include "state/engine/state_installer.h"
#include "state/engine/stock/stock_model.h"
#include "state/engine/town/units_model.h"
#include "state/game/private_models_installer.h"

namespace Ombrel::Tuppet {
namespace {

constexpr int TownUnits = 2000;
constexpr int TownItems = 500;

struct NewUser : IPlayerIdentity {
    bool IsNewUser() const override { return true; }
    int UserId() const override { return 1; }
};

/// All models, with nothing left to push. Every fourth unit is at work and has saved its progress.
class Town {
public:
    Town(int unitCount, int itemCount) {
        _container.Bind<SignalBus>();
        _container.BindInstance(_loop);
        _container.Bind<ManualClock>().As<Clock>();
        _container.Bind<DeviceInfo>();
        _container.Bind<SettingsStore>();
        _container.Bind<Translations>();
        _container.Bind<GameConfig>().As<IMainConfig>();
        _container.Bind<TimeManager>();
        _container.Bind<NewUser>().As<IPlayerIdentity>();
        InstallDataModel(_container);
        InstallPrivateModels(_container);
        Provider().InitializeAsync().TakeResult();

        Units().LocationId = HomeLocationId;
        for (int number = 0; number < unitCount; ++number) Units().Add(MakeUnit(number));
        for (int number = 0; number < itemCount; ++number) Stock().AddItem(Format("item_{0}", number), number, "");
        Provider().ChangesPushed(Provider().GetChangedDataToPush());
    }

    RuntimeModelProvider& Provider() { return _container.Get<RuntimeModelProvider>(); }
    UnitsModel& Units() { return _container.Get<UnitsModel>(); }
    StockModel& Stock() { return _container.Get<StockModel>(); }

    /// What a pull would bring. The grid is left out, as it needs a location's file.
    std::string AsJson() {
        Value::Map state;
        for (const IRuntimeModel* model : Provider().GetAll<IRuntimeModel>())
            state.Set(model->DataName(), model->Serialize());
        state.Remove("grid");
        return ToJson(Value(state));
    }

private:
    UnitsModel::Unit MakeUnit(int number) {
        UnitsModel::Unit unit = Units().Create(Format("building_{0}", number % 60), 0);
        unit->Position = {number % 100, number / 100};
        unit->Level = number % 5;
        if (number % 4 == 0)
            unit->AddBehaviourData("production",
                                   Value::Map{{"ItemId", "wheat"}, {"StartTime", 1'800'000'000}, {"Duration", 120}}, 1);
        return unit;
    }

    FrameLoop _loop;
    Container _container;
};

/// One unit and one plain key change, are collected and are confirmed.
template <int UnitCount, int ItemCount>
void PushOneChange(benchmark::State& state) {
    Town town(UnitCount, ItemCount);
    for (auto _ : state) {
        town.Units().UnitChanged(2);
        town.Stock().SetLevel(1);
        const StateChanges changes = town.Provider().GetChangedDataToPush();
        benchmark::DoNotOptimize(changes.Data.At("units"));
        town.Provider().ChangesPushed(changes);
    }
}

const std::string& PulledTown() {
    static const std::string json = Town(TownUnits, TownItems).AsJson();
    return json;
}

/// As at a start: into models that hold nothing yet.
void ReadState(benchmark::State& state) {
    const std::string& json = PulledTown();
    Town town(0, 0);
    for (auto _ : state) {
        Reading reading;
        WalkJson(json, reading, [&](Reader& data) { town.Provider().MergeDataFromPull(data).TakeResult(); }).value();

        state.PauseTiming();
        if (town.Units().GetAllUnits().size() != TownUnits) throw std::logic_error("Units are missing");
        town.Units().Setup();
        town.Stock().Setup();
        state.ResumeTiming();
    }
}

void ParseOnly(benchmark::State& state) {
    const std::string& json = PulledTown();
    simdjson::dom::parser parser;
    for (auto _ : state) benchmark::DoNotOptimize(parser.parse(json).value());
}

// The peer's town has only the unit that changes.
const Measure push("state/one-change-in-2000-units", PushOneChange<TownUnits, TownItems>, PushOneChange<1, 0>,
                   Times{1.5});
// A third of it is the parser's. The rest makes 2,000 units, each an object of its own that the whole game shares, and
// what 500 of them have saved: mostly waits for fresh memory.
const Measure read("state/read-2000-units", ReadState, ParseOnly, Times{3.5});

}  // namespace
}  // namespace Ombrel::Tuppet
