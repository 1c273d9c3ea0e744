"""The atlas "crates": the crates of the depot's window, its barrier and its rim. In canvas units."""
import functools

from .decor import _sheet, _sprite
from .sketch import downwards, mix, oval, path, rounded
from .workshop import IRON, WOOD, _block, _rivet

WIDTH, HEIGHT = 112, 100
PAINTS = {
    "plain": WOOD,
    "ready": ("#b5ec6c", "#74c23c", "#3f7d2b"),
    "help": ("#9fdcf7", "#55aee0", "#35709c"),
    "reward": ("#ffe680", "#f7b733", "#b5701a"),
    "boosted": ("#dcb8fa", "#a672dc", "#66409a"),
}


def _wall(sketch, top, paints):
    """Boards between two posts, down to the ground."""
    boards = round((94 - top) / 18)
    step = (94 - top) / boards
    for board in range(boards):
        _block(sketch, 8, top + board * step, 96, step + 1, 3, paints, 2)
    for x in (4, 94):
        _block(sketch, x, top - 2, 14, 98 - top, 4, paints, 3)
        for y in (top + 7, 86):
            _rivet(sketch, x + 7, y, 2.4)


def _shadow(sketch):
    sketch.fill(oval(56, 94, 56, 6), "#00000038")


def back(paints):
    sketch = _sheet(WIDTH, HEIGHT)
    _shadow(sketch)
    opening = path("M15 24 L97 24 L106 46 L6 46 Z")
    sketch.fill(opening, downwards(24, 46, paints[2], mix(paints[2], "#20141c", 0.5)))
    sketch.stroke(opening, paints[2], 7)
    sketch.stroke(opening, paints[0], 4)
    return _sprite(sketch)


def front(paints):
    sketch = _sheet(WIDTH, HEIGHT)
    _wall(sketch, 44, paints)
    _block(sketch, 25, 55, 62, 32, 9, ("#fffdf6", "#fff3d8", paints[2]), 2.5)
    if paints == PAINTS["ready"]:
        _tick(sketch)
    return _sprite(sketch)


def _tick(sketch):
    """So that nobody has to tell it by its colour."""
    with sketch.transformed(1, 0, 0, 1, 97, 47):
        sketch.fill(oval(0, 1, 15), PAINTS["ready"][2])
        sketch.fill(oval(0, 0, 13.5), "#fffdf6")
        sketch.stroke(path("M-6 0 L-1.5 5 L6.5 -5"), "#3f9a2c", 4.2)


def closed(paints):
    sketch = _sheet(WIDTH, HEIGHT)
    _shadow(sketch)
    _wall(sketch, 38, paints)
    lid = path("M14 18 L98 18 L107 36 L5 36 Z")
    sketch.stroke(lid, paints[2], 6)
    sketch.fill(lid, paints[0])
    sketch.stroke(path("M41 19 L38 35 M71 19 L74 35"), paints[1], 2.5)
    _block(sketch, 1, 33, 110, 12, 4, paints, 3)
    return _sprite(sketch)


def avatar_frame(paints):
    sketch = _sheet(60, 60)
    _block(sketch, 1, 1, 58, 58, 16, paints, 3)
    sketch.fill(rounded(7, 6, 46, 46, 11), "#fffaf0")
    return _sprite(sketch)


def barrier():
    sketch = _sheet(190, 96)
    sketch.fill(oval(95, 90, 90, 6), "#00000030")
    for x in (26, 150):
        _block(sketch, x, 6, 14, 84, 4, IRON, 3)
        _block(sketch, x - 10, 82, 34, 11, 4, IRON, 3)
    for y in (14, 48):
        _block(sketch, 2, y, 186, 26, 7, ("#ffffff", "#f1e9df", "#9c3a2c"), 3)
        with sketch.inside(rounded(4, y + 1.5, 182, 21.5, 6)):
            for x in range(-6, 190, 44):
                sketch.fill(path(f"M{x} {y + 26} L{x + 16} {y} L{x + 38} {y} L{x + 22} {y + 26} Z"), "#f0604a")
    return _sprite(sketch)


def rim():
    """Covers the square corners of a scene that is clipped."""
    sketch = _sheet(80, 80)
    sketch.stroke(rounded(6, 6, 68, 68, 20), "#b9773a", 12)
    sketch.stroke(rounded(5, 5, 70, 70, 21), "#fbe3b0", 7)
    return _sprite(sketch, [32] * 4)


def recipes():
    made = {f"{draw.__name__}_{name}": functools.partial(draw, paints)
            for name, paints in PAINTS.items() for draw in (back, front)}
    return made | {
        "closed_plain": functools.partial(closed, WOOD), "closed_help": functools.partial(closed, PAINTS["help"]),
        "frame_green": functools.partial(avatar_frame, PAINTS["ready"]),
        "frame_blue": functools.partial(avatar_frame, PAINTS["help"]), "barrier": barrier, "rim": rim}
