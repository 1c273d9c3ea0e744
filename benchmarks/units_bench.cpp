// A large town's units against a small one's, in the real game.
#include "buildings/engine/fields/base_grower_behaviour.h"
#include "buildings/game/i_find_unit_service.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "kit/base/records/json.h"
#include "kit/scene/stage.h"
#include "map/engine/ambient_random.h"
#include "map/engine/traffic/car_citizen_controller.h"
#include "measure.h"
#include "measured_game.h"
#include "state/engine/town/units_model.h"
#include "ui/windows/engine/i_window_manager.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

std::unique_ptr<Application> StartUndrawnGame() {
    auto game = StartMeasuredGame();
    game->GetContainer().Get<Stage>().SetDrawing(false);
    return game;
}

/// The home town's own kinds of unit, over and over across the map, as a saved document.
Value TownOf(const UnitsModel& home, int unitCount) {
    constexpr int Columns = 60;
    const SharedList<UnitScheme> patterns = home.GetAllUnits();
    Value::List units;
    for (int number = 0; number < unitCount; ++number) {
        // Both sizes have the same mixture.
        UnitScheme unit = *patterns[number % 100 * patterns.size() / 100];
        unit.Index = number + 2;
        unit.Position = {number % Columns - 70, number / Columns - 38};
        units.push_back(ToValue(unit));
    }
    return Value::Map{{"Units", std::move(units)}};
}

/// From the document to units that stand, with nothing waiting in the pools, as at a start.
template <int UnitCount>
void LoadUnits(benchmark::State& state) {
    const auto game = StartUndrawnGame();
    UnitsManager& units = game->GetContainer().Get<UnitsManager>();
    UnitsModel& model = units.UnitsModel();
    const Value document = TownOf(model, UnitCount);

    for (auto _ : state) {
        state.PauseTiming();
        model.InitializeAsEmpty();
        units.DeleteUnits();
        game->RunFrame();
        state.ResumeTiming();

        model.Replace(FromValue<UnitsScheme>(document));
        Task<> loading = units.SpawnUnits(model, LocationMode::Home);
        while (!loading.IsDone()) game->RunFrame();
        if (std::ssize(units.GetAllUnitsOnMap()) != UnitCount) return state.SkipWithError("Units are missing");
    }
}

// Ten times the units take ten times as long, and a little more where they no longer fit into the processor's cache.
const Measure load("town/load-3000-units", LoadUnits<3000>, LoadUnits<300>, Times{14});

/// The home town with its traffic, filled up out of sight and off the roads with units that launch nobody.
Value HomeFilledUpTo(const UnitsModel& home, int unitCount) {
    constexpr int Columns = 32, Rows = 16, FirstIndex = 1000;
    const std::set<std::string> launching{"s_city_hall", "s_warehouse", "h_cottage"};
    Value::List units;
    std::vector<UnitScheme> patterns;
    for (const auto& unit : home.GetAllUnits()) {
        if (std::ssize(units) < unitCount) units.push_back(ToValue(*unit));
        if (!launching.contains(unit->Id)) patterns.push_back(*unit);
    }
    for (int number = 0; std::ssize(units) < unitCount; ++number) {
        UnitScheme unit = patterns[number % patterns.size()];
        unit.Index = FirstIndex + number;
        unit.Position = {number % Columns - 72, number / Columns % Rows + 22};
        units.push_back(ToValue(unit));
    }
    return Value::Map{{"Units", std::move(units)}};
}

std::unique_ptr<Application> StartFilledTown(int unitCount) {
    constexpr int FramesToSettle = 300;
    auto game = StartUndrawnGame();
    UnitsManager& units = game->GetContainer().Get<UnitsManager>();
    UnitsModel& model = units.UnitsModel();
    const Value document = HomeFilledUpTo(model, unitCount);
    model.InitializeAsEmpty();
    units.DeleteUnits();
    model.Replace(FromValue<UnitsScheme>(document));
    game->GetContainer().Get<AmbientRandom>().Seed(1);
    Task<> loading = units.SpawnUnits(model, LocationMode::Home);
    for (int frame = 0; frame < FramesToSettle || !loading.IsDone(); ++frame) game->RunFrame();
    return game;
}

template <int UnitCount>
void RunTown(benchmark::State& state) {
    const auto game = StartFilledTown(UnitCount);
    const UnitsManager& units = game->GetContainer().Get<UnitsManager>();
    const std::size_t actors = game->GetContainer().Get<CarCitizenController>().GetActiveActors().size();
    if (std::ssize(units.GetAllUnitsOnMap()) != UnitCount || actors == 0)
        return state.SkipWithError("Units or actors are missing");
    state.counters["actors"] = static_cast<double>(actors);
    for (auto _ : state) game->RunFrame();
}

const Measure frame("town/frame-of-3000-units", RunTown<3000>, RunTown<300>, Times{1.5});

/// From the press of a category to the end of the window's opening, for the longest row.
template <int UnitCount>
void OpenShop(benchmark::State& state) {
    const auto game = StartFilledTown(UnitCount);
    Container& services = game->GetContainer();
    const IWindowManager& windows = services.Get<IWindowManager>();
    const auto runUntil = [&](const auto& isDone) {
        int frames = 0;
        for (; !isDone(); ++frames) game->RunFrame();
        return frames;
    };

    for (auto _ : state) {
        services.Get<SignalBus>().Fire(
            RegisterCommandSignal{services.Get<IFindUnitService>().FindNotFocusUnitForShop("Decor", 1)});
        runUntil([&] { return windows.IsWindowOpened("ShopContentWindow"); });
        const IWindowController& shop = *windows.GetOpenedWindow("ShopContentWindow");
        state.counters["frames"] = runUntil([&] { return shop.State() == WindowStatesEnum::Opened; });

        // To the very end, or the next opening would be timed while it waits for this one to go.
        state.PauseTiming();
        services.Get<SignalBus>().Fire(CloseWindowSignal{"ShopContentWindow", false, false});
        runUntil([&] { return shop.State() == WindowStatesEnum::Closed; });
        state.ResumeTiming();
    }
}

const Measure shop("shop/open-among-3000-units", OpenShop<3000>, OpenShop<30>, Times{1.5});

/// A hundred sowings, one in each frame as a finger does it, in a town that is nothing but so many fields.
template <int FieldCount>
void SowFields(benchmark::State& state) {
    constexpr int Sowings = 100, Columns = 10;
    const auto game = StartUndrawnGame();
    UnitsManager& units = game->GetContainer().Get<UnitsManager>();
    UnitsModel& model = units.UnitsModel();
    UnitScheme field = *units.GetFirstUnitById("field")->UnitScheme();
    Value::List fields;
    for (int number = 0; number < FieldCount; ++number) {
        field.Index = number + 2;
        field.Position = {number % Columns - 45, number / Columns};
        fields.push_back(ToValue(field));
    }
    model.InitializeAsEmpty();
    units.DeleteUnits();
    model.Replace(FromValue<UnitsScheme>(Value::Map{{"Units", std::move(fields)}}));
    Task<> loading = units.SpawnUnits(model, LocationMode::Home);
    while (!loading.IsDone()) game->RunFrame();

    const auto growers = units.GetBehaviourInstancesByInterface<BaseGrowerBehaviour>();
    for (auto _ : state) {
        for (int sowing = 0; sowing < Sowings; ++sowing) {
            BaseGrowerBehaviour& grower = *growers.at(sowing % FieldCount);
            grower.CultivateForTutorial({}, 0);
            grower.Plant("wheat", false);
            if (grower.GetState() != IGrower::State::Growing) return state.SkipWithError("Nothing grows");
            game->RunFrame();
        }
    }
}

// A sowing costs the same however many fields there are. But a hundred crops have a hundred workers, who hoe in every
// frame: that is the half on top.
const Measure sow("fields/sow-100", SowFields<100>, SowFields<1>, Times{2});

template <int Count>
void TickCountdowns(benchmark::State& state) {
    constexpr int Day = 86400;
    const auto game = StartUndrawnGame();
    Container& container = game->GetContainer();
    std::vector<std::unique_ptr<Countdown>> countdowns;
    float heard = 0;
    for (int number = 0; number < Count; ++number) {
        countdowns.push_back(std::make_unique<Countdown>());
        countdowns.back()->Start(
            container.Get<TimeManager>().CurrentTime(), Day, nullptr, [&heard](float share) { heard += share; },
            nullptr);
    }
    SignalBus& signals = container.Get<SignalBus>();
    for (auto _ : state) signals.Fire(EverySecondSignal{});
    benchmark::DoNotOptimize(heard);
}

const Measure tick("time/tick-1000-countdowns", TickCountdowns<1000>, TickCountdowns<100>, Times{15});

}  // namespace
}  // namespace Ombrel::Tuppet
