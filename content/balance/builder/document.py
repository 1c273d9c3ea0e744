"""The balance files of a folder, and the one document that the game reads."""

import json
from collections import Counter, defaultdict
from pathlib import Path

from balance.builder.likeness import BalanceSource
from pipeline.source import ContentError, Entry, key_of

SECTIONS = """
    items crops units locations characters dialogs onboarding bankpurchases actions unlimited_offers actionOffers
    cyclicActionsGroups paymentSegments loadingtips tostNotifications constants triggers quests Dailytasks
    Dailytaskrewards ratingevents boosters tutorials gifts trailpass trailpoints tops events challengeevents
    renovationevents renovationstep renovationstepgroups achievements collections notifications notificationtype
    iapCatalog csanalysis smarttips inactiontips questEvents bigBuildingEvents prizeRoulette
""".split()

CONFIGS = """
    moneybox addressableconfig citizensbuildings rate friendtreasure farmbalance bank bonuspurchase itempack
    feedbalance upgradestock unitbalance itembalance dailybonuses speedupcost loadingtips levelsbalance ordersbalance
    poibalance ordertemplates orderpowerconfigs unitcountbycitizen rewardstemplates avatars adsconfigs
    collectionsconfig lampbalance citizenorder newsevents adsbell mysterychest museumservice joingroup
""".split()

KINDS = {int: "a number", float: "a number", str: "a text", bool: "true or false", list: "a list", dict: "an object",
         Entry: "an object", type(None): "null"}

FILES = SECTIONS + [f"configs/{name}" for name in CONFIGS]


def _name_of(path):
    """A section's name is the file's alone; the folder around it only sorts."""
    return f"configs/{path.stem}" if path.parts[0] == "configs" else path.stem


def _odd_kinds(source):
    """Builders calculate with what they read, and split it. So a number that was written as a text, or a text as a list,
    has to be found before them."""
    fields = defaultdict(list)
    for steps, found in source.values():
        # Further down, the same key may mean something else.
        fields[key_of(steps), len(steps)].append((KINDS[type(found.value)], found))
    for (key, _), values in fields.items():
        usual = Counter(kind for kind, _ in values).most_common(1)[0][0]
        for kind, found in values:
            if kind == "null":
                yield f'{found.place}: "{key}" is null: give it a value, or leave it out'
            elif kind != usual:
                yield f'{found.place}: "{key}" is {usual} elsewhere, and {kind} here: {json.dumps(found.value)}'


def _odd_entries(source):
    """A section is an object of entries, and each of them an object of fields."""
    if not isinstance(source.value, dict):
        return [f"{source.place()}: a section is an object of entries"]
    return [f'{source.place(key)}: the entry "{key}" is no object' for key, entry in source.value.items()
            if not isinstance(entry, dict)]


class Balance:
    """Every balance file, by its name without ".json". A missing or a stray file raises ContentError, and so does a
    field that is not of one kind throughout its file."""

    def __init__(self, folder: Path):
        files = {path: _name_of(path.relative_to(folder)) for path in sorted(folder.rglob("*.json"))}
        present = {name: path for path, name in files.items()}
        problems = [f"{folder / name}.json:1: the file is missing" for name in FILES if name not in present]
        problems += [f"{path}:1: the game has no such section" for path, name in files.items() if name not in FILES]
        problems += [f"{path}:1: {present[name]} is the same section" for path, name in files.items()
                     if present[name] != path]
        if problems:
            raise ContentError(problems)
        self._sources = {name: BalanceSource(present[name]) for name in FILES}
        problems = [problem for name in SECTIONS for problem in _odd_entries(self._sources[name])]
        if problems := problems or [problem for source in self._sources.values() for problem in _odd_kinds(source)]:
            raise ContentError(problems)

    def __getitem__(self, name):
        return self._sources[name].value

    def find(self, path):
        """Every Found at a path such as "quests:*/character": a file, a colon and a pattern of Source.find."""
        name, pattern = path.split(":")
        return self._sources[name].find(pattern)

    def scalars(self):
        """What Source.scalars gives, of all files."""
        return (entry for source in self._sources.values() for entry in source.scalars())

    def join(self):
        """The combined document. The references must have been checked."""
        document = {"configs": {name: {"data": self[f"configs/{name}"]} for name in CONFIGS}}
        document.update((name, self[name]) for name in SECTIONS)
        document["units"] = {key: self._open_to_visitors(unit) for key, unit in self["units"].items()}
        document["actions"] = {key: self._with_whole_offers(action) for key, action in self["actions"].items()}
        return document

    @staticmethod
    def _open_to_visitors(unit):
        # Friends try everywhere whether something is buried. So all that stands in a town answers them, in every state.
        if unit["type"] in ("Hidden", "System"):
            return unit
        states = [{**entry, "state": {"FriendTreasure": {}, **entry["state"]}} for entry in unit.get("states", [])]
        return {**unit, "states": states} if states else unit

    def _with_whole_offers(self, action):
        # The game wants each offer twice, in its section and inside its action. The files hold it once.
        def whole(offer_id):
            return {"Id": offer_id, **self["actionOffers"][offer_id]}

        joined = {**action, "actionOffers": [whole(offer_id) for offer_id in action["actionOffers"]]}
        if "redeemReward" in action:
            joined["redeemReward"] = whole(action["redeemReward"])
        return joined
