"""The atlas "tiles": the ground as diamonds of one cell, and decals that hide its regularity."""
import functools
import itertools
import math
import random

from PIL import Image, ImageColor

from . import bridges, moving
from .sketch import Sketch, downwards, mix, outwards, oval, path, rounded
from .sprite import MAP_DENSITY, PIXELS_PER_TILE, Sprite

# Each tile reaches some pixels into its neighbours, so that no water shows between them at any zoom.
OVERLAP = 4
WIDTH = PIXELS_PER_TILE + 16
HEIGHT = WIDTH // 2
# From a cell's X and Y, each -0.5 to 0.5, to pixels.
CELL_TO_PIXELS = (PIXELS_PER_TILE / 2, -PIXELS_PER_TILE / 4, -PIXELS_PER_TILE / 2, -PIXELS_PER_TILE / 4,
                  WIDTH / 2, HEIGHT / 2)

GRASS = "#a3d463"
MEADOW = "#b2dc6c"
WOODLAND = "#90c85a"
SAND = "#f3dfa6"
WATER = "#56bfe0"
# The colour at each depth, from dry land (0) to open water (1).
BEACH = ((0, GRASS), (0.05, GRASS), (0.12, "#92ca55"), (0.14, SAND), (0.27, SAND), (0.3, "#fbeec4"),
         (0.42, "#fbeec4"), (0.45, "#e2faf6"), (0.53, "#c9f3f2"), (0.58, "#7fd8ea"), (0.8, "#6bcee6"),
         (1, WATER + "00"))
# Bit of a road's mask, and the direction of that neighbour.
ROAD_SIDES = {1: (1, 0), 2: (0, 1), 4: (-1, 0), 8: (0, -1)}
ROAD_LAYERS = (("#8fbf56", 0.98), ("#efe0c0", 0.94), ("#d8c6a2", 0.81), ("#c3b8a8", 0.76), ("#cbc1b2", 0.68))
DIRT_LAYERS = (("#92ca55", 0.8), ("#d9b578", 0.72), ("#e6c68c", 0.64), ("#ecd09b", 0.4))


@functools.cache
def _outside(overlap):
    """A mask of the pixels around the diamond."""
    mask = Image.new("1", (WIDTH, HEIGHT))
    reach = PIXELS_PER_TILE / 4 + overlap
    mask.putdata([abs(x + 0.5 - WIDTH / 2) / 2 + abs(y + 0.5 - HEIGHT / 2) > reach
                  for y in range(HEIGHT) for x in range(WIDTH)])
    return mask


def _tile(picture, overlap=OVERLAP):
    picture.paste((0, 0, 0, 0), mask=_outside(overlap))
    return Sprite(picture, MAP_DENSITY)


def _ground(colour):
    sketch = Sketch(WIDTH, HEIGHT)
    sketch.fill(oval(0, 0, 2 * WIDTH), colour)
    return sketch


def _scatter(chance, count):
    """Pixels that lie well inside the diamond."""
    for _ in range(count):
        x, y = chance.uniform(-0.36, 0.36), chance.uniform(-0.36, 0.36)
        yield WIDTH / 2 + (x - y) * PIXELS_PER_TILE / 2, HEIGHT / 2 - (x + y) * PIXELS_PER_TILE / 4


def grass(colour, variant, flowers):
    sketch = _ground(colour)
    chance = random.Random(f"{colour} {variant}")
    for x, y in _scatter(chance, 4 + variant % 2):
        blades = " ".join(f"M{x + lean / 2} {y} L{x + lean} {y - 5 + abs(lean) / 2}" for lean in (-3, 0, 3))
        sketch.stroke(path(blades), chance.choice(("#7fba45a0", "#c9ea86a0")), 1.5)
    for x, y in _scatter(chance, flowers):
        sketch.fill(oval(x, y, 2.2, 1.9), chance.choice(("#ffffff", "#ffd95e", "#ff9dbb")))
    return _tile(sketch.picture())


def sand():
    sketch = _ground(SAND)
    for i, (x, y) in enumerate(_scatter(random.Random(1), 12)):
        sketch.fill(oval(x, y, 1.8, 1), "#e6cd8e" if i % 2 else "#fbeec4")
    return _tile(sketch.picture())


def sidewalk(neighbours):
    """Slabs that reach to each neighbour of their kind, and end in a kerb elsewhere."""
    def pavement(inset):
        east, north, west, south = (0.8 if neighbours & bit else 0.5 - inset for bit in ROAD_SIDES)
        return rounded(-west, -south, west + east, south + north, 0.16 - inset)

    sketch = Sketch(WIDTH, HEIGHT)
    with sketch.transformed(*CELL_TO_PIXELS):
        sketch.fill(pavement(0.02), "#d3bf98")
        with sketch.inside(pavement(0.06)):
            sketch.fill(oval(0, 0, 2), "#dccba8")
            for column, row in itertools.product(range(-1, 4), repeat=2):
                slab = rounded(column / 3 - 0.488, row / 3 - 0.488, 0.31, 0.31, 0.04)
                sketch.fill(slab, "#efe0c0" if (column % 3 + row % 3) % 2 else "#f3e7cc")
    return _tile(sketch.picture())


@functools.cache
def _beach_colours():
    colours = []
    for step in range(256):
        depth = step / 255
        (low, first), (high, second) = next(pair for pair in zip(BEACH, BEACH[1:]) if depth <= pair[1][0])
        colours.append(ImageColor.getrgb(mix(first, second, (depth - low) / (high - low))))
    return colours


def _eased(share):
    share = min(1, max(0, share))
    return (1 - math.cos(share * math.pi)) / 2


@functools.cache
def _between(corners):
    """For each pixel, from 0 to 255, how near it is to the named corners.

    The value glides between the corners, so any two tiles that agree on two corners join smoothly.
    """
    bottom, right, top, left = (bool(corners & bit) for bit in (1, 2, 4, 8))

    def share_at(column, row):
        across = (column + 0.5 - WIDTH / 2) / PIXELS_PER_TILE
        up = (HEIGHT / 2 - row - 0.5) / PIXELS_PER_TILE * 2
        x, y = _eased(0.5 + up + across), _eased(0.5 + up - across)
        return (bottom * (1 - x) + right * x) * (1 - y) + (left * (1 - x) + top * x) * y

    shares = Image.new("L", (WIDTH, HEIGHT))
    shares.putdata([round(share_at(column, row) * 255) for row in range(HEIGHT) for column in range(WIDTH)])
    return shares


def shore(wet_corners):
    picture = Image.new("RGBA", (WIDTH, HEIGHT))
    picture.putdata([_beach_colours()[depth] for depth in _between(wet_corners).getdata()])
    return _tile(picture)


def edge(whole, corners, begins, ends):
    """A terrain that lies only at some corners. Towards them it fades in between two shares of the way."""
    picture = whole().picture
    picture.putalpha(_between(corners).point(lambda share: 255 * _eased((share / 255 - begins) / (ends - begins))))
    # What can be seen through would show twice where tiles overlap.
    return _tile(picture, overlap=0.25)


def _lane(start, end):
    """From the middle of one side of the cell to the middle of another: straight or a quarter circle."""
    (x0, y0), (x1, y1) = start, end
    bend = 0.224
    return f"L{x0 / 2} {y0 / 2} C{x0 * bend} {y0 * bend} {x1 * bend} {y1 * bend} {x1 / 2} {y1 / 2}"


def _sides(neighbours):
    return [side for bit, side in ROAD_SIDES.items() if neighbours & bit]


def _course(sides):
    pairs = itertools.combinations(sides, 2)
    lanes = [f"M{a[0]} {a[1]} {_lane(a, b)} L{b[0]} {b[1]}" for a, b in pairs]
    dead_end = [f"M{x} {y} L0 0" for x, y in sides or [(0, 0)]]
    return path(" ".join(lanes or dead_end))


def dirt_road(neighbours):
    sketch = Sketch(WIDTH, HEIGHT)
    with sketch.transformed(*CELL_TO_PIXELS):
        for colour, width in DIRT_LAYERS:
            sketch.stroke(_course(_sides(neighbours)), colour, width)
    return _tile(sketch.picture())


def road(neighbours):
    sides = _sides(neighbours)
    course = _course(sides)
    sketch = Sketch(WIDTH, HEIGHT)
    with sketch.transformed(*CELL_TO_PIXELS):
        for colour, width in ROAD_LAYERS:
            sketch.stroke(course, colour, width)
        if len(sides) > 2:
            _zebra_crossings(sketch, sides)
        elif sides:
            # Two dashes to a cell, with half a gap at each end; the way round a bend is shorter.
            bends = len(sides) == 2 and neighbours not in (5, 10)
            step = math.pi / 16 if bends else 0.25
            sketch.stroke(course, "#fff8e6", 0.045, (step, step), (1.5 * step - 0.5) % (2 * step))
    return _tile(sketch.picture())


def _zebra_crossings(sketch, sides):
    for x, y in sides:
        across = path(f"M{0.4 * x - 0.28 * y} {0.4 * y - 0.28 * x} L{0.4 * x + 0.28 * y} {0.4 * y + 0.28 * x}")
        sketch.stroke(across, "#f6efdf", 0.15, (0.062, 0.062))


def patch(colour):
    """A soft blot three cells wide; so blurred that few pixels do."""
    sketch = Sketch(120, 60)
    with sketch.transformed(1, 0, 0, 0.5, 60, 30):
        sketch.fill(oval(0, 0, 60), outwards(0, 0, 59, *(colour + alpha for alpha in ("70", "58", "20", "00"))))
    return Sprite(sketch.picture(), MAP_DENSITY / 4)


def glint(strokes):
    sketch = Sketch(64, 32)
    sketch.stroke(path(strokes), "#ffffff90", 2.2)
    return Sprite(sketch.picture(), MAP_DENSITY)


def lilies():
    sketch = Sketch(96, 48)
    for x, y, radius in ((24, 28, 13), (52, 16, 10), (68, 32, 12)):
        sketch.fill(oval(x, y + 2, radius, radius / 2), "#2f8fb060")
        sketch.fill(oval(x, y, radius, radius / 2), downwards(y - 6, y + 6, "#8ed660", "#5cb04a"))
        sketch.stroke(path(f"M{x} {y} L{x + radius * 0.7} {y + radius * 0.35}"), WATER, 1.6)
    for x, y in ((-3.5, 0), (3.5, 0), (-1.5, -3), (1.5, -3), (0, 1.5)):
        sketch.fill(oval(23 + x, 24 + y, 2.8, 2.6), "#ffc4dc")
    sketch.fill(oval(23, 23, 1.8), "#ffd95e")
    return Sprite(sketch.picture(), MAP_DENSITY)


def cell_marker():
    """White, to be tinted: shows a cell while something is being placed."""
    sketch = Sketch(WIDTH, HEIGHT)
    square = path("M-0.45 -0.45 L0.45 -0.45 L0.45 0.45 L-0.45 0.45 Z")
    with sketch.transformed(*CELL_TO_PIXELS):
        sketch.fill(square, "#ffffff90")
        sketch.stroke(square, "#ffffff", 0.05)
    return Sprite(sketch.picture(), MAP_DENSITY)


def _edges(name, whole, begins, ends):
    return {f"{name}_edge_{corners}": functools.partial(edge, whole, corners, begins, ends) for corners in range(1, 15)}


def recipes():
    bind = functools.partial
    return {
        **{f"grass_{variant}": bind(grass, GRASS, variant, max(0, variant - 3)) for variant in range(6)},
        **{f"meadow_{variant}": bind(grass, MEADOW, variant, 3 + 2 * variant) for variant in range(4)},
        **{f"woodland_{variant}": bind(grass, WOODLAND, variant, 0) for variant in range(4)},
        "sand": sand,
        **_edges("meadow", bind(grass, MEADOW, 4, 4), 0.1, 0.9),
        **_edges("woodland", bind(grass, WOODLAND, 4, 0), 0.1, 0.9),
        **_edges("sand", sand, 0.54, 0.6),
        **{f"shore_{corners}": bind(shore, corners) for corners in range(1, 15)},
        **{f"road_{neighbours}": bind(road, neighbours) for neighbours in range(16)},
        **{f"dirt_road_{neighbours}": bind(dirt_road, neighbours) for neighbours in range(16)},
        **{f"sidewalk_{neighbours}": bind(sidewalk, neighbours) for neighbours in range(16)},
        **bridges.recipes(),
        "cell": cell_marker,
        **moving.map_recipes(),
        "patch_deep": bind(patch, "#3aa2d4"),
        "lilies": lilies,
        "glint_0": bind(glint, "M12 26 L48 8"),
        "glint_1": bind(glint, "M6 22 L30 10 M30 24 L56 11"),
        "glint_2": bind(glint, "M10 16 C16 20 22 20 28 15 C34 20 42 20 48 15"),
    }
