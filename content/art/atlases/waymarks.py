"""The atlas "waymarks": what lies on the trail's road. Drawn in hundredths of a world unit."""
import functools

from .sketch import Sketch, downwards, oval, path
from .sprite import Sprite

GOLD = ("#fff3a6", "#ffc433", "#b5701a")
GREY = ("#f4efe6", "#c9c0b0", "#8f8471")
RED = ("#ff8468", "#e8503f", "#8f2a28")


def _sprite(sketch):
    return Sprite(sketch.picture(), 100)


def _stud(sketch, x, y, radius, paints):
    """Flattened, as all that lies on the ground is."""
    light, dark, edge = paints
    sketch.fill(oval(x, y + 2, radius + 3, radius * 0.72 + 4), edge)
    sketch.fill(oval(x, y, radius, radius * 0.72), downwards(y - radius, y + radius * 0.7, light, dark))


def dot(paints):
    sketch = Sketch(44, 40)
    _stud(sketch, 22, 18, 16, paints)
    return _sprite(sketch)


def stop():
    sketch = Sketch(92, 76)
    _stud(sketch, 46, 36, 40, ("#ffffff", "#fff0d0", RED[2]))
    _stud(sketch, 46, 34, 22, RED)
    return _sprite(sketch)


def cross():
    sketch = Sketch(160, 130)
    strokes = path("M28 28 C60 50 100 80 132 102 M134 26 C100 52 62 76 26 104")
    for paint, width in (("#ffffff", 44), (RED[2], 32), (downwards(20, 110, *RED[:2]), 24)):
        sketch.stroke(strokes, paint, width)
    return _sprite(sketch)


def recipes():
    return {"dot_passed": functools.partial(dot, GOLD), "dot_ahead": functools.partial(dot, GREY), "stop": stop, "cross": cross}
