"""The atlas "sky": clouds, and the three ranges of hills behind the map."""
import functools
import math
import random

from PIL import Image, ImageChops, ImageFilter

from .sketch import Sketch, downwards, mix, outwards, oval, path, rounded
from .sprite import Sprite

DENSITY = 40
RANGE_WIDTH = 1600


def _cloud_picture(number):
    chance = random.Random(number)
    width, base = 360, 140
    sketch = Sketch(width, 180)
    count = 5 + number % 3
    puffs = []
    for i in range(count):
        share = (i + 0.5) / count
        radius = 22 + 36 * math.sin(math.pi * share) * chance.uniform(0.65, 1.05)
        puffs.append((30 + share * (width - 60), base - radius * 0.75, radius))
    sketch.fill(rounded(40, base - 30, width - 80, 44, 22), downwards(base - 30, base + 14, "#ffffff", "#d9e6f7"))
    for x, y, radius in sorted(puffs, key=lambda puff: -puff[2]):
        light = outwards(x - radius * 0.25, y - radius * 0.45, radius * 1.6, "#ffffff", "#ffffff", "#d9e6f7")
        sketch.fill(oval(x, y, radius), light)
    picture = sketch.picture()
    # It dissolves downwards, so that no edge lies across what is behind it.
    thinning = Image.linear_gradient("L").resize((picture.width, 70)).point(lambda depth: round(255 * (1 - (depth / 255) ** 3)))
    opacity = Image.new("L", picture.size, 255)
    opacity.paste(thinning, (0, base + 14 - 70))
    picture.putalpha(ImageChops.multiply(picture.getchannel("A"), opacity))
    return picture.convert("RGBa").filter(ImageFilter.GaussianBlur(2.5)).convert("RGBA")


def _cloud(number):
    return Sprite(_cloud_picture(number), DENSITY * 1.5)


def _cloud_shadow(number):
    opacity = _cloud_picture(number).getchannel("A").resize((90, 45)).filter(ImageFilter.GaussianBlur(2.5))
    picture = Image.new("RGBA", opacity.size, "#263e3a")
    picture.putalpha(opacity.point(lambda value: value * 0.2))
    return Sprite(picture, DENSITY * 1.5 / 4)


def _range(height, count, seed, draw):
    """Pivot at the middle of the lower edge. Both ends match, so that copies can stand side by side."""
    sketch = Sketch(RANGE_WIDTH, height)
    chance = random.Random(seed)
    summits = [((i + chance.uniform(-0.25, 0.25)) * RANGE_WIDTH / count, chance.uniform(0.06, 0.45) * height, i)
               for i in range(count)]
    for x, top, number in sorted(summits, key=lambda summit: summit[1]):
        for lap in (-RANGE_WIDTH, 0, RANGE_WIDTH):
            with sketch.transformed(1, 0, 0, 1, x + lap, 0):
                draw(sketch, top, height, RANGE_WIDTH / count, random.Random(number + seed))
    return Sprite(sketch.picture(), DENSITY, (RANGE_WIDTH / 2, height))


def _mountain(sketch, top, foot, spacing, chance):
    half = spacing * 1.35
    outline = path(f"M {-half} {foot} C {-half * 0.5} {foot * 0.75} -50 {top + 30} -14 {top + 4} "
                   f"C -6 {top - 2} 6 {top - 2} 14 {top + 4} C 50 {top + 30} {half * 0.5} {foot * 0.75} {half} {foot} Z")
    sketch.fill(outline, downwards(top, foot, "#9db4dc", "#b9dce4"))
    with sketch.inside(outline):
        snow = top + (foot - top) * chance.uniform(0.2, 0.27)
        teeth = " ".join(f"L {x} {snow + (16 if i % 2 else -4)}" for i, x in enumerate(range(-150, 151, 25)))
        sketch.fill(path(f"M -150 0 {teeth} L 150 0 Z"), "#fbfdff")
        shade = path(f"M 2 {top - 2} L 22 {top + 70} L -4 {top + 120} L 50 {foot} L {half} {foot} L {half} 0 Z")
        sketch.fill(shade, downwards(top, foot, "#5f72b855", "#5f72b808"))


def _hill(light, dark, tree_size, sketch, top, foot, spacing, chance):
    half = spacing * 1.25
    outline = path(f"M {-half} {foot} C {-half * 0.55} {foot * 0.8} {-half * 0.4} {top} 0 {top} "
                   f"C {half * 0.4} {top} {half * 0.55} {foot * 0.8} {half} {foot} Z")
    sketch.fill(outline, downwards(top, foot, light, dark))
    trees = [(chance.uniform(-0.3, 0.3) * half, top + chance.uniform(0.3, 0.75) * (foot - top)) for _ in range(9)]
    for x, y in sorted(trees, key=lambda tree: tree[1]):
        for tier in range(2):
            reach, low = tree_size * (0.42 - tier * 0.1), y - tier * tree_size * 0.36
            crown = path(f"M {x - reach} {low} L {x} {low - tree_size * 0.7} L {x + reach} {low} Z")
            sketch.fill(crown, mix(dark, "#2f8a55", 0.7 - tier * 0.15))


def _backdrop():
    sketch = Sketch(8, 256)
    sketch.fill(rounded(0, 0, 8, 256, 0), downwards(0, 256, "#7cc8f0", "#b4e2f7", "#eaf7f4"))
    return Sprite(sketch.picture(), DENSITY, (4, 256))


def _foot():
    """Hangs from the lower edge of the nearest hills, and blends them into the ground."""
    sketch = Sketch(8, 80)
    sketch.fill(rounded(0, 0, 8, 80, 0), downwards(0, 80, "#a3d463", "#a3d463c0", "#a3d46340", "#a3d46300"))
    return Sprite(sketch.picture(), DENSITY, (4, 0))


def recipes():
    made = {
        "backdrop": _backdrop,
        "hills_foot": _foot,
        "hills_far": lambda: _range(300, 7, 1, _mountain),
        "hills_middle": lambda: _range(170, 6, 2, functools.partial(_hill, "#93d0a0", "#7fc08c", 18)),
        "hills_near": lambda: _range(130, 5, 3, functools.partial(_hill, "#bfe27a", "#a3d463", 28)),
    }
    for number in range(4):
        made[f"cloud_{number}"] = functools.partial(_cloud, number)
        made[f"cloud_{number}_shadow"] = functools.partial(_cloud_shadow, number)
    return made
