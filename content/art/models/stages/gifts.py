# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The ladder of gifts: a town garden at dusk, and the presents that stand in it."""
from catalogue import staged
from paints import GOLD, RED, TRIM
from shapes import ball, box, lathe
from stages.festive import lamp_string, paper_lantern
from stages.sets import extra, paving
from stages.treasures import present


@staged("gifts", (1600, 960), elevation=18, density=1.25, mood="evening", finish={"sky": ["#5a4fb0", "#ffc3a0"]})
def garden():
    box((-10, -14, -1.9), (20, 20, 0.2), "#86b95c", 0)
    for x, radius in ((-6, 3.8), (0, 4.5), (6, 4)):
        ball((x, 7, -1.8), radius, "#7fb062", tall=0.3)
    paving(-9, -11.4, 18, 9.6, (1.5, 1.1), ("#f2dfc6", "#ecd6ba", "#f7e7d2", "#e6ceb0"), -1.66)
    for i in range(13):
        box((-9 + i * 1.5, -1.85, -1.66), (1.48, 0.35, 0.34), "#f0e2cf", 0.05)
    for x in (-7.6, -4.6, -1.55, 1.55, 4.6, 7.6):
        lathe((x, -1.65, -1.3), [(0.3, 0), (0.2, 0.1), (0.16, 0.4), (0.36, 0.7), (0.4, 0.78), (0.3, 0.78)], "#f0e2cf")
        for i in range(7):
            ball((x - 0.27 + i * 0.09, -1.75 + i % 2 * 0.15, -0.45 + i % 3 * 0.1), 0.13, ("#ff9fbd", "#fff0d0", "#e86a7a")[i % 3])
    for name, x, y, scale in (("townhouse_rose", -6.9, 3.4, 1.5), ("townhouse_blue", 6.9, 3.4, 1.5), ("cottage_gold", -3.7, 4.4, 1.3),
                              ("cottage_plum", 3.7, 4.4, 1.3)):
        extra(name, x, y, scale, -30, -1.7)
    extra("gazebo", 0, 2.4, 1.9, -45, -1.7)
    for i in range(12):
        extra(("tree_blossom", "tree", "tree_small", "tree_blossom")[i % 4], -8.2 + i * 1.5, 5.4 - i % 2 * 0.4, 2.0, z=-1.7)
    for x in (-3.3, 3.3):
        extra("topiary", x, 0.3, 2.6, -45, -1.7)
    for side in (-1, 1):
        for i in range(4):
            extra(("flowerbed", "bush", "flowers_pink", "flowerbed")[i], side * (5.6 + i * 0.7), 0.1 - i * 0.3, 1.6, i * 40, -1.7)
    lamp_string((-8.2, 4.5), (-2.7, 4.2), 0.5, 16, -6)
    lamp_string((-2.7, 4.2), (2.7, 4.2), 0.45, 16, -6)
    lamp_string((2.7, 4.2), (8.2, 4.5), 0.5, 16, -6)
    for i, x in enumerate((-7.2, -5.6, -4.0, -1.6, 0, 1.6, 4.0, 5.6, 7.2)):
        paper_lantern(x, -6.2, 4.15 - i % 2 * 0.25, 0.36, ("#ff8f6a", "#ffd25a", "#ff7fa5", "#8fe0c8")[i % 4])


@staged("gifts", elevation=18, finish={"shadow": (-62, 66)}, box_1=("#3fb8a8", GOLD), box_2=("#ff8fb0", TRIM), box_3=("#ffc93d", RED))
def gift(colour, ribbon):
    present(0, 0, 0, 1.75, colour, ribbon, 22)
