"""The town can be played: nothing is asked of the player before it can be had, and work pays.

Whoever publishes a balance reads what fails here: `at` is the place of the entry, and a message tells of it in plain words."""

import functools
import math
import re
import statistics
import unittest
from collections import Counter, defaultdict
from datetime import datetime, timedelta
from itertools import pairwise

from content_folder import CONTENT

from balance.builder.document import Balance

BALANCE = Balance(CONTENT / "balance")
ITEMS = {row["Id"]: row for row in BALANCE["configs/itembalance"]}
GOODS = {item: row for item, row in ITEMS.items() if "Power" in row}
UNIT_ROWS = BALANCE["configs/unitbalance"]
LEVELS = BALANCE["configs/levelsbalance"]
# The levels after it bring only their rewards.
LAST_OPENING = max(row["level"] for row in [*UNIT_ROWS, *({"level": good["Level"]} for good in GOODS.values())])
ORDER_CODES = {"P": "Plant", "Y": "Yard", "C": "Craft", "E": "Exotic"}


def quest_levels():
    """The level at which each quest opens at the earliest. The parts of a story wait for theirs."""
    return {
        entity["item"]: max([trigger["level"], *(int(c["value"]) for c in trigger["open"] if c["event"] == "level_up" and "value" in c)])
        for trigger in BALANCE["triggers"].values()
        for entity in trigger["entities"]
        if entity["collection"] == "quests"
    }


def amounts(text):
    return [(float(entry.split(":")[0]), entry.split(":")[1]) for entry in text.split(",") if entry]


def price(item):
    return amounts(ITEMS[item]["stockCost"])[0][0]


def opening_level(item_or_unit):
    if item_or_unit in ITEMS:
        return ITEMS[item_or_unit]["Level"]
    return min(row["level"] for row in UNIT_ROWS if row["Id"] == item_or_unit)


def behaviours(unit):
    """Those of each of its states."""
    return [state["state"] for state in BALANCE["units"][unit].get("states", [])]


def copies_that_count(mission):
    """The rows of all that is built and that the filter of a "unit_built" lets pass."""
    for row in UNIT_ROWS:
        told = {"id": row["Id"], "type": BALANCE["units"][row["Id"]]["type"]}
        wanted = {rule["name"].lower(): rule["value"] for rule in mission.get("filter", [])}
        is_built = any(state.keys() & {"Build", "OpenBox"} for state in behaviours(row["Id"]))
        if is_built and all(told.get(name, value).lower() == value.lower() for name, value in wanted.items()):
            yield row


def total(field, level):
    """The sum of a field over every building that can stand at a level."""
    return sum(row.get(field, 0) for row in UNIT_ROWS if row["level"] <= level)


def ordered_codes(level):
    templates = [row["template"] for row in BALANCE["configs/ordertemplates"] if row["minLevel"] <= level <= row["maxLevel"]]
    return {code for template in templates for _, code in amounts(template)}


def ordered_goods(code, level):
    """What orders can ask for: of each building, as many of its earliest goods as its row has weights."""
    rows = {row["buildId"]: row for row in BALANCE["configs/orderpowerconfigs"] if row["minLevel"] <= level}
    goods = []
    for unit, row in rows.items():
        made = sorted((item for item in GOODS if GOODS[item]["Power"] == unit), key=opening_level)
        goods += [made[index] for index, _ in enumerate(row["weigthItems"].split(","))]
    return [item for item in goods if BALANCE["items"][item]["type"] == ORDER_CODES[code]]


def rewards():
    """What the player earns, in lists of the like: each reward, the level for which it is, and its place. What is sold is held
    against its price."""
    templates = BALANCE["configs/rewardstemplates"]
    sold = {pack.get("reward") for pack in BALANCE["configs/bank"]}
    won = {band["reward"] for fair in BALANCE["ratingevents"].values() for band in fair["Groups"]}
    events = ["questEvents:*/config/Rewards/*/Reward", "bigBuildingEvents:*/stages/*/Reward", "tops:*/Groups/*/reward"]
    levels = quest_levels()
    yield [(quest["reward"], levels[key], quest.place) for key, quest in BALANCE["quests"].items() if key in levels]
    yield [(row.get("reward", ""), row["level"], row.place) for row in UNIT_ROWS]
    yield [(row["reward"], row["level"], row.place) for row in LEVELS]
    yield [(task["reward"], task["LevelAvailable"], task.place) for task in BALANCE["Dailytasks"].values()]
    for paths in events, ["configs/collectionsconfig:*/reward"], ["configs/ordersbalance:*/reward"]:
        yield [(found.value, 1, found.place) for path in paths for found in BALANCE.find(path)]
    for part in slice(1), slice(1, 2), slice(2, None):  # Each stage gives far more than the one before it.
        yield [(stage["reward"], 1, stage.place) for achievement in BALANCE["achievements"].values() for stage in achievement["stages"][part]]
    yield [(row.get("mainItems", ""), 1, row.place) for row in templates if row["Id"] in won]
    yield [(row.get("mainItems", ""), 1, row.place) for row in templates if row["Id"] not in won | sold]
    yield [(f"{stage[f'{track}Count']}:{stage[f'{track}Material']}", 1, stage.place) for season in BALANCE["trailpass"].values()
           for stage in season["config"]["Rewards"] for track in ("free", "gold") if f"{track}Material" in stage]


def needs():
    """What is taken from the player: each item, and the levels from which and up to which it is."""
    mining = next(state["Mine"]["Mining"] for state in behaviours("mine") if "Mine" in state)
    post = next(state["TradingPost"] for state in behaviours("trading_post") if "TradingPost" in state)
    lasting = [
        *((name, row["Level"]) for row in GOODS.values() for _, name in amounts(row.get("receipt", ""))),
        *((feed["id"], opening_level(unit)) for feed in BALANCE["configs/feedbalance"] for unit in feed["unit"].split(",")),
        *((name, 1) for name in BALANCE["configs/upgradestock"]["require"]),
        *((name, opening_level("mine")) for work in mining for _, name in amounts(work["required"])),
        *((name, opening_level("trading_post")) for name in post["RewardAmounts"]["boostItems"]),
        *((name, row["level"]) for row in LEVELS for code in ordered_codes(row["level"]) for name in ordered_goods(code, row["level"])),
    ]
    for row in UNIT_ROWS:
        # Of some units the town may have any number.
        last = row["level"] if row["totalCount"] else math.inf
        yield from ((name, row["level"], last) for _, name in amounts(row.get("require", "")))
        if row["Id"] == "zone":
            yield "territory_ticket", row["level"], last
    yield from ((name, level, math.inf) for name, level in lasting)


@functools.cache
def span_of_needs(item):
    spans = [(first, last) for name, first, last in needs() if name == item]
    return min((first for first, _ in spans), default=math.inf), max((last for _, last in spans), default=0)


class Town(unittest.TestCase):
    def assert_open(self, names, level):
        closed = [f"{name} opens at level {opening_level(name)}" for name in names if opening_level(name) > level]
        self.assertFalse(closed, f"{', '.join(closed)}, and is needed at level {level}")

    def test_each_good_can_be_made_at_the_level_where_it_opens(self):
        for item, row in GOODS.items():
            with self.subTest(item, at=row.place):
                ingredients = [name for _, name in amounts(row.get("receipt", ""))]
                self.assert_open([row["Power"], *ingredients], row["Level"])

    def test_making_a_good_pays_and_buying_it_to_sell_does_not(self):
        # The best voucher lowers the store's prices by a fifth.
        markup = float(BALANCE["constants"]["SupermarketOverpricedMultiplier"]["Value"]) * 0.8
        for item, row in GOODS.items():
            with self.subTest(item, at=row.place):
                base_cost = amounts(row["baseCost"])[0][0]
                cost = sum(count * price(name) for count, name in amounts(row.get("receipt", "")))
                sold = amounts(row["out"])[0][0] * price(item)
                self.assertGreater(sold, cost, f"{item} sells for {sold:g} coins, and is made of goods for {cost:g}")
                if row["Power"] == "field":
                    self.assertGreater(price(item), base_cost, f"{item} sells for {price(item):g} coins, and takes {base_cost:g}")
                else:
                    self.assertGreater(base_cost * markup, price(item), f'{item} sells for {price(item):g} coins, and by its'
                                       f' "baseCost" of {base_cost:g} the store may ask less')

    def test_each_good_has_numbers_that_fit_together(self):
        """They tell the same worth in several ways. A slip of the finger makes one of them ten or a hundred times as much."""
        for item, row in GOODS.items():
            base, hard, made = (amounts(row[field])[0][0] for field in ("baseCost", "hardCost", "out"))
            with self.subTest(item, at=row.place):
                self.assertTrue(0.5 <= price(item) / row["xp"] <= 10, f"{item} sells for {price(item):g} coins, and other goods"
                                f" that bring {row['xp']} xp for about {2.2 * row['xp']:.0f}")
                self.assertLessEqual(base, 3 * price(item), f'{item} sells for {price(item):g} coins, and has a "baseCost" of {base:g}')
                self.assertLessEqual(hard, price(item), f"{item} costs {hard:g} banknotes, and sells for {price(item):g} coins")
                self.assertLess(made, 10, f"one run gives {made:g}")

    def test_customers_pay_a_little_more_than_goods_are_worth(self):
        for name, constant in BALANCE["constants"].items():
            if name.endswith("RewardMultiplier"):
                with self.subTest(name, at=constant.place):
                    self.assertLess(float(constant["Value"]), 5, f"they would pay {constant['Value']} times as much")

    def test_what_is_made_takes_time_and_other_goods(self):
        for item, row in GOODS.items():
            if row["Power"] != "field":
                with self.subTest(item, at=row.place):
                    self.assertEqual(bool(row["Time"]), "receipt" in row, f'{item} needs both a "Time" and a "receipt", or none')

    def test_nothing_is_gained_by_buying_and_selling_a_unit_again_and_again(self):
        """A purchase pays its reward once for each copy, but a building site each time."""
        factor = BALANCE["constants"]["UnitSellCostFactor"]
        with self.subTest(at=factor.place):
            self.assertLess(float(factor["Value"]), 1, f"what is sold brings {factor['Value']} times its price")
        for row in UNIT_ROWS:
            if BALANCE["units"][row["Id"]].get("isitsell") and any("Build" in state for state in behaviours(row["Id"])):
                with self.subTest(row["Id"], at=row.place):
                    self.assertNotIn("reward", row, 'what can be sold and has a building site has no "reward"')

    def test_what_has_a_building_site_is_paid_in_coins(self):
        for row in UNIT_ROWS:
            if row["time"] and "price" in row:
                with self.subTest(at=row.place):
                    self.assertEqual(amounts(row["price"])[0][1], "coins", f"it costs {row['price']}")

    def test_each_road_of_the_trading_post_is_worth_its_trip(self):
        """The mean cargo is worth 1.3 times the trip's coins, the bar that was sent along, and the cart's time."""
        # What a hive earns meanwhile, the slowest of the animals.
        honey = GOODS["honey"]
        coins_per_second = (price("honey") - price("bee_feed")) / honey["Time"]

        post = next(state["TradingPost"] for state in behaviours("trading_post") if "TradingPost" in state)
        for name, bar in zip(("empty", "iron", "silver", "golden"), post["RewardAmounts"]["boostItems"]):
            counts = [(least + int(most)) / 2 for least, most in amounts(post["RewardAmounts"][f"{name}Amount"])]
            for road in post["States"]:
                with self.subTest(road["stateName"], bar=bar, at=road.place):
                    cost = road["sendPrice"] + road["travelDuration"] * coins_per_second + (name != "empty" and price(bar))
                    cargo = zip(amounts(road["orders"][f"{name}Chance"]), counts, strict=True)
                    worth = sum(chance * count * price(item) for (chance, item), count in cargo)
                    self.assertGreaterEqual(worth, 1.3 * cost, f"with {name} it brings {worth:.0f} coins, and takes {cost:.0f}")

    def test_a_player_without_coins_can_still_sow(self):
        with self.subTest(at=ITEMS["wheat"].place):
            self.assertEqual((ITEMS["wheat"]["Level"], ITEMS["wheat"]["baseCost"]), (1, "0:coins"))

    def test_each_building_can_be_built_at_its_level(self):
        for row in UNIT_ROWS:
            with self.subTest(row["Id"], copy=row["Instance"], at=row.place):
                self.assert_open([name for _, name in amounts(row.get("require", ""))], row["level"])
                citizens = total("citizens", row["level"])
                self.assertLessEqual(row.get("requireCitizens", 0), citizens, f"level {row['level']} has {citizens} citizens")

    def test_public_buildings_make_room_for_every_house(self):
        for row in LEVELS:
            with self.subTest(at=row.place):
                citizens, room = (total(field, row["level"]) for field in ("citizens", "maxCitizens"))
                self.assertLessEqual(citizens, room, f"{citizens} citizens at level {row['level']}, and room for {room}")

    def test_each_order_can_be_filled_and_fits_the_first_warehouse(self):
        capacity = BALANCE["configs/upgradestock"]["startCapacity"]
        for template in BALANCE["configs/ordertemplates"]:
            for row in LEVELS[template["minLevel"] - 1 : template["maxLevel"]]:
                with self.subTest(template["template"], level=row["level"], at=template.place):
                    largest = 0
                    for share, code in amounts(template["template"]):
                        goods = ordered_goods(code, row["level"])
                        self.assertTrue(goods, f"nothing of {code} opens up to level {row['level']}")
                        self.assert_open(goods, row["level"])
                        largest += math.ceil(share * row["averageOrder"] / min(map(price, goods)))
                    self.assertLessEqual(largest, capacity / 2, f"it may ask for {largest} goods at level {row['level']}")

    def test_customers_come_at_every_level_and_want_every_good_in_the_end(self):
        for kind, first in [("order", 1), ("citizenorder", 1), ("delivery", opening_level("s_delivery"))]:
            templates = [row for row in BALANCE["configs/ordertemplates"] if row["type"] == kind]
            for level in range(first, 100):
                with self.subTest(at=templates[0].place):
                    self.assertTrue(any(row["minLevel"] <= level <= row["maxLevel"] for row in templates),
                                    f'no "{kind}" at level {level}')
        for code, kind in ORDER_CODES.items():
            ordered = ordered_goods(code, len(LEVELS))
            for item in (item for item in GOODS if BALANCE["items"][item]["type"] == kind):
                with self.subTest(at=GOODS[item].place):
                    self.assertEqual(ordered.count(item), 1, f"nobody orders {item}")

    def test_customers_of_the_first_levels_want_different_things_and_one_of_them_only_crops(self):
        """Those who wait together ask by different templates, as far as there are enough. The presets come before."""
        market = next(state["Market"] for state in behaviours("s_market") if "Market" in state)
        for level in range(3, 9):
            with self.subTest(level=level, at=BALANCE["configs/ordertemplates"][0].place):
                customers = [row["Count"] for row in market["ByLevelConfig"] if row["Level"] <= level][-1]
                templates = [
                    Counter(code for _, code in amounts(row["template"]))
                    for row in BALANCE["configs/ordertemplates"]
                    if row["type"] == "order" and row["minLevel"] <= level <= row["maxLevel"]
                ]
                self.assertEqual(len(templates), customers, f"{customers} wait at level {level}, for {len(templates)} templates")
                self.assertLessEqual(max(sum(templates, Counter()).values()), 2, f"three could want the same at level {level}")
                self.assertIn({"P": 1}, templates, f"none asks only for crops at level {level}")

    def test_whatever_is_made_or_brought_is_soon_needed_and_ever_after(self):
        for item, row in GOODS.items():
            with self.subTest(item, at=row.place):
                first, last = span_of_needs(item)
                self.assertLessEqual(first, row["Level"] + 3, f"{item} comes at level {row['Level']}, and is needed from {first}")
                self.assertEqual(last, math.inf, f"{item} is needed up to level {last} only")

    def test_land_tickets_come_only_while_there_is_land_to_clear(self):
        ticket = "territory_ticket"
        for row in LEVELS:
            if ticket in row["reward"]:
                with self.subTest(at=row.place):
                    self.assertLessEqual(row["level"], span_of_needs(ticket)[1])
        # These give again and again.
        for section in ("configs/rewardstemplates", "trailpass", "questEvents", "bigBuildingEvents", "Dailytaskrewards"):
            for found in BALANCE.find(f"{section}:*"):
                with self.subTest(at=found.place):
                    self.assertNotIn(ticket, str(found.value), "it gives land tickets again and again")

    def test_a_building_of_the_whole_town_pays_as_much_at_every_level(self):
        """Its rewards are plain lists. Coins would lose their worth, which grows with the orders."""
        for found in BALANCE.find("bigBuildingEvents:*/stages"):
            with self.subTest(at=found.place):
                self.assertNotIn("coins", str(found.value), "a stage gives coins")

    def test_each_quest_opens_and_each_task_can_be_done_when_it_is_given(self):
        levels = quest_levels()
        for found in BALANCE.find("quests:@"):
            with self.subTest(at=found.place):
                self.assertIn(found.value, levels, f"no trigger opens quest {found.value}")

        given = [(m, levels[key]) for key, quest in BALANCE["quests"].items() if key in levels for m in quest["missions"]]
        given += [(task["mission"], task["LevelAvailable"]) for task in BALANCE["Dailytasks"].values()]
        given += [(task["mission"], task["level_start"]) for s in BALANCE["trailpass"].values() for task in s["tasks"]]
        for mission, level in given:
            with self.subTest(mission=mission["id"], at=mission.place):
                self.assert_open([target["item"].removesuffix("_open") for target in mission["target"]], level)

    def test_each_level_brings_two_quests_so_that_two_can_stay_open(self):
        opening = Counter(quest_levels().values())
        for row in LEVELS[3:LAST_OPENING]:
            with self.subTest(at=row.place):
                self.assertGreaterEqual(opening[row["level"]], 2, f"{opening[row['level']]} open at level {row['level']}")

    def test_the_fourth_place_is_free_when_a_new_building_wants_it(self):
        """Of the type `Mechanics` one quest is open at a time."""
        levels, taken = quest_levels(), {}
        for quest, row in BALANCE["quests"].items():
            if row["type"] == "Mechanics":
                with self.subTest(at=row.place):
                    self.assertNotIn(levels[quest], taken, f"quest {taken.get(levels[quest])} wants it at the same level")
                taken[levels[quest]] = quest

    def test_a_quest_pays_as_much_as_two_to_sixteen_customers_of_its_level(self):
        for quest, level in quest_levels().items():
            with self.subTest(quest, at=BALANCE["quests"][quest].place):
                coins = sum(count for count, item in amounts(BALANCE["quests"][quest]["reward"]) if item == "coins")
                order = LEVELS[level - 1]["averageOrder"]
                self.assertTrue(2 <= coins / order <= 16, f"it pays {coins:g} coins, and a customer of level {level} {order}")

    def test_no_reward_has_a_nought_too_many(self):
        """Only a restore would take it back."""
        for entries in rewards():
            given = [(*entry.split(":"), level, place) for text, level, place in entries for entry in re.split("[,/]", text) if entry]
            sizes = defaultdict(list)
            for count, item, level, place in given:
                most = float(count.split("-")[-1])
                # Coins and experience grow with the orders. Of all else, two are as usual as one.
                size = most / LEVELS[max(level, 1) - 1]["averageOrder"] if item in ("coins", "xp") else max(most, 2)
                sizes[item].append((size, count, place))
            for item, found in sizes.items():
                usual = statistics.median(size for size, *_ in found)
                for size, count, place in found:
                    with self.subTest(at=place):
                        self.assertLess(size, 10 * usual, f"it gives {count} {item}, {size / usual:.0f} times as much as others like it")

    def test_no_quest_asks_for_a_building_that_may_stand_already(self):
        """A quest counts only from its level on, and a building that stands cannot be built again. Of several, one is new at that
        level, and the rest at the next one at the latest."""
        for trigger in BALANCE["triggers"].values():
            quests = [BALANCE["quests"][e["item"]] for e in trigger["entities"] if e["collection"] == "quests"]
            for mission in (m for quest in quests for m in quest["missions"] if m["event"] == "unit_built"):
                # The tutorial leaves no time to buy anything before level 2.
                since = trigger["level"] if trigger["level"] > 2 else 1
                levels = [row["level"] for row in copies_that_count(mission) if since <= row["level"] <= trigger["level"] + 1]
                with self.subTest(mission["id"], at=mission.place):
                    self.assertLessEqual(min(levels, default=math.inf), trigger["level"], "none that it counts can be new by then")
                    self.assertGreaterEqual(len(levels), int(mission["value"]), f"only {len(levels)} that it counts can be new in time")
                    self.assertTrue(mission["processWhenInvisible"], "it has to count while its quest is queued")

    def test_each_level_asks_more_and_opens_something(self):
        self.assertEqual([row["level"] for row in LEVELS], list(range(1, len(LEVELS) + 1)))
        opening = {row["level"] for row in UNIT_ROWS} | {row["Level"] for row in GOODS.values()}
        for lower, higher in pairwise(LEVELS[:LAST_OPENING]):
            with self.subTest(at=higher.place):
                self.assertLess(lower["exp"], higher["exp"], "it takes no more experience than the level before")
                self.assertLess(lower["averageOrder"], higher["averageOrder"], "orders are no larger than at the level before")
                self.assertIn(higher["level"], opening, f"nothing opens at level {higher['level']}")

    def test_rewards_of_levels_go_on_growing_when_nothing_opens_any_more(self):
        self.assertGreaterEqual(len(LEVELS), 2 * LAST_OPENING)
        for lower, higher in pairwise(LEVELS):
            with self.subTest(at=higher.place):
                self.assertLess(*(amounts(row["reward"])[0][0] for row in (lower, higher)))

    def test_the_orders_that_bring_a_level_pay_for_its_buildings(self):
        def coins(text):
            return sum(count for count, name in amounts(text) if name == "coins")

        def multiplier(name):
            return float(BALANCE["constants"][f"MarketOrder{name}RewardMultiplier"]["Value"])

        worst_good = min(price(item) / row["xp"] for item, row in GOODS.items())
        coins_per_xp = worst_good * multiplier("Coins") / multiplier("Experience")
        # Decorations are what a player saves up for.
        needed = [unit for unit in UNIT_ROWS if BALANCE["units"][unit["Id"]]["type"] not in ("Decor", "Skin")]
        earned = 0
        for row in LEVELS:
            earned += row["exp"] * coins_per_xp + coins(row["reward"])
            open_units = [unit for unit in needed if unit["level"] <= row["level"]]
            cost = sum(coins(unit.get("price", "")) for unit in open_units)
            if earned <= cost:
                with self.subTest(at=max(open_units, key=lambda unit: coins(unit.get("price", ""))).place):
                    self.fail(f"up to level {row['level']} all cost {cost:.0f} coins, this the most, and {earned:.0f} are earned")
                break

    def test_later_copies_and_longer_waits_cost_more(self):
        for earlier, later in pairwise(UNIT_ROWS):
            if earlier["Id"] == later["Id"] and "price" in earlier:
                with self.subTest(at=later.place):
                    self.assertLess(amounts(earlier["price"])[0], amounts(later["price"])[0],
                                    f"it costs {later['price']}, and the copy before {earlier['price']}")

        table = [(int(found.value), BALANCE["configs/speedupcost"][found.value], found.place)
                 for found in BALANCE.find("configs/speedupcost:@")]
        for shorter, longer in pairwise(table):
            with self.subTest(at=longer[2]):
                self.assertTrue(shorter[0] < longer[0] and shorter[1] < longer[1], "the time before takes as much")
        for time, place in [*((row["time"], row.place) for row in UNIT_ROWS), *((row["Time"], row.place) for row in GOODS.values())]:
            with self.subTest(at=place):
                self.assertLessEqual(time, table[-1][0], "no price is known for so long a wait")

    def test_a_renovation_takes_a_busy_player_about_two_of_its_three_weeks(self):
        # The patient player earns some ten points in twenty minutes, after hours of rest. Busy is who comes three times a day.
        points_a_day = 30
        steps = BALANCE["renovationstep"]
        for event in BALANCE["renovationevents"].values():
            open_steps, done = {event["first_step"]}, set()
            while open_steps:
                step = open_steps.pop()
                done.add(step)
                open_steps |= {link["related_renovationstep_id"] for link in steps[str(step)]["child_steps"]} - done
            with self.subTest(at=event.place):
                self.assertEqual(len(done), event["stages"][-1]["steps"], "its last stage asks for another number of steps")
                purse = int(BALANCE["constants"]["MaxRenovationPoints"]["Value"])
                self.assertLessEqual(max(steps[str(step)]["points"] for step in done), purse, "no purse holds enough for a step")
                days = sum(steps[str(step)]["points"] for step in done) / points_a_day
                self.assertTrue(11 <= days <= 16, f"it takes {days:.0f} days")

    def test_the_calendar_has_no_empty_week_and_no_event_runs_twice_at_once(self):
        ends = {}
        for run in sorted(BALANCE["events"].values(), key=lambda run: run["startdate"]):
            start, end = (datetime.fromisoformat(run[key]) for key in ("startdate", "enddate"))
            kind, event = run["event"][0]["collection"], run["event"][0]["item"]
            # A place that waits for another may open in the same weeks.
            if kind == "renovationevents" and BALANCE[kind][str(event)]["required_event"]:
                kind += str(event)
            with self.subTest(at=run.place):
                self.assertLess(start, end)
                self.assertLessEqual(ends.get(kind, start), start, "the run before it goes on")
                self.assertLess(start - max(ends.values(), default=start), timedelta(weeks=1), "nothing runs in the week before")
            ends[kind] = end

    def test_the_pumpkin_tower_is_built_each_october_and_never_else(self):
        tower = {"collection": "bigbuildingevents", "item": 3}
        built = {run["startdate"][:7]: run for run in BALANCE["events"].values() if tower in run["event"]}
        for run in BALANCE["events"].values():
            month = run["startdate"][:7]
            with self.subTest(at=run.place):
                self.assertEqual(month in built, month.endswith("-10"), f"in {month}")
                self.assertTrue(tower not in run["event"] or built[month] is run, f"it is built twice in {month}")


if __name__ == "__main__":
    unittest.main()
