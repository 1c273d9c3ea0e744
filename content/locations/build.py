#!/usr/bin/python3
"""build.py OUT: checks the towns, and writes their manifest to OUT and their grids and units to OUT/locations."""

import json
import os
import sys
from pathlib import Path

HERE = Path(__file__).resolve().parent
sys.path += [str(HERE.parent), str(HERE.parent / "art")]

from atlases.units import unit_models
from balance.builder.document import Balance
from locations.builder import forms
from locations.builder.checker import bad_names, find_problems
from locations.builder.neighbours import neighbours_town
from locations.builder.towns import Towns
from pipeline import publishing
from pipeline.source import ContentError

PROPS = HERE.parent / "views" / "Tilemap" / "MainProps.json"
# It must be the game's setting "ContentPassPhrase".
PASS_PHRASE = os.environ.get("CONTENT_PASS_PHRASE", "hayRick-27")

# Of the characters in server/friends/stand_in_neighbours.cpp.
NEIGHBOUR_LEVELS = range(8, 23)


def footprints():
    return {f"units/{name}": model["footprint"] for name, model in unit_models().items()}


def read_towns(folder=HERE):
    """Whatever names are unknown, or given twice, raise ContentError."""
    towns = Towns(folder, PROPS, Balance(HERE.parent / "balance"), footprints())
    if problems := [*bad_names(towns)]:
        raise ContentError(problems)
    return towns


def compact(value):
    return json.dumps(value, separators=(",", ":")).encode()


def build(out, folder=HERE):
    """A town whose units stand badly is written all the same: the map editor opens it, to have it mended."""
    towns = read_towns(folder)
    write(towns, out)
    if problems := find_problems(towns):
        raise ContentError(problems)
    (out / "locations" / "neighbours").mkdir(exist_ok=True)
    for level in NEIGHBOUR_LEVELS:
        (out / "locations" / "neighbours" / f"{level}.json").write_bytes(compact(neighbours_town(towns, level)))


def write(towns, out):
    zones, top = towns.zones, towns.top_level
    assets = {
        "Main_grid": (forms.grid_document(towns, towns.home_map, zones.open), zones.grid_version),
        "Main_units": (forms.units_document(towns, 1, forms.HOME), zones.units_version),
        "Friend_grid": (forms.grid_document(towns, towns.friend_map, towns.opened_zones(top)), zones.grid_version),
        "Friend_units": (forms.units_document(towns, top, forms.FRIEND), zones.units_version),
    }
    (out / "locations" / "prepared").mkdir(parents=True, exist_ok=True)
    manifest = {}
    for name, (document, version) in assets.items():
        manifest[name] = {"Path": f"locations/{name}.bytes", "Version": version}
        (out / manifest[name]["Path"]).write_bytes(forms.enciphered(compact(document), PASS_PHRASE))
    (out / "filesversion.manifest.json").write_bytes(compact(manifest))
    for level in range(1, top + 1):
        (out / "locations" / "prepared" / f"{level}.json").write_bytes(compact(forms.prepared_town(towns, level)))


if __name__ == "__main__":
    publishing.run(build)
