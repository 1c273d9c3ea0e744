"""No offer cheats: each holds at least what its price, and the discount that it claims, would buy elsewhere."""

import unittest

from town_test import BALANCE, ITEMS, amounts

TEMPLATES = {row["Id"]: row for row in BALANCE["configs/rewardstemplates"]}
BANK = {
    row["id"]: (BALANCE["bankpurchases"][row["id"]], TEMPLATES[row["reward"]]["mainItems"])
    for row in BALANCE["configs/bank"]
    if row["id"] in BALANCE["bankpurchases"]
}


def plain_packs(currency):
    """The bank's packs of one currency as (money, amount), the cheapest first."""
    return sorted((card["price"], amounts(reward)[0][0]) for name, (card, reward) in BANK.items() if name.startswith(currency))


def bought_with(money, currency):
    """What money buys at the best rate among the packs that it can afford."""
    packs = plain_packs(currency)
    return money * max(amount / price for price, amount in packs if price <= max(money, packs[0][0]))


def worth(reward):
    """In hard currency. What is sold nowhere, such as a ticket, counts as nothing."""
    prices = {item: amounts(row["hardCost"])[0][0] for item, row in ITEMS.items() if "hardCost" in row}
    prices |= {"bucks": 1, "coins": bought_with(1, "bucks") / bought_with(1, "coins")}
    return sum(count * prices.get(item, 0) for count, item in amounts(reward))


class Offers(unittest.TestCase):
    def assert_fair(self, name, method, price, discount, reward):
        bucks = bought_with(price, "bucks") if method == "RealPayment" else price
        self.assertLessEqual(bucks, worth(reward) * (1 - discount / 100), name)

    def test_each_offer_and_step_holds_what_it_claims(self):
        for name, offer in BALANCE["actionOffers"].items():
            self.assert_fair(name, offer["PurchsingMethod"], offer["Price"], offer["Discount"], offer["Reward"])
        for chain in BALANCE["unlimited_offers"].values():
            for step in chain["offer_rewards"]:
                self.assert_fair(step["id"], step["purchasing_Method"], step["price"], 0, step["Reward"])
        for name, (card, reward) in BANK.items():
            if card["discount"]:
                self.assert_fair(name, "RealPayment", card["price"], card["discount"], reward)

    def test_a_whole_roulette_gives_more_than_it_takes(self):
        for name, roulette in BALANCE["prizeRoulette"].items():
            prizes = [prize for segment in roulette["Segments"] for prize in segment["Items"]]
            paid = sum(prize["Price"] for prize in prizes)
            self.assert_fair(name, "BuyForBucks", paid, 0, ",".join(prize["mainItems"] for prize in prizes))

    def test_a_larger_pack_is_never_the_worse_buy(self):
        shelves = {currency: plain_packs(currency) for currency in ("bucks", "coins")}
        for item, pack in BALANCE["configs/itempack"].items():
            shelves[item] = [(int(price), count) for count, price in amounts(pack["items"])]
        for name, packs in shelves.items():
            rates = [amount / price for price, amount in packs]
            self.assertEqual(rates, sorted(rates), name)


if __name__ == "__main__":
    unittest.main()
