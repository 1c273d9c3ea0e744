# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The captains' club that players renovate: its room, and each piece of it broken and in three new looks.

Look 1 is a captain's cabin in wood and navy, look 2 a fairy tale in white and lilac, look 3 an inventor's den in copper and teal.
"""
import math
import random

from architecture import Block, Wall
from catalogue import staged
from gardens import blossoms
from paints import GLOSSY, GLOWING, GOLD, IRON, METAL, PINK, RED, TEAL, TRIM, WHITE, WOOD, darker
from shapes import around, ball, box, cylinder, lathe, placed, ring, slab, tube
from stages.rooms import FLOOR, ROOM, UPRIGHT, cobweb, looks, nailed_board, neglects, peeling
from stages.sets import leaning, paving, shining

NAVY, LILAC, COPPER, BRASS, NIGHT = "#3c5fa8", "#b7a0ee", "#e08a52", "#f0b94c", "#26305f"
FRAMES = ((WOOD, NAVY, BRASS), (WHITE, LILAC, GOLD), (COPPER, TEAL, BRASS))
BOARDS = ("#b9794a", "#ad6e42", "#c48453")
DENSITY = 1.6


def _star(x, z, radius, colour, y=-0.02, depth=0.02, finish=GLOWING):
    """Five points, in the plane of the picture."""
    outline = [(x + reach * math.sin(a * math.pi / 5), y, z + reach * math.cos(a * math.pi / 5))
               for a, reach in ((i, radius * (0.45 if i % 2 else 1)) for i in range(10))]
    slab(outline, (0, -depth, 0), colour, 0, finish)


def _books(left, right, z, chance, y=-0.3):
    x = left
    while x < right - 0.1:
        width, height = chance.uniform(0.09, 0.15), chance.uniform(0.4, 0.6)
        box((x, y, z), (width, 0.26, height), chance.choice((RED, GOLD, TEAL, "#7d6bc8", "#f2a0b8", "#4f9fc0", "#f3e2c0")), 0.015)
        box((x, y - 0.006, z + height * 0.7), (width, 0.01, 0.04), TRIM, 0)
        x += width + 0.012


@staged("captains_club", ROOM, density=1.25)
def room():
    chance, wall = random.Random(5), Wall.front(0)
    paving(-9, -13, 18, 13, (2.6, 0.8), BOARDS, FLOOR)
    for i in range(16):
        box((-8 + i, 0, FLOOR), (1, 0.1, 7), ("#7387d6", "#6c80cf")[i % 2], 0)
    for i in range(16):
        for row in range(6):
            _star(-7.5 + i, 0.55 + row * 0.62 + i % 2 * 0.31, 0.075, "#ffe08a", 0, 0.012, (0.6, 0.3, 0.2))
    wall.panel(-8, FLOOR, 16, 1.05, 0.05, "#3f5596")
    for i in range(16):
        wall.panel(-7.93 + i, FLOOR + 0.24, 0.86, 0.66, 0.08, "#4d65ab")
        wall.disc(-7.5 + i, FLOOR + 0.57, 0.14, 0.1, "#6f88cc")
    for z, height, out, colour in ((FLOOR, 0.16, 0.12, "#8d5634"), (FLOOR + 1.0, 0.11, 0.12, BRASS), (3.55, 0.12, 0.14, BRASS)):
        wall.panel(-8, z, 16, height, out, colour)
    _dome()
    _shelves(chance)
    _chart_barrel()
    _ladder()
    for radius, colour in ((2.8, BRASS), (2.66, "#34498f"), (1.75, BRASS), (1.65, "#4860b0")):
        cylinder((-0.2, -5.7, FLOOR), radius, 0.012 + (3 - radius) * 0.006, colour, bevel=0)
    for x, y in around(16, 2.2):
        cylinder((-0.2 + x, -5.7 + y, FLOOR), 0.09, 0.022, "#ffe08a", bevel=0)


def _dome():
    """The foot of the roof: night blue between ribs of brass."""
    box((-8, -0.1, 3.67), (16, 0.1, 1.9), "#2f3f80", 0)
    for i in range(9):
        foot = -8 + i * 2
        tube((foot, -0.16, 3.62), (foot * 0.82, -0.16, 5.4), 0.075, BRASS, finish=METAL)
    for i in range(8):
        _star(-6.6 + i * 1.9, 4.1 + i % 3 * 0.3, 0.1, "#fff0b8", -0.1)
    for x in (-6.75, 6.45):
        box((x, -0.4, FLOOR), (0.32, 0.4, 4.9), "#a5673c", 0.05)
        box((x - 0.07, -0.47, FLOOR), (0.46, 0.47, 0.35), "#8d5634", 0.05)
        box((x - 0.07, -0.47, 3.3), (0.46, 0.47, 0.4), BRASS, 0.05, METAL)


def _shelves(chance):
    """Behind the desk."""
    box((2.7, -0.08, 0.35), (2.95, 0.08, 2.95), "#8d5634", 0.02)
    for z in (0.45, 1.3, 2.15):
        box((2.7, -0.42, z - 0.09), (2.95, 0.42, 0.09), "#c48453")
    _books(2.85, 4.3, 0.45, chance)
    _books(4.95, 5.55, 0.45, chance)
    _books(2.85, 3.5, 1.3, chance)
    _books(4.1, 5.55, 1.3, chance)
    _books(3.4, 4.9, 2.15, chance)
    for x in (2.66, 5.57):
        box((x, -0.45, 0.3), (0.12, 0.45, 3.05), "#a5673c", 0.03)
    box((2.6, -0.5, 3.3), (3.15, 0.5, 0.12), "#a5673c", 0.03)
    ball((4.62, -0.22, 0.68), 0.2, "#5fb0d8")
    ball((3.05, -0.22, 2.35), 0.18, GOLD, finish=METAL)
    cylinder((3.78, -0.22, 1.3), 0.15, 0.36, "#f2a0b8", top=0.09)
    ball((5.25, -0.22, 2.4), 0.21, "#d8c6ff")


def _chart_barrel():
    """Star charts, outside the left pillar."""
    lathe((-7.35, -0.7, FLOOR), [(0.42, 0), (0.5, 0.5), (0.42, 1.0)], "#b8743f")
    for z in (0.2, 0.72):
        cylinder((-7.35, -0.7, FLOOR + z), 0.5, 0.09, BRASS)
    for dx, dy, height in ((-0.2, 0, 1.9), (0.12, -0.1, 1.7), (0.2, 0.14, 2.1), (-0.05, 0.2, 2.3)):
        tube((-7.35 + dx, -0.7 + dy, FLOOR + 0.6), (-7.35 + dx * 1.9, -0.7 + dy, FLOOR + height), 0.09, "#f7e8c8")


def _ladder():
    """Up to the dome, outside the right pillar."""
    for x in (6.98, 7.75):
        tube((x, -0.9, FLOOR), (x, -0.2, 5), 0.07, "#c48453")
    for step in range(11):
        share = step / 11
        tube((6.98, -0.86 + 0.66 * share, FLOOR + 0.45 + step * 0.5), (7.75, -0.86 + 0.66 * share, FLOOR + 0.45 + step * 0.5), 0.05, "#a5673c")


@staged("captains_club", ROOM, density=0.8)
def neglect():
    """What the wind has carried in through the roof: lay it over the clean room."""
    chance = random.Random(11)
    for x, z, width, height in ((-2.75, 0.25, 0.8, 1.2), (1.5, 0.9, 0.65, 1.5), (-6.2, 2.2, 0.7, 1.1)):
        peeling(x, z, width, height)
    cobweb(-6.4, 3.5, 1.4, 1)
    cobweb(6.4, 3.5, 1.2, -1)
    cobweb(2.8, 3.2, 0.7, 1, -0.5)
    for _ in range(60):
        x, y = chance.uniform(-6.3, 6.3), chance.uniform(-10, -0.6)
        ball((x, y, FLOOR + 0.03), chance.uniform(0.06, 0.11), chance.choice(("#b5914f", "#c9a35c", "#a3763f", "#8f9a58")), tall=0.4)
    for x, y, turn in ((5.3, -3.2, 25), (-5.4, -3.4, -30), (4.4, -6.6, 70)):
        with placed(x, y, FLOOR, turn=turn):
            box((-0.5, -0.35, 0), (1.0, 0.7, 0.02), "#e8dcc0", 0)
            tube((-0.5, -0.35, 0.06), (-0.5, 0.35, 0.06), 0.07, "#d8c8a4")


def _circle_band(radius, low, high, y, colour):
    """A stripe of a round pane."""
    edge = [(side * math.sqrt(max(0, radius ** 2 - z * z)), z) for side, heights in ((-1, (0, 0.5, 1)), (1, (1, 0.5, 0)))
            for z in (low + (high - low) * share for share in heights)]
    slab([(x, y, z) for x, z in edge], (0, -0.01, 0), colour, 0, GLOWING)


def _night_sky(look):
    for i, colour in enumerate(("#8fb6f2", "#7aa0e8", "#668bdc", "#5577cf", "#4765bf", "#3b55ac", "#33499a", "#2d4089")):
        _circle_band(1.17, -1.16 + i * 0.29, -0.87 + i * 0.29, -0.11, colour)
    for x, z, size in ((-0.7, 0.45, 0.07), (-0.25, 0.85, 0.055), (0.15, 0.3, 0.05), (0.72, -0.05, 0.06), (-0.85, -0.1, 0.045), (0.35, -0.3, 0.04)):
        _star(x, z, size, "#fff6cf", -0.125)
    hills = [(1.17 * math.cos(a), -0.13, 1.17 * math.sin(a)) for a in (math.pi * (1.16 + i * 0.0425) for i in range(17))]
    slab(hills, (0, -0.01, 0), "#35588c", 0)
    if look == 1:
        tube((0.5, -0.1, 0.5), (0.5, -0.14, 0.5), 0.27, "#fff0b8", finish=shining(0.9))
        for x, z, radius in ((0.42, 0.57, 0.06), (0.6, 0.44, 0.045)):
            tube((x, -0.1, z), (x, -0.143, z), radius, "#f3dc98", finish=GLOWING)
    elif look == 2:
        for i in range(9):
            tube((0.35 - i * 0.1, -0.1, 0.3 + i * 0.06), (0.35 - i * 0.1, -0.13 - i * 0.001, 0.3 + i * 0.06), 0.11 - i * 0.011,
                 ("#fff6cf", "#ffe3f0", "#e6d4ff")[i // 3], finish=GLOWING)
        _star(0.42, 0.27, 0.26, "#fff6cf", -0.145, finish=shining(0.9))
    else:
        tube((0.4, -0.1, 0.4), (0.4, -0.14, 0.4), 0.26, "#ffb27a", finish=GLOWING)
        with leaning(0.4, 0.4, -18):
            for reach in (0.36, 0.43):
                outline = [(0.4 + reach * x, -0.15, 0.4 + reach * 0.24 * z) for x, z in around(28)]
                for a, b in zip(outline, outline[1:] + outline[:1]):
                    tube(a, b, 0.018, "#ffe6a8", finish=GLOWING)


@staged("captains_club", density=DENSITY, finish={"drop": 5}, **looks("skylight"))
def skylight(look):
    wall = Wall.front(0)
    frame, cloth, trim = FRAMES[look - 1] if look else ("#94806a", "", "")
    wall.disc(0, 0, 1.36, 0.1, frame)
    if look == 0:
        wall.disc(0, 0, 1.16, 0.12, "#4c5670")
        for points in (((-0.8, 0.5), (-0.2, 0.9), (-0.4, 0.1)), ((0.1, -0.3), (0.8, -0.2), (0.4, -0.9))):
            slab([(x, -0.12, z) for x, z in points], (0, -0.02, 0), "#9fc4cf", 0, GLOSSY)
        nailed_board(-1.35, -0.55, 1.35, 0.05, -0.2)
        nailed_board(-1.3, 0.65, 1.25, 0.28, -0.22)
        cobweb(-0.7, 0.95, 0.6, 1, -0.28)
        return
    _night_sky(look)
    ring((0, -0.14, 0), 1.26, 0.13, frame, UPRIGHT, METAL if look == 3 else GLOSSY)
    for turn in range(2 if look < 3 else 3):
        angle = turn * math.pi / (2 if look < 3 else 3) + (0 if look < 3 else math.pi / 6)
        x, z = 1.2 * math.cos(angle), 1.2 * math.sin(angle)
        tube((-x, -0.17, -z), (x, -0.17, z), 0.035, frame)
    for x, z in around(12, 1.26):
        if look == 2:
            _star(x, z, 0.13, trim, -0.27, finish=GLOSSY)
        else:
            ball((x, -0.27, z), 0.055, trim, finish=METAL)
    if look == 3:
        for x, z in around(18, 1.42):
            ball((x, -0.1, z), 0.09, BRASS, finish=METAL)
        return
    for side in (-1, 1):
        for i in range(4):
            tube((side * (1.62 - i * 0.14), -0.26, 1.42), (side * (1.72 - i * 0.05), -0.28, -0.2), 0.1, (cloth, darker(cloth, 0.92))[i % 2], tip=0.06)
            tube((side * (1.72 - i * 0.05), -0.28, -0.2), (side * (1.74 - i * 0.09), -0.26, -1.3), 0.06, (cloth, darker(cloth, 0.92))[i % 2], tip=0.11)
        tube((side * 1.48, -0.33, -0.2), (side * 1.8, -0.33, -0.18), 0.065, trim)
    tube((-1.85, -0.28, 1.5), (1.85, -0.28, 1.5), 0.05, trim, finish=METAL)
    for side in (-1, 1):
        ball((side * 1.88, -0.28, 1.5), 0.1, trim, finish=METAL)


def _fire(x, z, size):
    for dx, height, colour in ((-0.16, 0.36, "#ff9a3c"), (0.15, 0.3, "#ff9a3c"), (0, 0.5, "#ffb84a"), (0.02, 0.3, "#fff0a8")):
        lathe((x + dx * size, -0.36 - height * 0.05, z), [(0.02, 0), (0.14 * size, 0.12 * size), (0.1 * size, height * size * 0.6), (0.01, height * size)],
              colour, finish=shining(0.9))


@staged("captains_club", density=DENSITY, finish={"drop": 5}, **looks("stove"))
def stove(look):
    neglects(look == 0)
    wall = Wall.front(0)
    body, tile, trim = (("#c9694d", "#dd8160", WOOD), (WHITE, "#e6dcff", LILAC), (TEAL, "#57aaa2", COPPER))[max(look, 1) - 1]
    box((-1.0, -0.42, 0), (2.0, 0.42, 1.75), body, 0.05)
    for row in range(5):
        for i in range(5):
            if row < 4 and 0 < i < 4:
                continue
            left = -0.98 + i * 0.4 - (row % 2 * 0.06 if look < 2 else 0)
            wall.panel(left, 0.03 + row * 0.34, 0.36, 0.3, 0.46, tile)
    wall.panel(-0.6, 0.06, 1.2, 1.2, 0.44, darker(body, 0.45))
    for x, y in around(13, 0.6, start=0):
        if y >= -0.01:
            ball((x, -0.45, 0.95 + y * 0.75), 0.085, trim)
    box((-1.16, -0.6, 1.74), (2.32, 0.62, 0.16), trim, 0.04)
    box((-0.62, -0.3, 1.9), (1.24, 0.3, 1.5), body, 0.04)
    box((-0.75, -0.38, 3.3), (1.5, 0.38, 0.14), trim, 0.04)
    for x in (-0.4, 0, 0.4):
        tube((x - 0.2, -0.48, 0.13), (x + 0.2, -0.5, 0.16), 0.07, "#8d5634")
    if look == 0:
        nailed_board(-0.85, 0.35, 0.85, 0.95, -0.52)
        cobweb(-1.05, 1.72, 0.6, 1, -0.62)
        cobweb(0.62, 3.28, 0.5, -1, -0.36)
        slab([(-0.3, -0.32, 2.0), (0.05, -0.32, 2.5), (-0.1, -0.32, 3.0), (0.12, -0.32, 2.5)], (0, -0.02, 0), NIGHT, 0)
        return
    _fire(0, 0.18, 1.35)
    if look == 1:
        with placed(0, -0.34, 2.65):
            ring((0, 0, 0), 0.36, 0.06, WOOD, UPRIGHT)
            for x, z in around(8, 0.5):
                tube((0, -0.02, 0), (x, -0.02, z), 0.03, "#c48453")
            ball((0, -0.04, 0), 0.1, BRASS, finish=METAL)
    elif look == 2:
        _star(0, 2.62, 0.42, GOLD, -0.32, 0.08, METAL)
        for x in (-0.8, 0.8):
            blossoms([(x, -0.3, 2.0), (x * 1.15, -0.34, 1.97)], (PINK, WHITE), 0.12)
    else:
        for x, z, radius in ((-0.22, 2.85, 0.24), (0.25, 2.4, 0.19)):
            wall.disc(x, z, radius, 0.36, COPPER)
            wall.disc(x, z, radius * 0.76, 0.38, WHITE)
            tube((x, -0.39, z), (x + radius * 0.4, -0.39, z + radius * 0.45), 0.02, RED)
        for x in (-0.86, 0.86):
            tube((x, -0.2, 1.85), (x, -0.2, 3.45), 0.09, COPPER, finish=METAL)
            ball((x, -0.2, 2.6), 0.14, BRASS, finish=METAL)


@staged("captains_club", density=DENSITY, **looks("planets"))
def planets(look):
    """The model of the heavens that hangs from the dome."""
    neglects(look == 0)
    frame, _, trim = FRAMES[max(look, 1) - 1]
    tube((0, 0, 0), (0, 0, -1.0), 0.02, IRON if look < 2 else trim)
    cylinder((0, 0, -0.07), 0.13, 0.07, trim, top=0.05)
    sun = (0, 0, -1.15)
    balls = ((-0.9, 0.02, 0.17, ("#5fb0d8", "#ffb3cb", "#e8a05c")), (-0.5, -0.3, 0.12, ("#e8734c", "#b7a0ee", "#57aaa2")),
             (0.48, -0.34, 0.15, ("#8fd06a", "#bfe6ff", "#f0d08a")), (0.95, -0.05, 0.21, ("#f2b65c", "#fff2c0", "#c86a4a")))
    with leaning(0, -1.0, 13 if look == 0 else 0):
        ring((0, 0, -1.15), 0.92, 0.028, frame if look != 2 else GOLD, (0.16, 0, 0), METAL)
        ring((0, 0, -1.15), 0.5, 0.022, trim, (0.16, 0, 0), METAL)
        ball(sun, 0.25, "#ffd25e", finish=GLOWING if look else GLOSSY)
        if look == 2:
            _star(0, -1.15, 0.42, "#ffe08a", -0.24, 0.04)
        for i, (x, dz, radius, colours) in enumerate(balls):
            if look == 0 and i in (1, 3):
                tube((x, -0.05, -1.15), (x * 1.02, -0.05, -1.4), 0.01, IRON)
                continue
            tube((x, -0.05, -1.15), (x, -0.05, -1.2 + dz), 0.012, trim)
            ball((x, -0.05, -1.25 + dz), radius, colours[max(look, 1) - 1], finish=GLOSSY)
            if i == 3:
                ring((x, -0.05, -1.25 + dz), radius * 1.5, 0.03, trim, (0.35, 0.25, 0), METAL)
    if look == 0:
        cobweb(0.05, -0.3, 0.55, 1, 0)
        return
    if look == 3:
        ring((0, 0, -1.15), 1.12, 0.03, COPPER, (math.pi / 2, 0, 0.5), METAL)


@staged("captains_club", density=DENSITY, finish={"shadow": (-58, 66)}, **looks("globe"))
def globe(look):
    neglects(look == 0)
    frame, _, trim = FRAMES[max(look, 1) - 1]
    for x, y in around(3, 0.42, start=0.5):
        tube((x, y, 0), (x * 0.2, y * 0.2, 0.62), 0.055, frame)
    cylinder((0, 0, 0.52), 0.12, 0.2, frame)
    with leaning(0, 0.7, -14 if look else 24):
        ring((0, 0, 1.3), 0.66, 0.04, trim, (math.pi / 2, 0, 0), METAL)
        if look == 3:
            for tilt in ((0, 0, 0), (0.5, 0.3, 0), (math.pi / 2, 0.4, 0), (math.pi / 2, 0, 1.2)):
                ring((0, 0, 1.3), 0.56, 0.03, (COPPER, BRASS)[int(tilt[1] * 10) % 2], tilt, METAL)
            tube((0, 0, 0.66), (0, 0, 1.95), 0.025, BRASS, finish=METAL)
            ball((0, 0, 1.3), 0.2, TEAL, finish=GLOSSY)
        else:
            ball((0, 0, 1.3), 0.58, ("#7f9fb0", "#5fb0d8", "#fbf4ff")[look], finish=GLOSSY)
            _sphere_marks(look)
        cylinder((0, 0, 1.94), 0.05, 0.1, trim)
    if look == 0:
        cobweb(-0.55, 1.75, 0.5, 1, -0.62)


def _sphere_marks(look):
    """Land on the globe, or stars."""
    marks = ((-0.28, 0.2, 0.2), (0.2, 0.3, 0.14), (0.12, -0.12, 0.22), (-0.2, -0.3, 0.13), (0.4, 0.02, 0.1), (-0.42, -0.04, 0.1))
    for x, z, radius in marks:
        y = -math.sqrt(max(0.01, 0.58 ** 2 - x * x - z * z))
        if look == 2:
            _star(x, 1.3 + z, radius * 0.62, GOLD, y - 0.01, 0.03, METAL)
        else:
            ball((x * 0.86, y * 0.86, 1.3 + z * 0.86), radius, ("#a3a87c", "#8fd06a")[look], tall=0.8)


@staged("captains_club", density=DENSITY, finish={"shadow": (-160, 165)}, desk=(False,), desk_old=(True,))
def desk(is_old):
    neglects(is_old)
    body = Block((-1.6, -0.45, 0), (3.2, 0.9, 1.35), "#4d65ab")
    body.band(0, 0.16, "#34498f", out=0.05)
    body.band(1.32, 0.13, "#c48453", out=0.1)
    for i in range(3):
        body.front.panel(-1.5 + i * 1.02, 0.27, 0.96, 0.95, 0.025, "#5d77c2")
        body.front.panel(-1.43 + i * 1.02, 0.34, 0.82, 0.81, 0.04, "#4d65ab")
        _star(-1.02 + i * 1.02, 0.74, 0.26, BRASS, -0.49, 0.03, METAL)


@staged("captains_club", density=DENSITY, finish={"shadow": (-85, 90)}, **looks("telescope"))
def telescope(look):
    """Looks up to the left."""
    neglects(look == 0)
    frame, band, trim = FRAMES[max(look, 1) - 1]
    barrel = (BRASS, WHITE, COPPER)[max(look, 1) - 1]
    for x, y in around(3, 0.42, start=0.4):
        tube((x, y, 0), (0, 0, 0.75), 0.05, frame)
    ball((0, 0, 0.78), 0.12, trim, finish=METAL)
    with leaning(0, 0.8, 28 if look else -14):
        with placed(0, -0.05, 0.88):
            finish = METAL if look != 2 else GLOSSY
            for start, end, radius, paint in ((0.95, 0.5, 0.1, band), (0.5, -0.15, 0.15, barrel), (-0.15, -0.25, 0.2, trim),
                                              (-0.2, -1.05, 0.21, barrel), (-1.0, -1.2, 0.26, trim), (0.55, 0.46, 0.17, trim)):
                tube((start, 0, 0), (end, 0, 0), radius, paint, finish=finish)
            tube((-0.45, 0, 0), (-0.75, 0, 0), 0.222, band)
            tube((0.2, 0, 0.26), (-0.5, 0, 0.3), 0.05, trim, finish=METAL)
            if look == 2:
                for x in (-0.9, -0.35, 0.1):
                    _star(x, 0, 0.1, GOLD, -0.24 if x < -0.2 else -0.17, 0.02, METAL)
            elif look == 3:
                ring((0.0, -0.24, 0), 0.14, 0.04, BRASS, UPRIGHT, METAL)
                for x, z in around(8, 0.17):
                    ball((x, -0.24, z), 0.035, BRASS, finish=METAL)
    if look == 0:
        cobweb(-0.75, 1.15, 0.5, 1, -0.3)


@staged("captains_club", density=DENSITY, finish={"shadow": (-95, 100)}, table=(False,), table_old=(True,))
def table(is_old):
    neglects(is_old)
    with placed(0, 0, scale=1.25):
        lathe((0, 0, 0), [(0.55, 0), (0.5, 0.07), (0.13, 0.14), (0.11, 0.7), (0.3, 0.95)], "#8d5634", 0.01)
        cylinder((0, 0, 0.94), 1.3, 0.13, "#a5673c", bevel=0.04)
        cylinder((0, 0, 1.06), 1.18, 0.02, "#34498f", bevel=0)
        for radius in (0.45, 0.85):
            ring((0, 0, 1.085), radius, 0.012, "#ffe08a")
        for x, y in [*around(7, 0.62, start=0.3), *around(9, 1.02)]:
            cylinder((x, y, 1.075), 0.045, 0.015, "#fff0b8", bevel=0)
        if is_old:
            return
        for x, colour in ((-0.72, RED), (0.75, GOLD)):
            cylinder((x, -0.15, 1.08), 0.13, 0.24, colour, finish=GLOSSY)
            ring((x + 0.15, -0.15, 1.2), 0.07, 0.022, colour, UPRIGHT)
            cylinder((x, -0.15, 1.31), 0.11, 0.015, "#7a4622", bevel=0)
        cylinder((0, 0, 1.08), 0.16, 0.05, BRASS, finish=METAL)
        cylinder((0, 0, 1.12), 0.08, 0.32, TRIM)
        ball((0, 0, 1.5), 0.06, "#ffc94a", tall=1.7, finish=shining(1.2))


def _armchair(look):
    """Looks to the right."""
    frame, cloth, trim = FRAMES[max(look, 1) - 1]
    for x in (-0.36, 0.36):
        for y in (-0.32, 0.32):
            cylinder((x, y, 0), 0.045, 0.22, frame, top=0.07)
    box((-0.48, -0.45, 0.2), (1.0, 0.9, 0.34), cloth, 0.1)
    box((-0.36, -0.36, 0.5), (0.88, 0.72, 0.18), (RED, WHITE, "#f3c988")[max(look, 1) - 1], 0.08)
    if look == 2:
        # A shell of petals.
        for i in range(7):
            angle = math.pi * i / 6
            tube((-0.42, -0.02, 0.5), (-0.56, -0.46 * math.cos(angle), 0.75 + 0.85 * math.sin(angle)), 0.1, (cloth, "#c9b6f6")[i % 2], tip=0.17)
    else:
        box((-0.62, -0.45, 0.25), (0.28, 0.9, 1.3 if look < 3 else 1.5), cloth, 0.13)
        tube((-0.48, -0.43, 1.53 if look < 3 else 1.72), (-0.48, 0.43, 1.53 if look < 3 else 1.72), 0.07, trim, finish=METAL)
    box((-0.38, -0.56, 0.42), (0.86, 0.2, 0.34), cloth, 0.09)
    for z in (0.5, 0.68):
        ball((0.42, -0.57, z), 0.035, trim, finish=METAL)
    _star(0.02, 0.6, 0.1, trim, -0.57, 0.02, METAL)


@staged("captains_club", density=DENSITY, finish={"shadow": (-270, 275)}, **looks("armchair"))
def armchair(look):
    neglects(look == 0)
    for x, turn in ((-2.0, -14), (2.0, 194)):
        if look == 0 and x < 0:
            with placed(x - 0.5, 0, 0.1), leaning(0, 0, -74), placed(0.4, 0, 0.1, scale=1.2):
                _armchair(0)
            continue
        with placed(x, 0, turn=turn, scale=1.28):
            _armchair(look)
    if look == 0:
        for x, z in ((1.75, 1.0), (2.15, 0.98)):
            ball((x, -0.5, z), 0.13, "#efe4cc", bumps=0.05)
