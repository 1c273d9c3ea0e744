# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The season pass: its valley in the morning, and the trunk that waits at the end of the trail."""
import math
import random

from mathutils import Vector, noise

from catalogue import staged
from paints import GOLD, METAL, TRIM, linear
from shapes import ball, box, loft, slab, tube
from stages import money
from stages.sets import cloud, extra, mixed, moved, painted_ground
from stages.treasures import present

LIGHT_GRASS, DEEP_GRASS, PATH, PATH_EDGE = map(linear, ("#b5dc72", "#84c150", "#ecd29a", "#c9c077"))


def _trail(y):
    """Where the trail runs at a depth; it swings wider towards the viewer."""
    return 2.2 * math.sin(y * 0.62 + 0.6) * (1.15 - y * 0.06) + 0.5


def _height(x, y):
    banks = max(0, abs(x - 0.3) - 3.6 - 0.06 * y) * 0.42
    return min(2.2, banks * banks * 0.6) + max(0, y - 4) * 0.12 + 0.1 * noise.noise(Vector((x * 0.5, y * 0.5, 0)))


def _valley(x, y):
    meadow = mixed(DEEP_GRASS, LIGHT_GRASS, 0.55 + 0.8 * noise.noise(Vector((x * 0.35, y * 0.6, 4))))
    distance = abs(x - _trail(y))
    width = 0.62 - y * 0.025
    if distance > width + 0.14:
        return _height(x, y), meadow
    return _height(x, y) - 0.02, mixed(PATH, PATH_EDGE, (distance - width) / 0.14) if distance > width else PATH


def _mountain(x, y, radius, height, colour):
    """Snow lies on its top."""
    chance = random.Random(f"{x}")
    rings = []
    for share in (1, 0.72, 0.45, 0.2, 0.03):
        rings.append([(x + radius * share * math.cos(a * math.tau / 11) * chance.uniform(0.86, 1.12),
                       y + radius * share * math.sin(a * math.tau / 11) * chance.uniform(0.86, 1.12),
                       height * (1 - share) * chance.uniform(0.94, 1.06)) for a in range(11)])
    loft(rings[:4], colour, 0.04, crease=15)
    loft([[(px, py, pz + 0.01) for px, py, pz in r] for r in rings[2:]], "#f4fbff", 0.03, crease=15)


def landscape():
    """All but the foreground, which the head of the announcements shares."""
    with moved(y=-4):
        painted_ground(9.5, 13, 0.08, lambda x, y: _valley(x, y - 4))
    for x, radius, height, colour in ((-7.2, 3.2, 2.3, "#8fb0cf"), (-3.6, 2.4, 1.7, "#a3c0da"), (0.2, 2.9, 2.2, "#96b6d4"),
                                      (3.9, 2.5, 1.8, "#a3c0da"), (7.4, 3.2, 2.4, "#8fb0cf")):
        _mountain(x, 10.4, radius, height, colour)
    for i in range(30):
        x = -8.7 + i * 0.6
        extra(("pine", "pine_tall", "pine", "tree")[i % 4], x, 7.9 - i % 3 * 0.5, 1.35 + i % 2 * 0.2, i * 30, _height(x, 7.5))


def scattered(places):
    for name, x, y, scale, turn in places:
        extra(name, x, y, scale, turn, _height(x, y) - 0.03)


@staged("valley", (1600, 960), elevation=24, density=1.25, finish={"sky": ["#7cc9f2", "#fff3d6"]})
def view():
    with moved(y=-3.4):
        landscape()
        scattered((("logging_camp", -6.0, 3.6, 1.25, -30), ("milestone", 5.4, 2.2, 1.1, -40), ("mill", 6.4, 5.2, 1.2, -30),
                   ("wagon_se", -6.0, -0.8, 2.2, 0),
                   ("cottage_red", -3.9, 5.6, 0.9, -30), ("deer_sw_2", 6.7, -1.3, 2.6, 0), ("hare_sw_idle", -5.7, -4.2, 3.0, 0),
                   ("hare_sw_2", 6.2, -6.0, 3.0, 60)))
        for side in (-1, 1):
            for i, (x, y) in enumerate(((7.4, 2.6), (8.1, 0.8), (7.5, -1.0), (8.3, -2.6), (7.5, -4.2), (8.2, -6.0), (7.3, -7.6))):
                scattered(((("pine_tall", "tree", "pine", "birch")[(i + (side > 0)) % 4], side * x, y, 1.9, i * 40),))
        for i in range(26):
            x = (5.2 + i * 37 % 19 * 0.15) * (-1, 1)[i % 2]
            scattered(((("flowers_white", "flowers_yellow", "flowers_pink", "bush")[i % 4], x, -8 + i * 0.38, 1.3, i * 50),))
        for x, z, size in ((-5.6, 0.5, 1.0), (2.0, 0.8, 0.8)):
            cloud(x, 11.5, z, size)


@staged("valley", elevation=18, finish={"shadow": (-135, 140)}, chest=(False,), chest_open=(True,))
def trunk(is_open):
    """A travelling trunk, the last reward of the track."""
    leather, strap = "#c9703c", "#8a4a2c"
    box((-1.35, -0.7, 0.05), (2.7, 1.4, 1.15), leather, 0.1)
    for x in (-0.85, 0.6):
        box((x, -0.75, 0.03), (0.25, 1.5, 1.19), strap, 0.03)
    for x in (-1.4, 1.12):
        for z in (0.0, 0.97):
            box((x, -0.76, z), (0.28, 0.3, 0.26), GOLD, 0.06, METAL)
    lid = [(-0.72, 0), (0.72, 0), (0.72, 0.2), (0.45, 0.52), (0, 0.62), (-0.45, 0.52), (-0.72, 0.2)]

    def cover(left, width, colour, out=0.0, finish=(0.65, 0.3, 0)):
        points = []
        for y, z in lid:
            y, z = y * (1 + out), z * (1 + out)
            points.append((left, 0.67 + z * 0.95 - out * 0.5, 1.35 + (y + 0.72) * 0.8) if is_open else (left, y, 1.2 + z))
        slab(points, (width, 0, 0), colour, 0.05, finish)

    cover(-1.38, 2.76, leather)
    for x in (-0.85, 0.6):
        cover(x, 0.25, strap, 0.05)
    if is_open:
        money.heap(0, 0, 1.08, 1.0, 0.42, 2, spill=0)
        present(-0.62, 0.05, 1.28, 0.95, "#5ab4f0", TRIM, 18)
        present(0.6, 0.1, 1.28, 1.05, "#ff7d8f", GOLD, -14)
        money.bundles([(0.05, -0.25, 1.48, 12)])
    else:
        box((-0.2, -0.84, 0.95), (0.4, 0.16, 0.42), GOLD, 0.06, METAL)
        ball((0, -0.87, 1.15), 0.07, strap)
    for i in range(2):
        tube((-0.35 + i * 0.4, -0.72, 0.42 + i * 0.07), (-0.35 + i * 0.4, -0.76, 0.42 + i * 0.07), 0.17, ("#4fa86a", "#ffd25a")[i])
