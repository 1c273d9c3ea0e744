/*
 * Checks what is shown while a unit is being built or unpacked: the box that opens on a click,
 * site views that alternate, draw order around a cover, and a box assembled from tiles. The
 * `OpenBox` tests click a villa in a loaded town and compare its state, which changes at once,
 * with its view, which follows later. The `SiteParts` tests need no town; they define templates,
 * instantiate them under `root` and inspect the objects.
 */
#include "buildings/game/construction/construction_views.h"
#include "buildings/game/construction/site_parts.h"
#include "core/engine/signals/game_event_signal.h"
#include "support/units_test.h"

namespace Ombrel::Tuppet {
namespace {

class OpenBox : public UnitsTest {
protected:
    OpenBox() {
        // State 0 carries the box, and its `GoTo` skips state 1, so a click must lead straight to
        // 2.
        Define("villa", {2, 3}, R"("type": "Living", "states": [{"state": {"View": {}, "OpenBox": {"GoTo": 2}}},
                                                               {"state": {"View": {}}}, {"state": {"View": {}}}])");
        LoadTown(R"([{"Id": "villa", "InstanceId": 5, "X": 4, "Y": 4}])");
    }

    // Searched anew on each call, since the box disappears during the tests; the result is null
    // once it has gone.
    UnitBoxComponent* Box() { return Unit(5).Object().FindInChildren<UnitBoxComponent>(); }
    bool IsUnitShown() { return Unit(5).StateMachine().ViewObject()->IsActive(); }
};

TEST_F(OpenBox, BooksTheUnitAtOnceAndThenShowsIt) {
    ASSERT_TRUE(Box());
    EXPECT_EQ(Box()->Id(), "UnitBox/UnitBox2_3x2");
    auto& events = Heard<GameEventSignal>();

    Unit(5).StateMachine().BroadcastOnClick();
    // The second click lands while the box is still opening. It must not book the unit again: one
    // `unit_built` event and level 1 are expected.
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
    // Short enough to stop in the middle of the opening, so the reload replaces a unit whose box
    // is still at work. The new unit has the same id and must end up with a single view.
    Pass(0.2);
    LoadTown(R"([{"Id": "villa", "InstanceId": 5, "X": 4, "Y": 4, "State": 2}])");
    EXPECT_FALSE(Box());
    EXPECT_EQ(Unit(5).StateMachine().Views.size(), 1u);
    EXPECT_TRUE(IsUnitShown());
}

using SiteParts = UnitsTest;

TEST_F(SiteParts, SitesOfOneFamilyTakeTurnsWithItsViews) {
    container.Bind<PresentedSiteViews>();
    templates.Define("A", R"({ "name": "A" })");
    templates.Define("B", R"({ "name": "B" })");
    templates.Define("Site", R"({ "ConstructionSiteSelector":
        { "constructionName": "small", "constructionsSitesViewsList": ["A", "B"] } })");
    // Both views are used before the first comes round again. The turn is remembered outside the
    // sites, as a new one is instantiated in each pass.
    for (const char* expected : {"A", "B", "A"}) {
        const SceneObject* site = templates.Instantiate("Site", root);
        Step();
        EXPECT_TRUE(site->FindBelow(expected)) << expected;
    }
}

TEST_F(SiteParts, AWalkerChangesItsOrderOnlyWhenItCrossesTheEdgeOfACover) {
    templates.Define("Yard", R"({ "UnitConstructionSiteComponent": {}, "TapBox": { "_size": [2, 2] },
        "BuildOrderController": { "enterOrder": 7, "exitOrder": 3 },
        "children": [ { "name": "Fox", "at": [4.2, 0.25], "SpriteView": {},
                        "AnimalAnimatorController": { "_renderer": "." } } ] })");
    SceneObject& yard = *templates.Instantiate("Yard", root);
    SceneObject& fox = *yard.FindChild("Fox");
    yard.Get<UnitConstructionSiteComponent>()->AllignRenderers();
    EXPECT_EQ(fox.LocalPosition(), (Vec2{4, 0}));
    // At 4 the fox is outside the two-unit-wide cover and has crossed nothing, so its order stays
    // 0 and not the exit order. At 0.5 it has entered and gets 7; at -2 it has left and gets 3.
    for (const auto& [x, order] : {std::pair{4.f, 0}, {0.5f, 7}, {-2.f, 3}}) {
        fox.SetLocalPosition({x, 0});
        Step();
        EXPECT_EQ(fox.Get<SpriteView>()->Order(), order) << x;
    }
}

TEST_F(SiteParts, ATiledBoxIsBuiltAnewWithWallsOfLimitedHeight) {
    templates.Define("Box", R"({ "TapPolygon": {}, "BoxOverUnitComponent": { "_polygonCollider2D": "." } })");
    SceneObject& box = *templates.Instantiate("Box", root);
    // Heights are held between 2 and 5. The second build reuses the same object, so the count of
    // 20 also proves that the first build's sprites were cleared.
    for (const auto& [asked, built] : {std::pair{7.f, 5.f}, {1.f, 2.f}}) {
        box.Get<BoxOverUnitComponent>()->BuildBox({3, 2}, asked, {2, 1}, 1);
        EXPECT_EQ(box.FindAllInChildren<SpriteView>().size(), 20u);
        // The outline follows the 3 by 2 base, half a unit up for each cell sideways, with the
        // walls on top. For a height of 5 the upper corners are (-2, 6), (1, 7.5) and (3, 6.5).
        EXPECT_THAT(box.Get<TapPolygon>()->Paths().at(0),
                    testing::ElementsAre(Vec2{0, 0}, Vec2{-2, 1}, Vec2{-2, 1 + built}, Vec2{1, 2.5f + built},
                                         Vec2{3, 1.5f + built}, Vec2{3, 1.5f}));
    }
}

}  // namespace
}  // namespace Ombrel::Tuppet
