# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""What the windows of the fed buildings stand around: a pond, and machines whose moving parts are pictures of their own."""
import math
import random

from architecture import Wall
from catalogue import staged
from gardens import blossoms
from paints import (BLUE, DARK_WOOD, GLOSSY, GLOWING, GOLD, IRON, LEAF, METAL, PINK, RED, STEEL, TRIM, WHITE, WOOD, darker)
from props import rock
from shapes import around, ball, box, cylinder, lathe, placed, ring, slab, tube
from stages.sets import PLANKS

SHALLOW, DEEP = (0xa4, 0xe6, 0xf4), (0x4f, 0xb6, 0xde)
COPPER = "#d98a4e"
AMBER = "#f6b032"


def _wheel(x, y, z, radius, depth, colour, finish=(0.65, 0.3, 0)):
    """A disc that faces the viewer."""
    return tube((x, y, z), (x, y - depth, z), radius, colour, finish=finish)


def _bolts(x, y, z, radius, count, size=0.035, colour=STEEL):
    for dx, dz in around(count, radius, start=0.3):
        ball((x + dx, y, z + dz), size, colour)


# ---- The fish farm

def _shore(share, wobble=0.0):
    """The pond's outline at a share of its size."""
    points = []
    for i in range(72):
        angle = math.tau * i / 72
        reach = share * (1 + 0.035 * math.sin(3 * angle + 1) + 0.03 * math.sin(5 * angle)) + wobble
        points.append((math.copysign(abs(math.cos(angle)) ** 0.8, math.cos(angle)) * 4.2 * reach,
                       math.copysign(abs(math.sin(angle)) ** 0.85, math.sin(angle)) * 1.72 * reach))
    return points


def _spaced(outline, step):
    """Points along a closed line, each about a step after the last."""
    left = 0
    for (x, y), (next_x, next_y) in zip(outline, outline[1:] + outline[:1]):
        length = math.hypot(next_x - x, next_y - y)
        while left < length:
            yield x + (next_x - x) * left / length, y + (next_y - y) * left / length
            left += step
        left -= length


def _water():
    """Deeper in the middle, by steps too small to be seen."""
    for step in range(24):
        colour = "#" + "".join(f"{round(a + (b - a) * step / 23):02x}" for a, b in zip(SHALLOW, DEEP))
        slab([(*point, step * 0.0006 - 0.01) for point in _shore(1 - step * 0.03)], (0, 0, 0.01), colour, 0, GLOSSY)


def _reeds(x, y, count):
    chance = random.Random(f"{x}")
    for _ in range(count):
        at_x, at_y, height = x + chance.uniform(-0.28, 0.28), y + chance.uniform(-0.12, 0.12), chance.uniform(0.65, 1.2)
        lean = chance.uniform(-0.1, 0.1)
        tube((at_x, at_y, 0), (at_x + lean, at_y, height), 0.022, ("#5aa53a", LEAF)[_ % 2], tip=0.012)
        tube((at_x + lean * 0.8, at_y, height * 0.8), (at_x + lean, at_y, height), 0.05, "#8a5632")


def _lily(x, y, radius, flower=None):
    cylinder((x, y, 0.045), radius, 0.018, ("#6fc04f", "#5fb044")[flower is None], bevel=0.006)
    if flower:
        for ring_radius, rise in ((0.09, 0.02), (0.045, 0.06)):
            for dx, dy in around(6, ring_radius, start=rise * 9):
                ball((x + dx, y + dy, 0.1 + rise), 0.055, flower, tall=1.3)
        ball((x, y, 0.2), 0.035, GOLD)


def _jetty(x, y):
    """Its planks lead into the pond; a pail and a landing net stand ready."""
    for post_x in (x, x + 1.15):
        for post_y in (y, y + 1.0):
            cylinder((post_x, post_y, -0.1), 0.075, 0.62, "#8a5a3c")
            cylinder((post_x, post_y, 0.5), 0.08, 0.04, "#f3dcb4")
    for plank in range(7):
        box((x - 0.12, y - 0.1 + plank * 0.2, 0.26), (1.4, 0.185, 0.07), PLANKS[plank % 3], 0.014)
    with placed(x + 0.36, y + 0.5, 0.33):
        lathe((0, 0, 0), [(0.17, 0), (0.23, 0.34), (0.2, 0.34)], BLUE, finish=METAL)
        ring((0, 0, 0.34), 0.22, 0.02, TRIM)
        for i, (dx, dy) in enumerate(around(5, 0.1)):
            ball((dx, dy, 0.34), 0.075, ("#f0c88a", "#e0aa62")[i % 2], tall=0.8)
    tube((x + 1.08, y + 0.75, 0.3), (x + 0.8, y + 0.82, 1.55), 0.028, WOOD)
    ring((x + 0.74, y + 0.84, 1.78), 0.23, 0.025, RED, tilt=(math.pi / 2, 0.2, 0))
    for i in range(5):
        along = -0.16 + i * 0.08
        reach = math.sqrt(0.23 ** 2 - along ** 2)
        tube((x + 0.74 + along, y + 0.85, 1.78 - reach), (x + 0.74 + along, y + 0.85, 1.78 + reach), 0.008, WHITE)
        tube((x + 0.74 - reach, y + 0.85, 1.78 + along), (x + 0.74 + reach, y + 0.85, 1.78 + along), 0.008, WHITE)


@staged("fish_farm", elevation=30)
def pond():
    """Its middle is free for the fish."""
    slab([(*point, -0.14) for point in _shore(1.06)], (0, 0, 0.12), "#c9b48a", 0.03)
    _water()
    for i, (x, y) in enumerate(_spaced(_shore(1.03), 0.36)):
        rock(x, y, random.Random(i).uniform(0.14, 0.21), ("#d6cfc2", "#c4bdb0", "#e2dacb")[i % 3], tall=0.95)
    for x, y, count in ((-3.75, 1.0, 9), (-3.1, 1.45, 6), (3.95, -0.3, 5)):
        _reeds(x, y, count)
    for x, y, radius, flower in ((-3.2, -0.55, 0.24, PINK), (-2.85, -0.9, 0.17, None), (-3.45, -0.05, 0.16, None), (0.1, 1.25, 0.2, WHITE),
                                 (0.5, 1.38, 0.15, None), (3.15, -0.95, 0.2, PINK), (2.75, -1.15, 0.14, None)):
        _lily(x, y, radius, flower)
    _jetty(2.2, 0.72)
    blossoms([(-4.25, -0.7, 0.06), (-4.1, -0.95, 0.06), (4.25, -0.9, 0.06), (4.4, 0.5, 0.06)], (PINK, WHITE, GOLD), 0.09)


# ---- The sawmill

TABLE = 0.86


def _stacks():
    """Logs that wait on the left, and beams that are done on the right, with their ends to the viewer."""
    for row, count in enumerate((4, 3)):
        for i in range(count):
            x, z = -3.95 + i * 0.42 + row * 0.21, 0.21 + row * 0.36
            tube((x, -0.98, z), (x, -0.1, z), 0.21, "#9a6840")
            _wheel(x, -0.97, z, 0.175, 0.02, "#f0cb8e")
            _wheel(x, -0.99, z, 0.085, 0.006, "#dcae6c")
    for row in range(3):
        for i in range(5):
            box((2.2 + i * 0.33, -0.98, row * 0.24), (0.31, 0.9, 0.22), ("#f3d29a", "#e8bd7c")[(i + row) % 2], 0.02)


@staged("sawmill", elevation=18, finish={"shadow": (-470, 470)}, bench=())
def saw_bench():
    """Rollers from edge to edge of the window. The blade stands in the middle, 86 units above the ground."""
    _stacks()
    for x in (-4.2, -3.0, -1.8, 1.7, 2.9, 4.1):
        for y in (-0.36, 0.36):
            box((x, y - 0.05, 0), (0.13, 0.1, TABLE - 0.1), WOOD)
        box((x + 0.03, -0.34, 0.22), (0.07, 0.7, 0.08), DARK_WOOD)
    for i in range(28):
        x = -4.58 + i * 0.34
        if abs(x) > 0.95:
            tube((x, -0.38, TABLE - 0.07), (x, 0.38, TABLE - 0.07), 0.065, "#b9c6d3", finish=METAL)
    for y in (-0.46, 0.38):
        box((-4.75, y, TABLE - 0.16), (9.5, 0.09, 0.15), ("#e0a565", "#c98b50")[y > 0], 0.02)
    box((-0.92, -0.5, 0), (1.84, 1.0, TABLE - 0.04), "#3f9fb0", 0.05)
    box((-0.98, -0.55, TABLE - 0.1), (1.96, 1.1, 0.1), "#b9c6d3", 0.025, METAL)
    box((-0.72, -0.16, TABLE - 0.005), (1.44, 0.05, 0.012), "#33465c", 0)
    front = Wall.front(-0.5)
    front.panel(-0.78, 0.12, 0.62, 0.48, 0.03, "#2f7f90")
    for i in range(4):
        front.panel(-0.7, 0.2 + i * 0.1, 0.46, 0.04, 0.045, "#1f5f70")
    front.panel(0.16, 0.2, 0.62, 0.38, 0.03, TRIM)
    for x, colour in ((0.32, "#7fce5a"), (0.6, RED)):
        _wheel(x, -0.53, 0.39, 0.1, 0.05, darker(colour, 0.85))
        _wheel(x, -0.57, 0.39, 0.075, 0.05, colour, GLOSSY)
    # The bracket that holds the hood over the blade.
    box((-0.08, 0.3, TABLE), (0.16, 0.12, 1.0), "#2f7f90", 0.03)
    arc = [(0.8 * math.cos(a), 0.8 * math.sin(a)) for a in (math.pi * (0.1 + i * 0.05) for i in range(17))]
    hood = arc + [(x * 0.78, z * 0.78) for x, z in reversed(arc)]
    slab([(x, 0.12, TABLE + 0.1 + z) for x, z in hood], (0, -0.14, 0), RED, 0.02)
    for x, z in arc[2:-1:4]:
        ball((x * 0.89, -0.03, TABLE + 0.1 + z * 0.89), 0.035, TRIM)
    lathe((0.1, -0.95, 0), [(0.62, 0), (0.42, 0.14), (0.2, 0.27), (0.03, 0.33)], "#f6d58c", 0.02)
    lathe((0.62, -0.86, 0), [(0.36, 0), (0.2, 0.1), (0.03, 0.16)], "#fbe0a0", 0.02)


@staged("sawmill", elevation=0, blade=())
def saw_blade():
    teeth = zip(around(20, 0.62), around(20, 0.53, start=0.17))
    slab([(x, 0, z) for tooth in teeth for x, z in tooth], (0, -0.03, 0), "#cfd9e4", 0, METAL)
    for x, z in around(5, 0.36):
        _wheel(x, -0.03, z, 0.055, 0.004, "#9fb0c2")
    _wheel(0, -0.03, 0, 0.2, 0.03, "#c2ceda", METAL)
    _wheel(0, -0.06, 0, 0.12, 0.04, RED)
    _bolts(0, -0.07, 0, 0.155, 5, 0.018)


@staged("sawmill", elevation=18)
def log():
    tube((-1.5, 0, 0.26), (1.5, 0, 0.26), 0.26, "#9a6840")
    chance = random.Random(3)
    for _ in range(22):
        x, angle = chance.uniform(-1.35, 1.1), chance.uniform(0.15, 2.4)
        y, z = -0.262 * math.cos(angle * 0.6), 0.26 + 0.262 * math.sin(angle * 0.6)
        tube((x, y, z), (x + chance.uniform(0.15, 0.4), y, z), 0.013, "#7d5230")
    for x in (-0.8, 0.55):
        _wheel(x, -0.24, 0.3, 0.07, 0.03, "#7d5230")
        _wheel(x, -0.26, 0.3, 0.045, 0.03, "#d9a86a")
    for side in (-1, 1):
        tube((side * 1.46, 0, 0.26), (side * 1.53, 0, 0.26), 0.225, "#f0cb8e")


@staged("sawmill", elevation=18)
def beam():
    for y, colour in ((-0.24, "#f3d29a"), (0.01, "#ecc586")):
        box((-1.5, y, 0), (3.0, 0.23, 0.4), colour, 0.025)
    chance = random.Random(5)
    for _ in range(13):
        x, z = chance.uniform(-1.4, 0.9), chance.uniform(0.05, 0.35)
        box((x, -0.246, z), (chance.uniform(0.2, 0.55), 0.01, 0.012), "#dcae6c", 0)
    for x, z in ((-0.6, 0.2), (0.85, 0.24)):
        _wheel(x, -0.235, z, 0.045, 0.012, "#d09a58")


# ---- The oil derrick

# The pump's measures: where its beam and its crank turn, and how far out the beam's head, its other end and the crank's pin are.
BEAM, CRANK = (0, 1.95), (1.55, 0.72)
WELL, REACH, THROW = 1.78, 1.55, 0.3


@staged("oil_derrick", elevation=18, finish={"shadow": (-272, 252)})
def pump():
    """All that stands still. Its beam turns 195 units up in the middle, its crank 72 up and 155 to the right."""
    box((-2.7, -0.42, 0), (5.2, 0.9, 0.12), "#8f9aa6", 0.03)
    for x in (-2.55, -1.25, 0, 1.25, 2.35):
        _wheel(x, -0.42, 0.06, 0.035, 0.02, STEEL)
    for side in (-1, 1):
        for y in (-0.2, 0.26):
            tube((side * 0.62, y, 0.1), (side * 0.07, y * 0.4 + 0.08, BEAM[1]), 0.065, AMBER)
        tube((side * 0.42, -0.13, 0.78), (-side * 0.26, -0.07, 1.22), 0.032, "#ffc95a")
    for z, reach in ((0.78, 0.43), (1.22, 0.29)):
        tube((-reach, -0.12, z), (reach, -0.12, z), 0.045, "#ffc95a")
    # The well, with its valve.
    for z, radius, height, colour in ((0.1, 0.17, 0.3, RED), (0.38, 0.23, 0.07, darker(RED, 0.85)), (0.45, 0.12, 0.26, RED), (0.68, 0.16, 0.06, STEEL)):
        cylinder((-WELL, 0, z), radius, height, colour)
    tube((-WELL, 0, 0.27), (-2.5, 0, 0.27), 0.085, COPPER, finish=METAL)
    tube((-2.5, 0, 0.27), (-2.5, 0, 0.0), 0.085, COPPER, finish=METAL)
    tube((-2.18, -0.02, 0.27), (-2.18, -0.02, 0.55), 0.03, STEEL)
    ring((-2.18, -0.02, 0.56), 0.15, 0.03, GOLD)
    # The gear box behind the crank.
    box((1.12, 0.05, 0.1), (0.9, 0.5, 0.98), "#3f9fb0", 0.07)
    box((1.08, 0.02, 1.0), (0.98, 0.56, 0.1), TRIM, 0.03)
    box((2.02, 0.0, 0.1), (0.4, 0.42, 0.5), "#2f7f90", 0.05)
    for i in range(4):
        box((2.07, -0.02, 0.19 + i * 0.09), (0.3, 0.03, 0.04), "#1f5f70", 0.01)
    _wheel(CRANK[0], 0.06, CRANK[1], 0.2, 0.1, STEEL, METAL)


@staged("oil_derrick", elevation=18, beam=())
def pump_beam():
    """Its pivot is the bearing; the head is at the left."""
    slab([(-1.4, -0.07, -0.03), (1.7, -0.07, -0.06), (1.7, -0.07, 0.1), (0.1, -0.07, 0.24), (-1.4, -0.07, 0.2)], (0, 0.16, 0), RED, 0.025)
    slab([(-1.3, -0.085, 0.05), (1.45, -0.085, 0.0), (1.45, -0.085, 0.05), (-1.3, -0.085, 0.12)], (0, 0.02, 0), "#ff8a72", 0.005)
    head = [(WELL * math.cos(a), WELL * math.sin(a)) for a in (math.pi + (0.34 - i * 0.085) for i in range(9))]
    slab([(-1.25, -0.1, -0.28), *((x, -0.1, z) for x, z in head), (-1.25, -0.1, 0.42)], (0, 0.22, 0), RED, 0.03)
    slab([(-1.36, -0.115, -0.2), *((x * 0.95, -0.115, z * 0.72) for x, z in head), (-1.36, -0.115, 0.32)], (0, 0.02, 0), TRIM, 0.01)
    _wheel(0, -0.07, 0.06, 0.19, 0.06, "#8f9aa6", METAL)
    _wheel(0, -0.13, 0.06, 0.11, 0.05, GOLD, METAL)
    _wheel(REACH, -0.07, 0.0, 0.09, 0.06, "#8f9aa6", METAL)


@staged("oil_derrick", elevation=18, rod=())
def pump_rod():
    """Hangs from the beam's head into the well."""
    tube((0, 0, 0), (0, 0, -1.6), 0.03, "#e6edf4", finish=METAL)
    box((-0.11, -0.05, -0.3), (0.22, 0.1, 0.1), IRON, 0.02)


@staged("oil_derrick", elevation=0, crank=())
def pump_crank():
    """With its counterweight opposite to the pin, which is on the right."""
    slab([(-0.3, 0, -0.12), (THROW + 0.08, 0, -0.08), (THROW + 0.08, 0, 0.08), (-0.3, 0, 0.12)], (0, -0.08, 0), "#8f9aa6", 0.02, METAL)
    rim = [(0.52 * math.cos(a), 0.52 * math.sin(a)) for a in (math.pi + (-0.85 + i * 0.17) for i in range(11))]
    slab([(-0.12, 0, 0.16), *((x, 0, z) for x, z in rim), (-0.12, 0, -0.16)], (0, -0.13, 0), AMBER, 0.025)
    _wheel(0, -0.07, 0, 0.12, 0.07, GOLD, METAL)


@staged("oil_derrick", elevation=18, arm=())
def pump_arm():
    """Stands on the crank's pin, and reaches up to the beam."""
    tube((0, 0, 0), (0, 0, BEAM[1] - CRANK[1]), 0.045, "#66758a")
    for z in (0, BEAM[1] - CRANK[1]):
        _wheel(0, -0.03, z, 0.09, 0.06, STEEL, METAL)


def _barrel(x, y, colour, z=0):
    cylinder((x, y, z), 0.3, 0.82, colour, bevel=0.04)
    for hoop in (0.22, 0.54):
        cylinder((x, y, z + hoop), 0.318, 0.05, darker(colour, 0.86), bevel=0.015)
    cylinder((x, y, z + 0.82), 0.24, 0.012, darker(colour, 0.75), bevel=0)
    cylinder((x + 0.1, y - 0.05, z + 0.83), 0.05, 0.03, TRIM)


@staged("oil_derrick", elevation=18, finish={"shadow": (-70, 74)})
def barrels():
    _barrel(-0.36, 0.3, "#e9a13b")
    _barrel(0.36, 0.32, "#3f86b8")
    _barrel(0.02, -0.28, "#5fae5a")


@staged("oil_derrick", elevation=18, finish={"shadow": (-90, 95)})
def tank():
    cylinder((0, 0, 0), 0.86, 1.35, "#f4ede0", bevel=0.05)
    cylinder((0, 0, 0.42), 0.875, 0.34, "#e25a4a", bevel=0.02)
    cylinder((0, 0, 1.35), 0.9, 0.34, "#dfd5c4", top=0.2)
    cylinder((0, 0, 1.64), 0.13, 0.12, IRON)
    for side in (-0.13, 0.13):
        tube((0.42 + side, -0.84, 0), (0.42 + side, -0.84, 1.42), 0.02, STEEL)
    for rung in range(8):
        tube((0.29, -0.84, 0.12 + rung * 0.17), (0.55, -0.84, 0.12 + rung * 0.17), 0.016, STEEL)
    _wheel(-0.34, -0.8, 1.02, 0.17, 0.06, STEEL, METAL)
    _wheel(-0.34, -0.86, 1.02, 0.14, 0.012, WHITE)
    tube((-0.34, -0.88, 1.02), (-0.27, -0.88, 1.1), 0.014, RED)


# ---- The power plant

# Where the turbine turns, and where the batteries stand.
TURBINE = (0, 1.28)
BATTERIES = (-1.78, -2.4, -3.02)


def _charge(x, z, colour, finish=GLOSSY):
    cylinder((x, -0.05, z), 0.274, 0.15, colour, bevel=0.02, finish=finish)


def _furnace(x):
    """It burns the oil; `fire` is seen through its door."""
    cylinder((x, 0.1, 0.12), 0.72, 1.4, "#fff6e6", bevel=0.05)
    for z in (0.2, 1.15):
        cylinder((x, 0.1, z), 0.74, 0.13, "#e25a4a", bevel=0.02)
    ball((x, 0.1, 1.5), 0.71, "#fff0d8", tall=0.4)
    cylinder((x, 0.1, 1.7), 0.2, 0.42, "#f4ede0")
    cylinder((x, 0.1, 1.94), 0.215, 0.13, "#e25a4a")
    cylinder((x, 0.1, 2.12), 0.15, 0.02, "#4a3b38", bevel=0)
    _wheel(x, -0.56, 0.74, 0.36, 0.12, IRON)
    _wheel(x, -0.66, 0.74, 0.27, 0.04, "#4a3530")
    _bolts(x, -0.68, 0.74, 0.315, 8, 0.028)


@staged("power_plant", elevation=18, finish={"shadow": (-345, 345)})
def generator():
    """The turbine's middle is 110 units up on the picture, and the furnace's door 245 to the right and 50 up."""
    box((-3.4, -0.55, 0), (6.75, 1.2, 0.12), "#b8b2ae", 0.03)
    _furnace(2.45)
    for z in (0.5, 1.32):
        tube((0.9, 0.0, z), (1.8, 0.0, z), 0.1, COPPER, finish=METAL)
        for x in (1.24, 1.62):
            tube((x - 0.09, 0, z), (x, 0, z), 0.135, GOLD, finish=METAL)
    # The turbine in its housing.
    x, z = TURBINE
    box((-0.95, 0.0, 0.12), (1.9, 0.6, 0.75), "#ffe9c4", 0.06)
    for foot in (-0.85, 0.61):
        box((foot, -0.42, 0.12), (0.24, 0.5, 0.45), "#5f8fb0", 0.04)
    for y, radius, depth, colour in ((0.35, 1.14, 0.6, "#5f8fb0"), (-0.25, 1.16, 0.14, TRIM), (-0.38, 0.97, 0.025, "#33465c")):
        _wheel(x, y, z, radius, depth, colour)
    _bolts(x, -0.4, z, 1.06, 12, 0.04, GOLD)
    # The dynamo, and the batteries that it fills.
    tube((-0.95, 0.1, 0.85), (-1.5, 0.1, 0.85), 0.36, COPPER, finish=METAL)
    for coil in (-1.02, -1.16, -1.3, -1.44):
        tube((coil, 0.1, 0.85), (coil - 0.05, 0.1, 0.85), 0.385, "#b86c38", finish=METAL)
    for x in BATTERIES:
        cylinder((x, -0.05, 0.12), 0.27, 1.22, "#7fce5a", bevel=0.03)
        for z in (0.12, 1.24):
            cylinder((x, -0.05, z), 0.285, 0.12, STEEL, bevel=0.02, finish=METAL)
        cylinder((x, -0.05, 1.36), 0.1, 0.1, STEEL, finish=METAL)
        for bar in range(4):
            _charge(x, 0.34 + bar * 0.22, "#3f7d4a")
        tube((x, -0.05, 1.44), (x, -0.05, 1.62), 0.035, COPPER)
    for end in ((BATTERIES[-1], -0.05, 1.62), (-1.2, 0.0, 1.1)):
        tube((-1.2, -0.05, 1.62), end, 0.045, COPPER, finish=METAL)


@staged("power_plant", elevation=18)
def charge():
    """One lit bar of a battery; its pivot is the bar's foot on the battery's axis."""
    with placed(0, 0.05):
        _charge(0, 0, "#d2ff5a", GLOWING)


@staged("power_plant", elevation=0)
def turbine():
    for dx, dz in around(8, 1):
        across = (-dz, dx)

        def vane(out, side, y):
            return (dx * out + across[0] * side, y, dz * out + across[1] * side)

        slab([vane(0.16, -0.07, 0), vane(0.88, -0.08, 0.02), vane(0.9, 0.24, -0.1), vane(0.2, 0.06, -0.06)], (0, -0.03, 0), WHITE, 0.012)
    _wheel(0, 0, 0, 0.26, 0.14, "#5f8fb0")
    _wheel(0, -0.14, 0, 0.15, 0.06, RED, GLOSSY)


@staged("power_plant", elevation=18)
def fire():
    """What is seen through the furnace's door while it burns."""
    _wheel(0, 0, 0, 0.27, 0.03, "#ff9a2e", (0.6, 0.3, 1.1))
    for x, height, colour in ((-0.1, 0.24, "#ffc23a"), (0.09, 0.3, "#ffd75a"), (0, 0.17, "#fff3b0")):
        ball((x, -0.05, -0.1 + height * 0.4), 0.085, colour, tall=height / 0.085 / 2, finish=GLOWING)
