"""The atlas "specials": the frames, cards and stickers of the special offers. In canvas units."""
import functools
import math

from .decor import _sheet, _sprite
from .sketch import downwards, outwards, path, rounded

GOLD = ("#fff3b8", "#ffd24a", "#f0a023", "#c9751a")
FRAMES = {
    "violet": ("#b48bf2", "#7d4fd0", "#5a2fa6"),
    "teal": ("#6fdbd0", "#2fa9b0", "#1b7c8f"),
    "red": ("#ff9d7e", "#ea5a4d", "#b93235"),
    "green": ("#a8e06a", "#5cb544", "#37882f"),
    "blue": ("#8fd0ff", "#4b94e6", "#2c62b8"),
    "gold": ("#fff0a0", "#ffc93c", "#e08a1a"),
    "sand": ("#fff4d9", "#f9dfaa", "#dfb066"),
}


def frame(colours):
    """A rim of gold around a deep colour."""
    sketch = _sheet(130, 136)
    sketch.fill(rounded(2, 9, 126, 126, 44), "#2a14305a")
    sketch.fill(rounded(0, 0, 130, 130, 46), "#8a4a12")
    sketch.fill(rounded(1.5, 1.5, 127, 125, 45), downwards(2, 128, *GOLD))
    sketch.fill(rounded(9, 9, 112, 111, 38), colours[2])
    sketch.fill(rounded(10.5, 12, 109, 107, 37), downwards(12, 119, *colours))
    return _sprite(sketch, (52, 56, 52, 52))


def card():
    """Cream with a golden rim, and a light from above."""
    sketch = _sheet(100, 106)
    sketch.fill(rounded(2, 8, 96, 97, 28), "#2a143060")
    sketch.fill(rounded(0, 0, 100, 100, 30), "#a35c14")
    sketch.fill(rounded(1.5, 1.5, 97, 95, 29), downwards(2, 98, *GOLD[:3]))
    sketch.fill(rounded(6, 6, 88, 85, 25), downwards(6, 91, "#ffffff", "#fff6df", "#ffe6b4"))
    return _sprite(sketch, (36, 40, 36, 36))


def tray(colours):
    """Where the goods of a card lie: its head, in the offer's colour."""
    sketch = _sheet(70, 70)
    sketch.fill(rounded(0, 0, 70, 70, 22), downwards(0, 70, colours[0], colours[1]))
    sketch.fill(rounded(0, 0, 70, 30, 22), "#ffffff26")
    return _sprite(sketch, (26, 26, 26, 26))


def _star(corners, outer, inner, x, y):
    points = (((outer, inner)[i % 2], math.pi * i / corners) for i in range(2 * corners))
    return path("M" + " L".join(f"{x + size * math.sin(turn)} {y - size * math.cos(turn)}" for size, turn in points) + " Z")


def burst():
    """The sticker for a discount."""
    sketch = _sheet(120, 124)
    sketch.fill(_star(16, 58, 50, 60, 65), "#2a143060")
    sketch.fill(_star(16, 58, 50, 60, 60), "#ffffff")
    sketch.fill(_star(16, 53, 45, 60, 60), outwards(60, 42, 62, "#ff8a5c", "#f0433a", "#c9252f"))
    return _sprite(sketch)


def stamp():
    """Over a card that is sold."""
    sketch = _sheet(180, 180)
    sketch.fill(_star(20, 88, 80, 90, 94), "#2a143040")
    sketch.fill(_star(20, 88, 80, 90, 90), "#ffffff")
    sketch.fill(_star(20, 82, 74, 90, 90), outwards(90, 60, 90, "#b5ec78", "#62c04a", "#3a9436"))
    tick = path("M52 92 L80 120 L130 62")
    with sketch.transformed(1, 0, 0, 1, 0, 5):
        sketch.stroke(tick, "#2c7429", 20)
    sketch.stroke(tick, "#ffffff", 20)
    return _sprite(sketch)


def recipes():
    return {**{draw.__name__: draw for draw in (card, burst, stamp)},
            **{f"frame_{name}": functools.partial(frame, colours) for name, colours in FRAMES.items()},
            **{f"tray_{name}": functools.partial(tray, colours) for name, colours in FRAMES.items()}}
