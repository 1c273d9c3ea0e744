#include "kit/base/records/json.h"
#include "kit/base/wiring/container.h"
#include "state/engine/town/grid_model.h"

using namespace Ombrel::Engine;

namespace {

constexpr auto Meadow = R"({"PositionDelta":[-2,-1],"GameZoneSize":2,"OpenedGameZones":[[0,0]],
    "Grid":[[[257,0],[],[0,8]],[[513,1],[257,0],[257,10]],[[257,0]],[[0,0],[257,0],[257,0]]]})";

/// Asks all that the map asks of a grid.
void Use(const GridScheme& scheme) {
    GridModel grid({.DontSendChanges = true});
    grid.LocationId = "Main";
    grid.Replace({{{"Main", scheme}}});
    for (const Vec2Int zone : grid.ZoneToOpen())
        if (!grid.IsInBounds(grid.GetZoneCenter(zone))) std::abort();
    for (int x = -1; x <= grid.SizeX(); ++x) {
        for (int y = -1; y <= grid.SizeY(); ++y) {
            const Vec2Int position = grid.PositionDelta() + Vec2Int{x, y};
            if (grid.IsGameZoneOpened(position) || grid.GroundNear(position)) grid.SetGrid(position, {});
        }
    }
}

}  // namespace

// The input is tried as a location's file and as the server's copy of a grid. What is accepted comes back the same
// from its own stored form.
extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    const Container container;
    const std::string input(data, size);

    if (const Result<GridsScheme> file = ParseJson<GridsScheme>(input)) {
        const std::string written = ToJson(*file);
        if (ToJson(ParseJson<GridsScheme>(written).value()) != written) std::abort();
        for (const auto& [id, scheme] : file->Locations) Use(scheme);
    }

    SavedGrid saved;
    Reading reading;
    if (!ReadJson(input, saved, reading)) return 0;
    static const GridScheme base = ParseJson<GridScheme>(Meadow).value();
    GridScheme merged = base, again = base;
    merged.Merge(saved);
    const std::string pushed = ToJson(merged.ToSaved());
    again.Merge(ParseJson<SavedGrid>(pushed).value());
    if (again.ToSaved().GridChanges.size() != merged.ToSaved().GridChanges.size()) std::abort();
    Use(merged);
    return 0;
}
