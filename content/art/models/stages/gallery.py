# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The museum: its hall, and the show-case in which a collection stands."""
from architecture import Block, Wall
from catalogue import staged
from paints import GOLD, METAL, RED, TEAL, TRIM, WOOD, darker
from shapes import ball, box, cylinder, lathe, placed, tube
from stages.sets import extra, paving, shining

FLOOR = -1.5
WALL, PANEL, CREAM = "#a9547a", "#b9668b", "#e8d3ac"


def _picture(wall, x, z, width, height, sky, land):
    wall.panel(x - width / 2 - 0.14, z - 0.14, width + 0.28, height + 0.28, 0.12, GOLD, METAL)
    wall.panel(x - width / 2, z, width, height, 0.14, sky)
    wall.panel(x - width / 2, z, width, height * 0.36, 0.15, land)
    wall.disc(x + width * 0.22, z + height * 0.72, height * 0.11, 0.155, "#fff0b8")
    for dx, size, out in ((-0.26, 0.2, 0.165), (-0.05, 0.15, 0.175)):
        wall.disc(x + dx * width, z + height * 0.4, size * height, out, darker(land, 0.85))


@staged("gallery", (1600, 960), density=1.25)
def hall():
    wall = Wall.front(0)
    paving(-9, -13, 18, 13, (1.3, 1.3), ("#dcc49c", "#c39c72", "#e3cda8", "#c8a47c"), FLOOR)
    box((-8, 0, FLOOR), (16, 0.1, 7), WALL, 0)
    for i in range(27):
        wall.panel(-8 + i * 0.6, 0.2, 0.3, 4.2, 0.012, PANEL)
    wall.panel(-8, FLOOR, 16, 1.2, 0.07, CREAM)
    for i in range(13):
        wall.panel(-7.9 + i * 1.25, FLOOR + 0.25, 1.05, 0.72, 0.1, "#e6d2ae")
    for z, height, out, colour in ((FLOOR, 0.15, 0.14, GOLD), (FLOOR + 1.18, 0.12, 0.15, GOLD), (3.95, 0.14, 0.2, GOLD)):
        wall.panel(-8, z, 16, height, out, colour)
    box((-8, -0.7, 4.2), (16, 0.7, 1.1), CREAM, 0.04)
    for i in range(27):
        ball((-7.8 + i * 0.6, -0.72, 4.4), 0.1, GOLD, finish=METAL)
    for x in (-6.6, -2.9, 2.9, 6.6):
        cylinder((x, -0.35, FLOOR), 0.42, 0.25, GOLD, finish=METAL)
        cylinder((x, -0.35, FLOOR + 0.2), 0.3, 5.4, CREAM, top=0.27)
        cylinder((x, -0.35, 3.85), 0.28, 0.25, GOLD, top=0.42, finish=METAL)
    _picture(wall, -4.75, 1.0, 1.9, 1.5, "#9fd8ee", "#7fb85a")
    _picture(wall, 4.75, 1.0, 1.9, 1.5, "#ffc9a0", "#c98ab0")
    _picture(wall, 0, 1.45, 2.6, 1.7, "#8fc8f0", "#e0b860")
    for x in (-4.75, 0, 4.75):
        tube((x - 0.6, -0.4, 3.45), (x + 0.6, -0.4, 3.45), 0.06, GOLD, finish=METAL)
        tube((x - 0.55, -0.42, 3.4), (x + 0.55, -0.42, 3.4), 0.045, "#fff0b8", finish=shining(1.2))
    for side in (-1, 1):
        stand = Block((side * 5.9 - 0.5, -2.2, FLOOR), (1.0, 0.9, 1.3), CREAM)
        stand.band(FLOOR, 0.14, GOLD, out=0.05)
        stand.band(FLOOR + 1.27, 0.12, GOLD, out=0.05)
        lathe((side * 5.9, -1.75, FLOOR + 1.39), [(0.2, 0), (0.16, 0.08), (0.42, 0.5), (0.36, 0.85), (0.16, 1.0), (0.24, 1.12),
                                                  (0.14, 1.1)], (TEAL, "#d9784f")[side > 0], finish=(0.2, 0.6, 0))
        lathe((side * 5.9, -1.75, FLOOR + 1.8), [(0.395, 0), (0.425, 0.1), (0.425, 0.2), (0.405, 0.32)], TRIM, 0.005)
        for x in (side * 3.2, side * 4.9, side * 6.9):
            cylinder((x, -3.6, FLOOR), 0.2, 0.07, GOLD, finish=METAL)
            cylinder((x, -3.6, FLOOR), 0.05, 1.1, GOLD, finish=METAL)
            ball((x, -3.6, FLOOR + 1.15), 0.1, GOLD, finish=METAL)
        for start, end in ((side * 3.2, side * 4.9), (side * 4.9, side * 6.9)):
            points = [(start + (end - start) * i / 10, -3.6, FLOOR + 1.0 - 0.42 * 4 * i / 10 * (1 - i / 10)) for i in range(11)]
            for pair in zip(points, points[1:]):
                tube(*pair, 0.065, RED)
    box((-2.6, -13, FLOOR), (5.2, 12.4, 0.02), GOLD, 0)
    box((-2.45, -13, FLOOR), (4.9, 12.25, 0.035), "#c8404f", 0)
    extra("topiary", -7.6, -1.2, 2.5, -20, FLOOR)
    extra("topiary", 7.6, -1.2, 2.5, -20, FLOOR)


@staged("gallery", elevation=14, finish={"shadow": (-455, 460)})
def showcase():
    """Five things stand on its cushions; see the marks."""
    desk = Block((-4.5, -0.55, 0), (9.0, 1.1, 1.2), WOOD)
    desk.band(0, 0.16, darker(WOOD, 0.8), out=0.06)
    desk.band(1.16, 0.1, GOLD, out=0.05)
    for i in range(5):
        desk.front.panel(-4.35 + i * 1.76, 0.28, 1.64, 0.75, 0.02, GOLD)
        desk.front.panel(-4.28 + i * 1.76, 0.34, 1.5, 0.63, 0.035, "#b9704a")
        with placed(-3.52 + i * 1.76, 0, 1.22):
            box((-0.66, -0.4, 0), (1.32, 0.8, 0.16), "#b23a5c", 0.07)
            for x in (-0.62, 0.62):
                for y in (-0.36, 0.36):
                    ball((x, y, 0.08), 0.07, GOLD, finish=METAL)
    for x in (-4.46, 4.38):
        for y in (-0.5, 0.42):
            tube((x + 0.04, y + 0.04, 1.2), (x + 0.04, y + 0.04, 3.0), 0.045, GOLD, finish=METAL)
    box((-4.55, -0.6, 3.0), (9.1, 1.2, 0.12), GOLD, 0.03, METAL)
    box((-4.3, -0.45, 3.08), (8.6, 0.9, 0.14), "#b9704a", 0.04)
    for i in range(5):
        ball((-3.52 + i * 1.76, -0.2, 2.98), 0.1, "#fff3c8", tall=0.5, finish=shining(1.2))
    return {"places": [[-352 + i * 176, 138] for i in range(5)]}


@staged("gallery", (150, 40), elevation=0, finish={"border": [40, 0, 40, 0]})
def plate():
    """A brass plate for a name."""
    box((-0.73, 0, -0.18), (1.46, 0.1, 0.36), GOLD, 0.05, METAL)
    box((-0.67, -0.03, -0.12), (1.34, 0.1, 0.24), "#fbe9b8", 0.04)
    for x in (-0.6, 0.6):
        tube((x, 0, 0), (x, -0.06, 0), 0.035, darker(GOLD, 0.75))
