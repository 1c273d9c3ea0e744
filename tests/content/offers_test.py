"""No offer cheats, at any level at which it is sold: each holds at least what its price, and the discount that it claims,
would buy elsewhere, and nothing that its buyer has no use for."""

import unittest
from itertools import pairwise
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
    place: str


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
                       offer["Discount"], offer["Reward"], offer.get("RewardGrowsFrom", 0), offer.place)
    for chain in BALANCE["unlimited_offers"].values():
        for step in chain["offer_rewards"]:
            yield Sale(step["id"], levels_of(chain["level"]), step["purchasing_Method"] == "RealPayment", step["price"],
                       0, step["Reward"], step.get("RewardGrowsFrom", 0), step.place)


def bank_sales():
    for name, template in BANK.items():
        card = BALANCE["bankpurchases"][name]
        yield Sale(name, from_level(card["level"]), True, card["price"], card["discount"], template["mainItems"],
                   template.get("growsFrom", 0), template.place)


def roulette_prizes():
    for roulette in BALANCE["prizeRoulette"].values():
        for prize in (prize for segment in roulette["Segments"] for prize in segment["Items"]):
            yield Sale(prize["rewardKey"], from_level(roulette["Level"]), False, prize["Price"], 0, prize["mainItems"],
                       prize.get("growsFrom", 0), prize.place)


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
                with self.subTest(at=sale.place):
                    self.assertFalse(useless, f"at level {min(useless, default=0)} nobody needs {item}")

    def test_each_offer_step_and_set_holds_what_it_claims(self):
        plain = tuple(f"{currency}_" for currency in ("bucks", "coins"))
        for sale in [*offer_sales(), *(sale for sale in bank_sales() if not sale.name.startswith(plain))]:
            price = bought_with(sale.price, "bucks") if sale.is_paid_in_money else sale.price
            with self.subTest(at=sale.place):
                for level in sale.levels:
                    value = worth(sale.reward, level, sale.grows_from) * (1 - sale.discount / 100)
                    self.assertLessEqual(price, value + 0.01, f"{sale.name} costs what brings {price:.0f} banknotes elsewhere, and"
                                         f" less its discount it is worth {value:.0f} at level {level}")
                    if price:
                        self.assertLess(value, 5 * price, f"{sale.name} costs what brings {price:.0f} banknotes elsewhere, and"
                                        f" even less its discount it is worth {value:.0f} at level {level}")

    def test_a_whole_roulette_gives_more_than_it_takes(self):
        for name, roulette in BALANCE["prizeRoulette"].items():
            prizes = [prize for segment in roulette["Segments"] for prize in segment["Items"]]
            for level in from_level(roulette["Level"]):
                won = sum(worth(prize["mainItems"], level, prize.get("growsFrom", 0)) for prize in prizes)
                taken = sum(prize["Price"] for prize in prizes)
                with self.subTest(name, at=roulette.place):
                    self.assertLessEqual(taken, won, f"it takes {taken} banknotes, and gives {won:.0f} at level {level}")

    def test_no_gift_to_all_players_is_worth_more_than_the_largest_pack(self):
        largest = max(amount for _, amount in plain_packs("bucks"))
        first = BALANCE["constants"]["StartItems"]
        for present, place in [(first["Value"], first.place), *((gift.get("gift", ""), gift.place) for gift in BALANCE["gifts"].values())]:
            with self.subTest(at=place):
                self.assertLessEqual(worth(present, 1), largest, f"{present} is worth more than {largest:g} banknotes")

    def test_a_larger_pack_is_a_somewhat_better_buy(self):
        shelves = [(BALANCE["bankpurchases"].place, plain_packs(currency)) for currency in ("bucks", "coins")]
        shelves += [(pack.place, [(int(price), count) for count, price in amounts(pack["items"])])
                    for pack in BALANCE["configs/itempack"].values()]
        for place, packs in shelves:
            for (price, amount), (higher, larger) in pairwise(packs):
                with self.subTest(at=place):
                    self.assertTrue(1 <= larger / higher / (amount / price) <= 3, f"{larger:g} for {higher}, and {amount:g} for {price}")

    def test_coins_keep_their_worth_as_the_town_grows(self):
        """Only the presents of the first days are never given to a larger town."""
        rewards = [(row["Id"], row.get("mainItems", ""), row.get("growsFrom"), row.place) for row in TEMPLATES.values()]
        rewards += [(sale.name, sale.reward, sale.grows_from, sale.place) for sale in [*offer_sales(), *roulette_prizes()]]
        for name, reward, grows_from, place in rewards:
            if ":coins" in reward and not name.startswith("bonus_first"):
                with self.subTest(at=place):
                    self.assertTrue(grows_from, f"{name} does not say from which level its coins grow")


if __name__ == "__main__":
    unittest.main()
