"""The atlas "mine": the rock face with its shaft, lamps and cart, for the mine's window. In canvas units."""
import math
import random

from .decor import CORNER, _sheet, _sprite
from .sketch import downwards, mix, outwards, oval, path, rounded
from .workshop import IRON, WOOD, _block, _rivet

WIDTH, HEIGHT, FLOOR = 908, 440, 346
GOLD, SILVER, RUST = ("#fff0a0", "#f2b233"), ("#ffffff", "#a9c4e0"), ("#ffb08a", "#c9603a")


def _lump(x, y, width, height, chance, corners=7):
    turns = [math.tau * (corner + chance.uniform(-0.25, 0.25)) / corners for corner in range(corners)]
    return path("M" + " L".join(f"{x + width * math.cos(t):.1f} {y + height * math.sin(t):.1f}" for t in turns) + " Z")


def _stone(sketch, x, y, width, height, chance, light, dark, edge="#54465e"):
    shape = _lump(x, y, width, height, chance)
    paint = downwards(y - height, y + height, light, dark)
    sketch.stroke(shape, edge, width / 4 + 4)
    sketch.stroke(shape, paint, width / 4)
    sketch.fill(shape, paint)


def _vein(sketch, x, y, paints, chance):
    sketch.fill(oval(x, y, 48), outwards(x, y, 48, paints[0] + "70", paints[0] + "00"))
    for dx, dy, size in ((-17, 14, 26), (18, 16, 30), (0, 16, 44)):
        left, right, top = x + dx - 9, x + dx + 9, y + dy - size
        lean = dx * 0.5 + chance.uniform(-3, 3)
        crystal = path(f"M{left} {y + dy} L{left + lean} {top + 10} L{x + dx + lean * 1.3} {top} "
                       f"L{right + lean} {top + 10} L{right} {y + dy} Z")
        sketch.stroke(crystal, mix(paints[1], "#40283a", 0.5), 5)
        sketch.fill(crystal, downwards(top, y + dy, *paints))
    _stone(sketch, x, y + 20, 27, 8, chance, "#b4a6b4", "#75667e")


def rock_face():
    sketch = _sheet(WIDTH, HEIGHT)
    chance = random.Random(5)
    with sketch.inside(rounded(0, 0, WIDTH, HEIGHT, CORNER)):
        sketch.fill(rounded(0, 0, WIDTH, HEIGHT, 0), "#614442")
        for row in range(7):
            for x in range(-(row % 2) * 52, WIDTH + 60, 104):
                light = mix("#a47a66", "#c49a78", chance.random())
                _stone(sketch, x + chance.uniform(-14, 14), row * 56 + chance.uniform(-8, 8), chance.uniform(48, 62),
                       chance.uniform(29, 38), chance, light, mix(light, "#5a3a40", 0.55), "#553a3c")
        for vein in ((70, 70, GOLD), (200, 130, SILVER), (62, 196, RUST), (668, 176, RUST), (856, 178, GOLD),
                     (268, 52, RUST), (640, 262, SILVER)):
            _vein(sketch, *vein, chance)
        sketch.fill(rounded(0, FLOOR, WIDTH, 100, 0), downwards(FLOOR, HEIGHT, "#a87a52", "#dcb07a"))
        for _ in range(46):
            sketch.fill(oval(chance.uniform(0, WIDTH), chance.uniform(FLOOR + 10, HEIGHT), chance.uniform(3, 8), 2.5),
                        "#7a523050")
        for x in (14, 52, 290, 622, 880):
            _stone(sketch, x, FLOOR - 2, chance.uniform(18, 28), 15, chance, "#c4b4bc", "#85748c")
        for x in range(10, 480, 44):
            sketch.stroke(path(f"M{x + 10} 384 L{x} 416"), WOOD[2], 12)
        for y, bend in ((390, 420), (408, 492)):
            rail = path(f"M0 {y} L{bend - 90} {y} C{bend - 20} {y} {bend} {y - 14} {bend} {FLOOR}")
            sketch.stroke(rail, IRON[2], 7)
            sketch.stroke(rail, "#b4bbcd", 3)
        sketch.fill(rounded(0, 0, WIDTH, HEIGHT, 0), outwards(454, 250, 560, "#ffd9a020", "#00000000", "#2a183a58"))
    return _sprite(sketch)


def shaft():
    sketch = _sheet(320, 270)
    sketch.fill(rounded(40, 30, 240, 240, 0), outwards(160, 190, 190, "#120c1a", "#2c2034", "#4d3a4c"))
    for inset, paint in ((96, "#33231f"), (68, "#573824")):
        sketch.stroke(path(f"M{inset} 262 L{inset} {inset} L{320 - inset} {inset} L{320 - inset} 262"), paint, 14)
    for brace in ("M44 96 L96 40", "M276 96 L224 40"):
        sketch.stroke(path(brace), WOOD[2], 20)
        sketch.stroke(path(brace), WOOD[1], 15)
    for x in (20, 264):
        _block(sketch, x, 30, 36, 240, 7, WOOD)
        sketch.stroke(path(f"M{x + 13} 110 L{x + 13} 170 M{x + 23} 190 L{x + 23} 226"), "#96592c60", 2.5)
        _block(sketch, x - 3, 236, 42, 14, 4, IRON, 3)
    _block(sketch, 2, 8, 316, 44, 10, WOOD, 6)
    for x in (38, 282):
        _rivet(sketch, x, 28, 5)
    _block(sketch, 108, 2, 104, 54, 24, IRON)
    for x in (136, 184):
        sketch.fill(oval(x, 28, 18), "#2a2230")
    return _sprite(sketch)


def _lamp(light, dark, sign):
    sketch = _sheet(84, 84)
    sketch.fill(oval(42, 42, 42), outwards(42, 42, 42, light + "e0", light + "00"))
    sketch.fill(oval(42, 42, 17), downwards(25, 59, light, dark))
    sketch.stroke(path(sign), "#ffffff", 4.5)
    return _sprite(sketch)


def lamp_green():
    return _lamp("#a8f060", "#3f9f1a", "M34 42 L40 49 L51 36")


def lamp_red():
    return _lamp("#ff8070", "#c92a1c", "M33 42 L51 42")


def cart():
    sketch = _sheet(230, 150)
    chance = random.Random(3)
    sketch.fill(oval(115, 142, 104, 7), "#00000038")
    for x in range(40, 200, 30):
        _stone(sketch, x, chance.uniform(22, 30), 19, 14, chance, "#b4a6b4", "#75667e")
    body = path("M16 40 L214 40 L194 116 L36 116 Z")
    sketch.stroke(body, "#7a3024", 8)
    sketch.fill(body, downwards(40, 116, "#f0805a", "#c24e36"))
    for x in (78, 152):
        sketch.stroke(path(f"M{x} 46 L{x} 114"), "#7a302460", 7)
    _block(sketch, 4, 30, 222, 20, 9, IRON)
    for x in range(24, 220, 36):
        _rivet(sketch, x, 38)
    for x in (66, 164):
        for radius, paint in ((25, IRON[2]), (20, IRON[0]), (13, IRON[1])):
            sketch.fill(oval(x, 120, radius), paint)
        _rivet(sketch, x, 120, 6)
    return _sprite(sketch)


def pebble():
    sketch = _sheet(36, 36)
    _stone(sketch, 18, 18, 13, 11, random.Random(1), "#cdbcc4", "#85748c")
    return _sprite(sketch)


def recipes():
    return {draw.__name__: draw for draw in (rock_face, shaft, lamp_green, lamp_red, cart, pebble)}
