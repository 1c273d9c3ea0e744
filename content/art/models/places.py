# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""The places on the side maps: the stops of the trail, and where the trading post sends its carts."""
import math

from architecture import Block, chimney
from catalogue import model
from gardens import PLANK, SAND, striped_cone
from paints import BLUE, DARK_WOOD, EARTH, GLOSSY, GOLD, LEAF, PINK, RED, STEEL, STONE, STRAW, TEAL, TRIM, WATER, WHITE, WOOD
from props import barrel, bush, crane, crate, flag, log_pile, parasol, pine, rock, tree
from shapes import around, ball, box, cylinder, loft, placed, ring, slab, tube
from waterside import hull

SNOW = "#f4faff"


def _house(x, y, walls, roof, height=0.55, ridge="y", scale=1):
    """A small house that stands around (x, y)."""
    with placed(x, y, scale=scale):
        house = Block((-0.36, -0.36, 0), (0.72, 0.72, height), walls)
        house.gable_roof(0.36, roof, ridge, rows=3, over=0.07)
        house.front.door(-0.24, WOOD, 0.2, 0.34, 0.02)
        house.front.windows([0.07], 0.18, 0.17, 0.17)
        house.side.windows([-0.1], 0.18, 0.2, 0.2)
        if height > 0.8:
            house.front.windows([-0.24, 0.07], height - 0.32, 0.17, 0.2)
            house.side.windows([-0.1], height - 0.32, 0.2, 0.2)
        chimney(-0.22, 0.1, height + 0.08, 0.35)


def _rowing_boat(x, y, turn, colour):
    with placed(x, y, turn=turn):
        loft([hull(0.09, 0.28, 0), hull(0.16, 0.38, 0.15)], colour)
        loft([hull(0.125, 0.33, 0.1), hull(0.125, 0.33, 0.155)], "#8a5a3c", 0)
        box((-0.14, -0.04, 0.15), (0.28, 0.08, 0.02), TRIM, 0.005)


def palm(x, y, height=1.0, lean=0.2):
    trunk = [(x + lean * (i / 5) ** 2, y + lean * (i / 5) ** 2, height * i / 5) for i in range(6)]
    for foot, top in zip(trunk, trunk[1:]):
        tube(foot, top, 0.04, "#b98450", tip=0.052)
    for i in range(7):
        with placed(*trunk[-1], turn=i * 51.4):
            ribs = ((0, 0, 0.02), (0.16, 0.1, 0.08), (0.34, 0.07, 0.09), (0.5, -0.1, 0.01))
            loft([[(out, -wide, z - 0.02), (out, 0, z + 0.02), (out, wide, z - 0.02)] for out, z, wide in ribs], (LEAF, "#4fa845")[i % 2], 0)
            if i % 2:
                ball((0.07, 0, -0.05), 0.045, "#7a4622")


def mesa(x, y, radius, height):
    """A red rock in level layers."""
    for layer, colour in enumerate(("#cf7448", "#e08f58", "#d57c4c", "#eaa468")):
        outline = [(dx * (1 + 0.12 * math.sin(i * 2.4 + x)), dy) for i, (dx, dy) in enumerate(around(7, radius * (1 - layer * 0.11), start=x))]
        loft([[(x + dx * taper, y + dy * taper, height * (layer + up) / 4) for dx, dy in outline] for taper, up in ((1, 0), (0.93, 1))],
             colour, 0.03, crease=22)


def cactus(x, y):
    for dx, foot, top in ((0, 0, 0.36), (-0.1, 0.14, 0.27), (0.1, 0.19, 0.31)):
        tube((x, y, foot), (x + dx, y + dx, foot + 0.01), 0.032, "#5fae5a")
        tube((x + dx, y + dx, foot), (x + dx, y + dx, top), 0.04, "#5fae5a")
        ball((x + dx, y + dx, top), 0.04, "#5fae5a")


@model(2, 2)
def milestone():
    cylinder((1, 1, 0), 0.8, 0.025, SAND)
    with placed(1.3, 0.6, turn=45):
        stone = Block((-0.17, -0.08, 0), (0.34, 0.16, 0.36), WHITE)
        tube((0, -0.08, 0.36), (0, 0.08, 0.36), 0.17, RED)
        stone.front.panel(-0.02, 0.07, 0.05, 0.16, 0.01, DARK_WOOD)
    _house(0.75, 1.25, "#ffe3b0", "#ea6a45", scale=1.1)
    cylinder((1.6, 1.35, 0), 0.03, 0.85, WOOD)
    for z, turn, colour in ((0.7, 60, GOLD), (0.52, 200, TEAL)):
        with placed(1.6, 1.35, z, turn):
            slab([(x, -0.04, up) for x, up in ((-0.14, 0), (0.24, 0), (0.33, 0.065), (0.24, 0.13), (-0.14, 0.13))], (0, 0.08, 0), colour)
    bush(0.5, 0.5, PINK, 0.14)


@model(2, 2)
def logging_camp():
    cylinder((1, 1, 0), 0.95, 0.025, EARTH)
    for x, y, scale in ((0.25, 1.2, 1.3), (0.6, 1.75, 1.5), (1.5, 1.8, 1.1)):
        pine(x, y, scale)
    _house(1.05, 1.15, "#b8743f", "#4f9a78", scale=1.05)
    log_pile(0.35, 0.25, 0.5)
    cylinder((1.55, 0.5, 0), 0.13, 0.16, "#9a6840")
    tube((1.55, 0.5, 0.17), (1.7, 0.62, 0.42), 0.016, WOOD)
    box((1.5, 0.48, 0.14), (0.13, 0.03, 0.1), STEEL, 0.008)


@model(2, 2)
def quarry():
    cylinder((1, 1, 0), 0.98, 0.025, "#d6cfc2")
    rock(0.6, 1.4, 0.62, "#a9a6a4", tall=1.7)
    rock(1.25, 1.65, 0.38, "#b9b4ae", tall=1.6)
    for x, y, z in ((0.75, 0.85, 0), (1.07, 0.85, 0), (1.07, 1.15, 0), (0.85, 0.98, 0.22), (1.3, 0.3, 0), (1.5, 0.6, 0)):
        box((x, y, z), (0.3, 0.27, 0.22), ("#e4dfd6", "#cfc9c0")[x > 1], 0.025)
    crane(0.35, 0.55, 1.0, 0.8)
    _house(1.65, 1.3, TRIM, RED, scale=0.6)


@model(2, 2)
def ferry():
    cylinder((1, 1, 0), 0.92, 0.025, SAND)
    with placed(0, 0, 0.2):
        box((0.25, 0.6, -0.05), (1.1, 1.1, 0.05), PLANK)
        _house(0.75, 1.25, "#e6f2ef", "#efb94a", scale=1.05)
        for coil in range(3):
            ring((0.5, 0.72, 0.02 + coil * 0.04), 0.08, 0.022, STRAW)
    for plank in range(6):
        box((1.35 + plank * 0.13, 1.0, 0.14), (0.12, 0.45, 0.04), (PLANK, "#c98b50")[plank % 2], 0.008)
    for x, y in ((0.28, 0.62), (1.33, 0.62), (2.08, 1.0), (2.08, 1.45)):
        cylinder((x, y, 0), 0.04, 0.32, WOOD)
    flag(2.08, 1.45, 0.3, BLUE, 0.6)
    _rowing_boat(1.25, 0.35, 80, RED)


@model(3, 3)
def city():
    cylinder((1.5, 1.5, 0), 1.45, 0.04, STONE)
    for x, y, walls, roof, height in ((0.6, 1.35, "#ffd98e", RED, 1.0), (1.7, 2.4, "#fdeee6", "#9a6bb8", 1.0), (2.35, 1.75, "#e3f0f7", TEAL, 0.55),
                                      (1.05, 0.7, "#fff0d8", "#e9a13b", 0.55)):
        _house(x, y, walls, roof, height, "xy"[x < 2])
    tower = Block((0.95, 1.55, 0), (0.56, 0.56, 1.85), "#fbeedb")
    tower.band(1.3, 0.05, "#e0a06a")
    tower.hip_roof(0.65, "#3f86b8")
    tower.front.clock(1.23, 1.6)
    tower.side.clock(1.83, 1.6)
    flag(1.23, 1.83, 2.48, GOLD, 0.35)
    cylinder((2.0, 0.85, 0), 0.3, 0.14, WHITE)
    cylinder((2.0, 0.85, 0.1), 0.24, 0.05, WATER, finish=GLOSSY)
    ball((2.0, 0.85, 0.25), 0.05, "#c8f0fc", tall=2.5)
    tree(1.7, 0.3, 0.5)
    tree(2.65, 1.1, 0.5)


@model(2, 2)
def timber_mill():
    cylinder((1, 1, 0), 0.95, 0.025, EARTH)
    _house(0.8, 1.25, "#d8964f", "#d6493c", 0.9, scale=1.1)
    box((1.22, 0.75, 0), (0.36, 1.05, 0.04), WATER, finish=GLOSSY)
    for x in (1.27, 1.45):
        ring((x, 1.25, 0.36), 0.34, 0.025, WOOD, (0, math.pi / 2, 0))
    for y, z in around(10, 0.36):
        tube((1.45, 1.25, 0.36), (1.45, 1.25 + y, 0.36 + z), 0.015, WOOD)
        tube((1.25, 1.25 + y, 0.36 + z), (1.47, 1.25 + y, 0.36 + z), 0.04, "#f0cb8e")
    log_pile(0.55, 0.15, 0.48)
    pine(0.2, 1.7, 1.3)
    pine(1.75, 1.8, 0.9)


@model(2, 2)
def canyon_town():
    cylinder((1, 1, 0), 0.95, 0.025, "#efc888")
    mesa(0.55, 1.5, 0.55, 1.2)
    for x, y, size, height in ((1.0, 1.0, 0.7, 0.75), (0.4, 0.55, 0.58, 0.48)):
        house = Block((x, y, 0), (size, size, height), "#fbe0b8")
        house.flat_roof("#d9905a", "#f6d0a0")
        house.front.door(x + 0.18, TEAL, 0.22, 0.34, 0.02)
        house.side.windows([y + 0.2], height - 0.34, 0.2, 0.18)
    cactus(1.6, 0.5)
    rock(1.2, 0.35, 0.14, "#b9b4ae")
    barrel(1.82, 1.15, 0)


@model(2, 2)
def fishing_village():
    cylinder((1, 1, 0), 0.98, 0.025, SAND)
    _house(0.5, 1.05, "#7fb8d8", TRIM, scale=0.9)
    _house(1.2, 1.55, "#e0604a", "#5b6a86", 0.85, scale=0.9)
    for y in (0.85, 1.45):
        cylinder((1.8, y, 0), 0.022, 0.5, WOOD)
    for i in range(5):
        tube((1.8, 0.85, 0.14 + i * 0.08), (1.8, 1.45, 0.14 + i * 0.08), 0.007, TEAL)
        tube((1.8, 0.95 + i * 0.1, 0.12), (1.8, 0.95 + i * 0.1, 0.47), 0.007, TEAL)
    _rowing_boat(1.15, 0.4, 100, GOLD)
    barrel(1.25, 0.9, 0)


@model(2, 2)
def palm_cove():
    cylinder((1, 1, 0), 0.98, 0.025, "#fbeab8")
    cylinder((0.95, 1.15, 0), 0.4, 0.52, "#e9b878")
    with placed(0.95, 1.15, turn=25):
        box((-0.12, -0.42, 0), (0.24, 0.1, 0.4), TEAL, 0.04)
    striped_cone((0.95, 1.15, 0.52), 0.58, 0.45, (STRAW, "#e2b548"), 16)
    palm(0.25, 0.9, 1.25, -0.1)
    palm(1.4, 1.7, 1.35, 0.15)
    parasol(1.55, 0.5, PINK)
    crate(0.6, 0.35, 0.02, 0.22)
    for dx, dy in around(4, 0.06):
        ball((0.71 + dx, 0.46 + dy, 0.27), 0.05, "#f58a2e")


@model(2, 2)
def snow_town():
    cylinder((1, 1, 0), 0.98, 0.04, SNOW)
    _house(0.5, 0.8, "#b8743f", SNOW, scale=0.9)
    _house(1.45, 1.35, "#d6493c", SNOW, ridge="x", scale=0.9)
    tower = Block((0.5, 1.35, 0), (0.44, 0.44, 1.25), "#ffe9b8")
    tower.hip_roof(0.6, TEAL, rows=4)
    tower.front.windows([0.64], 0.92, 0.16, 0.2)
    tower.side.windows([1.49], 0.92, 0.16, 0.2)
    ball((0.72, 1.57, 1.93), 0.05, GOLD)
    pine(1.25, 0.35, 0.6)
    pine(1.7, 0.65, 0.45)
