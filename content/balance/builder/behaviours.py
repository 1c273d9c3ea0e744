"""The keys of the unit behaviours, each with the keys of its settings, spelled as the game's records spell them."""

# What every behaviour with settings understands.
COMMON = "GoTo NonRemovableData VisibleObserverThreshold IsInteractableOnClosedZone"
ACTORS = "Actors MinCount MaxCount NeedRoad"
TRAVELS = "ActorsConfig TravelTimeList LateSellsTravelTimeMin LateSellsTravelTimeMax"
SLOT_PRICES = "FirstAdditionalSlotPrice NextSlotMultiplier"

_WITHOUT_OWN_SETTINGS = """
    AllowMove Animation BigBuilding BlockMove BoostersUnit BuildReward City CityName ClickHandler DailyTasks
    Decor Event EventNews Fence Field Fireworks Foundry FriendGifts FriendTreasure Highlight House Hovering Museum
    OpenBox OpenZone PayAndBuild PointOfInteresting Relocate SmartTipsAgent Stock Up UserProfile
"""

_OWN_SETTINGS = {
    "Build": "ConstructionSiteViewName UnitBoxViewName",
    "CameraFocus": "OpeningOffset",
    "CarCitizenPoint": "Name",
    "CarLauncher": ACTORS,
    "ChangeDesign": "Skins",
    "Cinema": "ByLevelConfigs",
    "CitizensLauncher": ACTORS,
    "Commerce": f"StartSlotsCount MaxSlotsCount SecondsToUpdate Rules {SLOT_PRICES}",
    "Craft": "StartSlotCount",
    "Delivery": f"""{TRAVELS} LateSellsTravalTimeDivisibility OrdersType TravelCityBaseKey TravelCityCount
                    RewardsMultiplier TravelAnimationLength StartOrderIds StartRewardsList""",
    "FeedAnimals": "FeedingWindowName StartSlotCount MaxSlotCount NeedFeed SlotsPrice",
    "LuckyWheel": "TicketID GameCost Reward",
    "Market": "OrderType ByLevelConfig StartOrderIds Characters Cars",
    "Mine": "Mining itemsChance",
    "MysteryChest": "Name WindowPrefabName Rewards Locales",
    "MysteryChestSpawnCenter": "Name",
    "MysteryChestSpawnPoint": "Name",
    "Port": f"{TRAVELS} LateSellsTravelTimeDivisibility {SLOT_PRICES}",
    "RenovationInfo": "EventId CompletedSteps",
    "RiverStation": "TimeToNextGame MovesCount ChipSecondLevelPeriod ChipRewards",
    "Skin": "SkinsPreview",
    "TradingPost": "States Carts RewardAmounts",
    "UnlockOnLevel": "ShowFlyText",
    "View": "ViewIndex ViewKey",
}

SETTINGS = {key: set(f"{COMMON} {own}".split())
            for key, own in (dict.fromkeys(_WITHOUT_OWN_SETTINGS.split(), "") | _OWN_SETTINGS).items()}
