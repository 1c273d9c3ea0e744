# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The port's window: a quay with three berths, and the ship, seen from its side with the bow to the right."""
import math

from mathutils import Vector, noise

from architecture import Block
from catalogue import staged
from paints import GLASS, GLOSSY, GLOWING, GOLD, IRON, RED, STRAW, TRIM, WHITE, linear
from props import barrel, crane, crate_stack, flag, lamp, rock
from shapes import around, ball, box, cylinder, lathe, loft, placed, ring, tube
from stages.sets import GRASS, PLANKS, extra, mixed, painted_ground, paving
from walkers import citizen

# The berths' waterlines are seen at 110, -80 and -270 units: from 30 degrees above, depth is halved.
BERTHS = (2.2, -1.6, -5.4)
QUAY_EDGE, SHORE, QUAY_HEIGHT = -4.7, 5.3, 0.3
UPRIGHT = (math.pi / 2, 0, 0)
SHALLOW, DEEP, FOAM = map(linear, ("#62c8dc", "#3a9fd2", "#dff4f4"))


def _water(x, y):
    offshore = min(x - QUAY_EDGE, SHORE - y) + 0.15 * noise.noise(Vector((x, y, 0)) * 1.5)
    colour = mixed(SHALLOW, DEEP, offshore / 4 + 0.35 * noise.noise(Vector((x * 0.4, y * 0.6, 1))))
    return 0, mixed(colour, FOAM, max((noise.noise(Vector((x * 1.5, y * 3.6, 3))) - 0.42) * 0.9, 1 - offshore / 0.2))


def _pier(y):
    for plank in range(7):
        box((QUAY_EDGE + plank * 0.2, y - 0.1, QUAY_HEIGHT - 0.08), (0.19, 1.0, 0.08), PLANKS[plank % 3], 0.015)
    for x in (QUAY_EDGE + 0.4, QUAY_EDGE + 1.33):
        for edge in (-0.12, 0.9):
            cylinder((x, y + edge, 0), 0.075, 0.52, "#8a5a3c")
            ring((x, y + edge, 0.42), 0.08, 0.022, STRAW)
            ring((x, y + edge, 0), 0.12, 0.018, WHITE)
    ring((QUAY_EDGE + 0.86, y - 0.16, 0.19), 0.11, 0.04, RED, UPRIGHT)


@staged("port", (1280, 720), elevation=30, density=1.5)
def quay():
    painted_ground(6.6, 7.5, 0.05, _water)
    paving(-7, -8.4, 7 + QUAY_EDGE, 8.4 + SHORE, (0.76, 0.76), z=QUAY_HEIGHT)
    for i in range(18):
        box((QUAY_EDGE - 0.2, -8.4 + i * 0.76, 0), (0.24, 0.74, QUAY_HEIGHT + 0.06), "#e9dfcc", 0.035)
    box((-8, SHORE, -0.1), (16, 4, 0.22), GRASS, 0.08)
    for i in range(26):
        rock(QUAY_EDGE + 0.2 + i * 0.44, SHORE, 0.2 + i % 3 * 0.04, "#c4beb6")
    for i, name in enumerate(("cottage_gold", "tree", "townhouse_rose", "birch", "cottage_red", "tree_blossom", "cottage_plum", "pine")):
        extra(name, -4.6 + i * 1.3, 5.95, 0.42 if i % 2 == 0 else 0.62, -25, 0.1)
    extra("lighthouse", 5.7, 4.5, 0.55, -45)
    for y in BERTHS:
        _pier(y)
        with placed(-5.6, y + 0.2, QUAY_HEIGHT - 0.08, turn=-50 + y * 4, scale=1.8):
            crate_stack(-0.1, -0.1)
            barrel(0.05, -0.3)
        with placed(-5.05, y - 1.6, QUAY_HEIGHT, scale=1.5):
            lamp(0, 0)
    with placed(-5.9, 3.7, QUAY_HEIGHT, turn=-15, scale=1.15):
        crane(0, 0, 1.1, 1.3)


def _hull(stern, bow, beam, z, sheer=0):
    """A level ring of the hull. It is straight amidships, where the picture is stretched."""
    side = [(stern, 0.55), (stern + 0.12, 0.88), (stern + 0.35, 1), (0, 1), (1.0, 1)]
    side += [(1 + (bow - 1) * t, 1 - t * t * 0.97) for t in (0.2, 0.4, 0.6, 0.8, 1)]
    points = [(x, -beam * share, z + sheer * max(0, x - 1) ** 2) for x, share in side]
    return points + [(x, -y, up) for x, y, up in reversed(points)]


@staged("port", (432, 190), elevation=14, finish={"border": (276, 0, 136, 0)})
def ship():
    with placed(0, 0, -0.76):
        loft([_hull(-2.1, 1.95, 0.58, 0), _hull(-2.08, 1.92, 0.55, 0.025)], "#eafaff", finish=GLOWING)
        loft([_hull(-1.95, 1.72, 0.44, 0), _hull(-1.99, 1.82, 0.46, 0.13)], RED, 0)
        loft([_hull(-1.99, 1.82, 0.46, 0.13), _hull(-2.09, 2.08, 0.5, 0.44, 0.16)], "#3f86b8", 0)
        loft([_hull(-2.12, 2.12, 0.53, 0.42, 0.16), _hull(-2.12, 2.12, 0.53, 0.5, 0.16)], TRIM)
        loft([_hull(-2.04, 1.98, 0.44, 0.44, 0.16), _hull(-2.04, 1.98, 0.44, 0.51, 0.16)], "#dca66c", 0)
        cabin = Block((-1.95, -0.34, 0.5), (0.92, 0.68, 0.42), WHITE)
        cabin.band(0.9, 0.06, RED, out=0.05)
        for x in (-1.78, -1.49, -1.2):
            cabin.front.disc(x, 0.7, 0.095, 0.015, GOLD)
            cabin.front.disc(x, 0.7, 0.07, 0.025, GLASS)
        bridge = Block((-1.52, -0.26, 0.95), (0.46, 0.52, 0.34), WHITE)
        bridge.band(1.27, 0.06, RED, out=0.05)
        for x in (-1.47, -1.27):
            bridge.front.panel(x, 1.05, 0.16, 0.16, 0.01, GLASS, GLOSSY)
        cylinder((-1.75, 0, 0.95), 0.14, 0.62, GOLD)
        cylinder((-1.75, 0, 1.36), 0.145, 0.11, RED)
        cylinder((-1.75, 0, 1.54), 0.15, 0.05, IRON)
        ring((-1.45, -0.54, 0.28), 0.1, 0.035, WHITE, UPRIGHT)
        tube((1.3, -0.45, 0.3), (1.3, -0.475, 0.3), 0.06, GOLD)
        flag(1.75, 0, 0.58, GOLD, 0.55)


@staged("port", elevation=14)
def buoy():
    ring((0, 0, 0), 0.27, 0.02, "#eafaff", finish=GLOWING)
    lathe((0, 0, 0), [(0.19, 0), (0.25, 0.08), (0.24, 0.16), (0.14, 0.22)], RED)
    ring((0, 0, 0.11), 0.24, 0.028, WHITE)
    for x, y in around(4, 1, start=0.6):
        tube((x * 0.17, y * 0.17, 0.18), (x * 0.08, y * 0.08, 0.55), 0.018, WHITE)
    lathe((0, 0, 0.32), [(0.08, 0), (0.055, 0.05), (0.045, 0.13), (0.01, 0.2)], GOLD)
    cylinder((0, 0, 0.54), 0.12, 0.05, RED)
    ball((0, 0, 0.64), 0.06, "#ffe9a0", finish=GLOWING)


@staged("port", elevation=16)
def ripple():
    for radius in (0.3, 0.52):
        ring((0, 0, 0), radius, 0.012, "#eafaff", finish=GLOWING)


def _dinghy(share, z, sheer=0.1):
    """A level ring of the rowing boat: round at the stern, pointed at the bow."""
    steps = [math.cos(math.pi * (1 - step / 14)) for step in range(15)]
    side = [(x, 0.34 * max(0, 1 - abs(x) ** (6 if x < 0 else 2.2)) ** 0.8 + 0.004) for x in steps]
    rim = [(x * share, -y * share, z + sheer * x * x) for x, y in side]
    return rim + [(x, -y, up) for x, y, up in reversed(rim)]


@staged("port", elevation=16)
def angler():
    """Who fishes where no ship lies yet."""
    loft([_dinghy(0.9, 0, 0), _dinghy(0.88, 0.015, 0)], "#eafaff", finish=GLOWING)
    loft([_dinghy(0.84, 0, 0), _dinghy(0.96, 0.26)], "#2fa39a", 0)
    loft([_dinghy(1, 0.24), _dinghy(1, 0.31)], TRIM)
    loft([_dinghy(0.9, 0.25), _dinghy(0.9, 0.315)], "#8a5a3c", 0)
    for x in (-0.45, 0.35):
        box((x, -0.25, 0.3), (0.17, 0.5, 0.05), PLANKS[0])
    with placed(-0.36, 0, 0.16, turn=52, scale=2.3):
        citizen(0, False, GOLD, "#8a5a3c", "straw hat")
    tube((-0.34, -0.14, 0.62), (-0.08, -0.22, 0.56), 0.042, GOLD)
    ball((-0.06, -0.23, 0.57), 0.052, "#ffcfa6")
    tube((-0.2, -0.2, 0.5), (0.95, -0.3, 1.12), 0.018, "#8a5a3c", tip=0.008)
    tube((0.95, -0.3, 1.12), (1.2, -0.34, 0.06), 0.005, WHITE)
    ring((1.2, -0.34, 0), 0.1, 0.012, "#eafaff", finish=GLOWING)
    ball((1.2, -0.34, 0.05), 0.05, RED)
    cylinder((0.1, -0.08, 0.31), 0.1, 0.17, "#9fb4c4", top=0.13)
    for x, turn in ((0.06, 0.5), (0.15, -0.4)):
        tube((x, -0.08, 0.45), (x + turn * 0.12, -0.1, 0.62), 0.04, "#ff8a3c", tip=0.02)
        ball((x + turn * 0.13, -0.1, 0.64), 0.05, "#ff8a3c", tall=0.6)
