# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The shore onto which chests wash up, and the four looks of a chest."""
import math

from mathutils import Vector, noise

from architecture import Block
from catalogue import staged
from paints import GLOSSY, GOLD, METAL, PINK, STEEL, TRIM, WHITE, darker, linear
from props import rock
from shapes import around, ball, box, cylinder, lathe, placed, ring, slab, tube
from stages import money
from stages.sets import extra, mixed, moved, painted_ground

SAND, WET, SHALLOW, DEEP, FOAM, GRASS = map(linear, ("#f6e2ad", "#dfc48a", "#7fdbe0", "#3aa6d6", "#f4fffc", "#9bd05a"))
# Wood, its fittings with their finish, and what clings to it.
LOOKS = {1: ("#b8834f", "#8a5a3c", (0.65, 0.3, 0)), 2: ("#3f86b8", STEEL, METAL), 3: ("#d6493f", GOLD, METAL),
         4: ("#8a63d2", "#ffe08a", METAL)}


def _beach(x, y):
    """The sea lies to the left and behind."""
    edge = y * 0.55 + x * 0.9 + 0.9 * math.sin(x * 0.9 + y * 0.4) - 1.2
    inland = -edge + 0.15 * noise.noise(Vector((x, y, 1)))
    if inland > 5.4:
        return 0.25, mixed(SAND, GRASS, (inland - 5.4) / 0.35)
    if inland > 0:
        return min(0.25, inland * 0.07), mixed(WET, SAND, inland / 0.7)
    colour = mixed(SHALLOW, DEEP, -inland / 5 + 0.3 * noise.noise(Vector((x * 0.5, y * 0.8, 2))))
    waves = max(1 - abs(inland + 0.12) / 0.13, 0.7 - abs(inland + 0.95 + 0.2 * math.sin(x * 2)) / 0.1,
                (noise.noise(Vector((x * 1.6, y * 4, 3))) - 0.45) * 1.2)
    return 0, mixed(colour, FOAM, waves)


@staged("shore", (1600, 960), elevation=26, density=1.25)
def beach():
    with moved(y=-1.7):
        painted_ground(10, 14, 0.08, lambda x, y: _beach(x, y - 1.7))
    for name, x, y, scale in (("palm_cove", -7.2, -5.5, 1.7), ("boat_mended", -6.4, 0.4, 2.0), ("lighthouse", 6.5, 4.0, 1.6)):
        extra(name, x, y, scale, -35, 0.1)
    for x, y, radius in ((4.9, 0.4, 0.55), (5.6, -0.3, 0.8), (6.6, 0.6, 0.5), (2.6, 6.0, 0.5), (3.1, 6.4, 0.75), (-2.4, 3.2, 0.3)):
        rock(x, y, radius, "#b5aca0")
    for x, y, colour in ((-3.3, -4.3, "#ff8a5c"), (2.0, -8.2, PINK), (-5.2, -9.0, "#ffb347")):
        starfish(x, y, 0.25, 0.36, colour)
    for i in range(16):
        x, y = -7.6 + i * 47 % 31 * 0.26, -3.4 - i * 29 % 17 * 0.38
        ball((x, y, 0.27), 0.07 + i % 3 * 0.02, (WHITE, "#ffd9c4", "#e8c9a0")[i % 3], tall=0.6)


def starfish(x, y, z, size, colour):
    points = [(r * math.sin(a * math.pi / 5 + x), r * math.cos(a * math.pi / 5 + x)) for a, r in zip(range(10), (size, size * 0.42) * 5)]
    slab([(x + dx, y + dy, z) for dx, dy in points], (0, 0, size * 0.2), colour, size * 0.09)
    ball((x, y, z + size * 0.2), size * 0.12, darker(colour, 0.85), tall=0.5)


def shore_chest(look, is_open=False):
    """Lies in a little sand. Its width is 1.7."""
    wood, metal, finish = LOOKS[look]
    body = Block((-0.85, -0.5, 0.08), (1.7, 1.0, 0.72), wood)
    for z in (0.3, 0.54):
        body.band(z, 0.02, darker(wood, 0.7), out=0.004)

    def arch(left, width, colour, radius, shine=(0.65, 0.3, 0), behind=0):
        curve = [(radius * math.cos(math.pi * i / 12), radius * 0.85 * math.sin(math.pi * i / 12)) for i in range(13)]
        if is_open:
            points = [(left, 0.62 + behind + up * 0.55, 1.32 - along * 0.9) for along, up in curve]
        else:
            points = [(left, along, 0.82 + up) for along, up in curve]
        slab(points, (width, 0, 0), colour, 0.03, shine)

    arch(-0.85, 1.7, wood, 0.5)
    for x in (-0.72, 0.5):
        arch(x, 0.22, metal, 0.535, finish, behind=0.02)
        body.front.panel(x, 0.08, 0.22, 0.74, 0.035, metal, finish)
    body.band(0.72, 0.1, metal, out=0.025)
    if is_open:
        box((-0.75, -0.42, 0.74), (1.5, 0.84, 0.1), "#4a2c22", 0)
        money.heap(0, 0, 0.78, 0.62, 0.34, look, spill=0)
        for i, (x, colour) in enumerate(((-0.4, "#ff5f7a"), (0.05, "#5ad0ff"), (0.42, "#8fe06a"))):
            lathe((x, -0.28, 1.0 + i % 2 * 0.1), [(0.02, 0), (0.13, 0.13), (0.09, 0.19), (0.01, 0.2)], colour, 0.005, (0.1, 0.9, 0.15),
                  crease=1)
    else:
        body.front.disc(0, 0.74, 0.17, 0.07, metal)
        body.front.panel(-0.035, 0.63, 0.07, 0.16, 0.08, "#4a2c22")
    _growth(look)
    for x, y, radius in ((-0.8, -0.45, 0.3), (0.75, -0.5, 0.34), (0.1, -0.62, 0.28), (-0.35, -0.6, 0.24)):
        ball((x, y, 0), radius, "#f3dda4", tall=0.42)


def _growth(look):
    if look == 1:
        for x, z, lean in ((-0.62, 0.78, 0.1), (-0.5, 0.78, -0.05), (0.3, 0.78, 0.08)):
            for i in range(5):
                ball((x + lean * math.sin(i), -0.56, z - i * 0.12), 0.075, ("#5f9f4a", "#78b858")[i % 2], tall=1.2)
        for x, z in ((0.68, 0.2), (0.55, 0.28)):
            ball((x, -0.55, z), 0.08, "#f2e6d4", tall=0.8)
    elif look == 2:
        ring((0.0, 0, 0.45), 0.98, 0.06, "#ecd4a0").scale = (1, 0.62, 1)
        ring((0.0, 0, 0.56), 0.97, 0.06, "#dfc48c").scale = (1, 0.62, 1)
        for x, z in ((-0.3, 0.2), (-0.18, 0.14), (-0.28, 0.1)):
            cylinder((x, -0.58, z), 0.06, 0.06, TRIM, top=0.03)
    elif look == 3:
        points = [(r * math.sin(a * math.pi / 5), r * math.cos(a * math.pi / 5)) for a, r in zip(range(10), (0.19, 0.08) * 5)]
        slab([(-0.33 + x, -0.52, 0.36 + z) for x, z in points], (0, -0.06, 0), "#ffa24a", 0.02)
        slab([(0.33 + x * 0.8, -0.52, 0.3 + z * 0.8) for x, z in points], (0, -0.06, 0), "#ffd9a0", 0.02)
    else:
        for x, z in around(9, 0.1):
            ball((0.3 + x * 1.6, -0.55, 0.34 + z), 0.05, WHITE, finish=GLOSSY)
        for x, height in ((-0.5, 0.34), (-0.38, 0.48), (-0.27, 0.3)):
            tube((x, -0.6, 0.05), (x - 0.05, -0.6, height), 0.045, "#ff7f8f", tip=0.03)
            tube((x - 0.02, -0.6, height * 0.55), (x + 0.1, -0.6, height * 0.95), 0.032, "#ff7f8f", tip=0.02)


@staged("shore", elevation=18, finish={"shadow": (-130, 135)},
        **{f"chest_{look}{suffix}": (look, is_open) for look in LOOKS for suffix, is_open in (("", False), ("_open", True))})
def chest(look, is_open):
    with placed(0, 0, turn=-8, scale=1.5):
        shore_chest(look, is_open)
