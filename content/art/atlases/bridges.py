"""The bridges of the atlas "tiles": a deck for each cell of water, with a railing wherever no way goes on."""
import functools
from dataclasses import dataclass

from .sketch import Sketch, mix, oval, path
from .sprite import MAP_DENSITY, PIXELS_PER_TILE, Sprite

WIDTH, HEIGHT = 2 * PIXELS_PER_TILE, PIXELS_PER_TILE + 40
# Bit of a mask and its direction, from back to front.
SIDES = {1: (1, 0), 2: (0, 1), 4: (-1, 0), 8: (0, -1)}
# How far an end reaches onto the bank, in cells.
LANDING = 0.45
SHADOW = "#1d6f9a50"


@dataclass(frozen=True)
class Style:
    deck: str
    top: str
    face: str
    is_wooden: bool


STONE = Style(deck="#cbc1b2", top="#fbf1d8", face="#e3d0ab", is_wooden=False)
WOOD = Style(deck="#dba468", top="#e9bb80", face="#b57a45", is_wooden=True)


def _pixel(x, y, rise=0):
    """From cells around the middle of the tile; `rise` is in pixels."""
    return WIDTH / 2 + (x - y) * PIXELS_PER_TILE / 2, HEIGHT / 2 - (x + y) * PIXELS_PER_TILE / 4 - rise


def _through(*corners, closed=True):
    return path("M" + " L".join("{} {}".format(*_pixel(*corner)) for corner in corners) + (" Z" if closed else ""))


def _flat(x0, y0, x1, y1, rise=0):
    return _through((x0, y0, rise), (x1, y0, rise), (x1, y1, rise), (x0, y1, rise))


def _block(sketch, style, x0, y0, x1, y1, low, high):
    """A box with the sun on its left."""
    (x0, x1), (y0, y1) = sorted((x0, x1)), sorted((y0, y1))
    sketch.fill(_through((x0, y0, low), (x0, y1, low), (x0, y1, high), (x0, y0, high)), style.face)
    sketch.fill(_through((x0, y0, low), (x1, y0, low), (x1, y0, high), (x0, y0, high)), mix(style.face, "#6b4226", 0.2))
    sketch.fill(_flat(x0, y0, x1, y1, high), style.top)


def _spot(side, along, out):
    """A place on one side of the cell: so far along it and so far out from the middle."""
    x, y = side
    return (x * out, along) if x else (along, y * out)


def _post(sketch, style, side, along, half, low, high):
    _block(sketch, style, *_spot(side, along - half, 0.44 - half), *_spot(side, along + half, 0.44 + half), low, high)


def _piers(sketch, style, side):
    """What carries a near side of the deck."""
    sketch.fill(_through(*((*_spot(side, along, 0.5), rise) for along, rise in ((-0.5, 0), (0.5, 0), (0.5, -24), (-0.5, -24)))),
                SHADOW)
    sketch.fill(oval(*_pixel(*_spot(side, 0, 0.46), -22), 19, 8), "#ffffff70")
    _post(sketch, style, side, 0, 0.05 if style.is_wooden else 0.09, -21, 0)
    _block(sketch, style, *_spot(side, -0.51, 0.3), *_spot(side, 0.51, 0.5), -8, 0)


def _deck(sketch, style, ways, x0, y0, x1, y1):
    sketch.fill(_flat(x0, y0, x1, y1), style.deck)
    runs_along_x = bool(ways & 5)
    if style.is_wooden:
        for joint in (step / 6 for step in range(-6, 7)):
            if runs_along_x and x0 <= joint <= x1:
                sketch.stroke(_through((joint, y0), (joint, y1), closed=False), "#b9814c", 1.3)
            elif not runs_along_x and y0 <= joint <= y1:
                sketch.stroke(_through((x0, joint), (x1, joint), closed=False), "#b9814c", 1.3)
    elif ways in (5, 10):
        for start in (-0.375, 0.125):
            dash = (start, -0.022, start + 0.25, 0.022) if runs_along_x else (-0.022, start, 0.022, start + 0.25)
            sketch.fill(_flat(*dash), "#fff8e6")


def _railing(sketch, style, side, start, end):
    """Where it reaches onto the bank it ends in a taller post."""
    def end_post(along):
        _post(sketch, style, side, along, 0.05 if style.is_wooden else 0.09, 0, 26)
        if not style.is_wooden:
            sketch.fill(oval(*_pixel(*_spot(side, along, 0.44), 31), 6.5), style.face)
            sketch.fill(oval(*_pixel(*_spot(side, along, 0.44), 32), 5.5), style.top)

    if end > 0.6:
        end_post(end)
    if style.is_wooden:
        for along in (0.25, -0.25):
            _post(sketch, style, side, along, 0.035, 0, 17)
        _block(sketch, style, *_spot(side, start, 0.415), *_spot(side, end, 0.465), 14, 19)
    else:
        _block(sketch, style, *_spot(side, start, 0.38), *_spot(side, end, 0.5), 0, 11)
        _post(sketch, style, side, 0, 0.075, 10, 17)
    if start < -0.6:
        end_post(start)


def bridge(style, ways, bank=0):
    """`ways` are the sides on which the way goes on, and `bank` the one of them that is land."""
    east, north, west, south = (0.51 + LANDING * (bit == bank) if ways & bit else 0.5 for bit in SIDES)
    sketch = Sketch(WIDTH, HEIGHT)
    closed = [side for bit, side in SIDES.items() if not ways & bit]
    for side in closed:
        if sum(side) < 0:
            _piers(sketch, style, side)
    _deck(sketch, style, ways, -west, -south, east, north)
    for side in closed:
        _railing(sketch, style, side, *((-south, north) if side[0] else (-west, east)))
    return Sprite(sketch.picture(), MAP_DENSITY, (WIDTH / 2, HEIGHT / 2)).trimmed()


def recipes():
    made = {}
    for name, style in (("bridge", STONE), ("wooden_bridge", WOOD)):
        made |= {f"{name}_{ways}": functools.partial(bridge, style, ways) for ways in range(16)}
        made |= {f"{name}_end_{bank}": functools.partial(bridge, style, 5 if bank & 5 else 10, bank) for bank in SIDES}
    return made
