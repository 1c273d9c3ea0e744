# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The bank: its hall and counter, the packs of money that it sells, the money box and the gift hampers."""
import math
import random

from architecture import Block, Wall
from catalogue import staged
from paints import GLOSSY, GLOWING, GOLD, MATT, METAL, RED, TRIM, WHITE, WOOD, darker
from shapes import around, ball, box, cylinder, lathe, placed, ring, slab, tube
from stages import money
from stages.sets import PLANKS, extra, paving
from stages.treasures import bag, bow, chest, ingots, present

FLOOR = -1.6
UPRIGHT = (math.pi / 2, 0, 0)
PALE, GREEN, DEEP = "#f0dfc0", "#3f9a83", "#2c7564"


def _column(x, y=-0.3, top=4.35):
    cylinder((x, y, FLOOR), 0.42, 0.22, GOLD, finish=METAL)
    cylinder((x, y, FLOOR + 0.2), 0.31, top - FLOOR - 0.35, PALE, top=0.27)
    for dx, dy in around(9, 0.285, start=-math.pi):
        if dy < 0.1:
            tube((x + dx, y + dy, FLOOR + 0.3), (x + dx * 0.9, y + dy * 0.9, top - 0.25), 0.022, "#e5d3b2")
    cylinder((x, y, top - 0.25), 0.3, 0.2, GOLD, top=0.42, finish=METAL)
    box((x - 0.48, y - 0.48, top - 0.08), (0.96, 0.96, 0.16), PALE, 0.03)


def _arch(wall, x, z, half, height, depth, colour, finish=MATT):
    """An upright panel with a round top."""
    top = [(half * math.cos(i * math.pi / 16), height + half * math.sin(i * math.pi / 16)) for i in range(17)]
    slab([wall.point(x + dx, z + dz) for dx, dz in [(-half, 0), (half, 0), *top]], (0, -depth, 0), colour, 0.01, finish)


def _vault_door(x, z, radius):
    wall = Wall.front(0)
    wall.disc(x, z, radius * 1.2, 0.12, "#6f7f93")
    wall.disc(x, z, radius * 1.08, 0.2, "#aab9c9")
    wall.disc(x, z, radius, 0.34, "#8fa3b8")
    wall.disc(x, z, radius * 0.78, 0.4, "#b9c7d6")
    wall.disc(x, z, radius * 0.7, 0.42, "#9db0c4")
    for dx, dz in around(12, radius * 0.89):
        ball(wall.point(x + dx, z + dz, 0.34), radius * 0.055, GOLD, finish=METAL)
    for dx, dz in around(5, radius * 0.5, start=math.pi / 2):
        tube(wall.point(x, z, 0.5), wall.point(x + dx, z + dz, 0.56), radius * 0.045, GOLD, finish=METAL)
        ball(wall.point(x + dx, z + dz, 0.56), radius * 0.08, GOLD, finish=METAL)
    ring(wall.point(x, z, 0.54), radius * 0.36, radius * 0.04, GOLD, UPRIGHT, METAL)
    wall.disc(x, z, radius * 0.15, 0.6, GOLD)


@staged("bank", (1600, 960), density=1.25)
def hall():
    wall = Wall.front(0)
    paving(-9, -13, 18, 13, (1.6, 1.6), ("#e6d0a8", "#dcc296", "#ecd9b5", "#d4b888"), FLOOR)
    box((-2.4, -13, FLOOR), (6.2, 12.6, 0.02), GOLD, 0)
    box((-2.25, -13, FLOOR), (5.9, 12.4, 0.035), GREEN, 0)
    box((-8, 0, FLOOR), (16, 0.1, 8), "#b9dcca", 0)
    for i in range(8):
        left = -7.9 + i * 2
        wall.panel(left + 0.18, FLOOR + 1.15, 1.64, 4.5, 0.03, PALE)
        wall.panel(left + 0.26, FLOOR + 1.23, 1.48, 4.34, 0.05, "#a5d2bd")
    wall.panel(-8, FLOOR, 16, 0.95, 0.08, GREEN)
    for i in range(16):
        wall.panel(-7.92 + i, FLOOR + 0.22, 0.84, 0.56, 0.11, "#56ae97")
    for z, height, out in ((FLOOR, 0.14, 0.16), (FLOOR + 0.92, 0.1, 0.16)):
        wall.panel(-8, z, 16, height, out, GOLD)
    for x in (-6.7, -1.85, 3.25, 6.7):
        _column(x)
    box((-8, -0.8, 4.42), (16, 0.8, 0.3), PALE, 0.03)
    box((-8, -0.9, 4.7), (16, 0.9, 0.12), GOLD, 0.02)
    box((-8, -0.85, 4.8), (16, 0.85, 1), GREEN, 0.02)
    for i in range(40):
        box((-7.95 + i * 0.4, -0.88, 4.3), (0.2, 0.3, 0.14), PALE, 0.015)
    _vault_door(-4.25, 1.45, 1.75)
    for x in (0.7, 5.0):
        _arch(wall, x, FLOOR + 1.5, 0.78, 2.35, 0.1, GOLD)
        _arch(wall, x, FLOOR + 1.62, 0.65, 2.22, 0.13, "#8fd2f4", GLOWING)
        wall.panel(x - 0.03, FLOOR + 1.62, 0.06, 2.85, 0.16, PALE)
        for z in (2.3, 3.05, 3.85):
            wall.panel(x - 0.65, FLOOR + z, 1.3, 0.06, 0.16, PALE)
    for x in (-7.5, 5.9):
        extra("topiary", x, -1.1, 2.6, -20, FLOOR)


@staged("bank", finish={"shadow": (-215, 220)})
def counter():
    desk = Block((-2.1, -0.5, 0), (4.2, 1.0, 1.45), GREEN)
    desk.band(0, 0.16, DEEP, out=0.05)
    desk.band(1.42, 0.15, PALE, out=0.12)
    desk.band(1.34, 0.07, GOLD, out=0.06)
    for i in range(4):
        left = -2.0 + i * 1.01
        desk.front.panel(left, 0.28, 0.96, 0.96, 0.02, GOLD)
        desk.front.panel(left + 0.05, 0.33, 0.86, 0.86, 0.03, "#56ae97")
        desk.front.disc(left + 0.48, 0.76, 0.26, 0.045, GOLD)
        desk.front.disc(left + 0.48, 0.76, 0.2, 0.055, money.ENGRAVED)
        desk.front.disc(left + 0.48, 0.76, 0.09, 0.065, GOLD)
    chance = random.Random(1)
    for x, count in ((1.25, 7), (1.58, 4), (1.4, 2)):
        money.column(x, -0.1 - (count == 2) * 0.3, 1.57, count, chance)
    lathe((-1.6, -0.15, 1.57), [(0.2, 0), (0.2, 0.03), (0.17, 0.1), (0.06, 0.17)], GOLD, finish=METAL)
    ball((-1.6, -0.15, 1.77), 0.035, GOLD, finish=METAL)
    money.stack(-1.05, 0, 1.57, 2, chance)


@staged("bank", elevation=24, **{f"coins_{i}": (i,) for i in range(1, 7)})
def coins(pack):
    with placed(0, 0, scale=(1.6, 1.5, 1.15, 1.02, 0.84, 0.66)[pack - 1]):
        _coins(pack)


def _coins(pack):
    chance = random.Random(pack)
    if pack == 1:
        for x, y, count in ((-0.2, 0.05, 5), (0.16, 0.1, 3), (0.05, -0.24, 1)):
            money.column(x, y, 0, count, chance)
    elif pack == 2:
        for x, y, count in ((-0.34, 0.1, 8), (0.0, 0.2, 11), (0.34, 0.1, 6), (-0.18, -0.22, 4), (0.18, -0.24, 2), (0.5, -0.25, 1)):
            money.column(x, y, 0, count, chance)
    elif pack == 3:
        money.heap(0, 0, 0, 0.62, 0.42, 3)
        bag(-0.38, 0.35, 0, 1.15)
    elif pack == 4:
        chest("#c9783c")
        money.heap(0, -0.02, 0.48, 0.6, 0.32, 4, spill=0)
        money.heap(-0.95, -0.3, 0, 0.22, 0.13, 5, spill=0.5)
        money.heap(0.8, -0.6, 0, 0.3, 0.17, 6, spill=1)
    elif pack == 5:
        money.heap(0, 0, 0, 1.05, 0.62, 7)
        with placed(0.1, 0.35, 0.42, turn=-8, scale=0.8):
            chest("#9a68dd")
        money.heap(0.1, 0.3, 0.8, 0.48, 0.3, 8, spill=0)
        bag(-0.95, -0.1, 0, 1.05)
        bag(1.02, -0.15, 0, 0.85, "#e07a4f")
    else:
        money.heap(0, 0.1, 0, 1.35, 1.05, 9)
        with placed(0, 0.2, 0.92, scale=0.95):
            chest("#e8503f")
        money.heap(0, 0.16, 1.38, 0.58, 0.36, 10, spill=0)
        lathe((0, -0.08, 1.78), [(0.2, 0), (0.23, 0.1), (0.2, 0.1)], GOLD, finish=METAL)
        for i, (x, y) in enumerate(around(6, 0.22)):
            tube((x, y - 0.08, 1.86), (x * 1.15, y * 1.15 - 0.08, 2.06), 0.055, GOLD, tip=0.01, finish=METAL)
            ball((x * 1.17, y * 1.17 - 0.08, 2.08), 0.035, (RED, "#5ab4f0")[i % 2], finish=GLOSSY)
        ingots(-1.35, -0.45, 0, 2)
        bag(1.4, -0.25, 0, 1.1)
        money.column(0.75, -1.15, 0, 4, chance)
        money.column(-0.55, -1.25, 0, 3, chance)


def _case():
    """An open suitcase."""
    body = Block((-0.85, -0.45, 0), (1.7, 0.95, 0.3), "#b5683a")
    body.band(0.24, 0.06, GOLD, out=0.02)
    box((-0.78, -0.38, 0.2), (1.56, 0.81, 0.12), "#7a3f2a", 0)
    slab([(-0.85, 0.5, 0.3), (0.85, 0.5, 0.3), (0.85, 0.85, 1.15), (-0.85, 0.85, 1.15)], (0, 0.16, -0.06), "#b5683a", 0.03)
    slab([(-0.76, 0.48, 0.38), (0.76, 0.48, 0.38), (0.76, 0.79, 1.08), (-0.76, 0.79, 1.08)], (0, 0.03, -0.012), "#f2c48a", 0.01)
    for x in (-0.5, 0.4):
        body.front.panel(x, 0.12, 0.1, 0.17, 0.04, GOLD, METAL)


@staged("bank", elevation=24, **{f"bucks_{i}": (i,) for i in range(1, 7)})
def bucks(pack):
    with placed(0, 0, scale=(1.7, 1.25, 1.15, 0.96, 0.82, 0.66)[pack - 1]):
        _bucks(pack)


def _bucks(pack):
    chance = random.Random(pack)
    if pack == 1:
        money.bundles([(0, 0, 0, 12)])
    elif pack == 2:
        money.bundles([(-0.3, 0.05, 0, 10), (0.38, 0.12, 0, -14), (0.02, 0.08, 0.155, 24)])
    elif pack == 3:
        money.stack(0, 0.15, 0, 3, chance, 2, 1)
        money.stack(0, 0.13, 0.45, 2, chance)
        money.bundles([(-0.45, -0.38, 0, 15), (0.42, -0.36, 0, -22)])
    elif pack == 4:
        _case()
        money.stack(0, 0.02, 0.25, 2, chance, 2, 2)
        money.bundles([(0, 0, 0.56, 18), (-0.9, -0.75, 0, 16), (0.75, -0.8, 0, -12)])
    elif pack == 5:
        for i, x in enumerate((-0.95, 0.95)):
            money.stack(x, 0.1, 0, 4 - i, chance, 1, 2)
        money.stack(0, 0.15, 0, 6, chance, 2, 2)
        money.stack(0, 0.15, 0.9, 2, chance, 1, 2)
        with placed(0, 0.15, 1.2):
            bow(0, -0.1, 0.15, 0.3, RED)
        money.bundles([(-0.6, -0.6, 0, 15), (0.25, -0.7, 0, -12), (0.95, -0.55, 0, 30)])
    else:
        box((-1.6, -0.72, 0), (3.2, 1.5, 0.08), PLANKS[1])
        for x in (-1.5, -0.15, 1.2):
            box((x, -0.72, -0.16), (0.3, 1.5, 0.17), WOOD)
        money.stack(0, 0.05, 0.08, 5, chance, 4, 3)
        money.stack(0, 0.1, 0.83, 3, chance, 3, 3)
        money.stack(0, 0.15, 1.28, 3, chance, 2, 2)
        money.stack(0, 0.15, 1.73, 1, chance, 1, 1)
        bow(0, -0.05, 2.02, 0.42, RED)
        for x in (-0.75, 0.65):
            box((x, -0.56, 0.06), (0.1, 0.02, 0.79), RED, 0.005)
        money.heap(-1.55, -0.95, -0.16, 0.36, 0.22, 3)
        money.heap(1.6, -0.9, -0.16, 0.3, 0.18, 4)
        money.bundles([(-0.6, -1.05, -0.16, 12), (0.5, -1.1, -0.16, -16)])


def _egg(centre, radii, colour, finish=GLOSSY):
    solid = ball((0, 0, 0), 1, colour, finish=finish)
    solid.location, solid.scale = centre, radii
    return solid


@staged("bank", elevation=14, finish={"shadow": (-120, 130)}, **{f"pig_{i}": (i,) for i in range(5)})
def pig(level):
    """A money box with a window in its belly, empty at level 0 and brimming at 4."""
    skin, dark = "#ff9fbd", "#ef7fa3"
    for x in (-0.72, 0.62):
        for y in (-0.42, 0.42):
            cylinder((x, y, 0), 0.23, 0.6, dark if y > 0 else skin, top=0.26, bevel=0.05, finish=GLOSSY)
            cylinder((x, y, 0), 0.24, 0.11, dark, bevel=0.03)
    _egg((0, 0, 1.2), (1.22, 0.9, 0.98), skin)
    _egg((1.02, -0.22, 1.5), (0.6, 0.58, 0.58), skin)
    with placed(1.42, -0.5, 1.4, turn=-40):
        tube((0, 0.1, 0), (0.16, 0.1, 0), 0.25, dark, finish=GLOSSY)
        for y in (0.0, 0.2):
            tube((0.14, y, 0.02), (0.175, y, 0.02), 0.05, "#b84f73")
    for x, y, lean in ((0.72, -0.5, -0.35), (1.12, 0.12, 0.4)):
        ear = _egg((x, y, 2.08), (0.2, 0.1, 0.3), dark)
        ear.rotation_euler = (0, lean, -0.5)
    for x, y in ((0.98, -0.785), (1.38, -0.62)):
        ball((x, y, 1.68), 0.07, "#33261f", finish=GLOSSY)
        ball((x + 0.01, y - 0.06, 1.71), 0.022, WHITE, finish=GLOWING)
    _egg((0.9, -0.77, 1.42), (0.12, 0.04, 0.08), "#ff7fa5")
    for i in range(10):
        a = i * 0.75
        ball((-1.22 - i * 0.03, -0.1 + 0.1 * math.cos(a), 1.5 + 0.13 * math.sin(a)), 0.05, dark, finish=GLOSSY)
    box((-0.42, -0.13, 2.12), (0.84, 0.26, 0.1), GOLD, 0.04, METAL)
    box((-0.3, -0.045, 2.16), (0.6, 0.09, 0.075), "#5b2b3c", 0.01)
    _porthole(-0.3, 1.14, 0.58, level)
    if level == 4:
        with placed(-0.02, 0, 2.3):
            tube((0, -0.025, 0), (0, 0.025, 0), 0.24, money.COIN, finish=METAL)
            tube((0, -0.04, 0), (0, 0.04, 0), 0.17, money.ENGRAVED, finish=METAL)
        money.heap(-1.0, -0.85, 0, 0.4, 0.25, 2)
        money.heap(0.9, -0.9, 0, 0.48, 0.28, 3)
    elif level == 3:
        money.column(0.95, -0.95, 0, 3, random.Random(1))
        money.column(-0.75, -1.0, 0, 2, random.Random(2))


def _porthole(x, z, radius, level):
    wall = Wall.front(-0.93)
    wall.disc(x, z, radius * 1.16, 0.1, GOLD)
    wall.disc(x, z, radius, 0.12, "#6d3550")
    surface = (-1.2, -0.4, 0.05, 0.5, 1.0)[level] * radius
    if level:
        edge = math.asin(max(-1, min(0.999, surface / radius)))
        angles = [math.pi - edge + (math.pi + 2 * edge) * i / 24 for i in range(25)]
        slab([wall.point(x + radius * 0.98 * math.cos(a), z + radius * 0.98 * math.sin(a), 0.12) for a in angles], (0, -0.02, 0),
             money.ENGRAVED, 0, METAL)
        chance = random.Random(level)
        for row in range(9):
            for i in range(9):
                dx, dz = (i - 4 + row % 2 / 2) * 0.17, -radius + 0.09 + row * 0.14
                if dz < surface + 0.05 and math.hypot(dx, dz) < radius - 0.11:
                    out = 0.15 + chance.uniform(0, 0.03)
                    wall.disc(x + dx, z + dz, 0.105, out, money.COIN)
                    wall.disc(x + dx, z + dz, 0.065, out + 0.008, money.ENGRAVED)
    ring(wall.point(x, z, 0.16), radius * 1.06, 0.07, GOLD, UPRIGHT, METAL)
    for a in range(5):
        angle = 2.1 + a * 0.16
        ball(wall.point(x + radius * 0.78 * math.cos(angle), z + radius * 0.78 * math.sin(angle), 0.2), 0.05 - abs(a - 2) * 0.008, WHITE,
             finish=GLOWING)


def _basket(width, colour="#d99a58"):
    for row in range(5):
        reach = width * (0.78 + row * 0.05)
        for i, (x, y) in enumerate(around(20, 1, start=row % 2 * 0.157)):
            ball((x * reach, y * reach * 0.62, 0.09 + row * 0.13), 0.1, (colour, darker(colour, 0.88))[i % 2], tall=0.75)
    lathe((0, 0, 0.02), [(width * 0.72, 0), (width * 0.9, 0.55)], "#a5673c").scale = (1, 0.62, 1)
    solid = ring((0, 0, 0.72), width, 0.075, darker(colour, 0.85))
    solid.scale = (1, 0.62, 1)


@staged("bank", elevation=20, finish={"shadow": (-85, 90)}, **{f"bundle_{i}": (i,) for i in range(1, 4)})
def hamper(size):
    if size == 1:
        _basket(0.8)
        money.heap(-0.15, 0, 0.5, 0.5, 0.36, 1, spill=0)
        present(0.32, 0.05, 0.6, 0.75, "#5ab4f0", TRIM, 15)
        bow(0, -0.6, 0.45, 0.3, RED)
    elif size == 2:
        _basket(1.0, "#e0a565")
        present(0.35, 0.22, 0.55, 1.1, "#9a68dd", GOLD, -12)
        present(-0.4, 0.15, 0.6, 0.9, "#ff7d8f", TRIM, 18)
        money.heap(0.05, -0.25, 0.52, 0.45, 0.3, 1, spill=0)
        money.bundles([(-0.5, -0.2, 0.8, 30), (0.55, -0.25, 0.8, -24)])
        bow(0, -0.74, 0.45, 0.38, "#2f9ad6")
    else:
        with placed(0, 0.1, scale=1.35):
            chest("#e8503f", 1.6)
        money.heap(0, 0, 0.66, 0.82, 0.4, 1, spill=0)
        present(0.62, 0.2, 0.85, 1.15, "#63c46a", GOLD, -14)
        present(-0.6, 0.2, 0.85, 1.3, "#5ab4f0", TRIM, 16)
        present(0.05, 0.3, 1.1, 1.05, "#ffc93d", RED, 4)
        money.bundles([(0.1, -0.35, 1.0, 14), (-0.5, -0.38, 0.95, -20)])
        money.heap(-1.15, -0.65, 0, 0.32, 0.2, 3)
        money.heap(1.1, -0.7, 0, 0.38, 0.22, 4)


@staged("bank", elevation=12, finish={"shadow": (-160, 170)})
def vault():
    """An open safe, with room on its middle shelf."""
    steel, inside = "#6f93ad", "#33475a"
    box((-1.6, 0.5, 0.1), (3.2, 0.1, 3.2), inside, 0.02)
    for corner, size in (((-1.7, -0.6, 0.1), (0.26, 1.2, 3.3)), ((1.44, -0.6, 0.1), (0.26, 1.2, 3.3)),
                         ((-1.7, -0.6, 0.1), (3.4, 1.2, 0.26)), ((-1.7, -0.6, 3.2), (3.4, 1.2, 0.26))):
        box(corner, size, steel, 0.05)
    for z in (1.28, 2.3):
        box((-1.46, -0.4, z), (2.92, 0.9, 0.07), "#a9bccc", 0.01)
    for x in (-1.4, 1.4):
        cylinder((x, -0.4, 0), 0.15, 0.12, GOLD, finish=METAL)
    for x in (-1.56, 1.57):
        for z in (0.25, 1.1, 1.9, 2.6, 3.32):
            ball((x, -0.61, z), 0.055, GOLD, finish=METAL)
    chance = random.Random(2)
    money.heap(-0.7, -0.05, 0.34, 0.55, 0.36, 2, spill=0)
    money.stack(0.65, 0, 0.36, 4, chance, 2, 1)
    ingots(-0.7, 0, 2.37, 3)
    money.stack(0.7, 0, 2.37, 3, chance, 2, 1)
    with placed(1.7, -0.55, 0.1, turn=-82):
        box((0, -0.1, 0.02), (3.1, 0.24, 3.26), steel, 0.06)
        for x, z in ((0.2, 0.3), (2.85, 0.3), (0.2, 2.95), (2.85, 2.95)):
            ball((x, -0.12, z), 0.07, GOLD, finish=METAL)
