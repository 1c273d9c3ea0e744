/*
 * Compares the window names built by the params of several events with the full names expected for
 * them. Most take a text such as "Sea", one takes a number.
 */
#include "events/game/rating/rating_window_params.h"
#include "events/game/renovation/renovation_window_params.h"
#include "events/game/stages/big_building_window_params.h"
#include "events/game/stages/challenge_window_params.h"
#include "events/game/stages/quest_event_window_params.h"
#include "events/game/trail_pass/trail_pass_window_params.h"

namespace Ombrel::Tuppet {

TEST(EventWindowNames, AreBuiltFromTheBalancesPieces) {
    // The patterns differ, so each needs its own row. The text is a folder of its own for the
    // trail pass, a prefix within a fixed folder for the big building, quest and renovation
    // windows, and a prefix with no folder for challenge and rating. The info window puts its
    // number at the end.
    const std::pair<std::string, std::string> cases[] = {
        {TrailPassWindowParams::WindowName("Sea"), "BattlePass/Sea/BattlePassWindow"},
        {TrailPassMainAnnounceParams::WindowName("Sea"), "BattlePass/Sea/BattlePassMainAnnounceWindow"},
        {BigBuildingEventWindowParams::WindowName("Sea"), "BigBuilding/SeaMainBuildingEventWindow"},
        {BigBuildingEventWindowParams::ShopWindowName("Sea"), "BigBuilding/SeaBuildingShopWindow"},
        {QuestEventWindowParams::WindowName("Sea"), "QuestEvent/SeaQuestEventWindow"},
        {ChallengeEventWindowParams::WindowName("Sea"), "SeaChallengeEventWindow"},
        {RenovationWindowParams::WindowName("Sea"), "Renovation/SeaRenovationWindow"},
        {RenovationInfoWindowParams::WindowName(7), "RenovationInfoWindow7"},
        {RatingEventWindowParams::WindowName("Sea"), "SeaRatingEventWindow"},
        {RatingEventQualificationWindowParams::WindowName("Sea"), "SeaRatingEventQualificationWindow"}};
    for (const auto& [built, name] : cases) EXPECT_EQ(built, name);
}

}  // namespace Ombrel::Tuppet
