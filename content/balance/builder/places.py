"""Counts what has places, on the screen or in another list. What has none is never shown, and may hold the player fast."""

from collections import defaultdict
from collections.abc import Callable
from itertools import pairwise
from math import inf
from typing import NamedTuple

from balance.builder.forms import names, weights
from balance.builder.rules import LAST_REWARD_OF_SEASON, OFFER_STEPS, behaviour
from pipeline.source import ContentError, Source


def _members(value):
    """Those of a list, of a section or of a text such as "0.3:Y,0.7:C". A number stands for so many."""
    if isinstance(value, dict):
        return [*value.values()]
    if isinstance(value, list):
        return value
    return range(int(value)) if str(value).isdecimal() else value.split(",")


def _goods(offer):
    return _members(offer["Reward"])


def _prizes(roulette):
    return [prize for segment in roulette["Segments"] for prize in segment["Items"]]


class Counted(NamedTuple):
    """Its places are those that a view names in a list, so whoever adds one there need not come here. A number stands where the
    view would show any, but has no room for more."""

    what: str
    path: str
    # In braces stands what the counted entry says.
    view: str
    places: str | int
    # An empty place would be a fault as well.
    fills_all: bool = False
    members: Callable = _members


PLACES = [
    Counted("crates of a truck", "configs/ordertemplates:*/type=delivery/template", "Windows/Depot/Line", "boxes"),
    Counted("crates of a truck", "configs/ordersbalance:*/Type=delivery/receipt", "Windows/Depot/Line", "boxes"),
    Counted("trucks", *behaviour("Delivery", "ActorsConfig"), "Windows/DeliveryWindow", "lineControllers"),
    Counted("ships", *behaviour("Port", "ActorsConfig"), "Windows/PortWindow", "lineControllers"),
    Counted("goods of a customer", "configs/ordertemplates:*/type=order/template", "Windows/MarketWindow", 3),
    Counted("goods of a customer", "configs/ordersbalance:*/Type=order/receipt", "Windows/MarketWindow", 3),
    Counted("goods of a citizen", "configs/ordertemplates:*/type=citizenorder/template", "Windows/CitizenOrderWindow", 1),
    Counted("goods of a citizen", "configs/ordersbalance:*/Type=citizenorder/receipt", "Windows/CitizenOrderWindow", 1),
    Counted("goods of a road", *behaviour("TradingPost", "States/*/orders/*"), "Windows/TradingPost/OrderViewWindow", 3),
    Counted("crates of a ship", *behaviour("Port", "ActorsConfig/*/MinCount"), "Windows/Port/Line", "boxes"),
    Counted("packs of a good", "configs/itempack:*/items", "Windows/BuyItemPackWindow", 3),
    Counted("goods for a booster", "boosters:*/price", "Windows/Boosters/BoostersWindow", 2, members=lambda price: price.split(";")),
    Counted("rewards of an achievement's stage", "achievements:*/stages/*/reward", "Windows/ProfileWindow", 2),
    Counted("rewards of a collection", "configs/collectionsconfig:*/reward", "Windows/Museum/Collection", "_stars"),
    Counted("missions of a quest", "quests:*/missions", "Hud/Buttons/Quest", "_missionBacks"),
    Counted("tasks of a day", "Dailytaskrewards:*/DayTask/value", "Windows/DailyTasksWindow", "_taskViews"),
    Counted("days in a row", "Dailytaskrewards:*/WeekTask/value", "Quests/WeekGoal", 5, True),
    Counted("rewards for days in a row", "Dailytaskrewards:*/rewardsweek", "Quests/WeekGoal", 5),

    Counted("prizes of the wheel", *behaviour("LuckyWheel", "Reward"), "Windows/FortuneWheelWindow", "_sectors", True),
    Counted("prizes of a roulette", "prizeRoulette:*", "{window}", "_prizeItems", True, _prizes),
    Counted("chips of the river game", *behaviour("RiverStation", "ChipRewards"), "Windows/Minigame2048/Minigame2048Window",
            "_legend", True),
    Counted("kinds of chests", *behaviour("MysteryChest", "Rewards"), "Windows/MysteryChestWindow", "_chests", True),
    Counted("kinds of chests", *behaviour("MysteryChest", "Locales"), "Windows/MysteryChestWindow", "_chests", True),
    Counted("towns on the trail", "trailpoints:", "ExtraLocation/HalvynTrailLocation", "_points", True),

    Counted("goods on a card", "actionOffers:*", "{lookScheme}", "_slots", True, _goods),
    Counted("goods on a card", OFFER_STEPS, "{lookScheme}", "_slots", True, _goods),
    Counted("cards of an offer", "actions:*", "{windowView}", "_layouts", members=lambda action: action["actionOffers"]),

    Counted("goods of a gift", "gifts:*/gift", "Windows/GiftFromAdminWindow", 4),
    Counted("steps of a chain of gifts", "unlimited_offers:*", "Windows/{windowView}", "_placementPoints",
            members=lambda chain: chain["offer_rewards"]),

    Counted("tasks of a season at a time", "trailpass:*/config/AmountOfTasks/*", "Windows/BattlePass/Pieces/DailyTasks", "tasks"),
    Counted("golden extras of a season", "trailpass:*/benefits", "Windows/BattlePass/Valley/Advantages", "_content"),
    Counted("tasks of a quest event", "questEvents:*/tasks", "Windows/QuestEvent/LanternsQuestEventWindow", 5),
    Counted("chests of a quest event", "questEvents:*", "Windows/QuestEvent/{theme}QuestEventWindow", "_rewardBoxes", True,
            lambda event: event["config"]["Rewards"]),
    Counted("stages of a task", "questEvents:*/tasks/*/stages", "Windows/QuestEvent/Parts/Card", "_stars"),
    Counted("stages of a renovation", "renovationevents:*/stages", "Renovation/Window", "rewardButtons"),
    Counted("looks of a step", "renovationstep:*/config/Skins", "Renovation/Step", "_skins", True),
    Counted("stages of a big building", "bigBuildingEvents:*/stages", "Windows/BigBuilding/TowerMainBuildingEventWindow", 5),
    Counted("goods of an order", "configs/ordersbalance:*/Type=bigbuildingevents/receipt", "Windows/BigBuilding/Parts/Order",
            "_required"),
    Counted("steps in the news of an event", "configs/newsevents:EventNewsItemParams/*/submissionitems", "Windows/News/Card",
            "_eventTaskList", True),
]


# What each stage takes.
STAGES = {
    "trailpass:*/config/Rewards": "points", "challengeevents:*/rewards": "points", "achievements:*/stages": "points",
    "questEvents:*/tasks/*/stages": "points", "questEvents:*/config/Rewards": "Points", "bigBuildingEvents:*/stages": "Points",
    "renovationevents:*/stages": "steps",
}

# So many feeds and places stand side by side in the window of a farm. It shows two feeds at a time.
ROOM_OF_FARM = 8

# The behaviours that move a unit on to another state.
MOVES_ON = {"UnlockOnLevel", "PayAndBuild", "Build", "BuildReward", "OpenBox"}

# What goes with a cart of the trading post, in the order of its lists of chances and amounts.
BOOSTS = ["empty", "iron", "silver", "gold"]


def faults_of_places(balance, views):
    """One "file:line: message" for each list that does not fit its places. `views` has the file of each view. All names in the
    balance must have been checked."""
    yield from _lists_without_room(balance, views)
    yield from _unpriced_places(balance)
    yield from _wide_farms(balance)
    yield from _unfit_orders_of_big_buildings(balance)
    yield from _missing_states(balance)
    yield from _unreachable_stages(balance)
    yield from _unreachable_chests(balance)
    yield from _stages_in_disorder(balance)
    yield from _steps_without_place(balance, views)
    yield from _unfit_stages_of_seasons(balance)
    yield from _uneven_roads(balance)
    yield from _roads_to_nowhere(balance, views)
    yield from _packs_off_the_counter(balance, views)


def _lists_without_room(balance, views):
    for row in PLACES:
        for found in balance.find(row.path):
            try:
                members = row.members(found.value)
            except (ContentError, KeyError):
                continue  # What is missing or misspelt is left to the game's records, which name it.
            view = row.view.format_map(found.value) if "{" in row.view else row.view
            places = row.places if isinstance(row.places, int) else _places_in(views, view, row.places)
            if len(members) > places or row.fills_all and len(members) < places:
                place = getattr(members[-1], "place", found.place) if members else found.place
                yield f"{place}: there are {len(members)} {row.what}, but the game has {places} {_places(places)} for them"


def _places(number):
    return "place" if number == 1 else "places"


def _places_in(views, key, field):
    """What no template names has room for any number."""
    named = _named_in(views, key, field)
    return inf if named is None else len(named)


def _named_in(views, key, field):
    """A template has what it does not say itself from the one that it uses."""
    template = Source(views[key]).value
    for component in template.values():
        if isinstance(component, dict) and field in component:
            return component[field]
    return _named_in(views, template["use"], field) if "use" in template else None


def _unpriced_places(balance):
    """A farm shows the price of its next place."""
    for found in balance.find("units:*/states/*/state/FeedAnimals"):
        for_sale = found.value.get("MaxSlotCount", 0) - found.value.get("StartSlotCount", 0)
        if any(len(prices) < for_sale for prices in found.value["SlotsPrice"]):
            yield f'{found.place}: {for_sale} places are for sale here, so each list of "SlotsPrice" needs {for_sale} prices'


def _wide_farms(balance):
    for unit_id in balance["units"]:
        feeds = min(sum(unit_id in names(row["unit"]) for row in balance["configs/feedbalance"]), 2)
        for found in balance.find(f"units:{unit_id}/states/*/state/FeedAnimals/MaxSlotCount"):
            if found.value > ROOM_OF_FARM - feeds:
                yield f"{found.place}: there are {found.value} places, but the window has room for {ROOM_OF_FARM - feeds}"


def _unfit_orders_of_big_buildings(balance):
    """Where the game can make no order, the building never rises."""
    for found in balance.find("bigBuildingEvents:*/config"):
        types, counts = found.value["ItemTypeChance"], found.value["ItemCountSettings"]
        if len(types) < 2:
            yield f'{found.place}: an order has two goods, so "ItemTypeChance" names two types at least'
        # Crops take the place of what the player cannot make yet.
        for missing in {*types, "P"} - {each["ItemType"] for each in counts}:
            yield f'{found.place}: "ItemCountSettings" lacks the type "{missing}"'
        for each in counts:
            if len(each["PosibleCounts"]) < len(each["TimeValues"]):
                yield f'{each.place}: each of the "TimeValues" needs its "PosibleCounts"'


def _missing_states(balance):
    """A building that cannot go on begins anew, whatever was paid for it."""
    for unit in balance["units"].values():
        states = unit.get("states", [])
        for index, state in enumerate(states):
            for key in state["state"].keys() & MOVES_ON:
                settings = state["state"][key]
                if (target := settings.get("GoTo", index + 1)) >= len(states):
                    yield f'{settings.place}: "{key}" leads to state {target}, but the last one is {len(states) - 1}'


def _unreachable_stages(balance):
    """The building is won with the last stage of its renovation."""
    for key, event in balance["renovationevents"].items():
        steps = _steps_of(balance, event)
        for found in balance.find(f"renovationevents:{key}/stages/*/steps"):
            if found.value > len(steps):
                yield f"{found.place}: this stage takes {found.value} steps, but the renovation has {len(steps)}"


def _unreachable_chests(balance):
    for event in balance["questEvents"].values():
        brought = sum(stage["reward"] for task in event["tasks"] for stage in task.get("stages", []))
        for chest in event["config"]["Rewards"]:
            if chest["Points"] > brought:
                yield f'{chest.place}: this chest takes {chest["Points"]} points, but all tasks together bring {brought}'


def _stages_in_disorder(balance):
    """Who has enough for a stage has it for all before, so the game counts them from the first."""
    for path, measure in STAGES.items():
        for found in balance.find(path):
            for earlier, later in pairwise(found.value):
                if later[measure] <= earlier[measure]:
                    yield f"{later.place}: this stage takes {later[measure]} {measure.lower()}, and the one before it {earlier[measure]}"


def _steps_of(balance, renovation):
    steps, ahead = set(), {renovation["first_step"]}
    while ahead:
        steps |= ahead
        links = [link for step in ahead for link in balance["renovationstep"][str(step)]["child_steps"]]
        ahead = {link["related_renovationstep_id"] for link in links} - steps
    return steps


def _steps_without_place(balance, views):
    """The window of a renovation does not open for a step that its place lacks."""
    for event in balance["renovationevents"].values():
        view = f"Renovation/{event['prefab']}"
        for step in map(str, _steps_of(balance, event)):
            if step not in _named_in(views, view, "steps"):
                yield f'{balance["renovationstep"][step].place}: "{view}" has no place for step {step}'


def _unfit_stages_of_seasons(balance):
    """The track shows a free reward and a golden one for each stage, and at its end a large free one alone."""
    for found in balance.find("trailpass:*/config/Rewards"):
        for stage in found.value[:-1]:
            if not all(stage.keys() & {f"{track}Template", f"{track}Material"} for track in ("free", "gold")):
                yield f"{stage.place}: each stage but the last has a free reward and a golden one"
        for last in found.value[-1:]:
            if last.get("freeTemplate") != LAST_REWARD_OF_SEASON or last.keys() & {"goldTemplate", "goldMaterial"}:
                yield f'{last.place}: the last stage has "freeTemplate": "{LAST_REWARD_OF_SEASON}", and no golden reward'


def _uneven_roads(balance):
    """The trading post reads its lists side by side: what stands at one place in each belongs together."""
    for found in balance.find("units:*/states/*/state/TradingPost/RewardAmounts/boostItems"):
        if found.value != BOOSTS:
            yield f'{found.place}: the boosts are {", ".join(BOOSTS)}, in this order'
    for post in balance.find("units:*/states/*/state/TradingPost"):
        amounts = [_members(text) for key, text in post.value["RewardAmounts"].items() if key != "boostItems"]
        for orders in (road["orders"] for road in post.value["States"]):
            goods = [weights(chances) for chances in orders.values()]
            if any(names != goods[0] for names in goods):
                yield f"{orders.place}: all lists of a road have the same goods in the same order"
            if any(len(each) < len(goods[0]) for each in amounts):
                yield f'{orders.place}: {len(goods[0])} goods need as many amounts in each list of "RewardAmounts"'


def _roads_to_nowhere(balance, views):
    towns = [town["Id"] for town in _named_in(views, "ExtraLocation/TradingPostLocation", "_statesData")]
    for found in balance.find("units:*/states/*/state/TradingPost/States/*/stateName"):
        if found.value not in towns:
            yield f'{found.place}: the map of the trading post has no "{found.value}"'


def _packs_off_the_counter(balance, views):
    """The bank shows the first packs of each kind. One behind them comes when another may not be bought again."""
    pages = [Source(views[f"Windows/Bank/{page}BankWindow"]).value for page in ("Main", "Extended")]
    counters = [counter for page in pages for counter in _counters_of(page)]
    lasting = defaultdict(list)
    for pack in balance["bankpurchases"].values():
        if not pack["available_to_buy"]:
            lasting[pack["currencyType"], pack["type"]].append(pack)
    for (_, kind), packs in lasting.items():
        room = max((each["_maxContentCount"] for each in counters if kind in each["_typeContent"]), default=0)
        if len(packs) > room:
            yield (f'{packs[-1].place}: there are {len(packs)} packs of the type "{kind}", but the bank has {room} '
                   f"{_places(room)} for them")


def _counters_of(template):
    if "BankOfferContainer" in template:
        yield template["BankOfferContainer"]
    for child in template.get("children", []):
        yield from _counters_of(child)
