"""The atlas "trailpass": the cat that walks along the season pass's rewards, and her path. In canvas units.

All poses have their pivot on the floor under her middle.
"""
import functools
import math
import random

from .decor import _sheet, _sprite
from .sketch import downwards, mix, oval, path, rounded

FUR, EDGE, STRIPE, BELLY, SCARF = ("#ffbe6b", "#f08f38"), "#8f4a1f", "#d9702a", "#fff1dc", ("#8fdc5a", "#4ca62f")
WIDTH, HEIGHT, FLOOR, MIDDLE, HAT = 160, 152, 132, 80, 12


def _outlined(sketch, shape, paint, width=5):
    sketch.stroke(shape, EDGE, width)
    sketch.fill(shape, paint)


def _limb(sketch, start, end, width, colour=FUR[1], paw=True):
    limb = path(f"M{start[0]} {start[1]} L{end[0]} {end[1]}")
    sketch.stroke(limb, EDGE, width + 5)
    if paw:
        sketch.stroke(path(f"M{end[0]} {end[1]} L{end[0] + 3} {end[1]}"), EDGE, width + 5)
    sketch.stroke(limb, colour, width)
    if paw:
        sketch.stroke(path(f"M{end[0]} {end[1]} L{end[0] + 3} {end[1]}"), BELLY, width)


def _tail(sketch, shape):
    sketch.stroke(shape, EDGE, 17)
    sketch.stroke(shape, FUR[1], 12)


def _head(sketch, x, y, eyes="open"):
    for side in (-1, 1):
        ear = path(f"M{x + side * 27} {y - 10} L{x + side * 25} {y - 38} L{x + side * 4} {y - 24} Z")
        _outlined(sketch, ear, FUR[1], 6)
        sketch.fill(path(f"M{x + side * 23} {y - 16} L{x + side * 22} {y - 31} L{x + side * 10} {y - 23} Z"), "#ff9f8f")
    _outlined(sketch, oval(x, y, 31, 26), downwards(y - 26, y + 26, *FUR))
    crown = path(f"M{x - 15} {y - 24} C{x - 16} {y - 44} {x + 15} {y - 46} {x + 15} {y - 26} Z")
    feather = path(f"M{x + 8} {y - 30} C{x + 12} {y - 48} {x + 20} {y - 54} {x + 25} {y - 56} C{x + 24} {y - 44} {x + 20} {y - 34} "
                   f"{x + 13} {y - 28} Z")
    for shape, paint in ((feather, "#ff6f5a"), (crown, downwards(y - 44, y - 24, *SCARF)),
                         (path(f"M{x - 28} {y - 20} C{x - 18} {y - 30} {x + 18} {y - 34} {x + 28} {y - 26} C{x + 16} {y - 18} "
                               f"{x - 14} {y - 14} {x - 28} {y - 20} Z"), SCARF[1])):
        sketch.stroke(shape, "#2f6b22", 4)
        sketch.fill(shape, paint)
    for dx in (-7, 0, 7):
        sketch.stroke(path(f"M{x + dx} {y - 15} L{x + dx * 0.8} {y - 9}"), STRIPE, 3)
    sketch.fill(oval(x - 7, y + 12, 9, 7.5), BELLY)
    sketch.fill(oval(x + 7, y + 12, 9, 7.5), BELLY)
    for side in (-1, 1):
        eye = x + side * 13
        if eyes == "open":
            sketch.fill(oval(eye, y - 1, 5.5, 7), "#3b2a24")
            sketch.fill(oval(eye + 1.8, y - 3.6, 2), "#ffffff")
        else:
            bend = -6 if eyes == "happy" else 4
            sketch.stroke(path(f"M{eye - 6} {y} C{eye - 3} {y + bend} {eye + 3} {y + bend} {eye + 6} {y}"), "#3b2a24", 3)
        sketch.fill(oval(x + side * 22, y + 8, 5, 3.5), "#ff8f7a90")
        for dy in (9, 14):
            sketch.stroke(path(f"M{x + side * 18} {y + dy} L{x + side * 37} {y + dy * 1.3 - 4}"), "#ffffffd0", 1.6)
    sketch.fill(path(f"M{x - 4} {y + 5} L{x + 4} {y + 5} L{x} {y + 9.5} Z"), "#d9534a")
    if eyes == "happy":
        sketch.fill(path(f"M{x - 6} {y + 12} C{x - 4} {y + 21} {x + 4} {y + 21} {x + 6} {y + 12} Z"), "#a3302f")
    else:
        sketch.stroke(path(f"M{x - 6} {y + 12} C{x - 4} {y + 15} {x - 1} {y + 15} {x} {y + 11} C{x + 1} {y + 15} "
                           f"{x + 4} {y + 15} {x + 6} {y + 12}"), "#7a3a22", 2)


def _scarf(sketch, x, y, width, flutter=0):
    end = path(f"M{x - width * 0.5} {y + 3} L{x - width * 0.62 - flutter} {y + 25} L{x - width * 0.2 - flutter} {y + 26} "
               f"L{x - width * 0.1} {y + 5} Z")
    for shape, paint in ((end, SCARF[1]), (rounded(x - width / 2, y - 6, width, 14, 7), downwards(y - 6, y + 8, *SCARF))):
        sketch.stroke(shape, "#2f6b22", 4)
        sketch.fill(shape, paint)


def _with_room_for_the_hat():
    sketch = _sheet(WIDTH, HEIGHT)
    sketch.pen.translate(0, HAT)
    return sketch


def _done(sketch):
    sprite = _sprite(sketch)
    sprite.anchor = (MIDDLE * sprite.pixels_per_unit, (FLOOR + HAT) * sprite.pixels_per_unit)
    return sprite


def cat_walk(step):
    """One of eight steps of a walk to the right."""
    turn = step / 8 * math.tau
    sketch = _with_room_for_the_hat()
    lift = 2 * math.sin(2 * turn)
    sketch.fill(oval(78, FLOOR, 50, 6), "#263e3a38")

    def leg(x, phase, colour):
        swing = math.sin(turn + phase)
        foot = (x + 13 * swing, FLOOR - 8 - max(0, 9 * math.cos(turn + phase)))
        _limb(sketch, (x, 92 + lift), foot, 11, colour)

    leg(54, math.pi, STRIPE)
    leg(98, 0, STRIPE)
    sway = 7 * math.sin(turn)
    _tail(sketch, path(f"M42 {84 + lift} C18 {84 + lift} 12 {58 + lift} {22 + sway} {34 + lift}"))
    _outlined(sketch, rounded(32, 66 + lift, 84, 42, 21), downwards(66, 108, *FUR))
    for x in (52, 66, 80):
        sketch.stroke(path(f"M{x} {69 + lift} L{x - 3} {82 + lift}"), STRIPE, 4.5)
    leg(46, 0, FUR[1])
    leg(106, math.pi, FUR[1])
    _head(sketch, 118, 54 + lift * 0.6)
    _scarf(sketch, 112, 82 + lift, 40, 5 + sway / 2)
    return _done(sketch)


def _seated(eyes, paws_up=False, breath=0):
    sketch = _with_room_for_the_hat()
    sketch.fill(oval(80, FLOOR, 44, 6), "#263e3a38")
    _tail(sketch, path("M104 122 C134 126 146 108 134 92"))
    body = path(f"M56 {FLOOR - 4} C44 {108 - breath} 54 {74 - breath} 80 {74 - breath} C106 {74 - breath} 116 "
                f"{108 - breath} 104 {FLOOR - 4} Z")
    _outlined(sketch, body, downwards(74, FLOOR, *FUR))
    sketch.fill(oval(80, 106, 15, 20), BELLY)
    if paws_up:
        _limb(sketch, (60, 92), (40, 62), 12, paw=False)
        _limb(sketch, (100, 92), (120, 62), 12, paw=False)
    else:
        _limb(sketch, (70, 102), (69, FLOOR - 7), 11)
        _limb(sketch, (90, 102), (88, FLOOR - 7), 11)
    _head(sketch, 80, 50 - breath, eyes)
    _scarf(sketch, 80, 78 - breath, 46)
    return _done(sketch)


def cat_face():
    sketch = _sheet(84, 84)
    _head(sketch, 42, 54)
    return _sprite(sketch)


def path_tile():
    """Joins itself from side to side."""
    width, height = 420, 110
    sketch = _sheet(width, height)
    chance = random.Random(9)
    sketch.fill(rounded(0, 0, width, height, 0), downwards(0, height, "#9fdc5c", "#6fbf3f"))
    wave = "".join(f" C{x + 35} {26 + 5 * (-1) ** (x // 105)} {x + 70} {26 + 5 * (-1) ** (x // 105)} {x + 105} 26"
                   for x in range(0, width, 105))
    lower = "".join(f" C{x - 35} {88 + 5 * (-1) ** (x // 105)} {x - 70} {88 + 5 * (-1) ** (x // 105)} {x - 105} 88"
                    for x in range(width, 0, -105))
    road = path(f"M0 26{wave} L{width} 88{lower} Z")
    sketch.fill(road, downwards(20, 92, "#f8dfa6", "#e2b878"))
    with sketch.inside(road):
        sketch.fill(rounded(0, 20, width, 14, 0), downwards(20, 34, "#b98a4c70", "#b98a4c00"))
        for _ in range(34):
            x, y = chance.uniform(12, width - 12), chance.uniform(38, 84)
            size = chance.uniform(2, 5)
            sketch.fill(oval(x, y, size * 1.6, size), mix("#c99a5e", "#fff0cc", chance.random()))
    for edge in (20, 92):
        for _ in range(26):
            x, y = chance.uniform(8, width - 8), edge + chance.uniform(-7, 7)
            for lean in (-4, 0, 4):
                sketch.stroke(path(f"M{x} {y + 6} L{x + lean} {y - 5}"), chance.choice(("#5aa832", "#82cf4a")), 2.4)
        for _ in range(7):
            x, y = chance.uniform(12, width - 12), edge + chance.uniform(-6, 6)
            colour = chance.choice(("#ffffff", "#ffd23f", "#ff8fb1"))
            for turn in range(5):
                sketch.fill(oval(x + 3 * math.cos(turn * 1.257), y + 3 * math.sin(turn * 1.257), 2.3), colour)
            sketch.fill(oval(x, y, 1.9), "#f2a52e")
    return _sprite(sketch)


def ticket():
    """To the golden track, with the cat's paw on it."""
    sketch = _sheet(160, 112)
    shape = path("M14 8 L146 8 C152 8 154 12 154 16 L154 40 C142 42 142 70 154 72 L154 96 C154 100 152 104 146 104 "
                 "L14 104 C8 104 6 100 6 96 L6 72 C18 70 18 42 6 40 L6 16 C6 12 8 8 14 8 Z")
    sketch.stroke(shape, "#a8641a", 7)
    sketch.fill(shape, downwards(8, 104, "#fff3a8", "#ffd23f", "#f5a82e"))
    sketch.stroke(rounded(30, 20, 100, 72, 12), "#c97f1e", 3, dashes=(8, 6))
    for x, y, width, height in ((80, 66, 17, 13), (60, 50, 7, 9), (73, 40, 7, 10), (88, 40, 7, 10), (101, 50, 7, 9)):
        sketch.fill(oval(x, y, width, height), "#b5651a")
    sketch.fill(rounded(20, 13, 120, 7, 3), "#ffffff80")
    return _sprite(sketch)


def recipes():
    return {
        **{f"cat_walk_{step}": functools.partial(cat_walk, step) for step in range(8)},
        "cat_sit": functools.partial(_seated, "open"), "cat_breathe": functools.partial(_seated, "open", breath=2),
        "cat_blink": functools.partial(_seated, "closed"),
        "cat_joy": functools.partial(_seated, "happy", paws_up=True),
        "cat_face": cat_face, "path": path_tile, "ticket": ticket,
    }
