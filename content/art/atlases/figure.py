"""Draws the parts of a dialog character, from the waist up.

Every part is drawn around its joint at (0, 0). Those of the head share the neck.
"""
import dataclasses

from .sketch import downwards, mix, outwards, oval, path, rounded

INK = "#4a2c22"
WHITE = "#ffffff"
GOLD = "#ffcf57"
SIDES = (-1, 1)

BROWS = {
    "calm": "M14 -78 C19 -82 28 -82 33 -77",
    "raised": "M14 -82 C19 -88 28 -88 33 -82",
    "worried": "M13 -83 C19 -80 27 -78 34 -77",
    "angry": "M12 -74 C19 -77 27 -81 33 -82",
}
SHUT_EYES = {"closed": "M15 -58 C19 -52 27 -52 31 -58", "happy": "M15 -55 C18 -65 28 -65 31 -55"}
LINE_MOUTHS = {"smile": "M-15 -29 C-8 -18 8 -18 15 -29", "sad": "M-11 -21 C-6 -28 6 -28 11 -21"}
OPEN_MOUTHS = {
    "talk": "M-12 -28 C-6 -27 6 -27 12 -28 C12 -12 -12 -12 -12 -28 Z",
    "laugh": "M-18 -31 C-8 -28 8 -28 18 -31 C17 -6 -17 -6 -18 -31 Z",
    "surprised": "M0 -31 C11 -31 11 -12 0 -12 C-11 -12 -11 -31 0 -31 Z",
}
FRINGES = {
    "swept": "M-56 -56 C-72 -108 -36 -132 4 -130 C48 -132 70 -100 56 -56 C52 -72 48 -86 36 -98 "
             "C16 -86 -16 -88 -38 -94 C-48 -84 -52 -72 -56 -56 Z",
    "parted": "M-57 -48 C-72 -104 -38 -129 0 -127 C38 -129 72 -104 57 -48 C52 -78 26 -86 4 -107 "
              "C-20 -84 -52 -80 -57 -48 Z",
}
# Hair behind the head: circles (x, y, radius), mirrored to both sides.
BUNCHES = {
    "short": (),
    "bun": ((0, -132, 24),),
    "bob": ((40, -62, 28), (42, -34, 26)),
    "pigtails": ((62, -44, 17), (68, -22, 15), (70, -3, 12)),
    "curly": ((16, -122, 25), (44, -108, 25), (60, -80, 23), (62, -50, 22), (52, -24, 21)),
}


def shaded(top, bottom, colour):
    return downwards(top, bottom, mix(colour, WHITE, 0.18), colour, dark(colour))


def dark(colour, share=0.16):
    return mix(colour, "#6a2c30", share)


def on_both_sides(sketch):
    for side in SIDES:
        with sketch.transformed(side, 0, 0, 1, 0, 0):
            yield


@dataclasses.dataclass(frozen=True)
class Figure:
    """The looks of one person. `wears` holds pairs of a drawing function below and its colour."""

    skin: str
    hair_colour: str
    shirt: str
    fringe: str = "swept"
    bunches: str = "short"
    lashes: bool = False
    wears: tuple = ()

    def _put_on(self, sketch, layer):
        for garment, colour in self.wears:
            if garment in layer:
                garment(sketch, colour)

    def body(self, sketch):
        torso = path("M-50 0 C-52 -40 -60 -80 -54 -98 C-48 -114 -28 -118 0 -120 "
                     "C28 -118 48 -114 54 -98 C60 -80 52 -40 50 0 Z")
        sketch.fill(torso, shaded(-120, 0, self.shirt))
        sketch.fill(rounded(-16, -142, 32, 40, 15), downwards(-126, -102, dark(self.skin, 0.25), self.skin))
        for _ in on_both_sides(sketch):
            sketch.fill(path("M0 -103 L17 -121 L29 -114 L17 -93 Z"), mix(self.shirt, WHITE, 0.7))
        with sketch.inside(torso):
            self._put_on(sketch, ON_THE_BODY)

    def arm(self, sketch, side):
        with sketch.transformed(side, 0, 0, 1, 0, 0):
            sketch.stroke(path("M18 40 L21 74"), shaded(30, 110, self.skin), 21)
            sketch.fill(oval(21, 82, 14, 15), shaded(60, 100, self.skin))
            sketch.stroke(path("M14 76 L6 82"), self.skin, 9)
            sketch.stroke(path("M0 0 C10 10 16 26 18 42"), shaded(-20, 60, dark(self.shirt, 0.08)), 30)
            sketch.stroke(path("M7 53 L31 51"), mix(self.shirt, WHITE, 0.7), 10)

    def hair_back(self, sketch):
        paint = shaded(-160, 10, dark(self.hair_colour, 0.1))
        sketch.fill(oval(0, -76, 56, 48), paint)
        for _ in on_both_sides(sketch):
            for x, y, radius in BUNCHES[self.bunches]:
                sketch.fill(oval(x, y, radius), paint)

    def head(self, sketch):
        for _ in on_both_sides(sketch):
            sketch.fill(oval(55, -52, 10, 12), self.skin)
            sketch.fill(oval(56, -52, 5, 7), dark(self.skin))
        face = path("M0 -120 C36 -120 55 -96 55 -58 C55 -20 32 0 0 0 C-32 0 -55 -20 -55 -58 "
                    "C-55 -96 -36 -120 0 -120 Z")
        sketch.fill(face, outwards(-10, -68, 78, mix(self.skin, WHITE, 0.2), self.skin, dark(self.skin, 0.14)))
        for _ in on_both_sides(sketch):
            sketch.fill(oval(34, -38, 15), outwards(34, -38, 15, "#ff6f6f68", "#ff6f6f00"))
        self._put_on(sketch, ON_THE_FACE)
        sketch.fill(oval(0, -43, 7.5, 6), downwards(-49, -37, self.skin, dark(self.skin, 0.28)))

    def hair(self, sketch):
        outline = path(FRINGES[self.fringe])
        sketch.fill(outline, shaded(-130, -50, self.hair_colour))
        sketch.stroke(path("M-42 -104 C-36 -113 -26 -118 -16 -119"), "#ffffff40", 5)
        self._put_on(sketch, ON_THE_HEAD)

    def brows(self, sketch, mood):
        for _ in on_both_sides(sketch):
            sketch.stroke(path(BROWS[mood]), dark(self.hair_colour, 0.35), 3.2 if self.lashes else 4.6)

    def eyes(self, sketch, state):
        for _ in on_both_sides(sketch):
            if state in SHUT_EYES:
                sketch.stroke(path(SHUT_EYES[state]), INK, 3.4)
                continue
            sketch.fill(oval(23, -59, 9.5, 11), WHITE)
            sketch.fill(oval(22, -58.5, 7, 8.8), downwards(-64, -48, "#33201a", "#8a5530"))
            lid = "M13.5 -62 C16 -73 30 -73 32.5 -62" + (" L37 -66" if self.lashes else "")
            sketch.stroke(path(lid), INK, 2.2)
        if state not in SHUT_EYES:
            for side in SIDES:
                sketch.fill(oval(side * 22 - 2.5, -62, 2.6), WHITE)


def mouth(sketch, mood):
    if mood in LINE_MOUTHS:
        sketch.stroke(path(LINE_MOUTHS[mood]), "#9c3f38", 3.4)
        return
    outline = path(OPEN_MOUTHS[mood])
    sketch.fill(outline, "#8a2f32")
    with sketch.inside(outline):
        sketch.fill(oval(0, -12, 10, 7), "#f5808a")
        sketch.fill(rounded(-13, -34, 26, 9.5, 3), WHITE)


def overalls(sketch, colour):
    sketch.fill(path("M-31 -72 L31 -72 C32 -40 40 -30 56 -26 L56 0 L-56 0 L-56 -26 C-40 -30 -32 -40 -31 -72 Z"),
                shaded(-80, 0, colour))
    sketch.stroke(rounded(-15, -50, 30, 24, 7), dark(colour), 2)
    for _ in on_both_sides(sketch):
        sketch.stroke(path("M38 -116 L25 -68"), colour, 11)
        sketch.fill(oval(24, -65, 4.5), GOLD)


def waistcoat(sketch, colour):
    for _ in on_both_sides(sketch):
        sketch.fill(path("M27 -120 L64 -120 L64 0 L-0.5 0 L-0.5 -50 Z"), shaded(-120, 0, colour))
        sketch.fill(path("M27 -118 L39 -100 L29 -92 L32 -84 L0 -50 Z"), dark(colour, 0.25))
    for y in (-38, -18):
        sketch.fill(oval(0, y, 4), GOLD)


def tie(sketch, colour):
    sketch.fill(path("M0 -104 L7 -97 L4 -90 L9 -64 L0 -52 L-9 -64 L-4 -90 L-7 -97 Z"), shaded(-104, -52, colour))


def necklace(sketch, colour):
    for bead in range(-4, 5):
        sketch.fill(oval(bead * 6.5, -84 - bead * bead * 1.5, 4), colour)


def strap(sketch, colour):
    sketch.stroke(path("M-42 -116 L56 -8"), shaded(-116, 0, colour), 13)
    sketch.stroke(oval(4, -65, 6), GOLD, 3)


def beard(sketch, colour):
    sketch.fill(path("M-55 -54 C-58 -8 -30 16 0 16 C30 16 58 -8 55 -54 C48 -36 34 -32 22 -32 "
                     "C26 -2 -26 -2 -22 -32 C-34 -32 -48 -36 -55 -54 Z"), shaded(-54, 16, colour))
    moustache(sketch, colour)


def moustache(sketch, colour):
    for _ in on_both_sides(sketch):
        sketch.fill(path("M0 -40 C10 -45 20 -38 29 -35 C22 -27 8 -30 0 -35 Z"), colour)


def freckles(sketch, colour):
    for _ in on_both_sides(sketch):
        for x, y in ((28, -41), (35, -43), (34, -37)):
            sketch.fill(oval(x, y, 1.2), colour)


def glasses(sketch, colour):
    sketch.stroke(path("M-7 -61 C-3 -64 3 -64 7 -61"), colour, 2.6)
    for _ in on_both_sides(sketch):
        sketch.fill(oval(23, -58, 16), "#ffffff20")
        sketch.stroke(oval(23, -58, 16), colour, 2.6)
        sketch.stroke(path("M39 -61 L54 -64"), colour, 2.6)


def loupe(sketch, colour):
    """A magnifying glass before one eye, and one more lens pushed up on the forehead."""
    sketch.stroke(path("M-54 -78 C-30 -88 20 -90 55 -74"), "#5b3b2c", 5)
    sketch.fill(oval(23, -58, 19), "#bfeaff50")
    sketch.stroke(oval(23, -58, 19), colour, 6)
    sketch.stroke(path("M12 -66 C14 -70 18 -73 22 -73"), "#ffffffc0", 3)
    sketch.stroke(path("M40 -68 L52 -75"), colour, 5)


def straw_hat(sketch, colour):
    sketch.fill(oval(0, -108, 88, 17), shaded(-125, -88, dark(colour, 0.06)))
    crown = path("M-50 -110 C-52 -166 52 -166 50 -110 C26 -101 -26 -101 -50 -110 Z")
    sketch.fill(crown, shaded(-152, -90, colour))
    with sketch.inside(crown):
        sketch.stroke(path("M-54 -117 C-26 -107 26 -107 54 -117"), "#e2574c", 12)


def chef_hat(sketch, colour):
    for x, y, radius in ((-36, -138, 25), (36, -138, 25), (0, -148, 29)):
        sketch.fill(oval(x, y, radius), outwards(x - 5, y - 8, radius * 1.4, colour, colour, "#dfdcea"))
    sketch.fill(path("M-46 -128 C-20 -134 20 -134 46 -128 L49 -101 C20 -108 -20 -108 -49 -101 Z"),
                downwards(-134, -100, colour, "#e6e3ee"))


def cap(sketch, colour):
    sketch.fill(path("M-55 -98 C-86 -132 -30 -146 0 -146 C30 -146 86 -132 55 -98 Z"), shaded(-146, -90, colour))
    sketch.stroke(path("M-53 -101 C-24 -110 24 -110 53 -101"), "#33415e", 11)
    sketch.fill(path("M-50 -98 C-24 -106 24 -106 50 -98 C34 -83 -34 -83 -50 -98 Z"), shaded(-104, -84, "#2b3550"))
    sketch.fill(oval(0, -124, 8), GOLD)


def helmet(sketch, colour):
    sketch.fill(path("M-60 -96 C-62 -158 62 -158 60 -96 Z"), shaded(-144, -80, colour))
    sketch.fill(rounded(-10, -147, 20, 46, 8), mix(colour, WHITE, 0.35))
    sketch.stroke(path("M-64 -95 C-30 -99 30 -99 64 -95"), dark(colour, 0.12), 10)


def bow(sketch, colour):
    with sketch.transformed(0.87, 0.5, -0.5, 0.87, 36, -116):
        for _ in on_both_sides(sketch):
            sketch.fill(path("M0 0 C28 -26 28 26 0 0 Z"), colour)
        sketch.fill(oval(0, 0, 5), dark(colour))


ON_THE_BODY = (overalls, waistcoat, tie, necklace, strap)
ON_THE_FACE = (beard, moustache, freckles)
ON_THE_HEAD = (glasses, loupe, straw_hat, chef_hat, cap, helmet, bow)
