/*
 * Feeds the location provider from a map of texts and a scripted server instead of real assets.
 * The fixture writes a manifest whose entries lead to the other texts, then loads it, which the
 * provider needs before it can find a location's grid or units. The tests cover broken files, a
 * friend's incomplete reply, and the merging of a newer base grid into a saved one.
 */
#include "units/engine/locations/location_provider.h"

#include "assets/engine/cache/cryptography_parser.h"
#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/loading/text_asset.h"
#include "core/engine/main_config.h"
#include "net/scripted_server.h"
#include "support/test_ground.h"

namespace Ombrel::Tuppet {
namespace {

using testing::HasSubstr;
using testing::StartsWith;
using testing::ThrowsMessage;

struct TextFiles : IAssetService {
    Task<std::shared_ptr<const void>> GetOfKindAsync(std::string name, TypeId, TypeId) override {
        // An unknown name gives a null asset and no exception, so the error text seen in the tests
        // is made by the code that asked for it.
        co_return Texts.contains(name) ? std::make_shared<TextAsset>(TextAsset{Texts[name]}) : nullptr;
    }
    void ReleaseAsset(std::string_view, TypeId, bool) override {}
    void UnloadUnusedAssets() override {}
    Task<float> GetDownloadSizeMbAsync(std::string) override { co_return 0; }
    Task<> DownloadBundleAsync(std::string) override { return {}; }

    std::map<std::string, std::string> Texts;
};

/// The base of "Main" is a row of four cells of grass, in zones of two. Its units file is missing.
struct LocationFiles : ScriptedClientTest {
    LocationFiles() {
        Container::Current()->Bind<TextFiles>().As<IAssetService>();
        Container::Current()->Bind<LocationProvider>();
        Texts()[LocationProvider::ManifestKey] =
            R"({"Main_grid": {"Path": "grid", "Version": 2}, "Main_units": {"Path": "units", "Version": 1}})";
        // The key is the manifest's Path, not the location's name, and the text is the output of
        // Shifrovka under the config's pass phrase, not plain JSON.
        Texts()["grid"] = CryptographyParser(Get<IMainConfig>().ContentPassPhrase()).Shifrovka(ToJson(Row("....")));
        Await(Provider().LoadManifest());
    }

    static GridScheme Row(const std::string& cells) { return TestGround::SchemeOf({cells}, {}, 2); }
    std::map<std::string, std::string>& Texts() { return Get<TextFiles>().Texts; }
    LocationProvider& Provider() { return Get<LocationProvider>(); }

    static std::string Terrain(const GridModel& grid) {
        std::string cells;
        for (int x = 0; x < grid.SizeX(); ++x) cells += grid.IsWater({x, 0}) ? '~' : '.';
        return cells;
    }
};

TEST_F(LocationFiles, ABadManifestOrGridFailsAndBadUnitsAreNone) {
    const auto failsWith = [](const char* start) { return ThrowsMessage<std::runtime_error>(StartsWith(start)); };
    EXPECT_EQ(ToJson(Await(Provider().LoadUnitsModelContent("Main"))), "{}");
    EXPECT_THAT(log.Errors(), HasSubstr("Load units fail with exsception: there is no asset \"units\" Create empty."));

    // Cut to 20 characters, the grid of "Main" can no longer be read, while "Isle" has no manifest
    // entry at all. Both must end in the same kind of error.
    Texts()["grid"].resize(20);
    for (const char* location : {"Main", "Isle"})
        EXPECT_THAT([&] { Await(Provider().LoadGridModelContent(location)); },
                    failsWith("Load grid fail with exsception: "));

    Texts()[LocationProvider::ManifestKey] = "{";
    EXPECT_THAT([&] { Await(Provider().LoadManifest()); }, failsWith("Load manifest fail with exsception: "));
    Texts().clear();
    EXPECT_THAT([&] { Await(Provider().LoadManifest()); }, failsWith("Load manifest fail with exsception: "));
}

TEST_F(LocationFiles, AFriendsReplyMayLackItsPartsOrHoldBadCells) {
    // The first reply has neither part and gives the base terrain. In the second, the change at
    // 1,0 makes water, the one at 2,0 has a single number and the one at 9,0 lies outside the row
    // of four, so just cell 1 differs.
    const std::pair<const char*, const char*> replies[] = {
        {"{}", "...."},
        {R"({"Units": null, "Grid": {"GridChanges": [{"Position": [1, 0], "Data": [0, 0]},
            {"Position": [2, 0], "Data": [0]}, {"Position": [9, 0], "Data": [0, 0]}]}})",
         ".~.."}};
    for (const auto& [reply, terrain] : replies) {
        server.Script("friends/location", ScriptedServer::Ok(reply));
        const LocationModels town = Await(Provider().LoadUserLocationModels(5, "Main", true));
        EXPECT_EQ(Terrain(*town.Grid), terrain);
        EXPECT_TRUE(town.Units->IsEmpty());
        EXPECT_EQ(server.Calls.back().Body, R"({"friendId":5,"locationId":"Main"})");
    }
}

TEST_F(LocationFiles, ANewerGridChangesClosedZonesOnly) {
    // The manifest has version 2. A save of version 1 keeps its water in opened zone 0, cells 0
    // and 1, and takes grass in cells 2 and 3. A save already at version 2 is left as it is.
    for (const auto& [version, terrain] : {std::pair(1, "~~.."), std::pair(2, "~~~~")}) {
        GridScheme saved = Row("~~~~");
        saved.OpenedGameZones = {{0, 0}};
        saved.GridVersion = version;
        GridModel grid({.IsReadonly = true});
        grid.LocationId = "Main";
        grid.Replace({{{"Main", saved}}});

        Await(Provider().TryPatchGrid(grid));
        EXPECT_EQ(Terrain(grid), terrain);
        EXPECT_EQ(grid.Current().GridVersion, 2);
    }
}

}  // namespace
}  // namespace Ombrel::Tuppet
