# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The head of the window that sells new land: the edge of a wood, pegged out."""
import random

from catalogue import staged
from shapes import ball, box
from stages.sets import GRASS, cloud, extra


@staged("land", (900, 300), elevation=16, density=1.5, finish={"sky": True, "corner": 20})
def wood_edge():
    chance = random.Random(5)
    box((-6, -7, -0.2), (12, 8.5, 0.2), GRASS, 0)
    for x, radius, colour in ((-4, 2.6, "#a5d56a"), (-0.8, 2.2, "#9bd064")):
        ball((x, 1.6, -0.1), radius, colour, tall=0.16)
    for x, y, name in ((-4.05, -1.5, "cottage_red"), (-2.0, -1.1, "mill")):
        extra(name, x, y, 0.45, -25, -0.02)
    kinds = ("pine", "tree", "pine_tall", "birch", "tree_small", "pine", "tree_autumn")
    for row in range(4):
        for i in range(9 - row):
            x = 4.7 - i * 0.66 + chance.uniform(-0.2, 0.2)
            extra(chance.choice(kinds), x, 1 - row * 0.9, chance.uniform(0.95, 1.35), chance.uniform(-70, -20))
    for i in range(5):
        extra("zone_fence_y", -0.6 + i * 1.3, -4.3, 1.3, 0)
    for name, x, y, scale in (("clearing", 1.1, -3.1, 1.4), ("stump", -0.5, -2.4, 1.3), ("boulder", 3.9, -3, 1.1), ("log", 2.6, -3.2, 1.2),
                              ("mushrooms", 0.2, -3.4, 1.2), ("deer_sw_2", 3.2, -2.5, 1.3), ("hare_sw_idle", -1.2, -3.2, 1.3),
                              ("worker_axe_0", 0.2, -2.4, 1.6)):
        extra(name, x, y, scale, -50)
    for i in range(14):
        extra(("flowers_white", "flowers_yellow", "flowers_pink")[i % 3], chance.uniform(-4.4, 4.4), chance.uniform(-5.2, -3.6), 0.7, i * 40)
    cloud(-3.2, 2, 0.6, 0.6)
    cloud(-1.1, 2, 0.7, 0.45)
