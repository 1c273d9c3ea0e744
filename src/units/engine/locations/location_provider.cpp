/*
 * Reads a location's encrypted JSON documents through a manifest that gives each one's asset key
 * and version. `LoadManifest` fills `_manifest`, in which the other loads and both patches look up
 * their names, so it has to run before them. Grids and units share one path in `ReadDocument`:
 * look-up, asset text, decryption, parsing, with an exception when a step fails. A grid's failure
 * goes on to the caller, while that of units ends in an empty document. On this rest the making of
 * a friend's models and the patching of the player's own.
 */
#include "units/engine/locations/location_provider.h"

#include "assets/engine/cache/cryptography_parser.h"
#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/loading/text_asset.h"
#include "core/engine/main_config.h"
#include "kit/base/log.h"
#include "net/engine/http/friends_http_service.h"
#include "units/engine/locations/units_patch.h"

namespace Ombrel::Engine {
namespace {

std::string GridName(const std::string& locationId) { return locationId + "_grid"; }
std::string UnitsName(const std::string& locationId) { return locationId + "_units"; }

// An empty map, not a null value. It stands in both for units that failed to load and for a
// friend's answer that has none.
Value NoUnits() { return Value::Map(); }

// Turns an error result into an exception, so that the loaders can chain their steps and catch any
// failure in one place.
template <class T>
T ValueOrThrow(Result<T> result) {
    if (!result) throw std::runtime_error(result.error());
    return std::move(*result);
}

// The reference points into `document`, which must outlive its use.
GridScheme& GridOf(GridsScheme& document, const std::string& locationId) {
    GridScheme* grid = document.Locations.Find(locationId);
    if (!grid) throw std::runtime_error(Format("Load grid fail with exsception: the asset has no {0}", locationId));
    return *grid;
}

void ReportPatch(int saved, int target) {
    Log::Message("LocationProvider: Warning! Grid version in file:{0} not match to manifest:{1}.", saved, target);
}

}  // namespace

// ---- The assets

Task<std::string> LocationProvider::ReadAsset(std::string key) {
    // The asset is requested and released under the same user type, so the two calls must keep
    // using this one constant.
    constexpr TypeId User = TypeOf<LocationProvider>();
    const auto asset = co_await _assets->GetAssetAsync<TextAsset>(key, User);
    if (!asset) throw std::runtime_error(Format("there is no asset \"{0}\"", key));
    _assets->ReleaseAsset(key, User);
    co_return asset->Text;
}

template <class T>
Task<T> LocationProvider::ReadDocument(std::string name) {
    const ManifestEntry* entry = _manifest.Find(name);
    if (!entry) throw std::runtime_error(Format("the manifest has no \"{0}\"", name));
    // `entry` points into `_manifest` and is not used after this wait. The path is copied into the
    // call's own parameter before anything can suspend.
    const std::string bytes = co_await ReadAsset(entry->Path);
    const std::string json = ValueOrThrow(CryptographyParser(_config->ContentPassPhrase()).DeShifrovka(bytes));
    co_return ValueOrThrow(ParseJson<T>(json, name));
}

Task<> LocationProvider::LoadManifest() {
    try {
        // The manifest is parsed as it is read, without the decryption that the other documents go
        // through. The assignment comes after the parsing, so a failure leaves the former manifest
        // in place.
        _manifest = ValueOrThrow(ParseJson<FileVersionManifest>(co_await ReadAsset(ManifestKey), ManifestKey));
    } catch (const std::exception& error) {
        throw std::runtime_error(Format("Load manifest fail with exsception: {0}", error.what()));
    }
}

Task<GridsScheme> LocationProvider::LoadGridModelContent(std::string locationId) {
    try {
        co_return co_await ReadDocument<GridsScheme>(GridName(locationId));
    } catch (const std::exception& error) {
        throw std::runtime_error(Format("Load grid fail with exsception: {0}", error.what()));
    }
}

Task<Value> LocationProvider::LoadUnitsModelContent(std::string locationId) {
    try {
        co_return co_await ReadDocument<Value>(UnitsName(locationId));
    } catch (const std::exception& error) {
        Log::Error("Load units fail with exsception: {0} Create empty.", error.what());
    }
    co_return NoUnits();
}

int LocationProvider::VersionOf(const std::string& name) const {
    const ManifestEntry* entry = _manifest.Find(name);
    return entry ? entry->Version : 0;
}

// Reads the manifest anew on each call, since the grid's look-up needs it and no location has been
// loaded yet. The grid is moved out of the local document, which ends with this call.
Task<GridScheme> BaseGridSource::LoadGridModelContent(std::string locationId) {
    co_await _provider->LoadManifest();
    GridsScheme document = co_await _provider->LoadGridModelContent(locationId);
    co_return std::move(GridOf(document, locationId));
}

// ---- Other players' towns

Task<LocationModels> LocationProvider::LoadUserLocationModels(int userId, std::string locationId, bool readOnly) {
    const ModelOptions options{.IsReadonly = readOnly};
    LocationModels models{std::make_unique<GridModel>(options), std::make_unique<UnitsModel>(options)};
    // The bot's files are found under its own id, but the grid inside them is still looked up by
    // `locationId`, so the bot's grid document needs an entry with that id.
    const std::string source = userId == BotFriendId ? std::string(BotFriendLocationId) : locationId;
    models.Grid->LocationId = locationId;
    models.Units->LocationId = source;

    LocationHttpResponce town;
    if (userId == BotFriendId) {
        town.Units = co_await LoadUnitsModelContent(source);
    } else {
        LocationHttpService http;
        town = co_await http.PullPlayerLocation(userId, locationId);
    }

    GridsScheme grids = co_await LoadGridModelContent(source);
    // The base grid comes first and the friend's saved cells are merged over it. For the bot no
    // saved grid was fetched, so `town.Grid` is still as it was constructed.
    GridOf(grids, locationId).Merge(FromValue<SavedGrid>(town.Grid, "A friend's grid"));
    models.Grid->Replace(std::move(grids));
    models.Units->Replace(town.Units.IsNull() ? NoUnits() : town.Units);
    co_return models;
}

// ---- Newer bases

Task<> LocationProvider::TryPatchGrid(GridModel& grid) {
    const int target = VersionOf(GridName(grid.LocationId));
    // With 3 saved and 5 in the manifest the patch runs; with 5 saved it ends here, before any
    // document is read. A name that the manifest lacks counts as 0, so a saved version of 0 or
    // more ends here too.
    if (grid.Current().GridVersion >= target) co_return;

    GridsScheme document = co_await LoadGridModelContent(grid.LocationId);
    const GridScheme& newest = GridOf(document, grid.LocationId);
    for (int x = 0; x < grid.SizeX(); ++x) {
        for (int y = 0; y < grid.SizeY(); ++y) {
            // The loops count from zero, while cells are addressed from the grid's corner: with a
            // delta of {-2, 3} the first cell is {-2, 3}.
            const Vec2Int position = grid.PositionDelta() + Vec2Int{x, y};
            if (grid.IsGameZoneOpened(position)) continue;
            const GridCell* cell = newest.GetCell(position);
            // A cell that the newer base no longer has is cleared, not left as it was.
            grid.SetGrid(position, cell ? std::optional(*cell) : std::nullopt);
        }
    }
    // The report has to come before the new version is set, or it would print the target twice.
    // The version is set last, so a load that throws leaves the old one and the next call tries
    // again.
    ReportPatch(grid.Current().GridVersion, target);
    grid.SetGridVersion(target);
}

Task<> LocationProvider::TryPatchUnits(const GridModel& grid, UnitsModel& units) {
    const int target = VersionOf(UnitsName(grid.LocationId));
    if (units.Version() >= target) co_return;

    const Value newest = co_await LoadUnitsModelContent(grid.LocationId);
    // The grid only tells which zones are closed; the changes go into `units`.
    PatchUnits(FromValue<UnitsScheme>(newest, UnitsName(grid.LocationId)), grid, units);
    ReportPatch(units.Version(), target);
    units.SetVersion(target);
}

}  // namespace Ombrel::Engine
