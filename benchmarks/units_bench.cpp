// A large town's units against a small one's, in the real game.
#include "app/application.h"
#include "kit/base/json.h"
#include "kit/scene/stage.h"
#include "measure.h"
#include "state/engine/town/units_model.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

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
    const Path folder = ContentFolder().parent_path() / "measured-units";
    std::filesystem::remove_all(folder);
    const auto game = Application::Open({.DataFolder = folder, .Seed = 1, .IsHeadless = true}).value();
    game->Start().value();
    game->RunToTown().value();
    game->GetContainer().Get<Stage>().SetDrawing(false);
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

const Measure load("town/load-3000-units", LoadUnits<3000>, LoadUnits<300>, Times{12});

}  // namespace
}  // namespace Ombrel::Tuppet
