# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The head of the trading post's windows: its yard, and the ox cart that crosses it to the right."""
import math

import bpy

from catalogue import MODELS, staged
from paints import WOOD
from props import barrel, crate_stack, log_pile, sack
from shapes import around, ball, box, cylinder, placed, ring, tube
from stages.sets import GRASS, PLANKS, cloud, extra
from travellers import ox_team


@staged("trading_post", (900, 300), elevation=16, density=1.5, finish={"sky": True, "corner": 20})
def yard():
    box((-6, -7, -0.2), (12, 8, 0.2), GRASS, 0)
    box((-6, -4.7, 0), (12, 2.3, 0.012), "#dcbc84", 0)
    for y in (-4.1, -3.2):
        box((-6, y, 0), (12, 0.14, 0.016), "#cfac72", 0)
    for x, radius in ((-1, 2.4), (2.8, 3)):
        ball((x, 1.8, -0.1), radius, "#9bd064", tall=0.18)
    for i in range(38):
        height = 0.62 + i % 3 * 0.04
        cylinder((-4.6 + i * 0.17, -1.1, 0), 0.085, height, PLANKS[i % 3])
        cylinder((-4.6 + i * 0.17, -1.1, height), 0.085, 0.14, "#f0cb8e", top=0.01)
    for name, x, y, scale in (("pine_tall", -4.3, -0.2, 1.1), ("pine", -1.3, -0.3, 1.2), ("tree", 0.9, -0.4, 1.1), ("pine", 3.5, -0.9, 1.2),
                              ("pine_tall", 4.2, -1.3, 1.2), ("haystack", 1.3, -1.7, 1.1), ("lamp", 2.1, -2, 1.6), ("bush", 2.8, -1.9, 1.1)):
        extra(name, x, y, scale)
    with placed(-4.6, -2.3, turn=-18, scale=1.1):
        MODELS["trading_post"].build()
        x, y, z, radius = bpy.context.scene["signboard"]
        ring((x, y, z), radius * 0.66, 0.025, WOOD, (math.pi / 2, 0, 0))
        for dx, dz in around(8, radius * 0.66):
            tube((x, y, z), (x + dx, y, z + dz), 0.015, WOOD)
    with placed(-1.3, -1.9, -0.06, turn=-30, scale=1.7):
        crate_stack(0, 0)
        barrel(0.35, 0.2)
        sack(-0.15, -0.1, 0.12)
    with placed(-0.1, -2, turn=-20, scale=1.2):
        log_pile(0, 0)
    for i in range(11):
        extra(("flowers_white", "flowers_yellow", "flowers_pink")[i % 3], -4.2 + i * 0.85, -5.05 - i % 2 * 0.2, 0.7, i * 40)
    cloud(-0.2, 2, 0.65, 0.5)
    cloud(2.5, 2, 0.7, 0.55)


@staged("trading_post", elevation=14, finish={"shadow": (-140, 165)},
        **{f"cart_{load}_{frame}": (load, frame) for load in ("empty", "loaded") for frame in range(3)})
def cart(load, frame):
    with placed(0, 0, turn=90, scale=2.6):
        ox_team(load, frame)
