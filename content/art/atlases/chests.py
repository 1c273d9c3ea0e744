"""The chests of the reward window, seen from the front: a body, a lid, and that lid thrown back. In canvas units."""
import functools

from PIL import Image

from .sketch import Sketch, downwards, mix, outwards, oval, path, rounded
from .sprite import INTERFACE_DENSITY, Sprite

GOLD, SILVER = ("#fff0a8", "#f5b52e", "#b5701a"), ("#ffffff", "#c3d0de", "#74849b")
# The planks, the light, middle and dark of the fittings, and the stone of the lock.
LOOKS = {
    "case1": ("#c9783c", GOLD, "#ff7d6e"),
    "case2": ("#4aa8e0", SILVER, "#ffd23f"),
    "case3": ("#63b84a", GOLD, "#ff8fb1"),
    "case4": ("#9a68dd", GOLD, "#6ce0f5"),
    "case5": ("#e8503f", GOLD, "#8fd957"),
}
# The chests of the balance's reward templates.
ICONS = {"chest_bronze": "case3", "chest_silver": "case2", "chest_gold": "case5", "farmyard_feed": "case3", "farmyard_hen": "case5"}
ICON_SIZE = 144
WIDTH = 272
STRAPS = (44, WIDTH - 44 - 30)


def _shade(colour, share):
    return mix(colour, "#3b1c14", share)


def _planks(sketch, shape, wood, top, bottom, seams):
    sketch.fill(shape, downwards(top, bottom, mix(wood, "#fff3cf", 0.3), wood, _shade(wood, 0.25)))
    with sketch.inside(shape):
        for y in seams:
            sketch.stroke(path(f"M0 {y} L{WIDTH} {y}"), _shade(wood, 0.42), 2.5)
            sketch.stroke(path(f"M0 {y + 3} L{WIDTH} {y + 3}"), "#ffffff30", 2)
    sketch.stroke(shape, _shade(wood, 0.55), 4)


def _fitting(sketch, metal, x, y, width, height, radius=7):
    light, middle, dark = metal
    shape = rounded(x, y, width, height, radius)
    sketch.fill(rounded(x, y + 4, width, height, radius), "#3b1c1440")
    sketch.fill(shape, downwards(y, y + height, light, middle, mix(middle, dark, 0.35)))
    sketch.stroke(shape, dark, 3)


def _rivet(sketch, metal, x, y):
    sketch.fill(oval(x, y + 1, 4.5), metal[2])
    sketch.fill(oval(x, y - 0.5, 3.2), metal[0])


def body(wood, metal, stone):
    sketch = Sketch(WIDTH, 148, INTERFACE_DENSITY)
    _planks(sketch, rounded(14, 8, WIDTH - 28, 122, 14), wood, 8, 130, (54, 86))
    for x in STRAPS:
        _fitting(sketch, metal, x, 10, 30, 116)
        for y in (48, 90):
            _rivet(sketch, metal, x + 15, y)
    _fitting(sketch, metal, 8, 116, WIDTH - 16, 24, 10)
    _fitting(sketch, metal, 4, 3, WIDTH - 8, 24, 10)

    middle = WIDTH / 2
    _fitting(sketch, metal, middle - 31, 4, 62, 72, 20)
    sketch.fill(oval(middle, 41, 19), metal[2])
    sketch.fill(oval(middle, 40, 16), outwards(middle - 5, 34, 24, mix(stone, "#ffffff", 0.6), stone, _shade(stone, 0.3)))
    sketch.fill(oval(middle - 6, 33, 4.5, 3), "#ffffffd0")
    return Sprite(sketch.picture(), INTERFACE_DENSITY)


def lid(wood, metal, _stone):
    sketch = Sketch(WIDTH, 108, INTERFACE_DENSITY)
    dome = path("M12 96 C10 40 30 10 76 10 L196 10 C242 10 262 40 260 96 Z")
    _planks(sketch, dome, wood, 0, 130, (34, 60))
    sketch.fill(rounded(84, 17, 104, 9, 5), "#ffffff55")
    for x in STRAPS:
        _fitting(sketch, metal, x, 6, 30, 88, 12)
        for y in (28, 60):
            _rivet(sketch, metal, x + 15, y)
    _fitting(sketch, metal, 4, 79, WIDTH - 8, 24, 10)
    return Sprite(sketch.picture(), INTERFACE_DENSITY)


def open_lid(wood, metal, _stone):
    """With the mouth of the chest and the gold in it, which lie behind the body."""
    sketch = Sketch(WIDTH, 170, INTERFACE_DENSITY)
    rim = path("M32 134 L12 44 C10 18 40 9 76 9 L196 9 C232 9 262 18 260 44 L240 134 Z")
    sketch.fill(rim, downwards(10, 134, _shade(wood, 0.5), _shade(wood, 0.2), "#ffd75e"))
    with sketch.inside(rim):
        for y in (48, 80, 108):
            sketch.stroke(path(f"M0 {y} L{WIDTH} {y}"), "#3b1c1440", 2.5)
        sketch.fill(oval(136, 140, 130), outwards(136, 140, 125, "#fffbe0", "#ffe27a90", "#ffe27a00"))
    mouth = path("M32 132 L240 132 L260 164 L12 164 Z")
    sketch.fill(mouth, "#ffcf4a")
    for shape in (rim, mouth):
        sketch.stroke(shape, metal[2], 15)
        sketch.stroke(shape, downwards(0, 170, metal[0], metal[1]), 9)
    for row, (y, count) in enumerate(((126, 3), (138, 6), (152, 8))):
        for i in range(count):
            x, tilt = 136 + (i - (count - 1) / 2) * 26, (i * 7 + row * 3) % 5
            sketch.fill(oval(x, y + tilt + 2, 18, 13), "#d98f1c")
            sketch.fill(oval(x, y + tilt, 16.5, 11), downwards(y - 10, y + 14, "#fff6c0", "#ffc933"))
    return Sprite(sketch.picture(), INTERFACE_DENSITY)


def icon(look):
    """The closed chest, as a square picture like those of the goods."""
    top, bottom = lid(*look).picture, body(*look).picture
    side = top.width
    sheet = Image.new("RGBA", (side, side))
    # The lid lies a little over the body's rim.
    seam = (side - top.height - bottom.height) // 2 + top.height
    sheet.alpha_composite(top, (0, seam - top.height + 12))
    sheet.alpha_composite(bottom, (0, seam - 12))
    return Sprite(sheet.resize((ICON_SIZE, ICON_SIZE), Image.LANCZOS))


def icon_recipes():
    return {name: functools.partial(icon, LOOKS[look]) for name, look in ICONS.items()}


def recipes():
    return {f"{key}_{draw.__name__}": functools.partial(draw, *look)
            for key, look in LOOKS.items() for draw in (body, lid, open_lid)}
