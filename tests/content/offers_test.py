"""No offer cheats, at any level at which it is sold: each holds at least what its price, and the discount that it claims,
would buy elsewhere, and nothing that its buyer has no use for."""

import unittest
from typing import NamedTuple

from town_test import BALANCE, amounts, opening_level, span_of_needs
from values import BANK, TEMPLATES, bought_with, from_level, plain_packs, worth

# What no building, recipe or order takes, and the unit that has to be open for it.
OPENED_BY = {"coins": None, "bucks": None, "ticket_ambar": None, "qv_ticket": "s_market", "lucky_coin": "lucky_shot"}


class Sale(NamedTuple):
    name: str
    levels: range
    is_paid_in_money: bool
    price: float
    discount: float
    reward: str
    grows_from: int


def levels_of(text):
    """ "5-0-0" is one level, "7-10-0" a range, and "0-0-9" all from there on."""
    first, last, since = map(int, text.split("-"))
    return range(first, (last or first) + 1) if first else from_level(since)


def offer_sales():
    for action in BALANCE["actions"].values():
        extra = [action["redeemReward"]] if "redeemReward" in action else []
        for name in action["actionOffers"] + extra:
            offer = BALANCE["actionOffers"][name]
            yield Sale(name, levels_of(action["level"]), offer["PurchsingMethod"] == "RealPayment", offer["Price"],
                       offer["Discount"], offer["Reward"], offer.get("RewardGrowsFrom", 0))
    for chain in BALANCE["unlimited_offers"].values():
        for step in chain["offer_rewards"]:
            yield Sale(step["id"], levels_of(chain["level"]), step["purchasing_Method"] == "RealPayment", step["price"],
                       0, step["Reward"], step.get("RewardGrowsFrom", 0))


def bank_sales():
    for name, template in BANK.items():
        card = BALANCE["bankpurchases"][name]
        yield Sale(name, from_level(card["level"]), True, card["price"], card["discount"], template["mainItems"],
                   template.get("growsFrom", 0))


def roulette_prizes():
    for roulette in BALANCE["prizeRoulette"].values():
        for prize in (prize for segment in roulette["Segments"] for prize in segment["Items"]):
            yield Sale(prize["rewardKey"], from_level(roulette["Level"]), False, prize["Price"], 0, prize["mainItems"],
                       prize.get("growsFrom", 0))


def levels_of_use(item):
    """From which level on, and up to which, the player needs it. One may buy a level ahead."""
    if item == "shell_key":
        return from_level(BALANCE["configs/mysterychest"]["StartLevel"])
    if item in OPENED_BY:
        return from_level(opening_level(OPENED_BY[item]) if OPENED_BY[item] else 1)
    first, last = span_of_needs(item)
    return [level for level in from_level(1) if first - 1 <= level <= last + 1]


class Offers(unittest.TestCase):
    def test_whoever_buys_has_a_use_for_it(self):
        for sale in [*offer_sales(), *bank_sales(), *roulette_prizes()]:
            for item in {item for _, item in amounts(sale.reward)} - BALANCE["units"].keys():
                useless = set(sale.levels) - set(levels_of_use(item))
                self.assertEqual(useless, set(), f"{sale.name} sells {item} to these levels")

    def test_each_offer_step_and_set_holds_what_it_claims(self):
        plain = tuple(f"{currency}_" for currency in ("bucks", "coins"))
        for sale in [*offer_sales(), *(sale for sale in bank_sales() if not sale.name.startswith(plain))]:
            price = bought_with(sale.price, "bucks") if sale.is_paid_in_money else sale.price
            for level in sale.levels:
                value = worth(sale.reward, level, sale.grows_from) * (1 - sale.discount / 100)
                self.assertLessEqual(price, value + 0.01, (sale.name, level))

    def test_a_whole_roulette_gives_more_than_it_takes(self):
        for name, roulette in BALANCE["prizeRoulette"].items():
            prizes = [prize for segment in roulette["Segments"] for prize in segment["Items"]]
            for level in from_level(roulette["Level"]):
                won = sum(worth(prize["mainItems"], level, prize.get("growsFrom", 0)) for prize in prizes)
                self.assertLessEqual(sum(prize["Price"] for prize in prizes), won, (name, level))

    def test_a_larger_pack_is_never_the_worse_buy(self):
        shelves = {currency: plain_packs(currency) for currency in ("bucks", "coins")}
        for item, pack in BALANCE["configs/itempack"].items():
            shelves[item] = [(int(price), count) for count, price in amounts(pack["items"])]
        for name, packs in shelves.items():
            rates = [amount / price for price, amount in packs]
            self.assertEqual(rates, sorted(rates), name)

    def test_coins_keep_their_worth_as_the_town_grows(self):
        """Only the presents of the first days are never given to a larger town."""
        rewards = [(row["Id"], row.get("mainItems", ""), row.get("growsFrom")) for row in TEMPLATES.values()]
        rewards += [(sale.name, sale.reward, sale.grows_from) for sale in [*offer_sales(), *roulette_prizes()]]
        for name, reward, grows_from in rewards:
            if ":coins" in reward and not name.startswith("bonus_first"):
                self.assertTrue(grows_from, name)


if __name__ == "__main__":
    unittest.main()
