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


def check(balance):
    """The problems of a balance, given the game's English texts and its pictures."""
    return find_problems(balance, texts.read_language(HERE.parent / "locale" / "en"), sprite_names())


def build(out):
    balance = Balance(HERE)
    if problems := check(balance):
        raise ContentError(problems)
    document = balance.join()
    publishing.publish(out / "gamedata", {"game": document, "gifts": document["gifts"]})


if __name__ == "__main__":
    publishing.run(build)
