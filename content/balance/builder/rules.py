"""Where the balance defines names and where it refers to them. A new field that holds a name gets a path here.

A path is a file, a colon and the steps into it: "*" is every member or element, "@" every key.
"""

from balance.builder.forms import (amount, booster_price, counts, counts_or_none, draws, inside, link, mission_target, name, name_or,
                                   names, offer_levels, only, weights)

LEVEL = "level"
ITEM = "item"
ITEM_ROW = "item balance row"
UNIT = "unit"
UNIT_ROW = "unit balance row"
PRIZE = "item or unit"
REWARD = "reward template"
PRESET_ORDER = "preset order"
PRODUCT = "store product"
MISSION = "mission"
DIALOG = "dialog"
EVENT = "event"
PAID_EVENT = "event that pays points"
ENTRY = "entry"
TEXT = "text key"
TITLE = "title"
PICTURE = "picture"
VIEW = "view"
CHEST = "kind of chest"

# Stands in a reward for any piece of a museum collection.
RANDOM_COLLECTABLE = "collection_item_random"


def under(place, *steps):
    """The paths of several fields of one place."""
    return [f"{place}/{step}" for step in steps]


def behaviour(key, *steps):
    """The paths of settings of a unit behaviour, in any state of any unit."""
    return under(f"units:*/states/*/state/{key}", *steps)


def each(places, *steps):
    """The paths of the same fields in several places."""
    return [path for place in places for path in under(place, *steps)]


TASKS = [
    "quests:*/missions/*",
    "achievements:*/mission",
    "Dailytasks:*/mission",
    "questEvents:*/tasks/*/mission",
    "trailpass:*/tasks/*/mission",
]
MISSIONS = [*TASKS, "Dailytaskrewards:*/DayTask", "Dailytaskrewards:*/WeekTask"]
TRIGGERS = ["triggers:*/open/*"]
COMPETITIONS = ["challengeevents:*", "ratingevents:*", "renovationevents:*"]
EVENTS = [*COMPETITIONS, "questEvents:*", "bigBuildingEvents:*"]
NEWS = "configs/newsevents:EventNewsItemParams/*"
PASS_LEVELS = "trailpass:*/config/Rewards/*"
OFFER_STEPS = "unlimited_offers:*/offer_rewards/*"
ROULETTE_PRIZES = "prizeRoulette:*/Segments/*/Items/*"

# The steps of a path at which the game gives items to the player, and those at which it takes or counts them.
GIFT_STEPS = {
    "reward", "Reward", "gift", "FinalReward", "ChipRewards", "StartRewardsList", "StartItems", "mainItems", "customItems",
    "freeMaterial", "goldMaterial",
}
USE_STEPS = {
    "boosters", "item", "price", "require", "receipt", "Receipt", "Cost", "currency", "Currency", "CurrencyId", "toolId",
    "TicketID",
}

# Events that tell of a building or of its good, the behaviours of the buildings of which each tells, and those of others.
MAKERS = {"Field", "Craft", "Foundry", "FeedAnimals", "Delivery", "Mine", "Port", "TradingPost"}
NEVER_BUILT = {
    "Field", "Decor", "Fence", "UserProfile", "Stock", "Market", "CityName", "FriendGifts", "DailyTasks", "EventNews",
    "BoostersUnit", "PayAndBuild", "BigBuilding",
}
TOLD_BY = {
    **dict.fromkeys(["field_plant", "field_gathered"], ({"Field"}, MAKERS)),
    **dict.fromkeys(["craft_started", "craft_complete"], ({"Craft", "Foundry"}, MAKERS)),
    **dict.fromkeys(["feed_animal", "feed_complete"], ({"FeedAnimals"}, MAKERS)),
    "tradingpost_reward_collect": ({"TradingPost"}, MAKERS),
    **dict.fromkeys(["unit_buildtime_complete", "unit_built"], ({"Build", "OpenBox"}, NEVER_BUILT)),
}
# The types of what can be bought.
FOR_SALE = {"Living", "City", "Farming", "Production", "Decor"}
# Of other events, the section in which their "ID" stands.
TELLS_OF = {
    **dict.fromkeys(["item_get", "item_spent", "item_sell", "item_buy"], "items"),
    **dict.fromkeys(["quest_opened", "quest_mission_completed", "quest_completed", "quest_closed"], "quests"),
    **dict.fromkeys(["tutorial_opened", "tutorial_step", "tutorial_completed"], "tutorials"),
    "dialog_closed": "dialogs", "ach_completed": "achievements", "collection_finish": "collections",
    "challenge_event_started": "challengeevents", "big_building_event_started": "bigBuildingEvents",
    "complex_situation_analyser_triggered": "csanalysis",
}

# The parameters of events that are whole numbers, in small letters. All others are names.
NUMBERS = {"amount", "level", "movescount"}

# What missions count where the player wants what is counted: a building, land, room, a name.
BRINGS_THE_THING_ITSELF = {"unit_built", "unit_bought", "game_zone_complete", "stock_upgraded", "cityname_changed"}

# The deeds whose buildings pay the points of challenges, fairs and renovations.
PAYS_EVENT_POINTS = {
    "field_gathered", "feed_complete", "market_order_sell", "delivery_box_fill", "port_box_fill", "tradingpost_reward_collect",
}

# By these names an event finds its windows and pictures.
LOOK_OF_EVENT = {
    "challengeevents": ["prefab"], "ratingevents": ["prefab"], "renovationevents": ["prefab"], "questEvents": ["prefab", "theme"],
    "bigBuildingEvents": ["prefab"], "trailpass": ["theme"],
}

# Items that no field of the balance takes, and what the game does with them.
USED_BY_THE_GAME = {
    "xp": "raises the level",
    "shell_key": "opens a chest from the river",
    "delivery_ticket": "fills a truck's crate",
    "territory_ticket": "opens land",
    "mall_ticket": "pays at the store",
    "qv_ticket": "pays for the goods of a market order",
    "ticket_post": "brings a cart home",
    "ticket_ambar": "enlarges the warehouse",
    "ticket_citizens": "pays for the goods of a citizen's order",
    "qv_boost_barn_1": "adds room to the warehouse",
    "qv_boost_barn_2": "adds room to the warehouse",
    "qv_boost_mall_1": "lowers the store's prices",
    "qv_boost_mall_2": "lowers the store's prices",
    "qv_boost_market_1": "adds coins to market orders",
    "qv_boost_market_2": "adds coins to market orders",
}

# How a chest from the river can open.
CHESTS = {"free", "ads", "key", "key2"}

# The formulas of an event's config, and the names in them for which the game puts numbers.
DEED = ["ITEM_XP", "ITEM_SP", "LEVEL", "COUNT"]
FORMULAS = {
    "challengeevents": {"PointsFormula": DEED, "StagesFormula": ["BASE_N", "AV_ORDER", "DELIVERY_ORDER", "COUNT_FIELD"]},
    "ratingevents": {"PointsFormula": DEED},
    "renovationevents": {"PointsFormula": DEED, "StagesFormula": ["BASE_N", "AV_ORDER"]},
    "bigBuildingEvents": {"PointsFormula": DEED, "StagesFormula": ["BASE_N", "AV_ORDER", "COUNT_FIELD"]},
}

# What the game reckons with, and how each is written.
CONSTANTS = {
    **dict.fromkeys(["FacebookConnectionRewardAmount", "MaxRenovationPoints"], "int"),
    **dict.fromkeys(["FieldCostCountFactor", "RenovationPointPrice", "SupermarketOverpricedMultiplier", "UnitSellCostFactor"], "float"),
    **{f"{who}Order{what}RewardMultiplier": "float" for who in ("Market", "Citizen", "Delivery") for what in ("Coins", "Experience")},
}

# For so many seconds a chest, a wish or a customer is waited for. With none, nobody comes any more.
WAITS = [
    "configs/mysterychest:SpawnDelay", "configs/citizenorder:ByLevelConfig/*/Hold", *behaviour("Market", "ByLevelConfig/*/Hold"),
]

# The calendars of the daily bonus, and the days to which the game counts in each.
BONUS_DAYS = {"first": 5, "return": 5, "regular": 15}

# By this product the golden track of each season is paid.
SEASON_PASS = "battlepass_product"

# What the end of a season gives. `content/pictures/build.py` has the large pictures of it.
LAST_REWARD_OF_SEASON = "chest_silver"

# So many pieces of a museum collection make a set.
PIECES_OF_SET = 5

# Directions and places on the map, and lines of a script to go back by. Below zero all else has no meaning.
MAY_BE_NEGATIVE = {"position", "pointerOffset", "OpeningOffset", "success", "fail", "dependency"}

# Kind of name: the places that define such names. No name may be defined twice.
DEFINITIONS = {
    LEVEL: ["configs/levelsbalance:*/level"],
    ITEM: ["items:@"],
    ITEM_ROW: ["configs/itembalance:*/Id"],
    UNIT: ["units:@"],
    REWARD: ["configs/rewardstemplates:*/Id", "actionOffers:@", f"{OFFER_STEPS}/id", f"{ROULETTE_PRIZES}/rewardKey"],
    PRODUCT: ["configs/bank:*/id"],
    MISSION: each(MISSIONS, "id"),
    DIALOG: ["dialogs:@"],
    TITLE: ["items:*/Title"],
}

# Kind of name, the form in which the value holds it, and the places of such values.
REFERENCES = [
    (LEVEL, name, [
        "triggers:*/level", "bankpurchases:*/level", "prizeRoulette:*/Level", "Dailytasks:*/LevelAvailable",
        "trailpass:*/tasks/*/level_start", "locations:*/terraforming/*/Level", "smarttips:*/MinLevel",
        "configs/avatars:*/Level", "configs/orderpowerconfigs:*/minLevel", "configs/ordertemplates:*/minLevel",
        *each(EVENTS, "level"),
        *behaviour("Cinema", "ByLevelConfigs/*/Level"),
        *behaviour("Delivery", "ActorsConfig/*/Level"),
        *behaviour("Market", "ByLevelConfig/*/Level"),
        *behaviour("Port", "ActorsConfig/*/Level"),
        *behaviour("RiverStation", "GrowsFrom"),
        "Dailytasks:*/GrowsFrom",
        *behaviour("TradingPost", "States/*/unlockLevel", "Carts/*/unlockLevel"),
        *each(["configs/rewardstemplates:*", ROULETTE_PRIZES], "growsFrom"),
        *each(["actionOffers:*", OFFER_STEPS], "RewardGrowsFrom"),
    ]),
    (LEVEL, name_or(0), ["configs/itembalance:*/Level", "configs/unitbalance:*/level"]),
    (LEVEL, offer_levels, ["actions:*/level", "unlimited_offers:*/level"]),
    (ITEM, name, [
        "crops:@", "collections:*/Items/*", "locations:*/terraforming/*/Cost/@", "tops:*/item",
        "trailpass:*/benefits/*", "prizeRoulette:*/CurrencyId", "bigBuildingEvents:*/config/Offers/*/Currency",
        "quests:*/missions/*/skip_item", "configs/itembalance:*/Id", "configs/feedbalance:*/id",
        "configs/farmbalance:*", "configs/upgradestock:require/*", "configs/friendtreasure:toolId",
        "configs/itempack:@",
        *each(EVENTS, "currency"),
        *behaviour("Delivery", "StartRewardsList/*"),
        *behaviour("LuckyWheel", "TicketID"),
        *behaviour("Port", "ActorsConfig/*/StartOffersList/*", "ActorsConfig/*/OffersList/*"),
    ]),
    (ITEM, name_or("empty"), behaviour("TradingPost", "RewardAmounts/boostItems/*")),
    (ITEM, counts, [
        "achievements:*/stages/*/reward", "Dailytasks:*/reward", "configs/ordersbalance:*/reward",
        "configs/joingroup:Reward", "constants:StartItems/Value",
        *under("Dailytaskrewards:*", "rewardsweek/*/Reward", "FinalReward"),
        *under("configs/itembalance:*", "receipt", "out"),
        *under("configs/unitbalance:*", "reward", "require"),
        *under("configs/poibalance:*", "Receipt", "Reward"),
        *behaviour("Mine", "Mining/*/required", "Mining/*/mainItems"),
    ]),
    (ITEM, counts_or_none, ["gifts:*/gift"]),
    (ITEM, amount, [
        "configs/unitbalance:*/price", "renovationstep:*/config/Skins/*/Price",
        *behaviour("Commerce", "FirstAdditionalSlotPrice"),
        *behaviour("FeedAnimals", "SlotsPrice/*/*"),
        *behaviour("Port", "FirstAdditionalSlotPrice"),
        *behaviour("RiverStation", "ChipRewards/*"),
    ]),
    (ITEM, only("coins", amount), ["configs/itembalance:*/baseCost"]),
    (ITEM, only("coins", weights), ["configs/itembalance:*/stockCost"]),
    (ITEM, only("bucks", weights), ["configs/itembalance:*/hardCost"]),
    (ITEM, weights, [
        *behaviour("Mine", "itemsChance"),
        *behaviour("TradingPost", "States/*/orders/*"),
    ]),
    (ITEM, draws, ["configs/ordersbalance:*/receipt", *behaviour("Commerce", "Rules/*/Material")]),
    (ITEM, booster_price, ["boosters:*/price"]),
    (ITEM, inside("{}_item"), ["boosters:@"]),
    (ITEM_ROW, name, ["items:@"]),

    (UNIT, name, [
        "Dailytasks:*/UnitToUnlock", "questEvents:*/decor", "renovationevents:*/unit",
        "tutorials:*/script/*/config/unitId", "configs/itembalance:*/Power", "configs/unitbalance:*/Id",
        "configs/orderpowerconfigs:*/buildId", "configs/unitcountbycitizen:@", "configs/farmbalance:@",
        "configs/poibalance:*/Id", "configs/lampbalance:*/id", "configs/citizensbuildings:*/@",
        *under("bigBuildingEvents:*", "event_zone_unit", "config/BuildStages/*", "config/Offers/*/id"),
        *behaviour("ChangeDesign", "Skins/*"),
    ]),
    (UNIT, names, ["configs/feedbalance:*/unit"]),
    (UNIT_ROW, name, ["units:@"]),

    (PRIZE, name, under(PASS_LEVELS, "freeMaterial", "goldMaterial")),
    (PRIZE, counts, [
        "quests:*/reward", "configs/levelsbalance:*/reward",
        "questEvents:*/config/Rewards/*/Reward", "bigBuildingEvents:*/stages/*/Reward", "configs/collectionsconfig:*/reward",
        "tops:*/Groups/*/reward",
    ]),
    (PRIZE, draws, [
        "actionOffers:*/Reward", f"{OFFER_STEPS}/Reward", f"{ROULETTE_PRIZES}/mainItems",
        *under("configs/rewardstemplates:*", "mainItems", "customItems"),
    ]),

    (REWARD, name, [
        "challengeevents:*/rewards/*/reward", "questEvents:*/config/Rewards/*/rewardTemplate",
        "constants:DefaultFriendGiftId/Value", "configs/bank:*/reward", "configs/dailybonuses:*/Reward",
        "configs/lampbalance:*/reward/*", "configs/friendtreasure:regularReward",
        "configs/friendtreasure:chestReward", "configs/friendtreasure:finalChestReward",
        *under("ratingevents:*", "qualification_reward_template", "Groups/*/reward"),
        *under("renovationevents:*", "consolation_reward", "stages/*/reward"),
        *under(PASS_LEVELS, "freeTemplate", "goldTemplate"),
        *behaviour("LuckyWheel", "Reward/*/Reward"),
        *behaviour("MysteryChest", "Rewards/*/Id"),
    ]),
    (REWARD, names, [
        *under("configs/adsconfigs:*", "Reward", "RewardFree"),
        *behaviour("Cinema", "ByLevelConfigs/*/Reward"),
    ]),

    (PRESET_ORDER, inside("order/{}"), behaviour("Market", "StartOrderIds/*")),
    (PRESET_ORDER, inside("delivery/{}"), behaviour("Delivery", "StartOrderIds/*")),
    (PRESET_ORDER, inside("citizenorder/{}"), ["configs/citizenorder:StartOrderIds/*"]),
    (PRESET_ORDER, inside("bigbuildingevents/{}"), ["bigBuildingEvents:*/config/StartOrderIds/*"]),
    (PRODUCT, name, [
        "bankpurchases:@", "iapCatalog:@", "configs/moneybox:PurchaseMin", "configs/moneybox:PurchaseMax",
    ]),

    (ENTRY, link, ["items:*/link/*", "triggers:*/entities/*", "events:*/event/*"]),
    (ENTRY, mission_target, each(MISSIONS, "target/*")),
    (ENTRY, lambda value: [f"achievements/{value}"] if f"{value}".isdecimal() else [], ["configs/avatars:*/Achievement"]),
    (ENTRY, inside("actions/{}"), ["cyclicActionsGroups:*/actionsBundle/*/actions/*/id"]),
    (ENTRY, inside("actionoffers/{}"), under("actions:*", "actionOffers/*", "redeemReward")),
    (ENTRY, inside("collections/{}"), ["configs/collectionsconfig:*/Id"]),
    (ENTRY, inside("onboarding/{}"), each(COMPETITIONS, "onboarding")),
    (ENTRY, inside("tutorials/{}"), each(EVENTS, "tutorialKey")),
    (ENTRY, inside("renovationevents/{}"), behaviour("RenovationInfo", "EventId")),
    (ENTRY, inside("renovationstepgroups/{}"), ["renovationstep:*/group"]),
    (ENTRY, inside("renovationstep/{}"), [
        "renovationevents:*/first_step", "renovationstep:*/child_steps/*/related_renovationstep_id",
    ]),
    (ENTRY, inside("characters/{}"), [
        "quests:*/character", "actions:*/character", "renovationevents:*/character",
        "dialogs:*/Phrases/*/Characters", f"{NEWS}/persinageName",
        *behaviour("Market", "Characters/*"),
    ]),
    (EVENT, name, each([*MISSIONS, *TRIGGERS], "event")),
    (PAID_EVENT, name, each(COMPETITIONS, "missions/*/event")),
    (CHEST, name, ["configs/mysterychest:RandomChestList/*", *behaviour("MysteryChest", "Rewards/*/Type", "Locales/*/Type")]),
    (DIALOG, name_or(0), [
        "quests:*/dialog", "inactiontips:*/dialog", "renovationstep:*/dialog", "renovationevents:*/openingDialog",
        "tutorials:*/script/*/config/dialogId",
        *under("renovationstepgroups:*", "open_dialog", "close_dialog"),
    ]),

    (TEXT, name, [
        "dialogs:*/Phrases/*/Text", "collections:*/Title", "achievements:*/title", "loadingtips:*/text",
        "smarttips:*/text", "tostNotifications:*/text", "notificationtype:*/title", "bankpurchases:*/title",
        "actions:*/title", "unlimited_offers:*/Title", "prizeRoulette:*/Title", "renovationstep:*/title",
        "challengeevents:*/rewardtext", "configs/itempack:*/title",
        *each(["items:*", "trailpoints:*"], "Title", "Description"),
        *each(["units:*", "locations:*", "notifications:*", *EVENTS], "title", "description"),
        *under("characters:*", "Name", "markettips/*/text"),
        *under("gifts:*", "textkey", "text_2_key", "header_title_key"),
        *under("onboarding:*", "Title", "Tips/*/text"),
        *under("ratingevents:*", "Groups/*/title", "tips/*/text"),
        "tops:*/Groups/*/title",
        *under("trailpass:*", "title", "subtitle"),
        *under(NEWS, "titleTxt", "submissionitems/*/text"),
        *behaviour("MysteryChest", "Locales/*/Id"),
    ]),
    (TEXT, lambda prefab: [f"event:completed:{prefab.lower()}"], [
        "challengeevents:*/prefab", "questEvents:*/prefab", "bigBuildingEvents:*/prefab",
    ]),
    (TEXT, lambda count: [f"delivery:city_{city}" for city in range(count)], behaviour("Delivery", "TravelCityCount")),
    (TEXT, inside("quest:title:{}", "desc:title:{}"), ["quests:@"]),
    (TEXT, inside("mission:title:{}"), each(MISSIONS, "id")),
    (TEXT, inside("ut:dsc:{}", "ut:dsc:{}_2"), ["configs/poibalance:*/Id"]),

    (VIEW, name, [
        "onboarding:*/Tips/*/prefab", "actionOffers:*/lookScheme", f"{OFFER_STEPS}/lookScheme",
        *under("actions:*", "windowView", "iconView"),
        *under("prizeRoulette:*", "window", "icon"),
        "unlimited_offers:*/icon",
    ]),
    (VIEW, inside("Quests/BonusDay/{}"), ["configs/dailybonuses:*/View"]),
    (VIEW, inside("Windows/{}"), [
        "unlimited_offers:*/windowView", "tops:*/prefab",
        *behaviour("FeedAnimals", "FeedingWindowName"),
        *behaviour("MysteryChest", "WindowPrefabName"),
    ]),
    (VIEW, inside("Windows/{}ChallengeEventWindow"), ["challengeevents:*/prefab"]),
    (VIEW, inside("Windows/{}RatingEventWindow", "Windows/{}RatingEventQualificationWindow"), ["ratingevents:*/prefab"]),
    (VIEW, inside("Windows/Renovation/{}RenovationWindow", "Renovation/{}"), ["renovationevents:*/prefab"]),
    (VIEW, inside("Windows/QuestEvent/{}QuestEventWindow"), ["questEvents:*/theme"]),
    (VIEW, inside("Windows/BigBuilding/{}MainBuildingEventWindow", "Windows/BigBuilding/{}BuildingShopWindow"),
     ["bigBuildingEvents:*/prefab"]),
    (VIEW, inside("Windows/BattlePass/{}/BattlePassWindow", "Windows/BattlePass/{}/BattlePassMainAnnounceWindow",
                  "Windows/BattlePass/{}/BattlePassAnnounceWindow"),
     ["trailpass:*/theme"]),

    (PICTURE, name, ["bankpurchases:*/picture"]),
    (PICTURE, inside("units/{}_preview"), ["units:@"]),
    (PICTURE, inside("characters/{}"), ["characters:@"]),
    (PICTURE, inside("crops/{}"), ["crops:*/field"]),
    (PICTURE, inside("crops/{}_st1", "crops/{}_st2", "crops/{}_st3", "crops/{}_st4"), ["crops:@"]),
    (PICTURE, inside("items/{}"), [
        "items:@", "configs/avatars:*/Id", f"{ROULETTE_PRIZES}/icon",
        *under("actionOffers:*", "coinsIcon", "bucksIcon"),
        *under(OFFER_STEPS, "coinsIconPath", "bucksIconPath"),
    ]),
    (PICTURE, inside("ui_icons/{}"), [
        "achievements:*/mission/icon", "smarttips:*/ImgKey", "tostNotifications:*/ViewParams/icon",
        "renovationstep:*/icon", "ratingevents:*/icon", "bigBuildingEvents:*/config/HudIcon",
        f"{NEWS}/submissionitems/*/iconkey",
        *under("notifications:*", "small_icon", "large_icon"),
    ]),
]
