# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The figurines that stand in a renovated place, seen from all around: each frame is turned a little further to the left."""
import math

from animals import EYE, SIDES
from catalogue import staged
from paints import GLOSSY, GOLD, METAL, PINK, RED, TRIM, WHITE, WOOD, darker
from shapes import around, ball, box, cylinder, lathe, loft, placed, ring, slab, tube

FRAMES = 36
NAVY = "#35558f"


def _face(z, skin, cheeks):
    ball((0, 0, z), 0.24, skin, finish=GLOSSY)
    for side in SIDES:
        ball((side * 0.085, -0.215, z + 0.03), 0.03, EYE, tall=1.25, finish=GLOSSY)
        ball((side * 0.15, -0.18, z - 0.045), 0.035, cheeks, tall=0.7)
    ball((0, -0.245, z - 0.015), 0.026, darker(skin, 0.93))


def _apron(profile):
    """Covers the front of a skirt, whose radius and height it is given from the hem up."""
    rings = []
    for radius, z in profile:
        angles = [(i - 4) * 0.12 for i in range(9)]
        rings.append([(reach * math.sin(a), -reach * math.cos(a), z) for reach, way in ((radius + 0.02, 1), (radius - 0.03, -1)) for a in angles[::way]])
    loft(rings, WHITE, 0.012, GLOSSY)
    radius, z = profile[0]
    for i in range(9):
        angle = (i - 4) * 0.12
        ball((radius * math.sin(angle), -radius * math.cos(angle), z), 0.036, PINK, finish=GLOSSY)


def tea_lady():
    """Pours tea; her plait and the bow of her apron are at the back."""
    skin, hair, dress = "#b5764d", "#4a2f2a", "#ffc94a"
    lathe((0, 0, 0.02), [(0.44, 0), (0.43, 0.1), (0.34, 0.42), (0.2, 0.74)], dress, 0.01, GLOSSY)
    for i, (x, y) in enumerate(around(18, 0.435)):
        ball((x, y, 0.06), 0.065, (WHITE, "#ffe9b0")[i % 2], finish=GLOSSY)
    _apron(((0.44, 0.14), (0.35, 0.44), (0.21, 0.76)))
    cylinder((0, 0, 0.72), 0.19, 0.32, dress, top=0.155, bevel=0.03, finish=GLOSSY)
    cylinder((0, 0, 0.73), 0.205, 0.06, WHITE, finish=GLOSSY)
    for side in SIDES:
        ball((side * 0.09, 0.22, 0.77), 0.085, PINK, tall=0.75, finish=GLOSSY)
        tube((side * 0.03, 0.21, 0.74), (side * 0.1, 0.36, 0.45), 0.03, PINK, tip=0.045)
        ball((side * 0.2, 0, 0.96), 0.1, dress, finish=GLOSSY)
    tube((-0.24, -0.02, 0.92), (-0.3, -0.26, 0.82), 0.05, skin, tip=0.042)
    tube((0.24, -0.02, 0.92), (0.3, -0.28, 0.9), 0.05, skin, tip=0.042)
    # The pot is tipped towards the cup.
    ball((0.27, -0.4, 0.93), 0.12, RED, tall=0.85, finish=GLOSSY)
    tube((0.17, -0.42, 0.93), (0.03, -0.44, 0.97), 0.035, RED, tip=0.022, finish=GLOSSY)
    ball((0.3, -0.39, 1.05), 0.035, TRIM)
    ring((0.4, -0.37, 0.94), 0.06, 0.018, TRIM, tilt=(math.pi / 2, 0, 0.3))
    cylinder((-0.27, -0.33, 0.75), 0.12, 0.02, TRIM, finish=GLOSSY)
    cylinder((-0.27, -0.33, 0.77), 0.05, 0.09, TRIM, top=0.085, finish=GLOSSY)
    cylinder((-0.27, -0.33, 0.855), 0.07, 0.008, "#c97b3c", bevel=0)
    _face(1.27, skin, "#e58a78")
    ball((0, 0.045, 1.32), 0.25, hair)
    for i, (x, y) in enumerate(around(11, 0.235, start=0.25)):
        if y > -0.12:
            ball((x, y + 0.03, 1.27 - i % 2 * 0.08), 0.1, hair)
    for x in (-0.16, -0.055, 0.055, 0.16):
        ball((x, -0.12, 1.475 - abs(x) * 0.35), 0.085, hair)
    for i in range(4):
        ball((0, 0.29 + i * 0.012, 1.12 - i * 0.1), 0.085 - i * 0.01, hair, tall=1.1)
    ball((0, 0.33, 0.76), 0.045, PINK)
    for i, (x, z) in enumerate(((-0.2, 1.46), (-0.1, 1.55), (0.02, 1.575))):
        ball((x, -0.06, z), 0.055, (PINK, WHITE, GOLD)[i])


def captain():
    """Stands at attention with his spyglass; a chart is slung across his back."""
    skin, beard = "#f7c7a0", "#f7f3ea"
    for side in SIDES:
        cylinder((side * 0.11, 0, 0.02), 0.085, 0.42, "#f3ead8", finish=GLOSSY)
        cylinder((side * 0.11, 0, 0.02), 0.1, 0.2, "#4a3530", finish=GLOSSY)
        ball((side * 0.11, -0.07, 0.07), 0.09, "#4a3530", tall=0.6, finish=GLOSSY)
    lathe((0, 0, 0.36), [(0.31, 0), (0.27, 0.3), (0.25, 0.5), (0.16, 0.68)], NAVY, 0.015, GLOSSY)
    cylinder((0, 0, 0.6), 0.285, 0.07, "#4a3530", bevel=0.01)
    box((-0.06, -0.31, 0.59), (0.12, 0.05, 0.09), GOLD, 0.012, METAL)
    for z in (0.48, 0.74, 0.86):
        for side in SIDES:
            ball((side * 0.08, -0.265, z), 0.026, GOLD, finish=METAL)
    for side in SIDES:
        cylinder((side * 0.24, 0, 0.93), 0.11, 0.04, GOLD, bevel=0.012, finish=METAL)
        for x, y in around(7, 0.1):
            ball((side * 0.24 + x, y, 0.915), 0.022, GOLD)
    tube((-0.27, 0, 0.88), (-0.36, -0.05, 0.6), 0.07, NAVY, tip=0.06, finish=GLOSSY)
    tube((-0.345, -0.04, 0.63), (-0.37, -0.05, 0.57), 0.072, GOLD)
    ball((-0.375, -0.055, 0.52), 0.062, skin)
    tube((0.27, 0, 0.88), (0.34, -0.22, 0.75), 0.07, NAVY, tip=0.06, finish=GLOSSY)
    ball((0.34, -0.27, 0.75), 0.062, skin)
    for start, end, radius, colour in ((0.52, 0.72, 0.05, GOLD), (0.72, 0.92, 0.06, WOOD), (0.92, 1.06, 0.075, GOLD)):
        tube((0.34, -0.3, start), (0.34, -0.3, end), radius, colour, finish=METAL)
    tube((-0.26, 0.27, 0.55), (0.22, 0.24, 0.98), 0.075, "#f3dcb4")
    for x, z in ((-0.16, 0.64), (0.13, 0.9)):
        tube((x, 0.262, z), (x + 0.03, 0.26, z + 0.027), 0.084, RED)
    _face(1.25, skin, "#f0a08a")
    for i, (x, z) in enumerate(((-0.17, 1.15), (0.17, 1.15), (-0.09, 1.06), (0.09, 1.06), (0, 1.0), (0, 1.12))):
        ball((x, -0.15 - (i > 1) * 0.03, z), 0.105, beard, finish=GLOSSY)
    for side in SIDES:
        ball((side * 0.06, -0.255, 1.185), 0.05, WHITE, tall=0.6)
    for x, y in around(14, 0.195):
        if y > -0.05:
            ball((x, y, 1.24), 0.085, beard, finish=GLOSSY)
            ball((x * 0.9, y * 0.9, 1.14), 0.075, beard, finish=GLOSSY)
    cylinder((0, 0.01, 1.36), 0.245, 0.09, NAVY, bevel=0.012, finish=GLOSSY)
    cylinder((0, 0.01, 1.44), 0.25, 0.13, WHITE, top=0.3, bevel=0.04, finish=GLOSSY)
    slab([(-0.2, -0.16, 1.37), (-0.13, -0.32, 1.34), (0.13, -0.32, 1.34), (0.2, -0.16, 1.37)], (0, 0, 0.025), "#33302f", 0.01, GLOSSY)
    ball((0, -0.25, 1.44), 0.05, GOLD, finish=METAL)


@staged("figurines", elevation=14, density=1.5,
        **{f"{name}_{frame}": (build, frame) for name, build in (("tea_lady", tea_lady), ("captain", captain)) for frame in range(FRAMES)})
def figurine(build, frame):
    with placed(0, 0, turn=frame * 360 / FRAMES):
        cylinder((0, 0, -0.05), 0.56, 0.07, "#f3dcb4", bevel=0.02, finish=GLOSSY)
        for x, y in around(12, 0.5):
            ball((x, y, 0.02), 0.03, GOLD, finish=METAL)
        build()


@staged("figurines", elevation=14, density=1.5, finish={"shadow": (-66, 70)})
def turntable():
    """What a figurine stands on, 38 units above the floor. The arrows tell that it can be turned."""
    cylinder((0, 0, 0), 0.68, 0.1, WOOD, bevel=0.03, finish=GLOSSY)
    cylinder((0, 0, 0.1), 0.6, 0.22, "#c4804a", bevel=0.02, finish=GLOSSY)
    cylinder((0, 0, 0.32), 0.64, 0.06, WOOD, bevel=0.02, finish=GLOSSY)
    for side in SIDES:
        arc = [(0.615 * math.sin(side * a), -0.615 * math.cos(a)) for a in (0.1 + i * 0.08 for i in range(8))]
        for (x, y), (next_x, next_y) in zip(arc, arc[1:]):
            tube((x, y, 0.21), (next_x, next_y, 0.21), 0.022, GOLD, finish=METAL)
        x, y = arc[-1]
        for up in SIDES:
            tube((x, y, 0.21), (0.615 * math.sin(side * 0.5), -0.63 * math.cos(0.5), 0.21 + up * 0.075), 0.022, GOLD, finish=METAL)
