# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The big building's event: the site, its towers in their five stages, and the builders' shop."""
import math
import random

from architecture import Wall
from catalogue import staged
from gardens import pumpkin
from paints import BLUE, GOLD, METAL, PINK, RED, STEEL, TEAL, TRIM, WOOD
from props import barrel, crane, crate_stack, log_pile, sack
from shapes import ball, box, cylinder, placed, ring, slab, tube
from stages.festive import bat, lamp_string, pennants
from stages.sets import GRASS, PLANKS, cloud, extra, leaning, paving
from towers import TOWERS, tower_site


@staged("tower", finish={"shadow": (-215, 225)},
        **{f"{'stage' if name == 'tower' else name}_{number}": (number, design) for name, design in TOWERS.items()
           for number in range(1, 6)})
def stage(number, design):
    with placed(0, 0, turn=-45, scale=1.75), placed(-1, -1):
        tower_site(number, design)


def _ground(grass, hills, trees, roads=("#e3c68c", "#dbbb7f", "#d9c39c", "#f0e4cc")):
    """The place that is cleared for the tower, before the town."""
    box((-10, -13, -1.7), (20, 19, 0.2), grass, 0)
    for x, radius in ((-5.5, 3.6), (0.5, 4.2), (6, 3.8)):
        ball((x, 7.5, -1.6), radius, hills, tall=0.3)
    cylinder((0, -1.6, -1.5), 4.6, 0.03, roads[0])
    cylinder((0, -1.6, -1.5), 4.2, 0.04, roads[1])
    box((-10, -8.6, -1.49), (20, 2.2, 0.03), roads[2], 0)
    for i in range(20):
        box((-9.6 + i, -8.7, -1.48), (0.95, 0.16, 0.14), roads[3], 0.03)
    for name, x, y, scale in (("townhouse_blue", -7.0, 3.6, 1.5), ("cottage_red", -4.4, 4.4, 1.4), ("apartments_violet", 4.6, 4.4, 1.35),
                              ("cottage_gold", 7.2, 3.6, 1.5)):
        extra(name, x, y, scale, -30, -1.5)
    for i in range(13):
        extra(trees[i % 4], -8.6 + i * 1.42, 5.9 - i % 2 * 0.5, 1.9, z=-1.5)
    with placed(-4.6, -0.6, -1.5, turn=-12, scale=2.3):
        crane(0, 0, 1.75, 1.15)


@staged("tower", (1600, 960), elevation=22, density=1.25, finish={"sky": ["#5fb6ee", "#e6f7ff"]})
def site():
    _ground(GRASS, "#a5d56a", ("tree", "birch", "pine", "tree_small"))
    extra("truck_se", 5.4, -2.2, 2.6, -10, -1.45)
    with placed(-5.8, -3.6, -1.5, turn=-25, scale=2.6):
        crate_stack(0, 0)
        barrel(0.42, 0.05)
    with placed(4.0, -4.6, -1.5, turn=-20, scale=2.2):
        log_pile(0, 0)
    with placed(6.6, -4.6, -1.5, scale=2.4):
        for x, y in ((0, 0), (0.2, 0.05), (0.1, -0.15)):
            sack(x, y)
    for name, x, y, scale, turn in (("worker_pick_1", -3.4, -4.3, 3.4, 200), ("worker_axe_0", 3.0, -2.6, 3.4, -40),
                                    ("person_orange", 6.8, -0.6, 3.2, -30), ("lamp", -7.4, -5.0, 3, 0),
                                    ("lamp", 7.7, -5.6, 3, 0)):
        extra(name, x, y, scale, turn, -1.5)
    for i in range(16):
        extra(("flowers_white", "bush", "flowers_yellow", "flowers_pink")[i % 4], (-8.4 + i * 1.1), -9.9 - i % 3 * 0.5, 1.4, i * 50, -1.5)
    for x, z, size in ((-5.2, 3.6, 1.1), (2.8, 4.0, 1.0), (7.0, 3.2, 1.1)):
        cloud(x, 7, z, size)
    pennants((-8.2, 4.9), (0, 4.5), 0.55, 22, -6, 0.32, (GOLD, BLUE, TRIM))
    pennants((0, 4.5), (8.2, 4.9), 0.55, 22, -6, 0.32, (GOLD, BLUE, TRIM))


@staged("tower", (1600, 960), elevation=22, density=1.25, mood="evening", finish={"sky": ["#5a3fa8", "#ffc27a"]})
def halloween_ground():
    """The same place on an evening in October."""
    _ground("#c3b85a", "#a58fd0", ("tree_autumn", "pine", "tree_autumn", "pine"), ("#c9a06c", "#c2965f", "#bda083", "#e3cdb0"))
    ball((-2.6, 8.5, 0.75), 0.5, "#fff0b8", finish=(1, 0, 0.9)).visible_shadow = False
    for x, z, size in ((-2.9, 2.3, 0.36), (-1.6, 3.0, 0.26), (2.6, 2.1, 0.3), (-5.6, 3.1, 0.4), (5.4, 3.3, 0.34), (0.4, 3.7, 0.22)):
        bat(x, z, size)
    for x, y, radius in ((-2.6, -3.9, 0.42), (-1.9, -4.6, 0.3), (2.0, -4.5, 0.45), (2.8, -4.0, 0.32), (1.35, -5.0, 0.26), (-3.4, -4.7, 0.28),
                         (-0.9, 2.3, 0.42), (-0.2, 1.8, 0.28), (1.9, 2.2, 0.34), (4.6, -4.4, 0.5), (5.5, -3.9, 0.34), (-6.3, -3.8, 0.48), (-5.4, -4.5, 0.32), (7.0, -4.6, 0.42)):
        with placed(x, y, -1.5):
            pumpkin(0, 0, radius)
    for name, x, y, scale, turn in (("scarecrow", 1.2, 2.6, 2.4, 0), ("scarecrow", -6.4, -1.6, 2.4, 20), ("lamp", -2.6, -1.4, 3, 0),
                                    ("lamp", 2.9, 1.2, 3, 0), ("lamp", -7.4, -5.0, 3, 0), ("lamp", 7.7, -5.6, 3, 0),
                                    ("haystack", 5.6, -1.8, 2.2, 0), ("person_pink", 6.9, -2.6, 3.2, -30)):
        extra(name, x, y, scale, turn, -1.5)
    for i in range(16):
        extra("bush", (-8.4 + i * 1.1), -9.9 - i % 3 * 0.5, 1.4, i * 50, -1.5)
    lamp_string((-8.2, 4.9), (0, 4.5), 0.55, 22, -6, 0.09)
    lamp_string((0, 4.5), (8.2, 4.9), 0.55, 22, -6, 0.09)


def hammer(x, z):
    tube((x, -0.16, z), (x, -0.16, z + 0.95), 0.06, WOOD)
    box((x - 0.32, -0.28, z + 0.85), (0.64, 0.22, 0.26), STEEL, 0.05, METAL)


def saw(x, z):
    with leaning(x, z, 18):
        slab([(x, -0.14, z), (x + 1.15, -0.14, z + 0.16), (x + 1.15, -0.14, z + 0.34), (x, -0.14, z + 0.46)], (0, -0.04, 0), "#c6d3df",
             0.008, METAL)
        box((x - 0.34, -0.22, z - 0.02), (0.4, 0.13, 0.5), RED, 0.07)


def spanner(x, z):
    tube((x, -0.16, z), (x, -0.16, z + 0.85), 0.055, STEEL, finish=METAL)
    for up in (0, 0.85):
        ring((x, -0.16, z + up), 0.11, 0.05, STEEL, (math.pi / 2, 0, 0), METAL)


@staged("tower", (1600, 960), density=1.25)
def shop():
    """The builders' hut. Its middle is calm, for the cards of the offers."""
    wall, chance = Wall.front(0), random.Random(5)
    paving(-9, -13, 18, 13, (2.8, 0.8), ("#c99a68", "#c08f5c", "#d2a472"), -1.7)
    for i in range(20):
        box((-8 + i * 0.8, 0, -1.7), (0.785, 0.12, 8), ("#8fc3d8", "#84b9d0", "#98cade")[i % 3], 0.02)
    wall.panel(-8, -1.7, 16, 0.3, 0.1, WOOD)
    wall.panel(-8, 3.9, 16, 0.22, 0.2, WOOD)
    box((-8, -0.7, 4.25), (16, 0.7, 1.0), PLANKS[1], 0.05)
    for i in range(20):
        wall_stripe = (GOLD, "#3c4450")[i % 2]
        slab([(-8 + i * 0.8, -0.75, 4.3), (-7.2 + i * 0.8, -0.75, 4.3), (-6.9 + i * 0.8, -0.75, 4.62), (-7.7 + i * 0.8, -0.75, 4.62)],
             (0, -0.03, 0), wall_stripe, 0)
    # The boards with tools on both sides.
    for side, hung in ((-1, (hammer, saw, spanner)), (1, (spanner, hammer, saw))):
        left = side * 5.55 - 1.15
        wall.panel(left - 0.1, 0.25, 2.5, 3.3, 0.06, WOOD)
        wall.panel(left, 0.35, 2.3, 3.1, 0.09, "#f0d3a0")
        hung[0](left + 0.45, 2.15)
        hung[2](left + 1.75, 2.1)
        hung[1](left + 0.6, 0.8)
    for side in (-1, 1):
        box((side * 5.9 - 1.7, -1.5, -0.45), (3.4, 1.1, 0.16), PLANKS[2], 0.03)
        for x in (-1.5, 1.3):
            box((side * 5.9 + x, -1.4, -1.7), (0.2, 0.9, 1.25), WOOD, 0.03)
    for i, (x, colour) in enumerate(((-7.0, RED), (-6.5, TEAL), (-5.9, GOLD), (5.0, BLUE), (5.6, PINK))):
        cylinder((x, -1.0, -0.29), 0.2, 0.36, "#dfe6ee", finish=METAL)
        cylinder((x, -1.0, -0.22), 0.205, 0.17, colour, bevel=0)
        cylinder((x, -1.0, 0.06), 0.17, 0.03, colour)
    with placed(6.7, -1.1, -0.29, turn=10):
        slab([(-0.5, -0.3, 0), (0.5, -0.3, 0), (0.5, 0.3, 0), (-0.5, 0.3, 0)], (0, 0, 0.03), "#4f86c8", 0.01)
        tube((-0.5, 0.3, 0.08), (0.5, 0.3, 0.08), 0.08, "#6fa2dc")
    ball((-4.75, -1.05, -0.15), 0.27, GOLD, tall=0.8)
    cylinder((-4.75, -1.05, -0.29), 0.34, 0.05, GOLD)
    with placed(-6.6, -3.4, -1.7, scale=2.8):
        crate_stack(-0.1, -0.1)
        barrel(0.28, -0.05)
    with placed(6.2, -3.6, -1.7, turn=-12, scale=2.5):
        log_pile(-0.2, 0, 0.5)
    for _ in range(14):
        x = chance.uniform(-7.5, 7.5)
        ring((x, chance.uniform(-9, -3), -1.68), 0.1, 0.035, "#e9c48c")
    # The plan of the tower.
    wall.panel(-3.6, 0.0, 7.2, 3.3, 0.05, "#eef6fb")
    wall.panel(-3.45, 0.15, 6.9, 3.0, 0.07, "#5f9ad6")
    for i in range(1, 14):
        wall.panel(-3.45 + i * 0.493, 0.15, 0.012, 3.0, 0.075, "#72a9de")
    for i in range(1, 6):
        wall.panel(-3.45, 0.15 + i * 0.5, 6.9, 0.012, 0.076, "#72a9de")
    for corners in (((-0.5, 0.45), (0.5, 0.45), (0.5, 2.15), (-0.5, 2.15), (-0.5, 0.45)),
                    ((-0.62, 2.15), (0, 2.95), (0.62, 2.15), (-0.62, 2.15)), ((-0.15, 0.45), (-0.15, 0.9), (0.15, 0.9), (0.15, 0.45))):
        for (ax, az), (bx, bz) in zip(corners, corners[1:]):
            tube(wall.point(ax, az, 0.08), wall.point(bx, bz, 0.08), 0.02, "#d3e8fa")
    ring(wall.point(0, 1.8, 0.08), 0.22, 0.02, "#d3e8fa", (math.pi / 2, 0, 0))
    for x in (-3.5, 3.5):
        for z in (0.1, 3.2):
            wall.disc(x, z, 0.08, 0.1, RED)
