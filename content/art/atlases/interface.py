"""The atlas "ui": frames, buttons, bars and particles. All measures are canvas units."""
import functools

from . import bubbles, hud, moving, pointing
from .sketch import Sketch, downwards, outwards, oval, path, rounded
from .sprite import INTERFACE_DENSITY, Sprite

CREAM_EDGE = "#fff3cf"
CREAM_LINE = "#dcab6d"  # around what is cream itself, as most windows are
WHITE = "#ffffff"
HINT_FACE = "#fffdf6"
HINT_EDGE = "#a8693a"
# Top, bottom and the lip below.
BUTTON_COLOURS = {
    "green": ("#a4e85f", "#5cba3a", "#3f8f2a"),
    "yellow": ("#ffd76a", "#ffb13b", "#c9772a"),
    "red": ("#ff7d6e", "#e2453c", "#ad2f2a"),
    "blue": ("#7fd6f5", "#3aa6dc", "#2a7bab"),
    "cream": ("#fff6e0", "#ffe2ae", "#c9925a"),
    "grey": ("#d9d5cf", "#b0aaa2", "#857f78"),
}
CROSS = "M-5.5 -5.5 L5.5 5.5 M5.5 -5.5 L-5.5 5.5"
PLUS = "M-7 0 L7 0 M0 -7 L0 7"
MINUS = "M-7 0 L7 0"
TICK = "M-8 0 L-2 7 L9 -7"
# The matrix that turns an arrow from the right to each direction.
ARROW_TURNS = {"right": (1, 0, 0, 1), "left": (-1, 0, 0, 1), "up": (0, -1, 1, 0), "down": (0, 1, 1, 0)}


def _sheet(width, height):
    return Sketch(width, height, INTERFACE_DENSITY)


def _sprite(sketch, border=None):
    pixels = border and [round(side * INTERFACE_DENSITY) for side in border]
    return Sprite(sketch.picture(), border=pixels)


def plate(size, radius, colours, edge=None, lip=None, shadow=False, rim=None):
    """A rounded plate that stretches: with a gradient, and at will an edge line, a lip, a soft shadow, and a rim around
    all of it that sets it off from a ground of its own colour."""
    width, height = size
    side = 3 if shadow else 2 if rim else 0
    below = (5 if shadow else 0) + (3.5 if lip else 0) + (2 if rim else 0)
    top = 2 if rim else side / 3
    face = (width - 2 * side, height - top - below)
    sketch = _sheet(width, height)
    for inset in range(4 if shadow else 0):
        blur = rounded(inset, top + inset, width - 2 * inset, height - top - 2 * inset, radius + 3 - inset)
        sketch.fill(blur, "#3b2a1a10")
    if rim:
        sketch.fill(rounded(0, 0, width, height, radius + 2), rim)
    if lip:
        sketch.fill(rounded(side, top + 3.5, *face, radius), lip)
    line = 2.5 if edge else 0
    if edge:
        sketch.fill(rounded(side, top, *face, radius), edge)
    inner = rounded(side + line, top + line, face[0] - 2 * line, face[1] - 2 * line, radius - line)
    sketch.fill(inner, downwards(top, top + face[1], colours[0], colours[-1]))
    corner = min(radius, face[1] / 2 - 1)
    return _sprite(sketch, (side + radius, below + corner, side + radius, top + corner))


def round_button(colours, sign=None, size=48):
    sketch = _sheet(size, size)
    with sketch.transformed(size / 48, 0, 0, size / 48, size / 2, size / 2):
        sketch.fill(oval(0, 0, 24), outwards(0, 1, 23, *["#3b2a1a50"] * 8, "#3b2a1a00"))
        sketch.fill(oval(0, -1, 22), CREAM_EDGE)
        sketch.fill(oval(0, -1, 19), downwards(-20, 18, *colours[:2]))
        if sign:
            with sketch.transformed(1.15, 0, 0, 1.15, 0, -1):
                sketch.stroke(path(sign), WHITE, 4.4)
    return _sprite(sketch)


def bubble():
    """Its pivot is the tip; the middle of the round part is 37 units above it."""
    sketch = _sheet(62, 70)
    outline = path("M31 66 L20.5 52 C11.9 48 6 39.3 6 29.3 C6 15.5 17.2 4.3 31 4.3 "
                   "C44.8 4.3 56 15.5 56 29.3 C56 39.3 50.1 48 41.5 52 Z")
    for radius in range(26, 31):
        sketch.fill(oval(31, 33, radius), "#3b2a1a0d")
    sketch.fill(outline, downwards(4, 54, WHITE, "#fff1d2"))
    sketch.stroke(outline, "#ffc23d", 3)
    return Sprite(sketch.picture(), anchor=(31 * INTERFACE_DENSITY, 66 * INTERFACE_DENSITY))


def hint_tail():
    """Hangs from a "hint" plate, whose lowest six units it covers."""
    sketch = _sheet(32, 22)
    sides = "M2.5 4.75 C8 5.5 12 12 16 20 C20 12 24 5.5 29.5 4.75"
    sketch.fill(path(sides + " L29.5 0 L2.5 0 Z"), HINT_FACE)
    sketch.stroke(path(sides), HINT_EDGE, 2.5)
    return _sprite(sketch)


def check():
    sketch = _sheet(32, 32)
    with sketch.transformed(1.15, 0, 0, 1.15, 15.5, 16):
        sketch.stroke(path(TICK), "#3f8f2a", 7.5)
        sketch.stroke(path(TICK), downwards(-8, 8, *BUTTON_COLOURS["green"][:2]), 4.5)
    return _sprite(sketch)


def sickle():
    sketch = _sheet(96, 96)
    grip = path("M20 85 L37 62")
    blade = path("M34 62 C14 36 34 6 62 8 C78 9 88 20 90 34 C80 21 66 18 55 24 C41 32 38 47 44 60 Z")
    sketch.stroke(blade, "#4d6275", 5)
    sketch.fill(blade, downwards(8, 62, "#f6fbff", "#c6d6e4", "#93a9bd"))
    sketch.stroke(path("M33 42 C34 26 47 14 62 14"), WHITE, 2.5)
    sketch.stroke(grip, "#6b4226", 17)
    sketch.stroke(grip, downwards(60, 90, "#e9a85c", "#b9722f"), 12)
    sketch.stroke(path("M31 58 L44 67"), "#6b4226", 10)
    sketch.stroke(path("M31 58 L44 67"), "#ffd76a", 6)
    return _sprite(sketch)


def tray():
    """A wooden drawer for goods, which stretches."""
    sketch = _sheet(96, 120)
    sketch.fill(rounded(0, 5, 96, 115, 27), "#3b2a1a38")
    sketch.fill(rounded(0, 0, 96, 115, 26), "#8f5427")
    sketch.fill(rounded(1.5, 1.5, 93, 107, 24.5), downwards(0, 108, "#f6cb8f", "#d99a57"))
    sketch.fill(rounded(10, 10, 76, 89, 17), "#96592c")
    sketch.fill(rounded(11.5, 13, 73, 84.5, 15.5), downwards(13, 97, "#a86c3b", "#bd8149", "#c98d54"))
    return _sprite(sketch, (30, 36, 30, 34))


def arrow(turn):
    sketch = _sheet(48, 48)
    outline = path("M-19 -8 L0 -8 L0 -18 L20 0 L0 18 L0 8 L-19 8 Z")
    with sketch.transformed(*turn, 24, 24):
        sketch.stroke(outline, "#c9772a", 6)
        sketch.fill(outline, outwards(0, 0, 24, "#ffe38a", "#ffb13b"))
        sketch.stroke(outline, CREAM_EDGE, 1.8)
    return _sprite(sketch)


def white(shape, size, paint=WHITE):
    """A shape around (0, 0), to be tinted."""
    sketch = _sheet(size, size)
    with sketch.transformed(1, 0, 0, 1, size / 2, size / 2):
        sketch.fill(shape, paint)
    return _sprite(sketch)


def ring():
    sketch = _sheet(64, 64)
    sketch.stroke(oval(32, 32, 29.5), WHITE, 3.5)
    return _sprite(sketch)


def smoke():
    sketch = _sheet(48, 48)
    for x, y, radius in ((17, 28, 15), (31, 28, 15), (24, 18, 16)):
        sketch.fill(oval(x, y, radius), outwards(x, y, radius, WHITE, "#ffffffe0", "#ffffffb0", "#ffffff00"))
    return _sprite(sketch)


def rays():
    """The sunburst behind a reward."""
    def wedges(pen):
        for _ in range(12):
            path("M0 0 L64 -9 L64 9 Z")(pen)
            pen.rotate(0.5236)
    return white(wedges, 128, outwards(0, 0, 63, WHITE, "#ffffff90", "#ffffff00"))


def _plates():
    bind = functools.partial
    return {
        "window": bind(plate, (96, 160), 34, ("#ffe9c4", "#f9d59a"), "#a8693a", shadow=True),
        "window_inner": bind(plate, (52, 52), 22, ["#fff8ea"]),
        "panel": bind(plate, (56, 72), 18, ("#fffaf0", "#ffeccb"), "#c98d4f", shadow=True),
        "hint": bind(plate, (44, 44), 16, [HINT_FACE], HINT_EDGE),
        "title": bind(plate, (80, 66), 26, ("#ff9a5c", "#ee6a45"), CREAM_EDGE, shadow=True),
        "cell": bind(plate, (48, 104), 18, (WHITE, "#fff0d0"), lip="#e5c48e"),
        "cell_selected": bind(plate, (48, 104), 18, (WHITE, "#fff0b8"), "#ffc23d", "#e0a030"),
        "pill": bind(plate, (48, 40), 17, ("#fffaf0", "#ffeccb"), "#c98d4f", shadow=True),
        "badge": bind(plate, (24, 22), 11, ("#f8645a", "#e8463d")),
        "input": bind(plate, (40, 44), 12, ("#f7eedc", WHITE), "#d9b382"),
        "toggle_box": bind(plate, (34, 34), 10, ("#f7eedc", WHITE), "#c98d4f"),
        "toggle_off": bind(plate, (60, 32), 16, ("#d9c096", "#ecd3a6"), "#c98d4f"),
        "toggle_on": bind(plate, (60, 32), 16, ("#5fbe3c", "#9be35a"), "#3f8f2a"),
        "scroll_handle": bind(plate, (12, 32), 5.5, ["#d9a866"]),
        "round": bind(plate, (32, 32), 12, [WHITE]),
        "bar_back": bind(plate, (32, 26), 13, ("#b98d5a", "#c79e6b")),
        "bar_dark": bind(plate, (24, 18), 9, ["#7a4d2c"]),
        **{f"bar_{name}": bind(plate, (32, 26), 13, BUTTON_COLOURS[name][:2])
           for name in ("green", "blue", "yellow", "red")},
        **{f"button_{name}": bind(plate, (64, 54), 23, colours[:2], lip=colours[2],
                                  rim=CREAM_LINE if name == "cream" else CREAM_EDGE)
           for name, colours in BUTTON_COLOURS.items()},
        **{f"hud_button_{name}": bind(plate, (72, 76), 19, BUTTON_COLOURS[name][:2], CREAM_EDGE, "#c9772a", True)
           for name in ("yellow", "cream")},
    }


def recipes():
    bind = functools.partial
    spark = path("M0 -15 C1 -4 4 -1 15 0 C4 1 1 4 0 15 C-1 4 -4 1 -15 0 C-4 -1 -1 -4 0 -15 Z")
    return {
        **_plates(),
        **moving.button_recipes(),
        **bubbles.recipes(),
        **pointing.recipes(),
        **hud.recipes(),
        **{f"arrow_{direction}": bind(arrow, turn) for direction, turn in ARROW_TURNS.items()},
        "close": bind(round_button, BUTTON_COLOURS["red"], CROSS, 52),
        "plus": bind(round_button, BUTTON_COLOURS["green"], PLUS),
        "minus": bind(round_button, BUTTON_COLOURS["red"], MINUS),
        "confirm": bind(round_button, BUTTON_COLOURS["green"], TICK),
        "knob": bind(round_button, BUTTON_COLOURS["yellow"], size=36),
        "bubble": bubble,
        "hint_tail": hint_tail,
        "check": check,
        "sickle": sickle,
        "tray": tray,
        "white": bind(white, oval(0, 0, 8), 4),
        "circle": bind(white, oval(0, 0, 31.5), 64),
        "glow": bind(white, oval(0, 0, 32), 64, outwards(0, 0, 32, WHITE, "#ffffffa0", "#ffffff38", "#ffffff00")),
        "spark": bind(white, spark, 32),
        "ring": ring,
        "smoke": smoke,
        "rays": rays,
    }
