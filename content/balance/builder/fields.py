"""Reads the tables of fields.md, in which people and the build look up what the balance may say."""

import re
from functools import cache
from pathlib import Path

TEXT = Path(__file__).parent.parent / "fields.md"


def tables():
    """The rows of each table, without its head. A row is a list of the names in each of its cells."""
    for table in re.findall(r"(?:^\|.*\n)+", TEXT.read_text(encoding="utf-8"), re.M):
        yield [[re.findall(r"`(\w+)`", cell) for cell in line.split("|")[1:-1]] for line in table.splitlines()[2:]]


@cache
def countable_events():
    """The parameters of each event that missions can count, in small letters. Where there is no amount, it is 1."""
    *_, events = tables()
    return {event: {"amount", *map(str.lower, parameters)} for names, _, parameters in events for event in names}
