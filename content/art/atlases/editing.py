"""For editing the town: the icons of the tiles that the player can lay, and the post at which fences meet."""
import functools

from PIL import Image

from . import moving, tiles
from .sketch import Sketch, downwards, oval, path, rounded
from .sprite import MAP_DENSITY, Sprite

SIZE = 176
TOP = 36  # of the tile's upper corner
FACE = path("M88 36 L168 76 L88 116 L8 76 Z")


def _clod(water):
    """A piece of the map, cut out with the earth below it."""
    sketch = Sketch(SIZE, SIZE)
    left, right = ("#2f93c8", "#2580b2") if water else ("#b07a48", "#8f5d34")
    sketch.stroke(path("M88 36 L168 76 L168 100 L88 140 L8 100 L8 76 Z"), "#6b4226", 7)
    sketch.fill(path("M8 76 L88 116 L88 140 L8 100 Z"), left)
    sketch.fill(path("M168 76 L88 116 L88 140 L168 100 Z"), right)
    sketch.fill(FACE, downwards(36, 116, "#6cc9f0", "#45aee0"))
    return sketch.picture()


def tile_icon(*layers, is_erased=False):
    """The tiles of these names, one over the other. Lilies lie on water."""
    picture = _clod(water=layers[0] == "lilies")
    for name in layers:
        tile = tiles.recipes()[name]().picture
        picture.alpha_composite(tile, ((SIZE - tile.width) // 2, TOP + 40 - tile.height // 2))
    if is_erased:
        cross = moving.sign([("M-11 -11 L11 11 M11 -11 L-11 11", 7)], "#ffffff", colour="#e2483c").picture
        picture.alpha_composite(cross.resize((112, 112), Image.LANCZOS), (32, 22))
    return Sprite(picture)


def fence_post():
    sketch = Sketch(28, 40)
    sketch.fill(oval(15, 33, 8, 4), "#2a3a1840")
    sketch.fill(rounded(9, 8, 10, 26, 3), downwards(8, 34, "#ecc98f", "#c99a5c"))
    sketch.fill(oval(14, 9, 5, 2.6), "#f8e2b4")
    return Sprite(sketch.picture(), MAP_DENSITY, anchor=(14, 32))


def icon_recipes():
    bind = functools.partial
    by_id = [("lilies",), ("grass_4",), ("sand",), ("meadow_2",),
             ("grass_0", "road_5"), ("grass_0", "sidewalk_5"), ("grass_0", "dirt_road_5")]
    return {
        **{f"tile_{tile_id}_icon": bind(tile_icon, *layers) for tile_id, layers in enumerate(by_id)},
        "remove_road": bind(tile_icon, *by_id[4], is_erased=True),
        "remove_sidewalk": bind(tile_icon, *by_id[5], is_erased=True),
    }
