# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""All that walks or flies, in the poses of its gait. Each looks to the left on the screen; the game mirrors it."""
import contextlib
import math

import bpy
from mathutils import Matrix

import animals
from animals import BEAK, EYE, SIDES
from catalogue import figure
from paints import GOLD, RED, STEEL, STRAW, WHITE, WOOD
from shapes import ball, box, cylinder, placed, ring, slab, tube

# How far the left leg is ahead in each pose; pose 2 stands.
STRIDES = (-1, -0.55, 0, 0.55, 1)
HEADINGS = {"sw": 0, "nw": 270}


@contextlib.contextmanager
def _nodding(y, z, degrees):
    """Tips what is built inside forwards, about a joint."""
    before = set(bpy.data.objects)
    yield
    tip = Matrix.Translation((0, y, z)) @ Matrix.Rotation(math.radians(degrees), 4, "X") @ Matrix.Translation((0, -y, -z))
    for solid in set(bpy.data.objects) - before:
        solid.matrix_basis = tip @ solid.matrix_basis


def citizen(stride, is_idle, clothes, hair, wears=None, skin="#ffcfa6"):
    with placed(0, 0, -0.012 * abs(stride), scale=1.08):
        cylinder((0, 0, 0.09), 0.08 if wears == "bun" else 0.062, 0.15, clothes, top=0.045, bevel=0.02)
        ball((0, 0, 0.305), 0.068, skin)
        ball((0, 0.018, 0.323), 0.07, hair)
        for side in SIDES:
            swing = side * stride
            foot = (side * 0.028, -0.06 * swing, 0.02)
            tube((side * 0.028, 0, 0.12), foot, 0.021, "#5b6a86")
            ball((foot[0], foot[1] - 0.01, 0.02), 0.026, "#6b4226", tall=0.7)
            hand = (side * 0.13, -0.02, 0.32) if is_idle and side == 1 else (side * 0.08, 0.06 * swing, 0.125)
            tube((side * 0.055, 0, 0.215), hand, 0.017, clothes)
            ball(hand, 0.02, skin)
            ball((side * 0.025, -0.062, 0.305), 0.009, EYE)
        if wears == "bun":
            ball((0, 0.06, 0.385), 0.038, hair)
        elif wears == "straw hat":
            cylinder((0, 0, 0.355), 0.11, 0.012, STRAW)
            cylinder((0, 0, 0.36), 0.06, 0.05, STRAW, top=0.05)
        elif wears == "cap":
            ball((0, 0.015, 0.355), 0.072, RED, tall=0.7)
            box((-0.045, -0.11, 0.34), (0.09, 0.07, 0.012), RED, 0.005)


def _tool(kind):
    """Held at the origin, pointing to the front."""
    if kind == "saw":
        box((-0.012, -0.04, -0.025), (0.024, 0.06, 0.06), RED, 0.008)
        slab([(0, -0.04, 0.03), (0, -0.26, 0.015), (0, -0.26, -0.015), (0, -0.04, -0.04)], (0.008, 0, 0), STEEL, 0)
        return
    tube((0, 0.03, 0), (0, -0.2, 0), 0.011, WOOD)
    if kind == "hoe":
        tube((0, -0.2, 0), (0, -0.25, 0), 0.011, WOOD)
        box((-0.04, -0.26, -0.065), (0.08, 0.014, 0.075), STEEL, 0.004)
        return
    if kind == "axe":
        slab([(-0.01, -0.16, 0.025), (-0.01, -0.2, 0.025), (-0.01, -0.23, -0.075), (-0.01, -0.13, -0.075)], (0.02, 0, 0), STEEL, 0.004)
        return
    for side in SIDES:
        tube((0, -0.19, 0), (0, -0.16, side * 0.11), 0.018, STEEL, tip=0.004)


@figure(**{f"worker_{tool}_{frame}": (tool, frame) for tool in ("axe", "hoe", "pick", "saw") for frame in range(3)})
def worker(tool, frame):
    """Clears land or, with the hoe, tends a field: the tool is drawn back in frame 0 and bites in frame 2."""
    is_farmer = tool == "hoe"
    skin, vest = "#ffcfa6", RED if is_farmer else "#ff8a3c"
    hands, slant = ((0, -0.06 - frame * 0.035, 0.17), 20) if tool == "saw" else \
        (((0.07, -0.06, 0.27), -95), ((0.03, -0.11, 0.23), -35), ((0, -0.11, 0.15), 12))[frame]
    with placed(0, 0, turn=-15, scale=1.2):
        for side in SIDES:
            tube((side * 0.028, 0, 0.12), (side * 0.035, side * 0.035, 0.02), 0.022, "#4a6fa8")
            ball((side * 0.035, side * 0.035 - 0.01, 0.02), 0.027, "#6b4226", tall=0.7)
        with _nodding(0, 0.1, frame * 9 - 6):
            cylinder((0, 0, 0.09), 0.064, 0.15, vest, top=0.048, bevel=0.02)
            ball((0, 0, 0.305), 0.068, skin)
            if is_farmer:
                cylinder((0, 0, 0.345), 0.115, 0.012, STRAW)
                cylinder((0, 0, 0.35), 0.06, 0.05, STRAW, top=0.05)
            else:
                cylinder((0, 0, 0.15), 0.06, 0.022, WHITE, top=0.058, bevel=0)
                ball((0, 0.008, 0.35), 0.07, GOLD, tall=0.75)
                cylinder((0, -0.008, 0.335), 0.082, 0.012, GOLD, bevel=0.004)
            for side in SIDES:
                tube((side * 0.055, 0, 0.215), hands, 0.017, vest)
                ball((side * 0.025, -0.062, 0.3), 0.009, EYE)
            ball(hands, 0.024, skin)
            with placed(*hands), _nodding(0, 0, slant):
                _tool(tool)


def _four_legs(stride, spread, reach, height, radius, colour):
    for side in SIDES:
        for end in SIDES:
            hip = (side * spread, end * reach, height)
            tube(hip, (hip[0], hip[1] + side * end * stride * height * 0.4, 0), radius, colour, tip=radius * 0.75)


def _trunk(length, z, radius, colour):
    tube((0, -length, z), (0, length, z), radius, colour)
    for y in (-length, length):
        ball((0, y, z), radius, colour)


def _face(y, z, radius, colour, muzzle):
    ball((0, y, z), radius, colour)
    tube((0, y, z - radius * 0.15), (0, y - radius * 1.7, z - radius * 0.35), radius * 0.7, muzzle, tip=radius * 0.33)
    ball((0, y - radius * 1.7, z - radius * 0.3), radius * 0.28, EYE)
    for side in SIDES:
        ball((side * radius * 0.6, y - radius * 0.7, z + radius * 0.3), 0.011, EYE)


def deer(stride, is_idle):
    coat = "#d08a4a"
    _four_legs(stride, 0.045, 0.11, 0.24, 0.02, "#a96c3a")
    _trunk(0.1, 0.28, 0.08, coat)
    ball((0, 0.19, 0.33), 0.032, WHITE)
    for side in SIDES:
        for y in (-0.04, 0.03, 0.1):
            ball((side * 0.048, y, 0.335), 0.014, WHITE)
    with _nodding(-0.12, 0.28, 95 if is_idle else 0):
        tube((0, -0.12, 0.3), (0, -0.18, 0.46), 0.045, coat, tip=0.034)
        _face(-0.19, 0.48, 0.052, coat, "#e8b884")
        for side in SIDES:
            tube((side * 0.035, -0.17, 0.5), (side * 0.1, -0.16, 0.53), 0.02, coat, tip=0.006)
            tube((side * 0.02, -0.18, 0.52), (side * 0.07, -0.16, 0.67), 0.01, "#f3dcb4")
            tube((side * 0.042, -0.17, 0.59), (side * 0.03, -0.22, 0.65), 0.008, "#f3dcb4")


def fox(stride, is_idle):
    coat = "#f07f2e"
    _four_legs(stride, 0.035, 0.075, 0.12, 0.017, "#5b3527")
    _trunk(0.07, 0.15, 0.058, coat)
    lift = 0.08 if is_idle else 0
    tube((0, 0.1, 0.16), (stride * 0.02, 0.23, 0.19 + lift), 0.025, coat, tip=0.048)
    tube((stride * 0.02, 0.23, 0.19 + lift), (stride * 0.03, 0.32, 0.21 + lift * 1.6), 0.048, WHITE, tip=0.008)
    with _nodding(-0.07, 0.15, 45 if is_idle else 0):
        _face(-0.14, 0.22, 0.056, coat, WHITE)
        for side in SIDES:
            tube((side * 0.03, -0.13, 0.25), (side * 0.045, -0.13, 0.33), 0.026, coat, tip=0.004)


def hare(stride, is_idle):
    coat = "#d9c8b4"
    with placed(0, 0, 0.05 * max(0, stride)), _nodding(0.05, 0.04, -40 if is_idle else -14 * stride):
        ball((0, 0.02, 0.08), 0.075, coat)
        ball((0, 0.1, 0.09), 0.03, WHITE)
        ball((0, -0.06, 0.14), 0.05, coat)
        ball((0, -0.11, 0.135), 0.011, "#ff9dbb")
        for side in SIDES:
            ball((side * 0.024, -0.045, 0.23), 0.018, coat, tall=3.4)
            ball((side * 0.032, -0.095, 0.155), 0.009, EYE)
            ball((side * 0.04, -0.05, 0.02), 0.022, WHITE)


def bear(stride, is_idle):
    coat = "#94603c"
    _four_legs(stride * 0.8, 0.075, 0.11, 0.18, 0.052, "#7d4f30")
    _trunk(0.08, 0.24, 0.135, coat)
    ball((0, 0.22, 0.27), 0.03, coat)
    with _nodding(-0.1, 0.24, 35 if is_idle else 0):
        _face(-0.24, 0.32, 0.088, coat, "#e0b98c")
        for side in SIDES:
            ball((side * 0.065, -0.22, 0.4), 0.03, coat)


def _in_all_poses(name, *arguments):
    poses = {str(number): (stride, False) for number, stride in enumerate(STRIDES)} | {"idle": (0, True)}
    return {f"{name}_{heading}_{pose}": (turn, *how, *arguments)
            for heading, turn in HEADINGS.items() for pose, how in poses.items()}


@figure(**_in_all_poses("citizen_blue", citizen, "#4aa7e0", "#6b4226", "cap"),
        **_in_all_poses("citizen_orange", citizen, "#ff8a5c", "#f2b441"),
        **_in_all_poses("citizen_pink", citizen, "#e86a9a", "#3b2a2a", "bun", "#d99a6c"),
        **_in_all_poses("citizen_plum", citizen, "#9a6bb8", "#e6e2de", "bun"),
        **_in_all_poses("citizen_farmer", citizen, "#7cc242", "#6b4226", "straw hat"),
        **_in_all_poses("deer", deer), **_in_all_poses("fox", fox),
        **_in_all_poses("hare", hare), **_in_all_poses("bear", bear))
def walker(turn, stride, is_idle, build, *looks):
    with placed(0, 0, turn=turn):
        build(stride, is_idle, *looks)


@figure(**{f"{name}_{frame}": (lift, *colours)
           for name, *colours in (("gull", WHITE, "#aebccb"), ("bluebird", "#5fb0f0", "#3f7fd0"))
           for frame, lift in enumerate((0.8, 0.3, -0.2, -0.6))})
def bird(lift, body, tips):
    """Flies down to the right."""
    with placed(0, 0, 0.2, turn=90):
        tube((0, -0.06, 0), (0, 0.14, 0), 0.048, body, tip=0.015)
        ball((0, -0.06, 0), 0.048, body)
        ball((0, -0.11, 0.02), 0.036, body)
        tube((0, -0.135, 0.02), (0, -0.185, 0.012), 0.014, BEAK, tip=0.002)
        slab([(0, 0.08, 0), (0.045, 0.2, 0), (-0.045, 0.2, 0)], (0, 0, 0.01), tips, 0)
        for side in SIDES:
            elbow, tip = (side * 0.15, 0.13 * lift), (side * 0.3, 0.2 * lift - 0.02)
            joint = [(elbow[0], -0.08, elbow[1]), (elbow[0], 0.03, elbow[1])]
            slab([(0, 0.05, 0.01), (0, -0.06, 0.01), *joint], (0, 0, 0.012), body, 0)
            slab([*joint, (tip[0], 0.04, tip[1])], (0, 0, 0.012), tips, 0)
            ball((side * 0.026, -0.128, 0.035), 0.008, EYE)


def _bee():
    for y, colour in ((-0.035, GOLD), (0, EYE), (0.03, GOLD)):
        ball((0, y, 0.2), 0.045, colour)
    for side in SIDES:
        ball((side * 0.04, 0, 0.255), 0.03, "#e6f6ff", tall=0.5)
        ball((side * 0.02, -0.073, 0.21), 0.008, EYE)


@figure(**{f"{name}_{pose}": (build, sunk * legs, nod)
           for name, build, legs in (("hen", animals.hen, 0.06), ("cow", animals.cow, 0.15),
                                     ("sheep", animals.sheep, 0.12), ("pig", animals.pig, 0.08), ("bee", _bee, 0.14))
           for pose, sunk, nod in (("wait", 0, 0), ("eat", 0, 20), ("sleep", 1, 4))})
def farm_animal(build, sunk, nod):
    with placed(0, 0, -sunk, turn=10), _nodding(-0.1, 0.1, nod):
        build()
    # One that sleeps has its legs folded under it.
    for solid in list(bpy.data.objects):
        if sunk and min((solid.matrix_basis @ corner.co).z for corner in solid.data.vertices) < -sunk * 0.6:
            bpy.data.objects.remove(solid)


@figure(**{f"{name}_near_{pose}": (build, size, nod)
           for name, build, size in (("hen", animals.hen, 5.5), ("cow", animals.cow, 3.6),
                                     ("sheep", animals.sheep, 3.8), ("pig", animals.pig, 4), ("bee", _bee, 7))
           for pose, nod in (("wait", 0), ("eat", 20))})
def farm_animal_near(build, size, nod):
    """Large enough for the farm's window."""
    with placed(0, 0, 0, turn=10, scale=size), _nodding(-0.1, 0.1, nod):
        build()


@figure(**{f"fish{distance}_{pose}": (size, z, nod)
           for distance, size, poses in (("", 1.1, ("wait", "eat", "sleep")), ("_near", 5, ("wait", "eat")))
           for pose, z, nod in (("wait", 0.045, 7), ("eat", 0.05, -38), ("sleep", -0.06, 3)) if pose in poses})
def swimmer(size, z, nod):
    """Only what is above the water is seen, and a ripple around it."""
    with placed(0, 0, turn=-40, scale=size):
        with placed(0, 0, z), _nodding(0, 0, nod):
            animals.fish()
        cylinder((0, 0, -0.01), 0.9, 0.01, WHITE, bevel=0).is_holdout = True
        reach = 0.25 if z > 0 else 0.21
        for radius, thickness in ((reach, 0.011), (reach * 1.35, 0.006)):
            ring((0, 0.02, 0.004), radius, thickness, "#d9f6ff").scale = (0.72, 1, 0.5)
