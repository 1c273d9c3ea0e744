"""The ways in which a value can hold names. Each form gives the names, or raises ValueError."""

import re

# Several times what any entry needs. The game counts to two thousand times as much.
MOST = 1_000_000


def name(value):
    """The value itself, such as "wheat" or 12."""
    return [str(value)]


def name_or(nothing):
    """The form of a name for which one value means none: name_or(0)."""
    return lambda value: [] if value == nothing else name(value)


def names(value):
    """Names between commas: "p_coop,p_cowshed"."""
    return str(value).split(",")


def counts(value):
    """Whole amounts: "5:wheat,10:coins"."""
    return _amounts(value, ",", r"\d+")


def counts_or_none(value):
    return counts(value) if value else []


def amount(value):
    """One whole amount: "5:wheat". There is room for one alone, on a button or in a legend."""
    ids = counts(value)
    if len(ids) > 1:
        raise ValueError(f'"{value}" has {len(ids)} things, and only one can be shown')
    return ids


def booster_price(value):
    """Whole amounts between semicolons: "2:iron;1:gold"."""
    return _amounts(value, ";", r"\d+")


def weights(value):
    """Amounts that may have a fraction: "0.4:log,1:rope"."""
    return _amounts(value, ",", r"\d+(\.\d+)?")


def only(currency, form):
    """The form of a price for which the game takes one currency alone: only("coins", amount)."""
    def read(value):
        ids = form(value)
        if ids != [currency]:
            raise ValueError(f'"{value}" has to be in {currency}')
        return ids
    return read


def draws(value):
    """Amounts with ranges and alternatives: "2:milk,1-3:egg/2:cheese"."""
    for least, most in re.findall(r"(\d+)-(\d+):", str(value)):
        if int(least) > int(most):
            raise ValueError(f'the range "{least}-{most}" begins with the larger number')
    return _amounts(value, "[,/]", r"\d+(-\d+)?")


def offer_levels(value):
    """One level, a first and a last one, or those from a level on: "5-0-0", "3-10-0", "0-0-7"."""
    if not re.fullmatch(r"[1-9]\d*-\d+-0|0-0-\d+", str(value)):
        raise ValueError(f'cannot read "{value}" as levels such as "5-0-0", "3-10-0" or "0-0-7"')
    return [level for level in value.split("-") if level != "0"]


def link(value):
    """{"collection": "quests", "item": 3}, which names "quests/3"."""
    if not isinstance(value, dict) or not {"collection", "item"} <= value.keys():
        raise ValueError('a link needs "collection" and "item"')
    return [f"{value['collection']}/{value['item']}"]


def mission_target(value):
    """A link; but the item "zone_open" stands for any land that is for sale."""
    entries = link(value)
    return [] if value["item"] == "zone_open" else entries


def inside(*patterns):
    """The form of an id from which the game derives other names: inside("quest:title:{}")."""
    return lambda value: [pattern.format(value) for pattern in patterns]


def _amounts(value, separator, number):
    ids = []
    for entry in re.split(separator, str(value)):
        match = re.fullmatch(rf"{number}:(?P<id>\w+)", entry)
        if not match:
            raise ValueError(f'cannot read "{entry}" as an amount, a colon and an id')
        if max(map(float, entry.split(":")[0].split("-"))) > MOST:
            raise ValueError(f'"{entry}" is too much: the most is {MOST}')
        ids.append(match["id"])
    return ids
