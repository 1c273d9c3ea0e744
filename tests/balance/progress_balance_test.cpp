/*
 * Checks the models behind a player's progress: mission filters, constants, quests, achievements,
 * leaderboards, gifts and the tables around them. The filter tests call FilterExtension and
 * MissionPublicScheme directly with values made in place. The others load JSON through the fixture
 * and check the order, selection and defaults that the models apply while reading. The last test
 * follows references through the real balance, such as from a trigger to its tutorial and from a
 * quest to its dialog and character.
 */
#include "balance/engine/features/boosters_public_model.h"
#include "balance/engine/features/gifts_public_model.h"
#include "balance/engine/features/tops_public_model.h"
#include "balance/engine/messages/dialogs_model.h"
#include "balance/engine/messages/notifications_public_model.h"
#include "balance/engine/messages/onboarding_public_model.h"
#include "balance/engine/progress/achievements_public_model.h"
#include "balance/engine/progress/constants_public_model.h"
#include "balance/engine/progress/quests_public_model.h"
#include "balance/engine/progress/triggers_public_model.h"
#include "balance/engine/progress/tutorials_public_model.h"
#include "balance/game/features/avatars_public_model.h"
#include "balance/game/features/daily_bonus_public_model.h"
#include "balance/game/messages/characters_public_model.h"
#include "balance/game/progress/daily_tasks_public_model.h"
#include "balance/game/progress/daily_tasks_rewards_public_model.h"
#include "balance/game/progress/levels_balance_public_model.h"
#include "support/balance_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

TEST(MissionFilters, EveryFilterMustMeetAParameterInAnyCase) {
    const OrderedMap<EventParams, EventValue> event{
        {EventParams::Type, "wood"}, {EventParams::ID, 5}, {EventParams::State, true}};
    // Names and values are compared without regard to case, and numbers and flags by their text.
    // No filters let any event pass, while a filter on a parameter that the event lacks, such as
    // Amount, rejects it.
    const std::pair<std::vector<FilterPublicScheme>, bool> cases[] = {
        {{}, true},
        {{{"type", "Wood"}}, true},
        {{{"id", "5"}, {"State", "true"}}, true},
        {{{"type", "wood"}, {"ID", "6"}}, false},
        {{{"Amount", "5"}}, false},
    };
    for (const auto& [filters, passes] : cases) EXPECT_EQ(FilterExtension::Satisfy(filters, event), passes);

    const MissionPublicScheme mission{.Filter = {{"type", "wood"}}};
    EXPECT_FALSE(mission.IsSatisfyingFilter({}));
    // The overload for text keys is more lenient: the filter asks for type, the map holds just id,
    // and this still passes.
    EXPECT_TRUE(FilterExtension::Satisfy(mission.Filter, OrderedMap<std::string, std::string>{{"id", "5"}}));
}

TEST(MissionFilters, ParametersCompareAsNumbersAndThenAsTexts) {
    // If both sides are numbers they compare as such, so 5 equals 05. For texts, more-or-equal
    // means that the parameter contains the target in any case, as big_house does House. A list of
    // items matches nothing.
    const std::tuple<EventValue, const char*, bool, bool> cases[] = {
        {5, "05", true, true},           {7, "5", false, true},        {3, "5", false, false},
        {3, "abc", false, false},        {"Wood", "wood", true, true}, {"big_house", "House", false, true},
        {ItemPairs(), "", false, false},
    };
    for (const auto& [parameter, target, isEqual, isMoreOrEqual] : cases) {
        EXPECT_EQ(FilterExtension::IsParamEqual(parameter, target), isEqual) << target;
        EXPECT_EQ(FilterExtension::IsParamMoreOrEqual(parameter, target), isMoreOrEqual) << target;
    }
}

TEST(MissionFilters, AMissionIsCompletedAtItsTarget) {
    const MissionPublicScheme mission{.Id = 9, .Value = "3"};
    // A missing amount does not complete the mission; reaching the target of 3 exactly does.
    EXPECT_FALSE(mission.IsParamCumulative(std::nullopt));
    EXPECT_FALSE(mission.IsParamCumulative(2));
    EXPECT_TRUE(mission.IsParamCumulative(3));

    std::vector<int> completed;
    // The comparison is passed in, and the callback gets the mission's id when it holds. With
    // equality, 2 calls nothing and 3 reports 9 once.
    for (const int amount : {2, 3})
        mission.HandleFunctionMission(amount, [&](int id) { completed.push_back(id); }, FilterExtension::IsParamEqual);
    EXPECT_THAT(completed, ElementsAre(9));
}

using ProgressBalance = BalanceTest;

TEST_F(ProgressBalance, AConstantOnlyGivesItsOwnType) {
    const ConstantScheme twelve{"12", "int"};
    EXPECT_EQ(twelve.GetInt(), 12);
    // Reading a constant as another type is an error in the calling code and throws, even though
    // 12 would convert to a float.
    EXPECT_THAT([&] { twelve.GetFloat(); },
                testing::ThrowsMessage<std::logic_error>("Wrong type for const with type int"));
    // A bad value of the right type does not throw: it is logged and read as 0.
    EXPECT_EQ(ConstantScheme("dozen", "int").GetInt(), 0);
    EXPECT_THAT(log.Errors(), HasSubstr("Cant parse value dozen to int"));
    EXPECT_EQ(ConstantScheme("[1, 2]", "object").GetObject<std::vector<int>>(), (std::vector{1, 2}));
}

TEST_F(ProgressBalance, QuestsDialogsAndBonusDaysComeInTheirOrder) {
    LoadBalance(R"({
        "quests": {"7": {"title": "own", "missions": [{"id": 1, "sort": 3}, {"id": 2, "sort": 1}, {"id": 3, "sort": 1}]}},
        "dialogs": {"1": {"Phrases": [{"Sort": 2, "Text": "bye"}, {"Sort": 1, "Text": "hello"}]}},
        "configs": {"dailybonuses": {"data": [
            {"Type": "a", "Number": 2}, {"Type": "b", "Number": 0}, {"Type": "a", "Number": 1}]}}})");

    const QuestPublicScheme& quest = *Get<QuestsPublicModel>()[7];
    // Title and description are text keys built from the quest's id, so the title in the JSON is
    // ignored.
    EXPECT_EQ(quest.Title, "quest:title:7");
    EXPECT_EQ(quest.Description, "desc:title:7");
    const auto mission = [](int id) { return testing::Field(&MissionPublicScheme::Id, id); };
    // Missions with an equal sort keep their document order: 2 stays before 3, and 1 comes last
    // with its 3.
    EXPECT_THAT(quest.Missions, ElementsAre(mission(2), mission(3), mission(1)));

    EXPECT_EQ(Get<DialogsModel>().Content().At(1).Phrases.at(0).Text, "hello");
    const auto day = [](int number) { return testing::Field(&DailyBonusPublicItem::Number, number); };
    // Days are picked by type first and then sorted by Number, so 1 comes before 2 although the
    // document has them the other way round.
    EXPECT_THAT(Get<DailyBonusPublicModel>().GetItems("a"), ElementsAre(day(1), day(2)));
}

TEST_F(ProgressBalance, AchievementsCountTheStagesThatAreReached) {
    LoadBalance(R"({"achievements": {"1": {"type": "stat", "stages": [{"points": 1}]},
        "2": {"type": "ach", "stages": [{"points": 100}, {"points": 10}, {"points": 50}]}}})");
    const auto& achievements = Get<AchievementsPublicModel>();
    // Stages are counted by their points and not by their place: 60 has reached 10 and 50. Meeting
    // a stage exactly counts, so 100 gives all three.
    for (const auto [points, stages] : {std::pair{0, 0}, {10, 1}, {60, 2}, {100, 3}})
        EXPECT_EQ(achievements[2]->GetMaxStageUnderPoints(points), stages);
    EXPECT_EQ(achievements[2]->GetMaxPoints(), 100);
    // An achievement of type stat reaches no stage by points, though 5 would cover its single
    // point, and it is missing from the active ones too.
    EXPECT_EQ(achievements[1]->GetMaxStageUnderPoints(5), 0);
    EXPECT_THAT(achievements.GetAchievementsActive().Keys(), ElementsAre(2));
}

TEST_F(ProgressBalance, ALeaderboardRunsFromItsFirstSecondToItsLast) {
    LoadBalance(R"({"tops": {"hour": {"datestart": "2027-01-04T12:00:00", "duration": 3600},
                             "ever": {"datestart": "2027-01-04T12:00:00", "cyclic": true}}})");
    const auto activeAfter = [&](TimeSpan span) {
        return Get<TopsPublicModel>().GetActive(DateTime(2027, 1, 4, 12) + span).Keys();
    };
    EXPECT_THAT(activeAfter(-1s), ElementsAre());
    // Both ends are inclusive: the hourly board still runs at 3600 seconds and is gone at 3601.
    // The cyclic one has no end but does not run before its start.
    EXPECT_THAT(activeAfter(0s), ElementsAre("hour", "ever"));
    EXPECT_THAT(activeAfter(3600s), ElementsAre("hour", "ever"));
    EXPECT_THAT(activeAfter(3601s), ElementsAre("ever"));
}

TEST_F(ProgressBalance, UntakenGiftsComeByRisingIdWithoutThoseOfLinks) {
    LoadBalance(
        R"({"gifts": {"9": {"type": 1, "targets": "7, 1,5"}, "2": {}, "5": {"type": "DeeplinksGift"}, "4": {"gift": "5:bucks"}}})");
    // The argument is a lower bound that is itself left out: gift 2 is skipped, and 4 and 9 follow
    // in rising order whatever their order in the document. Gift 5 is dropped for its type.
    const auto untaken = Get<GiftsPublicModel>().GetUntakenGifts(2);
    EXPECT_THAT(untaken.Keys(), ElementsAre(4, 9));
    // The text has the amount first, while the parsed pair has the item first.
    EXPECT_EQ(untaken.At(4)->GiftList, (ItemPairs{{"bucks", 5}}));
    EXPECT_THAT(untaken.At(4)->TargetsList, ElementsAre());
    // Spaces around targets are trimmed, and their written order is kept.
    EXPECT_THAT(untaken.At(9)->TargetsList, ElementsAre("7", "1", "5"));
}

TEST_F(ProgressBalance, TheRealTablesAnswer) {
    LoadRealBalance();
    const auto& levels = Get<LevelsBalancePublicModel>();
    // Levels outside the table take the nearest row: 0 gets the first, and 9999 the last.
    for (const auto [asked, found] : {std::pair{0, 1}, {1, 1}, {7, 7}, {9999, levels.Content().back().Level}})
        EXPECT_EQ(levels.GetBalanceByLevel(asked).Level, found);

    // Copied and not bound by reference, so it does not depend on how long the result of
    // GetByLevel lives.
    const TriggerEntity first = Get<TriggersPublicModel>().GetByLevel(1).At(1)->Entities.at(0);
    EXPECT_FALSE(Get<TutorialsPublicModel>()[first.Item]->Script.empty());

    const QuestPublicScheme& quest = *Get<QuestsPublicModel>()[5];
    EXPECT_FALSE(quest.Reward.empty());
    EXPECT_FALSE(Get<DialogsModel>().Content().At(quest.Dialog).Phrases.empty());
    EXPECT_FALSE(Get<CharactersPublicModel>().Content().At(quest.Character).MarketTips.empty());

    EXPECT_FALSE(Get<DailyTasksPublicModel>()[1]->Reward.empty());
    EXPECT_FALSE(Get<DailyTasksRewardsPublicModel>().GetRewardFromDayWeek(0).empty());
    EXPECT_FALSE(Get<NotificationsPublicModel>().GetByType("build").empty());
    // Notification types are case-sensitive, unlike the mission filters above.
    EXPECT_TRUE(Get<NotificationsPublicModel>().GetByType("Build").empty());
    EXPECT_NE(Get<AvatarsPublicModel>().GetItem("avatar_hen"), nullptr);
    EXPECT_NE(Get<BoostersPublicModel>()["fertilizer"], nullptr);
    EXPECT_NE(Get<OnboardingPublicModel>().GetData("rating"), nullptr);
}

}  // namespace
}  // namespace Ombrel::Tuppet
