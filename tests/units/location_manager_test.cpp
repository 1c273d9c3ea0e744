/*
 * Checks in a started town that freezing the location hides the map and its units, and that a
 * point of interest turns interactable, with its fence sign switched off, once a neighbouring zone
 * opens. The second test changes the model first and then fires the signal that announces the
 * change.
 */
#include "units/engine/locations/location_manager.h"

#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/tiles/tilemap_controller.h"
#include "support/game_test.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/fences/fence_zones_worker.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

struct TestLandmark : BaseUnitBehaviour, IPointOfInteresting {
    void SetInteractable(bool isInteractable) override { IsInteractable = isInteractable; }
    bool IsInteractable = false;
};
UNIT_BEHAVIOUR(TestLandmark, "TestLandmark", Home)

using HomeTown = GameTest;

TEST_F(HomeTown, IsHiddenWhileFrozenAndComesBackAsItWas) {
    StartGame();
    const SceneObject &map = Get<TilemapGridService>().Tilemap().View().Object(),
                      &hall = Get<UnitsManager>().GetFirstUnitById("s_city_hall")->Object();
    Get<LocationManager>().FreezeLocation();
    RunFrames(2);
    EXPECT_FALSE(map.IsActiveInScene() || hall.IsActiveInScene());

    Get<LocationManager>().UnFreezeLocation();
    RunFrames(2);
    EXPECT_TRUE(map.IsActiveInScene() && hall.IsActiveInScene());
    // Being visible again is not enough: the hall must still occupy its cells in the grid after
    // the thaw.
    EXPECT_FALSE(Get<TilemapGridService>().IsFree(hall.WorldPosition()));
}

TEST_F(HomeTown, APointOfInterestTakesThePlaceOfItsZonesSignUntilItIsCleared) {
    StartGame();
    UnitController& well = *Get<UnitsManager>().GetFirstUnitById("poi_old_well");
    Task<Ref<BaseUnitBehaviour>> added = well.StateMachine().AddBehaviour("TestLandmark", BehaviourSet::Independent);
    RunUntil([&] { return added.IsDone(); });

    GridModel& grid = Get<GridModel>();
    const Vec2Int zone = grid.GetGameZoneIndex(well.Data.Position);
    // The zone beside the well's is opened, not the well's own, so the well stays behind a fence
    // whose piece can be looked up.
    grid.SetZoneOpened(zone + SOUTH);
    Get<SignalBus>().Fire(GameZoneOpenedSignal{{grid.GetGameZoneGridPosition(zone + SOUTH)}});
    const FenceCell& piece = *std::ranges::find(Get<FenceZonesWorker>().Fences(), zone, &FenceCellVO::CellIndex)->Cell;
    EXPECT_TRUE(well.GetBehaviourByInterface<TestLandmark>()->IsInteractable);
    EXPECT_FALSE(piece.FenceObjectState());

    // The well is gone before the signal fires, so the sign has nothing left to give way to.
    Get<UnitsManager>().DeleteUnit(well.Index(), true);
    Get<SignalBus>().Fire<CompletePointOfInterestingSignal>();
    EXPECT_TRUE(piece.FenceObjectState());
}

}  // namespace
}  // namespace Ombrel::Tuppet
