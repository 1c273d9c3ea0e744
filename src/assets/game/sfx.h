/*
 * Sorts the sound keys of the game into nested groups, so that callers name a role instead of the
 * text of a key. Groups that extend an engine type add this game's sounds to the roles declared
 * there. `UISounds` and `WorldSounds` hold groups as fields, and the static functions `UI` and
 * `World` give read access to them. Keys that are static constexpr, as in `PortSounds`, belong to
 * the type and need no object.
 */
#pragma once

#include "assets/engine/sound/base_sfx.h"

namespace Ombrel::Tuppet {

/// The sound keys that the code plays, by their role: `SFX::UI().Windows.WindowOpen`. The roles that the engine
/// declares get their keys in sfx.cpp; a view's own sounds are fields of its template. Each key needs a row in
/// content/sound/table.json.
class SFX : public BaseSFX {
public:
    struct TapOnMapSounds : BaseTapOnMapSounds {
        // Several keys serve one role here, and each is a separate sound with its own number at
        // the end. A fifth splash needs both a new entry here and its own row.
        SoundKeys OnWater{"water_tap1", "water_tap2", "water_tap3", "water_tap4"};
        SoundKeys OnCar{"car_horn1", "car_horn2", "car_horn3", "car_horn4", "car_horn5"};
    };

    struct WindowsSounds : BaseWindowsSounds {
        SoundKey TakeDailyBonus = "daily_bonus";
        // The same key as `UISounds::Timer`, so a change to its row in the table is heard in both
        // roles.
        SoundKey StartTimer = "timer";
        SoundKey AnnouncementWindow = "announcement";
    };

    struct MineSounds : BaseMineSounds {
        SoundKey MineAxe = "mine_axe";
        SoundKey MineHammer = "mine_hammer";
    };

    struct DeliverySounds : BaseDeliverySounds {
        SoundKeys BoxOpenSounds{"delivery_box_open1", "delivery_box_open2", "delivery_box_open3", "delivery_box_open4"};
    };

    // Neither `UISounds` nor `WorldSounds` has a field of this type, so its keys are reached as
    // `SFX::PortSounds::ShipArrival`. A new key must be static too, or that form will not compile.
    struct PortSounds {
        static constexpr SoundKey WindowOpened = "port_window";
        static constexpr SoundKey ShipArrival = "port_ship_arrival";
        static constexpr SoundKey ShipDeparture = "port_ship_departure";
        // A plain array, unlike the `SoundKeys` lists of the other groups. Its length comes from
        // the entries, so code that loops over it should take the size from the array.
        static constexpr SoundKey BoxOpenCloseSounds[] = {"port_container_close_open1", "port_container_close_open2",
                                                          "port_container_close_open3", "port_container_close_open4",
                                                          "port_container_close_open5"};
    };

    struct CraftSounds : BaseCraftSounds {
        SoundKey ConveyerLoop = "conveyer_loop";
    };

    struct RenovationSounds {
        SoundKey StepStartDrag = "renovation_step_start_drag";
        // This key, the next one and "progress_bar" also serve `DecorEventSounds`. To change the
        // sound for renovation alone, give the role a new key instead of editing the shared row.
        SoundKey XPStartFly = "box_fly";
        SoundKey XPEndFly = "craft_to_stock";
        SoundKey ProgressBar = "progress_bar";
        SoundKey TakeInstrument = "take_instrument";
        // The four shakes are separate fields, not a list, so the caller picks one by name.
        SoundKey BoxShake_1 = "box_shake1";
        SoundKey BoxShake_2 = "box_shake2";
        SoundKey BoxShake_3 = "box_shake3";
        SoundKey BoxShake_4 = "box_shake4";
        SoundKey BoxCat = "box_cat";
        SoundKey ScreeShot = "completed";
        SoundKey Window = "river_station_window";
    };

    struct DecorEventSounds {
        SoundKey ButtonPress = "button_press";
        SoundKey PointsStartFly = "box_fly";
        SoundKey PointsEndFly = "craft_to_stock";
        SoundKey ProgressBar = "progress_bar";

        /// Both by the event's theme.
        SoundLookup GetAmbientWindowKey{.Keys = {{"halloween", "halloween_ambient"}}};
        // A new theme needs a pair in both lookups: "halloween" leads to "halloween_ambient" in
        // the one above and to "halloween_jingle" here.
        SoundLookup GetJingleWindowKey{.Keys = {{"halloween", "halloween_jingle"}}};
    };

    struct CinemaSounds {
        SoundKey CinemaMechanicWindow = "cinema";
    };

    struct LuckyWheelSounds {
        SoundKey LuckyWheelMechanicWindow = "lucky_wheel_window";
        SoundKey LuckyWheelSpin = "lucky_wheel_spin";
    };

    struct ShoppingCenterSounds {
        SoundKey ShoppingCenterMechanicWindow = "shopping_center";
    };

    struct MiniGame2048Sounds {
        SoundKey ItemAppear = "item_appear";
        SoundKey ItemMove = "item_move";
        SoundKeys ItemToXpCollection{"item_to_xp1", "item_to_xp2", "item_to_xp3",
                                     "item_to_xp4", "item_to_xp5", "item_to_xp6"};
    };

    struct DiscoPatySounds {
        SoundKey PrizeSelection = "cursor";
        SoundKey RouletteSpin = "start_dance";
    };

    struct ActionWindowSounds {
        SoundKey Window = "announcement2";
    };

    struct WorldSounds {
        // Static, so it can be read without `World()`, while the two fields below need the object.
        static constexpr SoundKey MOVE_CLOUDS = "clouds";

        BaseUnitsSounds Units;
        TapOnMapSounds TapOnMap;
    };

    struct UISounds {
        SoundKey Error = "error";
        SoundKey Timer = "timer";
        SoundKey StartJingle = "start_jingle_no_city";
        SoundKey StartJingleLoop = "start_jingle_city_loop";

        // A field has an engine type where the game adds no sounds of its own, and the extended
        // type where it does.
        BaseHUDSounds HUD;
        WindowsSounds Windows;
        BaseStockSounds Stock;
        MineSounds Mine;
        BaseBankSounds Bank;
        BaseFeedingFarmsSounds FeedingFarms;
        CraftSounds Craft;
        BaseChestSounds Chest;
        BaseFoundrySounds Foundry;
        BaseHalvynTrailSounds Trail;
        DeliverySounds Port;  ///< the trucks; the ships have `PortSounds`

        RenovationSounds Renovation;
        DecorEventSounds DecorEvent;
        CinemaSounds Cinema;
        LuckyWheelSounds LuckyWheel;
        ShoppingCenterSounds ShoppingCente;
        MiniGame2048Sounds MiniGame2048;
        DiscoPatySounds DiscoParty;
        ActionWindowSounds ActionWIndow;
    };

    /// Lets the engine see the keys.
    SFX();

    static const WorldSounds& World();
    static const UISounds& UI();
};

}  // namespace Ombrel::Tuppet
