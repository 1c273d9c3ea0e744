# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Farm buildings and the yards of the animals."""
import math

import animals
from architecture import Block, plot
from catalogue import model
from paints import BLUE, DARK_WOOD, EARTH, GLOSSY, GOLD, LAWN, LEAF, PINK, STONE, TEAL, TRIM, WHITE, WOOD
from props import barrel, bush, hay_roll, pen, rock, sack, tree, trough
from shapes import ball, box, cylinder, placed, slab, tube


@model(2, 2)
def barn():
    plot(2, 2, EARTH)
    house = Block((0.25, 0.35, 0.02), (1.5, 1.25, 0.85), "#d6493c")
    house.gable_roof(0.68, "#8b6a5c", ridge="y", rows=3, knee=(0.42, 0.45), over=0.1)
    front = house.front
    for along in (0.24, 1.7):
        front.panel(along, 0.02, 0.06, 0.85, 0.04, TRIM)
    front.panel(0.66, 0.05, 0.68, 0.62, 0.04, TRIM)
    front.panel(0.7, 0.05, 0.6, 0.58, 0.055, "#b5382e")
    for start, end in ((0.72, 1.28), (1.28, 0.72), (1, 1)):
        tube(front.point(start, 0.07, 0.065), front.point(end, 0.61, 0.065), 0.018, TRIM)
    front.panel(0.84, 0.98, 0.32, 0.3, 0.04, TRIM)
    front.panel(0.88, 1.02, 0.24, 0.22, 0.055, DARK_WOOD)
    house.side.windows([0.55, 1.1], 0.36, 0.26, 0.26)
    hay_roll(1.72, 0.1)
    hay_roll(1.49, 0.09)
    cylinder((0.28, 1.7, 0), 0.2, 1.65, "#e9e4da")
    ball((0.28, 1.7, 1.65), 0.2, "#c9553f", tall=0.7)


def _sails(angle):
    for arm in range(4):
        turn = math.radians(angle + 90 * arm)

        def point(out, across, y):
            return (1 + out * math.cos(turn) - across * math.sin(turn), y,
                    1.5 + out * math.sin(turn) + across * math.cos(turn))

        tube(point(0, 0, 0.42), point(0.95, 0, 0.42), 0.02, WOOD)
        corners = ((0.2, 0), (0.95, 0), (0.95, 0.22), (0.2, 0.22))
        slab([point(*corner, 0.41) for corner in corners], (0, -0.02, 0), WHITE, 0.006)
        for out in (0.38, 0.57, 0.76):
            tube(point(out, 0, 0.385), point(out, 0.22, 0.385), 0.008, WOOD)


@model(2, 2, mill=(20,), mill_tower=(None,))
def mill(sail_angle):
    plot(2, 2, LAWN)
    cylinder((1, 1, 0), 0.62, 0.12, STONE)
    cylinder((1, 1, 0.1), 0.55, 1.35, "#fff0d8", top=0.38)
    cylinder((1, 1, 0.1), 0.56, 0.3, "#e0b98c", top=0.52)
    cylinder((1, 1, 1.42), 0.47, 0.06, WOOD)
    cylinder((1, 1, 1.47), 0.45, 0.5, "#ea6a45", top=0.04)
    tube((1, 1, 1.5), (1, 0.38, 1.5), 0.05, WOOD)
    box((0.84, 0.43, 0.05), (0.32, 0.14, 0.5), TRIM)
    box((0.87, 0.415, 0.05), (0.26, 0.1, 0.46), WOOD)
    for x, y in ((1.5, 0.3), (1.7, 0.44), (1.66, 0.24)):
        sack(x, y)
    bush(0.35, 0.4, WHITE)
    if sail_angle is not None:
        _sails(sail_angle)


@model(2, 2, **{f"mill_sails_{frame}": (frame * 11.25,) for frame in range(8)})
def mill_sails(angle):
    """A quarter turn in eight frames, to be drawn over `mill_tower`."""
    _sails(angle)


@model(2, 2, coop=(True,), coop_empty=(False,))
def coop(has_hens):
    plot(2, 2, "#cfe08a")
    pen()
    house = Block((0.9, 1.0, 0.16), (0.8, 0.7, 0.5), "#f6c667")
    house.gable_roof(0.38, BLUE, ridge="y", rows=4)
    for x, y in ((0.92, 1.02), (1.6, 1.02), (1.6, 1.6)):
        box((x, y, 0), (0.06, 0.06, 0.2), WOOD)
    house.front.panel(1.18, 0.2, 0.24, 0.3, 0.03, TRIM)
    house.front.panel(1.21, 0.2, 0.18, 0.27, 0.04, DARK_WOOD)
    house.side.windows([1.2], 0.32, 0.24, 0.2)
    slab([(1.2, 0.62, 0.02), (1.4, 0.62, 0.02), (1.4, 1, 0.2), (1.2, 1, 0.2)], (0, 0, 0.03), WOOD)
    trough(0.35, 1.5)
    for i, (x, y) in enumerate(((0.45, 0.5), (0.85, 0.42), (1.55, 0.45), (0.45, 1.1)) if has_hens else ()):
        with placed(x, y, 0.03, turn=i * 75, scale=1.15):
            animals.hen()


@model(2, 2, sheepfold=(True,), sheepfold_empty=(False,))
def sheepfold(has_sheep):
    """A round hut of stone and an open shelter, within a dry wall."""
    plot(2, 2, LAWN)
    for i in range(10):
        along = 0.14 + i * 0.19
        for x, y in ((along, 0.14), (along, 1.86), (0.14, along), (1.86, along)):
            rock(x, y, 0.105, ("#d6cfc2", "#c4bdb0")[i % 2], tall=1.2)
    cylinder((0.62, 1.42, 0.02), 0.38, 0.52, "#efe4cf")
    cylinder((0.62, 1.42, 0.02), 0.395, 0.14, "#c9c2b4")
    for tier in range(3):
        cylinder((0.62, 1.42, 0.52 + tier * 0.16), 0.5 - tier * 0.15, 0.2, ("#5fae5a", "#58a253")[tier % 2], 0.33 - tier * 0.15)
    with placed(0.62, 1.42, turn=25):
        box((-0.14, -0.41, 0.03), (0.28, 0.1, 0.41), TRIM, 0.04)
        box((-0.11, -0.42, 0.03), (0.22, 0.1, 0.37), DARK_WOOD, 0.04)
    for x, y, height in ((1.1, 1.3, 0.44), (1.7, 1.3, 0.44), (1.7, 1.74, 0.58)):
        cylinder((x, y, 0), 0.028, height, WOOD)
    slab([(1.0, 1.24, 0.42), (1.78, 1.24, 0.42), (1.78, 1.8, 0.6), (1.0, 1.8, 0.6)], (0, 0, 0.06), "#efb94a", 0.025)
    hay_roll(1.55, 1.35)
    trough(1.3, 1.08)
    for x, y, turn in ((0.6, 0.62, 15), (1.35, 0.6, 100)) if has_sheep else ():
        with placed(x, y, 0.03, turn):
            animals.sheep()


@model(2, 2, cowshed=(animals.cow,), cowshed_empty=(None,))
def cowshed(animal):
    walls, roof = "#d6493c", "#8b6a5c"
    plot(2, 2, LAWN)
    pen()
    shed = Block((0.25, 1.2, 0.03), (1.15, 0.58, 0.62), walls)
    shed.gable_roof(0.36, roof, rows=4)
    for along in (0.36, 0.9):
        shed.front.panel(along, 0.03, 0.4, 0.46, 0.03, TRIM)
        shed.front.panel(along + 0.04, 0.03, 0.32, 0.42, 0.04, DARK_WOOD)
    shed.side.windows([1.38], 0.32, 0.22, 0.2)
    hay_roll(1.66, 1.45)
    trough(1.42, 1.1)
    for x, y, turn in ((0.6, 0.62, 15), (1.35, 0.6, 100)) if animal else ():
        with placed(x, y, 0.03, turn):
            animal()


def _oak(x, y):
    tree(x, y, 0.95, ("#5fa03a", "#6bb042", "#579636"))
    for centre in ((0.29, -0.33, 0.5), (0.02, -0.37, 0.62), (0.33, -0.08, 0.75), (-0.15, -0.33, 0.42)):
        with placed(x, y):
            ball(centre, 0.032, "#c98b45", tall=1.3)


@model(2, 2, pigsty=(True,), pigsty_empty=(False,))
def pigsty(has_pigs):
    """A round-backed hut beside an oak, for truffles grow between its roots."""
    plot(2, 2, "#c6d98a")
    pen()
    arch = [(0.46 * math.cos(a), 0.56 * math.sin(a)) for a in (math.pi * i / 12 for i in range(13))]
    with placed(0.68, 1.15, 0.03):
        slab([(x * 0.93, 0.02, z * 0.93) for x, z in arch], (0, 0.6, 0), "#f7d9a8", 0.008)
        for plank, (low, high) in enumerate(zip(arch, arch[1:])):
            edge = [(low[0], -0.05, low[1]), (high[0], -0.05, high[1]),
                    (high[0] * 0.9, -0.05, high[1] * 0.9), (low[0] * 0.9, -0.05, low[1] * 0.9)]
            slab(edge, (0, 0.74, 0), ("#9a6bb8", "#a578c2")[plank % 2], 0.012)
        slab([(x * 0.56, 0, z * 0.68) for x, z in arch], (0, 0.04, 0), TRIM, 0.008)
        slab([(x * 0.46, -0.012, z * 0.6) for x, z in arch], (0, 0.04, 0), DARK_WOOD, 0.008)
    _oak(1.55, 1.52)
    for x, y, radius in ((1.3, 1.22, 0.055), (1.42, 1.14, 0.045), (1.72, 1.18, 0.05)):
        ball((x, y, 0.045), radius, "#5a4138", bumps=0.02)
    for i, (x, y, radius) in enumerate(((0.72, 0.6, 0.33), (0.98, 0.52, 0.27), (0.5, 0.5, 0.22))):
        cylinder((x, y, 0.02), radius, 0.014 + i * 0.002, "#a97a4f", bevel=0.005)
    for x, y, turn in ((0.6, 0.62, 15), (1.35, 0.62, 100)) if has_pigs else ():
        with placed(x, y, 0.03, turn):
            animals.pig()


@model(2, 2)
def fishpond():
    """A walled pool under a hut on piles, whose sign nobody can miss."""
    plot(2, 2, LAWN)
    box((0.14, 0.14, 0.01), (1.72, 1.72, 0.1), "#d8cbb2", 0.05)
    box((0.24, 0.24, 0.06), (1.52, 1.52, 0.055), "#5fc6ea", 0.01, GLOSSY)
    for i in range(9):
        along = 0.2 + i * 0.2
        for x, y in ((along, 0.18), (1.82, along), (along, 1.82), (0.18, along)):
            rock(x, y, 0.1, ("#d6cfc2", "#c4bdb0", "#e2dacb")[i % 3], tall=1.15)
    for x in (0.42, 0.95, 1.48):
        for y in (1.12, 1.68):
            cylinder((x, y, 0.05), 0.035, 0.24, "#8a5a3c")
    for plank in range(9):
        box((0.34 + plank * 0.137, 1.02, 0.27), (0.125, 0.78, 0.045), ("#d29a60", "#c98b50", "#dca66c")[plank % 3], 0.01)
    hut = Block((0.45, 1.22, 0.31), (0.72, 0.5, 0.5), "#e6f2ef")
    hut.band(0.31, 0.1, TEAL)
    hut.gable_roof(0.34, "#ea6a45", ridge="y", rows=4)
    hut.front.door(0.54, TEAL, 0.2, 0.36, 0.31)
    hut.front.windows([0.87], 0.48, 0.2, 0.2)
    hut.side.windows([1.36], 0.48, 0.24, 0.2)
    with placed(0.81, 1.45, 1.24, turn=-20, scale=1.55):
        animals.fish()
    barrel(1.38, 1.62, 0.315)
    barrel(1.4, 1.36, 0.315, BLUE)
    for x, y, height in ((0.36, 0.9, 0.34), (0.42, 0.98, 0.27), (0.3, 0.99, 0.4)):
        tube((x, y, 0.1), (x, y, 0.1 + height), 0.011, LEAF)
        tube((x, y, 0.02 + height), (x, y, 0.1 + height), 0.026, "#9a6238")
    for x, y, radius in ((0.42, 0.38, 0.09), (0.57, 0.33, 0.06), (1.66, 0.34, 0.07)):
        cylinder((x, y, 0.116), radius, 0.01, "#6fc04f", bevel=0.004)
        ball((x, y, 0.14), 0.028, PINK)


@model(2, 2)
def apiary():
    plot(2, 2, LAWN)
    for x, y, colour in ((0.3, 1.25, GOLD), (1.2, 1.25, "#8fd0e6"), (0.75, 0.55, "#ffb0a0")):
        box((x + 0.06, y + 0.06, 0), (0.32, 0.32, 0.14), WOOD)
        hive = Block((x, y, 0.14), (0.44, 0.44, 0.42), colour)
        hive.band(0.34, 0.03, TRIM, out=0.01)
        hive.gable_roof(0.18, "#e9a13b", ridge="y", rows=2, over=0.05)
        hive.front.disc(x + 0.22, 0.25, 0.045, 0.01, DARK_WOOD)
    for x, y, flowers in ((0.3, 0.3, PINK), (0.3, 0.75, WHITE), (1.65, 0.3, GOLD), (1.7, 0.8, PINK)):
        bush(x, y, flowers, 0.15)
