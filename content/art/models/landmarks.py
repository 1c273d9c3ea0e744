# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""The grand decorations, which a rich town shows off."""
import math

from architecture import Block, plot
from catalogue import model
from gardens import PLANK, SAND, UPRIGHT, blossoms, striped_cone
from paints import BLUE, DARK_WOOD, GLASS, GLOSSY, GLOWING, GOLD, IRON, LAWN, METAL, PINK, RED, STRAW, TEAL, TRIM, WATER, WHITE, WOOD
from props import bush, fence, flag, lamp, rock, sack
from scenery import MARBLE
from shapes import around, ball, box, cylinder, lathe, loft, placed, ring, tube

VIOLET = "#9a6bd0"
BULB = "#fff3b8"
SPRAY = "#c8f0fc"
NAVY = "#3c5fa8"


def _pony(colour, saddle):
    tube((0, -0.09, 0), (0, 0.09, 0), 0.06, colour)
    tube((0, -0.08, 0), (0, -0.14, 0.15), 0.045, colour, tip=0.035)
    tube((0, -0.12, 0.16), (0, -0.23, 0.12), 0.042, colour, tip=0.028)
    ball((0, -0.08, 0.14), 0.04, saddle)
    ball((0, 0.01, 0.03), 0.064, saddle, tall=0.7)
    tube((0, 0.09, 0.02), (0, 0.18, -0.06), 0.025, saddle)
    for y in (-0.07, 0.07):
        tube((0, y, 0), (0, y * 2, -0.15), 0.024, colour)


@model(2, 2)
def carousel():
    cylinder((1, 1, 0), 0.92, 0.07, MARBLE)
    cylinder((1, 1, 0.07), 0.82, 0.1, TEAL)
    cylinder((1, 1, 0.16), 0.77, 0.02, "#f6d9a0")
    cylinder((1, 1, 0.16), 0.2, 0.95, "#ffb3cb")
    for i, (x, y) in enumerate(around(7, 0.62, start=-0.7)):
        cylinder((1 + x, 1 + y, 0.16), 0.016, 0.95, GOLD, finish=METAL)
        with placed(1 + x, 1 + y, 0.42 + i % 2 * 0.1, math.degrees(math.atan2(y, x)), 1.15):
            _pony((WHITE, "#e8b884")[i % 2], (RED, BLUE, VIOLET)[i % 3])
    cylinder((1, 1, 1.05), 0.8, 0.13, GOLD)
    for x, y in around(24, 0.8):
        ball((1 + x, 1 + y, 1.09), 0.028, BULB, finish=GLOWING)
    striped_cone((1, 1, 1.22), 0.84, 0.5, (RED, WHITE), 16)
    ball((1, 1, 1.75), 0.075, GOLD)
    flag(1, 1, 1.75, BLUE, 0.4)


@model(2, 2)
def balloon():
    plot(2, 2, LAWN)
    cylinder((1, 1, 0), 0.55, 0.06, PLANK)
    basket = Block((0.82, 0.82, 0.2), (0.36, 0.36, 0.26), "#c98b50")
    basket.band(0.43, 0.05, STRAW)
    for x, y in around(4, 1, start=math.pi / 4):
        tube((1 + x * 0.24, 1 + y * 0.24, 0.45), (1 + x * 0.2, 1 + y * 0.2, 0.92), 0.011, TRIM)
        tube((1 + x * 0.24, 1 + y * 0.24, 0.4), (1 + x * 0.95, 1 + y * 0.95, 0.05), 0.009, TRIM)
        cylinder((1 + x * 0.95, 1 + y * 0.95, 0), 0.03, 0.14, DARK_WOOD)
    ball((1, 1, 0.72), 0.055, "#ffb13b", tall=1.7, finish=GLOWING)
    profile = [(0.19, 0.88), (0.3, 1.06)] + [(0.72 * math.cos(a / 10), 1.8 + 0.7 * math.sin(a / 10)) for a in range(-7, 16, 2)]
    for gore in range(12):
        edge = [((gore + step / 4) * math.tau / 12, 1 + 0.04 * math.sin(step * math.pi / 4)) for step in range(5)]
        loft([[(1, 1, z)] + [(1 + radius * out * math.cos(a), 1 + radius * out * math.sin(a), z) for a, out in edge]
              for radius, z in profile], (RED, TRIM, GOLD, TRIM, BLUE, TRIM)[gore % 6], 0)
    ball((1, 1, 2.49), 0.1, RED, tall=0.4)
    sack(1.6, 0.9)
    bush(0.6, 0.22, PINK)
    bush(1.75, 1.3, GOLD)


@model(2, 2)
def lighthouse():
    cylinder((1, 1, 0), 0.9, 0.04, SAND)
    for i, (x, y) in enumerate(around(11, 0.72)):
        rock(1 + x, 1 + y, 0.12 + i % 3 * 0.035, "#c4beb6")
    cylinder((0.88, 1.12, 0), 0.52, 0.2, "#c9c2b4")
    for course in range(5):
        cylinder((0.88, 1.12, 0.2 + course * 0.34), 0.42 - course * 0.035, 0.34, (WHITE, "#3f86c8")[course % 2], 0.385 - course * 0.035, 0.004)
    with placed(0.88, 1.12, turn=45):
        for z, out in ((0.95, 0.345), (1.62, 0.275)):
            box((-0.05, -out, z), (0.1, 0.08, 0.17), GLASS, 0.03, GLOSSY)
    cylinder((0.88, 1.12, 1.88), 0.28, 0.08, RED, top=0.4)
    ring((0.88, 1.12, 2.1), 0.37, 0.014, TRIM)
    for x, y in around(12, 0.37):
        cylinder((0.88 + x, 1.12 + y, 1.95), 0.011, 0.15, TRIM)
    cylinder((0.88, 1.12, 1.96), 0.19, 0.32, "#ffdf70", finish=GLOWING)
    lathe((0.88, 1.12, 2.28), [(0.28, 0), (0.2, 0.13), (0.03, 0.26)], RED)
    ball((0.88, 1.12, 2.57), 0.045, GOLD)
    hut = Block((1.0, 0.5, 0.03), (0.6, 0.55, 0.46), TRIM)
    hut.gable_roof(0.26, RED, ridge="y", rows=3)
    hut.front.door(1.2, BLUE, 0.2, 0.32)
    hut.side.windows([0.68], 0.2, 0.2, 0.18)


@model(2, 2)
def captains_club():
    plot(2, 2, LAWN)
    cylinder((1, 1, 0), 0.82, 0.06, MARBLE)
    cylinder((1, 1, 0.04), 0.64, 0.72, TRIM, top=0.62)
    for z, height in ((0.04, 0.12), (0.34, 0.06)):
        cylinder((1, 1, z), 0.66, height, NAVY)
    lathe((1, 1, 0.74), [(0.8, 0), (0.8, 0.05), (0.5, 0.3), (0.3, 0.56)], NAVY)
    # The lantern room, with the telescope on its rail.
    cylinder((1, 1, 1.26), 0.42, 0.06, GOLD, finish=METAL)
    cylinder((1, 1, 1.3), 0.24, 0.3, "#fff0a8", finish=GLOWING)
    for x, y in around(8, 0.25):
        cylinder((1 + x, 1 + y, 1.3), 0.022, 0.3, TRIM)
    ring((1, 1, 1.45), 0.4, 0.014, GOLD, finish=METAL)
    for x, y in around(12, 0.4):
        cylinder((1 + x, 1 + y, 1.3), 0.01, 0.15, GOLD, finish=METAL)
    lathe((1, 1, 1.6), [(0.34, 0), (0.24, 0.14), (0.03, 0.3)], RED)
    flag(1, 1, 1.88, BLUE, 0.36)
    with placed(1, 1, 1.46, turn=-75):
        tube((0.3, 0, 0.03), (0.66, 0, 0.2), 0.05, GOLD, finish=METAL)
        tube((0.6, 0, 0.17), (0.7, 0, 0.22), 0.065, TRIM)
    with placed(1, 1, 0.06, turn=-45):
        box((0.55, -0.14, 0), (0.12, 0.28, 0.5), GOLD)
        box((0.59, -0.11, 0), (0.1, 0.22, 0.46), RED)
        box((0.62, -0.18, 0), (0.18, 0.36, 0.04), MARBLE)
    for turn in (-92, 2):
        with placed(1, 1, 0.47, turn=turn):
            ball((0.57, 0, 0), 0.12, GOLD, finish=METAL)
            ball((0.6, 0, 0), 0.1, "#bfeaf5", finish=GLOSSY)
    _anchor(0.5, 0.12)
    for x, y, flowers in ((0.26, 0.7, RED), (1.72, 1.6, WHITE), (1.74, 1.08, RED)):
        bush(x, y, flowers, 0.13)


def _anchor(x, y):
    with placed(x, y, 0.03, turn=-45):
        tube((0, 0, 0.05), (0, 0, 0.42), 0.026, IRON)
        tube((0, -0.1, 0.34), (0, 0.1, 0.34), 0.02, WOOD)
        ring((0, 0, 0.46), 0.045, 0.014, IRON, (0, math.pi / 2, 0))
        arc = [(0.17 * math.sin(a / 4), 0.2 - 0.17 * math.cos(a / 4)) for a in range(-5, 6)]
        for (ay, az), (by, bz) in zip(arc, arc[1:]):
            tube((0, ay, az), (0, by, bz), 0.024, IRON)


@model(3, 3)
def ferris_wheel():
    plot(3, 3)
    with placed(1.5, 1.5, turn=20):
        box((-1.0, -0.5, 0.05), (2, 1, 0.1), VIOLET)
        for y in (-0.3, 0.3):
            for x in (-0.75, 0.75):
                tube((x, y * 1.3, 0.1), (0, y, 1.75), 0.055, TEAL)
        tube((0, -0.38, 1.75), (0, 0.38, 1.75), 0.13, GOLD)
        for y in (-0.19, 0.19):
            ring((0, y, 1.75), 1.2, 0.035, WHITE, UPRIGHT)
            ring((0, y, 1.75), 0.7, 0.025, PINK, UPRIGHT)
            for x, z in around(10, 1.2, start=0.3):
                tube((0, y, 1.75), (x, y, 1.75 + z), 0.017, WHITE)
        for x, z in around(30, 1.2, start=0.3):
            ball((x, -0.225, 1.75 + z), 0.033, GOLD, finish=GLOWING)
        for i, (x, z) in enumerate(around(10, 1.2, start=0.3)):
            colour = (RED, GOLD, BLUE, "#6cc551", PINK)[i % 5]
            cylinder((x, 0, 1.65 + z), 0.18, 0.1, colour, top=0.03)
            cylinder((x, 0, 1.45 + z), 0.015, 0.22, TRIM)
            lathe((x, 0, 1.38 + z), [(0.1, 0), (0.16, 0.05), (0.17, 0.16)], colour)
    booth = Block((2.2, 0.3, 0.05), (0.42, 0.42, 0.45), TRIM)
    booth.hip_roof(0.26, RED, rows=3)
    booth.front.windows([2.3], 0.22, 0.22, 0.18)
    fence((0.15, 0.15), (1.3, 0.15))
    lamp(1.5, 0.2)
    for x, y, flowers in ((0.35, 0.4, PINK), (2.7, 1.1, GOLD), (2.7, 2.65, WHITE)):
        bush(x, y, flowers, 0.15)


def _turret(x, y, radius, height, roof, pennant=None):
    cylinder((x, y, 0), radius, height, "#fbeedb")
    cylinder((x, y, 0), radius + 0.02, 0.18, "#dcc9ae")
    cylinder((x, y, height - 0.14), radius, 0.14, "#ecd9bc", top=radius + 0.06)
    lathe((x, y, height), [(radius + 0.1, 0), (radius * 0.55, radius * 1.1), (0.015, radius * 2.6)], roof)
    with placed(x, y, turn=45):
        box((-0.045, -radius - 0.008, height - 0.44), (0.09, 0.06, 0.2), "#5b78a8", 0.03)
    if pennant:
        flag(x, y, height + radius * 2.4, pennant, 0.35)


@model(3, 3)
def castle():
    roof = "#5b8fd8"
    plot(3, 3, LAWN)
    walls = Block((0.5, 0.6, 0), (1.95, 1.9, 0.7), "#f3e3ca")
    for i in range(7):
        box((0.66 + i * 0.25, 0.58, 0.68), (0.14, 0.1, 0.14), "#fbeedb")
        box((2.37, 0.74 + i * 0.25, 0.68), (0.1, 0.14, 0.14), "#fbeedb")
    for along in (1.15, 1.75):
        walls.side.panel(along, 0.25, 0.2, 0.4, 0.02, RED)
        walls.side.disc(along + 0.1, 0.47, 0.055, 0.03, GOLD)
    keep = Block((0.9, 1.15, 0.7), (1.15, 0.95, 0.8), "#fbeedb")
    keep.hip_roof(0.55, roof)
    keep.front.windows([1.05, 1.37, 1.7], 1.0, 0.18, 0.3)
    keep.side.windows([1.33, 1.72], 1.0, 0.18, 0.3)
    gate = Block((1.12, 0.45, 0), (0.72, 0.3, 0.88), "#fbeedb")
    gate.hip_roof(0.24, roof, rows=3)
    gate.front.panel(1.28, 0.03, 0.4, 0.4, 0.02, "#a5613a")
    gate.front.disc(1.48, 0.43, 0.2, 0.018, "#a5613a")
    box((1.25, 0.1, 0.02), (0.46, 0.36, 0.03), SAND)
    for x, y, height in ((0.5, 0.6, 1.1), (2.45, 0.6, 1.1), (2.45, 2.5, 1.2), (0.5, 2.5, 1.2)):
        _turret(x, y, 0.25, height, roof, GOLD if x + y > 4 or x + y < 2 else None)
    _turret(1.2, 1.95, 0.27, 2.25, "#e8748f", RED)
    for x, y, flowers in ((1.0, 0.28, PINK), (1.95, 0.28, PINK), (2.72, 1.25, WHITE), (2.72, 1.85, GOLD)):
        bush(x, y, flowers)


def _jet(start, end, rise, radius=0.02):
    """Water in an arc between two places, each (distance from the middle, height), along +x."""
    arc = [(start[0] + (end[0] - start[0]) * i / 7, 0, start[1] + (end[1] - start[1]) * i / 7 + rise * i * (7 - i) / 12) for i in range(8)]
    for here, there in zip(arc, arc[1:]):
        tube(here, there, radius, SPRAY, finish=GLOSSY)
    ball(arc[-1], radius * 3, WHITE, tall=0.5)


@model(3, 3)
def grand_fountain():
    plot(3, 3)
    with placed(1.5, 1.5, 0.05):
        lathe((0, 0, 0), [(1.2, 0), (1.2, 0.06), (1.12, 0.06), (1.14, 0.24), (1.0, 0.24), (1.0, 0.1)], MARBLE, 0.015, crease=40)
        cylinder((0, 0, 0.1), 1.01, 0.08, "#55c2ea", finish=GLOSSY)
        for z, radius in ((0.15, 0.6), (0.66, 0.34)):
            lathe((0, 0, z), [(radius * 0.45, 0), (radius * 0.22, 0.12), (radius * 0.25, 0.32), (radius * 0.8, 0.42), (radius, 0.52)], MARBLE)
            ring((0, 0, z + 0.52), radius, 0.03, GOLD, finish=METAL)
            cylinder((0, 0, z + 0.5), radius - 0.02, 0.03, WATER, finish=GLOSSY)
        lathe((0, 0, 1.18), [(0.1, 0), (0.04, 0.1), (0.11, 0.24), (0.03, 0.4)], GOLD, finish=METAL)
        ball((0, 0, 1.68), 0.06, SPRAY, tall=2.2, finish=GLOSSY)
        for i in range(8):
            with placed(0, 0, turn=i * 45 + 22):
                _jet((0.6, 0.68), (0.88, 0.19), 0.2)
                if i % 2:
                    _jet((0.02, 1.6), (0.47, 0.7), 0.55, 0.016)
    for x, y in around(4, 1.62, start=math.pi / 4):
        lathe((1.5 + x, 1.5 + y, 0.05), [(0.12, 0), (0.07, 0.08), (0.18, 0.24)], MARBLE)
        blossoms([(1.5 + x + dx, 1.5 + y + dy, 0.34) for dx, dy in around(5, 0.1)], (PINK, RED), 0.08)
