"""The atlas "decor": the skies, hills, clouds and trimmings of which windows make their scenes. In canvas units."""
import functools
import math
import random

from . import chests
from .sketch import Sketch, downwards, mix, outwards, oval, path, rounded
from .sprite import INTERFACE_DENSITY, Sprite

WHITE = "#ffffff"
CORNER = 22  # of a scene, as of a window's page
SKIES = {
    "day": ("#6cc6f5", "#a9e2fb", "#e9f9f2"),
    "evening": ("#8d7fd9", "#f7a3a0", "#ffe2a8"),
    "night": ("#27346f", "#4b4f9e", "#9a7fc0"),
    "party": ("#ff8fb1", "#ffc48a", "#fff0b8"),
}
# Top, bottom, and the folds behind.
RIBBONS = {
    "red": ("#ff8468", "#e8503f", "#a83430"),
    "blue": ("#74cff5", "#369fdb", "#256f9f"),
    "violet": ("#c79bf5", "#9263d9", "#63409f"),
}
ARCH_RADIUS = 1000  # the looks bend their titles by it as well
FLAGS = ("#ff7d6e", "#ffd23f", "#6cc6f5", "#8fd957", "#c79bf5")
PETALS = (WHITE, "#ffe27a", "#ffb3c7")
# Of the bushes behind, and of those before them.
LEAVES = ("#86cf55", "#4c9b3a"), ("#9be066", "#58a93f")
AUTUMN_LEAVES = ("#cf8f3d", "#a05f2e"), ("#b3b953", "#788c3e")


def _sprite(sketch, border=None, density=INTERFACE_DENSITY):
    return Sprite(sketch.picture(), density, border=border and [round(side * density) for side in border])


def _sheet(width, height):
    return Sketch(width, height, INTERFACE_DENSITY)


def _wave(width, height, level, waves):
    """All below a rolling line. A wave is its height, how often it fits the width, and where it begins."""
    def trace(pen):
        pen.move_to(0, height)
        for x in range(0, width + 1, 4):
            pen.line_to(x, level + sum(size * math.sin(math.tau * count * x / width + start)
                                       for size, count, start in waves))
        pen.line_to(width, height)
        pen.close_path()
    return trace


def _flower(sketch, x, y, number):
    radius = 3.6
    for petal in range(5):
        turn = math.tau * petal / 5 + x
        sketch.fill(oval(x + radius * math.cos(turn), y + radius * math.sin(turn), radius * 0.72), PETALS[number % 3])
    sketch.fill(oval(x, y, radius * 0.6), "#ffb13b")


def _pumpkin(sketch, x, y, _):
    sketch.stroke(path(f"M{x} {y - 5} L{x + 2} {y - 11}"), "#5f7f2a", 3)
    for rib in (-4.6, 4.6, 0):
        shape = oval(x + rib, y, 4.6, 6.4)
        sketch.fill(shape, outwards(x + rib - 1.5, y - 4, 11, "#ffb45c", "#f67f1e"))
        sketch.stroke(shape, "#a8481a60", 0.8)


def sky(colours):
    sketch = _sheet(52, 200)
    sketch.fill(rounded(0, 0, 52, 200, CORNER), downwards(0, 170, *colours))
    return _sprite(sketch, [CORNER] * 4)


def hills():
    width, height = 720, 130
    sketch = _sheet(width, height)
    sketch.fill(_wave(width, height, 34, [(17, 1.6, 0.8), (8, 3.7, 2)]), downwards(8, 90, "#a5d9c0", "#c9ecc9"))
    sketch.fill(_wave(width, height, 68, [(15, 1.2, 3.6), (6, 2.9, 0.5)]), downwards(45, 125, "#8fd077", "#b7e38a"))
    return _sprite(sketch, (2, 0, 2, 0))


def meadow(width=720, height=100, cover=None):
    """Its lower corners are those of the sky. `cover` draws on it what grows no grass."""
    area = width * height / 72000
    sketch = _sheet(width, height)
    chance = random.Random(4)
    with sketch.inside(rounded(0, -CORNER, width, height + CORNER, CORNER)):
        waves = [(5, 0.9, 2.4), (2, 2.3, 0)]
        sketch.fill(_wave(width, height, 9, waves), "#c6ec86")
        sketch.fill(_wave(width, height, 12, waves), downwards(8, height, "#a9db62", "#83c24c"))
        for _ in range(round(16 * area)):
            x, y = chance.uniform(0, width), chance.uniform(36, height)
            sketch.fill(oval(x, y, chance.uniform(24, 56), 7), chance.choice(("#ffffff12", "#3f7d2b0e")))
        for _ in range(round(46 * area)):
            x, y = chance.uniform(8, width - 8), chance.uniform(26, height - 5)
            sketch.fill(oval(x, y, 1.5), chance.choice(PETALS) + "c0")
        if cover:
            cover(sketch)
    return _sprite(sketch, (CORNER, CORNER, CORNER, 0))


def hedge(ends=False, leaves=LEAVES, bloom=_flower):
    """Bushes, behind which a person stands up to the waist. Unless they end, they reach the scene's far side."""
    width, height = 254 if ends else 280, 92
    sketch = _sheet(width, height)
    chance = random.Random(2)
    with sketch.inside(rounded(0, -CORNER, width + CORNER * ends, height + CORNER, CORNER)):
        for level, first, shades in zip((40, 66), (0, 20), leaves):
            for x in range(first, width - 33 if ends else width + 20, 40):
                y, radius = level + chance.uniform(-5, 5), chance.uniform(29, 34)
                sketch.fill(oval(x, y, radius), outwards(x - 7, y - 16, radius * 1.6, *shades))
        for number in range((9 if ends else 11) if bloom else 0):
            bloom(sketch, 16 + number * 25 + chance.uniform(-5, 5), 30 + number * 23 % 46, number)
    return _sprite(sketch, (CORNER, CORNER, 0 if ends else CORNER, 0))


def corners():
    """Rounds the corners of a clipped picture that lies on a window's frame, whose colours it has."""
    side = CORNER * 2 + 8

    def trace(pen):
        for step, x, y in ((pen.move_to, 0, 0), (pen.line_to, 0, side), (pen.line_to, side, side), (pen.line_to, side, 0)):
            step(x, y)
        pen.close_path()
        pen.new_sub_path()
        rounded(0, 0, side, side, CORNER)(pen)

    sketch = _sheet(side, side)
    sketch.fill(trace, downwards(CORNER, side - CORNER, "#ffe7c1", "#f9d59b"))
    return _sprite(sketch, [CORNER] * 4)


def _puff(sketch, x, y, radius, shade):
    sketch.fill(oval(x, y, radius), outwards(x - radius * 0.2, y - radius * 0.45, radius * 1.5, WHITE, WHITE, shade))


def cloud():
    sketch = _sheet(320, 150)
    paint = downwards(20, 148, WHITE, WHITE, "#d9ecfb")
    sketch.fill(rounded(4, 80, 312, 68, 34), paint)
    for x, y, radius in ((82, 84, 46), (150, 64, 60), (226, 86, 44)):
        sketch.fill(oval(x, y, radius), paint)
    return _sprite(sketch)


def billows():
    """A heap of cloud for the curtain. It is soft, so half the pixels do."""
    sketch = Sketch(560, 360)
    for x, y, radius in ((280, 118, 112), (150, 170, 92), (412, 160, 96), (76, 238, 70), (488, 236, 68),
                         (200, 258, 94), (350, 254, 100)):
        _puff(sketch, x, y, radius, "#cfe4f8")
    return _sprite(sketch, density=1)


def cloud_edge():
    """The left edge of a wall of cloud; its right side is plain white."""
    sketch = Sketch(320, 800)
    for x, y, radius in ((150, 20, 116), (112, 190, 104), (170, 330, 110), (116, 480, 108), (160, 640, 112),
                         (110, 780, 100)):
        _puff(sketch, x, y, radius, "#d5e8f9")
    for y in range(-20, 900, 150):
        sketch.fill(oval(290, y, 125), WHITE)
    return _sprite(sketch, density=1)


def speech():
    sketch = _sheet(72, 76)
    for inset in range(4):
        sketch.fill(rounded(inset, 3 + inset, 72 - 2 * inset, 73 - 2 * inset, 27 - inset), "#7a4a1e0e")
    sketch.fill(rounded(3, 1, 66, 68, 24), "#e9c58f")
    sketch.fill(rounded(5, 3, 62, 64, 22), WHITE)
    return _sprite(sketch, (28, 32, 28, 26))


def speech_tail():
    """Points to the left. Its right side lies over the bubble's edge."""
    sketch = _sheet(36, 44)
    outline = "M31 6 C24 16 14 19 3 17 C9 30 19 37 31 38"
    sketch.fill(path(outline + " L36 38 L36 6 Z"), WHITE)
    sketch.stroke(path(outline), "#e9c58f", 2)
    return _sprite(sketch)


def ribbon(colours):
    top, bottom, fold = colours
    width, height = 200, 92
    sketch = _sheet(width, height)
    for side in (1, -1):
        with sketch.transformed(side, 0, 0, 1, 0 if side == 1 else width, 0):
            tail = path("M4 26 L72 26 L72 87 L4 87 L22 56 Z")
            sketch.stroke(tail, mix(bottom, fold, 0.45), 6)
            sketch.fill(tail, mix(bottom, fold, 0.45))
            sketch.fill(path("M46 68 L75 68 L75 89 Z"), fold)
    sketch.fill(rounded(42, 2, width - 84, 70, 10), downwards(2, 72, top, bottom))
    sketch.stroke(rounded(48, 8, width - 96, 58, 6), "#fff3cfb0", 2)
    return _sprite(sketch, (80, 0, 80, 0))


def arch(colours):
    """A ribbon that is bent upwards, round the point (width / 2, ARCH_RADIUS + 4)."""
    top, bottom, fold = colours
    width, height, band, half = 620, 144, 66, 13.4
    sketch = _sheet(width, height)

    def at(degrees, depth):
        turn, radius = math.radians(degrees), ARCH_RADIUS - depth
        return f"{width / 2 + radius * math.sin(turn):.2f} {4 + ARCH_RADIUS - radius * math.cos(turn):.2f}"

    def bow(first, last, outer, inner, notch=0):
        steps = [first + (last - first) * step / 24 for step in range(25)]
        edge = [at(turn, outer) for turn in steps] + [at(last + notch, (outer + inner) / 2)] * bool(notch)
        return path("M" + " L".join(edge + [at(turn, inner) for turn in reversed(steps)]) + " Z")

    for side in (1, -1):
        tail = bow(side * 11.2, side * 17.2, 22, 22 + band, -side * 1.6)
        sketch.stroke(tail, mix(bottom, fold, 0.45), 6)
        sketch.fill(tail, mix(bottom, fold, 0.45))
        sketch.fill(path(f"M{at(side * 11.2, band - 2)} L{at(side * half, band - 2)} L{at(side * 11.2, band + 22)} Z"), fold)
    paint = downwards(2, 92, top, bottom)
    sketch.stroke(bow(-half + 0.4, half - 0.4, 6, band - 6), paint, 12)
    sketch.fill(bow(-half + 0.4, half - 0.4, 6, band - 6), paint)
    sketch.stroke(bow(-half + 0.4, half - 0.4, 7, band - 7), "#fff3cfb0", 2)
    return _sprite(sketch)


def bunting():
    """One swag; lay several end to end."""
    width = 240
    sketch = _sheet(width, 64)

    def line(x):
        return 3 + 24 * (1 - (2 * x / width - 1) ** 2)

    for number, x in enumerate(range(12, width - 20, 38)):
        slope = (line(x + 28) - line(x)) / 28
        flag = path(f"M{x} {line(x)} L{x + 28} {line(x + 28)} L{x + 14 - 28 * slope} {line(x + 14) + 31} Z")
        sketch.fill(flag, FLAGS[number % len(FLAGS)])
    sketch.stroke(path("M0 3 " + " ".join(f"L{x} {line(x)}" for x in range(8, width + 1, 8))), "#fff3cf", 2.5)
    return _sprite(sketch)


def sunburst():
    """White, and sharp enough to fill the screen."""
    sketch = Sketch(640, 640)
    with sketch.transformed(1, 0, 0, 1, 320, 320):
        for _ in range(14):
            sketch.fill(path("M0 0 L320 -38 L320 38 Z"), outwards(0, 0, 318, WHITE, "#ffffff90", "#ffffff00"))
            sketch.pen.rotate(math.tau / 14)
    return _sprite(sketch, density=1)


def confetti():
    sketch = _sheet(14, 22)
    sketch.fill(rounded(1, 1, 12, 20, 3), WHITE)
    return _sprite(sketch)


def level_star():
    """Large enough for the level-up window, with a calm middle for the number."""
    def star(outer, inner, drop=0):
        corners = [((outer, inner)[i % 2], math.tau * i / 10) for i in range(10)]
        return path("M" + " L".join(f"{130 + size * math.sin(turn)} {138 + drop - size * math.cos(turn)}"
                                    for size, turn in corners) + " Z")

    sketch = _sheet(260, 260)
    for shape, paint, rounding in ((star(112, 66, 7), "#b5701a", 36), (star(112, 66), "#e89a1f", 36),
                                   (star(110, 64), downwards(10, 240, "#fff6c0", "#ffd23f", "#ffb020"), 28),
                                   (star(92, 55), downwards(30, 220, "#ffc62e", "#ffab1f"), 18)):
        sketch.fill(shape, paint)
        sketch.stroke(shape, paint, rounding)
    sketch.stroke(path("M124 30 L106 66"), "#ffffffd0", 7)
    return _sprite(sketch)


def recipes():
    plain = (hills, meadow, hedge, corners, cloud, billows, cloud_edge, speech, speech_tail, bunting, sunburst, confetti,
             level_star)
    return {**{draw.__name__: draw for draw in plain},
            "hedge_end": functools.partial(hedge, ends=True),
            "hedge_end_plain": functools.partial(hedge, ends=True, bloom=None),
            "hedge_autumn": functools.partial(hedge, leaves=AUTUMN_LEAVES, bloom=_pumpkin),
            **chests.recipes(),
            **{f"sky_{name}": functools.partial(sky, colours) for name, colours in SKIES.items()},
            **{f"ribbon_{name}": functools.partial(ribbon, colours) for name, colours in RIBBONS.items()},
            **{f"arch_{name}": functools.partial(arch, colours) for name, colours in RIBBONS.items()}}
