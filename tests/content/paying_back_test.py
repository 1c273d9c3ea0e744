"""What is sold for its effect pays back for a player who uses it well, at every level at which it can be bought."""

import unittest

from town_test import BALANCE, GOODS, LEVELS, UNIT_ROWS, amounts, opening_level, price
from values import TEMPLATES, bought_with, coins_for_a_banknote, from_level, settings_of, worth_of, worth_of_template

# A busy player keeps everything going for half of a booster's time.
USED = 0.5
# Somebody who waits for a rich vein has saved up so many of each tool.
DIGS_WITH_EACH_TOOL = 2
# Nobody comes back every few minutes, so quicker goods gain nothing from being quicker still.
SHORTEST_WAIT = 600


def coins_of(text):
    return sum(count * (1 if item == "coins" else price(item)) for count, item in amounts(text))


def copies(unit, level):
    return sum(row["level"] <= level for row in UNIT_ROWS if row["Id"] == unit)


def coins_a_second(unit, level):
    """Of the good that pays best there, in all copies of the building."""
    goods = [row for row in GOODS.values() if row["Power"] == unit and row["Level"] <= level and row["Time"] >= SHORTEST_WAIT]
    gains = [(coins_of(row["out"]) - coins_of(row.get("receipt", row["baseCost"]))) / row["Time"] for row in goods]
    return copies(unit, level) * max(gains, default=0)


def speed_up_cost(seconds):
    costs = BALANCE["configs/speedupcost"]
    return next((cost for limit, cost in costs.items() if int(limit) >= seconds), max(costs.values()))


def spared_by_a_restock(level):
    """By its lots, for somebody who would else pay for these goods in hard currency. Those that open orders lack come on
    top."""
    store = settings_of("Commerce")["Rules"]
    markup = float(BALANCE["constants"]["SupermarketOverpricedMultiplier"]["Value"])
    spared = 0
    for tier in range(5):
        goods = [item for item, row in GOODS.items() if row["Tier"] == tier and row["Level"] <= level]
        rule = store.get(f"RandomTier{tier}Rule")
        if rule and goods:
            largest = min(rule["ItemsCountMultiplier"] * LEVELS[level - 1]["fields"], rule["ItemsMaxCount"])
            each = [worth_of(1, item, level) - price(item) * markup / coins_for_a_banknote(level) for item in goods]
            spared += (1 + largest) / 2 * sum(each) / len(each)
    return spared


def gains_of_boosters(level):
    """In coins, over the whole time of each."""
    time = {name: booster["duration"] * USED for name, booster in BALANCE["boosters"].items()}
    strength = {name: booster["modifier"] for name, booster in BALANCE["boosters"].items()}
    won = {name: time[name] * (1 / strength[name] - 1) for name in time}
    made = {unit: coins_a_second(unit, level) for unit in {row["Power"] for row in GOODS.values()}}
    farms = [unit for unit in made if unit.startswith("p_")]
    workshops = [unit for unit in made if "Craft" in str(BALANCE["units"][unit].get("states"))]

    delivery = settings_of("Delivery")
    travel = (delivery["LateSellsTravelTimeMin"] + delivery["LateSellsTravelTimeMax"]) / 2
    trucks_a_second = copies("s_delivery", level) / travel
    material = min(price(item) for item, row in GOODS.items() if row["Power"] == "s_delivery")
    ores = [item for dig in settings_of("Mine")["Mining"] for _, item in amounts(dig["mainItems"])]
    longest = max(row["time"] for row in UNIT_ROWS if row["level"] <= level)
    banknote = coins_for_a_banknote(level)
    return {
        "fertilizer": won["fertilizer"] * LEVELS[level - 1]["fields"] * made["field"] / copies("field", level),
        "farmer": won["farmer"] * settings_of("FeedAnimals")["StartSlotCount"] * sum(made[unit] for unit in farms),
        "craftTimeBooster": won["craftTimeBooster"] * sum(made[unit] for unit in workshops),
        "foundryBooster": won["foundryBooster"] * made["c_foundry"],
        "buildingTimeBooster": speed_up_cost(longest * (1 - strength["buildingTimeBooster"])) * banknote,
        "portTimeBooster": won["portTimeBooster"] * trucks_a_second * delivery["ActorsConfig"][0]["MinCount"] * material,
        "exchange": time["exchange"] * trucks_a_second * strength["exchange"] * material,
        "merchantTimeBooster": won["merchantTimeBooster"] / settings_of("Commerce")["SecondsToUpdate"]
        * spared_by_a_restock(level) * banknote,
        "miningBooster": DIGS_WITH_EACH_TOOL * strength["miningBooster"] * sum(map(price, ores)),
        "friend": (strength["friend"] - 1) * worth_of_template("friend_gift", level) * banknote,
    }


class PayingBack(unittest.TestCase):
    def test_each_booster_pays_back(self):
        for name, booster in BALANCE["boosters"].items():
            cost = booster["price"].replace(";", ",")
            sold_from = max(map(opening_level, ["s_laboratory", *(ingot for _, ingot in amounts(cost))]))
            with self.subTest(name, at=booster.place):
                for level in from_level(sold_from):
                    coins, gain = coins_of(cost), gains_of_boosters(level)[name]
                    self.assertLess(coins, gain, f"it costs {coins:.0f} coins, and brings {gain:.0f} at level {level}")

    def test_a_restock_of_the_store_pays_back(self):
        cost = speed_up_cost(settings_of("Commerce")["SecondsToUpdate"])
        with self.subTest(at=BALANCE["units"]["s_mall"].place):
            for level in from_level(opening_level("s_mall")):
                spared = spared_by_a_restock(level)
                self.assertLess(cost, spared, f"it costs {cost} banknotes, and spares {spared:.1f} at level {level}")

    def test_a_spin_of_the_wheel_pays_back(self):
        wheel = settings_of("LuckyWheel")
        chances = [sum(map(int, prize["Chance"].split("-"))) for prize in wheel["Reward"]]
        for level in from_level(opening_level("lucky_shot")):
            won = [worth_of_template(prize["Reward"], level) for prize in wheel["Reward"]]
            average = sum(chance * prize for chance, prize in zip(chances, won)) / sum(chances)
            with self.subTest(at=wheel.place):
                self.assertLessEqual(worth_of(1, wheel["TicketID"], level), average, f"at level {level}")

    def test_the_golden_track_of_a_season_pays_back(self):
        """It has to be earned as well, so it gives half as much again as the bank would for that money."""
        for season in BALANCE["trailpass"].values():
            for level in from_level(season["level"]):
                won = 0
                for step in season["config"]["Rewards"]:
                    if "goldTemplate" in step:
                        won += worth_of_template(step["goldTemplate"], level)
                    elif "goldMaterial" in step:
                        won += worth_of(step["goldCount"], step["goldMaterial"], level)
                bought = bought_with(season["price"], "bucks")
                with self.subTest(at=season.place):
                    self.assertLess(1.5 * bought, won, f"its price buys {bought:.0f} banknotes, and it gives the worth of {won:.0f} at"
                                    f" level {level}")

    def test_the_free_chests_of_the_river_bring_the_keys_for_the_others_twice(self):
        deck = BALANCE["configs/mysterychest"]["RandomChestList"]
        draws = [draw.split("/") for draw in TEMPLATES["chest_free"]["mainItems"].split(",")]
        keys = deck.count("free") * sum(draw.count("1:shell_key") / len(draw) for draw in draws)
        self.assertGreaterEqual(keys, 2 * (deck.count("key") + 2 * deck.count("key2")))
        self.assertNotIn("ads", deck)


if __name__ == "__main__":
    unittest.main()
