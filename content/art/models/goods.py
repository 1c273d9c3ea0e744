# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Icons of the goods that the icon package does not have."""
import math

from mathutils import Vector

import animals
from architecture import Wall
from catalogue import good
from paints import GLOSSY, GLOWING, GOLD, LEAF, METAL, PALE_WOOD, RED, TRIM, WHITE, WOOD, darker
from props import rock
from shapes import around, ball, box, cylinder, lathe, loft, placed, rectangle, ring, slab, tube


@good()
def wheat():
    for i in range(17):
        lean = (i - 8) / 8
        y = (i % 3 - 1) * 0.07
        waist = Vector((lean * 0.09, y / 2, 0.5))
        top = Vector((lean * 0.46, y, 1 - 0.16 * lean * lean + 0.05 * (i % 2)))
        tube(waist, top, 0.014, "#e0b040")
        tube(waist, (lean * 0.3, y, 0), 0.014, "#d9a93c")
        _ear(top, (top - waist).normalized())
    ring((0, 0, 0.5), 0.125, 0.05, RED)
    for side in (-0.08, 0.08):
        ball((side, -0.16, 0.5), 0.075, RED, tall=0.65)


def _ear(foot, direction):
    across = Vector((direction.z, 0, -direction.x))
    for step, side in [(step, side) for step in range(4) for side in (-1, 1)] + [(4.3, 0)]:
        centre = foot + direction * (step * 0.062 - 0.02) + across * side * 0.03
        grain = ball(centre, 0.035, "#f9bd37" if step % 2 else "#ffcf45", tall=1.7)
        grain.rotation_euler = (0, math.atan2(direction.x, direction.z) + side * 0.45, 0)


@good()
def planks():
    for i, colour in enumerate(("#e3a45e", "#d8964f", "#edb26d")):
        box((-0.55, -0.5 + i * 0.345, 0), (1.1, 0.31, 0.15), colour, 0.025)
        box((-0.5 + i * 0.345, -0.5, 0.17), (0.31, 1.0, 0.15), colour, 0.025)
        if i < 2:
            box((-0.55, -0.33 + i * 0.345, 0.34), (1.1, 0.31, 0.15), colour, 0.025)


@good()
def bricks():
    for i, (x, z) in enumerate(((-0.5, 0), (0.01, 0), (-0.5, 0.235), (0.01, 0.235), (-0.25, 0.47))):
        for row in range(2):
            colour = ("#e8654a", "#d9573f", "#f07a58")[(i + row) % 3]
            box((x, -0.42 + row * 0.42, z), (0.48, 0.39, 0.215), colour, 0.03)


@good(flour=("#f6e3bd", RED, "#f5b93a"), feed=("#9fce62", WOOD, "#e08a3c"))
def sack(cloth, string, grain):
    lathe((0, 0, 0), [(0.3, 0), (0.38, 0.03), (0.43, 0.1), (0.46, 0.2), (0.46, 0.32), (0.43, 0.45),
                      (0.36, 0.57), (0.26, 0.67), (0.17, 0.74), (0.12, 0.79), (0.12, 0.83), (0.16, 0.88),
                      (0.23, 0.94), (0.27, 1.0), (0.25, 1.02), (0.1, 0.99)], cloth)
    ring((0, 0, 0.81), 0.125, 0.035, string)
    with placed(0, 0, turn=20):
        Wall.front(-0.3).disc(0, 0.34, 0.2, 0.17, WHITE)
        for x, z in ((0, 1.5), (-1, 0.6), (1, 0.6), (-1, -0.7), (1, -0.7)):
            ball((0.058 * x, -0.475, 0.33 + 0.062 * z), 0.038, grain, tall=1.5)


@good(rye_porridge=("#5aa9e0", "#e3c39a", RED), corn_porridge=("#e0614a", "#ffd94a", "#fff6c8"))
def porridge(bowl, meal, topping):
    lathe((0, 0, 0), [(0.24, 0), (0.25, 0.05), (0.4, 0.14), (0.5, 0.3), (0.53, 0.44), (0.48, 0.44)], bowl, finish=GLOSSY)
    ring((0, 0, 0.44), 0.505, 0.03, WHITE, finish=GLOSSY)
    ball((0, 0, 0.43), 0.47, meal, tall=0.36)
    for x, y in around(3, 0.09):
        ball((x - 0.04, y - 0.05, 0.61), 0.075, topping, finish=GLOSSY)
    tube((0.2, 0.1, 0.5), (0.55, 0.25, 0.92), 0.035, PALE_WOOD, tip=0.055)


@good()
def tortillas():
    lathe((0, 0, 0), [(0.35, 0), (0.58, 0.05), (0.64, 0.11), (0.56, 0.09), (0.3, 0.06)], "#45b0aa", finish=GLOSSY)
    for i, (x, y) in enumerate(((0, 0), (0.04, -0.02), (-0.03, 0.02), (0.02, 0.03), (-0.01, -0.02))):
        cylinder((x, y, 0.08 + i * 0.06), 0.48, 0.05, ("#f7d477", "#e9b552")[i % 2], bevel=0.022)
    for i, (x, y) in enumerate(around(7, 0.32) + around(3, 0.13, start=1)):
        ball((x, y - 0.02, 0.368), 0.04 + 0.012 * (i % 3), "#c47f35", tall=0.15)


@good()
def nails():
    for lean in (-0.12, 0, 0.12):
        direction = Vector((math.sin(lean), 0, math.cos(lean)))
        foot = Vector((lean * 2.6, 0, 0.12))
        tube(foot, foot - direction * 0.14, 0.05, "#a3b1c2", tip=0.004, finish=METAL)
        tube(foot, foot + direction * 0.72, 0.05, "#a3b1c2", finish=METAL)
        tube(foot + direction * 0.72, foot + direction * 0.8, 0.15, "#c5cfda", finish=METAL)


@good()
def glass():
    for i, colour in enumerate(("#74c8ea", "#86d3f0", "#9fe0f7")):
        x, y = -0.42 + i * 0.06, 0.22 - i * 0.2
        box((x - 0.03, y, 0), (0.8, 0.06, 0.95), "#f3fbff", 0.025)
        box((x + 0.03, y - 0.012, 0.06), (0.68, 0.07, 0.83), colour, finish=GLOSSY)
    for x, width in ((-0.2, 0.09), (-0.05, 0.04)):
        gleam = [(x, -0.2, 0.2), (x + width, -0.2, 0.2), (x + width + 0.25, -0.2, 0.75), (x + 0.25, -0.2, 0.75)]
        slab(gleam, (0, 0.01, 0), "#e3f8ff", 0)


@good()
def paint():
    colour = "#ff6f91"
    cylinder((0, 0, 0), 0.41, 0.72, "#dfe6ee", bevel=0.03, finish=METAL)
    cylinder((0, 0, 0.68), 0.395, 0.05, colour, finish=GLOSSY)
    cylinder((0, 0, 0.14), 0.42, 0.26, colour)
    ring((0, 0, 0.72), 0.42, 0.03, "#c3ccd8", finish=METAL)
    ring((0, 0, 0.62), 0.47, 0.018, "#8a95a5", tilt=(1.15, 0, 0))
    for angle, length in ((-1.7, 0.2), (-1.35, 0.12), (-1.0, 0.24)):
        x, y = 0.42 * math.cos(angle), 0.42 * math.sin(angle)
        tube((x, y, 0.74), (x, y, 0.72 - length), 0.05, colour)
        ball((x, y, 0.72 - length), 0.055, colour)


@good()
def cloth():
    for colour, x, z in (("#5aa9e6", -0.2, 0.2), ("#ff8a6b", 0.22, 0.2), ("#8fd06a", 0, 0.54)):
        tube((x, -0.5, z), (x, 0.5, z), 0.2, colour)
        tube((x, -0.52, z), (x, 0.52, z), 0.075, PALE_WOOD)
        ring((x, -0.5, z), 0.13, 0.012, darker(colour, 0.8), tilt=(math.pi / 2, 0, 0))


@good(jam=("#e8486a", TRIM, RED))
def jar(filling, lid, mark):
    cylinder((0, 0, 0), 0.34, 0.6, filling, bevel=0.07, finish=GLOSSY)
    cylinder((0, 0, 0.58), 0.29, 0.08, darker(filling, 0.9))
    cylinder((0, 0, 0.64), 0.36, 0.16, lid, top=0.33, bevel=0.05)
    ring((0, 0, 0.66), 0.355, 0.02, mark)
    with placed(0, 0, turn=20):
        Wall.front(-0.25).disc(0, 0.3, 0.19, 0.11, WHITE)
        ball((0, -0.34, 0.3), 0.095, mark)


@good(milk=(WHITE, "#4f9fe0"), oil=("#f7c93c", "#5fae5a"))
def bottle(filling, cap):
    profile = [(0.22, 0), (0.27, 0.04), (0.27, 0.5), (0.24, 0.62), (0.15, 0.78), (0.13, 0.95)]
    lathe((0, 0, 0), profile, filling, finish=GLOSSY)
    cylinder((0, 0, 0.92), 0.16, 0.11, cap, bevel=0.03)
    cylinder((0, 0, 0.18), 0.277, 0.26, cap)


@good()
def rope():
    for coil in range(4):
        ring((0, 0, 0.08 + coil * 0.13), 0.36, 0.075, ("#e9c27d", "#dfb46c")[coil % 2])
    tube((0.3, -0.25, 0.08), (0.62, -0.4, 0.05), 0.07, "#e9c27d")


@good(ingot_iron=("#8492a3",), ingot_silver=("#e3e9f2",), ingot_gold=("#ffc63a",))
def ingots(colour):
    for x, z in ((-0.48, 0), (0.02, 0), (-0.23, 0.27)):
        rings = [rectangle(x, -0.45, z, 0.46, 0.9), rectangle(x + 0.07, -0.38, z + 0.27, 0.32, 0.76)]
        loft(rings, colour, 0.025, METAL)


@good(ore_iron=("#c9683c",), ore_silver=("#eaf3ff",), ore_gold=("#ffc63a",))
def ore(vein):
    stone = "#8f8a8a"
    rock(0, 0, 0.46, stone, tall=1.3)
    rock(0.45, -0.22, 0.2, stone)
    for centre in ((0.05, -0.38, 0.3), (0.3, -0.15, 0.42), (-0.22, -0.28, 0.42), (0.02, -0.08, 0.62)):
        with placed(*centre, turn=centre[0] * 200):
            box((-0.08, -0.08, -0.06), (0.16, 0.16, 0.15), vein, 0.035, METAL)


@good(shovel=("#b3c0cf",), shovel_gold=("#ffc63a",))
def shovel(metal):
    def leaning(across, along):
        return (0.8 * across + 0.6 * along, 0, 0.8 * along - 0.6 * across)

    blade = ((0, -0.1), (0.16, 0), (0.22, 0.16), (0.22, 0.42), (-0.22, 0.42), (-0.22, 0.16), (-0.16, 0))
    slab([leaning(*corner) for corner in blade], (0, 0.04, 0), metal, finish=METAL)
    tube(leaning(0, 0.25), leaning(0, 0.55), 0.062, metal, finish=METAL)
    tube(leaning(0, 0.4), leaning(0, 1.15), 0.048, "#d8964f")
    tube(leaning(-0.17, 1.15), leaning(0.17, 1.15), 0.055, RED)


@good()
def dynamite():
    for x, y in around(3, 0.17, start=0.9):
        cylinder((x, y, 0), 0.155, 0.85, "#e8483c", bevel=0.03)
    for z in (0.18, 0.58):
        cylinder((0, 0, z), 0.32, 0.09, "#4a3b38")
    tube((0, 0, 0.8), (0.12, 0, 1.08), 0.025, PALE_WOOD)
    ball((0.13, 0, 1.11), 0.075, GOLD, bumps=0.06, finish=GLOWING)


def _leaf(x, y, z, turn, colour=LEAF, length=0.3):
    with placed(x, y, z, turn):
        rim = ((0, 0), (0.25, 0.2), (0.6, 0.23), (0.85, 0.12), (1, 0), (0.85, -0.12), (0.6, -0.23), (0.25, -0.2))
        slab([(along * length, across * length, 0.1 * length * math.sin(math.pi * along)) for along, across in rim], (0, 0, 0.02), colour, 0.008)


def _plate(colour="#5aa9e0"):
    lathe((0, 0, 0), [(0.34, 0), (0.4, 0.015), (0.6, 0.07), (0.62, 0.09), (0.58, 0.095), (0.4, 0.05), (0.1, 0.05)], WHITE, finish=GLOSSY)
    ring((0, 0, 0.098), 0.6, 0.03, colour, finish=GLOSSY)


@good()
def truffle():
    ball((0.1, 0.14, 0.34), 0.36, "#5f463b", bumps=0.09)
    ball((-0.26, -0.06, 0.25), 0.25, "#6b5044", bumps=0.07)
    for centre, radius, colour in (((0.1, 0.14, 0.34), 0.36, "#644a3f"), ((-0.26, -0.06, 0.25), 0.25, "#705448")):
        for knob in range(60):
            level, angle = 1 - (knob + 0.5) / 30, knob * 2.4
            girth = math.sqrt(1 - level * level)
            ball([at + (radius - 0.035) * by for at, by in zip(centre, (girth * math.cos(angle), girth * math.sin(angle), level))], 0.065, colour)
    with placed(0.26, -0.28, 0.24, turn=12):
        tube((0, 0, 0), (0, 0.16, 0), 0.25, "#5f463b")
        tube((0, -0.012, 0), (0, 0, 0), 0.222, "#d9b089")
        for angle, bend in ((0.4, 0.5), (1.5, -0.4), (2.7, 0.5), (3.9, -0.5), (5.2, 0.4)):
            points = [(r * math.cos(angle + bend * r * 4), -0.018, r * math.sin(angle + bend * r * 4)) for r in (0.03, 0.1, 0.19)]
            for start, end in zip(points, points[1:]):
                tube(start, end, 0.014, "#fff0dc")
    for turn, colour in ((150, LEAF), (95, "#86c84a"), (40, LEAF)):
        _leaf(-0.14, -0.06, 0.56, turn + 60, colour, 0.36)


@good(fish=(animals.SALMON,))
def whole_fish(colours):
    with placed(0, 0, 0.3, turn=-80):
        animals.fish(colours)


@good()
def grilled_fish():
    _plate()
    with placed(-0.02, 0.04, 0.2, turn=-75, scale=2.1):
        animals.fish(("#d98a45", "#f0c07a", "#a8602c"))
        for y in (-0.05, 0.03, 0.11):
            ring((0, y, 0), 0.149 - 0.25 * max(0, y), 0.011, "#6b3b22", tilt=(math.pi / 2, 0, 0))
    with placed(0.36, -0.3, 0.12, turn=10):
        tube((0, 0, 0.06), (0.03, 0.05, 0.075), 0.15, "#ffd83a")
        tube((0, -0.008, 0.057), (0, 0, 0.06), 0.125, "#fff2a0")
    _leaf(-0.12, -0.46, 0.1, 170, length=0.26)
    _leaf(-0.12, -0.46, 0.11, 215, "#86c84a", 0.22)


@good()
def omelette():
    _plate("#ff8a5c")
    fold = [(0.56 * math.cos(a), 0.46 * math.sin(a)) for a in (math.pi * i / 14 for i in range(15))]
    for lift, size, colour in ((0.07, 1, "#f2b632"), (0.25, 0.93, "#ffd04a")):
        slab([(x * size, 0.28 - z * size * 1.25, lift) for x, z in fold], (0, 0, 0.2), colour, 0.08)
    for x, y in ((-0.26, 0.04), (0.02, -0.1), (0.28, 0.06)):
        cylinder((x, y, 0.44), 0.11, 0.035, "#5f463b", bevel=0.008)
        cylinder((x, y, 0.47), 0.082, 0.012, "#d9b089", bevel=0.004)
    for x, y, turn in ((-0.06, 0.12, 30), (0.1, 0.12, 150), (-0.4, -0.02, 80)):
        _leaf(x, y, 0.46, turn, length=0.17)


@good()
def beam():
    for x in (-0.36, 0.32):
        for corner, size in (((x, -0.355, 0.1), (0.09, 0.71, 0.225)), ((x, -0.175, 0.3), (0.09, 0.35, 0.355))):
            box(corner, size, RED, 0.012)
    for i, (y, z) in enumerate(((-0.34, 0), (0.02, 0), (-0.16, 0.33))):
        colour = ("#e3a45e", "#d8964f", "#edb26d")[i]
        box((-0.62, y, z), (1.24, 0.32, 0.31), colour, 0.03)
        box((0.61, y + 0.03, z + 0.03), (0.02, 0.26, 0.25), "#f7dca8", 0.01)
        for size in (0.09, 0.05):
            ring((0.632, y + 0.16, z + 0.155), size, 0.009, "#d9a868", tilt=(0, math.pi / 2, 0))
        for x, up in ((-0.2, 0.1), (-0.05, 0.2), (-0.6, 0.16)):
            box((x, y - 0.004, z + up), (0.22, 0.01, 0.014), darker(colour, 0.84), 0)


@good()
def swing():
    for x in (-0.5, 0.5):
        for y in (-0.3, 0.3):
            tube((x * 1.12, y, 0), (x, 0, 1.12), 0.05, "#e8654a")
        tube((x * 1.07, -0.17, 0.48), (x * 1.07, 0.17, 0.48), 0.032, "#ffc63a")
    tube((-0.6, 0, 1.12), (0.6, 0, 1.12), 0.06, "#ffc63a")
    for x in (-0.24, 0.24):
        ring((x, 0, 1.12), 0.07, 0.022, "#d1a25e", tilt=(0, math.pi / 2, 0))
        tube((x, 0, 1.08), (x, -0.12, 0.34), 0.024, "#e9c27d")
    box((-0.34, -0.26, 0.28), (0.68, 0.28, 0.07), "#4f9fe0", 0.025)


@good()
def toy_train():
    box((-0.62, -0.2, 0.17), (1.2, 0.4, 0.1), "#ffc63a", 0.03)
    tube((-0.6, 0, 0.46), (0.08, 0, 0.46), 0.21, "#4f9fe0")
    tube((-0.66, 0, 0.46), (-0.58, 0, 0.46), 0.15, WHITE)
    for x in (-0.34, -0.06):
        ring((x, 0, 0.46), 0.205, 0.02, "#ffc63a", tilt=(0, math.pi / 2, 0))
    box((0.08, -0.23, 0.26), (0.46, 0.46, 0.56), "#e8544a", 0.035)
    box((0.19, -0.245, 0.5), (0.24, 0.03, 0.2), "#fff0d0", 0.02)
    box((0.0, -0.29, 0.8), (0.62, 0.58, 0.08), "#5fae5a", 0.03)
    cylinder((-0.4, 0, 0.62), 0.07, 0.2, "#e8544a")
    cylinder((-0.4, 0, 0.8), 0.075, 0.12, "#ffc63a", top=0.13)
    ball((-0.14, 0, 0.7), 0.075, "#5fae5a")
    for x, radius in ((-0.44, 0.15), (-0.1, 0.15), (0.32, 0.2)):
        for side, out in ((-0.2, -0.09), (0.2, 0.09)):
            tube((x, side, radius), (x, side + out, radius), radius, "#e8544a")
            tube((x, side + out, radius), (x, side + out * 1.2, radius), radius * 0.4, "#ffc63a")


@good()
def crude_oil():
    paint = "#e9a13b"
    cylinder((0, 0, 0), 0.42, 1.0, paint, bevel=0.04)
    for z in (0.0, 0.3, 0.63, 0.94):
        cylinder((0, 0, z), 0.445, 0.07, darker(paint, 0.86), bevel=0.025)
    cylinder((0, 0, 0.985), 0.38, 0.03, "#2f2a35", bevel=0.01, finish=GLOSSY)
    with placed(0, 0, turn=28):
        drop = [(0, 0.22)] + [(0.12 * math.cos(a), 0.12 * math.sin(a)) for a in (math.radians(d) for d in range(30, -211, -20))]
        slab([(x, -0.38, 0.46 + z) for x, z in drop], (0, -0.075, 0), "#2f2a35", 0.01, GLOSSY)
    for angle, length in ((-1.9, 0.26), (-1.62, 0.15)):
        x, y = 0.44 * math.cos(angle), 0.44 * math.sin(angle)
        tube((x, y, 1.0), (x, y, 1.0 - length), 0.05, "#2f2a35", finish=GLOSSY)
        ball((x, y, 1.0 - length), 0.056, "#2f2a35", finish=GLOSSY)
