#!/usr/bin/python3
"""build.py OUT: checks the balance files and joins them into OUT/draft/game.json and gifts.json. The build moves these to
OUT/gamedata, where servers find them, once the game's own records have read them."""

import json
import sys
from pathlib import Path

HERE = Path(__file__).resolve().parent
sys.path += [str(HERE.parent), str(HERE.parent / "art")]

from art.names import sprite_names
from balance.builder.checker import find_problems
from balance.builder.document import Balance
from pipeline import publishing, texts
from pipeline.source import ContentError


def view_files(folder):
    """Each template by its key, as the game names it: folders in small letters only sort them."""
    for file in folder.rglob("*.json"):
        *folders, name = file.relative_to(folder).with_suffix("").parts
        yield "/".join([*(each for each in folders if not each[0].islower()), name]), file


def bonus_views(day):
    """What the template of a day of the daily bonus can show, as names below its own."""
    for sheet in json.loads(day.read_text(encoding="utf-8"))["DailyBonusWindowElement"]["_viewSheets"]:
        yield f"Quests/{day.stem}/{sheet['Key']}", day


def check(balance):
    """The problems of a balance, given the game's English texts, its pictures and its views."""
    content = HERE.parent
    views = dict([*view_files(content / "views"), *bonus_views(content / "views/Quests/BonusDay.json")])
    return find_problems(balance, texts.read_language(content / "locale" / "en"), sprite_names(), views)


def build(out):
    balance = Balance(HERE)
    if problems := check(balance):
        raise ContentError([*dict.fromkeys(problems)])  # What others have "like" this entry is wrong there, too.
    document = balance.join()
    publishing.publish(out / "draft", {"game": document, "gifts": document["gifts"]})


if __name__ == "__main__":
    publishing.run(build)
