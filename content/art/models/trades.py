# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Shops, workshops and the market. What a house deals in is told by the icon on its signboard."""
from architecture import Block, Wall, chimney, plot, signboard
from catalogue import model
from paints import BLUE, GLOSSY, GOLD, PINK, RED, TEAL, TRIM, WOOD
from props import barrel, bush, crate, crate_stack, parasol, sack
from shapes import ball, box, placed, tube


@model(2, 2,
       shop_red=("#ffd9b0", "#f2b441", "#ef5b50"),
       shop_teal=("#e8f3dc", "#67b7a5", "#2fa394"),
       shop_pink=("#fde8ef", "#f2a0b8", "#e8608c"))
def shop(walls, roof, awning):
    plot(2, 2)
    house = Block((0.25, 0.3, 0.05), (1.5, 1.35, 1.0), walls)
    house.flat_roof(roof)
    house.front.panel(0.35, 0.22, 0.78, 0.46, 0.03, TRIM)
    house.front.panel(0.39, 0.26, 0.7, 0.38, 0.045, "#9fe0f5", GLOSSY)
    for i, colour in enumerate(("#f5b45a", "#e88f4f", "#ffd98a")):
        ball((0.52 + i * 0.22, 0.24, 0.3), 0.07, colour)
    house.front.door(1.28, "#c96a3d", 0.3, 0.56)
    house.front.awning(0.28, 0.92, 1.44, awning, stripes=8)
    house.side.windows([0.5, 1.1], 0.35, 0.34, 0.34)
    house.side.awning(0.42, 0.84, 1.12, awning, depth=0.16)
    signboard(0.93, 0.46, 1.62, awning)
    crate(1.77, 0.3, size=0.14)
    crate(1.77, 0.5, size=0.14)
    sack(1.84, 0.8, 0.09)


@model(2, 2,
       workshop_orange=("#ffe3b0", "#e8843c"),
       workshop_blue=("#fdf6ea", "#4f9fd0"),
       workshop_green=("#f6ecc8", "#6aae4a"),
       workshop_plum=("#fbe6e0", "#a86bb0"))
def workshop(walls, roof):
    plot(2, 2)
    house = Block((0.22, 0.38, 0.05), (1.15, 1.35, 0.9), walls)
    house.band(0.04, 0.18, "#d9a273")
    house.gable_roof(0.62, roof, ridge="y")
    house.front.door(0.36, WOOD)
    house.front.windows([0.84], 0.32, 0.38)
    house.front.awning(0.76, 0.76, 0.55, roof, stripes=4, depth=0.16)
    signboard(0.8, 0.17, 1.2, roof, radius=0.28, post=0.1)
    annex = Block((1.3, 0.8, 0.05), (0.48, 0.8, 0.58), walls)
    annex.gable_roof(0.3, roof, rows=4, over=0.05)
    annex.side.windows([1.05], 0.26, 0.3, 0.24)
    chimney(1.0, 1.35, 1.1, 0.7)
    barrel(1.56, 0.58)
    sack(1.76, 0.5)
    crate(1.55, 0.2)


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
