"""The home town, the show town, and the towns of the levels between them."""

from collections import Counter
from pathlib import Path

from locations.builder.sources import Map, Placement, Zones, read_props, read_units, rectangle

# The prepared towns have all buildings of these types that their levels allow.
BUILDINGS = ("City", "Farming", "Living", "Production")


class Towns:
    """`footprints` gives the cells along x and y of each picture "atlas/name" that has a footprint."""

    def __init__(self, folder: Path, props_file: Path, balance, footprints):
        self.balance, self.footprints = balance, footprints
        self.zones = Zones(folder / "home" / "location.json")
        self.home_map = Map(folder / "home" / "ground.txt", self.zones.delta)
        self.friend_map = Map(folder / "friend" / "ground.txt", self.zones.delta)
        self.props_zone_size, self.props = read_props(props_file)
        self.top_level = len(balance["configs/levelsbalance"])
        self.home_units = read_units(folder / "home" / "units.txt")
        added = read_units(folder / "friend" / "units.txt", max(unit.index for unit in self.home_units) + 1)
        self.added_units = self._without_spare_copies(added)

        seen = Counter()
        self._copy_numbers = {}
        for unit in self.home_units + self.added_units:
            seen[unit.unit] += 1
            self._copy_numbers[unit] = seen[unit.unit]

        built = self._taken_by(unit for unit in self.home_units if not self._is_cleared_at_last(unit))
        self.added_units = [unit for unit in self.added_units if built.isdisjoint(self._taken_by([unit]))]
        self.all_units = self.home_units + self.added_units
        self.homeless = []
        self._place_new_buildings()

    def _without_spare_copies(self, added):
        """A building that is new in the home town takes the place of the show town's first copy. The others keep their
        numbers, and so their levels."""
        copies = Counter(unit.unit for unit in self.home_units + added)
        left = []
        for unit in added:
            if unit.unit in self.balance["units"] and not self._is_allowed(unit.unit, copies[unit.unit]):
                copies[unit.unit] -= 1
            else:
                left.append(unit)
        return left

    def _is_allowed(self, unit_id, copy):
        return self._row_of_copy(unit_id, copy) and self._is_copy_unlocked(unit_id, copy, self.top_level)

    def _is_cleared_at_last(self, unit):
        return unit.unit in self.balance["units"] and self.is_cleared(unit, self.top_level)

    def _taken_by(self, units):
        return {cell for unit in units if unit.unit in self.balance["units"] for cell in self.cells(unit)}

    def _place_new_buildings(self):
        """Those that no file names yet, or whose land the home town has built on, get a place each, in the order in which
        a player can have them, so that a later one never pushes an earlier one aside. One without a picture is left to the
        balance's build."""
        taken = self._taken_by(self.all_units)
        present = {(unit.unit, self._copy_numbers[unit]) for unit in self.all_units}
        missing = [
            (self._opening_level(unit_id, copy), unit_id, copy)
            for unit_id, entry in self.balance["units"].items()
            if entry["type"] in BUILDINGS and f"units/{unit_id}" in self.footprints
            for copy in range(1, len(self.rows(unit_id)) + 1) if (unit_id, copy) not in present
        ]
        for level, unit_id, copy in sorted(missing, key=lambda entry: entry[0]):
            place = next(self.balance.find(f"units:{unit_id}")).place
            unit = self._find_place(place, unit_id, level, taken)
            if not unit:
                self.homeless.append(f'{place}: the show town has no room for "{unit_id}" on the land of level {level}')
                continue
            self._copy_numbers[unit] = copy
            self.added_units.append(unit)
            self.all_units.append(unit)
            taken.update(self.cells(unit))

    def _opening_level(self, unit_id, copy):
        return next(level for level in range(1, self.top_level + 1) if self._is_copy_unlocked(unit_id, copy, level))

    def _find_place(self, place, unit_id, level, taken):
        index = self.all_units[-1].index + 1
        for zone in self.opened_zones(level):
            for cell in self.zones.cells(zone):
                unit = Placement(place, index, unit_id, cell, False, None)
                if self.has_land(unit, level) and all(self._is_free(cell, taken) for cell in self.cells(unit)):
                    return unit
        return None

    def _is_free(self, cell, taken):
        return cell not in taken and not self.friend_map.is_road(cell) and not self.friend_map.cells[cell].is_water

    # What the balance says of a placement

    def entry(self, unit):
        return self.balance["units"][unit.unit]

    def rows(self, unit_id):
        return [row for row in self.balance["configs/unitbalance"] if row["Id"] == unit_id]

    def row(self, unit):
        """That of this copy; None for a copy too many."""
        return self._row_of_copy(unit.unit, self._copy_numbers[unit])

    def _row_of_copy(self, unit_id, copy):
        rows = self.rows(unit_id)
        if rows[0]["totalCount"] == 0:
            return rows[0]
        return next((row for row in rows if row["Instance"] == copy), None)

    def behaviour(self, unit, key):
        """Its settings in the state in which the unit works, or None."""
        return self.entry(unit).get("states", [{"state": {}}])[self.working_state(unit)]["state"].get(key)

    def working_state(self, unit):
        """The last one of which no behaviour says where to go on."""
        states = self.entry(unit).get("states", [])
        lasting = [number for number, entry in enumerate(states) if not any("GoTo" in s for s in entry["state"].values())]
        return max(lasting, default=0)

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
        return self._is_copy_unlocked(unit.unit, self._copy_numbers[unit], level)

    def _is_copy_unlocked(self, unit_id, copy, level):
        entry = self.balance["units"][unit_id]
        # An event's prize can come long before the shop has it.
        if entry.get("canputonstock") and not entry.get("isitsell"):
            return True
        steps = self.balance["configs/unitcountbycitizen"].get(unit_id)
        if not steps:
            return self._row_of_copy(unit_id, copy)["level"] <= level
        citizens = sum(row.get("citizens", 0) for row in self.balance["configs/unitbalance"] if row["level"] <= level)
        return any(step["count"] >= copy and step["citizens"] <= citizens for step in steps)

    def has_land(self, unit, level):
        return {self.zones.of(cell) for cell in self.cells(unit)} <= set(self.opened_zones(level))

    def is_cleared(self, unit, level):
        """A point of interest has to go before its zone can be bought."""
        return self.behaviour(unit, "PointOfInteresting") is not None and self.has_land(unit, level)

    def units_at(self, level):
        """Level 1 is the town of a new player, who has bought nothing yet."""
        bought = [unit for unit in self.added_units if self.is_unlocked(unit, level) and self.has_land(unit, level)]
        return [unit for unit in self.home_units if not self.is_cleared(unit, level)] + (bought if level > 1 else [])
