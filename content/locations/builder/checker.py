"""Holds the towns against what the game relies on."""

from locations.builder.sources import neighbours, rectangle

# The opening scene drives between these two cells.
OPENING_DRIVE = ((-39, 1), (-35, 2))
ROUTE_POINTS = {"in", "out", "trading_post"}
TRUCKS = 3
# A ship sails so many cells towards -x, in the two lanes in front of the port.
FAIRWAY = 25


def find_problems(towns):
    """One "file:line: message" for each. The names must have been checked."""
    checks = (_bad_copies, _bad_zones, _bad_maps, _bad_places, _bad_levels, _bad_special_places, _bad_props)
    return list(dict.fromkeys(problem for check in checks for problem in check(towns)))


def _reachable(start, members):
    found, waiting = set(), list(start)
    while waiting:
        if (cell := waiting.pop()) in members and cell not in found:
            found.add(cell)
            waiting += neighbours(cell)
    return found


def _with(towns, key):
    return [unit for unit in towns.home_units if towns.behaviour(unit, key) is not None]


def bad_names(towns):
    indices = set()
    for unit in towns.all_units:
        if unit.index in indices:
            yield f"{unit.place}: the instance id {unit.index} is given twice"
        indices.add(unit.index)
        if unit.unit not in towns.balance["units"]:
            yield f'{unit.place}: unknown unit "{unit.unit}"'
        elif unit.crop and (unit.crop not in towns.balance["crops"] or towns.behaviour(unit, "Field") is None):
            yield f'{unit.place}: "{unit.crop}" does not grow on "{unit.unit}"'


def _bad_copies(towns):
    for unit in towns.all_units:
        if not towns.row(unit):
            yield f'{unit.place}: the balance allows no further "{unit.unit}"'
    yield from towns.homeless


def _bad_zones(towns):
    zones = towns.zones
    land = {*zones.open, *zones.buyable}
    if len(land) - len(zones.open) != len(towns.rows("zone")):
        yield f'{zones.place}: the balance sells {len(towns.rows("zone"))} zones'
    for count, zone in enumerate(zones.buyable):
        if not set(neighbours(zone)) & {*zones.open, *zones.buyable[:count]}:
            yield f"{zones.place}: {zone} touches no zone that is opened before it"
    ring = {(x + dx, y + dy) for x, y in land for dx in (-1, 0, 1) for dy in (-1, 0, 1)}
    if any(cell not in towns.home_map.cells for zone in ring for cell in zones.cells(zone)):
        yield f"{zones.place}: a whole ring of locked zones must lie around the land"
    if not zones.is_locked((0, 0)):
        yield f'{zones.place}: the cell (0, 0) means "no position" and must stay locked'


def _bad_maps(towns):
    home, friend, zones = towns.home_map, towns.friend_map, towns.zones
    if home.cells.keys() != friend.cells.keys():
        yield f"{friend.path}:1: it must be as large as the home town"
        return
    for cell, ground in home.cells.items():
        if friend.cells[cell] != ground and (zones.is_locked(cell) or friend.cells[cell].is_water != ground.is_water):
            yield f"{friend.place(cell)}: {cell} must be as in the home town"

    for town in (home, friend):
        roads = {cell for cell in town.cells if town.is_road(cell)}
        for cell in sorted({*roads, *OPENING_DRIVE} - _reachable(OPENING_DRIVE[:1], roads))[:1]:
            yield f"{town.place(cell)}: {cell} is not on the one network of roads"

    # The search for a free place looks only inside the box around all roads.
    land = [cell for cell in home.cells if not zones.is_locked(cell)]
    for axis in (0, 1):
        spanned = [cell[axis] for cell in home.cells if home.is_road(cell)] or [0]
        if not all(min(spanned) <= cell[axis] <= max(spanned) for cell in land):
            yield f"{home.path}:1: the roads must span all land that can be bought"


def _bad_places(towns):
    top = towns.top_level
    for town, units in ((towns.home_map, towns.home_units), (towns.friend_map, towns.units_at(top))):
        taken = {}
        for unit in units:
            for cell in towns.cells(unit):
                if cell not in town.cells or towns.zones.is_locked(cell):
                    yield f"{unit.place}: it stands on locked land"
                elif town.is_road(cell):
                    yield f"{unit.place}: it stands on a road"
                elif not towns.entry(unit).get("canplaceonwater" if town.cells[cell].is_water else "canplaceonground"):
                    yield f'{unit.place}: it cannot stand on {"water" if town.cells[cell].is_water else "land"}'
                elif taken.setdefault(cell, unit) != unit:
                    yield f"{unit.place}: it overlaps {taken[cell].place}"


def _bad_levels(towns):
    for unit in towns.added_units:
        levels = [level for level in range(1, towns.top_level + 1) if towns.is_unlocked(unit, level)]
        # A decoration can wait for its land.
        is_decoration = towns.entry(unit)["type"] in ("Decor", "Hidden")
        if not levels:
            yield f"{unit.place}: no level allows it"
        elif not towns.has_land(unit, levels[-1 if is_decoration else 0]):
            yield f"{unit.place}: its land is not opened at level {levels[0]}"


def _bad_special_places(towns):
    town, zones, anywhere = towns.home_map, towns.zones, towns.home_units[0].place
    points = _with(towns, "CarCitizenPoint")
    for name in sorted(ROUTE_POINTS - {towns.behaviour(unit, "CarCitizenPoint")["Name"] for unit in points}):
        yield f'{anywhere}: the town needs a route point "{name}"'
    for unit in points:
        if not all(map(town.is_road, rectangle(unit.cell, (3, 1)))):
            yield f"{unit.place}: a route point needs road under it and for two more cells along +x"

    for unit in _with(towns, "Delivery"):
        x, y = unit.cell
        bays = rectangle((x, y - 1), (TRUCKS, 1)) if unit.is_flipped else rectangle((x - 1, y), (1, TRUCKS))
        if not all(map(town.is_road, bays)):
            yield f"{unit.place}: the trucks need road at {bays}"
        if any(0 < other.index - unit.index < TRUCKS for other in towns.all_units):
            yield f"{unit.place}: the {TRUCKS - 1} instance ids after the depot's belong to its trucks"

    for unit in _with(towns, "Port"):
        lanes = rectangle((unit.cell[0] - FAIRWAY, unit.cell[1] - 2), (FAIRWAY + 3, 2))
        if not all(cell in town.cells and town.cells[cell].is_water and not town.is_road(cell) for cell in lanes):
            yield f"{unit.place}: the ships need {FAIRWAY} cells of open water towards -x"

    reach = towns.balance["configs/mysterychest"]["SpawnRadius"]
    for unit in _with(towns, "MysteryChestSpawnCenter") + _with(towns, "MysteryChestSpawnPoint"):
        corners = [(unit.cell[0] + step, unit.cell[1] + step) for step in (-reach, reach)]
        if not towns.is_marker(unit) or not all(cell in town.cells for cell in corners):
            yield f"{unit.place}: chests need a marker that lies {reach} cells from the edge"

    for unit in _with(towns, "PointOfInteresting"):
        zone = zones.of(unit.cell)
        if zone not in zones.buyable or unit.cell != zones.cells(zone)[0] or set(neighbours(zone)) & set(zones.open):
            yield f"{unit.place}: it must stand on the first cell of a buyable zone that touches no open one"


def _bad_props(towns):
    town = towns.home_map
    taken = {cell for unit in towns.home_units for cell in towns.cells(unit)}
    for corner, (sprite, place) in towns.props.items():
        if towns.props_zone_size != towns.zones.size:
            yield f'{place}: "_zoneSize" must be {towns.zones.size}'
            return
        for cell in rectangle(corner, towns.footprints.get(sprite, (1, 1))):
            if cell not in town.cells or cell in taken or town.cells[cell].is_water or town.cells[cell].urban:
                yield f"{place}: the prop at {corner} does not stand on free land"
