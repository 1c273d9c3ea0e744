# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Soft-edged solids, from which every model is made.

One length is one tile. On the screen +x runs down to the right, +y up to the right, +z straight up.
Every function adds its solid to the scene and returns it.
"""
import contextlib
import math

import bmesh
import bpy
from mathutils import Matrix, Vector

from paints import MATT, material


def around(count, radius=1, start=0):
    """Points (x, y) spread evenly over a circle."""
    angles = [start + math.tau * i / count for i in range(count)]
    return [(radius * math.cos(angle), radius * math.sin(angle)) for angle in angles]


def loft(rings, colour, bevel=0.015, finish=MATT, crease=40):
    """A closed solid through rings of equally many points. Edges above `crease` degrees stay sharp."""
    shape = bmesh.new()
    corners = [[shape.verts.new(point) for point in ring] for ring in rings]
    shape.faces.new(corners[0])
    shape.faces.new(corners[-1])
    for lower, upper in zip(corners, corners[1:]):
        for i in range(len(lower)):
            shape.faces.new((lower[i - 1], lower[i], upper[i], upper[i - 1]))
    bmesh.ops.recalc_face_normals(shape, faces=shape.faces)
    for face in shape.faces:
        face.smooth = True
    mesh = bpy.data.meshes.new("solid")
    shape.to_mesh(mesh)
    shape.free()
    mesh.use_auto_smooth = True
    mesh.auto_smooth_angle = math.radians(crease)
    mesh.materials.append(material(colour, finish))
    solid = bpy.data.objects.new("solid", mesh)
    bpy.context.collection.objects.link(solid)
    if bevel:
        rounding = solid.modifiers.new("rounding", "BEVEL")
        rounding.width = bevel
        rounding.segments = 3
    return solid


def slab(outline, thickness, colour, bevel=0.012, finish=MATT):
    """A flat outline, pulled along the vector `thickness`."""
    moved = [Vector(point) + Vector(thickness) for point in outline]
    return loft([outline, moved], colour, bevel, finish)


def rectangle(x, y, z, width, depth):
    return [(x, y, z), (x + width, y, z), (x + width, y + depth, z), (x, y + depth, z)]


def box(corner, size, colour, bevel=0.02, finish=MATT):
    return slab(rectangle(*corner, *size[:2]), (0, 0, size[2]), colour, bevel, finish)


def lathe(foot, profile, colour, bevel=0, finish=MATT, crease=75):
    """A turned shape; the profile is a list of (radius, height)."""
    rings = [[(x, y, height) for x, y in around(32, radius)] for radius, height in profile]
    solid = loft(rings, colour, bevel, finish, crease)
    solid.location = foot
    return solid


def cylinder(foot, radius, height, colour, top=None, bevel=0.015, finish=MATT):
    """Upright; with a `top` radius of its own it is a cone."""
    return lathe(foot, [(radius, 0), (top or radius, height)], colour, bevel, finish, crease=40)


def tube(start, end, radius, colour, tip=None, finish=MATT):
    """A cylinder between any two points."""
    axis = Vector(end) - Vector(start)
    solid = cylinder(start, radius, axis.length, colour, tip, min(0.012, radius / 3), finish)
    solid.rotation_euler = axis.to_track_quat("Z", "Y").to_euler()
    return solid


def ball(centre, radius, colour, tall=1, bumps=0, finish=MATT):
    angles = [math.pi * (i + 0.1) / 16.2 for i in range(17)]
    profile = [(radius * math.sin(a), -radius * tall * math.cos(a)) for a in angles]
    solid = lathe(centre, profile, colour, finish=finish)
    if bumps:
        dents = solid.modifiers.new("dents", "DISPLACE")
        dents.texture = bpy.data.textures.new("dents", "CLOUDS")
        dents.texture.noise_scale = radius * 0.9
        dents.texture_coords = "GLOBAL"
        dents.strength = bumps
    return solid


def ring(centre, radius, thickness, colour, tilt=(0, 0, 0), finish=MATT):
    """A torus that lies flat unless tilted (radians about x, y, z)."""
    bpy.ops.mesh.primitive_torus_add(
        location=centre, rotation=tilt, major_radius=radius, minor_radius=thickness)
    bpy.ops.object.shade_smooth()
    bpy.context.object.data.materials.append(material(colour, finish))
    return bpy.context.object


@contextlib.contextmanager
def placed(x, y, z=0, turn=0, scale=1):
    """Moves what is built inside from the origin to a place, turned by degrees to the left."""
    before = set(bpy.data.objects)
    yield
    move = Matrix.Translation((x, y, z)) @ Matrix.Rotation(math.radians(turn), 4, "Z")
    for solid in set(bpy.data.objects) - before:
        solid.matrix_basis = move @ Matrix.Scale(scale, 4) @ solid.matrix_basis
