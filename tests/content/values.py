"""What a reward is worth at a level, in hard currency, by the prices of the game itself."""

from town_test import BALANCE, ITEMS, LEVELS, amounts

TEMPLATES = {row["Id"]: row for row in BALANCE["configs/rewardstemplates"]}
BANK = {row["id"]: TEMPLATES[row["reward"]] for row in BALANCE["configs/bank"] if row["id"] in BALANCE["bankpurchases"]}
DYNAMIC_GOODS = ("Plant", "Yard", "Craft")


def from_level(level):
    return range(max(level, 1), len(LEVELS) + 1)


def settings_of(behaviour):
    """Of the one unit that has the behaviour."""
    states = (state.get("state", {}) for unit in BALANCE["units"].values() for state in unit.get("states", []))
    return next(state[behaviour] for state in states if behaviour in state)


def plain_packs(currency):
    """The bank's packs of one currency as (money, amount), the cheapest first."""
    cards = BALANCE["bankpurchases"]
    packs = [(cards[name]["price"], pack["mainItems"]) for name, pack in BANK.items() if name.startswith(currency)]
    return sorted((price, amounts(reward)[0][0]) for price, reward in packs)


def bought_with(money, currency):
    """What money buys at the best rate among the packs that it can afford."""
    packs = plain_packs(currency)
    return money * max(amount / price for price, amount in packs if price <= max(money, packs[0][0]))


def pay_growth(named_for, level):
    """How many times the coins that a reward names it gives at a level."""
    return max(LEVELS[level - 1]["averageOrder"] / LEVELS[named_for - 1]["averageOrder"], 1) if named_for else 1


def coins_for_a_banknote(level):
    growth = pay_growth(TEMPLATES["bank_coins_1"].get("growsFrom", 0), level)
    return bought_with(1, "coins") / bought_with(1, "bucks") * growth


def tidied(count, level):
    """Rewards grow from level 15 on, and are rounded then."""
    step = 5 if count <= 100 else 10 if count <= 500 else 25 if count <= 1000 else 50
    return (count + step // 2) // step * step or count if level >= 15 else count


def worth_of(count, item, level, grows_from=0):
    """What is sold nowhere, such as a ticket, counts as nothing."""
    if item == "coins":
        return count * pay_growth(grows_from, level) / coins_for_a_banknote(level)
    return count * (1 if item == "bucks" else amounts(ITEMS.get(item, {}).get("hardCost", "0:bucks"))[0][0])


def worth(reward, level, grows_from=0, draws=()):
    """On average, where it names ranges and alternatives."""
    total = 0
    for position, entry in enumerate(reward.split(",") if reward else []):
        drawn = []
        for count, item in (one.split(":") for one in entry.split("/")):
            ends = [int(end) for end in count.split("-")]
            counts = [tidied(one, level) for one in range(ends[0], ends[-1] + 1)]
            drawn.append(worth_of(sum(counts) / len(counts), item, level, grows_from))
        total += sum(drawn) / len(drawn) * (draws[position] if draws else 1)
    return total


def worth_of_template(name, level):
    template = TEMPLATES[name]
    draws = [int(count) for count in template.get("elementsDropRate", "").split(",") if count]
    total = worth(template.get("mainItems"), level, template.get("growsFrom", 0))
    total += worth(template.get("customItems"), level, draws=draws)
    kinds = set(template.get("type", "").split("/")) & set(DYNAMIC_GOODS)
    if kinds:
        open_goods = [item for item, row in ITEMS.items()
                      if 1 <= row["Level"] < level and BALANCE["items"][item]["type"] in kinds]
        ends = [int(end) for end in template["count"].split("-")]
        total += sum(worth_of(1, item, level) for item in open_goods) / len(open_goods) * (ends[0] + ends[-1]) / 2
    return total
