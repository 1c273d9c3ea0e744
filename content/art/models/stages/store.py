# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The store's window: its room, a shelf for the offers, and the counter that the shopkeeper stands behind."""
import random

from architecture import Block, Wall
from catalogue import staged
from gardens import blossoms
from paints import BLUE, GLOSSY, GLOWING, GOLD, IRON, METAL, PINK, RED, TEAL, TRIM, WHITE, darker
from props import barrel, sack
from shapes import ball, box, cylinder, lathe, placed, slab, tube
from stages.sets import PLANKS, extra, paving, produce_crate

ROSE = "#e8748f"
FLOOR = -2.55


def _wares(left, right, z, chance):
    """Jars, bottles and boxes in a row."""
    x = left + 0.16
    while x < right - 0.1:
        colour, kind = chance.choice((RED, GOLD, TEAL, BLUE, PINK, "#8fd06a", "#9a6bb8")), chance.randrange(3)
        if kind == 0:
            cylinder((x, -0.2, z), 0.11, 0.26, colour, bevel=0.04, finish=GLOSSY)
            cylinder((x, -0.2, z + 0.07), 0.113, 0.1, TRIM, bevel=0)
            cylinder((x, -0.2, z + 0.26), 0.1, 0.05, GOLD)
        elif kind == 1:
            lathe((x, -0.2, z), [(0.085, 0), (0.09, 0.24), (0.035, 0.34), (0.035, 0.46)], colour, finish=GLOSSY)
        else:
            Block((x - 0.11, -0.3, z), (0.22, 0.2, 0.36), colour).front.disc(x, z + 0.2, 0.07, 0.01, TRIM)
        x += 0.27


@staged("store", (1100, 620), elevation=12, density=1.5, finish={"corner": 24})
def room():
    chance, wall = random.Random(2), Wall.front(0)
    paving(-6, -4, 12, 4, (1.5, 0.55), PLANKS, FLOOR)
    for i in range(30):
        box((-6 + i * 0.4, 0, FLOOR), (0.4, 0.1, 6), ("#fff0de", "#fde2d2")[i % 2], 0)
    wall.panel(-6, FLOOR, 12, 0.75, 0.04, "#7fc0b4")
    for i in range(13):
        wall.panel(-5.75 + i * 0.9, FLOOR + 0.2, 0.72, 0.42, 0.06, "#93cfc2")
    for z in (FLOOR, FLOOR + 0.72):
        wall.panel(-6, z, 12, 0.1, 0.09, TRIM)
    wall.awning(-5.7, 3.25, 11.4, ROSE, stripes=24, depth=0.5)
    for z in (-0.35, 0.5, 1.35):
        box((-5.6, -0.38, z - 0.08), (2.5, 0.38, 0.08), PLANKS[2])
        _wares(-5.45, -3.1, z, chance)
    tube((5.05, -0.4, 3), (5.05, -0.4, 2.0), 0.012, IRON)
    lathe((5.05, -0.4, 1.75), [(0.28, 0), (0.2, 0.18), (0.04, 0.3)], TEAL)
    ball((5.05, -0.4, 1.74), 0.11, "#ffe9a0", finish=GLOWING)
    extra("topiary", 5.08, -0.7, 1.9, -20, FLOOR)
    produce_crate(4.1, -1.0, FLOOR, "#ffb13b", 0.75, -10)
    with placed(-2.3, -0.8, FLOOR, scale=2.2):
        sack(0, 0)
        barrel(-0.22, 0.1, 0)


@staged("store", (240, 56), elevation=12, finish={"border": (70, 0, 70, 0)})
def shelf():
    box((-1.17, -0.4, 0.08), (2.34, 0.8, 0.1), PLANKS[2], 0.03)
    box((-1.18, -0.43, 0.05), (2.36, 0.05, 0.1), ROSE)
    for x in (-0.9, 0.8):
        box((x, -0.25, -0.2), (0.1, 0.3, 0.28), darker(PLANKS[1], 0.9), 0.04)


@staged("store", elevation=12, finish={"shadow": (-135, 140)})
def counter():
    desk = Block((-1.35, -0.4, 0), (2.7, 0.8, 1.35), ROSE)
    desk.band(0, 0.14, darker(ROSE, 0.85))
    desk.band(1.33, 0.12, PLANKS[2], out=0.09)
    for i in range(3):
        desk.front.panel(-1.2 + i * 0.83, 0.28, 0.74, 0.88, 0.02, TRIM)
        desk.front.panel(-1.15 + i * 0.83, 0.33, 0.64, 0.78, 0.03, "#f59ab0")
    slab([(0.65, y, z) for y, z in ((-0.35, 1.45), (0.2, 1.45), (0.2, 1.95), (0, 1.95), (-0.35, 1.62))], (0.62, 0, 0), GOLD, 0.03, METAL)
    for key in range(8):
        ball((0.77 + key % 4 * 0.125, -0.29 + key // 4 * 0.13, 1.69 + key // 4 * 0.125), 0.04, WHITE)
    Block((0.78, 0.02, 1.95), (0.36, 0.12, 0.18), TEAL).front.panel(0.82, 1.99, 0.28, 0.1, 0.01, TRIM)
    cylinder((-1.12, -0.1, 1.45), 0.09, 0.22, BLUE, top=0.12)
    blossoms([(-1.2, -0.12, 1.74), (-1.04, -0.12, 1.75), (-1.12, -0.1, 1.86)], (GOLD, WHITE, RED), 0.09)
