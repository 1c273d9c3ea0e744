#include "app/application.h"
#include "balance/game/units/units_public_model.h"
#include "core/engine/debug_options.h"
#include "kit/base/records/json.h"
#include "kit/scene/stage.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "state/engine/town/units_model.h"
#include "support/temporary_folder.h"
#include "units/engine/units_manager.h"

using namespace Ombrel::Tuppet;

namespace {

/// The real game, with its town cleared of units.
struct EmptyTown {
    EmptyTown() {
        Game = Application::Open({.DataFolder = Folder.Root(), .Seed = 1, .IsHeadless = true}).value();
        Game->GetContainer().Get<DebugOptions>().SkipsTutorials = true;
        Game->Start().value();
        Game->RunToTown().value();
        Get<UnitsManager>().ReleaseUnits();
        Get<Stage>().SetDrawing(false);
        Log::PrintFrom(LogLevel::Exception);
    }

    template <class T>
    T& Get() {
        return Game->GetContainer().Get<T>();
    }

    TemporaryFolder Folder;
    std::unique_ptr<Application> Game;
};

/// One unit of the balance, with `saved` as the data of every behaviour of one of its states.
Value OneUnit(const UnitsPublicScheme& catalogue, unsigned char kind, unsigned char whichState, const Value& saved) {
    const auto& [id, entry] = *(catalogue.begin() + kind % catalogue.size());
    UnitScheme unit{.Id = id, .Index = 2, .Position = {-33, 4}, .State = whichState % 4};
    if (unit.State < std::ssize(entry.States))
        for (const std::string& key : entry.States[unit.State].Behaviours.Keys())
            unit.AddBehaviourData(key, saved, unit.State);
    return Value::Map{{"Units", Value::List{ToValue(unit)}}};
}

}  // namespace

/// With a first byte below 128 the rest is a list of saved units. With any other, the first two pick a unit and a
/// state, and the rest is what its behaviours have saved.
extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    // Not static: it has to end before what the game keeps for its thread.
    thread_local EmptyTown town;
    if (size < 2) return 0;
    const auto first = static_cast<unsigned char>(data[0]);
    const Result<Value> json = ParseJson(std::string_view(data + 2, size - 2));
    if (!json) return 0;

    UnitsModel& model = town.Get<UnitsModel>();
    try {
        model.Replace(first < 128 ? Value::Map{{"Units", *json}}
                                  : OneUnit(town.Get<UnitsPublicModel>().Content(), first - 128, data[1], *json));
    } catch (const std::runtime_error&) {
        return 0;
    }
    const std::size_t records = model.GetAllUnits().size();

    // Whatever was read, the town loads, loses no record, and gives all cells back when it is left.
    UnitsManager& units = town.Get<UnitsManager>();
    Task<> loading = units.SpawnUnits(model, LocationMode::Home);
    while (!loading.IsDone()) town.Game->RunFrame();
    loading.TakeResult();
    if (model.GetAllUnits().size() < records) std::abort();

    std::vector<std::pair<Vec2Int, Vec2Int>> footprints;
    for (const auto& unit : units.GetAllUnitsOnMap()) footprints.emplace_back(unit->Data.Position, unit->Size());
    units.ReleaseUnits();
    for (const auto& [origin, cells] : footprints)
        if (!town.Get<TilemapGridService>().IsFree(origin, cells)) std::abort();

    model.InitializeAsEmpty();
    town.Game->RunFrame();
    return 0;
}
