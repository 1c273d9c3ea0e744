# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The depot's window: a yard of three lanes, and the truck and loader that move along them to the right."""
import math
import random

from architecture import Block
from catalogue import staged
from paints import BLUE, GLOSSY, GLOWING, GOLD, IRON, RED, STEEL, TRIM, WHITE, darker
from props import barrel, crate_stack, fence
from shapes import ball, box, cylinder, placed, slab, tube
from stages.sets import GRASS, TYRE, extra, paving, tyre
from vehicles import WINDSCREEN
from walkers import citizen

# The lanes' floor lines are seen at 130, -60 and -250 units: from 30 degrees above, depth is halved.
LANES = (2.6, -1.2, -5.0)
RAMP_END = 2.7


def _bay(y, colour):
    with placed(-5.75, y + 0.35, turn=48):
        shed = Block((-0.85, -0.6, 0), (1.7, 1.5, 1.15), "#fbe9c8")
        shed.band(0, 0.12, "#d9a273")
        shed.gable_roof(0.42, "#e9a13b", ridge="y", rows=4, over=0.1)
        shed.front.gate(-0.62, colour, 1.24, 0.95)
        shed.front.disc(0, 1.27, 0.1, 0.04, colour)


def _lane(y):
    paving(-7, y - 0.75, 7 + RAMP_END, 2.3, (1.1, 0.77))
    box((RAMP_END, y - 0.75, -0.06), (5, 2.3, 0.055), "#8f939c", 0)
    for i in range(8):
        box((RAMP_END - 0.1, y - 0.75 + i * 0.2875, -0.04), (0.16, 0.2875, 0.05), (GOLD, IRON)[i % 2], 0.005)
    for i in range(4):
        box((RAMP_END + 0.45 + i * 0.95, y + 0.35, -0.02), (0.5, 0.1, 0.02), TRIM, 0)
    for edge in (-0.9, 1.55):
        for i in range(14):
            box((-7 + i, y + edge, -0.05), (0.985, 0.15, 0.11), "#f5ecdc", 0.03)


@staged("depot", (1280, 720), elevation=30, density=1.5)
def yard():
    chance = random.Random(3)
    box((-8, -9, -0.2), (16, 18, 0.16), GRASS, 0)
    for y, colour in zip(LANES, (BLUE, RED, "#5fae5a")):
        _lane(y)
        _bay(y, colour)
        for i in range(13):
            name = chance.choice(("flowers_white", "flowers_yellow", "flowers_pink", "bush", "flowers_white"))
            extra(name, -4.4 + i * 0.88 + chance.uniform(-0.25, 0.25), y - 1.55 + chance.uniform(-0.2, 0.2), 0.85, i * 50, -0.04)
    with placed(0, 5.1, -0.04, scale=1.8):
        fence((-2.3, 0), (3.7, 0))
    for i in range(13):
        name = ("tree", "pine", "tree_apple", "birch", "tree_small")[i % 5]
        extra(name, -6.3 + i * 1.06, 5.9 + i % 2 * 0.6, chance.uniform(1.25, 1.6), z=-0.04)
    with placed(-4.1, 4.5, -0.1, turn=-55, scale=2):
        crate_stack(0, 0)
        barrel(0.3, 0.5)


@staged("depot", elevation=14, finish={"shadow": (-140, 145)})
def truck():
    body, cab = "#f6b64a", "#3f9fd0"
    box((-1.4, -0.36, 0.24), (2.75, 0.72, 0.16), IRON)
    van = Block((-1.48, -0.46, 0.38), (1.95, 0.92, 1.14), body)
    van.band(1.46, 0.09, TRIM, out=0.025)
    van.band(0.36, 0.09, darker(body, 0.85))
    van.front.panel(-1.46, 0.74, 1.91, 0.2, 0.012, TRIM)
    van.front.panel(-1.46, 0.66, 1.91, 0.05, 0.012, RED)
    van.front.disc(-0.5, 0.97, 0.36, 0.025, RED)
    van.front.disc(-0.5, 0.97, 0.31, 0.04, WHITE)
    van.front.panel(-0.67, 0.82, 0.34, 0.29, 0.06, "#d8964f")
    van.front.panel(-0.535, 0.98, 0.07, 0.135, 0.07, TRIM)
    outline = ((0.52, 0.3), (1.46, 0.3), (1.46, 0.74), (1.22, 0.82), (1.06, 1.28), (0.52, 1.28))
    slab([(x, -0.43, z) for x, z in outline], (0, 0.86, 0), cab, 0.07)
    slab([(x, -0.445, z) for x, z in ((0.64, 0.84), (1.12, 0.84), (1.0, 1.18), (0.64, 1.18))], (0, 0.1, 0), WINDSCREEN, 0.02, GLOSSY)
    box((0.5, -0.44, 1.25), (0.6, 0.88, 0.07), TRIM, 0.03)
    box((0.64, -0.46, 0.72), (0.13, 0.04, 0.035), TRIM, 0.012)
    cylinder((0.8, 0, 1.31), 0.07, 0.1, "#ffa030", top=0.055, finish=GLOWING)
    box((1.36, -0.47, 0.26), (0.17, 0.94, 0.13), TRIM, 0.04)
    ball((1.43, -0.36, 0.6), 0.085, "#fff3b8", finish=GLOWING)
    for x, colour in ((-0.9, darker(body, 0.85)), (0.95, darker(cab, 0.85))):
        arch = [(x + 0.35 * math.cos(i * math.pi / 12), -0.5, 0.27 + 0.35 * math.sin(i * math.pi / 12)) for i in range(13)]
        slab(arch, (0, 0.1, 0), colour)
        tyre(x, -0.54, 0.27)
    tube((-0.3, -0.4, 0.27), (0.3, -0.4, 0.27), 0.1, STEEL)


@staged("depot", elevation=14)
def truck_door():
    """The tail flap, hinged at the origin."""
    box((-0.1, -0.3, 0), (0.1, 0.3, 1.08), "#e39a35", 0.025)
    for z in (0.03, 0.5, 0.97):
        box((-0.12, -0.32, z), (0.13, 0.1, 0.08), TRIM)


@staged("depot", elevation=14, finish={"shadow": (-85, 55)})
def loader():
    paint = "#ee6a45"
    box((-0.82, -0.32, 0.16), (1.2, 0.64, 0.36), paint, 0.08)
    box((-0.9, -0.34, 0.2), (0.42, 0.68, 0.52), darker(paint, 0.9), 0.12)
    box((-0.5, -0.2, 0.5), (0.1, 0.4, 0.42), TYRE, 0.04)
    for i in range(3):
        box((-0.8 + i * 0.08, -0.35, 0.5), (0.035, 0.03, 0.14), TYRE, 0.01)
    for foot, top in ((-0.56, -0.54), (0.33, 0.2)):
        tube((foot, -0.28, 0.5), (top, -0.28, 1.36), 0.026, IRON)
    box((-0.62, -0.33, 1.34), (0.9, 0.66, 0.06), GOLD, 0.025)
    with placed(-0.22, 0, 0.2, turn=48, scale=2.55):
        citizen(0, False, "#4aa7e0", "#6b4226", "cap")
    tube((0.24, -0.1, 0.5), (0.1, -0.1, 0.72), 0.022, TYRE)
    tube((0.04, -0.1, 0.66), (0.17, -0.1, 0.79), 0.028, TYRE)
    box((0.42, -0.28, 0.08), (0.09, 0.56, 1.1), IRON)
    for y in (-0.26, 0.16):
        box((0.51, y, 0.08), (0.05, 0.1, 0.55), STEEL)
        box((0.51, y, 0.06), (0.46, 0.1, 0.05), STEEL)
    tyre(-0.58, -0.4, 0.18, GOLD)
    tyre(0.16, -0.4, 0.22, GOLD)
