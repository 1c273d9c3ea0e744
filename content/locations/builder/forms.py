"""The towns in the forms that the game reads."""

import hashlib
import subprocess

from locations.builder.sources import rectangle

HOME, FRIEND = "Main", "Friend"


def packed(ground, is_locked):
    return [ground.terrain << 8 | (not ground.is_water), ground.urban << 1 | is_locked]


def grid_document(towns, town, opened):
    """Also the friend's grid stands under the home town's id."""
    zones = towns.zones
    columns = [rectangle((zones.delta[0] + x, zones.delta[1]), (1, town.height)) for x in range(town.width)]
    return {"Locations": {HOME: {
        "ZoneList": [],
        "PositionDelta": zones.delta,
        "Grid": [[packed(town.cells[cell], zones.is_locked(cell)) for cell in column] for column in columns],
        "GameZoneSize": zones.size,
        "OpenedGameZones": opened,
        "DefaultZonesCount": len(zones.open),
        "GridVersion": zones.grid_version,
    }}}


def record(towns, unit, level, location):
    # A copy too many is refused, but the map editor still shows it.
    row = towns.row(unit) or towns.rows(unit.unit)[-1]
    state = towns.working_state(unit) if row["level"] <= level else 0
    if unit.state is not None:
        state = unit.state
    saved = {state: {}}
    if towns.behaviour(unit, "Field") is not None:
        # A field without saved data would open the plant window at the first load. A start time of 0 is ripe.
        is_known = unit.crop and towns.crop_level(unit.crop) <= level
        saved[state] = {"Field": {"plantId": unit.crop if is_known else None, "startTime": 0}}
    record = {"Id": unit.unit, "InstanceId": unit.index, "X": unit.cell[0], "Y": unit.cell[1], "Flipped": unit.is_flipped,
            "State": state, "Instance": row["Instance"], "Level": unit.state or 0, "BehaviourData": saved, "LocationId": location}
    return {**record, "Ghost": True} if unit.is_ghost else record


def units_document(towns, level, location):
    return {"Units": [record(towns, unit, level, location) for unit in towns.units_at(level)],
            "GridVersion": towns.zones.units_version}


def prepared_town(towns, level):
    """What the server holds of a player who has built all that this level allows."""
    zones, opened = towns.zones, towns.opened_zones(level)
    changes = [{"Position": (cell[0] - zones.delta[0], cell[1] - zones.delta[1]), "Data": packed(ground, False)}
               for cell, ground in towns.friend_map.cells.items()
               if level > 1 and ground != towns.home_map.cells[cell] and zones.of(cell) in opened]
    units = units_document(towns, level, HOME)
    units["Units"] += [{**record(towns, unit, level, HOME), "Deleted": True}
                       for unit in towns.home_units if towns.is_cleared(unit, level)]
    return {"Grid": {"GridChanges": changes, "OpenedGameZones": opened}, "Units": units}


def enciphered(data: bytes, pass_phrase):
    """As the game's `CryptographyParser` does it."""
    base = hashlib.sha1(f"{pass_phrase}quintile".encode()).digest()
    key = (hashlib.sha1(base).digest() + hashlib.sha1(b"1" + base).digest())[:32]
    command = ["openssl", "enc", "-aes-256-cbc", "-K", key.hex(), "-iv", b"K3wuFepRaxM7yTq!".hex()]
    return subprocess.run(command, input=data, capture_output=True, check=True).stdout
