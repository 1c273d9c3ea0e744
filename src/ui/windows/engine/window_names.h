// The names by which code asks for windows. A name is also the key of the window's template below "Windows/".
// Further names come whole from the balance, from templates and from scripts.
#pragma once

#include <string>
#include <string_view>

namespace Ombrel::Engine::WindowNames {

// Names in this first group hold no folder: this one leads to "Windows/AboutWindow". `auto` makes
// each a `const char*`, so `==` between two constants compares addresses; turn one side into a
// `std::string_view` to compare the text. A value that matches no template still compiles, and
// fails only when the window is loaded.
inline constexpr auto AboutWindow = "AboutWindow";
inline constexpr auto AddressableLoadingWindow = "AddressableLoadingWindow";
inline constexpr auto AvatarWindow = "AvatarWindow";
inline constexpr auto BankBundleWindow = "BankBundleWindow";
inline constexpr auto BestRewardMaterialWindow = "BestRewardMaterialWindow";
inline constexpr auto BuildingSpeedUpWindow = "BuildingSpeedUpWindow";
// Written "Subwindow", where the museum's has "SubWindow". Names are matched character by
// character, so case counts.
inline constexpr auto BuyCityNameSkinSubwindow = "BuyCityNameSkinSubwindow";
// Not every name ends in "Window": there are also a dialog, a pop-up and a tool. Don't rely on the
// ending to recognise a window's name.
inline constexpr auto BuyItemDialog = "BuyItemDialog";
inline constexpr auto BuyItemPackWindow = "BuyItemPackWindow";
inline constexpr auto BuyNotEnoughItemsWindow = "BuyNotEnoughItemsWindow";
inline constexpr auto BuySlotWindow = "BuySlotWindow";
// Lies outside any folder, like the names that `ChallengeEventWindow` builds, whereas the
// completed windows of the big building and quest events are in folders.
inline constexpr auto ChallengeEventCompletedWindow = "ChallengeEventCompletedWindow";
inline constexpr auto CinemaWindow = "CinemaWindow";
inline constexpr auto CitizenOrderWindow = "CitizenOrderWindow";
inline constexpr auto CityNameWindow = "CityNameWindow";
inline constexpr auto CompleteBuildingWindow = "CompleteBuildingWindow";
inline constexpr auto ConfirmPurchaseWindow = "ConfirmPurchaseWindow";
inline constexpr auto ConfirmWindow = "ConfirmWindow";
inline constexpr auto CraftWindow = "CraftWindow";
inline constexpr auto CraftWithStorageWindow = "CraftWithStorageWindow";
inline constexpr auto DailyTasksWindow = "DailyTasksWindow";
inline constexpr auto DeleteAccountWindow = "DeleteAccountWindow";
inline constexpr auto DeliveryWindow = "DeliveryWindow";
inline constexpr auto DevelopersAppealPopUp = "DevelopersAppealPopUp";
inline constexpr auto DialogWindow = "DialogWindow";
inline constexpr auto EvaluateGameWindow = "EvaluateGameWindow";
inline constexpr auto EventNewsWindow = "EventNewsWindow";
inline constexpr auto ForceExitGameWindow = "ForceExitGameWindow";
inline constexpr auto FortuneWheelWindow = "FortuneWheelWindow";
inline constexpr auto FoundryWindow = "FoundryWindow";
inline constexpr auto FriendsWindow = "FriendsWindow";
inline constexpr auto GiftFromAdminWindow = "GiftFromAdminWindow";
inline constexpr auto InviteWindow = "InviteWindow";
inline constexpr auto ItemDemonstrateDialogWindow = "ItemDemonstrateDialogWindow";
inline constexpr auto JoinToGroupWindow = "JoinToGroupWindow";
inline constexpr auto LevelInfoWindow = "LevelInfoWindow";
inline constexpr auto LevelUpWindow = "LevelUpWindow";
inline constexpr auto MarketWindow = "MarketWindow";
inline constexpr auto MessageWindow = "MessageWindow";
inline constexpr auto MineWindow = "MineWindow";
// The value ends in "Controller", unlike the constant. The value is what the template and the
// queue are looked up by, so use the constant and don't retype its name as text.
inline constexpr auto MuseumSubWindow = "MuseumSubWindowController";
inline constexpr auto MuseumWindow = "MuseumWindow";
inline constexpr auto NoConnectionWindow = "NoConnectionWindow";
inline constexpr auto NotEnoughMoneyWindow = "NotEnoughMoneyWindow";
inline constexpr auto PointOfInterestingTipWindow = "PointOfInterestingTipWindow";
inline constexpr auto PortWindow = "PortWindow";
inline constexpr auto ProfileWindow = "ProfileWindow";
inline constexpr auto QuestInfoWindow = "QuestInfoWindow";
// This name and the next are fixed, while the main and qualification windows of rating events take
// a prefix through the functions below.
inline constexpr auto RatingEventRewardWindow = "RatingEventRewardWindow";
inline constexpr auto RatingEventWaitRewardWindow = "RatingEventWaitRewardWindow";
inline constexpr auto ReplaceProgressWindow = "ReplaceProgressWindow";
inline constexpr auto RewardChestWindow = "RewardChestWindow";
inline constexpr auto RewardMaterialTitleWindow = "RewardMaterialTitleWindow";
inline constexpr auto RewardMaterialWindow = "RewardMaterialWindow";
inline constexpr auto ServerMaintenanceWindow = "ServerMaintenanceWindow";
inline constexpr auto ShopWindow = "ShopWindow";
inline constexpr auto ShoppingCenterWindow = "ShoppingCenterWindow";
inline constexpr auto SpeedUpWindow = "SpeedUpWindow";
inline constexpr auto StockFullWindow = "StockFullWindow";
inline constexpr auto StockWindow = "StockWindow";
inline constexpr auto TechnicalMessageWindow = "TechnicalMessageWindow";
inline constexpr auto UnitManageWindow = "UnitManageWindow";
inline constexpr auto UniversalInformationWindow = "UniversalInformationWindow";
inline constexpr auto UpdateGameWindow = "UpdateGameWindow";
inline constexpr auto UpgradeStockWindow = "UpgradeStockWindow";
inline constexpr auto UserAgreementWindow = "UserAgreementWindow";

// From here on the folder is part of the name. "Bank/MainBankWindow" leads to
// "Windows/Bank/MainBankWindow", and a search of the queue for "MainBankWindow" alone finds
// nothing.
inline constexpr auto ActionsWindow = "Actions/ActionsWindow";
inline constexpr auto ExtendedBankWindow = "Bank/ExtendedBankWindow";
inline constexpr auto MainBankWindow = "Bank/MainBankWindow";
// Directly in "BattlePass/", with no theme between, so one name serves whatever the theme; the
// functions below put a theme folder there.
inline constexpr auto BattlePassPurchaseWindow = "BattlePass/BattlePassPurchaseWindow";
inline constexpr auto BigBuildingEventCompletedWindow = "BigBuilding/BigBuildingEventCompletedWindow";
inline constexpr auto BoosterActivateWindow = "Boosters/BoosterActivateWindow";
inline constexpr auto BoostersWindow = "Boosters/BoostersWindow";
inline constexpr auto ExpansionZoneWindow = "ExpansionZone/ExpansionZoneWindow";
// The constant doesn't show the folder. `NotEnoughMoneyWindow` has none and
// `NotEnoughPointsWindow` lies in "Renovation/", so look at the value before moving a template.
inline constexpr auto NotEnoughCitizensWindow = "ExpansionZone/NotEnoughCitizensWindow";
inline constexpr auto HelpWindow = "Help/HelpWindow";
inline constexpr auto PaginatedHelpWindow = "Help/PaginatedHelpWindow";
inline constexpr auto TutorialHelpWindow = "Help/TutorialHelpWindow";
// The folder's odd spelling is part of the key, for this name and the next; changing it here means
// moving the templates too.
inline constexpr auto HarvestWindow = "IGroverWindows/HarvestWindow";
inline constexpr auto PlantWindow = "IGroverWindows/PlantWindow";
inline constexpr auto Minigame2048TimerWindow = "Minigame2048/Minigame2048TimerWindow";
inline constexpr auto Minigame2048Window = "Minigame2048/Minigame2048Window";
inline constexpr auto MoneyBoxWindow = "MoneyBox/MoneyBoxWindow";
inline constexpr auto QuestEventCompletedWindow = "QuestEvent/QuestEventCompletedWindow";
inline constexpr auto NotEnoughPointsWindow = "Renovation/NotEnoughPointsWindow";
inline constexpr auto RenovationsListWindow = "Renovation/RenovationsListWindow";
// Only the constant repeats the folder's name; the template is plain "BuyItemWindow".
// `TradingPostUnloadWindow` has the words in both, and `OrderViewWindow` in neither.
inline constexpr auto TradingPostBuyItemWindow = "TradingPost/BuyItemWindow";
inline constexpr auto OrderViewWindow = "TradingPost/OrderViewWindow";
inline constexpr auto TradingPostUnloadWindow = "TradingPost/TradingPostUnloadWindow";
inline constexpr auto TradingPostWindow = "TradingPost/TradingPostWindow";
inline constexpr auto CurtainCloudsWindow = "TransitionWindows/CurtainCloudsWindow";
// The spelling "Choise" is in the value as well, so the constant can be renamed alone but the text
// only together with its template.
inline constexpr auto ChoiseTutorTool = "Tutorial/ChoiseTutorTool";
inline constexpr auto TutorialDialogWindow = "Tutorial/TutorialDialogWindow";

// ---- The windows of events. Themes, prefixes and keys come from the event's entry in the balance.

/// The two windows that tell of an event: that it will come, and that it has begun.
enum class Preview { Announce, Activate };

// These functions return a new string. Keep it as a `std::string`: a `std::string_view` of the
// result dangles once the statement ends, while the constants above live as long as the program.
std::string BattlePassWindow(std::string_view theme);
std::string BattlePassAnnounceWindow(std::string_view theme);
std::string BattlePassMainAnnounceWindow(std::string_view theme);

// The prefix joins the file name and is no folder: "Snow" gives
// "BigBuilding/SnowMainBuildingEventWindow".
std::string MainBuildingEventWindow(std::string_view prefix);
std::string BuildingEventWindow(Preview preview);
std::string BuildingShopWindow(std::string_view prefix);

std::string QuestEventWindow(std::string_view theme);
// Fills the same pattern as the overload for themes, so a theme called "Announce" or "Activate"
// would give the name of a preview.
std::string QuestEventWindow(Preview preview);

std::string ChallengeEventWindow(std::string_view prefix);
// Mind the order of the words: this one ends in "EventChallengeWindow", the one above in
// "ChallengeEventWindow". So no prefix given to that one can produce a preview's name.
std::string EventChallengeWindow(Preview preview);

// Lies in "Renovation/", but `RenovationInfoWindow` has no folder and puts the id last: 7 gives
// "RenovationInfoWindow7".
std::string RenovationWindow(std::string_view prefix);
/// Of a finished renovation, for the building that it leaves.
std::string RenovationInfoWindow(int eventId);

// Give this and the next the same prefix to get the two windows of one event; neither has a
// folder.
std::string RatingEventWindow(std::string_view prefix);
std::string RatingEventQualificationWindow(std::string_view prefix);

/// For the events that have no preview of their own above.
std::string EventPreviewWindow(Preview preview, std::string_view windowKey, int eventId);

}  // namespace Ombrel::Engine::WindowNames
