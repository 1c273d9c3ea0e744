/*
 * Reads production saves and settings from JSON that is looser than what the schemes write, and
 * checks the values they settle on. Most cases go through Read, which parses a text and converts
 * it to the scheme under test.
 */
#include "units/engine/schemes/production_schemes.h"

#include "kit/base/records/json.h"
#include "support/kit_test.h"
#include "units/engine/schemes/production_settings.h"

namespace Ombrel::Engine {
namespace {

using ProductionSchemes = KitTest;

template <class T>
T Read(std::string_view json) {
    return FromValue<T>(ParseJson(json).value());
}

TEST_F(ProductionSchemes, ReadLooseSavesAndWriteTheirOwnForm) {
    // Storage has six places whatever the save holds: a shorter list is filled up with nulls, and
    // of seven entries the last is dropped.
    EXPECT_EQ(ToJson(Read<CraftWithStorageUnitScheme>(R"({"Slots": [{"Id": "bread"}], "Storage": ["jam", null]})")),
              R"({"Slots":[{"Id":"bread"}],"Storage":["jam",null,null,null,null,null],"StartTime":0})");
    EXPECT_EQ(Read<CraftWithStorageUnitScheme>(R"({"Storage": ["1", "2", "3", "4", "5", "6", "7"]})").Storage.back(),
              "6");
    EXPECT_EQ(Read<FoundryUnitScheme>(R"({"Storage": null, "StartTime": "5"})").StartTime, 5);

    // A state may be given by name or by number, and "Finished" is written back as 2. A slot's
    // Index comes from its place in the list and is not written.
    const auto feeding = Read<AnimalFeedingUnitScheme>(R"({"Slots": [{"State": "Finished"}, {"State": 2}]})");
    EXPECT_EQ(feeding.Slots.at(1).Index, 1);
    EXPECT_EQ(ToJson(feeding),
              R"({"Slots":[{"StartTime":0,"State":2},{"StartTime":0,"State":2}],"Feed":0,"NeedFeed":0})");
    EXPECT_EQ(log.Errors(), "");
}

TEST_F(ProductionSchemes, ASiteOfItsOwnIsAlsoReadFromAnEarlierBalance) {
    EXPECT_EQ(Read<BuildSettingsScheme>(R"({"ConstructionSitePrefabName": "OnWater"})").ConstructionSitePrefabName,
              "OnWater");
    EXPECT_EQ(Read<BuildSettingsScheme>(R"({"ConstructionSiteViewName": "OnWater"})").ConstructionSitePrefabName,
              "OnWater");
}

TEST_F(ProductionSchemes, ACopyBeyondTheListPaysAsTheNearestInIt) {
    const auto settings = Read<AnimalFeedingSettingsScheme>(R"({"SlotsPrice": [["1:coins"], ["2:coins,3:nail"]]})");
    EXPECT_EQ(settings.GetSlotPrice(0, 0), (ItemPairs{{"coins", 1}}));
    // Copy 7 is beyond the two lists and takes the last one. The slot number is not eased in this
    // way, so slot 1 of a list with one price throws.
    EXPECT_EQ(settings.GetSlotPrice(7, 0), (ItemPairs{{"coins", 2}, {"nail", 3}}));
    EXPECT_THROW(settings.GetSlotPrice(1, 1), std::out_of_range);
}

TEST_F(ProductionSchemes, TheWheelDrawsItsWeightsAsItIsRead) {
    const auto wheel = Read<LuckyWheelSettingsScheme>(
        R"({"Reward": [{"Reward": "a", "Chance": "5"}, {"Reward": "b", "Chance": "3-7"}, {"Reward": "c", "Chance": "x"}]})");
    using namespace testing;
    // A range is drawn once, during reading, and leaves out its upper end, so "3-7" gives 3 to 6.
    // Text without a number weighs 0.
    EXPECT_THAT(wheel.Reward, ElementsAre(Pair("a", 5), Pair("b", AllOf(Ge(3), Le(6))), Pair("c", 0)));
}

}  // namespace
}  // namespace Ombrel::Engine
