"""The home town, the show town, and the towns of the levels between them."""

from collections import Counter
from pathlib import Path

from locations.builder.sources import Map, Zones, read_props, read_units, rectangle


class Towns:
    """`footprints` gives the cells along x and y of each picture "atlas/name" that has a footprint."""

    def __init__(self, folder: Path, props_file: Path, balance, footprints):
        self.balance, self.footprints = balance, footprints
        self.zones = Zones(folder / "home" / "location.json")
        self.home_map = Map(folder / "home" / "ground.txt", self.zones.delta)
        self.friend_map = Map(folder / "friend" / "ground.txt", self.zones.delta)
        self.home_units = read_units(folder / "home" / "units.txt")
        self.added_units = read_units(folder / "friend" / "units.txt", max(unit.index for unit in self.home_units) + 1)
        self.all_units = self.home_units + self.added_units
        self.props_zone_size, self.props = read_props(props_file)
        self.top_level = len(balance["configs/levelsbalance"])

        seen = Counter()
        self._copy_numbers = {}
        for unit in self.all_units:
            seen[unit.unit] += 1
            self._copy_numbers[unit] = seen[unit.unit]

    # What the balance says of a placement

    def entry(self, unit):
        return self.balance["units"][unit.unit]

    def rows(self, unit_id):
        return [row for row in self.balance["configs/unitbalance"] if row["Id"] == unit_id]

    def row(self, unit):
        """That of this copy; None for a copy too many."""
        rows = self.rows(unit.unit)
        if rows[0]["totalCount"] == 0:
            return rows[0]
        return next((row for row in rows if row["Instance"] == self._copy_numbers[unit]), None)

    def behaviour(self, unit, key):
        """Its settings in the unit's last state, or None."""
        return self.entry(unit).get("states", [{"state": {}}])[-1]["state"].get(key)

    def crop_level(self, crop):
        return next(row["Level"] for row in self.balance["configs/itembalance"] if row["Id"] == crop)

    def is_marker(self, unit):
        return self.entry(unit)["type"] == "System"

    def cells(self, unit):
        width, depth = (0, 0) if self.is_marker(unit) else self.footprints[f"units/{unit.unit}"]
        return rectangle(unit.cell, (depth, width) if unit.is_flipped else (width, depth))

    # Levels

    def opened_zones(self, level):
        return self.zones.open + [zone for zone, row in zip(self.zones.buyable, self.rows("zone")) if row["level"] <= level]

    def is_unlocked(self, unit, level):
        """Whether a player of that level can have it, room aside."""
        steps = self.balance["configs/unitcountbycitizen"].get(unit.unit)
        if not steps:
            return self.row(unit)["level"] <= level
        citizens = sum(row.get("citizens", 0) for row in self.balance["configs/unitbalance"] if row["level"] <= level)
        return any(step["count"] >= self._copy_numbers[unit] and step["citizens"] <= citizens for step in steps)

    def has_land(self, unit, level):
        return {self.zones.of(cell) for cell in self.cells(unit)} <= set(self.opened_zones(level))

    def is_cleared(self, unit, level):
        """A point of interest has to go before its zone can be bought."""
        return self.behaviour(unit, "PointOfInteresting") is not None and self.has_land(unit, level)

    def units_at(self, level):
        """Level 1 is the town of a new player, who has bought nothing yet."""
        bought = [unit for unit in self.added_units if self.is_unlocked(unit, level) and self.has_land(unit, level)]
        return [unit for unit in self.home_units if not self.is_cleared(unit, level)] + (bought if level > 1 else [])
