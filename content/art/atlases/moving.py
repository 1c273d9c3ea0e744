"""What shows while a unit is lifted and moved: marks on the map, and the signs of the buttons."""
import functools

from .sketch import Sketch, downwards, oval, path, rounded
from .sprite import INTERFACE_DENSITY, MAP_DENSITY, PIXELS_PER_TILE, Sprite

WHITE = "#ffffff"
BROWN = "#8a5a30"
WIDTH, HEIGHT = PIXELS_PER_TILE + 8, PIXELS_PER_TILE // 2 + 8
# From a cell's X and Y, each 0 to 1, to pixels.
CELL_TO_PIXELS = (PIXELS_PER_TILE / 2, -PIXELS_PER_TILE / 4, -PIXELS_PER_TILE / 2, -PIXELS_PER_TILE / 4,
                  WIDTH / 2, HEIGHT - 4)
LIFT_ARROW = path("M48 10 L86 54 L65 54 L65 104 L31 104 L31 54 L10 54 Z")


def cell(face, edge=None, inset=0.04):
    """Its pivot is the cell's lowest corner."""
    sketch = Sketch(WIDTH, HEIGHT)
    square = rounded(inset, inset, 1 - 2 * inset, 1 - 2 * inset, inset * 2 + 0.001)
    with sketch.transformed(*CELL_TO_PIXELS):
        sketch.fill(square, face)
        if edge:
            sketch.stroke(square, edge, 0.04)
    return Sprite(sketch.picture(), MAP_DENSITY, anchor=CELL_TO_PIXELS[4:])


def basement_cell(sides):
    """A piece of a plate, with a rim on the sides that the number adds up: +Y 1, -Y 2, -X 4, +X 8."""
    top, bottom, left, right = (0.06 if sides & bit else -0.5 for bit in (1, 2, 4, 8))
    plate = rounded(left, bottom, 1 - left - right, 1 - bottom - top, 0.12)
    sketch = Sketch(WIDTH, HEIGHT)
    with sketch.transformed(*CELL_TO_PIXELS), sketch.inside(rounded(-0.01, -0.01, 1.02, 1.02, 0.001)):
        sketch.fill(plate, "#dcb67c")
        sketch.stroke(plate, "#a8793f", 0.05)
    return Sprite(sketch.picture(), MAP_DENSITY, anchor=CELL_TO_PIXELS[4:])


def move_arrow():
    """Points along a cell's X, to the upper right, a little way from its pivot."""
    sketch = Sketch(WIDTH, HEIGHT)
    outline = path("M22 -6 L38 -6 L38 -15 L58 0 L38 15 L38 6 L22 6 Z")
    cosine, sine = 2 / 5 ** 0.5, 1 / 5 ** 0.5
    with sketch.transformed(cosine, -sine, sine, cosine, WIDTH / 2, HEIGHT / 2):
        sketch.stroke(outline, "#3f8f2a", 7)
        sketch.fill(outline, WHITE)
    return Sprite(sketch.picture(), MAP_DENSITY)


def lift_arrow(is_full):
    sketch = Sketch(96, 114)
    if not is_full:
        sketch.stroke(LIFT_ARROW, BROWN, 14)
        sketch.stroke(LIFT_ARROW, WHITE, 7)
    sketch.fill(LIFT_ARROW, downwards(10, 104, "#a4e85f", "#5cba3a") if is_full else "#f3e3c3")
    return Sprite(sketch.picture(), MAP_DENSITY, anchor=(48, 104))


def basement_sign():
    sketch = Sketch(60, 66)
    sketch.fill(rounded(27, 50, 6, 14, 2), BROWN)
    sketch.fill(oval(30, 30, 25), "#fffaf0")
    sketch.stroke(oval(30, 30, 25), "#c98d4f", 3.5)
    return Sprite(sketch.picture(), MAP_DENSITY, anchor=(30, 64))


def sign(strokes, edge, fills=(), colour=WHITE):
    """Thick lines around (0, 0), with a dark edge."""
    sketch = Sketch(44, 44, INTERFACE_DENSITY)
    with sketch.transformed(1, 0, 0, 1, 22, 22):
        for paint, extra in ((edge, 4), (colour, 0)):
            for line, width in strokes:
                sketch.stroke(path(line), paint, width + extra)
        for shape in fills:
            sketch.fill(shape, edge)
    return Sprite(sketch.picture())


def map_recipes():
    bind = functools.partial
    return {
        "move_cell": bind(cell, "#ffffff70", "#ffffffd0"),
        "shade_cell": bind(cell, "#2a3a1890", inset=0),
        **{f"basement_{sides}": bind(basement_cell, sides) for sides in range(16)},
        "basement_sign": basement_sign,
        "move_arrow": move_arrow,
        "lift_arrow": bind(lift_arrow, False),
        "lift_arrow_full": bind(lift_arrow, True),
    }


def button_recipes():
    bind = functools.partial
    turn = ("M-13 -3 C-10 -15 7 -17 13 -6 M14 -14 L13 -5 L4 -6 "
            "M13 4 C10 16 -7 18 -13 7 M-14 15 L-13 6 L-4 7")
    eye = "M-17 0 C-9 -14 9 -14 17 0 C9 14 -9 14 -17 0 Z"
    return {
        "tick": bind(sign, [("M-13 1 L-4 11 L14 -11", 8)], "#3f8f2a"),
        "cross": bind(sign, [("M-11 -11 L11 11 M11 -11 L-11 11", 8)], "#ad2f2a"),
        "turn": bind(sign, [(turn, 4.5)], "#2a7bab"),
        "see_through": bind(sign, [(eye, 3)], BROWN, [oval(0, 0, 6)]),
    }
