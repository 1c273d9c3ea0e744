"""All atlases of the game.

Each is a function that gives {sprite name: recipe}; a recipe is a function that makes the Sprite.
So the names are known without drawing anything.
"""
from . import (characters, crates, decor, editing, icons, interface, loading, mine, paddock, shop, sky, soil, specials,
               stages, tiles, trailpass, units, waymarks, workshop)

ATLASES = {
    "units": units.unit_recipes,
    "characters": characters.recipes,
    "crops": units.crop_recipes,
    "life": units.life_recipes,
    "sky": sky.recipes,
    "tiles": lambda: {**tiles.recipes(), "fence_post": editing.fence_post},
    "items": lambda: {**icons.item_recipes(), **characters.neighbour_recipes()},
    "ui_icons": lambda: {**icons.interface_recipes(), **characters.portrait_recipes(), **editing.icon_recipes()},
    "ui": interface.recipes,
    "decor": decor.recipes,
    "shop": shop.recipes,
    "specials": specials.recipes,
    "mine": mine.recipes,
    "crates": crates.recipes,
    "loading": lambda: loading.recipes(ATLASES),
    "workshop": workshop.recipes,
    "waymarks": waymarks.recipes,
    "paddock": paddock.recipes,
    "soil": soil.recipes,
    "trailpass": trailpass.recipes,
    **stages.atlases(),
}
