# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Factories, raw materials, storage and freight."""
import math

from architecture import Block, plot, signboard, smoke_from
from catalogue import model
from paints import BLUE, DARK_WOOD, EARTH, GLOWING, GOLD, IRON, METAL, RED, STEEL, TRIM, WOOD, is_neglected
from props import barrel, crane, crate, crate_stack, fence, flag, lamp, log_pile, pine, rock, sack
from shapes import around, ball, box, cylinder, placed, ring, slab, tube


def smokestack(x, y, z, height, radius=0.13):
    smoke_from(x, y, z + height)
    cylinder((x, y, z), radius, height, "#f4ede0")
    for start in (0.55, 0.87):
        cylinder((x, y, z + height * start), radius + 0.008, height * 0.15, "#e25a4a")
    cylinder((x, y, z + height), radius * 0.7, height * 0.025, "#4a3b38", bevel=0)


@model(2, 2, warehouse=(0,), warehouse_2=(1,), warehouse_3=(2,))
def warehouse(stage):
    plot(2, 2)
    loft_height = 0.45 if stage else 0
    hall = Block((0.2, 0.48, 0.05), (1.45, 1.32, 0.85 + loft_height), "#f2c583")
    hall.band(0.04, 0.17, "#c98b50")
    if stage:
        hall.band(0.78, 0.05, TRIM)
        hall.front.windows([0.32, 1.29], 0.95, 0.24, 0.24)
        hall.side.windows([0.7, 1.25], 0.95, 0.32, 0.24)
    if stage == 2:
        lantern = Block((0.72, 0.9, 1.85), (0.41, 0.41, 0.45), TRIM)
        lantern.hip_roof(0.3, "#d95c4a", rows=3)
        lantern.front.windows([0.83], 2.08, 0.19, 0.15)
        flag(0.925, 1.1, 2.55, GOLD)
    hall.gable_roof(0.62, "#4f93b8", ridge="y", rows=3, knee=(0.4, 0.42))
    for along in (0.3, 0.97):
        hall.front.gate(along, "#d95c4a", 0.58, 0.6)
    hall.side.windows([0.7, 1.25], 0.42, 0.32, 0.26)
    signboard(0.925, 0.34, 1.02 + loft_height * 0.6, "#d95c4a", radius=0.24, post=0.1)
    crate_stack(1.71, 0.16)
    crate(1.45, 0.14)
    barrel(1.8, 0.85)
    sack(0.28, 0.24)


@model(3, 2, lies_along_y=True)
def depot():
    """The middle of each cell along the front is a free bay: the game parks the trucks there."""
    plot(3, 2)
    garage = Block((0.12, 1.05, 0.05), (2.76, 0.8, 0.9), "#fbe9c8")
    garage.band(0.04, 0.12, "#7fb8d8", out=0.01)
    garage.gable_roof(0.42, "#e9a13b", rows=5)
    for bay, colour in enumerate((BLUE, RED, "#5fae5a")):
        garage.front.gate(bay + 0.17, colour, 0.66, 0.66)
    garage.side.windows([1.3], 0.42, 0.3)
    lodge = Block((1.12, 1.0, 0.85), (0.76, 0.6, 0.62), "#7fb8d8")
    lodge.flat_roof("#5f8fb0")
    lodge.front.windows([1.22, 1.56], 1.05, 0.22, 0.22)
    signboard(1.5, 1.1, 1.95, "#e9a13b", radius=0.27, post=0.45)
    for x in (0.12, 0.98, 1.98, 2.84):
        box((x, 0.15, 0.055), (0.04, 0.85, 0.012), GOLD, 0)


@model(3, 2)
def foundry():
    plot(3, 2)
    hall = Block((0.25, 0.62, 0.05), (1.5, 1.18, 1.1), "#e08a68")
    hall.band(0.04, 0.22, "#8f8a8a")
    hall.gable_roof(0.6, "#66758a", ridge="y")
    hall.front.gate(0.4, STEEL, 0.66, 0.72)
    hall.front.windows([1.22], 0.45, 0.36, 0.36)
    hall.front.disc(1.0, 1.3, 0.15, 0.04, GOLD)
    smokestack(0.6, 1.5, 1.3, 1.1, 0.15)
    cylinder((2.33, 1.3, 0.05), 0.52, 0.9, "#b8b2ae", top=0.48)
    cylinder((2.33, 1.3, 0.95), 0.48, 0.5, "#9f9a9a", top=0.22)
    for z in (0.75, 0.92):
        cylinder((2.33, 1.3, z), 0.51, 0.06, IRON)
    smokestack(2.33, 1.3, 1.4, 0.8, 0.19)
    mouth = Block((2.08, 0.7, 0.05), (0.5, 0.3, 0.55), IRON)
    mouth.front.panel(2.16, 0.14, 0.34, 0.34, 0.01, "#ff8a2a", GLOWING)
    box((2.2, 0.15, 0.05), (0.26, 0.57, 0.1), IRON)
    box((2.25, 0.2, 0.11), (0.16, 0.5, 0.05), "#ffa62e", finish=GLOWING)
    for x, z in ((1.3, 0.06), (1.52, 0.06), (1.74, 0.06), (1.41, 0.16), (1.63, 0.16)):
        box((x, 0.15, z), (0.18, 0.3, 0.1), GOLD, finish=METAL)
    rock(0.3, 0.3, 0.17, "#55525c")


@model(2, 2)
def mine():
    plot(2, 2, EARTH)
    rock(0.95, 1.3, 0.68, "#aaa39c", tall=1.9)
    rock(0.42, 1.05, 0.36, "#bdb6ac", tall=1.8)
    rock(1.52, 1.25, 0.4, "#b5aca2", tall=1.7)
    rock(1.65, 0.7, 0.18)
    adit = Block((0.68, 0.58, 0.03), (0.6, 0.5, 0.62), WOOD)
    adit.front.panel(0.77, 0.03, 0.42, 0.52, 0.01, "#33261f")
    if is_neglected():
        adit.front.board_up(0.77, 0.1, 0.42, 0.45)
    adit.gable_roof(0.2, "#c98b50", ridge="y", rows=3)
    for sleeper in range(4):
        box((0.8, 0.12 + sleeper * 0.12, 0.03), (0.36, 0.06, 0.025), DARK_WOOD, 0.006)
    for x in (0.88, 1.08):
        tube((x, 0.1, 0.065), (x, 0.6, 0.065), 0.014, STEEL)
    box((0.86, 0.14, 0.11), (0.24, 0.28, 0.16), BLUE)
    for y in (0.21, 0.35):
        tube((0.84, y, 0.11), (1.12, y, 0.11), 0.045, IRON)
        ball((0.98, y, 0.28), 0.08, GOLD, bumps=0.05, finish=METAL)
    lamp(0.5, 0.4)
    crate(1.45, 0.2, 0.03)


@model(2, 2)
def sawmill():
    plot(2, 2, EARTH)
    hut = Block((0.22, 0.95, 0.03), (1.3, 0.82, 0.8), "#d8964f")
    for course in range(5):
        hut.band(0.1 + course * 0.15, 0.03, "#bd7f47", out=0.008)
    hut.gable_roof(0.5, "#5f9a58", rows=5)
    hut.front.door(0.36, DARK_WOOD)
    hut.front.windows([0.95], 0.42, 0.34, 0.24)
    hut.side.windows([1.22], 0.36)
    box((0.2, 0.28, 0.03), (0.95, 0.28, 0.2), WOOD)
    tube((0.15, 0.42, 0.31), (0.6, 0.42, 0.31), 0.085, "#8d5f3b")
    teeth = zip(around(14, 0.25), around(14, 0.19, start=0.1))
    blade = [(0.8 + x, 0.41, 0.27 + z) for tooth in teeth for x, z in tooth]
    slab(blade, (0, 0.02, 0), "#dfe6ee", 0, METAL)
    log_pile(1.4, 0.18)
    pine(1.74, 1.7, 0.7)


@model(1, 1, construction_1x1=(1, 1))
@model(2, 2, construction_2x2=(2, 2))
@model(3, 2, construction_3x2=(3, 2))
@model(3, 3, construction_3x3=(3, 3))
def construction_site(width, depth):
    plot(width, depth, EARTH)
    fence((0.1, depth - 0.1), (0.1, 0.1), (width - 0.1, 0.1), (width - 0.1, depth - 0.1), colour="#f6b032")
    if width == 1:
        crate_stack(0.3, 0.35, 0.03)
        cylinder((0.68, 0.45, 0.03), 0.15, 0.18, "#f3dfa6", top=0.03)
        return
    inner_width, inner_depth = width - 1.0, depth - 1.1
    box((0.5, 0.5, 0.03), (inner_width, inner_depth, 0.08), "#c9c6c0")
    for course in range(5):
        colour = ("#e8765a", "#d9654a")[course % 2]
        z = 0.11 + course * 0.11
        box((0.5, 0.4 + inner_depth, z), (inner_width * (1 - course * 0.1), 0.1, 0.11), colour)
        gap = inner_depth * course * 0.15
        box((0.5, 0.5 + gap, z), (0.1, inner_depth - gap - 0.1, 0.11), colour)
    posts = [(0.45, 0.45), (width - 0.45, 0.45), (width - 0.45, depth - 0.55), (0.45, depth - 0.55)]
    for i, post in enumerate(posts):
        tube((*post, 0), (*post, 0.95), 0.028, "#d8964f")
        tube((*post, 0.88), (*posts[i - 1], 0.88), 0.024, "#e3a45e")
    crane(0.32, depth - 0.3, 0.9 + math.sqrt(width * depth) * 0.35, width * 0.6)
    cylinder((width - 0.35, 0.32, 0.03), 0.18, 0.22, "#f3dfa6", top=0.03)
    crate_stack(width - 0.36, 0.8, 0.03)


def _rafters(start, size, base, height, colour):
    """The bare frame of a gable roof over a rectangle, with its ridge along x."""
    (x, y), (width, depth), count = start, size, round(size[0] / 0.3)
    ridge = y + depth / 2
    for i in range(count + 1):
        at = x + width * i / count
        for eaves in (y, y + depth):
            tube((at, eaves, base), (at, ridge, base + height), 0.024, colour)
    tube((x - 0.05, ridge, base + height), (x + width + 0.05, ridge, base + height), 0.028, colour)


@model(2, 2, construction_timber_2x2=(2, 2))
@model(3, 2, construction_timber_3x2=(3, 2))
@model(3, 3, construction_timber_3x3=(3, 3))
def timber_site(width, depth):
    """The wooden frame of a house, with its first boards."""
    plot(width, depth, EARTH)
    fence((0.1, depth - 0.1), (0.1, 0.1), (width - 0.1, 0.1), (width - 0.1, depth - 0.1), colour="#e9d3a8")
    x, y, inner_width, inner_depth, wall = 0.35, 0.75, width - 0.85, depth - 1.05, 0.72
    box((x - 0.05, y - 0.05, 0.03), (inner_width + 0.1, inner_depth + 0.1, 0.07), "#d29a60")
    corners = [(x, y), (x + inner_width, y), (x + inner_width, y + inner_depth), (x, y + inner_depth)]
    for (from_x, from_y), (to_x, to_y) in zip(corners, corners[1:] + corners[:1]):
        posts = round(math.hypot(to_x - from_x, to_y - from_y) / 0.42)
        for i in range(posts):
            at = (from_x + (to_x - from_x) * i / posts, from_y + (to_y - from_y) * i / posts)
            tube((*at, 0.1), (*at, wall), 0.03, "#e3a45e")
        tube((from_x, from_y, wall), (to_x, to_y, wall), 0.032, "#f0cb8e")
    _rafters((x, y), (inner_width, inner_depth), wall, 0.42, "#f0cb8e")
    for board in range(4):
        length = inner_width * (0.62 - board * 0.1)
        box((x, y - 0.045, 0.11 + board * 0.1), (length, 0.03, 0.09), ("#c98b50", "#d8964f")[board % 2], 0.008)
    for side in (0, 0.14):
        tube((width - 0.62 + side, 0.42, 0.03), (width - 0.62 + side, 0.74, 0.95), 0.016, DARK_WOOD)
    for rung in range(6):
        rung_y, rung_z = 0.46 + rung * 0.05, 0.15 + rung * 0.143
        tube((width - 0.62, rung_y, rung_z), (width - 0.48, rung_y, rung_z), 0.013, DARK_WOOD)
    log_pile(0.25, 0.2, 0.4)
    barrel(width - 0.25, 0.32)


@model(2, 2, construction_scaffold_2x2=(2, 2))
@model(3, 2, construction_scaffold_3x2=(3, 2))
@model(3, 3, construction_scaffold_3x3=(3, 3))
def scaffold_site(width, depth):
    """Plastered walls that wait for their roof, behind a scaffold."""
    plot(width, depth, EARTH)
    fence((0.1, depth - 0.1), (0.1, 0.1), (width - 0.1, 0.1), (width - 0.1, depth - 0.1), colour="#7fb8d8")
    x, y, inner_width, inner_depth, wall = 0.3, 0.75, width - 0.8, depth - 1.05, 0.78
    house = Block((x, y, 0.03), (inner_width, inner_depth, wall), "#fbe9c8")
    house.band(0.06, 0.12, "#b8b2ae", out=0.02)
    house.front.windows([x + 0.2 + i * 0.55 for i in range(int(inner_width / 0.55))], 0.38, 0.24, 0.26)
    house.side.windows([y + inner_depth / 2], 0.38, 0.24, 0.26)
    _rafters((x, y), (inner_width, inner_depth), wall + 0.03, 0.45, "#e3a45e")
    bays = round(inner_width / 0.55)
    for i in range(bays + 1):
        at = x + inner_width * i / bays
        for row in (0.46, 0.68):
            tube((at, row, 0.03), (at, row, 1.12), 0.02, "#f6b032")
    for level in (0.33, 0.8):
        box((x - 0.05, 0.44, level), (inner_width + 0.1, 0.26, 0.03), "#d29a60", 0.006)
        tube((x, 0.46, level + 0.2), (x + inner_width, 0.46, level + 0.2), 0.014, "#f6b032")
    for at in (0.3, 0.5):
        sack(at, 0.26)
    crate_stack(width - 0.36, 0.2, 0.03)


# The paper, its upper edge, the ribbon and its bow.
PUBLIC, HOME = ("#b593e6", "#cbb0f2", "#ffc93c", "#ffd866"), ("#ffd05c", "#ffe08a", "#2fae8f", "#52c9a9")


@model(1, 1, gift_1x1=(1, 1), gift_public_1x1=(1, 1, *PUBLIC), gift_home_1x1=(1, 1, *HOME))
@model(2, 2, gift_2x2=(2, 2), gift_public_2x2=(2, 2, *PUBLIC), gift_home_2x2=(2, 2, *HOME))
@model(3, 2, gift_3x2=(3, 2), gift_public_3x2=(3, 2, *PUBLIC), gift_home_3x2=(3, 2, *HOME))
@model(3, 3, gift_3x3=(3, 3), gift_public_3x3=(3, 3, *PUBLIC), gift_home_3x3=(3, 3, *HOME))
def gift(width, depth, paper="#6fc8e8", rim="#8fdaf2", ribbon=RED, bow="#ff7060"):
    """What a finished building is wrapped in until the player opens it."""
    inset, height, band = 0.12 * depth, 0.25 + 0.33 * depth, 0.11 * depth
    parcel = Block((inset, inset, 0), (width - 2 * inset, depth - 2 * inset, height), paper)
    parcel.band(height * 0.78, height * 0.26, rim, out=0.025 * depth)
    edge, top = inset - 0.035 * depth, height * 1.04 + 0.015
    box((width / 2 - band / 2, edge, 0), (band, depth - 2 * edge, top), ribbon)
    box((edge, depth / 2 - band / 2, 0), (width - 2 * edge, band, top + 0.004), ribbon)
    with placed(width / 2, depth / 2, top, turn=45, scale=depth / 2):
        ball((0, 0, 0.08), 0.13, ribbon)
        for side in (-1, 1):
            ring((side * 0.26, 0, 0.2), 0.18, 0.075, bow, tilt=(1.25, 0, 0))
