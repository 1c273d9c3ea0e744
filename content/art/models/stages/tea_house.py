# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The tea house that players renovate: its room, and each piece of it broken and in three new looks.

Look 1 is a farmhouse in red and wood, look 2 a garden in white and mint, look 3 a palace in teal and gold.
"""
import math
import random

from architecture import Block, Wall
from catalogue import staged
from gardens import blossoms
from paints import GLOSSY, GLOWING, GOLD, IRON, LEAF, METAL, PINK, RED, TEAL, TRIM, WHITE, WOOD, darker
from shapes import around, ball, box, cylinder, lathe, placed, ring, slab, tube
from stages.rooms import FLOOR, ROOM, UPRIGHT, cobweb, looks, nailed_board, neglects, peeling
from stages.sets import PLANKS, leaning, paving

MINT, ROYAL, NIGHT = "#8fd6b8", "#2f8f8a", "#2b2233"


def _tins(left, right, z, chance):
    x = left
    while x < right:
        colour = chance.choice((RED, GOLD, TEAL, "#8fd06a", "#9a6bb8", "#f2a0b8", "#4f9fc0"))
        if chance.random() < 0.35:
            teacup(x, -0.22, z, WHITE, colour, 0.8)
        else:
            cylinder((x, -0.2, z), 0.12, 0.3, colour, bevel=0.03)
            cylinder((x, -0.2, z + 0.08), 0.124, 0.12, TRIM, bevel=0)
            cylinder((x, -0.2, z + 0.3), 0.105, 0.05, GOLD)
        x += 0.36


def teacup(x, y, z, colour, trim, scale=1.0):
    with placed(x, y, z, scale=scale):
        cylinder((0, 0, 0), 0.17, 0.025, colour, top=0.19, finish=GLOSSY)
        lathe((0, 0, 0.02), [(0.05, 0), (0.07, 0.02), (0.12, 0.1), (0.13, 0.17), (0.11, 0.17)], colour, finish=GLOSSY)
        cylinder((0, 0, 0.15), 0.134, 0.025, trim, bevel=0.005)
        cylinder((0, 0, 0.172), 0.11, 0.012, "#b5652f", bevel=0)
        ring((0.14, 0, 0.11), 0.045, 0.014, trim, UPRIGHT)


@staged("renovation", ROOM, density=1.25)
def room():
    chance, wall = random.Random(8), Wall.front(0)
    paving(-9, -13, 18, 13, (2.6, 0.8), PLANKS, FLOOR)
    for i in range(32):
        box((-8 + i * 0.5, 0, FLOOR), (0.5, 0.1, 7), ("#fdeccb", "#f8dfb4")[i % 2], 0)
    for i in range(16):
        for row in range(5):
            wall.disc(-7.25 + i + row % 2 * 0.5, 0.65 + row * 0.8, 0.055, 0.012, "#eec48c")
    wall.panel(-8, FLOOR, 16, 1.05, 0.05, "#c98b56")
    for i in range(20):
        wall.panel(-7.93 + i * 0.8, FLOOR + 0.24, 0.66, 0.66, 0.08, "#d99f68")
    for z, height, out in ((FLOOR, 0.16, 0.12), (FLOOR + 1.0, 0.11, 0.12), (3.75, 0.1, 0.1)):
        wall.panel(-8, z, 16, height, out, "#a5673c")
    box((-8, -0.5, 4.0), (16, 0.5, 1.4), "#8d5634", 0.05)
    for x in (-6.75, 6.45):
        box((x, -0.4, FLOOR), (0.32, 0.4, 6), "#a5673c", 0.05)
        box((x - 0.07, -0.47, FLOOR), (0.46, 0.47, 0.35), "#8d5634", 0.05)
        box((x - 0.07, -0.47, 3.65), (0.46, 0.47, 0.4), "#8d5634", 0.05)
    # The shelves behind the counter, and what stands outside the pillars.
    for z in (0.75, 1.6, 2.45):
        box((2.75, -0.42, z - 0.09), (2.75, 0.42, 0.09), PLANKS[2])
        _tins(2.98, 5.35, z, chance)
        for x in (2.95, 5.2):
            box((x, -0.32, z - 0.26), (0.08, 0.3, 0.2), "#a5673c", 0.03)
    _stove()
    _tall_clock()
    for radius, colour in ((2.75, "#d9604f"), (2.5, "#fbe3b8"), (2.32, "#e8826a"), (1.5, "#fbe3b8"), (1.4, "#d9604f")):
        cylinder((-0.2, -5.7, FLOOR), radius, 0.012 + (3 - radius) * 0.006, colour, bevel=0)


@staged("renovation", ROOM, density=1.25)
def neglect():
    """What years without guests have left in the room: lay it over the clean one."""
    chance, wall = random.Random(4), Wall.front(0)
    for x, z, width, height in ((-6.1, 2.1, 0.9, 1.5), (-2.9, 2.3, 0.6, 1.25), (0.75, 0.2, 0.7, 1.1), (5.75, 0.9, 0.55, 1.7)):
        peeling(x, z, width, height)
    for x, z, reach in ((-3.6, 3.6, 1.3), (0.4, 3.5, 0.8), (2.4, 0.1, 0.9)):
        points = [(x + chance.uniform(-0.16, 0.16) * step, z - step * reach / 5) for step in range(6)]
        for (ax, az), (bx, bz) in zip(points, points[1:]):
            tube(wall.point(ax, az, 0.03), wall.point(bx, bz, 0.03), 0.02, "#8d6f52", tip=0.012)
    cobweb(-6.4, 3.7, 1.3, 1)
    cobweb(6.4, 3.7, 1.2, -1)
    cobweb(2.75, 0.7, 0.5, 1, -0.5)
    cobweb(5.5, 2.36, 0.5, -1, -0.5)
    for x, y, radius in ((-4.6, -6.4, 0.75), (3.4, -7.2, 0.9), (5.6, -4.4, 0.6)):
        for layer, (dx, dy, share) in enumerate(((0, 0, 1), (0.7, 0.5, 0.6), (-0.6, -0.8, 0.5))):
            cylinder((x + dx * radius, y + dy * radius, FLOOR), radius * share, 0.012 + layer * 0.004, "#cfa878", bevel=0)
    for _ in range(46):
        x, y = chance.uniform(-6.3, 6.3), chance.uniform(-10, -0.6)
        if chance.random() < 0.55:
            ball((x, y, FLOOR + 0.03), chance.uniform(0.06, 0.1), chance.choice(("#b5914f", "#c9a35c", "#a3763f")), tall=0.4)
        else:
            with placed(x, y, FLOOR, turn=chance.uniform(0, 90)):
                box((-0.09, -0.06, 0), (chance.uniform(0.1, 0.24), 0.12, 0.07), "#c4b49c")
    for x, y, turn in ((5.2, -2.9, 25), (5.9, -3.6, -30)):
        with placed(x, y, FLOOR, turn=turn):
            slab([(-0.6, 0, 0), (0.6, 0, 0), (0.6, 0.2, 0), (-0.6, 0.2, 0)], (0, 0, 0.07), "#a08c74")
    with placed(-6.0, -2.2, FLOOR):
        tube((0, 0, 0.4), (0.3, 0.3, 2.0), 0.04, "#a5673c")
        lathe((0, 0, 0), [(0.28, 0), (0.2, 0.25), (0.07, 0.45)], "#e0b25c")


def _stove():
    box((6.95, -1.2, FLOOR), (1.5, 1.2, 1.7), "#d97f5f", 0.05)
    for row in range(5):
        for i in range(4):
            box((6.97 + i * 0.37 - row % 2 * 0.1, -1.23, FLOOR + 0.05 + row * 0.33), (0.35, 0.06, 0.31),
                ("#e08d6c", "#cf7455")[(i + row) % 2], 0.02)
    box((6.85, -1.3, FLOOR + 1.68), (1.7, 1.35, 0.14), "#f5e3c6", 0.04)
    box((7.2, -0.9, FLOOR + 1.8), (1.1, 0.9, 4), "#cf7455", 0.05)


def _tall_clock():
    case = Block((-7.75, -0.55, FLOOR), (0.75, 0.5, 3.1), "#a5673c")
    case.band(FLOOR, 0.25, "#8d5634", out=0.06)
    case.gable_roof(0.3, "#8d5634", rows=2, over=0.06)
    case.front.panel(-7.6, FLOOR + 0.45, 0.45, 1.35, 0.02, NIGHT)
    case.front.disc(-7.375, 1.3, 0.29, 0.03, GOLD)
    case.front.disc(-7.375, 1.3, 0.24, 0.04, WHITE)
    for x, z in ((-7.375, 1.46), (-7.27, 1.27)):
        tube(case.front.point(-7.375, 1.3, 0.05), case.front.point(x, z, 0.05), 0.014, NIGHT)
    tube(case.front.point(-7.375, 0.5, 0.05), case.front.point(-7.33, -0.25, 0.05), 0.018, GOLD, finish=METAL)
    case.front.disc(-7.33, -0.3, 0.12, 0.07, GOLD)


@staged("renovation", finish={"shadow": (-160, 165)}, counter=(False,), counter_old=(True,))
def counter(is_old):
    neglects(is_old)
    desk = Block((-1.6, -0.45, 0), (3.2, 0.9, 1.35), "#c9824e")
    desk.band(0, 0.16, "#8d5634", out=0.05)
    desk.band(1.32, 0.13, PLANKS[2], out=0.1)
    for i in range(4):
        desk.front.panel(-1.5 + i * 0.765, 0.27, 0.7, 0.95, 0.025, "#e6b076")
        desk.front.panel(-1.44 + i * 0.765, 0.33, 0.58, 0.83, 0.04, "#d9985e")
        desk.front.disc(-1.15 + i * 0.765, 0.745, 0.15, 0.055, "#f5d9a8")


@staged("renovation", finish={"shadow": (-95, 100)}, table=(False,), table_old=(True,))
def table(is_old):
    neglects(is_old)
    with placed(0, 0, scale=1.25):
        _table(is_old)


def _table(is_old):
    lathe((0, 0, 0), [(0.55, 0), (0.5, 0.07), (0.13, 0.14), (0.11, 0.7), (0.3, 0.95)], "#a5673c", 0.01)
    cylinder((0, 0, 0.94), 1.36, 0.1, "#d99a58", bevel=0.04)
    lathe((0, 0, 0.8), [(1.3, 0), (1.22, 0.2), (1.1, 0.255), (0.05, 0.26)], "#fff3dc", 0.01)
    for x, y in around(16, 1.28):
        ball((x, y, 0.82), 0.1, "#f2b5a0", tall=0.75)
    if is_old:
        with placed(0.1, 0, 1.06), leaning(0, 0, 82):
            cylinder((-0.1, 0, 0), 0.1, 0.28, "#4f9fc0", top=0.13)
        return
    with placed(0, 0, 1.06):
        cylinder((0, 0.2, 0), 0.1, 0.24, "#4f9fc0", top=0.13, finish=GLOSSY)
        blossoms([(-0.1, 0.18, 0.32), (0.1, 0.16, 0.33), (0, 0.2, 0.45)], (GOLD, WHITE, PINK), 0.11)
        teacup(-0.75, 0, 0, WHITE, RED, 1.15)
        teacup(0.75, 0, 0, WHITE, RED, 1.15)


@staged("renovation", finish={"drop": 5}, **looks("door"))
def door(look):
    wall = Wall.front(0)
    if look == 0:
        wall.panel(-0.95, 0, 1.9, 3.15, 0.1, "#94806a")
        wall.panel(-0.78, 0, 1.56, 2.98, 0.12, NIGHT)
        with leaning(-0.7, 0, 4):
            for i, (low, high) in enumerate(((0.05, 2.75), (0.05, 2.85), (0.9, 2.8), (0.05, 2.1), (0.05, 2.7))):
                wall.panel(-0.74 + i * 0.29, low, 0.27, high - low, 0.17, ("#a8947c", "#9b866e", "#b09b82")[i % 3])
            for z in (0.55, 2.2):
                wall.panel(-0.74, z, 1.4, 0.16, 0.21, "#836f5a")
        nailed_board(-0.95, 1.0, 0.95, 1.75)
        nailed_board(-0.9, 2.3, 0.92, 1.5, -0.37)
        cobweb(0.72, 2.93, 0.55, -1)
        return
    frame, leaf, trim = ((WOOD, RED, GOLD), (WHITE, MINT, PINK), (GOLD, ROYAL, GOLD))[look - 1]
    wall.panel(-0.95, 0, 1.9, 3.15, 0.12, frame)
    wall.panel(-0.78, 0, 1.56, 2.98, 0.15, darker(frame, 0.8))
    for side, left in enumerate((-0.75, 0.01)):
        wall.panel(left, 0.03, 0.74, 2.9, 0.18, leaf)
        wall.panel(left + 0.1, 0.2, 0.54, 0.95, 0.21, darker(leaf, 0.86))
        wall.panel(left + 0.16, 0.26, 0.42, 0.83, 0.23, leaf)
        wall.panel(left + 0.08, 1.38, 0.58, 1.32, 0.22, darker(leaf, 0.86) if look < 3 else GOLD)
        wall.panel(left + 0.13, 1.43, 0.48, 1.22, 0.235, "#bfeaf5" if look < 3 else "#ffe6a0", GLOSSY if look < 3 else GLOWING)
        for x, z, width, height in ((0.355, 1.43, 0.035, 1.22), (0.13, 1.82, 0.48, 0.035), (0.13, 2.23, 0.48, 0.035)):
            wall.panel(left + x, z, width, height, 0.25, leaf if look < 3 else GOLD)
        ball(wall.point((-0.1, 0.1)[side], 1.22, 0.25), 0.06, GOLD, finish=METAL)
    if look == 1:
        wall.panel(-1.02, 3.08, 2.04, 0.14, 0.3, WOOD)
        _wreath(0, 2.02, ("#69b53c", "#4fa845"), RED, 0.34)
    elif look == 2:
        for i in range(15):
            angle = math.pi * i / 14
            x, z = -1.0 * math.cos(angle), 2.4 + 0.85 * math.sin(angle)
            blossoms([(x, -0.25, z)], ((PINK, WHITE, GOLD)[i % 3],), 0.13)
        for x in (-1.0, 1.0):
            for i in range(5):
                blossoms([(x, -0.25, 2.25 - i * 0.26)], ((WHITE, PINK)[i % 2],), 0.1 - i * 0.008)
    else:
        wall.disc(0, 3.12, 0.5, 0.2, GOLD)
        wall.disc(0, 3.12, 0.4, 0.25, ROYAL)
        ball(wall.point(0, 3.12, 0.25), 0.17, GOLD, finish=METAL)
        for x in (-0.98, 0.98):
            cylinder((x, -0.2, 0), 0.12, 3.1, ROYAL)
            for z in (0, 0.4, 2.6, 3.05):
                cylinder((x, -0.2, z), 0.15, 0.12, GOLD, finish=METAL)


def _wreath(x, z, leaves, ribbon, radius):
    for i, (dx, dz) in enumerate(around(14, radius)):
        ball((x + dx, -0.3, z + dz), radius * 0.27, leaves[i % 2])
        if i % 3 == 0:
            ball((x + dx * 1.05, -0.38, z + dz * 1.05), radius * 0.13, (RED, GOLD)[i % 2])
    for side in (-1, 1):
        ball((x + side * radius * 0.32, -0.4, z - radius), radius * 0.26, ribbon, tall=0.7)


@staged("renovation", finish={"drop": 5}, **looks("window"))
def window(look):
    wall = Wall.front(0)
    frame = ("#94806a", WOOD, WHITE, GOLD)[look]
    wall.panel(-1.25, -0.95, 2.5, 1.9, 0.1, frame)
    if look == 0:
        wall.panel(-1.1, -0.8, 2.2, 1.6, 0.12, "#5d6a74")
        for points in (((-0.9, 0.6), (-0.2, 0.7), (-0.5, -0.1)), ((-1.05, -0.2), (-0.6, -0.75), (-1.05, -0.75)),
                       ((0.3, -0.1), (0.95, 0.2), (0.7, -0.7))):
            slab([(x, -0.12, z) for x, z in points], (0, -0.02, 0), "#9fc4cf", 0, GLOSSY)
        for x, width in ((-0.04, 0.08),):
            wall.panel(x, -0.8, width, 1.6, 0.16, "#836f5a")
        nailed_board(-1.3, -0.35, 1.3, 0.15, -0.2)
        nailed_board(-1.2, 0.55, 1.25, 0.28, -0.22)
        wall.panel(-1.4, -1.05, 2.6, 0.12, 0.3, "#836f5a")
        cobweb(-1.05, 0.78, 0.6, 1, -0.28)
        return
    _view(wall)
    for x, z, width, height, depth in ((-0.045, -0.8, 0.09, 1.6, 0.17), (-1.1, 0.28, 2.2, 0.07, 0.175)):
        wall.panel(x, z, width, height, depth, frame)
    wall.panel(-1.42, -1.08, 2.84, 0.14, 0.34, darker(frame, 0.9))
    cloth = ((RED, TRIM), (WHITE, MINT), (ROYAL, GOLD))[look - 1]
    _curtains(*cloth)
    if look == 3:
        for x in (-1.5, 1.5):
            ball((x, -0.35, 1.13), 0.11, GOLD, finish=METAL)
    for i in range(9):
        flowers = ((RED, GOLD), (PINK, WHITE), ("#b78be0", GOLD))[look - 1]
        blossoms([(-1.05 + i * 0.26, -0.32, -0.78 + i % 2 * 0.05)], (flowers[i % 2],), 0.12)
    wall.panel(-1.22, -1.0, 2.44, 0.2, 0.42, (WOOD, MINT, GOLD)[look - 1])


def _view(wall):
    """What is seen through a clean window: sky, hills and a tree."""
    for step in range(8):
        wall.panel(-1.1, -0.8 + step * 0.2, 2.2, 0.2, 0.11, ("#d3f0fa", "#c5ebf9", "#b6e5f8", "#a7dff7", "#98d8f5", "#8ad2f4", "#7dccf2",
                                                             "#72c6f0")[step], GLOWING)
    for x, radius, colour in ((-0.55, 0.5, "#9bd064"), (0.5, 0.56, "#a9da70")):
        outline = [(x + radius * math.cos(a * math.pi / 16), -0.115, -0.8 + radius * 0.75 * math.sin(a * math.pi / 16)) for a in range(17)]
        slab(outline, (0, -0.01, 0), colour, 0)
    # Each a little before the last: where two share a plane, black specks appear.
    for i, (x, z, radius) in enumerate(((0.5, -0.1, 0.2), (0.66, -0.22, 0.16), (0.36, -0.24, 0.15))):
        wall.disc(x, z, radius, 0.135 + i * 0.004, "#6fb944")
    for i, (x, z, radius) in enumerate(((-0.6, 0.5, 0.14), (-0.75, 0.46, 0.1), (-0.44, 0.46, 0.1))):
        tube(wall.point(x, z), wall.point(x, z, 0.135 + i * 0.004), radius, WHITE, finish=GLOWING)


def _curtains(cloth, trim):
    for side in (-1, 1):
        for i in range(5):
            top, foot = side * (1.34 - i * 0.19), side * (1.36 - i * 0.07)
            tube((top, -0.24, 1.1), (side * (1.3 - i * 0.08), -0.27, -0.15), 0.115, (cloth, darker(cloth, 0.93))[i % 2], tip=0.065)
            tube((side * (1.3 - i * 0.08), -0.27, -0.15), (foot, -0.24, -0.85), 0.065, (cloth, darker(cloth, 0.93))[i % 2], tip=0.1)
        tube((side * 0.93, -0.3, -0.15), (side * 1.42, -0.3, -0.1), 0.07, trim)
    for i in range(13):
        ball((-1.38 + i * 0.23, -0.33, 0.98), 0.15, (cloth, trim)[i % 2], tall=1.1)
    tube((-1.5, -0.3, 1.13), (1.5, -0.3, 1.13), 0.05, trim)


def _cord(length, colour=IRON):
    tube((0, 0, 0), (0, 0, -length), 0.018, colour)
    cylinder((0, 0, -0.07), 0.13, 0.07, colour, top=0.05)


@staged("renovation", **looks("lamp"))
def lamp(look):
    if look == 0:
        cylinder((0, 0, -0.07), 0.13, 0.07, "#8f8377", top=0.05)
        tube((0, 0, 0), (0.1, 0, -0.6), 0.016, IRON)
        tube((0.1, 0, -0.6), (0.02, 0, -1.15), 0.016, IRON)
        with leaning(0.02, -1.15, 16):
            lathe((0.02, 0, -1.62), [(0.62, 0), (0.5, 0.24), (0.12, 0.46)], "#9b8f82")
            slab([(0.1, -0.64, -1.64), (0.42, -0.48, -1.64), (0.24, -0.5, -1.36)], (0, -0.03, 0), NIGHT, 0)
            ball((0.02, 0, -1.66), 0.15, "#6c737a", finish=GLOSSY)
        cobweb(0.08, -0.35, 0.5, 1, 0)
    elif look == 1:
        _cord(0.75)
        for x, y in around(3, 0.75, start=0.4):
            tube((0, 0, -0.7), (x, y, -1.35), 0.016, IRON)
        ring((0, 0, -1.38), 0.78, 0.075, WOOD)
        for x, y in around(6, 0.78):
            tube((0, 0, -1.38), (x, y, -1.38), 0.035, "#b8743f")
            cylinder((x, y, -1.34), 0.1, 0.05, IRON)
            cylinder((x, y, -1.3), 0.06, 0.2, TRIM)
            ball((x, y, -1.03), 0.065, "#ffc94a", tall=1.6, finish=(0.6, 0.3, 1.2))
        cylinder((0, 0, -1.46), 0.16, 0.17, WOOD)
    elif look == 2:
        _cord(0.7, TRIM)
        for step in range(7):
            radius = 0.2 + 0.62 * math.sin((step + 0.6) * 0.24)
            cylinder((0, 0, -0.78 - step * 0.125), radius, 0.115, (WHITE, "#f0e2c8")[step % 2], top=radius - 0.07, bevel=0.03)
        ball((0, 0, -1.62), 0.24, "#ffe9a8", finish=(0.6, 0.3, 0.9))
        for i, (x, y) in enumerate(around(12, 0.84)):
            blossoms([(x, y, -1.55 - i % 2 * 0.1)], ((PINK, WHITE, GOLD)[i % 3],), 0.1)
    else:
        _cord(0.5, GOLD)
        tube((-0.75, 0, -0.5), (0.75, 0, -0.5), 0.045, GOLD, finish=METAL)
        for x, drop, size in ((-0.68, 0.2, 0.3), (0.68, 0.2, 0.3), (0, 0.42, 0.4)):
            tube((x, -0.02, -0.5), (x, -0.02, -0.5 - drop), 0.014, GOLD)
            z = -0.5 - drop - size
            ball((x, -0.02, z), size, ROYAL if x else "#f0604c", tall=0.86, finish=(0.5, 0.4, 0.35))
            for up in (0.8, -0.88):
                cylinder((x, -0.02, z + up * size - 0.02), size * 0.52, 0.06, GOLD, finish=METAL)
            ring((x, -0.02, z), size * 1.0, 0.02, GOLD)
            tube((x, -0.02, z - size * 0.9), (x, -0.02, z - size * 0.9 - 0.24), 0.05, GOLD, tip=0.07)


def _chair(look):
    """Looks to the right."""
    if look == 3:
        cloth, legs = ROYAL, GOLD
        for x in (-0.36, 0.36):
            for y in (-0.3, 0.3):
                cylinder((x, y, 0), 0.04, 0.2, legs, top=0.06, finish=METAL)
        box((-0.45, -0.42, 0.18), (0.95, 0.84, 0.34), cloth, 0.1)
        box((-0.34, -0.36, 0.48), (0.84, 0.72, 0.16), "#4fb3a8", 0.07)
        box((-0.58, -0.42, 0.2), (0.28, 0.84, 1.25), cloth, 0.13)
        tube((-0.44, -0.43, 1.42), (-0.44, 0.43, 1.42), 0.07, GOLD, finish=METAL)
        box((-0.35, -0.5, 0.45), (0.8, 0.2, 0.32), cloth, 0.09)
        tube((0.43, -0.5, 0.67), (0.43, -0.53, 0.67), 0.08, GOLD, finish=METAL)
        return
    frame, seat = ((WOOD, RED), (WHITE, MINT))[look - 1]
    for x in (-0.4, 0.34):
        for y in (-0.32, 0.32):
            tube((x * 1.08, y, 0), (x, y, 0.6), 0.05, frame)
    box((-0.45, -0.4, 0.56), (0.88, 0.8, 0.1), frame, 0.03)
    box((-0.4, -0.36, 0.64), (0.8, 0.72, 0.14), seat, 0.06)
    for y in (-0.34, 0.34):
        tube((-0.42, y, 0.6), (-0.58, y, 1.5), 0.05, frame)
    if look == 1:
        for z in (0.92, 1.14, 1.38):
            slab([(-0.47 - (z - 0.6) * 0.18, -0.36, z), (-0.47 - (z - 0.6) * 0.18, 0.36, z), (-0.5 - (z - 0.6) * 0.18, 0.36, z + 0.15),
                  (-0.5 - (z - 0.6) * 0.18, -0.36, z + 0.15)], (-0.05, 0, 0), "#b8743f", 0.015)
    else:
        ring((-0.52, 0, 1.2), 0.36, 0.05, frame, (0, math.pi / 2 - 0.2, 0))
        for y in (-0.2, 0, 0.2):
            tube((-0.46, y, 0.75), (-0.57, y, 1.5), 0.028, frame)
        blossoms([(-0.6, -0.3, 1.5), (-0.6, 0, 1.6)], (PINK, GOLD), 0.08)


@staged("renovation", finish={"shadow": (-270, 275)}, **looks("chair"))
def chair(look):
    if look:
        for x, turn in ((-2.0, -14), (2.0, 194)):
            with placed(x, 0, turn=turn, scale=1.28):
                _chair(look)
        return
    with placed(0, 0, scale=1.25):
        _broken_chairs("#a08c74", "#836f5a")


def _broken_chairs(old, dark):
    with placed(-1.75, 0), leaning(0, 0, -78), placed(0.3, 0, 0.1):
        for x, y, height in ((-0.4, -0.3, 0.6), (0.34, -0.3, 0.25), (-0.4, 0.3, 0.6), (0.34, 0.3, 0.6)):
            tube((x, y, 0.6 - height), (x, y, 0.6), 0.05, dark)
        box((-0.45, -0.38, 0.56), (0.88, 0.76, 0.1), old, 0.03)
        for y in (-0.3, 0.3):
            tube((-0.42, y, 0.6), (-0.5, y, 1.35), 0.05, dark)
        box((-0.52, -0.34, 1.05), (0.06, 0.68, 0.16), old, 0.02)
    with placed(1.75, 0, turn=10):
        for x, y in ((-0.35, -0.3), (0.35, -0.3), (0.3, 0.3)):
            tube((x, y, 0), (x * 0.9, y * 0.9, 0.6), 0.05, dark)
        with leaning(0.3, 0.6, -7):
            box((-0.45, -0.38, 0.56), (0.88, 0.76, 0.1), old, 0.03)
            box((-0.4, -0.34, 0.65), (0.8, 0.66, 0.1), "#a3766c", 0.05)
            for x, y in ((-0.1, -0.2), (0.15, 0.1)):
                ball((x, y, 0.75), 0.11, "#efe4cc", bumps=0.04)
            tube((0.42, -0.32, 0.6), (0.52, -0.32, 1.45), 0.05, dark)
            tube((0.42, 0.32, 0.6), (0.5, 0.32, 1.1), 0.05, dark)
            box((0.46, -0.36, 1.0), (0.05, 0.6, 0.16), old, 0.02)
    for x, y, turn in ((-0.9, -0.5, 20), (0.7, -0.6, -35)):
        with placed(x, y, 0.05, turn=turn):
            tube((-0.2, 0, 0), (0.2, 0, 0), 0.045, dark)


@staged("renovation", finish={"shadow": (-58, 66)}, **looks("plant"))
def plant(look):
    if look == 0:
        lathe((0, 0, 0), [(0.3, 0), (0.42, 0.55), (0.46, 0.6), (0.4, 0.6)], "#a3806a")
        slab([(0.1, -0.47, 0.62), (0.34, -0.4, 0.62), (0.18, -0.44, 0.28)], (0, -0.04, 0), NIGHT, 0)
        cylinder((0, 0, 0.5), 0.36, 0.06, "#6f5a48")
        tube((0, 0, 0.5), (-0.12, 0, 1.35), 0.045, "#8a7358", tip=0.03)
        for x, z, dx, dz in ((-0.05, 0.9, 0.42, 0.3), (-0.1, 1.2, -0.4, 0.2), (-0.12, 1.35, 0.2, 0.45), (-0.08, 1.05, -0.35, 0.05)):
            tube((x, 0, z), (x + dx, 0, z + dz), 0.025, "#8a7358", tip=0.012)
            ball((x + dx, -0.03, z + dz - 0.09), 0.085, "#b5914f", tall=1.5)
        for x, y in ((-0.5, -0.3), (0.45, -0.35), (0.62, -0.1)):
            ball((x, y, 0.03), 0.09, "#b5914f", tall=0.35)
        return
    pot = (("#e07a4f", TRIM), (WHITE, MINT), (ROYAL, GOLD))[look - 1]
    lathe((0, 0, 0), [(0.3, 0), (0.42, 0.5), (0.47, 0.52), (0.47, 0.64), (0.38, 0.64)], pot[0], finish=GLOSSY)
    cylinder((0, 0, 0.24), 0.385, 0.1, pot[1], top=0.4)
    cylinder((0, 0, 0.56), 0.38, 0.06, "#7a5438")
    if look == 1:
        for i, (x, y) in enumerate(around(9, 0.32)):
            height = 0.9 + i * 37 % 9 * 0.11
            tube((x * 0.3, y * 0.3, 0.6), (x * 1.3, y, 0.6 + height), 0.022, LEAF)
            for dx, dz in around(9, 0.14):
                ball((x * 1.3 + dx, y - 0.05, 0.6 + height + dz), 0.06, "#ffcb2e")
            ball((x * 1.3, y - 0.08, 0.6 + height), 0.105, "#7a4622")
            ball((x * 0.95, y - 0.05, 0.62 + height * 0.45), 0.17, ("#69b53c", "#7cc242")[i % 2], tall=0.5)
    elif look == 2:
        tube((0, 0, 0.55), (0, 0, 1.5), 0.05, "#b98a5a")
        for z, radius in ((1.02, 0.38), (1.62, 0.46), (2.12, 0.33)):
            ball((0, 0, z), radius, "#62b04a", tall=0.85, bumps=0.02)
            for i, (x, y) in enumerate(around(9, radius * 0.85, start=z)):
                if y < 0.25:
                    ball((x, y - 0.03, z + (0.14, -0.12, 0.02)[i % 3]), 0.07, (PINK, WHITE)[i % 2])
    else:
        for points in (((0, 0.55), (0.16, 1.0), (-0.08, 1.45), (0.1, 1.85)), ((0.02, 0.95), (0.42, 1.25)), ((-0.02, 1.3), (-0.45, 1.5))):
            for (ax, az), (bx, bz) in zip(points, points[1:]):
                tube((ax, 0, az), (bx, 0, bz), 0.06, "#7a4a35", tip=0.045)
        for x, z, radius in ((0.46, 1.42, 0.28), (-0.48, 1.66, 0.3), (0.08, 2.05, 0.38), (0.3, 1.86, 0.22), (-0.2, 1.9, 0.24)):
            ball((x, 0, z), radius, ("#ffb3cb", "#ff9dbb", "#ffc6d9")[int(radius * 100) % 3], tall=0.75, bumps=0.05)
        for x, z in ((-0.55, 1.25), (0.6, 1.0), (0.35, 0.8)):
            ball((x, -0.1, z), 0.035, PINK)


def _pot(colour, trim, finish=GLOSSY):
    lathe((0, 0, 0), [(0.16, 0), (0.2, 0.03), (0.3, 0.14), (0.32, 0.27), (0.25, 0.42), (0.15, 0.48)], colour, finish=finish)
    lathe((0, 0, 0.46), [(0.17, 0), (0.13, 0.07), (0.03, 0.11)], trim, finish=finish)
    ball((0, 0, 0.6), 0.045, trim, finish=finish)
    tube((0.26, 0, 0.16), (0.44, 0, 0.34), 0.07, colour, tip=0.045, finish=finish)
    tube((0.44, 0, 0.34), (0.5, 0, 0.46), 0.045, colour, tip=0.03, finish=finish)
    ring((-0.34, 0, 0.28), 0.14, 0.032, trim, UPRIGHT, finish=finish)


@staged("renovation", finish={"shadow": (-85, 90)}, **looks("teapot"))
def teapot(look):
    if look == 0:
        with placed(-0.1, 0), leaning(0, 0, -9):
            _pot("#8d9299", "#6f747b", (0.6, 0.4, 0))
            for x, z in ((0.1, 0.2), (-0.12, 0.32)):
                ball((x, -0.27, z), 0.06, "#75797f", tall=0.7)
        with placed(0.62, -0.05), leaning(0, 0, 70):
            teacup(0, 0, 0, "#cfc6b8", "#a99c8a", 1.1)
        for x in (-0.7, -0.55):
            slab([(x, -0.2, 0), (x + 0.16, -0.25, 0), (x + 0.06, -0.05, 0)], (0, 0, 0.03), "#cfc6b8", 0.005)
        return
    colour, trim = ((RED, TRIM), (WHITE, MINT), (GOLD, ROYAL))[look - 1]
    with placed(-0.18, 0.05, scale=1.25 if look < 3 else 1.1):
        if look == 3:
            cylinder((0, 0, 0), 0.24, 0.06, ROYAL)
            cylinder((0, 0, 0.05), 0.1, 0.16, GOLD, top=0.16, finish=METAL)
            with placed(0, 0, 0.2):
                _pot(GOLD, ROYAL, METAL)
        else:
            _pot(colour, trim)
            for x, z in ((-0.16, 0.15), (0.02, 0.28), (0.17, 0.15), (-0.12, 0.36)):
                y = -math.sqrt(max(0.02, 0.31 ** 2 - x * x)) + (0.02 if z < 0.3 else 0.05)
                ball((x, y, z), 0.04, trim if look == 1 else PINK, tall=0.9)
    teacup(0.55, -0.05, 0, colour if look < 3 else ROYAL, trim if look < 3 else GOLD, 1.15)
    with placed(-0.8, 0):
        cylinder((0, 0, 0), 0.08, 0.12, trim, top=0.05)
        cylinder((0, 0, 0.11), 0.24, 0.03, trim)
        for x, y in around(5, 0.13):
            ball((x, y, 0.19), 0.085, ("#f0b56a", "#f7a6bd", "#ffd76a")[look - 1], tall=0.8)
        ball((0, 0, 0.28), 0.08, (RED, PINK, "#b78be0")[look - 1])
