# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""What is hung up for a feast. Strings run between two points (x, z) of the picture."""
from paints import GOLD, METAL, RED, TRIM
from shapes import ball, cylinder, slab, tube
from stages.sets import shining

CORD = "#5d4a94"
LAMP_COLOURS = ("#fff0b0", "#ff9fc0", "#a8e4ff", "#ffd25a")


def _hung(start, end, sag, count, y):
    points = []
    for i in range(count + 1):
        share = i / count
        points.append((start[0] + (end[0] - start[0]) * share, y, start[1] + (end[1] - start[1]) * share - sag * 4 * share * (1 - share)))
    for pair in zip(points, points[1:]):
        tube(*pair, 0.014, CORD)
    return points


def lamp_string(start, end, sag, count, y=0.0, size=0.07):
    for i, (x, _, z) in enumerate(_hung(start, end, sag, count, y)[1:]):
        ball((x, y, z - size), size, LAMP_COLOURS[i % 4], tall=1.2, finish=shining(1.1))


def pennants(start, end, sag, count, y=0.0, size=0.3, colours=(RED, TRIM, GOLD, "#5ab4f0")):
    points = _hung(start, end, sag, count, y)
    for i, ((ax, _, az), (bx, _, bz)) in enumerate(zip(points, points[1:])):
        slab([(ax, y, az), (bx, y, bz), ((ax + bx) / 2, y, (az + bz) / 2 - size)], (0, -0.02, 0), colours[i % len(colours)], 0.006)


def paper_lantern(x, y, z, size, colour, light=0.55):
    """Hangs from its point."""
    tube((x, y, z), (x, y, z - size * 0.6), 0.012, CORD)
    ball((x, y, z - size * 1.45), size, colour, tall=0.85, finish=shining(light))
    for drop in (0.58, 2.24):
        cylinder((x, y, z - size * drop - size * 0.12), size * 0.5, size * 0.15, GOLD, finish=METAL)
    tube((x, y, z - size * 2.3), (x, y, z - size * 2.9), size * 0.09, GOLD, tip=size * 0.16)


def bat(x, z, size):
    """Its wings are spread towards the viewer. It is high up, and its shadow elsewhere."""
    wing = ((0, 0.1), (0.3, 0.34), (0.75, 0.42), (1.1, 0.2), (0.86, 0.16), (0.72, -0.06), (0.5, 0.06), (0.34, -0.16), (0.16, -0.02), (0, -0.2))
    for side in (-1, 1):
        ear = ((0.02, 0.1), (0.16, 0.05), (0.15, 0.36))
        for outline in (wing, ear):
            solid = slab([(x + side * size * across, 3, z + size * up) for across, up in outline], (0, 0.03, 0), "#3d2f66", 0)
            solid.visible_shadow = False
    ball((x, 3, z), size * 0.19, "#3d2f66", tall=1.2).visible_shadow = False
