"""The town can be played: nothing is asked of the player before it can be had, and work pays."""

import math
import unittest
from collections import Counter
from datetime import datetime, timedelta
from itertools import pairwise

from content_folder import CONTENT

from balance.builder.document import Balance

BALANCE = Balance(CONTENT / "balance")
ITEMS = {row["Id"]: row for row in BALANCE["configs/itembalance"]}
GOODS = {item: row for item, row in ITEMS.items() if "Power" in row}
UNIT_ROWS = BALANCE["configs/unitbalance"]
LEVELS = BALANCE["configs/levelsbalance"]
ORDER_CODES = {"P": "Plant", "Y": "Yard", "C": "Craft", "E": "Exotic"}


def quest_levels():
    """The level at which each quest opens at the earliest. The parts of a story wait for theirs."""
    return {
        entity["item"]: max(trigger["level"], *(int(c["value"]) for c in trigger["open"] if "value" in c), 0)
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


def total(field, level):
    """The sum of a field over every building that can stand at a level."""
    return sum(row.get(field, 0) for row in UNIT_ROWS if row["level"] <= level)


def ordered_goods(code, level):
    """What orders can ask for: of each building, as many of its earliest goods as its row has weights."""
    rows = {row["buildId"]: row for row in BALANCE["configs/orderpowerconfigs"] if row["minLevel"] <= level}
    goods = []
    for unit, row in rows.items():
        made = sorted((item for item in GOODS if GOODS[item]["Power"] == unit), key=opening_level)
        goods += [made[index] for index, _ in enumerate(row["weigthItems"].split(","))]
    return [item for item in goods if BALANCE["items"][item]["type"] == ORDER_CODES[code]]


class Town(unittest.TestCase):
    def assert_open(self, names, level):
        self.assertEqual([name for name in names if opening_level(name) > level], [], f"closed at level {level}")

    def test_each_good_can_be_made_at_the_level_where_it_opens(self):
        for item, row in GOODS.items():
            with self.subTest(item):
                ingredients = [name for _, name in amounts(row.get("receipt", ""))]
                self.assert_open([row["Power"], *ingredients], row["Level"])

    def test_making_a_good_pays_and_buying_it_to_sell_does_not(self):
        markup = float(BALANCE["constants"]["SupermarketOverpricedMultiplier"]["Value"])
        for item, row in GOODS.items():
            with self.subTest(item):
                base_cost = amounts(row["baseCost"])[0][0]
                cost = sum(count * price(name) for count, name in amounts(row.get("receipt", "")))
                self.assertGreater(amounts(row["out"])[0][0] * price(item), cost)
                if row["Power"] == "field":
                    self.assertGreater(price(item), base_cost)
                else:
                    self.assertGreater(base_cost * markup, price(item))

    def test_a_player_without_coins_can_still_sow(self):
        self.assertEqual((ITEMS["wheat"]["Level"], ITEMS["wheat"]["baseCost"]), (1, "0:coins"))

    def test_each_building_can_be_built_at_its_level(self):
        for row in UNIT_ROWS:
            with self.subTest(row["Id"], copy=row["Instance"]):
                self.assert_open([name for _, name in amounts(row.get("require", ""))], row["level"])
                self.assertLessEqual(row.get("requireCitizens", 0), total("citizens", row["level"]))

    def test_public_buildings_make_room_for_every_house(self):
        for row in LEVELS:
            self.assertLessEqual(total("citizens", row["level"]), total("maxCitizens", row["level"]), row["level"])

    def test_each_order_can_be_filled_and_fits_the_first_warehouse(self):
        capacity = BALANCE["configs/upgradestock"]["startCapacity"]
        for template in BALANCE["configs/ordertemplates"]:
            for row in LEVELS[template["minLevel"] - 1 : template["maxLevel"]]:
                with self.subTest(template["template"], level=row["level"]):
                    largest = 0
                    for share, code in amounts(template["template"]):
                        goods = ordered_goods(code, row["level"])
                        self.assertTrue(goods)
                        self.assert_open(goods, row["level"])
                        largest += math.ceil(share * row["averageOrder"] / min(map(price, goods)))
                    self.assertLessEqual(largest, capacity / 2)

    def test_customers_come_at_every_level_and_want_every_good_in_the_end(self):
        for kind, first in [("order", 1), ("citizenorder", 1), ("delivery", opening_level("s_delivery"))]:
            templates = [row for row in BALANCE["configs/ordertemplates"] if row["type"] == kind]
            for level in range(first, 100):
                self.assertTrue(any(row["minLevel"] <= level <= row["maxLevel"] for row in templates), (kind, level))
        for code, kind in ORDER_CODES.items():
            goods = [item for item in GOODS if BALANCE["items"][item]["type"] == kind]
            self.assertCountEqual(ordered_goods(code, len(LEVELS)), goods)

    def test_each_quest_opens_and_each_task_can_be_done_when_it_is_given(self):
        levels = quest_levels()
        self.assertCountEqual(levels, BALANCE["quests"])

        given = [(m, levels[key]) for key, quest in BALANCE["quests"].items() for m in quest["missions"]]
        given += [(task["mission"], task["LevelAvailable"]) for task in BALANCE["Dailytasks"].values()]
        given += [(task["mission"], task["level_start"]) for s in BALANCE["trailpass"].values() for task in s["tasks"]]
        for mission, level in given:
            with self.subTest(mission=mission["id"]):
                self.assert_open([target["item"].removesuffix("_open") for target in mission["target"]], level)

    def test_each_level_brings_two_quests_so_that_two_can_stay_open(self):
        opening = Counter(quest_levels().values())
        self.assertEqual([level for level in range(4, len(LEVELS) + 1) if opening[level] < 2], [])

    def test_no_quest_asks_for_a_building_that_may_stand_already(self):
        """A quest counts only from its level on, and a building that stands cannot be built again."""
        for trigger in BALANCE["triggers"].values():
            quests = [BALANCE["quests"][e["item"]] for e in trigger["entities"] if e["collection"] == "quests"]
            for mission in (m for quest in quests for m in quest["missions"] if m["event"] == "unit_built"):
                unit = mission["filter"][0]["value"]
                # The tutorial leaves no time to buy anything before level 2.
                since = trigger["level"] if trigger["level"] > 2 else 1
                copies = [row for row in UNIT_ROWS if row["Id"] == unit and since <= row["level"] <= trigger["level"]]
                self.assertGreaterEqual(len(copies), int(mission["value"]), mission["id"])
                self.assertTrue(mission["processWhenInvisible"], "it has to count while its quest is queued")

    def test_each_level_asks_more_and_opens_something(self):
        self.assertEqual([row["level"] for row in LEVELS], list(range(1, len(LEVELS) + 1)))
        opening = {row["level"] for row in UNIT_ROWS} | {row["Level"] for row in GOODS.values()}
        for lower, higher in pairwise(LEVELS):
            self.assertLess(lower["exp"], higher["exp"])
            self.assertLess(lower["averageOrder"], higher["averageOrder"])
            self.assertIn(higher["level"], opening)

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
            cost = sum(coins(unit.get("price", "")) for unit in needed if unit["level"] <= row["level"])
            self.assertGreater(earned, cost, row["level"])

    def test_later_copies_and_longer_waits_cost_more(self):
        for earlier, later in pairwise(UNIT_ROWS):
            if earlier["Id"] == later["Id"] and "price" in earlier:
                self.assertLess(amounts(earlier["price"])[0], amounts(later["price"])[0], later)

        table = [(int(seconds), cost) for seconds, cost in BALANCE["configs/speedupcost"].items()]
        for shorter, longer in pairwise(table):
            self.assertTrue(shorter[0] < longer[0] and shorter[1] < longer[1], longer)
        self.assertGreaterEqual(table[-1][0], max(row["time"] for row in UNIT_ROWS))

    def test_the_calendar_has_no_empty_week_and_no_event_runs_twice_at_once(self):
        ends = {}
        for run in sorted(BALANCE["events"].values(), key=lambda run: run["startdate"]):
            start, end = (datetime.fromisoformat(run[key]) for key in ("startdate", "enddate"))
            kind = run["event"][0]["collection"]
            self.assertLess(start, end)
            self.assertLessEqual(ends.get(kind, start), start, kind)
            self.assertLess(start - max(ends.values(), default=start), timedelta(weeks=1))
            ends[kind] = end


if __name__ == "__main__":
    unittest.main()
