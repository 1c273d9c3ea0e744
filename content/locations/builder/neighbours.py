"""The towns of the game's own characters: all that a level allows, laid out as each of them likes it."""

from random import Random

from locations.builder.forms import HOME, packed, record
from locations.builder.sources import LETTERS, neighbours, rectangle
from pipeline.source import ContentError

GRASS, STONES = LETTERS["."], LETTERS["="]
# What they sow between the houses, each his own.
SOWN = [LETTERS[letter] for letter in ",;.:"]
# The cells of one piece of farmland.
FARMLAND = 3, 3
# These small things line the streets. All others stand where there is room.
ROADSIDE = "d_bench", "d_flower_bed", "d_lamp"
NAMEPLATE, HALL = "s_nameplate", "s_city_hall"
# What stands as many cells before the nameplate, on the screen below it, is tall enough to hide the name.
HIDING_DEPTH = 5


def neighbours_town(towns, level):
    """In the form of a prepared town. A level always gives the same one."""
    return _Layout(towns, level).document()


def _around(cell, size, width=1):
    """The rectangle with a rim of that width."""
    return rectangle((cell[0] - width, cell[1] - width), (size[0] + 2 * width, size[1] + 2 * width))


class _Layout:
    def __init__(self, towns, level):
        self._towns, self._level, self._random = towns, level, Random(level)
        self._zones = self._buy_land()
        home = towns.home_map
        land = [cell for zone in self._zones for cell in towns.zones.cells(zone)]
        self._roads = {cell for cell in land if home.is_road(cell)}
        self._ground = {cell: home.cells[cell] if cell in self._roads or home.cells[cell].is_water else GRASS for cell in land}
        self._free = {cell for cell in land if self._ground[cell] == GRASS}
        self._records = []
        self._build()
        self._sow()

    def _any(self, choices):
        # Unlike `choice`, `random` gives the same in every version of Python.
        return choices[int(self._random.random() * len(choices))]

    def _any_cell(self):
        return self._any(self._towns.zones.cells(self._any(self._zones)))

    def _buy_land(self):
        """As much as others of that level have, in an order of his own."""
        zones = self._towns.zones
        bought = list(zones.open)
        while len(bought) < len(self._towns.opened_zones(self._level)):
            bought.append(self._any([zone for zone in zones.buyable
                                     if zone not in bought and set(neighbours(zone)) & set(bought)]))
        return bought

    # What stands where

    def _build(self):
        towns, landmarks, quarters, fields, small = self._towns, {}, {}, [], []
        for unit in towns.home_units + [unit for unit in towns.added_units if towns.is_unlocked(unit, self._level)]:
            if not towns.entry(unit).get("isunitmovable"):
                self._leave(unit)
            elif unit.unit in (HALL, NAMEPLATE):
                landmarks[unit.unit] = unit
            elif towns.behaviour(unit, "Field") is not None:
                fields.append(unit)
            elif len(towns.cells(unit)) < 4:
                small.append(unit)
            else:
                quarters.setdefault(towns.entry(unit)["type"], []).append(unit)

        self._put_up(**landmarks)
        for units in quarters.values():
            centre = self._any_cell()
            for unit in sorted(units, key=lambda unit: -len(towns.cells(unit))):
                self._add(unit, self._place_for(unit, self._size(unit), centre))
        self._plough(sorted(fields, key=lambda unit: unit.crop or ""))
        for unit in small:
            self._add_small(unit)

    def _leave(self, unit):
        """At its place, unless it has gone with the wilderness around it."""
        if self._towns.behaviour(unit, "PointOfInteresting") is None or self._towns.zones.of(unit.cell) not in self._zones:
            self._add(unit, unit.cell)

    def _size(self, unit):
        return self._towns.footprints[f"units/{unit.unit}"]

    def _add(self, unit, cell):
        if not self._towns.is_marker(unit):
            self._free -= set(rectangle(cell, self._size(unit)))
        place = {"X": cell[0], "Y": cell[1], "Flipped": False}
        self._records.append({**record(self._towns, unit, self._level, HOME), **place})

    def _places(self, size):
        return [cell for cell in sorted(self._free) if self._free.issuperset(rectangle(cell, size))]

    def _place_for(self, unit, size, centre):
        """By a street, with some air around, and as near to the others of its kind as that allows."""
        def cost(cell):
            rim = _around(cell, size)
            to_street = 0 if self._roads & set(rim) else 3 if self._roads & set(_around(cell, size, 2)) else 12
            crowd = sum(near not in self._free and near not in self._roads for near in rim)
            return abs(cell[0] - centre[0]) + abs(cell[1] - centre[1]) + to_street + crowd

        places = self._places(size)
        if not places:
            raise ContentError([f"{unit.place}: the neighbour of level {self._level} has no room for it"])
        return min(places, key=cost)

    def _put_up(self, s_city_hall, s_nameplate):
        """The town's name is by a street near the hall, and nothing will ever stand before it."""
        centre = self._any_cell()
        hall = self._place_for(s_city_hall, self._size(s_city_hall), centre)
        self._add(s_city_hall, hall)

        def before(cell):
            return {(cell[0] - right, cell[1] - left) for left in range(HIDING_DEPTH) for right in range(HIDING_DEPTH)
                    if abs(left - right) < 3} - {cell}

        def cost(cell):
            hidden = sum(near not in self._free and near not in self._roads for near in before(cell))
            return 9 * hidden + abs(cell[0] - hall[0]) + abs(cell[1] - hall[1])

        cell = min((cell for cell in self._places(self._size(s_nameplate)) if self._roads & set(neighbours(cell))), key=cost)
        self._add(s_nameplate, cell)
        self._free -= before(cell)

    def _plough(self, fields):
        centre = self._any(sorted(self._free))
        while fields:
            piece = rectangle(self._place_for(fields[0], FARMLAND, centre), FARMLAND)
            for unit, cell in zip(fields, piece):
                self._add(unit, cell)
            fields = fields[len(piece):]

    def _add_small(self, unit):
        places = self._places(self._size(unit))
        wanted = [cell for cell in places if bool(self._roads & set(neighbours(cell))) == (unit.unit in ROADSIDE)]
        # Fences would enclose nothing here.
        if places and self._towns.behaviour(unit, "Fence") is None:
            self._add(unit, self._any(wanted or places))

    # The ground

    def _sow(self):
        """Patches that stay off the beach, and a square around the town hall."""
        home, sown = self._towns.home_map.cells, SOWN[self._level % len(SOWN)]
        dry = {cell for cell, ground in self._ground.items()
               if ground == GRASS and not any(home[near].is_water for near in _around(cell, (1, 1)))}
        for _ in self._zones[::2]:
            for cell in dry.intersection(_around(self._any(sorted(dry)), (1, 1), 2)):
                self._ground[cell] = sown
        hall = next(unit for unit in self._records if unit["Id"] == HALL)
        for cell in dry.intersection(_around((hall["X"], hall["Y"]), (3, 3))):
            self._ground[cell] = STONES

    def document(self):
        zones, home = self._towns.zones, self._towns.home_map.cells
        changes = [{"Position": (cell[0] - zones.delta[0], cell[1] - zones.delta[1]), "Data": packed(ground, False)}
                   for cell, ground in self._ground.items() if ground != home[cell]]
        return {"Grid": {"GridChanges": changes, "OpenedGameZones": self._zones},
                "Units": {"Units": self._records, "GridVersion": zones.units_version}}
