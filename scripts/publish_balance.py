#!/usr/bin/python3
"""Publishes the balance, and with it all else that the server hands out from its next start on. Stops at the first thing
that is wrong, and players go on with what was published before.

In the end it notes what players will know from then on: commit what it writes. tests/content/published_test.py and
tests/flow/updates_test.cpp then see to it that the next version fits their games. The first fails where `Version` in
src/app/application.cpp has changed since the last run."""

import json
import os
import re
import shutil
import subprocess
import sys
import unittest
from datetime import UTC, datetime, timedelta
from difflib import SequenceMatcher
from pathlib import Path

ROOT = Path(__file__).resolve().parent.parent
sys.path.insert(0, str(ROOT / "content"))

from balance.builder.document import Balance
from delivery.build import numbers_of
from pipeline.source import ContentError, Source

FILE = ROOT / "tests/content/published.json"
CONTENT = ROOT / "build/content"

# They read nothing but the balance, so they take seconds.
TESTS = ["town_test", "offers_test", "paying_back_test"]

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

# Towns only know the numbers of the prizes that they have taken there.
TAKEN_IN_TURN = ["trailpass:*/config/Rewards", "achievements:*/stages", "challengeevents:*/rewards", "bigBuildingEvents:*/stages",
                 "questEvents:*/config/Rewards", "renovationevents:*/stages"]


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
    names, the looks of a step of a renovation by their pictures, and the steps of a chain of gifts, with how each is paid, and
    the prizes of a roulette by their ids."""
    places = {f"units/{key}": [sorted(state["state"].keys() - ACCESSORIES) for state in unit["states"]]
              for key, unit in balance["units"].items() if "states" in unit}
    places["units/trading_post/roads"] = [
        [found.value] for found in balance.find("units:trading_post/states/*/state/TradingPost/States/*/stateName")]
    for step, entry in balance["renovationstep"].items():
        places[f"renovationstep/{step}"] = [[look["sprite"]] for look, _ in zip(looks_of(step), entry["config"]["Skins"])]
    for chain, entry in balance["unlimited_offers"].items():
        places[f"unlimited_offers/{chain}"] = [[step["id"], step["purchasing_Method"]] for step in entry["offer_rewards"]]
    for roulette, entry in balance["prizeRoulette"].items():
        prizes = [prize for segment in entry["Segments"] for prize in segment["Items"]]
        places[f"prizeRoulette/{roulette}"] = [[prize["rewardKey"]] for prize in prizes]
    return places


def prizes(balance, path):
    """What is given at each place of that list. Amounts may be among it."""
    return [" ".join(value for value in prize.values() if isinstance(value, str))
            for found in balance.find(path) for prize in found.value]


def prizes_by_place(table):
    """For each place of a leaderboard the number of its prize."""
    return {place: number for number, band in enumerate(table["Groups"]) for place in range(band["startplace"], band["endplace"] + 1)}


def published(balance):
    return {
        "ids": {section: list(balance[section]) for section in SECTIONS},
        "calendar": {key: {**run["event"][0], "announced": run["startdate"], "ahead": run.get("announcement", 0)}
                     for key, run in balance["events"].items()},
        "triggers": {key: dict(trigger) for key, trigger in balance["triggers"].items()},
        "places": kept_by_place(balance),
        "prizes": {path.replace("*", key): prizes(balance, path.replace("*", key))
                   for path in TAKEN_IN_TURN for key in balance[path.split(":")[0]]},
        "tops": {key: dict(table) for key, table in balance["tops"].items()},
    }


def lost_ids(ids, balance):
    for section, keys in ids.items():
        before = balance[section]
        for key in keys:
            if key not in balance[section]:
                yield f'{before.place}: "{key}" stood after this, and games that are saved name it. Put it back as it was'
            before = balance[section].get(key, before)


def exchanged_events(calendar, balance, now):
    """The runs that name another event than players have been told of, and those that are to begin anew."""
    for key, run in calendar.items():
        present = balance["events"].get(key)
        if not present:
            continue
        start = datetime.fromisoformat(run["announced"])
        if start - timedelta(seconds=run["ahead"]) <= now and {name: run[name] for name in ("collection", "item")} != present["event"][0]:
            yield f'{present.place}: players have been told that the run "{key}" is of {run["collection"]}/{run["item"]}'
        elif start <= now < datetime.fromisoformat(present["startdate"]):
            yield (f'{present.place}: the run "{key}" has begun, and players would lose what they have there. Put its dates back, and'
                   " add the new run under an id of its own")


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


def end_of_run(section, key, balance, now):
    """None where that event does not run."""
    return next((run["enddate"] for run in balance["events"].values() if {"collection": section, "item": int(key)} in run["event"]
                 and datetime.fromisoformat(run["startdate"]) <= now < datetime.fromisoformat(run["enddate"])), None)


def pushed_aside(lists, balance, now):
    """The lists with a new prize before one that players may have taken, or without one. Another in its stead is fine."""
    for path, before in lists.items():
        present = prizes(balance, path)
        section, key = path.split("/")[0].split(":")
        if section == "trailpass" and len(present) > len(before):
            # A season ends with its large chest, so new stages come before that.
            if end := end_of_run(section, key, balance, now):
                yield (f"{next(balance.find(path)).place}: season {key} runs until {end}, and whoever has its large chest would get that"
                       " again in place of a new stage. Add stages to seasons that do not run")
                continue
            before = before[:-1]
        changes = SequenceMatcher(None, before, present, autojunk=False).get_opcodes()
        if any(end < len(before) and end - start != new_end - new for _, start, end, new, new_end in changes):
            yield (f"{next(balance.find(path)).place}: towns know by their numbers which of these prizes were taken. Leave each at"
                   " its place, and add what is new at the end")


def changed_tables(tops, balance, now):
    """The leaderboards that would lose what was handed in, or give the prizes of the last weeks again: whoever has taken one gets
    those of a higher number, too."""
    for key, before in tops.items():
        table = balance["tops"].get(key)
        if not table or datetime.fromisoformat(before["datestart"]) > now:
            continue
        if any(table[name] != before[name] for name in ("datestart", "duration")):
            yield (f'{table.place}: "{key}" has begun, and players would lose what they have there. Put back "datestart":'
                   f' "{before["datestart"]}" and "duration": {before["duration"]}')
        present = prizes_by_place(table)
        for place, number in prizes_by_place(before).items():
            if present.get(place, number) > number:
                yield (f'{table["Groups"][present[place]].place}: place {place} of "{key}" had prize {number + 1} and would have'
                       f" {present[place] + 1}, so its players would get one for the last weeks again. What a place wins may"
                       " change, but not with whom it shares that")
                break


def losses(last, balance):
    """What players of the last published balance would miss in this one."""
    now = datetime.now(UTC)
    return [*lost_ids(last["ids"], balance), *exchanged_events(last["calendar"], balance, now), *displaced(last["places"], balance),
            *pushed_aside(last["prizes"], balance, now), *changed_tables(last.get("tops", {}), balance, now)]


def missing_versions(settings):
    """The settings by which players are asked for a program that there is not."""
    for found in settings.find("*"):
        if numbers_of(found.value) > numbers_of(version()):
            yield (f"{found.place}: players would be asked for version {found.value}, and the program is {version()}. Raise `Version` in"
                   " src/app/application.cpp, and bring that program out first")


class Refusals(unittest.TestResult):
    """Of each failure the place in the balance, which its test names as `at`, and what is wrong there. Of what a test finds at
    one place several times, as at each level, the first says enough."""

    def __init__(self):
        super().__init__()
        self._reasons = {}

    def lines(self):
        return [f"{place}: {reason} ({promise})" for (place, promise), reason in self._reasons.items()]

    def addSubTest(self, test, subtest, error):
        if error:
            self._add(test, subtest.params.get("at", "content/balance"), error[1])

    def addFailure(self, test, error):
        self._add(test, "content/balance", error[1])

    addError = addFailure

    def _add(self, test, place, error):
        promise = test.id().rpartition(".test_")[2].replace("_", " ")
        if isinstance(error, ContentError):
            place, _, reason = str(error).partition(": ")
        else:
            reason = str(error).rpartition(" : ")[2] if isinstance(error, AssertionError) else repr(error)
        self._reasons.setdefault((place, promise), reason.splitlines()[0])


def refusals():
    """What the tests have against the balance."""
    sys.path.insert(0, str(ROOT / "tests/content"))
    result = Refusals()
    unittest.defaultTestLoader.loadTestsFromNames(TESTS).run(result)
    return result.lines()


def build(*targets):
    command = ["bash", "-ec", 'source "$0/scripts/build.sh"; build release "$@"', ROOT, *targets]
    if subprocess.run(command).returncode != 0:
        refuse([])


def refuse(lines):
    lines = [line.replace(f"{ROOT}/", "") for line in dict.fromkeys(lines)]
    sys.exit("\n".join([*lines, "", "Nothing is published. Mend what stands above, and run this again."]))


def missing_files():
    """What the server is to deliver, and the build has not made."""
    for found in Source(CONTENT / "delivery/labels.json").find("*/*"):
        if not (CONTENT / found.value).is_file():
            yield f'{found.place.replace(str(CONTENT), "content")}: nothing builds the file "{found.value}"'


def served():
    """The files of the built content that the server reads."""
    folders = re.search(r"Folders{(.+?)}", (ROOT / "server/published_content.h").read_text())[1]
    for folder in re.findall('"(.+?)"', folders):
        yield from (path.relative_to(CONTENT) for path in (CONTENT / folder).rglob("*") if path.is_file())
    for names in json.loads((CONTENT / "delivery/labels.json").read_text()).values():
        yield from map(Path, names)


def copy_served():
    """Two folders take turns behind the link that a server follows. So one that has begun to read finds all as it was."""
    present = CONTENT.with_name("published").resolve().name
    copy = CONTENT.with_name("published.2" if present == "published.1" else "published.1")
    shutil.rmtree(copy, ignore_errors=True)
    for name in served():
        (copy / name).parent.mkdir(parents=True, exist_ok=True)
        shutil.copyfile(CONTENT / name, copy / name)
    os.sync()
    return copy


def hand_out(copy):
    link = CONTENT.with_name("published.next")
    link.unlink(missing_ok=True)
    link.symlink_to(copy.name)
    link.replace(CONTENT.with_name("published"))


def note(balance):
    lines = [f'"version": {json.dumps(version())}']
    lines += [f'"{key}": {{\n' + ",\n".join(f'  {json.dumps(name)}: {json.dumps(value)}' for name, value in part.items()) + "\n}"
              for key, part in published(balance).items()]
    FILE.write_text("{\n" + ",\n".join(lines) + "\n}\n")


def read_balance(folder):
    return [(folder / name).read_bytes() for name in ("game.json", "gifts.json")]


def main():
    build("content", "checked_draft")
    draft = read_balance(CONTENT / "draft")
    try:
        balance = Balance(ROOT / "content/balance")
        lines = [*missing_versions(Source(ROOT / "content/delivery/remote_config.json")), *missing_files()]
        lines += losses(json.loads(FILE.read_text()), balance) or refusals()
    except ContentError as error:
        lines = error.problems
    if lines:
        refuse(lines)
    build("tuppet_server")
    copy = copy_served()
    if read_balance(copy / "gamedata") != draft:
        refuse(["content/balance has changed while it was being checked."])
    note(balance)
    hand_out(copy)
    print(f"The balance is published: start the server anew, and commit {FILE.relative_to(ROOT)}.")


if __name__ == "__main__":
    main()
