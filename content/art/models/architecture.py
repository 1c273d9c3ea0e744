# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""Walls with their openings, and roofs: the parts of a building."""
import bpy
from mathutils import Vector

from paints import GLASS, GLOSSY, GOLD, MATT, STONE, TRIM, WOOD, darker, is_neglected
from shapes import ball, box, loft, rectangle, slab, tube

TILE_THICKNESS = 0.05


class Wall:
    """One of the two sides that the camera sees. `along` is the x or y of the scene, `up` its z."""

    def __init__(self, origin, along, out):
        self._origin = Vector(origin)
        self._along = Vector(along)
        self._out = Vector(out)

    @staticmethod
    def front(y):
        """The wall that looks down to the left."""
        return Wall((0, y, 0), (1, 0, 0), (0, -1, 0))

    @staticmethod
    def side(x):
        """The wall that looks down to the right."""
        return Wall((x, 0, 0), (0, 1, 0), (1, 0, 0))

    def point(self, along, up, out=0):
        return self._origin + self._along * along + self._out * out + Vector((0, 0, up))

    def panel(self, along, up, width, height, depth, colour, finish=MATT):
        corners = rectangle(along, up, -0.01, width, height)
        outline = [self.point(*corner) for corner in corners]
        slab(outline, self._out * (depth + 0.01), colour, 0.007, finish)

    def disc(self, along, up, radius, depth, colour):
        tube(self.point(along, up), self.point(along, up, depth), radius, colour)

    def board_up(self, along, up, width, height):
        """Nails two planks across an opening."""
        for low, high, out in ((0.12, 0.72, 0.06), (0.78, 0.2, 0.08)):
            ends = ((along - 0.05, up + height * low), (along + width + 0.05, up + height * high))
            outline = [self.point(x, z + edge, out) for (x, z), edge in zip(ends + ends[::-1], (0, 0, 0.08, 0.08))]
            slab(outline, self._out * 0.02, "#ffb050", 0.005)

    def windows(self, places, up, width=0.26, height=0.28, flowers=None):
        for along in places:
            self.panel(along - 0.025, up - 0.025, width + 0.05, height + 0.05, 0.035, TRIM)
            if is_neglected():
                self.panel(along, up, width, height, 0.045, "#201820")
                self.board_up(along, up, width, height)
                continue
            self.panel(along, up, width, height, 0.045, GLASS, GLOSSY)
            self.panel(along + width / 2 - 0.01, up, 0.02, height, 0.055, TRIM)
            self.panel(along, up + height * 0.55, width, 0.02, 0.054, TRIM)
            self.panel(along - 0.05, up - 0.055, width + 0.1, 0.035, 0.08, TRIM)
            if flowers:
                self._flower_box(along, up, width, flowers)

    def _flower_box(self, along, up, width, flowers):
        self.panel(along - 0.03, up - 0.07, width + 0.06, 0.07, 0.12, "#a9683c")
        for i, colour in enumerate((flowers, "#6fbf4b") * 2):
            ball(self.point(along + (i + 0.5) * width / 4, up + 0.03, 0.07), 0.045, colour)

    def door(self, along, colour=WOOD, width=0.28, height=0.48, up=0.05):
        self.panel(along - 0.03, up, width + 0.06, height + 0.03, 0.035, TRIM)
        self.panel(along, up, width, height, 0.05, colour)
        self.panel(along - 0.06, up - 0.002, width + 0.12, 0.04, 0.16, STONE)
        ball(self.point(along + width * 0.8, up + height * 0.45, 0.06), 0.018, GOLD)
        if is_neglected():
            self.board_up(along, up, width, height)

    def gate(self, along, colour, width=0.56, height=0.62):
        """A roller door for trucks."""
        self.panel(along, 0.05, width, height, 0.04, TRIM)
        slat = (height - 0.05) / 5
        for i in range(5):
            self.panel(along + 0.04, 0.07 + i * slat, width - 0.08, slat - 0.014, 0.055, colour)
        if is_neglected():
            self.board_up(along, 0.05, width, height)

    def awning(self, along, up, width, colour, stripes=6, depth=0.24):
        step = width / stripes
        hem = up - depth / 2
        for i in range(stripes):
            if is_neglected() and i % 3 == 1:
                continue
            start = along + i * step
            stripe = TRIM if i % 2 else colour
            outline = [self.point(start, hem, depth), self.point(start + step, hem, depth),
                       self.point(start + step, up), self.point(start, up)]
            slab(outline, (0, 0, -0.03), stripe, 0.006)
            scallop = self.point(start + step / 2, hem - 0.015, depth - 0.015)
            tube(scallop, scallop + self._out * 0.03, step / 2, stripe)

    def clock(self, along, up):
        self.disc(along, up, 0.2, 0.03, "#e0a06a")
        self.disc(along, up, 0.165, 0.045, "#fffdf6")
        for right, high in ((0, 0.12), (0.08, -0.04)):
            tip = self.point(along + right, up + high, 0.055)
            tube(self.point(along, up, 0.055), tip, 0.012, "#5b3527")


class Block:
    """The body of a building: a box whose walls take openings and whose top takes a roof."""

    def __init__(self, corner, size, colour):
        box(corner, size, colour)
        self.x, self.y, floor = corner
        self.width, self.depth, height = size
        self.top = floor + height
        self.colour = colour
        self.front = Wall.front(self.y)
        self.side = Wall.side(self.x + self.width)

    def band(self, up, height, colour, out=0.02):
        """A plinth or cornice all around."""
        size = (self.width + 2 * out, self.depth + 2 * out, height)
        box((self.x - out, self.y - out, up), size, colour)

    def gable_roof(self, height, colour, ridge="x", rows=6, knee=None, over=0.08):
        """Two slopes of tiles. A `knee` (share of the way to the ridge, height) bends them."""
        length, span = (self.width, self.depth) if ridge == "x" else (self.depth, self.width)

        def point(along, across, up):
            x, y = (along, across) if ridge == "x" else (across, along)
            return Vector((self.x + x, self.y + y, self.top + up))

        def extrude(section, start, end, paint, bevel):
            loft([[point(at, *corner) for corner in section] for at in (start, end)], paint, bevel)

        slope = [Vector((0, 0)), Vector((span / 2, height))]
        if knee:
            slope.insert(1, Vector((knee[0] * span / 2, knee[1])))
        mirrored = [(span - across, up) for across, up in reversed(slope[:-1])]
        extrude(slope + mirrored, 0, length, self.colour, 0)
        if is_neglected():
            extrude([(a, up + 0.012) for a, up in slope + mirrored], length * 0.1, length * 0.9, "#201010", 0)
        slope[0] = slope[1] * (-over / slope[1].x)
        for low, high in zip(slope, slope[1:]):
            for row in range(rows):
                section = _tile_section(low, high, row, rows)
                paint = _row_colour(colour, row)
                for start, end in _tiled_stretches(row, length, over):
                    extrude(section, start, end, paint, 0.012)
                    extrude([(span - a, up) for a, up in section], start, end, paint, 0.012)
        ends = [point(at, span / 2, height + TILE_THICKNESS) for at in (-over - 0.01, length + over + 0.01)]
        tube(*ends, 0.045, darker(colour, 0.85))

    def hip_roof(self, height, colour, rows=5):
        """Four slopes that rise in steps of tiles."""
        def outline(share, lift):
            inset = (min(self.width, self.depth) / 2 + 0.07) * share - 0.08
            return rectangle(self.x + inset, self.y + inset, self.top + share * height + lift,
                             self.width - 2 * inset, self.depth - 2 * inset)

        for row in range(rows):
            rings = [outline(row / rows, 0), outline((row + 1) / rows, TILE_THICKNESS)]
            loft(rings, _row_colour(colour, row), 0.012)

    def flat_roof(self, colour, parapet=TRIM):
        self.band(self.top - 0.05, 0.1, parapet, out=0.05)
        box((self.x, self.y, self.top + 0.03), (self.width, self.depth, 0.04), colour)
        for y in (self.y - 0.06, self.y + self.depth - 0.02):
            box((self.x - 0.06, y, self.top + 0.04), (self.width + 0.12, 0.08, 0.14), parapet)
        for x in (self.x - 0.055, self.x + self.width - 0.02):
            box((x, self.y, self.top + 0.04), (0.075, self.depth, 0.135), parapet)


def _row_colour(colour, row):
    return colour if row % 2 else darker(colour, 0.93)


def _tiled_stretches(row, length, over):
    """From where to where a row of tiles runs. A ruin's roof has a ragged hole."""
    hole = {1: (0.3, 0.5), 2: (0.22, 0.62), 3: (0.4, 0.56)}.get(row) if is_neglected() else None
    return [(-over, length * hole[0]), (length * hole[1], length + over)] if hole else [(-over, length + over)]


def _tile_section(low, high, row, rows):
    """The cut through one row of tiles, whose lower edge rests on the row below."""
    up = Vector((0, TILE_THICKNESS))
    lower = low.lerp(high, row / rows) + up * 0.8
    upper = low.lerp(high, min(1, (row + 1.25) / rows)) + up * 0.35
    return [lower, upper, upper + up, lower + up]


def plot(width, depth, colour=STONE):
    """The paving or lawn that a building stands on."""
    height = 0.06 if colour == STONE else 0.03
    box((0.08, 0.08, 0), (width - 0.16, depth - 0.16, height), colour, 0.03)


def smoke_from(x, y, z):
    """Notes a place for the smoke that the game adds."""
    scene = bpy.context.scene
    scene["chimneys"] = [*map(tuple, scene.get("chimneys", [])), (float(x), float(y), float(z))]


def chimney(x, y, z, height=0.5, colour="#c9715a"):
    smoke_from(x + 0.07, y + 0.07, z + height)
    box((x, y, z), (0.14, 0.14, height), colour)
    box((x - 0.02, y - 0.02, z + height - 0.05), (0.18, 0.18, 0.06), darker(colour, 0.8))


def signboard(x, y, z, colour, radius=0.3, post=0.55):
    """A blank round board that looks to the front. Packing lays the icon of a trade on it."""
    box((x - 0.03, y + 0.04, z - post), (0.06, 0.05, post), "#8a5a3c")
    tube((x, y + 0.11, z), (x, y + 0.03, z), radius + 0.035, colour)
    tube((x, y + 0.05, z), (x, y, z), radius, TRIM)
    bpy.context.scene["signboard"] = (x, y, z, radius)
