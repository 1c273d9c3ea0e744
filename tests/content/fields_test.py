"""The tables for those who edit the balance name what the code knows."""

import re
import unittest

from content_folder import CONTENT

from balance.builder import fields

SOURCES = {path: path.read_text(encoding="utf-8") for path in (CONTENT.parent / "src").rglob("*.*")}
# The records that the tables describe, in their order.
RECORDS = ["ItemBalanceConfig", "UnitBalanceConfig", "LevelBalanceScheme", "EventPublicScheme", "QuestPublicScheme",
           "MissionPublicScheme"]
RAISED = re.compile(r"(?:GameEventSignal(?: \w+)?|Announce|Tell|CraftEvent|EventOf)\(\w+GameEvents::(\w+)")


def keys_of(record):
    tables = (re.search(rf"^RECORD\w*\({record},(.*?)\)\n\n", text, re.M | re.S) for text in SOURCES.values())
    return [key or member for _, key, member in re.findall(r'\((\w+), "(\w+)"\)|(\w+)', next(filter(None, tables))[1])]


class Fields(unittest.TestCase):
    def test_each_field_of_a_record_stands_in_its_table(self):
        for record, table in zip(RECORDS, fields.tables()):
            with self.subTest(record):
                self.assertCountEqual([name for names, _ in table for name in names], keys_of(record))

    def test_each_event_that_is_raised_stands_there_with_its_parameters(self):
        names = {constant: event for path, text in SOURCES.items() if path.match("*_game_events.h")
                 for constant, event in re.findall(r'auto (\w+) = "(\w+)"', text)}
        raising = {}
        for text in SOURCES.values():
            for constant in RAISED.findall(text):
                raising.setdefault(names[constant], []).extend(re.findall(r"EventParams::(\w+)", text))
        counted = {event for event in raising if not event.startswith("anal_")}
        self.assertSetEqual(set(fields.countable_events()), counted)
        for event, parameters in fields.countable_events().items():
            with self.subTest(event):
                self.assertLessEqual(parameters - {"amount"}, {name.lower() for name in raising[event]})


if __name__ == "__main__":
    unittest.main()
