"""The parts of the bubbles above units, for the atlas "ui". All measures are canvas units."""
import functools

from .sketch import Sketch, downwards, oval, path, rounded
from .sprite import INTERFACE_DENSITY, Sprite

SIZE = 66
LINE = 3
FOOT = "#fff1d2"
# The edge tells what a bubble means: something to take, something done, something to know, or just a name.
EDGES = {"gold": "#ffb92e", "green": "#62c03c", "blue": "#4db2e6", "calm": "#d9a866"}
# In the world, where a row of goods is laid out with one bubble 2.59 wide, and a bar is 0.56 high.
PLATE_DENSITY = SIZE * INTERFACE_DENSITY / 2.59
BAR_PIXELS = 40


def plate(edge, radius):
    sketch = Sketch(SIZE, SIZE, INTERFACE_DENSITY)
    for inset in range(4):
        sketch.fill(rounded(inset, inset + 1, SIZE - 2 * inset, SIZE - 1 - 2 * inset, radius + 3 - inset), "#3b2a1a12")
    sketch.fill(rounded(3, 2, 60, 60, radius), edge)
    face = rounded(3 + LINE, 2 + LINE, 60 - 2 * LINE, 60 - 2 * LINE, radius - LINE)
    sketch.fill(face, downwards(8, 52, "#ffffff", "#fffbf0", FOOT))
    border = [(radius + margin) * INTERFACE_DENSITY for margin in (3, 4, 3, 2)]
    return Sprite(sketch.picture(), PLATE_DENSITY, border=border)


def tail(edge):
    """Its tip is the pivot. It covers the lowest ten units of a plate that stands eight above the tip."""
    sketch = Sketch(28, 20, INTERFACE_DENSITY)
    sketch.fill(path("M3 6 L12 18 C13 19.5 15 19.5 16 18 L25 6 Z"), edge)
    sketch.fill(path("M4.3 2.6 L14 15 L23.7 2.6 Z"), FOOT)
    return Sprite(sketch.picture(), PLATE_DENSITY, anchor=(14 * INTERFACE_DENSITY, 20 * INTERFACE_DENSITY))


def bar(top, bottom, shines=False):
    sketch = Sketch(BAR_PIXELS, BAR_PIXELS)
    sketch.fill(oval(20, 20, 20), downwards(0, BAR_PIXELS, top, bottom))
    if shines:
        sketch.fill(rounded(9, 6, 22, 8, 4), "#ffffff60")
    return Sprite(sketch.picture(), BAR_PIXELS / 0.56, border=(19, 0, 19, 0))


def pointer():
    """A fat arrow that points down at its pivot."""
    sketch = Sketch(64, 76, INTERFACE_DENSITY)
    outline = path("M32 69 L7 39 L20 39 L20 7 L44 7 L44 39 L57 39 Z")
    sketch.stroke(outline, "#c9772a", 12)
    sketch.stroke(outline, "#ffffff", 7)
    sketch.fill(outline, downwards(7, 69, "#ffe38a", "#ffa52e"))
    return Sprite(sketch.picture(), anchor=(32 * INTERFACE_DENSITY, 76 * INTERFACE_DENSITY))


def recipes():
    bind = functools.partial
    return {
        **{f"cloud_{name}": bind(plate, edge, 29) for name, edge in EDGES.items()},
        **{f"cloud_{name}_tail": bind(tail, edge) for name, edge in EDGES.items()},
        "cloud_plaque": bind(plate, EDGES["calm"], 18),
        "cloud_bar": bind(bar, "#a4e85f", "#4fb134", True),
        "cloud_bar_back": bind(bar, "#cfae78", "#e8cfa0"),
        "cloud_pointer": pointer,
    }
