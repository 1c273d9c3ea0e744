# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Where the town buys and sells. What a house deals in is told by the icon on its signboard."""
from architecture import Block, Wall, plot, signboard
from catalogue import model
from paints import BLUE, DARK_WOOD, EARTH, GLOSSY, GOLD, PINK, RED, TEAL, WOOD
from props import barrel, bush, crate, crate_stack, flag, log_pile, parasol, sack
from shapes import ball, box, placed, tube
from vehicles import wagon


@model(2, 2)
def cafe():
    plot(2, 2)
    house = Block((0.22, 0.95, 0.05), (1.5, 0.82, 0.9), "#fff0d8")
    house.band(0.04, 0.16, "#c98b6a")
    house.hip_roof(0.42, TEAL, rows=4)
    house.front.door(0.36, TEAL)
    house.front.windows([0.82, 1.26], 0.32, 0.34, 0.32)
    house.front.awning(0.26, 0.86, 1.42, "#f2a03f", stripes=8, depth=0.18)
    house.side.windows([1.18], 0.34, 0.36, 0.32, flowers=PINK)
    signboard(0.97, 1.1, 1.65, "#f2a03f", radius=0.27)
    parasol(0.55, 0.38, RED)
    parasol(1.5, 0.38, GOLD)
    bush(1.82, 0.78, PINK, 0.09)


def _stall(x, y, colour, wares):
    with placed(x, y, 0.05):
        box((0, 0, 0), (0.72, 0.34, 0.24), "#d8964f")
        for post in (0.02, 0.7):
            tube((post, 0.03, 0), (post, 0.03, 0.62), 0.018, WOOD)
            tube((post, 0.45, 0), (post, 0.45, 0.8), 0.018, WOOD)
        Wall.front(0.5).awning(-0.04, 0.88, 0.8, colour, depth=0.48)
        for tray, ware in enumerate(wares):
            for dx, dy in ((0, 0), (0.09, 0), (0, 0.1), (0.09, 0.1)):
                ball((0.08 + tray * 0.235 + dx, 0.06 + dy, 0.27), 0.052, ware)


@model(3, 2)
def market():
    plot(3, 2)
    wares = (RED, "#9bd65a", "#f58a2e", "#ffd447", "#9a6bb8") * 2
    stalls = ((0.2, 1.3, BLUE), (1.13, 1.3, "#f2a03f"), (2.06, 1.3, "#5fae5a"), (0.2, 0.25, RED), (1.13, 0.25, TEAL))
    for i, (x, y, colour) in enumerate(stalls):
        _stall(x, y, colour, wares[i:i + 3])
    crate_stack(2.62, 0.25)
    barrel(2.3, 0.3)
    sack(2.25, 0.58)


@model(3, 3)
def mall():
    plot(3, 3)
    hall = Block((0.3, 0.55, 0.05), (2.35, 2.15, 1.45), "#fde3d0")
    hall.band(0.85, 0.08, "#e8748f")
    hall.flat_roof("#e8a0ae")
    hall.front.windows([0.45, 0.85, 1.8, 2.2], 1.02, 0.3, 0.32)
    hall.side.windows([0.72, 1.22, 1.72, 2.22], 1.02, 0.32, 0.32)
    for wall, along in ((hall.front, 0.42), (hall.front, 1.92), (hall.side, 0.8), (hall.side, 1.8)):
        wall.windows([along], 0.22, 0.6, 0.36)
        wall.awning(along - 0.06, 0.8, 0.72, "#e8608c", depth=0.2)
    entrance = Block((1.15, 0.35, 0.05), (0.65, 0.3, 1.7), "#e8748f")
    entrance.front.door(1.28, "#9fe0f5", 0.4, 0.55)
    entrance.front.windows([1.28], 0.82, 0.4, 0.42)
    signboard(1.475, 0.22, 1.8, GOLD, radius=0.32, post=0.1)
    ball((1.5, 1.7, 1.55), 0.55, "#9fe0f5", tall=0.7, finish=GLOSSY)
    for x in (0.3, 0.75, 2.2, 2.7):
        bush(x, 0.22, GOLD)


@model(2, 2)
def trading_post():
    plot(2, 2, EARTH)
    cabin = Block((0.2, 0.95, 0.03), (1.15, 0.85, 0.8), "#c98b50")
    for course in range(6):
        z = 0.1 + course * 0.13
        tube((0.13, 0.97, z), (1.42, 0.97, z), 0.06, "#d8964f")
        tube((1.33, 0.88, z + 0.06), (1.33, 1.87, z + 0.06), 0.06, "#cf8c48")
    cabin.gable_roof(0.45, "#4f9fd0", rows=5)
    porch = Wall.front(0.92)
    porch.door(0.32, DARK_WOOD)
    porch.windows([0.85], 0.34, 0.3, 0.24)
    for x, y in ((1.45, 1.35), (1.8, 1.35), (1.8, 1.75), (1.45, 1.75)):
        tube((x, y, 0), (x, y, 1.62), 0.03, WOOD)
    lookout = Block((1.4, 1.3, 1.1), (0.45, 0.5, 0.2), "#d8964f")
    lookout.top = 1.6
    lookout.hip_roof(0.28, "#ea6a45", rows=3)
    flag(1.62, 1.55, 1.85, GOLD, height=0.35)
    signboard(0.72, 0.85, 1.3, "#ea6a45", radius=0.25, post=0.3)
    with placed(1.5, 0.55, 0.03, scale=1.25):
        wagon(is_covered=True)
    log_pile(0.25, 0.15, 0.35)
    crate(0.8, 0.25, 0.03)
    sack(1.05, 0.62)
