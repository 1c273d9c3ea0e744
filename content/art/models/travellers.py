# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""What travels the side maps, and the mayor's car. Each is built at the origin, heading to the front (-y)."""
import math

from animals import EYE, SIDES, SNOUT
from catalogue import figure, model
from paints import BLUE, DARK_WOOD, GLOSSY, GLOWING, GOLD, IRON, RED, STRAW, TRIM, WHITE, WOOD
from props import barrel, crate, sack
from shapes import around, ball, box, placed, ring, slab, tube
from vehicles import HEADINGS, WINDSCREEN
from walkers import citizen

SIDEWAYS = (0, math.pi / 2, 0)
GAIT = (-1, 0, 1)


def _ox(stride):
    hide = "#c98a55"
    box((-0.095, -0.17, 0.12), (0.19, 0.34, 0.19), hide, 0.075)
    ball((0, -0.09, 0.26), 0.085, hide)
    box((-0.1, -0.03, 0.19), (0.2, 0.13, 0.128), RED, 0.06)
    box((-0.065, -0.3, 0.22), (0.13, 0.15, 0.135), hide, 0.05)
    box((-0.068, -0.345, 0.212), (0.136, 0.075, 0.08), SNOUT, 0.032)
    ball((0, -0.2, 0.18), 0.024, GOLD)
    tube((0, 0.165, 0.27), (stride * 0.02, 0.21, 0.16), 0.01, hide)
    for side in SIDES:
        ball((side * 0.06, -0.265, 0.315), 0.013, EYE)
        ball((side * 0.08, -0.2, 0.31), 0.024, WOOD)
        tube((side * 0.04, -0.22, 0.34), (side * 0.1, -0.25, 0.42), 0.018, TRIM, tip=0.005)
        for end in SIDES:
            foot = (side * 0.058, end * 0.11 + side * end * stride * 0.045, 0.012)
            tube((side * 0.058, end * 0.11, 0.17), foot, 0.03, hide, tip=0.022)
            ball(foot, 0.026, DARK_WOOD, tall=0.7)


def _wheel(x, y, frame):
    ring((x, y, 0.115), 0.1, 0.016, WOOD, SIDEWAYS)
    ball((x, y, 0.115), 0.024, IRON)
    for dy, dz in around(6, 0.1, start=frame * math.tau / 18):
        tube((x, y, 0.115), (x, y + dy, 0.115 + dz), 0.008, "#f0cb8e")


def ox_team(load, frame):
    """`load` is "empty", "loaded" or "covered"; three frames make a step."""
    with placed(0, -0.34):
        _ox(GAIT[frame])
    box((-0.14, -0.06, 0.13), (0.28, 0.58, 0.03), "#b8743f", 0.008)
    for z, colour in ((0.16, "#d8964f"), (0.21, "#e3a45e")):
        for y in (0.08, 0.5):
            box((-0.14, y, z), (0.28, 0.02, 0.046), colour, 0.006)
        for side in SIDES:
            box((side * 0.14 - 0.01, 0.08, z), (0.02, 0.44, 0.046), colour, 0.006)
    for side in SIDES:
        tube((side * 0.11, -0.04, 0.15), (side * 0.108, -0.42, 0.24), 0.01, WOOD)
        for y in (0.09, 0.41):
            _wheel(side * 0.17, y, frame)
    with placed(0, 0, 0.13, scale=0.78):
        citizen(0, False, "#4aa7e0", "#6b4226", "straw hat")
    if load == "covered":
        tube((0, 0.11, 0.33), (0, 0.535, 0.33), 0.155, TRIM)
        tube((0, 0.105, 0.33), (0, 0.54, 0.33), 0.1, "#8a5a3c")
        for y in (0.12, 0.32, 0.525):
            ring((0, y, 0.33), 0.152, 0.012, BLUE, (math.pi / 2, 0, 0))
    elif load == "loaded":
        crate(-0.1, 0.11, 0.19, 0.18)
        crate(-0.06, 0.15, 0.37, 0.12, STRAW)
        with placed(0, 0.4, 0.17, scale=0.85):
            barrel(-0.04, 0.02, 0.02)
            sack(0.07, -0.02, 0.11)


@figure(**{f"{name}_{heading}_{frame}": (turn, load, frame)
           for name, load in (("cart_empty", "empty"), ("cart_loaded", "loaded"), ("wagon", "covered"))
           for heading, turn in (("s", 56), ("se", 90), ("e", 135), ("ne", 180), ("n", 214)) for frame in range(3)})
def traveller(turn, *how):
    with placed(0, 0, turn=turn, scale=1.2):
        ox_team(*how)


@model(1, 1, **{f"mayor_car_{heading}": (turn,) for heading, turn in HEADINGS.items()})
def mayor_car(turn):
    """An open tourer, with the mayor at its wheel."""
    paint = "#d6493c"
    with placed(0.5, 0.5, turn=turn):
        box((-0.135, -0.12, 0.06), (0.27, 0.46, 0.13), paint, 0.045, GLOSSY)
        box((-0.09, -0.36, 0.07), (0.18, 0.28, 0.125), paint, 0.045, GLOSSY)
        box((-0.06, -0.372, 0.08), (0.12, 0.03, 0.1), GOLD, 0.012)
        box((-0.105, -0.06, 0.17), (0.21, 0.3, 0.025), DARK_WOOD, 0.01)
        box((-0.12, 0.2, 0.17), (0.24, 0.11, 0.06), TRIM, 0.028)
        box((-0.11, -0.11, 0.18), (0.22, 0.014, 0.085), WINDSCREEN, 0.005, GLOSSY)
        for side in SIDES:
            ball((side * 0.1, -0.36, 0.16), 0.027, "#fff3b8", finish=GLOWING)
            for y in (-0.24, 0.21):
                for radius, out, colour in ((0.065, 0.16, "#3d3f47"), (0.042, 0.165, WHITE), (0.02, 0.17, GOLD)):
                    tube((side * 0.1, y, 0.065), (side * out, y, 0.065), radius, colour)
                box((side * 0.13 - 0.035, y - 0.08, 0.125), (0.07, 0.16, 0.028), TRIM, 0.013)
            tube((side * 0.12, -0.28, 0.14), (side * 0.12, -0.28, 0.29), 0.005, GOLD)
            slab([(side * 0.12, y, z) for y, z in ((-0.28, 0.29), (-0.28, 0.23), (-0.19, 0.26))], (0.006, 0, 0), BLUE, 0)
        with placed(0, 0.05, 0.05, scale=0.9):
            citizen(0, True, "#9a6bc8", "#d5d2e0", "bun")
