# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The river station's board game: the pier by the river, its board, and the eight chips."""
import math

from mathutils import Vector, noise

from catalogue import staged
from paints import GOLD, METAL, STRAW, TRIM, WHITE, WOOD, linear
from props import barrel, crate_stack
from shapes import box, cylinder, placed, ring, slab, tube
from stages.sets import PLANKS, extra, mixed, painted_ground

SHALLOW, DEEP, FOAM, BANK, SAND = map(linear, ("#74d3e2", "#3f9fd2", "#eafcfa", "#93cc55", "#ecd8a0"))


def _river(x, y):
    shore = y - 4.4 - 0.35 * math.sin(x * 0.8)
    if shore > 0:
        return min(0.3, shore * 0.5), mixed(SAND, BANK, shore / 0.5)
    colour = mixed(SHALLOW, DEEP, -shore / 6 + 0.4 * noise.noise(Vector((x * 0.3, y * 0.9, 1))))
    return 0, mixed(colour, FOAM, max(1 - abs(shore + 0.08) / 0.1, (noise.noise(Vector((x * 1.1, y * 4.2, 3))) - 0.4) * 1.1))


@staged("jetty", (1600, 960), elevation=30, density=1.25)
def river():
    painted_ground(9, 9.5, 0.06, _river)
    for i in range(23):
        x = -5.0 + i * 0.46
        box((x, -12, 0.12), (0.44, 15.2, 0.14), PLANKS[i % 3], 0.03)
    for side in (-1, 1):
        for i in range(8):
            y = -9.5 + i * 1.75
            cylinder((side * 5.25, y, 0), 0.2, 0.85, "#8a5a3c")
            ring((side * 5.25, y, 0.62), 0.21, 0.05, STRAW)
            cylinder((side * 5.25, y, 0.83), 0.23, 0.06, TRIM)
        for i in range(7):
            y = -9.5 + i * 1.75
            points = [(side * 5.25, y + 1.75 * t / 6, 0.62 - 0.3 * 4 * t / 6 * (1 - t / 6)) for t in range(7)]
            for pair in zip(points, points[1:]):
                tube(*pair, 0.045, STRAW)
    for i, name in enumerate(("cottage_gold", "tree", "cottage_red", "birch", "tree_blossom", "cottage_plum", "pine", "townhouse_blue")):
        extra(name, -7.0 + i * 2.0, 6.9, 1.0 if i % 2 == 0 or i == 7 else 1.4, -25, 0.3)
    extra("landing", 6.9, 3.6, 1.2, -45, 0)
    for x, y, turn in ((-6.9, -1.2, 20), (6.9, -2.6, -160)):
        extra("boat", x, y, 2.2, turn, 0)
    for x, y in ((-7.4, -5.4), (7.2, -6.4), (-6.6, 2.6)):
        extra("reeds", x, y, 2.4, 0, 0)
    with placed(-4.3, 2.2, 0.2, turn=-15, scale=2.2):
        crate_stack(0, 0)
        barrel(0.4, 0)
    with placed(4.2, 2.3, 0.2, turn=15, scale=2.2):
        barrel(0, 0)
        barrel(-0.2, 0.15)
    for x in (-4.7, 4.7):
        extra("lamp", x, 1.2, 3, 0, 0.24)


@staged("jetty", (500, 500), elevation=0, density=2)
def board():
    """Four by four places of 110 units, seen from above."""
    box((-2.45, 0, -2.45), (4.9, 0.3, 4.9), WOOD, 0.16)
    box((-2.3, -0.03, -2.3), (4.6, 0.3, 4.6), "#e6b878", 0.1)
    for i in range(4):
        for j in range(4):
            box((-2.15 + i * 1.1, -0.05, -2.15 + j * 1.1), (1.0, 0.3, 1.0), "#c98f56", 0.12)
            box((-2.1 + i * 1.1, -0.06, -2.1 + j * 1.1), (0.9, 0.3, 0.9), "#d6a064", 0.11)
    for x in (-2.37, 2.37):
        for z in (-2.37, 2.37):
            tube((x, 0, z), (x, -0.08, z), 0.06, GOLD, finish=METAL)


def _star(count, outer, inner):
    corners = zip(range(2 * count), (outer, inner) * count)
    return [(radius * math.sin(i * math.pi / count), radius * math.cos(i * math.pi / count)) for i, radius in corners]


def _polygon(sides, radius, turn=0.0):
    return [(radius * math.sin(turn + math.tau * i / sides), radius * math.cos(turn + math.tau * i / sides)) for i in range(sides)]


def _drop():
    return [(0, 0.27)] + [(0.17 * math.cos(a), -0.06 + 0.17 * math.sin(a)) for a in (0.5 - i * (math.pi + 1.0) / 14 for i in range(15))]


def _fish():
    body = [(0.24 * math.cos(a) + 0.05, 0.14 * math.sin(a)) for a in (2.75 - i * 5.5 / 16 for i in range(17))]
    return body + [(-0.3, -0.15), (-0.25, 0), (-0.3, 0.15)]


def _wheel():
    """A ship's wheel in outline: a disc with eight grips."""
    points = []
    for i in range(8):
        for turn, radius in ((-0.2, 0.17), (-0.11, 0.29), (0.11, 0.29), (0.2, 0.17)):
            angle = math.tau * i / 8 + turn
            points.append((radius * math.sin(angle), radius * math.cos(angle)))
    return points


# Outline, its colour, the rim's, the sign on it, and that sign's colour.
CHIPS = {
    1: (_polygon(28, 0.4), "#c98b56", "#9a6238", _drop(), "#ffe6bd"),
    2: (_polygon(4, 0.5, math.pi / 4), "#63b84a", "#3f8a35", _polygon(3, 0.25), "#e6ffc9"),
    3: (_polygon(3, 0.52), "#4aa8e8", "#2b76b8", _fish(), "#e0f6ff"),
    4: (_polygon(6, 0.44), "#ff8f3f", "#d0601e", _wheel(), "#fff0d0"),
    5: (_polygon(5, 0.46), "#ef5f7f", "#b83358", _star(4, 0.28, 0.12), "#ffe3ea"),
    6: (_polygon(4, 0.47), "#9a6be0", "#6a3fb0", _polygon(4, 0.25), "#f0e3ff"),
    7: (_polygon(8, 0.43, math.pi / 8), "#2fb8a8", "#1a8578", _star(6, 0.28, 0.16), "#dffff8"),
    8: (_star(8, 0.48, 0.38), "#ffcf3f", "#e0962a", _star(5, 0.29, 0.13), WHITE),
}


def _plate(outline, y, depth, colour, bevel, scale=1.0, finish=(0.35, 0.5, 0)):
    slab([(x * scale, y, z * scale) for x, z in outline], (0, -depth, 0), colour, bevel, finish)


@staged("jetty", (100, 100), elevation=0, density=2, **{f"chip_{level}": (level,) for level in CHIPS})
def chip(level):
    """Worth more with each level: no two share a shape, a colour or a sign."""
    outline, colour, rim, sign, paint = CHIPS[level]
    drop = 0.1 if level == 3 else 0.02 if level == 5 else 0
    outline = [(x, z - drop) for x, z in outline]
    metal = GOLD if level > 6 else rim
    _plate(outline, 0, 0.1, metal, 0.05, finish=METAL if level > 6 else (0.35, 0.5, 0))
    _plate(outline, -0.06, 0.09, colour, 0.04, 0.86)
    _plate(sign, -0.13, 0.06, paint, 0.015, (0.9, 0.9, 0.72, 1, 1, 0.95, 0.95, 1)[level - 1])
