# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The country fair where players compete: its ground, the steps for three winners, cups and rosettes."""
import math

from architecture import Wall
from catalogue import staged
from paints import GOLD, METAL, RED, TRIM, darker
from shapes import around, ball, box, lathe, ring, slab, tube
from stages.festive import pennants
from stages.sets import GRASS, cloud, extra, paving

UPRIGHT = (math.pi / 2, 0, 0)
METALS = {1: ("#ffc83a", "#f0a02c"), 2: ("#d5dfea", "#a3b3c4"), 3: ("#e59a5c", "#bf7138")}
RIBBONS = {1: "#e8503f", 2: "#4f9fe0", 3: "#63b84a"}


@staged("podium", (1600, 960), elevation=18, density=1.25, finish={"sky": True, "blur": 0.6})
def ground():
    box((-10, -14, -2.2), (20, 19, 0.2), GRASS, 0)
    for x, radius in ((-6, 3.8), (-0.6, 4.4), (5.5, 4.0)):
        ball((x, 6.4, -2.1), radius, "#a5d56a", tall=0.3)
    paving(-9, -13, 18, 10.2, (1.5, 1.02), ("#ecd6a6", "#e5cd99", "#f0dcb0", "#e1c791"), -1.96)
    for i in range(13):
        box((-9 + i * 1.5, -2.95, -1.98), (1.47, 0.3, 0.14), "#f5e8cc", 0.04)
    for name, x, scale in (("townhouse_blue", -7.2, 1.5), ("cottage_gold", -4.4, 1.4), ("town_hall", -0.3, 1.4), ("cottage_red", 3.8, 1.4),
                           ("townhouse_rose", 6.7, 1.5)):
        extra(name, x, 3.4, scale, -25, -2.0)
    for i in range(12):
        extra(("tree", "birch", "tree_small", "tree_blossom")[i % 4], -8 + i * 1.45, 4.8, 1.9, z=-2.0)
    for x, y, turn in ((-6.8, -0.8, -25), (6.7, -0.9, -65)):
        extra("fair_ground", x, y, 2.1, turn, -2.0)
    for x, y, name, scale in ((-6.6, -4.0, "haystack", 2.2), (-7.5, -5.4, "sunflowers", 2.4), (6.4, -4.2, "flower_cart", 2.2),
                              (7.5, -5.6, "haystack", 2.0),
                              (-5.6, -7.6, "flowerbed", 1.7), (5.7, -7.8, "flowerbed", 1.7), (-3.9, 0.6, "person_pink", 2.6),
                              (3.9, 0.4, "person_blue", 2.6),
                              (-2.9, 0.9, "person_farmer", 2.6), (2.7, 0.9, "person_orange", 2.6), (-7.3, -8.4, "bush", 2),
                              (7.4, -8.8, "bush", 2)):
        extra(name, x, y, scale, -30, -2.0)
    for x, z, size in ((-4.5, 1.6, 1.0), (1.6, 1.9, 0.9), (6.0, 1.3, 1.0)):
        cloud(x, 6, z, size)
    pennants((-8.2, 4.6), (-2.7, 4.2), 0.7, 16, -6, 0.36)
    pennants((-2.7, 4.2), (2.9, 4.2), 0.55, 16, -6, 0.36)
    pennants((2.9, 4.2), (8.3, 4.6), 0.7, 16, -6, 0.36)


@staged("podium", elevation=14, finish={"shadow": (-240, 245)})
def steps():
    for x, height, place in ((-1.6, 0.78, 2), (1.6, 0.56, 3), (0, 1.18, 1)):
        front = -0.62 if place == 1 else -0.55
        box((x - 0.8, front, 0), (1.6, 1.15, height), RED if place == 1 else "#f07a5c", 0.05)
        box((x - 0.86, front - 0.06, height - 0.05), (1.72, 1.27, 0.14), TRIM, 0.04)
        box((x - 0.86, front - 0.075, height - 0.02), (1.72, 0.05, 0.06), GOLD, 0.01, METAL)
        wall = Wall.front(front)
        light, dark = METALS[place]
        radius = min(0.33, height * 0.38)
        wall.disc(x, height * 0.46, radius, 0.04, dark)
        wall.disc(x, height * 0.46, radius * 0.83, 0.06, light)
    return {"places": {"1": [0, 127], "2": [-160, 87], "3": [160, 66]}}


@staged("podium", elevation=10, finish={"shadow": (-45, 50)}, **{f"trophy_{place}": (place,) for place in METALS})
def trophy(place):
    light, dark = METALS[place]
    lathe((0, 0, 0), [(0.46, 0), (0.46, 0.1), (0.38, 0.14), (0.35, 0.34), (0.3, 0.38)], "#7a4a8c", 0.01)
    box((-0.2, -0.42, 0.14), (0.4, 0.12, 0.15), light, 0.02, METAL)
    lathe((0, 0, 0.36), [(0.24, 0), (0.1, 0.1), (0.08, 0.26), (0.17, 0.33), (0.42, 0.56), (0.52, 0.86), (0.54, 1.14), (0.58, 1.18),
                         (0.58, 1.24), (0.5, 1.24), (0.47, 1.1)],
          light, finish=METAL)
    lathe((0, 0, 1.4), [(0.5, 0), (0.3, 0.02)], dark, finish=METAL)
    for side in (-1, 1):
        handle = ring((side * 0.62, 0, 1.16), 0.25, 0.06, light, UPRIGHT, METAL)
        handle.scale = (0.85, 1.05, 1)
    points = [(r * math.sin(a * math.pi / 5), r * math.cos(a * math.pi / 5)) for a, r in zip(range(10), (0.25, 0.11) * 5)]
    slab([(x, -0.46, 1.16 + z) for x, z in points], (0, -0.09, 0), TRIM if place == 1 else dark, 0.015)


@staged("podium", elevation=0, **{f"ribbon_{place}": (place,) for place in METALS})
def rosette(place):
    """Its pivot is the middle of the badge, which is free for a picture or a number."""
    cloth, (light, dark) = RIBBONS[place], METALS[place]
    for side in (-1, 1):
        slab([(side * 0.06, 0.05, -0.2), (side * 0.42, 0.05, -0.2), (side * 0.6, 0.05, -1.35), (side * 0.38, 0.05, -1.2),
              (side * 0.2, 0.05, -1.38)],
             (0, 0.05, 0), darker(cloth, 0.85), 0.01)
    for radius, petal, colour, y in ((0.62, 0.2, cloth, 0), (0.5, 0.16, TRIM, -0.08)):
        for i, (x, z) in enumerate(around(18, radius)):
            tube((x, y + 0.05, z), (x, y - 0.02 + i % 2 * 0.015, z), petal, colour)
        tube((0, y + 0.05, 0), (0, y - 0.03, 0), radius, colour)
    tube((0, -0.1, 0), (0, -0.17, 0), 0.46, dark, finish=METAL)
    tube((0, -0.17, 0), (0, -0.2, 0), 0.39, light, finish=METAL)
