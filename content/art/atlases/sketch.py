"""A thin layer over cairo for pictures that are drawn in code. y runs downwards.

A shape is a function that traces a path. A paint is "#rrggbb", "#rrggbbaa" or a gradient.
"""
import contextlib
import math

import cairo
from PIL import Image


def rgba(colour):
    digits = (colour[1:] + "ff")[:8]
    return tuple(value / 255 for value in bytes.fromhex(digits))


def mix(first, second, share):
    """The colour `share` of the way from the first to the second."""
    channels = (a + (b - a) * share for a, b in zip(rgba(first), rgba(second)))
    return "#" + bytes(round(value * 255) for value in channels).hex()


def _with_stops(gradient, colours):
    for i, colour in enumerate(colours):
        gradient.add_color_stop_rgba(i / (len(colours) - 1), *rgba(colour))
    return gradient


def downwards(top, bottom, *colours):
    return _with_stops(cairo.LinearGradient(0, top, 0, bottom), colours)


def outwards(x, y, radius, *colours):
    return _with_stops(cairo.RadialGradient(x, y, 0, x, y, radius), colours)


def rounded(x, y, width, height, radius):
    radius = min(radius, width / 2, height / 2)
    left, top, right, bottom = x + radius, y + radius, x + width - radius, y + height - radius

    def trace(pen):
        for quarter, centre in enumerate(((right, bottom), (left, bottom), (left, top), (right, top))):
            pen.arc(*centre, radius, quarter * math.pi / 2, (quarter + 1) * math.pi / 2)
        pen.close_path()
    return trace


def oval(x, y, radius, vertical_radius=None):
    def trace(pen):
        pen.save()
        pen.translate(x, y)
        pen.scale(radius, vertical_radius or radius)
        pen.arc(0, 0, 1, 0, math.tau)
        pen.restore()
    return trace


def path(text):
    """A shape in the notation of SVG, with its absolute commands M, L, C and Z."""
    def trace(pen):
        commands = {"M": pen.move_to, "L": pen.line_to, "C": pen.curve_to, "Z": pen.close_path}
        starts = [i for i, letter in enumerate(text) if letter in commands]
        for start, end in zip(starts, starts[1:] + [None]):
            commands[text[start]](*map(float, text[start + 1:end].replace(",", " ").split()))
    return trace


class Sketch:
    """A clear sheet, measured in units of `density` pixels."""

    def __init__(self, width, height, density=1):
        self._surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, round(width * density), round(height * density))
        self.pen = cairo.Context(self._surface)
        self.pen.scale(density, density)
        self.pen.set_line_join(cairo.LINE_JOIN_ROUND)

    def fill(self, shape, paint):
        self._prepare(shape, paint)
        self.pen.fill()

    def stroke(self, shape, paint, width, dashes=(), dash_start=0):
        self._prepare(shape, paint)
        self.pen.set_line_width(width)
        self.pen.set_line_cap(cairo.LINE_CAP_BUTT if dashes else cairo.LINE_CAP_ROUND)
        self.pen.set_dash(dashes, dash_start)
        self.pen.stroke()

    @contextlib.contextmanager
    def inside(self, shape):
        """Limits what is drawn meanwhile to a shape."""
        self.pen.save()
        shape(self.pen)
        self.pen.clip()
        yield
        self.pen.restore()

    @contextlib.contextmanager
    def transformed(self, *matrix):
        """Draws meanwhile through the matrix xx, yx, xy, yy, x0, y0."""
        self.pen.save()
        self.pen.transform(cairo.Matrix(*matrix))
        yield
        self.pen.restore()

    def picture(self):
        size = (self._surface.get_width(), self._surface.get_height())
        return Image.frombytes("RGBA", size, bytes(self._surface.get_data()), "raw", "BGRa")

    def _prepare(self, shape, paint):
        shape(self.pen)
        self.pen.set_source(cairo.SolidPattern(*rgba(paint)) if isinstance(paint, str) else paint)
