/*
 * Tests how units and grids of a town are loaded, changed and pushed. Units are pushed singly by
 * InstanceId, and a deleted one goes out with a mark until the server has confirmed it. A grid is
 * a base grid from a source with the player's saved changes laid over it, and what goes back is
 * the difference from that base. Both models have to keep changes made while a push is under way,
 * and both have to cope with saved data that does not fit.
 */
#include "kit/base/tasks/waits.h"
#include "state/engine/town/grid_model.h"
#include "state/engine/town/units_model.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

class SavedUnits : public StateTest {
protected:
    SavedUnits() {
        // Only unit 3 is visible in "Main", where units without a LocationId belong. The null is
        // passed over, 7 is a ghost and 5 stands on the Isle.
        StartWith(R"({"units":{"Units":[{"Id":"well","InstanceId":3}, null,
            {"Id":"mill","InstanceId":7,"X":4,"Y":-2,"Flipped":true,"Ghost":true},
            {"Id":"hut","InstanceId":5,"LocationId":"Isle"}]}})");
        units.LocationId = "Main";
        Push();
    }

    /// "3 7- ": the instance ids in the next push, with a minus for those that are deleted.
    std::string PushedIds() {
        // A copy, because the parsed document it is taken from lasts only for this statement.
        const Value pushed = ParseJson(Push()).value()["units"]["Units"];
        std::string ids;
        if (pushed.IsList())
            for (const Value& unit : pushed.AsList())
                ids += ToJson(unit["InstanceId"]) + (unit.Find("Deleted") ? "- " : " ");
        return ids;
    }

    UnitsModel& units = Get<UnitsModel>();
};

TEST_F(SavedUnits, PushOnlyWhatChangedAndTheVersionWithIt) {
    units.SetVersion(2);
    // An unknown id is ignored, and the new version waits until some unit is pushed.
    units.UnitChanged(99);
    EXPECT_EQ(Push(), "{}");

    units.Get(3)->AddBehaviourData("water", Value::Map{{"Left", 2}}, 1);
    units.UnitChanged(3);
    EXPECT_EQ(Push(),
              R"({"units":{"Units":[{"Id":"well","InstanceId":3,"X":0,"Y":0,"Flipped":false,"State":0,"Instance":0,)"
              R"("Level":0,"BehaviourData":{"1":{"water":{"Left":2}}},"LocationId":"Main"}],"GridVersion":2}})");
}

TEST_F(SavedUnits, TakeTheirGhostsPlace) {
    EXPECT_EQ(units.GetAllUnits().size(), 1u);
    // The new mill takes over the position and the flip of ghost 7.
    const UnitsModel::Unit mill = units.Create("mill", 0);
    EXPECT_EQ(mill->Position, (Vec2Int{4, -2}));
    EXPECT_TRUE(mill->Flipped);

    // Adding it deletes the ghost. The new id is one above the highest saved id, 7.
    units.Add(mill);
    EXPECT_EQ(PushedIds(), "7- 8 ");
    EXPECT_FALSE(units.Exists(7));
    EXPECT_EQ(units.Get(8), units.GetUnit("mill"));
    EXPECT_EQ(units.Get(5)->Id, "hut");
}

TEST_F(SavedUnits, StayDeletedWhenThatHappensDuringAPush) {
    units.UnitChanged(3);
    const StateChanges underWay = Provider().GetChangedDataToPush();
    // The push under way still shows unit 3 as alive, so its answer must not settle the deletion.
    units.Delete(3);
    Provider().ChangesPushed(underWay);

    EXPECT_EQ(PushedIds(), "3- ");
    EXPECT_FALSE(units.Exists(3));
}

TEST_F(SavedUnits, ComeBackOnceWhileTheirDeletionIsUnderWay) {
    const auto stored = std::make_shared<UnitScheme>(*units.Get(3));
    units.Delete(3);
    const StateChanges underWay = Provider().GetChangedDataToPush();
    // Id 3 is free again once the unit is deleted, so it returns under its old id. The answer to
    // the deletion must not remove it.
    units.Add(stored);
    Provider().ChangesPushed(underWay);

    EXPECT_EQ(PushedIds(), "3 ");
    EXPECT_EQ(units.GetUnit("well"), stored);
}

TEST_F(SavedUnits, NeverShareAnInstanceId) {
    // Id 3 is taken by the well, so the bench gets 8.
    units.Add(std::make_shared<UnitScheme>(UnitScheme{.Id = "bench", .Index = 3}));
    EXPECT_EQ(PushedIds(), "8 ");
    EXPECT_EQ(units.Get(3)->Id, "well");

    // The highest int is in use, so there is no next id and Create throws.
    Pull(R"({"units":{"Units":[{"Id":"well","InstanceId":2147483647}]}})");
    EXPECT_THROW(units.Create("bench", 0), std::overflow_error);
}

TEST_F(SavedUnits, ThatDoNotFitAreLeftOutAndNeverOverwritten) {
    Pull(R"({"units":{"Units":[{"Id":"well","InstanceId":3}, {"Id":"mill","X":"left","InstanceId":4},
        {"Id":"hut","InstanceId":9,"BehaviourData":{"first":5}}]}})");
    EXPECT_THAT(log.Errors(), HasSubstr("The saved unit 4 \"mill\" is left out"));
    EXPECT_EQ(units.GetAllUnits().size(), 1u);

    // Unit 9 was left out when loading, so nothing is pushed for it. Its id stays reserved: the
    // new hut gets 10 and cannot overwrite it on the server.
    units.UnitChanged(9);
    units.Add(units.Create("hut", 0));
    EXPECT_EQ(PushedIds(), "10 ");
}

TEST_F(SavedUnits, AreReplacedByALocationsFirstUnits) {
    const Value first = ParseJson(R"({"Units":[{"Id":"oak","InstanceId":2},{"Id":"elm","InstanceId":4}]})").value();
    UnitsModel shown({.IsReadonly = true});
    shown.Replace(first);
    EXPECT_TRUE(shown.Dirty().IsEmpty());

    units.LocationId = "Isle";
    // The hut on the Isle gives way to the two new units, and the next id counts from them: 4 + 1.
    units.Replace(first);
    EXPECT_EQ(units.GetAllUnits().size(), 2u);
    EXPECT_EQ(PushedIds(), "2 4 ");
    EXPECT_EQ(units.GetNewIndex(), 5);
    // A unit without an "Id" fails the whole pull, unlike one with a faulty field.
    EXPECT_THAT([&] { Pull(R"({"units":{"Units":[{"InstanceId":2}]}})"); },
                ThrowsMessage<std::runtime_error>(HasSubstr("units.Units[0]: a unit needs an \"Id\"")));
}

constexpr auto BaseGrid =
    R"({"ZoneList":[{"Color":[1,0.5,0,1],"ZoneId":"hill","Index":2}],"PositionDelta":[-1,5],)"
    R"("Grid":[[[769,4107],[]],[[256,-2034],[257,0]]],"GameZoneSize":2,"OpenedGameZones":[[0,0]],)"
    R"("DefaultZonesCount":1,"GridVersion":3})";

class GridsWithoutASource : public StateTest, public IBaseGridSource {
protected:
    GridsWithoutASource() { grid.LocationId = "Main"; }

    void BindSource() { container.BindInstance<IBaseGridSource>(*this); }

    Task<GridScheme> LoadGridModelContent(std::string locationId) override {
        // Waiting a frame makes the base arrive later than the saved grid, so the merge has to
        // wait for it.
        co_await NextFrame();
        co_return ParseJson<GridsScheme>(BaseGrid).value().Locations.At(locationId);
    }

    GridModel& grid = Get<GridModel>();
};

TEST_F(GridsWithoutASource, LetTheGameStartAndWaitUnharmed) {
    StartWith(R"({"grid":{}})");
    EXPECT_TRUE(grid.IsEmpty());

    Pull(R"({"grid":{"Main":{"GridChanges":[{"Position":[0,0],"Data":[512,0]}]}}})");
    EXPECT_FALSE(grid.IsEmpty());
    // Even when all is marked, nothing is pushed for a grid whose base is missing, as there is
    // nothing to form a difference from.
    grid.SetAllDirty();
    EXPECT_FALSE(Provider().GetChangedDataToPush().Data.Contains("grid"));

    BindSource();
    Await(grid.FinishMerge());
    EXPECT_EQ(grid.GetCell({-1, 5})->TerrainId, 2);
}

class SavedGrids : public GridsWithoutASource {
protected:
    SavedGrids() { BindSource(); }
};

TEST_F(SavedGrids, ReadAndWriteTheFullForm) {
    const GridsScheme grids = ParseJson<GridsScheme>(BaseGrid).value();
    const GridScheme& home = grids.Locations.At("Main");
    // The pair 769, 4107 is 3 * 256 + 1 and 2 * 2048 + 5 * 2 + 1: terrain 3, urban 5, zone index 2
    // and both flags set.
    EXPECT_EQ(*home.CellAt({0, 0}), (GridCell{3, 5, 2, true, true}));
    EXPECT_EQ(*home.CellAt({1, 0}), (GridCell{1, 7, -1, false, false}));
    EXPECT_EQ(ToJson(grids), Format(R"({{"Locations":{{"Main":{0}}}}})", BaseGrid));

    // Refused are a null, a missing PositionDelta, a grid without columns, columns of unequal
    // length and a cell with one number.
    for (const char* bad :
         {"null", R"({"Grid":[[[1,1]]]})", R"({"PositionDelta":[0,0],"Grid":[]})",
          R"({"PositionDelta":[0,0],"Grid":[[[1,1]],[[],[]]]})", R"({"PositionDelta":[0,0],"Grid":[[[1]]]})"})
        EXPECT_FALSE(ParseJson<GridsScheme>(bad)) << bad;
}

TEST_F(SavedGrids, LayTheServersCopyOverTheBaseAndPushTheWholeDifference) {
    // Saved positions count from the corner of the grid, so [0,0] is the cell {-1, 5}. Changes for
    // an empty cell, for one outside and without data have no effect.
    StartWith(R"({"grid":{"_id":"x","__v":0,"Main":{"Grid":"","GridVersion":4,"GridChanges":[
        {"Position":[0,0],"Data":[512,0]},{"Position":[0,1],"Data":[512,0]},{"Position":[2,0],"Data":[512,0]},
        {"Position":[1,0],"Data":[]}]}}})");
    EXPECT_EQ(*grid.GetCell({-1, 5}), (GridCell{2, 0, 2, true, true}));
    EXPECT_EQ(grid.Current().GridVersion, 4);
    Push();

    const Vec2Int paved[] = {{0, 6}, {-1, 5}};
    grid.GetCell(paved[0])->UrbanId = 4;
    grid.AddGridChanges(paved);
    grid.SetGridDirty();
    const StateChanges underWay = Provider().GetChangedDataToPush();
    // Opened while the grid's push is under way, so the zones have to go out with the next one.
    grid.SetZoneOpened({1, 0});
    Provider().ChangesPushed(underWay);

    EXPECT_EQ(ToJson(underWay.Data.At("grid")),
              R"({"Main":{"Grid":"","GridChanges":[)"
              R"({"Position":[0,0],"Data":[513,4097]},{"Position":[1,1],"Data":[257,8]}]}})");
    EXPECT_EQ(Push(), R"({"grid":{"Main":{"OpenedGameZones":[[0,0],[1,0]]}}})");
    EXPECT_EQ(Push(), "{}");
}

TEST_F(SavedGrids, TurnAnOldWholeGridIntoChanges) {
    // An old save holds the whole grid, as a list or as text. 768, 10 gives terrain 3 and urban 5
    // as in the base, so only the cell at [1,0] remains as a change.
    for (const char* whole : {"[[[768,10],[1,1]],[[1,0]]]", R"("[[[768,10],[1,1]],[[1,0]]]")"}) {
        StartWith(Format(R"({{"grid":{{"Main":{{"Grid":{0}}}}}}})", whole));
        EXPECT_EQ(ToJson(grid.Current().ToSaved().GridChanges), R"([{"Position":[1,0],"Data":[1,0]}])");
    }
}

TEST_F(SavedGrids, KeepTheBaseCellWhereTheSavedOneIsFaulty) {
    // One number instead of two, half a position or none at all: each such entry is skipped and
    // logged. The good one still counts, 2 * 256 plus the base's flag making 513.
    StartWith(R"({"grid":{"Main":{"Grid":[[[768]]],"GridChanges":[{"Position":[0,0],"Data":[512]},
        {"Position":[0],"Data":[512,0]},{"Data":[512,0]},{"Position":[1,1],"Data":[512,0]}]}}})");
    EXPECT_EQ(ToJson(grid.Current().ToSaved().GridChanges), R"([{"Position":[1,1],"Data":[513,0]}])");
    EXPECT_THAT(log.Problems(), HasSubstr("A saved cell is passed over"));
}

TEST_F(SavedGrids, AreNotLostWhenAPullNamesThemTwice) {
    // The later of the two entries holds.
    StartWith(R"({"grid":{"Main":{"GridVersion":4}},"grid":{"Main":{"GridVersion":5}}})");
    EXPECT_EQ(grid.Current().GridVersion, 5);
}

TEST_F(SavedGrids, FailThePullForALocationWithoutABaseGrid) {
    // "Main" alone would load, but one location without a base leaves the whole grid empty.
    EXPECT_THAT([&] { StartWith(R"({"grid":{"Main":{},"Moon":{}}})"); },
                ThrowsMessage<std::runtime_error>(HasSubstr("Merge model grid fail with:")));
    EXPECT_TRUE(grid.IsEmpty());
}

}  // namespace
}  // namespace Ombrel::Tuppet
