"""The atlases "items" and "ui_icons": pictures from the icon package, our own rendered goods, and chests."""
import functools

from PIL import Image

from . import chests
from .sprite import NODE_MODULES, RENDERED, Sprite, read_table

PACKAGE = NODE_MODULES / "@lobehub/fluent-emoji-3d/assets"
SIZE = 144
BADGE_SIZE = 80


def _faults_of_name(_, picture):
    is_known = not PACKAGE.exists() or (PACKAGE / f"{picture}.webp").exists()
    return [] if is_known else [f'the icon package has no picture "{picture}"']


@functools.cache
def _package_files():
    return {name: PACKAGE / f"{picture}.webp" for name, picture in read_table("icons.txt", _faults_of_name)}


def _file(name):
    """An icon by its name in rendered/goods or else in icons.txt; none for a name that is in neither."""
    own = RENDERED / "goods" / f"{name}.webp"
    return own if own.exists() else _package_files().get(name)


def faults_of(*names):
    return [f'unknown icon "{name}"' for name in names if not _file(name)]


def load(name, size):
    return Image.open(_file(name)).convert("RGBA").resize((size, size), Image.LANCZOS)


@functools.cache
def _sprite(icon, badge=None):
    picture = load(icon, SIZE)
    if badge:
        picture.alpha_composite(load(badge, BADGE_SIZE), (SIZE - BADGE_SIZE, SIZE - BADGE_SIZE))
    return Sprite(picture)


def _coins(*places):
    """A heap of the coin that the counter shows: each at (X, Y, SIZE), the hindmost first."""
    picture = Image.new("RGBA", (SIZE, SIZE))
    for x, y, size in places:
        picture.alpha_composite(load("coin", size), (x, y))
    return Sprite(picture)


def _recipes(table):
    rows = read_table(table, lambda name, *icons: faults_of(*(icons or [name])))
    return {name: functools.partial(_sprite, *(icons or [name])) for name, *icons in rows}


def item_recipes():
    heap = (36, 0, 76), (0, 52, 88), (56, 56, 88)
    return {**_recipes("items.txt"), **chests.icon_recipes(),
            "a_lot_of_coins": functools.partial(_coins, *heap),
            "a_lot_of_coins_big": functools.partial(_coins, (4, 4, 70), (70, 4, 70), *heap)}


def _cart():
    """The ox cart of the trading post's windows, which is too long for a square icon."""
    picture = Image.open(RENDERED / "stages" / "trading_post" / "cart_empty_1.webp").convert("RGBA")
    return Sprite(picture.crop(picture.getbbox()))


def _gift_ladder():
    """Boxes that climb like steps, from the lower left."""
    picture = Image.new("RGBA", (SIZE, SIZE))
    for look, x, y in ((1, 61, 0), (2, 63, 62), (1, 0, 62)):
        box = Image.open(RENDERED / "stages" / "gifts" / f"box_{look}.webp").convert("RGBA")
        box = box.crop(box.getbbox())
        box.thumbnail((SIZE, 80), Image.LANCZOS)
        picture.alpha_composite(box, (x, y))
    return Sprite(picture)


def interface_recipes():
    return {**_recipes("ui_icons.txt"), "caravans_unload_ach": _cart, "gift_ladder": _gift_ladder}
