#pragma once

#include "state/engine/town/grid_model.h"
#include "state/engine/town/units_model.h"

namespace Ombrel::Engine {

class IAssetService;
class IMainConfig;

/// The user id of the friend whom every player has, and the location whose files hold that friend's town.
inline constexpr int BotFriendId = 0;
inline constexpr std::string_view BotFriendLocationId = "Friend";

struct ManifestEntry {
    /// The asset's key.
    std::string Path;
    int Version = 0;
};
RECORD(ManifestEntry, Path, Version)

/// By a location's id with "_grid" or "_units" after it.
using FileVersionManifest = OrderedMap<std::string, ManifestEntry>;

struct LocationModels {
    std::unique_ptr<GridModel> Grid;
    std::unique_ptr<UnitsModel> Units;
};

/// Reads the grids and units with which the locations come (see content/locations), makes the models of a friend's
/// town, and brings the closed zones of the player's town up to a newer base. `LoadManifest` comes first.
class LocationProvider {
public:
    static constexpr auto ManifestKey = "filesversion.manifest.json";

    /// These two throw when the asset is missing or unreadable.
    Task<> LoadManifest();
    Task<GridsScheme> LoadGridModelContent(std::string locationId);
    /// Logs such a failure, and gives a document without units.
    Task<Value> LoadUnitsModelContent(std::string locationId);

    /// They belong to nobody's state, so nothing of them is pushed.
    Task<LocationModels> LoadUserLocationModels(int userId, std::string locationId, bool readOnly);

    /// Neither touches an opened zone, or does anything while the saved version is the manifest's or a later one.
    Task<> TryPatchGrid(GridModel& grid);
    Task<> TryPatchUnits(const GridModel& grid, UnitsModel& units);

private:
    Task<std::string> ReadAsset(std::string key);
    template <class T>
    Task<T> ReadDocument(std::string name);
    /// 0 for a name that the manifest does not have.
    int VersionOf(const std::string& name) const;

    Inject<IAssetService> _assets;
    Inject<IMainConfig> _config;
    FileVersionManifest _manifest;
};

/// Hands the grid model its base grids during the pull, which comes before any location is loaded.
class BaseGridSource : public IBaseGridSource {
public:
    Task<GridScheme> LoadGridModelContent(std::string locationId) override;

private:
    Inject<LocationProvider> _provider;
};

}  // namespace Ombrel::Engine
