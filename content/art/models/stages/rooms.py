# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""What the places that players renovate share: their size, and what the years have done to them."""
import math

import bpy

from architecture import Wall
from paints import IRON, WHITE
from shapes import ball, slab, tube

ROOM = (1600, 960)
FLOOR = -1.25
UPRIGHT = (math.pi / 2, 0, 0)
LOOKS = ("old", "1", "2", "3")


def looks(name):
    return {f"{name}_{look}": (number,) for number, look in enumerate(LOOKS)}


def neglects(is_old):
    """From here on, paint has faded."""
    bpy.context.scene["neglected"] = is_old


def peeling(x, z, width, height):
    """Bare plaster under a curl of wallpaper."""
    wall = Wall.front(0)
    ragged = [(0, 0.1), (0.2, 0), (0.45, 0.13), (0.75, 0.02), (1, 0.2), (0.92, 0.55), (1, 0.95), (0.5, 1), (0.04, 0.93), (0.1, 0.5)]
    slab([wall.point(x + a * width, z + b * height, 0.008) for a, b in ragged], (0, -0.008, 0), "#d3bc98", 0)
    tube(wall.point(x + 0.05 * width, z + 0.06 * height, 0.07), wall.point(x + width, z + 0.1 * height, 0.07), 0.07, "#f3dcae")


def nailed_board(x0, z0, x1, z1, y=-0.3):
    """A plank nailed across something."""
    slab([(x0, y, z0), (x1, y, z1), (x1, y, z1 + 0.22), (x0, y, z0 + 0.22)], (0, -0.05, 0), "#d9b27c", 0.012)
    for x, z in ((x0 + 0.1, z0 + 0.13), (x1 - 0.1, z1 + 0.1)):
        ball((x, y - 0.05, z), 0.035, IRON)


def cobweb(x, z, size, side=1, y=-0.34):
    """Spans a corner; `side` 1 reaches to the right and down."""
    spokes = [(side * size * math.cos(a), -size * math.sin(a)) for a in (0.05, 0.42, 0.79, 1.15, 1.52)]
    for dx, dz in spokes:
        tube((x, y, z), (x + dx, y, z + dz), 0.007, WHITE)
    for share in (0.4, 0.65, 0.9):
        for (ax, az), (bx, bz) in zip(spokes, spokes[1:]):
            tube((x + ax * share, y, z + az * share), (x + bx * share, y, z + bz * share), 0.006, WHITE)
