"""The hand-written files of a town, read so that every fact can name the line it stands on."""

import re
from dataclasses import dataclass
from pathlib import Path

from pipeline.source import ContentError, Source


@dataclass(frozen=True)
class Ground:
    """The two ids are those of views/Tilemap/Palette.json."""

    terrain: int
    urban: int = 0

    @property
    def is_water(self):
        return self.terrain == 0

    @property
    def is_road(self):
        return self.urban in (STREET, DIRT_ROAD)


STREET, SIDEWALK, DIRT_ROAD = 4, 5, 6
LETTERS = {
    "~": Ground(0), ".": Ground(1), ":": Ground(2), ",": Ground(3), ";": Ground(7),
    "#": Ground(1, STREET), "=": Ground(1, SIDEWALK), "-": Ground(1, DIRT_ROAD),
    "H": Ground(0, STREET), "h": Ground(0, DIRT_ROAD),
}


class Zones:
    """location.json. `buyable` is in the order in which the prepared towns open them."""

    def __init__(self, path: Path):
        source = Source(path)
        self.place = source.place("buyableZones")
        self.grid_version, self.units_version = source.value["gridVersion"], source.value["unitsVersion"]
        self.delta = tuple(source.value["positionDelta"])
        self.size = source.value["zoneSize"]
        self.open = [tuple(zone) for zone in source.value["openZones"]]
        self.buyable = [tuple(zone) for zone in source.value["buyableZones"]]

    def of(self, cell):
        return cell[0] // self.size, cell[1] // self.size

    def cells(self, zone):
        return rectangle((zone[0] * self.size, zone[1] * self.size), (self.size, self.size))

    def is_locked(self, cell):
        return self.of(cell) not in self.open + self.buyable


class Map:
    """ground.txt: for each y, from the highest down, that number and a letter for each cell along x."""

    def __init__(self, path: Path, delta):
        self.path = path
        self.cells, self._lines = {}, {}
        rows = list(_lines(path))
        self.width, self.height = len(rows[0][1][-1]), len(rows)
        for y, (place, words) in enumerate(reversed(rows), start=delta[1]):
            if len(words) != 2 or words[0] != str(y) or len(words[1]) != self.width:
                raise ContentError([f"{place}: expected the number {y} and {self.width} letters"])
            if strange := set(words[1]) - set(LETTERS):
                raise ContentError([f'{place}: unknown ground "{min(strange)}"'])
            self._lines[y] = place
            self.cells |= {(x, y): LETTERS[letter] for x, letter in enumerate(words[1], start=delta[0])}

    def place(self, cell):
        return self._lines.get(cell[1], f"{self.path}:1")

    def is_road(self, cell):
        return cell in self.cells and self.cells[cell].is_road


@dataclass(frozen=True)
class Placement:
    place: str
    index: int
    unit: str
    cell: tuple
    is_flipped: bool
    crop: str
    state: int | None = None
    is_ghost: bool = False


def read_units(path: Path, first_index=None):
    """units.txt. With `first_index` the lines carry no instance id, and are numbered from there."""
    units = []
    for place, words in _lines(path):
        if first_index is not None:
            words = [str(first_index + len(units)), *words]
        if not re.fullmatch(r"\d+ \w+ -?\d+ -?\d+( flipped)?( (?!ghost)\w+)?( state=\d+)?( ghost)?", " ".join(words)):
            raise ContentError([f"{place}: expected a unit with its x and y"])
        index, unit, x, y, *options = words
        state = next((int(option[6:]) for option in options if option.startswith("state=")), None)
        crop = next((option for option in options if option.isidentifier() and option not in ("flipped", "ghost")), None)
        units.append(Placement(place, int(index), unit, (int(x), int(y)), "flipped" in options, crop, state, "ghost" in options))
    return units


def read_props(path: Path):
    """The zone size of a view's PropsPlanter, and for each cell with a prop its first sprite and its place."""
    source = Source(path)
    planter = source.value["PropsPlanter"]
    left, bottom = planter["_origin"]
    props = {}
    for row, letters in enumerate(planter["_rows"]):
        place = source.place("PropsPlanter", "_rows", row)
        props |= {(x, bottom + row): (planter["_plants"][letter][0], place)
                  for x, letter in enumerate(letters, start=left) if letter in planter["_plants"]}
    return planter["_zoneSize"], props


def rectangle(cell, size):
    return [(cell[0] + x, cell[1] + y) for x in range(size[0]) for y in range(size[1])]


def neighbours(cell):
    return [(cell[0] + x, cell[1] + y) for x, y in ((0, 1), (0, -1), (-1, 0), (1, 0))]


def _lines(path):
    for number, line in enumerate(path.read_text(encoding="utf-8").splitlines(), start=1):
        if line.strip() and not line.startswith("#"):
            yield f"{path}:{number}", line.split()
