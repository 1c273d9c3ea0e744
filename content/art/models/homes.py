# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Where the townspeople live."""
from architecture import Block, chimney, plot
from catalogue import model
from paints import GOLD, LAWN, PINK, STONE, TEAL, TRIM, WHITE, WOOD
from props import bush, fence, tree


@model(2, 2,
       cottage_red=("#ffe3b0", "#ea6a45", TEAL, PINK),
       cottage_plum=("#fde8ef", "#9a6bb8", "#f2a03f", GOLD),
       cottage_gold=("#e6f2ef", "#e9a13b", "#d95c4a", WHITE))
def cottage(walls, roof, door, flowers):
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


@model(2, 2,
       townhouse_blue=("#fff0d8", "#3f9fb0", "#e2674a"),
       townhouse_green=("#ffe9b8", "#5fae5a", WOOD),
       townhouse_rose=("#fdeee6", "#e8748f", TEAL))
def townhouse(walls, roof, door):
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


@model(2, 2,
       apartments_violet=("#ffcf9e", "#7d6fb8", "#e98f63", 2),
       apartments_red=("#fff0d8", "#e0604a", "#7fb8c8", 2),
       apartments_tall=("#e3f0f7", "#3f8fc0", "#f0b46a", 3))
def apartments(walls, roof, ground_floor, storeys):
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
