"""Plays the first three levels on paper: what lessons and quests bring pays for all that they ask for."""

from collections import Counter

LAST_LEVEL = 3


def faults_of_first_levels(balance):
    """One "file:line: message" for each thing that is lacking where a lesson or quest asks for it."""
    player = _Player(balance)
    for lesson in _opened_by(balance, "tutorials", 1):
        for found in balance.find(f"tutorials:{lesson}/script/*"):
            try:
                yield from (f"{found.place}: {fault}" for fault in player.follow(found.value))
            except TypeError:
                yield f"{found.place}: a setting of this step is of the wrong kind"
    for quest in _opened_by(balance, "quests", LAST_LEVEL):
        place = next(balance.find(f"quests:{quest}")).place
        yield from (f"{place}: {fault}" for fault in player.finish(quest))
    *_, row = (found for found in balance.find("configs/levelsbalance:*") if found.value["level"] <= LAST_LEVEL)
    yield from (f"{row.place}: {fault}" for fault in player.rise())


def _opened_by(balance, section, level):
    return [entity["item"] for trigger in balance["triggers"].values() if trigger["level"] <= level
            for entity in trigger["entities"] if entity["collection"] == section]


def _amounts(text):
    pairs = (entry.split(":") for entry in text.split(",") if entry)
    return Counter({name: int(count) for count, name in pairs})


class _Player:
    """Does only what the game asks for. What harvests bring besides their crop is left out."""

    def __init__(self, balance):
        self._balance = balance
        self._has = _amounts(balance["constants"]["StartItems"]["Value"])
        self._level = 1
        self._standing, self._built, self._done = Counter(), Counter(), set()
        self._orders = {
            "order": [found.value for found in balance.find("units:*/states/*/state/Market/StartOrderIds/*")],
            "citizenorder": [*balance["configs/citizenorder"]["StartOrderIds"]],
        }
        # What the lesson had tapped last.
        self._quest = self._unit = None

    def follow(self, step):
        config = step.get("config", {})
        if step["command"] == "OpenLevelUpWindowCommand":
            yield from self.rise()
        if step["command"] == "CheckTownCommand":
            self._standing.setdefault(config.get("unitId"), config.get("count", 1) - 1)
            wanted, reached = config.get("materials", {}).get("xp", 0), self._has["xp"] + self._next("order")["xp"]
            if wanted > reached:
                yield f"it waits for {wanted} xp, but the next customer leads to {reached}"
        for name in config.get("names", []):
            yield from self._tap(config.get("window"), name)

    def _tap(self, window, name):
        if (window, name) == ("MarketWindow", "Sell"):
            self._sell("order")
        elif window == "ShopContentWindow":
            self._unit = name
        elif (window, name) == ("UnitManageWindow", "Accept"):
            yield from self._build(self._unit)
        elif name.startswith("Quest "):
            self._quest = name.removeprefix("Quest ")
        elif (window, name) == ("RewardChestWindow", "Collect"):
            yield from self.finish(self._quest)

    def finish(self, quest):
        if quest in self._done:
            return
        self._done.add(quest)
        before = self._built.total()
        for mission in self._balance["quests"][quest]["missions"]:
            if mission["event"] == "unit_built":
                unit = next((rule["value"] for rule in mission.get("filter", []) if rule["name"].lower() == "id"), None)
                built = self._built[unit] if unit else self._built.total() - before
                for _ in range(int(mission["value"]) - built):
                    yield from self._build(unit or self._cheapest_building())
            elif mission["event"] == "citizen_order_sell":
                self._sell("citizenorder")
        self._has += _amounts(self._balance["quests"][quest]["reward"])

    def rise(self):
        yield from self._pay("xp", self._row(self._level)["exp"], f"level {self._level + 1}")
        self._level += 1
        self._has += _amounts(self._row(self._level)["reward"])

    def _cheapest_building(self):
        rows = [row for row in self._balance["configs/unitbalance"] if row["time"] and row["level"] <= self._level
                and row["Instance"] == self._standing[row["Id"]] + 1 and "price" in row]
        return min(rows, key=lambda row: _amounts(row["price"])["coins"], default={"Id": "building"})["Id"]

    def _build(self, unit):
        self._standing[unit] += 1
        self._built[unit] += 1
        row = next((row for row in self._balance["configs/unitbalance"]
                    if (row["Id"], row["Instance"]) == (unit, self._standing[unit])), None)
        if row is None:
            yield f'there is no further "{unit}"'
            return
        for currency, price in _amounts(row.get("price", "")).items():
            yield from self._pay(currency, price, f'"{unit}"')
        self._has += _amounts(row.get("reward", ""))

    def _pay(self, currency, price, purpose):
        if self._has[currency] < price:
            yield f"{purpose} takes {price} {currency}, but the game has led to {self._has[currency]} by then"
        self._has[currency] -= price

    def _sell(self, kind):
        self._has += self._next(kind)
        self._orders[kind] = self._orders[kind][1:]

    def _next(self, kind):
        return next((_amounts(order["reward"]) for order in self._balance["configs/ordersbalance"]
                     if order["Type"] == kind and order["Id"] in self._orders[kind][:1]), Counter())

    def _row(self, level):
        return self._balance["configs/levelsbalance"][level - 1]
