# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""The houses that make goods. Each has an outline of its own, so that it is known from afar."""
import math

from architecture import Block, chimney, plot, signboard, smoke_from
from catalogue import model
from paints import (BLUE, DARK_WOOD, EARTH, GLOSSY, GLOWING, GOLD, IRON, LAWN, METAL, PINK, RED, STEEL, STRAW, TEAL,
                    TRIM, WHITE, WOOD)
from props import barrel, bush, crate, flag, hay_roll, parasol, sack
from shapes import around, ball, box, cylinder, lathe, ring, tube


def _icing():
    """Gingerbread: sugar along the eaves, sweets on the roof, and a candy cane beside the door."""
    for y in (0.5, 0.8, 1.1, 1.4, 1.7):
        for x, drop in ((0.13, 0.95), (1.37, 0.95)):
            ball((x, y, drop), 0.075, WHITE, tall=1.3)
    for index, (x, z) in enumerate(((0.3, 1.12), (0.52, 1.4), (0.98, 1.4), (1.2, 1.12))):
        for step, y in enumerate((0.62, 1.0, 1.38)):
            ball((x, y, z + 0.07), 0.07, (RED, GOLD, "#6cc551", BLUE)[(index + step) % 4], finish=GLOSSY)
    for ring_up in range(6):
        cylinder((0.12, 0.3, 0.05 + ring_up * 0.11), 0.045, 0.11, (RED, WHITE)[ring_up % 2], finish=GLOSSY)
    ball((0.12, 0.3, 0.74), 0.08, RED, finish=GLOSSY)


def _roses():
    for x, y in ((1.42, 0.2), (0.1, 0.3)):
        bush(x, y, PINK, 0.15)
    for flower in range(12):
        ball((1.39, 0.42 + flower * 0.12, 0.93), 0.06, (PINK, WHITE, "#e8506f")[flower % 3])


@model(2, 2, bakery=("#ffd9b0", "#d9a273", "#f2a03f", "#ef5b50"),
       bakery_rose=("#fff0f2", "#f4a6bd", "#f07fa2", "#f07fa2", _roses),
       bakery_gingerbread=("#c98546", "#fff6ea", "#a35c2c", RED, _icing))
def bakery(wall, trim, roof, sign, decorate=None):
    plot(2, 2)
    house = Block((0.2, 0.45, 0.05), (1.1, 1.3, 0.95), wall)
    house.band(0.04, 0.16, trim)
    house.gable_roof(0.68, roof, ridge="y")
    house.front.windows([0.3], 0.28, 0.5, 0.34)
    house.front.door(0.92, "#c96a3d", height=0.54)
    house.front.awning(0.18, 0.88, 1.14, sign, stripes=7)
    signboard(0.75, 0.25, 1.3, sign, radius=0.27, post=0.1)
    box((0.26, 0.16, 0.05), (0.55, 0.18, 0.14), WOOD)
    for x in (0.36, 0.53, 0.7):
        ball((x, 0.25, 0.22), 0.07, "#e8a04f", tall=0.75)
    # The brick oven leans on the side wall.
    lathe((1.48, 1.1, 0.05), [(0.4, 0), (0.4, 0.35), (0.35, 0.55), (0.22, 0.72), (0.05, 0.78)], "#dc7a58")
    mouth = Block((1.7, 0.92, 0.05), (0.2, 0.36, 0.42), "#c4623f")
    mouth.side.panel(0.99, 0.16, 0.22, 0.2, 0.01, "#ff9a2a", GLOWING)
    chimney(1.42, 1.1, 0.75, 0.85)
    sack(1.5, 0.45)
    sack(1.72, 0.52)
    if decorate:
        decorate()


def _churn(x, y):
    lathe((x, y, 0.05), [(0.08, 0), (0.08, 0.17), (0.045, 0.23), (0.06, 0.27)], "#dfe6ee", finish=METAL)


@model(2, 2)
def dairy():
    plot(2, 2)
    house = Block((0.2, 0.5, 0.05), (1.15, 1.25, 0.72), WHITE)
    house.band(0.04, 0.16, "#7fb8d8")
    house.gable_roof(0.62, "#4f9fd0", ridge="y", rows=3, knee=(0.35, 0.42))
    house.front.door(0.34, BLUE)
    house.front.windows([0.82], 0.3, 0.38)
    signboard(0.775, 0.3, 1.02, "#4f9fd0", radius=0.24, post=0.1)
    # The tank is a milk bottle.
    bottle = [(0.28, 0), (0.3, 0.06), (0.3, 0.95), (0.25, 1.12), (0.15, 1.32), (0.15, 1.5)]
    lathe((1.6, 1.4, 0.05), bottle, WHITE, finish=GLOSSY)
    cylinder((1.6, 1.4, 0.45), 0.308, 0.34, "#6fc8e8")
    cylinder((1.6, 1.4, 1.52), 0.18, 0.1, RED)
    tube((1.6, 1.2, 0.3), (1.6, 0.85, 0.3), 0.035, STEEL)
    for x, y in ((1.6, 0.82), (1.78, 0.6), (1.55, 0.55)):
        _churn(x, y)
    for z in (0.05, 0.15):
        cylinder((1.3 - z / 4, 0.26, z), 0.14, 0.1, GOLD, bevel=0.03)


@model(2, 2)
def snack_bar():
    plot(2, 2)
    cylinder((0.9, 1.1, 0.05), 0.62, 0.36, "#f2a0b8")
    cylinder((0.9, 1.1, 0.4), 0.7, 0.05, TRIM)
    cylinder((0.9, 1.1, 0.42), 0.5, 0.45, "#9fe0f5", finish=GLOSSY)
    for x, y in around(8, 0.57):
        cylinder((0.9 + x, 1.1 + y, 0.42), 0.03, 0.45, TRIM)
    cylinder((0.9, 1.1, 0.85), 0.78, 0.2, "#e8608c", top=0.45)
    for i, (x, y) in enumerate(around(20, 0.75)):
        ball((0.9 + x, 1.1 + y, 0.84), 0.085, (TRIM, "#e8608c")[i % 2], tall=0.7)
    # A tub of popcorn on the roof.
    cylinder((0.9, 1.1, 1.0), 0.26, 0.58, WHITE, top=0.36)
    for x, y in around(8):
        tube((0.9 + x * 0.225, 1.1 + y * 0.225, 1.02), (0.9 + x * 0.315, 1.1 + y * 0.315, 1.58), 0.052, RED, tip=0.066)
    for count, radius, z in ((9, 0.27, 1.62), (5, 0.15, 1.74), (1, 0, 1.83)):
        for i, (x, y) in enumerate(around(count, radius)):
            ball((0.9 + x, 1.1 + y, z), 0.11, ("#fff0c0", "#ffe08a")[i % 2], bumps=0.06)
    parasol(1.6, 0.38, GOLD)
    bush(0.28, 0.28, PINK)
    bush(1.76, 1.7, WHITE)


@model(2, 2)
def feed_mill():
    plot(2, 2, EARTH)
    tower = Block((0.25, 0.95, 0.03), (0.75, 0.8, 1.5), "#f6ecc8")
    tower.band(0.9, 0.05, WOOD)
    tower.gable_roof(0.36, "#6aae4a", ridge="y", rows=4)
    shed = Block((0.22, 0.35, 0.03), (0.9, 0.62, 0.6), "#e8c88c")
    shed.gable_roof(0.26, "#6aae4a", rows=3)
    shed.front.gate(0.38, "#d95c4a", 0.56, 0.46)
    signboard(0.625, 0.78, 1.32, "#6aae4a", radius=0.24, post=0.1)
    smoke_from(0.625, 1.5, 1.95)
    for x, y in around(4, 0.3, start=math.pi / 4):
        tube((1.48 + x, 1.25 + y, 0), (1.48 + x, 1.25 + y, 0.75), 0.028, IRON)
    lathe((1.48, 1.25, 0.35), [(0.06, 0), (0.35, 0.32), (0.35, 0.95)], "#dfe6ee", finish=METAL, crease=30)
    cylinder((1.48, 1.25, 0.88), 0.358, 0.14, GOLD)
    cylinder((1.48, 1.25, 1.3), 0.39, 0.22, "#6aae4a", top=0.05)
    tube((1.0, 1.3, 1.62), (1.45, 1.25, 1.48), 0.05, STEEL)
    cylinder((1.48, 1.25, 0.03), 0.2, 0.2, STRAW, top=0.03)
    hay_roll(1.72, 0.3)
    sack(1.35, 0.35)
    sack(1.42, 0.58)


@model(2, 2)
def kitchen():
    plot(2, 2)
    house = Block((0.22, 0.8, 0.05), (1.5, 0.98, 0.85), "#ffe3b0")
    house.band(0.04, 0.2, "#e2674a")
    house.flat_roof("#e8a070")
    house.front.door(0.34, TEAL)
    house.front.windows([0.8, 1.28], 0.38, 0.32)
    house.side.windows([1.1], 0.38, 0.38, flowers=RED)
    house.front.awning(0.72, 0.85, 0.98, "#5fae5a", depth=0.18)
    # A pot steams on the roof.
    lathe((1.05, 1.3, 0.95), [(0.3, 0), (0.4, 0.08), (0.42, 0.5)], "#e2553f", finish=GLOSSY)
    lathe((1.05, 1.3, 1.45), [(0.45, 0), (0.45, 0.04), (0.3, 0.14), (0.04, 0.18)], TRIM, finish=GLOSSY)
    ball((1.05, 1.3, 1.67), 0.065, DARK_WOOD)
    for side in (-1, 1):
        ring((1.05 + side * 0.33, 1.3 + side * 0.33, 1.33), 0.09, 0.028, IRON)
    smoke_from(1.05, 1.3, 1.7)
    signboard(0.45, 0.72, 1.3, "#5fae5a", radius=0.22, post=0.3)
    for x, vegetable in ((0.85, RED), (1.2, "#f58a2e"), (1.55, "#9bd65a")):
        box((x, 0.22, 0.05), (0.28, 0.28, 0.1), "#c98b50")
        for dx, dy in around(4, 0.075, start=0.8):
            ball((x + 0.14 + dx, 0.36 + dy, 0.18), 0.055, vegetable)
    barrel(0.3, 0.3)


def _spool(x, y, z, radius, thread):
    cylinder((x, y, z), radius * 0.8, radius * 2, thread)
    for end in (0, radius * 2):
        cylinder((x, y, z + end), radius, radius * 0.25, "#f0cb8e")


@model(2, 2)
def tailor():
    plot(2, 2)
    house = Block((0.22, 0.62, 0.05), (1.1, 1.12, 1.3), "#fbe6e0")
    house.band(0.72, 0.06, "#a86bb0")
    house.hip_roof(0.5, "#a86bb0")
    house.front.door(0.32, "#8a5aa8", height=0.5)
    house.front.windows([0.74], 0.22, 0.36, 0.36)
    house.front.awning(0.66, 0.72, 0.52, "#a86bb0", stripes=4, depth=0.16)
    house.side.windows([1.35], 0.92, 0.24, flowers=PINK)
    signboard(0.68, 0.44, 1.1, GOLD, radius=0.24, post=0.1)
    # The corner tower is a spool of thread, with a needle in it.
    cylinder((1.45, 0.85, 0.05), 0.38, 0.1, "#f0cb8e")
    for turn in range(11):
        ring((1.45, 0.85, 0.2 + turn * 0.085), 0.27, 0.05, ("#4fc0b8", "#45b0aa")[turn % 2])
    cylinder((1.45, 0.85, 1.08), 0.38, 0.1, "#f0cb8e")
    tube((1.45, 0.85, 1.1), (1.58, 0.95, 1.75), 0.012, "#dfe6ee", tip=0.03, finish=METAL)
    ring((1.595, 0.96, 1.82), 0.06, 0.02, "#dfe6ee", tilt=(math.pi / 2, 0, math.pi / 4), finish=METAL)
    _spool(1.3, 0.25, 0.05, 0.09, PINK)
    _spool(1.7, 0.3, 0.05, 0.11, GOLD)
    bush(1.7, 1.6, PINK, 0.14)


@model(2, 2)
def weaving_mill():
    plot(2, 2)
    hall = Block((0.2, 0.85, 0.05), (1.6, 0.95, 0.85), "#fdeccd")
    hall.band(0.04, 0.16, "#c9715a")
    hall.gable_roof(0.5, TEAL)
    hall.front.door(0.36, TEAL, height=0.5)
    hall.front.windows([0.85, 1.3], 0.36, 0.3, 0.32)
    hall.side.windows([1.15], 0.36, 0.32, flowers=PINK)
    signboard(0.6, 0.72, 1.12, RED, radius=0.25, post=0.12)
    chimney(1.45, 1.4, 1.1, 0.6)
    # Dyed lengths dry on a rack, beside their vat.
    for x in (0.85, 1.87):
        cylinder((x, 0.3, 0.05), 0.028, 0.68, WOOD)
    tube((0.8, 0.3, 0.7), (1.92, 0.3, 0.7), 0.022, WOOD)
    for i, dye in enumerate((RED, GOLD, BLUE)):
        drop = 0.5 - 0.07 * (i % 2)
        box((0.92 + i * 0.305, 0.27, 0.73 - drop), (0.27, 0.06, drop), dye)
        box((0.92 + i * 0.305, 0.262, 0.79 - drop), (0.27, 0.076, 0.045), WHITE, 0.005)
    cylinder((0.3, 0.3, 0.05), 0.17, 0.2, WOOD, top=0.19)
    cylinder((0.3, 0.3, 0.24), 0.16, 0.016, "#a86bb0", finish=GLOSSY)


@model(3, 2, toy_workshop=("#fff0d8", "#8a6fc0"), toy_workshop_circus=("#fff6ea", RED, True))
def toy_workshop(wall, roof, is_circus=False):
    plot(3, 2, LAWN)
    hall = Block((0.75, 0.6, 0.03), (1.5, 1.15, 0.95), wall)
    hall.band(0.03, 0.16, roof)
    hall.gable_roof(0.55, roof)
    hall.front.gate(1.2, GOLD, 0.6)
    hall.front.windows([0.85, 1.92], 0.4, 0.22)
    signboard(1.5, 0.38, 1.15, RED, radius=0.28, post=0.1)
    chimney(1.9, 1.3, 1.2, 0.6, BLUE)
    # Towers of building blocks.
    for x, y, colours, cap in ((0.2, 0.55, (RED, GOLD, "#6cc551"), BLUE), (2.25, 0.7, (BLUE, PINK), RED)):
        for storey, colour in enumerate(colours):
            block = Block((x + storey % 2 * 0.03, y, 0.03 + storey * 0.52), (0.53, 0.53, 0.52), colour)
            block.front.disc(x + 0.28, 0.3 + storey * 0.52, 0.14, 0.02, WHITE)
            block.side.panel(y + 0.14, 0.17 + storey * 0.52, 0.25, 0.25, 0.02, WHITE)
        cylinder((x + 0.28, y + 0.27, 0.03 + len(colours) * 0.52), 0.33, 0.5, cap, top=0.02)
    ball((2.6, 0.3, 0.17), 0.14, RED, finish=GLOSSY)
    crate(0.75, 0.2, 0.03, colour=BLUE)
    crate(2.05, 0.2, 0.03, colour=GOLD)
    if is_circus:
        _big_top(1.5, 1.17, 1.1)


def _big_top(x, y, z):
    """A striped tent on the roof, with balls round its edge."""
    for tier, radius in enumerate((0.72, 0.57, 0.42, 0.27, 0.12)):
        cylinder((x, y, z + tier * 0.17), radius, 0.17, (RED, WHITE)[tier % 2], top=radius - 0.11)
    for index, (along, across) in enumerate(around(14, 0.72)):
        ball((x + along, y + across, z), 0.055, (GOLD, BLUE, "#6cc551")[index % 3], finish=GLOSSY)
    flag(x, y, z + 0.82, GOLD)
