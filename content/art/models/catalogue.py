# SPDX-License-Identifier: MIT (see LICENSE in this folder)
"""The list of all that can be rendered. Recipes enter themselves with the decorators here."""
import dataclasses
import functools
from typing import Callable


@dataclasses.dataclass
class Model:
    build: Callable
    width: int
    depth: int
    has_shadow: bool = True
    lies_along_y: bool = False


@dataclasses.dataclass
class Stage:
    build: Callable
    size: tuple
    elevation: float
    density: float
    finish: dict
    mood: str


MODELS = {}
GOODS = {}
STAGES = {}


def model(width, depth, lies_along_y=False, **variants):
    """Enters a map sprite that covers width (x) by depth (y) tiles from the origin.

    It is named as its function, or once for each variant: NAME=(arguments of the function).
    On the map its width lies along X, unless told.
    """
    def enter(recipe):
        for name, arguments in (variants or {recipe.__name__: ()}).items():
            MODELS[name] = Model(functools.partial(recipe, *arguments), width, depth, lies_along_y=lies_along_y)
        return recipe
    return enter


def figure(**variants):
    """Enters small sprites that move about, named as in `model`. They are built at the origin, and share one shadow."""
    def enter(recipe):
        for name, arguments in variants.items():
            MODELS[name] = Model(functools.partial(recipe, *arguments), 0, 0, has_shadow=False)
        return recipe
    return enter


def good(**variants):
    """Enters an icon, named as in `model`. It may have any size: the camera frames it."""
    def enter(recipe):
        for name, arguments in (variants or {recipe.__name__: ()}).items():
            GOODS[name] = functools.partial(recipe, *arguments)
        return recipe
    return enter


def staged(atlas, size=None, elevation=18, density=2, finish=None, mood="day", **variants):
    """Enters a picture for a window as ATLAS/NAME, named as in `model`. It is seen from the front: x runs to the right.

    A length is 100 units of the canvas, a unit has `density` pixels, and the origin is the pivot. With a `size` in
    units the picture is that much around the origin; without one it holds all that was built.
    `finish` tells the packer what to add: see `atlases/stages.py`. The `mood` is the light: "day" or "evening".
    """
    def enter(recipe):
        for name, arguments in (variants or {recipe.__name__: ()}).items():
            STAGES[f"{atlas}/{name}"] = Stage(functools.partial(recipe, *arguments), size, elevation, density, finish or {}, mood)
        return recipe
    return enter
