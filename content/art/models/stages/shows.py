# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The dance hall of the roulette and the hall of the cinema."""
import math
import random

from architecture import Wall
from catalogue import staged
from paints import GLOSSY, GOLD, IRON, METAL, PINK, darker
from shapes import ball, box, cylinder, placed, slab, tube
from stages.sets import paving, shining
from walkers import citizen

NIGHT, PLUM, VIOLET = "#3a2c6e", "#54409a", "#7d62cf"
NEON = ("#ff6fb0", "#5ad0ff", "#ffd84f", "#7df08a")


def _speaker(x, y, z, height=2.0):
    box((x - 0.6, y - 0.4, z), (1.2, 0.8, height), "#2d2450", 0.06)
    for up, radius in ((height * 0.3, 0.44), (height * 0.76, 0.27)):
        for reach, out, colour in ((1.12, 0.02, VIOLET), (1, 0.05, "#1d1738"), (0.45, 0.09, "#5ad0ff")):
            tube((x, y - 0.4, z + up), (x, y - 0.4 - out, z + up), radius * reach, colour)


@staged("luck", (1600, 960), density=1.25, mood="evening")
def dance_hall():
    wall, chance = Wall.front(0), random.Random(6)
    box((-9, -13, -1.5), (18, 13, 0.1), NIGHT, 0)
    for row in range(9):
        for i in range(14):
            lit = chance.random() < 0.3
            colour = darker(NEON[(i + row) % 4], 0.85) if lit else ("#46367e", "#51408c")[(i + row) % 2]
            box((-8.4 + i * 1.2 + 0.04, -12.6 + row * 1.4 + 0.04, -1.42), (1.12, 1.32, 0.05), colour, 0.03, shining(0.25 if lit else 0))
    for i in range(16):
        box((-8 + i, 0, -1.4), (1, 0.12, 7), (PLUM, "#4b3990")[i % 2], 0)
    wall.panel(-8, -1.4, 16, 0.5, 0.12, "#2d2450")
    for i in range(27):
        ball(wall.point(-7.8 + i * 0.6, -0.8, 0.14), 0.07, NEON[i % 4], finish=shining(0.9))
    # Rays of light on the wall, from behind the platform of the musicians.
    for i, angle in enumerate((0.35, 0.75, 1.15, 1.57, 1.99, 2.39, 2.79)):
        a, b = angle - 0.1, angle + 0.1
        slab([wall.point(0, -0.9, 0.02), wall.point(9 * math.cos(a), -0.9 + 9 * math.sin(a), 0.02),
              wall.point(9 * math.cos(b), -0.9 + 9 * math.sin(b), 0.02)],
             (0, -0.01, 0), ("#6a52b8", "#7a58bd")[i % 2], 0)
    for side in (-1, 1):
        for z, height in ((-1.4, 2.1), (0.72, 1.9)):
            _speaker(side * 5.9, -0.6, z, height)
        for i in range(5):
            tube(wall.point(side * 7.4, -0.4 + i * 0.9, 0.15), wall.point(side * 7.4 + 0.01, 0.2 + i * 0.9, 0.15), 0.07, NEON[i % 4],
                 finish=shining(0.9))
    box((-2.6, -1.3, -1.42), (5.2, 1.3, 0.55), "#2d2450", 0.06)
    box((-1.8, -1.2, -0.9), (3.6, 0.7, 0.95), VIOLET, 0.08)
    for i in range(9):
        height = (0.3, 0.5, 0.7, 0.45, 0.65, 0.35, 0.6, 0.75, 0.4)[i]
        box((-1.5 + i * 0.34, -1.24, -0.78), (0.24, 0.05, height), NEON[i % 4], 0.01, shining(0.7))
    for x in (-1.1, 1.1):
        cylinder((x, -0.85, 0.05), 0.42, 0.06, "#1d1738")
        cylinder((x, -0.85, 0.1), 0.14, 0.03, PINK)
    for side in (-1, 1):
        box((side * 3.9 - 2.1, -2.2, 4.35), (4.2, 0.16, 0.16), IRON, 0.03)
        for i in range(4):
            x = side * 3.9 - 1.6 + i * 1.05
            tube((x, -2.2, 4.35), (x - side * 0.12, -2.3, 3.98), 0.16, "#2d2450", tip=0.24)
            ball((x - side * 0.13, -2.32, 3.95), 0.21, NEON[i], tall=0.5, finish=shining(1.2))


@staged("luck", (200, 200), elevation=0, tile_off=("#4a3a80", 0), tile_pink=(NEON[0], 0.5), tile_blue=(NEON[1], 0.45),
        tile_gold=(NEON[2], 0.45), tile_green=(NEON[3], 0.4))
def tile(colour, light):
    """A plate of the dance floor, seen from above."""
    box((-0.96, 0, -0.96), (1.92, 0.2, 1.92), darker(colour, 0.62), 0.09, GLOSSY)
    box((-0.85, -0.06, -0.85), (1.7, 0.2, 1.7), colour, 0.1, (0.3, 0.5, light))
    box((-0.68, -0.09, -0.68), (1.36, 0.2, 1.36), darker(colour, 1.0 if light else 1.12), 0.12, (0.25, 0.6, light * 1.25))


def _mirrored_ball(centre, radius, rows=11):
    chance = random.Random(3)
    ball((0, 0, centre), radius, "#5a5490")
    for row in range(rows):
        level = math.pi * (row + 0.5) / rows
        girth = math.sin(level)
        count = max(4, round(2.2 * rows * girth))
        for i in range(count):
            angle = math.tau * (i + row % 2 / 2) / count
            if math.sin(angle) > 0.25:
                continue
            out = (girth * math.cos(angle), girth * math.sin(angle), math.cos(level))
            inner, outer = ([share * radius * value for value in out] for share in (0.94, 1.02))
            shade = chance.choice(("#eef4ff", "#cfdcf5", "#f7c9e6", "#bfe9ff", "#fff2c4", "#a9b6dc"))
            tube((inner[0], inner[1], inner[2] + centre), (outer[0], outer[1], outer[2] + centre), radius * 1.38 / rows, shade,
                 finish=(0.2, 0.9, chance.choice((0, 0.1, 0.6))))


@staged("luck", elevation=6)
def disco_ball():
    """Hangs from the origin."""
    tube((0, 0, 0), (0, 0, -0.75), 0.022, IRON)
    cylinder((0, 0, -0.82), 0.14, 0.12, GOLD, finish=METAL)
    _mirrored_ball(-1.5, 0.7)


@staged("luck", (90, 90), elevation=6)
def icon_disco():
    """The dance hall's roulette, small enough for the HUD."""
    _mirrored_ball(0.02, 0.37, 8)
    cylinder((0, 0, 0.37), 0.08, 0.06, GOLD, finish=METAL)
    for x, z, size, colour in ((0.24, -0.22, 0.19, "#ffd25a"), (-0.3, 0.24, 0.1, "#ff6fb0")):
        points = [(r * math.sin(a * math.pi / 5), r * math.cos(a * math.pi / 5)) for a, r in zip(range(10), (size, size * 0.46) * 5)]
        slab([(x + dx, -0.42, z + dz) for dx, dz in points], (0, -0.06, 0), colour, 0.015, shining(0.3))


@staged("luck", (1600, 960), elevation=10, density=1.25, mood="evening")
def cinema():
    wall = Wall.front(0)
    paving(-9, -14, 18, 14, (2, 2), ("#7b2f45", "#74293f", "#82344b", "#702840"), -2.2)
    for i in range(20):
        box((-8 + i * 0.8, 0, -2.2), (0.8, 0.12, 8), ("#5b2a4a", "#64304f")[i % 2], 0)
    box((-5.0, -0.9, -2.2), (10, 0.9, 1.1), "#8a4a32", 0.05)
    for i in range(10):
        wall.panel(-4.95 + i, -2.05, 0.9, 0.8, 0.93, "#a35a3c")
    box((-5.1, -1.0, -1.15), (10.2, 1.0, 0.12), GOLD, 0.03, METAL)
    wall.panel(-3.75, -0.72, 7.5, 4.35, 0.1, darker(GOLD, 0.85))
    wall.panel(-3.55, -0.52, 7.1, 3.95, 0.16, "#f7f2ff", shining(0.5))
    for side in (-1, 1):
        for i in range(8):
            x = side * (4.05 + i * 0.36)
            tube((x, -0.45 - i % 2 * 0.12, 4.6), (x + side * 0.05, -0.45 - i % 2 * 0.12, -1.05), 0.23, ("#d93f4c", "#c23242")[i % 2])
        tube((side * 3.95, -0.72, 0.6), (side * 6.7, -0.72, 0.85), 0.1, GOLD, finish=METAL)
        ball((side * 3.95, -0.8, 0.5), 0.17, GOLD, tall=1.6, finish=METAL)
        # The lamps on the side walls.
        for z in (0.4, 2.6):
            wall.panel(side * 7.3 - 0.16, z - 0.5, 0.32, 0.35, 0.3, GOLD)
            ball(wall.point(side * 7.3, z, 0.3), 0.26, "#ffe2a0", tall=1.3, finish=shining(0.8))
    for i in range(15):
        x = -5.6 + i * 0.8
        hem = [(x + 0.46 * math.cos(j * math.pi / 10), -0.7, 3.95 - 0.5 * math.sin(j * math.pi / 10)) for j in range(11)]
        slab([(x - 0.46, -0.7, 4.9), (x + 0.46, -0.7, 4.9), *hem], (0, -0.12 - i % 2 * 0.05, 0), ("#e04a55", "#cf3a48")[i % 2], 0.03)
        ball((x, -0.78, 3.42), 0.09, GOLD, finish=METAL)
    box((-8, -0.9, 4.45), (16, 0.9, 0.8), "#8a4a32", 0.05)
    for i in range(27):
        ball((-7.8 + i * 0.6, -0.95, 4.6), 0.09, "#ffe9a8", finish=shining(1.1))


@staged("luck", (1600, 300), elevation=14, density=1.25, mood="evening")
def seats():
    """Two rows from behind, with their viewers. The pivot is the middle."""
    chance = random.Random(12)
    people = (("#4aa7e0", "#6b4226", "cap"), ("#ff8a5c", "#f2b441"), ("#e86a9a", "#3b2a2a", "bun"), ("#9a6bb8", "#e6e2de", "bun"),
              ("#7cc242", "#6b4226", "straw hat"), ("#5fc4b4", "#c8643a"))
    for row, (y, z, count) in enumerate(((0, 0.1, 13), (-1.6, -0.62, 12))):
        for i in range(count):
            x = (i - (count - 1) / 2) * 1.3
            if (i * 5 + row * 3) % 4 != 1:
                with placed(x, y + 0.35, z - 1.55, turn=180 + chance.uniform(-12, 12), scale=5.2):
                    citizen(0, False, *people[(i * 7 + row * 2) % 6])
            box((x - 0.57, y - 0.25, z - 3), (1.14, 0.4, 3.05), ("#c23242", "#d23d4c")[row], 0.17)
            box((x - 0.46, y - 0.3, z - 2.8), (0.92, 0.1, 2.7), ("#a82a3a", "#b93343")[row], 0.12)
            tube((x - 0.65, y - 0.1, z - 3), (x - 0.65, y - 0.1, z - 0.75), 0.09, GOLD, finish=METAL)
            ball((x - 0.65, y - 0.1, z - 0.7), 0.14, "#8a4a32", tall=0.6)
