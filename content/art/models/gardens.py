# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Decorations for gardens and squares."""
import math

from architecture import Block, plot
from catalogue import model
from paints import BLUE, DARK_WOOD, GLOSSY, GLOWING, GOLD, IRON, LAWN, LEAF, PINK, RED, STONE, STRAW, TEAL, TRIM, WHITE, WOOD
from props import bush, fence, flag, parasol, tree
from scenery import MARBLE, well
from shapes import around, ball, box, cylinder, lathe, loft, placed, ring, slab, tube
from waterside import hull

SAND = "#f3dfa6"
PLANK = "#d8964f"
ORANGE = "#f58a2e"
UPRIGHT = (math.pi / 2, 0, 0)


def blossoms(points, colours, radius=0.06):
    """A leafy ball with a flower on it at each point."""
    for i, (x, y, z) in enumerate(points):
        ball((x, y, z), radius, ("#69b53c", "#7cc242")[i % 2])
        ball((x + radius * 0.35, y - radius * 0.5, z + radius * 0.5), radius * 0.62, colours[i % len(colours)])


def striped_cone(foot, radius, height, colours, stripes=12):
    """A tent's roof with a scalloped hem."""
    x, y, z = foot
    rim = [(x + dx, y + dy, z) for dx, dy in around(stripes, radius)] * 2
    for i in range(stripes):
        colour = colours[i % len(colours)]
        slab([(x, y, z + height), *rim[i:i + 2]], (0, 0, 0.03), colour, 0)
        ball([(a + b) / 2 for a, b in zip(*rim[i:i + 2])], radius * 2.2 / stripes, colour, tall=0.7)


def pumpkin(x, y, radius=0.09):
    for dx, dy in around(6, radius * 0.4):
        ball((x + dx, y + dy, radius * 0.75), radius * 0.66, ORANGE, tall=1.15)
    cylinder((x, y, radius * 1.3), 0.014, 0.06, LEAF)


@model(1, 1)
def topiary():
    pot = Block((0.33, 0.33, 0), (0.34, 0.34, 0.22), WHITE)
    pot.band(0.18, 0.05, TEAL)
    cylinder((0.5, 0.5, 0.2), 0.025, 0.7, WOOD)
    for z, radius, colour in ((0.43, 0.21, "#4fa845"), (0.74, 0.15, "#5fb54a"), (0.97, 0.1, "#72c250")):
        ball((0.5, 0.5, z), radius, colour, tall=0.85, bumps=0.012)


@model(1, 1)
def sunflowers():
    cylinder((0.5, 0.5, 0), 0.38, 0.04, "#a06c3c")
    for x, y, height in ((0.35, 0.65, 0.8), (0.68, 0.66, 0.6), (0.33, 0.33, 0.52), (0.64, 0.36, 0.36)):
        with placed(x, y, turn=45):
            tube((0, 0, 0), (0, 0, height), 0.016, LEAF)
            for side in (-1, 1):
                ball((side * 0.07, 0, height * (0.42 + side * 0.1)), 0.07, "#69b53c", tall=0.35)
            for dx, dz in around(11, 0.092):
                ball((dx, -0.03 + dz * 0.4, height + dz), 0.036, "#ffcb2e")
            ball((0, -0.03, height), 0.068, "#7a4622")


@model(1, 1)
def scarecrow():
    with placed(0.5, 0.5, turn=30):
        cylinder((0, 0, 0), 0.025, 0.5, WOOD)
        cylinder((0, 0, 0.24), 0.07, 0.1, STRAW, top=0.1)
        cylinder((0, 0, 0.32), 0.13, 0.3, BLUE, top=0.09)
        box((0.01, -0.125, 0.38), (0.07, 0.02, 0.07), GOLD, 0.005)
        for side in (-1, 1):
            tube((0, 0, 0.56), (side * 0.27, 0, 0.58), 0.05, RED)
            tube((side * 0.25, 0, 0.58), (side * 0.36, 0, 0.56), 0.02, STRAW, tip=0.05)
            ball((side * 0.04, -0.095, 0.73), 0.016, DARK_WOOD)
        ball((0, 0, 0.71), 0.105, "#f3dcb4")
        lathe((0, 0.02, 0.79), [(0.17, 0), (0.09, 0.03), (0.05, 0.16)], "#c98b50")
    pumpkin(0.76, 0.42)
    pumpkin(0.4, 0.24, 0.07)


@model(1, 1)
def birdhouse():
    cylinder((0.5, 0.5, 0), 0.03, 0.55, TRIM)
    box((0.32, 0.26, 0.52), (0.36, 0.4, 0.03), TRIM)
    house = Block((0.37, 0.38, 0.55), (0.26, 0.26, 0.24), "#8fd0e6")
    house.gable_roof(0.15, RED, ridge="y", rows=2, over=0.05)
    house.front.disc(0.5, 0.7, 0.055, 0.01, DARK_WOOD)
    ball((0.62, 0.29, 0.6), 0.05, GOLD)
    ball((0.6, 0.26, 0.66), 0.035, GOLD)
    bush(0.42, 0.38, WHITE)
    bush(0.63, 0.55, PINK, 0.1)


@model(1, 1)
def flower_cart():
    box((0.2, 0.32, 0.16), (0.58, 0.36, 0.17), TEAL)
    box((0.18, 0.3, 0.31), (0.62, 0.4, 0.035), TRIM)
    for y in (0.29, 0.71):
        ring((0.36, y, 0.15), 0.13, 0.022, TRIM, UPRIGHT)
        for dx, dz in around(3, 0.12):
            tube((0.36 - dx, y, 0.15 - dz), (0.36 + dx, y, 0.15 + dz), 0.011, TRIM)
    for y in (0.35, 0.65):
        tube((0.72, y, 0), (0.72, y, 0.2), 0.018, WOOD)
        tube((0.75, y, 0.25), (0.96, y, 0.32), 0.016, WOOD)
    blossoms([(0.28 + i * 0.14, 0.39 + j * 0.11, 0.38 + (j == 1) * 0.06) for i in range(4) for j in range(3)],
             (PINK, GOLD, WHITE, RED, "#b58af0"), 0.075)


def _snowman(x, y, scale=1):
    with placed(x, y, turn=35, scale=scale):
        for z, radius in ((0.17, 0.21), (0.44, 0.155), (0.66, 0.115)):
            ball((0, 0, z), radius, WHITE)
        ring((0, 0, 0.56), 0.1, 0.035, RED)
        box((0.04, -0.17, 0.38), (0.06, 0.04, 0.19), RED)
        tube((0, -0.1, 0.66), (0, -0.24, 0.65), 0.026, ORANGE, tip=0.004)
        cylinder((0, 0.01, 0.74), 0.095, 0.13, BLUE, top=0.07)
        for side in (-1, 1):
            ball((side * 0.045, -0.1, 0.7), 0.016, DARK_WOOD)
            tube((side * 0.12, 0, 0.47), (side * 0.33, 0, 0.6), 0.013, WOOD)


@model(1, 1)
def snowman():
    ball((0.5, 0.5, 0.01), 0.4, "#eef7ff", tall=0.08)
    _snowman(0.5, 0.5)


@model(2, 2)
def picnic():
    plot(2, 2, LAWN)
    tree(0.5, 1.5, 1.35, fruit=RED)
    for i in range(6):
        for j in range(5):
            colour = (WHITE, "#ffa89c", RED)[i % 2 + j % 2]
            box((0.65 + i * 0.17, 0.3 + j * 0.17, 0.03), (0.17, 0.17, 0.015), colour, 0)
    box((1.28, 0.85, 0.04), (0.3, 0.2, 0.15), PLANK, 0.035)
    ring((1.43, 0.95, 0.19), 0.12, 0.016, WOOD, UPRIGHT)
    for x, y, food in ((0.88, 0.52, "#e9a13b"), (1.38, 0.5, PINK)):
        cylinder((x, y, 0.045), 0.13, 0.015, WHITE)
        cylinder((x, y, 0.06), 0.09, 0.06, food)
    lathe((1.0, 0.92, 0.045), [(0.045, 0), (0.045, 0.13), (0.018, 0.18), (0.018, 0.25)], "#6fcf8a", finish=GLOSSY)
    for x, y, flowers in ((0.3, 0.35, GOLD), (1.65, 1.65, PINK), (1.3, 1.72, WHITE)):
        bush(x, y, flowers, 0.14)


@model(2, 2)
def playground():
    plot(2, 2, SAND)
    for x in (0.3, 0.68):
        for y in (1.3, 1.68):
            cylinder((x, y, 0), 0.03, 0.95, TRIM)
    Block((0.26, 1.26, 0.4), (0.46, 0.46, 0.07), PLANK).side.panel(1.3, 0.47, 0.38, 0.16, 0.01, BLUE)
    Block((0.27, 1.27, 0.92), (0.44, 0.44, 0.03), TRIM).hip_roof(0.3, RED, rows=3)
    chute = ((1.27, 0.45), (1.1, 0.42), (0.62, 0.09), (0.4, 0.07))
    for x, width, rise, colour in ((0.35, 0.28, 0.01, GOLD), (0.32, 0.04, 0.07, ORANGE), (0.62, 0.04, 0.07, ORANGE)):
        slab([(x, y, z + rise) for y, z in chute] + [(x, y, z - 0.04) for y, z in chute[::-1]], (width, 0, 0), colour)
    for x in (1.05, 1.8):
        for y in (1.25, 1.75):
            tube((x, y, 0), (x, 1.5, 0.8), 0.028, BLUE)
    tube((1.0, 1.5, 0.8), (1.85, 1.5, 0.8), 0.032, GOLD)
    for x in (1.3, 1.55):
        tube((x, 1.5, 0.8), (x, 1.36, 0.24), 0.009, IRON)
    box((1.27, 1.3, 0.21), (0.31, 0.12, 0.035), RED)
    cylinder((1.35, 0.55, 0), 0.08, 0.18, TEAL, top=0.03)
    slab([(0.95, 0.49, 0.3), (1.75, 0.49, 0.06), (1.75, 0.61, 0.06), (0.95, 0.61, 0.3)], (0, 0, 0.035), "#6cc551")
    for x, z in ((1.08, 0.29), (1.62, 0.13)):
        tube((x, 0.55, z), (x, 0.55, z + 0.12), 0.02, RED)
    ball((0.88, 0.25, 0.11), 0.08, PINK, finish=GLOSSY)


@model(2, 2)
def rose_arch():
    plot(2, 2, LAWN)
    for i in range(6):
        box((0.76, 0.14 + i * 0.29, 0.02), (0.48, 0.26, 0.03), MARBLE)
    for y, roses in ((0.55, (RED, PINK)), (1.45, (WHITE, PINK))):
        bow = [(1 + 0.42 * math.cos(i * math.pi / 8), y, 0.62 + 0.42 * math.sin(i * math.pi / 8)) for i in range(9)]
        for x in (0.58, 1.42):
            cylinder((x, y, 0), 0.04, 0.64, WHITE)
            bush(x + (x - 1) * 0.6, y, roses[0], 0.15)
        blossoms(bow + [(0.58, y - 0.03, 0.45), (1.44, y - 0.03, 0.42)], roses, 0.1)
    for x in (0.14, 1.86):
        fence((x, 0.14), (x, 1.86))


@model(2, 2)
def ice_cream():
    plot(2, 2)
    kiosk = Block((0.25, 0.95, 0.05), (0.95, 0.8, 0.75), "#bfeee0")
    kiosk.band(0.04, 0.14, PINK)
    kiosk.band(0.78, 0.08, TRIM, out=0.05)
    kiosk.front.panel(0.35, 0.36, 0.75, 0.3, 0.02, "#7a5548")
    kiosk.front.panel(0.3, 0.32, 0.85, 0.04, 0.16, TRIM)
    kiosk.front.awning(0.25, 0.8, 0.95, PINK, depth=0.16)
    kiosk.side.windows([1.2], 0.36, 0.3)
    cylinder((0.72, 1.35, 0.84), 0.08, 0.42, "#e9b060", top=0.22)
    for x, z, colour in ((-0.1, 1.35, "#ff9dbb"), (0.1, 1.35, "#9a6248"), (0, 1.55, "#fff3c8")):
        ball((0.72 + x, 1.35 + x, z), 0.17, colour, bumps=0.015)
    ball((0.72, 1.35, 1.75), 0.055, RED, finish=GLOSSY)
    parasol(1.55, 0.5, BLUE)
    bush(1.65, 1.6, WHITE, 0.15)
    bush(0.28, 0.3, PINK)


@model(2, 2)
def treehouse():
    plot(2, 2, LAWN)
    lathe((0.9, 1.1, 0), [(0.32, 0), (0.2, 0.14), (0.16, 0.7), (0.14, 1.6)], "#9a6840")
    for i, (x, y, z, radius) in enumerate(((0.7, 1.35, 1.85, 0.5), (0.35, 1.0, 1.5, 0.34), (1.2, 1.6, 1.55, 0.38),
                                           (0.85, 1.15, 2.1, 0.3), (0.45, 1.55, 1.4, 0.36))):
        ball((x, y, z), radius, ("#7cc242", "#69b53c", "#8ecf4c")[i % 3], bumps=0.07)
    box((0.55, 0.45, 0.68), (1.0, 0.95, 0.06), PLANK)
    hut = Block((0.72, 0.72, 0.74), (0.62, 0.55, 0.48), "#f6c667")
    hut.gable_roof(0.28, RED, ridge="y", rows=3)
    hut.front.door(0.92, TEAL, 0.2, 0.34, 0.74)
    hut.side.windows([0.9], 0.92, 0.2, 0.18)
    with placed(0, 0, 0.72):
        fence((1.15, 0.48), (1.52, 0.48), (1.52, 1.37), colour=TRIM)
    for x in (0.8, 1.04):
        tube((x, 0.2, 0), (x, 0.45, 0.76), 0.018, WOOD)
    for rung in range(1, 6):
        tube((0.8, 0.2 + rung * 0.04, rung * 0.122), (1.04, 0.2 + rung * 0.04, rung * 0.122), 0.014, TRIM)
    tube((1.5, 1.15, 0.7), (1.5, 1.15, 0.35), 0.01, STRAW)
    ring((1.5, 1.15, 0.27), 0.09, 0.035, IRON, (0, math.pi / 2, 0))
    bush(0.3, 0.35, GOLD)
    bush(1.7, 0.3, PINK)


def _spring(corners):
    blossoms([(1 + x, 1 + y, 0.93) for x, y in around(22, 0.76)], (PINK, WHITE), 0.075)
    for x, y in corners:
        tree(x, y, 0.5, ("#ffb3cb", "#ff9dbb"))


def _autumn(corners):
    tree(*corners[2], 0.75, ("#f5a93a", "#ee8a35"))
    for x, y in (*corners[:2], (1.5, 0.2), (0.5, 0.2), (1.8, 0.55)):
        pumpkin(x, y, 0.13 if (x, y) in corners else 0.09)


def _winter(corners):
    lathe((1, 1, 1.06), [(0.56, 0), (0.55, 0.05), (0.27, 0.26), (0.22, 0.28)], WHITE)
    for i, (x, y) in enumerate(around(18, 0.77)):
        ball((1 + x, 1 + y, 0.9), 0.04, (GOLD, RED, "#8fd6f2")[i % 3], finish=GLOWING)
    _snowman(*corners[1], 0.6)
    for x, y in corners[::2]:
        for tier in range(3):
            cylinder((x, y, 0.05 + tier * 0.14), 0.19 - tier * 0.045, 0.24, ("#3f9a58", "#48a85f", WHITE)[tier], 0.02)


def _summer(corners):
    for x, y in corners:
        bush(x, y, GOLD, 0.14)


@model(2, 2, pavilion=(LAWN, "#e0604a", _summer), pavilion_spring=("#c4e68a", "#ff9dbb", _spring),
       pavilion_autumn=("#e6c56a", "#e98a2b", _autumn), pavilion_winter=("#eef7ff", "#5b9fd8", _winter))
def pavilion(ground, roof, season):
    plot(2, 2, ground)
    for radius, height in ((0.76, 0.08), (0.68, 0.15)):
        cylinder((1, 1, 0), radius, height, MARBLE)
    for x, y in around(8, 0.58, start=0.39):
        cylinder((1 + x, 1 + y, 0.14), 0.04, 0.8, WHITE)
        cylinder((1 + x, 1 + y, 0.14), 0.06, 0.12, roof)
    cylinder((1, 1, 0.14), 0.04, 0.2, WOOD)
    cylinder((1, 1, 0.33), 0.2, 0.03, PLANK)
    for z, radius, height in ((0.92, 0.8, 0.4), (1.46, 0.38, 0.32)):
        tiers = ((1, 0), (1, 0.1), (0.62, 0.45), (0.06, 1.2))
        loft([[(1 + x, 1 + y, z + up * height) for x, y in around(8, radius * share, start=0.39)] for share, up in tiers], roof, crease=20)
    cylinder((1, 1, 1.2), 0.22, 0.28, TRIM)
    ball((1, 1, 1.88), 0.055, GOLD)
    season(((0.27, 0.27), (1.73, 0.27), (1.73, 1.73)))


def _sign(board, frame):
    """The board is where that of the plain name sign is, for the town's name."""
    Block((0.25, 0.46, 0.32), (1.5, 0.08, 0.55), frame).front.panel(0.35, 0.38, 1.3, 0.43, 0.015, board)


@model(2, 1)
def nameplate_stone():
    _sign(MARBLE, "#b9b4ae")
    box((0.2, 0.42, 0), (1.6, 0.2, 0.33), "#c9c2b4", 0.03)
    for x in (0.08, 1.7):
        for course in range(5):
            box((x, 0.42, course * 0.18), (0.22, 0.22, 0.175), (STONE, "#c9c2b4")[course % 2], 0.025)
        cylinder((x + 0.11, 0.53, 0.9), 0.06, 0.15, "#ffd45c", top=0.08, finish=GLOWING)
        cylinder((x + 0.11, 0.53, 1.05), 0.11, 0.08, IRON, top=0.015)
    for x in (0.55, 1.45):
        bush(x, 0.27, WHITE)


@model(2, 1)
def nameplate_flowers():
    _sign("#fff3f0", PINK)
    for x in (0.22, 1.78):
        cylinder((x, 0.5, 0), 0.05, 0.95, WHITE)
    bow = [(0.2 + i * 0.133, 0.5, 0.93 + 0.2 * math.sin(i * math.pi / 12)) for i in range(13)]
    blossoms(bow + [(x, 0.5, z) for x in (0.17, 1.83) for z in (0.3, 0.52, 0.74)], (RED, WHITE, PINK, GOLD), 0.085)
    box((0.3, 0.22, 0), (1.4, 0.22, 0.1), WHITE)
    blossoms([(0.4 + i * 0.15, 0.32, 0.13) for i in range(9)], (PINK, GOLD, "#b58af0"), 0.08)


@model(2, 1)
def nameplate_gold():
    _sign("#fff6d8", GOLD)
    box((0.08, 0.25, 0), (1.84, 0.5, 0.08), MARBLE)
    box((0.3, 0.44, 0.08), (1.4, 0.14, 0.25), "#7d5fc0")
    for x in (0.19, 1.81):
        lathe((x, 0.5, 0.08), [(0.12, 0), (0.12, 0.08), (0.075, 0.12), (0.07, 0.8), (0.11, 0.86)], MARBLE)
        ball((x, 0.5, 1.02), 0.1, GOLD, finish=GLOSSY)
    crown = ((-0.2, 0), (0.2, 0), (0.28, 0.26), (0.12, 0.14), (0, 0.32), (-0.12, 0.14), (-0.28, 0.26))
    slab([(1 + x, 0.46, 0.86 + z) for x, z in crown], (0, 0.08, 0), GOLD, finish=GLOSSY)
    for x, z in crown[2::2]:
        ball((1 + x, 0.5, 0.88 + z), 0.042, RED, finish=GLOSSY)


@model(1, 1)
def well_mended():
    cylinder((0.5, 0.5, 0), 0.45, 0.03, MARBLE)
    well()
    cylinder((0.6, 0.27, 0.25), 0.05, 0.1, BLUE, top=0.065)
    for x, y, flowers in ((0.22, 0.24, PINK), (0.82, 0.3, GOLD), (0.84, 0.7, WHITE)):
        bush(x, y, flowers, 0.1)


@model(2, 2)
def boat_mended():
    cylinder((1, 1, 0), 0.88, 0.025, SAND)
    with placed(1, 1, turn=-75):
        loft([hull(0.2, 0.55, 0), hull(0.34, 0.78, 0.3)], "#3f9fd0")
        loft([hull(0.36, 0.8, 0.27), hull(0.36, 0.8, 0.33)], WHITE)
        loft([hull(0.29, 0.7, 0.3), hull(0.29, 0.7, 0.335)], "#dca66c", 0)
        tube((0, 0, 0.3), (0, 0, 1.6), 0.028, WOOD)
        slab([(0, 0.04, 1.5), (0, 0.04, 0.58), (0, 0.72, 0.58)], (0.015, 0, 0), WHITE, 0)
        slab([(0, -0.04, 1.4), (0, -0.04, 0.58), (0, -0.66, 0.52)], (0.015, 0, 0), RED, 0)
        blossoms([(x, y / 10, 0.37) for x in (-0.12, 0.14) for y in (-5, -3, -1, 1, 3, 5)], (PINK, GOLD, WHITE), 0.08)
        ring((0.33, 0.1, 0.2), 0.08, 0.03, RED, (0, math.pi / 2, 0))
    flag(1, 1, 1.5, GOLD, 0.3)
    bush(0.45, 0.42, PINK, 0.14)
    bush(1.6, 1.45, WHITE, 0.12)
