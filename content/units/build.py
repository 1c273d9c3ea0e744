"""build.py OUT: writes a view template for each unit of the balance into OUT/made_views/Units."""

import json
import sys
from pathlib import Path

HERE = Path(__file__).resolve().parent
sys.path += [str(HERE.parent), str(HERE.parent / "art")]

from atlases.sprite import MAP_DENSITY
from atlases.units import unit_models
from pipeline import publishing
from pipeline.source import ContentError, Source

PARTS = HERE.parent / "views" / "UnitParts"


def corner(x, y):
    """A corner of the grid, in world units from a unit's lowest."""
    return [x - y, (x + y) / 2]


def from_pixels(right, down):
    return [round(right / MAP_DENSITY, 3), round(-down / MAP_DENSITY, 3)]


def view(picture, is_animated=False):
    """One look of a unit. A template of the picture's name in UnitParts is used as it is, and only put in its place."""
    model = unit_models()[picture]
    width, depth = model["footprint"]
    middle = corner(width / 2, depth / 2)
    change = {"Middle": {"at": middle}}
    has_own = (PARTS / f"{picture}.json").exists()
    if not has_own:
        chimneys = [] if picture.endswith("_ruin") else model.get("chimneys", [])
        change["Shadow"] = {"sprite": f"units/{picture}_shadow"}
        change["Body"] = {"sprite": f"units/{picture}"}
        smoke = [{"use": "Effects/Smoke", "at": from_pixels(*top)} for top in chimneys]
        change.setdefault("Chimneys" if is_animated else "Body", {})["children"] = smoke
    if is_animated:
        change["Sleep"] = {"at": [middle[0], round(middle[1] + model["ground"][1] / MAP_DENSITY * 0.9, 3)]}
    ground = [corner(0, 0), corner(width, 0), corner(width, depth), corner(0, depth)]
    part = picture if has_own else "Workshop" if is_animated else "Look"
    return {"use": f"UnitParts/{part}", "name": picture, "TapPolygon": {"_paths": [ground]}, "change": change}


def is_workshop(unit):
    """A farm does not sleep or smoke as a whole: its own template has the animals."""
    return any("Animation" in state["state"] and "FeedAnimals" not in state["state"] for state in unit.get("states", []))


def workshop_designs(units):
    return {design for unit in units.values() if is_workshop(unit) for state in unit["states"]
            for design in state["state"].get("ChangeDesign", {}).get("Skins", [])}


def template(unit_id, unit, animated_designs):
    if unit_id not in unit_models():
        return {"use": "UnitParts/Unit", "change": {"Machine": {"children": [{"name": "Nothing"}]}}}
    if unit.get("type") == "Skin":
        return view(unit_id, unit_id in animated_designs)

    skins = [preview.removesuffix("_preview") for state in unit.get("states", [])
             for preview in state["state"].get("Skin", {}).get("SkinsPreview", [])]
    views = [{"name": unit_id, "children": [view(skin) for skin in skins]} if skins else view(unit_id, is_workshop(unit))]
    if f"{unit_id}_ruin" in unit_models():
        views.append(view(f"{unit_id}_ruin"))
    footprint = unit_models()[unit_id]["footprint"]
    return {"use": "UnitParts/Unit", "UnitController": {"_footprint": footprint},
            "change": {"Machine": {"DrawGroup": {"_footprint": footprint}, "children": views}}}


def cover(picture):
    """A site or a gift box. Its model is longer to the upper right, and the template the other way round."""
    depth, width = unit_models()[picture]["footprint"]
    turned = {"_isMirrored": width != depth}
    ground = [corner(0, 0), corner(width, 0), corner(width, depth), corner(0, depth)]
    return {"use": "UnitParts/Look", "TapPolygon": {"_paths": [ground]}, "change": {
        "Middle": {"at": corner(width / 2, depth / 2)},
        "Shadow": {"sprite": f"units/{picture}_shadow", "SpriteView": turned},
        "Body": {"sprite": f"units/{picture}", "SpriteView": turned}}}


def gift_box(picture):
    depth, width = unit_models()[picture]["footprint"]
    x, y = corner(width / 2, depth / 2)
    top = round(y + unit_models()[picture]["ground"][1] / MAP_DENSITY * 0.85, 3)
    return {"use": "UnitParts/GiftBox", "change": {
        "Wrapping": {"at": [x, y], "children": [{**cover(picture), "at": [-x, -y]}]},
        "Confetti": {"at": [x, y + 0.8]}, "CloudPoint": {"at": [x, top]}}}


SITE = {"UnitConstructionSiteComponent": {}}


def site(model):
    """Where there are several pictures of a site, those that are begun side by side take them in turn."""
    others = [f"construction_{look}_{model}" for look in ("timber", "scaffold") if f"construction_{look}_{model}" in unit_models()]
    if not others:
        return {**cover(f"construction_{model}"), **SITE}
    looks = [f"Units/ConstructionSite/Looks/{picture}" for picture in (f"construction_{model}", *others)]
    return {**SITE, "ConstructionSiteSelector": {"constructionName": model, "constructionsSitesViewsList": looks}}


# By the number in the template's name: public buildings, homes, and all others.
GIFTS = {1: "public_", 2: "home_", 3: ""}


def covers():
    """What stands in the place of an unfinished unit, for each footprint and each of the three kinds of box."""
    made = {f"ConstructionSite/Looks/{picture}": cover(picture) for picture in unit_models() if picture.startswith("construction_")}
    for size in ("1x1", "2x2", "3x2", "2x3", "3x3"):
        model = max(size, size[::-1])
        made[f"ConstructionSite/ConstructionSite_{size}"] = site(model)
        if size == model and f"construction_on_water_{model}" in unit_models():
            made[f"ConstructionSite/OnWater_{size}"] = {**cover(f"construction_on_water_{model}"), **SITE}
        made |= {f"UnitBox/UnitBox{kind}_{size}": gift_box(f"gift_{look}{model}") for kind, look in GIFTS.items()}
    return made


def find_problems(source, templates):
    for unit_id, unit in source.value.items():
        views = templates[unit_id]["change"].get("Machine", {}).get("children", [])
        for number, state in enumerate(unit.get("states", [])):
            index = state["state"].get("View", {}).get("ViewIndex", 0)
            if index not in range(len(views)):
                place = source.place(unit_id, "states", number)
                yield f'{place}: "{unit_id}" has no view {index}; view 1 is the picture "{unit_id}_ruin"'


def build(out):
    source = Source(HERE.parent / "balance" / "units.json")
    animated = workshop_designs(source.value)
    templates = {unit_id: template(unit_id, unit, animated) for unit_id, unit in source.value.items()}
    if problems := list(find_problems(source, templates)):
        raise ContentError(problems)

    folder = out / "made_views" / "Units"
    for key, made in (templates | covers()).items():
        file = folder / f"{key}.json"
        file.parent.mkdir(parents=True, exist_ok=True)
        # All presets share the folder, so a game may be reading it.
        text = json.dumps(made, indent=1)
        if not file.exists() or file.read_text() != text:
            file.write_text(text)
    for stale in folder.glob("*.json"):
        if stale.stem not in templates:
            stale.unlink()


if __name__ == "__main__":
    publishing.run(build)
