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


MODELS = {}
GOODS = {}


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
