"""The balance is joined into the document that the game reads, and a mistake names its file and line."""

import json
import re
import shutil
import subprocess
import tempfile
import unittest
from json import dumps
from pathlib import Path

from content_folder import CONTENT

from balance import build
from balance.builder import rules
from balance.builder.document import Balance
from balance.builder.places import PLACES
from pipeline import publishing
from pipeline.source import ContentError

# File, place, what is written there, and the message expected for that line. A place is found by what it is, so these stay
# true when the balance changes: each name is the next one after that before it, in quotes. A colon leads to its value, and
# alone to that of the whole file.
MISTAKES = [
    ("configs/itembalance", "cookie receipt:", '"1:flour,2:eg"', 'unknown item "eg"'),
    ("configs/itembalance", "cookie receipt:", '"1:flour,egg"', 'cannot read "egg"'),
    ("configs/itembalance", "cookie receipt:", '"1:flour, 2:egg"', 'cannot read " 2:egg"'),
    ("configs/itembalance", "butter Power:", '"c_diary"', 'unknown unit "c_diary"'),
    ("configs/rewardstemplates", "tools_small mainItems:", '"1:axe/1-2:sow"', 'unknown item or unit "sow"'),
    ("configs/rewardstemplates", "dig_empty", '"coins_small"', 'reward template "coins_small" is already given'),
    ("configs/dailybonuses", "Reward:", '"chest_tin"', 'unknown reward template "chest_tin"'),
    ("units", "mine itemsChance:", '"6:tin_ore"', 'unknown item "tin_ore"'),
    ("units", "d_oak title:", '"ut:ttl:d_elm"', 'unknown text key "ut:ttl:d_elm"'),
    ("units", "d_pine", '"d_oak"', 'the key "d_oak" is given twice'),
    ("units", "s_market StartOrderIds:", "[99]", 'unknown preset order "order/99"'),
    ("units", "field Field", '"Feild"', 'unknown behaviour "Feild"'),
    ("units", "MaxSlotCount", '"MaxSlots"', 'unknown key "MaxSlots"; did you mean "MaxSlotCount"?'),
    ("units", "field type:", '"Farmng"', 'expected a name such as "Farming", found "Farmng"'),
    ("units", "p_cowshed FeedingWindowName:", '"FarmCowWindow"', 'unknown view "Windows/FarmCowWindow"'),
    ("configs/orderpowerconfigs", "c_bakery weigthItems:", '"1,1,1,1,1,1,1,1,1"', '"c_bakery" makes '),
    ("configs/unitbalance", "price", '"prise"', 'unknown key "prise"; did you mean "price"?'),
    ("configs/unitbalance", "Id", '"Ib"', 'it lacks "Id"'),
    ("configs/itembalance", "receipt", '"recipt"', 'unknown key "recipt"; did you mean "receipt"?'),
    ("offers/actionOffers", "Reward", '"Rewrd"', 'unknown key "Rewrd"; did you mean "Reward"?'),
    ("quests/quests", "func:", '"CUMULATVE"', 'expected a name such as "CUMULATIVE", found "CUMULATVE"'),
    ("configs/unitbalance", "time:", '"6O"', '"time" is a number elsewhere, and a text here: "6O"'),
    ("configs/levelsbalance", "level:", '"1"', '"level" is a number elsewhere, and a text here: "1"'),
    ("configs/levelsbalance", "level level:", "1", 'level "1" is already given'),
    ("configs/unitbalance", "level:", "999", 'unknown level "999"'),
    ("configs/unitbalance", "p_coop p_coop Instance:", "4", '"p_coop" has copy 4 where copy 2 is due'),
    ("offers/actions", "level:", '"5"', 'cannot read "5" as levels such as "5-0-0"'),
    ("configs/rewardstemplates", "mainItems:", '"80-40:coins"', 'the range "80-40" begins with the larger number'),
    ("quests/quests", "func value:", '"three"', 'the "value" of a mission is a whole number, and not "three"'),
    ("quests/quests", "market_order_sell", '"unit_built"', 'a mission of "unit_built" cannot be skipped for a price'),
    ("quests/quests", "filter:", '{"name": "ID"}', '"filter" is a list elsewhere, and an object here'),
    ("configs/itembalance", "cookie receipt:", '["1:flour", "2:egg"]', '"receipt" is a text elsewhere, and a list here'),
    ("configs/levelsbalance", "exp:", "null", '"exp" is null'),
    ("offers/paymentSegments", "medium:", "5", 'the entry "medium" is no object'),
    ("events/ratingevents", "roomsize:", "[20]", "expected a number"),
    ("configs/itembalance", "wheat Time", '"receipt": "1:nails", "Time"', 'a crop has no "receipt"'),
    ("configs/unitbalance", "price:", '"40:coins,1:bucks"', '"40:coins,1:bucks" has 2 things, and only one can be shown'),
    ("units", "SlotsPrice:", '[["20:coins,1:bucks"]]', '"20:coins,1:bucks" has 2 things, and only one can be shown'),
    ("configs/mysterychest", "key2", '"ad"', 'unknown kind of chest "ad"'),
    ("configs/mysterychest", "SpawnDelay:", "0", "this wait has to take a second at least"),
    ("units", "s_market Hold:", "0", "this wait has to take a second at least"),
    ("configs/speedupcost", "60", '"6O"', "this key does not fit here"),
    ("configs/unitbalance", "time:", "-60", '"time" cannot be negative: -60'),
    ("events/events", "startdate:", '"06.01.2027"', 'expected a date, found "06.01.2027"'),
    ("events/events", "startdate", '"start"', 'it lacks "startdate"'),
    ("events/events", "event:", "[]", 'the run "1" is of no event'),
    ("events/events", "enddate:", '"2025-12-28T08:00:00Z"', 'the run "1" ends before it begins'),
    ("events/events", "trailpass trailpass startdate:", '"2026-12-01T08:00:00Z"',
     'the run "7" begins while "1", of the same kind, goes on'),
    ("items", "corn", '"maize"', 'unknown item balance row "maize"'),
    ("quests/quests", "1", '"99"', 'unknown text key "quest:title:99"'),
    ("quests/quests", "dialog:", "999", 'unknown dialog "999"'),
    ("quests/quests", "unit_built", '"unit_bilt"', 'unknown event "unit_bilt"'),
    ("quests/quests", "field_gathered", '"market_order_sell"',
     'the event "market_order_sell" has no parameter "ID"'),
    ("quests/quests", "field_gathered value:", '"bread"', 'this is never done, as no "field_gathered" tells of "bread"'),
    ("quests/quests", "craft_complete value:", '"bread"}, {"name": "CraftPower", "value": "c_dairy"',
     'this is never done, as no "craft_complete" tells of "bread of c_dairy"'),
    ("quests/quests", "unit_built value:", '"d_oak"', 'this is never done, as no "unit_built" tells of "d_oak"'),
    ("quests/quests", "craft_complete value:", '"c_dairy"', 'this is never done, as no "craft_complete" tells of "c_dairy"'),
    ("quests/quests", "unit_built value:", '"s_market"', 'this is never done, as no "unit_built" tells of "s_market"'),
    ("quests/quests", "unit_built value:", '"d_fence"', 'this is never done, as no "unit_built" tells of "d_fence"'),
    ("guidance/triggers", "quest_closed value:", '"999"', 'this is never done, as no "quest_closed" tells of "999"'),
    ("guidance/triggers", "complex_situation_analyser_triggered value:", '"l"',
     'this is never done, as no "complex_situation_analyser_triggered" tells of "l"'),
    ("guidance/triggers", "loading_screen_closed", '"quest_closed", "type": "ID", "value": "999"',
     'this is never done, as no "quest_closed" tells of "999"'),
    ("guidance/triggers", "MOREOREQUAL value:", '"1O"', 'the "value" for "Level" is a whole number, and not "1O"'),
    ("events/events", "questevents item:", "77", 'unknown entry "questevents/77"'),
    ("events/trailpass", "like goldMaterial:", '"s_nameplate_good"', 'unknown item or unit "s_nameplate_good"'),
    ("events/trailpass", "like 10", '"99"', "the list that this changes has no element 99"),
    ("events/ratingevents", "like:", '"7"', 'there is no entry "7" before this one'),
    ("events/challengeevents", "chest_gold", '"chest_silver"', '"chest_silver" is already the reward of an earlier stage'),
    ("events/challengeevents", "feed_complete", '"craft_complete"', 'unknown event that pays points "craft_complete"'),
    ("events/challengeevents", "Farmyard", '"Farmyrd"', 'unknown view "Windows/FarmyrdChallengeEventWindow"'),
    ("events/trailpass", "like", '"theme": "", "like"', 'the event lacks "theme"'),
    ("events/trailpass", "theme:", '"Vally"', 'unknown view "Windows/BattlePass/Vally/BattlePassWindow"'),
    ("events/bigBuildingEvents", "e_lantern_tree Price:", "1", '"e_lantern_tree" costs '),
    ("events/challengeevents", "PointsFormula:", '"ITEM_XP * COUNT"', 'cannot read the PointsFormula "ITEM_XP * COUNT"'),
    ("events/renovationevents", "PointsFormula", '"Points"', 'cannot read the PointsFormula ""'),
    ("events/bigBuildingEvents", "StagesFormula:", '"BASE_N AV_ORDR *"', 'cannot read the StagesFormula "BASE_N AV_ORDR *"'),
    ("constants", "FieldCostCountFactor Value:", '"0,5"', '"0,5" is no number such as "0.5"'),
    ("constants", "FieldCostCountFactor type:", '"int"', 'the "type" of "FieldCostCountFactor" is "float"'),
    ("configs/rewardstemplates", "ticket_any mainItems:", '"1:renovation_xp"',
     '"renovation_xp" can neither be used, sold nor built with'),
    ("guidance/smarttips", "ImgKey:", '"weed"', 'unknown picture "ui_icons/weed"'),
    ("guidance/tutorials", "CheckTownCommand unitId count:", "[2]", "a setting of this step is of the wrong kind"),
    ("offers/actionOffers", "lookScheme:", '"Actions/Lock4"', 'unknown view "Actions/Lock4"'),
    ("offers/actions", "iconView:", '"Actions/Icons/LevelTwo"', 'unknown view "Actions/Icons/LevelTwo"'),
    ("offers/unlimited_offers", "bucksIconPath:", '"a_lot_of_buck"', 'unknown picture "items/a_lot_of_buck"'),
    ("configs/dailybonuses", "View:", '"tool"', 'unknown view "Quests/BonusDay/tool"'),
    ("configs/dailybonuses", "regular", '"regulr"', 'the daily bonus has no day 1 of "regulr"'),
    ("collections", "old_drum", '"old_bell"', "a collection has 5 different pieces, which stand in no other one"),
    ("offers/gifts", ":", '{"1": {"id": 1, "gift": "7000000000:bucks"}}', '"7000000000:bucks" is too much: the most is 1000000'),
    ("offers/gifts", ":", '{"2092010150": {"id": 1}}', 'the gift "2092010150" would keep all others from the players until that day'),
    ("boosters", "common", '"common" "rare"', "a comma or a bracket is missing here"),
    ("boosters", "common", "common", "cannot read common here"),
    ("configs/itembalance", "wheat out:", '"1:wheat', 'a closing " is missing here'),
    ("configs/itembalance", "cookie Time:", "", "a value is missing here"),
    ("configs/itembalance", "cookie stockCost:", '"41:bucks"', '"41:bucks" has to be in coins'),
    ("configs/itembalance", "cookie hardCost:", '"6:coins"', '"6:coins" has to be in bucks'),
    ("configs/itembalance", "cookie out:", '"1:bread"', 'who makes "cookie" gets "1:bread"'),
    ("items", "cookie Title:", '"item:ttl:bread"', 'title "item:ttl:bread" is already given'),
    ("events/events", "startdate:", '"2026-11-30 08:00"', 'expected a date, found "2026-11-30 08:00"'),
    ("offers/gifts", ":", '{"20261201": {"id": 1}}', "the id of a gift is its day and two digits from 50 on"),
    ("offers/gifts", "targets:", '"ann, ben"', '"targets" are player IDs, which Settings shows, and not "ann, ben"'),
    ("offers/gifts", ":", '{"2026120150": {"id": 2026120151}}', 'the "id" of a gift is its key, 2026120150, and not 2026120151'),
    ("offers/gifts", ":", '{"1": {"id": 1, "type": 5}}', 'the "type" of a gift is 0, or 1 for a notice, and not 5'),
    ("offers/gifts", ":", '{"1": {"id": 1, "type": 1, "header_title_key": "gift:header:1"}}', 'a notice needs "textkey"'),
    ("offers/gifts", ":", '{"2026122850": {"id": 2026122850}, "2026010650": {"id": 2026010650}}',
     'whoever has the gift "2026122850" from above would not get "2026010650"'),
    ("configs/bank", "bucks_2 token:", '"tuppet.bucks_2.50"', 'this costs 4.99, so its token ends with ".5"'),
    ("events/tops", "reward:", '"10:buks"', 'unknown item or unit "buks"'),
    ("items", "cookie type:", '"Plant"', '"Plant" is the type of what grows in the fields, and "cookie" comes from "c_bakery"'),

    # More than there are places, or fewer.
    ("configs/ordertemplates", "delivery template:", '"0.1:P,0.1:P,0.2:Y,0.2:Y,0.3:C,0.3:C"',
     "there are 6 crates of a truck, but the game has 5 places for them"),
    ("units", "LuckyWheel Reward:", dumps([{"Reward": "coins_small", "Chance": "1"}] * 9),
     "there are 9 prizes of the wheel, but the game has 8 places"),
    ("offers/prizeRoulette", "roulette_1_b3 Items:", dumps([{"rewardKey": f"new_{key}", "mainItems": "1:nails"} for key in "abc"]),
     "there are 9 prizes of a roulette, but the game has 8 places"),
    ("units", "ChipRewards:", dumps(["1:coins"] * 7), "there are 7 chips of the river game, but the game has 8 places"),
    ("quests/Dailytaskrewards", "DayTask value:", '"4"', "there are 4 tasks of a day, but the game has 3 places"),
    ("events/trailpass", "Day1:", "3", "there are 3 tasks of a season at a time, but the game has 2 places"),
    ("quests/quests", "missions:", dumps([{"event": "level_up"}] * 4), "there are 4 missions of a quest, but the game has 3 places"),
    ("events/questEvents", "Rewards:", dumps([{"Points": 9, "Reward": "1:bucks"}] * 4),
     "there are 4 chests of a quest event, but the game has 3 places"),
    ("events/trailpoints", "HalvynCity", '"Coast": {"Title": "ttl:ReedFerry", "Description": "dsc:ReedFerry"}, "HalvynCity"',
     "there are 6 towns on the trail, but the game has 5 places"),
    ("offers/actionOffers", "Reward:", '"60:bucks,900:coins,3:nails,1:paint"',
     "there are 4 goods on a card, but the game has 3 places"),
    ("offers/unlimited_offers", "three_wishes offer_rewards:",
     dumps([{"id": f"wish_{key}", "lookScheme": "Actions/Look1", "Reward": "1:nails"} for key in "abcd"]),
     "there are 4 steps of a chain of gifts, but the game has 3 places"),
    ("offers/gifts", "gift:", '"1:bucks,2:nails,3:bricks,4:planks,5:bread"', "there are 5 goods of a gift, but the game has 4 places"),
    ("events/renovationstep", "Skins:", dumps([{"Price": "1:coins"}] * 2), "there are 2 looks of a step, but the game has 3 places"),
    ("configs/ordertemplates", "order template:", '"0.1:P,0.1:Y,0.2:C,0.2:C"',
     "there are 4 goods of a customer, but the game has 3 places"),
    ("configs/ordersbalance", "citizenorder receipt:", '"1:bread,2:egg"',
     "there are 2 goods of a citizen, but the game has 1 place"),
    ("units", "emptyChance:", '"1:log,0.4:rope,0.1:stone,0.3:planks"', "there are 4 goods of a road, but the game has 3 places"),
    ("units", "stateName:", '"Nevada"', 'the map of the trading post has no "Nevada"'),
    ("units", "Port MinCount:", "6", "there are 6 crates of a ship, but the game has 5 places"),
    ("units", "p_power_plant MaxSlotCount:", "7", "there are 7 places, but the window has room for 6"),
    ("configs/itempack", "items:", '"1:5,5:22,12:48,20:70"', "there are 4 packs of a good, but the game has 3 places"),
    ("boosters", "price:", '"2:iron;1:silver;1:gold"', "there are 3 goods for a booster, but the game has 2 places"),
    ("quests/achievements", "stages reward:", '"2:bucks,20:xp,100:coins"',
     "there are 3 rewards of an achievement's stage, but the game has 2 places"),
    ("configs/collectionsconfig", "reward:", '"5:bucks,10:bucks,20:bucks,30:bucks,40:bucks,50:bucks"',
     "there are 6 rewards of a collection, but the game has 5 places"),
    ("quests/Dailytaskrewards", "WeekTask value:", '"6"', "there are 6 days in a row, but the game has 5 places"),
    ("quests/Dailytaskrewards", "rewardsweek:", dumps([{"Reward": "1:nails"}] * 6),
     "there are 6 rewards for days in a row, but the game has 5 places"),
    ("events/questEvents", "tasks:", dumps([{"mission": {"event": "level_up"}}] * 6),
     "there are 6 tasks of a quest event, but the game has 5 places"),
    ("events/bigBuildingEvents", "stages:", dumps([{"Points": 9, "Reward": "1:nails"}] * 6),
     "there are 6 stages of a big building, but the game has 5 places"),
    ("events/bigBuildingEvents", "TimeValues:", "[0, 600, 2700, 3600]", 'each of the "TimeValues" needs its "PosibleCounts"'),
    ("units", "TravelCityCount:", "5", 'unknown text key "delivery:city_4"'),
    ("configs/newsevents", "submissionitems:", "[]", "there are 0 steps in the news of an event, but the game has 3 places"),
    ("events/trailpass", "benefits:", dumps(["qv_boost_barn_2"] * 4),
     "there are 4 golden extras of a season, but the game has 3 places"),
    ("events/trailpass", "freeTemplate", '"free"', "each stage but the last has a free reward and a golden one"),
    ("events/trailpass", "chest_silver", '"chest_gold"', 'the last stage has "freeTemplate": "chest_silver", and no golden reward'),
    ("units", "PayAndBuild GoTo:", "4", '"PayAndBuild" leads to state 4, but the last one is 3'),
    ("events/trailpass", "points points points:", "10", "this stage takes 10 points, and the one before it 20"),
    ("events/renovationevents", "steps steps steps:", "7", "this stage takes 7 steps, but the renovation has 6"),
    ("units", "boostItems:", '["iron", "silver", "gold"]', "the boosts are empty, iron, silver, gold, in this order"),
]

# The same where the message names what is lacking elsewhere.
SHORTAGES = [
    ("configs/ordersbalance", "reward:", '"10:coins"', " xp, but the next customer leads to 0"),
    ("configs/levelsbalance", "exp exp:", "9999", "level 3 takes 9999 xp, but the game has led to "),
    ("configs/unitbalance", "p_coop price:", '"90000:coins"', '"p_coop" takes 90000 coins, but the game has led to '),
    ("quests/quests", "dialog reward:", '"70:coins"', "level 4 takes "),
    ("configs/itembalance", "ice_cream Level:", "50", 'nobody orders what "c_dairy" makes from level 50 on'),
    ("constants", "MaxRenovationPoints", '"MaxPoints"', 'it lacks "MaxRenovationPoints"'),
    ("crops", "corn", '"maize"', '"corn" grows in the fields, so crops.json needs it'),
    ("events/ratingevents", "roomsize:", "99", " wins nothing"),
    ("configs/dailybonuses", "regular Number:", "2", 'day 1 of "regular" is missing in the daily bonus'),
    ("configs/itembalance", "wool Power:", '"c_bakery"', 'one good has it as "Power", and not 0'),
    ("configs/itembalance", "wool receipt:", '"2:sheep_feed"', 'is no whole portion: "1:sheep_feed"'),
    ("configs/feedbalance", "p_sheepfold", '"p_coop"', 'has no feed for "p_sheepfold"'),
    ("configs/farmbalance", "p_sheepfold:", '"egg"', 'lacks "p_sheepfold": "wool"'),
    ("units", "MaxSlotCount:", "7", '4 places are for sale here, so each list of "SlotsPrice" needs 4 prices'),
    ("events/bigBuildingEvents", "ItemTypeChance:", '["C"]', 'an order has two goods, so "ItemTypeChance" names two types at least'),
    ("events/bigBuildingEvents", "ItemCountSettings ItemType:", '"E"', '"ItemCountSettings" lacks the type "P"'),
    ("events/questEvents", "stages:", '[{"points": 40, "reward": 10}]',
     "this chest takes 260 points, but all tasks together bring 250"),
    ("events/renovationstep", "6 child_steps:", '[{"related_renovationstep_id": 7}]', '"Renovation/Room" has no place for step 7'),
    ("offers/bankpurchases", "bucks_6 type:", '"horizontal_beige"',
     'there are 2 packs of the type "horizontal_beige", but the bank has 1 place for them'),
    ("units", "ironChance:", '"1:rope,1:log,0.2:stone"', "all lists of a road have the same goods in the same order"),
]


def written_at(place, text, new):
    """The text with this at a place, and the line of it."""
    end = 0
    for name in place.rstrip(":").split():
        start = text.index(f'"{name}"', end)
        end = start + len(f'"{name}"')
    if place.endswith(":"):
        start = re.compile(r":?\s*").match(text, end).end()
        _, end = json.JSONDecoder().raw_decode(text, start)
    return text[:start] + new + text[end:], text.count("\n", 0, start) + 1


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

    def change(self, name, place, new):
        """The problems of a balance with this change, and the "file:line" of it."""
        path = self.copy_balance() / f"{name}.json"
        text, line = written_at(place, path.read_text(encoding="utf-8"), new)
        path.write_text(text, encoding="utf-8")
        return self.problems_of(self.folder / "balance"), f"{path}:{line}"

    def test_a_mistake_names_its_file_and_line(self):
        for name, place, new, message in MISTAKES:
            with self.subTest(message):
                problems, line = self.change(name, place, new)
                self.assertIn(f"{line}: {message}", problems)

    def test_what_other_places_lack_by_a_mistake_is_named(self):
        for name, place, new, message in SHORTAGES:
            with self.subTest(message):
                self.assertIn(message, self.change(name, place, new)[0])

    def test_the_balance_itself_is_sound(self):
        self.assertEqual(self.problems_of(CONTENT / "balance"), "")

    def test_a_notice_may_bring_no_gift(self):
        texts = {"header_title_key": "gift:header:1", "textkey": "gift:text:1", "text_2_key": "gift:details:1"}
        self.assertEqual(self.change("offers/gifts", ":", dumps({"1": {"id": 1, "type": 1, "gift": "", **texts}}))[0], "")

    def test_a_mission_may_count_any_building(self):
        self.assertEqual(self.change("quests/quests", "unit_built filter:", "[]")[0], "")

    def test_a_picture_may_wait_for_what_is_no_achievement(self):
        self.assertEqual(self.change("configs/avatars", "avatar_eagle Achievement:", '"Founders of the town"')[0], "")
        self.assertIn('unknown entry "achievements/99"', self.change("configs/avatars", "avatar_eagle Achievement:", '"99"')[0])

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
        for path in [*rules.WAITS, *(row.path for row in PLACES)]:
            with self.subTest(path):
                self.assertTrue(finds(path))

    def test_the_document_has_the_form_that_the_game_reads(self):
        build.build(self.folder)
        game = self.read("draft/game.json")
        self.assertEqual((len(game), len(game["configs"])), (44, 33))
        self.assertEqual(game["configs"]["itembalance"]["data"][0]["Id"], "wheat")
        self.assertGreater(game["configs"]["speedupcost"]["data"]["60"], 0)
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
