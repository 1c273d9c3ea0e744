// The roles of the sounds that engine code plays. The game's catalogue, `SFX`, gives each its key.
#pragma once

#include "kit/base/records/ordered_map.h"

namespace Ombrel::Kit {
class Component;
}

namespace Ombrel::Engine {

/// A row of the sound table. Empty for no sound.
using SoundKey = std::string_view;

/// Sounds of which one is drawn.
using SoundKeys = std::vector<SoundKey>;

/// A role whose sound depends on an item, a window or an event. Called like a function.
struct SoundLookup {
    OrderedMap<std::string, SoundKey> Keys;
    SoundKey Otherwise;

    SoundKey operator()(std::string_view id) const { return Keys.GetOr(id, Otherwise); }
};

/// A role whose sounds depend on the exact class of a unit's behaviour, as `COMPONENT` names it.
using SoundsByBehaviour = OrderedMap<std::string, SoundKeys>;

struct BaseTapOnMapSounds {
    SoundKey OnField;
};

struct BaseUnitsSounds {
    SoundKey UpToMove, DownFromMove, MoveFinished;
    SoundKey RoadForm, TerraForm;
    SoundKey BuildingCompleteOnClick, BuildingComplete, RestoreBuilding, BlanketOut;
    SoundKey BuildBuilding, BuildBuildingScaffoldOut, BuildingSpeedUp;
    SoundKey StartZoneOpen, CompleteZoneOpen;
};

struct BaseHUDSounds {
    SoundKey NewQuest, ButtonPress;
};

struct BaseWindowsSounds {
    SoundKey BankWindowOpen, WindowOpen, WindowClose, OpenMarketWindow;
    SoundKey TakeSickleFromPanel, TakePlantFromPanel;
    SoundKey SmallWindowOpen, SmallWindowClose;
    SoundKey LevelUp, BuyTrailPass;
    SoundsByBehaviour PlantWorkKeys, HarvestWorkKeys;

    /// A behaviour without sounds is logged and gives none.
    SoundKeys GetPlantWorkSoundKeys(const Component& growBehaviour) const;
    SoundKeys GetHarvestWorkSoundKeys(const Component& growBehaviour) const;
};

/// All by item id.
struct BaseStockSounds {
    SoundLookup GetMaterialStartFlySound, GetTakeMaterialSound, GetSpentMaterialSound, GetMaterialGotOnStockSound;
};

struct BaseCraftSounds {
    SoundKey CraftTakeFromPanel, CraftReady, PutMaterialsIntoBox, BoxMoveIntoCraft;
    SoundKey TakeManufacturedItem, CraftInProcess, BoxClose, BoxOpen;
    SoundLookup GetCraftWindowOpenedKey;  ///< by the building's unit id
};

struct BaseChestSounds {
    SoundKey RewardSound, ChestFly, ChestOpen, ChestReady;
};

struct BaseBankSounds {
    SoundKey BankOpen;
};

struct BaseMineSounds {
    SoundKey MineOpen, StartPerformingAction, FinishPerformingAction;
    SoundKey MineDynamite, MinePick, MineShovel;
};

struct BaseDeliverySounds {
    SoundKey WindowOpened, Loader, TruckArrival, TruckDeparture;
};

struct BaseFoundrySounds {
    SoundKey inAnimationSound, workAnimationSound, outAnimationSound;
};

struct BaseHalvynTrailSounds {
    SoundKey HalvynTrailLocationOpen, HalvynTrailPanelOpen, HalvynTrailPanelClose, HalvynGameplayTheme;
    SoundKey CarriageMove, SettlersDied, CarriageOnCompletedReward, CarriageChooseSelect, ReachedHalvynReward;
    SoundKey WindowTransition, WindowTransitionOpen, WindowTransitionClose;
};

struct BaseFeedingFarmsSounds {
    SoundKey TakeFeedKey, PutFeedKey, CoolectCraftKey;
};

}  // namespace Ombrel::Engine
