# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Where the townspeople live."""
from architecture import Block, Wall, chimney, plot
from catalogue import model
from paints import BLUE, GLOSSY, GOLD, LAWN, PINK, RED, STONE, TEAL, TRIM, WATER, WHITE, WOOD, darker
from props import barrel, bench, bush, fence, hay_roll, lamp, parasol, tree
from shapes import ball, box, cylinder, placed, slab, tube


@model(2, 2)
def cottage_red():
    walls, roof, door, flowers = "#ffe3b0", "#ea6a45", TEAL, PINK
    plot(2, 2, LAWN)
    house = Block((0.35, 0.5, 0.05), (1.3, 1.0, 0.8), walls)
    house.band(0, 0.07, STONE, out=0.05)
    house.gable_roof(0.62, roof)
    house.front.windows([1.22], 0.36, flowers=flowers)
    house.side.windows([0.62, 1.08], 0.36)
    house.side.windows([0.91], 0.98, 0.18, 0.18)
    chimney(1.25, 1.1, 1.1)
    porch = Block((0.5, 0.3, 0.03), (0.55, 0.55, 0.7), walls)
    porch.gable_roof(0.34, roof, ridge="y", rows=4, over=0.06)
    porch.front.door(0.63, door)
    bush(1.5, 0.28, flowers)
    bush(1.75, 0.62)
    bush(1.76, 1.35, WHITE)
    fence((0.12, 0.12), (0.5, 0.12))
    fence((1.0, 0.12), (1.88, 0.12), (1.88, 1.88))


@model(2, 2)
def cottage_plum():
    """With a round tower at its corner."""
    walls, roof = "#fde8ef", "#9a6bb8"
    plot(2, 2, LAWN)
    house = Block((0.3, 0.6, 0.03), (1.05, 1.1, 0.72), walls)
    house.band(0, 0.08, STONE, out=0.04)
    house.gable_roof(0.75, roof, ridge="y", rows=6)
    house.front.door(0.5, "#f2a03f")
    house.front.disc(0.82, 1.0, 0.13, 0.03, TRIM)
    house.front.disc(0.82, 1.0, 0.1, 0.04, "#8fd6f2")
    house.side.windows([1.28], 0.3, flowers=GOLD)
    chimney(0.5, 1.3, 1.05)
    cylinder((1.35, 0.72, 0), 0.36, 0.1, STONE)
    cylinder((1.35, 0.72, 0), 0.33, 1.1, walls)
    for tier in range(4):
        cylinder((1.35, 0.72, 1.08 + tier * 0.16), 0.43 - tier * 0.1, 0.2, darker(roof, 1 - tier % 2 * 0.07), 0.31 - tier * 0.1)
    ball((1.35, 0.72, 1.79), 0.045, GOLD)
    for turn, up in ((10, 0.28), (85, 0.28), (48, 0.74)):
        with placed(1.35, 0.72, turn=turn):
            Wall.front(-0.31).windows([-0.09], up, 0.18, 0.24)
    for y in (0.16, 0.33):
        cylinder((0.64, y, 0.02), 0.08, 0.025, STONE)
    for x, y, flowers in ((0.25, 0.3, GOLD), (1.05, 0.25, WHITE), (1.75, 0.28, PINK), (1.72, 1.6, WHITE)):
        bush(x, y, flowers)


@model(2, 2)
def cottage_gold():
    """Half-timbered, under thatch."""
    thatch = "#efb94a"
    plot(2, 2, LAWN)
    house = Block((0.25, 0.65, 0.03), (1.42, 0.95, 0.74), "#fff6e6")
    house.band(0, 0.14, "#c9c2b4", out=0.025)
    for wall, posts in ((house.front, (0.25, 0.72, 1.15, 1.62)), (house.side, (0.65, 1.55))):
        wall.panel(posts[0], 0.62, posts[-1] - posts[0] + 0.05, 0.045, 0.015, WOOD)
        for along in posts:
            wall.panel(along, 0.14, 0.05, 0.6, 0.018, WOOD)
    house.front.door(0.83, "#d95c4a", 0.26, 0.44)
    house.front.windows([0.4, 1.3], 0.3, 0.22, 0.22, RED)
    house.side.windows([0.98], 0.3, 0.3, 0.22, WHITE)
    for tier in range(4):
        inset = tier * 0.13
        box((0.13 + inset * 0.8, 0.55 + inset, 0.72 + tier * 0.15), (1.66 - inset * 1.6, 1.15 - inset * 2, 0.22),
            darker(thatch, 0.94 + tier % 2 * 0.06), 0.1)
    tube((0.96, 0.57, 0.97), (0.96, 1, 0.97), 0.2, thatch)
    Wall.front(0.57).windows([0.88], 0.91, 0.16, 0.15)
    chimney(1.25, 1.08, 1.2, 0.42, "#c9c2b4")
    bench(1.4, 0.36)
    barrel(1.8, 1.45, 0.02)
    bush(0.3, 0.35, WHITE, 0.15)
    bush(0.58, 0.25, PINK)


@model(2, 2)
def townhouse_blue():
    """A farmhouse with a veranda and dormers."""
    walls, roof = "#fff0d8", "#3f9fb0"
    plot(2, 2, LAWN)
    house = Block((0.25, 0.75, 0.05), (1.4, 1.0, 1.0), walls)
    house.band(0, 0.07, STONE, out=0.04)
    house.gable_roof(0.66, roof, rows=3, knee=(0.45, 0.46))
    house.front.door(0.8, "#e2674a", up=0.1)
    house.front.windows([0.38, 1.26], 0.28, 0.26, 0.26)
    house.side.windows([0.9, 1.36], 0.36, 0.24, 0.3, GOLD)
    house.side.windows([1.12], 1.02)
    for x in (0.45, 1.1):
        dormer = Block((x, 0.7, 1.05), (0.34, 0.4, 0.32), walls)
        dormer.gable_roof(0.16, roof, ridge="y", rows=2, over=0.04)
        dormer.front.windows([x + 0.08], 1.14, 0.18, 0.18)
    chimney(0.88, 1.3, 1.5, 0.45, "#e08a5a")
    box((0.25, 0.33, 0.02), (1.4, 0.44, 0.09), "#d8964f")
    slab([(0.2, 0.36, 0.72), (1.7, 0.36, 0.72), (1.7, 0.76, 0.88), (0.2, 0.76, 0.88)], (0, 0, 0.045), roof)
    for x in (0.29, 0.72, 1.18, 1.61):
        cylinder((x, 0.39, 0.1), 0.028, 0.64, WHITE)
    with placed(0, 0, 0.1):
        fence((0.29, 0.38), (0.72, 0.38))
        fence((1.18, 0.38), (1.61, 0.38), (1.61, 0.72))
    hay_roll(1.79, 1.5)
    bush(1.78, 0.25, GOLD)


@model(2, 2)
def townhouse_rose():
    """A villa with a terrace and a pool."""
    walls, roof = "#fdeee6", "#e8748f"
    plot(2, 2, LAWN)
    house = Block((0.2, 0.8, 0.03), (1.0, 1.0, 1.35), walls)
    house.band(0, 0.1, STONE)
    house.band(0.7, 0.05, TRIM)
    house.hip_roof(0.45, roof, rows=4)
    house.front.door(0.56, TEAL)
    house.front.windows([0.32, 0.84], 0.9, 0.22, 0.32, PINK)
    house.side.windows([0.98, 1.4], 0.86, 0.24, 0.36)
    chimney(0.4, 1.4, 1.45, 0.45, TRIM)
    for x in (0.44, 0.96):
        cylinder((x, 0.56, 0.03), 0.04, 0.6, WHITE)
    Block((0.39, 0.5, 0.6), (0.62, 0.3, 0.05), TRIM).gable_roof(0.14, roof, ridge="y", rows=2, over=0.03)
    wing = Block((1.2, 0.95, 0.03), (0.6, 0.85, 0.66), "#fbd9cf")
    wing.band(0.66, 0.05, TRIM, out=0.03)
    wing.front.windows([1.33], 0.22, 0.34, 0.34)
    wing.side.windows([1.08, 1.45], 0.22, 0.22, 0.34)
    with placed(0, 0, 0.7):
        fence((1.22, 0.96), (1.79, 0.96), (1.79, 1.79))
    with placed(1.52, 1.4, 0.7, scale=0.75):
        parasol(0, 0, GOLD)
    box((1.12, 0.15, 0.02), (0.74, 0.6, 0.05), WHITE)
    box((1.18, 0.21, 0.03), (0.62, 0.48, 0.045), WATER, finish=GLOSSY)
    tree(0.25, 0.32, 0.5)


@model(2, 2)
def townhouse_green():
    walls, roof, door = "#ffe9b8", "#5fae5a", WOOD
    plot(2, 2, LAWN)
    house = Block((0.35, 0.4, 0.05), (1.25, 1.2, 1.25), walls)
    house.band(0, 0.07, STONE, out=0.05)
    house.band(0.66, 0.05, "#f0b46a")
    house.gable_roof(0.72, roof, ridge="y", rows=7)
    chimney(0.6, 1.15, 1.55, 0.55, "#e08a5a")
    house.front.door(0.83, door)
    house.front.windows([0.46, 1.24], 0.3, 0.24, flowers=GOLD)
    house.front.windows([0.5, 0.86, 1.2], 0.86, 0.24)
    house.front.windows([0.88], 1.42, 0.2, 0.2)
    house.side.windows([0.55, 1.1], 0.3, 0.28)
    house.side.windows([0.55, 1.1], 0.86, 0.28, flowers=PINK)
    bush(0.3, 0.22)
    bush(1.75, 0.3, GOLD)
    tree(1.75, 1.72, 0.55)


@model(2, 2)
def apartments_red():
    """Two narrow houses with stepped gables."""
    plot(2, 2)
    for x, height, walls, roof, door in ((0.2, 1.7, "#e0604a", "#8b6a5c", TEAL), (1.0, 1.4, "#ffd98e", "#e0604a", BLUE)):
        house = Block((x, 0.45, 0.05), (0.78, 1.25, height), walls)
        house.band(0.04, 0.12, STONE, out=0.01)
        house.gable_roof(0.46, roof, ridge="y", rows=4, over=0)
        for step in range(4):
            corner, width = (x + step * 0.1, 0.42, house.top - 0.02 + step * 0.16), 0.78 - step * 0.2
            box(corner, (width, 0.1, 0.17), walls, 0.005)
            box((corner[0] - 0.015, 0.405, corner[2] + 0.15), (width + 0.03, 0.13, 0.03), TRIM, 0.005)
        house.front.door(x + 0.09, door, 0.24, 0.42)
        house.front.windows([x + 0.46], 0.26, 0.22, 0.24)
        for floor in range(2):
            house.front.windows([x + 0.11, x + 0.46], 0.68 + floor * (height - 0.6) / 2, 0.21, 0.26, None if floor else PINK)
    for up in (0.3, 0.9):
        house.side.windows([0.62, 1.0, 1.38], up, 0.22)
    chimney(0.5, 1.3, 1.95)
    lamp(1.8, 0.22)
    bush(0.75, 0.24, GOLD, 0.1)


@model(2, 2)
def apartments_violet():
    walls, roof, ground_floor, storeys = "#ffcf9e", "#7d6fb8", "#e98f63", 2
    plot(2, 2)
    house = Block((0.3, 0.35, 0.05), (1.35, 1.25, 0.65 + storeys * 0.65), walls)
    house.band(0.04, 0.51, ground_floor, out=0.012)
    house.hip_roof(0.55, roof)
    house.front.door(0.83, TEAL, height=0.42)
    house.front.awning(0.75, 0.58, 0.44, roof, stripes=4, depth=0.18)
    house.front.windows([0.44, 1.28], 0.2, 0.24, 0.24)
    house.side.windows([0.55, 1.15], 0.2, 0.24, 0.24)
    for storey in range(storeys):
        floor = 0.55 + storey * 0.65
        house.band(floor, 0.05, TRIM)
        house.front.windows([0.44, 1.28], floor + 0.18, 0.24, 0.3, None if storey % 2 else PINK)
        house.front.windows([0.86], floor + 0.18, 0.24, 0.3, PINK if storey % 2 else None)
        house.side.windows([0.5, 0.86, 1.22], floor + 0.18, 0.24, 0.3)
    for x, y, flowers in ((0.35, 0.22, GOLD), (1.4, 0.22, None), (1.78, 0.6, WHITE), (1.78, 1.3, None)):
        bush(x, y, flowers)
