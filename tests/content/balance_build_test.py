"""The balance is joined into the document that the game reads, and a mistake names its file and line."""

import json
import shutil
import subprocess
import tempfile
import unittest
from pathlib import Path

from content_folder import CONTENT

from balance import build
from balance.builder import rules
from balance.builder.document import Balance
from pipeline import publishing
from pipeline.source import ContentError

# File, what is replaced, its replacement, and the message expected for that line.
MISTAKES = [
    ("configs/itembalance", "1:flour,2:egg", "1:flour,2:eg", 'unknown item "eg"'),
    ("configs/itembalance", "1:flour,2:egg", "1:flour,egg", 'cannot read "egg"'),
    ("configs/itembalance", "1:flour,2:egg", "1:flour, 2:egg", 'cannot read " 2:egg"'),
    ("configs/itembalance", '"c_dairy"', '"c_diary"', 'unknown unit "c_diary"'),
    ("configs/rewardstemplates", "1:axe/1:saw", "1:axe/1-2:sow", 'unknown item or unit "sow"'),
    ("configs/rewardstemplates", '"dig_empty"', '"coins_small"', 'reward template "coins_small" is already given'),
    ("configs/dailybonuses", '"chest_gold"', '"chest_tin"', 'unknown reward template "chest_tin"'),
    ("units", "6:iron_ore", "6:tin_ore", 'unknown item "tin_ore"'),
    ("units", '"ut:ttl:d_oak"', '"ut:ttl:d_elm"', 'unknown text key "ut:ttl:d_elm"'),
    ("units", '"d_pine": {', '"d_oak": {', 'the key "d_oak" is given twice'),
    ("units", '"StartOrderIds": [1, 2, 3, 4', '"StartOrderIds": [99, 4', 'unknown preset order "order/99"'),
    ("units", '"Field": {}', '"Feild": {}', 'unknown behaviour "Feild"'),
    ("units", '"MaxSlotCount"', '"MaxSlots"', 'unknown key "MaxSlots"; did you mean "MaxSlotCount"?'),
    ("units", '"type": "Farming"', '"type": "Farmng"', 'expected a name such as "Farming", found "Farmng"'),
    ("units", '"PaddockWindow/FarmCowWindow"', '"FarmCowWindow"', 'unknown view "Windows/FarmCowWindow"'),
    ("configs/orderpowerconfigs", '"2,2,2,3"', '"2,2,3"', '"c_bakery" makes 4 goods at level 18, so it needs 4 weights'),
    ("configs/orderpowerconfigs", '{"minLevel": 20, "buildId": "c_dairy", "cardCount": 2, "weigthItems": "2,2,3"}',
     '{"minLevel": 19, "buildId": "c_dairy", "cardCount": 2, "weigthItems": "2,3"}',
     'nobody orders what "c_dairy" makes from level 20 on'),
    ("configs/unitbalance", '"price"', '"prise"', 'unknown key "prise"; did you mean "price"?'),
    ("configs/unitbalance", '"Id"', '"Ib"', 'it lacks "Id"'),
    ("configs/itembalance", '"receipt"', '"recipt"', 'unknown key "recipt"; did you mean "receipt"?'),
    ("offers/actionOffers", '"Reward"', '"Rewrd"', 'unknown key "Rewrd"; did you mean "Reward"?'),
    ("quests/quests", '"CUMULATIVE"', '"CUMULATVE"', 'expected a name such as "CUMULATIVE", found "CUMULATVE"'),
    ("configs/unitbalance", '"time": 60', '"time": "6O"', '"time" is a number elsewhere, and a text here: "6O"'),
    ("configs/levelsbalance", '"level": 1,', '"level": "1",', '"level" is a number elsewhere, and a text here: "1"'),
    ("configs/levelsbalance", '"level": 21,', '"level": 20,', 'level "20" is already given'),
    ("configs/unitbalance", '"level": 11,', '"level": 110,', 'unknown level "110"'),
    ("configs/unitbalance", '"Instance": 2', '"Instance": 4', '"p_coop" has copy 4 where copy 2 is due'),
    ("offers/actions", '"0-0-5"', '"5"', 'cannot read "5" as levels such as "5-0-0"'),
    ("configs/rewardstemplates", '"40-80:', '"80-40:', 'the range "80-40" begins with the larger number'),
    ("quests/quests", '"value": "3"', '"value": "three"', 'the "value" of a mission is a whole number, and not "three"'),
    ("quests/quests", '"market_order_sell"', '"unit_built"', 'a mission of "unit_built" cannot be skipped for a price'),
    ("quests/quests", '[{"name": "ID", "value": "wheat"}]', '{"name": "ID"}', '"filter" is a list elsewhere, and an object here'),
    ("configs/itembalance", '"1:flour,2:egg"', '["1:flour", "2:egg"]', '"receipt" is a text elsewhere, and a list here'),
    ("configs/levelsbalance", '"exp": 25', '"exp": null', '"exp" is null'),
    ("offers/paymentSegments", '{"minValue": 5, "maxValue": 19.99}', "5", 'the entry "medium" is no object'),
    ("events/ratingevents", '"roomsize": 20', '"roomsize": [20]', "expected a number"),
    ("configs/speedupcost", '"60"', '"6O"', "this key does not fit here"),
    ("configs/unitbalance", '"time": 60', '"time": -60', '"time" cannot be negative: -60'),
    ("events/events", '"2027-01-05T08:00:00Z"', '"06.01.2027"', 'expected a date, found "06.01.2027"'),
    ("events/events", '"startdate": "2026-12-15T08:00:00Z", ', "", 'it lacks "startdate"'),
    ("events/events", '[{"collection": "ratingevents", "item": 1}]', "[]", 'the run "5" is of no event'),
    ("events/events", '"enddate": "2026-12-28', '"enddate": "2025-12-28', 'the run "1" ends before it begins'),
    ("events/events", '"startdate": "2026-12-28', '"startdate": "2026-12-27',
     'the run "7" begins while "1", of the same kind, goes on'),
    ("items", '"corn": {', '"maize": {', 'unknown item balance row "maize"'),
    ("quests/quests", '"2": {', '"99": {', 'unknown text key "quest:title:99"'),
    ("quests/quests", '"dialog": 104', '"dialog": 999', 'unknown dialog "999"'),
    ("quests/quests", '"unit_built"', '"unit_bilt"', 'unknown event "unit_bilt"'),
    ("quests/quests", '"field_gathered"', '"market_order_sell"',
     'the event "market_order_sell" has no parameter "ID"'),
    ("events/events", '"questevents", "item": 1', '"questevents", "item": 77', 'unknown entry "questevents/77"'),
    ("events/ratingevents", '"endplace": 20', '"endplace": 19', "place 20 wins nothing"),
    ("events/trailpass", '"goldMaterial": "s_nameplate_gold"', '"goldMaterial": "s_nameplate_good"',
     'unknown item or unit "s_nameplate_good"'),
    ("events/trailpass", '"10": {"goldMaterial"', '"99": {"goldMaterial"', "the list that this changes has no element 99"),
    ("events/ratingevents", '"like": "1"', '"like": "7"', 'there is no entry "7" before this one'),
    ("events/challengeevents", '"chest_gold"', '"chest_silver"', '"chest_silver" is already the reward of an earlier stage'),
    ("events/challengeevents", '"feed_complete"', '"craft_complete"', 'unknown event that pays points "craft_complete"'),
    ("events/challengeevents", '"Farmyard"', '"Farmyrd"', 'unknown view "Windows/FarmyrdChallengeEventWindow"'),
    ("events/trailpass", '"2": {"like": "1", ', '"2": {"like": "1", "theme": "", ', 'the event lacks "theme"'),
    ("events/trailpass", '"Valley"', '"Vally"', 'unknown view "Windows/BattlePass/Vally/BattlePassWindow"'),
    ("events/bigBuildingEvents", '"Currency": "bucks", "Price": 45', '"Currency": "bucks", "Price": 5',
     '"e_lantern_tree" costs "45:bucks" where it is bought'),
    ("configs/rewardstemplates", "1:delivery_ticket", "1:renovation_xp",
     '"renovation_xp" can neither be used, sold nor built with'),
    ("guidance/smarttips", '"seedling"', '"weed"', 'unknown picture "ui_icons/weed"'),
    ("guidance/tutorials", '"h_cottage", "count": 2', '"h_cottage", "count": [2]', "a setting of this step is of the wrong kind"),
    ("offers/actionOffers", '"Actions/Look4"', '"Actions/Lock4"', 'unknown view "Actions/Lock4"'),
    ("offers/actions", '"Actions/Icons/LevelTen"', '"Actions/Icons/LevelTwo"', 'unknown view "Actions/Icons/LevelTwo"'),
    ("offers/unlimited_offers", '"a_lot_of_bucks"', '"a_lot_of_buck"', 'unknown picture "items/a_lot_of_buck"'),
    ("configs/dailybonuses", '"tools"', '"tool"', 'unknown view "Quests/BonusDay/tool"'),
    ("configs/dailybonuses", '"regular", "Number": 3', '"regulr", "Number": 3', 'the daily bonus has no day 3 of "regulr"'),
    ("configs/dailybonuses", '"Number": 15', '"Number": 14', 'day 15 of "regular" is missing in the daily bonus'),
    ("collections", '"old_drum"', '"old_bell"', "a collection has 5 different pieces, which stand in no other one"),
    ("offers/gifts", '"1": {', '"2092010150": {', 'the gift "2092010150" would keep all others from the players until that day'),
    ("boosters", '"common",', '"common"', "Expecting ',' delimiter"),
]

# The same for numbers that break the first levels. The message stands where they are missing.
SHORTAGES = [
    ("configs/ordersbalance", "10:coins,4:xp", "10:coins,3:xp", "it waits for 4 xp, but the next customer leads to 3"),
    ("configs/levelsbalance", '"exp": 25', '"exp": 28', "level 3 takes 28 xp, but the game has led to 27 by then"),
    ("configs/unitbalance", '"40:coins"', '"900:coins"', '"p_coop" takes 900 coins, but the game has led to'),
    ("quests/quests", "70:coins,10:xp", "70:coins,1:xp", "level 4 takes 92 xp, but the game has led to 84 by then"),
]


class BalanceBuild(unittest.TestCase):
    def setUp(self):
        self.folder = Path(self.enterContext(tempfile.TemporaryDirectory()))

    def copy_balance(self):
        return shutil.copytree(CONTENT / "balance", self.folder / "balance", dirs_exist_ok=True)

    def problems_of(self, folder):
        """As the build finds them: what the recipe lets pass is read by the game's own records."""
        try:
            balance = Balance(folder)
            problems = build.check(balance)
        except ContentError as error:
            return str(error)
        if problems:
            return "\n".join(problems)
        publishing.publish(self.folder, {"game": balance.join()})
        program = max(CONTENT.parent.glob("build/*/balance_check"), key=lambda path: path.stat().st_mtime)
        return subprocess.run([program, folder, self.folder / "game.json"], capture_output=True, text=True).stderr

    def read(self, name):
        return json.loads((self.folder / name).read_text(encoding="utf-8"))

    def change(self, name, good, bad):
        """The problems of a balance with this change, and the place of it."""
        path = self.copy_balance() / f"{name}.json"
        before, after = path.read_text(encoding="utf-8").split(good, 1)
        path.write_text(before + bad + after, encoding="utf-8")
        return self.problems_of(self.folder / "balance"), f"{path}:{before.count(chr(10)) + 1}"

    def test_a_mistake_names_its_file_and_line(self):
        for name, good, bad, message in MISTAKES:
            with self.subTest(message):
                problems, place = self.change(name, good, bad)
                self.assertIn(f"{place}: {message}", problems)

    def test_the_first_levels_are_reached_by_what_the_game_asks_for(self):
        for name, good, bad, message in SHORTAGES:
            with self.subTest(message):
                self.assertIn(message, self.change(name, good, bad)[0])

    def test_a_fed_building_misses_what_other_files_should_have_for_it(self):
        for name, good, bad, message in [
                ("configs/itembalance", '"p_sheepfold"', '"c_bakery"', 'one good has it as "Power", and not 0'),
                ("configs/itembalance", '"1:sheep_feed"', '"2:sheep_feed"', 'is no whole portion: "1:sheep_feed"'),
                ("configs/feedbalance", '"unit": "p_sheepfold"', '"unit": "p_coop"', 'has no feed for "p_sheepfold"'),
                ("configs/farmbalance", '"wool"', '"egg"', 'lacks "p_sheepfold": "wool"')]:
            with self.subTest(message):
                self.assertIn(message, self.change(name, good, bad)[0])

    def test_the_balance_itself_is_sound(self):
        self.assertEqual(self.problems_of(CONTENT / "balance"), "")

    def test_a_build_reward_has_one_payer(self):
        for unit_id, keys, payers in [("field", ["Build"], 'the purchase and "Build"'),
                                      ("d_oak", ["BuildReward"], 'the purchase and "BuildReward"'),
                                      ("c_mill", ["Build", "BuildReward"], '"Build" and "BuildReward"'),
                                      ("c_mill", ["OpenBox"], "nobody")]:
            with self.subTest(payers):
                path = self.copy_balance() / "units.json"
                units = json.loads(path.read_text(encoding="utf-8"))
                units[unit_id]["states"] = [{"state": {key: {}}} for key in keys]
                path.write_text(json.dumps(units), encoding="utf-8")
                self.assertIn(f'the build reward of "{unit_id}" is paid by {payers}', self.problems_of(path.parent))

    def test_a_misnamed_file_is_not_passed_over(self):
        folder = self.copy_balance()
        (folder / "quests/quests.json").rename(folder / "quests/quest.json")
        self.assertIn("quests.json:1: the file is missing", self.problems_of(folder))
        self.assertIn("quest.json:1: the game has no such section", self.problems_of(folder))

    def test_a_section_stands_in_one_folder(self):
        folder = self.copy_balance()
        shutil.copy(folder / "units.json", folder / "events")
        self.assertIn(f"{folder}/events/units.json:1: {folder}/units.json is the same section", self.problems_of(folder))

    def test_every_rule_finds_something_to_check(self):
        # A misspelt path would switch its check off without a sound. A field that several sections may have is enough
        # in one of them.
        balance = Balance(CONTENT / "balance")

        def finds(path):
            return any(balance.find(path))

        for _, _, paths in rules.REFERENCES:
            used = {path.rpartition("/")[2] for path in paths if finds(path)}
            for path in paths:
                section, _, field = path.rpartition("/")
                with self.subTest(path):
                    self.assertTrue(finds(path) or field in used and finds(section))

    def test_the_document_has_the_form_that_the_game_reads(self):
        build.build(self.folder)
        game = self.read("draft/game.json")
        self.assertEqual((len(game), len(game["configs"])), (44, 33))
        self.assertEqual(game["configs"]["itembalance"]["data"][0]["Id"], "wheat")
        self.assertEqual(game["configs"]["speedupcost"]["data"]["60"], 1)
        self.assertEqual(self.read("draft/gifts.json"), game["gifts"])

        action = game["actions"]["three_baskets"]
        for offer in [*action["actionOffers"], action["redeemReward"]]:
            self.assertEqual(offer["Reward"], game["actionOffers"][offer["Id"]]["Reward"])

    def test_the_update_time_follows_the_content_and_fits_32_bits(self):
        def update_time(price):
            publishing.publish(self.folder, {"game": {"price": price}, "gifts": {}})
            return self.read("metadata.json")["updateTime"]

        times = [update_time(price) for price in range(20)]
        self.assertEqual(update_time(0), times[0])
        self.assertEqual(len(set(times)), len(times))
        self.assertTrue(all(0 < time < 2**31 for time in times))


if __name__ == "__main__":
    unittest.main()
