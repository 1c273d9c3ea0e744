# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The box that rattles in a room under renovation, and the cat who sits in it."""
import math

from animals import EYE, SIDES
from architecture import Wall
from catalogue import staged
from paints import GLOSSY, PINK, WHITE, darker
from shapes import ball, box, placed, ring, slab, tube

CARD = "#d9a566"
FUR, STRIPE, CREAM, SCARF = "#f5a552", "#d9762f", "#fff1dc", "#4fa86a"
WIDTH, DEPTH, HEIGHT = 1.3, 0.9, 0.84


@staged("renovation", finish={"shadow": (-70, 74)}, box_old=(False,), box_open=(True,))
def parcel(is_open):
    """Battered, taped up, and with holes to breathe through."""
    left, near, front = -WIDTH / 2, -DEPTH / 2, Wall.front(-DEPTH / 2)
    box((left, near, 0), (WIDTH, DEPTH, HEIGHT), CARD, 0.025)
    for x, z in ((-0.42, 0.49), (-0.26, 0.55), (-0.24, 0.41)):
        front.disc(x, z, 0.042, 0.006, darker(CARD, 0.45))
    front.panel(0.14, 0.12, 0.36, 0.26, 0.012, "#fff6e6")
    for up, length in ((0.3, 0.26), (0.24, 0.2), (0.18, 0.24)):
        front.panel(0.18, up, length, 0.025, 0.018, "#b98f6a")
    front.panel(-0.52, 0.08, 0.3, 0.2, 0.012, darker(CARD, 0.9))
    for x, z, radius in ((-0.37, 0.17, 0.045), (-0.43, 0.235, 0.02), (-0.37, 0.25, 0.021), (-0.31, 0.235, 0.02)):
        front.disc(x, z, radius, 0.02, "#e8654a")
    if not is_open:
        for side in SIDES:
            slab([(side * 0.01, near - 0.02, HEIGHT + 0.03), (side * (WIDTH / 2 + 0.03), near - 0.02, HEIGHT), (side * (WIDTH / 2 + 0.03), -near, HEIGHT),
                  (side * 0.01, -near, HEIGHT + 0.03)], (0, 0, 0.035), ("#e0b074", CARD)[side > 0], 0.012)
        box((-0.09, near - 0.035, HEIGHT + 0.02), (0.18, DEPTH + 0.05, 0.055), "#f3dcb4", 0.008)
        box((-0.09, near - 0.035, HEIGHT - 0.2), (0.18, 0.03, 0.26), "#f3dcb4", 0.008)
        return
    box((left + 0.06, near + 0.06, HEIGHT - 0.01), (WIDTH - 0.12, DEPTH - 0.12, 0.015), darker(CARD, 0.4), 0)
    for side in SIDES:
        slab([(side * WIDTH / 2, near, HEIGHT), (side * WIDTH / 2, -near, HEIGHT), (side * (WIDTH / 2 + 0.34), -near, HEIGHT + 0.16),
              (side * (WIDTH / 2 + 0.34), near, HEIGHT + 0.16)], (0, 0, 0.035), "#e0b074", 0.012)
    slab([(left + 0.04, near, HEIGHT), (-left - 0.04, near, HEIGHT), (-left - 0.06, near - 0.2, HEIGHT - 0.13), (left + 0.06, near - 0.2, HEIGHT - 0.13)],
         (0, -0.03, 0.02), "#e8ba80", 0.012)


def _head():
    """Around the origin, looking to the front."""
    ball((0, 0, 0), 0.36, FUR, tall=0.86)
    for side in SIDES:
        ball((side * 0.1, -0.27, -0.1), 0.125, CREAM, tall=0.8)
        tube((side * 0.2, 0, 0.2), (side * 0.27, 0, 0.45), 0.125, FUR, tip=0.02)
        tube((side * 0.2, -0.07, 0.2), (side * 0.262, -0.06, 0.4), 0.075, PINK, tip=0.012)
        ball((side * 0.15, -0.285, 0.04), 0.09, WHITE, tall=1.1, finish=GLOSSY)
        ball((side * 0.147, -0.325, 0.035), 0.062, "#6fbf58", tall=1.15, finish=GLOSSY)
        ball((side * 0.145, -0.36, 0.035), 0.036, EYE, tall=1.4, finish=GLOSSY)
        ball((side * 0.135 - 0.022, -0.392, 0.072), 0.014, WHITE)
        for up in (0.0, -0.09):
            tube((side * 0.355, -0.06, up), (side * 0.27, -0.22, up - 0.01), 0.022, STRIPE, tip=0.012)
            tube((side * 0.16, -0.36, -0.11 + up * 0.4), (side * 0.42, -0.34, -0.08 + up), 0.006, WHITE)
    for x in (-0.09, 0, 0.09):
        tube((x, -0.16, 0.275), (x * 0.8, -0.275, 0.18), 0.026, STRIPE, tip=0.012)
    ball((0, -0.385, -0.045), 0.034, "#f5788c", tall=0.75)
    ball((0, -0.34, -0.16), 0.06, "#b8485a", tall=0.9)


@staged("renovation", box_cat=())
def leaping_cat():
    """Her pivot is between her hind paws."""
    with placed(0, 0, 0.08):
        ball((0, 0.04, 0.38), 0.28, FUR, tall=1.25)
        ball((0, -0.075, 0.36), 0.2, CREAM, tall=1.35)
        for side in SIDES:
            for up in (0.26, 0.42):
                tube((side * 0.275, -0.02, up), (side * 0.2, -0.15, up + 0.02), 0.026, STRIPE, tip=0.014)
            tube((side * 0.2, -0.03, 0.56), (side * 0.53, -0.14, 0.88), 0.095, FUR, tip=0.08)
            ball((side * 0.55, -0.15, 0.91), 0.092, CREAM)
            for dx in (-0.04, 0, 0.04):
                ball((side * 0.555 + dx, -0.235, 0.94 - abs(dx) * 0.6), 0.016, PINK)
            tube((side * 0.14, -0.02, 0.14), (side * 0.24, -0.14, 0.0), 0.105, FUR, tip=0.09)
            ball((side * 0.245, -0.17, -0.01), 0.095, CREAM, tall=0.8)
        ring((0, -0.02, 0.66), 0.19, 0.062, SCARF, tilt=(0.15, 0, 0))
        tube((0.1, -0.2, 0.64), (0.2, -0.26, 0.42), 0.06, SCARF, tip=0.07)
        curl = [(0.16 + 0.34 * math.sin(a), 0.2, 0.2 + 0.34 - 0.34 * math.cos(a)) for a in (math.pi * i / 9 for i in range(8))]
        for i, (start, end) in enumerate(zip(curl, curl[1:])):
            tube(start, end, 0.065, STRIPE if i == 6 else FUR)
            ball(end, 0.065, STRIPE if i >= 5 else FUR)
        with placed(0, -0.02, 0.98):
            _head()
