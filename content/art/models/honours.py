# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""What only festivals and the thanks of neighbours bring to a town."""
import math

from architecture import Block, plot
from catalogue import model
from gardens import ORANGE, UPRIGHT, blossoms, pumpkin, striped_cone
from paints import BLUE, GLASS, GLOSSY, GLOWING, GOLD, IRON, LAWN, METAL, PINK, RED, TEAL, TRIM, WHITE
from props import bench, bush, flag, lamp
from scenery import MARBLE
from shapes import around, ball, box, cylinder, lathe, placed, ring, slab, tube

TO_THE_CAMERA = 45
NIGHT = "#5a6fb8"
OBSERVATORY_WALL = "#e6ecf7"


def _pedestal(height, colour=MARBLE):
    cylinder((0, 0, 0), 0.62, 0.08, "#d9ccb6")
    lathe((0, 0, 0.08), [(0.46, 0), (0.46, 0.07), (0.36, 0.12), (0.33, height - 0.1), (0.4, height - 0.05), (0.4, height)], colour, 0.012)


@model(2, 2)
def champions_cup():
    plot(2, 2, LAWN)
    with placed(1, 1, 0.02, TO_THE_CAMERA):
        _pedestal(0.55, "#8d5aa8")
        box((-0.2, -0.4, 0.24), (0.4, 0.08, 0.18), GOLD, 0.02, METAL)
        lathe((0, 0, 0.62), [(0.24, 0), (0.1, 0.08), (0.07, 0.24), (0.16, 0.32), (0.38, 0.52), (0.47, 0.8), (0.5, 1.1), (0.53, 1.14),
                             (0.53, 1.2), (0.46, 1.2), (0.42, 1.08)], GOLD, finish=METAL)
        lathe((0, 0, 1.66), [(0.45, 0), (0.25, 0.02)], "#e0a52e", finish=METAL)
        for side in (-1, 1):
            ring((side * 0.55, 0, 1.42), 0.23, 0.05, GOLD, UPRIGHT, METAL)
        points = [(r * math.sin(a * math.pi / 5), r * math.cos(a * math.pi / 5)) for a, r in zip(range(10), (0.22, 0.1) * 5)]
        slab([(x, -0.4, 1.42 + z) for x, z in points], (0, -0.1, 0), WHITE, 0.012)
    for x, y, colour in ((0.25, 0.25, RED), (1.75, 0.25, WHITE), (1.75, 1.75, RED)):
        bush(x, y, colour, 0.15)


@model(2, 2)
def golden_hen():
    plot(2, 2, LAWN)
    with placed(1, 1, 0.02, TO_THE_CAMERA - 30):
        _pedestal(0.62, "#5fa6c9")
        lathe((0, 0, 0.7), [(0.3, 0), (0.38, 0.08), (0.4, 0.16), (0.33, 0.16)], "#e8b45c")
        ball((0, 0.02, 1.08), 0.33, GOLD, finish=METAL)
        ball((0, -0.24, 1.42), 0.19, GOLD, finish=METAL)
        tube((0, -0.1, 1.15), (0, -0.22, 1.38), 0.2, GOLD, tip=0.16, finish=METAL)
        for lean, high in ((0.32, 1.3), (0.4, 1.42), (0.36, 1.54)):
            tube((0, 0.16, 1.1), (0, lean, high), 0.12, GOLD, tip=0.05, finish=METAL)
        for side in (-1, 1):
            ball((side * 0.27, 0.04, 1.1), 0.19, "#f0b63a", tall=0.8, finish=METAL)
            ball((side * 0.14, -0.35, 1.46), 0.032, "#33261f")
        for y, z in ((-0.3, 1.62), (-0.22, 1.66), (-0.14, 1.62)):
            ball((0, y, z), 0.065, RED)
        tube((0, -0.4, 1.4), (0, -0.54, 1.37), 0.06, "#f58a2e", tip=0.01)
        ball((0, -0.42, 1.29), 0.045, RED, tall=1.4)
    for x, y, colour in ((0.25, 0.25, GOLD), (1.75, 0.25, PINK), (1.75, 1.75, GOLD)):
        bush(x, y, colour, 0.15)


@model(2, 2)
def neighbours_heart():
    plot(2, 2, LAWN)
    with placed(1.06, 0.94, 0.02, TO_THE_CAMERA):
        curve = []
        for i in range(34):
            t = i * math.tau / 34
            across = 16 * math.sin(t) ** 3
            up = 13 * math.cos(t) - 5 * math.cos(2 * t) - 2 * math.cos(3 * t) - math.cos(4 * t)
            curve.append((across * 0.045, 0.15, 1.02 + up * 0.045))
        blossoms(curve, (RED, PINK, WHITE), 0.12)
        for x in (-0.16, 0.16):
            cylinder((x, 0.15, 0), 0.035, 0.36, WHITE)
        bench(0, -0.28)
    for x, y, colour in ((0.25, 0.3, PINK), (0.3, 1.7, RED), (1.7, 1.75, PINK)):
        bush(x, y, colour, 0.16)


@model(2, 2)
def bandstand():
    plot(2, 2, LAWN)
    cylinder((1, 1, 0), 0.84, 0.1, MARBLE)
    cylinder((1, 1, 0.1), 0.76, 0.12, "#c77a4c")
    cylinder((1, 1, 0.22), 0.72, 0.015, "#e9b878")
    for x, y in around(8, 0.68, start=math.pi / 8):
        cylinder((1 + x, 1 + y, 0.2), 0.035, 0.92, WHITE)
        ball((1 + x, 1 + y, 1.04), 0.05, GOLD, finish=GLOWING)
    for x, y in around(40, 0.69):
        if x - y < 0.72:
            cylinder((1 + x, 1 + y, 0.22), 0.012, 0.2, TRIM)
    with placed(1, 1, 0.23, TO_THE_CAMERA):
        cylinder((-0.22, 0.05, 0), 0.15, 0.22, RED)
        cylinder((-0.22, 0.05, 0.22), 0.155, 0.03, TRIM)
        ball((0.2, 0.05, 0.16), 0.14, "#b5652f")
        ball((0.2, 0.05, 0.36), 0.1, "#b5652f")
        tube((0.2, 0.03, 0.4), (0.2, 0.05, 0.72), 0.025, "#6b3b22")
        box((-0.19, -1.0, -0.22), (0.38, 0.22, 0.07), MARBLE)
        box((-0.19, -0.92, -0.16), (0.38, 0.16, 0.09), MARBLE)
    striped_cone((1, 1, 1.12), 0.88, 0.52, (BLUE, TRIM), 16)
    ball((1, 1, 1.66), 0.075, GOLD, finish=METAL)
    flag(1, 1, 1.66, RED, 0.4)
    for x, y, colour in ((0.2, 0.2, PINK), (1.8, 1.8, PINK)):
        bush(x, y, colour, 0.14)


def dome(height, is_finished=True):
    """Over a tower of 0.9 by 0.9 that stands on the middle of its four cells."""
    arc = [(0.46 * math.cos(a * math.pi / 16), 0.5 * math.sin(a * math.pi / 16)) for a in range(8)]
    cylinder((1, 1, height), 0.48, 0.14, TRIM)
    if not is_finished:
        for x, y in around(10, 1):
            for (low, foot), (high, tip) in zip(arc, arc[1:]):
                tube((1 + x * low, 1 + y * low, height + 0.14 + foot), (1 + x * high, 1 + y * high, height + 0.14 + tip), 0.022, "#e3a45e")
        return
    lathe((1, 1, height + 0.14), [*arc, (0.02, 0.5)], NIGHT, finish=GLOSSY)
    with placed(1, 1, height + 0.14, TO_THE_CAMERA - 50):
        for z, out in ((0.1, 0.41), (0.2, 0.375), (0.3, 0.32)):
            box((-0.09, -out - 0.04, z), (0.18, 0.12, 0.12), "#27345f", 0.01)
        tube((0, -0.2, 0.2), (0, -0.78, 0.52), 0.085, GOLD, tip=0.115, finish=METAL)
        tube((0, -0.77, 0.515), (0, -0.8, 0.53), 0.1, GLASS, finish=GLOSSY)
        for x, z, size in ((-0.27, 0.2, 0.03), (0.25, 0.28, 0.026), (0.3, 0.12, 0.03)):
            ball((x, -math.sqrt(max(0.2 - x * x - z * z * 0.7, 0)) - 0.02, z), size, GOLD, finish=GLOWING)
    ball((1, 1, height + 0.68), 0.045, GOLD, finish=METAL)


@model(2, 2)
def observatory():
    plot(2, 2, LAWN)
    tower = Block((0.55, 0.55, 0.05), (0.9, 0.9, 1.5), OBSERVATORY_WALL)
    tower.band(0.04, 0.2, NIGHT, out=0.04)
    tower.band(1.4, 0.1, TRIM, out=0.05)
    tower.front.door(0.86, TEAL)
    for wall in (tower.front, tower.side):
        wall.windows([0.88], 0.9, 0.24, 0.36)
    dome(1.55)
    with placed(0.28, 1.72):
        cylinder((0, 0, 0), 0.1, 0.2, MARBLE)
        ring((0, 0, 0.36), 0.13, 0.014, GOLD, (0.5, 0.3, 0), METAL)
        ring((0, 0, 0.36), 0.13, 0.014, GOLD, (1.5, 0.6, 0), METAL)
        ball((0, 0, 0.36), 0.055, BLUE)
        cylinder((0, 0, 0.2), 0.02, 0.06, IRON)
    for x, y in ((0.28, 0.28), (1.72, 0.28), (1.72, 1.72)):
        bush(x, y, WHITE, 0.15)


@model(2, 2)
def giant_pumpkin():
    plot(2, 2, LAWN)
    cylinder((1, 1, 0), 0.78, 0.1, "#d8964f")
    cylinder((1, 1, 0.1), 0.7, 0.05, "#f0c85a")
    for x, y in around(11, 0.32):
        ball((1 + x, 1 + y, 0.62), 0.42, ORANGE, tall=1.12)
    tube((1, 1, 1.0), (1.03, 1, 1.28), 0.075, "#6b9a36", tip=0.055)
    tube((1.03, 1, 1.27), (1.14, 1.02, 1.33), 0.055, "#6b9a36", tip=0.05)
    with placed(1, 1, 0, TO_THE_CAMERA):
        for side in (-1, 1):
            slab([(side * 0.04, -0.79, 0.5), (side * 0.2, -0.79, 0.5), (side * 0.26, -0.83, 0.17), (side * 0.1, -0.83, 0.2)], (0, -0.03, 0),
                 "#3f7fc0", 0.008)
        for i, (x, z) in enumerate(around(12, 0.17)):
            tube((x, -0.74, 0.62 + z), (x, -0.81 - i % 2 * 0.01, 0.62 + z), 0.07, BLUE)
        tube((0, -0.74, 0.62), (0, -0.86, 0.62), 0.16, GOLD, finish=METAL)
    for x, y, colour in ((0.22, 0.22, RED), (1.78, 1.78, GOLD)):
        bush(x, y, colour, 0.14)


LILAC, DUSK = "#bda4e3", "#5d4a8c"


def pumpkin_head(z, is_finished=True):
    """A laughing pumpkin in a witch's hat, over a tower that stands on the middle of its four cells; or only its ribs."""
    with placed(1, 1, z, TO_THE_CAMERA):
        cylinder((0, 0, 0), 0.56, 0.07, TRIM)
        if not is_finished:
            for x, y in around(12, 1):
                arc = [(0.28 + 0.3 * math.sin(a), 0.46 - 0.42 * math.cos(a)) for a in (math.pi * i / 12 for i in range(13))]
                for (low, foot), (high, tip) in zip(arc, arc[1:]):
                    tube((x * low, y * low, foot), (x * high, y * high, tip), 0.024, "#e3a45e")
                    ball((x * high, y * high, tip), 0.023, "#e3a45e")
            ring((0, 0, 0.88), 0.28, 0.028, "#e3a45e")
            return
        for x, y in around(11, 0.27):
            ball((x, y, 0.44), 0.37, ORANGE, tall=1.08)
        for side in (-1, 1):
            slab([(side * 0.1, -0.6, 0.46), (side * 0.33, -0.545, 0.5), (side * 0.2, -0.575, 0.67)], (0, -0.05, 0), "#ffe36b", 0.01, GLOWING)
        slab([(-0.045, -0.625, 0.4), (0.045, -0.625, 0.4), (0, -0.625, 0.47)], (0, -0.03, 0), "#ffe36b", 0.006, GLOWING)
        grin = [(-0.36, 0.36), (-0.22, 0.29), (-0.13, 0.33), (0, 0.27), (0.13, 0.33), (0.22, 0.29), (0.36, 0.36),
                (0.24, 0.18), (0.12, 0.13), (0.05, 0.2), (-0.05, 0.2), (-0.12, 0.13), (-0.24, 0.18)]
        slab([(x, -0.63 + 0.65 * x * x, up) for x, up in grin], (0, -0.03, 0), "#ffe36b", 0.006, GLOWING)
        lathe((0, 0, 0.76), [(0.6, 0), (0.62, 0.03), (0.34, 0.08), (0.1, 0.08)], DUSK, 0.01)
        cylinder((0, 0, 0.82), 0.335, 0.1, "#f58a2e", top=0.3)
        cylinder((0, 0, 0.92), 0.3, 0.3, DUSK, top=0.16)
        tube((0, 0, 1.19), (0.13, 0, 1.42), 0.162, DUSK, tip=0.07)
        tube((0.125, 0, 1.4), (0.29, 0, 1.44), 0.075, DUSK, tip=0.015)
        box((-0.07, -0.37, 0.815), (0.14, 0.06, 0.11), GOLD, 0.015, METAL)


def _ghost(x, y):
    with placed(x, y, 0.03, TO_THE_CAMERA, 1.1):
        lathe((0, 0, 0), [(0.1, 0), (0.115, 0.04), (0.1, 0.16), (0.085, 0.24), (0.05, 0.3), (0.01, 0.315)], WHITE)
        for side in (-1, 1):
            ball((side * 0.1, -0.03, 0.17), 0.03, WHITE)
            ball((side * 0.033, -0.082, 0.22), 0.014, "#33261f", tall=1.3)
        ball((0, -0.096, 0.17), 0.013, "#33261f")


@model(2, 2)
def pumpkin_tower():
    plot(2, 2, "#a9c46c")
    tower = Block((0.55, 0.55, 0.05), (0.9, 0.9, 1.35), LILAC)
    tower.band(0.04, 0.2, DUSK, out=0.04)
    tower.band(1.28, 0.1, TRIM, out=0.05)
    tower.front.door(0.86, DUSK)
    for wall in (tower.front, tower.side):
        wall.panel(0.855, 0.795, 0.29, 0.41, 0.035, TRIM)
        wall.panel(0.88, 0.82, 0.24, 0.36, 0.045, "#ffd95c", GLOWING)
        wall.panel(0.99, 0.82, 0.02, 0.36, 0.055, DUSK)
        wall.panel(0.88, 0.98, 0.24, 0.02, 0.054, DUSK)
    pumpkin_head(1.4)
    for x, y, radius in ((0.3, 0.34, 0.17), (0.55, 0.24, 0.11), (1.7, 1.66, 0.18), (1.78, 1.38, 0.11), (1.42, 0.24, 0.1)):
        pumpkin(x, y, radius)
    _ghost(1.74, 0.32)
    lamp(0.26, 1.74)
