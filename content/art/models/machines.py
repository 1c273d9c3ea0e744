# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""The works that are fed like a farm. What moves in them is drawn over the rest, frame by frame, with its pivot in their middle."""
import contextlib
import math

import bpy
from mathutils import Matrix, Vector

from architecture import Block, plot, signboard, smoke_from
from catalogue import figure, model
from paints import DARK_WOOD, EARTH, GLOWING, GOLD, IRON, METAL, PALE_WOOD, RED, STEEL, TRIM, WHITE, WOOD, darker
from props import log_pile
from shapes import around, ball, box, cylinder, lathe, placed, slab, tube


@contextlib.contextmanager
def _unseen():
    """What is built inside only hides what lies behind it."""
    before = set(bpy.data.objects)
    yield
    for solid in set(bpy.data.objects) - before:
        solid.is_holdout = True


@contextlib.contextmanager
def _around_the_middle(width=2, depth=2):
    """Builds a figure in the coordinates of its place, long ones mirrored as that is."""
    before = set(bpy.data.objects)
    yield
    move = Matrix.Translation((-width / 2, -depth / 2, 0))
    if width > depth:
        move = Matrix.Scale(-1, 4, Vector((1, 1, 0)).normalized()) @ move
    for solid in set(bpy.data.objects) - before:
        solid.matrix_basis = move @ solid.matrix_basis


def _toothed(centre, radius, out, turn=0.0):
    """A saw's blade that looks along `out`, in the plane of the two other axes."""
    teeth = zip(around(14, radius, turn), around(14, radius * 0.78, turn + 0.12))
    rim = [(x, z) for tooth in teeth for x, z in tooth]
    across = Vector((0, 0, 1)).cross(out)
    slab([Vector(centre) + across * x + Vector((0, 0, z)) for x, z in rim], Vector(out) * 0.02, "#e3eaf2", 0, METAL)


# Where the saw turns.
BLADE = Vector((0.72, 0.45, 0.27))


def _saw_table():
    box((0.16, 0.36, 0.03), (1.12, 0.3, 0.2), "#8d9aa8", 0.02)
    box((0.12, 0.33, 0.2), (1.2, 0.36, 0.05), WOOD, 0.015)
    for x in (0.22, 1.15):
        box((x, 0.345, 0.02), (0.07, 0.33, 0.2), DARK_WOOD, 0.01)


def _saw_blade(frame):
    """A third of a tooth further in each frame."""
    _toothed(BLADE, 0.26, (0, -1, 0), math.tau / 14 * frame / 3)
    tube(BLADE - Vector((0, 0.032, 0)), BLADE, 0.05, RED)


def _log():
    """On the table, its middle at the blade."""
    x, y, z = BLADE.x, BLADE.y + 0.11, 0.345
    tube((x - 0.36, y, z), (x + 0.36, y, z), 0.095, "#9a6840")
    for end in (-0.368, 0.36):
        tube((x + end, y, z), (x + end + 0.008, y, z), 0.076, "#f0cb8e")


@model(2, 2, lumber_yard=(True,), lumber_yard_still=(False,))
def lumber_yard(has_saw):
    """The saw's bench before its shed, between the logs that come and the beams that go."""
    plot(2, 2, EARTH)
    shed = Block((0.2, 1.02, 0.03), (1.2, 0.78, 0.78), "#d8964f")
    for course in range(5):
        shed.band(0.1 + course * 0.15, 0.028, "#bd7f47", out=0.008)
    shed.gable_roof(0.5, "#3f9fb0", rows=5)
    shed.front.panel(0.32, 0.05, 0.5, 0.54, 0.03, TRIM)
    shed.front.panel(0.36, 0.05, 0.42, 0.5, 0.04, DARK_WOOD)
    shed.front.windows([0.97], 0.38, 0.3, 0.26)
    shed.side.windows([1.28], 0.34, 0.26, 0.24)
    _toothed(shed.side.point(1.41, 0.92, 0.01), 0.17, (1, 0, 0))
    tube(shed.side.point(1.41, 0.92, 0.02), shed.side.point(1.41, 0.92, 0.05), 0.045, RED)
    _saw_table()
    if has_saw:
        _saw_blade(0)
        _log()
    cylinder((0.72, 0.24, 0.02), 0.2, 0.13, "#f6d58c", top=0.03, bevel=0.03)
    log_pile(1.42, 0.16, 0.55)
    for row, z in enumerate((0.03, 0.165, 0.3)):
        for i in range(3 - row):
            box((1.5 + i * 0.135 + row * 0.067, 0.95, z), (0.125, 0.85, 0.125), ("#f0cb8e", "#e8bd7c")[(i + row) % 2], 0.012)


@figure(**{f"saw_blade_{frame}": (frame,) for frame in range(3)})
def saw_blade(frame):
    with _around_the_middle():
        _saw_blade(frame)
        with _unseen():
            _saw_table()


@figure(saw_log=())
def saw_log():
    with _around_the_middle():
        _log()


# The post on which the pump's beam rocks.
PIVOT = Vector((0.86, 0.62, 0.74))


def _pump_post():
    box((0.22, 0.46, 0.03), (1.5, 0.32, 0.05), IRON, 0.012)
    for x in (-0.17, 0.17):
        for side in (-1, 1):
            tube((PIVOT.x + x, PIVOT.y + side * 0.13, 0.06), (PIVOT.x, PIVOT.y + side * 0.06, PIVOT.z), 0.024, "#f6b032")
    tube((PIVOT.x, PIVOT.y - 0.09, PIVOT.z), (PIVOT.x, PIVOT.y + 0.09, PIVOT.z), 0.04, IRON)
    engine = Block((1.28, 0.47, 0.07), (0.34, 0.3, 0.26), "#3f9fb0")
    engine.band(0.3, 0.04, TRIM, out=0.015)
    cylinder((0.33, 0.62, 0.05), 0.06, 0.2, RED)
    cylinder((0.33, 0.62, 0.2), 0.08, 0.03, IRON)


def _pump_beam(angle):
    turn = math.radians(angle)

    def point(out, up, y=0.0):
        return (PIVOT.x + out * math.cos(turn) - up * math.sin(turn), PIVOT.y + y, PIVOT.z + out * math.sin(turn) + up * math.cos(turn))

    slab([point(-0.44, 0.0, -0.045), point(0.56, 0.0, -0.045), point(0.56, 0.07, -0.045), point(-0.44, 0.1, -0.045)], (0, 0.09, 0), RED, 0.012)
    head = [(-0.42, 0.2), (-0.5, 0.17), (-0.545, 0.06), (-0.55, -0.06), (-0.52, -0.17), (-0.42, -0.1)]
    slab([point(*corner, -0.06) for corner in head], (0, 0.12, 0), RED, 0.012)
    for y in (-0.062, 0.055):
        slab([point(-0.47, -0.03, y), point(-0.43, -0.03, y), point(-0.43, 0.1, y), point(-0.47, 0.1, y)], (0, 0.008, 0), TRIM, 0.003)
    nose = point(-0.535, -0.08)
    tube((0.33, 0.62, 0.22), (0.33, 0.62, nose[2]), 0.014, "#dfe6ee", finish=METAL)
    for side in (-1, 1):
        tube((1.43, 0.62 + side * 0.055, 0.32), point(0.52, 0.03, side * 0.055), 0.018, IRON)
    box((point(0.44, 0)[0] - 0.07, 0.56, point(0.44, 0.06)[2]), (0.2, 0.12, 0.1), IRON, 0.015)


def _derrick(x, y, height):
    """A lattice of four legs that lean together."""
    def leg(i, z):
        dx, dy = ((-1, -1), (1, -1), (1, 1), (-1, 1))[i % 4]
        reach = 0.36 - 0.26 * z / height
        return (x + dx * reach, y + dy * reach, z)

    levels = [height * share for share in (0.02, 0.3, 0.54, 0.74, 0.9, 1)]
    for i in range(4):
        tube(leg(i, 0), leg(i, height), 0.028, "#d8964f")
        for low, high in zip(levels, levels[1:]):
            tube(leg(i, high), leg(i + 1, high), 0.017, "#e3a45e")
            tube(leg(i, low), leg(i + 1, high), 0.012, "#e3a45e")
            tube(leg(i + 1, low), leg(i, high), 0.012, "#e3a45e")
    box((x - 0.16, y - 0.16, height), (0.32, 0.32, 0.05), RED, 0.012)
    for i in range(4):
        tube((leg(i, 0)[0] * 0.28 + x * 0.72, leg(i, 0)[1] * 0.28 + y * 0.72, height), (x, y, height + 0.22), 0.018, RED)
    ball((x, y, height + 0.23), 0.045, GOLD, finish=METAL)
    tube((x, y, 0.05), (x, y, height), 0.016, STEEL, finish=METAL)


def oil_barrel(x, y, z=0.03, colour="#3f86b8"):
    cylinder((x, y, z), 0.1, 0.26, colour, bevel=0.015)
    for hoop in (0.07, 0.17):
        cylinder((x, y, z + hoop), 0.106, 0.02, darker(colour, 0.85), bevel=0.006)
    cylinder((x, y, z + 0.26), 0.075, 0.006, darker(colour, 0.7), bevel=0)


@model(2, 2, oil_derrick=(True,), oil_derrick_still=(False,))
def oil_derrick(has_beam):
    plot(2, 2, EARTH)
    box((0.14, 1.0, 0.02), (0.9, 0.88, 0.05), "#c9c6c0", 0.015)
    with placed(0.59, 1.44, 0.05):
        _derrick(0, 0, 1.55)
    cylinder((1.52, 1.42, 0.03), 0.36, 0.56, "#f4ede0")
    cylinder((1.52, 1.42, 0.2), 0.368, 0.12, "#e25a4a")
    cylinder((1.52, 1.42, 0.59), 0.38, 0.13, "#dfd5c4", top=0.08)
    cylinder((1.52, 1.42, 0.7), 0.06, 0.05, IRON)
    _pump_post()
    if has_beam:
        _pump_beam(0)
    for x, y, colour in ((0.3, 0.22, "#3f86b8"), (0.54, 0.2, "#e9a13b"), (1.8, 0.78, "#3f86b8")):
        oil_barrel(x, y, colour=colour)


@figure(**{f"pump_beam_{frame}": (15 * math.cos(math.pi * frame / 6),) for frame in range(7)})
def pump_beam(angle):
    """Down and, the same frames backwards, up again."""
    with _around_the_middle():
        _pump_beam(angle)
        with _unseen():
            _pump_post()


# The round window behind which the turbine turns, and the place of the large battery.
TURBINE, BATTERY = Vector((2.72, 1.22, 0.62)), Vector((0.5, 0.42, 0.05))


def _rotor(frame):
    """A quarter of the way to the next of its six vanes in each frame."""
    for y, z in around(6, 0.235, math.tau / 6 * frame / 4):
        across = Vector((0, -z, y)) * 0.28
        tip, hub = Vector((0.02, y, z)), Vector((0.02, y, z)) * 0.22
        slab([TURBINE + hub - across * 0.4, TURBINE + tip - across, TURBINE + tip + across * 0.5, TURBINE + hub + across * 0.4],
             (0.014, 0, 0), WHITE, 0.004)
    tube(TURBINE, TURBINE + Vector((0.06, 0, 0)), 0.055, RED)


def _bar(number, is_lit):
    cylinder(BATTERY + Vector((0, 0, 0.13 + number * 0.165)), 0.256, 0.125, *(("#cdf55c", 0, 0.02, GLOWING) if is_lit else ("#356b45", 0, 0.02)))


def _cable_drum(x, y):
    for side in (-0.12, 0.09):
        tube((x, y + side, 0.23), (x, y + side + 0.03, 0.23), 0.18, PALE_WOOD)
    tube((x, y - 0.09, 0.23), (x, y + 0.09, 0.23), 0.13, "#e25a4a")
    tube((x, y - 0.13, 0.23), (x, y - 0.12, 0.23), 0.05, WOOD)


@model(3, 2, power_house=(True,), power_house_still=(False,))
def power_house(has_rotor):
    plot(3, 2)
    lathe((0.62, 1.36, 0.05), [(0.54, 0), (0.47, 0.3), (0.4, 0.7), (0.375, 1.0), (0.385, 1.3), (0.42, 1.55), (0.36, 1.55), (0.33, 1.3)],
          "#fff6e6", 0.012)
    for z, radius in ((1.12, 0.385), (1.36, 0.404)):
        cylinder((0.62, 1.36, z), radius, 0.1, "#e25a4a", bevel=0.01)
    cylinder((0.62, 1.36, 1.3), 0.35, 0.2, "#6b5a55", bevel=0)
    smoke_from(0.62, 1.36, 1.5)
    hall = Block((1.2, 0.72, 0.05), (1.52, 1.0, 0.95), "#ffe9c4")
    hall.band(0.04, 0.2, "#5f8fb0", out=0.03)
    hall.band(0.9, 0.07, TRIM, out=0.03)
    hall.gable_roof(0.45, "#f0a93a", rows=5)
    hall.front.windows([1.36, 1.76, 2.16], 0.4, 0.28, 0.38)
    hall.side.disc(TURBINE.y, TURBINE.z, 0.33, 0.03, "#5f8fb0")
    hall.side.disc(TURBINE.y, TURBINE.z, 0.27, 0.04, "#33465c")
    if has_rotor:
        with placed(0.02, 0):
            _rotor(0)
    cylinder(BATTERY, 0.25, 0.86, "#58a860", bevel=0.03)
    cylinder(BATTERY, 0.262, 0.09, STEEL, finish=METAL)
    cylinder((BATTERY.x, BATTERY.y, 0.86), 0.262, 0.08, STEEL, finish=METAL)
    cylinder((BATTERY.x, BATTERY.y, 0.93), 0.1, 0.09, STEEL, finish=METAL)
    for number in range(4):
        _bar(number, is_lit=has_rotor)
    signboard(1.95, 0.62, 1.2, "#5f8fb0", radius=0.25, post=0.1)
    box((1.0, 0.25, 0.05), (0.5, 0.3, 0.3), "#8fa3b8")
    for x in (1.1, 1.25, 1.4):
        cylinder((x, 0.4, 0.35), 0.04, 0.05, "#c98b50")
        cylinder((x, 0.4, 0.4), 0.05, 0.03, TRIM)
        cylinder((x, 0.4, 0.43), 0.035, 0.05, "#c98b50")
    _cable_drum(2.1, 0.32)
    _cable_drum(2.5, 0.38)


@figure(**{f"turbine_{frame}": (frame,) for frame in range(4)})
def turbine(frame):
    with _around_the_middle(3, 2):
        with placed(0.02, 0):
            _rotor(frame)


@figure(battery_bar=())
def battery_bar():
    """Lies over the lowest of the large battery's four bars; the others are 0.165 higher each."""
    with _around_the_middle(3, 2):
        _bar(0, is_lit=True)
        with _unseen():
            cylinder(BATTERY, 0.25, 0.86, TRIM)
