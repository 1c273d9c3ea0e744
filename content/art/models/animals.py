# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Animals and people. Each is built at the origin, looking to the front (-y)."""
import math

from catalogue import model
from paints import STRAW, WHITE
from shapes import ball, box, cylinder, placed, ring, slab, tube

SIDES = (-1, 1)
EYE = "#33261f"
BEAK = "#f5a623"
SNOUT = "#ffb9a8"


def _legs(spread, stride, radius, colour):
    for side in SIDES:
        for y in (-stride, stride):
            cylinder((side * spread, y, 0), radius, 0.2, colour)


def hen():
    for centre, radius, colour in (((0, 0, 0.13), 0.087, WHITE), ((0, -0.07, 0.22), 0.055, WHITE),
                                   ((0, 0.09, 0.18), 0.05, WHITE), ((0, -0.07, 0.275), 0.022, "#e8493c"),
                                   ((0, -0.125, 0.215), 0.016, BEAK)):
        ball(centre, radius, colour)
    for side in SIDES:
        tube((side * 0.03, 0, 0), (side * 0.03, 0, 0.07), 0.01, BEAK)
        ball((side * 0.04, -0.1, 0.235), 0.009, EYE)


def sheep():
    skin = "#5a4a45"
    for curl in range(16):
        level = 1 - (curl + 0.5) / 8
        girth = math.sqrt(1 - level * level)
        angle = curl * 2.4
        ball((0.1 * girth * math.cos(angle), 0.15 * girth * math.sin(angle), 0.24 + 0.09 * level), 0.085, WHITE)
    ball((0, -0.23, 0.3), 0.07, skin, tall=1.15)
    ball((0, -0.2, 0.37), 0.06, WHITE)
    _legs(0.07, 0.1, 0.022, skin)
    for side in SIDES:
        ball((side * 0.08, -0.21, 0.32), 0.025, skin)


def cow(hide=WHITE):
    patch = "#4a3b38"
    box((-0.12, -0.22, 0.16), (0.24, 0.44, 0.24), hide, 0.09)
    for centre in ((0.08, 0.05, 0.3), (-0.075, -0.05, 0.31), (0.03, 0.1, 0.355), (-0.03, -0.1, 0.355)):
        ball(centre, 0.065, patch)
    box((-0.08, -0.38, 0.3), (0.16, 0.18, 0.17), hide, 0.06)
    box((-0.085, -0.43, 0.29), (0.17, 0.09, 0.1), SNOUT, 0.04)
    for side in SIDES:
        ball((side * 0.06, -0.355, 0.42), 0.018, EYE)
        ball((side * 0.11, -0.28, 0.42), 0.035, patch)
        tube((side * 0.05, -0.28, 0.45), (side * 0.09, -0.29, 0.53), 0.014, "#e8d7b0")
    _legs(0.075, 0.14, 0.032, hide)
    ball((0, 0.06, 0.16), 0.05, SNOUT)
    tube((0, 0.21, 0.34), (0, 0.27, 0.2), 0.012, hide)


def pig():
    hide, ear = "#ffa9ae", "#f5858f"
    box((-0.125, -0.2, 0.08), (0.25, 0.42, 0.25), hide, 0.11)
    ball((0, -0.22, 0.26), 0.115, hide)
    tube((0, -0.3, 0.245), (0, -0.36, 0.24), 0.055, ear)
    for side in SIDES:
        ball((side * 0.02, -0.362, 0.245), 0.013, "#b04a58")
        ball((side * 0.055, -0.31, 0.3), 0.017, EYE)
        tube((side * 0.065, -0.2, 0.34), (side * 0.115, -0.27, 0.36), 0.042, ear, tip=0.012)
    _legs(0.07, 0.12, 0.034, hide)
    ring((0, 0.235, 0.27), 0.028, 0.011, ear, tilt=(0, math.pi / 2, 0))


def _lying(solid):
    """Lays an upright solid down, so that it points to the front."""
    solid.rotation_euler = (math.pi / 2, 0, 0)


SALMON = ("#ff9466", "#ffe0c2", "#f2673f")


def fish(colours=SALMON):
    """A plump one that floats at the height of its middle."""
    back, belly, fins = colours
    _lying(ball((0, 0, 0), 0.15, back, tall=1.35))
    _lying(ball((0, -0.012, -0.022), 0.142, belly, tall=1.33))
    tube((0, 0.15, 0), (0, 0.24, 0), 0.06, back, tip=0.03)
    for up in (0.17, -0.13):
        slab([(-0.014, 0.19, 0.03), (-0.014, 0.19, -0.03), (-0.014, 0.33, up * 0.35), (-0.014, 0.38, up)], (0.028, 0, 0), fins, 0.012)
    slab([(-0.014, -0.06, 0.13), (-0.014, 0.03, 0.235), (-0.014, 0.12, 0.2), (-0.014, 0.12, 0.1)], (0.028, 0, 0), fins, 0.012)
    for side in SIDES:
        ball((side * 0.092, -0.12, 0.045), 0.036, WHITE)
        ball((side * 0.108, -0.135, 0.047), 0.02, EYE)
        slab([(side * 0.13, -0.03, -0.02), (side * 0.2, 0.07, -0.03), (side * 0.19, 0.1, -0.07), (side * 0.12, 0.02, -0.06)],
             (0, 0, 0.02), fins, 0.008)
    ring((0, -0.198, -0.012), 0.028, 0.012, fins, tilt=(math.pi / 2, 0, 0))


def person(clothes, hair, hat=None):
    skin = "#ffcfa6"
    cylinder((0, 0, 0.08), 0.07, 0.15, clothes, top=0.045, bevel=0.02)
    ball((0, 0, 0.3), 0.068, skin)
    ball((0, 0.018, 0.318), 0.07, hair)
    for side in SIDES:
        tube((side * 0.028, 0, 0), (side * 0.028, 0, 0.1), 0.022, "#5b6a86")
        tube((side * 0.06, 0, 0.2), (side * 0.085, -0.02, 0.11), 0.017, skin)
        ball((side * 0.025, -0.062, 0.3), 0.008, EYE)
    if hat:
        cylinder((0, 0, 0.35), 0.11, 0.012, hat)
        cylinder((0, 0, 0.355), 0.06, 0.05, hat, top=0.05)


@model(1, 1,
       hen=(hen, 15),
       sheep=(sheep, 20),
       cow=(cow, 10),
       cow_brown=(cow, 95, "#d99a66"),
       person_blue=(person, 20, "#4aa7e0", "#6b4226"),
       person_orange=(person, 80, "#ff8a5c", "#f2b441"),
       person_pink=(person, 60, "#e86a9a", "#3b2a2a"),
       person_farmer=(person, 10, "#7cc242", "#6b4226", STRAW))
def figure(build, turn, *looks):
    with placed(0.5, 0.5, turn=turn):
        build(*looks)
