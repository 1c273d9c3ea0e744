"""The season pass's cat. She has the joints and parts of the people, so that she moves as they do."""
import dataclasses

from .figure import INK, SHUT_EYES, SIDES, WHITE, Figure, dark, on_both_sides, shaded
from .sketch import downwards, mix, outwards, oval, path

CREAM, PINK, LEAF = "#fff1dc", "#f58a9b", "#4fa86a"


@dataclasses.dataclass(frozen=True)
class Cat(Figure):
    """Her fur is `skin`, her stripes `hair_colour`, her scarf `shirt`."""

    def body(self, sketch):
        sketch.stroke(path("M44 -14 C92 -10 100 -52 84 -78"), shaded(-80, 0, self.skin), 19)
        sketch.stroke(path("M88 -66 C88 -72 86 -75 84 -78"), self.hair_colour, 18)
        torso = path("M-48 0 C-54 -34 -52 -78 -44 -98 C-38 -116 38 -116 44 -98 C52 -78 54 -34 48 0 Z")
        sketch.fill(torso, shaded(-120, 0, self.skin))
        with sketch.inside(torso):
            sketch.fill(oval(0, -34, 29, 56), downwards(-80, 10, WHITE, CREAM))
            for _ in on_both_sides(sketch):
                for y in (-62, -42, -22):
                    sketch.stroke(path(f"M56 {y} L38 {y + 4}"), self.hair_colour, 7)
        scarf = shaded(-132, -84, self.shirt)
        sketch.stroke(path("M20 -105 C28 -84 26 -66 32 -54"), scarf, 21)
        sketch.stroke(path("M23 -62 L38 -65"), mix(self.shirt, WHITE, 0.6), 5)
        sketch.stroke(path("M-34 -117 C-16 -103 16 -103 34 -117"), scarf, 27)
        sketch.fill(oval(20, -105, 13, 12), scarf)

    def arm(self, sketch, side):
        with sketch.transformed(side, 0, 0, 1, 0, 0):
            sketch.stroke(path("M0 2 C10 14 16 36 17 62"), shaded(-20, 70, self.skin), 27)
            for y in (22, 38):
                sketch.stroke(path(f"M18 {y} L25 {y - 2}"), self.hair_colour, 6)
            sketch.fill(oval(18, 72, 16.5, 15), outwards(14, 66, 22, WHITE, CREAM))
            for x in (13, 22):
                sketch.stroke(path(f"M{x} 79 L{x} 84"), dark(CREAM, 0.3), 2)

    def hair_back(self, sketch):
        for _ in on_both_sides(sketch):
            sketch.fill(path("M14 -104 C20 -136 42 -156 54 -152 C64 -146 66 -108 58 -82 Z"), shaded(-152, -86, self.skin))
            sketch.fill(path("M28 -108 C32 -128 43 -141 50 -139 C55 -132 56 -110 52 -94 Z"), PINK)

    def head(self, sketch):
        face = path("M0 -120 C40 -120 60 -96 61 -62 C74 -54 78 -42 82 -34 C68 -30 62 -24 54 -19 C40 -1 20 3 0 3 "
                    "C-20 3 -40 -1 -54 -19 C-62 -24 -68 -30 -82 -34 C-78 -42 -74 -54 -61 -62 C-60 -96 -40 -120 0 -120 Z")
        sketch.fill(face, outwards(-12, -72, 84, mix(self.skin, WHITE, 0.25), self.skin, dark(self.skin, 0.1)))
        with sketch.inside(face):
            for _ in on_both_sides(sketch):
                sketch.stroke(path("M78 -50 L58 -47"), self.hair_colour, 5)
                sketch.stroke(path("M80 -36 L60 -36"), self.hair_colour, 5)
                sketch.fill(oval(15, -24, 24, 21), CREAM)
                sketch.fill(oval(42, -38, 13), outwards(42, -38, 13, "#ff6f6f70", "#ff6f6f00"))
            sketch.fill(oval(0, -8, 20, 14), CREAM)
        for _ in on_both_sides(sketch):
            for y, tip in ((-32, -37), (-26, -25)):
                sketch.stroke(path(f"M32 {y} L68 {tip}"), "#ffffffd0", 1.8)
        sketch.stroke(path("M0 -40 L0 -26"), dark(PINK, 0.4), 2.4)
        sketch.fill(path("M-8 -47 C-3 -50 3 -50 8 -47 C8 -42 3 -38 0 -38 C-3 -38 -8 -42 -8 -47 Z"),
                    downwards(-48, -38, mix(PINK, WHITE, 0.3), PINK))

    def hair(self, sketch):
        """The stripes on her forehead, and her travelling hat."""
        for x, lean, length in ((0, 0, 22), (-15, -3, 16), (15, 3, 16)):
            sketch.stroke(path(f"M{x} -100 L{x + lean * 0.4} {-100 + length}"), self.hair_colour, 7)
        with sketch.transformed(0.98, -0.2, 0.2, 0.98, 6, 0):
            sketch.fill(path("M-34 -118 C-30 -160 -8 -158 0 -150 C8 -158 30 -160 34 -118 Z"), shaded(-158, -112, LEAF))
            sketch.stroke(path("M-33 -122 C-12 -114 12 -114 33 -122"), "#ffd25a", 8)
            sketch.fill(oval(0, -115, 54, 9.5), shaded(-124, -106, dark(LEAF, 0.08)))
            sketch.fill(path("M24 -124 C30 -150 44 -160 54 -164 C54 -148 44 -130 30 -120 Z"), downwards(-164, -120, "#ff9f6a", "#f0604c"))

    def eyes(self, sketch, state):
        for _ in on_both_sides(sketch):
            if state in SHUT_EYES:
                sketch.stroke(path(SHUT_EYES[state]), INK, 3.8)
                continue
            sketch.fill(oval(24, -62, 13.5, 14.5), WHITE)
            sketch.fill(oval(23.5, -61.5, 11.5, 13), downwards(-74, -50, "#2f8f5a", "#9be07a"))
            sketch.fill(oval(23, -61.5, 6, 10), "#2a1f1a")
            sketch.stroke(path("M11 -66 C14 -80 34 -80 37 -66 L42 -71"), INK, 2.6)
        if state not in SHUT_EYES:
            for side in SIDES:
                sketch.fill(oval(side * 23 - 3.5, -67, 3.6), WHITE)
