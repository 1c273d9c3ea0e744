# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""The heads of the events' windows, each in colours of its own. The left third is calm: somebody may stand there."""
import random

from catalogue import staged
from gardens import pumpkin
from goods import wheat
from paints import GOLD, PINK, RED, TEAL, TRIM, WOOD
from props import barrel, crane, crate_stack
from shapes import ball, box, cylinder, placed, slab, tube
from stages.festive import bat, lamp_string, paper_lantern, pennants
from stages.podium import steps, trophy
from stages.sets import GRASS, cloud, extra, moved, produce_crate
from stages.valley import landscape, scattered
from towers import CLOCK_TOWER, OBSERVATORY, tower_site

SIZE = (900, 300)


def _head(name, sky, mood="day"):
    """Recipes fill a stage whose front edge is lifted into the picture."""
    def enter(recipe):
        def build():
            with moved(y=0.8):
                recipe()
        return staged("heads", SIZE, elevation=16, density=1.5, mood=mood, finish={"sky": sky, "corner": 20}, **{name: ()})(build)
    return enter


def _meadow(grass, hill, floor=-0.95):
    box((-6, -8, floor - 0.2), (12, 11, 0.2), grass, 0)
    for x, y, radius in ((-3.2, 3.8, 2.4), (0.4, 4.5, 2.9), (3.9, 3.6, 2.5)):
        ball((x, y, floor), radius, hill, tall=0.34)


def _sheaf(x, y, z, scale):
    with placed(x, y, z, turn=10, scale=scale):
        wheat()


@_head("challenge", ["#ffb24d", "#fff1c2"])
def harvest():
    _meadow("#e8bf4f", "#d9c25a")
    for row in range(7):
        for i in range(34):
            x = -4.9 + i * 0.3 + row % 2 * 0.15
            tube((x, 2.2 - row * 0.45, -0.95), (x + 0.03, 2.2 - row * 0.45, -0.5), 0.05, ("#f2c445", "#eab53a")[i % 2], tip=0.09)
    box((-6, -6.5, -0.94), (12, 5.2, 0.02), "#b9d05c", 0)
    for name, x, y, scale, turn in (("mill", -1.0, 1.4, 0.9, -30), ("barn", 3.4, 0.6, 1.0, -35), ("haystack", 1.9, -1.5, 1.2, 0),
                                    ("scarecrow", -1.6, -1.3, 1.35, -20),
                                    ("sunflowers", 4.1, -2.1, 1.3, -20), ("person_farmer", 0.1, -1.9, 1.8, -30)):
        extra(name, x, y, scale, turn, -0.95)
    for x, y, scale in ((1.0, -2.3, 0.85), (2.95, -2.5, 0.95), (3.5, -2.2, 0.8)):
        _sheaf(x, y, -0.94, scale)
    produce_crate(2.05, -3.0, -0.95, RED, 0.75, -10)
    produce_crate(-0.7, -2.9, -0.95, "#ffa62b", 0.7, 12)
    for x, z, size in ((-3.1, 0.9, 0.6), (1.4, 1.1, 0.55)):
        cloud(x, 3.2, z, size)


@_head("farmyard", ["#4fb8e6", "#eafbe0"])
def farmyard():
    _meadow("#a8d65c", "#b9d96a")
    for i in range(9):
        extra(("tree", "tree_apple", "tree_small")[i % 3], -4.8 + i * 1.2, 2.4, 1.2, z=-0.95)
    for name, x, y, scale in (("barn", 3.6, 0.9, 1.05), ("coop", 1.0, 0.7, 0.95), ("haystack", -1.7, -0.7, 1.1), ("birdhouse", -2.0, 0.6, 1.2)):
        extra(name, x, y, scale, -35, -0.95)
    for name, x, y, scale, turn in (("cow", 2.2, -1.3, 2.1, -35), ("sheep", 0.2, -1.5, 2.1, 20), ("cow_brown", 4.2, -1.6, 2.0, 20),
                                    ("sheep", 3.2, -2.2, 1.9, -20), ("hen", 1.2, -2.3, 2.0, -20), ("hen", 1.75, -2.6, 1.9, 40),
                                    ("hen", -0.8, -2.4, 1.9, 30), ("person_farmer", -0.3, -0.6, 1.7, -10)):
        extra(name, x, y, scale, turn, -0.95)
    produce_crate(2.55, -3.0, -0.95, RED, 0.7, -10)
    for x, z, size in ((-3.1, 0.9, 0.6), (2.4, 1.1, 0.55)):
        cloud(x, 3.2, z, size)


def _night_feast(prizes, lights):
    """Before the fair ground and the gazebo."""
    _meadow("#78a86a", "#6a86ae")
    for i in range(12):
        extra(("tree", "pine", "tree_small")[i % 3], -4.9 + i * 0.9, 2.3 - i % 2 * 0.3, 1.25, z=-0.95)
    for name, x, y, scale in prizes:
        extra(name, x, y, scale, -45, -0.95)
    extra("fair_ground", 1.15, 1.2, 1.1, -30, -0.95)
    extra("gazebo", 3.2, 1.1, 1.0, -30, -0.95)
    lamp_string((-4.6, 1.45), (-1.2, 1.3), 0.3, 14, -3, 0.045)
    lamp_string((-1.2, 1.3), (4.6, 1.45), 0.3, 22, -3, 0.045)
    for i, (x, z, size) in enumerate(((-3.9, 1.2, 0.2), (-2.4, 1.05, 0.26), (-0.6, 1.2, 0.2), (0.9, 1.05, 0.27), (2.3, 1.12, 0.2),
                                      (3.8, 1.2, 0.24))):
        paper_lantern(x, -3.1, z, size, lights[i % 3], 0.9)
    for name, x, turn in (("person_pink", 1.3, -30), ("person_blue", 2.9, 20), ("person_orange", -0.9, -10)):
        extra(name, x, -2.0, 1.7, turn, -0.95)
    chance = random.Random(2)
    for _ in range(30):
        ball((chance.uniform(-4.5, 4.5), 3.5, chance.uniform(0.1, 0.9)), 0.016, "#fff6d0", finish=(0.6, 0.3, 1.5))


@_head("quest", ["#33296f", "#a06ac0"], "evening")
def lanterns():
    _night_feast((("lantern_tree", 0.1, -0.4, 1.5), ("lantern_tree", 2.2, 0.1, 1.3), ("lantern_tree", 4.1, -0.5, 1.45)),
                 ("#ff8f4a", "#ffd25a", "#ff6f8f"))


@_head("music", ["#1f4a78", "#e58a8f"], "evening")
def music():
    _night_feast((("bandstand", 2.1, -0.5, 1.3), ("rose_arch", 0.0, 0.3, 0.8), ("flower_cart", 4.1, -0.9, 0.9)),
                 ("#7fd6f2", "#ffd25a", "#ff9db8"))


@_head("rating", ["#ff7d6a", "#ffe3c0"])
def competition():
    _meadow("#a8d35c", "#c2d96a")
    for x, y, scale, turn in ((-1.7, 0.9, 1.2, -30), (4.2, 0.6, 1.25, -60)):
        extra("fair_ground", x, y, scale, turn, -0.95)
    for i in range(9):
        extra(("tree_blossom", "tree", "tree_small")[i % 3], -4.8 + i * 1.2, 2.4, 1.2, z=-0.95)
    with placed(1.45, -1.4, -0.95, scale=0.78):
        steps()
    for place, x, z in ((1, 1.45, 0.06), (2, 0.2, -0.25), (3, 2.7, -0.42)):
        with placed(x, -1.4, z, scale=0.62):
            trophy(place)
    pennants((-4.7, 1.45), (-0.2, 1.25), 0.25, 16, -3, 0.2, (RED, TRIM, GOLD))
    pennants((-0.2, 1.25), (4.7, 1.45), 0.25, 16, -3, 0.2, (RED, TRIM, GOLD))
    for name, x, y, turn in (("person_pink", -0.9, -1.9, 20), ("person_blue", 3.8, -1.8, -40), ("person_farmer", 4.3, -2.2, -50),
                             ("haystack", -1.9, -2.2, 0)):
        extra(name, x, y, 1.6 if "person" in name else 0.9, turn, -0.95)


@_head("renovation", ["#3fb3b0", "#e2fbef"])
def tea_house():
    _meadow("#9fd07a", "#86c487")
    for i in range(9):
        extra(("tree_blossom", "birch", "tree_small")[i % 3], -4.8 + i * 1.2, 2.4, 1.25, z=-0.95)
    extra("gazebo", 1.5, -0.2, 1.6, -45, -0.95)
    for x, y, scale in ((-0.7, -0.6, 1.0), (3.8, -0.3, 1.0)):
        extra("tree_blossom", x, y, scale * 1.4, 0, -0.95)
    for x in (3.0, 3.3):
        tube((x, -2.0, -0.95), (x + 0.25, -1.7, 0.55), 0.035, "#e0a565")
    for i in range(6):
        tube((3.02 + i * 0.045, -1.96 + i * 0.05, -0.72 + i * 0.24), (3.34 + i * 0.045, -1.96 + i * 0.05, -0.72 + i * 0.24), 0.025,
             "#e0a565")
    for x, colour in ((0.1, PINK), (0.45, TEAL), (2.55, GOLD)):
        cylinder((x, -2.5, -0.95), 0.15, 0.27, "#dfe6ee")
        cylinder((x, -2.5, -0.9), 0.154, 0.13, colour, bevel=0)
        cylinder((x, -2.5, -0.69), 0.13, 0.02, colour)
    with placed(0.95, -2.6, -0.9, turn=20):
        tube((0, 0, 0), (0.35, 0, 0), 0.03, WOOD)
        box((0.35, -0.08, -0.03), (0.16, 0.16, 0.06), TEAL, 0.01)
    extra("worker_saw_1", 3.95, -2.0, 1.8, -30, -0.95)
    extra("rose_arch", -1.9, -1.6, 1.2, -30, -0.95)


def _building_site(design):
    _meadow(GRASS, "#9bd064")
    for name, x, scale in (("townhouse_blue", -4.3, 0.9), ("cottage_red", -2.5, 0.85), ("apartments_violet", 3.9, 0.72)):
        extra(name, x, 1.4, scale, -30, -0.95)
    for i in range(8):
        extra(("tree", "pine", "birch")[i % 3], -4.6 + i * 1.3, 2.6, 1.15, z=-0.95)
    with placed(1.3, -0.6, -0.95, turn=-45, scale=0.85), placed(-1, -1):
        tower_site(3, design)
    with placed(-0.9, -0.9, -0.95, scale=1.25):
        crane(0, 0, 1.25, 0.8)
    extra("truck_se", 3.3, -1.6, 1.35, -10, -0.93)
    with placed(-0.2, -2.2, -0.95, turn=-20, scale=1.3):
        crate_stack(0, 0)
        barrel(0.4, 0)
    extra("worker_pick_0", 2.4, -2.3, 1.8, -30, -0.95)
    for x, z, size in ((-3.4, 0.95, 0.6), (2.7, 1.05, 0.55)):
        cloud(x, 3.2, z, size)


@_head("tower", ["#3f8fe0", "#d9f1ff"])
def clock_tower():
    _building_site(CLOCK_TOWER)


@_head("observatory", ["#5a62c8", "#ffd9c2"])
def observatory():
    _building_site(OBSERVATORY)


@_head("halloween", ["#5a3fa8", "#ffab5c"], mood="evening")
def pumpkin_night():
    box((-6, -8, -1.15), (12, 11, 0.2), "#a3cf6a", 0)
    for x, radius in ((-3.6, 2.2), (0.2, 2.5), (4.1, 2.3)):
        ball((x, 4.1, -1.0), radius, "#7fae84", tall=0.12)
    ball((3.75, 5.5, -0.85), 0.5, "#fff0b8", finish=(1, 0, 0.9)).visible_shadow = False
    for x, z, size in ((-1.55, 0.12, 0.2), (0.4, 0.0, 0.17), (1.75, 0.1, 0.14), (3.45, 0.12, 0.15), (-3.3, 0.3, 0.14)):
        bat(x, z, size)
    for name, x, scale in (("townhouse_blue", -4.4, 0.85), ("cottage_plum", -2.5, 0.85), ("cottage_gold", 0.5, 0.85)):
        extra(name, x, 1.4, scale, -30, -0.95)
    for i in range(8):
        extra(("tree_autumn", "pine", "tree_autumn")[i % 3], -4.6 + i * 1.3, 1.9, 0.8, z=-0.95)
    extra("pumpkin_tower", 2.85, -0.5, 0.8, -45, -0.95)
    for x, y, radius in ((-0.8, -1.6, 0.26), (-0.4, -2.0, 0.18), (1.25, -1.9, 0.28), (1.65, -1.6, 0.2), (0.85, -2.3, 0.16), (4.2, -0.9, 0.24)):
        with placed(x, y, -0.95):
            pumpkin(0, 0, radius)
    for name, x, y, scale, turn in (("lamp", -1.2, -1.0, 1.6, 0), ("lamp", 1.45, -0.7, 1.6, 0), ("scarecrow", 0.9, -1.2, 1.3, 0),
                                    ("person_pink", 0.2, -2.1, 1.6, 20)):
        extra(name, x, y, scale, turn, -0.95)


@staged("heads", (1600, 533), elevation=24, density=0.84375, finish={"density": 1.5, "sky": ["#4fb4e8", "#fff3d0"], "corner": 20},
        **{"pass": ()})
def season():
    """Seen from farther away than the others."""
    with moved(z=-3.8):
        landscape()
        scattered((("logging_camp", 4.9, 3.0, 1.6, -30), ("wagon_se", 1.3, 1.9, 2.4, 0), ("milestone", 3.4, 0.9, 1.5, -40),
                   ("pine_tall", -6.8, 2.0, 2.0, 0),
                   ("tree", -7.6, 0.6, 2.0, 0), ("pine", 7.4, 1.2, 2.2, 0), ("deer_sw_2", -1.6, 4.0, 2.6, 0),
                   ("tree_blossom", 6.8, -0.2, 1.9, 0)))
        for x, z, size in ((-4.6, 3.2, 1.2), (2.4, 3.5, 1.0)):
            cloud(x, 9, z, size)
