"""The atlas "paddock": the pasture, trough, fence and baskets of the farms' windows. In canvas units."""
import random

from .decor import _sheet, _sprite, meadow
from .sketch import downwards, oval, path
from .workshop import WOOD, _block, _rivet

STRAW = ("#ffe48a", "#f7c948", "#dfa32c")


def pasture():
    return meadow(908, 300)


def trough():
    sketch = _sheet(200, 62)
    sketch.fill(oval(100, 55, 98, 7), "#263e3a38")
    for x in (22, 160):
        _block(sketch, x, 34, 18, 24, 4, ("#c98545", "#b06e36", "#7a4622"))
    shape = path("M5 8 L195 8 L184 46 L16 46 Z")
    sketch.stroke(shape, WOOD[2], 4)
    sketch.fill(shape, downwards(8, 46, WOOD[0], WOOD[1]))
    sketch.stroke(path("M14 30 L186 30"), "#96592c50", 2)
    _block(sketch, 0, 0, 200, 15, 6, WOOD, lip=3)
    for x in (27, 173):
        _rivet(sketch, x, 23, 3)
    return _sprite(sketch)


def fodder():
    sketch = _sheet(180, 30)
    sketch.fill(path("M2 30 C10 10 30 8 48 11 C70 0 110 0 130 10 C150 6 172 12 178 30 Z"), downwards(2, 30, *STRAW[:2]))
    chance = random.Random(4)
    for _ in range(46):
        sketch.fill(oval(chance.uniform(22, 158), chance.uniform(14, 28), 3.2, 1.8), chance.choice(("#fff4c4", STRAW[2])))
    return _sprite(sketch)


def crumbs():
    """Bread for fish, afloat."""
    sketch = _sheet(180, 44)
    chance = random.Random(9)
    for column in range(9):
        x, y, size = 14 + column * 18.5 + chance.uniform(-5, 5), chance.uniform(9, 34), chance.uniform(4, 6.5)
        sketch.stroke(oval(x, y + 1.5, size * 1.7, size * 0.75), "#ffffffa0", 1.2)
        sketch.fill(oval(x, y + 1.2, size, size * 0.62), "#b9793a")
        sketch.fill(oval(x, y, size, size * 0.62), "#f3cf92")
        sketch.fill(oval(x - size * 0.25, y - size * 0.12, size * 0.4, size * 0.22), "#fff0cc")
    return _sprite(sketch)


def fence():
    sketch = _sheet(904, 56)
    for y in (14, 33):
        _block(sketch, -6, y, 916, 10, 3, ("#fff6de", "#f3dfb0", "#c9a870"), lip=2)
    for x in range(22, 904, 56):
        sketch.fill(oval(x + 7, 53, 12, 3), "#263e3a30")
        _block(sketch, x, 1, 14, 53, 6, ("#fffaf0", "#f3dfb0", "#c9a870"), lip=2)
    return _sprite(sketch)


def basket():
    sketch = _sheet(96, 48)
    shape = path("M6 8 L90 8 C88 36 78 44 48 44 C18 44 8 36 6 8 Z")
    sketch.stroke(shape, WOOD[2], 4)
    sketch.fill(shape, downwards(8, 44, WOOD[0], WOOD[1]))
    with sketch.inside(shape):
        for row, y in enumerate((20, 28, 36)):
            sketch.stroke(path(f"M0 {y} L96 {y}"), "#96592c70", 3, dashes=(8, 10), dash_start=row * 9)
    _block(sketch, 1, 1, 94, 14, 7, STRAW, lip=3)
    return _sprite(sketch)


def recipes():
    return {draw.__name__: draw for draw in (pasture, trough, fodder, crumbs, fence, basket)}
