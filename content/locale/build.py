#!/usr/bin/python3
"""build.py OUT: joins the topics of each language into OUT/gamedata/locale/CODE.json."""

import sys
from pathlib import Path

HERE = Path(__file__).resolve().parent
sys.path.insert(0, str(HERE.parent))

from pipeline import publishing, texts


def build(out):
    publishing.publish(out / "gamedata" / "locale", texts.make_tables(HERE))


if __name__ == "__main__":
    publishing.run(build)
