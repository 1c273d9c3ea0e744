#!/usr/bin/python3
"""build.py OUT: composes the large pictures into OUT/BigSprites, from the sprites of content/art."""
import functools
import os
import pathlib
import re
import sys

from PIL import Image

CONTENT = pathlib.Path(__file__).resolve().parent.parent
sys.path += [str(CONTENT), str(CONTENT / "art")]
from atlases import decor, icons, stages, units  # noqa: E402
from atlases.sketch import Sketch, downwards, oval, rounded  # noqa: E402
from atlases.sprite import INTERFACE_DENSITY as DENSITY, read_table  # noqa: E402
from pipeline import publishing  # noqa: E402

MEADOW_HEIGHT = 124
GROUND_LINE = 60  # above the lower edge
UNIT = 42  # canvas units for each of the map's


def landscape(width, height, sky, things, unit=UNIT, pond=None):
    """Things are (unit, x, y), in the map's units from the middle of the meadow; a pond is its x, y and radius."""
    sketch = Sketch(width, height, DENSITY)
    sketch.fill(rounded(0, 0, width, height, decor.CORNER), downwards(0, height - MEADOW_HEIGHT, *decor.SKIES[sky]))
    picture = sketch.picture()

    def lay(sprite, left, top, size):
        picture.alpha_composite(sprite.picture.resize([round(side * DENSITY) for side in size], Image.LANCZOS),
                                (round(left * DENSITY), round(top * DENSITY)))

    lay(decor.cloud(), width * 0.3, height * 0.2, (90, 42))
    lay(decor.cloud(), width * 0.86, height * 0.16, (66, 31))
    lay(decor.hills(), 0, height - MEADOW_HEIGHT - 70, (width, 110))
    lay(decor.meadow(), 0, height - MEADOW_HEIGHT, (width, MEADOW_HEIGHT))

    if pond:
        x, y, radius = width / 2 + pond[0] * unit, height - GROUND_LINE - pond[1] * unit, pond[2] * unit
        water = Sketch(width, height, DENSITY)
        water.fill(oval(x, y, radius + 9, radius / 4 + 5), "#f3dfa2")
        water.fill(oval(x, y, radius, radius / 4), downwards(y - radius / 4, y + radius / 4, "#7fd6f5", "#4db9e6"))
        picture.alpha_composite(water.picture())

    recipes = units.unit_recipes()
    for suffix in ("_shadow", ""):
        for name, x, y in sorted(things, key=lambda thing: -thing[2]):
            sprite = recipes[name + suffix]()
            scale = unit / sprite.pixels_per_unit
            lay(sprite, width / 2 + x * unit - sprite.anchor[0] * scale,
                height - GROUND_LINE - y * unit - sprite.anchor[1] * scale,
                [side * scale for side in sprite.picture.size])
    return picture


def wallpaper(colour, item):
    """Stripes with faint rows of a workshop's best known product."""
    width, height, step = 1200, 312, 100
    sketch = Sketch(width, height)
    for left in range(0, width, step):
        sketch.fill(rounded(left + 25, 0, step / 2, height, 0), downwards(0, 60, colour + "00", colour + "48"))
    picture = sketch.picture()
    icon = icons.item_recipes()[item]().picture.resize((36, 36), Image.LANCZOS)
    icon.putalpha(icon.getchannel("A").point(lambda alpha: alpha // 5))
    for row, top in enumerate(range(30, height - 36, 60)):
        for left in range(32 + row % 2 * step, width, 2 * step):
            picture.alpha_composite(icon, (left, top))
    return picture


def wallpapers():
    def faults(_, colour, item):
        if not re.fullmatch("[0-9a-f]{6}", colour):
            yield f'expected a colour such as ffb070, found "{colour}"'
        if item not in icons.item_recipes():
            yield f'unknown item "{item}"'

    return {f"pattern_crafts/{workshop}.png": functools.partial(wallpaper, f"#{colour}", item)
            for workshop, colour, item in read_table(CONTENT / "pictures" / "walls.txt", faults)}


def place(building):
    """What a building will look like once it is open. The left half is for the one who says so."""
    pond = (3.3, 0, 3.4) if building in ("s_port", "s_river_station") else None
    return landscape(828, 380, "day", [(building, 3.4, 0.35), ("pine", 6.3, 0.9), ("tree_blossom", -1.6, 0.5)], 58, pond)


def profile_picture(icon, colour):
    """What the identity service of the server shows of one of its people."""
    sketch = Sketch(96, 96, DENSITY)
    sketch.fill(oval(48, 48, 47), downwards(0, 96, "#ffffff", colour))
    picture = sketch.picture()
    face = icons.load(icon, round(70 * DENSITY))
    picture.alpha_composite(face, ((picture.width - face.width) // 2, (picture.height - face.height) // 2))
    return picture


def window_icon(side=64):
    """What the desktop shows for the game."""
    sketch = Sketch(side, side, DENSITY)
    sketch.fill(rounded(1, 1, side - 2, side - 2, 15), downwards(0, side, "#8fdcff", "#7cc94a"))
    picture = sketch.picture()
    house = units.unit_recipes()["h_cottage"]().picture
    house = house.crop(house.getbbox())
    house.thumbnail([round(0.88 * length) for length in picture.size], Image.LANCZOS)
    picture.alpha_composite(house, tuple((whole - part) // 2 for whole, part in zip(picture.size, house.size)))
    return picture


HEAD = 868, 330  # what an event shows of itself; the left third is for the one who tells of it


def head(name, size=HEAD, atlas="heads"):
    """The event's scene, cut to this size from its lower edge."""
    scene = stages.atlases()[atlas]()[name]().picture
    width, height = (round(side * DENSITY) for side in size)
    scale = max(width / scene.width, height / scene.height) * 1.04  # beyond the scene's own round corners
    scene = scene.resize((round(scene.width * scale), round(scene.height * scale)), Image.LANCZOS)
    left, top = (scene.width - width) // 2, round((scene.height - height) * 0.6)
    picture = scene.crop((left, top, left + width, top + height))
    shape = Sketch(*size, DENSITY)
    shape.fill(rounded(0, 0, *size, decor.CORNER), "#ffffff")
    picture.putalpha(shape.picture().getchannel("A"))
    return picture


# What stands in each room and where, from back to front. A thing has looks, or is old or new.
TEA_HOUSE = "renovation", [
    ("window_{look}", -130, 110), ("door_{look}", -465, -120), ("lamp_{look}", 150, 330), ("plant_{look}", -300, -135),
    ("counter{old}", 400, -175), ("teapot_{look}", 330, -35), ("chair_{look}", -20, -275), ("table{old}", -20, -320)]
CAPTAINS_CLUB = "captains_club", [
    ("skylight_{look}", -110, 115), ("stove_{look}", -465, -120), ("planets_{look}", 150, 335), ("globe_{look}", -295, -150),
    ("desk{old}", 400, -175), ("telescope_{look}", 300, -35), ("armchair_{look}", -20, -275), ("table{old}", -20, -320)]


def renovated(atlas, things, look):
    """The middle of the room with each of its things in that look, "old" or a number."""
    recipes, scale = stages.atlases()[atlas](), 0.58
    picture = Image.new("RGBA", [round(side * DENSITY) for side in HEAD])
    old = "_old" if look == "old" else ""
    for name, x, y in [("room", 0, 0), *([("neglect", 0, 0)] if old else []), *things]:
        sprite = recipes[name.format(look=look, old=old)]()
        zoom = scale * DENSITY / sprite.pixels_per_unit
        small = sprite.picture.resize([round(side * zoom) for side in sprite.picture.size], Image.LANCZOS)
        anchor = sprite.anchor or [side / 2 for side in sprite.picture.size]
        left = round((HEAD[0] / 2 + (x + 60) * scale) * DENSITY - anchor[0] * zoom)
        top = round((HEAD[1] / 2 - (y + 40) * scale) * DENSITY - anchor[1] * zoom)
        layer = Image.new("RGBA", picture.size)
        layer.paste(small, (left, top))
        picture.alpha_composite(layer)
    return picture


def coming_soon():
    return landscape(254, 454, "evening", [("d_balloon", 0, 3), ("s_news_board", 0, 0.2)], 54)


PEOPLE = {"Ann": ("farmer", "#ffd27a"), "Bo": ("builder", "#8fd0ff"), "Cleo": ("cook", "#ffb0c8"), "Dov": ("teddy", "#a9e58a")}
PLACES = ("s_delivery", "s_port", "s_river_station", "s_mall", "s_laboratory", "museum", "theatre", "trading_post")
PICTURES = {
    "window_icon.png": window_icon,
    "site.png": lambda: place("construction_3x3"),
    **{f"{name}.png": lambda name=name: place(name) for name in PLACES},
    **{f"people/{name}.png": functools.partial(profile_picture, *look) for name, look in PEOPLE.items()},
    "events/competition_harvest_bg.png": lambda: head("challenge"),
    "events/competition_farmyard_bg.png": lambda: head("farmyard"),
    "events/competition_fair_bg.png": lambda: head("rating"),
    "competition_fair_bg.png": lambda: head("ground", atlas="podium"),
    "events/coming_soon.png": coming_soon,
    "construction_event/decor_lanterns_bg.png": lambda: head("quest"),
    "construction_event/lanterns_night.png": lambda: head("quest", (1118, 308)),
    "construction_event/decor_music_bg.png": lambda: head("music"),
    "construction_event/music_night.png": lambda: head("music", (1118, 308)),
    "construction_event/decor_tower_bg.png": lambda: head("tower"),
    "construction_event/decor_observatory_bg.png": lambda: head("observatory"),
    "construction_event/decor_halloween_bg.png": lambda: head("halloween"),
    **{f"construction_event/{prize}_big_sprite.png": lambda prize=prize: units.unit_recipes()[prize]().picture
       for prize in ("e_lantern_tree", "e_bandstand")},
    "picture_renovation_1.png": lambda: renovated(*TEA_HOUSE, "1"),
    "picture_renovation_1_old.png": lambda: renovated(*TEA_HOUSE, "old"),
    "picture_renovation_2.png": lambda: renovated(*CAPTAINS_CLUB, "1"),
    "picture_renovation_2_old.png": lambda: renovated(*CAPTAINS_CLUB, "old"),
    "battle_pass/chest_silver_close.png": lambda: stages.atlases()["valley"]()["chest"]().picture,
    "battle_pass/chest_silver_open.png": lambda: stages.atlases()["valley"]()["chest_open"]().picture,
    "repairs.png": lambda: landscape(828, 280, "evening", [
        ("pine", -3.6, 1), ("h_cottage", -1.6, 0.5), ("construction_2x2", 2.3, 0), ("truck_sw", 5.2, -0.6),
        ("person_orange", -0.2, -0.9), ("construction_1x1", 7, 0.4), ("tree_autumn", 8.7, 0.8), ("rocks", 8.2, -0.7)]),
}


def build(out):
    for name, compose in {**PICTURES, **wallpapers()}.items():
        file = out / "BigSprites" / name
        file.parent.mkdir(parents=True, exist_ok=True)
        # A game that is reading meanwhile sees the old file or the new one, never a part.
        draft = file.with_name(f".{os.getpid()}.{file.name}")
        compose().save(draft)
        draft.replace(file)


if __name__ == "__main__":
    publishing.run(build)
