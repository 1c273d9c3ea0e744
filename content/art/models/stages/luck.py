# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The fairground with the lucky wheel, and the prize cabinet."""
import math

from architecture import Wall
from catalogue import staged
from paints import GLOSSY, GLOWING, GOLD, METAL, RED, TRIM, WHITE, WOOD, darker
from shapes import around, ball, box, ring, slab, tube
from stages.festive import lamp_string
from stages.sets import PLANKS, extra, paving, shining

UPRIGHT = (math.pi / 2, 0, 0)
VIOLET, PLUM = "#8f7fd0", "#5d4a94"
SECTORS = ("#f2645a", "#ffd25a", "#5ab4f0", "#a3dd78", "#ff94b8", "#ffb45a", "#a58cec", "#64d2c2")


@staged("luck", (1600, 960), elevation=16, density=1.25, mood="evening", finish={"sky": ["#4b3f9c", "#ffb59c"], "blur": 0.7})
def fair():
    box((-10, -14, -2.3), (20, 17.5, 0.2), "#8db95a", 0)
    paving(-9, -13, 18, 10.6, (1.0, 1.0), ("#d9b69c", "#cfaa92", "#e0c0a4", "#c9a28c"), -2.0)
    for x, radius in ((-5, 3.6), (1.5, 4.2), (6.5, 3.4)):
        ball((x, 4.5, -2.2), radius, "#7fae62", tall=0.35)
    extra("ferris_wheel", 4.3, 1.5, 3.0, -20, -2.1)
    extra("balloon", -6.3, 2.5, 2.4, -30, 0.5)
    extra("carousel", -6.3, -0.2, 2.0, -30, -2.1)
    extra("fair_ground", 1.5, 0.4, 1.9, -30, -2.1)
    extra("fair_ground", 7.2, -1.2, 1.9, -55, -2.1)
    for i in range(13):
        extra(("tree", "pine", "tree_small", "birch")[i % 4], -8.2 + i * 1.35, 2.4 - i % 3 * 0.4, 1.7, z=-2.1)
    for x, y in ((-7.4, -3.2), (3.4, -2.6), (7.3, -3.6)):
        extra("lamp", x, y, 3.2, z=-2.0)
    extra("ice_cream", 5.6, -3.4, 2.1, -50, -2.0)
    for name, x, y, turn in (("person_pink", 4.3, -4.4, -60), ("person_blue", 4.9, -4.6, 30), ("person_orange", -6.8, -3.8, 0),
                             ("person_farmer", 6.6, -5.2, -20)):
        extra(name, x, y, 3.0, turn, -2.0)
    lamp_string((-8.2, 4.7), (-2.6, 4.3), 0.75, 17, -6)
    lamp_string((-2.6, 4.3), (3.2, 4.7), 0.7, 17, -6)
    lamp_string((3.2, 4.7), (8.4, 4.3), 0.8, 16, -6)


@staged("luck", (620, 620), elevation=0)
def wheel():
    """The disc alone, seen straight on, so that it can turn."""
    wall = Wall.front(0)
    wall.disc(0, 0, 2.55, 0.08, darker(GOLD, 0.8))
    for sector, colour in enumerate(SECTORS):
        start = math.pi / 2 + sector * math.pi / 4
        angles = [start + math.pi / 4 * i / 8 for i in range(9)]
        for radius, depth, paint in ((2.42, 0.1, colour), (1.45, 0.115, darker(colour, 0.93))):
            slab([wall.point(0, 0, depth), *(wall.point(radius * math.cos(a), radius * math.sin(a), depth) for a in angles)],
                 (0, -0.01, 0), paint, 0)
        x, z = math.cos(start), math.sin(start)
        tube(wall.point(0, 0, 0.13), wall.point(2.42 * x, 2.42 * z, 0.13), 0.035, GOLD, finish=METAL)
        ball(wall.point(2.49 * x, 2.49 * z, 0.2), 0.085, TRIM, finish=GLOSSY)
    ring(wall.point(0, 0, 0.12), 2.48, 0.1, GOLD, UPRIGHT, METAL)


@staged("luck", (240, 240), elevation=0)
def wheel_hub():
    wall = Wall.front(0)
    wall.disc(0, 0, 0.62, 0.12, darker(GOLD, 0.85))
    wall.disc(0, 0, 0.52, 0.2, GOLD)
    wall.disc(0, 0, 0.42, 0.24, "#e8503f")
    points = [(r * math.sin(a * math.pi / 5), r * math.cos(a * math.pi / 5)) for a, r in zip(range(10), (0.36, 0.16) * 5)]
    slab([wall.point(x, z, 0.24) for x, z in points], (0, -0.07, 0), "#fff0b0", 0.02)


def _lamp_places():
    return list(around(24, 2.86, start=math.pi / 24))


@staged("luck", elevation=0)
def wheel_stand():
    """Stands behind the disc, whose middle is its pivot."""
    wall = Wall.front(0.2)
    for side in (-1, 1):
        slab([(side * 0.5, 0.2, -1.0), (side * 1.0, 0.2, -1.0), (side * 2.35, 0.2, -3.55), (side * 1.75, 0.2, -3.55)], (0, 0.2, 0), VIOLET,
             0.04)
        ball((side * 2.05, 0.1, -3.35), 0.12, GOLD, finish=METAL)
    for i, (half, height) in enumerate(((2.95, 0.26), (2.6, 0.24))):
        box((-half, -0.6 + i * 0.2, -3.95 + i * 0.25), (2 * half, 1.0, height), (PLUM, VIOLET)[i], 0.05)
        for j in range(round(half * 4)):
            ball((-half + 0.14 + j * 0.5, -0.62 + i * 0.2, -3.83 + i * 0.25), 0.06, GOLD, finish=METAL)
    wall.disc(0, 0, 3.08, 0.05, darker(GOLD, 0.85))
    wall.disc(0, 0, 3.0, 0.09, "#d9463f")
    wall.disc(0, 0, 2.66, 0.11, darker(GOLD, 0.8))
    for x, z in _lamp_places():
        ball((x, 0.09, z), 0.115, "#c99a86")
    slab([(-1.2, 0.3, 2.75), (1.2, 0.3, 2.75), (0.85, 0.3, 3.5), (0, 0.3, 3.72), (-0.85, 0.3, 3.5)], (0, -0.26, 0), "#d9463f", 0.05)
    points = [(r * math.sin(a * math.pi / 5), 3.24 + r * math.cos(a * math.pi / 5)) for a, r in zip(range(10), (0.33, 0.15) * 5)]
    slab([(x, 0.05, z) for x, z in points], (0, -0.08, 0), GOLD, 0.02, METAL)


@staged("luck", (620, 620), elevation=0, wheel_lamps_0=(0,), wheel_lamps_1=(1,))
def wheel_lamps(odd):
    """Every second lamp of the rim, lit."""
    for x, z in _lamp_places()[odd::2]:
        ball((x, 0, z), 0.14, "#fff3b8", finish=shining(1.3))


@staged("luck", elevation=0)
def pointer():
    """Hangs from the origin."""
    slab([(-0.3, 0, 0.1), (0.3, 0, 0.1), (0.27, 0, -0.25), (0, 0, -0.85), (-0.27, 0, -0.25)], (0, -0.14, 0), "#ffcf3f", 0.05)
    slab([(-0.19, -0.14, 0.02), (0.19, -0.14, 0.02), (0.17, -0.14, -0.23), (0, -0.14, -0.64), (-0.17, -0.14, -0.23)], (0, -0.05, 0),
         "#5b46b8", 0.03)
    tube((0, -0.1, 0), (0, -0.24, 0), 0.11, WHITE)


@staged("luck", elevation=10, finish={"shadow": (-345, 345)})
def cabinet():
    """Its shelves have room for three, two and one prize; see the marks."""
    box((-3.3, 0.1, 0), (6.6, 0.15, 4.9), "#8f5fb8", 0.03)
    for i in range(11):
        if i % 2:
            box((-3.3 + i * 0.6, 0.07, 0.1), (0.6, 0.05, 4.7), "#9d6cc6", 0)
    for x in (-3.45, 3.15):
        box((x, -0.75, 0), (0.3, 0.95, 4.9), WOOD, 0.05)
        for z in (0.4, 2.0, 3.6):
            ball((x + 0.15, -0.77, z + 0.3), 0.09, GOLD, finish=METAL)
    for z in (0.1, 1.65, 3.15):
        box((-3.2, -0.7, z), (6.4, 0.85, 0.14), PLANKS[2], 0.03)
        box((-3.2, -0.76, z + 0.0), (6.4, 0.07, 0.2), GOLD, 0.02, METAL)
    stripes = 14
    for i in range(stripes):
        x, colour = (i - stripes / 2) * 0.52, (RED, TRIM)[i % 2]
        slab([(x, 0.1, 5.5), (x + 0.52, 0.1, 5.5), (x + 0.52, -1.05, 4.85), (x, -1.05, 4.85)], (0, 0, -0.06), colour, 0.01)
        tube((x + 0.26, -1.03, 4.85), (x + 0.26, -1.07, 4.85), 0.26, darker(colour, 0.96))
    for i in range(13):
        ball((-3.1 + i * 0.517, -0.78, 4.62), 0.085, "#fff0b0", finish=GLOWING)
    return {"shelves": [[24, 3], [179, 2], [329, 1]]}


@staged("luck", (90, 90), elevation=10)
def icon_cabinet():
    """The prize cabinet, small enough for the HUD."""
    box((-0.38, 0, -0.4), (0.76, 0.2, 0.62), "#8f5fb8", 0.03)
    for x in (-0.42, 0.34):
        box((x, -0.22, -0.42), (0.08, 0.4, 0.68), WOOD, 0.02)
    for z in (-0.42, -0.12):
        box((-0.4, -0.22, z), (0.8, 0.3, 0.06), GOLD, 0.015, METAL)
    for x, z, colour in ((-0.2, -0.27, "#5ab4f0"), (0.02, -0.27, "#ff94b8"), (0.23, -0.27, "#8fd96a"), (-0.12, 0.03, "#ffd25a"),
                         (0.14, 0.03, "#f2645a")):
        ball((x, -0.08, z), 0.1, colour, finish=GLOSSY)
    for i in range(6):
        x, colour = -0.45 + i * 0.15, (RED, TRIM)[i % 2]
        slab([(x, 0.1, 0.44), (x + 0.15, 0.1, 0.44), (x + 0.15, -0.32, 0.2), (x, -0.32, 0.2)], (0, 0, -0.03), colour, 0.004)
        tube((x + 0.075, -0.31, 0.2), (x + 0.075, -0.34, 0.2), 0.075, colour)
