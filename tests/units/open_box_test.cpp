/*
 * Opens a boxed villa by clicking it and checks that its state and level are booked at once, while
 * the view appears only when the opening has run its course.
 */
#include "buildings/game/construction/construction_views.h"
#include "core/engine/signals/game_event_signal.h"
#include "support/units_test.h"

namespace Ombrel::Tuppet {
namespace {

class OpenBox : public UnitsTest {
protected:
    OpenBox() {
        Define("villa", {2, 3}, R"("type": "Living", "states": [{"state": {"View": {}, "OpenBox": {"GoTo": 2}}},
                                                               {"state": {"View": {}}}, {"state": {"View": {}}}])");
        LoadTown(R"([{"Id": "villa", "InstanceId": 5, "X": 4, "Y": 4}])");
    }

    UnitBoxComponent* Box() { return Unit(5).Object().FindInChildren<UnitBoxComponent>(); }
    bool IsUnitShown() { return Unit(5).StateMachine().ViewObject()->IsActive(); }
};

TEST_F(OpenBox, BooksTheUnitAtOnceAndThenShowsIt) {
    ASSERT_TRUE(Box());
    EXPECT_EQ(Box()->Id(), "UnitBox/UnitBox2_3x2");
    auto& events = Heard<GameEventSignal>();

    Unit(5).StateMachine().BroadcastOnClick();
    // The second click falls into the opening and must not book again: the level stays at 1 and
    // the event is counted once.
    Unit(5).StateMachine().BroadcastOnClick();
    EXPECT_EQ(Unit(5).State(), 2);
    EXPECT_EQ(Unit(5).Data.Level, 1);
    EXPECT_EQ(std::ranges::count(events, "unit_built", &GameEventSignal::Eventname), 1);
    EXPECT_FALSE(IsUnitShown());

    Pass(2);
    EXPECT_FALSE(Box());
    EXPECT_TRUE(IsUnitShown());
}

TEST_F(OpenBox, LeavesNothingBehindWhenTheTownGoesDuringTheOpening) {
    Unit(5).StateMachine().BroadcastOnClick();
    Pass(0.2);
    // The town is loaded anew 0.2 seconds into the opening, with the villa already in state 2.
    // Neither the box nor a second view may survive from the old one.
    LoadTown(R"([{"Id": "villa", "InstanceId": 5, "X": 4, "Y": 4, "State": 2}])");
    EXPECT_FALSE(Box());
    EXPECT_EQ(Unit(5).StateMachine().Views.size(), 1u);
    EXPECT_TRUE(IsUnitShown());
}

}  // namespace
}  // namespace Ombrel::Tuppet
