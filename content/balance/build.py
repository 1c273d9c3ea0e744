#!/usr/bin/python3
"""build.py OUT: checks the balance files and joins them into OUT/gamedata/game.json and gifts.json."""

import sys
from pathlib import Path

HERE = Path(__file__).resolve().parent
sys.path += [str(HERE.parent), str(HERE.parent / "art")]

from art.names import sprite_names
from balance.builder.checker import find_problems
from balance.builder.document import Balance
from pipeline import publishing, texts
from pipeline.source import ContentError


def view_keys(folder):
    """As the game names its templates: folders in small letters only sort them."""
    for file in folder.rglob("*.json"):
        *folders, name = file.relative_to(folder).with_suffix("").parts
        yield "/".join([*(each for each in folders if not each[0].islower()), name])


def check(balance):
    """The problems of a balance, given the game's English texts, its pictures and its views."""
    content = HERE.parent
    return find_problems(balance, texts.read_language(content / "locale" / "en"), sprite_names(),
                         {*view_keys(content / "views")})


def build(out):
    balance = Balance(HERE)
    if problems := check(balance):
        raise ContentError(problems)
    document = balance.join()
    publishing.publish(out / "gamedata", {"game": document, "gifts": document["gifts"]})


if __name__ == "__main__":
    publishing.run(build)
