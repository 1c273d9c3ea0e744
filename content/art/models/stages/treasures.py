# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""What prizes come in: bags, chests, presents, and the gold in them."""
import math

from architecture import Block
from paints import GOLD, METAL, RED, darker
from shapes import ball, box, lathe, placed, ring, slab, tube
from stages import money


def bow(x, y, z, size, colour):
    for side in (-1, 1):
        with placed(x + side * size * 0.62, y, z):
            loop = ball((0, 0, 0), size * 0.55, colour, tall=0.66)
            loop.rotation_euler = (0, side * -0.45, 0)
            ball((side * size * 0.05, -size * 0.3, 0), size * 0.25, darker(colour, 0.8), tall=0.6)
    ball((x, y - size * 0.25, z), size * 0.27, darker(colour, 0.92))


def bag(x, y, z, size, colour="#d9a05c"):
    with placed(x, y, z, scale=size):
        lathe((0, 0, 0), [(0.26, 0), (0.38, 0.08), (0.42, 0.25), (0.36, 0.46), (0.17, 0.62), (0.12, 0.66), (0.18, 0.76), (0.24, 0.82),
                          (0.08, 0.8)], colour)
        ring((0, 0, 0.65), 0.135, 0.035, RED)
        tube((0, -0.38, 0.28), (0, -0.43, 0.28), 0.17, money.COIN, finish=METAL)
        tube((0, -0.4, 0.28), (0, -0.45, 0.28), 0.1, money.ENGRAVED, finish=METAL)


def chest(colour, width=1.5):
    """Open, with its inside at z 0.55."""
    depth = 0.8
    body = Block((-width / 2, -depth / 2, 0), (width, depth, 0.55), colour)
    body.band(0, 0.09, GOLD, out=0.03)
    body.band(0.48, 0.09, GOLD, out=0.03)
    for x in (-width / 2 + 0.16, width / 2 - 0.3):
        body.front.panel(x, 0, 0.14, 0.56, 0.035, GOLD, METAL)
    body.front.disc(0, 0.4, 0.13, 0.06, GOLD)
    body.front.panel(-0.025, 0.33, 0.05, 0.1, 0.07, "#5b3527")
    lid = [(-width / 2, depth / 2 - 0.02 + 0.26 * math.sin(math.pi * i / 8), 0.98 - 0.36 * math.cos(math.pi * i / 8)) for i in range(9)]
    slab(lid, (width, 0, 0), darker(colour, 0.92), 0.03)
    for x in (-width / 2 + 0.14, width / 2 - 0.3):
        slab([(x, y - 0.025, z) for _, y, z in lid], (0.16, 0, 0), GOLD, 0.02, METAL)


def ingots(x, y, z, rows):
    for row in range(rows):
        for i in range(rows - row):
            with placed(x + (i - (rows - row - 1) / 2) * 0.46, y, z + row * 0.17):
                slab([(-0.22, -0.14, 0), (0.22, -0.14, 0), (0.22, 0.14, 0), (-0.22, 0.14, 0)], (0, 0, 0.04), money.COIN, 0.01, METAL)
                box((-0.19, -0.11, 0.03), (0.38, 0.22, 0.13), money.COIN, 0.04, METAL)


def present(x, y, z, size, colour, ribbon, turn=0):
    with placed(x, y, z, turn, size):
        box((-0.3, -0.3, 0), (0.6, 0.6, 0.45), colour, 0.03)
        box((-0.33, -0.33, 0.42), (0.66, 0.66, 0.14), colour, 0.03)
        box((-0.07, -0.345, 0), (0.14, 0.69, 0.57), ribbon, 0.012)
        box((-0.345, -0.07, 0), (0.69, 0.14, 0.57), ribbon, 0.012)
        bow(0, -0.05, 0.68, 0.2, ribbon)
