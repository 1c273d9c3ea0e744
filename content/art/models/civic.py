# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""The buildings that serve the whole town."""
from architecture import Block, Wall, plot, signboard
from catalogue import model
from paints import BLUE, DARK_WOOD, GLOSSY, GLOWING, GOLD, METAL, PINK, RED, TEAL, TRIM, WHITE, is_neglected
from props import bench, bush, crate_stack, flag, lamp
from shapes import around, ball, box, cylinder, lathe, placed, tube


@model(3, 3)
def town_hall():
    walls, roof = "#fbf3e4", "#5fa8b8"
    plot(3, 3)
    for step in range(3):
        corner = (0.35 + step * 0.06, 0.2 + step * 0.08, 0.05 + step * 0.05)
        box(corner, (2.3 - step * 0.12, 2.4 - step * 0.1, 0.06), "#e9dfcc")
    hall = Block((0.55, 0.8, 0.2), (1.9, 1.6, 1.15), walls)
    hall.front.door(1.33, "#b5743f", 0.34, 0.62, up=0.21)
    hall.front.windows([0.8, 1.94], 0.5, 0.26, 0.42)
    hall.side.windows([0.98, 1.48, 1.98], 0.5, 0.24, 0.48)
    for column in range(6):
        x = 0.62 + column * 0.352
        cylinder((x, 0.55, 0.2), 0.075, 1.02, WHITE, top=0.065)
        for z in (0.2, 1.18):
            box((x - 0.09, 0.46, z), (0.18, 0.18, 0.06), TRIM)
    pediment = Block((0.48, 0.42, 1.24), (2.04, 2.05, 0.14), TRIM)
    pediment.gable_roof(0.5, roof, ridge="y", over=0.05)
    pediment.front.disc(1.5, 1.58, 0.13, 0.03, GOLD)
    cylinder((1.5, 1.5, 1.75), 0.34, 0.3, "#fbf3e4")
    ball((1.5, 1.5, 2.05), 0.33, GOLD, tall=0.8, finish=METAL)
    flag(1.5, 1.5, 2.28, RED)


@model(3, 3)
def museum():
    plot(3, 3)
    hall = Block((0.3, 1.0, 0.05), (2.3, 1.7, 1.05), "#f2c79a")
    hall.band(0.04, 0.18, "#d9a273")
    hall.hip_roof(0.55, "#b8605a")
    hall.front.windows([0.45, 2.2], 0.4, 0.26, 0.46)
    hall.side.windows([1.2, 1.73, 2.26], 0.4, 0.24, 0.46)
    for along, colour in ((1.52, RED), (2.05, BLUE)):
        hall.side.panel(along, 0.42, 0.13, 0.58, 0.06, colour)
    # A rotunda under a glass dome is the entrance.
    for step in range(3):
        cylinder((1.45, 1.05, 0.05 + step * 0.05), 0.9 - step * 0.07, 0.06, "#e9dfcc")
    cylinder((1.45, 1.05, 0.2), 0.5, 1.1, "#f2c79a")
    Wall.front(0.56).door(1.3, "#b5743f", 0.3, 0.6, up=0.21)
    for x, y in around(10, 0.66):
        cylinder((1.45 + x, 1.05 + y, 0.2), 0.06, 1.05, WHITE, top=0.05)
    cylinder((1.45, 1.05, 1.25), 0.76, 0.16, TRIM)
    ball((1.45, 1.05, 1.41), 0.62, "#8fd6d0", tall=0.85, finish=GLOSSY)
    cylinder((1.45, 1.05, 1.9), 0.12, 0.1, TRIM)
    ball((1.45, 1.05, 2.08), 0.09, GOLD, finish=METAL)
    vase = [(0.08, 0), (0.06, 0.05), (0.16, 0.22), (0.14, 0.32), (0.06, 0.42), (0.1, 0.5)]
    for x, colour in ((0.32, "#dc7a58"), (2.6, GOLD)):
        box((x - 0.14, 0.26, 0.05), (0.28, 0.28, 0.22), TRIM)
        lathe((x, 0.4, 0.27), vase, colour, finish=GLOSSY)


@model(2, 2)
def laboratory():
    roof = "#8a6fd0"
    plot(2, 2)
    house = Block((0.18, 0.55, 0.05), (1.05, 1.25, 0.78), "#fbf3e4")
    house.band(0.04, 0.16, "#c3b2ea")
    house.gable_roof(0.55, roof, ridge="y")
    house.front.door(0.3, TEAL)
    house.front.windows([0.76], 0.3, 0.34)
    signboard(0.7, 0.35, 1.04, roof, radius=0.24, post=0.1)
    # A flask as tall as the house brews beside it.
    cylinder((1.56, 1.15, 0.05), 0.34, 0.14, GOLD, finish=METAL)
    lathe((1.56, 1.15, 0.19), [(0.3, 0), (0.39, 0.08), (0.38, 0.2), (0.25, 0.56)], "#6fdc6a", finish=GLOSSY)
    lathe((1.56, 1.15, 0.75), [(0.25, 0), (0.12, 0.34), (0.12, 0.66), (0.17, 0.72)], "#cdeef5", finish=GLOSSY)
    for x, z, radius in ((1.56, 1.56, 0.09), (1.64, 1.76, 0.07), (1.54, 1.93, 0.05)):
        ball((x, 1.15, z), radius, "#a8f08f", finish=GLOSSY)
    for x, y, colour in ((1.42, 0.4, PINK), (1.72, 0.48, BLUE)):
        ball((x, y, 0.16), 0.12, colour, finish=GLOSSY)
        cylinder((x, y, 0.25), 0.04, 0.14, "#cdeef5", finish=GLOSSY)


@model(3, 2)
def library():
    """A reading hall under a vault, with books as tall as a door beside it."""
    roof = "#4f9a78"
    plot(3, 2)
    hall = Block((0.25, 0.65, 0.05), (1.85, 1.15, 1.0), "#f4e3d8")
    hall.band(0.04, 0.16, "#c9a088")
    hall.band(1.0, 0.09, TRIM, out=0.05)
    for rib in range(7):
        tube((0.26 + rib * 0.262, 1.225, 1.05), (0.51 + rib * 0.262, 1.225, 1.05), 0.55, (roof, "#5aa884")[rib % 2])
    hall.side.disc(1.225, 1.3, 0.17, 0.02, TRIM)
    hall.side.disc(1.225, 1.3, 0.13, 0.03, "#8fd6f2")
    hall.front.windows([0.38, 1.72], 0.32, 0.25, 0.52)
    hall.side.windows([0.85, 1.35], 0.32, 0.25, 0.52)
    hall.front.door(1.0, "#b5743f", 0.36, 0.6, up=0.15)
    for step in range(2):
        box((0.68, 0.16 + step * 0.1, 0.05 + step * 0.05), (1.0, 0.5, 0.05), "#e9dfcc")
    for x in (0.8, 1.56):
        cylinder((x, 0.38, 0.15), 0.06, 0.8, WHITE, top=0.05)
    Block((0.72, 0.3, 0.93), (0.92, 0.6, 0.08), TRIM).gable_roof(0.28, roof, ridge="y", rows=3, over=0.04)
    for book, (cover, turn) in enumerate(((BLUE, 5), (RED, -12), (GOLD, 14), ("#9a6bb8", -4))):
        with placed(2.52, 0.72, 0.06 + book * 0.17, turn, 1 - book * 0.06):
            box((-0.26, -0.34, 0.02), (0.52, 0.68, 0.13), WHITE)
            box((-0.29, -0.37, 0), (0.58, 0.06, 0.17), cover)
            for z in (0, 0.14):
                box((-0.29, -0.37, z), (0.58, 0.74, 0.03), cover, 0.008)
    lamp(2.7, 1.6)
    bush(0.35, 0.3, PINK)


@model(3, 2)
def school():
    walls, roof = "#ffe9c2", "#d95c4a"
    plot(3, 2)
    house = Block((0.25, 0.45, 0.05), (2.5, 1.2, 1.1), walls)
    house.band(0.04, 0.17, "#e0a06a")
    house.gable_roof(0.6, roof)
    house.front.windows([0.38, 0.76, 2.0, 2.38], 0.42, 0.26, 0.42)
    house.side.windows([0.65, 1.15], 0.42, 0.28, 0.42)
    house.side.windows([0.95], 1.25, 0.2, 0.2)
    tower = Block((1.15, 0.25, 0.05), (0.7, 0.6, 1.65), walls)
    tower.hip_roof(0.62, roof)
    tower.front.clock(1.5, 1.38)
    tower.front.door(1.33, TEAL, 0.34, 0.56)
    tower.front.windows([1.39], 0.82, 0.22, 0.24)
    flag(1.5, 0.55, 2.3, "#4aa7e0")
    for x, flowers in ((0.35, GOLD), (0.75, PINK), (2.2, PINK), (2.62, GOLD)):
        bush(x, 0.22, flowers)


@model(2, 2)
def post_office():
    accent = "#5b86c9"
    plot(2, 2)
    house = Block((0.22, 0.6, 0.05), (1.3, 1.15, 0.9), "#ffe9a8")
    house.band(0.04, 0.16, accent)
    house.gable_roof(0.62, accent, ridge="y", rows=3, knee=(0.4, 0.42))
    house.front.door(0.38, accent, 0.32)
    house.front.windows([0.92], 0.32, 0.44, 0.3)
    house.front.awning(0.84, 0.8, 0.6, accent, depth=0.18)
    house.side.windows([0.8, 1.3], 0.38, flowers=PINK)
    signboard(0.87, 0.48, 1.17, RED, radius=0.25, post=0.1)
    cylinder((1.68, 0.32, 0.05), 0.12, 0.4, RED)
    ball((1.68, 0.32, 0.45), 0.135, RED, tall=0.6)
    with placed(1.68, 0.32, turn=45):
        box((-0.07, -0.13, 0.33), (0.14, 0.04, 0.035), DARK_WOOD, 0.005)
    crate_stack(1.62, 1.1)
    bush(1.1, 0.28, WHITE)


@model(3, 2)
def clinic():
    """Two low wards and a round stair tower between them."""
    walls, accent = "#f6fbfa", "#6cc5b8"
    plot(3, 2)
    for x, height in ((0.2, 1.3), (1.7, 0.8)):
        ward = Block((x, 0.65, 0.05), (1.08, 1.1, height), walls)
        ward.band(0.04, 0.14, accent)
        ward.flat_roof(accent)
        for up in (0.32, 0.88)[:round(height / 0.7)]:
            ward.front.windows([x + 0.1, x + 0.42] if x < 1 else [x + 0.4, x + 0.72], up, 0.24)
    ward.side.windows([0.8, 1.3], 0.32, 0.3)
    cylinder((1.5, 0.95, 0.05), 0.5, 1.6, walls)
    for z, height, radius, colour in ((0.05, 0.14, 0.52, accent), (0.85, 0.24, 0.505, "#8fd6f2"), (1.25, 0.24, 0.505, "#8fd6f2"),
                                      (1.62, 0.09, 0.56, accent)):
        cylinder((1.5, 0.95, z), radius, height, colour)
    porch = Block((1.2, 0.32, 0.05), (0.6, 0.4, 0.6), walls)
    porch.band(0.62, 0.07, RED, out=0.06)
    porch.front.door(1.32, accent, 0.36, 0.46)
    signboard(1.5, 0.85, 2.1, accent, post=0.42)
    bench(2.35, 0.32)
    for x in (0.35, 0.8):
        bush(x, 0.35, PINK)


@model(3, 2)
def fire_station():
    plot(3, 2)
    garage = Block((0.72, 0.45, 0.05), (2.05, 1.25, 0.95), "#e0604a")
    garage.flat_roof("#9aa5b1")
    for along in (0.9, 1.83):
        garage.front.gate(along, "#f4ede0", 0.76, 0.7)
    signboard(1.75, 0.6, 1.55, RED)
    garage.side.windows([0.62, 1.2], 0.42, 0.3, 0.32)
    tower = Block((0.2, 0.38, 0.05), (0.55, 0.6, 1.75), "#e8765a")
    tower.band(1.3, 0.06, TRIM)
    tower.hip_roof(0.42, "#5b6470", rows=4)
    tower.front.door(0.34, DARK_WOOD)
    tower.front.windows([0.37], 0.85, 0.2)
    tower.front.disc(0.475, 1.56, 0.13, 0.04, GOLD)
    tower.side.windows([0.57], 1.45, 0.22, 0.22)
    cylinder((2.8, 0.22, 0.05), 0.05, 0.16, RED)
    ball((2.8, 0.22, 0.21), 0.055, RED)


@model(3, 2)
def cinema():
    plot(3, 2)
    hall = Block((0.25, 0.5, 0.05), (2.5, 1.25, 1.25), "#a898e0")
    hall.band(0.04, 0.15, "#6f61ae")
    hall.flat_roof("#6f61ae", parapet=GOLD)
    for along in (1.19, 1.53):
        hall.front.door(along, RED)
    for wall, places in ((hall.front, (0.38, 0.76, 2.0, 2.38)), (hall.side, (0.66, 1.01, 1.36))):
        for along, poster in zip(places, (PINK, "#6fd0e6", "#ffb13b", "#8fd06a")):
            wall.panel(along - 0.025, 0.265, 0.29, 0.41, 0.03, TRIM)
            wall.panel(along, 0.29, 0.24, 0.36, 0.04, poster)
    marquee = Block((0.75, 0.26, 0.82), (1.5, 0.3, 0.26), RED)
    marquee.front.panel(0.82, 0.89, 1.36, 0.12, 0.01, WHITE)
    for bulb in range(12):
        for up in (0.845, 1.055):
            ball(marquee.front.point(0.8 + bulb * 0.127, up), 0.025, "#ffedb0", finish=GLOWING)
    if is_neglected():
        hall.front.board_up(0.4, 0.28, 0.6, 0.4)
        hall.side.board_up(0.7, 0.28, 0.9, 0.4)
    box((1.22, 0.09, 0.05), (0.56, 0.3, 0.02), "#d6493c", 0.005)
    signboard(1.5, 0.56, 1.8, RED, radius=0.33)
    lamp(0.2, 0.2)
    lamp(2.8, 0.2)


@model(2, 2)
def clock_tower():
    plot(2, 2)
    tower = Block((0.55, 0.55, 0.05), (0.9, 0.9, 2.1), "#f6d9ae")
    tower.band(0.04, 0.2, "#d9a273", out=0.04)
    tower.band(1.5, 0.08, TRIM, out=0.05)
    tower.hip_roof(0.85, TEAL, rows=6)
    tower.front.door(0.86)
    for wall in (tower.front, tower.side):
        wall.clock(1.0, 1.83)
        wall.windows([0.88], 0.9, 0.24, 0.36)
    flag(1, 1, 2.95, GOLD)
    for x, y in ((0.3, 0.3), (1.7, 0.3), (1.7, 1.7)):
        bush(x, y, PINK, 0.15)
