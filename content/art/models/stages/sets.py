# SPDX-License-Identifier: MIT (see LICENSE in the folder above)
"""What the pictures for windows share: the map's models as extras, paving, wheels, produce."""
import contextlib
import math
import random

import bpy
from mathutils import Matrix

from catalogue import MODELS
from paints import GLOSSY, LEAF, STEEL, TRIM, WHITE, darker, material
from shapes import around, ball, box, placed, tube

GRASS = "#93cc55"
PLANKS = ("#d99a58", "#cf8e4e", "#e0a565")
PAVING = ("#dcc7a4", "#d7c09c", "#e0cdac", "#d9c4a2")
TYRE = "#3d3f47"


def extra(name, x, y, scale=1, turn=-45, z=0):
    """Stands a model of the map on a place, by default turned as the map shows it. Not for use inside `placed`.

    The model is built once, however often it is used.
    """
    if name not in bpy.data.collections:
        model, pattern = MODELS[name], bpy.data.collections.new(name)
        before = set(bpy.data.objects)
        model.build()
        for solid in set(bpy.data.objects) - before:
            bpy.context.collection.objects.unlink(solid)
            pattern.objects.link(solid)
        pattern.instance_offset = (model.width / 2, model.depth / 2, 0)
    copy = bpy.data.objects.new(name, None)
    copy.instance_type, copy.instance_collection = "COLLECTION", bpy.data.collections[name]
    copy.location, copy.scale, copy.rotation_euler = (x, y, z), (scale,) * 3, (0, 0, math.radians(turn))
    bpy.context.collection.objects.link(copy)


def shining(strength):
    """The finish of a lamp or a screen."""
    return 0.6, 0.3, strength


@contextlib.contextmanager
def leaning(x, z, degrees):
    """Tips what is built inside to the right, about a joint in the plane of the picture."""
    before = set(bpy.data.objects)
    yield
    joint = Matrix.Translation((x, 0, z))
    tip = joint @ Matrix.Rotation(math.radians(degrees), 4, "Y") @ joint.inverted()
    for solid in set(bpy.data.objects) - before:
        solid.matrix_basis = tip @ solid.matrix_basis


@contextlib.contextmanager
def moved(x=0.0, y=0.0, z=0.0):
    """Moves what is built inside, extras included."""
    before = set(bpy.context.scene.objects)
    yield
    for solid in set(bpy.context.scene.objects) - before:
        solid.matrix_basis = Matrix.Translation((x, y, z)) @ solid.matrix_basis


def paving(x, y, width, depth, stone=(0.7, 0.6), colours=PAVING, z=0):
    """Stones or planks in staggered rows, with their tops at z."""
    chance = random.Random(f"{x} {y}")
    box((x, y, z - 0.06), (width, depth, 0.045), darker(colours[0], 0.88), 0)
    rows = round(depth / stone[1])
    for row in range(rows):
        joints = [stone[0] * (i + row % 2 / 2) for i in range(math.ceil(width / stone[0]) + 1)]
        edges = [0, *(joint for joint in joints if 0.1 < joint < width - 0.1), width]
        for left, right in zip(edges, edges[1:]):
            size = (right - left - 0.02, depth / rows - 0.02, 0.05)
            box((x + left + 0.01, y + row * depth / rows + 0.01, z - 0.05), size, chance.choice(colours), 0.014)


def cloud(x, y, z, size=1):
    for dx, dz, radius in ((0, 0.12, 0.42), (-0.45, 0, 0.3), (0.45, 0.02, 0.32), (0.8, -0.05, 0.2), (-0.78, -0.06, 0.18)):
        puff = ball((x + dx * size, y, z + dz * size), radius * size, WHITE, tall=0.8, finish=(1, 0, 0.45))
        puff.visible_shadow = False


def tyre(x, y, radius, hub=TRIM):
    """Stands on the ground, with its face at y."""
    for reach, out, colour in ((1, 0, TYRE), (0.58, 0.02, hub), (0.2, 0.04, STEEL)):
        tube((x, y - out, radius), (x, y + 0.16, radius), radius * reach, colour)
    for dx, dz in around(5, radius * 0.38):
        ball((x + dx, y - 0.02, radius + dz), radius * 0.06, STEEL)


def produce_crate(x, y, z, colour, scale=1, turn=0):
    """A slatted crate, heaped with round fruit."""
    with placed(x, y, z, turn, scale):
        box((-0.42, -0.27, 0), (0.84, 0.54, 0.3), "#8a5a3c")
        for slat in range(2):
            box((-0.45, -0.3, 0.01 + slat * 0.17), (0.9, 0.6, 0.145), PLANKS[slat * 2])
        for post in (-0.46, 0.37):
            box((post, -0.32, 0), (0.09, 0.09, 0.35), PLANKS[1])
        for count, row, up in ((4, -0.17, 0.37), (4, 0.17, 0.42), (3, 0, 0.52)):
            for i in range(count):
                at = (i - (count - 1) / 2) * 0.2
                ball((at, row, up), 0.11, darker(colour, 1 - i % 2 * 0.06), finish=(0.35, *GLOSSY[1:]))
                ball((at + 0.02, row - 0.02, up + 0.105), 0.03, LEAF, tall=0.5)


def mixed(colour, other, share):
    """Between two linear colours; a share outside 0 to 1 counts as the nearer end."""
    share = min(1, max(0, share))
    return [a + (b - a) * share for a, b in zip(colour, other)]


def painted_ground(half_width, half_depth, step, survey):
    """Ground around the origin, whose height and linear colour at each place come from `survey(x, y)`."""
    columns, rows = (round(2 * half / step) + 1 for half in (half_width, half_depth))
    places = [(i * step - half_width, j * step - half_depth) for j in range(rows) for i in range(columns)]
    heights, colours = zip(*(survey(*place) for place in places))
    firsts = (j * columns + i for j in range(rows - 1) for i in range(columns - 1))
    mesh = bpy.data.meshes.new("ground")
    mesh.from_pydata([(*place, z) for place, z in zip(places, heights)], [], [(i, i + 1, i + 1 + columns, i + columns) for i in firsts])
    mesh.polygons.foreach_set("use_smooth", [True] * len(mesh.polygons))
    mesh.color_attributes.new("paint", "FLOAT_COLOR", "POINT").data.foreach_set("color", [value for colour in colours for value in colour])
    paint = material("#000000", (1, 0, 0))
    source = paint.node_tree.nodes.new("ShaderNodeVertexColor")
    source.layer_name = "paint"
    paint.node_tree.links.new(source.outputs["Color"], paint.node_tree.nodes["Principled BSDF"].inputs["Base Color"])
    mesh.materials.append(paint)
    bpy.context.collection.objects.link(bpy.data.objects.new("ground", mesh))
