# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""The edge of the town: the border of land that is for sale, and what is found beyond it."""
from architecture import signboard
from catalogue import model
from paints import GOLD, IRON, PINK, RED, STEEL, TRIM, WOOD
from props import barrel, bush, rock
from shapes import around, ball, box, cylinder, loft, placed, slab, tube
from waterside import hull


@model(1, 1, zone_fence_x=(90,), zone_fence_y=(0,))
def zone_fence(turn):
    """A cell's length of stakes and rope with pennants, through the middle of its tile along the map's X or Y."""
    with placed(0.5, 0.5, turn=turn):
        for x in (-0.5, 0.5):
            cylinder((x, 0, 0), 0.035, 0.3, "#d8964f")
            ball((x, 0, 0.31), 0.042, TRIM)
        rope = [(x / 8, 0, 0.18 + (x / 4) ** 2 * 0.08) for x in range(-4, 5)]
        for i, (start, end) in enumerate(zip(rope, rope[1:])):
            tube(start, end, 0.011, TRIM)
            if i in (1, 3, 4, 6):
                tip = ((start[0] + end[0]) / 2, 0, start[2] - 0.12)
                slab([start, end, tip], (0, 0.01, 0), RED if i in (1, 4) else GOLD, 0)


@model(1, 1)
def sale_sign():
    signboard(0.5, 0.45, 0.78, "#5fae5a", radius=0.3, post=0.78)
    bush(0.36, 0.42, GOLD, 0.11)
    rock(0.66, 0.45, 0.09)


@model(1, 1)
def clearing():
    """Stands on land while it is being opened."""
    cylinder((0.35, 0.35, 0), 0.17, 0.16, "#9a6840", top=0.14)
    cylinder((0.35, 0.35, 0.15), 0.12, 0.02, "#f0cb8e")
    tube((0.35, 0.35, 0.2), (0.2, 0.2, 0.45), 0.015, WOOD)
    box((0.32, 0.32, 0.15), (0.12, 0.03, 0.1), STEEL, 0.008)
    for x, y in ((0.5, 0.7), (0.85, 0.55), (0.78, 0.9)):
        tube((x, y, 0), (0.7, 0.7, 0.6), 0.016, GOLD)
    tube((0.6, 0.62, 0.66), (0.8, 0.78, 0.68), 0.045, IRON)
    tube((0.6, 0.15, 0.07), (0.9, 0.35, 0.07), 0.07, WOOD)


@model(2, 2)
def stranded_boat():
    cylinder((1, 1, 0), 0.85, 0.025, "#f3dfa6")
    with placed(1, 1, turn=-75):
        loft([hull(0.2, 0.55, 0), hull(0.34, 0.78, 0.3)], "#6fa8a8")
        loft([hull(0.36, 0.8, 0.27), hull(0.36, 0.8, 0.32)], "#e6d9c2")
        loft([hull(0.29, 0.7, 0.3), hull(0.29, 0.7, 0.325)], "#6b4a34", 0)
        for y in (-0.35, 0.05, 0.4):
            box((-0.29, y - 0.06, 0.31), (0.58, 0.12, 0.035), "#c98b50")
        tube((0, 0.05, 0.3), (0.05, 0.2, 1.25), 0.028, WOOD)
        slab([(0.05, 0.19, 1.2), (0.02, 0.08, 0.55), (0.02, -0.2, 0.66), (0.03, -0.14, 0.78), (0.03, -0.4, 0.74)],
             (0.012, 0, 0), TRIM, 0)
    barrel(1.5, 0.42, 0.02)
    bush(0.45, 0.5, PINK, 0.15)
    rock(1.7, 1.35, 0.15)


@model(1, 1)
def birch():
    cylinder((0.5, 0.5, 0), 0.05, 0.8, "#f6f2ea", top=0.035)
    for z in (0.1, 0.24, 0.4):
        ball((0.52, 0.48, z), 0.028, "#4a3b38", tall=0.4)
    for i, (x, y, z, radius) in enumerate(((0, 0, 0.98, 0.22), (0.12, -0.06, 0.72, 0.19), (-0.12, -0.06, 0.76, 0.18),
                                           (0, 0.1, 0.76, 0.2))):
        ball((0.5 + x, 0.5 + y, z), radius, ("#a8d84f", "#98cc48")[i % 2], tall=1.25, bumps=0.05)


@model(1, 1)
def pine_tall():
    cylinder((0.5, 0.5, 0), 0.07, 0.35, "#8d5f3b", top=0.05)
    for i, colour in enumerate(("#2f8a55", "#38955a", "#42a060", "#4fae68")):
        cylinder((0.5, 0.5, 0.26 + i * 0.28), 0.38 - i * 0.065, 0.48 - i * 0.03, colour, 0.02, 0.03)


@model(1, 1, flowers_white=(TRIM,), flowers_yellow=(GOLD,), flowers_pink=(PINK,))
def flowers(colour):
    for i, (x, y) in enumerate(around(5, 0.22, start=len(colour) + ord(colour[3])) + around(3, 0.08)):
        height = 0.09 + i % 3 * 0.03
        ball((0.5 + x, 0.5 + y, 0.02), 0.06, "#69b53c", tall=0.8)
        ball((0.5 + x, 0.5 + y, height + 0.012), 0.016, "#f5a623")
        for dx, dy in around(5, 0.028):
            ball((0.5 + x + dx, 0.5 + y + dy, height), 0.022, colour, tall=0.5)


@model(1, 1)
def reeds():
    for i, (x, y) in enumerate(around(7, 0.12) + around(4, 0.05)):
        top = (0.5 + 1.8 * x, 0.5 + 1.8 * y, 0.3 + i % 3 * 0.07)
        tube((0.5 + x, 0.5 + y, 0), top, 0.016, ("#5fb53a", "#7cc242")[i % 2], tip=0.005)
        if i % 2:
            ball(top, 0.022, WOOD, tall=2.4)


@model(1, 1)
def mushrooms():
    for x, y, size in ((0.45, 0.5, 0.1), (0.62, 0.44, 0.07), (0.45, 0.33, 0.055)):
        cylinder((x, y, 0), size * 0.35, size * 1.4, TRIM)
        ball((x, y, size * 1.45), size, RED, tall=0.55)
        for dx, dy in around(4, size * 0.55):
            ball((x + dx, y + dy, size * 1.86), size * 0.16, TRIM)


@model(1, 1)
def log():
    tube((0.15, 0.42, 0.1), (0.82, 0.55, 0.1), 0.1, "#9a6840")
    tube((0.8, 0.546, 0.1), (0.83, 0.552, 0.1), 0.078, "#f0cb8e")
    tube((0.4, 0.47, 0.15), (0.46, 0.42, 0.3), 0.03, "#9a6840")
    bush(0.3, 0.32, radius=0.08)


@model(1, 1)
def boulder():
    rock(0.5, 0.5, 0.38, "#b5b0aa", tall=1.25)
    bush(0.75, 0.22, radius=0.09)
