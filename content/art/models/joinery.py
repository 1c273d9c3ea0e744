# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Decorations that the townspeople build themselves, of timber, bricks, glass, stone and rope."""
import math

from architecture import Block, plot, smoke_from
from catalogue import model
from paints import (BLUE, DARK_WOOD, EARTH, GLASS, GLOSSY, GLOWING, GOLD, IRON, LAWN, PALE_WOOD, PINK, RED, STEEL, STONE, TEAL, TRIM,
                    WHITE, WOOD)
from props import bush, flag, rock, tree
from scenery import MARBLE
from shapes import around, ball, box, cylinder, lathe, placed, ring, slab, tube

BRICK = "#d9795a"
PLANK = "#d8964f"
UPRIGHT = (math.pi / 2, 0, 0)


@model(1, 1)
def wood_shed():
    """An open rack of firewood, with the axe in its block."""
    box((0.1, 0.1, 0), (0.8, 0.8, 0.025), EARTH)
    for x in (0.2, 0.78):
        box((x, 0.42, 0), (0.05, 0.05, 0.62), WOOD, 0.01)
        box((x, 0.8, 0), (0.05, 0.05, 0.76), WOOD, 0.01)
    for row in range(4):
        for place in range(4):
            x, z = 0.31 + place * 0.135, 0.1 + row * 0.125
            tube((x, 0.46, z), (x, 0.82, z), 0.064, "#9a6840")
            tube((x, 0.45, z), (x, 0.47, z), 0.05, ("#f0cb8e", "#e6b877")[(row + place) % 2])
    slab([(0.12, 0.33, 0.6), (0.91, 0.33, 0.6), (0.91, 0.92, 0.82), (0.12, 0.92, 0.82)], (0, 0, 0.05), RED)
    for x in (0.3, 0.51, 0.72):
        slab([(x, 0.32, 0.65), (x + 0.03, 0.32, 0.65), (x + 0.03, 0.93, 0.875), (x, 0.93, 0.875)], (0, 0, 0.015), "#c94a3c", 0)
    cylinder((0.62, 0.22, 0), 0.1, 0.13, "#9a6840")
    cylinder((0.62, 0.22, 0.12), 0.085, 0.02, "#f0cb8e")
    tube((0.62, 0.22, 0.16), (0.8, 0.2, 0.4), 0.016, PALE_WOOD)
    box((0.56, 0.2, 0.13), (0.12, 0.03, 0.1), STEEL, 0.008)
    bush(0.2, 0.22, GOLD, 0.08)


@model(1, 1)
def brick_oven():
    """A bread oven for a whole street."""
    box((0.08, 0.08, 0), (0.84, 0.84, 0.04), STONE)
    for course in range(4):
        size = 0.64 - (course % 2) * 0.012
        box((0.5 - size / 2, 0.54 - size / 2, 0.04 + course * 0.07), (size, size, 0.066), (BRICK, "#c96a4e")[course % 2], 0.012)
    box((0.14, 0.16, 0.32), (0.72, 0.74, 0.035), TRIM)
    lathe((0.5, 0.58, 0.35), [(0.3, 0), (0.3, 0.1), (0.25, 0.24), (0.14, 0.33), (0.02, 0.36)], BRICK, crease=30)
    cylinder((0.5, 0.7, 0.6), 0.06, 0.34, "#c96a4e")
    cylinder((0.5, 0.7, 0.92), 0.08, 0.05, TRIM)
    smoke_from(0.5, 0.7, 0.97)
    tube((0.5, 0.36, 0.42), (0.5, 0.255, 0.42), 0.155, TRIM)
    tube((0.5, 0.3, 0.42), (0.5, 0.245, 0.42), 0.115, DARK_WOOD)
    for x, z in ((0.45, 0.39), (0.53, 0.41), (0.49, 0.44)):
        ball((x, 0.24, z), 0.035, "#ffb02e", tall=1.5, finish=GLOWING)
    for x in (0.2, 0.31):
        ball((x, 0.2, 0.4), 0.055, "#e9a13b", tall=0.7)
    tube((0.9, 0.3, 0.03), (0.83, 0.42, 0.72), 0.014, PALE_WOOD)
    box((0.79, 0.41, 0.68), (0.09, 0.02, 0.12), PALE_WOOD, 0.008)


@model(2, 2)
def greenhouse():
    """Glass on white bars, with beds before it."""
    plot(2, 2, LAWN)
    box((0.25, 0.62, 0), (1.5, 1.13, 0.2), BRICK)
    box((0.23, 0.6, 0.18), (1.54, 1.17, 0.04), TRIM)
    box((0.28, 0.64, 0.2), (1.44, 1.1, 0.54), "#bfeaf3", 0, GLOSSY)
    for i in range(7):
        x = 0.25 + i * 0.245
        tube((x, 0.62, 0.2), (x, 0.62, 0.74), 0.018, WHITE)
        tube((x, 0.6, 0.74), (x, 1.19, 1.14), 0.018, WHITE)
        if i < 6:
            slab([(x, 0.62, 0.74), (x + 0.245, 0.62, 0.74), (x + 0.245, 1.19, 1.12), (x, 1.19, 1.12)], (0, 0, 0.012), GLASS, 0, GLOSSY)
            slab([(x, 1.76, 0.74), (x + 0.245, 1.76, 0.74), (x + 0.245, 1.19, 1.12), (x, 1.19, 1.12)], (0, 0, 0.012), GLASS, 0, GLOSSY)
            ball((x + 0.12, 0.64, 0.29), 0.07, ("#69b53c", "#7cc242")[i % 2], tall=1.3)
            ball((x + 0.12, 0.61, 0.4), 0.034, (RED, GOLD, PINK)[i % 3])
    slab([(1.71, 0.64, 0.72), (1.71, 1.74, 0.72), (1.71, 1.19, 1.1)], (0.02, 0, 0), "#bfeaf3", 0, GLOSSY)
    for y in (0.62, 0.9, 1.48, 1.76):
        tube((1.73, y, 0.2), (1.73, y, 0.74 + 0.4 * (1 - abs(y - 1.19) / 0.57)), 0.018, WHITE)
    for y in (0.62, 1.76):
        tube((1.75, y, 0.74), (1.75, 1.19, 1.14), 0.022, WHITE)
        tube((0.24, y, 0.74), (1.76, y, 0.74), 0.024, WHITE)
    tube((0.22, 1.19, 1.15), (1.78, 1.19, 1.15), 0.032, TEAL)
    box((1.73, 1.02, 0.02), (0.035, 0.34, 0.62), TEAL, 0.01)
    box((1.75, 1.07, 0.3), (0.025, 0.24, 0.28), GLASS, 0, GLOSSY)
    for x in (0.35, 1.0):
        box((x, 0.2, 0), (0.55, 0.26, 0.08), PLANK)
        for i in range(4):
            ball((x + 0.08 + i * 0.13, 0.33, 0.11), 0.06, "#7cc242")
            ball((x + 0.1 + i * 0.13, 0.29, 0.15), 0.028, (RED, PINK)[x > 0.5])
    cylinder((1.72, 0.38, 0), 0.07, 0.13, BLUE)
    tube((1.72, 0.33, 0.07), (1.72, 0.2, 0.16), 0.014, BLUE)


def _campfire(x, y):
    for dx, dy in around(9, 0.23):
        rock(x + dx, y + dy, 0.07, ("#b9b4ae", "#cfc9c0")[dx > 0])
    for dx, dy in around(4, 0.13, start=0.4):
        tube((x + dx, y + dy, 0.03), (x - dx * 0.2, y - dy * 0.2, 0.2), 0.028, WOOD)
    for dx, height, colour in ((0, 0.34, "#ff9a2e"), (0.06, 0.24, "#ffcb2e"), (-0.06, 0.2, "#ffcb2e")):
        lathe((x + dx, y - abs(dx), 0.08), [(0.035, 0), (0.075, 0.07), (0.04, height * 0.6), (0.005, height)], colour, finish=GLOWING)


@model(2, 2)
def camp():
    """A fire between log seats, and a hammock of rope."""
    plot(2, 2, LAWN)
    cylinder((0.95, 0.72, 0.02), 0.56, 0.02, EARTH)
    _campfire(0.95, 0.72)
    for start, end in (((0.3, 0.3), (0.3, 0.95)), ((0.75, 0.17), (1.35, 0.17)), ((1.58, 0.45), (1.58, 0.95))):
        tube((*start, 0.1), (*end, 0.1), 0.085, "#9a6840")
        tube((start[0], start[1] - 0.01, 0.1), (start[0], start[1] + 0.015, 0.1), 0.066, "#f0cb8e")
    tree(0.3, 1.6, 1.25)
    tree(1.72, 1.6, 1.1, fruit=RED)
    sag = [(0.34 + i * 0.133, 1.5, 0.24 + 0.3 * ((i - 5) / 5) ** 2) for i in range(11)]
    for (x, y, z), (x1, _, z1) in zip(sag[2:-2], sag[3:-2]):
        slab([(x, y - 0.15, z), (x1, y - 0.15, z1), (x1, y + 0.13, z1), (x, y + 0.13, z)], (0, 0, 0.02), (TRIM, RED)[int(x * 10) % 2], 0)
    for end, inner in ((sag[0], sag[2]), (sag[-1], sag[-3])):
        for side in (-0.15, 0.13):
            tube(end, (inner[0], inner[1] + side, inner[2]), 0.012, PALE_WOOD)


@model(2, 2)
def lookout():
    """A tower over the woods: stone below, bricks above, glass around the lamp."""
    plot(2, 2, LAWN)
    cylinder((1, 1, 0), 0.6, 0.1, MARBLE)
    for course in range(4):
        cylinder((1, 1, 0.1 + course * 0.14), 0.47 - course * 0.012, 0.135, ("#c9c2b4", "#b9b4ae")[course % 2], bevel=0.02)
    for course in range(7):
        cylinder((1, 1, 0.66 + course * 0.13), 0.405 - course * 0.01, 0.125, (BRICK, "#e08a68")[course % 2], bevel=0.012)
    cylinder((1, 1, 1.57), 0.56, 0.06, PLANK)
    for x, y in around(12, 0.53):
        tube((1 + x, 1 + y, 1.6), (1 + x, 1 + y, 1.8), 0.016, TRIM)
    ring((1, 1, 1.8), 0.53, 0.02, TRIM)
    cylinder((1, 1, 1.62), 0.3, 0.36, GLASS, finish=GLOSSY)
    for x, y in around(8, 0.3):
        tube((1 + x, 1 + y, 1.62), (1 + x, 1 + y, 1.98), 0.018, WHITE)
    lathe((1, 1, 1.97), [(0.42, 0), (0.4, 0.05), (0.2, 0.24), (0.03, 0.42)], TEAL, crease=20)
    flag(1, 1, 2.36, RED, 0.3)
    with placed(1, 1, turn=45):
        box((-0.12, -0.5, 0.08), (0.24, 0.08, 0.42), WOOD)
        box((-0.15, -0.49, 0.06), (0.3, 0.05, 0.48), TRIM)
        for z in (0.85, 1.2):
            tube((0, -0.35, z), (0, -0.425, z), 0.085, TRIM)
            tube((0, -0.35, z), (0, -0.435, z), 0.06, GLASS, finish=GLOSSY)
    tube((1.53, 0.97, 1.6), (1.53, 0.97, 0.3), 0.012, PALE_WOOD)
    cylinder((1.53, 0.97, 0.12), 0.08, 0.14, PLANK, top=0.1)
    ring((1.53, 0.97, 0.3), 0.07, 0.01, IRON, UPRIGHT)
    bush(0.35, 0.4, PINK, 0.14)
    bush(1.65, 1.65, GOLD, 0.14)
    rock(0.4, 1.6, 0.16)
