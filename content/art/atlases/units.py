"""The atlases "units", "crops" and "life": what stands and moves on the map, from the pictures in rendered/map."""
import functools
import json
import math

from PIL import Image

from . import icons
from .sketch import Sketch, outwards, oval
from .sprite import INTERFACE_DENSITY, MAP_DENSITY, RENDERED, Sprite, read_table

SHADOW_COLOUR = "#263e3a"
SHADOW_DENSITY = MAP_DENSITY // 2


@functools.cache
def _models():
    return json.loads((RENDERED / "map.json").read_text())


def _unknown_models(names):
    return [f'unknown model "{name}"' for name in names if name not in _models()]


def faults_of_look(name, model=None, *icons_on_it):
    model = model or name
    unknown = [*_unknown_models([model]), *icons.faults_of(*icons_on_it)]
    if icons_on_it and not unknown and "signboard" not in _models()[model]:
        return [f'the model "{model}" has no signboard for an icon']
    return unknown


@functools.cache
def _looks():
    """For each name in units.txt its model and, at will, the icon on the model's signboard."""
    return {name: look or [name] for name, *look in read_table("units.txt", faults_of_look)}


@functools.cache
def unit_models():
    """The facts of rendered/map.json for each name in units.txt."""
    return {name: _models()[look[0]] for name, look in _looks().items()}


@functools.cache
def _files():
    return {path.stem: path for path in (RENDERED / "map").rglob("*.webp")}


def _paint_signboard(picture, model, icon):
    """Lays an icon on the model's round board, slanted as its wall is."""
    right, down, radius = model["signboard"]
    x, y = model["ground"][0] + right, model["ground"][1] + down
    size = round(radius * 1.62)
    # Oblong models are rendered mirrored: their front looks to the right.
    slope = -0.5 if model["footprint"][0] > model["footprint"][1] else 0.5
    # The picture's pixels to the icon's: a wall is seen 45 degrees from the side and 30 from above.
    across, upright = math.sqrt(2), 1 / math.cos(math.radians(30))
    to_icon = (across, 0, size / 2 - across * x,
               -slope * upright, upright, size / 2 + upright * (slope * x - y))
    picture.alpha_composite(icons.load(icon, size).transform(picture.size, Image.AFFINE, to_icon, Image.BICUBIC))


@functools.cache
def _body(name, icon=None):
    model = _models()[name]
    picture = Image.open(_files()[name]).convert("RGBA")
    if icon:
        _paint_signboard(picture, model, icon)
    return Sprite(picture, MAP_DENSITY, model["ground"], footprint=model["footprint"]).trimmed()


@functools.cache
def _shadow(name):
    opacity = Image.open(_files()[f"{name}_shadow"]).convert("L")
    picture = Image.new("RGBA", opacity.size, SHADOW_COLOUR)
    picture.putalpha(opacity)
    return Sprite(picture, SHADOW_DENSITY, _models()[name]["shadowGround"]).trimmed()


@functools.cache
def _card(name):
    """The picture of a small model that was rendered larger, for cards; or none."""
    path = _files().get(f"{name}_card")
    if not path:
        return None
    picture = Image.open(path).convert("RGBA")
    return picture.crop(picture.getbbox())


def _preview(*look):
    """As large in a window as on the map, but sharper where there is a picture for cards."""
    body = _body(*look).picture
    card = _card(look[0])
    return Sprite(card, INTERFACE_DENSITY * card.width / body.width) if card else Sprite(body)


def unit_recipes():
    recipes = {}
    for name, look in _looks().items():
        recipes[name] = functools.partial(_body, *look)
        recipes[f"{name}_shadow"] = functools.partial(_shadow, look[0])
        recipes[f"{name}_preview"] = functools.partial(_preview, *look)
    return recipes


def crop_recipes():
    recipes = {"field": functools.partial(_body, "field")}
    for crop, *stages in read_table("crops.txt", lambda _, *stages: _unknown_models(stages)):
        for number, model in enumerate(stages, start=1):
            recipes[f"{crop}_st{number}"] = functools.partial(_body, model)
    return recipes


def _round_shadow():
    sketch = Sketch(48, 24)
    with sketch.transformed(1, 0, 0, 0.5, 0, 0):
        sketch.fill(oval(24, 24, 24), outwards(24, 24, 24, *(SHADOW_COLOUR + alpha for alpha in ("60", "48", "00"))))
    return Sprite(sketch.picture(), MAP_DENSITY)


def life_recipes():
    """The figures, which are the models without a footprint, and the one shadow that they share."""
    figures = [name for name, model in _models().items() if model["footprint"] == [0, 0]]
    return {name: functools.partial(_body, name) for name in figures} | {"shadow": _round_shadow}
