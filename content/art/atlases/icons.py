"""The atlases "items" and "ui_icons": pictures from the icon package, our own rendered goods, and chests."""
import functools

from PIL import Image

from . import chests
from .sprite import NODE_MODULES, RENDERED, Sprite, read_table

PACKAGE = NODE_MODULES / "@lobehub/fluent-emoji-3d/assets"
SIZE = 144
BADGE_SIZE = 80


@functools.cache
def _package_files():
    return dict(read_table("icons.txt"))


def load(name, size):
    """An icon by its name in rendered/goods or else in icons.txt."""
    file = RENDERED / "goods" / f"{name}.webp"
    if not file.exists():
        file = PACKAGE / f"{_package_files()[name]}.webp"
    return Image.open(file).convert("RGBA").resize((size, size), Image.LANCZOS)


@functools.cache
def _sprite(icon, badge=None):
    picture = load(icon, SIZE)
    if badge:
        picture.alpha_composite(load(badge, BADGE_SIZE), (SIZE - BADGE_SIZE, SIZE - BADGE_SIZE))
    return Sprite(picture)


def _recipes(table):
    return {name: functools.partial(_sprite, *(icons or [name])) for name, *icons in read_table(table)}


def item_recipes():
    return {**_recipes("items.txt"), **chests.icon_recipes()}


def _cart():
    """The ox cart of the trading post's windows, which is too long for a square icon."""
    picture = Image.open(RENDERED / "stages" / "trading_post" / "cart_empty_1.webp").convert("RGBA")
    return Sprite(picture.crop(picture.getbbox()))


def interface_recipes():
    return {**_recipes("ui_icons.txt"), "caravans_unload_ach": _cart}
