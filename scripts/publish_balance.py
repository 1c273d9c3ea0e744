#!/usr/bin/python3
"""Notes what players of this version know of the balance: run it whenever a version goes out, and commit what it writes.

tests/content/published_test.py and tests/flow/updates_test.cpp then see to it that the next version fits their games. The
first fails where `Version` in src/app/application.cpp has changed since the last run."""

import json
import re
import sys
from pathlib import Path

ROOT = Path(__file__).resolve().parent.parent
sys.path.insert(0, str(ROOT / "content"))

from balance.builder.document import Balance

FILE = ROOT / "tests/content/published.json"

# Stored games name the entries of these sections.
SECTIONS = """
    items units quests triggers tutorials csanalysis achievements collections boosters trailpass events ratingevents
    challengeevents bigBuildingEvents questEvents renovationevents renovationstep renovationstepgroups tops actions
    actionOffers unlimited_offers prizeRoulette
""".split()


def version():
    return re.search(r'Version = "(.+)"', (ROOT / "src/app/application.cpp").read_text())[1]


def published(balance):
    return {
        "ids": {section: list(balance[section]) for section in SECTIONS},
        "calendar": {key: {**run["event"][0], "announced": run["startdate"], "ahead": run.get("announcement", 0)}
                     for key, run in balance["events"].items()},
        "triggers": {key: dict(trigger) for key, trigger in balance["triggers"].items()},
    }


def main():
    balance = Balance(Path(sys.argv[1]) if len(sys.argv) > 1 else ROOT / "content/balance")
    lines = [f'"version": {json.dumps(version())}']
    lines += [f'"{key}": {{\n' + ",\n".join(f'  {json.dumps(name)}: {json.dumps(value)}' for name, value in part.items()) + "\n}"
              for key, part in published(balance).items()]
    FILE.write_text("{\n" + ",\n".join(lines) + "\n}\n")


if __name__ == "__main__":
    main()
