# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Small things that stand around buildings."""
import math
import random

from paints import GLOWING, IRON, PALE_WOOD, STRAW, TRIM, WOOD, darker
from shapes import around, ball, box, cylinder, loft, placed, slab, tube

GREENS = ("#7cc242", "#69b53c", "#8ecf4c")
# Middle and radius of each ball of a tree's crown.
CROWN = (((0, 0, 0.72), 0.33), ((0.17, -0.12, 0.55), 0.24), ((-0.18, -0.1, 0.56), 0.24),
         ((0.02, 0.16, 0.58), 0.25), ((-0.03, -0.14, 0.84), 0.2))


def tree(x, y, scale=1, leaves=GREENS, fruit=None):
    with placed(x, y, scale=scale):
        cylinder((0, 0, 0), 0.07, 0.4, "#9a6840", top=0.05)
        for i, (centre, radius) in enumerate(CROWN):
            ball(centre, radius, leaves[i % len(leaves)], bumps=0.05)
        if fruit:
            for centre in ((0.3, -0.31, 0.55), (0.38, -0.05, 0.66), (0.1, -0.33, 0.68), (0.23, -0.08, 0.94),
                           (-0.2, -0.33, 0.6), (-0.02, -0.3, 0.95), (0.28, 0.17, 0.76)):
                ball(centre, 0.055, fruit)


def pine(x, y, scale=1):
    with placed(x, y, scale=scale):
        cylinder((0, 0, 0), 0.06, 0.25, "#8d5f3b", top=0.05)
        for i, colour in enumerate(("#3f9a58", "#48a85f", "#55b868")):
            cylinder((0, 0, 0.2 + i * 0.24), 0.34 - i * 0.075, 0.42 - i * 0.04, colour, 0.02, 0.03)


def bush(x, y, flowers=None, radius=0.12):
    ball((x, y, radius * 0.6), radius, "#72bb43", bumps=0.02)
    if not flowers:
        return
    for i, (dx, dy) in enumerate(around(7, radius, start=x + y)):
        rise = 0.45 + 0.55 * (i % 2)
        spread = math.cos(rise)
        centre = (x + dx * spread, y + dy * spread, radius * (0.6 + math.sin(rise)))
        ball(centre, 0.012 + radius * 0.11, flowers)


def rock(x, y, radius, colour="#b9b4ae", tall=1):
    """A boulder with a few flat faces; the same place always gives the same boulder."""
    chance = random.Random(f"{x} {y}")
    rings = []
    for girth, level in ((0.9, 0), (1, 0.35), (0.8, 0.8), (0.4, 1.1)):
        rings.append([(x + dx * chance.uniform(0.88, 1.1), y + dy * chance.uniform(0.88, 1.1),
                       level * radius * tall * chance.uniform(0.92, 1.08))
                      for dx, dy in around(7, radius * girth, start=x + level / 3)])
    loft(rings, colour, radius * 0.07, crease=22)


def fence(*corners, colour=TRIM):
    """A picket fence through the points (x, y)."""
    for leg, ((x0, y0), (x1, y1)) in enumerate(zip(corners, corners[1:])):
        gaps = max(2, int(math.hypot(x1 - x0, y1 - y0) / 0.14))
        for i in range(1 if leg else 0, gaps + 1):
            x = x0 + (x1 - x0) * i / gaps
            y = y0 + (y1 - y0) * i / gaps
            box((x - 0.022, y - 0.022, 0), (0.044, 0.044, 0.2), colour, 0.012)
        for z in (0.085, 0.155):
            tube((x0, y0, z), (x1, y1, z), 0.015, colour)


def pen():
    """The fence around a yard of two by two tiles."""
    fence((0.1, 0.24), (0.1, 1.9), (1.9, 1.9), (1.9, 0.1), (0.1, 0.1), colour=PALE_WOOD)


def lamp(x, y):
    cylinder((x, y, 0), 0.035, 0.05, IRON)
    cylinder((x, y, 0), 0.016, 0.6, IRON)
    cylinder((x, y, 0.58), 0.04, 0.13, "#ffd45c", top=0.062, finish=GLOWING)
    cylinder((x, y, 0.71), 0.078, 0.05, IRON, top=0.012, bevel=0.005)


def flag(x, y, z, colour, height=0.45):
    top = z + height
    tube((x, y, z), (x, y, top), 0.015, "#8a8f98")
    cloth = [(x, y, top - 0.2), (x + 0.3, y, top - 0.17), (x + 0.3, y, top - 0.03), (x, y, top - 0.01)]
    slab(cloth, (0, -0.01, 0), colour, 0.004)


def sack(x, y, radius=0.1):
    ball((x, y, radius), radius, "#e9cf9c", tall=0.95)
    cylinder((x, y, radius * 1.75), radius * 0.35, radius * 0.35, "#d1ba8c", top=radius * 0.5)


def crate(x, y, z=0.05, size=0.17, colour="#c98b50"):
    box((x, y, z), (size, size, size), colour, 0.012)
    strap = (size + 0.016, size + 0.016, size * 0.2)
    box((x - 0.008, y - 0.008, z + size * 0.38), strap, darker(colour, 0.82), 0.006)


def crate_stack(x, y, z=0.05):
    crate(x, y, z)
    crate(x, y + 0.21, z)
    crate(x + 0.01, y + 0.1, z + 0.17, size=0.15)


def barrel(x, y, z=0.04, colour="#b8743f"):
    cylinder((x, y, z), 0.09, 0.11, colour, top=0.108)
    cylinder((x, y, z + 0.11), 0.108, 0.11, colour, top=0.09)
    for hoop in (0.05, 0.15):
        cylinder((x, y, z + hoop), 0.105, 0.025, "#7d8790")


def hay_roll(x, y):
    tube((x, y, 0.13), (x, y + 0.22, 0.13), 0.11, STRAW)


def trough(x, y):
    box((x, y, 0.03), (0.35, 0.12, 0.06), "#8d5f3b")
    box((x + 0.02, y + 0.02, 0.07), (0.31, 0.08, 0.03), STRAW)


def log_pile(x, y, length=0.6):
    for across, z in ((0, 0.11), (0.17, 0.11), (0.34, 0.11), (0.085, 0.255), (0.255, 0.255)):
        tube((x + across, y, z), (x + across, y + length, z), 0.085, WOOD)
        tube((x + across, y - 0.008, z), (x + across, y + 0.02, z), 0.066, "#f0cb8e")


def bench(x, y, turn=0):
    with placed(x, y, turn=turn):
        for leg in (-0.24, 0.2):
            box((leg, -0.08, 0), (0.04, 0.17, 0.14), IRON, 0.01)
            box((leg, 0.085, 0), (0.04, 0.03, 0.34), IRON, 0.01)
        for slat in range(2):
            box((-0.3, -0.1 + slat * 0.09, 0.14), (0.6, 0.08, 0.03), "#d8964f", 0.01)
            box((-0.3, 0.06, 0.21 + slat * 0.08), (0.6, 0.03, 0.065), "#d8964f", 0.01)


def parasol(x, y, colour):
    """A round table under a sunshade."""
    cylinder((x, y, 0), 0.014, 0.6, TRIM)
    cylinder((x, y, 0.2), 0.14, 0.03, TRIM)
    cylinder((x, y, 0.52), 0.29, 0.14, colour, top=0.02)
    for side in (-0.2, 0.2):
        cylinder((x + side, y, 0.04), 0.05, 0.1, WOOD)


def crane(x, y, height, reach):
    """A lattice mast whose jib reaches along +x, with a crate on its hook."""
    colour = "#f6b032"
    box((x - 0.15, y - 0.15, 0), (0.3, 0.3, 0.16), IRON)
    legs = around(4, 0.11, start=math.pi / 4)
    for i, (dx, dy) in enumerate(legs):
        tube((x + dx, y + dy, 0), (x + dx, y + dy, height), 0.022, colour)
        next_x, next_y = legs[i - 1]
        for step in range(int(height / 0.2)):
            tube((x + dx, y + dy, step * 0.2), (x + next_x, y + next_y, step * 0.2 + 0.2), 0.012, colour)
    box((x - 0.35, y - 0.05, height), (reach + 0.4, 0.1, 0.08), colour)
    box((x - 0.38, y - 0.09, height - 0.12), (0.2, 0.18, 0.22), IRON)
    tube((x, y, height), (x, y, height + 0.32), 0.025, colour)
    for end in (-0.3, reach):
        tube((x, y, height + 0.3), (x + end, y, height + 0.06), 0.01, IRON)
    tube((x + reach - 0.1, y, height), (x + reach - 0.1, y, height - 0.45), 0.008, IRON)
    crate(x + reach - 0.2, y - 0.1, height - 0.65, size=0.2)
