/*
 * Assigns this game's sound keys to the roles that the engine knows. World() and UI() each build
 * their groups once, on the first call, and the constructor passes references to those groups to
 * the base class. Engine code thus reads the very objects that game code reaches through SFX.
 */
#include "assets/game/sfx.h"

#include "core/game/currency_name.h"

namespace Ombrel::Tuppet {
namespace {

// Two roles share "building_finish", and the adapter limits repeats by key: if both are asked for
// within a tenth of a second, the sound is heard once.
BaseUnitsSounds UnitsKeys() {
    // A SoundKey is only a view of its text, so keys have to be literals or other text that
    // outlives the catalogue; a temporary std::string would leave it dangling.
    return {
        .UpToMove = "building_up",
        .DownFromMove = "building_set",
        .MoveFinished = "house_move",
        .RoadForm = "road_build",
        .TerraForm = "terra_form",
        .BuildingCompleteOnClick = "building_finish",
        .BuildingComplete = "building_finish",
        .RestoreBuilding = "restore_a_building",
        .BlanketOut = "blanket_out",
        .BuildBuilding = "build_building",
        .BuildBuildingScaffoldOut = "build_a_building_scaffold_out",
        .BuildingSpeedUp = "building_speed_up",
        .StartZoneOpen = "expand_territory",
        .CompleteZoneOpen = "territory_clean_up_finish2",
    };
}

BaseWindowsSounds WindowsKeys() {
    // The work sounds are filed under a behaviour's class name, which has to match the name given
    // by COMPONENT letter for letter. A behaviour missing here gets an empty list and an error in
    // the log.
    return {
        .BankWindowOpen = "bank_window",
        .WindowOpen = "window_open",
        .WindowClose = "window_close",
        .OpenMarketWindow = "market_window",
        .TakeSickleFromPanel = "sickle",
        .TakePlantFromPanel = "craft_take",
        .SmallWindowOpen = "small_window_open",
        .SmallWindowClose = "small_window_close",
        .LevelUp = "level_up",
        .BuyTrailPass = "buy_golden_pass",
        .PlantWorkKeys = {{"FieldUnitBehaviour", {"craft_plant"}}},
        .HarvestWorkKeys = {{"FieldUnitBehaviour", {"harvest"}}},
    };
}

// An item's own row comes first, then Otherwise: "lucky_coin" gives "craft_to_stock" when taken,
// but "material_receive" when it starts to fly, as it has no row there. Experience has a row only
// for reaching the stock and takes the material sound in the other three.
BaseStockSounds StockKeys() {
    return {
        .GetMaterialStartFlySound = {.Keys = {{CurrencyName::Hard, "hard_currency_receive"},
                                              {CurrencyName::Soft, "coin_receive"}},
                                     .Otherwise = "material_receive"},
        .GetTakeMaterialSound = {.Keys = {{CurrencyName::Hard, "hard_currency_counter"},
                                          {CurrencyName::Soft, "coin_counter"},
                                          {"lucky_coin", "craft_to_stock"}},
                                 .Otherwise = "material_counter"},
        .GetSpentMaterialSound = {.Keys = {{CurrencyName::Hard, "hard_currency_spend"},
                                           {CurrencyName::Soft, "coin_spend"}},
                                  .Otherwise = "material_spend"},
        .GetMaterialGotOnStockSound = {.Keys = {{CurrencyName::Hard, "hard_currency_counter"},
                                                {CurrencyName::Soft, "coin_counter"},
                                                {CurrencyName::Experience, "experience_to_counter"},
                                                {"lucky_coin", "craft_to_stock"}},
                                       .Otherwise = "material_counter"},
    };
}

// Entries follow the order in which the struct declares its members, as C++ demands of designated
// initialisers. A SoundKey left out becomes an empty key.
BaseMineSounds MineKeys() {
    return {
        .MineOpen = "mine_window",
        .StartPerformingAction = "troley_move_in",
        .FinishPerformingAction = "troley_move_out",
        .MineDynamite = "mine_dynamite",
        .MinePick = "mine_pick",
        .MineShovel = "mine_shovel",
    };
}

// "craft_take" also serves for taking a plant and a craft from their panels, so its row in the
// sound table tunes all three. To change one alone, give it a key and a row of its own.
BaseFeedingFarmsSounds FeedingFarmsKeys() {
    return {
        .TakeFeedKey = "craft_take",
        .PutFeedKey = "craft_put",
        .CoolectCraftKey = "craft_collect",
    };
}

// GetCraftWindowOpenedKey has no Otherwise, so a building other than "c_dairy" and "c_tailor"
// gives an empty key, for which PlaySound logs a warning and returns null.
BaseCraftSounds CraftKeys() {
    return {
        .CraftTakeFromPanel = "craft_take",
        .CraftReady = "craft_ready",
        .PutMaterialsIntoBox = "put_craft_into_box",
        .BoxMoveIntoCraft = "conveyer",
        .TakeManufacturedItem = "craft_take_2",
        .CraftInProcess = "factory_work_loop",
        .BoxClose = "box_close2",
        .BoxOpen = "box_open",
        .GetCraftWindowOpenedKey = {.Keys = {{"c_dairy", "cheese_factory_window"},
                                             {"c_tailor", "garment_factory_window"}}},
    };
}

BaseChestSounds ChestKeys() {
    return {
        .RewardSound = "reward",
        .ChestFly = "box_fly",
        .ChestOpen = "reward_box_open",
        .ChestReady = "chest_ready",
    };
}

BaseFoundrySounds FoundryKeys() {
    return {
        .inAnimationSound = "foundry_in_work",
        .workAnimationSound = "foundry_work_loop",
        .outAnimationSound = "foundry_out_work",
    };
}

BaseHalvynTrailSounds TrailKeys() {
    return {
        .HalvynTrailLocationOpen = "migrants_window",
        .HalvynTrailPanelOpen = "clouds_open",
        .HalvynTrailPanelClose = "clouds_close",
        .HalvynGameplayTheme = "halvyn_gameplay_theme2",
        .CarriageMove = "carriage_move_loop",
        .SettlersDied = "all_settlers_died_2",
        .CarriageOnCompletedReward = "carriage",
        .CarriageChooseSelect = "choose_carriage",
        .ReachedHalvynReward = "reward",
        .WindowTransition = "trading_post_map_swipe",
        .WindowTransitionOpen = "clouds_open",
        .WindowTransitionClose = "clouds_open",
    };
}

BaseDeliverySounds DeliveryKeys() {
    return {
        .WindowOpened = "delivery_window",
        .Loader = "delivery_loader",
        .TruckArrival = "delivery_truck_arrival",
        .TruckDeparture = "delivery_truck_departure",
    };
}

}  // namespace

// The base is built before the members of this class, so its arguments come from the statics
// behind World() and UI(). It copies the two structs, but the groups in them are references and
// need those statics to stay alive; the two jingle keys are copied as views. The engine's
// BaseDelivery is the group called Port here.
SFX::SFX()
    : BaseSFX({.BaseUnits = World().Units, .BaseTapOnMap = World().TapOnMap},
              {
                  .BaseHUD = UI().HUD,
                  .BaseWindows = UI().Windows,
                  .BaseStock = UI().Stock,
                  .BaseCraft = UI().Craft,
                  .BaseMine = UI().Mine,
                  .BaseBank = UI().Bank,
                  .BaseDelivery = UI().Port,
                  .BaseFeedingFarms = UI().FeedingFarms,
                  .BaseChest = UI().Chest,
                  .BaseFoundry = UI().Foundry,
                  .BaseTrail = UI().Trail,
                  .StartJingle = UI().StartJingle,
                  .StartJingleLoop = UI().StartJingleLoop,
              }) {}

// Being static, the groups are shared by all SFX objects, also by two that live side by side.
const SFX::WorldSounds& SFX::World() {
    static const WorldSounds sounds{.Units = UnitsKeys(), .TapOnMap = {{.OnField = "bed_tap"}}};
    return sounds;
}

const SFX::UISounds& SFX::UI() {
    // Craft has braces around CraftKeys() because its type holds more than the engine's group,
    // such as ConveyerLoop; the value inside fills the part that the base class refers to.
    static const UISounds sounds{
        .HUD = {.NewQuest = "new_task", .ButtonPress = "button_press"},
        .Windows = {WindowsKeys()},
        .Stock = StockKeys(),
        .Mine = {MineKeys()},
        .Bank = {.BankOpen = "bank_window"},
        .FeedingFarms = FeedingFarmsKeys(),
        .Craft = {CraftKeys()},
        .Chest = ChestKeys(),
        .Foundry = FoundryKeys(),
        .Trail = TrailKeys(),
        .Port = {DeliveryKeys()},
    };
    return sounds;
}

}  // namespace Ombrel::Tuppet
