# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""What stands on piles in the river, and the ship that calls there."""
import math

from architecture import Block, Wall, smoke_from
from catalogue import figure, model
from paints import BLUE, DARK_WOOD, GLOWING, GOLD, IRON, PINK, RED, TEAL, TRIM, WHITE, darker, is_neglected
from props import barrel, bench, crane, crate, crate_stack, flag, lamp, log_pile
from shapes import around, box, cylinder, loft, placed, ring, tube

DECK = 0.2


def _deck(width, depth):
    for x in [0.12 + i * (width - 0.24) / width for i in range(width + 1)]:
        for y in (0.1, depth / 2, depth - 0.1):
            is_edge = y != depth / 2 or x > width - 0.2
            cylinder((x, y, 0), 0.055, DECK + (0.1 if is_edge else -0.03), "#8a5a3c")
    planks = round(width / 0.15)
    for plank in range(planks):
        gap = 0.3 + plank % 3 * 0.15 if is_neglected() and plank % 4 == 2 else 0
        colour = ("#d29a60", "#c98b50", "#dca66c")[plank % 3]
        step = (width - 0.1) / planks
        box((0.05 + plank * step, 0.1 + gap, DECK - 0.05), (step - 0.012, depth - 0.16 - gap, 0.05), colour, 0.01)


def _lifebelt(wall, along, up, tilt):
    ring(wall.point(along, up, 0.03), 0.085, 0.03, RED, tilt=tilt)


def _beacon(x, y):
    for course, colour in enumerate((TRIM, RED) * 2 + (TRIM,)):
        cylinder((x, y, course * 0.3), 0.3 - course * 0.022, 0.3, colour, 0.278 - course * 0.022, 0.004)
    cylinder((x, y, 1.5), 0.27, 0.05, IRON)
    cylinder((x, y, 1.55), 0.14, 0.2, "#ffedb0", finish=GLOWING)
    cylinder((x, y, 1.75), 0.22, 0.18, RED, top=0.02)


@model(3, 2)
def harbour():
    _deck(3, 2)
    with placed(0, 0, DECK):
        house = Block((1.25, 1.0, 0), (1.5, 0.82, 0.85), "#fdf6ea")
        house.band(0, 0.16, BLUE)
        house.gable_roof(0.46, "#3f86b8", rows=5)
        house.front.gate(1.38, RED, 0.62)
        house.front.windows([2.24], 0.36, 0.32, 0.3)
        house.side.windows([1.26], 0.36)
        _lifebelt(house.front, 2.1, 0.62, (math.pi / 2, 0, 0))
        _beacon(0.5, 1.5)
        crane(0.4, 0.5, 1.15, 0.85)
        for corner, colour in (((2.15, 0.25, 0), "#e2674a"), ((2.2, 0.55, 0), "#5fae5a")):
            box(corner, (0.58, 0.27, 0.26), colour)
        barrel(1.85, 0.35, 0)
        crate_stack(1.4, 0.25, 0)


@model(2, 2)
def landing():
    _deck(2, 2)
    with placed(0, 0, DECK):
        hall = Block((0.2, 0.7, 0), (0.9, 1.1, 0.75), "#e6f2ef")
        hall.band(0, 0.14, TEAL)
        hall.hip_roof(0.36, "#e8748f", rows=4)
        hall.front.windows([0.32, 0.74], 0.3, 0.24)
        hall.side.door(0.85, TEAL, up=0.01)
        hall.side.windows([1.35], 0.3)
        hall.side.awning(0.72, 0.72, 1.06, TEAL, depth=0.3)
        turret = Block((0.47, 1.07, 0.95), (0.36, 0.36, 0.42), TRIM)
        turret.hip_roof(0.3, "#e8748f", rows=3)
        turret.front.disc(0.65, 1.22, 0.09, 0.02, GOLD)
        flag(0.65, 1.25, 1.62, BLUE, height=0.35)
        bench(0.65, 0.42)
        lamp(1.75, 0.3)
        lamp(1.75, 1.7)
        barrel(1.6, 1.0, 0)
        _lifebelt(Wall.side(1.92), 0.55, -0.04, (0, math.pi / 2, 0))


@model(2, 2, construction_on_water_2x2=(2, 2))
@model(3, 2, construction_on_water_3x2=(3, 2))
def construction_on_water(width, depth):
    _deck(width, depth)
    with placed(0, 0, DECK):
        posts = [(0.7, 0.95), (width - 0.3, 0.95), (width - 0.3, 1.75), (0.7, 1.75)]
        for i, post in enumerate(posts):
            tube((*post, 0), (*post, 0.8), 0.03, "#e3a45e")
            tube((*post, 0.75), (*posts[i - 1], 0.75), 0.026, "#f0cb8e")
        crane(0.35, 1.6, 1.4, width * 0.55)
        log_pile(0.4, 0.25, 0.5)
        crate_stack(width - 0.5, 0.3, 0)


def hull(beam, length, z):
    """One ring of a boat that lies along y."""
    return [(math.copysign(abs(x) ** 0.6, x) * beam, y * length, z) for x, y in around(24)]


@model(3, 3, ship_sw=(0,), ship_ne=(180,))
def ship(turn):
    """A paddle steamer whose foredeck is left free for crates. `ship_wheel` is drawn over it."""
    with placed(1.5, 1.5, turn=turn):
        loft([hull(0.36, 1.15, 0), hull(0.47, 1.42, 0.3)], "#3f86b8")
        loft([hull(0.49, 1.45, 0.28), hull(0.49, 1.45, 0.36)], TRIM)
        loft([hull(0.43, 1.36, 0.3), hull(0.43, 1.36, 0.37)], "#dca66c")
        cabin = Block((-0.27, 0.42, 0.36), (0.54, 0.62, 0.34), WHITE)
        cabin.band(0.68, 0.05, RED, out=0.04)
        bridge = Block((-0.18, 0.45, 0.72), (0.36, 0.26, 0.24), WHITE)
        bridge.band(0.8, 0.1, "#8fd6f2", out=0.006)
        bridge.band(0.95, 0.04, RED, out=0.03)
        for y in (0.55, 0.73, 0.91):
            tube((-0.28, y, 0.54), (0.28, y, 0.54), 0.05, "#8fd6f2")
        cylinder((0, 0.88, 0.72), 0.1, 0.5, GOLD)
        cylinder((0, 0.88, 1.08), 0.104, 0.08, RED)
        flag(0, -1.3, 0.36, PINK, height=0.4)
    smoke_from(1.5, 1.5 + (-0.88 if turn else 0.88), 1.22)


@figure(**{f"ship_wheel_{frame}": (frame * 15,) for frame in range(3)})
def ship_wheel(angle):
    for x in (0.5, 0.62):
        ring((x, 0, 0.24), 0.23, 0.02, RED, tilt=(0, math.pi / 2, 0))
    tube((0.48, 0, 0.24), (0.65, 0, 0.24), 0.055, GOLD)
    for y, z in around(8, 0.26, start=math.radians(angle)):
        tube((0.62, 0, 0.24), (0.62, y, 0.24 + z), 0.013, TRIM)
        tube((0.5, y, 0.24 + z), (0.62, y, 0.24 + z), 0.028, RED)


@figure(crate_empty=("#b9aa98", False), crate_open=("#e3a45e", False), crate_help=("#6fc8e8", False),
        crate_boosted=(GOLD, False), crate_full=("#8fd06a", True))
def cargo(colour, is_closed):
    crate(-0.14, -0.14, 0, 0.28, colour)
    if is_closed:
        box((-0.155, -0.155, 0.26), (0.31, 0.31, 0.05), darker(colour, 0.9))
    else:
        box((-0.11, -0.11, 0.27), (0.22, 0.22, 0.014), DARK_WOOD, 0)
