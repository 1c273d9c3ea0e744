# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""Coins and banknotes, single and in heaps."""
import math
import random

import bpy
from mathutils import Euler, Matrix, Vector

from paints import METAL, TRIM
from shapes import box, cylinder, lathe, placed

COIN, ENGRAVED = "#ffc23c", "#f09a2c"
NOTE, NOTE_EDGE, BAND = "#3fd07c", "#1f9e5c", "#ffc93d"
COIN_RADIUS, COIN_HEIGHT = 0.15, 0.05
BUNDLE = (0.62, 0.34, 0.15)


def coin(x=0, y=0, z=0, radius=COIN_RADIUS):
    """Lies flat."""
    with placed(x, y, z, scale=radius / COIN_RADIUS):
        lathe((0, 0, 0), [(0.14, 0), (0.15, 0.01), (0.15, 0.04), (0.14, 0.05), (0.115, 0.05), (0.11, 0.042)], COIN, finish=METAL)
        cylinder((0, 0, 0.02), 0.115, 0.024, ENGRAVED, bevel=0, finish=METAL)
        cylinder((0, 0, 0.03), 0.05, 0.02, COIN, bevel=0.005, finish=METAL)


def _copied(build, places):
    """Builds a thing once and shows it at each place, which is a matrix."""
    before = set(bpy.data.objects)
    build()
    for solid in set(bpy.data.objects) - before:
        for place in places[1:]:
            copy = solid.copy()
            copy.matrix_basis = place @ solid.matrix_basis
            bpy.context.collection.objects.link(copy)
        solid.matrix_basis = places[0] @ solid.matrix_basis


def column(x, y, z, count, chance):
    """Coins on top of one another."""
    shifts = [(chance.uniform(-0.012, 0.012), chance.uniform(-0.012, 0.012)) for _ in range(count)]
    _copied(coin, [Matrix.Translation((x + dx, y + dy, z + i * COIN_HEIGHT)) for i, (dx, dy) in enumerate(shifts)])


def heap(x, y, z, radius, height, seed=1, spill=1.0):
    """A mound of coins. `spill` of them per room lie around its foot."""
    chance = random.Random(seed)
    dome = [(radius * 0.93 * math.cos(a * math.pi / 20), height * 0.92 * math.sin(a * math.pi / 20)) for a in range(10)]
    lathe((x, y, z), dome, ENGRAVED, finish=METAL)
    places = []
    count = round(radius * (radius + height) * 90)
    for i in range(count):
        share, angle = math.sqrt((i + 0.5) / count), i * 2.39996
        rise = math.sqrt(max(0, 1 - share * share))
        out = Vector((math.cos(angle) * share / radius, math.sin(angle) * share / radius, rise / height)).normalized()
        tilt = Euler((chance.uniform(-0.5, 0.5), chance.uniform(-0.5, 0.5), 0)).to_matrix().to_4x4()
        at = (x + math.cos(angle) * share * radius, y + math.sin(angle) * share * radius, z + rise * height)
        places.append(Matrix.Translation(at) @ out.to_track_quat("Z", "Y").to_matrix().to_4x4() @ tilt)
    for _ in range(round(radius * 8 * spill)):
        angle, reach = chance.uniform(-3.0, 0.0), radius + chance.uniform(0.05, 0.3)
        places.append(Matrix.Translation((x + math.cos(angle) * reach, y + math.sin(angle) * reach * 0.8, z)))
    _copied(coin, places)


def bundle(x=0, y=0, z=0, turn=0):
    """Banknotes in a paper band."""
    width, depth, height = BUNDLE
    with placed(x, y, z, turn):
        box((-width / 2, -depth / 2, 0), (width, depth, height), NOTE_EDGE, 0.02)
        box((-width / 2 - 0.005, -depth / 2 - 0.005, height - 0.045), (width + 0.01, depth + 0.01, 0.05), NOTE, 0.02)
        box((-width / 2 + 0.05, -depth / 2 + 0.05, height), (width - 0.1, depth - 0.1, 0.012), "#5fe398", 0.004)
        box((-0.07, -depth / 2 - 0.015, -0.004), (0.14, depth + 0.03, height + 0.025), BAND, 0.012)
        for side in (-0.185, 0.185):
            cylinder((side, 0, height + 0.005), 0.065, 0.014, TRIM, bevel=0)


def bundles(places):
    """Each place is (x, y, z, turn in degrees)."""
    _copied(bundle, [Matrix.Translation((x, y, z)) @ Matrix.Rotation(math.radians(turn), 4, "Z") for x, y, z, turn in places])


def stack(x, y, z, layers, chance, columns=1, rows=1):
    """Bundles in tidy layers, `columns` wide and `rows` deep."""
    width, depth, height = BUNDLE
    places = [(x + (i - (columns - 1) / 2) * (width + 0.03), y + (j - (rows - 1) / 2) * (depth + 0.03), z + layer * height,
               chance.uniform(-4, 4))
              for layer in range(layers) for i in range(columns) for j in range(rows)]
    bundles(places)
