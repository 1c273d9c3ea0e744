"""The atlases of the places that windows show, one for each folder of rendered/stages.

A picture's row in rendered/stages.json may ask for a finish, all measured in canvas units:
"sky" puts the sky behind it (true, or its colours above and below), "haze" (0 to 1) and "blur" move it into the
distance, "corner" rounds it, "shadow" (left, right) lays a shadow on the ground, "drop" one of that depth on the wall
behind it, "border" slices it, and "unit" is the size of one unit of its sprite, for a picture that lies in the world
and not on the canvas.
"""
import functools
import json

from PIL import Image, ImageChops, ImageDraw, ImageFilter, ImageOps

from .sprite import RENDERED, Sprite

SKY = ("#6cc3f2", "#e2f6ff")
HAZE = "#fff6e2"
SHADOW = "#263e3a"
SHADOW_DEPTH = 16


def _before_sky(picture, colours):
    sky = ImageOps.colorize(Image.linear_gradient("L"), *colours, whitepoint=130).resize(picture.size)
    return Image.alpha_composite(sky.convert("RGBA"), picture)


def _rounded(picture, radius):
    mask = Image.new("L", (picture.width * 2, picture.height * 2))
    ImageDraw.Draw(mask).rounded_rectangle((0, 0, mask.width - 1, mask.height - 1), radius * 2, fill=255)
    picture.putalpha(ImageChops.multiply(picture.getchannel("A"), mask.reduce(2)))
    return picture


def _on_shadow(picture, pivot, span, density):
    """Returns the larger picture and its pivot."""
    depth = round(SHADOW_DEPTH * density)
    picture = ImageOps.expand(picture, 2 * depth)
    x, y = (at + 2 * depth for at in pivot)
    opacity = Image.new("L", picture.size)
    ImageDraw.Draw(opacity).rounded_rectangle((x + span[0] * density, y - depth / 2, x + span[1] * density, y + depth * 0.9), depth, fill=80)
    ground = Image.new("RGBA", picture.size, SHADOW)
    ground.putalpha(opacity.filter(ImageFilter.GaussianBlur(depth / 4)))
    return Image.alpha_composite(ground, picture), (x, y)


def _before_wall(picture, pivot, depth):
    """Returns the larger picture and its pivot. The light comes from the upper left."""
    picture = ImageOps.expand(picture, 2 * depth)
    shadow = Image.new("RGBA", picture.size, SHADOW)
    opacity = ImageChops.offset(picture.getchannel("A"), depth, depth).filter(ImageFilter.GaussianBlur(depth * 0.6))
    shadow.putalpha(opacity.point(lambda value: value * 0.3))
    return Image.alpha_composite(shadow, picture), [at + 2 * depth for at in pivot]


def _sprite(name, row):
    picture = Image.open(RENDERED / "stages" / f"{name}.webp").convert("RGBA")
    density, pivot = row["density"], row.get("pivot")
    if row.get("sky"):
        picture = _before_sky(picture, SKY if row["sky"] is True else row["sky"])
    if "haze" in row:
        picture = Image.blend(picture, Image.new("RGBA", picture.size, HAZE), row["haze"])
    if "blur" in row:
        picture = picture.filter(ImageFilter.GaussianBlur(row["blur"] * density))
    if "corner" in row:
        picture = _rounded(picture, row["corner"] * density)
    if "shadow" in row:
        picture, pivot = _on_shadow(picture, pivot, row["shadow"], density)
        return Sprite(picture, density, pivot).trimmed()
    if "drop" in row:
        picture, pivot = _before_wall(picture, pivot, round(row["drop"] * density))
        return Sprite(picture, density, pivot).trimmed()
    border = [round(side * density) for side in row.get("border", ())]
    return Sprite(picture, density * row.get("unit", 1), pivot, border)


def atlases():
    found = {}
    for name, row in json.loads((RENDERED / "stages.json").read_text()).items():
        atlas, sprite = name.split("/")
        found.setdefault(atlas, {})[sprite] = functools.partial(_sprite, name, row)
    return {atlas: recipes.copy for atlas, recipes in found.items()}
