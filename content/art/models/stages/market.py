# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The market's window, from back to front: the square, the stall, its counter."""
import math

from catalogue import staged
from paints import GLOWING, GOLD, IRON, RED, STRAW, TRIM, WOOD, darker
from shapes import ball, box, cylinder, lathe, ring, slab, tube
from stages.sets import GRASS, PLANKS, cloud, extra, paving, produce_crate

WINDOW = (1100, 620)


@staged("market", WINDOW, elevation=16, density=1, finish={"sky": True, "haze": 0.14, "blur": 0.9, "corner": 24})
def square():
    box((-8, -13, -0.2), (16, 16.5, 0.15), GRASS, 0)
    paving(-6, -12, 12, 11.4, (0.9, 0.95))
    for name, x, scale, turn in (("townhouse_blue", -4.9, 1.15, -20), ("cottage_gold", -2.8, 1.15, -15), ("town_hall", -0.1, 1, -20),
                                 ("apartments_red", 2.5, 1, -25), ("townhouse_rose", 4.7, 1.15, -25)):
        extra(name, x, 0.2, scale, turn)
    for i in range(11):
        extra(("tree", "tree_small", "birch", "tree_blossom")[i % 4], -5.9 + i * 1.16, 2.6, 1.5)
    extra("fountain", 1.2, -4.6, 1.5)
    for name, x, y, scale in (("lamp", -4.3, -2.5, 2), ("lamp", -1.3, -2, 2), ("lamp", 3.6, -2.5, 2), ("flowerbed", -1, -4.2, 1.1),
                              ("bench", 3.6, -4.2, 1.6), ("person_pink", -0.3, -2.3, 1.8), ("person_blue", 2.9, -2.2, 1.8)):
        extra(name, x, y, scale, 0)
    for x, z, size in ((-3.8, 1.5, 0.9), (1.5, 1.7, 0.8)):
        cloud(x, 3.2, z, size)


def _awning():
    stripes, step = 16, 0.7
    for i in range(stripes):
        x, colour = (i - stripes / 2) * step, (RED, TRIM)[i % 2]
        curve = [(-0.9 * math.sin(a * 0.3), 2.72 + 0.75 * math.cos(a * 0.3)) for a in range(6)]
        slab([(x, y, z) for y, z in curve] + [(x, -0.9, 2.66), (x, 0, 2.66)], (step, 0, 0), colour, 0.01)
        hem = [(x + step / 2 * (1 - math.cos(a * math.pi / 12)), -0.92, 2.66 - 0.22 * math.sin(a * math.pi / 12)) for a in range(13)]
        slab(hem, (0, 0.04, 0), darker(colour, 0.96), 0.008)
    tube((-5.7, -0.93, 2.68), (5.7, -0.93, 2.68), 0.03, GOLD)


def _lantern(x, z):
    tube((x, -0.3, z + 0.9), (x, -0.3, z + 0.4), 0.012, IRON)
    cylinder((x, -0.3, z), 0.1, 0.3, "#ffd45c", top=0.14, finish=GLOWING)
    cylinder((x, -0.3, z + 0.3), 0.19, 0.13, IRON, top=0.03)
    cylinder((x, -0.3, z - 0.04), 0.12, 0.05, IRON)


@staged("market", WINDOW, elevation=10, density=1.5, finish={"corner": 24})
def stall():
    _awning()
    for side in (-1, 1):
        box((side * 5.36 - 0.15, -0.15, -3.4), (0.3, 0.3, 6.3), "#b8743f", 0.05)
        for z in (-0.3, -0.22, -0.14):
            ring((side * 5.36, 0, z), 0.19, 0.04, STRAW)
        produce_crate(side * 5.0, -0.5, -1.75, (RED, "#ffb13b")[side > 0], 0.95, -side * 12)
        box((side * 5.0 - 0.42, -0.8, -3.2), (0.84, 0.6, 1.45), PLANKS[1])
    _lantern(-4.92, 1.6)
    tube((5.1, -0.3, 2.6), (5.1, -0.3, 1.2), 0.014, STRAW)
    for i in range(7):
        lathe((5.1 + (i % 2 - 0.5) * 0.14, -0.36, 1.15 + i * 0.16),
              [(0.02, 0), (0.09, 0.04), (0.11, 0.1), (0.08, 0.17), (0.015, 0.25)], ("#f2b25c", "#fff0d8", "#c9705a")[i % 3])


@staged("market", (1100, 150), elevation=14, density=1.5, finish={"corner": 24})
def counter():
    box((-5.7, -0.45, -1), (11.4, 1.05, 1.52), "#7a4622")
    for i in range(20):
        box((-5.6 + i * 0.56, -0.5, -1), (0.545, 0.1, 1.42), darker(PLANKS[i % 3], 0.92), 0.02)
    for row in range(3):
        box((-5.7, -0.62 + row * 0.42, 0.46), (11.4, 0.41, 0.15), ("#e8b272", "#e2a967", "#ebb87a")[row], 0.025)
    box((-5.7, -0.54, 0.3), (11.4, 0.1, 0.16), WOOD)
    box((-5.7, -0.56, -0.68), (11.4, 0.1, 0.18), WOOD)
    for i in range(20):
        ball((-5.33 + i * 0.56, -0.56, -0.58), 0.025, GOLD)
