# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The heads of the special offers. Somebody stands in their left third, and cards cover them below the middle."""
import math
import random

from architecture import Block, Wall
from catalogue import staged
from paints import BLUE, GLOWING, GOLD, IRON, METAL, PINK, RED, STEEL, TEAL, TRIM, WHITE, WOOD, darker
from props import barrel, crate, log_pile
from shapes import around, ball, box, cylinder, placed, ring, slab, tube
from stages import money
from stages.festive import lamp_string, pennants
from stages.sets import GRASS, PLANKS, cloud, extra, paving, produce_crate, shining
from stages.tower import hammer, saw, spanner
from stages.treasures import bag, bow

FLOOR = -1.15


def _head(name, sky=None, mood="day", elevation=15):
    finish = {"corner": 22} | ({"sky": sky} if sky else {})
    return staged("offers", (1000, 440), elevation=elevation, density=1.5, mood=mood, finish=finish, **{name: ()})


def _meadow(grass=GRASS, hill="#a5d56a"):
    box((-7, -9, FLOOR - 0.2), (14, 12, 0.2), grass, 0)
    for x, radius in ((-3.4, 2.8), (0.8, 3.3), (4.6, 2.8)):
        ball((x, 3.6, FLOOR), radius, hill, tall=0.4)


def _woods(kinds, y=2.6, scale=1.4):
    for i in range(10):
        extra(kinds[i % len(kinds)], -5.2 + i * 1.16, y - i % 2 * 0.3, scale + i % 3 * 0.15, i * 40, FLOOR)


@_head("timber_days", ["#7fc8ef", "#fff0cf"])
def sawmill():
    _meadow("#b9cf6a")
    _woods(("pine", "pine_tall", "tree", "pine"), 2.7, 1.6)
    paving(-6, -6, 12, 6.6, (1.4, 0.7), ("#e3c896", "#dcc08c", "#e9d0a0"), FLOOR + 0.03)
    extra("sawmill", 3.7, 0.9, 1.5, -30, FLOOR)
    for x, y, turn in ((-0.5, 0.5, -18), (1.0, 0.9, 10)):
        with placed(x, y, FLOOR + 0.03, turn=turn, scale=2.3):
            log_pile(-0.25, -0.2, 0.5)
    for layer in range(4):
        for i in range(3):
            box((1.7 + i * 0.32, -1.6, FLOOR + 0.05 + layer * 0.13), (0.29, 1.5, 0.11), PLANKS[(i + layer) % 3], 0.02)
    wall = Wall.front(-1.0)
    wall.disc(0.4, FLOOR + 1.35, 0.62, 0.05, "#c6d3df")
    for x, z in around(16, 0.62):
        ball(wall.point(0.4 + x, FLOOR + 1.35 + z, 0.03), 0.065, "#aab9c9")
    wall.disc(0.4, FLOOR + 1.35, 0.2, 0.08, RED)
    box((-0.45, -1.15, FLOOR), (1.7, 0.6, 0.95), "#4f8fb0", 0.05)
    for x, z, size in ((-3.5, 1.5, 0.7), (1.7, 1.75, 0.6)):
        cloud(x, 3.4, z - 0.65, size)


@_head("tool_days", elevation=10)
def tool_shed():
    wall = Wall.front(0)
    paving(-6, -6, 12, 6, (1.7, 0.6), PLANKS, FLOOR)
    for i in range(18):
        box((-5.4 + i * 0.6, 0, FLOOR), (0.585, 0.12, 4), ("#f0c98e", "#e9bf82", "#f4d19a")[i % 3], 0.015)
    wall.panel(-5.2, 1.98, 10.4, 0.16, 0.12, WOOD)
    for x, tool in ((-1.0, hammer), (-0.35, saw), (1.85, spanner), (3.55, saw)):
        tool(x, 0.55)
    for x in (-4.4, -3.5):
        tube((x, -0.16, -0.7), (x, -0.16, 1.15), 0.055, WOOD)
    slab([(-4.75, -0.16, -0.62), (-4.05, -0.16, -0.62), (-4.1, -0.16, -1.1), (-4.4, -0.16, -1.15), (-4.7, -0.16, -1.1)], (0, -0.05, 0),
         STEEL, 0.03, METAL)
    for x in (0.95, 2.75):
        tube((x, -0.16, 0.5), (x, -0.16, 1.5), 0.05, WOOD)
        slab([(x - 0.05, -0.13, 1.45), (x - 0.05, -0.13, 1.15), (x + 0.42, -0.13, 1.05), (x + 0.36, -0.13, 1.3), (x + 0.42, -0.13, 1.55)],
             (0, -0.07, 0), STEEL, 0.02, METAL)
    wall.panel(-2.75, 0.35, 1.2, 1.3, 0.08, WOOD)
    wall.panel(-2.65, 0.45, 1.0, 1.1, 0.1, "#a5def7", GLOWING)
    for x, z, width, height in ((-2.18, 0.45, 0.06, 1.1), (-2.65, 0.97, 1.0, 0.06)):
        wall.panel(x, z, width, height, 0.13, WOOD)
    for i in range(5):
        tube((-3.8 + i * 0.15, -0.16, -0.7), (-3.8 + i * 0.15, -0.2, -1.05), 0.028, STEEL)
    box((-1.6, -1.3, -0.25), (6.6, 1.1, 0.16), PLANKS[2], 0.03)
    for x in (-1.4, 4.6):
        box((x, -1.2, FLOOR), (0.2, 0.9, 0.9), WOOD, 0.03)
    for x, colour in ((-1.1, RED), (-0.6, TEAL), (4.4, GOLD)):
        cylinder((x, -0.8, -0.09), 0.18, 0.34, "#dfe6ee", finish=METAL)
        cylinder((x, -0.8, -0.03), 0.185, 0.16, colour, bevel=0)
    with placed(2.3, -0.8, -0.09):
        box((-0.6, -0.25, 0), (1.2, 0.5, 0.4), RED, 0.04)
        for x in (-0.45, 0.45):
            tube((x, 0, 0.38), (x * 0.8, 0, 0.68), 0.03, IRON)
        tube((-0.37, 0, 0.68), (0.37, 0, 0.68), 0.045, IRON)


@_head("housewarming", ["#ff9ec0", "#fff0d8"])
def new_cottage():
    _meadow("#a9d66a", "#c0dd86")
    _woods(("tree_blossom", "birch", "tree_blossom", "tree_small"))
    extra("cottage_red", 1.9, 0.4, 2.5, -35, FLOOR)
    with placed(1.75, -2.05, FLOOR + 1.05):
        bow(0, 0, 0, 0.5, "#ff5f8a")
    tube((0.2, -1.75, FLOOR + 1.0), (3.4, -1.85, FLOOR + 1.05), 0.06, "#ff7fa0")
    for x, y, size, turn in ((-0.6, -1.6, 0.75, 20), (-0.15, -2.1, 0.6, -15), (-0.6, -1.6, 0.5, -10), (4.1, -1.5, 0.8, -20)):
        z = FLOOR + (0.72 if size == 0.5 else 0)
        with placed(x, y, z, turn):
            box((-size / 2, -size / 2, 0), (size, size, size * 0.9), "#dba36a", 0.02)
            box((-0.07, -size / 2 - 0.01, 0.0), (0.14, size + 0.02, size * 0.91), "#f2d0a0", 0.005)
    pennants((-5.1, 2.15), (0.3, 1.95), 0.3, 20, -3, 0.24, (PINK, TRIM, GOLD))
    pennants((0.3, 1.95), (5.1, 2.15), 0.3, 18, -3, 0.24, (PINK, TRIM, GOLD))


@_head("three_baskets", ["#6fc6ee", "#e9f8ff"])
def market_table():
    _meadow()
    for name, x, scale in (("townhouse_rose", -4.1, 1.3), ("cottage_gold", -1.6, 1.2), ("townhouse_blue", 4.6, 1.3)):
        extra(name, x, 0.9, scale, -30, FLOOR)
    for x in (-0.95, 4.4):
        box((x - 0.08, -0.9, FLOOR), (0.16, 0.16, 2.7), WOOD, 0.03)
    for i in range(14):
        x, colour = -1.2 + i * 0.42, (RED, TRIM)[i % 2]
        slab([(x, -0.2, 2.05), (x + 0.42, -0.2, 2.05), (x + 0.42, -1.4, 1.5), (x, -1.4, 1.5)], (0, 0, -0.05), colour, 0.008)
        tube((x + 0.21, -1.38, 1.5), (x + 0.21, -1.42, 1.5), 0.21, darker(colour, 0.96))
    box((-1.1, -1.5, FLOOR), (5.6, 0.8, 1.05), "#a5673c", 0.03)
    for i in range(14):
        box((-1.1 + i * 0.4, -1.54, FLOOR + 0.04), (0.38, 0.1, 0.94), PLANKS[i % 3], 0.02)
    for i in range(19):
        x, colour = -1.2 + i * 0.307, (RED, TRIM)[i % 2]
        box((x, -1.69, -0.16), (0.307, 0.05, 0.14), colour, 0)
        tube((x + 0.153, -1.64, -0.16), (x + 0.153, -1.675, -0.16), 0.153, colour)
    box((-1.25, -1.65, -0.14), (5.9, 1.1, 0.14), PLANKS[2], 0.03)
    for x, colour in ((-0.2, RED), (1.7, "#ffb02e"), (3.6, "#9a6bd0")):
        produce_crate(x, -1.15, 0, colour, 1.5)


@_head("level_ten", ["#3b3f9c", "#ffab9a"], "evening")
def festive_square():
    paving(-7, -9, 14, 10, (0.9, 0.9), ("#dcc0a4", "#d3b698", "#e3cab0"), FLOOR)
    for name, x, scale in (("townhouse_blue", -4.6, 1.4), ("cottage_gold", -2.3, 1.3), ("town_hall", 1.3, 1.5),
                           ("townhouse_rose", 4.5, 1.4)):
        extra(name, x, 1.3, scale, -25, FLOOR)
    for x, colour in ((-0.9, RED), (-0.55, GOLD), (3.2, BLUE), (3.55, PINK), (3.85, GOLD)):
        z = 0.55 + (x * 7 % 3) * 0.12
        tube((x * 0.98, -1.6, FLOOR), (x, -1.6, z), 0.01, WHITE)
        ball((x, -1.6, z + 0.2), 0.24, colour, tall=1.2, finish=(0.2, 0.6, 0.1))
    chance = random.Random(4)
    for x, z, colour in ((-3.5, 0.85, "#ffd25a"), (-1.2, 0.95, "#ff8fb0"), (3.3, 0.9, "#8fe0ff")):
        for i in range(22):
            angle, reach = math.tau * i / 22, chance.choice((0.3, 0.45, 0.58))
            tube((x + 0.12 * math.cos(angle), 3.5, z + 0.12 * math.sin(angle)),
                 (x + reach * math.cos(angle), 3.5, z + reach * math.sin(angle)), 0.014, colour, finish=shining(1.6))
            ball((x + reach * math.cos(angle), 3.5, z + reach * math.sin(angle)), 0.032, colour, finish=shining(1.8))
    lamp_string((-5.1, 1.5), (0, 1.2), 0.3, 20, -3, 0.05)
    lamp_string((0, 1.2), (5.1, 1.5), 0.3, 20, -3, 0.05)
    for name, x, turn in (("person_pink", 0.2, -20), ("person_blue", 2.6, 15), ("person_orange", -1.6, 20)):
        extra(name, x, -1.2, 2.0, turn, FLOOR)


@_head("more_shelves", elevation=12)
def warehouse():
    wall = Wall.front(0.3)
    paving(-6, -6, 12, 6.3, (1.5, 1.5), ("#d9cfc0", "#d1c6b5", "#e0d7c9"), FLOOR)
    for i in range(14):
        box((-5.6 + i * 0.8, 0.3, FLOOR), (0.79, 0.1, 4), ("#a9cfd8", "#9fc7d1")[i % 2], 0)
    wall.panel(-5.2, FLOOR, 10.4, 0.25, 0.06, TEAL)
    for left, is_new in ((-4.9, False), (-1.4, False), (1.85, True)):
        post, board = (GOLD, "#ffe2a0") if is_new else ("#4f86a8", PLANKS[1])
        for x in (left, left + 2.95):
            box((x, -0.75, FLOOR), (0.12, 0.95, 3.4), post, 0.02)
        for level in range(4):
            z = FLOOR + 0.15 + level * 0.86
            box((left, -0.75, z), (3.05, 0.95, 0.09), board, 0.02)
            if is_new:
                continue
            for i in range(4):
                size = 0.46 + (i + level) % 3 * 0.06
                with placed(left + 0.5 + i * 0.7, -0.3, z + 0.09):
                    if (i + level) % 4 == 2:
                        barrel(0, 0, 0)
                    crate(-size / 2, -size / 2, 0, size, ("#c98b50", "#d99a58", "#e07a5a", "#6fae8a")[(i * 2 + level) % 4])
    with placed(3.4, -0.9, FLOOR + 2.2):
        bow(0, 0, 0, 0.4, RED)
    extra("person_orange", 0.4, -2.0, 2.4, -30, FLOOR)


@_head("short_of_coins", ["#8fd4f2", "#f2fbe6"])
def bank_front():
    _meadow()
    _woods(("tree", "birch", "tree_small"))
    house = Block((-0.2, 0.2, FLOOR), (4.4, 1.2, 2.2), "#f6e6c8")
    house.band(FLOOR, 0.16, "#d9c09a", out=0.12)
    house.band(FLOOR + 2.1, 0.16, TRIM, out=0.16)
    slab([(-0.5, 0, FLOOR + 2.26), (4.5, 0, FLOOR + 2.26), (2.0, 0, FLOOR + 3.1)], (0, 1.3, 0), TRIM, 0.03)
    slab([(0.1, -0.03, FLOOR + 2.36), (3.9, -0.03, FLOOR + 2.36), (2.0, -0.03, FLOOR + 2.98)], (0, 0.1, 0), "#3f9a83", 0.01)
    front = Wall.front(-0.03)
    front.disc(2.0, FLOOR + 2.6, 0.2, 0.06, GOLD)
    for x in (0.15, 1.15, 2.85, 3.85):
        cylinder((x, 0.0, FLOOR + 0.1), 0.14, 2.05, WHITE, top=0.12)
    house.front.panel(1.5, FLOOR + 0.1, 1.0, 1.55, 0.04, GOLD)
    house.front.panel(1.58, FLOOR + 0.1, 0.84, 1.47, 0.06, "#3f9a83")
    for x in (0.45, 3.25):
        house.front.panel(x, FLOOR + 0.7, 0.5, 0.8, 0.05, "#a5def7", GLOWING)
    box((-6, -5, FLOOR), (12, 4.6, 0.02), "#ead7b0", 0)
    with placed(-0.7, -1.7, FLOOR):
        slab([(-0.5, -0.4, 0.35), (0.6, -0.4, 0.35), (0.85, -0.4, 0.8), (-0.75, -0.4, 0.8)], (0, 0.8, 0), "#4f9fc0", 0.03)
        money.heap(0.05, 0, 0.72, 0.62, 0.42, 3, spill=0)
        ring((0.75, -0.1, 0.22), 0.2, 0.06, IRON, (math.pi / 2, 0, 0))
        tube((-0.5, -0.35, 0.45), (-1.35, -0.35, 0.75), 0.04, WOOD)
        tube((-0.45, -0.3, 0.4), (-0.5, -0.3, 0), 0.04, IRON)
    bag(4.3, -1.0, FLOOR, 1.1)


@_head("weekend_market", ["#5fbdf0", "#fff3cf"])
def weekend_fair():
    _meadow("#9fd45c")
    _woods(("tree", "tree_blossom", "birch"))
    extra("carousel", 1.6, 0.5, 1.7, -30, FLOOR)
    for name, x, y, scale, turn in (("fair_ground", 4.3, 0.3, 1.4, -50), ("fair_ground", -1.5, 0.9, 1.2, -30),
                                    ("ice_cream", 3.0, -1.4, 1.3, -45), ("flower_cart", -0.5, -1.2, 1.4, -30),
                                    ("person_pink", 0.7, -1.8, 2.0, 20), ("person_blue", 1.7, -1.9, 2.0, -30),
                                    ("person_farmer", 4.3, -1.9, 2.0, -40)):
        extra(name, x, y, scale, turn, FLOOR)
    pennants((-5.1, 2.15), (0.2, 1.95), 0.3, 20, -3, 0.24)
    pennants((0.2, 1.95), (5.1, 2.15), 0.3, 18, -3, 0.24)
    for x, z, size in ((-3.6, 1.4, 0.7), (3.4, 1.7, 0.6)):
        cloud(x, 3.4, z - 0.65, size)
