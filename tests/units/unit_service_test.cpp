/*
 * Asks the unit service which units a player may get, what lies in storage and whether a unit fits
 * the camera's view, using a few definitions made for the purpose. A last test walks through the
 * real balance and checks the settings of its behaviours.
 */
#include "units/game/unit_service.h"

#include "state/engine/stock/stock_units_model.h"
#include "support/game_test.h"
#include "support/units_test.h"
#include "units/engine/behaviours/unit_behaviour_register.h"

namespace Ombrel::Tuppet {
namespace {

struct UnitQueries : UnitsTest {
    UnitQueries() {
        // The lower level stands in the second entry, so a service that looked at the first alone
        // would miss this unit at level 5.
        Define("late", {1, 1}, R"("Config": [{"Id": "late", "level": 10}, {"Id": "late", "level": 3}])");
        Define("pair", {1, 1}, R"("Config": [{"Id": "pair", "level": 1, "totalCount": 2}], "canputonstock": true)");
        Define("secret", {1, 1}, R"("Config": [{"Id": "secret", "level": 3}], "type": "Hidden")");
        LoadTown(R"([{"Id": "pair", "InstanceId": 2}])");
        // One pair stands on the map and two are stored, and "forgotten" has no definition.
        for (const char* id : {"pair", "late", "pair", "forgotten"}) Storage().Add(UnitScheme{.Id = id});
    }

    UnitService& Service() { return container.Get<UnitService>(); }
    StockUnitsModel& Storage() { return container.Get<StockUnitsModel>(); }

    std::string Available(int level, bool includeBuilt) {
        std::vector<std::string> ids;
        for (const auto* entry : Service().GetAvailableUnitsByLevel(level, includeBuilt)) ids.push_back(entry->Id());
        return Join(ids, " ");
    }
    static std::string Ids(const UnitService::Records& records) {
        std::vector<std::string> ids;
        for (const auto& record : records) ids.push_back(record->Id);
        return Join(ids, " ");
    }
};

TEST_F(UnitQueries, WhatIsAvailableCountsOnlyTheCopiesOnTheMap) {
    // A pair may be built twice. With one on the map it is still on offer, as the two stored
    // copies do not count; a second on the map ends the offer. GetCountAll adds both places, 2 and
    // 2.
    EXPECT_EQ(Available(5, false), "pair late secret");
    Await(Units().SpawnNewUnit("pair", 2, LocationMode::Home));
    EXPECT_EQ(Available(5, false), "late secret");
    EXPECT_EQ(Available(2, true), "pair");
    EXPECT_EQ(Service().GetCountAll("pair"), 4);
    EXPECT_FALSE(Service().UnitExistInShop("secret"));
}

TEST_F(UnitQueries, TheStorageListsEachKindOnceAndBearsUnknownOnes) {
    EXPECT_EQ(Ids(Service().GetUnitsInStockByType(UnitType::Decor)), "late pair");
    // Here copies are not merged, unlike in the list by type, and units that may not be stored are
    // left out.
    EXPECT_EQ(Ids(Service().GetStockableUnits()), "pair pair");

    Storage().ChangesPushed(Storage().GetChanges());
    // Shrinking the list after a push must still count as a change, and the change carries the
    // list that remains.
    Storage().Edit([](auto& units) { units.resize(1); });
    EXPECT_EQ(Storage().GetChanges().Data.At("Units").AsList().size(), 1u);

    EXPECT_FALSE(Service().GetBasePublicData("forgotten").IsUnitMovable);
    EXPECT_EQ(log.Errors(), "Base publick data for unit 'forgotten' not found!\n");
}

TEST_F(UnitQueries, TheCameraIsToldHowToShowWhatSticksOut) {
    const Rect view = camera.View();
    // The rectangle is centred on the corner of the view, so it sticks out by half its size, 1 and
    // 2. The form without a position accepts that; the other refuses it and moves the centre by
    // exactly this overhang.
    const Rect atTheCorner = Rect::Around(view.Max, {2, 4});
    Vec2 position;
    EXPECT_TRUE(UnitService::CheckIfUnitFitEntirelyWithinViewport(atTheCorner, camera));
    EXPECT_FALSE(
        UnitService::CheckIfUnitFitEntirelyWithinViewport(Rect::Around(view.Min - Vec2{2, 0}, {2, 2}), camera));
    EXPECT_FALSE(UnitService::CheckIfUnitFitEntirelyWithinViewport(atTheCorner, position, camera));
    EXPECT_NEAR((position - view.Centre() - Vec2{1, 2}).Length(), 0, 1e-4);
    EXPECT_TRUE(
        UnitService::CheckIfUnitFitEntirelyWithinViewport(Rect::Around(view.Centre(), {2, 2}), position, camera));
}

using UnitsOfTheBalance = GameTest;

TEST_F(UnitsOfTheBalance, GiveTheirBehavioursOnlySettingsThatTheseRead) {
    StartGame();
    for (const auto& [id, entry] : Get<UnitsPublicModel>().Content()) {
        for (const UnitState& state : entry.States) {
            for (const auto& [key, settings] : state.Behaviours) {
                Reading reading{.Source = id + "/" + key, .RefusesUnknownKeys = true};
                // Keys without a registered behaviour are passed over, while a known one reports
                // settings it does not read, under the unit's id and the key.
                if (const auto* known = Get<UnitBehaviourRegister>().GetEntry(key))
                    known->CheckSettings(settings, reading);
                EXPECT_EQ(reading.Report(), "");
            }
        }
    }
}

}  // namespace
}  // namespace Ombrel::Tuppet
