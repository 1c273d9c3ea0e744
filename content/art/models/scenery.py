# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Trees, stones and the things that make a town pretty."""
import props
from architecture import Block, plot
from catalogue import model
from paints import (GLOSSY, GLOWING, GOLD, IRON, LAWN, METAL, PALE_WOOD, PINK, RED, STONE, STRAW, TRIM,
                    WATER, WHITE, WOOD)
from shapes import around, ball, box, cylinder, lathe, ring, tube

MARBLE = "#f5ecdc"


@model(1, 1,
       tree=(1,),
       tree_small=(0.82, props.GREENS[::-1]),
       tree_blossom=(0.95, ("#ffb3cb", "#ff9dbb", "#ffc9da")),
       tree_autumn=(1, ("#f5a93a", "#ee8a35", "#f8c04a")),
       tree_apple=(0.95, props.GREENS, "#ee4a3c"))
def tree(*looks):
    props.tree(0.5, 0.5, *looks)


@model(1, 1)
def pine():
    props.pine(0.5, 0.5, 1.1)


@model(1, 1)
def bush():
    props.bush(0.5, 0.5, PINK, 0.2)


@model(1, 1)
def rocks():
    for x, y, radius in ((0.45, 0.55, 0.3), (0.72, 0.32, 0.15), (0.28, 0.24, 0.11)):
        props.rock(x, y, radius)


@model(1, 1)
def stump():
    lathe((0.5, 0.5, 0), [(0.24, 0), (0.17, 0.06), (0.15, 0.2)], "#9a6840")
    cylinder((0.5, 0.5, 0.19), 0.125, 0.02, "#f0cb8e")
    cylinder((0.74, 0.34, 0), 0.02, 0.08, TRIM)
    ball((0.74, 0.34, 0.09), 0.055, RED, tall=0.55)


@model(1, 1)
def lamp():
    props.lamp(0.5, 0.5)


@model(1, 1)
def bench():
    props.bench(0.5, 0.5)


@model(1, 1, fence_x=((0.5, 0), (0.5, 1)), fence_y=((0, 0.5), (1, 0.5)))
def fence(start, end):
    """Through the middle of its tile, along the map's X or Y."""
    props.fence(start, end, colour=PALE_WOOD)


@model(1, 1)
def hedge():
    box((0.06, 0.33, 0), (0.88, 0.34, 0.34), "#5fae45", 0.08)


@model(1, 1)
def flowerbed():
    cylinder((0.5, 0.5, 0), 0.42, 0.08, MARBLE)
    cylinder((0.5, 0.5, 0.05), 0.36, 0.04, "#8d5a30")
    for count, radius, z, colour in ((11, 0.28, 0.16, PINK), (6, 0.15, 0.21, GOLD), (1, 0, 0.26, WHITE)):
        for x, y in around(count, radius):
            ball((0.5 + x, 0.5 + y, z - 0.06), 0.075, "#69b53c")
            ball((0.5 + x, 0.5 + y, z + 0.01), 0.048, colour, tall=0.7)


@model(1, 1)
def statue():
    box((0.2, 0.2, 0), (0.6, 0.6, 0.08), STONE)
    box((0.32, 0.32, 0.08), (0.36, 0.36, 0.3), MARBLE)
    lathe((0.5, 0.5, 0.38), [(0.14, 0), (0.12, 0.15), (0.09, 0.3), (0.04, 0.35)], GOLD, finish=METAL)
    ball((0.5, 0.5, 0.8), 0.085, GOLD, finish=METAL)
    tube((0.56, 0.54, 0.66), (0.68, 0.62, 0.88), 0.028, GOLD, finish=METAL)
    tube((0.44, 0.45, 0.66), (0.36, 0.38, 0.52), 0.028, GOLD, finish=METAL)


@model(1, 1)
def well():
    lathe((0.5, 0.5, 0), [(0.28, 0), (0.28, 0.25), (0.2, 0.25), (0.2, 0.1)], "#c9c2b4", 0.02, crease=40)
    cylinder((0.5, 0.5, 0.1), 0.21, 0.09, WATER, finish=GLOSSY)
    for x in (0.26, 0.74):
        tube((x, 0.5, 0.2), (x, 0.5, 0.68), 0.025, WOOD)
    tube((0.22, 0.5, 0.46), (0.82, 0.5, 0.46), 0.02, IRON)
    Block((0.24, 0.32, 0.66), (0.52, 0.36, 0.03), WOOD).gable_roof(0.18, "#ea6a45", rows=3, over=0.05)


@model(2, 2)
def fountain():
    cylinder((1, 1, 0), 0.8, 0.05, "#e6d9c2")
    cylinder((1, 1, 0.04), 0.58, 0.2, MARBLE, bevel=0.03)
    cylinder((1, 1, 0.15), 0.5, 0.1, WATER, finish=GLOSSY)
    lathe((1, 1, 0.2), [(0.09, 0), (0.06, 0.28), (0.12, 0.31), (0.27, 0.38)], MARBLE)
    cylinder((1, 1, 0.56), 0.24, 0.03, WATER, finish=GLOSSY)
    ball((1, 1, 0.66), 0.07, "#bfeaf8", tall=1.6)
    for i, (x, y) in enumerate(around(8, 0.75, start=0.39)):
        props.bush(1 + x, 1 + y, (PINK, GOLD)[i % 2], 0.09)


@model(2, 2)
def gazebo():
    plot(2, 2, LAWN)
    cylinder((1, 1, 0), 0.66, 0.12, MARBLE)
    for x, y in around(6, 0.54, start=0.26):
        cylinder((1 + x, 1 + y, 0.1), 0.04, 0.8, WHITE)
    ring((1, 1, 0.34), 0.54, 0.022, WHITE)
    lathe((1, 1, 0.88), [(0.7, 0), (0.7, 0.04), (0.42, 0.2), (0.18, 0.4), (0.03, 0.6)], "#3f9fb0")
    ball((1, 1, 1.5), 0.06, GOLD, finish=METAL)
    for x, y in ((0.28, 0.28), (1.72, 0.28), (1.72, 1.72)):
        props.bush(x, y, PINK, 0.14)


@model(2, 2)
def pond():
    cylinder((1, 1, 0), 0.82, 0.03, "#f3dfa6")
    cylinder((1, 1, 0.01), 0.72, 0.03, WATER, finish=GLOSSY)
    for i, (x, y) in enumerate(around(15, 0.78)):
        props.rock(1 + x, 1 + y, 0.07 + 0.025 * (i % 3), "#cfc8bd")
    for x, y in ((0.75, 0.8), (1.3, 1.1), (1.1, 0.65)):
        cylinder((x, y, 0.04), 0.1, 0.012, "#69b53c", bevel=0)
        ball((x, y, 0.07), 0.035, PINK)
    for x, y in around(5, 0.07):
        tube((0.65 + x, 1.4 + y, 0), (0.65 + 2 * x, 1.4 + 2 * y, 0.36), 0.01, "#5fb53a")
        ball((0.65 + 2 * x, 1.4 + 2 * y, 0.38), 0.022, WOOD, tall=2.4)


@model(2, 2)
def park():
    plot(2, 2, LAWN)
    box((0.08, 0.55, 0.01), (1.84, 0.36, 0.03), "#f3dfa6")
    props.tree(0.5, 1.5, 1.05)
    props.tree(1.5, 1.55, 0.85, ("#ffb3cb", "#ff9dbb"))
    props.bench(1.0, 1.05)
    props.lamp(1.7, 1.0)
    for x, flowers in ((0.35, GOLD), (1.0, PINK), (1.65, WHITE)):
        props.bush(x, 0.3, flowers)


@model(1, 1)
def lantern_tree():
    props.pine(0.5, 0.5, 1.2)
    for tier, (count, radius) in enumerate(((9, 0.37), (7, 0.29), (5, 0.2))):
        for i, (x, y) in enumerate(around(count, radius, start=tier)):
            colour = (GOLD, RED, "#8fd6f2")[i % 3]
            ball((0.5 + x, 0.5 + y, 0.32 + tier * 0.29), 0.042, colour, finish=GLOWING)
    ball((0.5, 0.5, 1.22), 0.06, GOLD, finish=GLOWING)


@model(1, 1)
def haystack():
    lathe((0.5, 0.5, 0), [(0.33, 0), (0.35, 0.12), (0.3, 0.32), (0.18, 0.5), (0.03, 0.6)], STRAW)
    ring((0.5, 0.5, 0.3), 0.305, 0.016, WOOD)
    tube((0.5, 0.5, 0.5), (0.5, 0.5, 0.75), 0.018, WOOD)
