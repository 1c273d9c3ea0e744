#pragma once

#include "balance/game/units/units_public_model.h"
#include "kit/scene/world/camera.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/input/input_model.h"
#include "state/engine/town/units_model.h"
#include "support/test_ground.h"
#include "support/windows_test.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {

/// Units of the test's own kinds on a small ground, with a camera and the windows. Define the kinds and bind what
/// else the test needs, then call `LoadTown`.
///
/// The ground is 16 x 16 cells of grass inside a ring of street, in zones of 4. Its row y = 12 is water, the cell
/// (1, 14) is locked, and the zone of (12..15, 0..3) is closed.
class UnitsTest : public WindowsTest {
protected:
    UnitsTest();
    ~UnitsTest() override;

    /// A kind of unit with a template. `balance` is the inside of its entry; it is a movable decoration for land
    /// unless that says otherwise.
    void Define(const std::string& id, Vec2Int footprint, std::string_view balance = R"("states": [{"state": {}}])");

    /// `units` is the list of saved units, in JSON. A second call leaves the town first.
    void LoadTown(std::string_view units, LocationMode mode = LocationMode::Home);

    UnitsManager& Units() { return container.Get<UnitsManager>(); }
    UnitsModel& Model() { return container.Get<UnitsModel>(); }
    TilemapGridService& Grid() { return ground->Service; }
    /// Throws when there is none.
    UnitController& Unit(int index) { return *Ref(Units().Get(index)); }

    /// What the map's input does for a tap on a unit or on a cell, and for a finger that rests on a unit.
    void TapUnit(int index);
    void TapCell(Vec2Int cell);
    void HoldUnit(int index, double seconds);
    /// Moves the finger to the middle of a cell.
    void PointAt(Vec2Int cell);

    /// The signals of this type from now on.
    template <class Signal>
    std::vector<Signal>& Heard() {
        const auto all = std::make_shared<std::vector<Signal>>();
        signals.On<Signal>([all](Signal& signal) { all->push_back(signal); }).Detach();
        return *all;
    }

    InputModel mapInput{.GameState = InputGameState::MapOverview};
    Camera& camera;
    std::optional<TestGround> ground;

private:
    void StartUp();

    UnitsPublicScheme _catalogue;
};

}  // namespace Ombrel::Tuppet
