"""The atlas "soil": what the pasture of the farms' windows is where no grass grows. In canvas units."""
import math
import random

from .decor import meadow
from .paddock import STRAW
from .sketch import downwards, oval, path


def _soil(sketch, chance, edge, soil, spots):
    """Bares the ground, but for a green rim at its far side."""
    for inset, paint in ((0, edge), (6, downwards(50, 300, *soil))):
        sketch.fill(_worn(inset), paint)
    for _ in range(90):
        place = chance.uniform(0, 908), chance.uniform(88, 294)
        sketch.fill(oval(*place, chance.uniform(12, 46), chance.uniform(3, 7)), chance.choice(spots))


def _worn(inset):
    def trace(pen):
        pen.move_to(0, 300)
        for x in range(0, 909, 4):
            pen.line_to(x, 62 + inset + 9 * math.sin(x * 0.013 + 1) + 4 * math.sin(x * 0.041))
        pen.line_to(908, 300)
        pen.close_path()
    return trace


def _mud(sketch):
    chance = random.Random(3)
    _soil(sketch, chance, "#a2733f", ("#bf8b57", "#a57243"), ("#ffffff10", "#6b431f1c"))
    for x, y, width in ((120, 150, 78), (460, 118, 60), (770, 168, 92), (330, 262, 70), (640, 276, 54), (52, 262, 44)):
        sketch.fill(oval(x, y + 2, width + 7, width * 0.2 + 5), "#7d522c")
        sketch.fill(oval(x, y + 4, width, width * 0.2), downwards(y - 10, y + 20, "#9d7a5c", "#86603f"))
        sketch.fill(oval(x - width * 0.25, y, width * 0.45, width * 0.05), "#ffffff50")
        sketch.fill(oval(x + width * 0.35, y + 8, width * 0.22, width * 0.03), "#ffffff38")
    for _ in range(70):
        x, y, lean = chance.uniform(10, 898), chance.uniform(88, 292), chance.uniform(-5, 5)
        sketch.stroke(path(f"M{x} {y} L{x + 11} {y + lean}"), chance.choice(STRAW) + "b0", 2)


def mud():
    """For pigs: puddles, and straw trodden into the soil."""
    return meadow(908, 300, _mud)


def _packed_earth(sketch):
    chance = random.Random(5)
    _soil(sketch, chance, "#c79f66", ("#e6c48c", "#d4ac70"), ("#ffffff14", "#8a5f2c14"))
    for y in (100, 128):
        track = f"M-5 {y} C200 {y + 16} 380 {y - 14} 600 {y + 4} C720 {y + 14} 820 {y - 4} 915 {y + 6}"
        sketch.stroke(path(track), "#a87c4440", 9, dashes=(12, 5))
    for _ in range(60):
        x, y, radius = chance.uniform(8, 900), chance.uniform(82, 292), chance.uniform(2, 4.5)
        sketch.fill(oval(x, y + 1.5, radius + 0.6, radius * 0.6), "#8a5f2c50")
        sketch.fill(oval(x, y, radius, radius * 0.62), chance.choice(("#efe2cc", "#d8c6a8", "#c8b08c")))


def yard():
    """For machines: dry earth with the tracks of carts."""
    return meadow(908, 300, _packed_earth)


def recipes():
    return {draw.__name__: draw for draw in (mud, yard)}
