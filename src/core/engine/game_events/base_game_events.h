/*
 * Gives the event texts names that the compiler checks, so a misspelt constant does not build
 * where a misspelt literal would. Each constant is a `const char*`, and `==` between two of them
 * compares addresses; compare the texts through `std::string_view` or `std::string`. The spelling
 * follows no single pattern, so a text cannot be worked out from its constant's name.
 */
#pragma once

namespace Ombrel::Engine {

/// The names of game events; see `GameEventSignal`. The balance data and the analytics use the same texts, so they
/// stay as they are, letter for letter.
struct BaseGameEvents {
    static constexpr auto QuestOpened = "quest_opened";
    static constexpr auto QuestCompleted = "quest_completed";
    static constexpr auto QuestMissionCompleted = "quest_mission_completed";
    static constexpr auto QuestClosed = "quest_closed";
    static constexpr auto LevelUp = "level_up";
    static constexpr auto DialogClosed = "dialog_closed";
    // Crafts, feeding, adverts and zones end in `complete`, whereas quests and tutorials end in
    // `completed`.
    static constexpr auto CraftCompleted = "craft_complete";
    static constexpr auto CraftStarted = "craft_started";
    // Written `speedup` here and for the port, `speed_up` for fields and animals, and `speedUp`
    // for units and zones.
    static constexpr auto CraftSpeedUp = "craft_speedup";
    static constexpr auto FieldGathered = "field_gathered";
    static constexpr auto FieldPlant = "field_plant";
    static constexpr auto FieldSpeedUp = "field_speed_up";
    static constexpr auto FeedAnimal = "feed_animal";
    static constexpr auto FeedAnimalSpeedUp = "feed_animal_speed_up";
    static constexpr auto FeedComplete = "feed_complete";
    static constexpr auto ItemBuy = "item_buy";
    static constexpr auto PayForHard = "pay_for_hard";
    // The constant says `Items`, the text `item`.
    static constexpr auto ItemsBundleBuy = "item_bundle_buy";
    static constexpr auto ItemGet = "item_get";
    static constexpr auto ItemSell = "item_sell";
    static constexpr auto ItemSpent = "item_spent";
    static constexpr auto UnitBuilt = "unit_built";
    // The capital U counts wherever the text is compared exactly.
    static constexpr auto UnitBuildSpeedUp = "unit_build_speedUp";
    static constexpr auto UnitBought = "unit_bought";
    static constexpr auto CitizenOrderSell = "citizen_order_sell";
    static constexpr auto AdsOrderSell = "ads_order_sell";
    static constexpr auto AchievementCompleted = "ach_completed";
    static constexpr auto TutorialOpened = "tutorial_opened";
    // Opening, step and completion each have three texts: a general one, and one each for the main
    // and the second tutorial with the prefix `anal_`.
    static constexpr auto AnalyticMainTutorialOpened = "anal_main_tutorial_opened";
    static constexpr auto AnalyticSecondTutorialOpened = "anal_sec_tutorial_opened";
    static constexpr auto TutorialStep = "tutorial_step";
    static constexpr auto AnalyticMainTutorialStep = "anal_main_tutorial_step";
    static constexpr auto AnalyticSecondTutorialStep = "anal_sec_tutorial_step";
    static constexpr auto TutorialCompleted = "tutorial_completed";
    static constexpr auto AnalyticMainTutorialCompleted = "anal_main_tutorial_completed";
    static constexpr auto AnalyticSecondTutorialCompleted = "anal_sec_tutorial_completed";
    // The two exceptions have no general form and no `anal_` prefix.
    static constexpr auto MainTutorialException = "main_tutorial_exception";
    static constexpr auto SecondTutorialException = "second_tutorial_exception";
    static constexpr auto LoadingScreenClosed = "loading_screen_closed";
    static constexpr auto GameStarted = "game_started";
    // The name speaks of a wheel and the text of a shoot, so a search in the data needs the text.
    static constexpr auto LuckyWheelPlay = "lucky_shoot_play";
    static constexpr auto CollectionItemGet = "collection_item_get";
    static constexpr auto CollectionFinish = "collection_finish";
    static constexpr auto Purchase = "purchase";
    static constexpr auto PurchaseTrailPass = "purchase_trail_pass";
    static constexpr auto ViewChangeDesign = "view_change_design";
    static constexpr auto AdsComplete = "ads_complete";
    static constexpr auto PrivacyAccepted = "privacy_accepted";
    static constexpr auto HelpProvided = "help_provided";
    static constexpr auto MinutePassed = "minute_passed";
    static constexpr auto GameZoneComplete = "game_zone_complete";
    static constexpr auto GameZoneOpened = "game_zone_opened";
    // `gamezone` is one word here, unlike in the two texts above.
    static constexpr auto GameZoneOpenSpeedUp = "gamezone_open_speedUp";
    // The text spells out what the constant shortens.
    static constexpr auto CSA_Triggered = "complex_situation_analyser_triggered";
    // This constant and a few below are written just like their texts, in lower case with
    // underscores.
    static constexpr auto friend_chest_found = "friend_chest_found";
    static constexpr auto AddedFriend = "added_friend";
    static constexpr auto go_to_friend = "go_to_friend";
    static constexpr auto HelpAsked = "help_asked";
    static constexpr auto FoundFriend = "found_friend";
    // The text is in camel case, without underscores.
    static constexpr auto IsFacebookLogged = "isFacebookLogged";
    static constexpr auto NewFriendsAlert = "new_friends_alert";
    static constexpr auto NewNotification = "new_notification";
    static constexpr auto NewLastRecentHelp = "new_last_recent_help";
    static constexpr auto make_friendgift = "make_friendgift";
    static constexpr auto take_friendgift = "take_friendgift";
    static constexpr auto FriendSendRequest = "friend_send_request";
    static constexpr auto PortShipArrive = "port_ship_arrive";
    static constexpr auto PortShipSpeedUp = "port_ship_speedup";
    static constexpr auto ChallengeEventStarted = "challenge_event_started";
    static constexpr auto BigBuildingEventStarted = "big_building_event_started";
    // The two kinds of event above have a text each for their start, but this one does not say
    // which kind is over.
    static constexpr auto EventOver = "event_over";
    static constexpr auto Minigame2048Start = "minigame_2048_start";
    static constexpr auto Minigame2048Finish = "minigame_2048_finish";
};

}  // namespace Ombrel::Engine
