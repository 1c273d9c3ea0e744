#!/usr/bin/python3
"""Notes what players of this version know of the balance: run it whenever a version goes out, and commit what it writes.

tests/content/published_test.py and tests/flow/updates_test.cpp then see to it that the next version fits their games. The
first fails where `Version` in src/app/application.cpp has changed since the last run. A balance that does not fit the games
of the version before is not noted."""

import json
import re
import sys
from datetime import UTC, datetime, timedelta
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

# A state stays what it is without these.
ACCESSORIES = {
    "View", "Animation", "SmartTipsAgent", "CitizensLauncher", "CarLauncher", "CameraFocus", "AllowMove", "BlockMove",
    "FriendTreasure",
}


def version():
    return re.search(r'Version = "(.+)"', (ROOT / "src/app/application.cpp").read_text())[1]


def looks_of(step):
    """In the room of that step of a renovation. The balance has only their prices."""
    for room in (ROOT / "content/views/Renovation").glob("*.json"):
        previews = json.loads(room.read_text()).get("RenovationWindowContent", {}).get("variantPreviews", {})
        if step in previews:
            return previews[step]["variants"]
    return []


def kept_by_place(balance):
    """What towns know by its place in a list: the states of a unit by their behaviours, the roads of the trading post by their
    names, and the looks of a step of a renovation by their pictures."""
    places = {f"units/{key}": [sorted(state["state"].keys() - ACCESSORIES) for state in unit["states"]]
              for key, unit in balance["units"].items() if "states" in unit}
    places["units/trading_post/roads"] = [
        [found.value] for found in balance.find("units:trading_post/states/*/state/TradingPost/States/*/stateName")]
    for step, entry in balance["renovationstep"].items():
        places[f"renovationstep/{step}"] = [[look["sprite"]] for look, _ in zip(looks_of(step), entry["config"]["Skins"])]
    return places


def published(balance):
    return {
        "ids": {section: list(balance[section]) for section in SECTIONS},
        "calendar": {key: {**run["event"][0], "announced": run["startdate"], "ahead": run.get("announcement", 0)}
                     for key, run in balance["events"].items()},
        "triggers": {key: dict(trigger) for key, trigger in balance["triggers"].items()},
        "places": kept_by_place(balance),
    }


def lost_ids(ids, balance):
    return [f"{section}: {key}" for section, keys in ids.items() for key in keys if key not in balance[section]]


def exchanged_events(calendar, balance, now):
    """The runs that name another event than players have been told of."""
    for key, run in calendar.items():
        told = datetime.fromisoformat(run["announced"]) - timedelta(seconds=run["ahead"])
        event = balance["events"].get(key, {}).get("event", [{}])[0]
        if told <= now and {name: run[name] for name in ("collection", "item")} != event:
            yield f"events: {key}"


def displaced(places, balance):
    """The lists in which towns would not find again what they have left at a place."""
    present = kept_by_place(balance)
    for name, things in places.items():
        today = dict(enumerate(present.get(name, [])))
        moved = [number for number, thing in enumerate(things) if not set(thing) <= set(today.get(number, []))]
        section, key, *_ = name.split("/")
        for entry in balance.find(f"{section}:{key}") if moved else []:
            yield (f'{entry.place}: number {moved[0] + 1} of {name} was {" with ".join(things[moved[0]])}, and towns know it'
                   " by that number. Leave it there, and add what is new at the end")


def losses(last, balance):
    """What players of the last published balance would miss in this one."""
    return [*lost_ids(last["ids"], balance), *exchanged_events(last["calendar"], balance, datetime.now(UTC)),
            *displaced(last["places"], balance)]


def main():
    balance = Balance(Path(sys.argv[1]) if len(sys.argv) > 1 else ROOT / "content/balance")
    if lost := losses(json.loads(FILE.read_text()), balance):
        sys.exit("\n".join(["Not noted, as players of the last version would miss this:", *lost]))
    lines = [f'"version": {json.dumps(version())}']
    lines += [f'"{key}": {{\n' + ",\n".join(f'  {json.dumps(name)}: {json.dumps(value)}' for name, value in part.items()) + "\n}"
              for key, part in published(balance).items()]
    FILE.write_text("{\n" + ",\n".join(lines) + "\n}\n")


if __name__ == "__main__":
    main()
