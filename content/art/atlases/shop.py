"""The atlas "shop": the awning, wall and counter of the building shop, and the trimmings of its cards. In canvas units."""
from .decor import _sheet, _sprite
from .sketch import downwards, oval, path, rounded
from .workshop import WOOD, _block, _rivet

STRIPES = (("#3f9e52", "#6cc95f", "#4fb04f"), ("#e9d9b4", "#fffaf0", "#f6e8c8"))


def awning():
    """Joins end to end."""
    width, stripe = 384, 48
    sketch = _sheet(width, 76)
    for left in range(0, width, stripe):
        sketch.fill(oval(left + stripe / 2, 54, stripe / 2, 20), "#3a200f40")
    for number, left in enumerate(range(0, width, stripe)):
        dark, light, flap = STRIPES[number % 2]
        sketch.fill(oval(left + stripe / 2, 48, stripe / 2, 19), dark)
        sketch.fill(oval(left + stripe / 2, 46, stripe / 2, 18), flap)
        sketch.fill(rounded(left, 6, stripe, 40, 0), downwards(6, 44, dark, light, light))
    sketch.fill(rounded(0, 42, width, 4, 0), "#00000014")
    _block(sketch, -8, 0, width + 16, 13, 2, WOOD, lip=3)
    return _sprite(sketch)


def wall():
    """Boards that stretch to any width, in the awning's shade."""
    sketch = _sheet(24, 420)
    for number, top in enumerate(range(0, 420, 60)):
        paints = ("#c98d52", "#b97b43") if number % 2 else ("#d2975b", "#c08349")
        sketch.fill(rounded(0, top, 24, 60, 0), downwards(top, top + 60, *paints))
        sketch.fill(rounded(0, top + 57, 24, 3, 0), "#7a462270")
        sketch.fill(rounded(0, top, 24, 1.5, 0), "#ffe0b040")
    sketch.fill(rounded(0, 0, 24, 200, 0), downwards(0, 200, "#4a2810a0", "#4a281000"))
    return _sprite(sketch, (4, 0, 4, 0))


def counter():
    sketch = _sheet(24, 50)
    sketch.fill(rounded(0, 0, 24, 16, 0), downwards(0, 16, "#f0bd7c", "#ffd9a0"))
    sketch.fill(rounded(0, 16, 24, 34, 0), downwards(16, 50, "#a8642f", "#85491f"))
    sketch.fill(rounded(0, 15, 24, 3, 0), "#fff0d0")
    return _sprite(sketch, (4, 0, 4, 0))


def sign():
    sketch = _sheet(140, 74)
    sketch.fill(rounded(2, 7, 136, 67, 20), "#3a200f48")
    _block(sketch, 0, 0, 140, 69, 20, ("#ffb457", "#f2802f", "#a03f24"), lip=6)
    sketch.stroke(rounded(7, 7, 126, 50, 14), "#ffe3b070", 2)
    for x in (17, 123):
        _rivet(sketch, x, 31)
    return _sprite(sketch, (30, 0, 30, 0))


def card():
    sketch = _sheet(90, 96)
    sketch.fill(rounded(1, 7, 88, 89, 26), "#3a200f50")
    _block(sketch, 0, 0, 90, 91, 26, ("#fffaf0", "#ffefcf", "#d9a866"), lip=6)
    return _sprite(sketch, (30, 38, 30, 30))


def tag():
    """White, to be tinted: a little flag with a notch at its right."""
    sketch = _sheet(84, 32)
    shape = path("M3 3 L81 3 L71 15 L81 27 L3 27 Z")
    with sketch.transformed(1, 0, 0, 1, 0, 2):
        sketch.stroke(shape, "#a0a0a0", 4)
    sketch.stroke(shape, "#ffffff", 4)
    sketch.fill(shape, downwards(3, 27, "#ffffff", "#e2e2e2"))
    return _sprite(sketch)


def recipes():
    return {draw.__name__: draw for draw in (awning, wall, counter, sign, card, tag)}
