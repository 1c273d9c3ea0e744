"""The atlas "characters": the people of the dialogs, whole and in parts for skeletal animation."""
import functools

from . import figure as wear
from .cat import Cat
from .figure import BROWS, LINE_MOUTHS, OPEN_MOUTHS, SHUT_EYES, Figure, mouth
from .sketch import Sketch, downwards, oval
from .sprite import INTERFACE_DENSITY, Sprite

FAIR, ROSY, TAN, BROWN = "#ffd6b3", "#fcc7a4", "#e8ad7e", "#b97a52"

PEOPLE = {
    "mayor_odile": Figure(FAIR, "#d5d2e0", "#fff3e0", "parted", "bun", True,
                          ((wear.waistcoat, "#9a6bc8"), (wear.necklace, "#ffcf57"), (wear.glasses, "#b8743f"))),
    "farmer_bram": Figure(ROSY, "#a5613a", "#ee6a55", wears=(
        (wear.overalls, "#4f93d0"), (wear.moustache, "#96552f"), (wear.straw_hat, "#f5d26e"))),
    "baker_junie": Figure(TAN, "#5b3527", "#ff9dbb", "parted", "pigtails", True,
                          ((wear.overalls, "#fffaf2"), (wear.chef_hat, "#ffffff"))),
    "postman_ferris": Figure(FAIR, "#e8963c", "#7fc0ee", wears=(
        (wear.strap, "#a5613a"), (wear.freckles, "#d08a5a"), (wear.cap, "#4a86d0"))),
    "teacher_wren": Figure(BROWN, "#3b2a2e", "#fff3e0", "swept", "bob", True,
                           ((wear.waistcoat, "#4fb39a"), (wear.glasses, "#ffcf57"))),
    "captain_isko": Figure(TAN, "#e6e6ec", "#ffffff", wears=(
        (wear.waistcoat, "#3f5f9e"), (wear.beard, "#f2f2f6"), (wear.cap, "#fbfbff"))),
    "woodworker": Figure(ROSY, "#6b4226", "#6fbf5a", wears=((wear.overalls, "#f08a3c"), (wear.helmet, "#ffc93d"))),
    "brus": Figure(TAN, "#b5562f", "#d9574a", wears=(
        (wear.waistcoat, "#4f8a4a"), (wear.beard, "#b5562f"), (wear.cap, "#3f7040"))),
    "accountant": Figure(FAIR, "#4a3b48", "#eef6ff", "parted", wears=(
        (wear.tie, "#e2574c"), (wear.waistcoat, "#7d8fae"), (wear.glasses, "#4a3b48"))),
    "samantha": Figure(FAIR, "#e8633a", "#4fc0b0", "swept", "bob", True,
                       ((wear.freckles, "#d08a5a"), (wear.necklace, "#ffffff"))),
    "gabriella": Figure(BROWN, "#4a2c26", "#ffc64a", "parted", "curly", True,
                        ((wear.necklace, "#ee5a4c"), (wear.bow, "#ff7fa5"))),
    "merchant": Figure(TAN, "#4a332c", "#ffe9b8", wears=((wear.waistcoat, "#c9504a"), (wear.beard, "#54392f"))),
    "tuppet_baby": Figure(ROSY, "#f5c24e", "#fff0a8", "parted", "pigtails", wears=(
        (wear.overalls, "#f27f9e"), (wear.freckles, "#d08a5a"), (wear.bow, "#5ab4f0"))),
    "jeweler": Figure(FAIR, "#c9c6d6", "#fff3e0", "parted", wears=(
        (wear.waistcoat, "#7a4fb0"), (wear.tie, "#ffcf57"), (wear.moustache, "#b5b2c4"), (wear.loupe, "#ffcf57"))),
    "cat": Cat("#f5a552", "#d9762f", "#4fa86a"),
}

# The parts of a figure at rest, from back to front, with their joints seen from the waist.
NECK = (0, -128)
AT_REST = {"hair_back": NECK, "arm_left": (-46, -98), "arm_right": (46, -98), "body": (0, 0), "head": NECK,
           "eyes_open": NECK, "mouth_smile": NECK, "brows_calm": NECK, "hair": NECK}
MOUTHS = {f"mouth_{mood}": functools.partial(mouth, mood=mood) for mood in (*LINE_MOUTHS, *OPEN_MOUTHS)}


def _parts(person):
    """{name of the part: function that draws it on a sketch}"""
    bind = functools.partial
    return {
        "body": person.body,
        "arm_left": bind(person.arm, side=-1),
        "arm_right": bind(person.arm, side=1),
        "head": person.head,
        "hair": person.hair,
        "hair_back": person.hair_back,
        **{f"eyes_{state}": bind(person.eyes, state=state) for state in ("open", *SHUT_EYES)},
        **{f"brows_{mood}": bind(person.brows, mood=mood) for mood in BROWS},
        **MOUTHS,
    }


@functools.cache
def _sprite(draw):
    left, top = 100, 320
    sketch = Sketch(2 * left, top + 110, INTERFACE_DENSITY)
    with sketch.transformed(1, 0, 0, 1, left, top):
        draw(sketch)
    return Sprite(sketch.picture(), anchor=(left * INTERFACE_DENSITY, top * INTERFACE_DENSITY)).trimmed()


def _draw_at_rest(parts, sketch):
    for part, joint in AT_REST.items():
        with sketch.transformed(1, 0, 0, 1, *joint):
            parts[part](sketch)


def _portrait(person):
    """Head and shoulders in a disc, of the size of the other icons."""
    sketch = Sketch(72, 72, INTERFACE_DENSITY)
    disc = oval(36, 36, 35.5)
    sketch.fill(disc, downwards(0, 72, "#d9f2ff", "#9fd8f5"))
    with sketch.inside(disc), sketch.transformed(0.4, 0, 0, 0.4, 36, 113):
        _draw_at_rest(_parts(person), sketch)
    return Sprite(sketch.picture())


def neighbour_recipes():
    """The avatars of the built-in friend and of the server's own neighbours."""
    portraits = portrait_recipes()
    return {"Баскетболист_Квистор_icon": portraits["woodworker"],
            **{name: portraits[name] for name in ("farmer_bram", "baker_junie", "captain_isko")}}


def portrait_recipes():
    return {name: functools.partial(_portrait, person) for name, person in PEOPLE.items()}


def recipes():
    drawings = {}
    for name, person in PEOPLE.items():
        parts = _parts(person)
        drawings[name] = functools.partial(_draw_at_rest, parts)
        drawings.update({f"{name}_{part}": draw for part, draw in parts.items()})
    return {name: functools.partial(_sprite, draw) for name, draw in drawings.items()}
