/*
 * Checks which fence pieces and sides the worker shows around closed zones, and how they react
 * when a zone starts to open. The fixture closes two neighbouring zones and hands the worker a
 * fence style and a list of opening zones that tests can edit. `Build` makes the fence from that
 * data, and `Shown` turns the result into a short string to compare.
 */
#include "units/engine/fences/fence_zones_worker.h"

#include "assets/engine/loading/i_asset_service.h"
#include "core/engine/signals/map_signals.h"
#include "core/game/game_config.h"
#include "support/units_test.h"
#include "units/engine/zones/i_game_zones_worker.h"

namespace Ombrel::Tuppet {
namespace {

struct FenceStyle : GameConfig {
    bool FenceInSide() const override { return Inside; }
    bool FenceOutSide() const override { return AllAround; }

    bool Inside = true, AllAround = false;
};

struct Surveyor : IGameZonesWorker {
    void Initialize(PropsController&, AnimalsController&, bool) override {}
    void HideOpenedZonesProps() override {}
    void OnZoneClick(Vec2Int, Vec2) override {}
    void Unload() override {}
    // Returned by reference, so a test can change `Opening` and the worker sees it at its next
    // call.
    const std::vector<Vec2Int>& ZoneInProgress() const override { return Opening; }

    std::vector<Vec2Int> Opening;
};

/// The zones (3, 0) and (3, 1) are closed; they lie at the grid's east edge.
struct Fences : UnitsTest {
    Fences() {
        LoadTown("[]");
        std::erase(ground->Grid.Current().OpenedGameZones, Vec2Int{3, 1});

        // The worker has a container of its own, since the town's already holds a configuration.
        Container& own = ownContainer.emplace();
        own.BindInstance(style).As<IMainConfig>();
        own.BindInstance(surveyor).As<IGameZonesWorker>();
        own.BindInstance(signals);
        own.BindInstance(Grid());
        own.BindInstance(Units());
        own.BindInstance(container.Get<IAssetService>());
        own.Bind<FenceZonesWorker>();
    }

    FenceZonesWorker& Worker() { return ownContainer->Get<FenceZonesWorker>(); }
    void Build() {
        // Clears the earlier fence first, so that repeated builds in one test don't add up.
        Worker().Unload();
        Await(Worker().CreateFenceOnStart(root));
    }

    /// For each piece the sides that show, and "!" for its sign.
    std::string Shown() {
        std::vector<std::string> pieces;
        for (const auto& [zone, piece] : Worker().Fences()) {
            std::string& shown = pieces.emplace_back(piece->FenceObjectState() ? "!" : "");
            // The letters are picked by number, so `FenceCell::Side` must keep the order north,
            // south, east, west.
            for (int side = 0; side < 4; ++side)
                if (piece->IsBorderVisible(FenceCell::Side(side))) shown += "NSEW"[side];
        }
        return Join(pieces, ",");
    }

    FenceStyle style;
    Surveyor surveyor;
    // Declared last so that it is destroyed first, while the style and surveyor bound in it still
    // exist.
    std::optional<Container> ownContainer;
};

TEST_F(Fences, FaceOpenedLandOrGoAllAroundWithSharedBordersOnce) {
    // Facing opened land, (3, 0) shows its west side and (3, 1) its north and west. All around,
    // the border between them belongs to (3, 0) as its north side, so (3, 1) has no S. With both
    // flags on, going all around wins.
    const std::tuple<bool, bool, const char*> styles[] = {
        {true, false, "!W,!NW"}, {false, true, "!NSEW,!NEW"}, {true, true, "!NSEW,!NEW"}, {false, false, ""}};
    for (const auto& [inside, allAround, shown] : styles) {
        style.Inside = inside;
        style.AllAround = allAround;
        Build();
        EXPECT_EQ(Shown(), shown);
    }
}

TEST_F(Fences, GoAsSoonAsTheirZoneBeginsToOpen) {
    Build();
    surveyor.Opening = {{3, 0}};
    signals.Fire<OpenGameZoneBeginsSignal>();
    // The piece of (3, 0) stays in the list but shows neither sign nor sides, hence the empty
    // entry before the comma. The next build leaves it out altogether, and (3, 1) gains no south
    // side towards the zone still in progress.
    EXPECT_EQ(Shown(), ",!NW");
    Build();
    EXPECT_EQ(Shown(), "!NW");
}

}  // namespace
}  // namespace Ombrel::Tuppet
