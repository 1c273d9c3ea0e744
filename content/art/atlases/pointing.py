"""The tutorial's glove and the frame of its speaker, for the atlas "ui". All measures are canvas units."""
from .sketch import Sketch, downwards, oval, path, rounded
from .sprite import INTERFACE_DENSITY, Sprite

LINE = "#7a4a26"
TIP = (42, 6)


def glove():
    """Its forefinger points up, and ends at the pivot."""
    sketch = Sketch(104, 124, INTERFACE_DENSITY)
    hand = path("M31 17 C31 3 53 3 53 17 L53 44 C56 36 68 37 69 47 C73 40 83 43 83 53 C88 48 96 51 96 61 L96 76 "
                "C96 88 89 93 86 100 L42 100 C36 90 22 83 10 68 C3 58 15 49 23 57 L31 65 Z")
    cuff = rounded(36, 96, 56, 18, 9)
    for width in (13, 10, 7):
        with sketch.transformed(1, 0, 0, 1, 0, 3):
            sketch.stroke(hand, "#2a1a1012", width)
            sketch.stroke(cuff, "#2a1a1012", width)

    sketch.fill(hand, downwards(10, 100, "#ffffff", "#ffffff", "#f6e6d0"))
    with sketch.inside(hand), sketch.transformed(1, 0, 0, 1, -4, -3):
        sketch.stroke(path("M57 20 L57 42 M100 58 L100 78 C100 90 93 96 90 102 L46 102"), "#e3c9a866", 9)
    sketch.stroke(hand, LINE, 3.5)
    sketch.stroke(path("M53 44 L53 57 M69 47 L69 59 M83 53 L83 62 M31 65 L33 71"), LINE, 3)
    sketch.stroke(path("M54 75 L56 87 M66 75 L66 87 M78 75 L76 87"), "#d9b98f", 2.6)

    sketch.fill(cuff, downwards(96, 114, "#ffe38a", "#ffa52e"))
    sketch.fill(rounded(43, 99.5, 30, 4, 2), "#ffffff90")
    sketch.stroke(cuff, LINE, 3.5)
    return Sprite(sketch.picture(), anchor=tuple(value * INTERFACE_DENSITY for value in TIP))


def medallion():
    """A round window onto a meadow, before which the speaker stands."""
    sketch = Sketch(196, 196, INTERFACE_DENSITY)
    for spread in range(4):
        sketch.fill(oval(98, 100, 92 + spread), "#2a1a1014")
    sketch.fill(oval(98, 97, 92), "#c9772a")
    sketch.fill(oval(98, 97, 89.5), downwards(6, 188, "#fff0b0", "#ffb92e"))
    sketch.fill(oval(98, 97, 82), "#fffaf0")
    with sketch.inside(oval(98, 97, 79)):
        sketch.fill(oval(98, 97, 79), downwards(18, 130, "#7cc8f2", "#e2f5ff"))
        for x, y, radius in ((36, 74, 11), (49, 69, 14), (62, 76, 10), (143, 62, 9), (155, 58, 12), (167, 64, 9)):
            sketch.fill(oval(x, y, radius, radius * 0.8), "#ffffff")
        sketch.fill(oval(160, 168, 84, 56), "#a5d97a")
        sketch.fill(oval(40, 180, 96, 60), "#7fc456")
    return Sprite(sketch.picture())


def recipes():
    return {"glove": glove, "medallion": medallion}
