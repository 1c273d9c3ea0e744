"""Stored games know the balance of their day, so what was published keeps its meaning."""

import json
import sys
import unittest
from datetime import UTC, datetime
from pathlib import Path
from tempfile import TemporaryDirectory
from unittest import mock

import content_folder

from balance.builder.document import Balance
from pipeline.source import Source

sys.path.insert(0, str(content_folder.CONTENT.parent / "scripts"))
import publish_balance
import town_test
from publish_balance import changed_tables, displaced, exchanged_events, lost_ids, pushed_aside

PUBLISHED = json.loads(Path(__file__).with_name("published.json").read_text())


class Published(unittest.TestCase):
    def setUp(self):
        self.balance = Balance(content_folder.CONTENT / "balance")

    def test_the_balance_that_goes_out_with_this_version_is_noted(self):
        self.assertEqual(PUBLISHED["version"], publish_balance.version(),
                         "Run scripts/publish_balance.py, and commit what it writes")

    def test_no_id_is_gone(self):
        self.assertEqual([*lost_ids(PUBLISHED["ids"], self.balance)], [])

        quests = self.balance["quests"]
        for ids, place in ((["1", "gone", "2"], quests["1"].place), (["gone"], quests.place)):
            self.assertEqual([line.partition(" stood")[0] for line in lost_ids({"quests": ids}, self.balance)], [f'{place}: "gone"'])

    def test_no_run_names_another_event_once_it_may_have_been_announced(self):
        self.assertEqual([*exchanged_events(PUBLISHED["calendar"], self.balance, datetime.now(UTC))], [])

        run = {"collection": "ratingevents", "item": 77, "announced": "2027-02-09T08:00:00Z", "ahead": 86400}
        for day, found in ((7, 0), (8, 1)):
            now = datetime(2027, 2, day, 9, tzinfo=UTC)
            self.assertEqual(len([*exchanged_events({"15": run}, self.balance, now)]), found)

    def test_no_run_that_has_begun_begins_anew(self):
        run = {"collection": "ratingevents", "item": 1, "ahead": 86400}
        for begun, found in (("2027-02-02T08:00:00Z", 1), ("2027-02-06T08:00:00Z", 0)):
            now = datetime(2027, 2, 5, 9, tzinfo=UTC)
            self.assertEqual(len([*exchanged_events({"15": {**run, "announced": begun}}, self.balance, now)]), found)

    def test_what_towns_know_by_its_place_stays_there(self):
        self.assertEqual([*displaced(PUBLISHED["places"], self.balance)], [])

        for left, found in [([["Build"], ["Craft"]], 0), ([["Build"]], 0), ([["Craft"]], 1), ([["UnlockOnLevel"], ["Build"]], 1),
                            ([["Build"], ["Craft"], ["Foundry"]], 1)]:
            with self.subTest(left):
                self.assertEqual(len([*displaced({"units/c_dairy": left}, self.balance)]), found)

    def test_nobody_is_asked_for_a_program_that_there_is_not(self):
        with TemporaryDirectory() as folder:
            settings = Path(folder) / "remote_config.json"
            for wanted, found in ((publish_balance.version(), 0), ("999.0", 1)):
                settings.write_text(json.dumps({"market_app_version": wanted}))
                self.assertEqual(len([*publish_balance.missing_versions(Source(settings))]), found)

    def test_a_price_that_does_not_fit_is_refused_in_one_line_with_its_place(self):
        potato = town_test.ITEMS["potato"]
        with mock.patch.dict(potato, stockCost="900:coins"):
            first, *_ = publish_balance.refusals()
        self.assertTrue(first.startswith(f"{potato.place}: potato sells for 900 coins"), first)

    def test_a_quest_may_ask_for_any_buildings_or_several_of_a_kind_if_so_many_can_be_new(self):
        levels = town_test.quest_levels()
        orders = {"id": 1, "event": "citizen_order_sell", "func": "CUMULATIVE", "type": "Amount", "value": "40"}
        cowshed, trigger = town_test.BALANCE["quests"]["5"]["missions"][0], town_test.BALANCE["triggers"]["105"]
        for wanted, count, found in [({}, 2, 0), ({"Type": "Living"}, 2, 0), ({"type": "living"}, 3, 1), ({"Type": "Special"}, 1, 1),
                                     ({"Type": "Farming", "ID": "p_cowshed"}, 1, 0), ({"Type": "Farming", "ID": "p_coop"}, 1, 1)]:
            filters = [{"name": name, "value": value} for name, value in wanted.items()]
            with (self.subTest(wanted, count=count), mock.patch.dict(cowshed, filter=filters, value=str(count)),
                  mock.patch.dict(trigger, open=[orders])):
                result = publish_balance.Refusals()
                town_test.Town("test_no_quest_asks_for_a_building_that_may_stand_already").run(result)
                self.assertEqual((len(result.lines()), town_test.quest_levels()), (found, levels), result.lines())

    def test_players_get_all_of_what_was_published_last_or_all_of_what_was_before(self):
        with TemporaryDirectory() as folder, mock.patch.object(publish_balance, "CONTENT", Path(folder) / "content"):
            files = ["gamedata/game.json", "gamedata/locale/en.json", "sounds/music.ogg"]

            def build(text):
                for name, content in [("delivery/labels.json", '{"music": ["sounds/music.ogg"]}'), *((name, text) for name in files)]:
                    path = publish_balance.CONTENT / name
                    path.parent.mkdir(parents=True, exist_ok=True)
                    path.write_text(content)

            def handed_out(link=Path(folder) / "published"):
                return {(link / name).read_text() for name in files}

            for text in "first", "second":
                build(text)
                publish_balance.hand_out(publish_balance.copy_served())
                self.assertEqual(handed_out(), {text})
            begun = (Path(folder) / "published").resolve()

            build("third")
            with mock.patch("shutil.copyfile", side_effect=[None, KeyboardInterrupt]), self.assertRaises(KeyboardInterrupt):
                publish_balance.hand_out(publish_balance.copy_served())
            self.assertEqual(handed_out(), {"second"})

            publish_balance.hand_out(publish_balance.copy_served())
            self.assertEqual((handed_out(), handed_out(begun)), ({"third"}, {"second"}))

    def test_a_file_that_nothing_builds_is_named(self):
        with TemporaryDirectory() as folder, mock.patch.object(publish_balance, "CONTENT", Path(folder)):
            (Path(folder) / "delivery").mkdir()
            (Path(folder) / "delivery/labels.json").write_text('{\n"music": ["delivery/labels.json", "sounds/moosic.ogg"]}')
            self.assertEqual([*publish_balance.missing_files()],
                             ['content/delivery/labels.json:2: nothing builds the file "sounds/moosic.ogg"'])

    def test_what_changes_while_it_is_checked_is_not_published(self):
        with TemporaryDirectory() as folder:
            content = Path(folder) / "content"
            for name in "draft", "gamedata", "delivery":
                (content / name).mkdir(parents=True)
            (content / "delivery/labels.json").write_text("{}")

            def publish(*drafts):
                def build(*_, texts=iter(drafts)):
                    text = next(texts)
                    for path in (content / part / name for part in ("draft", "gamedata") for name in ("game.json", "gifts.json")):
                        path.write_text(text)

                with (mock.patch.multiple(publish_balance, CONTENT=content, build=build, refusals=list, note=mock.Mock()),
                      mock.patch("builtins.print")):
                    publish_balance.main()

            publish("checked", "checked")
            with self.assertRaisesRegex(SystemExit, "has changed"):
                publish("checked again", "a slip")
            self.assertEqual((Path(folder) / "published/gamedata/game.json").read_text(), "checked")

    def test_a_gift_is_paid_once_whatever_comes_before_it(self):
        first, second, third = PUBLISHED["places"]["unlimited_offers/three_wishes"]
        paid_later = [second[0], "GetItFree"]
        for left, found in [([first, second], 0), ([second, third], 1), ([first, second, third, ["three_wishes_4"]], 1),
                            ([first, paid_later, third], 1)]:
            with self.subTest(left):
                self.assertEqual(len([*displaced({"unlimited_offers/three_wishes": left}, self.balance)]), found)

    def test_a_prize_is_taken_once_whatever_comes_before_it(self):
        now = datetime.now(UTC)
        self.assertEqual([*pushed_aside(PUBLISHED["prizes"], self.balance, now)], [])

        first, second, third = PUBLISHED["prizes"]["achievements:1/stages"]
        for left, found in [([first, second], 0), ([first, "9:bucks", third], 0), ([second, third], 1),
                            ([first, "9:bucks", second, third], 1)]:
            with self.subTest(left):
                self.assertEqual(len([*pushed_aside({"achievements:1/stages": left}, self.balance, now)]), found)

        *stages, last, chest = PUBLISHED["prizes"]["trailpass:1/config/Rewards"]
        before, meanwhile = datetime(2026, 11, 29, tzinfo=UTC), datetime(2026, 12, 27, tzinfo=UTC)
        for left, day, found in [([*stages, chest], before, 0), ([*stages, chest], meanwhile, 1),
                                 ([*stages[1:], last, chest], before, 1), ([*stages, last, "9:bucks", chest], before, 1)]:
            with self.subTest(left, day=day):
                self.assertEqual(len([*pushed_aside({"trailpass:1/config/Rewards": left}, self.balance, day)]), found)

    def test_the_best_neighbours_keep_their_hearts_and_get_each_prize_once(self):
        self.assertEqual([*changed_tables(PUBLISHED["tops"], self.balance, datetime.now(UTC))], [])

        table = self.balance["tops"]["good_neighbours"]
        begun = datetime.fromisoformat(table["datestart"])
        first, second, *_ = table["Groups"]
        together = {**first, "endplace": second["endplace"]}
        for before, found in [({"duration": 60}, 1), ({"datestart": "2026-11-23T08:00:00Z"}, 1), ({"datestart": "2999-01-01T08:00:00Z"}, 0),
                              ({"Groups": [together]}, 1), ({"Groups": [first]}, 0), ({"Groups": [{**first, "reward": "9:bucks"}]}, 0)]:
            with self.subTest(before):
                self.assertEqual(len([*changed_tables({"good_neighbours": {**table, **before}}, self.balance, begun)]), found)


if __name__ == "__main__":
    unittest.main()
