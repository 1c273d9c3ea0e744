"""The pieces of the HUD in the atlas "ui". It lies on the bright town, so all has a firm edge and a shadow."""
import functools

from .sketch import Sketch, downwards, oval, rounded
from .sprite import INTERFACE_DENSITY, Sprite

EDGE = "#a8693a"
RIM = ("#fffdf4", "#ffdfa6")
WELL = ("#6b4226", "#94623b", "#a6754a")
FILLS = {"blue": ("#8fe3ff", "#2f9fe0"), "orange": ("#ffd25e", "#f58f2a"), "green": ("#b4ef6a", "#55b537"),
         "pale": ("#f3dcae", "#d9b382")}
FACES = {"yellow": ("#ffe48a", "#ffab33"), "green": ("#c3f283", "#62bf3e"), "blue": ("#8fdcff", "#3a96d8")}
NIGHT = ("#7f78dd", "#3b3d94")  # for what glows


def _finish(sketch, border=None):
    return Sprite(sketch.picture(), border=border and [round(side * INTERFACE_DENSITY) for side in border])


def _framed(width, height, radius):
    """A cream plate with its shadow. Its inside begins 8 from the left and the right, 6 from the top, 12 from below."""
    sketch = Sketch(width, height, INTERFACE_DENSITY)
    for inset in range(4):
        sketch.fill(rounded(inset, 2 + inset, width - 2 * inset, height - 2 - 2 * inset, radius + 3 - inset), "#2e200f16")
    sketch.fill(rounded(3, 1, width - 6, height - 6, radius), EDGE)
    sketch.fill(rounded(4.5, 2.5, width - 9, height - 11, radius - 1.5), downwards(2, height - 8, *RIM))
    return sketch


def counter():
    sketch = _framed(64, 48, 21)
    sketch.fill(rounded(8, 6, 48, 30, 15), downwards(6, 36, *WELL))
    return _finish(sketch, (26, 25, 26, 21))


def plate():
    return _finish(_framed(64, 72, 20), (26, 28, 26, 22))


def fill(colours):
    sketch = Sketch(32, 26, INTERFACE_DENSITY)
    sketch.fill(rounded(0, 0, 32, 26, 13), downwards(0, 26, *colours))
    sketch.fill(rounded(6, 2.5, 20, 7, 3.5), "#ffffff60")
    return _finish(sketch, (13, 12, 13, 12))


def tile(colours, radius):
    """A glossy face in a cream frame: a button, or with the full radius a medallion."""
    sketch = _framed(96, 100, radius)
    face = rounded(9, 7, 78, 80, radius - 6)
    sketch.fill(face, downwards(7, 87, *colours))
    with sketch.inside(face):
        sketch.fill(oval(48, 8, 62, 34), "#ffffff40")
    sketch.stroke(face, "#8a4f1c40", 1.2)
    return _finish(sketch)


def caption():
    sketch = Sketch(32, 24, INTERFACE_DENSITY)
    sketch.fill(rounded(0, 0, 32, 24, 12), RIM[0])
    sketch.fill(rounded(1.8, 1.8, 28.4, 20.4, 10.2), downwards(2, 22, *WELL[1::-1]))
    return _finish(sketch, (12, 11, 12, 11))


def recipes():
    bind = functools.partial
    return {
        "hud_counter": counter, "hud_plate": plate, "hud_caption": caption,
        **{f"hud_fill_{name}": bind(fill, colours) for name, colours in FILLS.items()},
        **{f"hud_tile_{name}": bind(tile, colours, 27) for name, colours in FACES.items()},
        **{f"hud_round_{name}": bind(tile, colours, 48) for name, colours in FACES.items()},
        "hud_round_night": bind(tile, NIGHT, 48),
    }
