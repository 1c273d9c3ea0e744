# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Cars, trucks and the boat. Bodies are built at the origin, heading to the front (-y)."""
import math

import animals
from architecture import Block
from catalogue import model
from paints import GLOSSY, GLOWING, IRON, RED, TRIM, WHITE, WOOD
from props import crate, sack
from shapes import around, ball, box, cylinder, loft, placed, ring, tube

WINDSCREEN = "#bfeaf8"
# Headings as seen on the screen, with the turn of the body that gives each.
HEADINGS = {"sw": 0, "se": 90, "ne": 180, "nw": 270}


def _wheels_and_lights(track, axles, radius, nose):
    for side in (-1, 1):
        ball((side * 0.085, nose, 0.127), 0.024, "#fff3b8", finish=GLOWING)
        for y in axles:
            tube((side * track, y, radius), (side * (track + 0.04), y, radius), radius, "#3d3f47")
            tube((side * track, y, radius), (side * (track + 0.047), y, radius), radius / 2, "#e6e6ea")


def car_body(colour):
    box((-0.13, -0.28, 0.06), (0.26, 0.56, 0.12), colour, 0.045)
    box((-0.11, -0.13, 0.16), (0.22, 0.3, 0.12), WINDSCREEN, 0.04, GLOSSY)
    box((-0.105, -0.1, 0.255), (0.21, 0.24, 0.035), colour, 0.015)
    _wheels_and_lights(0.1, (-0.17, 0.17), 0.06, -0.275)


def truck_body():
    box((-0.14, -0.38, 0.07), (0.28, 0.24, 0.3), "#3f9fd0", 0.04)
    box((-0.12, -0.392, 0.21), (0.24, 0.05, 0.12), WINDSCREEN, 0.01, GLOSSY)
    box((-0.145, -0.33, 0.22), (0.29, 0.12, 0.1), WINDSCREEN, 0.01, GLOSSY)
    box((-0.14, -0.13, 0.07), (0.28, 0.52, 0.05), IRON, 0.01)
    box((-0.155, -0.12, 0.11), (0.31, 0.5, 0.34), "#f6b64a", 0.03)
    box((-0.16, -0.05, 0.2), (0.32, 0.36, 0.07), TRIM, 0.005)
    _wheels_and_lights(0.12, (-0.25, 0.2), 0.07, -0.385)


def wagon(is_covered=False):
    box((-0.14, -0.22, 0.11), (0.28, 0.44, 0.12), "#d8964f")
    for side in (-1, 1):
        tube((side * 0.11, -0.2, 0.15), (side * 0.11, -0.42, 0.2), 0.012, WOOD)
        for y in (-0.12, 0.13):
            ring((side * 0.16, y, 0.1), 0.085, 0.017, WOOD, tilt=(0, math.pi / 2, 0))
            for dy, dz in around(3, 0.08):
                tube((side * 0.16, y - dy, 0.1 - dz), (side * 0.16, y + dy, 0.1 + dz), 0.009, "#f0cb8e")
    if is_covered:
        tube((0, -0.18, 0.29), (0, 0.21, 0.29), 0.145, TRIM)
        tube((0, -0.185, 0.29), (0, 0, 0.29), 0.1, "#8a5a3c")
        return
    crate(-0.1, -0.17, 0.2, size=0.15)
    with placed(0, 0.1, 0.18):
        sack(0, 0, 0.09)


def ox_cart():
    with placed(0, 0.2):
        wagon()
    with placed(0, -0.24, scale=0.72):
        animals.cow("#d99a66")


def _in_all_headings(name, *arguments):
    return {f"{name}_{heading}": (turn, *arguments) for heading, turn in HEADINGS.items()}


@model(1, 1,
       **_in_all_headings("car_red", car_body, RED),
       **_in_all_headings("car_blue", car_body, "#4a9fe0"),
       **_in_all_headings("car_yellow", car_body, "#ffc93d"),
       **_in_all_headings("car_green", car_body, "#6cc551"),
       **_in_all_headings("cart", ox_cart),
       **_in_all_headings("truck", truck_body))
def vehicle(turn, body, *looks):
    with placed(0.5, 0.5, turn=turn):
        body(*looks)


@model(2, 2)
def boat():
    def outline(beam, length, z):
        return [(math.copysign(abs(x) ** 0.7, x) * beam, y * length, z) for x, y in around(24)]

    with placed(1, 1, turn=-90, scale=1.35):
        loft([outline(0.2, 0.5, 0), outline(0.28, 0.68, 0.3)], "#e2553f")
        loft([outline(0.295, 0.7, 0.28), outline(0.295, 0.7, 0.34)], TRIM)
        cabin = Block((-0.15, -0.05, 0.33), (0.3, 0.36, 0.24), WHITE)
        cabin.band(0.56, 0.04, "#3f9fd0")
        for along in (-0.01, 0.09, 0.19):
            cabin.side.panel(along, 0.42, 0.08, 0.1, 0.01, "#8fd6f2")
        cylinder((0, 0.15, 0.58), 0.06, 0.2, "#f6b64a")
        cylinder((0, 0.15, 0.7), 0.063, 0.05, "#e2553f")
        crate(-0.1, -0.4, 0.33)
