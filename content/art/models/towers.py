# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""The towers of the big building's event as they grow, stage by stage, from the first stones to the feast of the opening."""
import dataclasses
import typing

from architecture import Block, plot
from catalogue import model
from civic import clock_tower
from honours import DUSK, LILAC, NIGHT, OBSERVATORY_WALL, dome, observatory, pumpkin_head, pumpkin_tower
from paints import BLUE, EARTH, GOLD, PALE_WOOD, PINK, RED, STONE, TEAL, TRIM, WHITE, WOOD, darker
from props import barrel, crane, crate, flag, sack
from shapes import ball, box, cylinder, placed, slab, tube

POLE = "#e3a45e"


@dataclasses.dataclass
class Design:
    finished: typing.Callable
    wall: str
    foot: str
    # How high the walls stand after each stage; the last one is the finished tower.
    heights: dict
    stones: tuple
    # Builds the bare frame of the top at a height; without one it is a pointed roof over clocks.
    frame: typing.Callable = None
    pennants: tuple = (RED, GOLD, BLUE, PINK)


CLOCK_TOWER = Design(clock_tower, "#f6d9ae", "#d9a273", {1: 0.16, 2: 0.85, 3: 1.5, 4: 2.1}, ("#f2d9b0", "#e9cb9c"))
OBSERVATORY = Design(observatory, OBSERVATORY_WALL, NIGHT, {1: 0.16, 2: 0.7, 3: 1.2, 4: 1.5}, ("#dfe6f4", "#cdd8ec"),
                     lambda height: dome(height, is_finished=False))
PUMPKIN_TOWER = Design(pumpkin_tower, LILAC, DUSK, {1: 0.16, 2: 0.7, 3: 1.2, 4: 1.35}, ("#cbb7ea", "#b59add"),
                       lambda height: pumpkin_head(height, is_finished=False), ("#f58a2e", DUSK, GOLD, "#8fd06a"))
TOWERS = {"tower": CLOCK_TOWER, "observatory": OBSERVATORY, "halloween": PUMPKIN_TOWER}


def _site():
    plot(2, 2, "#d9c08c")
    box((0.36, 0.36, 0.02), (1.28, 1.28, 0.025), EARTH, 0.02)
    for i in range(5):
        for x, y in ((0.12 + i * 0.4, 0.1), (1.9, 0.12 + i * 0.4)):
            box((x, y, 0), (0.045, 0.045, 0.24), TRIM, 0.01)
    for z in (0.12, 0.2):
        tube((0.14, 0.12, z), (1.76, 0.12, z), 0.014, RED)
        tube((1.92, 0.14, z), (1.92, 1.76, z), 0.014, RED)


def _stones(x, y, design):
    for i, (dx, dz) in enumerate(((0, 0), (0.17, 0), (0.34, 0), (0.085, 0.1), (0.255, 0.1), (0.17, 0.2))):
        box((x + dx, y, 0.03 + dz), (0.155, 0.13, 0.09), design.stones[i % 2], 0.015)


def _scaffold(height):
    """Stands on the two sides that are seen."""
    levels = [0.55 + 0.62 * i for i in range(3) if 0.55 + 0.62 * i < height + 0.4]
    top = levels[-1] + 0.28
    for x, y in ((0.42, 0.34), (0.98, 0.34), (1.62, 0.34), (1.66, 0.98), (1.66, 1.58)):
        tube((x, y, 0), (x, y, top), 0.022, POLE)
    for z in levels:
        box((0.36, 0.3, z), (1.34, 0.2, 0.03), PALE_WOOD, 0.008)
        box((1.5, 0.51, z), (0.2, 1.13, 0.03), PALE_WOOD, 0.008)
        tube((0.42, 0.32, z + 0.2), (1.66, 0.32, z + 0.2), 0.014, POLE)
        tube((1.68, 0.34, z + 0.2), (1.68, 1.58, z + 0.2), 0.014, POLE)
    for low, high in zip([0.04, *levels], levels):
        tube((0.42, 0.33, low), (0.98, 0.33, high), 0.012, POLE)
        tube((1.67, 0.98, low), (1.67, 1.58, high), 0.012, POLE)
    for x in (1.12, 1.3):
        tube((x, 0.22, 0), (x, 0.3, levels[0] + 0.1), 0.016, WOOD)
    for i in range(5):
        z = 0.1 + i * 0.11
        tube((1.12, 0.22 + z * 0.12, z), (1.3, 0.22 + z * 0.12, z), 0.012, WOOD)


def _walls(height, stage, design):
    tower = Block((0.55, 0.55, 0.05), (0.9, 0.9, height), design.wall)
    tower.band(0.04, 0.2, design.foot, out=0.04)
    if stage >= 2:
        tower.front.door(0.86)
    if stage >= 3:
        for wall in (tower.front, tower.side):
            wall.windows([0.88], 0.9, 0.24, 0.36)
    if stage == 4 and design.frame:
        design.frame(height + 0.05)
        return
    if stage == 4:
        tower.band(1.5, 0.08, TRIM, out=0.05)
        for wall in (tower.front, tower.side):
            wall.disc(1.0, 1.83, 0.2, 0.03, "#e0a06a")
            wall.disc(1.0, 1.83, 0.165, 0.045, "#cfc4b0")
        corners = ((0.53, 0.53), (1.47, 0.53), (1.47, 1.47), (0.53, 1.47))
        for x, y in corners:
            tube((x, y, height + 0.05), (1, 1, height + 0.85), 0.035, POLE)
        for share in (0.3, 0.62):
            points = [(x + (1 - x) * share, y + (1 - y) * share, height + 0.05 + 0.8 * share) for x, y in corners]
            for a, b in zip(points, points[1:] + points[:1]):
                tube(a, b, 0.022, POLE)
        return
    # The last course is not finished yet.
    for i in range(5):
        if i != stage:
            box((0.56 + i * 0.18, 0.55, height + 0.05), (0.165, 0.13, 0.09), design.stones[i % 2], 0.015)
            box((1.32, 0.56 + i * 0.18, height + 0.05), (0.13, 0.165, 0.09), design.stones[1 - i % 2], 0.015)


@model(2, 2, **{f"{name}_site_{stage}": (stage, design) for name, design in TOWERS.items() for stage in range(1, 6)})
def tower_site(stage, design=CLOCK_TOWER):
    if stage == 5:
        _opening_day(design)
        return
    _site()
    if stage == 1:
        for x, y, width, depth in ((0.55, 0.55, 0.9, 0.14), (0.55, 1.31, 0.9, 0.14), (0.55, 0.7, 0.14, 0.6), (1.31, 0.7, 0.14, 0.6)):
            box((x, y, 0.03), (width, depth, design.heights[1]), STONE, 0.02)
        box((0.62, 0.62, 0.03), (0.76, 0.76, 0.03), "#a97f4f", 0)
        for x, y in ((0.45, 0.45), (1.55, 0.45), (1.55, 1.55)):
            tube((x, y, 0), (x, y, 0.34), 0.018, WOOD)
            ball((x, y, 0.35), 0.035, RED)
        box((0.22, 0.62, 0.02), (0.04, 0.04, 0.5), WOOD, 0.008)
        box((0.05, 0.58, 0.34), (0.38, 0.04, 0.26), TRIM, 0.02)
        box((0.09, 0.57, 0.39), (0.3, 0.02, 0.16), BLUE, 0.008)
    else:
        _walls(design.heights[stage], stage, design)
        _scaffold(design.heights[stage])
    if stage in (2, 3):
        crane(0.3, 1.62, 1.15 + 0.62 * (stage - 1), 0.95)
    _stones(0.3, 0.16, design)
    if stage < 4:
        barrel(1.78, 0.32, 0.02)
        crate(1.68, 1.68, 0.02, 0.2)
        sack(0.2, 1.3)
    else:
        crate(0.22, 1.6, 0.02, 0.2)
        with placed(1.78, 0.3):
            cylinder((0, 0, 0.02), 0.08, 0.13, TEAL)
            cylinder((0, 0, 0.14), 0.07, 0.015, darker(TEAL, 0.8))


def _opening_day(design):
    """The finished tower among garlands."""
    design.finished()
    posts = ((0.14, 0.14), (1.86, 0.14), (1.86, 1.86))
    for x, y in posts:
        flag(x, y, 0.02, RED, height=0.75)
        cylinder((x, y, 0.02), 0.07, 0.06, WHITE)
    for (ax, ay), (bx, by) in zip(posts, posts[1:]):
        for i in range(9):
            start, end = i / 9, (i + 1) / 9
            points = [(ax + (bx - ax) * t, ay + (by - ay) * t, 0.52 - 0.5 * t * (1 - t)) for t in (start, end)]
            low = [(a + b) / 2 for a, b in zip(*points)]
            slab([*points, (low[0], low[1], low[2] - 0.12)], (0.004, 0.004, 0), design.pennants[i % 4], 0)
